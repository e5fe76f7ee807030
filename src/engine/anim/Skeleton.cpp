/*
 * Plays keyed animations on a figure of jointed parts and draws it with a skin's pictures. Update
 * moves the track's time and calls back, while the pose and the list of pictures are worked out
 * later, when Draw or SlotPlace needs them. Two things make the stored results stale: Moved drops
 * the pose, Undress the choice of pictures, and both drop the pieces made from them. A method that
 * changes the track, the skin or a slot has to call the matching one. The parts, joints, looks and
 * swaps share one index.
 */
#include "engine/anim/Skeleton.h"
#include "engine/anim/SkeletonData.h"
#include <algorithm>
#include <cmath>
#include <utility>

using Animation = SkeletonData::Animation;
using Joint = SkeletonData::Joint;
using Key = SkeletonData::Key;
using Pose = SkeletonData::Pose;

namespace {

// What is played, and what it fades out of.
struct Track {
    const Animation* animation = nullptr;
    float time = 0;
    bool loop = false, ended = true;
    // Read only while fade is above 0; afterwards it may still point to the old animation.
    const Animation* before = nullptr;
    float beforeTime = 0;
    bool beforeLoops = false;
    float fade = 0, fadeSeconds = 0; // what is left of it, and all of it
    const Animation* next = nullptr;
    bool nextLoop = false;
    int started = 0; // counts animations, so that callbacks may start another
};

// What the game put into a slot instead of the skin's picture.
struct Swap {
    bool on = false;
    const Sprite* picture = nullptr;
    float scale = 1;
};

// A part that shows, and what.
struct Worn {
    size_t part;
    const Sprite* picture;
    float scale;
};

// No turn, no shift, full size and full alpha: what a joint without keys adds to its rest.
const Key Unmoved = {0, 0, 0, 0, 1, 1, 1, Ease::Linear};

// Goes from a at u = 0 to b at u = 1. The result is used at once and not sampled again, so its
// time and ease don't matter.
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

// The keys at a time; after the last one the first follows.
Key Sample(const std::vector<Key>& keys, float time, float duration) {
    if (keys.empty()) return Unmoved;
    // Starting from the last key covers times before the first one: the pose then comes over the
    // seam of the loop. With keys at 0.2 and 0.8 in a duration of 1, time 0.1 lies between 0.8 and
    // the next 0.2. The span is 0.4, of which 0.3 has passed, so u is 0.75 before easing.
    size_t i = keys.size() - 1;
    for (size_t k = 0; k < keys.size() && keys[k].time <= time; k++) i = k;
    const Key &a = keys[i], &b = keys[i + 1 < keys.size() ? i + 1 : 0];
    if (a.ease == Ease::Hold) return a; // also at the very end
    auto wrap = [&](float t) { return t < 0 ? t + duration : t; };
    float span = wrap(b.time - a.time);
    // A single key is its own successor with a span of 0; dividing by the duration instead avoids
    // a division by zero, and mixing equal keys gives that key.
    return Mix(a, b, Eased(a.ease, wrap(time - a.time) / (span > 0 ? span : duration)));
}

bool IsHere(const SkeletonData::Skin& skin) {
    // An empty place in a skin has nothing to wait for.
    auto here = [](const Sprite* picture) { return !picture || PageIsHere(picture->page); };
    return std::ranges::all_of(skin.looks, [&](auto& look) { return here(look.right) && here(look.left); });
}

} // namespace

struct Skeleton::Impl {
    const SkeletonData* data = nullptr;
    const SkeletonData::Skin* skin = nullptr;
    const SkeletonData::Skin* coming = nullptr; // its pictures still load
    bool seen = false;                          // then the old skin stays on until they are there
    Track track;
    std::vector<Swap> swaps;

    // Worked out when somebody looks, and kept until it changes: what the parts show, where they are, and both together.
    std::vector<Worn> worn;
    bool left = false;
    const Pose* pose = nullptr;
    Pose own; // unless it is one of those that the animation keeps
    std::vector<Placed> pieces;

    // Without data, skin and animation stay null, so the methods of Skeleton have to ask for data
    // first. The track counts as ended from the beginning, which is why Update needs no such
    // question.
    explicit Impl(const SkeletonData* data = nullptr) : data(data) {
        if (!data) return;
        skin = &data->skins[0];
        track.animation = &data->rest;
        swaps.resize(data->parts.size());
    }
    // Starts loading and notes the skin as coming. A figure that was drawn keeps its old look
    // until Draw finds the new pictures loaded; one not yet seen changes at once, as there is no
    // look to keep.
    void Wear(const SkeletonData::Skin& other) {
        for (auto& look : other.looks) LoadPicture(look.right), LoadPicture(look.left);
        coming = &other;
        if (!seen) Change();
    }
    void Change() {
        skin = std::exchange(coming, nullptr);
        Undress();
    }
    void Begin(const Animation* animation, bool loop, float fadeSeconds);
    void Moved() { pose = nullptr, pieces.clear(); }
    void Undress() { worn.clear(), pieces.clear(); }
    void Dress();
    Key KeyOf(size_t part, float time) const;
    void Place(Pose& parts, float time) const;
    const Pose& Look();
    void Show(bool left);
};

