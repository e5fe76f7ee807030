#pragma once
#include "core/Record.h"
#include "core/constants/Enums.h"
#include "rules/Price.h"
#include <array>
#include <optional>

struct AreaInfo;
struct BossInfo;
struct NormalBossInfo;
struct TableSuperBoss;
struct TableSuperBossUpgrade;

// A skill that a super manager has for good from a star on, and where the rows of the stars say how strong it is.
struct PassiveSkill {
    int id, star;
    float TableSuperBossUpgrade::*value;
};

// Hiring managers, and how long and how strongly their skills work.
struct BossLogic {
    // A new manager: the first hires of every mine are settled, the later ones drawn. Null when the tables lack
    // the look or the skill that was drawn. The caller gives it its id.
    // Nobody of whom `mine` has a double comes while others of his rank and gender are left.
    static Ref<NormalBossInfo> RandomBoss(AreaType areaType, int alreadyRandNum, const AreaInfo* mine = nullptr);
    static int RandomLevel(); // a rarity
    static double GetHireCost(int buyCount, AreaType areaType);
    // ... in that mine, `hired` managers of the kind having come before; his sale is reckoned from it. None: nobody else comes.
    static std::optional<Price> HirePrice(int mineId, AreaType areaType, int hired);

    static bool IsSuperBoss(int id);
    static int GetSuperBossAreaType(int id); // -1 for an unknown one
    static double CalcSuperBossSkillValue(const TableSuperBoss& bossCfg, int level, int star);
    // Id 0: he has no more.
    static std::array<PassiveSkill, 3> PassiveSkills(const TableSuperBoss& boss);
    static const TableSuperBossUpgrade* GetStarCfg(int bossId, int star); // what a star brings, and from which level
    // The row of the promotion to star + 1; null when the manager isn't there yet.
    static const TableSuperBossUpgrade* GetUpgradeCfg(int bossId, int level, int star);

    static double GetStateNeedTime(int bossId, int skillId, SkillState state); // seconds, -1: no end
    static void ChangeBossState(BossInfo& info, SkillState state, DateTime time);
    static bool IsCostSkill(SkillEffectType skillType); // lowers a price; shown in percent
};
