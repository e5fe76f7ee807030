/*
 * Lists the beginner's objectives from CompPlayerGuide. Refresh fills the rows with the finished
 * ones first, and OnShown relies on that order to find the first open one. The button stores that
 * the guide is over and tells the rest of the game by an event.
 */
#include "core/constants/Events.h"
#include "core/tables/GuideRows.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/save/LocalData.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

// One objective; page 1 of "type" when it is done.
class FunctionCell : public UiLabel {
public:
    void SetInfo(int id, bool state) {
        auto* row = DataCache::Find<TablePlayerGuide>(id);
        if (!row) return;
        SetIcon(row->Icon);
        SetTitle(row->Desc.text());
        NeedController("type")->SetPage(state ? "done" : "open");
    }
};
REGISTER_COMPONENT(FunctionCell)

// All the beginner's objectives: the finished ones above, open at the first that is left. When all are done, its
// button closes the list for good.
class FunctionUnlockPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("25_function_FunctionUnlockPop_title");
        list = GetList("list");
        AddButtonEvent("btn_ok", [this] { SetFinishState(); })->SetTitleKey("11_mainland_ResetBossPop_ok");
        GetTextField("txt_desc")->SetKey("Table_PlayerGuide_Desc_10000");
        typeCtr = NeedController("type");
    }
    void OnShown() override {
        Refresh();
        const int done = int(std::ranges::count_if(guide().guideList, [](auto& entry) { return entry->finishState; }));
        // Rows need their places before Y() can be read. With 3 finished, rows 0 to 2 are done and
        // row 3 is the first open one. If none is open, the list starts at the top.
        list->Arrange();
        list->ScrollTo(0, done < list->Count() ? list->Row(done)->Y() : 0);
    }

    static CompPlayerGuide& guide() { return LocalData::GetComp<CompPlayerGuide>(); }

    void Refresh() override {
        typeCtr->SetPage(guide().CheckFinishAll() ? "done" : "open");
        list->SetCount(int(guide().guideList.size()));
        int row = 0;
        // Two passes over the same list keep its order within both groups, and row runs on through
        // them.
        for (bool done : {true, false})
            for (auto& entry : guide().guideList)
                if (entry->finishState == done) list->RowAs<FunctionCell>(row++)->SetInfo(entry->id, done);
    }

    void SetFinishState() {
        // Set and saved before the event, so listeners already find the new state.
        LocalData::GetComp<CompPlayerGuide>().SetFinishAll(true);
        LocalData::Save();
        QEventMgr::I().dispatchEvent(GameEvent::UpdatePlayerGuide);
        CloseSelf();
    }

    UiList* list = nullptr;
    UiController* typeCtr = nullptr;
};
REGISTER_WINDOW(FunctionUnlockPop)
