/*
 * Offers to fill the gap between the player's research points and the price of a study. OnShown
 * takes the study's id, and RefreshPrices works out the shortfall, its price in gems and in the
 * shop's cash, and from these the buttons and the words. Buying uses the cashType and buyNum that
 * RefreshPrices stored, so the request matches the amount last shown. The window closes itself
 * when nothing is missing or there is no offer.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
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
        AddButtonEvent("btn_shop", [this] {
            ShopJump::ShowShop(ShopUIBtnType::Research, 0, cashType);
        })->SetTitleKey("08_research_LackResearchPop_goShop");
    }

    void OnShown() override {
        auto* id = Param<int>();
        // Without a parameter the id falls back to 0, and an id that has no study closes the
        // window.
        studyId = id ? *id : 0;
        if (!ResearchState(studyId).cfg) CloseSelf();
    }

    void RefreshPrices() override {
        const ResearchState study(studyId);
        auto& wallet = LocalData::GetComp<CompCash>();
        cashType = study.cfg->costType;
        const double missing = study.price - wallet.GetCash(cashType);
        if (missing <= 0) return CloseSelf(); // a new day brings what the last one still owed
        // Points are bought whole, so the gap is rounded up: a price of 100 with 87.5 in the
        // wallet lacks 12.5 and asks for 13.
        buyNum = int(std::ceil(missing));
        auto* offer = ShopLogic::ResearchOffer(cashType, 1);
        if (!offer) return CloseSelf();
        // The offer for a single point gives the price of one: 13 points at 2 gems each cost 26.
        const double gems = double(buyNum) * offer->CostSuperCash, cash = ShopPrice();
        const bool gemsPay = wallet.CheckEnough(CashType::SuperCash, gems),
                   cashPays = wallet.CheckEnough(offer->CostCashType, cash);
        // Taken only until the window is seen. Later refreshes still update the prices and the
        // words, but the choice between the two layouts stays.
        if (!IsSeen()) cashFirst = cashPays; // what his mine earns later changes no buttons under his finger
        // Too few gems wins over the rest, so "short" is shown even when the cash would do.
        stateType->SetPage(!gemsPay ? "short" : cashFirst ? "cash" : "offer");
        btnBuy->SetCash(CashType::SuperCash, gems, false);

        const std::string icon = CashIcon(cashType);
        auto* points = Need<UiLabel>("points");
        points->SetIcon(icon);
        points->SetTitle(NumberFormatter::MinifyWay(wallet.GetCash(cashType), study.price));
        // The first case that fits decides: a gift comes before cash that suffices, then a closed
        // planet, and only then the gems matter.
        const char* words = cash <= 0                 ? "research_lack_gift"
                            : cashPays                ? "research_lack_cash"
                            : !PlanetIsOpen(cashType) ? "research_lack_closed"
                            : gemsPay                 ? "08_research_LackResearchPop_buyNeed"
                                                      : "08_research_LackResearchPop_noCash";
        GetTextField("txt_desc")
            ->SetKey(words, {std::to_string(buyNum), icon, CashIcon(offer->CostCashType), PriceText(offer->CostCashType, cash)});
    }

    double ShopPrice() const {
        // The offer of ten points may be a gift. It covers a gap up to its Point: if that is 10, a
        // gap of 8 costs nothing, while 13 are charged in full.
        auto* ten = ShopLogic::ResearchOffer(cashType, 10);
        const bool isGift = ten && ShopLogic::IsGift(*ten) && buyNum <= ten->Point;
        return isGift ? 0 : ShopLogic::GetBuyResearchCost(cashType, buyNum);
    }

    void OnBuyResearch() {
        // The window closes without waiting for a reply.
        NetUtils::BuyResearchPoint(cashType, buyNum);
        CloseSelf();
    }

    UiController* stateType = nullptr; // gems buy the points; cash does, too; there are too few gems
    bool cashFirst = false;            // he had enough of it when this opened
    BtnCost* btnBuy = nullptr;
    int studyId = 0, cashType = 0, buyNum = 0;
};
REGISTER_WINDOW(LackResearchPop)
