/*
 * Shows rows around a fractional place `at_`, which moves towards `target_`. Place() works out
 * which places are in view, recycles rows through `spare_` and sets their position and scale. A
 * drag moves `at_` directly and holds it; Turn() lets go and starts ticking, and Tick() springs to
 * the target and then signals rest. Places count on without wrapping, and IndexOf() turns them
 * into row numbers.
 */
#include "engine/ui/UiCarousel.h"
#include "engine/ui/UiPackage.h"
#include "engine/ui/UiRoot.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>

UiCarousel::UiCarousel() { SetScrolling(true, false); }

UiCarousel::~UiCarousel() {
    // Spare rows are not in the child list, so they are deleted here.
    for (UiComponent* row : spare_) delete row;
}

bool UiCarousel::Knows(std::string_view attribute) const {
    return IsOneOf(attribute, {"row", "gap", "small", "loop"}) || UiComponent::Knows(attribute);
}

void UiCarousel::Read(const pugi::xml_node& node) {
    UiComponent::Read(node);
    if (auto a = node.attribute("row")) item_ = a.value();
    if (auto a = node.attribute("gap")) gap_ = a.as_float();
    if (auto a = node.attribute("small")) small_ = a.as_float(); // size of the rows beside the middle
    if (auto a = node.attribute("loop")) loops_ = a.as_bool();
}

// --- rows ---

void UiCarousel::SetRows(int count, Fill fill) {
    // Read before `count_` changes, since Index() wraps by it. With row 4 in the middle and only 3
    // rows now, row 2 takes its place; with none, the -1 becomes 0 below.
    int index = std::min(Index(), count - 1);
    count_ = std::max(0, count);
    fill_ = std::move(fill);
    at_ = target_ = float(std::max(0, index));
    speed_ = 0;
    Place(true);
}

void UiCarousel::Refresh() { Place(true); }

// The remainder of a negative number is negative in C++, hence the second step: place -1 of 5 rows
// gives -1, then 4. No rows give 0.
int UiCarousel::IndexOf(int place) const { return count_ ? (place % count_ + count_) % count_ : 0; }

int UiCarousel::Index() const { return IndexOf(int(std::lround(target_))); }

// With few rows in a loop, the same index can be in view at several places.
UiComponent* UiCarousel::Row(int index) const {
    const Slot* nearest = nullptr;
    auto away = [&](const Slot& slot) { return std::fabs(float(slot.place) - at_); };
    for (const Slot& slot : slots_)
        if (IndexOf(slot.place) == index && (!nearest || away(slot) < away(*nearest))) nearest = &slot;
    return nearest ? nearest->row : nullptr;
}

UiComponent* UiCarousel::Make() {
    if (!spare_.empty()) {
        UiComponent* row = spare_.back();
        spare_.pop_back();
        return row;
    }
    UiComponent* row = UiPackage::CreateByUrl(item_);
    if (!row) {
        UiProblems::Report(Path() + ": no row item \"" + item_ + "\"");
        row = new UiComponent;
    }
    row->SetPivot(0.5f, 0.5f, true);
    row->onClick.Add(
        [this, row] {
            // Looked up at the click, because a recycled row changes its place; a row that is in
            // no slot ignores it.
            auto slot = std::find_if(slots_.begin(), slots_.end(), [&](const Slot& s) { return s.row == row; });
            if (slot == slots_.end()) return;
            int index = IndexOf(slot->place);
            Turn(float(slot->place));
            if (onClickRow) onClickRow(index, *row);
        },
        this);
    return row;
}

