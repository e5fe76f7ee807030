/*
 * Runs the game's own advert as a window with two parts, a film and an end card. OnShown resets
 * the countdown and starts both parts; UpdatePerSecond lowers it, and when it has run out turns to
 * the end card and sets the result to true. Either button of the card hides the window, and
 * OnHideEnd stops the film. GameCfg::OpenMusicAd chooses between two sets of pages and texts.
 */
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "engine/anim/Skeleton.h"
#include "platform/DeviceMgr.h"
#include "scene/WorkerSpine.h"
#include "state/FireBaseSDK.h"
#include "ui/UIManager.h"
#include "ui/common/UIWorkerSpine.h"

// What the advert shows while it runs: miners who walk to their place, dig and come back.
class InternalAdSpine : public UiComponent {
public:
    // The window calls this and OnHide itself, when it is shown and when it has been hidden.
    void OnShow() {
        NeedController("type")->SetPage(GameCfg::OpenMusicAd ? "video" : "scene");
        if (!GameCfg::OpenMusicAd) {
            auto scene = std::make_unique<SkeletonNode>("ani/explore/explore");
            scene->skeleton.Play("animation", true);
            Need<UiGraph>("bg_spine")->SetNode(std::move(scene));
        }
        const char* names[] = {"left_top", "left_bottom", "right_top", "right_bottom"};
        // The two on the left get -1 as their way out, the two on the right 1.
        for (int i = 0; i < 4; i++) SendToWork(workers[i], names[i], i < 2 ? -1 : 1);
    }

    void OnHide() {
        for (UIWorkerSpine& worker : workers) worker.Reset();
        for (const char* name : {"left_top", "left_bottom", "right_top", "right_bottom"}) NeedTransition(name)->Stop();
        Need<UiGraph>("bg_spine")->TakeNode();
    }

private:
    // The hooks change direction and animation while the transition plays. They hold worker by
    // reference, which works because the array lives as long as the component.
    void SendToWork(UIWorkerSpine& worker, const char* name, int there) {
        worker.CreateNodeNeeds(Need<UiGraph>(name));
        worker.SyncToCurrentMinerSkin(AreaType::Miner);
        worker.SetScale(1.7f);
        worker.ChangeSlotToExploreStone();
        if (auto* figure = worker.SpineTarget()) figure->skeleton.onEvent = WorkerSpine::Sound;
        auto does = [&worker](int direction, GameWorkerState state) {
            return [&worker, direction, state] {
                // With 0 the miner digs facing the way he walked; -there then turns him round for
                // the way back.
                if (direction) worker.ChangeDirection(direction);
                worker.Play(AreaType::Miner, state);
            };
        };
        auto* way = NeedTransition(name);
        // The hooks are set before Play, so that the first one isn't missed.
        way->SetHook("start", does(there, GameWorkerState::WalkingToWork));
        way->SetHook("idle", does(0, GameWorkerState::Working));
        way->SetHook("return", does(-there, GameWorkerState::WalkingToUnload));
        way->Play();
    }

    UIWorkerSpine workers[4];
};
REGISTER_COMPONENT(InternalAdSpine)

// The end card: what was promoted, and the way out.
class InternalEnd : public UiComponent {
public:
    void OnBuilt() override {
        Need<UiButton>("btn_close")->onClick.Set([] {
            FireBaseSDK::LogEvent("close_music_game_link");
            UIManager::I().HideUI(UIId::InternalAd);
        });
        Need<UiButton>("btn_ok")->onClick.Set([] {
            // The link belongs to the music version; the window closes in both.
            if (GameCfg::OpenMusicAd) {
                DeviceMgr::OpenURL(GameCfg::MUSIC_APP_URL);
                FireBaseSDK::LogEvent("go_music_game_link");
            }
            UIManager::I().HideUI(UIId::InternalAd);
        });
    }

    void OnShow() {
        const bool music = GameCfg::OpenMusicAd;
        NeedController("type")->SetPage(music ? "video" : "scene");
        Need<UiButton>("btn_ok")->SetTitleKey(music ? "22_ad_InternalEnd_ok1" : "22_ad_InternalEnd_ok");
        Need<UiText>("txt_name")->SetKey(music ? "22_ad_InternalEnd_name1" : "22_ad_InternalEnd_name");
        Need<UiText>("txt_desc")->SetKey(music ? "22_ad_InternalEnd_desc1" : "22_ad_InternalEnd_desc");
    }
};
REGISTER_COMPONENT(InternalEnd)

// The game's own advert. Whoever sees it to the end has earned the reward.
class InternalAdUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        stateCtr = NeedController("state");
        film = Need<InternalAdSpine>("spine_node");
        end = Need<InternalEnd>("n8");
    }

    void OnShown() override {
        adTime = GameCfg::InternalAdTimeMusic;
        ShowTime();
        // Without this a window shown again would stay on its end page, where UpdatePerSecond
        // returns at once.
        stateCtr->SetPage("running");
        film->OnShow();
        end->OnShow();
        if (GameCfg::OpenMusicAd) FireBaseSDK::LogEvent("ad_music_game_start");
    }

    void UpdatePerSecond(float now) override {
        if (stateCtr->Shows("end")) return;
        // From 3 the ticks show 2, 1 and 0, and the fourth gives -1 and ends the run, so 0 stays
        // up until the next tick. The test above keeps later ticks from setting the result again.
        if (--adTime >= 0) return ShowTime();
        stateCtr->SetPage("end");
        SetResult(true);
        FireBaseSDK::LogEvent("ad_music_game_finish");
    }

    void ShowTime() { GetTextField("txt_time")->SetText(std::to_string(adTime)); }

    bool TouchBack() override { return false; }

    void OnHideEnd() override { film->OnHide(); }

    int adTime = 0; // seconds left
    UiController* stateCtr = nullptr;
    InternalAdSpine* film = nullptr;
    InternalEnd* end = nullptr;
};
REGISTER_WINDOW(InternalAdUI)
