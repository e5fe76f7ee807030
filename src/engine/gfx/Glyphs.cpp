/*
 * Turns text into glyphs and glyphs into pictures on texture pages. ShapeText cuts a text into
 * runs of one font and has HarfBuzz shape each. FindGlyph takes the font and index that come out
 * of it and gives the picture, which FreeType draws at the first request and which is then kept as
 * a distance field. All of it shares one store, and fonts are opened when first needed. Making
 * pictures and DropFonts call OpenGL, so they need its context.
 */
#include "engine/gfx/Glyphs.h"
#include "core/Files.h"
#include "core/Log.h"
#include "engine/gfx/DistanceField.h"
#include "engine/gfx/Text.h"
#include "engine/gfx/Utf8.h"
#include <algorithm>
#include <climits>
#include <epoxy/gl.h>
#include <ft2build.h>
#include <hb.h>
#include <memory>
#include <unordered_map>
#include FT_FREETYPE_H

namespace {

// `tried` without a face means that opening failed; it keeps a missing file from being opened and
// logged again for each character.
struct Font {
    FT_Face face = nullptr;
    hb_font_t* shaper = nullptr;
    float unitsPerEm = 1000;
    bool tried = false;
};

// The game's own letters first, then one that knows nearly every script, with the signs of either Chinese.
enum { Main, Simplified, Traditional, FontCount };
// In the order of the enum above, which indexes it. `face` picks one font out of a collection
// file.
constexpr struct {
    const char* file;
    int face;
} sources[FontCount] = {{"fonts/Dosis-ExtraBold.otf", 0}, {"fonts/NotoSansCJK-Bold.ttc", 2}, {"fonts/NotoSansCJK-Bold.ttc", 3}};
int wide = Simplified;

// x and y are where the next picture goes in the last page; earlier pages get no more. Glyphs are
// held by pointer, so what FindGlyph returned stays valid while the map grows, until DropFonts.
struct GlyphStore {
    FT_Library library = nullptr;
    Font fonts[FontCount];
    hb_buffer_t* buffer = nullptr;
    std::unordered_map<uint64_t, std::unique_ptr<Glyph>> glyphs;
    std::vector<unsigned> pages;
    int x = 0, y = 0, rowHeight = 0;
    int generation = 1;
} store;

int toMake = INT_MAX; // new ones, see FewGlyphs

bool Open(int which) {
    Font& font = store.fonts[which];
    if (font.tried) return font.face;
    font.tried = true;
    if (!store.library) {
        FT_Init_FreeType(&store.library);
        store.buffer = hb_buffer_create();
    }
    std::string path = Files::assetPath(sources[which].file);
    const int index = sources[which].face;
    if (FT_New_Face(store.library, path.c_str(), index, &font.face)) {
        QLog::LogError("No font: " + path);
        font.face = nullptr;
        return false;
    }
    hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(blob, unsigned(index));
    font.shaper = hb_font_create(face);
    font.unitsPerEm = float(hb_face_get_upem(face));
    // The shaper keeps its own reference to the face, and the face one to the blob; only ours are
    // given back here.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    return true;
}

bool Knows(int font, uint32_t character) { return Open(font) && FT_Get_Char_Index(store.fonts[font].face, character); }

// A space stays with the font before it, so that it doesn't split a run. What neither font knows
// goes to Main, which then shows its sign for a missing glyph.
int FontFor(uint32_t character, int before) {
    if (character == ' ' || character == WordJoiner) return before;
    return Knows(Main, character) || !Knows(wide, character) ? int(Main) : wide;
}

// HarfBuzz gets the whole text and the range in it, so clusters count from the start of the text,
// not of the run: with firstByte 10, a character at byte 3 is reported as 13.
void ShapeRun(int which, std::string_view text, int from, int to, int firstByte, bool kerning, std::vector<ShapedGlyph>& out) {
    Font& font = store.fonts[which];
    hb_buffer_clear_contents(store.buffer);
    hb_buffer_add_utf8(store.buffer, text.data(), int(text.size()), unsigned(from), to - from);
    hb_buffer_guess_segment_properties(store.buffer);
    hb_buffer_set_direction(store.buffer, HB_DIRECTION_LTR);
    hb_feature_t noKerning = {HB_TAG('k', 'e', 'r', 'n'), 0, 0, unsigned(-1)};
    hb_shape(font.shaper, store.buffer, &noKerning, kerning ? 0 : 1);
    unsigned count = 0;
    auto* infos = hb_buffer_get_glyph_infos(store.buffer, &count);
    auto* places = hb_buffer_get_glyph_positions(store.buffer, &count);
    // The shaper's scale was left at the font's units, so an advance of 500 at 1000 units per em
    // becomes 0.5. HarfBuzz counts y upwards, hence the minus below.
    float em = 1 / font.unitsPerEm;
    for (unsigned i = 0; i < count; i++)
        out.push_back({uint8_t(which), infos[i].codepoint, firstByte + int(infos[i].cluster), float(places[i].x_advance) * em,
                       float(places[i].x_offset) * em, float(-places[i].y_offset) * em});
}

// Room for a picture in the newest page, or in a fresh one.
unsigned Room(int w, int h, int& x, int& y) {
    if (store.x + w > GlyphPageSize) store.x = 0, store.y += store.rowHeight, store.rowHeight = 0;
    if (store.pages.empty() || store.y + h > GlyphPageSize) {
        unsigned page;
        glGenTextures(1, &page);
        glBindTexture(GL_TEXTURE_2D, page);
        // Cleared because linear filtering also reads the free pixel between pictures, and a
        // texture made without data has undefined contents.
        std::vector<uint8_t> empty(GlyphPageSize * GlyphPageSize);
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, GlyphPageSize, GlyphPageSize, 0, GL_RED, GL_UNSIGNED_BYTE, empty.data());
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        store.pages.push_back(page);
        store.x = store.y = store.rowHeight = 0;
    }
    x = store.x, y = store.y;
    store.x += w + 1;
    store.rowHeight = std::max(store.rowHeight, h + 1);
    return store.pages.back();
}

