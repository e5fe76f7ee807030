// Takes studies back for gems; all research points spent on them return.
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompResearch.h"
#include "state/requests/ResearchRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/UICommonFunc.h"

// Stands for all currencies together, so no currency may have this number: ConfirmRestPop speaks
// of all studies where it finds no currency row.
static constexpr int AllTypes = 0;

// One planet's studies, or all.
class ResearchResetNode : public UiComponent {
public:
    void OnBuilt() override {
        btnReset = Need<BtnCost>("btn_reset");
        btnReset->onClick.Set([this] { OnReset(); });
    }

    // Without a currency row only the price and the grey are set; ResearchResetNodeAll relies on
    // that for AllTypes.
    void SetInfo(int type) {
        researchType = type;
        auto* currency = DataCache::Find<TableCashType>(type);
        if (currency) {
            Need<UiText>("txt_explain")->SetKey("08_research_ResetResearchPop_resetResearch", {currency->Name.text()});
            Need<UiLabel>("label_research")->SetIcon(currency->Icon);
            Need<UiLabel>("label_research")
                ->SetTitle(NumberFormatter::MinifySuperCashValue(UICommonFunc::CalcResearchPointCost(type)));
            NeedController("color")->SetPage(type - int(CashType::ReseachPointGold));
        }
        btnReset->SetPrice(int(CashType::SuperCash), CompResearch::ResetPrice(type));
        btnReset->SetGrey(WhyNot() != nullptr);
    }

protected:
    // Gives the key of the first reason against a reset, or null when it may go ahead. The order
    // counts: a type that is not unlocked is told so before the question whether a reset is worth
    // it. Only the reset of all must also be cheaper.
    const char* WhyNot() const {
        auto& research = LocalData::GetComp<CompResearch>();
        if (!research.CheckResearchTypeUnlcok(researchType)) return "08_research_ResetResearchPop_tips";
        if (!research.IsWorthReset(researchType)) return "research_reset_complete";
        return researchType == AllTypes && !research.IsCheaperForAll() ? "research_reset_each" : nullptr;
    }

    // Asks WhyNot again at the press, so the answer fits the save of that moment and not the grey
    // last drawn. It takes nothing back itself: ConfirmRestPop sends the request, and reads a
    // missing parameter as AllTypes.
    void OnReset() {
        if (auto* why = WhyNot()) UIManager::I().ShowTip(QLocalization::Local(why));
        else if (researchType == AllTypes) UIManager::I().ShowUI(UIId::ConfirmRestPop);
        else UIManager::I().ShowUI(UIId::ConfirmRestPop, researchType);
    }

    BtnCost* btnReset = nullptr;
    int researchType = AllTypes; // the currency it pays back
};

// Adds a label for each planet to the base's button. Its SetInfo hides the base's and is not
// virtual, so it must be called through a pointer of this type.
class ResearchResetNodeAll : public ResearchResetNode {
public:
    void SetInfo(const std::vector<int>& types) {
        ResearchResetNode::SetInfo(AllTypes);
        NeedController("state")->SetPage(WhyNot() ? "closed" : "offered");
        for (size_t i = 0; i < types.size(); i++) {
            auto* label = Find<UiLabel>("label" + std::to_string(i + 1));
            auto* currency = DataCache::Find<TableCashType>(types[i]);
            // Labels count from 1, types from 0: types[0] goes to label1. A planet without a label
            // or a currency row is passed over.
            if (!label || !currency) continue;
            label->SetIcon(currency->Icon);
            label->SetTitle(NumberFormatter::MinifySuperCashValue(UICommonFunc::CalcResearchPointCost(types[i])));
        }
    }
};
REGISTER_COMPONENT(ResearchResetNode)
REGISTER_COMPONENT(ResearchResetNodeAll)

class ResetResearchPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("08_research_ResetResearchPop_title");
        btnCost = Need<BtnCost>("btn_cash_num");
        list = GetList("list");
        for (auto* planet : MapLogic::Planets()) types.push_back(planet->ResearchPoint);
        // This row comes first and takes index 0, so planet i stands in row i + 1; RefreshPrices
        // counts on that.
        all = static_cast<ResearchResetNodeAll*>(list->AddRow("research/ResearchResetNodeAll"));
        for (size_t i = 0; i < types.size(); i++) list->AddRow();
    }

    void RefreshPrices() override {
        btnCost->SetOwnCash(int(CashType::SuperCash), 0);
        all->SetInfo(types);
        for (size_t i = 0; i < types.size(); i++) list->RowAs<ResearchResetNode>(int(i) + 1)->SetInfo(types[i]);
    }

    BtnCost* btnCost = nullptr; // the gems there are
    UiList* list = nullptr;
    ResearchResetNodeAll* all = nullptr;
    std::vector<int> types; // currencies, in the order of the planets
};
REGISTER_WINDOW(ResetResearchPop)

// Asks once more. Opened with a currency, or without one for all studies.
class ConfirmRestPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("08_research__ConfirmRestPop_title");
        AddButtonEvent("btn_reset", [this] { OnResetResearch(); })->SetTitleKey("08_research_ConfirmRestPop_ok");
    }

    void OnShown() override {
        OnReply(&ConfirmRestPop::OnResetRep);
        // Written at each opening, also without a parameter: a currency left from the last time
        // would otherwise be reset in place of all.
        researchType = Param<int>() ? *Param<int>() : AllTypes;
        auto* currency = DataCache::Find<TableCashType>(researchType);
        GetTextField("txt_desc")
            ->SetKey("08_research__ConfirmRestPop_info",
                     {currency ? currency->Name.text() : QLocalization::Local("08_research_ConfirmRestPop_allResearch")});
    }

    void RefreshPrices() override {
        Need<UiLabel>("label_need_cash")->SetTitle(PriceText(int(CashType::SuperCash), Price()));
        Need<UiLabel>("label_has_cash")->SetTitle(HeldText(int(CashType::SuperCash), Gems()));
    }

    double Price() const { return CompResearch::ResetPrice(researchType); }
    static double Gems() { return LocalData::GetComp<CompCash>().GetCash(CashType::SuperCash); }

    // The price is worked out anew at the press, and gems exactly equal to it are enough. With
    // fewer, another window opens and no request goes out.
    void OnResetResearch() {
        if (Gems() < Price()) UIManager::I().ShowUI(UIId::CommonConfirmPop);
        else NetUtils::ResetResearch(researchType);
    }

    // Closes on the reply and not at the press, so the window stays while the request is under
    // way.
    void OnResetRep(const S2CResetResearchResponse& reply) { CloseSelf(); }

    int researchType = AllTypes;
};
REGISTER_WINDOW(ConfirmRestPop)
