#pragma once
#include "engine/ui/Ui.h"
#include "state/requests/Records.h"

bool IsNewOutfit(const RewardSkinInfo& reward); // owned since this chest

// The large card of one outfit that a chest brought. Its bar grows before the player's eyes, over a new level where
// the cards sufficed for one.
class CardInfo : public UiComponent {
public:
    void OnBuilt() override;
    void SetInfo(const RewardSkinInfo& reward);
    void PlayRotateAni() { rotateAni->Play(); }

private:
    void ShowLevel(int level, int fromCards, int toCards, float delay);
    void OnUpgrade(const RewardSkinInfo& reward);

    int quality = 1;
    UiController *colorCtr = nullptr, *stateCtr = nullptr;
    UiText *txtSkin = nullptr, *txtQuality = nullptr, *txtLevel = nullptr, *txtNum = nullptr, *txtValue = nullptr;
    UiObject *txtUpgrade = nullptr, *upgraded = nullptr;
    UiLoader* iconSkin = nullptr;
    UiProgress* bar = nullptr;
    UiTransition* rotateAni = nullptr;
};
