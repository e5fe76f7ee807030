/*
 * The ground all UI objects stand on: click signals, life and place in the tree, geometry, and
 * properties from the layout files. An object's own state says little about the screen, so
 * visibility, paths and matrices are worked out by climbing parent_ towards the root each time
 * they are asked for. Read takes the attributes and sends animatable values through SetProp, where
 * subclasses join in. Dispose takes an object out of the tree at once and hands it to the root to
 * be freed.
 */
#include "engine/ui/UiObject.h"
#include "core/Log.h"
#include "engine/ui/UiComponent.h"
#include "engine/ui/UiRoot.h"

#include <algorithm>
#include <cstring>
#include <pugixml.hpp>

// --- signals ---

void UiSignal::Add(std::function<void()> handler, const void* key) {
    // A key holds one handler: adding again replaces it in its old place. Without a key handlers
    // pile up, and Remove can't pick out a single one.
    if (key)
        for (auto& [k, h] : handlers_)
            if (k == key) {
                h = std::move(handler);
                return;
            }
    handlers_.emplace_back(key, std::move(handler));
}

void UiSignal::Set(std::function<void()> handler) {
    handlers_.clear();
    handlers_.emplace_back(nullptr, std::move(handler));
}

void UiSignal::Remove(const void* key) {
    std::erase_if(handlers_, [&](const auto& entry) { return entry.first == key; });
}

void UiSignal::operator()() const {
    if (handlers_.empty()) return;
    // As the copy is what runs, a handler removed during the round is still called in it, and one
    // added waits for the next.
    auto all = handlers_; // a handler may add and remove handlers
    for (const auto& [key, handler] : all) handler();
}

// --- life and place in the tree ---

UiObject::UiObject() = default;

UiObject::~UiObject() {
    // Lets the holder that raised this object drop it, before the pointer goes stale.
    if (raisedBy_) raisedBy_->Raise(nullptr);
    // Set before leaving the tree, so that a Dispose called on the way does nothing.
    disposed_ = true;
    RemoveFromParent();
    UiRoot::Gone(this);
}

void UiObject::RemoveFromParent() {
    if (parent_) parent_->RemoveChild(this);
}

// A second call does nothing. The order counts: the object is out of the tree before the root lets
// go of it and takes it over for freeing.
void UiObject::Dispose() {
    if (disposed_) return;
    disposed_ = true;
    RemoveFromParent();
    UiRoot::I().LetGo(*this);
    UiRoot::I().FreeLater(this);
}

bool UiObject::OnRoot() const {
    const UiObject* top = this;
    while (top->parent_) top = top->parent_;
    return top == UiRoot::Current();
}

// An object is in itself, too.
bool UiObject::IsIn(const UiObject& holder) const {
    const UiObject* at = this;
    while (at && at != &holder) at = at->parent_;
    return at;
}

// Looks at the object and its group, not at its holders; ActiveInHierarchy does that.
bool UiObject::Shown() const {
    if (!visible_ || hiddenBy_ || asleep) return false;
    if (group.empty() || !parent_) return true;
    const UiObject* holder = parent_->Find(group);
    // A group that isn't found hides nothing. Groups may lie in groups but must not form a ring,
    // as each asks the next.
    return !holder || holder == this || holder->Shown();
}

bool UiObject::ActiveInHierarchy() const {
    for (const UiObject* object = this; object; object = object->parent_) {
        if (!object->Shown()) return false;
        // A tree that isn't attached to the root is never active, however visible its parts are.
        if (!object->parent_) return object == UiRoot::Current();
    }
    return false;
}

std::string UiObject::Path() const {
    // Starts below the root, so a window's path is its bare name.
    if (!parent_ || parent_ == UiRoot::Current()) return name;
    std::string above = parent_->Path();
    return above.empty() ? name : above + "/" + name;
}

void UiObject::SetSortOrder(int order) {
    if (sortOrder_ == order) return;
    sortOrder_ = order;
    if (parent_) parent_->SortChild(this);
}

// --- place and size ---

void UiObject::SetPosition(float x, float y) {
    x_ = x;
    y_ = y;
}

void UiObject::SetSize(float width, float height) {
    // Without a change SizeChanged isn't called; this also ends the round when a layout sets the
    // size it already has.
    if (width == width_ && height == height_) return;
    float oldWidth = width_, oldHeight = height_;
    width_ = width;
    height_ = height;
    SizeChanged(oldWidth, oldHeight);
}

