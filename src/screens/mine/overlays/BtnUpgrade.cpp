/*
 * Shows a station's level, roughly how many levels its cash buys, and whether a manager's skill
 * makes them cheaper. SetData stores which station it belongs to, and a tap hands just that to the
 * window. After Reset the area is None and taps do nothing.
 */
#include "screens/mine/overlays/BtnUpgrade.h"
#include "core/constants/Effects.h"
#include "core/constants/UIId.h"
#include "state/news/GameManagerInfo.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"

REGISTER_COMPONENT(BtnUpgrade)

void BtnUpgrade::OnBuilt() {
    discountCtr = NeedController("discount");
    signCtrl = NeedController("ctrl_up");
    discountAni = NeedTransition("discount");
    levelText = Need<UiText>("txt_num");
    onClick.Set([this] { OnTouch(); });
}

void BtnUpgrade::OnTouch() {
    if (area != AreaType::None) UIManager::I().ShowUI(UIId::UpgradePop, UpgradePopParam{area, tierId});
}

void BtnUpgrade::SetData(AreaType newArea, int newTierId) {
    area = newArea;
    tierId = newTierId;
}

void BtnUpgrade::Reset() {
    SetData(AreaType::None, -1);
    UpdateManagerInfo(nullptr);
}

void BtnUpgrade::SetLevel(int level) { levelText->SetKey("13_game_comp_level", {std::to_string(level)}); }

void BtnUpgrade::SetMaxUpgradeLevel(int levels) {
    // So 9 levels show "some", 10 to 49 "ten", and 50 or more "fifty".
    signCtrl->SetPage(levels <= 0 ? "none" : levels < 10 ? "some" : levels < 50 ? "ten" : "fifty");
}

void BtnUpgrade::UpdateManagerInfo(const GameManagerInfo* info) {
    bool cheaper = info && info->skillType == SkillEffectType::WorkerUpgrade && info->CheckState(GameManagerState::USING);
    // The page serves as memory of the last state, so repeated news of the same state don't touch
    // the running animation.
    if (cheaper == discountCtr->Shows("running")) return;
    discountCtr->SetPage(cheaper ? "running" : "none");
    cheaper ? discountAni->Play() : discountAni->Stop();
}
