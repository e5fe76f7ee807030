/*
 * Turns a UTF-8 string into placed glyphs and inline pictures and draws them. Setters only mark
 * what is stale; Ready, called before measuring or drawing, runs Shape to make the items from the
 * text and then Place to break lines, shrink and balance. Advances are in em and positions in
 * design px before shrinking; the shrink factor is applied at the end, by the matrix in Draw or by
 * the methods that return measures.
 */
#include "engine/gfx/Text.h"
#include "core/ReadNumber.h"
#include "engine/gfx/Glyphs.h"
#include "engine/gfx/Utf8.h"
#include <algorithm>
#include <vector>

static constexpr float DigitCell = 0.57f; // em
static constexpr float CapHeight = 0.7f;  // em; capitals stand centred in the line
static constexpr float SmallestShrink = 0.35f;

TextStyle TextStyle::Outlined(float size, Color color) {
    TextStyle style;
    style.size = size;
    style.color = color;
    style.outline = 0.18f;
    style.drop = 0.07f;
    return style;
}

namespace {

// One glyph or inline picture of the text.
struct Item {
    // Its offsets and advance are in em; `byte` is where its character starts in the whole text.
    ShapedGlyph glyph;
    const Sprite* picture = nullptr;
    float size = 1; // share of the text's size
    Color color;
    bool colored = false; // by a span, so the style's gradient stays away
    bool space = false, breakBefore = false, newLine = false;
    bool clause = false; // a good place to break where no spaces part the words
    float x = 0, y = 0;  // pen, design px before shrinking
    // The glyph last drawn, kept so that Draw, which is const, need not search each frame. It goes
    // when Shape rebuilds the items.
    mutable const Glyph* drawn = nullptr;
};

// What a rich text switched on so far.
struct Span {
    Color color;
    bool colored = false;
    float size = 1;
};

// Characters that allow a line break without a space: CJK signs, kana and ideographs, Hangul
// syllables, and the supplementary ideographs from 0x20000.
bool Ideograph(uint32_t c) {
    return (c >= 0x2e80 && c < 0xa000) || (c >= 0xac00 && c < 0xd7b0) || (c >= 0xf900 && c < 0xfb00) || c >= 0x20000;
}
bool WideSign(uint32_t c) { return (c >= 0x3000 && c < 0x3040) || (c >= 0xff00 && c < 0xff66); }
// No line ends right after one of these, so a bracket or quote stays with what it opens.
bool Opens(uint32_t c) {
    return c == 0x3008 || c == 0x300a || c == 0x300c || c == 0x300e || c == 0x3010 || c == 0xff08 || c == '(' || c == 0x2018 ||
           c == 0x201c;
}
// Never begins a line. 0x7684 is 的, which belongs to the word before.
bool Closes(uint32_t c) {
    return (WideSign(c) && !Opens(c)) || c == 0x2019 || c == 0x201d || c == 0x2026 || c == ')' || c == '%' || c == 0x7684 ||
           c == WordJoiner;
}

} // namespace

struct Text::Impl {
    std::string text;
    TextStyle style;
    bool rich = false, wrap = false, shrink = false;
    float width = 0, height = 0;
    Align align = Align::Left;
    VAlign valign = VAlign::Top;

    // Made from the above when needed
    std::vector<Item> items;
    // Scratch space of ShapePlain, a member so that its memory is used again.
    std::vector<ShapedGlyph> shaped;
    // Shaping anew always means placing anew, but a change of box or wrapping needs only the
    // second.
    bool shapedNow = false, placedNow = false;
    // The value of GlyphGeneration() at the last shaping; when it differs, the items are made
    // again.
    int generation = 0;
    float scale = 1;
    // Widest line and summed line heights, before `scale`.
    Vec2 size;
    int lines = 0;
    bool torn = false; // a word was wider than the line
    // Lets Layout end lines after wide punctuation in preference to a later break; switched on by
    // Balance only.
    bool byClause = false;
    int clauses = 0; // lines that end with one

    void Shape();
    void ShapePlain(size_t from, size_t to, const Span& span);
    size_t Tag(size_t at, std::vector<Span>& spans);
    void Place();
    void Layout(float room);
    void Balance(float room);
    void Shrink();
    void Ready() {
        if (generation != GlyphGeneration()) shapedNow = false;
        if (!shapedNow) Shape(), placedNow = false;
        if (!placedNow) Place();
    }
};

