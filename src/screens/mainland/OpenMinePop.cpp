#include "core/NumberFormatter.h"
#include "core/constants/UIId.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "screens/mainland/MainlandTasks.h"
#include "screens/mainland/MineIcon.h"
#include "screens/mainland/OpenMineComp.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

// A mainland mine with its tasks and what they pay: the way in, and out with a star.
class OpenMinePop : public PopWindow {
    enum Finsh { RunsHere, RunsElsewhere, NoneRuns, InGame };

    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        finshCtr = NeedController("FinshCtr");
        btnTouchMine = AddButtonEvent("btn_touchmine", [this] { TouchMine(); });
        btnTouchMine->SetTitleKey("11_mainland_OpenMinePop_enterMine");
        btnEndMine = AddButtonEvent("btn_end_mine", [this] { MainlandTasks::Finish(info->MineId); });
        btnEndMine->SetTitleKey("11_mainland_OpenMinePop_finishMine");
        GetTextField("n47")->SetKey("11_mainland_OpenMinePop_inGameDesc");
        GetTextField("n26")->SetKey("11_mainland_OpenMinePop_otherMineStar");
    }

    void OnShown() override {
        if (auto* mine = Param<const TableMine*>()) info = *mine;
        if (!info) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        inGame = UIManager::I().CheckUIOpen(UIId::Game);
        SetPopInfo();
        OnReply(&OpenMinePop::EndMapUpdate);
    }

    void OnHideEnd() override { GuideArrow::RemoveArrow(arrow); }

    void SetPopInfo() {
        if (auto* block = DataCache::Find<TableBlock>(info->BlockId)) Need<UiLabel>("icon_top")->SetIcon(block->BgPath);
        NeedController("diffCtr")->SetPage(info->DifficultyType - 1);
        auto* icon = Need<MineIcon>("icon_title");
        icon->Show(*info);
        icon->StarTran(info->DifficultyType);
        SetDiff();

        auto gems = MainlandTasks::PayOfAll(info->MineId);
        const char* texts[] = {"txt_green", "txt_blue", "txt_red"};
        for (int i = 0; i < 3; i++)
            GetTextField(texts[i])->SetKey("11_mainland_OpenMinePop_gems", {NumberFormatter::MiniFyFormarCount(gems[i], 1)});
        auto* list = GetList("list");
        list->Clear();
        int next = 0; // the first task that is still open
        for (auto* task : MainlandTasks::Of(info->MineId)) {
            static_cast<OpenMineComp*>(list->AddRow())->UpdateComp(*task);
            if (next == list->Count() - 1 && MainlandTasks::IsDone(*task)) next++;
        }
        list->Arrange();
        frame->FitToList(list);
        list->ScrollToRow(std::min(next + 1, list->Count() - 1));

        finshCtr->SetPage(inGame                                       ? InGame
                          : MainlandTasks::IsRunning(info->MineId)     ? RunsHere
                          : LocalData::GetComp<CompMap>().curBlockArea ? RunsElsewhere
                                                                       : NoneRuns);
        const bool done = MainlandTasks::AllDone(info->MineId);
        NeedController("endCtr")->SetPage(done ? "done" : "open");
        const bool canEnd = done && Mainland().StarWaits();
        btnEndMine->SetGrey(!canEnd);
        GuideArrow::RemoveArrow(arrow);
        GuideArrow::Point(arrow, canEnd ? btnEndMine : btnTouchMine->Need<UiComponent>("pointed"), // beside the tasks
                          (canEnd || !inGame) && GuideMgr::I().LeadsToLand(info->MineId));
    }

    void SetDiff() {
        auto difficulty = QLocalization::Local(MainlandTasks::DifficultyKey(info->DifficultyType));
        frame->SetTitle("11_mainland_OpenMinePop_title", {info->Name.text(), std::to_string(MainlandTasks::Number(*info))});
        GetTextField("txt_easy")->SetText(difficulty);
        MainlandTasks::NameNext(*GetTextField("txt_locknum"), *info);
    }

    void TouchMine() {
        if (finshCtr->Page() == RunsHere || finshCtr->Page() == NoneRuns) LocalData::TryToEnterGameScene(info->MineId);
        else if (finshCtr->Page() == RunsElsewhere)
            UIManager::I().ShowTip(QLocalization::Local("11_mainland_OpenMinePop_otherMineStar"));
    }

    void EndMapUpdate(const S2CEndMapResponse& reply) {
        if (reply.areaId != info->MineId) return;
        SetPopInfo();
        if (inGame) UIManager::I().ShowUI(UIId::SuperSystemUI, SupperSystemUIType::Land);
    }

    const TableMine* info = nullptr;
    bool inGame = false;
    PopFrame* frame = nullptr;
    UiController* finshCtr = nullptr;
    UiButton *btnTouchMine = nullptr, *btnEndMine = nullptr;
    GuideArrow* arrow = nullptr;
};
REGISTER_WINDOW(OpenMinePop)
