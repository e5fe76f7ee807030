/*
 * Lets the player choose how many pieces of one item to use, and sends the request. The opener
 * passes the item's id; Refresh then reads the held number, and ShowItem settles the look and a
 * possible reason against a pay-day before Choose writes the texts that depend on both. The
 * buttons change the number through Choose, which keeps it in range. The window closes when the
 * reply to a use arrives.
 */
#include "core/Localization.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "rules/OfferLogic.h"
#include "state/goods/CompBag.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

// A button that shows when it has come to its end.
class BtnState : public UiButton {
public:
    void SetClickState(bool able) {
        NeedController("stateClick")->SetPage(able ? "able" : "end");
        SetGrey(!able);
    }
};
REGISTER_COMPONENT(BtnState)

// Uses one or more of the boosts or pay-days that the player holds.
class UseBuffPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        choice = Need("choice");
        iconProp = Need<BoostItemSmall>("icon_buff");
        btnReduce = Counts("choice/btn_reduce", -1);
        btnAdd = Counts("choice/btn_add", 1);
        AddButtonEvent("btn_use", [this] { OnUseProp(); })->SetTitleKey("12_strengthen_StrengthenUI_use");
    }

    BtnState* Counts(const std::string& name, int step) {
        auto* button = Need<BtnState>(name);
        // The step is added to the count at the time of the press. Neither button checks the
        // limits, as Choose clamps whatever comes.
        button->onClick.Set([this, step] { Choose(count + step); });
        button->longPress.action = [this, step] { Choose(count + step); };
        return button;
    }

    void OnShown() override {
        auto* id = Param<int>();
        itemCfg = id ? DataCache::Find<TableItem>(*id) : nullptr;
        // Without an id, or with one that the table doesn't know, there is nothing to show.
        if (!itemCfg) return CloseSelf();
        used = false;
        count = 1;
        OnReply(&UseBuffPop::OnUseItemRep);
    }

    void Refresh() override {
        // The held number can change while the window is open. With 5 chosen and 3 left, Choose
        // brings the choice down to 3.
        sumNum = LocalData::GetComp<CompBag>().GetItemCount(itemCfg->Id);
        ShowItem();
        Choose(count);
    }

    // A single piece leaves nothing to choose.
    void ShowItem() {
        const bool several = sumNum > 1, cash = itemCfg->ItemType == int(ItemType::InstantCash);
        frame->SetTitle(several ? "12_strengthen_UseBuffPop_title" : itemCfg->Name.key);
        frame->FitTo(choice, several ? ChoiceHeight : 0);
        choice->SetVisible(several);
        GetTextField("txt_num_btn")->SetVisible(several);
        NeedController("kind")->SetPage(cash ? "payday" : "boost");
        // Must be set before Choose, which shows this reason in place of the effect. It is reset
        // to null for boosts, as the window may have shown a pay-day before.
        whyNot = cash ? OfferLogic::WhyNoPayday() : nullptr;
        GetButton("btn_use")->SetGrey(whyNot ? 1 : 0);
        iconProp->SetIcon(ItemPicture(*itemCfg, true));
        iconProp->SetTitle(cash ? "" : std::to_string(itemCfg->Extra) + "x");
    }

    void Choose(int number) {
        // The inner max keeps the upper bound from falling below the lower one, which std::clamp
        // doesn't allow. With none held the count stays 1, and both step buttons show their end.
        count = std::clamp(number, 1, std::max(1, sumNum));
        btnReduce->SetClickState(count > 1);
        btnAdd->SetClickState(count < sumNum);
        GetTextField("txt_info")->SetText(whyNot ? QLocalization::Local(whyNot) : UsedTogether(*itemCfg, count));
        GetTextField("choice/txt_num")->SetText(std::to_string(count));
        GetTextField("txt_num_btn")->SetText(std::to_string(count) + "/" + std::to_string(sumNum));
    }

    void OnUseProp() {
        // Once the reply is in, further taps during the closing send nothing.
        if (!used) NetUtils::UseItem(itemCfg->Id, count);
    }

    void OnUseItemRep(const S2CUseItemResponse& reply) {
        used = true;
        CloseSelf();
    }

    static constexpr float ChoiceHeight = 104; // of the row with the number

    const TableItem* itemCfg = nullptr;
    const char* whyNot = nullptr; // a payday is of no use here
    int sumNum = 0, count = 1;    // held, and chosen
    bool used = false;
    PopFrame* frame = nullptr;
    UiObject* choice = nullptr;
    BoostItemSmall* iconProp = nullptr;
    BtnState *btnReduce = nullptr, *btnAdd = nullptr;
};
REGISTER_WINDOW(UseBuffPop)
