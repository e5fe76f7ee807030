#pragma once
#include "ui/UIWindow.h"
#include "ui/common/GuideArrow.h"

// The tab of the super managers; a guide may point at it.
class SuperBossType : public UiButton, public IUICompBase {
public:
    void Point(bool due) { GuideArrow::Point(arrow, this, due); }
    void OnHide() override { Point(false); }

private:
    GuideArrow* arrow = nullptr;
};
