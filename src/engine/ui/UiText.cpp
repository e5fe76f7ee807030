/*
 * Holds the words of a text element, literal or looked up by key, fits the element's box to them,
 * and adds an input field of one line. Words reach `text_` through the setters, and where the
 * element grows with its text, the setters that can change its size lay it out again. A change of
 * language only moves a counter; a keyed text compares it with its own copy when it is next drawn
 * or read, and translates itself then. Typing and erasing build a new string from `GetText` and
 * hand it back to `SetText`.
 */
#include "engine/ui/UiText.h"
#include "core/Clock.h"
#include "core/Localization.h"
#include "engine/ui/UiRoot.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>

static int language = 1; // grows with every change

void UiText::LanguageChanged() { language++; }

// "17_pop_buy_confim" in place of its sentence: it is missing, or nobody looked it up.
static bool isKey(std::string_view text) {
    // The cast matters: bytes of UTF-8 letters can be negative as `char`, which `isalnum` must not
    // be given.
    return text.find('_') != text.npos && std::ranges::all_of(text, [](char c) { return c == '_' || isalnum(uint8_t(c)); });
}

void UiText::SetText(std::string_view text) {
    if (isKey(text)) UiProblems::Report(Path() + ": says \"" + std::string(text) + "\"");
    Say(text);
}

// The key goes even when the words stay the same, or the next change of language would replace
// them.
void UiText::Say(std::string_view text) {
    key_.clear();
    passing_ = false;
    if (text == text_.Get()) return;
    text_.Set(text);
    if (grows_) Layout();
}

// `next_` keeps the real text, which `GetText` goes on returning. It is saved only the first time:
// "5", then "6" and "7" in passing, still reads as "5". The box is not laid out again.
void UiText::ShowInstead(std::string_view passing) {
    if (!passing_) next_ = text_.Get();
    passing_ = true;
    text_.Set(passing);
}

void UiText::SetKey(const std::string& key, std::vector<std::string> args) {
    key_ = key;
    args_ = std::move(args);
    if (!key.empty() && !QLocalization::Has(key)) UiProblems::Report(Path() + ": no text for key \"" + key + "\"");
    Translate();
}

void UiText::Translate() {
    language_ = language;
    passing_ = false;
    text_.Set(QLocalization::Local(key_, args_));
    if (grows_) Layout();
}

void UiText::FollowLanguage() {
    if (!key_.empty() && language_ != language) Translate();
}

// Reading can translate and so lay out again, hence the cast in a const method.
const std::string& UiText::GetText() const {
    const_cast<UiText*>(this)->FollowLanguage();
    return passing_ ? next_ : text_.Get();
}

void UiText::SetColor(Color color) {
    TextStyle style = text_.Style();
    if (style.color == color) return;
    style.color = color;
    text_.Style(style);
}

void UiText::SetStyle(const TextStyle& style) {
    text_.Style(style);
    if (grows_) Layout();
}

void UiText::Layout() {
    if (!grows_) {
        text_.Box(width_, height_, align_, valign_);
        return;
    }
    text_.Box(tall_ ? width_ : 0, 0, align_, valign_);
    Vec2 size = text_.Size();
    if (tall_) {
        height_ = size.y;
        return;
    }
    // The aligned edge or middle stays where it was: centred at x 50 and 100 wide, a text of 140
    // moves to x 30, its middle still at 100. Once the width fits, the shift is 0, so laying out
    // again moves nothing.
    float left = x_ - (align_ == Align::Center ? (size.x - width_) / 2 : align_ == Align::Right ? size.x - width_ : 0);
    UiObject::SetPosition(left, y_);
    width_ = size.x;
    height_ = size.y;
}

void UiText::SizeChanged(float, float) { Layout(); }

void UiText::SetProp(UiProp prop, const UiValue& value) {
    if (prop == UiProp::Text) {
        if (!value.text.empty() && value.text[0] == '@') SetKey(value.text.substr(1));
        else SetText(value.text);
    } else if (prop == UiProp::Color) SetColor(value.AsColor());
    else UiObject::SetProp(prop, value);
}

// A keyed text gives back its "@" form, so that setting the value again keeps it translatable.
UiValue UiText::GetProp(UiProp prop) const {
    if (prop == UiProp::Text) return key_.empty() ? GetText() : "@" + key_;
    if (prop == UiProp::Color) return text_.Style().color;
    return UiObject::GetProp(prop);
}

// Keep this list in step with what `Read` takes.
bool UiText::Knows(std::string_view attribute) const {
    return IsOneOf(attribute, {"size", "color", "bottomcolor", "outline", "outlinecolor", "drop", "digits", "lineheight", "align",
                               "valign", "fit"}) ||
           UiObject::Knows(attribute);
}

