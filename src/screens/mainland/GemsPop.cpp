/*
 * Titles three gem labels once, at init, with texts chosen by each label's own type page.
 */
#include "ui/common/PopFrame.h"

// A kind of gem, and where it comes from.
class JewelNode : public UiLabel {
public:
    // Pages count from 0 but the keys from 1: page 2 takes the key that ends in info3.
    void ShowInfo() { SetTitleKey("11_mainland_GemsPop_info" + std::to_string(NeedController("type")->Page() + 1)); }
};
REGISTER_COMPONENT(JewelNode)

class GemsPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("11_mainland_GemsPop_title");
        for (auto* name : {"label_green", "label_blue", "label_red"}) Need<JewelNode>(name)->ShowInfo();
    }
};
REGISTER_WINDOW(GemsPop)
