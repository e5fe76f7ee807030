#include "engine/gfx/DistanceField.h"
#include <algorithm>
#include <cmath>

// Exact squared distances by lower envelopes of parabolas, one line at a time
// (Felzenszwalb and Huttenlocher). Edge pixels start at the part of a pixel that
// their coverage tells, which keeps slanted edges smooth.

static constexpr float Far = 1e9f;

struct Scratch {
    std::vector<float> inside, outside, line, cross;
    std::vector<int> peak;
};

// The distances along one line, `step` values apart.
static void Transform(float* values, int count, int step, Scratch& s) {
    int last = -1;
    for (int q = 0; q < count; q++) {
        float height = values[q * step];
        s.line[size_t(q)] = height;
        if (height >= Far) continue;
        float at = -Far;
        while (last >= 0) {
            int p = s.peak[size_t(last)];
            at = (height - s.line[size_t(p)] + float(q * q - p * p)) / float(2 * (q - p));
            if (at > s.cross[size_t(last)]) break;
            last--;
        }
        if (last < 0) at = -Far;
        last++;
        s.peak[size_t(last)] = q;
        s.cross[size_t(last)] = at;
    }
    if (last < 0) return; // nothing near: all stays far
    for (int q = 0, k = 0; q < count; q++) {
        while (k < last && s.cross[size_t(k) + 1] < float(q)) k++;
        int p = s.peak[size_t(k)];
        values[q * step] = float((q - p) * (q - p)) + s.line[size_t(p)];
    }
}

void MakeDistanceField(const uint8_t* shape, int w, int h, int pitch, int spread, std::vector<uint8_t>& out) {
    static thread_local Scratch s;
    int width = w + 2 * spread, height = h + 2 * spread;
    size_t size = size_t(width) * size_t(height), longest = size_t(std::max(width, height));
    s.inside.assign(size, 0);
    s.outside.assign(size, Far);
    s.line.resize(longest), s.cross.resize(longest + 1), s.peak.resize(longest);
    for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) {
            uint8_t cover = shape[y * pitch + x];
            if (cover == 0) continue;
            size_t at = size_t(y + spread) * size_t(width) + size_t(x + spread);
            float edge = 0.5f - float(cover) / 255;
            s.outside[at] = cover == 255 ? 0 : std::max(0.f, edge) * std::max(0.f, edge);
            s.inside[at] = cover == 255 ? Far : std::max(0.f, -edge) * std::max(0.f, -edge);
        }
    for (auto* field : {&s.inside, &s.outside}) {
        for (int x = 0; x < width; x++) Transform(field->data() + x, height, width, s);
        for (int y = 0; y < height; y++) Transform(field->data() + size_t(y) * size_t(width), width, 1, s);
    }
    out.resize(size);
    for (size_t i = 0; i < size; i++) {
        float distance = std::sqrt(s.inside[i]) - std::sqrt(s.outside[i]);
        out[i] = uint8_t(std::clamp(127.5f + distance * 127.5f / float(spread), 0.f, 255.f) + 0.5f);
    }
}
