/*
 * Keeps the managers in superBossList from hire to removal. A hire draws an id and appends a
 * record through AddSuperBoss, while a re-roll rewrites that same record in place. Paid operations
 * run every check that can refuse before they touch the cash, so a refusal costs nothing.
 * PreSuperBossId and RerollCount tie re-rolls to the latest hire: a new hire, a level-up or a
 * promotion sets the count back to 0. Each change of id, level or star ends in Calculation's
 * UpdateSuperBoss.
 */
#include "core/Log.h"
#include "core/tables/Tables.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/ShopLogic.h"
#include "rules/SuperBossLogic.h"
#include "state/FireBaseSDK.h"
#include "state/Upward.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>

// Super managers: hired at random, re-rolled, levelled and promoted; they serve in any mine.

static const TableSuperBoss* rowOf(int id) { return DataCache::Find<TableSuperBoss>(id); }
static double price(double factor, double cost) { return std::nearbyint(factor * cost); } // halves to the even number

// Ids start above 0, so the default for except leaves nobody out.
static std::vector<int> ownedIds(const CompMap& map, int except = 0) {
    std::vector<int> ids;
    for (auto& boss : map.superBossList)
        if (boss->id != except) ids.push_back(boss->id);
    return ids;
}

bool CompMap::UnlockSuperBoss(bool, NetMessageBase& rep) {
    // Managers whose row has VIP above 0 take no place in the limit and do not move the price. One
    // whose row cannot be found still counts.
    int count = std::ranges::count_if(superBossList, [](auto& boss) {
        auto row = rowOf(boss->id);
        return !row || row->VIP <= 0;
    });
    if (count >= SuperBossLogic::SuperBossCount()) return rep.Refuse(Refusal::AllSuperManagersHired);
    // The row is chosen by how many are there before the hire, so the first one is priced by the
    // row with Count 0.
    auto row = DataCache::GetTableData<TableBuySuperBossCost>([&](auto& r) { return r.Count == count; });
    if (!row) return false;
    auto& cash = LocalData::GetComp<CompCash>();
    double cost = price(Calculation::I().Factor().superManager.UpdateHireFactor(), row->CostValue);
    if (cost > cash.GetCash(row->CostType)) return rep.Refuse(Refusal::NotEnoughCash);

    // The draw can return an id that is already owned, in which case a second draw is made with
    // the last argument true.
    int id = SuperBossLogic::RandomBossId(hireSuperBossCount, ownedIds(*this), false);
    if (CheckHasSuperBoss(id)) id = SuperBossLogic::RandomBossId(hireSuperBossCount, ownedIds(*this), true);
    // Adding comes before paying: a duplicate or an id without a row fails here while the cash and
    // the counters are still untouched.
    if (!AddSuperBoss(id, 1)) return rep.TableError<TableSuperBoss>(id), false;
    if (cost > 0) cash.Reduce(row->CostType, cost);
    hireSuperBossCount++;
    PreSuperBossId = id;
    RerollCount = 0;
    return true;
}

// Works only on the latest hire. Once he has been removed, the lookup finds nobody and the call
// fails without a charge.
bool CompMap::RerollBoss(NetMessageBase& rep) {
    auto boss = PreSuperBossId > 0 ? GetSuperBoss(PreSuperBossId) : nullptr;
    if (!boss) return false;
    // The price climbs for ten steps and then stays: a count of 0 uses step 1, 9 uses step 10, and
    // 10 uses step 10 again.
    int step = std::min(RerollCount, 9) + 1;
    auto row = DataCache::GetTableData<TableSuperBossRerollCost>([&](auto& r) { return r.RerollCount == step; });
    if (!row) return false;
    auto& cash = LocalData::GetComp<CompCash>();
    if (cash.GetCash(CashType::SuperCash) < row->CostSuperCash) return rep.Refuse(Refusal::NotEnoughGems);
    // The manager being replaced is left out of the owned ids, so he may be drawn again. That
    // re-roll is paid for and counted but changes nothing about him.
    int id = SuperBossLogic::RandomBossId(hireSuperBossCount, ownedIds(*this, PreSuperBossId), true);
    if (!rowOf(id)) return rep.TableError<TableSuperBoss>(id), false;

    cash.Reduce(CashType::SuperCash, row->CostSuperCash);
    RerollCount = step;
    if (id == PreSuperBossId) return true;
    // Must run before the id, area and tier are overwritten, because it finds his post by them.
    LeaveTier(*boss);
    boss->id = PreSuperBossId = id;
    boss->level = 1;
    boss->star = boss->areaId = boss->tierId = 0;
    Calculation::I().UpdateSuperBoss(*boss);
    return true;
}

bool CompMap::LevelUp(int bossId, NetMessageBase& rep) {
    auto boss = GetSuperBoss(bossId);
    auto cfg = rowOf(bossId);
    if (!boss || !cfg) return rep.InvalidValue(NetErrorCode::UngetBoss, bossId), false;
    auto levelRow = [](int level) {
        return DataCache::GetTableData<TableSuperBossLevelUp>([&](auto& r) { return r.Level == level; });
    };
    auto row = levelRow(boss->level);
    // The highest level is the last one with a row, so the cost in that row is never charged. With
    // rows 1 to 50, a manager at 50 is refused.
    if (!row || !levelRow(boss->level + 1)) return rep.Refuse(Refusal::HighestLevel);
    // Checked before the price is chosen, since the choice below would treat an unknown quality as
    // common.
    if (cfg->Quality < 1 || cfg->Quality > 3) return rep.InvalidValue(NetErrorCode::SuperBossQualityError, bossId), false;
    double base = cfg->Quality == 3 ? row->EpicCost : cfg->Quality == 2 ? row->RareCost : row->CommonCost;
    double cost = price(Calculation::I().Factor().superManager.UpdateUpgradeFactor(), base);
    auto& cash = LocalData::GetComp<CompCash>();
    if (cost > cash.GetCash(CashType::BlueDiamond)) return rep.Refuse(Refusal::NotEnoughCash);

    cash.Reduce(CashType::BlueDiamond, cost);
    boss->level++;
    RerollCount = 0;
    Calculation::I().UpdateSuperBoss(*boss);
    return true;
}

