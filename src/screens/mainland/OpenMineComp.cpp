#include "screens/mainland/OpenMineComp.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/tables/Tables.h"
#include "engine/anim/Skeleton.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "screens/mainland/MainlandTasks.h"
#include "state/events/CompActivity.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"

REGISTER_COMPONENT(GemComp)
REGISTER_COMPONENT(OpenMineComp)

// --- a reward ---

void GemComp::SetBadge(int level, int activityId) {
    SetCtr(Badge);
    auto* event = ActivityLogic::GetActivity(activityId);
    auto* node = static_cast<SkeletonNode*>(Need<UiGraph>("badge")->SetNode(std::make_unique<SkeletonNode>("badge")));
    node->scale = {0.25f, 0.25f};
    if (level <= 0 || !event || !event->cfg) return;
    node->skeleton.Play("animation" + std::to_string(level), true);
    node->skeleton.Slot("planet" + std::to_string(level), FindSprite(event->cfg->ActivityIcon));
}

void GemComp::SetBoost(int itemId) {
    SetCtr(Boost);
    Need<BoostItemSmall>("boost")->ItemId(itemId);
}

// --- a task ---

void OpenMineComp::OnBuilt() {
    list = Need<UiList>("list");
    complete = NeedController("complete");
    claimCtr = NeedController("claimCtr");
    txtTask = Need<UiText>("txt_mine_layer");
    total = Need<UiComponent>("total");
    taskHeight = Height();
    Need<UiText>("n21")->SetKey("18_activity_ActivitUI_claimTaskTex");
}

GemComp* OpenMineComp::AddReward(const std::string& icon, const std::string& title) {
    auto* reward = static_cast<GemComp*>(list->AddRow());
    reward->SetCtr(GemComp::None);
    reward->SetIcon(icon);
    reward->SetTitle(title);
    return reward;
}

void OpenMineComp::UpdateComp(const TableBlockReward& task) {
    activityTaskId = 0;
    claimCtr->SetPage(0);
    complete->SetPage(MainlandTasks::IsDone(task) ? Done : Open);
    const bool last = &task == MainlandTasks::Of(task.MineId).back();
    const std::string key = "11_mainland_OpenMinePop_mineLayer";
    txtTask->SetKey(last                    ? key + "Max"
                    : task.MinTierLevel > 1 ? key + "Level"
                                            : key,
                    {std::to_string(task.MinTier), std::to_string(task.MinTierLevel)});
    list->Clear();
    auto* mine = MapLogic::GetMineConfig(task.MineId);
    auto gems = MainlandTasks::Pay(task);
    for (int i = 0; i < mine->DifficultyType; i++)
        AddReward(MainlandTasks::GemIcons[i],
                  QLocalization::Local("11_mainland_OpenMinePop_gems", {NumberFormatter::MinifyFormat(gems[i])}));
    ShowStar(last ? mine : nullptr);
}

// The last task also wins a star, once, and with it the next mine.
void OpenMineComp::ShowStar(const TableMine* mine) {
    bool toWin = mine && LocalData::GetComp<CompMap>().GetBlockLayerStar(mine->MineId) < mine->DifficultyType;
    total->SetVisible(toWin);
    SetHeight(taskHeight + (toWin ? total->Height() : 0));
    total->Need<UiText>("n19")->SetKey("11_mainland_OpenMinePop_star");
    if (mine) MainlandTasks::NameNext(*total->Need<UiText>("txt_locknum"), *mine);
}

void OpenMineComp::SetActivityTask(int taskId) {
    activityTaskId = taskId;
    auto* task = DataCache::Find<TableActivityTask>(taskId);
    txtTask->SetText(task ? task->Name.text() : "");
    auto& map = LocalData::GetComp<CompMap>();
    auto& events = LocalData::GetComp<CompActivity>();
    complete->SetPage(map.curActivityArea && map.CheckTaskFinish(taskId) ? Done : Open);
    claimCtr->SetPage(events.CheckTaskRecived(taskId) ? 1 : 0);
    ShowStar(nullptr);

    list->Clear();
    for (auto& reward : ActivityLogic::GetActivityReward(taskId)) {
        if (reward.type == RewardType::Item) {
            auto* item = DataCache::Find<TableItem>(reward.value);
            if (!item) continue;
            auto type = ItemType(item->ItemType);
            bool boost = type == ItemType::OnlineBoost || type == ItemType::OfflineBoost || type == ItemType::RandomBoost;
            auto* row = AddReward(boost ? "" : item->Icon, item->Name.text() + " x" + std::to_string(reward.num));
            if (boost) row->SetBoost(item->Id);
        } else if (reward.type == RewardType::Badge) {
            auto* badge = DataCache::Find<TableBadge>(reward.value);
            auto* row = AddReward("", badge ? badge->Title.text() : "");
            if (badge && events.curActivity) row->SetBadge(badge->Level, events.curActivity->id);
        }
    }
}

// --- the notice of a task that was just done ---

void OpenMineComp::playAction(const TableBlockReward& task, std::function<void()> done) {
    UpdateComp(task);
    PlayNotice(std::move(done));
}

void OpenMineComp::playAction(int taskId, std::function<void()> done) {
    SetActivityTask(taskId);
    PlayNotice(std::move(done));
}

void OpenMineComp::PlayNotice(std::function<void()> done) {
    SetVisible(true);
    playOver = false;
    complete->SetPage(Notice);
    NeedTransition("t1")->Play([this, done] {
        playOver = true;
        SetVisible(false);
        if (done) done();
    });
}
