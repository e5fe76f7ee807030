/*
 * Turns pictures into vertices in the list of the current layer, split into batches of one state
 * and at most 16 textures. Picture calls ask TextureFor() for the page, join their matrix with the
 * camera and end in Emit(), which hands out room for the vertices. Layer, camera, clip and shine
 * count as they are at the moment of drawing; changing them later doesn't touch what is already in
 * a list. In a rehearsal the same calls draw no pictures but gather in `complete` whether the
 * pages are there.
 */
#include "engine/gfx/RendererImpl.h"
#include <algorithm>
#include <cmath>

// Drawing pictures: everything here only fills vertex lists.

Color Premultiplied(Color c, bool additive) {
    // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100. With
    // premultiplied blending, alpha 0 leaves what is below undimmed, so the colour is only added.
    auto part = [&](uint8_t v) { return uint8_t((v * c.a + 127) / 255); };
    return {part(c.r), part(c.g), part(c.b), additive ? uint8_t(0) : c.a};
}

Renderer::Renderer() : d(std::make_unique<Impl>()) {
    d->Setup();
    Use(Layer::UI);
}

void Renderer::Use(Layer layer) {
    d->layer = layer;
    // Without a list Emit() returns null and Drawn() 0, so calls for a layer hidden from below
    // cost little. The clips stay as they are when the layer changes.
    bool dropped = !d->needsBelow && layer < Layer::UIPop;
    d->list = dropped ? nullptr : &d->lists[int(layer)];
    d->camera = layer == Layer::Scene ? d->sceneCamera : Affine();
}

void Renderer::SceneCamera(const Affine& m) {
    d->sceneCamera = m;
    // Use() copies the camera, so a change while the scene is the current layer has to reach the
    // copy too.
    if (d->layer == Layer::Scene) d->camera = m;
}

void Renderer::Background(Color color) { d->background = color; }

// Reserves `count` vertices and returns the first, or null without a list. The caller must fill
// them all, and before the next Emit(), whose resize may move them. `slot` is the texture's place
// within the batch; it is 0 for texture 0, which takes no place.
Vertex* Renderer::Impl::Emit(int count, unsigned texture, int& slot) {
    slot = 0;
    if (!list) return nullptr;
    auto& batches = list->batches;
    if (batches.empty() || !(batches.back().state == state)) {
        batches.emplace_back();
        batches.back().state = state;
        batches.back().firstVertex = int(list->count);
    }
    if (texture) {
        Batch* b = &batches.back();
        while (slot < b->textureCount && b->textures[slot] != texture) slot++;
        // All 16 places hold other textures: a further batch with the same state starts, and the
        // texture becomes its first. A texture found among the 16 stops the search earlier.
        if (slot == 16) {
            batches.emplace_back();
            b = &batches.back();
            b->state = state;
            b->firstVertex = int(list->count);
            slot = 0;
        }
        if (slot == b->textureCount) b->textures[b->textureCount++] = texture;
    }
    batches.back().vertices += count;
    size_t at = list->count;
    list->count += size_t(count);
    if (list->count > list->vertices.size()) list->vertices.resize(list->count * 2);
    return &list->vertices[at];
}

float Renderer::Impl::ShineOf(float x, float y) const {
    if (!shining) return 9;
    // A slanted band, a third of the width, that enters and leaves fully.
    float along = (x - shineRect.x + 0.4f * (y - shineRect.y)) / std::max(1.f, shineRect.w + 0.4f * shineRect.h);
    // Distance from the middle of the band, in halves of its width. The middle runs from -0.2 to
    // 1.2: at shineAt 0.5 it is at 0.5, and `along` 0.68 gives 1. At shineAt 0 the left edge gives
    // 0.2 / 0.18 = 1.11, still outside; the 9 above is far outside.
    return (along - (shineAt * 1.4f - 0.2f)) / 0.18f;
}

void Renderer::Impl::Quad(const Affine& m, const Rect& to, const Rect& uv, unsigned texture, const Paint& paint) {
    if (!list) return;
    Vec2 corner = m * Vec2{to.x, to.y}, across = {m.a * to.w, m.b * to.w}, down = {m.c * to.h, m.d * to.h};
    // Asked before Emit(), so that unseen pictures neither start a batch nor take a texture's
    // place.
    if (!Seen(corner, across, down)) return;
    int slot;
    Vertex* v = Emit(4, texture, slot);
    uint8_t mode = texture ? Vertex::Picture : Vertex::Solid;
    const Vertex common = {
        0, 0, 0, 0, Premultiplied(paint.tint, paint.additive), paint.flash, uint8_t(slot), mode, 0, uint8_t(paint.grey * 255), 9};
    auto set = [&](Vertex& vertex, Vec2 p, float s, float t) {
        vertex = common;
        vertex.x = p.x, vertex.y = p.y, vertex.u = s, vertex.v = t;
        if (shining) vertex.shine = ShineOf(p.x, p.y);
    };
    set(v[0], corner, uv.x, uv.y);
    set(v[1], corner + across, uv.x + uv.w, uv.y);
    set(v[2], corner + across + down, uv.x + uv.w, uv.y + uv.h);
    set(v[3], corner + down, uv.x, uv.y + uv.h);
}

