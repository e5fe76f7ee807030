/*
 * Creates normal managers for hire, prices them, and reads from the tables how strong a super
 * manager's skill is, when he can be promoted and how long a skill state lasts. RandomBoss settles
 * skill type, level and gender first and then looks for a face and a skill row that fit them.
 * Super and normal managers share one range of ids, split by IsSuperBoss, and GetStateNeedTime
 * takes a different source for each. Prices and skill times come from Calculation, which
 * ChangeBossState informs of each change.
 */
#include "rules/BossLogic.h"
#include "core/Log.h"
#include "core/Util.h"
#include "core/constants/Effects.h"
#include "core/constants/GameCfg.h"
#include "core/tables/ManagerRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/mines/MapRecords.h"

// One of the faces that fit, if possible of somebody who isn't hired in that mine yet.
static const TableRandomCharacter* drawCharacter(int skillType, int rarity, int gender, const AreaInfo* mine) {
    auto fits = DataCache::GetTableDataList<TableRandomCharacter>(
        [&](auto& row) { return row.SkillType == skillType && row.RarityID == rarity && row.Gender == gender; });
    // Looks through the managers of all areas in the mine, not only the one that is hiring.
    // Without a mine nobody counts as hired.
    auto hired = [&](const TableRandomCharacter* row) {
        if (mine)
            for (auto& [area, group] : mine->bossDic)
                for (auto& boss : group.bossList)
                    if (boss->roleId == row->RoleId) return true;
        return false;
    };
    auto fresh = fits;
    std::erase_if(fresh, hired);
    // If everybody who fits is hired already, the full list stays and a double may come. Null is
    // left for the case that no row fits at all.
    if (!fresh.empty()) fits = fresh;
    return fits.empty() ? nullptr : fits[size_t(Util::RandomInt(0, int(fits.size())))];
}

Ref<NormalBossInfo> BossLogic::RandomBoss(AreaType areaType, int alreadyRandNum, const AreaInfo* mine) {
    int area = int(areaType), gender = Util::RandomFloat(0, 1) > 0.5f ? 0 : 1, skillType, level;
    auto settled = DataCache::GetTableDataList<TableSettledRandomBoss>([&](auto& row) { return row.Area == area; });
    // alreadyRandNum is an index into the settled rows of this area: with three rows, 0 to 2 take
    // them in table order and 3 is the first free draw. A negative number draws freely too.
    if (alreadyRandNum >= 0 && size_t(alreadyRandNum) < settled.size()) {
        skillType = settled[size_t(alreadyRandNum)]->SkillType;
        level = settled[size_t(alreadyRandNum)]->Level;
    } else {
        // Only rows of level 1 are taken, so that a skill type isn't counted again for each of its
        // levels. The level is drawn on its own afterwards.
        auto kinds =
            DataCache::GetTableDataList<TableRandomSkill>([&](auto& row) { return row.level == 1 && row.workType == area; });
        if (kinds.empty()) return nullptr;
        skillType = kinds[size_t(Util::RandomInt(0, int(kinds.size())))]->skillType;
        level = RandomLevel();
    }
    auto character = drawCharacter(skillType, level, gender, mine);
    // The same number serves as the rarity of the face and the level of the skill, so both tables
    // must have a row for it.
    auto skill = DataCache::GetTableData<TableRandomSkill>(
        [&](auto& row) { return row.workType == area && row.level == level && row.skillType == skillType; });
    if (!character || !skill) {
        QLog::LogError("no manager for area " + std::to_string(area) + ", skill " + std::to_string(skillType) + ", rarity " +
                       std::to_string(level) + ", gender " + std::to_string(gender));
        return nullptr;
    }
    auto boss = std::make_shared<NormalBossInfo>();
    boss->level = level;
    boss->roleId = character->RoleId;
    boss->name = character->Name;
    boss->skillId = skill->skillId;
    return boss;
}

// Walks along the summed probabilities, which needn't add up to 1 or 100. With 70, 25 and 5, a
// draw of 80 passes the first row, leaves 10 and stops at the second. The 1 at the end answers for
// an empty table or a draw that no row catches.
int BossLogic::RandomLevel() {
    float sum = 0;
    auto& rarities = DataCache::GetTable<TableBossRarity>();
    for (auto& row : rarities) sum += row.Probability;
    float drawn = Util::RandomFloat(0, sum);
    for (auto& row : rarities) {
        if (drawn < row.Probability) return row.RarityID;
        drawn -= row.Probability;
    }
    return 1;
}

