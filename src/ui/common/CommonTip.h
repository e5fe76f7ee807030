#pragma once
#include "ui/UIWindow.h"

struct TableActivityTask;
struct TableBlockReward;

// A floating line of text that goes by itself once it can have been read. What answers a tap also goes when the same button has
// another answer, as "Not enough cash" isn't so any more once he has bought, or when a later tap leads to another window.
class TipItem : public UiComponent {
public:
    void OnBuilt() override;
    bool Says(const std::string& tip) const { return tipTxt->GetText() == tip; }
    void playAction(const std::string& tip, std::function<void()> done);
    void Leave();

private:
    bool Tick(float dt) override;
    bool IsOver();
    UiText* tipTxt = nullptr;
    UiTransition *transition = nullptr, *leave = nullptr;
    std::function<void()> done;
    float readFor = 0;                // seconds more; 0: it leaves
    UiRoot::Clicks answers;           // the tap that it was shown for, if any
    const UIWindow* window = nullptr; // in front until the next tap
};

// A finished task is told by the row of its own window, which comes down from above by its transition "notice".
template <class Task> struct TaskNotice { virtual void ShowNotice(const Task& task) = 0; };

// Holds the tips, of which a new one sends the others away; shows itself at the first and stays, without taking taps.
class CommonTip : public UIWindow {
public:
    static constexpr float TipShowHeight = 250;
    void setTip(const std::string& tip);
    void EndTip(const std::string& tip);
    void setTaskPop(const TableBlockReward& taskInfo);
    void setTaskPop(int id);

private:
    void ShowSelf();
    template <class Task> void PlayNotice(const char* package, const char* item, const Task& task);

    std::vector<TipItem*> itemList;
};
