// Pops that ask before gems are spent, or say that there are too few.
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/Util.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "rules/Calculation.h"
#include "state/goods/CompBag.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"

// Confirms a purchase in the shop and sends it.
class BuyConfimPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("17_pop_buy_confim");
        txtItemName = Need<UiText>("txt_item_name");
        costInfo = Need<BtnCost>("cost_info");
        itemIcon = Need<CommonItemIcon2>("loader_item");
        buyBtn = AddButtonEvent("btn_yellow", [this] { OnClickOk(); });
    }

    void OnShown() override {
        buyBtn->SetTitleKey("OK");
        param = Param<BuyConfimParam>();
        if (!param) {
            CloseSelf();
            return;
        }
        OnReply(&BuyConfimPop::OnBuyItemRep);
        AddCustomEvent(S2CBuyResponse::Event, [this](const EventData& data) {
            auto reply = Util::NetObjToClient<S2CBuyResponse>(data);
            if (reply && reply->result != 0) CloseSelf(); // no longer for sale, as the player has just been told
        });
        cfg = DataCache::Find<TableItem>(param->buyId);
        costInfo->SetTouchable(false);
    }

    // The first mystery boost is free; the arrow leads to it.
    void Refresh() override {
        itemIcon->OnShow(cfg);
        if (cfg) txtItemName->SetText(cfg->Desc.text() + Owned("\n"));
        ShowCash();
        const bool mystery = cfg && cfg->ItemType == int(ItemType::RandomBoost) && cfg->Id == GameCfg::GuideMystryId;
        const bool gift = mystery && GuideMgr::I().Guide(FuncGuideType::ShopBuyBoost);
        GuideArrow::Point(buyBtn, gift);
        wasGift |= gift;
        SetTakesGems(*buyBtn, !gift && param->costUrl.empty());
        if (gift) costInfo->SetCash(CashType::SuperCash, 0, false);
        else if (param->costUrl.empty()) costInfo->SetCash(param->cashType, param->cost, false);
        else costInfo->SetToolInfo(param->costUrl, 1);
    }

    void OnHideEnd() override {
        wasGift = false;
        param = nullptr;
        cash = 0;
    }

    void UpdatePerSecond(float) override { ShowCash(); }

    // Who has some already may do without.
    std::string Owned(const std::string& before, const std::string& after = "") const {
        const int held = LocalData::GetComp<CompBag>().GetItemCount(cfg->Id);
        return held > 0 ? before + QLocalization::Local("05_shop_ResearchFrame_own") + " " + std::to_string(held) + after : "";
    }

    // Pay-days name what they pay at this moment.
    void ShowCash() {
        if (!cfg || cfg->ItemType != int(ItemType::InstantCash)) return;
        cash = Calculation::I().CalcInstantCash(cfg->Duration, 0);
        txtItemName->SetText(cfg->Desc.text() + "\n+" + NumberFormatter::MinifyFormat(cash) + Owned(" (", ")"));
    }

    void OnClickOk() {
        const double shown = cash;
        ShowCash();
        if (cash < shown) return; // a boost has just ended: the player decides anew
        if (param) NetUtils::BuyItem(param->itemType, param->buyId, BuyType::SuperCash);
    }

    void OnBuyItemRep(const S2CBuyResponse& reply) {
        if (!param) return;
        if (reply.itemType == ItemType::RandomBoost)
            UIManager::I().ShowUI(UIId::MysteryBoostPop, MysteryPopParam{reply.rewardId, param->buyId, param->costUrl, !wasGift});
        CloseSelf();
    }

    UiText* txtItemName = nullptr;
    BtnCost* costInfo = nullptr;
    CommonItemIcon2* itemIcon = nullptr;
    UiButton* buyBtn = nullptr;
    const TableItem* cfg = nullptr;
    const BuyConfimParam* param = nullptr;
    bool wasGift = false; // also once it is his
    double cash = 0;      // shown
};
REGISTER_WINDOW(BuyConfimPop)

// Asks before gems are spent inside the mine, money in the shop, or a mine, a super manager's post or a whole game is given up;
// the opener gets true for yes.
class BuyConfimPopInGame : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        typeCtrl = NeedController("type");
        txtDescribe = Need<UiRichText>("txt_describe");
        buyBtn = AddButtonEvent("btn_buy", [this] {
            SetResult(true);
            CloseSelf();
        });
        AddButtonEvent("btn_cancel", [this] { CloseSelf(); });
        iconUrl = CashIcon(CashType::SuperCash);
    }

    void OnShown() override {
        auto* param = Param<BuyConfimInGameParam>();
        if (!param) {
            CloseSelf();
            return;
        }
        buyBtn->SetTitleKey("OK");
        SetTakesGems(*buyBtn, param->cost > 0);
        frame->SetTitle(param->title);
        const std::vector<std::string> price{iconUrl, NumberFormatter::MinifySuperCashValue(param->cost)};
        txtDescribe->SetKey(param->describKey, param->words.empty() ? price : param->words);
        typeCtrl->SetPage(param->picture);
        auto* odds = GetList("odds");
        odds->Clear();
        for (auto& text : param->odds) static_cast<UiLabel*>(odds->AddRow())->SetTitle(text);
        odds->Arrange();
        frame->FitTo(odds, odds->ContentSize().y);
        if (typeCtrl->Shows("store")) UiRoot::I().AllIsNew(this); // no tap meant for the next price pays for this one
    }

    PopFrame* frame = nullptr;
    UiController* typeCtrl = nullptr;
    UiRichText* txtDescribe = nullptr;
    UiButton* buyBtn = nullptr;
    std::string iconUrl;
};
REGISTER_WINDOW(BuyConfimPopInGame)

// Too few gems: the button leads to the shop.
class CommonConfirmPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("11_mainland_ResetBossPop_noSuperCash");
        descPosCtr = NeedController("desc_pos");
        btnTypeCtr = NeedController("btn_type");
        txtDesc = Need<UiText>("title");
        for (const char* button : {"btn_yellow", "btn_purple", "btn_purple_scale"})
            AddButtonEvent(button, [this] { OnClickOk(); });
    }

    void OnShown() override {
        descPosCtr->SetPage("middle");
        btnTypeCtr->SetPage("scale");
        GetButton("btn_purple")->SetTitleKey("OK");
        GetButton("btn_purple_scale")->SetTitleKey("OK");
        txtDesc->SetKey("17_pop_CommonConfirmPop_tip1");
    }

    void OnClickOk() {
        SetResult(true);
        CloseSelf();
        ShopJump::JumpTo(int(CashType::SuperCash));
    }

    UiController *descPosCtr = nullptr, *btnTypeCtr = nullptr;
    UiText* txtDesc = nullptr;
};
REGISTER_WINDOW(CommonConfirmPop)
