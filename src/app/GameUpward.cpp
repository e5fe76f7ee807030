/*
 * Carries out what the state and the rules ask for through Upward, by passing it on to the
 * windows, the mine's scene, the sound and the platform. Most calls go straight to one manager and
 * keep nothing here. BackToLogin, ClearScene and FlyCash decide more for themselves: the first two
 * take down windows and scene in a fixed order, and the last may choose another landing place.
 */
#include "app/GameUpward.h"
#include "core/constants/UIId.h"
#include "engine/audio/AudioMgr.h"
#include "platform/AdMgr.h"
#include "platform/Analytics.h"
#include "platform/BGMControllor.h"
#include "platform/DeviceMgr.h"
#include "platform/GPGameCenter.h"
#include "platform/NotificationMgr.h"
#include "platform/SDKMgr.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "screens/mine/overlays/BarrierCollageNode.h"
#include "screens/mine/overlays/GameUIRoot.h"
#include "state/OpenParams.h"
#include "ui/UIManager.h"
#include "ui/common/FlyEffect.h"
#include "ui/debug/DebugMgr.h"

// ---------- windows ----------

void GameUpward::ShowTip(const std::string& text) { UIManager::I().ShowTip(text); }
void GameUpward::ShowUI(UIId id, std::any param) { UIManager::I().ShowUI(id, std::move(param)); }
void GameUpward::HideAllUI() { UIManager::I().HideAllUI(); }
bool GameUpward::CheckUIOpen(UIId id) { return UIManager::I().CheckUIOpen(id); }
UIId GameUpward::GetTopShownUI() {
    auto window = UIManager::I().GetTopShownUI();
    // With no window on top the answer is None, so callers can compare ids without a null check.
    return window ? window->GetUIId() : UIId::None;
}
bool GameUpward::WindowIsComing() { return UIManager::I().WindowIsComing(); }
UIId GameUpward::PreHideId() { return UIManager::PreHideId; }

void GameUpward::ShowWrongTimePop(TimeInvalid type, std::function<void()> onButton) {
    // The window hands its result to the callback, but onButton takes none, so it is dropped here.
    // An empty onButton is allowed; calling it unchecked would throw.
    UIManager::I().ShowWrongTimePop(type, [onButton](const std::any&) {
        if (onButton) onButton();
    });
}

void GameUpward::ShowTaskPop(const TableBlockReward& task) { UIManager::I().ShowTaskPop(task); }
void GameUpward::ShowTaskPop(const std::vector<int>& taskIds) { UIManager::I().ShowTaskPop(taskIds); }

void GameUpward::BackToLogin() {
    auto& ui = UIManager::I();
    // The picture is taken while the windows are still there; after the next lines there would be
    // nothing left to keep.
    ui.KeepPicture();
    ui.HideAllUI();
    // Closes every registered window at once, the loading window too, so that one must be shown
    // after this loop and not before.
    for (UIId id : ui.RegisteredUIs()) ui.CloseAtOnce(id);
    GameQuick::ClearAll();
    DebugMgr::SwitchDebugBtn(false);
    // This type makes the loading window pass over the resources, which are loaded already, and go
    // on to the log-in.
    ui.ShowUI(UIId::Loading, LoadingUIOpenData{LoadingType::BackToLogin});
}

// The mine has no counter for the mainland's jewels: they fly to the map, which leads to them.
void GameUpward::FlyCash(UIId target, CashType type) {
    auto flight = FlyEffetParam().ToUI(target, type);
    auto* mine = target == UIId::Game ? UIManager::I().GetShownUI(target) : nullptr;
    // Only the mine's window is looked at, and only when it is shown. For any other target, or a
    // cash it has a counter for, the flight keeps the place that ToUI gave it.
    if (mine && !mine->GetCashItem(int(type))) {
        auto* map = mine->Need<UiButton>("bottom/btn_map");
        // The middle across and a third of the way down: on a button of 120 by 90 that is (60,
        // 30), turned from the button's own coordinates into those of the root.
        const Vec2 place = map->LocalToRoot({map->Width() / 2, map->Height() / 3});
        flight.To(place.x, place.y);
    }
    FlyEffect::Play(flight);
}

// ---------- the mine ----------

int GameUpward::CurrentMine() { return GameQuick::CurrentMine(); }
bool GameUpward::IsSceneShowing() { return GameQuick::IsShowing(); }

// The mine's window can't stand without it. Where the player goes instead is said before or after; else it is the present mine.
void GameUpward::ClearScene() {
    auto& ui = UIManager::I();
    if (ui.CheckUIOpen(UIId::Game)) {
        // A picture is worth keeping only if the mine is on the screen, and it must be taken
        // before the window closes and the scene is cleared.
        if (GameQuick::IsShowing()) ui.KeepPicture();
        ui.CloseAtOnce(UIId::Game);
        // Without another place to go, the mine's window is asked for again at once, so the player
        // isn't left with no place at all.
        if (!ui.PlaceIsWanted()) ui.ShowUI(UIId::Game);
    }
    // Runs also when the mine's window wasn't open, since a scene may be there without it.
    GameQuick::ClearAll();
}

void GameUpward::SettleScene() { GameQuick::Settle(); }
void GameUpward::SkipSceneTime(const std::function<void()>& pay) { GameQuick::SkipTime(pay); }
bool GameUpward::CanShowCollage() {
    auto* root = GameUIRoot::Current();
    // No root or no collage means no, and so does a collage that is already visible: it is offered
    // only while it can still be brought up.
    return root && root->Collage() && !root->Collage()->Visible();
}
bool GameUpward::GetGuideState(GameGuideType step) { return GameGuideCtrl::GetGuideState(step); }

// ---------- sound ----------

void GameUpward::PlayMusic(const std::string& path) { BGMControllor::Play(path); }
void GameUpward::StopMusic() { BGMControllor::Stop(); }
void GameUpward::PlaySound(const std::string& path, bool loop) { AudioMgr::I().PlaySound(path, loop); }

// ---------- platform ----------

void GameUpward::LogEvent(const std::string& name, const std::vector<EventParam>& params) { Analytics::LogEvent(name, params); }
void GameUpward::LogAttribution(const std::string& name, const std::vector<EventParam>& params) {
    Analytics::LogAttribution(name, params);
}
void GameUpward::Share(const std::string& text) { DeviceMgr::Share(text); }
bool GameUpward::NetAvailable() { return SDKMgr::I().NetAvailable(); }
// Only a video that is ready counts; one still loading gives false, like one that failed.
bool GameUpward::VideoLoaded() { return AdMgr::I().GetVideoState() == VideoLoadState::LoadSuccess; }
void GameUpward::SaveCloud(const std::string& save) { GPGameCenter::I().Save(save); }
void GameUpward::LogoutGameCenter() { GPGameCenter::I().Logout(); }
void GameUpward::PostTotalLevel(int64_t level) { GPGameCenter::I().PostTotalLevel(level); }
void GameUpward::PostAchievement(const std::string& id, double progress) { GPGameCenter::I().PostAchievement(id, progress); }
void GameUpward::RefreshNotice() { NotificationMgr::I().RefreshNotice(); }
void GameUpward::CancelAllNotice() { NotificationMgr::I().CancalAllNotice(); }
void GameUpward::SendNotification(NotificationType type, DateTime time) { NotificationMgr::I().SendNotification(type, time); }
bool GameUpward::NoticeEnable() { return NotificationMgr::I().NoticeEnable(); }
void GameUpward::CheckPermission(NoticePopPos pos) { NotificationMgr::I().CheckPermission(pos); }
