/*
 * Runs the top of the object tree: it draws the layers, turns touches, wheel and typing into
 * presses, clicks, drags and focus, and drives transitions and ticks. Each touch that begins gets
 * a Finger, which Moved, LongPress and Ended carry on until it lifts as a tap, a long press, a
 * slider move, a scroll or a drag. Handlers may remove objects at any point, so Gone and LetGo
 * clear the pointers held here, and disposed objects are freed at the end of Update.
 */
#include "engine/ui/UiRoot.h"
#include "core/TapAnswer.h"
#include "engine/ui/Ui.h"

#include <algorithm>
#include <cmath>

static constexpr float TapDistance = 30;  // one that went further, a thumb's roll, is no tap
static constexpr float SlipDistance = 60; // one that drags less may be a tap that slipped

UiRoot::~UiRoot() {
    // First of all: without a current root, Gone and ForgetPlaying return at once, so objects
    // freed from here on leave the lists of this one alone.
    current_ = nullptr;
    for (UiObject* object : dead_) delete object;
}

// A screen half as high as DesignHeight gets scale 0.5 and a root of the full DesignHeight, twice
// the screen's numbers. A higher screen keeps scale 1, and the root grows with it.
void UiRoot::Resize(float screenWidth, float screenHeight) {
    scale_ = std::min(1.f, screenHeight / DesignHeight);
    SetSize(screenWidth / scale_, screenHeight / scale_);
}

void UiRoot::Draw(Renderer& renderer) {
    // From back to front. The lowest layer is left out when the renderer has no need of what lies
    // below.
    for (Layer layer : {Layer::UI, Layer::UIPop, Layer::Top}) {
        if (layer == Layer::UI && !renderer.NeedsBelow()) continue;
        renderer.Use(layer);
        for (int i = 0; i < ChildCount(); i++) {
            UiObject* child = ChildAt(i);
            if (child->RenderLayer() == layer && child->Shown() && child->Alpha() > 0) DrawChild(renderer, *child);
        }
    }
}

void UiRoot::DrawChild(Renderer& renderer, UiObject& child) const {
    child.DrawIn(renderer, Affine::Scale(scale_, scale_) * child.LocalMatrix(), child.Alpha());
}

// While fingersRest is set nothing is hit, so new touches land on nothing and a press under way
// doesn't become a click. Below answers regardless.
UiObject* UiRoot::HitTest(Vec2 p) { return fingersRest ? nullptr : Below(p); }

UiObject* UiRoot::Below(Vec2 p) { return Rect{0, 0, Width(), Height()}.Contains(p) ? UiComponent::HitTest(p) : nullptr; }

// Holds are counted, so two owners may overlap: on, on, off leaves one. A surplus off stays at 0
// but still counts as a change.
void UiRoot::HoldBlur(bool on) {
    blurHolds_ = std::max(0, blurHolds_ + (on ? 1 : -1));
    blurChanges_++;
}

// Jumps to the end of the fade that Update would otherwise spread over several frames.
void UiRoot::SettleBlur() { blurShare_ = Blurred() ? 1 : 0; }

// --- objects that move by themselves ---

bool UiRoot::Asleep(const UiObject& object) {
    for (const UiObject* holder = &object; holder; holder = holder->Parent())
        if (holder->asleep) return true;
    return false;
}

// ticking_ says that the object is in the list and keeps it from entering twice; ticksOn_ records
// the request, so that one made during the object's own Tick outlives a false from it.
void UiRoot::StartTicking(UiObject* object) {
    object->ticksOn_ = true;
    if (object->ticking_) return;
    object->ticking_ = true;
    ticking_.push_back(object);
}

void UiRoot::StartPlaying(UiTransition* transition) {
    // A transition listed twice would advance twice in a frame.
    if (std::find(playing_.begin(), playing_.end(), transition) == playing_.end()) playing_.push_back(transition);
}

void UiRoot::ForgetPlaying(UiTransition* transition) {
    UiRoot* root = Current();
    if (!root) return;
    // Emptied, not erased, since Update may be walking the list by index right now; it drops the
    // empty places afterwards.
    for (UiTransition*& playing : root->playing_)
        if (playing == transition) playing = nullptr;
}

void UiRoot::FreeLater(UiObject* object) { dead_.push_back(object); }

