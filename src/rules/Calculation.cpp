/*
 * Keeps one calculator for each mine of the player and answers from them what things cost and what
 * mines earn. A change goes first into the shared factors in allFactor, then into the mines that
 * it concerns, and where it touches boosts at last into currentMine. That order matters, because
 * the mines hold computed figures and currentMine multiplies theirs. Item and video boosts stay
 * out of the mines' figures and are multiplied on when an amount is asked for. The what-if methods
 * work on a copy of a mine and put back whatever shared data they touched.
 */
#include "rules/Calculation.h"
#include "core/constants/Cash.h"
#include "core/constants/Effects.h"
#include "core/constants/GameCfg.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/MusicRows.h"
#include "core/tables/SkinRows.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "rules/MusicLogic.h"
#include "rules/RoundTime.h"
#include "state/events/CompRandomEvents.h"
#include "state/growth/CompSkin.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

using enum SkillEffectType;

// Null for a mine without a calculator. As std::map doesn't move its elements, the pointer holds
// while other mines come and go, and ends when this mine is erased or the map is cleared.
const MineCalculator* Calculation::mineOf(int mineId) const {
    auto found = mines.find(mineId);
    return found == mines.end() ? nullptr : &found->second;
}
MineCalculator* Calculation::GetMineCalculator(int mineId) { return const_cast<MineCalculator*>(mineOf(mineId)); }

// ---------- mines come and go ----------

void Calculation::InitWithUserData(LocalUserExtra& extra) {
    // currentMine points into the map, so it is emptied before the map is. The factors must be
    // filled before the first AddMine, which computes with them.
    currentMineId = 0;
    currentMine.Clear();
    mines.clear();
    allFactor.SetData(extra);
    auto& map = extra.GetComp<CompMap>();
    for (auto& info : map.mapList)
        for (auto& area : info->areaList) AddMine(info->mapId, area);
    // These two areas stand outside the map list, so their map id comes from the mine's config
    // row. An area that is null or has no row is passed over.
    for (auto& area : {map.curBlockArea, map.curActivityArea})
        if (auto row = area ? MapLogic::GetMineConfig(area->mineId) : nullptr) AddMine(row->MapId, area);
}

void Calculation::AddMine(int mapId, const Ref<AreaInfo>& areaInfo) {
    // The index operator creates the entry, or takes the existing one to fill it again. When the
    // data can't be used, the entry goes, so that no half-filled calculator counts in the sums.
    if (!mines[areaInfo->mineId].InitWithData(mapId, *areaInfo, allFactor)) mines.erase(areaInfo->mineId);
}

void Calculation::RemoveMine(int mineId) {
    // The id and the pointer are checked apart, since UpdateCurrentMine can point currentMine at a
    // mine without changing currentMineId. The pointer has to go before the erase, or it would
    // dangle.
    if (mineId == currentMineId) currentMineId = 0;
    if (currentMine.mine && currentMine.mine->mineId == mineId) currentMine.Clear();
    mines.erase(mineId);
    allFactor.superManager.OnMineRemoved(mineId);
}

void Calculation::OnMineRevive(const Ref<AreaInfo>& areaInfo) {
    // Built anew rather than changed. If it was the current mine, currentMineId is 0 afterwards,
    // so the next EnterMine goes its full way instead of only refreshing boosts.
    RemoveMine(areaInfo->mineId);
    if (auto row = MapLogic::GetMineConfig(areaInfo->mineId)) AddMine(row->MapId, areaInfo);
}

void Calculation::EnterMine(int mineId) {
    if (mineId == currentMineId) return UpdateCurrentMine(mineId);
    auto mine = GetMineCalculator(mineId);
    if (!mine) return;
    // The exchange sets the new id and returns the old one, so both refreshes below already see
    // the new mine as current. There is no last mine when the old id has no calculator, as after
    // loading.
    auto last = GetMineCalculator(std::exchange(currentMineId, mineId));
    if (last) last->RefreshManagers();
    mine->RefreshManagers();
    UpdateCurrentMine(mineId);
    LocalData::GetComp<CompRandomEvents>().ResetOnShowCd();
    UpdateCurBgm(mineId);
}

