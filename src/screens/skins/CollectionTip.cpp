#include "ui/common/PopFrame.h"

// What outfits are good for, and where they come from.
class CollectionTip : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("07_collection_CollectionTip_title");
    }
};
REGISTER_WINDOW(CollectionTip)
