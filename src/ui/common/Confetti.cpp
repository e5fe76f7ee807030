/*
 * Bursts paper snippets from the middle of an object: each gets a random direction, spin, size and
 * lifetime, and a single tween then moves, turns and fades it until it is disposed of.
 */
#include "ui/common/Confetti.h"
#include "core/Util.h"
#include "engine/time/Tween.h"
#include "ui/UIManager.h"
#include <cmath>

static constexpr int Colours = 5; // common/confetti_1 and so on
static constexpr float Gravity = 1500;

static void throwOne(Vec2 from) {
    auto* snippet = dynamic_cast<UiLabel*>(UiPackage::Create("01_common", "flyComp"));
    if (!snippet) return;
    snippet->SetIcon("ui://common/confetti_" + std::to_string(Util::RandomInt(1, Colours + 1)));
    snippet->SetTouchable(false);
    snippet->SetSortOrder(10000);
    snippet->SetPivot(0.5f, 0.5f, true);
    snippet->SetScale(0); // grows out of where it is thrown
    UiRoot::I().AddChild(snippet);
    UIManager::I().RefreshUILayer(snippet);

    // Y grows downwards, so these angles fan out about 65 degrees to either side of straight up.
    // Thrown straight up at 1050, a snippet peaks after 1050 / 1500 = 0.7 s, some 367 higher.
    float angle = Util::RandomFloatSimple(-2.7f, -0.44f), speed = Util::RandomFloatSimple(350, 1050);
    float turn = Util::RandomFloatSimple(-500, 500), size = Util::RandomFloatSimple(0.5f, 0.95f),
          seconds = Util::RandomFloatSimple(1.1f, 1.7f), flutter = Util::RandomFloatSimple(0, 6.28f);
    Vec2 way{std::cos(angle) * speed, std::sin(angle) * speed};
    Tween::Value(
        0, 1, seconds,
        [=](float share) {
            float t = share * seconds;
            snippet->SetPosition(from.x + way.x * t, from.y + way.y * t + Gravity * t * t / 2);
            snippet->SetRotation(turn * t);
            float grown = size * std::min(1.f, t * 8);
            // The cosine takes the height through zero and below, so the paper seems to turn over
            // as it falls.
            snippet->SetScale(grown, grown * std::cos(flutter + t * 9));
            snippet->SetAlpha(std::min(1.f, (1 - share) * 4));
        },
        Ease::Linear)
        .Then([snippet] { snippet->Dispose(); })
        .Bind(snippet->lifetime);
}

void ThrowConfetti(const UiObject* from, int count) {
    constexpr int Handful = 15; // in one frame: to make them takes its time
    // Taken once, since later handfuls come in later frames: 44 make 15, 15 and 14, a sixtieth of
    // a second apart.
    Vec2 middle = from->LocalToRoot({from->Width() / 2, from->Height() / 2});
    for (int thrown = 0; thrown < count; thrown += Handful)
        After(float(thrown / Handful) / 60, [=] {
            for (int i = thrown; i < std::min(count, thrown + Handful); i++) throwOne(middle);
        });
}