// Shapes the bytes from `from` up to `to` in one style and appends them to the items. The start is
// passed on to ShapeText so that each glyph's byte counts from the beginning of the whole text.
void Text::Impl::ShapePlain(size_t from, size_t to, const Span& span) {
    if (from >= to) return;
    std::string_view part(text.data() + from, to - from);
    shaped.clear();
    ShapeText(part, int(from), !style.fixedDigits, shaped);
    auto digit = [](uint32_t c) { return c >= '0' && c <= '9'; };
    uint32_t before = 0;
    int lastByte = -1;
    for (const ShapedGlyph& g : shaped) {
        // NextCharacter moves `at` past the character, so text[at] below is the one that follows.
        size_t at = size_t(g.byte);
        uint32_t c = NextCharacter(text, at);
        Item item;
        item.glyph = g;
        item.size = span.size;
        item.color = span.color;
        item.colored = span.colored;
        bool inNumber = digit(before) && at < text.size() && digit(uint8_t(text[at])); // 12 345 stays together
        item.space = (c == ' ' && !inNumber) || c == 0x3000;
        if (g.byte != lastByte) { // else it belongs to the character before
            bool open = Opens(before) || before == WordJoiner;
            bool counting = (digit(before) && Ideograph(c)) || before == 0x7b2c; // 25级, 第3层
            // A break needs an ideograph on either side or a wide sign before: allowed between two
            // ideographs, refused ahead of a closing sign, after an opening one, or between a
            // number and its unit.
            item.breakBefore = !open && !counting && !Closes(c) && (Ideograph(c) || Ideograph(before) || WideSign(before));
            item.clause = item.breakBefore && WideSign(before);
        }
        if (style.fixedDigits && digit(c)) {
            // Centres the digit in its cell: one with an advance of 0.5 em moves right by 0.035
            // and then takes 0.57.
            item.glyph.x += (DigitCell - g.advance) / 2;
            item.glyph.advance = DigitCell;
        }
        lastByte = g.byte;
        before = c;
        // The joiner itself is not kept, but as `before` it has already forbidden a break ahead of
        // the next character.
        if (c != WordJoiner) items.push_back(item);
    }
}

// Obeys the tag at `at` and returns where it ends, or `at` when it is none.
size_t Text::Impl::Tag(size_t at, std::vector<Span>& spans) {
    size_t end = text.find(']', at);
    if (end == std::string::npos) return at;
    std::string_view tag(text.data() + at + 1, end - at - 1);
    if (tag == "/color" || tag == "/size") {
        // Either closing tag ends the innermost span. The lowest one stays, so a surplus tag
        // cannot empty the stack that Shape reads from.
        if (spans.size() > 1) spans.pop_back();
    } else if (tag.starts_with("color=")) {
        // Starts as a copy, so that a size inside a colour keeps the colour.
        spans.push_back(spans.back());
        spans.back().color = Color::Hex(tag.substr(6));
        spans.back().colored = true;
    } else if (tag.starts_with("size=")) {
        double size = style.size;
        readNumber(std::string(tag.substr(5)), size);
        spans.push_back(spans.back());
        // Stored as a share of the style's size: 24 in a style of 30 becomes 0.8. The lower limit
        // of 1 avoids dividing by zero.
        spans.back().size = float(std::clamp(size, 4., 400.)) / std::max(style.size, 1.f);
    } else if (tag == "img") {
        size_t close = text.find("[/img]", end);
        // Without its closing tag this stays ordinary text.
        if (close == std::string::npos) return at;
        Item item;
        item.picture = FindSprite(std::string_view(text.data() + end + 1, close - end - 1));
        item.size = spans.back().size;
        item.breakBefore = true;
        size_t before = at - std::min(at, size_t(3)); // as long as each wide sign
        item.clause = WideSign(NextCharacter(text, before));
        item.glyph.byte = int(at);
        // Keeps the picture's proportions at a height of 1.1 em: 60 by 40 gives an advance of 1.65
        // em.
        if (item.picture) item.glyph.advance = 1.1f * item.picture->w / std::max(item.picture->h, 1.f);
        items.push_back(item);
        return close + 6;
    } else {
        return at;
    }
    return end + 1;
}

