#pragma once
#include "engine/gfx/Types.h"
#include <cstdint>
#include <string_view>
#include <vector>

// Glyphs as distance fields: one drawing serves fill and outline at any size.
constexpr int GlyphPageSize = 1024;
constexpr int GlyphSpread = 8; // pixels that the field reaches beyond the shape
constexpr float GlyphFieldSlope = 0.5f / GlyphSpread * GlyphPageSize;

constexpr uint32_t WordJoiner = 0x2060; // stands in texts where a line would tear a word, and is never seen

struct Glyph {
    unsigned texture = 0; // 0: nothing to draw, as for a space
    Rect box;             // around the pen, in em, the reach of the field included
    Rect uv;
    int pixels = 0; // pixels per em it was drawn at
};

struct ShapedGlyph {
    uint8_t font = 0;
    uint32_t index = 0;
    int byte = 0;                    // where its character begins in the text
    float advance = 0, x = 0, y = 0; // em
};

// Appends the glyphs of a piece of text without line ends.
void ShapeText(std::string_view text, int firstByte, bool kerning, std::vector<ShapedGlyph>& out);
int GlyphPixels(float pixelsPerEm);                               // the size to draw a glyph at that shows so large on the screen
const Glyph* FindGlyph(uint8_t font, uint32_t index, int pixels); // null: see FewGlyphs
// While it exists only so many new ones are made, so that no frame becomes long.
class FewGlyphs {
public:
    explicit FewGlyphs(int count);
    ~FewGlyphs();
    FewGlyphs(const FewGlyphs&) = delete;
    bool WereEnough() const;
};
int GlyphGeneration(); // changes when texts need other glyphs than before
