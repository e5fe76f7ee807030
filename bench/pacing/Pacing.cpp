// How fast the game moves: a greedy player without boosts plays the first mines through the real requests.
// It prints when each tier, barrier, mine and revival came, and the longest wait between two things to buy.
//
//     build/release/pacing 40      40 hours without a pause: lower bounds
//     build/release/pacing 60d 5   60 days with four quarters of an hour each, and up to the fifth mine

#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/NumberFormatter.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/GameCfg.h"
#include "core/tables/Tables.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/Upward.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/NetUtils.h"
#include "state/save/LocalData.h"
#include <cstdio>
#include <functional>

namespace {

constexpr double TapTime = 0.5;      // a player needs that long for a purchase
constexpr double TierWorth = 30;     // a tier is worth saving for that many seconds
constexpr double ManagerWorth = 20;
constexpr double BarrierWorth = 150; // and so is a barrier
constexpr double MineWorth = 600;
constexpr double Session = 900, SessionsPerDay = 4;
constexpr double CollectEvery = 600;
constexpr double ReviveWorth = 600;

DateTime start;
double spent(DateTime since = start) { return DateTime::now() - since; }

std::string clockText(double seconds) {
    char text[32];
    int s = int(seconds);
    if (s < 100 * 3600) snprintf(text, sizeof text, "%3d:%02d:%02d", s / 3600, s / 60 % 60, s % 60);
    else snprintf(text, sizeof text, "day %5.1f", seconds / 86400 + 1);
    return text;
}

struct Player {
    int mineId = GameCfg::FirstMineId;
    double longestWait = 0, longestAt = 0;
    double saving = 0; // for the next tier or mine
    DateTime lastCollect = DateTime::now();

    CompMap& map() { return LocalData::GetComp<CompMap>(); }
    Ref<AreaInfo> area() { return map().GetAreaInfo(mineId); }
    MineCalculator& mine() { return *Calculation::I().GetMineCalculator(mineId); }
    double cash() { return LocalData::GetComp<CompCash>().GetCash(MapLogic::GetAreaCashType(mineId)); }

    void tell(const std::string& what) {
        printf("%s  mine %d  %-22s income %9s/s  cash %9s\n", clockText(spent()).c_str(), mineId, what.c_str(),
               NumberFormatter::MinifyFormat(income()).c_str(), NumberFormatter::MinifyFormat(cash()).c_str());
    }

    // What the mine earns while it is played; without managers the player has to start each walk.
    double income() {
        auto& m = mine();
        auto share = [](const MineEntityCalculator& e) { return e.idleCashPerSecond * (e.bossId > 0 ? 1 : 0.8); };
        double mined = 0;
        for (auto& tier : m.tiers) mined += share(tier);
        return std::min({share(m.elevator), share(m.warehouse), mined});
    }

    void collect() {
        NetUtils::CollectCash(CollectType::SingleMap, mine().mapId, false, 0);
        lastCollect = DateTime::now();
    }

    void away(double seconds) {
        Clock::advance(seconds);
        LocalData::GetUser().Extra->CalcExtraIdleCash();
        collect();
    }

    void pass(double seconds) {
        if (double gain = income() * seconds; gain > 0) NetUtils::SendGainCash(mineId, gain);
        Clock::advance(seconds);
        LocalData::Update(seconds);
        if (spent(lastCollect) > CollectEvery) { // what the managers of the other mines have earned
            LocalData::GetUser().Extra->CalculateIdleCash();
            collect();
        }
        QEventMgr::I().Update();
    }

    struct Plan {
        double price = 0;
        std::function<void()> buy;
        };

    // The best level-up of the station that holds the others back: most income for the money, up to the next big level.
    Plan bestUpgrade() {
        auto& m = mine();
        double mined = 0;
        for (auto& tier : m.tiers) mined += tier.idleCashPerSecond;
        std::vector<const MineEntityCalculator*> station;
        if (m.elevator.idleCashPerSecond <= std::min(m.warehouse.idleCashPerSecond, mined)) station = {&m.elevator};
        else if (m.warehouse.idleCashPerSecond <= mined) station = {&m.warehouse};
        else
            for (auto& tier : m.tiers) station.push_back(&tier);

        Plan best;
        double bestWorth = 0;
        for (auto entity : station) {
            double sum = 0;
            int big = TierLevelConfig::GetBigLevel(m.mapType, entity->areaType, entity->level, false);
            for (int lv = entity->level + 1; lv <= std::min(entity->MaxLevel(), std::max(big, entity->level + 1)); lv++) {
                double price = entity->UpgradeCostAtLevel(lv) * m.difficalty;
                sum += price;
                GameEntityUIPropInfo at;
                entity->ParseToProptyAtLevel(lv, at);
                double worth = (at.gainPerSecond - entity->idleCashPerSecond) / sum;
                if (worth <= bestWorth) continue;
                bestWorth = worth;
                auto type = entity->areaType;
                int tier = entity->tierId;
                best = {entity->UpgradeCostAtLevel(entity->level + 1) * m.difficalty,
                        [=, this] { NetUtils::AreaUpgrade(mineId, levelsAtOnce(type, tier), type, tier, true); }};
            }
        }
        return best;
    }

    // Who has plenty buys many levels with one tap.
    int levelsAtOnce(AreaType type, int tier) {
        int levels;
        double cost;
        mine().GetTierMaxUpgrade(type, tier, cash() / 10, levels, cost);
        return std::clamp(levels, 1, 50);
    }

