#include "engine/anim/Skeleton.h"
#include "engine/anim/SkeletonData.h"
#include <algorithm>
#include <cmath>
#include <string>

using Animation = SkeletonData::Animation;
using Key = SkeletonData::Key;

namespace {

struct Track {
    const Animation* animation = nullptr;
    float time = 0;
    bool loop = false, ended = false;
    const Animation* before = nullptr; // fades out meanwhile
    float beforeTime = 0, blend = 0;   // seconds of the fade left
    bool beforeLoops = false;
    const Animation* next = nullptr;
    bool nextLoop = false;
    int started = 0; // counts Play calls, so that callbacks may start another
};

// What the game put into a slot instead of the skin's picture.
struct Swap {
    bool on = false;
    const Sprite* picture = nullptr;
    float scale = 1;
};

const Key Unmoved = {0, 0, 0, 0, 1, 1, 1, Ease::Linear};

Key Mix(const Key& a, const Key& b, float u) {
    auto mix = [u](float p, float q) { return p + (q - p) * u; };
    return {0,
            mix(a.rotation, b.rotation),
            mix(a.x, b.x),
            mix(a.y, b.y),
            mix(a.scaleX, b.scaleX),
            mix(a.scaleY, b.scaleY),
            mix(a.alpha, b.alpha),
            Ease::Linear};
}

// The part's keys at a time; after the last key the first follows.
Key Sample(const Animation& animation, size_t part, float time) {
    const auto& keys = animation.keys[part];
    if (keys.empty()) return Unmoved;
    size_t i = keys.size() - 1;
    for (size_t k = 0; k < keys.size() && keys[k].time <= time; k++) i = k;
    if (time < keys[0].time) i = keys.size() - 1;
    const Key &a = keys[i], &b = keys[(i + 1) % keys.size()];
    if (a.ease == Ease::Hold) return a; // also at the very end
    auto wrap = [&](float t) { return t < 0 ? t + animation.duration : t; };
    float span = wrap(b.time - a.time);
    return Mix(a, b, Eased(a.ease, wrap(time - a.time) / (span > 0 ? span : animation.duration)));
}

} // namespace

struct Skeleton::Impl {
    const SkeletonData* data = nullptr;
    const SkeletonData::Skin* skin = nullptr;
    std::vector<Track> tracks;
    std::vector<Swap> swaps;

    // The pose, worked out when somebody looks: places of the parts that matter, then what they show.
    std::vector<Affine> places;
    std::vector<float> alphas;
    std::vector<char> placed;
    std::vector<Placed> pieces;
    bool shown = false, shownLeft = false;

    void Wear(const SkeletonData::Skin& other) {
        skin = &other;
        shown = false;
        for (auto& look : skin->looks) LoadPicture(look.right), LoadPicture(look.left);
    }
    void Moved() {
        std::fill(placed.begin(), placed.end(), 0);
        shown = false;
    }
    void Show(bool left);
    const Affine& Place(int part);
    bool Hidden(size_t part) const {
        return std::any_of(tracks.begin(), tracks.end(), [part](auto& t) { return t.animation && t.animation->hidden[part]; });
    }
    const Track* MoverOf(size_t part) const;
    Key KeyOf(const Track& mover, size_t part) const;
    float blendSeconds = 0.1f;
};

// The highest track that moves the part; null: it rests.
const Track* Skeleton::Impl::MoverOf(size_t part) const {
    const Track* mover = nullptr;
    for (const Track& track : tracks)
        if (track.animation && (!mover || !track.animation->keys[part].empty())) mover = &track;
    if (!mover || !mover->animation->keys[part].empty()) return mover;
    return mover->before && mover->blend > 0 && !mover->before->keys[part].empty() ? mover : nullptr;
}

Key Skeleton::Impl::KeyOf(const Track& mover, size_t part) const {
    Key key = Sample(*mover.animation, part, mover.time);
    if (!mover.before || mover.blend <= 0 || blendSeconds <= 0 || mover.before->hidden[part]) return key;
    Key old = Sample(*mover.before, part, mover.beforeTime);
    return Mix(key, old, std::min(1.f, mover.blend / blendSeconds));
}

