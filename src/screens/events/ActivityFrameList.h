#pragma once
#include "ui/common/CommonTip.h"

struct ActivityInfo;
struct TableActivityTask;

// One task of the fair.
class FairTask : public UiButton, public TaskNotice<TableActivityTask> {
public:
    enum State { Open, Now, Done, Due, Paid, Notice }; // Now: the next one to do; Due: its rewards can be collected
    void SetTask(const TableActivityTask& task);
    void SetState(State state);
    void ShowNotice(const TableActivityTask& row) override;

private:
    const TableActivityTask* task = nullptr;
};

// The tasks of the fair, but for the elite one.
class ActivityFrameList : public UiComponent {
public:
    std::function<void()> onCollect;

    void Show(const ActivityInfo& fair);

private:
    void OnClickTask(FairTask::State state);
    int shown = 0; // the fair
};
