#pragma once
#include "ui/UIWindow.h"

class SuperBossHead;
struct S2CUnlockSuperBossResponse;

// The page of the super managers: a guest star's invitation, the hired ones with the card that hires the next,
// and those still missing.
class SuperBossComp : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override { home = window; }
    void OnShown() override;
    void Refresh() override;
    void RefreshPrices() override;

private:
    void ShowHired(bool more);
    void OnHired(const S2CUnlockSuperBossResponse& reply);
    void OnTaken(const EventData& bossId);

    UIWindow* home = nullptr;
    bool drawing = false; // somebody was hired, but the player hasn't seen whom
    UiList *list = nullptr, *listUnlock = nullptr, *listLock = nullptr;
    UiComponent *vip = nullptr, *titleNode = nullptr;
};
