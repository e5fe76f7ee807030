#pragma once
#include "engine/ui/UiComponent.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"

// A component with a text and a picture: its children "title" and "icon". With
// flow="8" the two stand side by side in the middle, 8 apart, however long the text.
class UiLabel : public UiComponent {
public:
    void SetTitle(std::string_view text);
    void SetTitleKey(const std::string& key, std::vector<std::string> args = {});
    void SetIcon(const std::string& url);
    std::string Title() const;
    std::string Icon() const;
    UiText* TitleField() const { return title_; }
    UiImage* IconField() const { return icon_; }

    const char* Kind() const override { return "label"; }
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void SetProp(UiProp prop, const UiValue& value) override;
    UiValue GetProp(UiProp prop) const override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;

private:
    void Flow();
    UiText* title_ = nullptr;
    UiImage* icon_ = nullptr;
    float flow_ = -1;                     // gap between the two
    float flowMiddle_ = 0, flowRoom_ = 0; // where the pair's middle lies from ours; what the sides take
};

// Goes down under the finger, springs back and clicks by itself. Its controller
// "button", where it has one, shows the state: 0 up, 1 down, 2 selected, 3 disabled.
// With skin="common/btn_green" the child "face" shows that picture, pressed
// common/btn_green_down, and disabled common/btn_grey.
class UiButton : public UiLabel {
public:
    enum State { Up, Down, Chosen, Disabled };
    enum class Mode { Push, Check, Radio }; // check and radio flip before click handlers run

    UiButton();
    Mode mode = Mode::Push;
    bool Selected() const { return selected_; }
    void SetSelected(bool selected);
    bool Enabled() const { return enabled_; }
    void SetEnabled(bool enabled);       // disabled: greyed, and taps do nothing
    void SetGrey(float amount) override; // looks disabled but can be tapped, to say why
    bool IsGrey() const { return grey_; }

    std::function<bool()> refuses; // a tap will only say why not, and sounds so; unset: on a grey one
    std::function<void()> onPick;  // of a button that picks a controller page: runs before the click handlers

    // Plays how the game sounds at a click; set once at the start.
    static std::function<void(bool refused)> clickSound;

    const char* Kind() const override { return "button"; }
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void SetProp(UiProp prop, const UiValue& value) override;
    UiValue GetProp(UiProp prop) const override;
    bool Tick(float dt) override;

    // Called by the root as a finger comes, leaves or clicks.
    void Press(bool down);
    void Clicked();

private:
    void ShowState();
    bool selected_ = false, enabled_ = true, grey_ = false, down_ = false, silent_ = false;
    std::string skin_, chosenSkin_, greySkin_;
    float sink_ = 0;   // how far the content goes down with the face
    float spring_ = 1; // seconds since the last press or release
};
