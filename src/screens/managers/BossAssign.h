#pragma once
#include "state/mines/MapRecords.h"
#include "ui/UIWindow.h"

class BossHead;
class BossSkillComp;
struct PostLoss;

// Open parameter of the sell pop.
struct BossAreaInfo {
    Ref<BossInfo> bossInfo;
    AreaType areaType{};
    int tier = 1;
};

// A manager as a card: the one who serves at a station, or one who could.
class BossAssign : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void SetInfo(const Ref<BossInfo>& boss, int tierNum, AreaType areaType, bool isAssign);
    void OnInit(UIWindow* window) override;
    void PlayScaleAni(); // draws the eye to the card
    void PointAtUse(bool due);
    const Ref<BossInfo>& Boss() const { return bossInfo; }

    // The kind of a manager, as a text key and as a page of colours.
    static std::string TypeKey(const BossInfo& boss);
    static int ColorPage(const BossInfo& boss) { return boss.isSuperBoss ? 3 : boss.level - 1; }
    static std::string NameOf(const BossInfo& boss);

private:
    void OnToushUse();
    void AskFirst(const PostLoss& loss);
    void OnTouchSell();

    Ref<BossInfo> bossInfo;
    int tier = 1;
    AreaType area{};
    bool isAssigned = false;
    BossHead* head = nullptr;
    BossSkillComp* skillNode = nullptr;
    UiText *txtName = nullptr, *txtType = nullptr;
    UiButton *btnUse = nullptr, *btnSell = nullptr;
    UiController *showCtr = nullptr, *colorCtr = nullptr;
};
