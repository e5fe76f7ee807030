#pragma once
#include "engine/ui/UiObject.h"

// How tests and the driver look at the screen and touch it.

struct UiInfo {
    std::string path, kind, text, picture;
    float x = 0, y = 0, w = 0, h = 0; // on the screen, design px
    float letters = 0;                // their size, of a text
    bool touchable = false;           // a tap at its middle reaches it
    std::string pages;                // "type=1 color=0"
};

// The visible objects at and below a path ("" = all windows), a parent before its children.
// Equal names among siblings are told apart by their place: "list/Row[2]".
std::vector<UiInfo> uiTree(const std::string& path = "");

struct UiTarget {
    UiObject* object = nullptr;
    std::string problem;  // empty: a tap at `middle` reaches the object
    Vec2 middle;          // on the screen, design px
    bool tooSoon = false; // a tap does nothing yet, as it can't be meant for it
};

// Finds an object by its path; "btn_buy" alone finds the first of that name. Says
// what keeps a tap from it: missing, hidden, outside the screen, untouchable, or covered by what.
UiTarget uiFind(const std::string& path);

// Faults of a window that a player would see, each in a line: things to tap that cross each other's edges (one wholly on
// another, as a button on a card, is meant), and texts that leave the screen.
std::vector<std::string> uiCrossings(UiComponent& window);

// Shows one package item alone on an empty screen, with controller pages as in
// "common/BtnCost type=money txt_color=1". False: there is no such item.
bool uiPreview(const std::string& what);
