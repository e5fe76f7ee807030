/*
 * Lists mines planet by planet, each with its income, its stars and a button to rebuild it.
 * Refresh fills the rows, and RefreshPrices then judges from what Show has stored whether the next
 * star can be paid, so Refresh comes first. When a row's list unfolds, the change climbs from
 * ReviveComboBox through ReviveComp to FitRows, which fits the panel.
 */
#include "screens/revive/RevivePanel.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "screens/revive/ReviveFacts.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/save/LocalData.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/UICommonFunc.h"
#include <algorithm>

REGISTER_COMPONENT(ReviveComp)
REGISTER_COMPONENT(RevivePanel)

static constexpr float LineHeight = 18; // between two planets, with its room

// --- one mine ---

void ReviveComp::OnBuilt() {
    btnResource = Need<UiButton>("btn_resource");
    btnResource->onClick.Set([this] { TouchResource(); });
    shinyCtrl.Target(btnResource->Find("face"));
    comboBox = Need<ReviveComboBox>("n31");
    // The height without list or line, to be taken here before SetHeight changes it.
    alone = Height();
    comboBox->onResize.Set([this] {
        SetHeight(folded + comboBox->ListHeight());
        onResize();
    });
    comboBox->onUnfold.Set([this] { // at the lower edge the mines make way
        auto* mines = Parent();
        // Both sides are measured in the list's content: with the view scrolled by 100 and 600
        // high, a row that ends at 780 lies past 700 and is scrolled into view.
        if (Y() + Height() > mines->ScrollY() + mines->Height()) mines->ScrollToShow(*this);
    });
}

void ReviveComp::Show(int id, bool endsPlanet) {
    mineId = id;
    // ShowPrice reads level and cost from this, so Show must run before it, and again after a new
    // star.
    mineInfo = MainUIPanelDate::CreateMineInfo(id);
    const bool best = mineInfo.starLevel >= GameCfg::ReviveMaxLevel;
    btnResource->NeedController("state")->SetPage(best ? "best" : "better");
    comboBox->SetInfo(mineId, mineInfo.starLevel);
    if (auto* mine = MapLogic::GetMineConfig(mineId)) Need<UiText>("txt_name")->SetKey(mine->Name.key);
    Need<UiLoader>("mine")->SetUrl(mineInfo.mineIcon);
    Need<UiLabel>("txt_star_level")->SetTitle(mineInfo.starLevel ? std::to_string(mineInfo.starLevel) : "");
    Need("txt_star_level")->SetVisible(mineInfo.starLevel > 0);
    auto* idle = Need<UiText>("txt_idle");
    if (mineInfo.idleSpeed > 0) idle->SetKey("03_main_RevivePanel_idle", {NumberFormatter::MinifyFormat(mineInfo.idleSpeed)});
    else idle->SetKey(UICommonFunc::WhyIdle(id));
    btnResource->SetTitleKey(best ? "03_main_RevivePanel_best" : "UI_Revive");

    NeedController("backCtr")->SetPage(endsPlanet ? "last" : "within");
    // The line belongs to the folded height; otherwise the row would lose that room as soon as its
    // list changes height.
    folded = alone + (endsPlanet ? LineHeight : 0);
    SetHeight(folded + comboBox->ListHeight());
}

void ReviveComp::ShowPrice() {
    const CashType cash = MapLogic::GetAreaCashType(mineId);
    // A mine with all its stars is never ready, however much cash there is.
    const bool ready =
        mineInfo.starLevel < GameCfg::ReviveMaxLevel && LocalData::GetComp<CompCash>().CheckEnough(cash, mineInfo.costValue);
    shinyCtrl.SetState(ready);
    btnResource->SetGrey(!ready);
    btnResource->Need<BtnCost>("price")->SetCash(cash, mineInfo.costValue, true);
}

void ReviveComp::TouchResource() { ReviveFacts::Ask(mineId); }

void ReviveComp::UpdatePerSecond() { shinyCtrl.Update(); }

// From the left: above the first row the list ends.
void ReviveComp::PointAt(bool due) {
    // Clear of the next row, and of what the mine earns, or waits for.
    GuideArrow::Point(btnResource, due, {.at = {}, .off = {6, 32}, .way = ArrowPlace::Right, .scale = 0.8f});
}

void ReviveComp::OnHide() {
    // Folding calls onResize, so the panel is fitted again and the row starts folded next time.
    comboBox->CloseList();
    shinyCtrl.StopShiny();
}

// --- all mines ---

void RevivePanel::OnBuilt() { list = Need<UiList>("list_revive/list_revive"); }

void RevivePanel::OnShow() {
    // Must come first: Refresh and RefreshPrices do nothing while the panel is hidden.
    SetVisible(true);
    list->ScrollTo(0, 0);
    Refresh();
    RefreshPrices();
    UpdatePerSecond();
}

void RevivePanel::OnHide() {
    SetVisible(false);
    for (int i = 0; i < list->Count(); i++) Row(i)->OnHide();
}

void RevivePanel::UpdatePerSecond(float) {
    for (int i = 0; i < list->Count(); i++) Row(i)->UpdatePerSecond();
}

// Planet after planet; a line ends each but the last.
void RevivePanel::Refresh() {
    if (!Visible()) return;
    std::vector<std::pair<int, bool>> mines; // and whether it ends its planet
    for (auto& land : MainUIPanelDate::CreateAllLand()) {
        // A planet marks the mine before it only if it has mines itself. For planets with 3, 0 and
        // 2 mines, the third mine gets the line and the fifth does not.
        if (!mines.empty()) mines.back().second = !land.AllMine.empty();
        for (auto& mine : land.AllMine) mines.push_back({mine.areaId, false});
    }
    list->SetCount(int(mines.size()));
    for (size_t i = 0; i < mines.size(); i++) {
        // Set before Show, which may resize an open list and so call it.
        Row(int(i))->onResize.Set([this] { FitRows(); });
        Row(int(i))->Show(mines[i].first, mines[i].second);
    }
    FitRows();
}

void RevivePanel::RefreshPrices() {
    if (!Visible()) return;
    for (int i = 0; i < list->Count(); i++) Row(i)->ShowPrice();
    if (list->Count()) Row(0)->PointAt(GuideMgr::I().Guide(FuncGuideType::Revive));
}

// The panel ends below its last mine; a tap under it closes it.
void RevivePanel::FitRows() {
    const float room = Height() - 126;
    list->Arrange();
    // With a height of 1000, room is 874. Mines of 600 leave 274 spare, so back shrinks to 726;
    // with mines of 1200 nothing is spare and back keeps the full 1000.
    const float spare = std::max(0.f, room - list->ContentSize().y);
    Need("list_revive")->SetHeight(room - spare);
    Need("back")->SetHeight(Height() - spare);
    Need("inset")->SetHeight(Height() - spare - 102);
}
