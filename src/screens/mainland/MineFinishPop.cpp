/*
 * Offers two ways on once the running mine's tasks are done: btn_end asks MainlandTasks to finish
 * it, btn_receive only closes the window. Finishing goes by way of a reply, so the window stays
 * until EndMapUpdate closes it and opens the land page.
 */
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "rules/MapLogic.h"
#include "screens/mainland/MainlandTasks.h"
#include "screens/mainland/MineIcon.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/Confetti.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"

// The last task of the running mainland mine is done: leave with its star, or dig on.
class MineFinishPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("11_mainland_MineFinishPop_finish");
        // The area is looked up at the touch, not when the window is built, so it is the one
        // current at that moment.
        btnEnd = AddButtonEvent("btn_end", [] { MainlandTasks::Finish(LocalData::GetComp<CompMap>().curAreaId); });
        btnEnd->SetTitleKey("11_mainland_OpenMinePop_finishMine");
        AddButtonEvent("btn_receive", [this] { CloseSelf(); })->SetTitleKey("11_mainland_MineFinishPop_receive");
    }

    void OnShown() override {
        OnReply(&MineFinishPop::EndMapUpdate);
        ThrowConfetti(Need("icon_mine"));
    }

    void Refresh() override {
        GuideArrow::Point(btnEnd, GuideMgr::I().Guide(FuncGuideType::FinishMainLand));
        auto* mine = MapLogic::GetMineConfig(LocalData::GetComp<CompMap>().curAreaId);
        // Without a table row for the current area, the icon and the description stay as they
        // were.
        if (!mine) return;
        Need<MineIcon>("icon_mine")->Show(*mine);
        GetTextField("txt_desc")
            ->SetKey(MainlandTasks::StarToWin(*mine) ? "11_mainland_MineFinishPop_desc" : "11_mainland_MineFinishPop_again");
    }

    // Runs whichever way the window was closed, so the guide also ends for a player who digs on.
    void OnHideEnd() override { GuideMgr::I().FinishGuide(FuncGuideType::FinishMainLand); }

    void EndMapUpdate(const S2CEndMapResponse&) {
        CloseSelf();
        UIManager::I().ShowUI(UIId::SuperSystemUI, SupperSystemUIType::Land);
    }

    UiButton* btnEnd = nullptr;
};
REGISTER_WINDOW(MineFinishPop)
