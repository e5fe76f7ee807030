/*
 * Forwards a label's text and picture to its child components, and adds the states and the press
 * animation of a button. Read() looks up the children once; the setters do nothing where a child
 * is missing. Changes of a button's state go through ShowState(), which chooses controller page,
 * face picture and content shift together. Press() also starts ticking, so that Tick() can animate
 * the scale.
 */
#include "engine/ui/UiButton.h"
#include "engine/time/Ease.h"
#include "engine/ui/UiRoot.h"

#include <pugixml.hpp>

// --- label ---

void UiLabel::SetTitle(std::string_view text) {
    if (title_) title_->SetText(text);
}

void UiLabel::SetTitleKey(const std::string& key, std::vector<std::string> args) {
    if (title_) title_->SetKey(key, std::move(args));
}

void UiLabel::SetIcon(const std::string& url) {
    if (icon_) icon_->SetUrl(url);
}

std::string UiLabel::Title() const { return title_ ? title_->GetText() : ""; }

std::string UiLabel::Icon() const { return icon_ ? icon_->Url() : ""; }

bool UiLabel::Knows(std::string_view attribute) const { return IsOneOf(attribute, {"flow"}) || UiComponent::Knows(attribute); }

void UiLabel::Read(const pugi::xml_node& node) {
    UiComponent::Read(node);
    title_ = Find<UiText>("title");
    icon_ = Find<UiImage>("icon");
    if (auto a = node.attribute("flow")) {
        flow_ = a.as_float();
        if (title_) {
            // Remembers the title's place as designed, before Flow() moves it. In a label 200
            // wide, a title at 60 with width 120 has its middle 20 right of ours and leaves 80 for
            // the sides.
            flowMiddle_ = title_->X() + title_->Width() / 2 - Width() / 2;
            flowRoom_ = Width() - title_->Width();
        }
    }
    for (const char* attribute : {"text", "pic"}) // the children may have come with this very node
        if (auto a = node.attribute(attribute)) {
            UiProp prop = UiPropByName(attribute);
            SetProp(prop, ParseUiValue(prop, a.value()));
        }
}

// Text and colour belong to the title and the picture to the icon; without that child they are
// dropped, not passed on to the base.
void UiLabel::SetProp(UiProp prop, const UiValue& value) {
    if (prop == UiProp::Text || prop == UiProp::Color) {
        if (title_) title_->SetProp(prop, value);
    } else if (prop == UiProp::Picture) SetIcon(value.text);
    else UiComponent::SetProp(prop, value);
}

UiValue UiLabel::GetProp(UiProp prop) const {
    if (prop == UiProp::Text || prop == UiProp::Color) return title_ ? title_->GetProp(prop) : UiValue();
    if (prop == UiProp::Picture) return Icon();
    return UiComponent::GetProp(prop);
}

// Needs a title. With width 200, no offset, sides 20, icon 30, gap 8 and text 60, the title
// becomes 142 wide, the pair starts at 100 - 98 / 2 = 51, and the title's middle goes to 119. The
// gap counts only when both picture and words show.
void UiLabel::Flow() {
    bool picture = icon_ && icon_->Shown() && icon_->HasPicture(), words = title_->Shown() && !title_->GetText().empty();
    float iconWidth = picture ? icon_->Width() : 0, gap = picture && words ? flow_ : 0;
    title_->SetWidth(Width() - flowRoom_ - iconWidth - gap);
    float middle = Width() / 2 + flowMiddle_, text = words ? title_->TextSize().x : 0;
    float left = middle - (iconWidth + gap + text) / 2;
    if (picture) icon_->SetX(left);
    title_->SetX(left + iconWidth + gap + text / 2 - title_->Width() / 2);
}

void UiLabel::Draw(Renderer& renderer, const Affine& world, float alpha) {
    // Laid out anew at each draw, so changes of text, icon or size need no call of their own. A
    // negative flow means off, while flow="0" still lays out.
    if (flow_ >= 0 && title_) Flow();
    UiComponent::Draw(renderer, world, alpha);
}

// --- button ---

std::function<void(bool)> UiButton::clickSound;

UiButton::UiButton() { SetSolid(true); }

bool UiButton::Knows(std::string_view attribute) const {
    return IsOneOf(attribute, {"mode", "skin", "chosenskin", "greyskin", "sink", "silent", "enabled"}) ||
           UiLabel::Knows(attribute);
}

