/*
 * Runs a node of the UI tree: owns child objects, builds them from XML, keeps them pinned when its
 * size changes, draws them and finds what a point hits. Read() fills in controllers first, then
 * children, then their looks and last the transitions, as looks search for controllers by name.
 * children_ is held in drawing order, so Draw() walks it forwards and HitTest() backwards. One
 * object from further below may be raised: both methods skip it in its usual place and treat it in
 * the component that raised it. Coming onto the root or leaving it is passed down the tree and
 * starts or stops transitions.
 */
#include "engine/ui/UiComponent.h"
#include "engine/ui/UiPackage.h"
#include "engine/ui/UiRoot.h"

#include <algorithm>
#include <cstring>
#include <pugixml.hpp>

UiComponent::~UiComponent() {
    Raise(nullptr);
    disposed_ = true;
    RemoveFromParent(); // while its children can still be told apart
    while (!children_.empty()) {
        UiObject* child = children_.back();
        // The child leaves the list and loses its parent before it is deleted, so its destructor
        // has no parent left to detach from.
        children_.pop_back();
        child->parent_ = nullptr;
        delete child;
    }
    for (UiTransition& transition : transitions_) UiRoot::ForgetPlaying(&transition);
}

// --- children ---

UiObject* UiComponent::FindChild(const std::string& path) const {
    size_t slash = path.find('/');
    std::string_view first(path.data(), std::min(slash, path.size()));
    for (UiObject* child : children_) {
        // The first child with the right name decides. For "a/b" the search goes on inside that
        // one, and a second child named "a" is not tried when the first has no "b".
        if (child->name != first) continue;
        if (slash == std::string::npos) return child;
        auto* inner = dynamic_cast<UiComponent*>(child);
        return inner ? inner->FindChild(path.substr(slash + 1)) : nullptr;
    }
    return nullptr;
}

void UiComponent::AddMissing(UiObject* made, const std::string& path) {
    UiProblems::Report((Path().empty() ? name : Path()) + ": no " + made->Kind() + " named \"" + path + "\"");
    AddChild(made);
}

int UiComponent::ChildIndex(const UiObject* child) const {
    auto it = std::find(children_.begin(), children_.end(), child);
    return it == children_.end() ? -1 : int(it - children_.begin());
}

void UiComponent::AddChild(UiObject* child) { AddChildAt(child, ChildCount()); }

void UiComponent::AddChildAt(UiObject* child, int index) {
    if (!child || child == this) return;
    // A move within the same parent only changes the order. The child gets no OnRootChanged(), so
    // its running transitions go on.
    if (child->parent_ == this) {
        children_.erase(children_.begin() + ChildIndex(child));
        // The erase made the list one shorter. AddChild() passes the full count, so with 3
        // children index 3 becomes 2, the new end.
        index = std::min(index, ChildCount());
        children_.insert(children_.begin() + index, child);
        SortChild(child);
        return;
    }
    child->RemoveFromParent();
    children_.insert(children_.begin() + std::clamp(index, 0, ChildCount()), child);
    child->parent_ = this;
    // The index is a wish among children of equal sorting order; a different order moves the child
    // on from there.
    SortChild(child);
    if (OnRoot()) child->OnRootChanged(true);
}

void UiComponent::RemoveChild(UiObject* child) {
    int index = ChildIndex(child);
    if (index < 0) return;
    bool wasOnRoot = OnRoot();
    children_.erase(children_.begin() + index);
    child->parent_ = nullptr;
    // A raised object is reached through a pointer in some component above, which must let go
    // before the child leaves.
    if (child->raisedBy_) child->raisedBy_->Raise(nullptr);
    if (wasOnRoot) child->OnRootChanged(false);
    // Only a disposed child is forgotten, and by each component up to the top, since any of them
    // may point into it. One that was just taken out keeps its looks and can be put back.
    for (UiComponent* above = child->disposed_ ? this : nullptr; above; above = above->parent_) above->Forget(*child);
}

// Looks and transitions may reach for what lies deep inside.
void UiComponent::Forget(const UiObject& gone) {
    looks.Forget(gone);
    for (UiTransition& transition : transitions_) transition.Forget(gone);
}

