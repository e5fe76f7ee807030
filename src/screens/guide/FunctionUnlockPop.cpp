#include "core/constants/Events.h"
#include "core/tables/GuideRows.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"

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
        btnOk = AddButtonEvent("btn_ok", [this] { SetFinishState(); });
        txtDesc = GetTextField("txt_desc");
        typeCtr = NeedController("type");
    }
    void OnShown() override {
        OnLanguageChange();
        SetInfo();
    }
    void OnLanguageChange() override {
        PopWindow::OnLanguageChange();
        txtDesc->SetKey("Table_PlayerGuide_Desc_10000");
        btnOk->SetTitleKey("11_mainland_ResetBossPop_ok");
    }
    void OnHideEnd() override { list->Clear(); }

    void SetInfo() {
        typeCtr->SetPage(LocalData::GetComp<CompPlayerGuide>().CheckFinishAll() ? "done" : "open");
        UpdateList();
    }

    void UpdateList() {
        list->Clear();
        auto& entries = LocalData::GetComp<CompPlayerGuide>().guideList;
        int firstOpen = 0;
        for (bool done : {true, false})
            for (auto& entry : entries) {
                if (entry->finishState != done) continue;
                if (done) firstOpen++;
                if (auto* cell = dynamic_cast<FunctionCell*>(list->AddRow())) cell->SetInfo(entry->id, done);
            }
        if (firstOpen < list->Count()) list->ScrollToRow(firstOpen);
    }

    void SetFinishState() {
        LocalData::GetComp<CompPlayerGuide>().SetFinishAll(true);
        LocalData::Save();
        QEventMgr::I().dispatchEvent(GameEvent::UpdatePlayerGuide);
        CloseSelf();
    }

    UiList* list = nullptr;
    UiButton* btnOk = nullptr;
    UiText* txtDesc = nullptr;
    UiController* typeCtr = nullptr;
};
REGISTER_WINDOW(FunctionUnlockPop)
