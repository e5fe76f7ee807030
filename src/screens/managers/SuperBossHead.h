#pragma once
#include "engine/ui/Ui.h"

class BossHeadBase;

std::string QualityKey(int quality); // the text that names it

// A super manager as a card: hired, still missing, or not even known. A tap tells more.
class SuperBossHead : public UiButton {
public:
    void OnBuilt() override;
    void UpdateBossInfo(int id);
    void ShowHint(); // what the player could buy him now
    void ShowComingSoon();
    void Arrive() { NeedTransition("arrive")->Play(); } // he joins the others
    int BossId() const { return bossID; }

private:
    enum LockState { Missing, Hired, Coming };
    enum Hint { None, Promotion, LevelUp };
    void OnEjectUI();

    int bossID = 0;
    BossHeadBase* superBossHead = nullptr;
    UiText* txtName = nullptr;
    UiController *stateType = nullptr, *stateIsLock = nullptr, *stateUpgrade = nullptr;
};
