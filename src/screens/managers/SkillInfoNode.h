#pragma once
#include "engine/ui/Ui.h"

struct TableSkill;
struct TableSuperBoss;

// One skill of a super manager: the active one, or a passive one with what the next star makes of it
// and, until it is won, the level that brings it.
class SkillInfoNode : public UiLabel {
public:
    void OnBuilt() override;
    void SetSkill(int superBossId, int skillId, bool passive); // 0: he has none, the row goes

private:
    void ShowActive(const TableSuperBoss& boss);
    void ShowPassive(const TableSuperBoss& boss, int skillId);
    std::string Value(double value) const;
    void OnClickSkill();

    const TableSkill* skillCfg = nullptr;
    UiController *stateLock = nullptr, *stateOnClick = nullptr;
    UiText *txtNext = nullptr, *txtLock = nullptr;
    UiLoader* iconSkill = nullptr;
};