// Cuts the text at line ends and tags and shapes each run with the span in force there. Going byte
// by byte is enough, as neither '\n' nor '[' can occur inside a longer UTF-8 character.
void Text::Impl::Shape() {
    items.clear();
    generation = GlyphGeneration();
    shapedNow = true;
    Span plain;
    size_t start = 0;
    std::vector<Span> spans;
    if (rich) spans.push_back(plain);
    auto span = [&]() -> const Span& { return rich ? spans.back() : plain; };
    // Goes one step past the last byte, so that the final run is shaped too.
    for (size_t at = 0; at <= text.size();) {
        if (at == text.size() || text[at] == '\n') {
            ShapePlain(start, at, span());
            if (at < text.size()) {
                Item end;
                end.newLine = true;
                end.glyph.byte = int(at);
                items.push_back(end);
            }
            start = ++at;
        } else if (rich && text[at] == '[') {
            // Shape what came before first, but only when this really is a tag.
            Span current = span();
            // Tag adds a picture at once, yet the text in front of it is shaped only afterwards.
            // The picture is therefore taken off, the run shaped with the span from before the
            // tag, and the picture put back behind it.
            size_t count = items.size();
            size_t end = Tag(at, spans);
            if (end == at) {
                at++;
                continue;
            }
            Item picture;
            bool added = items.size() > count;
            if (added) picture = items.back(), items.pop_back();
            ShapePlain(start, at, current);
            if (added) items.push_back(picture);
            start = at = end;
        } else {
            at++;
        }
    }
}

// Breaks lines at `room` (0: only at line ends) and gives every item its place.
void Text::Impl::Layout(float room) {
    float lineHeight = style.size * style.lineHeight, y = 0, widest = 0;
    // At size 30 and line height 1.2 a line is 36 high and its baseline lies at 28.5, so capitals
    // of 21 have 7.5 above and below.
    float baseline = (lineHeight + CapHeight * style.size) / 2;
    lines = clauses = 0;
    torn = false;
    size_t start = 0;
    // The equal case gives an empty text one line, and a text that ends in '\n' an empty last one.
    while (start <= items.size()) {
        // The line's end: the last break that fits, or where it overflows.
        size_t end = start, lastBreak = start, lastClause = start, next;
        float x = 0;
        bool named = false; // by what comes next: a picture stays with its name
        for (; end < items.size() && !items[end].newLine; end++) {
            const Item& item = items[end];
            const bool mayBreak = end > start && (item.breakBefore || (items[end - 1].space && !item.space));
            // Breaks after a picture and the spaces behind it are passed over, so a coin is not
            // parted from its amount.
            if (mayBreak && (item.picture || !named)) lastBreak = end;
            named = item.picture || (named && item.space);
            // Only past 40% of the room, lest a line end after a word or two: with 300 that is
            // beyond 120.
            if (byClause && item.clause && x > room * 0.4f) lastClause = end;
            x += item.glyph.advance * item.size * style.size;
            // Spaces may hang over the edge. A line takes at least one item however narrow the
            // room is, or the loop would never advance.
            if (room > 0 && x > room + 0.01f && !item.space && end > start) break;
        }
        if (end >= items.size()) next = items.size() + 1;
        else if (items[end].newLine) next = end + 1;
        else {
            // No break was found, so the line is cut inside a word. Balance must not narrow such a
            // text.
            torn |= lastBreak == start;
            clauses += lastClause > start;
            next = end = lastClause > start ? lastClause : lastBreak > start ? lastBreak : end;
        }
        // Spaces at a line's end do not count for its width, except in the last line, where a
        // space just typed still widens the text.
        size_t visible = end;
        while (visible > start && items[visible - 1].space && next <= items.size()) visible--;
        float width = 0;
        for (size_t i = start; i < visible; i++) width += items[i].glyph.advance * items[i].size * style.size;
        float pen = align == Align::Left ? 0 : align == Align::Center ? -width / 2 : -width;
        // One item beyond the line gets a place too: a line end needs it for CaretX, and the first
        // item of a following line is placed again in the next round.
        for (size_t i = start; i < std::min(end + 1, items.size()); i++) {
            items[i].x = pen;
            items[i].y = y + baseline;
            pen += items[i].glyph.advance * items[i].size * style.size;
        }
        widest = std::max(widest, width);
        y += lineHeight;
        lines++;
        start = next;
    }
    size = {widest, y};
}

