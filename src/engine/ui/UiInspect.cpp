/*
 * Looks at the live object tree from outside: finds objects by path, lists the visible ones, tells
 * what keeps a tap from one, and checks a window's layout. Paths are resolved downwards by
 * NamedChildren and Follow and written upwards by PathOf; the verdict on a tap comes from
 * WhyNoTap, which asks the root's own HitTest. ScreenRect scales places to the screen, while the
 * layout check stays in root units. uiPreview instead changes the tree, putting one package item
 * on a component of its own.
 */
#include "engine/ui/UiInspect.h"
#include "engine/ui/Ui.h"

#include <algorithm>
#include <sstream>

static UiComponent* AsComponent(UiObject* object) { return dynamic_cast<UiComponent*>(object); }

// Children by the names that paths use: a nameless holder gives way to its own children.
static std::vector<std::pair<std::string, UiObject*>> NamedChildren(UiComponent& parent) {
    std::vector<std::pair<std::string, UiObject*>> found;
    for (int i = 0; i < parent.ChildCount(); i++) {
        UiObject* child = parent.ChildAt(i);
        if (child->name.empty() && AsComponent(child)) {
            auto inner = NamedChildren(*AsComponent(child));
            found.insert(found.end(), inner.begin(), inner.end());
        } else {
            found.emplace_back(child->name, child);
        }
    }
    // Three siblings "Row" become "Row[0]", "Row[1]" and "Row[2]": the later ones are renamed
    // while the first is compared, and the first gets its [0] once a twin was found. A name
    // without a twin stays bare.
    for (size_t i = 0; i < found.size(); i++) {
        std::string name = found[i].first;
        int place = 0;
        for (size_t j = i + 1; j < found.size(); j++)
            if (found[j].first == name) found[j].first = name + "[" + std::to_string(++place) + "]";
        if (place) found[i].first = name + "[0]";
    }
    return found;
}

// Takes one step of the path per call and goes back if it leads nowhere: when "a/b" finds no b in
// the first a, the next a is tried.
static UiObject* Follow(UiComponent& from, const std::string& path) {
    size_t slash = path.find('/');
    std::string first = path.substr(0, slash);
    for (auto& [name, child] : NamedChildren(from)) {
        // Both the numbered and the plain name count, so "Row" meets the first of several rows and
        // "Row[2]" exactly one.
        if (name != first && child->name != first) continue;
        if (slash == std::string::npos) return child;
        if (UiComponent* inner = AsComponent(child))
            if (UiObject* found = Follow(*inner, path.substr(slash + 1))) return found;
    }
    return nullptr;
}

// The first shown object of that name anywhere, else a hidden one.
static UiObject* Search(UiComponent& from, const std::string& path, bool shown) {
    // The whole path is tried from this component before any deeper one, so a match close to the
    // start wins. With shown set, a hidden match doesn't end the search.
    if (UiObject* found = Follow(from, path); found && (!shown || found->ActiveInHierarchy())) return found;
    for (int i = from.ChildCount() - 1; i >= 0; i--)
        if (UiComponent* inner = AsComponent(from.ChildAt(i)))
            if (UiObject* found = Search(*inner, path, shown)) return found;
    return nullptr;
}

// Climbs to the root, whose own name is left out, as are nameless holders. No [n] is added here,
// so twins get the same path.
static std::string PathOf(const UiObject* object) {
    UiComponent* parent = object->Parent();
    if (!parent) return "";
    std::string above = PathOf(parent);
    if (object->name.empty()) return above;
    return above.empty() ? object->name : above + "/" + object->name;
}

static Rect ScreenRect(const UiObject& object) {
    float scale = UiRoot::I().Scale();
    // RootMatrix ends in root units; the root's scale makes them screen units. For a turned object
    // this is the box around it.
    return (Affine::Scale(scale, scale) * object.RootMatrix()).Bounds({0, 0, object.Width(), object.Height()});
}

