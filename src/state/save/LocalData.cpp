#include "state/save/LocalData.h"
#include "core/Files.h"
#include "core/Localization.h"
#include "core/Log.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/GameCfg.h"
#include "core/constants/LocalKey.h"
#include "core/constants/UIId.h"
#include "state/Upward.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/guidance/TipMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/ClockCheck.h"
#include "state/save/CloudData.h"
#include "state/save/SaveNotice.h"
#include "state/save/SaveText.h"
#include "state/save/Timers.h"
#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

static constexpr double IncomeWaits = 10; // seconds
static constexpr const char* DefaultAccount = "VornakAccount";
static std::string saveKey(const LocalUser& user) { return LocalKey::DATA_KEY + user.Account; }

OnReset LocalData::reset([] {
    data = nullptr;
    gameCenterInfo = nullptr;
    lastCloudTurn = {};
    localSaveTimer = 0;
    needSave = hasEarned = isDirty = partsLost = false;
});

// ---------- the player ----------

LocalUser& LocalData::GetUser(const std::string& account) {
    if (!data || (!account.empty() && account != data->Account)) Load(account.empty() ? DefaultAccount : account);
    return *data;
}

bool LocalData::HasUser() { return data && data->AlreadyLogin; }

void LocalData::Load(const std::string& account) {
    if (data) changes.player++;
    localSaveTimer = GameCfg::LocalDataSaveTime;
    data = std::make_unique<LocalUser>(account); // components may already look it up while they load
    auto save = QStorage::I().getString(saveKey(*data));
    if (save.empty() && partsLost) SaveNotice::Lost("Save"); // with the file that held it
    data->Load(save);
    data->Info.PartsLost |= std::exchange(partsLost, false);
    auto& record = GetComp<CompRecord>();
    if (record.IsEmpty()) record.ForceResetToUserCurrentData(*data);
    lastCloudTurn = std::max(data->Info.SendCloudTime, data->Info.RegisterTime); // short visits add up
    CompareLocalAndCloudData();
}

void LocalData::OnDamage(const std::string& part, const std::string& text, const std::string& place) {
    QLog::LogError("the save is damaged: " + part + ": " + place);
    if (!text.empty()) KeepUnreadable(part, text);
    SaveNotice::Lost(part);
    partsLost = true;
}

void LocalData::KeepUnreadable(const std::string& name, const std::string& text) {
    QStorage::I().setString(std::string(LocalKey::KEY_TITLE) + "unreadable_" + name, text);
}

void LocalData::Update(double dt) {
    if (!data || ClockCheck::TimeIsInvalid()) return; // nothing of a wrong time is counted, written or sent
    Timers::Update();
    data->Update(dt);
    localSaveTimer -= dt;
    SaveNotice::Update(dt); // first: it knows why a game lost here is offered from the cloud
    if (isDirty && std::abs(DateTime::now() - lastCloudTurn) >= GameCfg::CloudDataSaveTime) CloudTurn();
}

void LocalData::TrySave() {
    if ((needSave && localSaveTimer <= 0) || (hasEarned && localSaveTimer <= -IncomeWaits)) ForceSave();
}

void LocalData::ForceSave() {
    if (data) Store(data->toJson());
}

void LocalData::Store(std::string save) {
    QStorage::I().setString(saveKey(*data), std::move(save));
    needSave = hasEarned = false;
    localSaveTimer = GameCfg::LocalDataSaveTime;
}

void LocalData::Flush() {
    if ((needSave || hasEarned) && !ClockCheck::TimeIsInvalid()) ForceSave();
    QStorage::I().flush();
}

void LocalData::KeepPurchase() {
    if (MayUpload() && !ClockCheck::TimeIsInvalid()) Upload();
    Flush();
}

void LocalData::Logout(bool withClearUserData) {
    if (data && withClearUserData) QStorage::I().clear();
    else if ((needSave || hasEarned) && !ClockCheck::TimeIsInvalid()) ForceSave();
    needSave = hasEarned = false;
    data = nullptr;
    localSaveTimer = GameCfg::LocalDataSaveTime;
    ForgetPlayer();
}

void LocalData::ReLogin(bool withClearUserData) {
    Upward::I().BackToLogin(); // what closes still has its player
    Logout(withClearUserData);
}

// What the rules know of a player's state doesn't outlive it.
void LocalData::ForgetPlayer() {
    changes.player++;
    GuideMgr::I().Clear();
    RecordMgr::I().Clear();
    TipMgr::I().Clear();
    GameMessageLogic::Reset();
    Upward::I().CancelAllNotice();
    Upward::I().StopMusic();
}

void LocalData::TryToEnterGameScene(int mineId) {
    if (mineId == Upward::I().CurrentMine()) Upward::I().ShowUI(UIId::Game);
    else NetUtils::EnterMap(mineId);
}

void LocalData::RecordLevel(int levels) {
    if (!HasUser()) return;
    auto& record = GetComp<CompRecord>();
    record.AddLevelRecord(levels);
    if (MayUpload()) Upward::I().PostTotalLevel(int64_t(record.totalLevel));
}

void LocalData::RecordCash(CashType type, double num) {
    if (HasUser()) GetComp<CompRecord>().AddCashRecord(type, num);
}

void LocalData::RecordAward(const std::string& id) {
    auto& awards = GetComp<CompRecord>().awards;
    if (!contains(awards, id)) awards.push_back(id);
    if (MayUpload()) Upward::I().PostAchievement(id, 100);
}

