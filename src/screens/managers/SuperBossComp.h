#pragma once
#include "ui/UIWindow.h"

class SuperBossHead;
struct S2CUnlockSuperBossResponse;
struct S2CUpgradeSuperBossResponse;

// The page of the super managers: a guest star's invitation, the hired ones with the card that hires the next,
// and those still missing.
class SuperBossComp : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override { home = window; }
    void OnShown() override;

private:
    void UpdateUnlock();
    void ResetLockBoss();
    void OnHired(const S2CUnlockSuperBossResponse& reply);
    void OnUpgraded(const S2CUpgradeSuperBossResponse& reply);
    void OnTaken(const EventData& bossId);

    UIWindow* home = nullptr;
    UiList *list = nullptr, *listUnlock = nullptr, *listLock = nullptr;
    UiComponent *vip = nullptr, *titleNode = nullptr;
};
