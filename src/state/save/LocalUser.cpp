#include "state/save/LocalUser.h"
#include "core/EventMgr.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "state/Upward.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/CloudData.h"
#include "state/save/LocalData.h"
#include "state/save/Progress.h"
#include "state/save/SaveText.h"
#include "state/save/Timers.h"
#include <algorithm>
#include <cmath>
#include <utility>

LocalUser::~LocalUser() { Timers::Remove(this); }

void LocalUser::Load(const std::string& content) {
    if (content.empty()) return InitDefaultData();
    std::string error;
    bool sound = ReadSave(content, Info, &error);
    if (!sound) fromJson(jsonRemains(content), Info);
    bool lost = Info.Extra.empty(); // whatever the head says
    if (!sound || lost) {
        LocalData::KeepUnreadable("Save", content);
        LocalData::OnDamage(lost ? "Save" : "Head", "", error);
    }
    if (lost && Info.RegisterTime.isMin()) return InitDefaultData(); // with its head
    ReadContents();
    if (!Info.BindID.value_or("").empty()) AccountState = UserAccountState::UnsignGameCenter_Bind;
}

std::unique_ptr<LocalUser> LocalUser::Read(const std::string& save, std::string& error) {
    auto read = std::make_unique<LocalUser>("Copy");
    read->Extra = std::make_unique<LocalUserExtra>(*read);
    error = "parts are missing";
    return ReadSave(save, read->Info, &error) && read->Extra->ReadAsItStands(read->Info.Extra) ? std::move(read) : nullptr;
}

// The components take over what the head held of them, and the head is mended.
void LocalUser::ReadContents() {
    Extra = std::make_unique<LocalUserExtra>(*this);
    Extra->ParseFromString(std::exchange(Info.Extra, ""));
    for (auto count : {&Info.LoginCount, &Info.LoginDayNum}) *count = std::clamp(*count, 0, 1'000'000);
    for (auto time : {&Info.LoginTime, &Info.NewDayTime}) // else no new day would come
        if (!CanHaveSeen(*time)) *time = Info.SeenTime;
}

void LocalUser::InitDefaultData() {
    Info = {};
    Info.RoleName = Account;
    Info.RegisterTime = Info.LoginTime = Info.NewDayTime = DateTime::now();
    Info.LoginDayNum = 1;
    Extra = std::make_unique<LocalUserExtra>(*this);
    Extra->SetDefaultData();
}

// It runs within a frame, where fresh memory takes longer than the writing: the inner text keeps its room, the outer one
// gets enough at once.
std::string LocalUser::toJson() {
    Info.Extra.clear();
    Extra->AppendJson(Info.Extra);
    std::string text;
    text.reserve(Info.Extra.size() + Info.Extra.size() / 4);
    appendJson(text, &Info, typeOf<decltype(Info)>());
    Info.Extra.clear();
    return text;
}

UserBaseInfo LocalUser::ParseToUserInfo() const { return {Info.RoleName.value_or(""), Info.LoginDayNum}; }

void LocalUser::Send(const char* title, AnyRecord message) { QEventMgr::I().dispatchEvent(title, std::move(message)); }

// ---------- time ----------

void LocalUser::Login() {
    AlreadyLogin = true;
    updateDeltaTime = 0;
    Info.LoginCount++;
    double passed = Extra->FollowCalendar();
    Extra->LoginRefresh();
    PassTime(std::abs(passed) > GameCfg::TimeEventInterval ? passed : 0);
}

void LocalUser::OnTimeChange(double time) {
    Extra->FollowCalendar();
    if (time > 0) Upward::I().SkipSceneTime([&] { Extra->CalcExtraIdleCash(time); }); // the boosts of that stretch still stand
    PassTime(time);
}

// The one way into a new day, be it after a start, at midnight in play or on return from sleep: first what is owed from
// before is paid and told, then the day begins, then everything that hangs on the time is brought up to date.
void LocalUser::PassTime(double jump) {
    Extra->EarnUntilNow();
    bool newDay = SetLastLoginTime(DateTime::now());
    if (newDay) Extra->RefreshNewDay();
    Extra->OnTimeChange(jump);
    Timers::At(this, 0, NextNewDay(), [this] { OnTimeChange(0); });
    LocalData::Save();
    if (newDay) QEventMgr::I().dispatchEvent(NetEvent::NetOnNewDay);
}