// The loop counts on Dispose() taking the child out of children_; it would not end otherwise.
void UiComponent::DisposeChildren() {
    while (!children_.empty()) children_.back()->Dispose();
}

// Keeps children in drawing order: by sorting order, equal ones as they were.
void UiComponent::SortChild(UiObject* child) {
    int index = ChildIndex(child);
    // The comparison is strict, so equals are not swapped. With orders 0, 0, 5 and a new 0 at the
    // end, the new one passes the 5 and stops behind the other zeros.
    while (index > 0 && children_[index - 1]->sortOrder_ > child->sortOrder_) {
        std::swap(children_[index - 1], children_[index]);
        index--;
    }
    while (index + 1 < ChildCount() && children_[index + 1]->sortOrder_ < child->sortOrder_) {
        std::swap(children_[index + 1], children_[index]);
        index++;
    }
}

// --- controllers and transitions ---

UiController* UiComponent::FindController(const std::string& name) const {
    for (const UiController& controller : controllers_)
        if (controller.name == name) return const_cast<UiController*>(&controller);
    return nullptr;
}

UiController* UiComponent::NeedController(const std::string& name) {
    if (UiController* controller = FindController(name)) return controller;
    UiProblems::Report(Path() + ": no controller named \"" + name + "\"");
    controllers_.emplace_back();
    controllers_.back().name = name;
    controllers_.back().owner_ = this;
    return &controllers_.back();
}

UiTransition* UiComponent::FindTransition(const std::string& name) const {
    for (const UiTransition& transition : transitions_)
        if (transition.name == name) return const_cast<UiTransition*>(&transition);
    return nullptr;
}

UiTransition* UiComponent::NeedTransition(const std::string& name) {
    if (UiTransition* transition = FindTransition(name)) return transition;
    UiProblems::Report(Path() + ": no transition named \"" + name + "\"");
    transitions_.emplace_back();
    transitions_.back().name = name;
    transitions_.back().owner_ = this;
    return &transitions_.back();
}

void UiComponent::OnRootChanged(bool onRoot) {
    for (UiTransition& transition : transitions_)
        if (!onRoot) transition.Stop();
        else if (transition.autoPlay) transition.Play();
    // A child may remove itself or others while it is told. The index moves on only if the same
    // child still stands there, so the one that slid into its place is not skipped.
    for (size_t i = 0; i < children_.size();) {
        UiObject* child = children_[i];
        child->OnRootChanged(onRoot);
        if (i < children_.size() && children_[i] == child) i++; // else it has gone by that
    }
}

// --- package file ---

static std::vector<std::string> Split(const char* text) {
    std::vector<std::string> parts;
    for (const char* at = text; *at;) {
        const char* end = strchr(at, ',');
        if (!end) end = at + strlen(at);
        parts.emplace_back(at, end);
        // An empty part between two commas is kept, one after a last comma is not: "a,,b" gives
        // three parts, "a," gives one.
        at = *end ? end + 1 : end;
    }
    return parts;
}

bool UiComponent::Knows(std::string_view attribute) const {
    return IsOneOf(attribute, {"clip", "scroll"}) || UiObject::Knows(attribute);
}