// ---------- time ----------

void LocalData::OnUserChangeTime(double time) {
    if (!HasUser()) return;
    data->OnTimeChange(time);
}

void LocalData::CheckTime() {
    if (HasUser() && GetComp<CompMap>().inPunish)
        GameMessageLogic::PushEveryEntryMessage(GameMessageGroup::TimeCheck, GameMessageType::TimeInvalid, true);
}

// ---------- game service and cloud save ----------

// What was reached while signed out, but never to the account of somebody else who plays on this device.
void LocalData::PostProgress() {
    if (!MayUpload()) return;
    auto& record = GetComp<CompRecord>();
    Upward::I().PostTotalLevel(int64_t(record.totalLevel));
    for (auto& award : record.awards) Upward::I().PostAchievement(award, 100);
}

// What he has decided about a copy stands, though this save has not taken its place yet.
void LocalData::BindGameCenter(const GameCenterUserInfo& info) {
    const auto& known = gameCenterInfo;
    const bool settled = MayUpload() && known && known->id == info.id && known->cloudData == info.cloudData;
    gameCenterInfo = std::make_unique<GameCenterUserInfo>(info);
    CloudData::ParseCloudData(info.cloudData);
    if (settled) return PostProgress();
    CloudData::Copy(); // in this frame, not in the one that reads the save
    CompareLocalAndCloudData();
}

static bool conflicts(UserAccountState state) {
    return state == UserAccountState::SignGameCenter_Unbind || state == UserAccountState::SignGameCenter_Bind_Diff ||
           state == UserAccountState::SignGameCenter_Bind_Time_Diff;
}

void LocalData::CompareLocalAndCloudData() {
    if (!data || !gameCenterInfo) return;
    data->CompareData(*gameCenterInfo);
    PostProgress();
    changes.state++;
    if (conflicts(data->AccountState)) lastCloudTurn = {}, isDirty = true; // he is asked at once
}

bool LocalData::MayUpload() { return data && data->AccountState == UserAccountState::SignGameCenter_Bind_Same; }

// Two minutes after the last one, if anything has changed.
void LocalData::CloudTurn() {
    if (!HasUser()) return;
    if (MayUpload()) Upload();
    else if (conflicts(data->AccountState) && Upward::I().PlayerIsFree()) AskAboutCloud();
}

void LocalData::AskAboutCloud() {
    if (!HasUser()) return; // the cloud has answered on his way back to the log-in
    lastCloudTurn = DateTime::now();
    isDirty = false;
    Upward::I().ShowUI(UIId::CloudSyncPop, GetUser().AccountState);
}

void LocalData::Upload() {
    lastCloudTurn = data->Info.SendCloudTime = DateTime::now();
    data->Info.PartsLost = isDirty = false;
    auto save = data->toJson();
    Store(save);
    Upward::I().SaveCloud(save);
}

void LocalData::OnUploaded(std::string save) {
    if (LocalUserInfo copy; data && ReadSave(save, copy)) data->OnUploaded(copy);
    if (CloudData::CloudString().empty()) CloudData::ParseCloudData(save), changes.state++; // the first one there
    if (gameCenterInfo) gameCenterInfo->cloudData = std::move(save);
}

void LocalData::SynchronizeCloudData() {
    if (!data || ClockCheck::TimeIsInvalid()) return; // he is about to be warned, and asked again once he has signed in
    if (CloudData::Copy()) Upward::I().BackToLogin(); // what closes settles its things in the game that was played
    if (!data->SynchronizeCloudData()) return Upward::I().ShowTip(QLocalization::Local("InvalidValue"));
    changes.state++; // the question may stay open, and its "Cancel" no longer signs him out
    PostProgress();
    Upload();
    if (data->AlreadyLogin) return Upward::I().ShowTip(QLocalization::Local("17_pop_CloudSyncPop_empty"));
    ForgetPlayer();
}

void LocalData::KeepLocalData() {
    if (!data || data->AccountState != UserAccountState::SignGameCenter_Bind_Time_Diff) return;
    data->AccountState = UserAccountState::SignGameCenter_Bind_Same;
    PostProgress();
    Upload();
}

void LocalData::LogOutGameCenter() {
    Upward::I().LogoutGameCenter();
    gameCenterInfo = nullptr;
    CloudData::ParseCloudData("");
    GetUser().LogOutGameCenter();
}

// ---------- problem report ----------

static constexpr const char* Utf8 = "\xEF\xBB\xBF"; // by this mark its readers know the encoding
static std::string reportKey() { return QStorage::I().getString(LocalKey::REPORT_KEY, "wqzt"); }

bool LocalData::OutPutData(bool encrypt) {
    auto text = GetUser().toJson();
    if (encrypt) {
        auto cipher = Util::Encrypt(text, reportKey());
        if (!cipher) {
            QLog::LogError("the report can't be enciphered");
            return false;
        }
        text = *cipher;
    }
    return Files::writeAtomic(Files::dataDir() + "/" + GameCfg::CACHE_FILE, Utf8 + text);
}

std::optional<std::string> LocalData::ReadReport(const std::string& file, std::string& problem) {
    auto text = file.starts_with(Utf8) ? file.substr(strlen(Utf8)) : file;
    if (!text.starts_with('{')) text = Util::Decrypt(text, reportKey()).value_or("");
    if (text.empty()) problem = "it is no report, or only a part of one";
    else if (LocalUser::Read(text, problem)) return text;
    else problem = "its save is damaged: " + problem;
    return {};
}