void Calculation::UpdateCurrentMine(int mineId) {
    auto& current = currentMine;
    // Only another positive id changes the pointers. With -1 the mine stays and just its boosts
    // are computed again.
    if (mineId > 0 && (!current.mine || current.mine->mineId != mineId)) {
        current.mine = GetMineCalculator(mineId);
        current.areaInfo = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
    }
    if (!current.mine || !current.areaInfo) return;
    auto& area = *current.areaInfo;
    // Keeps the boost part as it was, so that the end of the method counts a change only when that
    // part really differs. Callers may therefore come here as often as they like without stirring
    // those who watch the counter.
    const BoostFactors before = current;
    // Without a running film its end is the far future, so it never wins the minimum below.
    auto adEnd = area.adBoostAble ? MineAdsLogic::EndTime(area) : DateTime::max();
    // A combined factor holds only until the first of its parts ends. With items at 2 until 12:00
    // and a film until 11:00 it ends at 11:00; items at 1 have no end that matters.
    auto firstEnd = [&](double items, DateTime itemsEnd) { return items > 1 ? std::min(itemsEnd, adEnd) : adEnd; };
    // One unit of cash put through the boosts gives the bare multiplier: items at 2 and a film at
    // 2 make 4.
    current.runingFactor = WithBoosts(area, 1);
    current.runingFactorEndTime = firstEnd(StrengthFactor(), StrengthEndTime());
    current.idleFactor = WithIdleBoosts(area, 1);
    current.idleFactorEndTime = firstEnd(StrengthIdleFactor(), StrengthIdleEndTime());
    current.idlePerSecond = current.mine->idlePerSecond * current.idleFactor;
    if (before != current) Changed();
}

void Calculation::UpdateCurBgm(int mineId) {
    // From the mine to its map to the map's music. If a link is missing, the music that plays goes
    // on.
    auto mine = MapLogic::GetMineConfig(mineId);
    auto map = mine ? MapLogic::GetMapConfig(mine->MapId) : nullptr;
    auto music = map ? DataCache::Find<TableMusic>(map->MusicId) : nullptr;
    if (music) MusicLogic::PlayMusicBgm(MusicType(music->Type));
}

// ---------- something changed ----------

void Calculation::ChangeAllFactors() {
    // Each mine stores results such as idlePerSecond, so a new value in allFactor shows in incomes
    // only after this call.
    for (auto& [id, mine] : mines) mine.ChangeFactor(allFactor);
}

void Calculation::UnlockNewFloor(int mineId, const Ref<AreaTierInfo>& info) {
    if (auto mine = GetMineCalculator(mineId)) mine->AddNewTier(*info);
}
void Calculation::ChangeTierInfo(int mineId, const Ref<AreaTierInfo>& info) {
    if (auto mine = GetMineCalculator(mineId)) mine->ChangeTierInfo(*info);
}
void Calculation::ChangeTierManager(int mineId, AreaType area, int tierId, int bossId) {
    if (auto mine = GetMineCalculator(mineId)) mine->ChangeTierManager(area, tierId, bossId);
}
void Calculation::OnSkillChanged() {
    // Only the mine being played follows the skills here; the others get their managers refreshed
    // when they are entered or left.
    if (auto mine = GetMineCalculator(currentMineId)) mine->FollowSkills();
}

void Calculation::UpdateResearch(const ResearchInfo& info) {
    allFactor.research.UpdateRearchInfo(info);
    OnResearchChanged();
}

void Calculation::ResetResearch(int costType) {
    allFactor.research.ResetResearchLine(costType);
    OnResearchChanged();
}

void Calculation::OnResearchChanged() {
    // Managers and video boosts are derived from the research, so they are reset before the mines
    // compute with them. The current mine comes last, because it multiplies the new idlePerSecond
    // by the new boosts.
    allFactor.normalManager.ResetManagerProps(allFactor.research);
    allFactor.ad.ResetFactors(allFactor.research);
    ChangeAllFactors();
    UpdateCurrentMine(-1);
}

void Calculation::ChangeSkin(AreaType area, const SkinInfo& skin) {
    allFactor.skin.SetSkinToArea(area, skin);
    ChangeAllFactors();
}

