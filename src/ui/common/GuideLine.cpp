#include "ui/common/GuideLine.h"
#include "core/Clock.h"
#include "core/Reset.h"
#include "core/constants/GameCfg.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include "ui/UIManager.h"
#include <algorithm>
#include <map>
#include <utility>

REGISTER_COMPONENT(GuideLine)

// What this player has read of a sentence, in all the times that its arrow came.
struct Told {
    float seconds = 0;
    double restsUntil = 0; // frame time
    void Read(float dt) {
        constexpr float Enough = 4;
        constexpr double Rest = 15 * 60;
        if (Clock::time() < restsUntil) return; // it is still there
        seconds += dt;
        if (seconds >= Enough) *this = {0, Clock::time() + Rest};
    }
};
static Told& told(FuncGuideType guide) {
    static std::map<std::pair<int, FuncGuideType>, Told> all;
    static const OnReset reset([] { all.clear(); });
    return all[{LocalData::Changes().player, guide}];
}

GuideLine* GuideLine::Create(FuncGuideType guide) {
    auto* line = Clock::time() < told(guide).restsUntil ? nullptr : UIConfig::Create<GuideLine>();
    if (!line) return nullptr;
    line->guide = guide;
    line->SetTitleKey("guide_line_" + std::to_string(int(guide)));
    line->SetAlpha(0);
    return line;
}

const UiObject& GuideLine::WindowOf(const UiObject& object) {
    const UiObject* window = &object;
    while (window->Parent() != UiRoot::Current()) window = window->Parent();
    return *window;
}

// Where buttons and bars lie on the screen.
static void findButtons(const UiObject& object, std::vector<Rect>& buttons) {
    if (!object.Shown() || !object.Touchable() || object.Alpha() <= 0 || object.asleep) return;
    auto* component = dynamic_cast<const UiComponent*>(&object);
    const bool isBar = dynamic_cast<const UiImage*>(&object) && object.Solid();
    if (isBar || dynamic_cast<const UiButton*>(&object))
        return buttons.push_back(object.RootMatrix().Bounds({0, 0, object.Width(), object.Height()}));
    for (int i = 0; component && i < component->ChildCount(); i++) findButtons(*component->ChildAt(i), buttons);
}

// On the map and in the mine bars pass over the arrow.
static bool isBelowBar(const UiComponent& arrow) {
    const UiObject* map = arrow.Parent();
    while (map && !map->dragsThrough) map = map->Parent();
    const UiObject* hit = map ? UiRoot::I().Below(arrow.LocalToRoot({arrow.Width() / 2, arrow.Height()})) : nullptr;
    return hit && !hit->IsIn(*map);
}

void GuideLine::Follow(const UiComponent& arrow, float dt) {
    constexpr float Appears = 0.2f, Reading = 8;
    const bool isRead = seen >= GameCfg::FallDownTime + Reading;
    if (isRead && Alpha() <= 0) return;
    const UiObject& window = WindowOf(arrow);
    LieAbove(window);

    auto* top = UIManager::I().GetTopShownUI();
    const bool covered = top && top != &window && top->GetUIType() == UIType::Pop; // nobody reads it
    buttons.clear();
    if (!covered) findButtons(UiRoot::I(), buttons);
    if (!covered && Alpha() <= 0) { // not while the mine moves below it
        const Vec2 room = FindRoom(arrow);
        rests = std::exchange(place, room) == room ? rests + dt : 0;
    }
    if (!covered && Alpha() > 0) told(guide).Read(dt);
    const Vec2 at = arrow.LocalToRoot() + place;
    SetPosition(at.x, at.y);

    if (!covered && (CoversButtons(at) || isBelowBar(arrow))) rests = 0; // it goes, and comes where there is room then
    else if (!covered) seen += dt;
    const bool hasLanded = seen >= GameCfg::FallDownTime; // the arrow
    float full = hasLanded && rests >= Appears && !isRead ? 1 : 0;
    for (const UiObject* above = arrow.Parent(); above; above = above->Parent()) full *= above->Alpha();
    const float step = dt / Appears;
    SetAlpha(std::clamp(full, Alpha() - step, Alpha() + step));
}

// The whole of it, whatever the arrow's button is behind.
void GuideLine::LieAbove(const UiObject& window) {
    auto& root = UiRoot::I();
    SetRenderLayer(window.RenderLayer()); // it is blurred with the window
    SetSortOrder(window.SortOrder());
    if (root.ChildIndex(this) < root.ChildIndex(&window)) root.AddChildAt(this, root.ChildIndex(&window) + 1);
}

// From the arrow's corner to the nearest place where the line covers nothing that can be tapped: beside the arrow, below what
// it points at, or above.
Vec2 GuideLine::FindRoom(const UiComponent& arrow) const {
    constexpr float Gap = 4, Step = 16, Farthest = 352;
    const Vec2 from = arrow.LocalToRoot(), to = arrow.LocalToRoot({arrow.Width(), arrow.Height()});
    const float middle = std::clamp((from.x + to.x - Width()) / 2, 0.f, UiRoot::I().Width() - Width());
    auto* target = dynamic_cast<UiButton*>(arrow.Parent());
    const float below = target ? target->LocalToRoot({0, target->Height()}).y : to.y;
    for (float away = 0; away <= Farthest; away += Step) {
        for (float aside = 0; aside <= away; aside += Step)
            for (const float x : {to.x + Gap + aside, from.x - Gap - Width() - aside})
                if (const Vec2 at{x, from.y - away + aside}; !CoversButtons(at)) return at - from;
        for (const float y : {below + Gap + away, from.y - Gap - Height() - away})
            if (const Vec2 at{middle, y}; !CoversButtons(at)) return at - from;
    }
    return place;
}

bool GuideLine::CoversButtons(Vec2 at) const {
    const Vec2 end = at + Vec2{Width(), Height()};
    const bool onScreen = at.x >= 0 && at.y >= 0 && end.x <= UiRoot::I().Width() && end.y <= UiRoot::I().Height();
    return !onScreen || std::ranges::any_of(buttons, [&](const Rect& button) {
        return at.x < button.x + button.w && button.x < end.x && at.y < button.y + button.h && button.y < end.y;
    });
}
