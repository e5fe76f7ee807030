/*
 * Sends copies of an icon from one point to another. A FlyEffetParam is filled by chained calls
 * and handed to Play, which makes the copies and gives each its own tween: out to a random spot, a
 * slow drift, then on to the goal, where it is disposed of and calls back. Play copies what the
 * flight needs, so the param may be a temporary. ToUI ties this to a CurrencyItem: unless the
 * flight is silent, its number waits from Play on, and the first arrival releases it.
 */
#include "ui/common/FlyEffect.h"
#include "core/Util.h"
#include "core/constants/Sounds.h"
#include "engine/audio/AudioMgr.h"
#include "engine/time/Tween.h"
#include "ui/UIManager.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/ItemIcons.h"

#include <cmath>

static constexpr float TinklePause = 0.07f; // seconds; a shower of coins, no noise

// toPos can copy fromPos because it is declared after it; members are initialised in that order.
FlyEffetParam::FlyEffetParam() : fromPos(UIManager::GRootCenterPos()), toPos(fromPos) {}

FlyEffetParam& FlyEffetParam::Icon(const std::string& url) { return icon = url, *this; }

FlyEffetParam& FlyEffetParam::Icon(int cashType) {
    icon = CashIcon(cashType);
    return *this;
}

FlyEffetParam& FlyEffetParam::From(float x, float y) { return fromPos = {x, y}, *this; }
FlyEffetParam& FlyEffetParam::From(const UiObject* object) { return fromPos = object->LocalToRoot(), *this; }
FlyEffetParam& FlyEffetParam::To(float x, float y) { return toPos = {x, y}, target = nullptr, *this; }

FlyEffetParam& FlyEffetParam::To(const UiObject* object) {
    toPos = object->LocalToRoot();
    target = object;
    targetAlive = object->lifetime.Watch();
    return *this;
}

// Without a shown counter only the icon is set, and the goal stays as it was. The counter is
// released through the one onArrival, so a CallBack set later replaces that, and one set earlier
// is lost.
FlyEffetParam& FlyEffetParam::ToUI(UIId window, int cashType) {
    Icon(cashType);
    UIWindow* shown = UIManager::I().GetShownUI(window);
    CurrencyItem* item = shown && shown->IsShowing() ? shown->GetCashItem(cashType) : nullptr;
    if (!item) return *this;
    counter = item;
    std::weak_ptr<void> alive = item->lifetime.Watch();
    return To(item).CallBack([item, alive] {
        if (!alive.expired()) item->OnFlyCoinEnd();
    });
}

FlyEffetParam& FlyEffetParam::Count(int count) { return itemQuantity = count, *this; }
FlyEffetParam& FlyEffetParam::Distance(float radius) { return centerDistance = radius, *this; }
FlyEffetParam& FlyEffetParam::CallBack(CompleteDelegate callback) { return onArrival = std::move(callback), *this; }
FlyEffetParam& FlyEffetParam::OutTime(float seconds) { return outTime = seconds, *this; }
FlyEffetParam& FlyEffetParam::FlyTime(float seconds) { return flyTime = seconds, *this; }
FlyEffetParam& FlyEffetParam::PauseTime(float seconds) { return midPauseTime = seconds, *this; }
FlyEffetParam& FlyEffetParam::Below() { return below = true, *this; }
FlyEffetParam& FlyEffetParam::Silent() { return silent = true, Below(); }

// A point in the disc, every spot as likely as any other.
static Vec2 RandomInDisc(float radius) {
    // The root makes up for the area growing with the square: a draw of 0.25 gives half the
    // radius, within which lies a quarter of the disc.
    float angle = Util::RandomFloatSimple(0, 6.2831853f), r = radius * std::sqrt(Util::RandomFloatSimple(0, 1));
    return {r * std::cos(angle), r * std::sin(angle)};
}

namespace {
// Where it flies: a point, or something that may move, be scrolled away or leave meanwhile.
struct Goal {
    Vec2 at;
    const UiObject* object;
    std::weak_ptr<void> alive;

    bool HasLeft() const {
        // A dead object is not touched; a living one counts as there only if the way up its
        // parents reaches the root without stopping at one asleep.
        const UiObject* top = alive.expired() ? nullptr : object;
        while (top && top->Parent() && !top->asleep) top = top->Parent();
        return object && top != &UiRoot::I();
    }
    Vec2 Now() const { return object && !HasLeft() ? object->LocalToRoot() : at; }
};
} // namespace

void FlyEffect::Play(const FlyEffetParam& param) {
    // counter is a bare pointer, so the param must be played while that counter still exists.
    if (param.counter && !param.silent) param.counter->AwaitCoins();
    const Goal goal{param.toPos, param.target, param.targetAlive};
    for (int i = 0; i < param.itemQuantity; i++) {
        UiComponent* copy = UiPackage::Create("01_common", "flyComp");
        auto* label = dynamic_cast<UiLabel*>(copy);
        if (!label) {
            delete copy;
            return;
        }
        label->SetIcon(param.icon);
        label->SetTouchable(false);
        label->SetSortOrder(param.below ? UIManager::GetSortOrderByType(UIType::Pop) - 1 : 10000);
        UiRoot::I().AddChild(label);
        if (!param.below) UIManager::I().RefreshUILayer(label);
        Vec2 from = param.fromPos, out = from + RandomInDisc(param.centerDistance);
        // A copy thrown 100 to the right drifts 10 further and 12 down; the 12 moves it even if
        // the radius is 0.
        Vec2 drifted = out + (out - from) * 0.1f + Vec2{0, 12}; // it never hangs still
        label->SetPosition(from.x, from.y);

        auto move = [label, goal](Vec2 a, Vec2 b, float t) {
            label->SetPosition(a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t);
            // The flight doesn't show it again, so the copy stays hidden even if the goal comes
            // back, and lands without a sound.
            if (goal.HasLeft()) label->SetVisible(false);
        };
        CompleteDelegate arrived = param.onArrival;
        bool silent = param.silent;
        Tween::Sequence()
            .Append(
                0, 1, Util::RandomFloat(param.outTime * 0.5f, param.outTime), [=](float t) { move(from, out, t); }, Ease::QuadOut)
            .Append(
                0, 1, param.midPauseTime, [=](float t) { move(out, drifted, t); }, Ease::SineInOut)
            .Append(
                0, 1, Util::RandomFloat(param.flyTime * 0.5f, param.flyTime), [=](float t) { move(drifted, goal.Now(), t); },
                Ease::QuadIn)
            .Then([label, arrived, silent] {
                const bool seen = label->Visible();
                label->Dispose();
                if (!silent && seen) AudioMgr::I().PlaySound(Sounds::Collect, false, TinklePause);
                if (arrived) arrived();
            })
            .Bind(label->lifetime);
    }
}

// Hidden, it still arrives, for whoever waits for that.
void FlyEffect::StayBehind() {
    auto& root = UiRoot::I();
    // Found by name among the root's own children, which takes in confetti, made from the same
    // component.
    for (int i = 0; i < root.ChildCount(); i++)
        if (root.ChildAt(i)->name == "flyComp") root.ChildAt(i)->SetVisible(false);
}