void UiCarousel::Place(bool refill) {
    // The first row made gives the distance between rows and then waits among the spares. At least
    // 1, as later code divides by it.
    if (!step_ && count_) {
        spare_.push_back(Make());
        step_ = std::max(1.f, spare_.back()->Width() + gap_);
    }
    // How far from the middle a row still touches the view. With width 750 and step 260 this is
    // 1.94, so at place 3 the rows 2, 3 and 4 are shown.
    float half = count_ ? (width_ + step_) / 2 / step_ : 0;
    int first = int(std::floor(at_ - half)) + 1, end = int(std::ceil(at_ + half));
    if (!loops_) first = std::max(first, 0), end = std::min(end, count_);
    if (!count_) end = first;
    // Rows that left go to the spares first, so that Make() below can use them again.
    std::erase_if(slots_, [&](const Slot& slot) {
        if (slot.place >= first && slot.place < end) return false;
        RemoveChild(slot.row);
        spare_.push_back(slot.row);
        return true;
    });
    for (int place = first; place < end; place++) {
        auto slot = std::find_if(slots_.begin(), slots_.end(), [&](const Slot& s) { return s.place == place; });
        bool fresh = slot == slots_.end();
        if (fresh) {
            slots_.push_back({Make(), place});
            // Taken again, as push_back may have moved the slots.
            slot = slots_.end() - 1;
            AddChild(slot->row);
        }
        UiComponent* row = slot->row;
        float away = float(place) - at_, aside = std::min(1.f, std::fabs(away));
        row->SetPosition(width_ / 2 + away * step_, height_ / 2);
        // With small="0.8", a row half a step away gets 0.9, and from one step on it stays at 0.8.
        row->SetScale(1 + (small_ - 1) * aside);
        row->SetSortOrder(-int(std::lround(std::fabs(away)))); // the middle one lies on top
        // Moving alone does not refill rows that stay in view.
        if ((fresh || refill) && fill_) fill_(IndexOf(place), *row);
    }
}

void UiCarousel::SizeChanged(float oldWidth, float oldHeight) {
    UiComponent::SizeChanged(oldWidth, oldHeight);
    Place(false);
}

// --- turning ---

void UiCarousel::Turn(float to) {
    if (!loops_) to = std::clamp(to, 0.f, float(std::max(0, count_ - 1)));
    held_ = false;
    target_ = to;
    UiRoot::I().StartTicking(this);
}

void UiCarousel::Show(int index, bool animated) {
    if (index < 0 || index >= count_) return;
    int way = index - Index();
    // Of 10 rows, going from 1 to 8 is 7 forward, more than half, so it becomes 3 back: the target
    // is place -2, which is row 8.
    if (loops_ && way > count_ / 2) way -= count_;
    if (loops_ && way < -count_ / 2) way += count_;
    if (animated) return Turn(target_ + float(way));
    at_ = target_ = float(index);
    speed_ = 0;
    held_ = false;
    Place(false);
}

void UiCarousel::ScrollBy(float dx, float dy) {
    if (!dx || !step_) return;
    held_ = true;
    bool beyond = !loops_ && (at_ < 0 || at_ > float(count_ - 1));
    // A positive dx raises the place. Beyond the ends of a row that doesn't loop, the finger moves
    // it at 0.4 of the way.
    at_ += dx / step_ * (beyond ? 0.4f : 1);
    // The target follows the finger, so Index() names the nearest row and no old target pulls when
    // it lets go.
    target_ = at_;
    speed_ = 0;
    Place(false);
}

// Goes on to the row that the throw would reach, at least to the next one when it was a throw at all.
void UiCarousel::Fling(float vx, float vy) {
    if (!step_) return;
    // A sixth of a second's travel: with step 260 and vx 1560 that is one row, so from 2.3 it aims
    // at 3. At vx 400 from 2.1 it would round back to 2, and the next line makes it 3.
    float throwBy = vx / step_ / 6, to = std::round(at_ + throwBy);
    if (std::fabs(vx) > 300 && to == std::round(at_)) to = vx > 0 ? std::floor(at_) + 1 : std::ceil(at_) - 1;
    // Turn() leaves the speed alone, so the spring goes on as fast as the throw.
    speed_ = vx / step_;
    Turn(to);
}

// A critically damped spring.
bool UiCarousel::Tick(float dt) {
    if (held_) return false;
    const float pull = 14;
    // The exact solution for the time passed, not a small step of it, so long frames stay stable.
    float away = at_ - target_, push = (speed_ + pull * away) * dt, fade = std::exp(-pull * dt);
    speed_ = (speed_ - pull * push) * fade;
    at_ = target_ + (away + push) * fade;
    // Both must be small: a row may pass the target at speed.
    bool arrived = std::fabs(at_ - target_) < 0.002f && std::fabs(speed_) < 0.05f;
    // Resting() compares exactly, so the remainder is removed.
    if (arrived) at_ = target_, speed_ = 0;
    Place(false);
    // After Place(), so handlers find the rows where they rest.
    if (arrived) onRest();
    return !arrived && !held_;
}
