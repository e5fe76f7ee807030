#pragma once
#include "ui/common/CommonTip.h"

struct TableBlockReward;
struct TableMine;

// A task of a mainland mine with its rewards.
class OpenMineComp : public UiButton, public TaskNotice<TableBlockReward> {
public:
    void OnBuilt() override;
    void UpdateComp(const TableBlockReward& task);
    void ShowNotice(const TableBlockReward& task) override;

private:
    enum State { Open, Done, Notice };
    void ShowStar(const TableMine* mine);

    UiController* complete = nullptr;
    UiComponent* total = nullptr; // what the last task brings besides
    float taskHeight = 0, tickY = 0;
};