void Calculation::UpdateSuperBoss(const SuperBossInfo& boss) {
    auto info = allFactor.superManager.UpdateSuperBoss(boss);
    // Only the mine where he has his post is computed anew. Nothing happens when he is unknown or
    // his mine has no calculator.
    if (auto mine = info ? GetMineCalculator(info->mineId) : nullptr) mine->ChangeFactor(allFactor);
}

void Calculation::UpdateUsingItems(const std::vector<Ref<UsingBoostInfo>>& usingItems) {
    // Item boosts are multiplied on by WithBoosts and WithIdleBoosts at reading, so no mine needs
    // computing here.
    allFactor.strength.SetData(usingItems);
    UpdateCurrentMine(-1);
}

void Calculation::OnTimeChange() {
    ChangeAllFactors();
    UpdateCurrentMine(-1);
}

// ---------- prices ----------

int Calculation::TimeWorth(double time, double skipCostFactor) {
    // The power below 1 makes long waits cheaper per second. With a factor of 1, 3600 seconds give
    // 644.9 * 0.09 = 58 after cutting the fraction, while 20 seconds give 0.
    return time > 0 ? int(std::pow(time, 0.79) * 0.09 * skipCostFactor) : 0;
}

double Calculation::HireManagerCost(AreaType type, int count) const {
    auto row = DataCache::Find<TableBuyBossCost>(count);
    if (!row) return 0;
    double price = type == AreaType::Miner       ? row->Miner
                   : type == AreaType::Elevator  ? row->Elevator
                   : type == AreaType::Warehouse ? row->Warehouse
                                                 : 0;
    // A price of 0 or less means that this area has none at that count. Cuts that add up to 1 or
    // more make it free, as Discount stops at 0.
    return price > 0 ? price * CalcUtil::Discount(allFactor.normalManager.hireFactor(type)) : 0;
}

double Calculation::ReviveCost(int mineId, int reviveLv) const {
    auto mine = mineOf(mineId);
    if (!mine || reviveLv >= GameCfg::ReviveMaxLevel) return 0;
    // A negative level stands for the mine's own. The price is that of the next level: 2 asks for
    // the row of level 3. Where no such row exists the answer is 0, so 0 can also mean that there
    // is nothing to buy.
    int next = (reviveLv < 0 ? mine->level : reviveLv) + 1;
    auto row = MapLogic::GetReviveCfg(mineId, next);
    return row ? row->CostValue * CalcUtil::Discount(allFactor.research.GetFactor(MineRevive, mine->scope())) : 0;
}

const TableBarrier* Calculation::barrierOf(const MineCalculator& mine, int tierId) const {
    // The row depends on the mine's level too, so cost and time of the same barrier can differ
    // after a revival.
    return MapLogic::GetBarrierCfg(int(mine.mapType), mine.mineId, mine.level, tierId);
}

double Calculation::BarrierUnlockCost(int mineId, int tierId) const {
    auto mine = mineOf(mineId);
    auto row = mine ? barrierOf(*mine, tierId) : nullptr;
    if (!row) return 0;
    // The two cuts multiply instead of adding up: a cost of 1000 at difficulty 3, with 0.5 from
    // super managers and 0.2 from research, comes to 0.5 * 0.8 * 3000 = 1200. The enum's name must
    // be spelled out, because inside the class the plain name means this method.
    return CalcUtil::Discount(allFactor.superManager.GetMinePassiveFactor(SkillEffectType::BarrierUnlockCost, mineId)) *
           (CalcUtil::Discount(allFactor.research.GetFactor(SkillEffectType::BarrierUnlockCost, mine->scope())) *
            (row->CostCash * mine->difficalty));
}

int64_t Calculation::BarrierUnlockTime(int mineId, int tierId) const {
    auto mine = mineOf(mineId);
    auto row = mine ? barrierOf(*mine, tierId) : nullptr;
    if (!row) return 0;
    // Here the difficulty of time counts, not that of cash, and only research shortens it.
    // Rounding comes last, on the finished time.
    return int64_t(RoundTime(CalcUtil::Discount(allFactor.research.GetFactor(BarrierRemoveTime, mine->scope())) *
                             (row->CostTime * mine->timeDifficalty)));
}