void UiText::Read(const pugi::xml_node& node) {
    TextStyle style = text_.Style();
    if (auto a = node.attribute("size")) style.size = a.as_float();
    if (auto a = node.attribute("color")) style.color = Color::Hex(a.value());
    if (auto a = node.attribute("bottomcolor")) style.bottomColor = Color::Hex(a.value());
    if (auto a = node.attribute("outline")) style.outline = a.as_float();
    if (auto a = node.attribute("outlinecolor")) style.outlineColor = Color::Hex(a.value());
    if (auto a = node.attribute("drop")) style.drop = a.as_float();
    if (auto a = node.attribute("digits")) style.fixedDigits = std::string(a.value()) == "fixed";
    if (auto a = node.attribute("lineheight")) style.lineHeight = a.as_float();
    text_.Style(style);
    if (auto a = node.attribute("align")) {
        std::string way = a.value();
        align_ = way == "center" ? Align::Center : way == "right" ? Align::Right : Align::Left;
    }
    if (auto a = node.attribute("valign")) {
        std::string way = a.value();
        valign_ = way == "top" ? VAlign::Top : way == "bottom" ? VAlign::Bottom : VAlign::Middle;
    }
    if (auto a = node.attribute("fit")) { // none, shrink, wrap, both, grow
        std::string way = a.value();
        text_.Shrink(way == "shrink" || way == "both");
        // "tall" wraps at the given width and lets only the height follow.
        text_.Wrap(way == "wrap" || way == "both" || way == "tall");
        tall_ = way == "tall";
        grows_ = way == "grow" || tall_;
    }
    UiObject::Read(node);
    Layout();
}

void UiText::Draw(Renderer& renderer, const Affine& world, float alpha) {
    FollowLanguage();
    text_.Draw(renderer, world, alpha);
}

// --- input ---

bool UiInput::Knows(std::string_view attribute) const { return attribute == "limit" || UiText::Knows(attribute); }

void UiInput::Read(const pugi::xml_node& node) {
    UiText::Read(node);
    text_.Shrink(false); // as some styles would
    text_.Wrap(false);
    if (auto a = node.attribute("limit")) maxLength = a.as_int();
}

static bool Begins(char c) { return (c & 0xC0) != 0x80; } // a character, in UTF-8

void UiInput::Type(std::string_view typed) {
    constexpr std::string_view LineEnds = "\r\n"; // often copied along
    // With nothing but line ends the search finds no position; `min` then removes exactly all
    // there is.
    typed.remove_prefix(std::min(typed.find_first_not_of(LineEnds), typed.size()));
    typed = typed.substr(0, typed.find_last_not_of(LineEnds) + 1);
    std::string text = GetText();
    int room = maxLength - int(std::count_if(text.begin(), text.end(), Begins));
    for (char c : typed) {
        // Room is counted in characters and checked only at a first byte, so none is cut in half:
        // with room for 1, "éx" adds both bytes of "é" and stops at "x".
        if (Begins(c) && room-- <= 0) break;
        if (c == '\n' || c == '\t') c = ' '; // one line, whatever was pasted
        if (uint8_t(c) >= ' ') text += c;
    }
    SetText(text);
}

void UiInput::Erase() {
    std::string text = GetText();
    size_t end = text.size();
    // Steps back over the trailing bytes to the last character's first one; an empty text stays
    // empty.
    while (end > 0 && !Begins(text[--end])) {}
    SetText(text.substr(0, end));
}

void UiInput::Draw(Renderer& renderer, const Affine& world, float alpha) {
    const float caret = 3, tall = GetStyle().size;
    float x = text_.CaretX(int(GetText().size())) + 2;
    // At width 200 a text of 230 is 35 over: it is drawn from -35 to 195, and the caret fills 197
    // to 200.
    if (float over = TextSize().x + 2 + caret - width_; over > 0) { // the end stays in sight
        x = width_ - caret;
        renderer.PushClip({0, -height_, width_, height_ * 3}, world);
        UiText::Draw(renderer, world * Affine::Move(-over - text_.CaretX(0), 0), alpha);
        renderer.PopClip();
    } else {
        UiText::Draw(renderer, world, alpha);
    }
    if (UiRoot::I().Focus() != this || std::fmod(Clock::time(), 1.0) > 0.5) return;
    renderer.FillRect({x, (height_ - tall) / 2, caret, tall}, GetStyle().color.Faded(alpha), world);
}