// Whether a parallelogram may touch the part of the screen that is drawn to.
bool Renderer::Impl::Seen(Vec2 corner, Vec2 across, Vec2 down) const {
    // The bounds come from the corner plus whichever edges point that way: corner.x 100, across.x
    // -30 and down.x 10 give 70 to 110. A turned shape may pass although only its bounds reach the
    // view.
    float left = corner.x + std::min(across.x, 0.f) + std::min(down.x, 0.f);
    float right = corner.x + std::max(across.x, 0.f) + std::max(down.x, 0.f);
    float top = corner.y + std::min(across.y, 0.f) + std::min(down.y, 0.f);
    float bottom = corner.y + std::max(across.y, 0.f) + std::max(down.y, 0.f);
    return right > view.x && left < view.x + view.w && bottom > view.y && top < view.y + view.h;
}

bool Renderer::Impl::Seen(const Rect& rect, const Affine& m) const {
    return Seen(m * Vec2{rect.x, rect.y}, {m.a * rect.w, m.b * rect.w}, {m.c * rect.h, m.d * rect.h});
}

bool Renderer::Visible(const Rect& rect, const Affine& m) const { return d->list && d->Seen(rect, d->camera * m); }

// Shares of the texture for a part (design px) of the picture.
static Rect TexturePart(const Sprite& s, const Rect& part) {
    // u0 to u1 covers only the trimmed part. With trim.x 10, trim.w 100 and u from 0.2 to 0.4, a
    // part at x 60 begins at 0.2 + 50 * 0.002 = 0.3.
    float ku = (s.u1 - s.u0) / s.trim.w, kv = (s.v1 - s.v0) / s.trim.h;
    return {s.u0 + (part.x - s.trim.x) * ku, s.v0 + (part.y - s.trim.y) * kv, part.w * ku, part.h * kv};
}

// 0: nothing to draw. Of a rehearsal only the question remains whether it is there, also for what still has to fade in.
unsigned Renderer::Impl::TextureFor(const Sprite* sprite, const Paint& paint) {
    // An empty trim ends here, which also keeps TexturePart() from dividing by 0.
    if (!sprite || sprite->trim.w <= 0 || sprite->trim.h <= 0) return 0;
    // PageIsHere() stands before `&&` so that each page is asked for, and begins to load, even
    // when an earlier one was already missing.
    if (rehearsing) return complete = PageIsHere(sprite->page) && complete, 0;
    // What is fully transparent doesn't ask for its page.
    return paint.tint.a ? TextureOf(sprite->page) : 0;
}

void Renderer::Draw(const Sprite* sprite, const Affine& m, const Paint& paint) {
    if (unsigned texture = d->TextureFor(sprite, paint))
        d->Quad(d->camera * m, sprite->trim, {sprite->u0, sprite->v0, sprite->u1 - sprite->u0, sprite->v1 - sprite->v0}, texture,
                paint);
}

