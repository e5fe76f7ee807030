#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/ShopLogic.h"
#include "screens/research/ResearchState.h"
#include "state/goods/CompCash.h"
#include "state/requests/ResearchRequests.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"
#include <cmath>

// Research points are missing for a study: gems buy them here, the shop sells them for the mines' cash too.
class LackResearchPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("08_research_LackResearchPop_tiltle");
        stateType = NeedController("type");
        btnBuy = Need<BtnCost>("btn_buy");
        btnBuy->onClick.Set([this] { OnBuyResearch(); });
        AddButtonEvent("btn_shop", [] {
            ShopJump::ShowShop(ShopUIBtnType::Research);
        })->SetTitleKey("08_research_LackResearchPop_goShop");
    }

    void OnShown() override {
        auto* id = Param<int>();
        studyId = id ? *id : 0;
        if (!ResearchState(studyId).cfg) CloseSelf();
    }

    void RefreshPrices() override {
        const ResearchState study(studyId);
        auto& wallet = LocalData::GetComp<CompCash>();
        cashType = study.cfg->costType;
        const double missing = study.price - wallet.GetCash(cashType);
        if (missing <= 0) return CloseSelf(); // a new day brings what the last one still owed
        buyNum = int(std::ceil(missing));
        auto* offer = ShopLogic::ResearchOffer(cashType, 1);
        const double price = offer ? double(buyNum) * offer->CostSuperCash : 0;
        const bool enough = offer && wallet.CheckEnough(CashType::SuperCash, price);
        stateType->SetPage(enough ? "offer" : "short");
        btnBuy->SetCash(CashType::SuperCash, price, false);

        auto* currency = DataCache::Find<TableCashType>(cashType);
        const std::string icon = currency ? currency->Icon : "";
        auto* points = Need<UiLabel>("points");
        points->SetIcon(icon);
        points->SetTitle(NumberFormatter::MinifyWay(wallet.GetCash(cashType), study.price));
        if (enough)
            GetTextField("txt_desc")
                ->SetKey("08_research_LackResearchPop_buyNeed",
                         {std::to_string(buyNum), icon, CashIcon(offer->CostCashType), ShopPrice(offer->CostCashType)});
        else GetTextField("txt_desc")->SetKey("08_research_LackResearchPop_noCash");
    }

    std::string ShopPrice(int cash) const {
        auto* ten = ShopLogic::ResearchOffer(cashType, 10);
        const bool isGift = ten && ShopLogic::IsGift(*ten) && buyNum <= ten->Point;
        return PriceText(cash, isGift ? 0 : ShopLogic::GetBuyResearchCost(cashType, buyNum));
    }

    void OnBuyResearch() {
        NetUtils::BuyResearchPoint(cashType, buyNum);
        CloseSelf();
    }

    UiController* stateType = nullptr; // gems buy the points; there are too few gems
    BtnCost* btnBuy = nullptr;
    int studyId = 0, cashType = 0, buyNum = 0;
};
REGISTER_WINDOW(LackResearchPop)
