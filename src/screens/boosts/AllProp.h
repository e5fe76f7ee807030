#pragma once
#include "engine/ui/Ui.h"

// Every kind of boost there is. Those that run are lit and come first.
class AllProp : public UiComponent {
public:
    void OnBuilt() override { listAllProp = Need<UiList>("list_prop"); }
    void ShowFirst() { listAllProp->ScrollTo(0, 0); }
    void Update(); // each second, and when a boost comes or goes

private:
    UiList* listAllProp = nullptr;
};
