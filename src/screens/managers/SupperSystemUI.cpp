#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "screens/mainland/MainLandNode.h"
#include "screens/managers/SuperBossComp.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"

// The super managers and the land they are found on, a tab each.
class SupperSystemUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        RegisterComp<BaseBgNode>();
        for (const char* name : {"cash_green", "n6", "n7"}) counters.push_back(RegisterComp<CurrencyItem>(name));
        RegisterComp<SuperBossComp>("n1");
        land = RegisterComp<MainLandNode>("n2");
        typeCtr = NeedController("type");
        typeCtr->onChange = [this] { ShowTab(); };
    }

    void OnShown() override {
        UIManager::I().PlayShade();
        auto* tab = Param<SupperSystemUIType>();
        typeCtr->SetPage(int(tab ? *tab : SupperSystemUIType::Boss));
        AddCashItem({counters[0], counters[1], counters[2]});
        land->autoScroll = true;
        ShowTab();
        UpdateTopCash();
        OnReply(&SupperSystemUI::OnUnlockMapRep);
    }

    void OnHideEnd() override { GuideArrow::Point(arrow, Need<UiButton>("tab_boss"), false); }

    void ShowTab() {
        const bool onLand = typeCtr->Page() == int(SupperSystemUIType::Land);
        UpdateTopCell();
        if (onLand) land->OnShow();
        else land->OnHide();
        // The first mine's gems are worth a super manager, who waits behind the other tab.
        GuideArrow::Point(arrow, Need<UiButton>("tab_boss"), onLand && GuideMgr::I().Guide(FuncGuideType::HireSuperBoss));
        if (!arrow) return;
        arrow->SetY(40); // with what it says clear of the last land's price
        arrow->Say(FuncGuideType::HireSuperBoss);
    }

    // Gems for the super managers, coins for the land.
    void UpdateTopCell() {
        static const CashType cash[2][3] = {{CashType::GreenDiamond, CashType::BlueDiamond, CashType::RedDiamond},
                                            {CashType::Gold, CashType(10002), CashType(10003)}};
        for (int i = 0; i < 3; i++) counters[i]->UpdateIconType(CurrencyItemCashType::NormalCash, int(cash[typeCtr->Page()][i]));
    }

    void UpdateTopCash() {
        auto& map = LocalData::GetComp<CompMap>();
        int open = !Mainland(map).CheckDifficultyUnlock(1, DifficultyType::Normal) ? 0
                   : !Mainland(map).CheckDifficultyUnlock(1, DifficultyType::Hard) ? 1
                                                                                   : 2;
        NeedController("cash")->SetPage(open);
    }

    void OnUnlockMapRep(const S2CUnlockMapResponse&) { UpdateTopCash(); }

    std::vector<CurrencyItem*> counters;
    UiController* typeCtr = nullptr;
    MainLandNode* land = nullptr;
    GuideArrow* arrow = nullptr;
};
REGISTER_WINDOW(SupperSystemUI)