void UiObject::SetScale(float x, float y) {
    scaleX_ = x;
    scaleY_ = y;
}

void UiObject::SetPivot(float x, float y, bool asAnchor) {
    pivotX_ = x;
    pivotY_ = y;
    pivotIsAnchor_ = asAnchor;
}

void UiObject::Center() {
    pinX_ = pinY_ = UiPin::Center;
    if (!parent_) return;
    // With an anchor the position means that point and not the left top corner. A width of 200 in
    // 600, anchored at its middle, gets x = 200 + 100 = 300.
    float ax = pivotIsAnchor_ ? pivotX_ * width_ : 0, ay = pivotIsAnchor_ ? pivotY_ * height_ : 0;
    SetPosition((parent_->Width() - width_) / 2 + ax, (parent_->Height() - height_) / 2 + ay);
}

void UiObject::MakeFullScreen() {
    pinX_ = pinY_ = UiPin::Stretch;
    SetPosition(0, 0);
    const UiObject& area = parent_ ? static_cast<UiObject&>(*parent_) : UiRoot::I();
    SetSize(area.Width(), area.Height());
}

// Scales and turns around the pivot. At x = 100, 200 wide, pivot 0.5 and scale 2, the pivot stays
// at 200 and the object covers 0 to 400; as an anchor the same pivot lies at 100, which gives -100
// to 300. The shift is added here and leaves x_ and y_ alone.
Affine UiObject::LocalMatrix() const {
    float px = pivotX_ * width_, py = pivotY_ * height_;
    float left = x_ + shiftX_, top = y_ + shiftY_;
    if (pivotIsAnchor_) left -= px, top -= py;
    if (scaleX_ == 1 && scaleY_ == 1 && rotation_ == 0 && pressScale_ == 1) return Affine::Move(left, top);
    Affine m = Affine::Place({left + px, top + py}, rotation_, {scaleX_, scaleY_}) * Affine::Move(-px, -py);
    if (pressScale_ == 1) return m;
    // The press scale works around the middle whatever the pivot is, so a pressed object shrinks
    // or grows in place.
    return m * Affine::Move(width_ / 2, height_ / 2) * Affine::Scale(pressScale_, pressScale_) *
           Affine::Move(-width_ / 2, -height_ / 2);
}

Rect UiObject::Box() const { return LocalMatrix().Bounds(Reach(false)); }

Affine UiObject::RootMatrix() const {
    Affine m = LocalMatrix();
    for (const UiComponent* above = parent_; above; above = above->Parent()) {
        if (above == UiRoot::Current()) break;
        // Each holder's scrolling is taken off before its own matrix applies. The root's matrix
        // stays out, so results are in root units.
        m = above->LocalMatrix() * Affine::Move(-above->ScrollX(), -above->ScrollY()) * m;
    }
    return m;
}

void UiObject::DrawIn(Renderer& renderer, const Affine& world, float alpha) {
    if (greyness_ <= 0) return Draw(renderer, world, alpha);
    // Greys afterwards all that was drawn from this mark on, so children are included without
    // knowing of it.
    size_t from = renderer.Drawn();
    Draw(renderer, world, alpha);
    renderer.Grey(from, greyness_);
}

// p is in the object's own units, before scale and rotation.
UiObject* UiObject::HitTest(Vec2 p) { return Solid() && Rect{0, 0, width_, height_}.Contains(p) ? this : nullptr; }

// --- properties ---

void UiObject::SetProp(UiProp prop, const UiValue& value) {
    switch (prop) {
    case UiProp::X: SetX(value.n[0]); break;
    case UiProp::Y: SetY(value.n[0]); break;
    case UiProp::Width: SetWidth(value.n[0]); break;
    case UiProp::Height: SetHeight(value.n[0]); break;
    case UiProp::ShiftX: shiftX_ = value.n[0]; break;
    case UiProp::ShiftY: shiftY_ = value.n[0]; break;
    case UiProp::Scale: SetScale(value.n[0], value.n[1]); break;
    case UiProp::Rotation: SetRotation(value.n[0]); break;
    case UiProp::Alpha: SetAlpha(value.n[0]); break;
    case UiProp::Visible: SetVisible(value.n[0] != 0); break;
    case UiProp::Grey: SetGrey(value.n[0]); break;
    case UiProp::Touch: SetTouchable(value.n[0] != 0); break;
    // Properties of other kinds are passed over here; subclasses override SetProp for theirs.
    default: break;
    }
}