// Lets go of the object and all that lies in it, without calling release or drag handlers. The
// fingers stay in the list, and their later touches find nothing to act on.
void UiRoot::LetGo(const UiObject& object) {
    auto drop = [&](auto*& held) {
        if (held && held->IsIn(object)) held = nullptr;
    };
    for (Finger& finger : fingers_) {
        drop(finger.hit);
        drop(finger.pressed);
        drop(finger.scroller);
        drop(finger.dragged);
        drop(finger.slider);
    }
    taps_.LetGo(object);
    if (focus_ && focus_->IsIn(object)) SetFocus(nullptr);
}

// For an object that is going away. Its place in the tick list is emptied, which also tells the
// loop in Update that the object must not be touched any more.
void UiRoot::Gone(UiObject* object) {
    UiRoot* root = Current();
    if (!root || root == object) return;
    if (object->ticking_)
        for (UiObject*& ticking : root->ticking_)
            if (ticking == object) ticking = nullptr;
    if (root->focus_ == object) root->focus_ = nullptr; // without a word: the game may be ending
    root->LetGo(*object);
}

// Input comes first, then transitions, then ticks, so that what a tap starts moves in the same
// frame. clicked_ is cleared here, which allows one click until the next call.
void UiRoot::Update(float dt, const Input& input) {
    static constexpr float BlurSeconds = 0.15f;
    // The fade is linear: a frame of 0.03 seconds moves it by 0.2.
    blurShare_ = std::clamp(blurShare_ + (Blurred() ? dt : -dt) / BlurSeconds, 0.f, 1.f);
    newTouches_.clear();
    clicked_ = false;
    taps_.Update(dt);
    for (const Touch& touch : input.touches) {
        if (touch.phase == Touch::Began) {
            newTouches_.push_back(FromScreen(touch.position));
            Began(touch);
            continue;
        }
        auto it = std::find_if(fingers_.begin(), fingers_.end(), [&](const Finger& f) { return f.id == touch.finger; });
        if (it == fingers_.end()) continue;
        // Also for the touch that ends, so that a drag reaches the place of lifting before Ended
        // drops it.
        Moved(*it, FromScreen(touch.position));
        if (!touch.IsOver()) {
            LongPress(*it, dt);
            continue;
        }
        // Copied and taken out before Ended, so that its handlers and FingersOn see only the
        // fingers still down.
        Finger finger = *it;
        fingers_.erase(it);
        const bool cancelled = touch.phase == Touch::Cancelled;
        // Lifting after a pinch on something that zooms passes no speed, or it would be flung
        // away.
        const bool pinched = finger.scroller && finger.scroller->zooms && touch.Pinched();
        Ended(finger, cancelled, cancelled || pinched ? Vec2{} : FromScreen(touch.speed));
    }
    wheelTaken_ = false;
    for (const Pinch& pinch : input.pinches)
        if (pinch.wheel) Wheel(FromScreen(pinch.centre), pinch.wheel);
    Type(input);

    for (size_t i = 0; i < playing_.size(); i++) // plays may begin and end on the way
        if (playing_[i] && !Asleep(playing_[i]->Owner()) && !playing_[i]->Advance(dt)) playing_[i] = nullptr;
    std::erase(playing_, nullptr);
    for (size_t i = 0; i < ticking_.size(); i++) {
        UiObject* object = ticking_[i];
        if (!object || Asleep(*object)) continue;
        // Cleared before the call, so that a StartTicking inside it shows afterwards. The order of
        // the next test matters: the list place is compared before the object's flag is read,
        // because Gone empties that place when the object was deleted during its own Tick.
        object->ticksOn_ = false;
        if (object->Tick(dt) || ticking_[i] != object || object->ticksOn_) continue;
        ticking_[i] = nullptr;
        object->ticking_ = false;
    }
    std::erase(ticking_, nullptr);
    // Moved out first: whatever a destructor hands to FreeLater goes into a fresh list and waits
    // for the next update.
    std::vector<UiObject*> dead = std::move(dead_);
    dead_.clear();
    for (UiObject* object : dead) delete object;
}

// --- keys ---

void UiRoot::SetFocus(UiInput* input) {
    // Going from one input to another calls onFocus as well, with true again.
    if (focus_ == input) return;
    focus_ = input;
    if (onFocus) onFocus(input != nullptr);
}

void UiRoot::Type(const Input& input) {
    // Typing ends when the middle of the input can't be reached: it was hidden, made untouchable
    // or covered by something else. Enter below goes through Click, so it shares the one click of
    // an update with the fingers.
    if (focus_ && !IsReached(*focus_, focus_->LocalToRoot({focus_->Width() / 2, focus_->Height() / 2}))) SetFocus(nullptr);
    for (const Typed& typed : input.typed) {
        if (!focus_) return; // Enter may have ended it
        if (typed.key == Typed::Text) focus_->Type(typed.text);
        else if (typed.key == Typed::Erase) focus_->Erase();
        else Click(nullptr, [this] { focus_->onEnter(); });
    }
}