// Whatever can't be drawn comes back with texture 0. FindGlyph keeps that as well, so it isn't
// tried again.
std::unique_ptr<Glyph> Make(uint8_t which, uint32_t index, int pixels) {
    auto glyph = std::make_unique<Glyph>();
    glyph->pixels = pixels;
    FT_Face face = store.fonts[which].face;
    FT_Set_Pixel_Sizes(face, 0, FT_UInt(pixels));
    if (FT_Load_Glyph(face, index, FT_LOAD_NO_HINTING) || face->glyph->outline.n_points == 0) return glyph;
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL)) return glyph;
    const FT_Bitmap& picture = face->glyph->bitmap;
    int w = int(picture.width) + 2 * GlyphSpread, h = int(picture.rows) + 2 * GlyphSpread, x, y;
    if (picture.width == 0 || picture.rows == 0 || w > GlyphPageSize || h > GlyphPageSize) return glyph;
    static std::vector<uint8_t> field;
    MakeDistanceField(picture.buffer, int(picture.width), int(picture.rows), picture.pitch, GlyphSpread, field);
    glyph->texture = Room(w, h, x, y);
    glBindTexture(GL_TEXTURE_2D, glyph->texture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, w, h, GL_RED, GL_UNSIGNED_BYTE, field.data());
    float em = 1 / float(pixels), page = 1 / float(GlyphPageSize);
    // From the pen to the corner of the field, y downwards: at 64 pixels, a bitmap_left of 2 and a
    // bitmap_top of 46 give (2 - 8) / 64 and (-46 - 8) / 64.
    glyph->box = {float(face->glyph->bitmap_left - GlyphSpread) * em, float(-face->glyph->bitmap_top - GlyphSpread) * em,
                  float(w) * em, float(h) * em};
    glyph->uv = {float(x) * page, float(y) * page, float(w) * page, float(h) * page};
    return glyph;
}

} // namespace

// A run ends where the font changes: if only the wide font knows the last two characters of "Lv
// 你好", bytes 0 to 3 are shaped with Main and 3 to 9 with the wide one. Without the main font
// nothing is appended.
void ShapeText(std::string_view text, int firstByte, bool kerning, std::vector<ShapedGlyph>& out) {
    if (!Open(Main)) return;
    int start = 0, font = Main;
    for (size_t at = 0; at < text.size();) {
        size_t here = at;
        int next = FontFor(NextCharacter(text, at), font);
        if (next != font) {
            if (int(here) > start) ShapeRun(font, text, start, int(here), firstByte, kerning, out);
            start = int(here), font = next;
        }
    }
    if (int(text.size()) > start) ShapeRun(font, text, start, int(text.size()), firstByte, kerning, out);
}

int GlyphPixels(float pixelsPerEm) { return pixelsPerEm <= 30 ? 32 : 64; }

const Glyph* FindGlyph(uint8_t font, uint32_t index, int pixels) {
    // Font and pixels have eight bits each, so a size of 256 or more would run into the font's.
    const uint64_t key = uint64_t(index) << 16 | uint64_t(font) << 8 | uint64_t(pixels);
    if (auto found = store.glyphs.find(key); found != store.glyphs.end()) return found->second.get();
    // Falls below 0 only when a glyph is refused, which is what WereEnough looks at: with a count
    // of 2, the second leaves 0 and the third is refused.
    if (toMake-- <= 0) return nullptr;
    return (store.glyphs[key] = Make(font, index, pixels)).get();
}

FewGlyphs::FewGlyphs(int count) { toMake = count; }
FewGlyphs::~FewGlyphs() { toMake = INT_MAX; }
bool FewGlyphs::WereEnough() const { return toMake >= 0; }

int GlyphGeneration() { return store.generation; }

bool LoadFonts() { return Open(Main); }

void UseTraditionalChinese(bool on) {
    const int now = on ? Traditional : Simplified;
    if (now == wide) return;
    wide = now;
    // Pictures made so far stay, as their key names the font; only shaped texts are out of date.
    store.generation++;
}

void DropFonts() {
    if (!store.pages.empty()) glDeleteTextures(int(store.pages.size()), store.pages.data());
    for (Font& font : store.fonts) {
        if (font.shaper) hb_font_destroy(font.shaper);
        if (font.face) FT_Done_Face(font.face);
    }
    if (store.buffer) hb_buffer_destroy(store.buffer);
    if (store.library) FT_Done_FreeType(store.library);
    // Carried over the reset: starting at 1 again could make texts shaped earlier look current,
    // though their glyphs are gone.
    int generation = store.generation + 1;
    store = {};
    store.generation = generation;
}
