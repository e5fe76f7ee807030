/*
 * Celebrates a finished rebuild by comparing the income factor of the mine's present star with
 * that of the star before. OnShown checks the mine and fills the window, a tap on the content
 * closes it, and once it is hidden the gems fly to the counter if the mine is on screen. The gems
 * are only shown here, not added.
 */
#include "core/constants/Cash.h"
#include "core/constants/UIId.h"
#include "core/tables/MapRows.h"
#include "rules/MainUIPanelDate.h"
#include "rules/MapLogic.h"
#include "screens/revive/ReviveFacts.h"
#include "ui/UIManager.h"
#include "ui/common/Confetti.h"
#include "ui/common/FlyEffect.h"

// The feast in a mine that has just been rebuilt.
class ReviveSuccessPop : public FadingPop {
    void OnInit() override {
        UIWindow::OnInit();
        contentPane()->onClick.Set([this] { CloseSelf(); });
        GetTextField("income/n11")->SetKey("03_main_RevivePop_incomeFactor");
    }

    void OnShown() override {
        auto* id = Param<int>();
        info = id ? MainUIPanelDate::CreateMineInfo(*id) : MainUIMineInfo();
        auto* mine = MapLogic::GetMineConfig(info.areaId);
        // The mine already has its new star, so the old factor is found one star lower: at star 3
        // it compares 2 with 3.
        double before = ReviveFacts::Factor(info.areaId, info.starLevel - 1),
               now = ReviveFacts::Factor(info.areaId, info.starLevel);
        // A factor of 0 or less on either side means there is no rebuild to show, so the window
        // closes with a tip instead of showing a meaningless comparison.
        if (!mine || before <= 0 || now <= 0) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        GetTextField("txt_title")->SetKey("03_main_ReviveSuccessPop_title", {mine->Name.text()});
        Need<UiLoader>("loader_mine")->SetUrl(info.mineIcon);
        Need<UiComponent>("starLevel")->NeedController("starCtr")->SetPage(info.starLevel);
        GetTextField("income/txt_cur_income")->SetText(ReviveFacts::Times(before));
        GetTextField("income/txt_next_income")->SetText(ReviveFacts::Times(now));
        GetTextField("gift/txt_cash")->SetText("+" + std::to_string(info.rewardSuperCash));
        // A star without gems hides the whole gift instead of showing +0.
        Need("gift")->SetVisible(info.rewardSuperCash > 0);
        NeedTransition("in")->Play();
        ThrowConfetti(Need("loader_mine"));
    }

    void OnHideEnd() override {
        const bool inMine = UIManager::I().CheckUIOpen(UIId::Game); // or he has gone on to the map meanwhile
        if (inMine && info.rewardSuperCash > 0) FlyEffect::Play(FlyEffetParam().ToUI(UIId::Game, CashType::SuperCash));
    }

    MainUIMineInfo info;
};
REGISTER_WINDOW(ReviveSuccessPop)
