#include "ui/common/PopFrame.h"

// The smallest pop, to copy from: see README.md.
class SampleUI : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("17_pop_buy_confim");
        text = Need<UiText>("txt_desc");
        type = NeedController("type");
        AddButtonEvent("btn_ok", [this] {
            SetResult(true);
            CloseSelf();
        });
    }

    void Refresh() override {
        auto* count = Param<int>();
        type->SetPage(count ? "count" : "plain");
        if (count) text->SetText(std::to_string(*count));
    }

    UiText* text = nullptr;
    UiController* type = nullptr;
};
REGISTER_WINDOW(SampleUI) // its id stands in UIId.h; a new pop writes REGISTER_POP(UpgradePop, "miner", true)
