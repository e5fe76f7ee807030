#pragma once
#include "engine/gfx/Renderer.h"
#include "engine/time/Lifetime.h"
#include "engine/ui/UiValue.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace pugi {
class xml_node;
}
class UiComponent;

// A list of handlers. One added with a key replaces the earlier one of that key,
// so that a window may add its handlers again at every show.
class UiSignal {
public:
    void Add(std::function<void()> handler, const void* key = nullptr);
    void Set(std::function<void()> handler); // the only handler from now on
    void Remove(const void* key);
    void Clear() { handlers_.clear(); }
    bool Empty() const { return handlers_.empty(); }
    void operator()() const;

private:
    std::vector<std::pair<const void*, std::function<void()>>> handlers_;
};

// Repeats an action while a finger rests on an object.
struct UiLongPress {
    float delay = 0.5f;    // seconds until the first action
    float interval = 0.1f; // seconds between actions; 0 = act once
    std::function<void()> action;
    std::function<void()> end; // the finger was lifted after at least one action
};

enum class UiPin { Start, Center, End, Stretch };

// Base of everything on the screen. Objects are made with new (or by a package)
// and owned by their parent; one without a parent belongs to whoever holds it.
// Dispose() detaches at once, also from fingers and the keyboard, and frees the
// object when the frame is over, so it may be called from the object's own handlers.
class UiObject {
public:
    UiObject();
    virtual ~UiObject();
    UiObject(const UiObject&) = delete;
    UiObject& operator=(const UiObject&) = delete;

    std::string name;
    std::string group; // name of the group object among the siblings it belongs to
    Lifetime lifetime; // tweens bound to it end with the object
    std::string data;  // free text from the package file for the game's code

    UiComponent* Parent() const { return parent_; }
    void RemoveFromParent();
    void Dispose();
    bool OnRoot() const;
    bool IsIn(const UiObject& holder) const; // it is the holder, or lies in it at any depth
    bool ActiveInHierarchy() const;          // it and all its ancestors visible and on the root
    std::string Path() const;                // names from the window down, as the driver shows them

    float X() const { return x_; }
    float Y() const { return y_; }
    float Width() const { return width_; }
    float Height() const { return height_; }
    void SetX(float x) { SetPosition(x, y_); }
    void SetY(float y) { SetPosition(x_, y); }
    void SetPosition(float x, float y);
    void SetWidth(float width) { SetSize(width, height_); }
    void SetHeight(float height) { SetSize(width_, height); }
    virtual void SetSize(float width, float height);
    void Center();         // in the middle of the parent, and staying there
    void MakeFullScreen(); // as large as the parent, and following it

    float ScaleX() const { return scaleX_; }
    float ScaleY() const { return scaleY_; }
    void SetScale(float x, float y);
    void SetScale(float both) { SetScale(both, both); }
    void SetPivot(float x, float y, bool asAnchor = false); // 0..1; as anchor, the position means the pivot
    void SetRotation(float degrees) { rotation_ = degrees; }
    float Rotation() const { return rotation_; }
    float Alpha() const { return alpha_; }
    void SetAlpha(float alpha) { alpha_ = alpha; }

    // 1 takes the colour from it and all it contains. A button with a grey look of its own shows that.
    virtual void SetGrey(float amount) { greyness_ = amount; }

    bool Visible() const { return visible_; } // as set by code, whatever the controllers hide
    void SetVisible(bool visible) { visible_ = visible; }
    bool Shown() const; // visible, and hidden by neither a controller page nor its group
    // A child of the root that is being made ready: on the root, but neither drawn nor moved nor touched until it wakes.
    bool asleep = false;
    bool Touchable() const { return touchable_; }
    void SetTouchable(bool touchable) { touchable_ = touchable; } // false: taps reach what lies below
    bool Solid() const { return solid_ || !onClick.Empty(); }
    void SetSolid(bool solid) { solid_ = solid; } // the whole rectangle catches taps

    // Higher is drawn and hit first among siblings; equal: the later child.
    int SortOrder() const { return sortOrder_; }
    void SetSortOrder(int order);

    // Where it is drawn when it is a child of the root: UIPop stays sharp over a blurred background.
    Layer RenderLayer() const { return layer_; }
    void SetRenderLayer(Layer layer) { layer_ = layer; }

    Affine LocalMatrix() const; // to the parent's coordinates
    Rect Box() const;           // where it stands in the parent, with anchor, scale and turn
    Affine RootMatrix() const;
    Vec2 LocalToRoot(Vec2 p = {}) const { return RootMatrix() * p; }

    UiSignal onClick;
    UiSignal onPress, onRelease; // a finger came down on it, and left it
    UiSignal onDragStart, onDragMove, onDragEnd;
    std::function<void(UiObject* dragged)> onDrop; // another object was let go above this one
    UiLongPress longPress;
    bool draggable = false;
    bool costly = false;       // what it does, or all in it, spends gems or money or can't be taken back: see UiTaps
    bool dragsThrough = false; // a finger that moves on clicks nothing here but drags what lies behind: a list, the map
    Rect dragBounds;           // on the root; no width: free

    virtual void SetProp(UiProp prop, const UiValue& value);
    virtual UiValue GetProp(UiProp prop) const;

    virtual const char* Kind() const { return "object"; }
    virtual std::string ShownText() const { return {}; }               // what a player reads on it
    virtual void Read(const pugi::xml_node& node);                     // attributes of a package file
    virtual bool Knows(std::string_view attribute) const;              // those that Read understands
    void DrawIn(Renderer& renderer, const Affine& world, float alpha); // Draw, and grey where it is
    virtual void Draw(Renderer& renderer, const Affine& world, float alpha) {}
    virtual UiObject* HitTest(Vec2 p);            // p in own coordinates
    virtual bool Tick(float dt) { return false; } // while true, called again next frame; see UiRoot::StartTicking
    virtual void OnRootChanged(bool onRoot) {}

protected:
    friend class UiComponent;
    friend class UiRoot;
    friend class UiLooks;
    virtual Rect Reach(bool all) const { return {0, 0, width_, height_}; } // in own coordinates
    virtual void SizeChanged(float oldWidth, float oldHeight) {}

    UiComponent* parent_ = nullptr;
    float x_ = 0, y_ = 0, width_ = 0, height_ = 0;
    float shiftX_ = 0, shiftY_ = 0;
    float scaleX_ = 1, scaleY_ = 1, pivotX_ = 0, pivotY_ = 0;
    float rotation_ = 0, alpha_ = 1, greyness_ = 0;
    float pressScale_ = 1; // spring of buttons, kept apart from the scale set by code
    bool pivotIsAnchor_ = false;
    bool visible_ = true, touchable_ = true, solid_ = false;
    bool disposed_ = false;
    bool ticking_ = false, ticksOn_ = false; // it gets ticks; it has asked for more since the last one
    UiComponent* raisedBy_ = nullptr;        // draws it, in place of the parent
    unsigned hiddenBy_ = 0;                  // one bit for each look that hides it on the current page
    UiPin pinX_ = UiPin::Start, pinY_ = UiPin::Start;
    int sortOrder_ = 0;
    Layer layer_ = Layer::UI;
};

// Remembers what a package or a window lacks. Players see a hole at worst; the
// tests fail on any entry.
namespace UiProblems {
void Report(const std::string& problem); // once for each text
const std::vector<std::string>& All();
void Clear();
} // namespace UiProblems
