/*
 * Switches pages and gives the children of a component the properties that belong to them. Reading
 * the package file fills tracks, one for a property of a child, each with a base value and options
 * tied to controller pages. SetPage() stores the page and has the owner's looks work out the
 * tracks that depend on this controller. SelectPage() does the same and then calls onChange.
 * Visibility and layout are kept apart from plain values, so that several controllers or other
 * code can act on the same child.
 */
#include "engine/ui/UiController.h"
#include "engine/ui/UiButton.h"
#include "engine/ui/UiPackage.h"

#include <algorithm>
#include <bit>
#include <cstdlib>
#include <cstring>
#include <pugixml.hpp>

int UiController::PageByName(std::string_view page) const {
    for (size_t i = 0; i < pages.size(); i++)
        if (pages[i] == page) return int(i);
    return -1;
}

int UiController::NeedPage(std::string_view page) const {
    int index = PageByName(page);
    if (index >= 0) return index;
    UiProblems::Report("no page \"" + std::string(page) + "\" in " + (owner_ ? owner_->Path() + "/" : "") + name);
    // The present page as the answer makes SetPage() and SelectPage() with an unknown name do
    // nothing.
    return page_;
}

void UiController::SetPage(int page) {
    if (page == page_) return;
    page_ = page;
    if (owner_) owner_->looks.Apply(*this);
}

void UiController::SelectPage(int page) {
    if (page == page_) return;
    // The looks are in place before onChange runs, so it sees the new page.
    SetPage(page);
    if (onChange) onChange();
}

static bool IsLayout(UiProp prop) {
    return prop == UiProp::X || prop == UiProp::Y || prop == UiProp::Width || prop == UiProp::Height;
}

// Each controller hides on its own: what one hides, no other shows.
UiLooks::Track& UiLooks::TrackOf(UiObject& child, UiProp prop, const UiController& controller) {
    // The reference points into a vector, so it is good until the next track is added. Callers
    // must add an option at once, as the search reads options.front() of visibility tracks.
    for (Track& track : tracks_)
        if (track.child == &child && track.prop == prop &&
            (prop != UiProp::Visible || track.options.front().controller == &controller))
            return track;
    tracks_.push_back({&child, prop, child.GetProp(prop), {}});
    Track& added = tracks_.back();
    if (prop == UiProp::Visible) {
        unsigned used = 0;
        for (const Track& track : tracks_)
            if (track.child == &child) used |= track.hideBit;
        // With bits 0 and 1 used, used is 3, and ~3 & 4 gives 4, the third bit.
        added.hideBit = ~used & (used + 1); // the lowest free bit
        added.base = UiValue(1);
    }
    return added;
}

// "type=1,floor" -> the controller and a bit for each page
static UiController* ParseCondition(UiComponent& owner, const std::string& text, unsigned& pages, const pugi::xml_node& node) {
    size_t equals = text.find('=');
    UiController* controller = owner.FindController(text.substr(0, equals));
    if (!controller || equals == std::string::npos) {
        UiProblems::Report(UiPackage::Where(node) + "no controller for \"" + text + "\"");
        return nullptr;
    }
    // Written only once a controller is found, so callers test the controller before they look at
    // pages.
    pages = 0;
    for (size_t at = equals + 1; at <= text.size();) {
        size_t end = std::min(text.find(',', at), text.size());
        std::string page = text.substr(at, end - at);
        int index = controller->PageByName(page);
        // Names go before numbers. With pages "a,b,floor", "type=1,floor" gives bits 2 and 4, so
        // pages is 6.
        if (index < 0 && !page.empty() && isdigit(page[0])) index = atoi(page.c_str());
        if (index < 0 || index >= std::min(controller->PageCount(), 32))
            UiProblems::Report(UiPackage::Where(node) + "no page \"" + page + "\" in " + controller->name);
        else pages |= 1u << index;
        at = end + 1;
    }
    return controller;
}

