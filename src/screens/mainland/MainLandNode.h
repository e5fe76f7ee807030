#pragma once
#include "state/requests/MineRequests.h"
#include "ui/UIWindow.h"

class MineComp;
class MinesList;
class ChipBar;

// The lands of the mainland with the gems they pay: a page of the super managers' window. The window calls OnShow and
// OnHide as the page comes and goes; a registered page also hides with its window.
class MainLandNode : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnShow();
    void OnHide() override;
    void Update(float dt, float now, int frame) override;
    void OnLanguageChange() override;

    bool autoScroll = false; // to the running mine, or the last land, at the next show

private:
    void UpdateList();
    void FillInView();
    void FillLand(size_t waiting);
    MineComp* FindMine(int mineId);
    void SetCurrencyInfo();
    void UnlockMapUpdate(const S2CUnlockMapResponse& reply);
    void EndMapUpdate(const EventData& data);
    void PlayFlyStar(int mineId);
    void PlayEndAni(int mineId);
    void CheckGuide();

    UiList* list = nullptr;
    ChipBar* barGem = nullptr;
    std::vector<MinesList*> minesLists;
    struct Land {
        UiComponent* room; // in the list
        int blockId;
    };
    std::vector<Land> waiting; // to be filled: those in view at once, the others one a frame
};
