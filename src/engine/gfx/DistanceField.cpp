#include "engine/gfx/DistanceField.h"
#include <algorithm>
#include <cmath>

// Squared distances along the lines whose values lie `step` apart, as far as the field reaches. What runs over a line's
// end meets the empty margin of the next one.
static void Measure(std::vector<float>& values, int step, int spread) {
    static thread_local std::vector<float> from;
    from = values;
    const int count = int(values.size());
    for (int k = -spread; k <= spread; k++) {
        const int first = std::max(0, -k * step), last = std::min(count, count - k * step);
        const float* other = from.data() + k * step;
        float* to = values.data();
        const float way = float(k * k);
        for (int i = first; i < last; i++) to[i] = std::min(to[i], other[i] + way);
    }
}

// Edge pixels start at the part of a pixel that their coverage tells, which keeps slanted edges smooth.
void MakeDistanceField(const uint8_t* shape, int w, int h, int pitch, int spread, std::vector<uint8_t>& out) {
    static constexpr float Far = 1e9f;
    static thread_local std::vector<float> inside, outside;
    const int width = w + 2 * spread;
    const size_t size = size_t(width) * size_t(h + 2 * spread);
    inside.assign(size, 0);
    outside.assign(size, Far);
    for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) {
            const uint8_t cover = shape[y * pitch + x];
            if (cover == 0) continue;
            const size_t at = size_t(y + spread) * size_t(width) + size_t(x + spread);
            const float edge = 0.5f - float(cover) / 255;
            outside[at] = cover == 255 ? 0 : std::max(0.f, edge) * std::max(0.f, edge);
            inside[at] = cover == 255 ? Far : std::max(0.f, -edge) * std::max(0.f, -edge);
        }
    for (auto* field : {&inside, &outside}) {
        Measure(*field, 1, spread);
        Measure(*field, width, spread);
    }
    out.resize(size);
    for (size_t i = 0; i < size; i++) {
        const float distance = std::sqrt(inside[i]) - std::sqrt(outside[i]);
        out[i] = uint8_t(std::clamp(127.5f + distance * 127.5f / float(spread), 0.f, 255.f) + 0.5f);
    }
}
