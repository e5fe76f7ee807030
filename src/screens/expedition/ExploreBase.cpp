/*
 * Animates four miners who walk out, work and walk back while an expedition runs, and stand idle
 * otherwise. OnBuilt pairs each figure with a transition whose hooks change its direction and
 * animation along the way. SetSpine compares the expedition's state and the miner outfit with what
 * was last shown, and starts, stops or re-dresses the walkers only where something differs.
 */
#include "screens/expedition/ExploreBase.h"
#include "core/constants/UIId.h"
#include "state/events/CompExplore.h"
#include "state/growth/CompSkin.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <utility>

REGISTER_COMPONENT(ExploreBase)

static constexpr float TopSize = 1.02f, BottomSize = 1.5f;

void ExploreBase::OnBuilt() {
    Need<UiButton>("btn_tips")->onClick.Set([] { UIManager::I().ShowUI(UIId::ExploreTip); });
    auto* scene = static_cast<SkeletonNode*>(Need<UiGraph>("bg_spine")->SetNode(std::make_unique<SkeletonNode>("explore")));
    scene->skeleton.Play("animation", true);
    for (const char* place : {"left_top", "left_bottom", "right_top", "right_bottom"}) {
        const std::string name = place;
        walkers.push_back({UIWorkerSpine(Need<UiGraph>(name)), NeedTransition(name), name.starts_with("left") ? -1 : 1});
        walkers.back().figure.SetScale(name.ends_with("top") ? TopSize : BottomSize);
    }
    // A second loop, because the hooks hold references into `walkers`: a push_back after setting
    // them could move the elements and leave the references dangling. The vector must not grow
    // later either.
    for (auto& walker : walkers) {
        walker.way->SetHook("start", [&] { walker.Turn(walker.out, GameWorkerState::WalkingToWork); });
        walker.way->SetHook("idle", [&] { walker.figure.Play(AreaType::Miner, GameWorkerState::Working); });
        walker.way->SetHook("return", [&] { walker.Turn(-walker.out, GameWorkerState::WalkingToUnload); });
    }
}

void ExploreBase::Walker::Turn(int dir, GameWorkerState state) {
    figure.ChangeDirection(dir);
    figure.Play(AreaType::Miner, state);
}

void ExploreBase::SetSpine() {
    const bool away = LocalData::GetComp<CompExplore>().GetExploreState() == ExploreState::Running;
    const std::pair now(away, LocalData::GetComp<CompSkin>().GetUseSkin(AreaType::Miner));
    const bool walking = walkers.front().way->Playing();             // until the window closes
    // The exchange stores the new pair even when the method goes on. The check on `walking`
    // catches transitions that stopped while the pair stayed the same, so they are started again.
    if (std::exchange(shown, now) == now && walking == away) return; // they go on
    for (auto& walker : walkers) {
        walker.figure.SyncToCurrentMinerSkin(AreaType::Miner);
        walker.figure.ChangeSlotToExploreStone();
        if (away) {
            // After a change of outfit alone the transition is still playing, and the miner
            // carries on from where he is.
            if (!walker.way->Playing()) walker.way->Play();
        } else {
            walker.way->Stop();
            // Idle miners face away from the crystals: a left one, with `out` -1, turns to 1.
            walker.Turn(-walker.out, GameWorkerState::Idle);
        }
    }
}
