/*
 * Runs one button of the world map, whose kind picks its row of title, window and feature. OnInit
 * ties the tap to a window, with handlers of their own for the mainland and the fair. Refresh sets
 * mark, title and lock first and then what belongs to the expedition, the fair or the mainland,
 * since those steps read or replace what was set before. UpdatePerSecond repeats the parts that
 * change with time.
 */
#include "screens/map/MapSystemBtn.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/MapLogic.h"
#include "rules/MineAdvice.h"
#include "screens/map/MapLockInfo.h"
#include "screens/map/MapNews.h"
#include "screens/map/MineLabels.h"
#include "screens/research/ResearchState.h"
#include "state/events/CompExplore.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/UICommonFunc.h"
#include <algorithm>

REGISTER_COMPONENT(MapSystemBtn)

// By type.
static const struct {
    // A row's position is the value of MapSystemBtn::Type, so rows and enum have to change
    // together. Boss and Land share a window and differ in the page they ask it for.
    const char* title;
    UIId window;
    FuncType feature; // None: never shown as locked
} kinds[] = {
    {"UI_ResearchBtn_Tex", UIId::ResearchUI, FuncType::Research}, {"UI_SkinBtn_Tex", UIId::Collection, FuncType::Skin},
    {"UI_ExploreBtn_Tex", UIId::ExploreUI, FuncType::Explore},    {"UI_SuperBoss_Tex", UIId::SuperSystemUI, FuncType::None},
    {"UI_MainLand_Tex", UIId::SuperSystemUI, FuncType::None},     {"UI_ActivitBtn_Tex", UIId::ActivityUI, FuncType::None},
    {"UI_BadgeBtn_Tex", UIId::BadgesUI, FuncType::None},          {"UI_ShopBtn_Tex", UIId::ShopUI, FuncType::None},
    {"UI_CollageBtn_Tex", UIId::ExhibitsUI, FuncType::None},
};

// Where he has most to learn from, on a planet that is open if he can.
static ResearchPageType treeToShow() {
    const auto studies = StudiesToPay();
    if (studies.empty()) return ResearchPageType::Normal;
    auto worth = [](auto* study) {
        return std::pair(PlanetIsOpen(study->costType), LocalData::GetComp<CompCash>().GetCash(study->costType));
    };
    // Pairs compare their first part first: a study on an open planet beats one on a closed planet
    // however much cash lies there, and cash decides between planets that are equally open.
    return TreeOf((*std::ranges::max_element(studies, {}, worth))->costType);
}

void MapSystemBtn::OnBuilt() {
    sysCtr = NeedController("type");
    lockCtr = NeedController("lockCtr");
    barrierCtr = NeedController("barrierCtr");
    timeTex = Need<UiRichText>("txt_time");
    idlecashTex = Need<UiRichText>("txt_idlecash");
    timeCtrl = UICommonFunc::BarrierTimer(Need<UiText>("txt_barrier"));
}

void MapSystemBtn::OnInit(UIWindow*) {
    // The tree is picked inside the function and not here, so it goes by the cash and planets of
    // the moment when the function is called.
    UIManager::I().Opens(this, kinds[Which()].window, [kind = Which()]() -> std::any {
        if (kind == Research) return treeToShow();
        if (kind == Boss) return SupperSystemUIType::Boss;
        return {};
    });
    if (Which() == Land) {
        // landLock is still null when the button is built, and MapUI::OnBuilt fills it in. Reading
        // it through this at the time of the tap picks up that later value.
        refuses = [this] { return closed && !landLock->CanPay(); };
        onClick.Set([this] { OnClickLand(); });
    }
    if (Which() != Activity) return;
    refuses = [this] { return lockCtr->Shows("locked"); }; // no fair is here
    onClick.Set([this] { OnClickActivity(); });
}

// The sign below the island grows downwards, as one piece.
void MapSystemBtn::KeepReadable(float mapScale) {
    const float size = std::min(1.5f, MapLabelSize(mapScale));
    auto* sign = Need("sign");
    // The upper middle of the sign is the fixed point for all parts. A pivot is a share of the
    // part's own size: with the nail at x 140, a part at 120 that is 40 wide gets 0.5. With the
    // nail at y 10, a part at 30 that is 20 high gets -1, above its own top.
    const Vec2 nail{sign->X() + sign->Width() / 2, sign->Y()};
    for (const char* name : {"sign", "title", "load_barrier", "txt_barrier", "txt_time", "txt_idlecash"}) {
        auto* part = Need(name);
        part->SetPivot((nail.x - part->X()) / part->Width(), (nail.y - part->Y()) / part->Height());
        part->SetScale(size);
    }
}

