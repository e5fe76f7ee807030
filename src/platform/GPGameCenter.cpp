#include "platform/GPGameCenter.h"
#include "core/Clock.h"
#include "core/Localization.h"
#include "core/Log.h"
#include "core/Storage.h"
#include "core/constants/Events.h"
#include "core/constants/LocalKey.h"
#include "platform/Analytics.h"
#include "platform/SDKMgr.h"
#include "state/Upward.h"
#include "state/save/LocalData.h"

static const std::string signedOut = std::string(LocalKey::KEY_TITLE) + "signed_out";
static constexpr float Patience = 30; // seconds; a service may lose an answer

// Only its first answer counts, and after a while none is waited for: then `answer` hears of no success.
template <class... Answer, class Hear> static auto inTime(Hear answer) {
    auto first = [answer, waits = std::make_shared<bool>(true)](const Answer&... what) {
        if (std::exchange(*waits, false)) answer(what...);
    };
    After(Patience, [first] { first(Answer{}...); });
    return first;
}

void GPGameCenter::Set(std::unique_ptr<GameService> s) {
    service = std::move(s);
    operations.clear();
    unconfirmed.clear();
    running = authenticating = loginSuccess = false;
    QEventMgr::I().removeAllEvent(this);
    if (!service) return;
    for (auto back : {SDKEvent::OnAppResume, SDKEvent::OnFocusBack}) // he may have played elsewhere
        QEventMgr::I().addEvent(back, this, &GPGameCenter::LookAgain);
}

// ---------- signing in ----------

bool GPGameCenter::Authenticated() const { return loginSuccess && service && service->Player(); }

void GPGameCenter::Login(bool atStart) {
    if (atStart) Analytics::LogEvent("login_start");
    Analytics::SetKeyValue("LoginGameCenter", "Step_002");
    if (!service || authenticating || Authenticated()) return QLog::LogWarning("signed in already, or about to be");
    if (atStart && QStorage::I().getBool(signedOut)) return OnLogin(false, atStart); // until he signs in himself
    if (service->Player()) return OnLogin(true, atStart);
    authenticating = true;
    auto answered = [this, atStart, asked = visit](bool success) {
        if (asked == visit && !Authenticated()) OnLogin(success, atStart);
    };
    service->SignIn(answered);
    if (authenticating) signInPatience = After(Patience, [answered] { answered(false); }); // success may still come
}

void GPGameCenter::OnLogin(bool success, bool atStart) {
    signInPatience.Kill();
    authenticating = false;
    loginSuccess = success;
    Analytics::SetKeyValue("GameCenterBack", success ? "Success" : "Failed");
    if (success) {
        QStorage::I().setBool(signedOut, false);
        PostAchievement(SDKMgr::I().Settings().SignInAchievement, 100);
        LoadData();
    } else {
        QLog::LogWarning("the game service lets nobody in");
        if (std::exchange(NeedShowPop, false)) // he waits for it
            Upward::I().ShowTip(QLocalization::Local("14_set_LoginPop_failed"));
    }
    QEventMgr::I().dispatchEvent(SDKEvent::GooglePlayLoginBack, success);
    if (atStart) Analytics::LogEvent("login_finish");
}

void GPGameCenter::Logout() {
    visit++;
    operations.clear();
    unconfirmed.clear();
    NeedShowPop = loginSuccess = authenticating = false;
    QStorage::I().setBool(signedOut, true);
    if (service) service->SignOut();
    QEventMgr::I().dispatchEvent(SDKEvent::GooglePlayLogoutBack);
}

// ---------- the saved game ----------

void GPGameCenter::LoadData() { Add({.compare = true}); }

void GPGameCenter::RequestCloadData() {
    NeedShowPop = true;
    Add({.compare = true, .wanted = true});
}

void GPGameCenter::Save(const std::string& data) { Add({.save = data}); }

void GPGameCenter::Add(Operation operation) {
    if (!Authenticated()) return;
    operations.push_back(std::move(operation));
    if (!running) RunNext();
}

