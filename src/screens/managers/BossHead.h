#pragma once
#include "engine/ui/Ui.h"
#include "state/mines/MapRecords.h"
#include "ui/common/RewardParts.h"

struct TableSuperBoss;

enum class BossHeadBaseBossType { Normal = 0, Super = 1, Nothing = 2 };

// A manager's portrait. That of a super manager also shows the level, the station and
// the passive skills won so far.
class BossHeadBase : public UiButton, public SuperBossView {
public:
    void OnBuilt() override;
    void SetBossInfo(BossHeadBaseBossType type, const Ref<BossInfo>& bossInfo, int bossId);
    void SetNormalBossInfo(const Ref<BossInfo>& bossInfo);
    void SetSuperBossInfo(int bossId);
    void SetBossType(BossHeadBaseBossType type);
    void SetSkillNumCtr(int count) { skillNumCtr->SetPage(count); }
    void PlaySkillAni(DirectorSkillIndex skill) override;
    void ShowSuperBoss(int superBossId) override { SetBossInfo(BossHeadBaseBossType::Super, nullptr, superBossId); }

private:
    void ShowPassiveSkills(const TableSuperBoss& row, int star);

    UiController *bossTypeCtr = nullptr, *colorCtr = nullptr, *typeCtr = nullptr, *skillNumCtr = nullptr;
    UiText* levelText = nullptr;
    UiButton* skills[3] = {};
};

// The portrait with a mark for super managers who serve elsewhere. A tap on a super
// manager opens the details.
class BossHead : public UiButton {
public:
    void OnBuilt() override;
    void SetBoss(const Ref<BossInfo>& bossInfo, int currentTier);
    void SetNormalBoss(const Ref<BossInfo>& bossInfo);
    void SetStateBoss(BossHeadBaseBossType type) { bossCell->SetBossType(type); }
    void SetStateInArea(int page) { inAreaCtr->SetPage(page); }
    bool ServesElsewhere() const { return inAreaCtr->Shows("elsewhere"); } // said at the lower edge, in the quality's place

private:
    void UpdateInAreaState(const TableSuperBoss* row);
    void OnTouchBtn();

    int bossId = 0, curTier = 0;
    BossHeadBase* bossCell = nullptr;
    UiController* inAreaCtr = nullptr;
    UiLoader* mineIcon = nullptr;
    UiObject* floorBg = nullptr;
    UiText* floorText = nullptr;
};