void UiButton::Read(const pugi::xml_node& node) {
    UiLabel::Read(node);
    if (auto a = node.attribute("mode")) {
        std::string way = a.value();
        // Anything but "check" and "radio" gives a push button.
        mode = way == "check" ? Mode::Check : way == "radio" ? Mode::Radio : Mode::Push;
    }
    if (auto a = node.attribute("skin")) skin_ = a.value();
    if (auto a = node.attribute("chosenskin")) chosenSkin_ = a.value();
    if (auto a = node.attribute("greyskin")) greySkin_ = a.value();
    if (auto a = node.attribute("sink")) sink_ = a.as_float();
    // Comes after the skins are read, as it picks the face from them.
    ShowState();
    if (node.attribute("silent")) silent_ = node.attribute("silent").as_bool();
    if (node.attribute("enabled")) SetEnabled(node.attribute("enabled").as_bool());
}

void UiButton::SetProp(UiProp prop, const UiValue& value) {
    if (prop == UiProp::Selected) SetSelected(value.n[0] != 0);
    else UiLabel::SetProp(prop, value);
}

UiValue UiButton::GetProp(UiProp prop) const {
    return prop == UiProp::Selected ? UiValue(float(selected_)) : UiLabel::GetProp(prop);
}

void UiButton::ShowState() {
    // The state's value is also the controller page. Disabled or grey wins over selected, and
    // selected over down: a selected button under the finger stays on page 2, though its face may
    // still change to the pressed picture.
    int page = !enabled_ || grey_ ? Disabled : selected_ ? Chosen : down_ ? Down : Up;
    if (UiController* state = FindController("button")) state->SetPage(page);
    if (auto* face = skin_.empty() ? nullptr : Find<UiImage>("face")) {
        const std::string& up = selected_ && !chosenSkin_.empty() ? chosenSkin_ : skin_;
        std::string picture = page == Disabled && !greySkin_.empty() ? greySkin_ : up;
        // Added to whichever picture was chosen, grey and selected ones included, and only where
        // such a sprite exists.
        if (down_ && HasSprite(picture + "_down")) picture += "_down";
        face->SetUrl(picture);
    }
    // With no sink the loop ends at once and leaves the children's shifts alone.
    for (int i = 0; sink_ && i < ChildCount(); i++)
        if (ChildAt(i)->name != "face") ChildAt(i)->SetProp(UiProp::ShiftY, down_ ? sink_ : 0);
}

void UiButton::SetSelected(bool selected) {
    selected_ = selected;
    ShowState();
}

void UiButton::SetEnabled(bool enabled) {
    enabled_ = enabled;
    ShowState();
}

// A grey skin or a "button" controller replaces the general greying. `enabled_` is untouched, so
// clicks still arrive.
void UiButton::SetGrey(float amount) {
    grey_ = amount > 0;
    bool ownLook = !greySkin_.empty() || FindController("button");
    if (!ownLook) UiLabel::SetGrey(amount);
    ShowState();
}

void UiButton::Press(bool down) {
    // Only a press is refused when disabled; the release must pass, or a button disabled under the
    // finger would stay down.
    if (down == down_ || (down && !enabled_)) return;
    down_ = down;
    spring_ = 0;
    ShowState();
    UiRoot::I().StartTicking(this);
}

// The state flips first, so the sound, `onPick` and the click handlers see the new one. `refuses`
// only chooses the sound; the handlers run either way. A radio button selects itself and does not
// clear others.
void UiButton::Clicked() {
    if (!enabled_) return;
    if (mode == Mode::Check) SetSelected(!selected_);
    if (mode == Mode::Radio) SetSelected(true);
    if (clickSound && !silent_) clickSound(refuses ? refuses() : grey_);
    if (onPick) onPick();
    onClick();
}

// Down in 0.06 s; back over the rest size and home in 0.18 s.
bool UiButton::Tick(float dt) {
    bool scrolling = UiLabel::Tick(dt);
    const float low = 0.94f;
    spring_ += dt;
    if (down_) {
        pressScale_ = 1 + (low - 1) * Eased(Ease::QuadOut, std::min(1.f, spring_ / 0.06f));
        // Ticking may stop while the finger stays; `pressScale_` keeps its last value until the
        // release starts it again.
        return spring_ < 0.06f || scrolling;
    }
    float t = std::min(1.f, spring_ / 0.18f);
    // The way back starts at 0.94, reaches 1.06 after 0.55 * 0.18 = 0.099 s, and settles at 1 in
    // the rest.
    pressScale_ = t < 0.55f ? low + (1.06f - low) * Eased(Ease::QuadOut, t / 0.55f)
                            : 1.06f + (1 - 1.06f) * Eased(Ease::QuadInOut, (t - 0.55f) / 0.45f);
    return t < 1 || scrolling;
}
