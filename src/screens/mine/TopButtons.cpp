/*
 * Drives four widgets of the mine window: the mine's name, the current mission, the radar and the
 * next badge. They share no state with each other. The name, mission and badge read the saved data
 * anew at an update and paint themselves from it; name and badge first fall back to an empty or
 * hidden look, so missing data leaves nothing old on show. Touching name or badge opens a window,
 * while the radar moves the view to the top.
 */
#include "screens/mine/TopButtons.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/FairRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/MissionRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "scene/GameQuick.h"
#include "screens/events/FairTasks.h"
#include "screens/mainland/MainlandTasks.h"
#include "state/events/CompActivity.h"
#include "state/events/CompMission.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineBadges.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"
#include <algorithm>

REGISTER_COMPONENT(TaskNode)
REGISTER_COMPONENT(BtnMission)
REGISTER_COMPONENT(BtnRader)
REGISTER_COMPONENT(BtnBdage)

// ---------- the mine's name ----------

void TaskNode::OnBuilt() {
    nodeType = NeedController("nodetype");
    txtName = Need<UiText>("text");
    btn = Need<UiButton>("btn");
    star = Need<UiLabel>("star");
    starState = star->NeedController("level");
    btn->onClick.Set([this] { OnTouch(); });
}

void TaskNode::SetData(int mine) {
    mineId = mine;
    SetState();
}

// Clears name and star first, so a mine that isn't found shows neither. The page set here also
// decides in OnTouch which window opens: a normal mine keeps "mine", other kinds get "other".
void TaskNode::SetState() {
    nodeType->SetPage("mine");
    txtName->SetText("");
    SetLevel(-1);
    auto* mine = mineId > 0 ? Calculation::I().GetMineCalculator(mineId) : nullptr;
    if (!mine || !mine->mineConfig) return;
    txtName->SetText(mine->mineConfig->Name.text());
    if (mine->mapType == MapType::Normal) return SetLevel(mine->level);
    nodeType->SetPage("other");
    auto& event = LocalData::GetComp<CompActivity>().curActivity;
    // The event's own name replaces the mine's only if there is a current event and the table has
    // a row for it.
    auto* row = mine->mapType == MapType::Activity && event ? DataCache::Find<TableActivity>(event->id) : nullptr;
    if (row) txtName->SetText(row->AreaName.text());
}

void TaskNode::ShowGoal(UiButton& goal) {
    goal.onClick.Set([this] { OnTouch(); });
    auto* text = goal.Need<UiText>("title");
    // Stays empty when neither branch finds a goal, and an empty text hides the button below.
    text->SetText("");
    const auto type = MapLogic::GetMapType(mineId);
    if (type == MapType::Mainland) {
        auto tasks = MainlandTasks::Of(mineId);
        auto next = std::ranges::find_if_not(tasks, MainlandTasks::IsDone);
        if (next != tasks.end()) MainlandTasks::Describe(*text, *next);
        else text->SetKey("11_mainland_MineFinishPop_finish"); // who has stayed leaves from here
    } else if (auto& events = LocalData::GetComp<CompActivity>(); type == MapType::Activity && events.curActivity) {
        auto* next = FairTasks::Next(events.curActivity->id);
        text->SetKey(next ? next->Name.key : events.HasMissedTask() ? "game_fair_missed" : "game_fair_done");
    }
    goal.SetVisible(!text->GetText().empty());
    // The arrow shows only at the mine that the guide names for this step.
    const bool due = type == MapType::Mainland && GuideMgr::I().MineOf(FuncGuideType::DigOnMainland) == mineId;
    GuideArrow::Point(&goal, due, {.at = {0.5f, 1}, .off = {0, 40}, .way = ArrowPlace::Up});
}

void TaskNode::SetLevel(int level) {
    starState->SetPage(level > 0 ? "some" : "none");
    star->SetTitle(level > 0 ? std::to_string(level) : "");
}

void TaskNode::OnTouch() {
    if (mineId <= 0) return;
    auto& ui = UIManager::I();
    if (nodeType->Shows("mine")) ui.ShowUI(UIId::MineInfoPop);
    else if (MapLogic::GetMapType(mineId) == MapType::Activity) ui.ShowUI(UIId::ActivityUI, ActivityPopframeState::ActivityTask);
    else ui.ShowUI(UIId::LandPop, MapLogic::GetMineConfig(mineId));
}

// ---------- missions ----------

void BtnMission::OnBuilt() {
    bar = Need<UiProgress>("bar");
    tipsCtr = NeedController("tips");
    missionCtr = NeedController("mission");
    tipAni = NeedTransition("tip");
    progressAni = NeedTransition("progress");
    imageLight = Need<UiImage>("image_light");
}

