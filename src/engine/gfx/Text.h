#pragma once
#include "engine/gfx/Renderer.h"
#include <memory>
#include <string>
#include <string_view>

enum class Align { Left, Center, Right };
enum class VAlign { Top, Middle, Bottom };

struct TextStyle {
    float size = 30;
    Color color = {};
    Color bottomColor = {0, 0, 0, 0}; // with alpha: the colour runs from color to this
    Color outlineColor = {43, 24, 70};
    float outline = 0;        // stroke width, share of the size; white text on pictures: 0.18
    float drop = 0;           // shadow below the outline, share of the size; with it: 0.07
    bool fixedDigits = false; // digits in equal cells, for counters that tick
    float lineHeight = 1.2f;  // share of the size
    bool operator==(const TextStyle&) const = default;

    // White with ink outline and drop, as on buttons and counters.
    static TextStyle Outlined(float size, Color color = {});
};

// A text block in a box: shaped when it changes, cheap to draw again.
//
//     Text price;
//     price.Style(TextStyle::Outlined(34));
//     price.Box(200, 50, Align::Center, VAlign::Middle);
//     price.Set("12.4K");
//     price.Draw(renderer, Affine::Move(40, 60));
//
// Rich text knows [color=#FFD24A]..[/color], [size=24]..[/size] and
// [img]ui://common/coin[/img], a picture as high as the line.
class Text {
public:
    Text();
    Text(Text&&) noexcept;
    Text& operator=(Text&&) noexcept;
    ~Text();

    void Set(std::string_view utf8);
    const std::string& Get() const;
    void Style(const TextStyle& style);
    const TextStyle& Style() const;
    void Rich(bool on);
    // Width 0: as wide as the text, no wrapping. Height 0: as high as the text.
    void Box(float width, float height, Align align = Align::Left, VAlign valign = VAlign::Top);
    void Wrap(bool on);   // break lines at the box's width (off at first)
    void Shrink(bool on); // make the text smaller until it fits the box (off at first)

    Vec2 Size() const; // of the text as laid out
    int Lines() const;
    float Shrunk() const;         // 1: as large as its style says
    float CaretX(int byte) const; // left edge of the character at that byte, for input fields
    void Draw(Renderer& renderer, const Affine& m, float alpha = 1) const;

private:
    struct Impl;
    std::unique_ptr<Impl> d;
};

// Loads the fonts (fonts/ in the asset folder), logs what is missing.
bool LoadFonts();
// Some characters look different in Taiwan and Hong Kong.
void UseTraditionalChinese(bool on);
void DropFonts();
