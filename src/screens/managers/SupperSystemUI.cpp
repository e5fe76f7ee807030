/*
 * Holds two tabs in one window, and the page of the "type" controller says which is open. Each
 * change goes through ShowTab, which swaps the currencies at the top, starts or stops the land,
 * redraws, and sets the guide's arrow. The window also remembers whether the tab of the super
 * managers was open during this showing, and on leaving ends the guide to the first hire if it
 * was.
 */
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "rules/SuperBossLogic.h"
#include "screens/mainland/MainLandNode.h"
#include "screens/managers/SuperBossComp.h"
#include "screens/map/MapNews.h"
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
#include "ui/common/UnlockSystemComp.h"

// The super managers and the land they are found on, a tab each.
class SupperSystemUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        RegisterComp<BaseBgNode>();
        // The order counts: UpdateTopCell fills these by index, and RefreshPrices puts the hire's
        // price beside the first.
        for (const char* name : {"cash_green", "n6", "n7"}) counters.push_back(RegisterComp<CurrencyItem>(name));
        for (auto* counter : counters) // also a padlocked one: what opens it
            counter->Need<UiButton>("btn_tip_bg")->onClick.Set([this] {
                if (!OnLand()) UIManager::I().ShowUI(UIId::GemsPop);
            });
        RegisterComp<SuperBossComp>("n1");
        land = RegisterComp<MainLandNode>("n2");
        closed = RegisterComp<UnlockSystemComp>("closed");
        closed->title->SetTitleKey("mainland_closed");
        closed->Sell(MapType::Mainland);
        typeCtr = NeedController("type");
        typeCtr->onChange = [this] { ShowTab(); };
    }

    void OnShown() override {
        UIManager::I().PlayShade();
        // Has to come before the tab is chosen, since ShowTab sets it again when the window opens
        // on the super managers.
        priceSeen = false;
        auto* tab = Param<SupperSystemUIType>();
        typeCtr->SetPage(int(tab ? *tab : SupperSystemUIType::Boss));
        AddCashItem({counters[0], counters[1], counters[2]});
        land->autoScroll = true;
        // Called outright as well, so that the tab is drawn even if it was the chosen one before.
        ShowTab();
        UpdateTopCash();
        OnReply(&SupperSystemUI::OnUnlockMapRep);
    }

    void Refresh() override {
        // Just the news of the open tab counts as seen; the other keeps its mark.
        MapNews::Seen(OnLand() ? MapNews::Mainland : MapNews::SuperManagers);
        // The cover belongs to the land tab alone and goes as soon as the feature is open.
        closed->SetVisible(OnLand() && !GuideMgr::I().CheckFuncOpen(FuncType::Mainland));
        closed->RefreshPrices();
    }

    // Who has seen what the first super manager costs, and leaves, knows the way; the island's mark calls again at the next
    // start.
    void OnHideEnd() override {
        auto& guides = GuideMgr::I();
        // A player who stayed on the land tab hasn't seen the price, so his guide stays
        // unfinished.
        if (priceSeen && guides.Guide(FuncGuideType::HireSuperBoss)) guides.FinishGuide(FuncGuideType::HireSuperBoss);
    }

    bool OnLand() const { return typeCtr->Page() == int(SupperSystemUIType::Land); }

    void ShowTab() {
        UpdateTopCell();
        // Once true it stays so for this showing: opened on the land it is false, a look at the
        // other tab makes it true, and the way back doesn't clear it.
        priceSeen |= !OnLand();
        if (OnLand()) land->OnShow();
        else land->OnHide();
        Refresh();
        // The first mine's gems are worth a super manager, who waits behind the other tab.
        const bool due = OnLand() && GuideMgr::I().Guide(FuncGuideType::HireSuperBoss);
        // Called on both tabs, because a call with false is what takes the arrow away after the
        // player has followed it.
        GuideArrow::Point(Need<UiButton>("tab_boss"), due,
                          {.off = {0, 40}, .says = FuncGuideType::HireSuperBoss}); // clear of the last land's price
    }

    // Gems for the super managers, coins for the land.
    void UpdateTopCell() {
        // The first index is the tab's page, so the rows must keep the order of
        // SupperSystemUIType.
        static const CashType cash[2][3] = {{CashType::GreenDiamond, CashType::BlueDiamond, CashType::RedDiamond},
                                            {CashType::Gold, CashType::Ice, CashType::Fire}};
        for (int i = 0; i < 3; i++) counters[i]->UpdateIconType(CurrencyItemCashType::NormalCash, int(cash[typeCtr->Page()][i]));
        RefreshPrices();
    }

    void RefreshPrices() override {
        // On the land tab, or when there is no hire to price, 0 goes to the counter and no old
        // amount is left beside it.
        const auto hire = typeCtr->Page() == int(SupperSystemUIType::Boss) ? SuperBossLogic::HirePrice() : std::nullopt;
        counters[0]->BesidePrice(hire ? hire->amount : 0);
    }

    void UpdateTopCash() {
        auto& map = LocalData::GetComp<CompMap>();
        // Counts how far the first land has come: 0 before its normal difficulty is open, 1 with
        // normal, 2 with hard as well.
        int open = !Mainland(map).CheckDifficultyUnlock(1, DifficultyType::Normal) ? 0
                   : !Mainland(map).CheckDifficultyUnlock(1, DifficultyType::Hard) ? 1
                                                                                   : 2;
        NeedController("cash")->SetPage(open);
    }

    // An opened land can raise that stage while the window is up.
    void OnUnlockMapRep(const S2CUnlockMapResponse&) { UpdateTopCash(); }

    std::vector<CurrencyItem*> counters;
    UiController* typeCtr = nullptr;
    MainLandNode* land = nullptr;
    UnlockSystemComp* closed = nullptr; // lies over it
    bool priceSeen = false;             // of a hire
};
REGISTER_WINDOW(SupperSystemUI)