void UiComponent::Read(const pugi::xml_node& node) {
    UiObject::Read(node);
    if (auto a = node.attribute("clip")) clip_ = a.as_bool();
    if (auto a = node.attribute("scroll")) {
        std::string way = a.value();
        SetScrolling(way == "horizontal" || way == "both", way == "vertical" || way == "both");
    }
    for (const pugi::xml_node& item : node.children("controller")) {
        const char* controllerName = item.attribute("name").value();
        // Read() can run again on the same component, for a style and then an item. A controller
        // that exists is changed, not doubled, so pointers to it and the looks tied to it stay
        // good.
        UiController* controller = FindController(controllerName);
        if (!controller) {
            controllers_.emplace_back();
            controller = &controllers_.back();
            controller->name = controllerName;
            controller->owner_ = this;
        }
        if (auto pages = item.attribute("pages")) controller->pages = Split(pages.value());
        // Goes through the silent SetPage(): looks follow, onChange is not called.
        if (auto page = item.attribute("page")) controller->SetPage(page.as_int());
    }
    std::vector<std::pair<UiObject*, pugi::xml_node>> added;
    for (const pugi::xml_node& item : node.children()) {
        std::string_view tag = item.name();
        if (item.type() != pugi::node_element || tag == "controller" || tag == "transition" || tag == "look") continue;
        // A child named as one from the style or item this is built on changes that child.
        UiObject* child = tag == "change" ? FindChild(item.attribute("name").value()) : UiPackage::Build(item);
        if (!child) {
            UiProblems::Report(UiPackage::Where(item) + "cannot make <" + std::string(tag) + " " +
                               item.attribute("name").value() + ">");
            continue;
        }
        // The plain values are set first, then the looks learn them as their new base and put a
        // look that holds now back on top.
        if (tag == "change") UiPackage::Read(*child, item), looks.Change(*child, item);
        else AddChild(child);
        added.emplace_back(child, item);
    }
    // Looks wait until the children have their own attributes, because a track takes the value it
    // finds as its base.
    for (auto& [child, item] : added) {
        for (const pugi::xml_node& look : item.children("look")) looks.Read(*this, *child, look);
        if (item.attribute("picks")) looks.ReadPick(*this, *child, item);
        if (item.attribute("show")) looks.ReadShow(*this, *child, item);
    }
    for (const pugi::xml_node& item : node.children("transition")) {
        transitions_.emplace_back();
        transitions_.back().Read(*this, item);
    }
}

// Children keep their distance to the edges they are pinned to.
void UiComponent::SizeChanged(float oldWidth, float oldHeight) {
    // From width 100 to 140 dx is 40: a child pinned to the end moves by 40, a centred one by 20,
    // a stretched one grows by 40.
    float dx = width_ - oldWidth, dy = height_ - oldHeight;
    for (size_t i = 0; i < children_.size(); i++) {
        UiObject* child = children_[i];
        float x = child->x_, y = child->y_, w = child->width_, h = child->height_;
        if (child->pinX_ == UiPin::End) x += dx;
        else if (child->pinX_ == UiPin::Center) x += dx / 2;
        else if (child->pinX_ == UiPin::Stretch) w += dx;
        if (child->pinY_ == UiPin::End) y += dy;
        else if (child->pinY_ == UiPin::Center) y += dy / 2;
        else if (child->pinY_ == UiPin::Stretch) h += dy;
        if (w != child->width_ || h != child->height_) child->SetSize(w, h);
        child->SetPosition(x, y);
    }
    if (!Scrolls()) return;
    ScrollBy(0, 0);
    onScroll(); // other things are in view now, also where it stands still
}

// --- drawing and hits ---

Rect UiComponent::Reach(bool all) const {
    bool sized = width_ > 0 && height_ > 0;
    // Own size is the whole answer if nothing may stand out or nothing is asked about it. Without
    // a size of its own, a component is as large as its shown children.
    if (sized && (!all || clip_ || Scrolls())) return {0, 0, width_, height_};
    float left = 0, top = 0, right = width_, bottom = height_;
    bool any = sized;
    for (const UiObject* child : children_) {
        if (!child->Shown()) continue;
        Rect box = child->LocalMatrix().Bounds(child->Reach(all));
        // Until something counts, the first box is taken as it is; otherwise the empty box at 0, 0
        // would be included. Children from 10 to 30 and 50 to 60 reach from 10 to 60, not from 0.
        left = any ? std::min(left, box.x) : box.x;
        top = any ? std::min(top, box.y) : box.y;
        right = any ? std::max(right, box.x + box.w) : box.x + box.w;
        bottom = any ? std::max(bottom, box.y + box.h) : box.y + box.h;
        any = true;
    }
    return {left, top, right - left, bottom - top};
}

// Saves the work for what lies outside a clipping area, shadows and glows included.
bool UiComponent::InView(const UiObject& child, const Renderer& renderer, const Affine& place) {
    const float glow = 60;
    auto seen = [&](Rect r) { return renderer.Visible({r.x - glow, r.y - glow, r.w + 2 * glow, r.h + 2 * glow}, place); };
    // The child's own box is the cheap test. Only if that is out of sight is the whole subtree
    // measured.
    return seen({0, 0, child.width_, child.height_}) || seen(child.Reach(true));
}

