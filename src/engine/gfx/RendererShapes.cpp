/*
 * Turns shapes into untextured quads in the current layer. Rounded rectangles and ellipses only
 * work out an outline and leave the rest to FillConvex, which fills it with a fan and puts a
 * fading fringe around it; lines build their own strips, and a plain rectangle is a single quad
 * without a fringe. Points are taken through the camera and the given matrix first, so fringes are
 * measured on the screen. When Emit gives null the draw is being dropped, and the shape ends
 * there.
 */
#include "engine/gfx/RendererImpl.h"
#include <algorithm>
#include <cmath>

// Filled shapes and lines. Their edges fade over one screen pixel.

static constexpr int MaxPoints = 64;

// Shine 9 lies outside -1..1, so the band of light passes over shapes without touching them.
static void Set(Vertex& v, Vec2 p, Color color) { v = {p.x, p.y, 0, 0, color, {0, 0, 0, 0}, 0, Vertex::Solid, 0, 0, 9}; }

void Renderer::FillRect(const Rect& r, Color color, const Affine& m) { FillRect(r, color, color, m); }

void Renderer::FillRect(const Rect& r, Color top, Color bottom, const Affine& m) {
    int slot;
    Vertex* v = d->Emit(4, 0, slot);
    if (!v) return;
    Affine place = d->camera * m;
    Color up = Premultiplied(top), down = Premultiplied(bottom);
    Set(v[0], place * Vec2{r.x, r.y}, up);
    Set(v[1], place * Vec2{r.x + r.w, r.y}, up);
    Set(v[2], place * Vec2{r.x + r.w, r.y + r.h}, down);
    Set(v[3], place * Vec2{r.x, r.y + r.h}, down);
}

void Renderer::FillConvex(const Vec2* points, int count, Color top, Color bottom, const Affine& m) {
    count = std::min(count, MaxPoints);
    if (count < 3) return;
    Affine place = d->camera * m;
    // Heights are taken before the transform, so the gradient turns together with the shape.
    float low = points[0].y, high = low, area = 0;
    Vec2 p[MaxPoints];
    for (int i = 0; i < count; i++) {
        low = std::min(low, points[i].y);
        high = std::max(high, points[i].y);
        p[i] = place * points[i];
    }
    // Twice the signed area. Its sign tells which way round the points run, also after a mirroring
    // matrix, and so which side of each edge is outside.
    for (int i = 0; i < count; i++) {
        Vec2 a = p[i], b = p[(i + 1) % count];
        area += a.x * b.y - a.y * b.x;
    }
    // Inner corners in full colour, outer ones clear, half a pixel to either side.
    float half = 0.5f * d->Units() * (area < 0 ? -1.f : 1.f);
    Vec2 inner[MaxPoints], outer[MaxPoints];
    Color color[MaxPoints];
    for (int i = 0; i < count; i++) {
        Vec2 before = p[i] - p[(i + count - 1) % count], after = p[(i + 1) % count] - p[i];
        Vec2 n1 = {before.y, -before.x}, n2 = {after.y, -after.x};
        n1 = n1 * (1 / std::max(n1.Length(), 1e-6f));
        n2 = n2 * (1 / std::max(n2.Length(), 1e-6f));
        Vec2 n = n1 + n2;
        // Lengthens the sum of both normals so that the edges, not just the corner, move by
        // `half`. At a right angle the squared length is 2 and reach is 1. The floor of 0.5 keeps
        // sharp tips from shooting far out.
        float reach = 2 / std::max(n.x * n.x + n.y * n.y, 0.5f);
        n = n * (reach * half);
        inner[i] = p[i] - n;
        outer[i] = p[i] + n;
        color[i] =
            Premultiplied(top == bottom ? top : Color::Mix(top, bottom, (points[i].y - low) / std::max(high - low, 1e-6f)));
    }
    // Each fan quad covers two triangles. Five points give 0, 1, 2, 3 and 0, 3, 4, 4, the last
    // with one empty triangle; with five fringe quads that makes 28 vertices.
    int slot, fans = (count - 1) / 2;
    Vertex* v = d->Emit((fans + count) * 4, 0, slot);
    if (!v) return;
    for (int i = 1; i + 1 < count; i += 2, v += 4) {
        int corner[4] = {0, i, i + 1, std::min(i + 2, count - 1)};
        for (int k = 0; k < 4; k++) Set(v[k], inner[corner[k]], color[corner[k]]);
    }
    for (int i = 0; i < count; i++, v += 4) {
        int next = (i + 1) % count;
        Set(v[0], inner[i], color[i]);
        Set(v[1], outer[i], {0, 0, 0, 0});
        Set(v[2], outer[next], {0, 0, 0, 0});
        Set(v[3], inner[next], color[next]);
    }
}