const Affine& Skeleton::Impl::Place(int index) {
    size_t i = size_t(index);
    Affine& place = places[i];
    if (placed[i]) return place;
    placed[i] = 1;
    const auto& part = data->parts[i];
    int parent = part.parent;
    Vec2 at = part.place;
    for (const Track& track : tracks)
        if (track.animation)
            for (const auto& hold : track.animation->holds)
                if (hold.part == index) parent = hold.parent, at = hold.place;
    Affine above = parent < 0 ? Affine() : Place(parent);
    alphas[i] = 1;
    if (part.aim >= 0) {
        Vec2 from = above * at, way = Place(part.aim) * part.aimAt - from;
        Vec2 along = way * (1 / std::max(way.Length(), 1e-6f));
        return place = {along.y, -along.x, way.x / part.length, way.y / part.length, from.x, from.y};
    }
    const Track* mover = MoverOf(i);
    if (!mover) {
        Affine rest = part.rest;
        rest.tx = at.x, rest.ty = at.y;
        return place = above * rest;
    }
    Key key = KeyOf(*mover, i);
    alphas[i] = key.alpha;
    return place = above * Affine::Place(at + Vec2{key.x, key.y}, part.rotation + key.rotation,
                                         {part.scale * key.scaleX, part.scale * key.scaleY});
}

void Skeleton::Impl::Show(bool left) {
    if (shown && shownLeft == left) return;
    shown = true, shownLeft = left;
    pieces.clear();
    for (size_t i = 0; i < places.size(); i++) {
        const Swap& swap = swaps[i];
        const auto& look = skin->looks[i];
        const Sprite* picture = swap.on ? swap.picture : left ? look.left : look.right;
        if (!picture || Hidden(i)) continue;
        const Affine& place = Place(int(i));
        if (alphas[i] <= 0 || std::fabs(place.a * place.d - place.b * place.c) < 1e-5f) continue;
        float size = swap.on ? swap.scale : 1;
        pieces.push_back({picture, place * Affine{size, 0, 0, size, -picture->w / 2 * size, -picture->h / 2 * size}, alphas[i]});
    }
}

Skeleton::Skeleton() : d(std::make_unique<Impl>()) {}
Skeleton::Skeleton(std::string_view name) : Skeleton() { Load(name); }
Skeleton::Skeleton(Skeleton&&) noexcept = default;
Skeleton& Skeleton::operator=(Skeleton&&) noexcept = default;
Skeleton::~Skeleton() = default;

bool Skeleton::Load(std::string_view name) {
    *d = {};
    d->data = FindSkeleton(name);
    if (!d->data) return false;
    size_t count = d->data->parts.size();
    d->Wear(d->data->skins[0]);
    d->swaps.resize(count);
    d->places.resize(count);
    d->alphas.resize(count);
    d->placed.resize(count);
    return true;
}

bool Skeleton::Loaded() const { return d->data; }

bool Skeleton::Skin(std::string_view name) {
    auto skin = d->data ? d->data->FindSkin(name) : nullptr;
    if (skin) d->Wear(*skin);
    return skin;
}

float Skeleton::Duration(std::string_view name) const {
    auto animation = d->data ? d->data->FindAnimation(name) : nullptr;
    return animation ? animation->duration : 0;
}

static void Begin(Track& track, const Animation* animation, bool loop, float blendSeconds) {
    track.before = track.animation;
    track.beforeTime = track.time;
    track.beforeLoops = track.loop;
    track.blend = track.before ? blendSeconds : 0;
    track.animation = animation;
    track.time = 0;
    track.loop = loop;
    track.ended = false;
    track.next = nullptr;
    track.started++;
}

bool Skeleton::Play(std::string_view name, bool loop, int track) {
    auto animation = d->data ? d->data->FindAnimation(name) : nullptr;
    if (!animation || track < 0) return false;
    if (d->tracks.size() <= size_t(track)) d->tracks.resize(size_t(track) + 1);
    Begin(d->tracks[size_t(track)], animation, loop, blendSeconds);
    d->Moved();
    return true;
}

void Skeleton::Queue(std::string_view name, bool loop, int track) {
    if (Playing(track).empty()) {
        Play(name, loop, track);
        return;
    }
    Track& present = d->tracks[size_t(track)];
    present.next = d->data->FindAnimation(name);
    present.nextLoop = loop;
}

void Skeleton::Stop(int track) {
    if (track < 0 || size_t(track) >= d->tracks.size()) return;
    int started = d->tracks[size_t(track)].started;
    d->tracks[size_t(track)] = {};
    d->tracks[size_t(track)].started = started + 1;
    d->Moved();
}

void Skeleton::Reset() {
    for (size_t i = 0; i < d->tracks.size(); i++) Stop(int(i));
}

std::string_view Skeleton::Playing(int track) const {
    if (track < 0 || size_t(track) >= d->tracks.size()) return {};
    const Track& t = d->tracks[size_t(track)];
    return t.animation && !t.ended ? std::string_view(t.animation->name) : std::string_view();
}