// --- fingers ---

static bool TouchableInHierarchy(const UiObject* object) {
    if (!object->ActiveInHierarchy()) return false;
    for (; object; object = object->Parent())
        if (!object->Touchable()) return false;
    return true;
}

// The down flag pairs the calls: a press that is already down, or a release of one already up,
// does nothing, so callers needn't check.
void UiRoot::Press(Finger& finger, bool down) {
    UiObject* object = finger.pressed;
    if (!object || finger.down == down) return;
    finger.down = down;
    if (auto* button = dynamic_cast<UiButton*>(object)) button->Press(down);
    down ? object->onPress() : object->onRelease();
}

void UiRoot::Began(const Touch& touch) {
    Vec2 p = FromScreen(touch.position);
    UiObject* hit = HitTest(p);
    // A touch anywhere but on the focused input ends the typing.
    if (hit != focus_) SetFocus(nullptr);
    UiObject* answers = taps_.Hears(p) ? WhatAnswers(hit) : nullptr;
    taps_.Pressed(p, answers);
    Finger finger;
    finger.id = touch.finger;
    finger.hit = hit;
    finger.start = finger.last = p;
    // A slider is kept apart from pressed, so it gets neither click nor long press and follows the
    // finger from the first touch.
    finger.slider = dynamic_cast<UiSlider*>(answers);
    if (!finger.slider) finger.pressed = answers;
    // A touch that stops a list in motion is not meant for the button under it. The walk goes on
    // to the outer ones, so each scroller around the finger is halted.
    for (UiObject* object = hit; object && object != this; object = object->Parent())
        if (auto* scroller = dynamic_cast<UiComponent*>(object); scroller && scroller->Halt()) {
            finger.pressed = nullptr;
            taps_.Forget();
        }
    // Kept in the object's own coordinates, so that IsOnPressed can follow it when it moves or
    // shrinks.
    if (finger.pressed) finger.spot = finger.pressed->RootMatrix().Inverse() * p;
    // Listed before any handler runs, because HandOver and LetGo look for the finger there.
    fingers_.push_back(finger);
    if (finger.slider) finger.slider->DragTo(finger.slider->RootMatrix().Inverse() * p);
    Press(fingers_.back(), true);
}

// What a drag that began on `hit` moves: it, or what it lies in, or what lies behind where it lets drags through.
UiObject* UiRoot::Mover(UiObject* hit, Vec2 p, bool sideways, bool& through) {
    // The nearest object that lets drags through is remembered, but a holder further up that can
    // move still goes first.
    UiObject* open = nullptr;
    for (UiObject* object = hit; object; object = object->Parent()) {
        auto* component = dynamic_cast<UiComponent*>(object);
        if (object->draggable || (component && component->CanScroll(sideways))) return object;
        if (object->dragsThrough && !open) open = object;
    }
    if (!open || open == this) return nullptr;
    // Stays true even if nothing behind can move, so that BeginDrag treats it as a drag all the
    // same.
    through = true;
    bool touchable = open->Touchable();
    // Taken out of the hit test for the moment, so that the test finds what lies behind. It stays
    // out during the nested call, which therefore can't come back to it.
    open->SetTouchable(false);
    UiObject* behind = HitTest(p);
    UiObject* mover = behind ? Mover(behind, p, sideways, through) : nullptr;
    open->SetTouchable(touchable);
    return mover;
}

void UiRoot::Wheel(Vec2 p, float steps) {
    const float step = 120;
    for (UiObject* object = HitTest(p); object; object = object->Parent()) {
        auto* component = dynamic_cast<UiComponent*>(object);
        // Looks outwards for the first scroller that has room to move. One that zooms ends the
        // search with wheelTaken_ still false.
        if (!component || !component->Scrolls()) continue;
        if (component->zooms) return;
        // Up and down is preferred; a list that only goes sideways turns the same steps into that
        // direction. Two steps glide by -240.
        bool sideways = !component->CanScroll(false);
        if (sideways && !component->CanScroll(true)) continue;
        component->Glide(sideways ? -steps * step : 0, sideways ? 0 : -steps * step);
        wheelTaken_ = true;
        taps_.Forget();
        return;
    }
}