void Renderer::FillRounded(const Rect& r, float radius, Color top, Color bottom, const Affine& m) {
    radius = std::min({radius, r.w / 2, r.h / 2});
    if (radius <= 0) return FillRect(r, top, bottom, m);
    Vec2 points[MaxPoints];
    // Radius 16 gives 6 steps, hence 7 points a corner. The limit of 15 gives 4 * 16 = 64 points,
    // exactly MaxPoints, so raise both together.
    int count = 0, steps = std::clamp(int(std::sqrt(radius) * 1.6f), 2, 15);
    Vec2 centres[4] = {{r.x + r.w - radius, r.y + radius},
                       {r.x + r.w - radius, r.y + r.h - radius},
                       {r.x + radius, r.y + r.h - radius},
                       {r.x + radius, r.y + radius}};
    for (int corner = 0; corner < 4; corner++)
        for (int i = 0; i <= steps; i++) {
            // Corner 0 sweeps from straight up to the right, the next ones on from there by
            // quarter turns; the centres must keep this order.
            float angle = (float(corner - 1) + float(i) / float(steps)) * 1.5707963f;
            points[count++] = centres[corner] + Vec2{std::cos(angle), std::sin(angle)} * radius;
        }
    FillConvex(points, count, top, bottom, m);
}

void Renderer::FillEllipse(Vec2 centre, float rx, float ry, Color color, const Affine& m) {
    Vec2 points[MaxPoints];
    // A larger radius of 25 gives 30 points; small ellipses keep 12.
    int count = std::clamp(int(std::sqrt(std::max(rx, ry)) * 6), 12, MaxPoints);
    for (int i = 0; i < count; i++) {
        float angle = float(i) * 6.2831853f / float(count);
        points[i] = {centre.x + std::cos(angle) * rx, centre.y + std::sin(angle) * ry};
    }
    FillConvex(points, count, color, color, m);
}

void Renderer::Line(const Vec2* points, int count, float width, Color color, const Affine& m, bool closed, bool additive) {
    if (count < 2 || width <= 0) return;
    Affine place = d->camera * m;
    float half = width / 2 * place.Size(), feather = 0.5f * d->Units();
    // At one pixel per design px an unscaled width of 4 gives -2.5, -1.5, 1.5, 2.5. For lines
    // thinner than a pixel the inner two meet at 0 and only the fades remain.
    float across[4] = {-half - feather, -std::max(half - feather, 0.f), std::max(half - feather, 0.f), half + feather};
    Color full = Premultiplied(color, additive), clear = {0, 0, 0, 0};
    Color colors[4] = {clear, full, full, clear};
    // Adding count lets -1 wrap to the last point. An open line has no such neighbour, so its ends
    // use their one segment for both directions.
    auto at = [&](int i) { return place * points[(i + count) % count]; };
    auto normal = [&](int i) { // across the line at a corner, as long as its slant needs
        Vec2 here = at(i), in = here - at(i - 1), out = at(i + 1) - here;
        if (!closed && i == 0) in = out;
        if (!closed && i == count - 1) out = in;
        in = in * (1 / std::max(in.Length(), 1e-6f));
        out = out * (1 / std::max(out.Length(), 1e-6f));
        Vec2 sum = {-(in.y + out.y), in.x + out.x};
        return sum * (2 / std::max(sum.x * sum.x + sum.y * sum.y, 0.5f));
    };
    // Three quads a segment: fade, core, fade.
    int segments = closed ? count : count - 1, slot;
    Vertex* v = d->Emit(segments * 12, 0, slot);
    if (!v) return;
    Vec2 a = at(0), na = normal(0);
    for (int i = 0; i < segments; i++) {
        int next = (i + 1) % count;
        Vec2 b = at(next), nb = normal(next);
        for (int k = 0; k < 3; k++, v += 4) {
            Set(v[0], a + na * across[k], colors[k]);
            Set(v[1], b + nb * across[k], colors[k]);
            Set(v[2], b + nb * across[k + 1], colors[k + 1]);
            Set(v[3], a + na * across[k + 1], colors[k + 1]);
        }
        // The next segment starts from the very same corners, so no gap opens at the joint.
        a = b, na = nb;
    }
}
