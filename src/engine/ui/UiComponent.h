#pragma once
#include "engine/ui/UiController.h"
#include "engine/ui/UiObject.h"
#include "engine/ui/UiTransition.h"

#include <deque>

// An object with children, controllers and transitions, normally built from a
// package file. Games derive from it, bind their children in OnBuilt() and
// register the class for its item.
class UiComponent : public UiObject {
public:
    ~UiComponent() override;

    // Need: what must be there. A missing child is reported and replaced by an
    // empty one, so the result is never null. Find: what may be there, or null;
    // a child of another kind counts as missing. "a/b" looks below child a.
    template <class T = UiObject> T* Need(const std::string& path) {
        if (T* child = Find<T>(path)) return child;
        T* made = new T;
        made->name = path;
        made->SetVisible(false);
        AddMissing(made, path);
        return made;
    }
    template <class T = UiObject> T* Find(const std::string& path) const { return dynamic_cast<T*>(FindChild(path)); }
    UiController* NeedController(const std::string& name);
    UiController* FindController(const std::string& name) const;
    UiTransition* NeedTransition(const std::string& name);
    UiTransition* FindTransition(const std::string& name) const;

    int ChildCount() const { return int(children_.size()); }
    UiObject* ChildAt(int index) const { return index >= 0 && index < ChildCount() ? children_[index] : nullptr; }
    int ChildIndex(const UiObject* child) const; // -1 when it is no child
    void AddChild(UiObject* child);              // a child of another parent moves here
    void AddChildAt(UiObject* child, int index);
    void RemoveChild(UiObject* child); // the caller now owns it
    void DisposeChildren();
    void SortChild(UiObject* child);

    // Shows an object from anywhere below above all else in here, say a list's card above a dimmed window. Null puts it back.
    void Raise(UiObject* object);

    UiLooks looks;

    // Scrolling, for components that have more content than room.
    bool Scrolls() const { return scrollsX_ || scrollsY_; }
    bool Clips() const { return clip_ || Scrolls(); }
    bool CanScroll(bool sideways) const; // that way, and there is more than fits
    void SetScrolling(bool horizontal, bool vertical);
    float ScrollX() const { return scrollX_; }
    float ScrollY() const { return scrollY_; }
    void ScrollBy(float dx, float dy); // by a finger: gives way softly at the ends
    void ScrollTo(float x, float y, bool animated = false);
    void ScrollToShow(const UiObject& child, bool animated = true);
    void Fling(float vx, float vy); // the finger let go at this speed
    void Glide(float dx, float dy); // that much further than it is on its way to already
    virtual bool Halt();            // a finger came down on it; true: it was on its way, so this is no click
    virtual Vec2 ContentSize() const;
    UiSignal onScroll;
    bool zooms = false; // its owner zooms it: the wheel doesn't scroll it

    // Runs once, when children, controllers and transitions exist.
    virtual void OnBuilt() {}

    const char* Kind() const override { return "component"; }
    std::string ShownText() const override;
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
    UiObject* HitTest(Vec2 p) override;
    bool Tick(float dt) override;
    void OnRootChanged(bool onRoot) override;

    const std::deque<UiController>& Controllers() const { return controllers_; }

protected:
    Rect Reach(bool all) const override; // all: with children that stand out of it
    void SizeChanged(float oldWidth, float oldHeight) override;
    virtual void ScrollChanged() { onScroll(); }
    void ScrollToShow(Rect box, bool animated);

private:
    friend class UiTransition;
    UiObject* FindChild(const std::string& path) const;
    void AddMissing(UiObject* made, const std::string& path);
    void Forget(const UiObject& gone);
    Affine Inner() const { return Affine::Move(-scrollX_, -scrollY_); }
    Affine RaisedPlace(float& alpha) const;
    static bool InView(const UiObject& child, const Renderer& renderer, const Affine& place);

    std::vector<UiObject*> children_;
    UiObject* raised_ = nullptr;
    std::deque<UiController> controllers_; // a deque, as children and windows keep pointers
    std::deque<UiTransition> transitions_;
    void ReturnToContent();

    bool clip_ = false, scrollsX_ = false, scrollsY_ = false, held_ = false;
    float scrollX_ = 0, scrollY_ = 0, speedX_ = 0, speedY_ = 0;
    float friction_ = 1; // at speed v it goes on for v / friction_
};