Key Skeleton::Impl::KeyOf(size_t part, float time) const {
    Key key = Sample(track.animation->joints[part].keys, time, track.animation->duration);
    // A part that the old animation hid doesn't fade from there; it starts right in its new place.
    if (track.fade > 0 && !track.before->joints[part].hidden) {
        Key old = Sample(track.before->joints[part].keys, track.beforeTime, track.before->duration);
        // Adds or takes whole turns until the two angles are at most 180 degrees apart. With old
        // 350 and new 10, old becomes -10 and the part turns by 20 degrees, not 340.
        old.rotation -= 360 * std::round((old.rotation - key.rotation) / 360); // the short way round
        // At the start fade equals fadeSeconds and the old key counts fully; as fade runs down to
        // 0 the new one takes over.
        key = Mix(key, old, std::min(1.f, track.fade / track.fadeSeconds));
    }
    return key;
}

void Skeleton::Impl::Place(Pose& pose, float time) const {
    pose.resize(data->parts.size());
    // The order must name a part after its parent and after the part it aims at, because their
    // places in this same pose are read below.
    for (size_t i : track.animation->order) {
        const Joint& joint = track.animation->joints[i];
        const auto& part = data->parts[i];
        auto& [place, alpha] = pose[i];
        const Affine above = joint.parent < 0 ? Affine() : pose[size_t(joint.parent)].place;
        alpha = 1;
        if (part.aim >= 0) {
            // Such a part spans from its joint to a point on another part. It is stretched along
            // the way by distance / length and keeps its width: with a length of 50 and the point
            // 100 away, it is drawn twice as long.
            Vec2 from = above * joint.place, way = pose[size_t(part.aim)].place * part.aimAt - from;
            // The lower limit avoids a division by zero when both points meet. The place is then
            // all zeros, and Show leaves the part out.
            Vec2 along = way * (1 / std::max(way.Length(), 1e-6f));
            place = {along.y, -along.x, way.x / part.length, way.y / part.length, from.x, from.y};
        } else if (joint.keys.empty() && track.fade <= 0) {
            // Without keys and without a fade the joint's ready-made rest will do. During a fade
            // the old animation may still have keys for it.
            place = above * joint.rest;
        } else {
            const Key key = KeyOf(i, time);
            // Alpha is the part's own; parents hand down just their place.
            alpha = key.alpha;
            place = above * Affine::Place(joint.place + Vec2{key.x, key.y}, part.rotation + key.rotation,
                                          {part.scale * key.scaleX, part.scale * key.scaleY});
        }
    }
}

// A crowd at work goes through the same short loops again and again: their poses are kept, four to a frame of the screen.
const Pose& Skeleton::Impl::Look() {
    constexpr float Short = 1, PosesASecond = 240;
    if (pose) return *pose;
    const Animation& animation = *track.animation;
    // A pose during a fade depends on two animations and how far the fade has gone, so it can't be
    // kept for others. Long animations and those played once are worked out anew too.
    if (!track.loop || animation.duration > Short || track.fade > 0) {
        Place(own, track.time);
        return *(pose = &own);
    }
    // The nearest of 240 moments a second: time 0.1 gives moment 24.
    auto moment = size_t(track.time * PosesASecond + 0.5f);
    // Made full size at once, since other skeletons may point into this list and growing it later
    // would move the poses under them. Rounding can reach one past the whole count: 0.5 seconds
    // gives 120 moments and so 122 places, the last of which is spare.
    if (animation.kept.size() <= moment) animation.kept.resize(size_t(animation.duration * PosesASecond) + 2);
    Pose& kept = animation.kept[moment];
    // Worked out for the moment itself rather than for the exact time, so the result is the same
    // whoever asks first.
    if (kept.empty()) Place(kept, float(moment) / PosesASecond);
    return *(pose = &kept);
}

void Skeleton::Impl::Dress() {
    for (size_t i = 0; i < swaps.size(); i++) {
        const Swap& swap = swaps[i];
        const auto& look = skin->looks[i];
        // A swap that is on with no picture empties the slot; it doesn't bring back the skin's
        // picture.
        const Sprite* picture = swap.on ? swap.picture : left ? look.left : look.right;
        if (picture && !track.animation->joints[i].hidden) worn.push_back({i, picture, swap.on ? swap.scale : 1});
    }
}

