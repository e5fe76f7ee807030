#include "ui/UIWindow.h"
#include "ui/common/PopFrame.h"

// Where the three kinds of gems come from and what they are good for.
class GemsPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("11_mainland_GemsPop_title");
    }
};
REGISTER_WINDOW(GemsPop)