int64_t Calculation::BarrierAdReduce(int mineId, int tierId) const {
    auto mine = mineOf(mineId);
    auto row = mine ? barrierOf(*mine, tierId) : nullptr;
    if (!row) return 0;
    // Research raises this amount instead of cutting it: 600 with 0.5 becomes 900 before rounding.
    return int64_t(RoundTime((1 + allFactor.research.GetFactor(BarrierReduceByAD, mine->scope())) * row->ReducedPerVideo));
}

double Calculation::UnlockCost(int mineId, int tierId) const {
    // The first tier has a fixed price, given even before the mine is looked up, so neither
    // difficulty nor cuts touch it.
    if (tierId == 1) return 10;
    auto mine = mineOf(mineId);
    if (!mine || tierId > CalcUtil::MaxCorridorCount) return 0;
    double price = TierLevelConfig::UnlockCost(mine->mapType, tierId);
    // A tier without an unlock price of its own costs as much as its first level.
    if (price <= 0) {
        auto first = TierLevelConfig::ConfigAtLevel(1, AreaType::Miner, mine->mapType, tierId);
        price = first ? first->Cost : 0;
    }
    // On normal maps a difficulty below 1 doesn't make tiers cheaper: 0.5 counts as 1 there, but
    // as 0.5 on other maps.
    double scale = mine->mapType == MapType::Normal ? std::max(mine->difficalty, 1.0) : mine->difficalty;
    return price * CalcUtil::Discount(allFactor.research.GetFactor(MineTierUnlock, mine->scope())) *
           CalcUtil::Discount(allFactor.superManager.GetMinePassiveFactor(MineTierUnlock, mineId)) * scale;
}

double Calculation::NewTierCost(int mineId, int tierId, int level) const {
    auto mine = mineOf(mineId);
    double levels = 0;
    // Starts at 2, as the first level comes with the digging. For level 4 the rows 2, 3 and 4 are
    // added; for level 1 only the unlock price remains.
    for (int i = 2; mine && i <= level; i++)
        if (auto row = TierLevelConfig::ConfigAtLevel(i, AreaType::Miner, mine->mapType, tierId)) levels += row->Cost;
    const double factor = mine ? mine->areaFactor[size_t(AreaType::Miner)].upgradeFactor * mine->difficalty : 0;
    // The factor goes on the levels alone, since UnlockCost has already applied difficulty and its
    // own cuts.
    return UnlockCost(mineId, tierId) + levels * factor;
}

int Calculation::UnlockBySuperCashCost(int mineId, int tierId) const {
    auto mine = mineOf(mineId);
    if (!mine || tierId <= 1 || tierId > CalcUtil::MaxCorridorCount) return 0;
    double income = 0;
    // The whole map's income is the measure, not just this mine's, and it is taken without boosts,
    // so that a running one doesn't lower the price.
    for (auto& [id, other] : mines)
        if (other.mapId == mine->mapId) income += other.gainPerSecond;
    // Also keeps the division below from meeting 0.
    if (income <= 0) return CalcUtil::MaxUnlockSuperCash;
    // The price follows how many seconds of income the tier is worth: 1000000 at 100 per second
    // are 10000 seconds, which give 0.65 * 398.1 = 258. It never falls below 10.
    double price = std::max(0.65 * std::pow(UnlockCost(mineId, tierId) / income, 0.65), 10.0);
    // A value too large for int, or not a number, fails the comparison and gets the fixed price,
    // as converting it would be undefined.
    return price < std::numeric_limits<int>::max() ? int(price) : CalcUtil::MaxUnlockSuperCash;
}

double Calculation::UpgradeCost(int mineId, AreaType area, int tierId, int upLevels) const {
    auto mine = mineOf(mineId);
    return mine ? mine->GetTierUpgradeCost(area, tierId, upLevels) : 0;
}

