#pragma once
#include "engine/ui/Ui.h"

struct ActivityParam;

// The elite task with the time left for it; once that is decided, the best badge won at the fair.
class ActivityBottomItem : public UiButton {
public:
    void Show(const ActivityParam& fair);

private:
    void ShowBest(const ActivityParam& fair);
};
