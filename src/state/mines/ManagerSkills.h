#pragma once
#include "state/mines/MapPart.h"

struct NetMessageBase;

// The active skills of managers: Idle -> Using -> InCooling -> Idle, and the cash that some of them pay.
struct ManagerSkills : MapPart {
    using MapPart::MapPart;
    bool UseSkill(int areaId, int bossId, AreaType areaType, int tier, NetMessageBase& rep);
    bool CheckUpdateBossState(int areaId, int bossId, AreaType areaType, int tier, double holdingNum);
    bool BossSkillOutPut(int areaId, int bossId, AreaType areaType, int tier, double holdingNum, NetMessageBase& rep);
    static bool UpdateBossState(BossInfo& bossInfo, int skillId, bool forceCooling);
    void UpdateBossStateByArea(const Ref<AreaInfo>& areaInfo);
    void ResetCurBossSkillState(int mineId);
    void CorrectAllBossSkillTime(); // after the clock was set back
    void EndSkills();               // of the current mine, whose time is over

private:
    bool DealWithSpecialSkill(int areaId, const BossInfo& boss, AreaType areaType, int tier, double holdingNum,
                              bool isChangeState);
};