void Calculation::TierCanUpgradeMax(int mineId, AreaType area, int tierId, double currentCash, int& upLevel, double& cost) const {
    // Both results are zeroed first, so an unknown mine reads as no upgrade at no cost.
    upLevel = 0, cost = 0;
    if (auto mine = mineOf(mineId)) mine->GetTierMaxUpgrade(area, tierId, currentCash, upLevel, cost);
}

// ---------- amounts ----------

double Calculation::CalcInstantCash(double seconds, int mineId) const {
    auto mine = mineOf(mineId > 0 ? mineId : currentMineId);
    if (!mine) return 0;
    double sum = 0;
    for (auto& [id, other] : mines) {
        if (other.mapId != mine->mapId) continue;
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo(other.mapType, other.mapId, id);
        double boost = area ? WithIdleBoosts(*area, 1) : StrengthIdleFactor();
        // The root dampens boosts: items at 2 and a film at 2 make 4 but count as 2, so a mine
        // gaining 100 brings 12000 for 60 seconds. A factor of 1 or less is used as it is, because
        // the root of one below 1 would be greater.
        sum += (boost > 1 ? std::sqrt(boost) : boost) * other.gainPerSecond;
    }
    return sum * seconds;
}

double Calculation::CalcIdleCashStore(const Ref<AreaInfo>& areaInfo, DateTime startTime, double seconds) const {
    auto mine = areaInfo ? mineOf(areaInfo->mineId) : nullptr;
    return mine ? WithIdleBoosts(*areaInfo, startTime, seconds, mine->idlePerSecond * seconds) : 0;
}

double Calculation::WithBoosts(const AreaInfo& area, double cash) const {
    return cash * StrengthFactor() * (area.adBoostAble ? RuningCashAdBoost() : 1);
}

double Calculation::WithIdleBoosts(const AreaInfo& area, double cash, double filmShare) const {
    // The film counts for its share of the time: with a boost of 2 and a share of 0.25 the cash is
    // multiplied by 1.25. The item boost applies to the whole amount.
    return cash * StrengthIdleFactor() * (area.adBoostAble ? std::lerp(1.0, RuningCashAdBoost(), filmShare) : 1);
}

double Calculation::WithIdleBoosts(const AreaInfo& area, DateTime startTime, double seconds, double cash) const {
    // No time has passed, so there is no share to compute. It also keeps the clamp's bounds in
    // order and the divisor above 0.
    if (seconds <= 0) return cash;
    auto filmEnd = area.adBoostStartTime.addSeconds(area.adBoostTimeLast);
    // What is left of the film at the start, in whole seconds, held between nothing and the whole
    // absence. With 900 seconds left in an absence of 3600 the share is 0.25; a film that ended
    // earlier gives 0.
    return WithIdleBoosts(area, cash, std::clamp(std::floor(filmEnd - startTime), 0.0, seconds) / seconds);
}

double Calculation::MainLandTaskReward(CashType cashType, double cashNum) const {
    // The factor is asked for without a mine, so it is the same everywhere: 100 with 0.2 become
    // 120. Other kinds of cash pass unchanged.
    auto raised = [&](SkillEffectType type) { return cashNum * (1 + allFactor.research.GetFactor(type)); };
    switch (cashType) {
    case CashType::GreenDiamond: return raised(SManagerHireIncome);
    case CashType::BlueDiamond: return raised(SManagerUpgradeIncome);
    case CashType::RedDiamond: return raised(SManagerPromotionIncome);
    default: return cashNum;
    }
}

double Calculation::GetMineWorthIncreaseByResearch(int mineId) const {
    auto mine = mineOf(mineId);
    // 1 for an unknown mine, so that the result can be multiplied on in any case.
    return mine ? 1 + allFactor.research.GetFactor(MineWorth, mine->scope()) : 1;
}

double Calculation::GetMineIdleCashPerSecond(const Ref<AreaInfo>& areaInfo) const {
    auto mine = areaInfo ? mineOf(areaInfo->mineId) : nullptr;
    return mine ? WithIdleBoosts(*areaInfo, mine->idlePerSecond) : 0;
}

double Calculation::GetIdleCashPerSecond(const MapInfo& planet) const {
    double sum = 0;
    for (auto& mine : planet.areaList) sum += GetMineIdleCashPerSecond(mine);
    return sum;
}

