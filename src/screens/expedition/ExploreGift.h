#pragma once
#include "engine/ui/Ui.h"

class BoostItemSmall;
struct TableItem;

// Something that an expedition brings. The first few can be seen beforehand, the others are a surprise.
class ExploreGift : public UiLabel {
public:
    static constexpr int ShowItemCount = 3;
    static void ShowAll(UiList* list, int exploreId, int most = 5); // what an offered or running expedition brings

    void OnBuilt() override;
    void SetGift(const TableItem& item, int itemNum, bool isLock);

private:
    UiController *typeCtr = nullptr, *lockCtr = nullptr;
    UiText* titleTex = nullptr;
    BoostItemSmall* boostItem = nullptr;
};
