#pragma once
#include "ui/UIWindow.h"
#include "ui/common/CommonTip.h"

struct TableBlockReward;
struct TableMine;

// One reward: an amount of something, a boost with its multiplier, or an event's badge.
class GemComp : public UiLabel {
public:
    enum GemCompMode { None, Badge, Boost };
    void SetCtr(GemCompMode mode) { NeedController("mode")->SetPage(mode); }
    void SetBadge(int level, int activityId);
    void SetBoost(int itemId);
};

// A task of a mainland mine or of an event mine with its rewards; also the notice that it was done.
class OpenMineComp : public UiButton, public TaskNotice {
public:
    void OnBuilt() override;
    void UpdateComp(const TableBlockReward& task);
    void SetActivityTask(int taskId);
    void OnHide() { activityTaskId = 0; }
    void playAction(const TableBlockReward& task, std::function<void()> done) override;
    void playAction(int taskId, std::function<void()> done) override;

    int activityTaskId = 0; // 0: a mainland task

private:
    enum State { Open, Done, Notice };
    GemComp* AddReward(const std::string& icon, const std::string& title);
    void ShowStar(const TableMine* mine);
    void PlayNotice(std::function<void()> done);

    UiList* list = nullptr;
    UiController *complete = nullptr, *claimCtr = nullptr;
    UiText* txtTask = nullptr;
    UiComponent* total = nullptr; // what the last task brings besides
    float taskHeight = 0;
};
