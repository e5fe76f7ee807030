#pragma once
#include "core/DateTime.h"
#include "ui/UIWindow.h"

enum class TimerNodeEndType { DoNothing = 0, Hide = 1, SetString = 2 };

// Writes the time left into a text. It has no timer of its own: the owner calls
// Update every frame or every second.
class TimerNodeController {
public:
    explicit TimerNodeController(UiText* text = nullptr, TimerNodeEndType endType = TimerNodeEndType::DoNothing,
                                 const std::string& endKey = "")
        : TextNode(text), _endType(endType), _endString(endKey) {}

    UiText* TextNode;
    std::string InfinitasString = "∞"; // for an end that never comes
    std::string FormatString;          // key of a text with {0} for the time; empty: the time alone
    int TimeSuffixCount = 2;           // units shown

    void EndTime(DateTime end); // starts the countdown
    DateTime EndTime() const { return _endTime; }
    void Update();
    void SetEndType(TimerNodeEndType type, const std::string& key = "");
    void RefreshWithEnd();
    void ShowSimple(double seconds); // a fixed duration
    void SetTime(double seconds);
    void ResetTimer();
    void Clear();
    bool Visible() const { return TextNode && TextNode->Visible(); }
    void Visible(bool visible);
    double LeftTime() const { return _leftTime; }
    bool IsOver() const { return _isOver; }
    bool IsInfinitas() const { return _isMaxTime; }

private:
    TimerNodeEndType _endType;
    std::string _endString;
    DateTime _endTime = DateTime::min();
    double _leftTime = 0;
    int64_t _written = -1; // whole seconds on display, to write only when they change
    bool _isOver = true, _isMaxTime = false;
};

// Counts to a time, by default to midnight, then says that the time is over.
class TimerNode : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override;
    void OnShow();
    void OnShow(DateTime end) { _timerCtrl.EndTime(end); }
    void OnHide() override { _timerCtrl.ResetTimer(); }
    void UpdatePerSecond(float now) override { _timerCtrl.Update(); }
    bool IsOver() const { return _timerCtrl.IsOver(); }
    TimerNodeController& Timer() { return _timerCtrl; }

private:
    TimerNodeController _timerCtrl;
};

class TimeNodeBlue : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override { _timerCtrl.TextNode = TitleField() ? TitleField() : Need<UiText>("title"); }
    void OnHide() override { _timerCtrl.ResetTimer(); }
    void Update(float dt, float now, int frame) override { _timerCtrl.Update(); }
    TimerNodeController& Timer() { return _timerCtrl; }

private:
    TimerNodeController _timerCtrl;
};
