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

// It lies above the whole window, whatever the arrow's button is behind.
void GuideArrow::ShowLine(float dt) {
    constexpr float Gap = 4, Appears = 0.2f, Reading = 8;
    auto& root = UiRoot::I();
    auto* window = windowOf(this);
    if (lineAlive.expired()) {
        line = dynamic_cast<UiLabel*>(UiPackage::Create("01_common", "GuideLine"));
        if (!line) return;
        lineAlive = line->lifetime.Watch();
        line->name = "GuideLine";
        line->SetTitleKey(lineKey);
        lineTime = 0;
    }
    line->SetRenderLayer(window->RenderLayer()); // it is blurred with the window
    line->SetSortOrder(window->SortOrder());
    if (root.ChildIndex(line) < root.ChildIndex(window)) root.AddChildAt(line, root.ChildIndex(window) + 1);
    Rect arrow = {LocalToRoot().x, LocalToRoot().y, LocalToRoot({Width(), 0}).x - LocalToRoot().x, 0};
    bool fits = arrow.x + arrow.w + Gap + line->Width() <= root.Width();
    line->SetPosition(fits ? arrow.x + arrow.w + Gap : arrow.x - Gap - line->Width(), arrow.y);

    // On the map it goes below the bars with its arrow.
    const UiObject* map = Parent();
    while (map && !map->dragsThrough) map = map->Parent();
    auto onBar = [&](float y) {
        const UiObject* hit = map ? root.HitTest({line->X() + line->Width() / 2, y}) : nullptr;
        return hit && hit->IsIn(*window) && !hit->IsIn(*map);
    };
    const bool below = onBar(line->Y()) || onBar(line->Y() + line->Height());
    auto* top = UIManager::I().GetTopShownUI();
    const bool covered = top && top != window && top->GetUIType() == UIType::Pop;
    if (!below && !covered) lineTime += dt;               // else nobody reads it
    const float shown = lineTime - GameCfg::FallDownTime; // once the arrow has landed, until it is read: it covers buttons
    float alpha = below ? 0 : std::clamp(std::min(shown, Reading - shown) / Appears, 0.f, 1.f);
    for (const UiObject* above = Parent(); above; above = above->Parent()) alpha *= above->Alpha();
    line->SetAlpha(alpha);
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