void Skeleton::FastForward(float seconds) {
    for (Track& track : d->tracks) {
        if (!track.animation) continue;
        track.time += seconds;
        track.blend = 0;
        float duration = track.animation->duration;
        if (track.loop) track.time = std::fmod(track.time, duration);
        else track.time = std::min(track.time, duration);
    }
    d->Moved();
}

void Skeleton::Slot(std::string_view slot, const Sprite* picture, float scale) {
    int part = d->data ? d->data->FindSlot(slot) : -1;
    if (part < 0) return;
    d->swaps[size_t(part)] = {true, picture, scale};
    d->shown = false;
}

void Skeleton::ResetSlot(std::string_view slot) {
    int part = d->data ? d->data->FindSlot(slot) : -1;
    if (part < 0) return;
    d->swaps[size_t(part)] = {};
    d->shown = false;
}

Affine Skeleton::SlotPlace(std::string_view slot) const {
    int part = d->data ? d->data->FindSlot(slot) : -1;
    if (part < 0) return {};
    d->blendSeconds = blendSeconds;
    return d->Place(part);
}

// Bounds of the setup pose.
Vec2 Skeleton::Size() const {
    if (!d->data) return {};
    Skeleton still;
    still.d->data = d->data;
    size_t count = d->data->parts.size();
    still.d->places.resize(count), still.d->alphas.resize(count), still.d->placed.resize(count);
    Vec2 low = {1e9f, 1e9f}, high = {-1e9f, -1e9f};
    for (size_t i = 0; i < count; i++) {
        const Sprite* s = d->skin->looks[i].right;
        if (!s) continue;
        for (int corner = 0; corner < 4; corner++) {
            Vec2 p = still.d->Place(int(i)) * Vec2{s->trim.x - s->w / 2 + (corner & 1 ? s->trim.w : 0),
                                                   s->trim.y - s->h / 2 + (corner & 2 ? s->trim.h : 0)};
            low = {std::min(low.x, p.x), std::min(low.y, p.y)};
            high = {std::max(high.x, p.x), std::max(high.y, p.y)};
        }
    }
    return high.x > low.x ? high - low : Vec2();
}

void Skeleton::Update(float dt) {
    dt *= timeScale;
    if (!d->data || dt <= 0) return;
    if (std::any_of(d->tracks.begin(), d->tracks.end(), [](auto& t) { return t.animation && !t.ended; })) d->Moved();
    for (size_t i = 0; i < d->tracks.size(); i++) {
        if (!d->tracks[i].animation || d->tracks[i].ended) continue;
        Track* track = &d->tracks[i];
        track->blend -= dt;
        track->beforeTime += dt;
        if (track->before) {
            float duration = track->before->duration; // what was played once rests in its last pose
            track->beforeTime =
                track->beforeLoops ? std::fmod(track->beforeTime, duration) : std::min(track->beforeTime, duration);
        }
        float left = dt;
        int started = track->started;
        // In stretches up to the animation's end, so that no event is passed over.
        while (left > 0) {
            const Animation& animation = *track->animation;
            float from = track->time, to = std::min(from + left, animation.duration);
            left -= to - from;
            track->time = to;
            if (onEvent)
                for (const auto& event : animation.events) {
                    bool passed = event.time > from || (from == 0 && event.time == 0);
                    if (!passed || event.time > to) continue;
                    onEvent(event.name);
                    track = &d->tracks[i];
                    if (track->started != started) break;
                }
            if (track->started != started || to < animation.duration) break;
            if (track->loop) {
                track->time = 0;
            } else if (track->next) {
                Begin(*track, track->next, track->nextLoop, blendSeconds);
                started = track->started;
            } else {
                track->ended = true;
            }
            if (onComplete) onComplete(int(i));
            track = &d->tracks[i];
            if (track->started != started || track->ended) break;
        }
    }
}

void Skeleton::Draw(Renderer& renderer, const Affine& m, float alpha) {
    if (!d->data || alpha <= 0) return;
    float reach = d->data->reach;
    if (!renderer.Visible({-reach, -reach, 2 * reach, 2 * reach}, m)) return;
    d->blendSeconds = blendSeconds;
    Affine figure = mirrored ? m * Affine::Scale(-1, 1) : m;
    bool left = figure.a * figure.d - figure.b * figure.c < 0;
    d->Show(left);
    renderer.Draw(d->pieces, figure, {.tint = tint.Faded(alpha), .flash = flash});
}
