#include "engine/ui/UiComponent.h"
#include "engine/ui/UiRoot.h"

#include <algorithm>
#include <cmath>

// How a component's content follows fingers and the wheel, glides on, and comes to rest.

void UiComponent::SetScrolling(bool horizontal, bool vertical) {
    scrollsX_ = horizontal;
    scrollsY_ = vertical;
}

bool UiComponent::CanScroll(bool sideways) const {
    if (sideways) return scrollsX_ && (ContentSize().x > width_ + 1 || scrollX_ > 0);
    return scrollsY_ && (ContentSize().y > height_ + 1 || scrollY_ > 0);
}

Vec2 UiComponent::ContentSize() const {
    Vec2 size;
    for (const UiObject* child : children_) {
        if (!child->Shown()) continue;
        Rect box = child->Box();
        size.x = std::max(size.x, box.x + box.w);
        size.y = std::max(size.y, box.y + box.h);
    }
    return size;
}

static constexpr float Friction = 5, WheelFriction = 6, WayFriction = 16; // the higher, the sooner it rests

static float Within(float at, float content, float room) { return std::clamp(at, 0.f, std::max(0.f, content - room)); }

void UiComponent::ScrollBy(float dx, float dy) {
    Vec2 content = ContentSize();
    float x = scrollX_, y = scrollY_;
    if (scrollsX_) x += x != Within(x, content.x, width_) ? dx * 0.4f : dx;
    if (scrollsY_) y += y != Within(y, content.y, height_) ? dy * 0.4f : dy;
    held_ = dx || dy;
    speedX_ = speedY_ = 0;
    if (!held_) x = Within(x, content.x, width_), y = Within(y, content.y, height_);
    if (x == scrollX_ && y == scrollY_) return;
    scrollX_ = x;
    scrollY_ = y;
    ScrollChanged();
}

void UiComponent::Fling(float vx, float vy) {
    held_ = false;
    speedX_ = scrollsX_ ? vx : 0;
    speedY_ = scrollsY_ ? vy : 0;
    friction_ = Friction;
    UiRoot::I().StartTicking(this);
}

bool UiComponent::Halt() {
    const bool byWheel = friction_ == WheelFriction;                          // who turns it and clicks means what is there
    const float left = (std::fabs(speedX_) + std::fabs(speedY_)) / friction_; // of its way
    speedX_ = speedY_ = 0;
    return !byWheel && left > 40;
}

void UiComponent::Glide(float dx, float dy) {
    const Vec2 content = ContentSize();
    auto way = [this](float at, float speed, float step, float content, float room) {
        const float goal = Within(at + speed / friction_, content, room); // a flick would have gone on beyond the end
        return Within(goal + step, content, room) - at;
    };
    const float x = way(scrollX_, speedX_, dx, content.x, width_), y = way(scrollY_, speedY_, dy, content.y, height_);
    Fling(x * WheelFriction, y * WheelFriction);
    friction_ = WheelFriction;
}

void UiComponent::ScrollTo(float x, float y, bool animated) {
    Vec2 content = ContentSize();
    x = Within(x, content.x, width_);
    y = Within(y, content.y, height_);
    if (animated) { // soon over, however long the way: the player waits to tap what is there
        Fling((x - scrollX_) * WayFriction, (y - scrollY_) * WayFriction);
        friction_ = WayFriction;
        return;
    }
    speedX_ = speedY_ = 0;
    held_ = false;
    if (x == scrollX_ && y == scrollY_) return;
    scrollX_ = x;
    scrollY_ = y;
    ScrollChanged();
}

void UiComponent::ScrollToShow(const UiObject& child, bool animated) {
    Rect box = child.Box();
    for (const UiComponent* above = child.Parent(); above && above != this; above = above->Parent())
        box = above->LocalMatrix().Bounds(box);
    ScrollToShow(box, animated);
}

// Where there is room, a little of what lies beside it comes into view, too: exactly at an edge it would seem to be the last.
void UiComponent::ScrollToShow(Rect box, bool animated) {
    auto beside = [](float room, float size) { return std::clamp((room - size) / 2, 0.f, 40.f); };
    const Vec2 more{beside(width_, box.w), beside(height_, box.h)};
    box = {box.x - more.x, box.y - more.y, box.w + 2 * more.x, box.h + 2 * more.y};
    float x = scrollX_, y = scrollY_;
    if (box.x < x || box.w > width_) x = box.x;
    else if (box.x + box.w > x + width_) x = box.x + box.w - width_;
    if (box.y < y || box.h > height_) y = box.y;
    else if (box.y + box.h > y + height_) y = box.y + box.h - height_;
    ScrollTo(x, y, animated);
}

// What it holds may have become less.
void UiComponent::ReturnToContent() {
    if (held_ || ticking_ || (scrollX_ <= 0 && scrollY_ <= 0)) return;
    Vec2 content = ContentSize();
    if (scrollX_ != Within(scrollX_, content.x, width_) || scrollY_ != Within(scrollY_, content.y, height_))
        UiRoot::I().StartTicking(this);
}

// Friction while inside the content, a soft spring back from beyond its ends.
static bool Move(float& at, float& speed, float friction, float content, float room, float dt) {
    float home = Within(at, content, room);
    if (at != home) {
        speed *= std::exp(-25 * dt);
        at += (home - at) * (1 - std::exp(-12 * dt));
        if (std::fabs(at - home) < 0.5f) at = home, speed = 0;
    }
    float left = speed * std::exp(-friction * dt);
    if (std::fabs(left) < 4) left = 0;
    at += (speed - left) / friction;
    speed = left;
    return speed != 0 || at != Within(at, content, room);
}

bool UiComponent::Tick(float dt) {
    if (held_ || !Scrolls()) return false;
    Vec2 content = ContentSize();
    float x = scrollX_, y = scrollY_;
    bool movesX = scrollsX_ && Move(scrollX_, speedX_, friction_, content.x, width_, dt);
    bool movesY = scrollsY_ && Move(scrollY_, speedY_, friction_, content.y, height_, dt);
    if (x != scrollX_ || y != scrollY_) ScrollChanged();
    return movesX || movesY;
}
