/*
 * Shows a value as the width or the fill of a child "bar", and lets a finger set it on a slider.
 * Changes of value pass through the virtual ShowValue, which the slider extends to place its grip.
 * The full width is remembered apart, because the bar's own width shrinks with the value.
 */
#include "engine/ui/UiProgress.h"
#include "engine/ui/UiImage.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>

bool UiProgress::Knows(std::string_view attribute) const {
    return IsOneOf(attribute, {"max", "value"}) || UiLabel::Knows(attribute);
}

void UiProgress::Read(const pugi::xml_node& node) {
    UiLabel::Read(node);
    // Taken once: at a second reading the bar may already be narrowed, and that width would pass
    // for the full one.
    if (!bar_ && (bar_ = Find("bar"))) fullWidth_ = bar_->Width();
    if (auto a = node.attribute("max")) max = a.as_float();
    if (auto a = node.attribute("value")) value = a.as_float();
    ShowValue();
}

void UiProgress::SizeChanged(float oldWidth, float oldHeight) {
    if (bar_) bar_->SetWidth(fullWidth_); // the layout works on the full bar
    UiLabel::SizeChanged(oldWidth, oldHeight);
    if (bar_) fullWidth_ = bar_->Width();
    ShowValue();
}

void UiProgress::ShowValue() {
    if (!bar_) return;
    ShowShare(*bar_, max > 0 ? value / max : 0);
}

// However little is missing, the end stays open.
void UiProgress::ShowShare(UiObject& bar, float share) const {
    constexpr float NearlyFull = 0.97f;
    // 99 of 100 is shown as 0.97; only a share of 1 or more fills the bar.
    share = share >= 1 ? 1 : std::clamp(share, 0.f, NearlyFull);
    auto* picture = dynamic_cast<UiImage*>(&bar);
    bar.SetVisible(share > 0);
    if (picture && picture->IsCut()) return picture->SetFill(share); // a drawn shape that fills up
    const Sprite* sprite = picture ? picture->Picture() : nullptr;
    // A sliced picture can't be narrower than its two ends. With a full width of 200, ends of 40
    // and a share of 0.1, the bar stays 40 wide and is filled by half, which shows 20.
    const float width = fullWidth_ * share,
                ends = sprite && sprite->sliced ? std::min(sprite->left + sprite->right, fullWidth_) : 0;
    bar.SetWidth(std::max(width, ends));
    if (picture) picture->SetFill(width < ends ? width / ends : 1); // a low value is a slice of the round end
}

void UiProgress::SetValue(float to) {
    // Before the comparison, or a running tween would go on and overwrite a value that happens to
    // be equal now.
    motion_.Kill();
    if (to == value) return;
    value = to;
    ShowValue();
}

void UiProgress::TweenValue(float to, float seconds) {
    motion_ = Tween::Value(value, to, seconds, [this](float v) {
        value = v;
        ShowValue();
    });
}

// --- slider ---

UiSlider::UiSlider() { SetSolid(true); }

bool UiSlider::Knows(std::string_view attribute) const { return IsOneOf(attribute, {"whole"}) || UiProgress::Knows(attribute); }

void UiSlider::Read(const pugi::xml_node& node) {
    UiProgress::Read(node);
    if (auto a = node.attribute("whole")) whole = a.as_bool();
}

void UiSlider::ShowValue() {
    UiProgress::ShowValue();
    UiObject* grip = Find("grip");
    if (!grip || !Bar()) return;
    // Without the cap of ShowShare, so the grip reaches its true place. With the bar at 10, a full
    // width of 200, half the value and a grip of 40, its X is 90.
    float share = max > 0 ? std::clamp(value / max, 0.f, 1.f) : 0;
    grip->SetX(Bar()->X() + FullWidth() * share - grip->Width() / 2);
}

void UiSlider::DragTo(Vec2 own) {
    if (!Bar() || FullWidth() <= 0) return;
    // The reverse of the grip's placing: at 57, with the bar at 10, 200 wide and a max of 10, it
    // is 2.35, or 2 in whole numbers. onChange follows only a changed value.
    float to = std::clamp((own.x - Bar()->X()) / FullWidth(), 0.f, 1.f) * max;
    if (whole) to = std::round(to);
    if (to == value) return;
    SetValue(to);
    onChange();
}
