/*
 * Looks up the typed text in the table of codes and asks for the gift if nothing speaks against
 * it. Button and enter key share one handler, and the button's refusal uses the same WhyNot, so
 * both judge a code alike.
 */
#include "core/tables/GiftRows.h"
#include "state/goods/CompCode.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"

// Takes a gift code.
class GiftCodePop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("14_set_GiftCodePop_title");
        GetTextField("txt_desc")->SetKey("14_set_GiftCodePop_desc");
        prompt = GetTextField("prompt");
        prompt->SetKey("14_set_GiftCodePop_tip");
        input = Need<UiInput>("txt_tip");
        input->onEnter.Add([this] { OnClickButton(); });
        AddButtonEvent("btn_ok", [this] { OnClickButton(); })->refuses = [this] { return WhyNot(Typed()) != nullptr; };
    }

    void OnShown() override {
        input->SetText("");
        // The field is emptied only when the reward event arrives, so a refused code stays there
        // to be corrected.
        AddCustomEvent(S2CCodeRewardEvent::Event, [this] {
            input->SetText("");
            UiRoot::I().SetFocus(nullptr); // the gift comes
        });
    }

    void Update(float dt, float now, int frame) override {
        // The hint gives way as soon as the field has the focus, even before anything is typed.
        prompt->SetVisible(input->GetText().empty() && UiRoot::I().Focus() != input);
    }

    const TableExchangeCode* Typed() const {
        std::string typed = input->GetText();
        // Drops spaces everywhere, not just at the end: "AB 12 " is looked up as "AB12".
        std::erase(typed, ' '); // phones' keyboards add one behind a word
        return DataCache::GetTableData<TableExchangeCode>([&](const TableExchangeCode& code) { return code.Code == typed; });
    }

    // Gives the first reason that applies: unknown, then switched off, then already used. The null
    // check has to come first, as the others read the row.
    static const char* WhyNot(const TableExchangeCode* code) {
        if (!code) return "14_set_GiftCodePop_tip4";
        if (code->Enable <= 0) return "14_set_GiftCodePop_tip2";
        return LocalData::GetComp<CompCode>().CheckCode(code->Id) ? "14_set_GiftCodePop_tip3" : nullptr;
    }

    void OnClickButton() {
        auto* code = Typed();
        if (auto* why = WhyNot(code)) return UIManager::I().ShowTip(QLocalization::Local(why));
        // The row can't be null here, since WhyNot gives a reason for that case.
        NetUtils::UseCodeReward(code->Id);
    }

    UiInput* input = nullptr;
    UiText* prompt = nullptr;
};
REGISTER_WINDOW(GiftCodePop)
