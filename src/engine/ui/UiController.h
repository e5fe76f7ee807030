#pragma once
#include "engine/ui/UiObject.h"

// A named switch with pages: "type" may be on page "floor" or "barrier". What
// each page looks like stands in the package file.
class UiController {
public:
    std::string name;
    std::vector<std::string> pages;
    std::function<void()> onChange;

    int Page() const { return page_; }
    int PageCount() const { return int(pages.size()); }
    int PageByName(std::string_view page) const; // -1 when there is none
    void SetPage(int page);                      // silent: changes the looks only
    void SelectPage(int page);                   // also tells onChange, when the page really changes
    // By the names in the package file; numbers are for code that counts: colours, levels, tabs.
    void SetPage(std::string_view page) { SetPage(NeedPage(page)); }
    void SelectPage(std::string_view page) { SelectPage(NeedPage(page)); }
    bool Shows(std::string_view page) const { return page_ == NeedPage(page); }

private:
    friend class UiLooks;
    friend class UiComponent;
    int NeedPage(std::string_view page) const; // reports an unknown name and stays where it is
    int page_ = 0;
    UiComponent* owner_ = nullptr;
};

// What the children of a component look like on each controller page.
class UiLooks {
public:
    // <look when="type=1" y="80" visible="false"/> below a child
    void Read(UiComponent& owner, UiObject& child, const pugi::xml_node& look);
    // show="type=0,2": the child is seen on these pages only
    void ReadShow(UiComponent& owner, UiObject& child, const pugi::xml_node& node);
    // picks="tab=1" on a button: a tap selects that page, and the button is selected while it shows
    void ReadPick(UiComponent& owner, UiObject& child, const pugi::xml_node& node);
    // <change name="icon" pic=".."/>: what a child of a style or item looks like where no look holds
    void Change(const UiObject& child, const pugi::xml_node& change);
    void Apply(const UiController& controller);
    void Forget(const UiObject& gone); // and what lies in it

private:
    struct Option {
        const UiController* controller;
        unsigned pages;
        UiValue value;
    };
    struct Track { // one property of one child; of the looks that hold, the last counts
        UiObject* child;
        UiProp prop;
        UiValue base;
        std::vector<Option> options;
        unsigned hideBit = 0;
        float offset = 0; // places and sizes are kept as differences, so that layout and code may move the child
    };
    Track& TrackOf(UiObject& child, UiProp prop, const UiController& controller);
    void Apply(Track& track);
    std::vector<Track> tracks_;
};
