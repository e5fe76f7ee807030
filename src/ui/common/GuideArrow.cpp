#include "ui/common/GuideArrow.h"
#include "core/constants/GameCfg.h"
#include "ui/UIConfig.h"
#include "ui/UIManager.h"
#include <algorithm>
#include <utility>

REGISTER_COMPONENT(GuideArrow)

static const float unit = 100; // world units to pixels

void GuideArrow::OnBuilt() {
    SetTouchable(false);
    node = Need<UiGraph>("node");
    arrowSpr = static_cast<SpriteNode*>(node->SetNode(std::make_unique<SpriteNode>("game/guide/guide_arrow")));

    auto moveY = [this](float y) { arrowSpr->position.y = y; };
    auto scaleX = [this](float s) { arrowSpr->scale.x = s; };
    _fallSequence = Tween::Sequence();
    _fallSequence.Append(-GameCfg::FallDownHeight * unit, 0, GameCfg::FallDownTime, moveY)
        .Join(GameCfg::ArrowScale, 1, GameCfg::FallDownTime,
              [this](float s) {
                  arrowSpr->scale = {s, s};
                  SetAlpha(std::min(GameCfg::ArrowScale - s, 1.f)); // it starts too big to be there at once
              })
        .Then([this] { PlayUpDown(); })
        .Bind(lifetime)
        .Keep()
        .Pause();
    // Squashes twice at the low point, then rises back.
    _upDownSequence = Tween::Sequence();
    _upDownSequence.Append(0, 30, 0.4f, moveY).Join(1, 0.9f, 0.4f, scaleX);
    _upDownSequence.Append(30, 50, 0.2f, moveY).Join(0.9f, 0.75f, 0.2f, scaleX);
    _upDownSequence.Append(50, 30, 0.2f, moveY).Join(0.75f, 0.9f, 0.2f, scaleX);
    _upDownSequence.Append(30, 50, 0.2f, moveY).Join(0.9f, 0.75f, 0.2f, scaleX);
    _upDownSequence.Wait(0.05f).Append(50, 0, 0.75f, moveY).Join(0.75f, 1, 0.75f, scaleX);
    _upDownSequence.Loop().Bind(lifetime).Keep().Pause();
}

void GuideArrow::OnShow() {
    arrowSpr->position = {0, -GameCfg::FallDownHeight * unit};
    arrowSpr->scale = {GameCfg::ArrowScale, GameCfg::ArrowScale};
    PlayAnimate();
    SetVisible(false); // until it leads
    UiRoot::I().StartTicking(this);
}

GuideArrow::~GuideArrow() {
    std::erase(pointing, this);
    HideLine();
}

bool GuideArrow::Tick(float dt) {
    if (!Parent()) return false;
    bool leads = this == Leading();
    if (leads && !Visible()) PlayAnimate();
    SetVisible(leads);
    if (leads && !lineKey.empty()) ShowLine(dt);
    else HideLine();
    return true;
}

static const UiObject* windowOf(const UiObject* object) {
    while (object->Parent() != UiRoot::Current()) object = object->Parent();
    return object;
}

const GuideArrow* GuideArrow::Leading() {
    const GuideArrow* best = nullptr;
    int highest = -1;
    for (auto* arrow : pointing) {
        const UiObject* window = arrow->Parent();
        if (!window || !window->ActiveInHierarchy()) continue;
        const Vec2 tip = arrow->LocalToRoot({arrow->Width() / 2, arrow->Height()});
        if (tip.x < 0 || tip.x > UiRoot::I().Width() || tip.y < 0 || tip.y > UiRoot::I().Height()) continue; // scrolled away
        int order = UiRoot::I().ChildIndex(windowOf(window));
        if (order >= highest) highest = order, best = arrow; // in one window the latest: the next step
    }
    return best;
}

void GuideArrow::Say(FuncGuideType guide) { lineKey = "guide_line_" + std::to_string(int(guide)); }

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
bool GuideArrow::IsBelowBar() const {
    const UiObject* map = Parent();
    while (map && !map->dragsThrough) map = map->Parent();
    const UiObject* hit = map ? UiRoot::I().Below(LocalToRoot({Width() / 2, Height()})) : nullptr;
    return hit && !hit->IsIn(*map);
}

bool GuideArrow::MakeLine() {
    line = dynamic_cast<UiLabel*>(UiPackage::Create("01_common", "GuideLine"));
    if (!line) return false;
    lineAlive = line->lifetime.Watch();
    line->name = "GuideLine";
    line->SetTitleKey(lineKey);
    line->SetAlpha(0);
    lineTime = lineRests = 0;
    return true;
}