// Makes the lines about equally long, so that no word is left alone in the last.
void Text::Impl::Balance(float room) {
    constexpr int MostLines = 4; // longer texts are read as paragraphs
    const int count = lines;
    if (count < 2 || count > MostLines || torn) return;
    // Tries ends after punctuation first and keeps to them only if the number of lines stays the
    // same.
    byClause = true;
    Layout(room);
    byClause = lines == count; // else it would take another line
    const int ends = byClause ? clauses : 0;
    // Halves the interval between a width that works and one taken as too narrow until they are 2
    // px apart. Room 400 with a widest line of 380 starts at 190 to 400 and takes 7 layouts.
    float fits = room, tooNarrow = size.x / 2;
    while (fits - tooNarrow > 2) {
        float middle = (fits + tooNarrow) / 2;
        Layout(middle);
        (lines == count && !torn && clauses >= ends ? fits : tooNarrow) = middle;
    }
    // The last width tried may have been a failure, so the good one is laid out again.
    Layout(fits);
}

void Text::Impl::Place() {
    placedNow = true;
    // Reset because an earlier Balance may have left it on, and Shrink has to measure with plain
    // breaks.
    byClause = false;
    scale = 1;
    Layout(wrap ? width : 0);
    if (shrink) Shrink();
    // Layout works in unshrunk px, so the room grows as the text shrinks: a box of 200 at scale
    // 0.8 gives 250.
    if (wrap && width > 0) Balance(width / scale);
}

void Text::Impl::Shrink() {
    auto fits = [&] {
        return (width <= 0 || size.x * scale <= width + 0.5f) && (height <= 0 || size.y * scale <= height + 0.5f);
    };
    // Line breaks do not depend on the scale here, so one division finds it.
    if (!wrap || width <= 0) {
        if (width > 0 && size.x > 0) scale = std::min(scale, width / size.x);
        // One line may fill the box's height with its letters alone.
        float high = size.y - (lines == 1 ? style.size * (style.lineHeight - 1) : 0);
        if (height > 0 && high > 0) scale = std::min(scale, height / high);
        scale = std::max(scale, SmallestShrink);
    } else {
        // When wrapping, each scale breaks the lines differently, so it is found by trying. At
        // most 17 steps are made, ending at about 0.349.
        while (!fits() && scale > SmallestShrink) {
            scale *= 0.94f;
            Layout(width / scale);
        }
    }
}

// These four are defined here because unique_ptr needs the complete Impl to destroy it. A Text
// that was moved from has none and must be assigned to before it is used again.
Text::Text() : d(std::make_unique<Impl>()) {}
Text::Text(Text&&) noexcept = default;
Text& Text::operator=(Text&&) noexcept = default;
Text::~Text() = default;

void Text::Set(std::string_view utf8) {
    if (d->text == utf8) return;
    d->text = utf8;
    d->shapedNow = false;
}
const std::string& Text::Get() const { return d->text; }

void Text::Style(const TextStyle& style) {
    if (d->style == style) return;
    // Colours alone need no new layout.
    TextStyle same = style;
    // Compares with the old colours filled in, so that only the other fields count. Draw reads the
    // style's colours itself.
    same.color = d->style.color, same.bottomColor = d->style.bottomColor, same.outlineColor = d->style.outlineColor;
    if (!(same == d->style)) d->shapedNow = false;
    d->style = style;
}
const TextStyle& Text::Style() const { return d->style; }

void Text::Rich(bool on) {
    if (d->rich != on) d->rich = on, d->shapedNow = false;
}
void Text::Box(float width, float height, Align align, VAlign valign) {
    if (d->width == width && d->height == height && d->align == align && d->valign == valign) return;
    d->width = width, d->height = height, d->align = align, d->valign = valign;
    d->placedNow = false;
}
void Text::Wrap(bool on) {
    if (d->wrap != on) d->wrap = on, d->placedNow = false;
}
void Text::Shrink(bool on) {
    if (d->shrink != on) d->shrink = on, d->placedNow = false;
}
Vec2 Text::Size() const {
    d->Ready();
    return d->size * d->scale;
}
float Text::Shrunk() const {
    d->Ready();
    return d->scale;
}
int Text::Lines() const {
    d->Ready();
    return d->lines;
}

// Where the text's own origin lies in the box.
static Vec2 Origin(float width, float height, Vec2 size, Align align, VAlign valign) {
    // A side of 0 takes the size of the text. Horizontally only the anchor is returned: the middle
    // of a box of 200 is 100, and a line starting at -50 then begins at 50.
    float w = width > 0 ? width : size.x, h = height > 0 ? height : size.y;
    return {align == Align::Left     ? 0
            : align == Align::Center ? w / 2
                                     : w,
            valign == VAlign::Top      ? 0
            : valign == VAlign::Middle ? (h - size.y) / 2
                                       : h - size.y};
}

