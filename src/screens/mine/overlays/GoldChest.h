#pragma once
#include "screens/mine/overlays/GameUIComponent.h"

class SkeletonNode;

// A chest that falls from the sky onto a tier; a tap opens it.
class GoldChest : public GameUIComponent {
public:
    void OnBuilt() override;
    void PlayAni(int count); // count: chests taken today, see CompMap::curGoldCount

private:
    void OnClickBox();

    UiGraph* spineNode = nullptr;
    SkeletonNode* chest = nullptr;
    double curIdleCashPer = 0; // as it fell
    int curCount = 0;
};
