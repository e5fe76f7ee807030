#pragma once
#include "core/DateTime.h"
#include "core/Record.h"
#include "rules/BoostCalculators.h"
#include "rules/MineEntityCalculator.h"
#include "rules/ResearchCalculator.h"
#include "rules/SkinCalculator.h"
#include <array>
#include <deque>

struct AreaInfo;
class LocalUserExtra;
struct TableMap;
struct TableMine;

// What raises the income of all mines.
struct AllFactorCalculator {
    ResearchCalculator research;
    SkinCalculator skin;
    NormalManagerCalculator normalManager;
    SuperManagerCalculator superManager;
    AdBoostCalculator ad;
    StrengthCalculator strength;
    ExhibitsCalculator exhibits;

    void SetData(LocalUserExtra& extra);
};

// One mine: its multipliers, its worker groups and what they earn together. Its narrowest stage decides.
//
// The chain: revive x research x skins x super managers x exhibits give the mine's income factor; it enters work speed
// and capacity of every group, together with the researches and skins of that kind of workers; then come the group's
// super manager and a running skill.
class MineCalculator {
public:
    const TableMap* mapConfig = nullptr;
    const TableMine* mineConfig = nullptr;
    MapType mapType = MapType::None;
    CashType cashType = NoCash;
    int mapId = 0;
    int mineId = 0;
    int difficaltyType = 0;
    int level = 0; // of revival
    int tierCount = 0;
    double gainPerSecond = 0;
    double idlePerSecond = 0;  // what the managers earn without the player
    double difficalty = 1;     // of prices
    double timeDifficalty = 1; // of barriers
    double incomeFactor = 1;
    double idleFactor = 1;
    std::array<WorkerFactorInfo, 4> areaFactor; // by AreaType
    ElevatorCalculator elevator;
    WarehouseCalculator warehouse;
    std::deque<TierCalculator> tiers;

    MineCalculator() = default;
    MineCalculator(const MineCalculator&) = delete; // the groups point at it

    bool InitWithData(int mapid, const AreaInfo& info, const AllFactorCalculator& factor); // false without table rows
    void UpdateFactors(const AllFactorCalculator& factor);
    void UpdateWorkerFactor(AreaType area, const AllFactorCalculator& factor);
    void ChangeFactor(const AllFactorCalculator& factor);
    void ChangeIncome();
    void RefreshManagers(); // whose timed skills run only while the mine is played
    void AddNewTier(const AreaTierInfo& tier);
    void ChangeTierInfo(const AreaTierInfo& tier);
    void ChangeTierManager(AreaType area, int tierId, int bossId);
    void FollowSkills();

    double GainPerSecond() const;
    double IdleCashPerSecond() const;
    MineEntityCalculator* GetEntityCalculator(AreaType area, int tierId);
    const MineEntityCalculator* GetEntityCalculator(AreaType area, int tierId) const {
        return const_cast<MineCalculator*>(this)->GetEntityCalculator(area, tierId);
    }
    void GetWorkerProperty(int tierId, AreaType area, GameEntityPropInfo& info) const;
    double GetTierUpgradeCost(AreaType area, int tierId, int upLevels) const;
    void GetTierMaxUpgrade(AreaType area, int tierId, double currentCash, int& upLevel, double& cost) const;

    MineScope scope() const { return {mapType, mapId, mineId, AreaType::None, difficaltyType}; }

private:
    template <class Do> void forEachEntity(Do run) {
        run(elevator), run(warehouse);
        for (auto& tier : tiers) run(tier);
    }
};

struct BoostFactors {
    double runingFactor = 0;
    DateTime runingFactorEndTime; // when it next drops
    double idleFactor = 0;
    DateTime idleFactorEndTime;
    bool operator==(const BoostFactors&) const = default;
};

// The mine being played, with the boosts that hold there.
struct CurrentMineData : BoostFactors {
    double idlePerSecond = 0;
    Ref<AreaInfo> areaInfo;
    MineCalculator* mine = nullptr;

    void Clear() { *this = {}; }
};
