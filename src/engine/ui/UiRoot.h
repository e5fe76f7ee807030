#pragma once
#include "core/Singleton.h"
#include "engine/input/Input.h"
#include "engine/ui/UiComponent.h"
#include "engine/ui/UiTaps.h"

class UiButton;
class UiInput;
class UiSlider;

// Everything on the screen hangs below this one object. The main loop calls
// Resize, Update and Draw; fingers that touch the UI are taken here, the others
// belong to the scene.
class UiRoot : public UiComponent, public QSingleton<UiRoot> {
public:
    UiRoot() { current_ = this; }
    ~UiRoot() override;
    static UiRoot* Current() { return current_; } // null before the first use and while it ends

    // The design is 750 x 1334; taller screens give more height, shorter ones
    // more width, so that a window always has at least the room it was drawn for.
    static constexpr float DesignWidth = 750, DesignHeight = 1334;
    static constexpr float DragDistance = 24;           // a finger that moved less may tremble, and drags nothing yet
    void Resize(float screenWidth, float screenHeight); // in design px of the renderer
    float Scale() const { return scale_; }              // design px per UI unit
    Vec2 FromScreen(Vec2 p) const { return {p.x / scale_, p.y / scale_}; }

    void Update(float dt, const Input& input);
    void Draw(Renderer& renderer);
    void DrawChild(Renderer& renderer, UiObject& child) const;
    using UiComponent::Draw;
    UiObject* HitTest(Vec2 p) override; // nothing beside the picture, where a wide window shows bars
    UiObject* Below(Vec2 p);            // the same, also while fingers rest
    bool fingersRest = false;           // they reach nothing, but for a drag that goes on

    const std::vector<Vec2>& NewTouches() const { return newTouches_; } // fingers that went down in the last update
    bool TakesWheel() const { return wheelTaken_; }                     // something under the pointer scrolled in the last update
    // The finger that holds `held` (its long press has just acted) drags `object` from now on, by its middle. False: no
    // finger does.
    bool HandOver(const UiObject& held, UiObject& object);
    // The whole screen shows something else: no tap clicks for a moment, as it was meant for what the player saw before.
    // Drags are free. Has a window come by itself, or its next card, nobody who taps on buys there: name it.
    void AllIsNew(const UiObject* unasked = nullptr) { taps_.AllIsNew(unasked); }
    bool IsAllNew() const { return taps_.IsAllNew(); }
    void WindowCame() { taps_.WindowCame(); }   // its prices want to be seen first
    void ForgetTaps() { taps_.Forget(); }       // who scrolls has seen what he moves
    bool Clicking() const { return clicking_; } // a click or the Enter key is being handled
    // On what the last click was, and how many there were so far; the Enter key's are on nothing.
    struct Clicks {
        const UiObject* on = nullptr;
        int count = 0;
    };
    const Clicks& LastClick() const { return lastClick_; }
    bool IsTooSoon(Vec2 p) { return !taps_.Hears(p); } // for a tap there to be meant for what it would reach
    UiInput* Focus() const { return focus_; }          // what the player types into, as long as a tap would reach it
    void SetFocus(UiInput* input);
    std::function<void(bool)> onFocus; // shows and hides the keyboard

    // While any hold exists, all but what lies on Layer::UIPop is shown blurred.
    void HoldBlur(bool on);
    void SettleBlur(); // without coming or going softly: the screen has changed
    bool Blurred() const { return blurHolds_ > 0; }
    float BlurShare() const { return blurShare_; }   // comes and goes softly
    int BlurChanges() const { return blurChanges_; } // so often another window has become the sharp one

    // --- for objects ---
    void StartTicking(UiObject* object); // Tick() every frame until it returns false
    void StartPlaying(UiTransition* transition);
    static void ForgetPlaying(UiTransition* transition);
    void FreeLater(UiObject* object);
    void LetGo(const UiObject& object); // no finger and no key reaches it any more, nor what lies in it
    static void Gone(UiObject* object);

private:
    struct Finger {
        int id = 0;
        UiObject* hit = nullptr;         // what it went down on
        UiObject* pressed = nullptr;     // what a click would reach
        UiComponent* scroller = nullptr; // moved by this finger
        UiObject* dragged = nullptr;
        UiSlider* slider = nullptr;
        Vec2 start, last;
        Vec2 spot; // of `pressed`, where the finger went down
        float held = 0;
        int longActions = 0;
        bool down = false;    // `pressed` shows it
        bool drags = false;   // something follows it
        bool strayed = false; // too far for a tap
        Vec2 carried;         // how far others have dragged what `pressed` lies in
    };
    void Began(const Touch& touch);
    void Moved(Finger& finger, Vec2 p);
    void Ended(Finger finger, bool cancelled, Vec2 speed);
    void Click(const UiObject* on, const std::function<void()>& handle);
    void Type(const Input& input);
    void LongPress(Finger& finger, float dt);
    bool BeginDrag(Finger& finger, Vec2 way);
    void SpoilTaps(const Finger& dragging, Vec2 step);
    bool IsOnPressed(const Finger& finger);
    bool IsReached(const UiObject& object, Vec2 p); // by a tap there
    static void Press(Finger& finger, bool down);
    int FingersOn(const UiComponent* scroller) const;
    void Wheel(Vec2 p, float steps);
    UiObject* Mover(UiObject* hit, Vec2 p, bool sideways, bool& through);
    static bool Asleep(const UiObject& object); // or what it lies in

    static inline UiRoot* current_ = nullptr;
    std::vector<Finger> fingers_;
    std::vector<Vec2> newTouches_;
    std::vector<UiObject*> ticking_;
    std::vector<UiTransition*> playing_;
    std::vector<UiObject*> dead_;
    UiInput* focus_ = nullptr;
    float scale_ = 1;
    int blurHolds_ = 0, blurChanges_ = 0;
    float blurShare_ = 0;
    bool wheelTaken_ = false;
    UiTaps taps_;
    bool clicking_ = false, clicked_ = false; // now; in this update
    Clicks lastClick_;
};
