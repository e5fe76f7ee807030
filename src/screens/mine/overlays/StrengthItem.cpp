/*
 * Shows the boosts of the current mine: the button's look, its factor, the time left and up to
 * five icons. ChangeBoost reads the mine and sets isBoosting, then runs UpdateItemList, which ends
 * in OnChangeState; both rely on that flag, so it has to be set first. Between such calls Update
 * does no more than let the timer run.
 */
#include "screens/mine/overlays/StrengthItem.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "state/goods/CompBag.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/MapRecords.h"
#include "ui/UIManager.h"
#include <algorithm>

REGISTER_COMPONENT(StrengthItem)

void StrengthItem::OnBuilt() {
    stateCtrl = NeedController("state");
    sizeCtrl = NeedController("size");
    infinitasCtrl = NeedController("infinitas_state");
    txtRate = Need<UiText>("txt_strength");
    aniScale = NeedTransition("scale");
    aniEmpty = NeedTransition("empty");
    for (int i = 0; i < MaxIcons; i++) items[i] = Need<UiLabel>("item" + std::to_string(i));
    timer.TextNode = Need<UiText>("txt_time");
    UIManager::I().Opens(this, UIId::StrengthenUI);
}

void StrengthItem::Update() {
    if (isBoosting) timer.Update();
}

void StrengthItem::ChangeBoost() {
    auto& mine = Calculation::I().Current();
    isBoosting = mine.areaInfo && mine.runingFactor > 1;
    // The areaInfo pointer is read here only when isBoosting holds, and that already includes the
    // check for null.
    auto state = !isBoosting                  ? StrengthItemState::None
                 : mine.areaInfo->adBoostAble ? StrengthItemState::Yellow
                                              : StrengthItemState::Normal;
    stateCtrl->SetPage(int(state));
    if (isBoosting) {
        txtRate->SetText("x" + NumberFormatter::MinifyFormat(mine.runingFactor));
        timer.EndTime(mine.runingFactorEndTime);
        infinitasCtrl->SetPage(timer.IsInfinitas() ? "endless" : "finite");
    } else {
        timer.ResetTimer();
    }
    UpdateItemList();
}

// The running boosts that work while the player is here, the strongest first.
void StrengthItem::UpdateItemList() {
    // Without a boost on the mine this stays empty, so the size page becomes 0 and OnChangeState
    // may invite.
    std::vector<int> running;
    for (auto* boost : BoostLogic::Running(BoostEffectType::Online))
        if (isBoosting && !boost->isPermanent) running.push_back(boost->boostTimes);
    // Sorting through reverse iterators puts the largest first: 2, 5, 3 becomes 5, 3, 2, and the
    // first icon then carries "x5".
    std::sort(running.rbegin(), running.rend());
    int shown = std::min(int(running.size()), MaxIcons);
    sizeCtrl->SetPage(shown);
    for (int i = 0; i < MaxIcons; i++) {
        items[i]->SetVisible(i < shown);
        if (i >= shown) continue;
        auto* info = BoostLogic::GetBoostItemInfo(running[size_t(i)], false, false);
        items[i]->SetIcon(info ? info->icon : "");
        items[i]->SetTitle(i == 0 ? "x" + std::to_string(running[0]) : "");
    }
    OnChangeState();
}

void StrengthItem::OnChangeState() {
    const bool isKnown = GuideMgr::I().CheckFuncOpen(FuncType::Shop); // a newcomer has seen no boosts yet
    SetVisible(isBoosting || isKnown);
    const bool invite = isKnown && sizeCtrl->Page() == 0;
    // Leaves a running invitation alone, since this is called at each change of the boosts.
    if (invite == aniEmpty->Playing()) return;
    invite ? aniEmpty->Play() : aniEmpty->Stop();
}