bool MapSystemBtn::SomethingWaits() const {
    // Badge and Shop have no case and so never carry a mark.
    switch (Which()) {
    case Research: return MapNews::Calls(MapNews::Laboratory);
    case Skin: return MapNews::Calls(MapNews::Wardrobe);
    case Explore: return LocalData::GetComp<CompExplore>().GetExploreState() == ExploreState::Finish;
    case Activity: return LocalData::GetComp<CompActivity>().HasRewards();
    case Exhibits: return MapNews::Calls(MapNews::Museum);
    case Land: return MapNews::Calls(MapNews::Mainland);
    case Boss: return MapNews::Calls(MapNews::SuperManagers);
    default: return false;
    }
}

void MapSystemBtn::Refresh() {
    const auto& kind = kinds[Which()];
    Need<UiImage>("mark")->SetVisible(SomethingWaits());
    SetTitleKey(kind.title);
    // This has to come before UpdateTime, which reads the lock page. It also has to come before
    // UpdateActivity: the fair's row has no feature, so its page becomes "open" here and is put
    // right there, as is its title.
    lockCtr->SetPage(kind.feature != FuncType::None && !GuideMgr::I().CheckFuncOpen(kind.feature) ? "locked" : "open");
    if (Which() == Explore) UpdateTime();
    if (Which() == Activity) UpdateActivity();
    if (Which() != Land) return;
    closed = !GuideMgr::I().CheckFuncOpen(FuncType::Mainland);
    for (const char* part : {"sign", "title"}) Need(part)->SetVisible(!closed); // its name stands above the price
    // The grey look does not stop the tap, because OnClickLand has to pass it on to the price.
    SetGrey(closed);
    UpdateBarrierState();
}

void MapSystemBtn::UpdatePerSecond(float) {
    Need<UiImage>("mark")->SetVisible(SomethingWaits());
    if (Which() == Explore) UpdateTime();
    if (Which() == Land) UpdateBarrierState();
    if (Which() == Activity) {
        IdleCashUpdate();
        ActivityTimeUpdate();
    }
}

// ---------- expeditions ----------

void MapSystemBtn::UpdateTime() {
    barrierCtr->SetPage(lockCtr->Shows("locked") ? "none" : "time"); // nothing is ready there yet
    auto& explore = LocalData::GetComp<CompExplore>();
    if (!explore.curExploreInfo) {
        // Without an expedition under way the line tells whether the limit is reached or there is
        // simply nothing going on.
        const bool rests = explore.GetExploreState() == ExploreState::TimeLimit;
        return SetTime(rests ? "explore_resting" : "03_main_MapSystemBtn_notAct");
    }
    const double left = explore.SecondsLeft();
    if (left <= 0) SetTime("03_main_MapSystemBtn_finish");
    else timeTex->SetText(NumberFormatter::ConvertTimeToString(left));
}

// ---------- the mainland ----------

void MapSystemBtn::UpdateBarrierState() {
    // The timer is reset before the early return, so a mine that needs no barrier does not go on
    // with the countdown of an earlier call.
    timeCtrl.ResetTimer();
    auto& areaInfo = LocalData::GetComp<CompMap>().curBlockArea;
    if (!areaInfo || MineAdvice::IsDeepEnough(*areaInfo)) return barrierCtr->SetPage("none");
    auto state = UICommonFunc::UpdateBarrierState(*areaInfo, Need<UiLoader>("load_barrier"), timeCtrl);
    // When cash alone is missing, or nothing at all, there is no barrier to show and the page
    // stays "none".
    barrierCtr->SetPage(state == NextFloorState::OnlyCash || state == NextFloorState::Nothing ? "none" : "next");
}

void MapSystemBtn::OnClickLand() {
    if (!closed) return UIManager::I().ShowUI(UIId::SuperSystemUI, SupperSystemUIType::Land);
    // If the price can be paid, the first tap sets touchAgain and the next one reaches the lock.
    // If it cannot be paid, the tap goes straight to the lock.
    if (landLock->CanPay() && !touchAgain) touchAgain = true; // it costs a lot: the first tap only wakes it
    else landLock->Touch();
}