void UiComponent::Draw(Renderer& renderer, const Affine& world, float alpha) {
    const bool clips = Scrolls() || (clip_ && !renderer.Rehearsing()); // what slides into view belongs to a rehearsal
    if (Scrolls()) ReturnToContent();
    if (clips) renderer.PushClip({0, 0, width_, height_}, world);
    // Scrolling moves the children but not the clip, which was set with the unscrolled world.
    Affine inner = scrollX_ || scrollY_ ? world * Affine::Move(-scrollX_, -scrollY_) : world;
    for (size_t i = 0; i < children_.size(); i++) {
        UiObject* child = children_[i];
        if (!child->Shown() || (child->alpha_ <= 0 && !renderer.Rehearsing()) || child->raisedBy_) continue;
        Affine place = inner * child->LocalMatrix();
        if (clips && !InView(*child, renderer, place)) continue;
        child->DrawIn(renderer, place, alpha * child->alpha_);
    }
    // The clip ends before the raised object is drawn, so that one may stand out of this
    // component.
    if (clips) renderer.PopClip();
    if (!raised_ || !raised_->ActiveInHierarchy()) return;
    // RaisedPlace() also multiplies alpha, so it needs its own statement: within the call below,
    // the order of the arguments would not be certain.
    Affine place = RaisedPlace(alpha);
    raised_->DrawIn(renderer, world * place, alpha);
}

void UiComponent::Raise(UiObject* object) {
    if (object == raised_) return;
    if (raised_) raised_->raisedBy_ = nullptr;
    raised_ = object;
    if (!object) return;
    // An object can be raised by one component at a time. The former one loses its pointer, so
    // raised_ and raisedBy_ keep matching.
    if (object->raisedBy_) object->raisedBy_->raised_ = nullptr;
    object->raisedBy_ = this;
}

// Where the raised object lies in here; its holders' fading counts, too.
Affine UiComponent::RaisedPlace(float& alpha) const {
    Affine place = raised_->LocalMatrix();
    alpha *= raised_->alpha_;
    // Climbs from the holder up to this component. For a card in a list in here the result is
    // Inner() of this, the list's matrix, the list's Inner(), then the card's matrix.
    for (const UiComponent* above = raised_->parent_; above; above = above->parent_) {
        place = above->Inner() * place;
        // Stops before this component's own matrix and alpha, which the caller's world and alpha
        // already hold.
        if (above == this) break;
        place = above->LocalMatrix() * place;
        alpha *= above->alpha_;
    }
    return place;
}

UiObject* UiComponent::HitTest(Vec2 p) {
    // What is drawn on top is asked first, and before the clip test, so it can be hit outside this
    // box as well.
    if (raised_ && raised_->touchable_ && raised_->ActiveInHierarchy()) {
        float alpha = 1;
        if (UiObject* hit = raised_->HitTest(RaisedPlace(alpha).Inverse() * p)) return hit;
    }
    bool inside = Rect{0, 0, width_, height_}.Contains(p);
    if ((clip_ || Scrolls()) && !inside) return nullptr;
    Vec2 q = {p.x + scrollX_, p.y + scrollY_};
    // Backwards, so that of two overlapping children the one drawn later wins.
    for (int i = ChildCount() - 1; i >= 0; i--) {
        UiObject* child = children_[i];
        if (!child->Shown() || child->alpha_ <= 0 || !child->touchable_ || child->raisedBy_) continue;
        if (UiObject* hit = child->HitTest(child->LocalMatrix().Inverse() * q)) return hit;
    }
    // An empty spot lets the touch through to what lies behind, unless this is solid or scrolls: a
    // finger must be able to drag between the items of a list.
    return inside && (Solid() || Scrolls()) ? this : nullptr;
}

std::string UiComponent::ShownText() const {
    auto* title = Find("title");
    return title && title->Shown() ? title->ShownText() : "";
}