bool CompMap::Upgrade(int bossId, NetMessageBase& rep) {
    auto boss = GetSuperBoss(bossId);
    auto cfg = rowOf(bossId);
    if (!boss || !cfg) return rep.Refuse(Refusal::NotOwned);
    if (boss->star >= cfg->MaxStar) return rep.Refuse(Refusal::HighestLevel);
    int star = boss->star + 1;
    // The row belongs to the star being bought: going from star 0 to 1 reads the row for star 1,
    // and its Level is the least the manager must have reached.
    auto step = DataCache::GetTableData<TableSuperBossUpgrade>([&](auto& r) { return r.Id == bossId && r.Star == star; });
    if (!step) return rep.TableError<TableSuperBossUpgrade>(bossId, std::to_string(star)), false;
    if (boss->level < step->Level) return rep.Refuse(Refusal::ManagerLevelTooLow);
    double cost = price(Calculation::I().Factor().superManager.UpdatePromotionFactor(), step->CostValue);
    auto& cash = LocalData::GetComp<CompCash>();
    if (cost > cash.GetCash(CashType::RedDiamond)) return rep.Refuse(Refusal::NotEnoughCash);

    cash.Reduce(CashType::RedDiamond, cost);
    boss->star = star;
    RerollCount = 0;
    Calculation::I().UpdateSuperBoss(*boss);
    return true;
}

// Returns false both for a manager already owned and for an id without a row, and leaves the list
// unchanged in either case.
bool CompMap::AddSuperBoss(int id, int level) {
    if (CheckHasSuperBoss(id)) return false;
    auto cfg = rowOf(id);
    if (!cfg) return QLog::LogError("超级经理" + std::to_string(id) + "不存在"), false;
    auto boss = std::make_shared<SuperBossInfo>();
    boss->id = id;
    boss->level = level;
    boss->isSuperBoss = true;
    boss->skillChangeTime = DateTime::now();
    superBossList.push_back(boss);
    // A VIP manager arrives complete, whatever level the caller asked for. This has to precede
    // UpdateSuperBoss, which should see the final values.
    if (cfg->VIP > 0) {
        boss->level = cfg->MaxLevel;
        boss->star = cfg->MaxStar;
        LocalData::GetUser().Extra->PushMessage(PropertyType::SuperBoss, id);
    }
    Calculation::I().UpdateSuperBoss(*boss);
    FireBaseSDK::LogSuperBossCount(superBossList.size());
    return true;
}

void CompMap::RemoveSuperBoss(int id) {
    auto boss = GetSuperBoss(id);
    if (!boss) return;
    // Takes the area and tier from his record, so it runs while he still holds the post that
    // LeaveTier gives up.
    ShopLogic::UpdateMonthBossBeforeRemove(id, boss->areaId, boss->tierId);
    QLog::Log("超级经理到期，删除经理");
    LeaveTier(*boss);
    std::erase(superBossList, boss);
}

// A free normal manager takes over what the super manager leaves.
void CompMap::LeaveTier(const SuperBossInfo& boss) {
    if (boss.areaId == curAreaId) Upward::I().SettleScene(); // what his skill holds is paid first
    auto area = boss.areaId > 0 ? GetAreaInfo(boss.areaId) : nullptr;
    auto slot = GetBossServeTier(area, AreaType(BossLogic::GetSuperBossAreaType(boss.id)), boss.id);
    if (slot) ChangeTierBoss(area, *slot);
}

// Only checks and changes nothing. A manager serving at another post passes, so he can be moved;
// only the post he already holds is refused.
bool CompMap::CheckSuperBossSuccess(int areaId, int bossId, AreaType areaType, int tier, NetMessageBase& rep) const {
    auto boss = GetSuperBoss(bossId);
    if (!boss) return rep.Refuse(Refusal::NotOwned);
    if (boss->areaId == areaId && boss->tierId == tier)
        return rep.InvalidValue(NetErrorCode::SuperBossAssigning, bossId), false;
    auto cfg = rowOf(bossId);
    if (!cfg || cfg->AreaType != int(areaType)) return rep.InvalidValue(NetErrorCode::BossAreaTypeError, bossId), false;
    return true;
}

Ref<SuperBossInfo> CompMap::GetSuperBoss(int id) const {
    for (auto& boss : superBossList)
        if (boss->id == id) return boss;
    return nullptr;
}

// Lists the candidates for a post: whoever already serves there is left out, but those busy
// elsewhere are included.
std::vector<Ref<BossInfo>> CompMap::GetSuperBossByType(AreaType type, int mineId, int tier) const {
    std::vector<Ref<BossInfo>> list;
    for (auto& boss : superBossList) {
        auto cfg = rowOf(boss->id);
        bool here = boss->areaId == mineId && boss->tierId == tier;
        if (cfg && cfg->AreaType == int(type) && !here) list.push_back(boss);
    }
    return list;
}

// A rarity of 0 or less counts everyone, VIP managers too. A given rarity leaves out VIP managers
// and those without a row.
int CompMap::GetOwnSuperBossCount(int rarity) const {
    if (rarity <= 0) return superBossList.size();
    return std::ranges::count_if(superBossList, [&](auto& boss) {
        auto cfg = rowOf(boss->id);
        return cfg && cfg->Quality == rarity && cfg->VIP <= 0;
    });
}
