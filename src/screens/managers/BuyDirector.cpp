#include "screens/managers/BuyDirector.h"
#include "core/constants/Features.h"
#include "rules/SuperBossLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ManagerRequests.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PriceButtons.h"

REGISTER_COMPONENT(BuyDirector)

void BuyDirector::OnBuilt() {
    price = Need<BtnCost>("btn_open/price");
    refuses = [] {
        auto cost = SuperBossLogic::HirePrice();
        return cost && !cost->Affordable();
    };
    onClick.Add([this] { OnTouchBuy(); });
}

void BuyDirector::RefreshPrices() {
    auto cost = SuperBossLogic::HirePrice();
    if (!cost) return;
    SetTouchable(true);
    price->SetCash(cost->type, cost->amount, true);
    Need<UiButton>("btn_open")->SetGrey(!cost->Affordable());
    GuideArrow::Point(this, GuideMgr::I().Guide(FuncGuideType::HireSuperBoss));
}

void BuyDirector::OnTouchBuy() {
    auto cost = SuperBossLogic::HirePrice();
    if (!cost) return;
    if (!cost->Affordable()) return UIManager::I().ShowTip(QLocalization::Local(Refusal::NotEnoughEmeralds));
    SetTouchable(false); // until it has been answered: an eager finger hires one
    NetUtils::UnlockSuperBoss(false);
    GuideMgr::I().FinishGuide(FuncGuideType::HireSuperBoss);
}
