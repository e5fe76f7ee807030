/*
 * Shows a bubble beside a tapped mine with its name, stars, stored cash and barrier. The caller
 * places it with PointAt and fills it with Open; Refresh can then run again and again, and does
 * nothing while the bubble is hidden.
 */
#include "screens/map/MapInfoPop.h"
#include "core/NumberFormatter.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/UICommonFunc.h"

REGISTER_COMPONENT(MapInfoPop)

void MapInfoPop::OnBuilt() {
    StateCtr = NeedController("State");
    timeCtrl = UICommonFunc::BarrierTimer(Need<UiText>("txt_barrier"));
    // Asked at the tap itself, so a mine that isn't open is never entered from here.
    Need<UiButton>("btn_enter")->onClick.Set([this] {
        if (onEnter && LocalData::GetComp<CompMap>().CheckAreaOpen(mineId)) onEnter(mineId);
    });
    SetSolid(true);
    SetVisible(false);
}

void MapInfoPop::PointAt(Vec2 mine, bool fromBelow) {
    constexpr float Tail = 23; // of the bubble below, which begins with its body
    NeedController("side")->SetPage(fromBelow ? "below" : "above");
    // The pivot is the tip of the tail. Above the mine it is the lower edge. Below, it lies 23
    // over the body: at a height of 230 that is -0.1, and the body begins 92 + 23 = 115 under the
    // mine's middle.
    SetPivot(0.5f, fromBelow ? -Tail / Height() : 1, true);
    SetPosition(mine.x, mine.y + (fromBelow ? Foot : -Roof));
}

void MapInfoPop::Open(int id) {
    mineId = id;
    // Must precede Refresh, which returns at once for a hidden bubble.
    SetVisible(true);
    Refresh();
    NeedTransition("popAni")->Play();
}

void MapInfoPop::Refresh() {
    if (!Visible()) return;
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
    auto* row = MapLogic::GetMineConfig(mineId);
    // A mine without a save entry or a table row hides the bubble, rather than leave the last
    // mine's values in it.
    if (!area || !row) return SetVisible(false);
    Need<UiLoader>("mine_icon")->SetUrl(row->Icon);
    Need<UiText>("txt_name")->SetKey(row->Name.key);
    Need<UiLoader>("gold_icon")->SetUrl(CashIcon(row->CashType));
    Need<MineStarLevel>("starLevel")->SetStar(area->reviveLevel);
    // Ends the countdown of whatever was shown before; the next line gets the same timer for this
    // mine.
    timeCtrl.ResetTimer();
    StateCtr->SetPage(int(UICommonFunc::UpdateBarrierState(*area, Need<UiLoader>("loader_barrier"), timeCtrl)));
    Need<UiText>("gold_num")->SetText(NumberFormatter::MinifyFormat(area->storeCash));
}
