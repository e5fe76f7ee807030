#pragma once
#include "engine/time/Tween.h"
#include "engine/ui/UiButton.h"

// A bar whose child "bar" shows the value by its width; its full width is the one
// in the package file. What a child "title" says is up to the code.
class UiProgress : public UiLabel {
public:
    float value = 0, max = 100;
    void SetValue(float value);
    void TweenValue(float value, float seconds);
    float FullWidth() const { return fullWidth_; } // of the bar at the limit
    UiObject* Bar() const { return bar_; }

    const char* Kind() const override { return "progress"; }
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;

protected:
    void SizeChanged(float oldWidth, float oldHeight) override;
    virtual void ShowValue();
    void ShowShare(UiObject& bar, float share) const; // of the full width: 0 to 1

private:
    UiObject* bar_ = nullptr;
    float fullWidth_ = 0;
    Motion motion_;
};

// A progress bar with a handle ("grip") that a finger moves.
class UiSlider : public UiProgress {
public:
    UiSlider();
    UiSignal onChange;
    UiSignal onDragDone; // the finger was lifted
    bool whole = false;  // whole numbers only
    const char* Kind() const override { return "slider"; }
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void DragTo(Vec2 own); // finger place in own coordinates

protected:
    void ShowValue() override;
};