// Gives the first reason that applies, or "" if the tap arrives. `middle` is set in every case, as
// the checks below need it.
static std::string WhyNoTap(UiObject* object, Vec2& middle) {
    Rect rect = ScreenRect(*object);
    middle = {rect.x + rect.w / 2, rect.y + rect.h / 2};
    // Nearest first: the reason names the object itself or the closest holder to blame. The root
    // is left out.
    for (const UiObject* at = object; at && at != UiRoot::Current(); at = at->Parent()) {
        if (!at->Shown()) return at == object ? "hidden" : "hidden by " + PathOf(at);
        if (at->Alpha() <= 0) return at == object ? "invisible" : "invisible by " + PathOf(at);
        if (!at->Touchable()) return at == object ? "untouchable" : "untouchable by " + PathOf(at);
    }
    if (!object->OnRoot()) return "not on the screen";
    // FromScreen takes back the scale of ScreenRect, as HitTest and the root's width and height
    // are in root units.
    Vec2 p = UiRoot::I().FromScreen(middle);
    if (!Rect{0, 0, UiRoot::I().Width(), UiRoot::I().Height()}.Contains(p)) return "outside the screen";
    UiObject* hit = UiRoot::I().HitTest(p);
    // A hit on something inside the object counts as a hit on it.
    if (hit && hit->IsIn(*object)) return "";
    if (!hit || hit == UiRoot::Current()) return "takes no taps";
    for (UiObject* at = object; at; at = at->Parent()) // a text on a button: the button gets the tap
        if (at == hit && at != UiRoot::Current()) return "";
    return "covered by " + PathOf(hit);
}

UiTarget uiFind(const std::string& path) {
    UiTarget target;
    target.object = Search(UiRoot::I(), path, true);
    // A hidden object is the second choice: it is still returned, so that the problem can say what
    // hides it.
    if (!target.object) target.object = Search(UiRoot::I(), path, false);
    if (!target.object) target.problem = "no such object";
    else target.problem = WhyNoTap(target.object, target.middle);
    // Asked just for a tap that would arrive. Without an object the problem is set, and the unset
    // middle is never used.
    target.tooSoon = target.problem.empty() && UiRoot::I().IsTooSoon(UiRoot::I().FromScreen(target.middle));
    return target;
}

static void List(UiObject* object, const std::string& path, std::vector<UiInfo>& out) {
    // What is hidden or fully transparent leaves the list together with all below it.
    if (!object->Shown() || object->Alpha() <= 0) return;
    UiInfo info;
    Rect rect = ScreenRect(*object);
    Vec2 middle;
    info.path = path;
    info.kind = object->Kind();
    info.text = object->ShownText();
    if (auto* image = dynamic_cast<UiImage*>(object)) info.picture = image->Url();
    if (auto* text = dynamic_cast<UiText*>(object)) info.letters = text->LetterSize();
    info.x = rect.x, info.y = rect.y, info.w = rect.w, info.h = rect.h;
    info.touchable = WhyNoTap(object, middle).empty();
    UiComponent* component = AsComponent(object);
    if (component)
        for (const UiController& controller : component->Controllers())
            info.pages += (info.pages.empty() ? "" : " ") + controller.name + "=" + std::to_string(controller.Page());
    out.push_back(info);
    if (!component) return;
    for (auto& [name, child] : NamedChildren(*component))
        if (!name.empty()) List(child, path + "/" + name, out);
}

std::vector<UiInfo> uiTree(const std::string& path) {
    std::vector<UiInfo> all;
    if (!path.empty()) {
        if (UiObject* object = Search(UiRoot::I(), path, true); object && object->ActiveInHierarchy())
            List(object, PathOf(object), all);
        return all;
    }
    for (auto& [name, child] : NamedChildren(UiRoot::I()))
        if (!name.empty()) List(child, name, all);
    return all;
}

namespace {
struct Tappable {
    UiObject* object;
    Rect place; // what is seen of it
};

struct Crossings {
    std::vector<Tappable> found;
    std::vector<std::string> problems;

    static Rect Common(Rect a, Rect b) {
        const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
        // Width or height come out zero or negative when the two don't meet; callers must test for
        // that.
        return {x, y, std::min(a.x + a.w, b.x + b.w) - x, std::min(a.y + a.h, b.y + b.h) - y};
    }