void GPGameCenter::RunNext() {
    if (!Authenticated()) operations.clear(); // they were meant for the player who has left
    running = !operations.empty();
    if (!running) return;
    auto next = std::make_shared<Operation>(std::move(operations.front())); // its save is large: it is never copied
    operations.pop_front();
    auto answered = [this, next, asked = visit](bool success, const SavedGame& game) {
        if (asked == visit) OnLoaded(success, game, *next);
        else RunNext();
    };
    service->Load(File_Name, inTime<bool, SavedGame>(answered));
}

void GPGameCenter::OnLoaded(bool success, const SavedGame& game, Operation& operation) {
    if (!success || !Authenticated()) {
        if (!success) QLog::LogWarning("the cloud save can't be fetched");
        if (operation.compare && std::exchange(NeedShowPop, false)) // he waits for it
            Upward::I().ShowTip(QLocalization::Local("17_pop_CloudSyncPop_failed"));
        if (!operation.save) return RunNext();
        RememberSent();
        return OnSaved(false);
    }
    if (!unconfirmed.empty() && game.data == unconfirmed) LocalData::OnUploaded(std::exchange(unconfirmed, "")); // it did arrive
    auto known = LocalData::GameCenterInfo();
    auto& player = *service->Player(); // another one, maybe, since he was in the device's settings
    if (operation.compare || !known || known->id != player.id || known->cloudData != game.data) {
        playedBefore = std::max(PlayedSeconds(), game.playedSeconds) - Clock::time();
        LocalData::BindGameCenter({player.id, player.name, player.avatarURL, game.data});
    }
    if (operation.compare && (operation.wanted || !LocalData::MayUpload()) && std::exchange(NeedShowPop, false))
        LocalData::AskAboutCloud();
    if (operation.save && LocalData::MayUpload()) return Upload(std::move(*operation.save));
    RunNext();
}

void GPGameCenter::Upload(std::string data) {
    unconfirmed = std::move(data);
    auto answered = [this, asked = visit](bool success) {
        if (asked == visit) OnSaved(success);
        else RunNext();
    };
    service->Save(File_Name, {unconfirmed, PlayedSeconds()}, inTime<bool>(answered));
}

// The new copy never left: the next start may find the one before in the cloud, and has to know it again.
void GPGameCenter::RememberSent() {
    LocalUserInfo sent;
    if (!unconfirmed.empty() && LocalData::HasUser() && fromJson(unconfirmed, sent))
        LocalData::GetUser().Info.SendCloudTime = sent.SendCloudTime;
}

void GPGameCenter::Settle() {
    if (service) service->Settle();
}

void GPGameCenter::OnSaved(bool success) {
    if (success) LocalData::OnUploaded(std::exchange(unconfirmed, ""));
    else {
        QLog::LogWarning("the cloud save wasn't taken; it is tried again");
        LocalData::Save(); // counts as changed again, so that the next turn sends it
    }
    RunNext();
}

// Grows over all sessions, or an old copy from a long evening would win over today's.
double GPGameCenter::PlayedSeconds() {
    static const std::string key = std::string(LocalKey::KEY_TITLE) + "played";
    if (playedBefore < 0) playedBefore = QStorage::I().getInt(key);
    double played = playedBefore + Clock::time();
    QStorage::I().setInt(key, int(played));
    return played;
}

// ---------- achievements and leaderboard ----------

void GPGameCenter::PostTotalLevel(int64_t level) {
    if (Authenticated()) service->PostScore(SDKMgr::I().Settings().TotalLevelRank, level);
}
void GPGameCenter::PostAchievement(const std::string& id, double percent) {
    if (Authenticated() && !id.empty()) service->PostAchievement(id, percent);
}
void GPGameCenter::ShowRank() {
    if (Authenticated()) service->ShowRank();
}
void GPGameCenter::ShowAchievement() {
    if (Authenticated()) service->ShowAchievement();
}