double BossLogic::GetHireCost(int buyCount, AreaType areaType) { return Calculation::I().HireManagerCost(areaType, buyCount); }

std::optional<Price> BossLogic::HirePrice(int mineId, AreaType areaType, int hired) {
    // hired counts those who came before, so the last price is given at HireBossMaxCount - 1.
    if (hired >= GameCfg::HireBossMaxCount) return {};
    return Price{MapLogic::GetAreaCashType(mineId), GetHireCost(hired, areaType)};
}

bool BossLogic::IsSuperBoss(int id) { return id > CalcUtil::MaxNormalManagerId; }

int BossLogic::GetSuperBossAreaType(int id) {
    auto row = DataCache::Find<TableSuperBoss>(id);
    return row ? row->AreaType : -1;
}

// The member pointers name columns, so one entry can read its value from the row of whichever star
// the manager has.
std::array<PassiveSkill, 3> BossLogic::PassiveSkills(const TableSuperBoss& boss) {
    return {{{boss.PassiveSkill_1, boss.UnlockLimit_1, &TableSuperBossUpgrade::Passive_1_Value},
             {boss.PassiveSkill_2, boss.UnlockLimit_2, &TableSuperBossUpgrade::Passive_2_Value},
             {boss.PassiveSkill_3, boss.UnlockLimit_3, &TableSuperBossUpgrade::Passive_3_Value}}};
}

const TableSuperBossUpgrade* BossLogic::GetStarCfg(int bossId, int star) {
    return DataCache::GetTableData<TableSuperBossUpgrade>([&](auto& row) { return row.Id == bossId && row.Star == star; });
}

// Each level adds what the star in which it lies gives; a star ends at the level where the next one is reached.
double BossLogic::CalcSuperBossSkillValue(const TableSuperBoss& bossCfg, int level, int star) {
    double value = bossCfg.DefaultValue;
    // reached runs on from star to star, so each level is counted once. Take a DefaultValue of 10,
    // a MaxStar of 1, star 0 adding 1, and star 1 adding 2 from level 10. Level 15 at star 1 gives
    // 10 + 9 * 1 + 5 * 2 = 29. At star 0 the same level stops at 10 and gives 19. A star without a
    // row adds nothing.
    int reached = 1;
    for (int s = 0; s <= star; s++) {
        auto band = GetStarCfg(bossCfg.Id, s), next = s < bossCfg.MaxStar ? GetStarCfg(bossCfg.Id, s + 1) : nullptr;
        int end = std::min(level, next ? next->Level : bossCfg.MaxLevel);
        for (; reached < end; reached++) value += band ? double(band->BassSkillAdd) : 0;
    }
    return value;
}

const TableSuperBossUpgrade* BossLogic::GetUpgradeCfg(int bossId, int level, int star) {
    auto boss = DataCache::Find<TableSuperBoss>(bossId);
    // Null stands for several cases: an unknown manager, one at his highest star, a next star
    // without a row, or a level that is still too low.
    if (!boss || star >= boss->MaxStar) return nullptr;
    auto next = GetStarCfg(bossId, star + 1);
    return next && level >= next->Level ? next : nullptr;
}

// skillId matters only for normal managers; a super manager's skill is found through bossId.
// Unknown ids give -1, just as states other than Using and InCooling do.
double BossLogic::GetStateNeedTime(int bossId, int skillId, SkillState state) {
    if (state != SkillState::Using && state != SkillState::InCooling) return -1;
    bool works = state == SkillState::Using;
    if (IsSuperBoss(bossId)) {
        auto boss = Calculation::I().GetSuperManagerInfo(bossId);
        return !boss ? -1 : works ? boss->skillCfg->Duration : boss->skillCfg->Cooldown;
    }
    auto skill = Calculation::I().GetManagerTrulyInfo(skillId);
    return !skill ? -1 : works ? skill->skillTime : skill->cdTime;
}

void BossLogic::ChangeBossState(BossInfo& info, SkillState state, DateTime time) {
    info.skillState = state;
    info.skillChangeTime = time;
    // Comes last, so that the new state and its time are in place when Calculation hears of the
    // change.
    Calculation::I().OnSkillChanged();
}

bool BossLogic::IsCostSkill(SkillEffectType skillType) {
    using enum SkillEffectType;
    // An effect that isn't in this list counts as one that raises something, so a new one that
    // lowers a price has to be added here.
    for (auto type : {MineTierUnlock, WorkerUpgrade, SManagerHire, SManagerUpgrade, SManagerPromotion, BarrierUnlockCost})
        if (type == skillType) return true;
    return false;
}
