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
    void Refresh() override;
    void RefreshPrices() override;
    void Update(float dt, float now, int frame) override;

    bool autoScroll = false; // to where he goes on, at the next show

private:
    struct Land {          // that the player has
        UiComponent* room; // in the list
        int blockId;
        bool waits = true;   // to be filled: those in view at once, the others one a frame
        bool choose = false; // a difficulty, as he has just come
        MinesList* Mines() const;
    };
    void Build();
    void ScrollToPresent();
    void ScrollToLand(int blockId, bool animated = false);
    void FillInView();
    void FillLand(Land& land);
    MineComp* FindMine(int mineId);
    void OnBought(const S2CUnlockMapResponse& reply);
    void OnMineEnded(const S2CEndMapResponse& reply);
    void AwaitStar();
    void EndMapUpdate(const EventData& data);
    void PlayFlyStar(int mineId);
    void PlayEndAni(int mineId);

    UiList* list = nullptr;
    ChipBar* barGem = nullptr;
    std::vector<Land> lands;
    bool open = false;      // its tab is
    int starFliesTo = 0;    // the mine that won it; it has one star less until then
    bool starWaits = false; // for a pop to close
};
