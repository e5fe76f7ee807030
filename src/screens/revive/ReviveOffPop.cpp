#include "core/tables/MapRows.h"
#include "rules/MainUIPanelDate.h"
#include "rules/MapLogic.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"

// In place of the revive pop for a mine that has all its stars.
class ReviveOffPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        GetTextField("n51")->SetKey("03_main_ReviveOff_tips");
    }

    void OnShown() override {
        if (auto* mine = Param<MainUIMineInfo>()) MineInfo = *mine;
        if (auto* id = Param<int>()) MineInfo = MainUIPanelDate::CreateMineInfo(*id);
        Need<UiLoader>("loader_mine")->SetUrl(MineInfo.mineIcon);
        if (auto* mine = MapLogic::GetMineConfig(MineInfo.areaId))
            frame->SetTitle("03_main_RevivePop_title", {mine->Name.text()});
    }

    MainUIMineInfo MineInfo;
    PopFrame* frame = nullptr;
};
REGISTER_WINDOW(ReviveOffPop)