void UiLooks::Read(UiComponent& owner, UiObject& child, const pugi::xml_node& look) {
    unsigned pages;
    UiController* controller = ParseCondition(owner, look.attribute("when").value(), pages, look);
    if (!controller) return;
    for (const pugi::xml_attribute& attribute : look.attributes()) {
        if (!strcmp(attribute.name(), "when")) continue;
        UiProp prop = UiPropByName(attribute.name());
        if (prop == UiProp::None) {
            UiProblems::Report(UiPackage::Where(look) + "unknown look \"" + attribute.name() + "\"");
            continue;
        }
        Track& track = TrackOf(child, prop, *controller);
        track.options.push_back({controller, pages, ParseUiValue(prop, attribute.value())});
        Apply(track);
    }
}

void UiLooks::ReadShow(UiComponent& owner, UiObject& child, const pugi::xml_node& node) {
    std::string all = node.attribute("show").value();
    for (size_t at = 0; at < all.size();) {
        size_t end = std::min(all.find(' ', at), all.size());
        unsigned pages;
        if (UiController* controller = ParseCondition(owner, all.substr(at, end - at), pages, node)) {
            Track& track = TrackOf(child, UiProp::Visible, *controller);
            // Hides on all pages not listed. Conditions for different controllers have a bit each,
            // so the child is seen only where all of them agree.
            track.options.push_back({controller, ~pages, UiValue(0)});
            Apply(track);
        }
        at = end + 1;
    }
}

void UiLooks::ReadPick(UiComponent& owner, UiObject& child, const pugi::xml_node& node) {
    unsigned pages;
    UiController* controller = ParseCondition(owner, node.attribute("picks").value(), pages, node);
    auto* button = dynamic_cast<UiButton*>(&child);
    if (!controller || !button || !pages) return;
    Track& track = TrackOf(child, UiProp::Selected, *controller);
    track.options.push_back({controller, pages, UiValue(1)});
    Apply(track);
    // With several pages listed a tap selects the lowest: 6 gives page 1. Zero was turned away
    // above, as it would give 32, which is no page bit.
    int page = std::countr_zero(pages);
    button->onPick = [controller, page] { controller->SelectPage(page); };
}

void UiLooks::Change(const UiObject& child, const pugi::xml_node& change) {
    for (const pugi::xml_attribute& attribute : change.attributes())
        for (Track& track : tracks_) {
            if (track.child != &child || track.prop != UiPropByName(attribute.name())) continue;
            if (track.hideBit || IsLayout(track.prop)) continue; // these don't replace each other
            // Applied again at once, as a look that holds now still goes before the new base.
            track.base = ParseUiValue(track.prop, attribute.value());
            Apply(track);
        }
}

void UiLooks::Apply(Track& track) {
    const UiValue* value = &track.base;
    for (const Option& option : track.options) {
        int page = option.controller->Page();
        // Goes on to the end, so the last option that holds wins. The range check comes first
        // because a shift by 32 or more is undefined.
        if (page >= 0 && page < 32 && (option.pages >> page & 1)) value = &option.value;
    }
    if (track.hideBit) {
        track.child->hiddenBy_ = value->n[0] ? track.child->hiddenBy_ & ~track.hideBit : track.child->hiddenBy_ | track.hideBit;
    } else if (IsLayout(track.prop)) {
        float offset = value->n[0] - track.base.n[0];
        if (offset == track.offset) return;
        UiValue moved = track.child->GetProp(track.prop);
        // Only the difference is moved. With base 50 and a look of 80 the offset is 30; a child
        // that code has put at 70 goes to 100, and back to 70 when the look ends.
        moved.n[0] += offset - track.offset;
        track.offset = offset;
        track.child->SetProp(track.prop, moved);
    } else {
        track.child->SetProp(track.prop, *value);
    }
}

void UiLooks::Apply(const UiController& controller) {
    // The whole track is worked out anew, since an option of another controller may come later and
    // win.
    for (Track& track : tracks_)
        if (std::ranges::any_of(track.options, [&](auto& option) { return option.controller == &controller; })) Apply(track);
}

void UiLooks::Forget(const UiObject& gone) {
    // Must run while the parent links below the object still stand, or tracks of its inner
    // children would be left pointing at deleted objects.
    std::erase_if(tracks_, [&](const Track& track) { return track.child->IsIn(gone); });
}