    // Walks down with what the holders decide: `seen` is the part of the root not clipped away,
    // `scrolls` excuses texts that can be moved into view, and `taps` turns false for good below
    // an untouchable holder.
    void Gather(UiObject* object, Rect seen, bool scrolls, bool taps) {
        if (!object->Shown() || object->Alpha() <= 0) return;
        const Rect whole = object->RootMatrix().Bounds({0, 0, object->Width(), object->Height()}), place = Common(whole, seen);
        taps = taps && object->Touchable();
        const bool answers = dynamic_cast<UiButton*>(object) || !object->onClick.Empty() || dynamic_cast<UiSlider*>(object);
        if (taps && answers && place.w > 0 && place.h > 0) found.push_back({object, place});
        auto* text = dynamic_cast<UiText*>(object);
        // Tested on the whole text, not on its clipped place, and just sideways, with one unit of
        // tolerance.
        if (text && !text->GetText().empty() && !scrolls && (whole.x < -1 || whole.x + whole.w > UiRoot::I().Width() + 1))
            problems.push_back(PathOf(object) + " leaves the screen");
        auto* component = AsComponent(object);
        if (!component) return;
        // Changed after the component's own place was taken, so clipping narrows the children
        // alone.
        if (component->Clips()) seen = place;
        for (int i = 0; i < component->ChildCount(); i++)
            Gather(component->ChildAt(i), seen, scrolls || component->Scrolls() || whole.w > UiRoot::I().Width() * 1.5f, taps);
    }

    void Compare(const Tappable& a, const Tappable& b) {
        constexpr float Touching = 12; // rounded corners and shadows may meet
        const Rect both = Common(a.place, b.place);
        // A holder and what lies inside it are meant to share their place.
        if (both.w <= Touching || both.h <= Touching || b.object->IsIn(*a.object) || a.object->IsIn(*b.object)) return;
        // True if the common part covers nearly all of r. Two buttons of 100 x 80, the second 60
        // further right, share 40 x 80; 40 is not above 100 - 24, so neither holds the other and
        // the overlap is reported. An icon of 64 x 64 wholly on a card passes, as 64 is above 40.
        auto holds = [&](Rect r) { return both.w > r.w - 2 * Touching && both.h > r.h - 2 * Touching; };
        if (holds(a.place) || holds(b.place)) return;
        problems.push_back(PathOf(a.object) + " and " + PathOf(b.object) + " overlap by " + std::to_string(int(both.w)) + " x " +
                           std::to_string(int(both.h)));
    }
};
} // namespace

std::vector<std::string> uiCrossings(UiComponent& window) {
    Crossings crossings;
    crossings.Gather(&window, {0, 0, UiRoot::I().Width(), UiRoot::I().Height()}, false, true);
    // Each pair is compared once, the one gathered earlier first.
    for (size_t i = 0; i < crossings.found.size(); i++)
        for (size_t j = 0; j < i; j++) crossings.Compare(crossings.found[j], crossings.found[i]);
    return crossings.problems;
}

bool uiPreview(const std::string& what) {
    std::istringstream words(what);
    std::string item;
    words >> item;
    UiPackage::Forget(); // edited files show at once
    UiComponent* component = UiPackage::CreateByUrl(item);
    // Left before the last preview is disposed of, so a wrong name leaves that one standing.
    if (!component) return false;
    UiRoot& root = UiRoot::I();
    if (UiObject* last = root.Find("Preview")) last->Dispose();
    auto* desk = new UiComponent; // over everything else, which stays as it is
    desk->name = "Preview";
    desk->SetSortOrder(30000);
    desk->SetRenderLayer(Layer::Top);
    // Added before it is sized: MakeFullScreen takes the parent's size, and Center does no placing
    // without a parent. The same order holds for the children below.
    root.AddChild(desk);
    desk->MakeFullScreen();
    auto* back = new UiGraph;
    back->SetColor(Color::Hex("#5B4AAE"));
    // Solid, so that it answers hit tests over its whole area.
    back->SetSolid(true);
    desk->AddChild(back);
    back->MakeFullScreen();
    desk->AddChild(component);
    component->Width() >= UiRoot::DesignWidth ? component->MakeFullScreen() : component->Center();
    component->SetVisible(true);
    for (std::string page; words >> page;) {
        size_t equals = page.find('=');
        UiController* controller = equals == page.npos ? nullptr : component->FindController(page.substr(0, equals));
        if (!controller) continue;
        const std::string wanted = page.substr(equals + 1);
        // "type=money" picks a page by name, "txt_color=1" by number; nothing after the sign
        // counts as number 0. Words without "=" or with an unknown controller are skipped.
        if (wanted.find_first_not_of("0123456789") == wanted.npos) controller->SetPage(atoi(wanted.c_str()));
        else controller->SetPage(std::string_view(wanted));
    }
    return true;
}
