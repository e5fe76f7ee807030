/*
 * Throws bursts of short bolts on a timer. Update ages them, drops the finished ones and adds new
 * ones from MakeBolt when `wait` has run out; Draw shows as many points of each as its age has
 * uncovered.
 */
#include "engine/gfx/LightningEffect.h"
#include "core/Util.h"
#include <numbers>

static constexpr float Step = 4 / 60.f; // seconds from one point of a bolt to the next

static Vec2 PointInCircle(float radius) {
    // The root below spreads points evenly over the area: a quarter of them fall within half the
    // radius.
    float angle = Util::RandomFloatSimple(0, 2 * std::numbers::pi_v<float>);
    return Vec2{std::cos(angle), std::sin(angle)} * (radius * std::sqrt(Util::RandomFloatSimple(0, 1)));
}

// Goes from 0 straight to 2, as a line needs two points; at 0.1 seconds, one and a half steps, it
// is still 2.
size_t LightningEffect::LightningBase::Shown() const { return age < Step ? 0 : 1 + size_t(age / Step); }

LightningEffect::LightningBase LightningEffect::MakeBolt() const {
    Vec2 start = center + PointInCircle(insideCircleRange);
    Vec2 way = PointInCircle(Util::RandomFloatSimple(0.4f, 0.8f) * outsideCircleRange * 2.5f);
    float jitter = Util::RandomFloatSimple(0.5f, 0.95f) * Util::RandomFloatSimple(40, 80);
    int count = Util::RandomInt(2, 5, true);
    LightningBase bolt;
    for (int i = 1; i <= count; i++) bolt.posList.push_back(start + way * (float(i) / float(count + 2)) + PointInCircle(jitter));
    return bolt;
}

void LightningEffect::Update(float dt) {
    for (auto& bolt : bolts) bolt.age += dt;
    // Also keeps Draw from reading past the end of posList.
    std::erase_if(bolts, [](auto& bolt) { return bolt.Shown() > bolt.posList.size(); });
    wait -= dt;
    if (wait > 0) return;
    wait = lifttime;
    for (int n = Util::RandomInt(minNum, maxNum); n > 0; n--) bolts.push_back(MakeBolt());
}

void LightningEffect::Draw(Renderer& renderer, const Affine& world, float alpha) {
    for (auto& bolt : bolts) {
        int shown = int(bolt.Shown());
        renderer.Line(bolt.posList.data(), shown, 9, Color::Hex("#6FB8FF").Faded(alpha * 0.5f), world, false, true);
        renderer.Line(bolt.posList.data(), shown, 3, Color::Hex("#F2FAFF").Faded(alpha), world);
    }
}