void UiRoot::Moved(Finger& finger, Vec2 p) {
    Vec2 step = p - finger.last;
    finger.last = p;
    if (finger.slider) { // one whose window closes stays as it is
        if (TouchableInHierarchy(finger.slider)) finger.slider->DragTo(finger.slider->RootMatrix().Inverse() * p);
        return;
    }
    if (!finger.drags && !finger.longActions) {
        const Vec2 way = p - finger.start;
        const bool late = finger.strayed; // what gives way only now doesn't leap after it
        // The drag catches up with the way covered before it began: after a way of (20, 0) with a
        // last step of (4, 0), the list moves 20. A finger that had strayed earlier gives just the
        // 4.
        if (way.Length() > DragDistance && BeginDrag(finger, way) && !late) step = way;
        if (way.Length() > TapDistance && !finger.strayed) {
            // Released but still in pressed, because a long press that acts once may go on during
            // the move. Ended refuses the click by this flag.
            finger.strayed = true;
            Press(finger, false);
        }
    }
    if (finger.drags) SpoilTaps(finger, step);
    if (finger.scroller && (step.x || step.y)) {
        float share = 1 / float(FingersOn(finger.scroller)); // several fingers together move it as far as one
        finger.scroller->ScrollBy(-step.x * share, -step.y * share);
    }
    if (UiObject* dragged = finger.dragged; dragged && (step.x || step.y)) {
        Rect bounds = dragged->dragBounds;
        // A step is a direction, so only the turning and scaling part of the inverse is used, not
        // its shift.
        Affine parent = dragged->Parent() ? dragged->Parent()->RootMatrix().Inverse() : Affine();
        float x = dragged->X() + parent.a * step.x + parent.c * step.y, y = dragged->Y() + parent.b * step.x + parent.d * step.y;
        if (bounds.w > 0) {
            // The upper limit never falls below the lower one, which std::clamp requires. An
            // object 120 wide in bounds of 100 from 0 stays at 0.
            x = std::clamp(x, bounds.x, std::max(bounds.x, bounds.x + bounds.w - dragged->Width()));
            y = std::clamp(y, bounds.y, std::max(bounds.y, bounds.y + bounds.h - dragged->Height()));
        }
        dragged->SetPosition(x, y);
        if (finger.dragged) dragged->onDragMove();
    }
}

// It drags what first gives way to it: a list, a page, the map. A finger that set out sideways may still scroll down.
bool UiRoot::BeginDrag(Finger& finger, Vec2 way) {
    bool through = false;
    // The larger part of the way decides: (12, -5) asks for something that moves sideways.
    UiObject* mover = Mover(finger.hit, finger.start, std::fabs(way.x) > std::fabs(way.y), through);
    if (!mover && !through) return false;
    finger.drags = true;
    // Mover returns either something draggable or a component that can scroll, so the cast below
    // holds. Draggable goes first where it is both. Without a mover both stay null, and the finger
    // still counts as dragging.
    if (mover && mover->draggable) finger.dragged = mover;
    else finger.scroller = static_cast<UiComponent*>(mover);
    Press(finger, false);
    finger.pressed = nullptr;
    if (finger.dragged) finger.dragged->onDragStart();
    return true;
}

// Who drags a list or zooms the map taps nothing there with a finger that rests meanwhile.
void UiRoot::SpoilTaps(const Finger& dragging, Vec2 step) {
    const UiObject* moved = dragging.scroller ? dragging.scroller : dragging.dragged;
    // With nothing here being moved, the object that let the drag through stands for what moves,
    // and resting fingers inside it count.
    if (!moved)
        for (moved = dragging.hit; moved && !moved->dragsThrough;) moved = moved->Parent();
    for (Finger& finger : fingers_) {
        if (&finger == &dragging || !moved || !finger.pressed || finger.longActions || !finger.pressed->IsIn(*moved)) continue;
        // Steps are added as vectors, so moving 20 to and 20 fro comes to nothing; past
        // TapDistance the resting finger loses its press for good.
        finger.carried = finger.carried + step;
        if (finger.carried.Length() <= TapDistance) continue;
        Press(finger, false);
        finger.pressed = nullptr;
    }
}

int UiRoot::FingersOn(const UiComponent* scroller) const {
    return int(std::count_if(fingers_.begin(), fingers_.end(), [&](const Finger& f) { return f.scroller == scroller; }));
}

// Turns a press on one object into a drag of another, as when an item is picked out of a list.
// False when no finger presses the held one.
bool UiRoot::HandOver(const UiObject& held, UiObject& object) {
    for (Finger& finger : fingers_) {
        if (finger.pressed != &held) continue;
        Press(finger, false);
        finger.pressed = nullptr;
        finger.scroller = nullptr;
        finger.dragged = &object;
        finger.drags = true;
        Rect box = object.Box();
        Vec2 at = object.Parent() ? object.Parent()->RootMatrix().Inverse() * finger.last : finger.last;
        // Shifts the object so that the middle of its box lies under the finger: with X 0, the
        // middle at 50 and the finger at 80, X becomes 30.
        object.SetPosition(object.X() + at.x - box.x - box.w / 2, object.Y() + at.y - box.y - box.h / 2);
        object.onDragStart();
        return true;
    }
    return false;
}