void BtnMission::UpdateProgress() {
    auto mission = LocalData::GetComp<CompMission>().GetCurMission();
    auto* cfg = mission ? DataCache::Find<TableMission>(mission->missionId) : nullptr;
    // Counts in percent; a missing mission or table row counts as 0.
    const double value = cfg ? mission->Percent() : 0;
    bar->SetVisible(value >= 1); // empty it would look like a pen
    missionCtr->SetPage(value >= 1 ? "some" : "none");
    if (!cfg) return tipsCtr->SetPage("none"), ClacImagePos(0);
    // Must come before SetValue, while the bar still holds the old value. The bar was given a
    // float, so a double such as 33.3 would look changed at each update and start the animation
    // again.
    if (float(value) != bar->value && !progressAni->Playing()) progressAni->Play();
    bar->SetValue(float(value));
    ClacImagePos(int(value));
    if (value < 100) return tipsCtr->SetPage("none");
    // The page remembers that the tip has played, so further updates at 100 stay quiet until
    // OnHide or a mission below 100 resets it.
    if (tipsCtr->Shows("done")) return;
    tipsCtr->SetPage("done");
    tipAni->Play();
}

void BtnMission::ClacImagePos(int value) {
    bool shown = value > 0 && value < 100;
    imageLight->SetVisible(shown);
    // At 50 the light stands at 97.5, 55: it moves slightly right and far up as the value grows.
    // At 0 and at 100 it is hidden.
    if (shown) imageLight->SetPosition(91 + 0.13f * float(value), 89 - 0.68f * float(value));
}

// ---------- hidden pieces ----------

void BtnRader::OnBuilt() {
    spineNode = Need<UiGraph>("spine_node");
    txtDesc = Need<UiText>("txt_desc");
    announce = NeedTransition("announce");
    onClick.Set(GameQuick::MoveToTop);
}

void BtnRader::SetInfo() {
    txtDesc->SetKey("13_game_comp_BtnRader_desc");
    // The radar is built once; later calls only renew the text, so the announcement isn't played
    // again.
    if (spineNode->GetNode()) return;
    auto radar = std::make_unique<SkeletonNode>("radar_ui");
    radar->skeleton.Play("animation", true);
    spineNode->SetNode(std::move(radar));
    announce->Play();
}

// ---------- badges ----------

void BtnBdage::OnBuilt() {
    bar = Need<UiProgress>("bar");
    iconNext = Need<UiImage>("icon_next");
    iconNextMine = Need<UiImage>("icon_next_mine");
    iconNextBg = Need<UiImage>("icon_next_bg");
    txtInfo = Need<UiText>("txt_progress");
    onClick.Set([] { UIManager::I().ShowUI(UIId::BadgesUI, BadgesParam{}); });
}

void BtnBdage::SetBadgeInfo() {
    // Hidden until all data is there: the returns before SetVisible(true) leave it so, although
    // the mine's icon may already be set.
    SetVisible(false);
    int mineId = Calculation::I().currentMineId;
    auto& map = LocalData::GetComp<CompMap>();
    auto area = map.GetAreaInfo(mineId);
    auto* mine = MapLogic::GetMineConfig(mineId);
    if (!area || !mine) return;
    iconNextMine->SetUrl(mine->Icon);
    if (MapLogic::GetMapType(mineId) != MapType::Normal) return;

    const int level = MineBadges::BadgeLevel(*area);
    // Below the deepest badge the goal is the next one. From there on only Perfect is left, and
    // its row is kept even once it is reached.
    auto* row = MineBadges::BadgeOf(mineId, level >= MineBadges::Deepest ? MineBadges::Perfect : level + 1);
    if (!row) return;
    SetVisible(true);
    iconNext->SetUrl(row->Icon);
    iconNextBg->SetUrl(row->IconBlack);
    if (level >= MineBadges::Deepest) {
        // Past the tier badges the bar counts levels instead of tiers, and a perfect mine is full
        // without asking.
        const int percent = level == MineBadges::Perfect ? 100 : CompMap::LevelPercent(*area);
        bar->SetValue(float(percent));
        if (level == MineBadges::Perfect) txtInfo->SetKey("badges_mastered");
        else txtInfo->SetKey("19_badges_BadgesUI_barAllLevelMax", {std::to_string(percent)});
        return;
    }
    bar->SetValue(NumberFormatter::Percent(area->tier, row->MinTier));
    txtInfo->SetKey("13_game_comp_BadgeMine", {std::to_string(area->tier), std::to_string(row->MinTier)});
}