// Most follow others of the same page and alpha: these share their room and all that isn't place.
void Renderer::Draw(std::span<const Placed> pictures, const Affine& m, const Paint& paint) {
    const Affine group = d->camera * m;
    // Only neighbours are joined, so the order of drawing stays: pages 3, 3, 5, 3 of equal alpha
    // make three runs. TextureFor() is asked once for each run, with its first picture.
    for (size_t from = 0, to = 0; from < pictures.size(); from = to) {
        const int page = pictures[from].picture->page;
        const float alpha = pictures[from].alpha;
        while (to < pictures.size() && pictures[to].picture->page == page && pictures[to].alpha == alpha) to++;
        const unsigned texture = d->TextureFor(pictures[from].picture, paint);
        int slot, count = int(to - from) * 4;
        Vertex* v = texture ? d->Emit(count, texture, slot) : nullptr;
        if (!v) continue;
        const Color color = Premultiplied(paint.tint.Faded(alpha), paint.additive);
        const uint8_t grey = uint8_t(paint.grey * 255);
        const Vertex common = {0, 0, 0, 0, color, paint.flash, uint8_t(slot), Vertex::Picture, 0, grey, 9};
        for (const Placed& one : pictures.subspan(from, to - from)) {
            const Sprite& s = *one.picture;
            const Affine place = group * one.place;
            // Here the middle of the untrimmed picture lies on the origin of its matrix; in the
            // Draw() for a single sprite it is the top left corner.
            const Vec2 corner = place * Vec2{s.trim.x - s.w / 2, s.trim.y - s.h / 2},
                       across = {place.a * s.trim.w, place.b * s.trim.w}, down = {place.c * s.trim.h, place.d * s.trim.h};
            auto set = [&](Vec2 p, float u, float t) {
                *v = common;
                v->x = p.x, v->y = p.y, v->u = u, v->v = t;
                if (d->shining) v->shine = d->ShineOf(p.x, p.y);
                v++;
            };
            set(corner, s.u0, s.v0);
            set(corner + across, s.u1, s.v0);
            set(corner + across + down, s.u1, s.v1);
            set(corner + down, s.u0, s.v1);
        }
    }
}

// One axis of a stretched picture: which stretch of the picture goes where.
// With borders it falls into three pieces, the outer ones keep their size.
struct Piece {
    // The first two in px of the picture, the others where it is drawn.
    float from, fromEnd, to, toEnd;
};
static int Pieces(Piece out[3], float size, float trim, float trimEnd, float low, float high, float to, float toSize, float clip,
                  float clipEnd) {
    // Borders too large for the target shrink together: 20 and 20 on a width of 30 become 15 each,
    // and the middle piece, left with no room, is dropped below.
    float shrink = low + high > toSize ? toSize / std::max(low + high, 1e-6f) : 1;
    float from[4] = {0, low, size - high, size};
    float dest[4] = {to, to + low * shrink, to + toSize - high * shrink, to + toSize};
    int count = 0;
    for (int i = 0; i < 3; i++) {
        float length = from[i + 1] - from[i];
        if (length <= 0) continue;
        float k = (dest[i + 1] - dest[i]) / length;
        float a = std::max(from[i], trim), b = std::min(from[i + 1], trimEnd);
        // The clip is carried back into the picture, so that it cuts and doesn't squeeze. Size 100
        // with borders of 20 on a width of 200 stretches the middle by 160 / 60; a clip from 100
        // then starts at 20 + 80 / 2.67 = 50 in the picture.
        if (k > 0) {
            a = std::max(a, from[i] + (clip - dest[i]) / k);
            b = std::min(b, from[i] + (clipEnd - dest[i]) / k);
        }
        if (b > a && k > 0) out[count++] = {a, b, dest[i] + (a - from[i]) * k, dest[i] + (b - from[i]) * k};
    }
    return count;
}

static void DrawStretched(Renderer::Impl* d, const Sprite& s, const Rect& to, const Rect& clip, const Affine& m, unsigned texture,
                          const Paint& paint) {
    if (!d->Seen(clip, m)) return;
    Piece across[3], down[3];
    int columns = Pieces(across, s.w, s.trim.x, s.trim.x + s.trim.w, s.left, s.right, to.x, to.w, clip.x, clip.x + clip.w);
    int rows = Pieces(down, s.h, s.trim.y, s.trim.y + s.trim.h, s.top, s.bottom, to.y, to.h, clip.y, clip.y + clip.h);
    for (int j = 0; j < rows; j++)
        for (int i = 0; i < columns; i++) {
            const Piece &x = across[i], &y = down[j];
            d->Quad(m, {x.to, y.to, x.toEnd - x.to, y.toEnd - y.to},
                    TexturePart(s, {x.from, y.from, x.fromEnd - x.from, y.fromEnd - y.from}), texture, paint);
        }
}

void Renderer::DrawSized(const Sprite* sprite, const Rect& to, const Affine& m, const Paint& paint) {
    // At its own size and without slices a single quad is enough.
    if (sprite && !sprite->sliced && sprite->w == to.w && sprite->h == to.h)
        return Draw(sprite, m * Affine::Move(to.x, to.y), paint);
    if (unsigned texture = d->TextureFor(sprite, paint)) DrawStretched(d.get(), *sprite, to, to, d->camera * m, texture, paint);
}

