#include "core/NumberFormatter.h"
#include "core/constants/Requests.h"
#include "rules/MapLogic.h"
#include "rules/MineAdvice.h"
#include "scene/GameQuick.h"
#include "screens/managers/BossOverview.h"
#include "screens/managers/OutputStatisticsNode.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/requests/ManagerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

// All stations of the mine with their managers on one page, and one button for all skills.
class OverViewUI : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        popFrame = RegisterComp<PopFrame>();
        popFrame->SetTitle("10_supervisor_OverViewUI_title");
        list = GetList("n11");
        btnCtr = NeedController("btn");
        btnOpen = AddButtonEvent("btn_open", [this] { OnTouchOpen(); });
        btnOpen->SetTitleKey("10_supervisor_OverViewUI_activation");
        up = AddButtonEvent("icon_top", [this] { list->ScrollTo(0, 0, true); });
        down = AddButtonEvent("icon_down", [this] { list->ScrollTo(0, list->ContentSize().y, true); });
    }

    void OnShown() override {
        if (!LocalData::GetComp<CompMap>().GetAreaInfo()) return CloseSelf();
        Build();
        UpdateBossList();
        popFrame->FitToList(list);
        list->ScrollTo(0, 0);
    }

    void Refresh() override {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
        if (!area) return; // it has just been finished
        if (area->tier + 2 != int(rows.size())) {
            const float place = list->ScrollY();
            Build();
            list->ScrollTo(0, place);
        }
        UpdateBossList();
    }

    void Update(float dt, float now, int frame) override {
        for (UiButton* arrow : {up, down}) arrow->SetVisible(list->CanScroll(false));
        bool ready = false;
        for (BossOverview* row : rows) ready |= row->IsReady();
        if (btnCtr->Shows(ready ? "ready" : "none")) return;
        btnCtr->SetPage(ready ? "ready" : "none");
        btnOpen->SetGrey(!ready);
    }

    // The page: the comparison, then the three stages; the deepest tier comes first.
    void Build() {
        rows.clear();
        list->Clear();
        RegisterComp(static_cast<OutputStatisticsNode*>(list->AddRow("supervisor/OutputStatisticsNode")));
        for (AreaType area : {AreaType::Warehouse, AreaType::Elevator, AreaType::Miner}) {
            headings[int(area)] = list->AddRow("supervisor/AmountTips");
            int count = area == AreaType::Miner ? LocalData::GetComp<CompMap>().GetAreaInfo()->tier : 1;
            for (int tier = count; tier >= 1; tier--) {
                auto* row = RegisterComp(static_cast<BossOverview*>(list->AddRow("supervisor/BossOverview")));
                row->area = area;
                row->tier = tier;
                rows.push_back(row);
            }
        }
        list->Arrange();
    }

    void UpdateBossList() {
        auto& map = LocalData::GetComp<CompMap>();
        for (BossOverview* row : rows)
            row->SetBossInfo(MineManagers(map).GetInServiceBossInfo(row->area, row->tier), row->area, row->tier);
        for (const StageOutput& stage : MineAdvice::Outputs()) ShowHeading(stage);
    }

    void ShowHeading(const StageOutput& stage) {
        UiComponent* heading = headings[int(stage.type)];
        heading->Need<UiText>("txt_desc")
            ->SetKey(stage.type == AreaType::Warehouse  ? "10_supervisor_OverViewUI_warehouseVolume"
                     : stage.type == AreaType::Elevator ? "10_supervisor_OverViewUI_elevatorVolume"
                                                        : "10_supervisor_OverViewUI_mineVolume");
        heading->Need<UiLoader>("icon_glod")->SetUrl(CashIcon(MapLogic::CurrentCashType()));
        heading->Need<UiText>("txt_num")->SetText(QGlobalString::PerSecond(NumberFormatter::MinifyFormat(stage.perSecond)));
    }

    void OnTouchOpen() {
        if (btnCtr->Shows("ready")) return UseAllSkill();
        bool anybody = std::any_of(rows.begin(), rows.end(), [](BossOverview* row) { return row->bossInfo != nullptr; });
        UIManager::I().ShowTip(
            QLocalization::Local(anybody ? "10_supervisor_OverViewUI_useAllSkill" : "10_supervisor_OverViewUI_noCommander"));
    }

    void UseAllSkill() {
        for (BossOverview* row : rows)
            if (row->IsReady())
                NetUtils::OpeBoss(OpeBossType::UseSkill, GameQuick::CurrentMine(), row->bossInfo->id, row->area, row->tier);
    }

    UiList* list = nullptr;
    UiComponent* headings[4] = {}; // by AreaType
    std::vector<BossOverview*> rows;
    UiController* btnCtr = nullptr;
    PopFrame* popFrame = nullptr;
    UiButton *btnOpen = nullptr, *up = nullptr, *down = nullptr;
};
REGISTER_WINDOW(OverViewUI)
