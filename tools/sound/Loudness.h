/*
 * Gives one number for the loudness of a stereo sound. Both sides pass through two filters, and
 * their power is summed into tenths of a second. Windows of four tenths are then averaged twice,
 * the second time without the quiet ones.
 */
#pragma once
#include <cmath>
#include <numbers>
#include <vector>

// Loudness as people hear it, in LUFS (ITU-R BS.1770): deep tones count less,
// bright ones more, pauses not at all. A sound under 0.4 s counts as if that long.
inline float MeasureLoudness(const std::vector<float>& left, const std::vector<float>& right, int rate) {
    struct Filter {
        double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        double operator()(double x) {
            double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            x2 = x1, x1 = x, y2 = y1, y1 = y;
            return y;
        }
    };
    // Gives a filter with an empty memory, so neither side hears the other's past.
    auto filter = [&](double hertz, double q, bool shelf) {
        double k = std::tan(std::numbers::pi * hertz / rate), a0 = 1 + k / q + k * k;
        double high = std::pow(10, 3.999843853973347 / 20), middle = std::pow(high, 0.4996667741545416);
        Filter f{1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
        if (shelf)
            f.b0 = (high + middle * k / q + k * k) / a0, f.b1 = 2 * (k * k - high) / a0,
            f.b2 = (high - middle * k / q + k * k) / a0;
        return f;
    };
    size_t step = size_t(rate / 10);
    // At least four tenths, so that one window exists. The left side alone sets the number, so the
    // right must not be longer.
    std::vector<double> tenths(std::max<size_t>(4, (left.size() + step - 1) / step));
    for (auto* side : {&left, &right}) {
        Filter shelf = filter(1681.974450955533, 0.7071752369554196, true),
               deep = filter(38.13547087602444, 0.5003270373238773, false);
        for (size_t i = 0; i < side->size(); i++) {
            double y = deep(shelf((*side)[i]));
            tenths[i / step] += y * y / double(step);
        }
    }
    auto mean = [&](double above) {
        double sum = 0;
        int count = 0;
        for (size_t i = 0; i + 4 <= tenths.size(); i++) {
            double power = (tenths[i] + tenths[i + 1] + tenths[i + 2] + tenths[i + 3]) / 4;
            if (power > above) sum += power, count++;
        }
        // Silence passes no threshold and ends at about -120.7.
        return count ? sum / count : 1e-12;
    };
    // The inner mean drops windows below about -70 LUFS, the outer one those 10 dB or more under
    // that first mean.
    return float(-0.691 + 10 * std::log10(mean(mean(1.17e-7) / 10)));
}
