/*
 * Sends a rocket along an arc over and over, and marks the mine where the player works. Fly lays
 * the points of the way, and Update moves the rocket along them, while Draw sets the dots on the
 * same points.
 */
#include "screens/map/MapJourney.h"
#include "engine/time/Ease.h"
#include "screens/map/MapPath.h"
#include <algorithm>
#include <cmath>
#include <utility>

static constexpr float Flight = 4.5f, Rest = 1.2f; // seconds

static bool Near(Vec2 a, Vec2 b) { return (a - b).Length() < 1; }

MapJourney::MapJourney() : rocket(Make<SkeletonNode>("map_rocket")), dot(FindSprite("map/dot")) {
    rocket->skeleton.Play("animation", true);
}

void MapJourney::Fly(Vec2 from, Vec2 to, bool withDots) {
    // Repeated calls with the same ends must not start the flight afresh.
    if (!way.empty() && Near(way.front(), from) && Near(way.back(), to)) return; // it is on its way already
    dots = withDots;
    way = MapPath::Arc(from, to, from.x < to.x ? 0.22f : -0.22f, 34);
    time = 0;
    // It still stands at its old place; the next Update moves it and shows it.
    rocket->visible = false;
}

void MapJourney::Update(float dt) {
    // A step needs two points, and with fewer the unsigned size() - 2 below would wrap around.
    if (way.size() < 2) return;
    time = std::fmod(time + dt, Flight + Rest);
    rocket->visible = time < Flight;
    // Counted in points: halfway through the flight on a way of 11 points, t is 5.
    const float t = Eased(Ease::QuadInOut, std::min(1.f, time / Flight)) * float(way.size() - 1);
    // At the end t is the last index, so the last step is taken whole instead of reading past it.
    const size_t at = std::min(size_t(t), way.size() - 2);
    const Vec2 step = way[at + 1] - way[at];
    rocket->position = way[at] + step * (t - float(at));
    // The figure points up when unturned: a step straight up gives 0 degrees, one to the right
    // gives 90.
    rocket->rotation = std::atan2(step.x, -step.y) * 57.29578f;
    // Grows during the first 0.35 seconds and shrinks during the last; at 0.175 it has half its
    // size, 0.55.
    const float size = 1.1f * std::clamp(std::min(time, Flight - time) / 0.35f, 0.f, 1.f);
    rocket->scale = {size, size};
}

void MapJourney::Draw(Renderer& renderer, const Affine& world, float alpha) {
    if (!dots) return; // the planet has a path of its own
    Paint paint;
    paint.tint.a = uint8_t(150 * alpha);
    for (Vec2 p : way) renderer.Draw(dot, world * Affine::Move(p.x - dot->w / 2, p.y - dot->h / 2), paint);
}

MapWorkplace::MapWorkplace() : wheel(Make<SkeletonNode>("map_wheel")), miner(Make<SkeletonNode>("miner")) {
    miner->skeleton.Play("wave", true);
    miner->position = {96, 62};
    miner->scale = {1.05f, 1.05f};
}

void MapWorkplace::SetMine(int place) {
    // The same place again must not restart the wheel's animation; -1 at the start lets the first
    // place through.
    if (std::exchange(shown, place) == place) return;
    wheel->skeleton.Play(place == 0 ? "bare" : "frame", true);
    wheel->position = place == 0 ? Vec2{3.4f, 35} : Vec2{-69, 46};
    const float size = place == 0 ? 1.145f : 0.95f;
    wheel->scale = {size, size};
}
