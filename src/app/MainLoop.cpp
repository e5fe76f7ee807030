/*
 * Sets up the game and then runs it frame by frame. Start connects the layers through hooks, so
 * that windows can reach the video, the renderer and the platform window, and brings up the
 * loading window; Refuse puts up a notice instead, and every later frame serves only that. Frame
 * moves the clock, pages, game, tweens, routines and sound on in a fixed order and ends by
 * committing the storage. Draw is separate from this and changes no game state of its own, so it
 * can also be used to keep a picture.
 */
#include "app/MainLoop.h"
#include "app/GameFeasts.h"
#include "app/GameSounds.h"
#include "app/ServiceBoard.h"
#include "core/Clock.h"
#include "core/Storage.h"
#include "core/constants/Events.h"
#include "core/constants/UIId.h"
#include "engine/audio/AudioMgr.h"
#include "engine/gfx/Sprite.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"
#include "platform/AdMgr.h"
#include "platform/Analytics.h"
#include "platform/BGMControllor.h"
#include "platform/GPGameCenter.h"
#include "platform/SDKMgr.h"
#include "platform/Services.h"
#include "scene/GameQuick.h"
#include "scene/InputMgr.h"
#include "state/save/ClockCheck.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/Passage.h"

// The marks tell a crash report how far the start has come.
void MainLoop::Start(Window& w) {
    window = &w;
    // Set before anything else starts, so that state and rules already have someone to ask.
    Upward::Set(&upward);
    ClockCheck::Start();
    Services::StartLocal(MakeServiceScreens());
    Analytics::SetKeyValue("InitFB", "Step_001");
    Analytics::LogEvent("login");
    SDKMgr::I().ReportActivation();
    GPGameCenter::I().Login(true);
    BGMControllor::Init();
    BGMControllor::DefaultBGM = UIConfig::MUSIC_BGM;
    GameSounds::Init();
    GameFeasts::Init();

    Analytics::SetKeyValue("InitLoadingUI", "Step_003");
    UiRoot::I().onFocus = [this](bool typing) { window->TextInput(typing); };
    AdMgr::ShowInternalAd = [](VideoCallBack callBack) {
        UIManager::I().ShowUI(UIId::InternalAd, {}, [callBack](const std::any& result) {
            // An ad closed without a bool as its result counts as not watched, and so does one
            // that brings false.
            auto watched = std::any_cast<bool>(&result);
            if (callBack) callBack(watched && *watched);
        });
    };
    UIManager::WatchVideo = [](VideoCallBack callBack, const std::string& pos) {
        AdMgr::I().ShowRewardVideo(std::move(callBack), pos);
    };
    UIManager::PreloadVideo = [] { AdMgr::I().PreloadVideo(); };
    UIManager::VideoLoading = [] { return AdMgr::I().GetVideoState() == VideoLoadState::Loading; };
    UIManager::Quit = [this] { window->Quit(); };
    UiRoot::I().Resize(w.renderer->Width(), w.renderer->Height());
    UIManager::I().InitLoadingUI();
    Analytics::LogEvent("loading_start");
    // These hooks are static and hold w by reference, so the window has to outlive every call to
    // them.
    UIManager::Rehearse = [&w](const auto& draw) { return w.renderer->Rehearse([&] { draw(*w.renderer); }); };
    Passage::KeepPicture = [this, &w] { w.renderer->KeepPicture([&] { Draw(*w.renderer); }); };
    Passage::DropPicture = [&w] { w.renderer->DropKept(); };
    UIManager::I().ShowUI(UIId::Loading);
    const UIWindow* loading = UIManager::I().GetUI(UIId::Loading);
    // Time stands still in these rounds, so no animation or bar moves on. After 30 of them the
    // start goes on even if a picture is still not there.
    for (int i = 0; i < 30 && !loading->IsSeen(); i++) { // it asks for its pictures, and the very first frame is complete
        UIManager::I().UILoop(0, 0, 0);
        FinishPages();
    }
}

void MainLoop::Refuse(Window& w, const std::string& reason, const std::string& problem) {
    window = &w;
    // From now on Update serves only the notice and returns before it touches services, state or
    // scene, and PayFilm does nothing.
    refused = true;
    UiRoot::I().Resize(window->renderer->Width(), window->renderer->Height());
    auto notice = UiPackage::Create("loading", "Refusal");
    UiRoot::I().AddChild(notice);
    notice->MakeFullScreen();
    // The reason is a key to be looked up in the player's language; the problem is shown as it
    // stands.
    notice->Need<UiText>("txt_reason")->SetKey(reason);
    notice->Need<UiText>("txt_problem")->SetText(problem);
    notice->Need<UiButton>("btn_quit")->onClick.Set([this] { window->Quit(); });
}

void MainLoop::Frame(double seconds, Input& input, Vec2 screen) {
    const float dt = float(seconds);
    InputMgr::source = &input;
    // The clock moves first, so that everything in this frame sees the same time.
    Clock::frame(seconds);
    UpdatePages();
    Update(dt, input, screen);
    UpdateTweens(dt);
    UpdateRoutines(dt);
    BeginTweens();
    AudioMgr::I().Update(dt);
    // Only now, when windows and touches have had the input of this frame.
    input.EndFrame(dt);
    // Comes last, so that one commit takes in whatever the frame has stored.
    QStorage::I().commit();
}

void MainLoop::Update(float dt, const Input& input, Vec2 screen) {
    if (refused) {
        if (input.back) window->Quit();
        UiRoot::I().Resize(screen.x, screen.y);
        return UiRoot::I().Update(dt, input);
    }
    SDKMgr::I().Update(dt, input.back);
    QEventMgr::I().Update();
    ClockCheck::TimeCheck();
    LocalData::Update(dt);
    UiRoot::I().Resize(screen.x, screen.y);
    GameQuick::SetScreen(screen.y);
    UIManager::I().UILoop(dt, float(Clock::time()), frame++);
    UiRoot::I().Update(dt, input);
    // The windows above go on running, so the player can answer the message. The scene, the saving
    // and the touches stop, and nothing is saved under a wrong clock from here.
    if (ClockCheck::TimeIsInvalid()) return; // until the player has logged in again
    GameQuick::Update(dt);
    // After the scene, so that a save holds what this frame has brought.
    LocalData::TrySave();
    InputMgr::ProcessTouch();
}

void MainLoop::PayFilm() {
    if (refused || !UIManager::I().FilmIsAwaited()) return;
    auto* film = UIManager::I().GetShownUI(UIId::InternalAd);
    // A film that isn't shown, or that has its result, is closed here so that its end is told
    // without waiting for the next frame.
    if (film && !film->HasResult()) return; // it runs on when he is back
    UIManager::I().CloseAtOnce(UIId::InternalAd);
    QEventMgr::I().Update(); // brings word of its end
}

void MainLoop::Draw(Renderer& renderer) {
    renderer.Blur(UiRoot::I().BlurShare(), UiRoot::I().BlurChanges()); // from this frame on, or a window that stays would blink
    renderer.BeginFrame();
    // The mine lies below and the windows are drawn over it.
    GameQuick::Draw(renderer);
    UiRoot::I().Draw(renderer);
    renderer.EndFrame();
}
