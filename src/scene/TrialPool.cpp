/*
 * Keeps streaks in a pool and stretches each one from where its worker's back was at first to
 * where it is now. GetTrial hangs a streak beside the worker and sets it up; then UpdateLife must
 * run every frame until IsOver, and ReturnTrial puts it back. A streak holds a bare pointer to its
 * worker, so it must stop updating before he is destroyed.
 */
#include "scene/TrialPool.h"
#include "core/Clock.h"
#include "core/Reset.h"
#include "engine/gfx/NodePool.h"
#include <algorithm>

static constexpr float ActiveTime = 0.35f;

struct TrialKind {
    const char *name, *sprite;
    Vec2 offset;   // of the streak's middle line from the worker's place
    float behind;  // px from there to his back
    float opacity; // at first; the more there are, the less
};
static constexpr TrialKind kinds[] = {
    {TrialPool::Miner, "game/trial/miner", {0, -45}, 20, 0.4f},
    {TrialPool::Warehouse, "game/trial/warehouse", {0, -45}, 20, 0.4f},
    {TrialPool::Elevator, "game/trial/elevator", {0, 0}, 80, 0.04f},
};

// The pool itself lives until the program ends; a reset only empties it.
static NodePool& pool() {
    static auto& trials = *new NodePool([] { return std::make_unique<TrialEffect>(); });
    return trials;
}
static OnReset reset([] { pool().Clear(); });

TrialEffect* TrialPool::GetTrial(Color color, const char* type, Node* worker, bool flipX, bool flipY) {
    if (!worker || !worker->Parent()) return nullptr;
    auto trial = static_cast<TrialEffect*>(worker->Parent()->Add(pool().Get()));
    trial->Order(worker->Order() - 1);
    trial->Init(color, type, worker, flipX, flipY);
    return trial;
}

void TrialPool::ReturnTrial(TrialEffect* trial) { pool().Return(trial); }

void TrialEffect::Init(Color color, const char* type, Node* worker, bool flipX, bool flipY) {
    // The search stops before the last entry, so a type that it does not find gets the elevator's.
    auto kind = std::find_if(std::begin(kinds), std::end(kinds) - 1, [&](auto& k) { return std::string_view(k.name) == type; });
    bool upright = kind->name == std::string_view(TrialPool::Elevator);
    direction = upright ? Vec2{0, flipY ? -1.f : 1.f} : Vec2{flipX ? 1.f : -1.f, 0};
    // A miner who looks right has direction {1, 0}, which puts his back at {-20, -45} from his
    // place.
    anchor = kind->offset - direction * kind->behind;
    start = worker->position + anchor;
    target = worker;
    opacity = kind->opacity;
    way = age = 0;
    over = false;

    sprite = FindSprite(kind->sprite); // its bright end right or up
    scale = {upright ? 1 : direction.x, upright ? -direction.y : 1};
    paint.tint = color;
    UpdateLife();
}

void TrialEffect::UpdateLife() {
    Vec2 gone = target->position + anchor - start;
    float now = gone.x * direction.x + gone.y * direction.y;
    age += float(Clock::frameTime());
    over = over || !sprite || now < way || age >= ActiveTime;
    if (over) return;
    way = now;
    alpha = opacity * (1 - age / ActiveTime);
    // The middle goes half the way while the length grows by all of it: after 60 px it has moved
    // 30 and is 60 longer.
    position = start + gone * 0.5f;
    size = direction.x != 0 ? Vec2{sprite->w + way, sprite->h} : Vec2{sprite->w, sprite->h + way};
}