void Renderer::DrawTiled(const Sprite* sprite, const Rect& to, const Affine& m, const Paint& paint) {
    unsigned texture = d->TextureFor(sprite, paint);
    if (!texture) return;
    Affine place = d->camera * m;
    // Steps by the untrimmed size. The last tiles keep their scale and are cut by the clip: a
    // width of 250 with a picture of 100 gives two whole tiles and half of a third.
    for (float y = to.y; y < to.y + to.h; y += sprite->h)
        for (float x = to.x; x < to.x + to.w; x += sprite->w) {
            Rect tile = {x, y, sprite->w, sprite->h};
            DrawStretched(d.get(), *sprite, tile, tile.Intersect(to), place, texture, paint);
        }
}

// Keeps the part of a convex shape on the right of the ray (dx, dy) from the centre.
static int CutByRay(Vec2* points, int count, Vec2 centre, float dx, float dy) {
    Vec2 in[12];
    std::copy(points, points + count, in);
    int out = 0;
    // Positive on the right, as y points down: for a ray straight up it is p.x - centre.x.
    auto side = [&](Vec2 p) { return dx * (p.y - centre.y) - dy * (p.x - centre.x); };
    for (int i = 0; i < count; i++) {
        Vec2 p = in[i], q = in[(i + 1) % count];
        float a = side(p), b = side(q);
        if (a >= 0) points[out++] = p;
        // Where the edge passes through the ray a point is added: sides 30 and -10 put it at 0.75
        // of the way. A corner exactly on the ray is kept above and not added twice.
        if ((a > 0 && b < 0) || (a < 0 && b > 0)) points[out++] = p + (q - p) * (a / (a - b));
    }
    return out;
}

static void DrawPie(Renderer::Impl* d, const Sprite& s, const Rect& to, bool clockwise, float amount, const Affine& m,
                    unsigned texture, const Paint& paint) {
    float kx = to.w / s.w, ky = to.h / s.h;
    Rect part = {to.x + s.trim.x * kx, to.y + s.trim.y * ky, s.trim.w * kx, s.trim.h * ky};
    Vec2 centre = {to.x + to.w / 2, to.y + to.h / 2};
    Color color = Premultiplied(paint.tint, paint.additive);
    // Two cuts give a wedge only below half a circle, hence the quarters. Amount 0.6 gives 2.4:
    // two full quarters and a third from 180 to 216 degrees.
    float end = amount * 4; // in quarters of the circle
    for (int quarter = 0; quarter < 4 && float(quarter) < end; quarter++) {
        // From straight up; mirrored for the other direction.
        float a = float(quarter) * 1.5707963f, b = std::min(end, float(quarter + 1)) * 1.5707963f;
        // Swapped as well as negated, so that `a` remains the smaller: 0 to 90 degrees becomes -90
        // to 0.
        if (!clockwise) std::swap(a, b), a = -a, b = -b;
        Vec2 shape[12] = {
            {part.x, part.y}, {part.x + part.w, part.y}, {part.x + part.w, part.y + part.h}, {part.x, part.y + part.h}};
        // Keeps what is right of the ray at `a`; the next cut uses the reversed ray at `b` and so
        // keeps what is left of it.
        int count = CutByRay(shape, 4, centre, std::sin(a), -std::cos(a));
        count = CutByRay(shape, count, centre, -std::sin(b), std::cos(b));
        for (int i = 1; i + 1 < count; i += 2) {
            int slot;
            Vertex* v = d->Emit(4, texture, slot);
            if (!v) return;
            // A fan around point 0, two triangles to a quad. With five points the second quad is
            // 0, 3, 4, 4, its last triangle empty.
            int corner[4] = {0, i, i + 1, std::min(i + 2, count - 1)};
            for (int k = 0; k < 4; k++) {
                Vec2 q = shape[corner[k]], p = m * q;
                Rect uv = TexturePart(s, {(q.x - to.x) / kx, (q.y - to.y) / ky, 0, 0});
                v[k] = {p.x,
                        p.y,
                        uv.x,
                        uv.y,
                        color,
                        paint.flash,
                        uint8_t(slot),
                        Vertex::Picture,
                        0,
                        uint8_t(paint.grey * 255),
                        d->ShineOf(p.x, p.y)};
            }
        }
    }
}