UiValue UiObject::GetProp(UiProp prop) const {
    switch (prop) {
    case UiProp::X: return x_;
    case UiProp::Y: return y_;
    case UiProp::Width: return width_;
    case UiProp::Height: return height_;
    case UiProp::ShiftX: return shiftX_;
    case UiProp::ShiftY: return shiftY_;
    case UiProp::Scale: return {scaleX_, scaleY_};
    case UiProp::Rotation: return rotation_;
    case UiProp::Alpha: return alpha_;
    case UiProp::Visible: return float(visible_);
    case UiProp::Grey: return greyness_;
    case UiProp::Touch: return float(touchable_);
    default: return {};
    }
}

static UiPin ParsePin(const char* text, const char* start, const char* end) {
    // Both sides named, as in "left right", means stretched; neither means the start.
    bool toStart = strstr(text, start), toEnd = strstr(text, end);
    if (toStart && toEnd) return UiPin::Stretch;
    return toEnd ? UiPin::End : UiPin::Start;
}

bool UiObject::Knows(std::string_view attribute) const {
    // Covers more than Read below takes: "style", "src", "show" and "picks" are accepted here but
    // not read there.
    return UiPropByName(std::string(attribute).c_str()) != UiProp::None ||
           IsOneOf(attribute, {"name", "group", "data", "solid", "costly", "order", "drag", "dragsThrough", "pin", "pivot",
                               "anchor", "style", "src", "show", "picks"});
}

void UiObject::Read(const pugi::xml_node& node) {
    if (auto a = node.attribute("name")) name = a.value();
    if (auto a = node.attribute("group")) group = a.value();
    if (auto a = node.attribute("data")) data = a.value();
    if (auto a = node.attribute("solid")) solid_ = a.as_bool();
    if (auto a = node.attribute("order")) sortOrder_ = a.as_int();
    if (auto a = node.attribute("drag")) draggable = a.as_bool();
    if (auto a = node.attribute("costly")) costly = a.as_bool();
    if (auto a = node.attribute("dragsThrough")) dragsThrough = a.as_bool();
    if (auto a = node.attribute("pin")) {
        const char* pin = a.value();
        pinX_ = ParsePin(pin, "left", "right");
        pinY_ = ParsePin(pin, "top", "bottom");
        // These come after the sides and override them: "right middle" pins x to the end and y to
        // the centre, and "fill" wins over all.
        if (strstr(pin, "center")) pinX_ = UiPin::Center;
        if (strstr(pin, "middle")) pinY_ = UiPin::Center;
        if (strstr(pin, "fill")) pinX_ = pinY_ = UiPin::Stretch;
    }
    if (auto a = node.attribute("pivot")) {
        UiValue pivot = ParseUiValue(UiProp::Scale, a.value());
        SetPivot(pivot.n[0], pivot.n[1], pivotIsAnchor_);
    }
    // Read after `pivot`, so an anchor wins if both are given.
    if (auto a = node.attribute("anchor")) { // the position means this point of the object
        UiValue pivot = ParseUiValue(UiProp::Scale, a.value());
        SetPivot(pivot.n[0], pivot.n[1], true);
    }
    // Width and height go in together, so SizeChanged runs once; a missing one keeps its present
    // value. The loop below therefore skips both.
    if (node.attribute("w") || node.attribute("h"))
        SetSize(node.attribute("w").as_float(width_), node.attribute("h").as_float(height_));
    for (const pugi::xml_attribute& a : node.attributes()) {
        UiProp prop = UiPropByName(a.name());
        // SetProp is virtual, so this loop also sets the properties that a subclass adds.
        if (prop != UiProp::None && prop != UiProp::Width && prop != UiProp::Height) SetProp(prop, ParseUiValue(prop, a.value()));
    }
}

// --- problems ---

static std::vector<std::string> problems;

void UiProblems::Report(const std::string& problem) {
    // Each text is logged once until Clear, so a problem met again and again doesn't flood the
    // log.
    if (std::find(problems.begin(), problems.end(), problem) != problems.end()) return;
    problems.push_back(problem);
    QLog::LogError("ui: " + problem);
}

const std::vector<std::string>& UiProblems::All() { return problems; }

void UiProblems::Clear() { problems.clear(); }