    // Managers first: without them nothing moves while the player looks away.
    Plan nextManager() {
        Plan best;
        for (auto& slot : area()->tierInfos) {
            if (slot->bossId > 0) continue;
            auto& group = area()->bossDic[slot->areaType];
            double price = Calculation::I().HireManagerCost(slot->areaType, group.bossIndex);
            if (best.buy && price >= best.price) continue;
            best = {price, [=, this] {
                        NetUtils::BuyManager(mineId, slot->areaType, slot->tier);
                        auto& list = area()->bossDic[slot->areaType].bossList;
                        if (slot->bossId <= 0 && !list.empty())
                            NetUtils::OpeBoss(OpeBossType::Assign, mineId, list.back()->id, slot->areaType, slot->tier);
                    }};
        }
        return best;
    }

    bool tryTier() {
        auto a = area();
        int next = a->tier + 1;
        if (next > CalcUtil::MaxCorridorCount) return false;
        auto& calculation = Calculation::I();
        auto barrier = a->barrierInfo;
        bool blocked = barrier && MapLogic::HasBarrier(*a) && barrier->lockState != LockState::Cleared;
        if (blocked && barrier->lockState == LockState::Locking) {
            double price = calculation.BarrierUnlockCost(mineId, next);
            if (price > cash() || price > BarrierWorth * income()) return false;
            NetUtils::OpeBarrier(OpeBarrierType::Open, mineId, next, false);
            if (area()->barrierInfo->lockState == LockState::Locking) return false;
            tell("barrier " + std::to_string(next) + " paid");
            return true;
        }
        if (blocked) {
            map().RefreshBarrierState(mineId, next, barrier);
            if (barrier->lockState != LockState::Unlock) return false;
            NetUtils::OpeBarrier(OpeBarrierType::Clear, mineId, next, false);
            if (area()->barrierInfo && area()->barrierInfo->lockState == LockState::Unlock) return false;
            tell("barrier " + std::to_string(next) + " open");
            return true;
        }
        if (double price = calculation.UnlockCost(mineId, next); price > cash()) {
            if (price <= TierWorth * income()) saving = price;
            return false;
        }
        if (calculation.UnlockCost(mineId, next) > TierWorth * income() && next > 1) return false;
        NetUtils::UnlockTier(mineId, next, BuyType::Cash, false);
        if (area()->tier < next) return false;
        tell("tier " + std::to_string(next));
        return true;
    }

    bool tryRevive() {
        int level = area()->reviveLevel;
        double price = Calculation::I().ReviveCost(mineId);
        if (price <= 0 || price > cash() || price > ReviveWorth * income()) return false;
        NetUtils::Revive(mineId);
        if (area()->reviveLevel == level) return false;
        NetUtils::EnterMap(mineId);
        tell("revival " + std::to_string(area()->reviveLevel));
        return true;
    }

    // On to the next mine once it is cheap; the player stays there.
    bool tryMine(int mines) {
        auto& rows = DataCache::GetTable<TableMine>();
        for (int i = 0; i + 1 < mines && size_t(i + 1) < rows.size(); i++) {
            auto& next = rows[size_t(i + 1)];
            if (rows[size_t(i)].MineId != mineId || map().CheckAreaOpen(next.MineId)) continue;
            if (next.UnlockCostValue > cash()) {
                if (next.UnlockCostValue <= MineWorth * income()) saving = next.UnlockCostValue;
                return false;
            }
            NetUtils::UnlockMap(UnlockType::Area, next.MineId, BuyType::Cash);
            if (!map().CheckAreaOpen(next.MineId)) return false;
            tell("buys mine " + std::to_string(next.MineId));
            mineId = next.MineId;
            NetUtils::EnterMap(mineId);
            return true;
        }
        return false;
    }

    void play(double seconds, int mines, bool withPauses) {
        auto lastBuy = DateTime::now(), woke = lastBuy;
        while (spent() < seconds) {
            if (withPauses && spent(woke) > Session) {
                away(86400 / SessionsPerDay - Session);
                woke = lastBuy = DateTime::now();
            }
            saving = 0;
            bool bought = tryTier() || tryMine(mines) || tryRevive();
            if (!bought) {
                auto plan = saving > 0 ? Plan{saving, {}} : nextManager();
                if (saving <= 0 && (!plan.buy || plan.price > std::max(cash(), ManagerWorth * income()))) plan = bestUpgrade();
                if (plan.buy && plan.price <= cash()) {
                    double before = cash();
                    plan.buy();
                    bought = cash() < before || plan.price <= 0;
                }
                if (!bought) pass(plan.price > cash() && income() > 0 ? std::clamp((plan.price - cash()) / income(), 0.1, 60.0) : 1);
            }
            if (!bought) continue;
            if (double wait = spent(lastBuy); wait > longestWait) longestWait = wait, longestAt = spent();
            lastBuy = DateTime::now();
            pass(TapTime);
        }
    }
};

} // namespace

int main(int argc, char** argv) {
    std::string time = argc > 1 ? argv[1] : "40";
    bool days = time.back() == 'd';
    int mines = argc > 2 ? atoi(argv[2]) : 3;
    Files::setAssetDir(BUILD_DIR "/assets");
    Files::setDataDir(BUILD_DIR "/pacing-data");
    Clock::set(DateTime::local(2026, 1, 5, 8));
    Util::Seed(1);
    DataCache::Init(SOURCE_DIR "/assets/data");
    NetUtils::AccountLogin("pacing");
    NetUtils::EnterMap(GameCfg::FirstMineId);
    start = DateTime::now();
    Player player;
    player.play(atof(time.c_str()) * (days ? 86400 : 3600), mines, days);
    printf("longest wait between two purchases: %.0f s, at %s\n", player.longestWait, clockText(player.longestAt).c_str());
}