// Each day begins once, also when the clock goes back and forth over midnight.
bool LocalUser::SetLastLoginTime(DateTime now) {
    bool newDay = now >= NextNewDay();
    if (newDay) Info.NewDayTime = now, Info.LoginDayNum++;
    Info.LoginTime = std::max(Info.LoginTime, now);
    return newDay;
}

// A clock that was set back leaves times ahead of it, but not by more: see LocalUserExtra::FollowCalendar.
bool LocalUser::CanHaveSeen(DateTime time) const {
    if (Info.SeenTime.isMin()) return time < DateTime::max(); // an older save
    return time - Info.SeenTime <= 2 * GameCfg::ChangeTimePunish;
}

// Counted from the last one, not from when he was last here: who flies east in the evening was here tomorrow already, by the
// calendar of the place where he lands.
DateTime LocalUser::NextNewDay() const { return Util::GetNextDay(Info.NewDayTime.isMin() ? Info.LoginTime : Info.NewDayTime); }

void LocalUser::Update(double dt) {
    if (!AlreadyLogin) return;
    updateDeltaTime += dt;
    if (updateDeltaTime > 1) {
        updateDeltaTime = 0;
        Extra->UpdatePerSecond();
    }
    Extra->CheckMessage();
}

// ---------- cloud save ----------

// Whatever the calendar showed since.
static DateTime realTime(const LocalUserInfo& save, DateTime time) { return time.addSeconds(save.CalendarDays * 86400.0); }

// Else another device was there since, and may have earned what leaves no record, as gems.
bool LocalUser::Knows(const LocalUserInfo& copy) {
    auto sent = realTime(copy, copy.SendCloudTime);
    if (sent == realTime(Info, Info.SendCloudTime)) OnUploaded(copy); // and the game ended before it heard of that
    return sent == realTime(Info, Info.CloudTime);
}

// On a slow line the next one may be on its way already.
void LocalUser::OnUploaded(const LocalUserInfo& copy) {
    Info.CloudTime = realTime(copy, copy.SendCloudTime).addSeconds(Info.CalendarDays * -86400.0);
}

void LocalUser::CompareData(const GameCenterUserInfo& cloud) {
    CloudData::ParseCloudData(cloud.cloudData);
    auto bindId = Info.BindID.value_or("");
    bool empty = cloud.cloudData.empty();
    if (bindId.empty() && empty) {
        BindTo(&cloud);
        LocalData::Save();
    } else if (bindId.empty()) AccountState = UserAccountState::SignGameCenter_Unbind;
    else if (bindId != cloud.id) AccountState = UserAccountState::SignGameCenter_Bind_Diff;
    else if (auto copy = CloudData::Copy(); empty || (!Info.PartsLost && copy && Knows(copy->Info) && !IsFurther(*copy, *this)))
        AccountState = UserAccountState::SignGameCenter_Bind_Same;
    else AccountState = UserAccountState::SignGameCenter_Bind_Time_Diff; // never replaced unasked
}

bool LocalUser::SynchronizeCloudData() {
    if (CloudData::CloudString().empty()) return BindTo(LocalData::GameCenterInfo()), true; // this save fills it
    if (!CloudData::Copy()) return false;
    Timers::Remove(this);
    AlreadyLogin = false;
    updateDeltaTime = 0;
    Info = CloudData::Copy()->Info;
    ReadContents();
    Info.PartsLost = false;
    Info.CloudTime = std::exchange(Info.SendCloudTime, DateTime::now());
    BindTo(LocalData::GameCenterInfo());
    return true;
}

void LocalUser::BindTo(const GameCenterUserInfo* account) {
    if (!account) return;
    Info.BindID = account->id;
    Info.RoleName = account->name;
    Info.AvatarURL = account->avatarURL;
    AccountState = UserAccountState::SignGameCenter_Bind_Same;
}

void LocalUser::LogOutGameCenter() {
    AccountState =
        Info.BindID.value_or("").empty() ? UserAccountState::UnsignGameCenter_Unbind : UserAccountState::UnsignGameCenter_Bind;
}