// ---------- what if ----------

// The mine's own rules answer, on a copy that nobody else knows.
double Calculation::Suppose(const AreaInfo& area, const std::function<void(MineCalculator&)>& change) {
    auto mine = mineOf(area.mineId);
    if (!mine) return 0;
    // Work on the copy may move the counter, so its value is put back and nobody looks again for a
    // mere question.
    const int counted = changes;
    MineCalculator copy;
    // Takes allFactor as it is at this moment. GainBy relies on that when it swaps the skin before
    // asking.
    copy.InitWithData(mine->mapId, area, allFactor);
    change(copy);
    changes = counted;
    return copy.idlePerSecond;
}

// By which he lives, wherever he is: the best one of the newest planet that earns something. Null: none does.
const MineCalculator* Calculation::mainMine() const {
    const MineCalculator* best = nullptr;
    // Pairs compare the map first and the income only within the same map: map 3 with 5 per second
    // beats map 2 with 900.
    auto rank = [](const MineCalculator& mine) { return std::pair(mine.mapId, mine.idlePerSecond); };
    for (auto& [id, mine] : mines)
        if (mine.mapType == MapType::Normal && mine.idlePerSecond > 0 && (!best || rank(mine) > rank(*best))) best = &mine;
    return best;
}

double Calculation::GainBy(const SkinInfo& outfit) {
    constexpr double Unharmed = 0.995;
    auto cfg = DataCache::Find<TableSkin>(outfit.id);
    if (!cfg || !currentMine.mine || !(currentMine.mine->idlePerSecond > 0)) return 0;
    // The outfit goes into the shared factors for the length of the question, and this copy brings
    // the old one back. The mines aren't told, so their idlePerSecond still shows the present
    // state to compare with.
    const SkinCalculator worn = allFactor.skin;
    allFactor.skin.SetSkinToArea(AreaType(cfg->SkinType), outfit);
    // New income over present income: 195 against 100 is 1.95. The division holds because the
    // current mine was checked above and mainMine picks only mines that earn.
    auto growth = [this](const MineCalculator& mine) {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mine.mineId);
        return area ? Suppose(*area, [](MineCalculator&) {}) / mine.idlePerSecond : 1;
    };
    // The main mine is asked only when the present one would gain. Otherwise it counts as
    // unharmed, and the result is 0 or negative.
    const double here = growth(*currentMine.mine), home = here > 1 && mainMine() ? growth(*mainMine()) : 1;
    allFactor.skin = worn;
    // At home 0.99 turns any gain here into 0, while 0.996 lets it stand.
    return home < Unharmed ? 0 : here - 1;
}

double Calculation::IdleIncomeWith(int bossId, const AreaInfo& area, const AreaTierInfo& post, int heir) {
    // The managers' records are shared with the real mines, and posting someone in the copy can
    // write to them. Each Place remembers mine and tier at the start and writes them back when the
    // method ends, after the income has been computed.
    struct Place { // of a super manager, who returns there
        SuperManagerCalcInfo* boss;
        int mineId = boss ? boss->mineId : 0, tier = boss ? boss->tier : 0;
        ~Place() {
            if (boss) boss->mineId = mineId, boss->tier = tier;
        }
    } coming{GetSuperManagerInfo(bossId)}, going{GetSuperManagerInfo(post.bossId)};
    return Suppose(area, [&](MineCalculator& mine) {
        // His old post in this mine is filled first, by the tier remembered before anything moved.
        // If he goes from tier 5 to tier 2, the heir gets tier 5 and he gets tier 2. Should both
        // be the same post, the second call decides.
        if (coming.mineId == area.mineId) mine.ChangeTierManager(post.areaType, coming.tier, heir);
        mine.ChangeTierManager(post.areaType, post.tier, bossId);
    });
}

Ref<GameEntityPropInfo> Calculation::GetWorkerProperty(int mineId, int tierId, AreaType area) const {
    auto mine = mineOf(mineId);
    if (!mine) return nullptr;
    auto info = std::make_shared<GameEntityPropInfo>();
    mine->GetWorkerProperty(tierId, area, *info);
    return info;
}
