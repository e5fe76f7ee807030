#include "engine/ui/UiTaps.h"
#include "engine/ui/Ui.h"

#include <algorithm>

static constexpr float Reach = 60;   // so close together are two taps at one place
static constexpr float Pause = 0.4f; // seconds; double taps and impatient ones are faster
static constexpr float Twice = 0.3f; // double taps alone
static constexpr float Seen = 0.7f;  // seconds in which a picture is seen

// --- what a tap would press ---

static bool Answers(const UiObject& object) {
    return dynamic_cast<const UiSlider*>(&object) || dynamic_cast<const UiButton*>(&object) ||
           dynamic_cast<const UiInput*>(&object) || !object.onClick.Empty() || !object.onPress.Empty() || object.longPress.action;
}

static const UiObject* RowAround(const UiObject& object) {
    for (const UiObject* at = &object; at; at = at->Parent())
        if (dynamic_cast<const UiList*>(at->Parent())) return at;
    return nullptr;
}

// Without figures: they change with each tap that buys, and with time.
static void Read(const UiObject& object, std::string& words, bool& figures) {
    if (!object.Shown()) return;
    if (auto* component = dynamic_cast<const UiComponent*>(&object)) {
        for (int i = 0; i < component->ChildCount(); i++) Read(*component->ChildAt(i), words, figures);
        return;
    }
    const std::string text = object.ShownText();
    for (size_t at = 0, end; at < text.size(); at = end + 1) {
        end = std::min(text.find_first_of(" \n", at), text.size());
        const std::string word = text.substr(at, end - at);
        if (word.find_first_of("0123456789") == word.npos) words += word;
        else figures = true;
    }
}

UiAim::UiAim(UiObject* hit) {
    for (object = hit; object && !Answers(*object);) object = object->Parent();
    if (!object) return;
    auto* button = dynamic_cast<const UiButton*>(object);
    refuses = button && button->Refuses();
    const UiObject* row = RowAround(*object);
    const bool repeats = object->longPress.action && object->longPress.interval > 0;
    bool figures = false;
    if (repeats) words = "again"; // made to be pressed on and on, whatever it says
    else if (row || button) Read(row ? *row : *object, words, figures);
    if (words.empty() && figures) words = "0"; // a price alone
}

bool UiAim::Means(const UiAim& before) const {
    return object == before.object && words == before.words && (before.refuses || !refuses);
}

bool UiAim::Decides() const { return !words.empty() && !refuses; }

// --- the series ---

void UiTaps::Look() {
    const UiAim now(UiRoot::I().HitTest(place));
    if (now.Means(there) && there.Means(now)) return;
    there = now;
    settled = 0;
    hurries = idle > 1;
}

void UiTaps::Update(float dt) {
    if (since >= Settled) return;
    since += dt;
    settled += dt;
    Look();
}

bool UiTaps::IsAt(Vec2 p) const { return (p - place).Length() < Reach; }

bool UiTaps::IsMeant(const UiAim& aim, Vec2 p) {
    if (since >= Settled || !IsAt(p) || aim.Means(pressed)) return true;
    Look();
    const bool inside = there.object && aim.object && aim.object->IsIn(*there.object);
    if (settled >= Settled && aim.object != there.object && !inside) return true; // a neighbour, who was there all the time
    if (!aim.Decides()) // the crosses of two windows are tapped briskly; who taps on and on gets past a picture
        return settled > Seen || (since > Twice && settled > Pause / 2);
    if (hurries) return settled >= Settled && since > Pause;
    // A closing window may have covered it for a moment. Hurried taps follow faster than calm ones.
    return settled >= Settled ? since > Pause / 2 : settled > Pause / 2 && since > Pause;
}

void UiTaps::Began(const UiAim& aim, Vec2 p, bool meant) {
    if (meant) pressed = aim, settled = Settled;
    idle = (meant && aim.object) || since >= Settled ? 0 : idle + 1;
    there = aim;
    place = p;
    since = 0;
}

void UiTaps::LetGo(const UiObject& gone) {
    for (UiAim* aim : {&pressed, &there})
        if (aim->object && aim->object->IsIn(gone)) aim->object = nullptr;
}
