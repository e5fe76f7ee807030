#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "ui/common/PopFrame.h"

// In place of the revive pop for a mine that has all its stars.
class ReviveOffPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        GetTextField("n51")->SetKey("03_main_ReviveOff_tips");
    }

    void OnShown() override {
        auto* mine = MapLogic::GetMineConfig(Param<int>() ? *Param<int>() : 0);
        if (!mine) return CloseSelf();
        Need<UiLoader>("loader_mine")->SetUrl(mine->Icon);
        frame->SetTitle("03_main_RevivePop_title", {mine->Name.text()});
    }

    PopFrame* frame = nullptr;
};
REGISTER_WINDOW(ReviveOffPop)
