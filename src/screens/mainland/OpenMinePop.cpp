/*
 * Shows a mine's tasks and pay, and lets the player enter it or finish it. OnShown takes the mine
 * from the window parameter and notes whether the game window is open; Refresh draws everything
 * from these two and sets the FinshCtr page. TouchMine later reads that page to decide between a
 * tip, a question and entering. Finishing is answered by EndMapUpdate, which leads to the land
 * page if the player was in the game.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "engine/audio/AudioMgr.h"
#include "rules/MapLogic.h"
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
#include "ui/common/UICommonFunc.h"
#include <algorithm>

// A mainland mine with its tasks and what they pay: the way in, and out with a star.
class OpenMinePop : public PopWindow {
    // These values are used as page numbers of FinshCtr, so their order must match its pages.
    enum Finsh { RunsHere, RunsElsewhere, NoneRuns, InGame };

    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        list = GetList("list");
        finshCtr = NeedController("FinshCtr");
        btnTouchMine = AddButtonEvent("btn_touchmine", [this] { TouchMine(); });
        btnTouchMine->SetTitleKey("11_mainland_OpenMinePop_enterMine");
        btnEndMine = AddButtonEvent("btn_end_mine", [this] { MainlandTasks::Finish(info->MineId); });
        btnEndMine->SetTitleKey("11_mainland_OpenMinePop_finishMine");
        GetTextField("n47")->SetKey("11_mainland_OpenMinePop_inGameDesc");
        GetTextField("n26")->SetKey("11_mainland_OpenMinePop_otherMineStar");
    }

    void OnShown() override {
        // A showing without a parameter keeps the mine of the previous one; only when there has
        // never been one does the window give up. Refresh and the reply handler read through info
        // unchecked, so this test has to come before both.
        if (auto* mine = Param<const TableMine*>()) info = *mine;
        if (!info) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        // Must be set before Refresh, which uses it for the page and for the arrow.
        inGame = UIManager::I().CheckUIOpen(UIId::Game);
        Refresh();
        const auto tasks = MainlandTasks::Of(info->MineId);
        const auto next = std::ranges::find_if_not(tasks, MainlandTasks::IsDone);
        list->ScrollTo(0, 0);
        // With two of five tasks done, next is at index 2 and the list scrolls to row 3. With all
        // five done the sum would be 6, and the limit brings it back to row 4, the last.
        list->ScrollToRow(std::min(int(next - tasks.begin()) + 1, list->Count() - 1)); // with the one after it
        Need<MineIcon>("icon_title")->StarTran(info->DifficultyType);
        OnReply(&OpenMinePop::EndMapUpdate);
    }

    // The travel sound hangs on the way to the game window, so it isn't played when TouchMine ends
    // in a tip or a question that is declined.
    PassageLook WayTo(UIId next) const override {
        if (next == UIId::Game) AudioMgr::I().PlaySound(Sounds::Travel);
        return PopWindow::WayTo(next);
    }

    void Refresh() override {
        if (auto* block = DataCache::Find<TableBlock>(info->BlockId)) Need<UiLabel>("icon_top")->SetIcon(block->BgPath);
        NeedController("diffCtr")->SetPage(info->DifficultyType - 1);
        Need<MineIcon>("icon_title")->Show(*info);
        SetDiff();

        auto gems = MainlandTasks::PayOfAll(info->MineId);
        const char* texts[] = {"txt_green", "txt_blue", "txt_red"};
        for (int i = 0; i < 3; i++)
            GetTextField(texts[i])->SetKey("11_mainland_OpenMinePop_gems", {NumberFormatter::MiniFyFormarCount(gems[i], 1)});
        const auto tasks = MainlandTasks::Of(info->MineId);
        // The rows must exist before RowAs can fetch them. Arranging and fitting the frame come
        // after the loop, because UpdateComp changes the height of each row.
        list->SetCount(int(tasks.size()));
        for (size_t i = 0; i < tasks.size(); i++) list->RowAs<OpenMineComp>(int(i))->UpdateComp(tasks[i]);
        list->Arrange();
        frame->FitToList(list);

        // The order decides when several cases hold. An open game window wins over everything, and
        // a running mine is recognised before entry is tested, so RunsElsewhere is reached only
        // for a mine that isn't running and can't be entered.
        finshCtr->SetPage(inGame                                        ? InGame
                          : MainlandTasks::IsRunning(info->MineId)      ? RunsHere
                          : !Mainland().CheckCanEnterArea(info->MineId) ? RunsElsewhere
                                                                        : NoneRuns);
        btnTouchMine->SetGrey(finshCtr->Page() == RunsElsewhere);
        const bool done = MainlandTasks::AllDone(info->MineId);
        NeedController("endCtr")->SetPage(done ? "done" : "open");
        btnEndMine->SetGrey(!done);
        const bool leadsHere = GuideMgr::I().LeadsToLand(info->MineId);
        // Both arrows are updated each time, and done keeps them apart: the way in is pointed at
        // while tasks are open, the way out once all are done.
        GuideArrow::Point(btnEndMine, leadsHere && done);
        GuideArrow::Point(btnTouchMine->Need<UiComponent>("pointed"), leadsHere && !done && !inGame); // beside the tasks
    }

    void SetDiff() {
        auto difficulty = QLocalization::Local(MainlandTasks::DifficultyKey(info->DifficultyType));
        frame->SetTitle("11_mainland_OpenMinePop_title", {info->Name.text(), std::to_string(MainlandTasks::Number(*info))});
        GetTextField("txt_easy")->SetText(difficulty);
        MainlandTasks::NameNext(*GetTextField("txt_locknum"), *info);
    }

    // The question is asked only if a different mine is running and its tier is above 0. With no
    // running mine, the same mine, or a tier of 0, the player goes straight in.
    void TouchMine() {
        if (finshCtr->Page() == RunsElsewhere)
            return UIManager::I().ShowTip(QLocalization::Local("11_mainland_OpenMinePop_otherMineStar"));
        auto& running = LocalData::GetComp<CompMap>().curBlockArea;
        if (running && running->mineId != info->MineId && running->tier > 0)
            AskToLeave(*MapLogic::GetMineConfig(running->mineId));
        else UICommonFunc::EnterToDig(info->MineId);
    }

    // One that is dug again closes for the next star.
    void AskToLeave(const TableMine& running) {
        BuyConfimInGameParam question{"mainland_leave", 0, "land", "mainland_leave_title"};
        // The words name the mine that would be left, while the answer below acts on the one to be
        // entered.
        question.words = {running.Name.text(), std::to_string(MainlandTasks::Number(running))};
        // The mine's id is copied into the callback, so a later change of info doesn't alter which
        // mine the answer enters.
        UIManager::I().Ask(question, [mine = info->MineId] { LocalData::TryToEnterGameScene(mine); });
    }

    void EndMapUpdate(const S2CEndMapResponse& reply) {
        // The reply may concern another area, and outside the game there is nothing to leave, so
        // both are checked.
        if (reply.areaId == info->MineId && inGame) UIManager::I().ShowUI(UIId::SuperSystemUI, SupperSystemUIType::Land);
    }

    const TableMine* info = nullptr;
    bool inGame = false;
    PopFrame* frame = nullptr;
    UiList* list = nullptr;
    UiController* finshCtr = nullptr;
    UiButton *btnTouchMine = nullptr, *btnEndMine = nullptr;
};
REGISTER_WINDOW(OpenMinePop)
