/*
 * Picks and makes the purchases in one mine. buyNext() tries a new tier, another place and a
 * revive, which buy at once when they can, and then turns to managers and levels, which come as a
 * Plan: a price and a function to call when the cash suffices. An attempt that fails for its price
 * may set `saving`, and then the cash is held back instead of going into levels. Success is read
 * from the state after a request, and the caller has to let the returned wait pass.
 */
#include "Miner.h"
#include "Paths.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Reset.h"
#include "core/Util.h"
#include "core/constants/Requests.h"
#include "core/tables/DataCache.h"
#include "rules/MapLogic.h"
#include "state/goods/CompCash.h"
#include "state/mines/Barriers.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include <algorithm>

// What is worth saving for, in seconds of income.
constexpr double TierWorth = 30, ManagerWorth = 20, BarrierWorth = 150, ReviveWorth = 600;

void startGame(const std::string& tables, unsigned seed) {
    resetAll();
    Files::setAssetDir(BuildDir() + "/assets");
    // Clock and seed are fixed before the login, so that runs with the same seed begin alike.
    Clock::set(DateTime::local(2026, 12, 25, 8));
    Util::Seed(seed);
    DataCache::Init(tables);
    NetUtils::AccountLogin("bench");
    NetUtils::EnterMap(GameCfg::FirstMineId);
}

std::string shortly(double number) {
    char text[32];
    // Whole numbers below a million, powers of ten from there on: 2500000 becomes 2.5e+06.
    snprintf(text, sizeof text, number < 1e6 ? "%.0f" : "%.1e", number);
    return text;
}

// ---------- income ----------

double Miner::cash() const { return comp<CompCash>().GetCash(MapLogic::GetAreaCashType(mineId)); }

// Without a manager the player has to start each walk, and misses some.
double Miner::digged() const {
    auto& m = mine();
    auto share = [](const MineEntityCalculator& e) { return e.gainPerSecond * (e.bossId > 0 ? 1 : 0.8); };
    double mined = 0;
    for (auto& tier : m.tiers) mined += share(tier);
    // The chain is as fast as its slowest part, and the tiers count together. A managed elevator
    // with 100, an unmanaged warehouse with 90 (72 after the loss) and tiers with 85 give 72.
    return std::min({share(m.elevator), share(m.warehouse), mined});
}

double Miner::income() const {
    auto& current = Calculation::I().Current();
    // The factor belongs to the mine entered last, so mineId has to be that mine. It never lowers
    // the income.
    return digged() * (current.mine ? std::max(current.runingFactor, 1.0) : 1);
}

void Miner::dig(double seconds) {
    if (double gain = digged() * seconds; gain > 0) NetUtils::SendGainCash(mineId, gain);
}

// ---------- purchases ----------

double Miner::buyNext() {
    // Set anew by the attempts in each call; an old price would block all other purchases.
    saving = 0;
    if (tryTier() || tryElsewhere() || tryRevive()) return 0;
    // A plan to save has a price but nothing to buy, so it falls through to the wait below.
    auto plan = saving > 0 ? Plan{saving, {}} : nextManager();
    // A manager is waited for if he costs no more than 20 seconds of income. With 100 in hand and
    // 10 a second that holds up to 200; at 300 the levels come first.
    if (saving <= 0 && (!plan.buy || plan.price > std::max(cash(), ManagerWorth * income()))) plan = bestLevels();
    if (plan.buy && plan.price <= cash()) {
        double before = cash();
        plan.buy();
        // Less cash proves the purchase. A free one can't show that way and is taken as done.
        if (cash() < before || plan.price <= 0) return 0;
    }
    if (plan.price <= 0 || income() <= 0) return Never;
    // With 200 of 500 in hand and 10 a second it takes 30 s. The lower bound keeps a refused
    // purchase from returning 0, which would mean that he bought.
    return std::clamp((plan.price - cash()) / income(), 0.1, Never);
}

// Managers first: without them nothing moves while the player looks away.
Miner::Plan Miner::nextManager() {
    Plan best;
    for (auto& slot : area()->tierInfos) {
        if (slot->bossId > 0) continue;
        double price = Calculation::I().HireManagerCost(slot->areaType, area()->bossDic[slot->areaType].bossIndex);
        if (best.buy && price >= best.price) continue;
        // The function holds its own copy of the slot, since it runs after the loop has ended. At
        // equal prices the earlier slot stays.
        best = {price, [=, this] { NetUtils::BuyManager(mineId, slot->areaType, slot->tier); }};
    }
    return best;
}

