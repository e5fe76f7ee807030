#pragma once
#include "engine/ui/Ui.h"

class GuideArrow;

// The tab of the super managers; a guide may point at it.
class SuperBossType : public UiButton {
public:
    void OnShow();
    void OnHide();

private:
    GuideArrow* arrow = nullptr;
};