// It lies above the whole window, whatever the arrow's button is behind.
void GuideArrow::ShowLine(float dt) {
    constexpr float Appears = 0.2f, Reading = 8;
    if (lineAlive.expired() && !MakeLine()) return;
    const bool isRead = lineTime >= GameCfg::FallDownTime + Reading;
    if (isRead && line->Alpha() <= 0) return;
    auto& root = UiRoot::I();
    auto* window = windowOf(this);
    line->SetRenderLayer(window->RenderLayer()); // it is blurred with the window
    line->SetSortOrder(window->SortOrder());
    if (root.ChildIndex(line) < root.ChildIndex(window)) root.AddChildAt(line, root.ChildIndex(window) + 1);

    auto* top = UIManager::I().GetTopShownUI();
    const bool covered = top && top != window && top->GetUIType() == UIType::Pop; // nobody reads it
    buttons.clear();
    if (!covered) findButtons(root, buttons);
    if (!covered && line->Alpha() <= 0) { // not while the mine moves below it
        const Vec2 room = FindRoom();
        lineRests = std::exchange(linePlace, room) == room ? lineRests + dt : 0;
    }
    const Vec2 at = LocalToRoot() + linePlace;
    line->SetPosition(at.x, at.y);

    if (!covered && (CoversButtons(at) || IsBelowBar())) lineRests = 0; // it goes, and comes where there is room then
    else if (!covered) lineTime += dt;
    const bool hasLanded = lineTime >= GameCfg::FallDownTime; // the arrow
    float full = hasLanded && lineRests >= Appears && !isRead ? 1 : 0;
    for (const UiObject* above = Parent(); above; above = above->Parent()) full *= above->Alpha();
    const float step = dt / Appears;
    line->SetAlpha(std::clamp(full, line->Alpha() - step, line->Alpha() + step));
}

// From the arrow's corner to the nearest place where the line covers nothing that can be tapped: beside the arrow, below what
// it points at, or above.
Vec2 GuideArrow::FindRoom() const {
    constexpr float Gap = 4, Step = 16, Farthest = 352;
    const float width = line->Width(), height = line->Height();
    const Vec2 from = LocalToRoot(), to = LocalToRoot({Width(), Height()});
    const float middle = std::clamp((from.x + to.x - width) / 2, 0.f, UiRoot::I().Width() - width);
    auto* target = dynamic_cast<UiButton*>(Parent());
    const float below = target ? target->LocalToRoot({0, target->Height()}).y : to.y;
    for (float away = 0; away <= Farthest; away += Step) {
        for (float aside = 0; aside <= away; aside += Step)
            for (const float x : {to.x + Gap + aside, from.x - Gap - width - aside})
                if (const Vec2 at{x, from.y - away + aside}; !CoversButtons(at)) return at - from;
        for (const float y : {below + Gap + away, from.y - Gap - height - away})
            if (const Vec2 at{middle, y}; !CoversButtons(at)) return at - from;
    }
    return linePlace;
}

bool GuideArrow::CoversButtons(Vec2 at) const {
    const Vec2 end = at + Vec2{line->Width(), line->Height()};
    const bool onScreen = at.x >= 0 && at.y >= 0 && end.x <= UiRoot::I().Width() && end.y <= UiRoot::I().Height();
    return !onScreen || std::ranges::any_of(buttons, [&](const Rect& button) {
        return at.x < button.x + button.w && button.x < end.x && at.y < button.y + button.h && button.y < end.y;
    });
}

void GuideArrow::HideLine() {
    if (!lineAlive.expired()) line->Dispose();
    lineAlive.reset();
}

void GuideArrow::PlayUpDown() { _upDownSequence.Restart(); }

GuideArrow* GuideArrow::Create(UiComponent* target, float x, float y) {
    auto* arrow = UIConfig::Create<GuideArrow>();
    if (!arrow) arrow = new GuideArrow, arrow->OnBuilt();
    pointing.push_back(arrow);
    target->AddChild(arrow);
    arrow->SetPosition(x, y);
    arrow->OnShow();
    return arrow;
}

void GuideArrow::RemoveArrow(GuideArrow*& arrow) {
    if (!arrow) return;
    arrow->HideLine();
    std::exchange(arrow, nullptr)->Dispose();
}

void GuideArrow::Point(GuideArrow*& arrow, UiComponent* target, bool due) {
    if (due == (arrow != nullptr)) return;
    if (due) arrow = Create(target, target->Width() / 2, -30);
    else RemoveArrow(arrow);
}