void UiRoot::LongPress(Finger& finger, float dt) {
    UiObject* object = finger.pressed;
    if (!object || !object->longPress.action) return;
    const UiLongPress& press = object->longPress;
    const bool repeats = press.interval > 0; // else it picks something up, and the finger may already be on its way
    if (repeats && finger.strayed) return;
    if (repeats) Press(finger, IsOnPressed(finger)); // rests while the finger is beside it
    if (repeats && !finger.down) return;
    finger.held += dt;
    float due = finger.longActions ? press.interval : press.delay;
    if (finger.held < due || (finger.longActions && !repeats)) return;
    // The rest carries over: with a delay of 0.5 and an interval of 0.1, an action at 0.53 leaves
    // 0.03, and the next is due 0.07 later. The cap keeps a long frame from saving up a burst.
    finger.held = std::min(finger.held - due, press.interval); // as often at few frames
    finger.longActions++;
    if (TouchableInHierarchy(object)) std::function(press.action)(); // a copy: it may be replaced on the way
}

// One outcome for each finger, in this order: slider, scroller, dragged object, press. The finger
// is a copy that has already left the list.
void UiRoot::Ended(Finger finger, bool cancelled, Vec2 speed) {
    taps_.Touched(finger.start);
    const bool dragged = finger.drags || finger.strayed; // strayed: over the mine, which the scene drags
    if (dragged && (finger.last - finger.start).Length() > SlipDistance) taps_.Forget();
    if (finger.slider) return finger.slider->onDragDone();
    if (finger.scroller) {
        // The last finger to leave flings the list; while others hold it, it stays under them.
        if (!FingersOn(finger.scroller)) finger.scroller->Fling(-speed.x, -speed.y);
        return;
    }
    if (finger.dragged) {
        UiObject* dragged = finger.dragged;
        bool touchable = dragged->Touchable();
        // Out of the hit test for a moment, or the dragged object would be found under the finger
        // itself. onDrop runs before onDragEnd, and a cancelled touch gets only the latter.
        dragged->SetTouchable(false);
        UiObject* below = cancelled ? nullptr : HitTest(finger.last);
        dragged->SetTouchable(touchable);
        while (below && !below->onDrop) below = below->Parent();
        if (below) below->onDrop(dragged);
        dragged->onDragEnd();
        return;
    }
    UiObject* object = finger.pressed;
    if (!object) return;
    Press(finger, false);
    // Once a long press has acted, lifting the finger doesn't click as well.
    if (finger.longActions) {
        if (object->longPress.end) std::function(object->longPress.end)();
        return;
    }
    if (cancelled || finger.strayed || !IsOnPressed(finger)) return;
    if (taps_.IsAllNew()) return; // it went down on what was shown before
    Click(object, [&] {
        if (auto* input = dynamic_cast<UiInput*>(object)) SetFocus(input);
        if (auto* button = dynamic_cast<UiButton*>(object)) button->Clicked();
        else object->onClick();
    });
}

// One in an update: windows close between two of them, and what a first finger has bought, a second one buys again.
void UiRoot::Click(const UiObject* on, const std::function<void()>& handle) {
    if (std::exchange(clicked_, true)) return;
    // The count tells two clicks on the same object apart; Enter comes with a null object.
    lastClick_ = {on, lastClick_.count + 1};
    clicking_ = true;
    TapAnswer answer;
    handle();
    clicking_ = false;
}

// Still on the same object, or on something inside it? A button that shrinks or moves takes its spot along.
bool UiRoot::IsOnPressed(const Finger& finger) {
    // Where the touched spot is now, plus how far the finger has gone. If a button slides 40 down
    // under a finger resting at (100, 100), the point tested is (100, 140).
    return IsReached(*finger.pressed, finger.pressed->RootMatrix() * finger.spot + finger.last - finger.start);
}

bool UiRoot::IsReached(const UiObject& object, Vec2 p) {
    if (!TouchableInHierarchy(&object)) return false;
    const UiObject* hit = HitTest(p);
    // A hit on a child counts for its holder, while anything lying over the point makes the object
    // unreachable.
    return hit && hit->IsIn(object);
}