void Skeleton::Impl::Show(bool toLeft) {
    // The other side has its own pictures, so the choice is made again; the pose can stay.
    if (left != toLeft) Undress();
    left = toLeft;
    // Nothing has changed since the last drawing, so the same pieces serve again.
    if (!pieces.empty()) return;
    if (worn.empty()) Dress();
    const Pose& parts = Look();
    for (const auto& [part, picture, scale] : worn) {
        const auto& [place, alpha] = parts[part];
        // Parts that are invisible or squeezed flat are left out.
        if (alpha <= 0 || std::fabs(place.a * place.d - place.b * place.c) < 1e-5f) continue;
        // The scale is applied before the place, so the picture grows around the part's own
        // origin.
        pieces.push_back({picture, scale == 1 ? place : place * Affine::Scale(scale, scale), alpha});
    }
}

Skeleton::Skeleton() : d(std::make_unique<Impl>()) {}
Skeleton::Skeleton(std::string_view name) : Skeleton() { Load(name); }
Skeleton::Skeleton(Skeleton&&) noexcept = default;
Skeleton& Skeleton::operator=(Skeleton&&) noexcept = default;
Skeleton::~Skeleton() = default;

bool Skeleton::Load(std::string_view name) {
    *d = Impl(FindSkeleton(name));
    // Putting on the skin that is already set makes its pictures load. The state is new and
    // unseen, so the change happens at once.
    if (d->data) d->Wear(*d->skin);
    return d->data;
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

// The new track keeps nothing queued, so Play also drops what Queue had set. A fade still under
// way is cut off: the new one starts from the animation that was coming in, not from the mixture
// on the screen.
void Skeleton::Impl::Begin(const Animation* animation, bool loop, float fadeSeconds) {
    Track old = track;
    // Nothing was playing before, so there is nothing to fade out of.
    if (old.animation == &data->rest) fadeSeconds = 0;
    track = {.animation = animation,
             .loop = loop,
             .ended = false,
             .before = old.animation,
             .beforeTime = old.time,
             .beforeLoops = old.loop,
             .fade = fadeSeconds,
             .fadeSeconds = fadeSeconds,
             .started = old.started + 1};
    Undress();
}

bool Skeleton::Play(std::string_view name, bool loop) {
    auto animation = d->data ? d->data->FindAnimation(name) : nullptr;
    // An unknown name leaves the present animation running.
    if (!animation) return false;
    d->Begin(animation, loop, blendSeconds);
    d->Moved();
    return true;
}

void Skeleton::Queue(std::string_view name, bool loop) {
    // Empty also when nothing is loaded; Play then does nothing, and below this point data is sure
    // to exist.
    if (Playing().empty()) {
        Play(name, loop);
        return;
    }
    // Holds one animation at most: a second call replaces the first, and an unknown name clears
    // it.
    d->track.next = d->data->FindAnimation(name);
    d->track.nextLoop = loop;
}

void Skeleton::Reset() {
    if (!d->data) return;
    // The count goes on rising, so that an Update whose callback called Reset notices it and
    // stops. Swapped slots stay as they are.
    d->track = {.animation = &d->data->rest, .started = d->track.started + 1};
    d->seen = false;
    // With seen off there is no old look to keep, so a skin still loading is put on now.
    if (d->coming) d->Change();
    d->Undress();
    d->Moved();
}

std::string_view Skeleton::Playing() const { return d->track.ended ? std::string_view() : d->track.animation->name; }

float Skeleton::Progress() const { return d->data ? d->track.time / d->track.animation->duration : 0; }

void Skeleton::FastForward(float seconds) {
    if (!d->data) return;
    Track& track = d->track;
    float duration = track.animation->duration;
    // No events or callbacks are raised for the time passed over. At 1.5 of a loop of 2 seconds, 1
    // second more gives 0.5; without a loop the time stops at the end, and the next Update
    // finishes the animation.
    track.time = track.loop ? std::fmod(track.time + seconds, duration) : std::min(track.time + seconds, duration);
    d->Moved();
}

void Skeleton::KeepStepWith(const Skeleton& leader) {
    if (!d->data || !leader.d->data) return;
    // Takes over the share, not the seconds: a leader at 0.5 of 2 seconds puts an animation of 1
    // second at 0.25.
    d->track.time = leader.Progress() * d->track.animation->duration;
    d->Moved();
}

void Skeleton::Slot(std::string_view slot, const Sprite* picture, float scale) {
    int part = d->data ? d->data->FindSlot(slot) : -1;
    if (part < 0) return;
    d->swaps[size_t(part)] = {true, picture, scale};
    d->Undress();
}

void Skeleton::ResetSlot(std::string_view slot) {
    int part = d->data ? d->data->FindSlot(slot) : -1;
    if (part < 0) return;
    d->swaps[size_t(part)] = {};
    d->Undress();
}

Affine Skeleton::SlotPlace(std::string_view slot) const {
    int part = d->data ? d->data->FindSlot(slot) : -1;
    if (part < 0) return {};
    // In the figure's own space, before the mirroring that Draw adds. The pose worked out here is
    // kept for the next drawing.
    return d->Look()[size_t(part)].place;
}

Rect Skeleton::Bounds(std::string_view slot) const {
    if (!d->data) return {};
    // A fresh state stands in its rest pose, so the result doesn't depend on what is playing or
    // how far it is. Swapped pictures don't count either.
    Impl still(d->data);
    const Pose& parts = still.Look();
    const auto& looks = (d->coming ? d->coming : d->skin)->looks;
    // An empty name means the whole figure. An unknown one gives -1, matches no part and ends in
    // an empty Rect.
    const int only = d->data->FindSlot(slot);
    Vec2 low = {1e9f, 1e9f}, high = {-1e9f, -1e9f};
    for (size_t i = 0; i < parts.size(); i++) {
        const Sprite* s = looks[i].right;
        if (!s || (!slot.empty() && int(i) != only)) continue;
        for (int corner = 0; corner < 4; corner++) {
            // Pictures are placed by their middle, and trim is the rectangle measured within the
            // full size: with w 100, trim.x 10 and trim.w 60 it reaches from -40 to 20.
            Vec2 p = parts[i].place * Vec2{s->trim.x - s->w / 2 + (corner & 1 ? s->trim.w : 0),
                                           s->trim.y - s->h / 2 + (corner & 2 ? s->trim.h : 0)};
            low = {std::min(low.x, p.x), std::min(low.y, p.y)};
            high = {std::max(high.x, p.x), std::max(high.y, p.y)};
        }
    }
    return high.x > low.x ? Rect{low.x, low.y, high.x - low.x, high.y - low.y} : Rect();
}

void Skeleton::Update(float dt) {
    dt *= timeScale;
    Track& track = d->track;
    if (track.ended || dt <= 0) return;
    d->Moved();
    track.fade -= dt;
    track.beforeTime += dt;
    if (track.fade > 0) {
        float duration = track.before->duration; // what was played once rests in its last pose
        track.beforeTime = track.beforeLoops ? std::fmod(track.beforeTime, duration) : std::min(track.beforeTime, duration);
    }
    int started = track.started;
    // In stretches up to the animation's end, so that no event is passed over.
    while (dt > 0) {
        const Animation& animation = *track.animation;
        float from = track.time, to = std::min(from + dt, animation.duration);
        dt -= to - from;
        track.time = to;
        if (onEvent)
            for (const auto& event : animation.events) {
                // A stretch includes its end but not its start, so an event on the border between
                // two frames is raised once. An event at 0 would be missed by that rule and is let
                // in when the stretch starts there.
                bool passed = event.time > from || (from == 0 && event.time == 0);
                if (!passed || event.time > to) continue;
                onEvent(event.name);
                // The callback started something else, so the rest of this stretch belongs to an
                // animation no longer playing. The remaining time is dropped.
                if (track.started != started) return;
            }
        if (to < animation.duration) return;
        // Comes before the question of looping, so a queued animation takes over at the end of the
        // present pass even of a loop.
        if (track.next) {
            d->Begin(track.next, track.nextLoop, blendSeconds);
            // Begin has raised the count itself; taking it over leaves the check below to notice
            // just what onComplete starts.
            started = track.started;
        } else if (track.loop) {
            track.time = 0;
        } else {
            track.ended = true;
        }
        // Raised after each pass of a loop as well. A loop of 1 second at 0.9 with a dt of 0.3
        // reaches its end, calls this and goes on to 0.2.
        if (onComplete) onComplete();
        if (track.started != started || track.ended) return;
    }
}

void Skeleton::Draw(Renderer& renderer, const Affine& m, float alpha) {
    if (!d->data || alpha <= 0) return;
    float reach = d->data->reach;
    // A figure out of sight returns here, before its pose is worked out; a coming skin also waits
    // until it is in view.
    if (!renderer.Visible({-reach, -reach, 2 * reach, 2 * reach}, m)) return;
    Affine figure = mirrored ? m * Affine::Scale(-1, 1) : m;
    // A negative determinant means mirrored on the screen, whether by mirrored or by a node above;
    // two mirrorings cancel each other out.
    bool left = figure.a * figure.d - figure.b * figure.c < 0;
    if (d->coming && (renderer.Rehearsing() || IsHere(*d->coming))) d->Change();
    // A rehearsal doesn't count as being seen, so a skin put on after it still changes at once.
    d->seen = !renderer.Rehearsing();
    d->Show(left);
    renderer.Draw(d->pieces, figure, {.tint = tint.Faded(alpha), .flash = flash});
}
