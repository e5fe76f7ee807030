#pragma once
#include <cstdint>
#include <string>
#include <vector>

// Premultiplied RGBA8, top row first.
struct Picture {
    int width = 0;
    int height = 0;
    std::vector<uint32_t> pixels;

    uint32_t At(int x, int y) const { return pixels[size_t(y) * width + x]; }
};

// Draws an SVG file at `scale` pixels per design pixel. Throws std::runtime_error
// when the file is unreadable.
Picture RenderSvg(const std::string& path, double scale);

void WritePng(const std::string& path, const Picture& picture);
