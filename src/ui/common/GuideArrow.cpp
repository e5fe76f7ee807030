#include "ui/common/GuideArrow.h"
#include "core/constants/GameCfg.h"
#include "ui/UIConfig.h"
#include "ui/common/GuideLine.h"
#include <algorithm>
#include <utility>

REGISTER_COMPONENT(GuideArrow)

static const float unit = 100; // world units to pixels
static const float Low = 50;   // so far its tip dips, and "reach" with it

void GuideArrow::OnBuilt() {
    auto arrow = std::make_unique<SpriteNode>("game/guide/guide_arrow");
    arrowSpr = static_cast<SpriteNode*>(Need<UiGraph>("node")->SetNode(std::move(arrow)));

    auto moveY = [this](float y) { arrowSpr->position.y = y; };
    auto scaleX = [this](float s) { arrowSpr->scale.x = s; };
    fallSequence = Tween::Sequence();
    fallSequence.Append(-GameCfg::FallDownHeight * unit, 0, GameCfg::FallDownTime, moveY)
        .Join(GameCfg::ArrowScale, 1, GameCfg::FallDownTime,
              [this](float s) {
                  arrowSpr->scale = {s, s};
                  SetAlpha(std::min(GameCfg::ArrowScale - s, 1.f)); // it starts too big to be there at once
              })
        .Then([this] { upDownSequence.Restart(); })
        .Bind(lifetime)
        .Keep()
        .Pause();
    // Squashes twice at the low point, then rises back.
    upDownSequence = Tween::Sequence();
    upDownSequence.Append(0, 30, 0.4f, moveY).Join(1, 0.9f, 0.4f, scaleX);
    upDownSequence.Append(30, Low, 0.2f, moveY).Join(0.9f, 0.75f, 0.2f, scaleX);
    upDownSequence.Append(Low, 30, 0.2f, moveY).Join(0.75f, 0.9f, 0.2f, scaleX);
    upDownSequence.Append(30, Low, 0.2f, moveY).Join(0.9f, 0.75f, 0.2f, scaleX);
    upDownSequence.Wait(0.05f).Append(Low, 0, 0.75f, moveY).Join(0.75f, 1, 0.75f, scaleX);
    upDownSequence.Loop().Bind(lifetime).Keep().Pause();
}

GuideArrow::~GuideArrow() { std::erase(pointing, this); }

// ---------- at its target ----------

bool GuideArrow::Point(UiComponent* target, bool due, const ArrowPlace& place) {
    const auto own = std::ranges::find(pointing, target, &GuideArrow::Parent);
    if (own == pointing.end()) return due && Create(target, place);
    if (due) (*own)->Stand(place);
    else (*own)->Dispose();
    return false;
}

GuideArrow* GuideArrow::Create(UiComponent* target, const ArrowPlace& place) {
    auto* arrow = UIConfig::Create<GuideArrow>();
    if (!arrow) arrow = new GuideArrow, arrow->OnBuilt();
    pointing.push_back(arrow);
    target->AddChild(arrow);
    arrow->Stand(place);
    arrow->arrowSpr->position = {0, -GameCfg::FallDownHeight * unit};
    arrow->arrowSpr->scale = {GameCfg::ArrowScale, GameCfg::ArrowScale};
    arrow->SetVisible(false); // until it leads
    UiRoot::I().StartTicking(arrow);
    return arrow;
}

void GuideArrow::Stand(const ArrowPlace& there) {
    static constexpr float Turns[] = {0, 0, 90, -90};
    if (there.says != place.says) HideLine();
    place = there;
    SetRotation(Turns[place.way]);
    SetScale(place.scale, place.way == ArrowPlace::Up ? -place.scale : place.scale);
    FollowTarget();
}

void GuideArrow::FollowTarget() {
    SetPosition(Parent()->Width() * place.at.x + place.off.x, Parent()->Height() * place.at.y + place.off.y);
}

// It goes with its target, which may be back at once as another row of its list.
void GuideArrow::OnRootChanged(bool onRoot) {
    UiComponent::OnRootChanged(onRoot);
    if (onRoot) return;
    HideLine();
    Dispose();
}

// ---------- taps ----------

static bool isInButton(const UiObject* target) {
    while (target && !dynamic_cast<const UiButton*>(target)) target = target->Parent();
    return target;
}

static bool isScrolledAway(const UiObject& object, Vec2 p) { // p on the root
    for (const UiComponent* holder = object.Parent(); holder; holder = holder->Parent())
        if (holder->Clips() && !Rect{0, 0, holder->Width(), holder->Height()}.Contains(holder->RootMatrix().Inverse() * p))
            return true;
    return false;
}

// A tap on it means what its tip touches, whatever lies behind it, or the button that it belongs to. Once that has scrolled
// away, what is left of the arrow takes no taps: nobody buys unseen.
UiObject* GuideArrow::HitTest(Vec2 p) {
    const Vec2 tip{Width() / 2, Height() + Low};
    UiObject* hit = UiComponent::HitTest(p);
    if (!hit || isScrolledAway(*this, LocalToRoot(tip))) return nullptr;
    SetTouchable(false); // it lies there itself
    UiObject* touched = Parent()->HitTest(LocalMatrix() * tip);
    SetTouchable(true);
    return touched || !isInButton(Parent()) ? touched : hit;
}

// ---------- the one that is seen ----------

bool GuideArrow::Tick(float dt) {
    if (!Parent()) return false;
    FollowTarget();
    const bool leads = this == Leading();
    if (leads && !Visible()) fallSequence.Restart();
    SetVisible(leads);
    if (!leads || place.says == FuncGuideType{}) return HideLine(), true;
    if (!line) line = GuideLine::Create(place.says);
    if (line) line->Follow(*this, dt);
    return true;
}

const GuideArrow* GuideArrow::Leading() {
    const GuideArrow* best = nullptr;
    int highest = -1;
    for (auto* arrow : pointing) {
        const UiObject* target = arrow->Parent();
        if (!target || !target->ActiveInHierarchy()) continue;
        const Vec2 tip = arrow->LocalToRoot({arrow->Width() / 2, arrow->Height()});
        if (tip.x < 0 || tip.x > UiRoot::I().Width() || tip.y < 0 || tip.y > UiRoot::I().Height()) continue; // scrolled away
        const int order = UiRoot::I().ChildIndex(&GuideLine::WindowOf(*target));
        if (order >= highest) highest = order, best = arrow; // in one window the latest: the next step
    }
    return best;
}

void GuideArrow::HideLine() {
    if (line) std::exchange(line, nullptr)->Dispose();
}
