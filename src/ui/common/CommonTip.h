#pragma once
#include "ui/UIWindow.h"

struct TableBlockReward;

// A floating line of text that goes by itself.
class TipItem : public UiComponent {
public:
    bool playOver = true; // free for the next tip
    void OnBuilt() override;
    bool Says(const std::string& tip) const { return !playOver && tipTxt->GetText() == tip; }
    void playAction(const std::string& tip, std::function<void()> done);

private:
    bool Tick(float dt) override;
    UiText* tipTxt = nullptr;
    UiTransition* transition = nullptr;
};

// The notice of a finished task. The row of the mine-tasks pop implements it.
class TaskNotice {
public:
    virtual ~TaskNotice() = default;
    bool playOver = true;
    virtual void playAction(const TableBlockReward& task, std::function<void()> done) = 0;
    virtual void playAction(int taskId, std::function<void()> done) = 0;
};

// Holds all tips; shows itself at the first and stays, without taking taps.
class CommonTip : public UIWindow {
public:
    static constexpr float TipShowHeight = 250;
    void setTip(const std::string& tip);
    void setTaskPop(const TableBlockReward& taskInfo);
    void setTaskPop(int id);

private:
    void ShowSelf();
    UiComponent* FreeNotice(); // on the screen, ready to play
    template <class Task> void PlayNotice(const Task& task);

    std::vector<TipItem*> itemList;
    std::vector<UiComponent*> MineCompList;
};
