#pragma once
#include "engine/gfx/Text.h"
#include "engine/ui/UiObject.h"

// A line or block of text. Texts set by key follow the player's language.
//
//     <text name="txt_title" style="title" x="20" y="10" w="300" h="60" text="@17_pop_buy_confim"/>
class UiText : public UiObject {
public:
    virtual void SetText(std::string_view text);
    void SetKey(const std::string& key, std::vector<std::string> args = {});
    const std::string& GetText() const;
    // Draws something else for now, such as the numbers on the way to a new amount, until SetText is called.
    // What the text says remains the same.
    void ShowInstead(std::string_view passing);

    void SetColor(Color color);
    void SetStyle(const TextStyle& style);
    const TextStyle& GetStyle() const { return text_.Style(); }
    bool Overflows() const { return !grows_ && (TextSize().x > width_ + 2 || TextSize().y > height_ + GetStyle().size * 0.5f); }
    float LetterSize() const { return GetStyle().size * text_.Shrunk() * RootMatrix().d; } // on the screen
    Vec2 TextSize() const { return text_.Size(); }

    const char* Kind() const override { return "text"; }
    std::string ShownText() const override { return GetText(); }
    void SetProp(UiProp prop, const UiValue& value) override;
    UiValue GetProp(UiProp prop) const override;
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;

    static void LanguageChanged(); // texts set by key translate themselves when next drawn or read

protected:
    void SizeChanged(float, float) override;
    void Layout();
    void Say(std::string_view text);
    void Translate();
    void FollowLanguage();

    Text text_;
    bool passing_ = false;
    std::string next_; // what it says while something else passes
    std::string key_;
    std::vector<std::string> args_;
    int language_ = 0;
    Align align_ = Align::Left;
    VAlign valign_ = VAlign::Middle;
    bool grows_ = false; // the object is as large as its text
    bool tall_ = false;  // as high as its text, which wraps at the width
};

// Text with colours, sizes and pictures inside:
// [color=#FFD24A]..[/color], [size=24]..[/size], [img]ui://common/coin[/img]
class UiRichText : public UiText {
public:
    UiRichText() { text_.Rich(true); }
    const char* Kind() const override { return "rich"; }
};

// A line that the player types or pastes; a long one moves on under the caret at its end.
//
//     <input name="txt_code" style="value" x="20" y="10" w="300" h="60" limit="12"/>
class UiInput : public UiText {
public:
    UiInput() { SetSolid(true); }
    int maxLength = 64; // characters
    UiSignal onEnter;
    void SetText(std::string_view typed) override { Say(typed); } // "gold_digger" is a name like any other
    void Type(std::string_view typed);
    void Erase();
    const char* Kind() const override { return "input"; }
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
};
