/*
 * Shows the icon and multiple of the boost kind it was opened for, and offers a button that opens
 * the boost page of the shop and closes this window.
 */
#include "screens/boosts/NotUpPop.h"
#include "core/constants/Features.h"
#include "rules/BoostLogic.h"
#include "state/guidance/GuideMgr.h"
#include "ui/ShopJump.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"

// The player has no boost of that kind, but the shop may.
class NotUpPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("12_strengthen_NotUpPop_title");
        GetTextField("txt_info")->SetKey("12_strengthen_NotUpPop_info");
        btnShop = AddButtonEvent("btn_go_shop", [this] {
            ShopJump::ShowShop(ShopUIBtnType::Boost);
            CloseSelf();
        });
        btnShop->SetTitleKey("08_research_LackResearchPop_goShop");
    }

    void OnShown() override {
        auto* param = Param<NotUpPopParam>();
        // Without a kind there is nothing to show, so the window closes before the pointer is
        // used. The parameter only points to the kind, which must still exist at this moment.
        if (!param || !param->boostInfo) return CloseSelf();
        auto* icon = Need<UiLabel>("icon_buff");
        icon->SetIcon(param->boostInfo->icon);
        icon->SetTitle(std::to_string(param->boostInfo->multiple) + "x");
    }

    // Asked again at each refresh, so the arrow follows the present state of the guide.
    void Refresh() override { GuideArrow::Point(btnShop, GuideMgr::I().Guide(FuncGuideType::ShopBuyBoost)); }

    UiButton* btnShop = nullptr;
};
REGISTER_WINDOW(NotUpPop)