// Levels of the station that holds the others back: most income for the money, up to the next big level.
Miner::Plan Miner::bestLevels() {
    auto& m = mine();
    double mined = 0;
    for (auto& tier : m.tiers) mined += tier.gainPerSecond;
    std::vector<const MineEntityCalculator*> stations;
    if (m.elevator.gainPerSecond <= std::min(m.warehouse.gainPerSecond, mined)) stations = {&m.elevator};
    else if (m.warehouse.gainPerSecond <= mined) stations = {&m.warehouse};
    else
        for (auto& tier : m.tiers) stations.push_back(&tier);

    Plan best;
    double bestWorth = 0;
    auto levels = [&](const MineEntityCalculator& station) {
        // Copied out of the station, because the plan is carried out after this method has
        // returned.
        auto type = station.areaType;
        int tier = station.tierId;
        return Plan{station.UpgradeCostAtLevel(station.level + 1) * m.difficalty, [=, this] {
                        int levels; // who has plenty buys many with one tap
                        double cost;
                        // Spends up to a tenth of the cash, but at least one level and at most 50.
                        // The plan's price is that of the single next level, so it can be bought
                        // even where a tenth isn't enough.
                        mine().GetTierMaxUpgrade(type, tier, cash() / 10, levels, cost);
                        NetUtils::AreaUpgrade(mineId, std::clamp(levels, 1, 50), type, tier, true);
                    }};
    };
    for (auto station : stations) {
        int next = station->level + 1, big = TierLevelConfig::GetBigLevel(m.mapType, station->areaType, station->level, false);
        double sum = 0;
        // Runs at least once unless the station is at its top level, even when the big level isn't
        // above the present one.
        for (int level = next; level <= std::min(station->MaxLevel(), std::max(big, next)); level++) {
            sum += station->UpgradeCostAtLevel(level) * m.difficalty;
            GameEntityUIPropInfo at;
            station->ParseToProptyAtLevel(level, at);
            // Gain and cost of the whole stretch so far. Two levels at 10 each that bring 1 and
            // then 8 in total are worth 0.1 and then 0.4, so a leap further up can decide for a
            // station whose next level alone brings little.
            double worth = (at.gainPerSecond - station->gainPerSecond) / sum;
            if (worth <= bestWorth) continue;
            bestWorth = worth;
            best = levels(*station);
        }
    }
    if (best.buy) return best;

    // Nothing helps any more: on to the badge for a mine with everything at its top level.
    stations = {&m.elevator, &m.warehouse};
    for (auto& tier : m.tiers) stations.push_back(&tier);
    // The cheapest next level of all stations. With everything at the top the plan stays empty and
    // buyNext() returns Never.
    for (auto station : stations) {
        if (station->level >= station->MaxLevel()) continue;
        if (auto plan = levels(*station); !best.buy || plan.price < best.price) best = plan;
    }
    return best;
}

bool Miner::tryTier() {
    int next = area()->tier + 1;
    if (next > CalcUtil::MaxCorridorCount) return false;
    auto barrier = area()->barrierInfo;
    // The barrier comes before the tier; paying for it or clearing it counts as this call's
    // purchase.
    if (MapLogic::HasBarrier(*area())) return passBarrier(next);
    double price = Calculation::I().UnlockCost(mineId, next);
    // Dear is what exceeds both 30 seconds of income and a tenth of the cash. The first tier is
    // exempt: without it nothing is mined and the income is 0.
    if (price > std::max(TierWorth * income(), cash() / 10) && next > 1) return false;
    if (price > cash()) return saving = price, false;
    NetUtils::UnlockTier(mineId, next, BuyType::Cash, false);
    if (area()->tier < next) return false;
    tell("tier " + std::to_string(next));
    return true;
}

// Takes one step at a time over several calls: pay to start the opening, let the time run, then
// clear. It never sets `saving`, so levels go on being bought meanwhile.
bool Miner::passBarrier(int tier) {
    auto barrier = area()->barrierInfo;
    if (barrier->lockState == LockState::Locking) {
        double price = Calculation::I().BarrierUnlockCost(mineId, tier);
        if (price > cash() || price > BarrierWorth * income()) return false;
        NetUtils::OpeBarrier(OpeBarrierType::Open, mineId, tier, false);
        return area()->barrierInfo->lockState != LockState::Locking;
    }
    Barriers().RefreshBarrierState(mineId, tier, barrier);
    if (barrier->lockState == LockState::Unlocking) {
        // Time taken off counts as passed: of 3600 s, 600 passed and 1200 taken off leave 1800.
        double passed = DateTime::now() - barrier->unlockTime + double(barrier->reduceTime);
        hurryBarrier(*barrier, Calculation::I().BarrierUnlockTime(mineId, tier) - passed);
    }
    if (barrier->lockState != LockState::Unlock) return false;
    NetUtils::OpeBarrier(OpeBarrierType::Clear, mineId, tier, false);
    return area()->barrierInfo && area()->barrierInfo->lockState == LockState::Cleared;
}

bool Miner::tryRevive() {
    if (!wantsRevive() || MapLogic::GetMapType(mineId) != MapType::Normal) return false;
    // Both are noted before the request: the level to see whether it worked, the tier for the
    // message.
    int level = area()->reviveLevel, deepest = area()->tier;
    double price = Calculation::I().ReviveCost(mineId);
    if (price <= 0 || price > cash() || price > ReviveWorth * income()) return false;
    NetUtils::Revive(mineId);
    if (area()->reviveLevel == level) return false;
    // Entered again before telling, as income() relies on the mine that is entered.
    NetUtils::EnterMap(mineId);
    tell("revived at tier " + std::to_string(deepest));
    onRevived();
    return true;
}
