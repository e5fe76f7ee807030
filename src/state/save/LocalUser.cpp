#include "state/save/LocalUser.h"
#include "core/EventMgr.h"
#include "core/Log.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "state/save/CloudData.h"
#include "state/save/LocalData.h"
#include "state/save/Timers.h"
#include "state/save/UserExtraInfo.h"
#include <algorithm>

LocalUser::~LocalUser() { Timers::Remove(this); }

void LocalUser::Load(const std::string& content) {
    std::string error;
    if (content.empty()) return InitDefaultData();
    bool read = fromJson(content, Info, &error);
    if (!read || (Info.RegisterTime.isMin() && Info.Extra.empty())) {
        QLog::LogError("the save can't be read: " + error);
        LocalData::KeepUnreadable("Save", content);
        return InitDefaultData();
    }
    Extra = std::make_unique<LocalUserExtra>(*this);
    Extra->ParseFromString(Info.Extra);
    Info.Extra.clear(); // the components hold it now
    if (!Info.BindID.value_or("").empty()) AccountState = UserAccountState::UnsignGameCenter_Bind;
}

void LocalUser::InitDefaultData() {
    Info = {};
    Info.RoleName = Account;
    Info.RegisterTime = Info.LoginTime = DateTime::now();
    Info.LoginDayNum = 1;
    Extra = std::make_unique<LocalUserExtra>(*this);
    Extra->SetDefaultData();
}

std::string LocalUser::toJson() {
    Info.Extra = Extra->ToJson();
    auto text = ::toJson(Info);
    Info.Extra.clear();
    return text;
}

UserBaseInfo LocalUser::ParseToUserInfo() const { return {Info.RoleName.value_or(""), Info.LoginDayNum}; }

void LocalUser::SendText(const char* title, std::string text) { QEventMgr::I().dispatchEvent(title, std::move(text)); }

void LocalUser::Login() {
    AlreadyLogin = true;
    updateDeltaTime = 0;
    Info.LoginCount++;
    double passed = Extra->FollowCalendar();
    Extra->LoginRefresh(SetLastLoginTime(DateTime::now()));
    if (passed < -GameCfg::TimeEventInterval) Extra->OnTimeChange(passed);
    WaitForNewDay();
}

// Who comes back to a game that slept finds the new day as after a login.
void LocalUser::OnTimeChange(double time) {
    Extra->FollowCalendar();
    if (time > 0) Extra->CalcExtraIdleCash(); // while the boosts of that stretch still stand
    Extra->OnTimeChange(time);
    if (SetLastLoginTime(DateTime::now())) RefreshNewDay();
    WaitForNewDay();
}

bool LocalUser::SetLastLoginTime(DateTime now) {
    bool newDay = StartNewDay(now);
    if (now >= Util::GetNextDay(Info.LoginTime)) Info.LoginDayNum++;
    Info.LoginTime = std::max(Info.LoginTime, now);
    return newDay;
}

// Each day begins once, also when the clock goes back and forth over midnight.
bool LocalUser::StartNewDay(DateTime now) {
    if (now < Util::GetNextDay(std::max(Info.LoginTime, Info.NewDayTime))) return false;
    Info.NewDayTime = now;
    return true;
}

void LocalUser::WaitForNewDay() {
    Timers::At(this, 0, Util::GetNextDay(), [this] {
        if (StartNewDay(DateTime::now())) RefreshNewDay();
    });
}

void LocalUser::RefreshNewDay() {
    Extra->RefreshNewDay(true);
    QEventMgr::I().dispatchEvent(NetEvent::NetOnNewDay);
}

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

void LocalUser::CompareData(const GameCenterUserInfo& cloud) {
    CloudData::ParseCloudData(cloud.cloudData);
    auto bindId = Info.BindID.value_or("");
    bool unreadable = !cloud.cloudData.empty() && !CloudData::Info();
    if (bindId == cloud.id && unreadable) AccountState = UserAccountState::None; // it stays as it is: no uploads
    else if (bindId.empty() && cloud.cloudData.empty()) {
        Info.BindID = cloud.id;
        Info.RoleName = cloud.name;
        Info.AvatarURL = cloud.avatarURL;
        AccountState = UserAccountState::SignGameCenter_Bind_Same;
        LocalData::Save();
    } else if (bindId.empty()) AccountState = UserAccountState::SignGameCenter_Unbind;
    else if (bindId != cloud.id) AccountState = UserAccountState::SignGameCenter_Bind_Diff;
    else {
        auto& local = Extra->GetComp<CompRecord>();
        bool behind = local.cashDic.get(CashType::Gold) < CloudData::Record().cashDic.get(CashType::Gold);
        AccountState = behind ? UserAccountState::SignGameCenter_Bind_Time_Diff : UserAccountState::SignGameCenter_Bind_Same;
    }
}

bool LocalUser::SynchronizeCloudData() {
    if (CloudData::CloudString().empty()) return true;
    if (!CloudData::Info()) return false;
    // Read everything first: a save that can't be read must not cost the player the local one.
    auto extra = std::make_unique<LocalUserExtra>(*this);
    if (!extra->ParseFromString(CloudData::Info()->Extra)) return false;

    Timers::Remove(this);
    AlreadyLogin = false;
    updateDeltaTime = 0;
    Info = *CloudData::Info();
    Info.Extra.clear();
    Info.SendCloudTime = DateTime::now();
    if (auto account = LocalData::GameCenterInfo()) {
        Info.BindID = account->id;
        Info.RoleName = account->name;
        Info.AvatarURL = account->avatarURL;
    }
    Extra = std::move(extra);
    AccountState = UserAccountState::SignGameCenter_Bind_Same;
    return true;
}

void LocalUser::LogOutGameCenter() {
    AccountState = Info.BindID.value_or("").empty() ? UserAccountState::UnsignGameCenter_Unbind
                                                    : UserAccountState::UnsignGameCenter_Bind;
}
