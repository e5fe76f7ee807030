#pragma once
#include "screens/skins/SkinCard.h"

// The outfit in focus: its wearer at work, who it is and what it brings.
class SkinInfoComp : public UiComponent {
public:
    void OnBuilt() override;
    void SetCardInfo(const SkinCardInfo& info);
    void OnHide() { cardInfo->ClearSpine(); }

private:
    void SetSkillTex(const SkinCardInfo& info);
    void SetSpecialCtr(const SkinCardInfo& info);

    UiController *specialCtr = nullptr, *qualityCtr = nullptr, *stationCtr = nullptr;
    SkinCard* cardInfo = nullptr;
};
