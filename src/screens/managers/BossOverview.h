#pragma once
#include "state/mines/MapRecords.h"
#include "ui/UIWindow.h"

class BossHead;
class BossSkillComp;

// A station in the overview: its manager, its skill, and for a tier its share of the ore.
class BossOverview : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void SetBossInfo(const Ref<BossInfo>& bossInfo, AreaType area, int tier);
    void OnInit(UIWindow* window) override;
    bool IsReady() const; // the skill can be used

    Ref<BossInfo> bossInfo; // null: nobody
    AreaType area{};
    int tier = 1;

private:
    void ShowOutput();

    BossHead* head = nullptr;
    BossSkillComp* skillNode = nullptr;
};