float Text::CaretX(int byte) const {
    d->Ready();
    Vec2 origin = Origin(d->width, d->height, d->size * d->scale, d->align, d->valign);
    // Serves a text without items; otherwise x becomes the right edge of the last item passed, for
    // a caret behind the end.
    float x = d->align == Align::Left ? 0 : d->align == Align::Center ? -d->size.x / 2 : -d->size.x;
    for (const Item& item : d->items) {
        if (item.glyph.byte >= byte) return origin.x + item.x * d->scale;
        x = item.x + item.glyph.advance * item.size * d->style.size;
    }
    return origin.x + x * d->scale;
}

// One made for another size will do while a window springs open: a new one would take its time then.
static bool Serves(const Glyph& glyph, float pixelsPerEm) {
    const float made = float(glyph.pixels);
    // A glyph made at 64 pixels serves sizes from just above 16 to just below 70.4.
    return glyph.pixels == GlyphPixels(pixelsPerEm) || (pixelsPerEm > made * 0.25f && pixelsPerEm < made * 1.1f);
}

void Text::Draw(Renderer& renderer, const Affine& m, float alpha) const {
    if (d->text.empty() || (alpha <= 0 && !renderer.Rehearsing())) return;
    d->Ready();
    const TextStyle& style = d->style;
    Vec2 origin = Origin(d->width, d->height, d->size * d->scale, d->align, d->valign);
    Affine place = m * Affine::Move(origin.x, origin.y) * Affine::Scale(d->scale, d->scale);
    // Screen pixels for one design px, with shrinking included, to choose the glyph's resolution.
    float screen = place.Size() * renderer.Density();

    // One pass over all glyphs, moved down by `down` px and grown by `spread` em on each side.
    auto each = [&](float down, float spread, auto colorsOf) {
        for (const Item& item : d->items) {
            if (item.picture || item.newLine || item.space) continue;
            const float em = style.size * item.size;
            if (!item.drawn || !Serves(*item.drawn, em * screen))
                item.drawn = FindGlyph(item.glyph.font, item.glyph.index, GlyphPixels(em * screen));
            if (!item.drawn) continue; // a rehearsal has made enough of them
            const Glyph& glyph = *item.drawn;
            if (!glyph.texture) continue;
            // 0.5 is the letter's own edge in the field; a lower threshold makes it fatter. The
            // spread is first turned from em into the glyph's pixels.
            float edge = 0.5f - spread * float(glyph.pixels) * 0.5f / GlyphSpread;
            Rect to = {item.x + (item.glyph.x + glyph.box.x) * em, item.y + (item.glyph.y + glyph.box.y) * em + down,
                       glyph.box.w * em, glyph.box.h * em};
            Color top, bottom;
            colorsOf(item, to, top, bottom);
            renderer.DrawField(glyph.texture, to, glyph.uv, top.Faded(alpha), bottom.Faded(alpha), std::max(edge, 0.03f), place);
        }
    };
    auto ink = [&](const Item&, const Rect&, Color& top, Color& bottom) { top = bottom = style.outlineColor; };
    // Shadow, outline and fill each run over the whole text in turn, so that no outline covers the
    // letter next to it.
    if (style.drop > 0) each(style.drop * style.size, style.outline / 2, ink);
    if (style.outline > 0) each(0, style.outline / 2, ink);
    each(0, 0, [&](const Item& item, const Rect& to, Color& top, Color& bottom) {
        top = bottom = item.colored ? item.color : style.color;
        if (item.colored || style.bottomColor.a == 0) return;
        // The gradient runs from the top of the capitals to the baseline, whatever the glyph's
        // height. Mix clamps what sticks out.
        float high = CapHeight * style.size, from = item.y - high;
        top = Color::Mix(style.color, style.bottomColor, (to.y - from) / high);
        bottom = Color::Mix(style.color, style.bottomColor, (to.y + to.h - from) / high);
    });
    for (const Item& item : d->items) {
        if (!item.picture) continue;
        // Centred on the middle of the capitals: the picture reaches from 0.9 em above the
        // baseline to 0.2 em below.
        float em = style.size * item.size, h = 1.1f * em;
        Paint paint;
        paint.tint = Color().Faded(alpha);
        renderer.DrawSized(item.picture, {item.x, item.y - (CapHeight * em + h) / 2, item.glyph.advance * em, h}, place, paint);
    }
}
