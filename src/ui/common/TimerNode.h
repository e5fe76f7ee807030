#pragma once
#include "core/DateTime.h"
#include "ui/UIWindow.h"

enum class TimerNodeEndType { DoNothing = 0, Hide = 1, SetString = 2 };

// Writes the time left into a text. It has no timer of its own: the owner calls
// Update every frame or every second.
class TimerNodeController {
public:
    explicit TimerNodeController(UiText* text = nullptr, TimerNodeEndType type = TimerNodeEndType::DoNothing,
                                 const std::string& endKey = "")
        : TextNode(text), endType(type), endString(endKey) {}

    UiText* TextNode;
    std::string InfinitasString = "∞"; // for an end that never comes
    std::string FormatString;          // key of a text with {0} for the time; empty: the time alone
    int TimeSuffixCount = 2;           // units shown
    bool isNarrow = false;             // one unit where its name is longer than a letter: two would be too small to read

    void EndTime(DateTime end); // starts the countdown
    DateTime EndTime() const { return endTime; }
    void Update();
    void SetEndType(TimerNodeEndType type, const std::string& key = "");
    void RefreshWithEnd();
    void ShowSimple(double seconds); // a fixed duration
    void SetTime(double seconds);
    void ResetTimer();
    void Clear();
    bool Visible() const { return TextNode && TextNode->Visible(); }
    void Visible(bool visible);
    double LeftTime() const { return leftTime; }
    bool IsOver() const { return isOver; }
    bool IsInfinitas() const { return isMaxTime; }

private:
    TimerNodeEndType endType;
    std::string endString;
    DateTime endTime = DateTime::min();
    double leftTime = 0;
    int64_t written = -1; // whole seconds on display, to write only when they change
    bool isOver = true, isMaxTime = false;
};

// Counts to a time, by default to midnight, then says that the time is over.
class TimerNode : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override;
    void OnShow();
    void OnShow(DateTime end) { timer.EndTime(end); }
    void OnHide() override { timer.ResetTimer(); }
    void UpdatePerSecond(float now) override { timer.Update(); }
    bool IsOver() const { return timer.IsOver(); }
    TimerNodeController& Timer() { return timer; }

private:
    TimerNodeController timer;
};

class TimeNodeBlue : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override { timer.TextNode = TitleField() ? TitleField() : Need<UiText>("title"); }
    void OnHide() override { timer.ResetTimer(); }
    void Update(float dt, float now, int frame) override { timer.Update(); }
    TimerNodeController& Timer() { return timer; }

private:
    TimerNodeController timer;
};
