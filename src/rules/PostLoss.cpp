#include "rules/PostLoss.h"
#include "core/Localization.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/OfferLogic.h"
#include "state/events/CompActivity.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>

static constexpr double Least = 0.1; // of the planet's income, to be worth a question

// Of all mines that pay in that cash: of a planet, or of the one run on the mainland or at a fair.
static double idleIncomeIn(CashType cash) {
    double sum = 0;
    for (auto& area : LocalData::GetComp<CompMap>().AllAreas())
        if (MapLogic::GetAreaCashType(area->mineId) == cash) sum += Calculation::I().GetMineIdleCashPerSecond(area);
    return sum;
}

// Neither a run that has won all nor a fair that is closed.
static bool hasUse(const AreaInfo& area) {
    const bool isAtFair = MapLogic::GetMapType(area.mineId) == MapType::Activity;
    if (isAtFair && LocalData::GetComp<CompActivity>().OpenUntil() <= DateTime::now()) return false;
    return OfferLogic::HasUse(MapLogic::GetAreaCashType(area.mineId));
}

// By how much the mine's idle income grows with that manager at the post, in place of who is there, and the heir at his old one.
static double gainWith(int bossId, const AreaInfo& area, const AreaTierInfo& post, int heir = 0) {
    auto& calc = Calculation::I();
    auto mine = calc.GetMineCalculator(area.mineId);
    if (!mine || !hasUse(area)) return 0;
    return calc.WithIdleBoosts(area, calc.IdleIncomeWith(bossId, area, post, heir) - mine->idlePerSecond);
}

static int percentOf(double part, double all) { return int(std::lround(100 * part / all)); }

static std::string nameOf(int superBossId) {
    auto row = DataCache::Find<TableSuperBoss>(superBossId);
    return row ? row->Name.text() : "";
}

static bool isNewer(const TableMine& mine, const TableMine& than) {
    auto isNormal = [](const TableMine& mine) { return MapLogic::GetMapType(mine.MineId) == MapType::Normal; };
    return isNormal(mine) && isNormal(than) && mine.MapId > than.MapId;
}

// The mine goes on without him at his post, and another one may win by him.
static std::optional<PostLoss> inMine(const AreaInfo& mine, int bossId, double lost, double won = 0) {
    if (!(lost > 0) || lost - won < idleIncomeIn(MapLogic::GetAreaCashType(mine.mineId)) * Least) return {};
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mine.mineId);
    return PostLoss{nameOf(bossId), MapLogic::GetMineConfig(mine.mineId)->Name.text(),
                    percentOf(lost, Calculation::I().GetMineIdleCashPerSecond(area))};
}

// He is called away from another post, where a free manager takes over, or nobody.
static std::optional<PostLoss> byMove(const SuperBossInfo& boss, const AreaInfo& to, const AreaTierInfo& post) {
    auto from = boss.areaId > 0 ? LocalData::GetComp<CompMap>().GetAreaInfo(boss.areaId) : nullptr;
    auto left = MineManagers::GetBossServeTier(from, post.areaType, boss.id);
    if (!left) return {};
    auto next = MineManagers::FreeBoss(from, post.areaType);
    const int heir = next ? next->id : 0;
    if (from->mineId == to.mineId) {
        if (post.bossId > 0) return {}; // the two change places
        auto loss = inMine(to, boss.id, -gainWith(boss.id, to, post, heir));
        if (loss) loss->tier = left->tier;
        return loss;
    }

    const double lost = -gainWith(heir, *from, *left), won = std::max(0.0, gainWith(boss.id, to, post));
    const CashType cash = MapLogic::GetAreaCashType(from->mineId), other = MapLogic::GetAreaCashType(to.mineId);
    if (cash == other) return inMine(*from, boss.id, lost, won);
    // One cash can't be counted in the other: how much of each hangs on him?
    auto mine = MapLogic::GetMineConfig(from->mineId);
    const double before = idleIncomeIn(cash), there = idleIncomeIn(other);
    if (!(lost > 0) || lost < before * Least || lost / before <= won / (there + won)) return {};
    if (won > 0 && won >= there * Least && isNewer(*MapLogic::GetMineConfig(to.mineId), *mine)) return {}; // he lives by that one
    auto planet = MapLogic::GetMapType(from->mineId) == MapType::Normal ? MapLogic::GetMapConfig(mine->MapId) : nullptr;
    return PostLoss{nameOf(boss.id), planet ? QLocalization::Local(planet->MapName) : mine->Name.text(), percentOf(lost, before)};
}

// He takes the post of a super manager, whose good influence on the mine ends. Within a mine the two change places.
static std::optional<PostLoss> byTakeover(const BossInfo& boss, const AreaInfo& to, const AreaTierInfo& post) {
    const bool staysHere = boss.isSuperBoss && static_cast<const SuperBossInfo&>(boss).areaId == to.mineId;
    if (!BossLogic::IsSuperBoss(post.bossId) || staysHere) return {};
    return inMine(to, post.bossId, -gainWith(boss.id, to, post));
}

std::optional<PostLoss> PostLoss::ByAppointing(const BossInfo& boss, const AreaInfo& to, const AreaTierInfo& post) {
    auto loss = boss.isSuperBoss ? byMove(static_cast<const SuperBossInfo&>(boss), to, post) : std::nullopt;
    return loss ? loss : byTakeover(boss, to, post);
}