void Renderer::DrawFilled(const Sprite* sprite, const Rect& to, Fill from, float amount, const Affine& m, const Paint& paint) {
    // Asked before the amount is looked at, so that the page loads and counts in a rehearsal even
    // while the bar is empty.
    unsigned texture = d->TextureFor(sprite, paint);
    amount = std::clamp(amount, 0.f, 1.f);
    if (!texture || !(amount > 0)) return;
    Rect part = to;
    switch (from) {
    case Fill::Left: part.w *= amount; break;
    // x moves first, while part.w is still the full width: 200 at 0.25 moves by 150 and keeps 50.
    case Fill::Right: part.x += part.w * (1 - amount), part.w *= amount; break;
    case Fill::Top: part.h *= amount; break;
    case Fill::Bottom: part.y += part.h * (1 - amount), part.h *= amount; break;
    case Fill::Clockwise:
    case Fill::CounterClockwise:
        // A full circle is drawn below as the whole picture, like the straight fills, which cut
        // the picture and don't squeeze it.
        if (amount < 1) return DrawPie(d.get(), *sprite, to, from == Fill::Clockwise, amount, d->camera * m, texture, paint);
    }
    DrawStretched(d.get(), *sprite, to, part, d->camera * m, texture, paint);
}

void Renderer::DrawField(unsigned texture, const Rect& to, const Rect& uv, Color top, Color bottom, float edge, const Affine& m) {
    if (!d->list) return;
    Affine place = d->camera * m;
    Vec2 corner = place * Vec2{to.x, to.y}, across = {place.a * to.w, place.b * to.w}, down = {place.c * to.h, place.d * to.h};
    if (!d->Seen(corner, across, down)) return;
    int slot;
    Vertex* v = d->Emit(4, texture, slot);
    Color up = Premultiplied(top), low = top == bottom ? up : Premultiplied(bottom);
    // The edge travels to the shader as a byte, 0.5 as 127. Fields take no flash, grey or shine.
    uint8_t level = uint8_t(std::clamp(edge, 0.f, 1.f) * 255);
    auto set = [&](Vertex& vertex, Vec2 p, float s, float t, Color color) {
        vertex = {p.x, p.y, s, t, color, {0, 0, 0, 0}, uint8_t(slot), Vertex::Field, level, 0, 9};
    };
    set(v[0], corner, uv.x, uv.y, up);
    set(v[1], corner + across, uv.x + uv.w, uv.y, up);
    set(v[2], corner + across + down, uv.x + uv.w, uv.y + uv.h, low);
    set(v[3], corner + down, uv.x, uv.y + uv.h, low);
}

// --- clips and shine ---

// What slides in from a side belongs to a rehearsal.
Rect Renderer::Impl::Screen() const {
    const float beyond = rehearsing ? 750 : 0;
    return {-beyond, -beyond, 750 + 2 * beyond, HighUnits() + 2 * beyond};
}

// Has to follow each change of `clips`: it brings `view`, by which Seen() decides, and `state`, by
// which Emit() splits batches, into line with the stack.
void Renderer::Impl::ClipChanged() {
    state.clipped = !clips.empty();
    view = clips.empty() ? Screen() : clips.back();
    if (!state.clipped) return;
    const Rect& r = clips.back();
    float k = 1 / Units();
    // Edges are rounded, not sizes, so that neighbouring clips share the same pixel edge without
    // gap or overlap.
    int left = int(std::lround(r.x * k)), right = int(std::lround((r.x + r.w) * k));
    int top = int(std::lround(r.y * k)), bottom = int(std::lround((r.y + r.h) * k));
    // y counts from the lower edge here: height 1000 and bottom 300 give 700.
    int clip[4] = {left, height - bottom, right - left, bottom - top};
    std::copy(clip, clip + 4, state.clip);
}

void Renderer::PushClip(const Rect& rect, const Affine& m) {
    // A turned rectangle clips by its bounds. Cutting it with the present view means that an inner
    // clip can only narrow the outer one, and the first one ends at the screen.
    Rect clip = (d->camera * m).Bounds(rect);
    d->clips.push_back(clip.Intersect(d->view));
    d->ClipChanged();
}

void Renderer::PopClip() {
    if (!d->clips.empty()) d->clips.pop_back();
    d->ClipChanged();
}

size_t Renderer::Drawn() const { return d->list ? d->list->count : 0; }

// Greys what was drawn since `from`, a value of Drawn() taken earlier on the same layer, as each
// list has its own count. The stronger grey wins, so repeating it changes nothing.
void Renderer::Grey(size_t from, float amount) {
    uint8_t grey = uint8_t(std::clamp(amount, 0.f, 1.f) * 255);
    for (size_t i = from; i < Drawn(); i++) {
        uint8_t& own = d->list->vertices[i].grey;
        own = std::max(own, grey);
    }
}

// Applies to pictures drawn from now on until ClearShine(). The rectangle is compared with
// positions after the camera, so it must be given in screen units.
void Renderer::Shine(const Rect& rect, float progress) {
    d->shining = rect.w > 0 && progress > 0 && progress < 1;
    d->shineRect = rect;
    d->shineAt = progress;
}

void Renderer::ClearShine() { d->shining = false; }
