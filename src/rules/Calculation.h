#pragma once
#include "core/Singleton.h"
#include "rules/MineCalculator.h"
#include <functional>
#include <map>

struct MapInfo;
struct TableBarrier;

// All incomes and prices. Whoever changes something that matters to them tells it here, and exactly what is affected is
// computed anew; everybody else only reads. It never changes the player's state, and nothing of it runs per frame.
class Calculation : public QSingleton<Calculation> {
public:
    int currentMineId = 0; // the mine being played, 0: none

    // Counts each change of what mines earn and cost, and of the boosts: who shows them sees at a glance whether to look again.
    int Changes() const { return changes; }
    void Changed() { changes++; }

    int CurrentId() const { return currentMineId; }
    CurrentMineData& Current() { return currentMine; }
    AllFactorCalculator& Factor() { return allFactor; }
    const std::map<int, MineCalculator>& AllMines() const { return mines; }
    MineCalculator* GetMineCalculator(int mineId);

    // Mines come and go
    void InitWithUserData(LocalUserExtra& extra);
    void AddMine(int mapId, const Ref<AreaInfo>& areaInfo);
    void RemoveMine(int mineId);
    void OnMineRevive(const Ref<AreaInfo>& areaInfo);
    void EnterMine(int mineId);
    void UpdateCurrentMine(int mineId); // its boosts; -1: the mine stays the same

    // Something changed
    void UnlockNewFloor(int mineId, const Ref<AreaTierInfo>& info);
    void ChangeTierInfo(int mineId, const Ref<AreaTierInfo>& info);
    void ChangeTierManager(int mineId, AreaType area, int tierId, int bossId);
    void OnSkillChanged(); // some manager's began or ended
    void UpdateResearch(const ResearchInfo& info);
    void ResetResearch(int costType);
    void OnResearchChanged();
    void ChangeSkin(AreaType area, const SkinInfo& skin);
    void GetCollage() { ChangeAllFactors(); } // an exhibit piece was placed
    void UpdateSuperBoss(const SuperBossInfo& boss);
    void UpdateUsingItems(const std::vector<Ref<UsingBoostInfo>>& usingItems);
    void OnTimeChange();

    // Prices
    static int TimeWorth(double time, double skipCostFactor); // super cash for skipping that many seconds
    double HireManagerCost(AreaType type, int count) const;
    double ReviveCost(int mineId, int reviveLv = -1) const;
    double BarrierUnlockCost(int mineId, int tierId) const;
    int64_t BarrierUnlockTime(int mineId, int tierId) const;
    int64_t BarrierAdReduce(int mineId, int tierId) const;
    int64_t BarrierHalfAdReduce(int mineId, int tierId) const { return BarrierUnlockTime(mineId, tierId) / 2; }
    double UnlockCost(int mineId, int tierId) const;
    double NewTierCost(int mineId, int tierId, int level) const; // to dig it and raise it to that level
    int UnlockBySuperCashCost(int mineId, int tierId) const;
    double UpgradeCost(int mineId, AreaType area, int tierId, int upLevels) const;
    void TierCanUpgradeMax(int mineId, AreaType area, int tierId, double currentCash, int& upLevel, double& cost) const;

    // Amounts
    double CalcInstantCash(double seconds, int mineId) const; // 0: the current mine; its whole map counts
    // What a mine earns in an absence.
    double CalcIdleCashStore(const Ref<AreaInfo>& areaInfo, DateTime startTime, double seconds) const;
    // What boosts and its film make of a mine's earnings: while it is played, and in an absence, through which the film may last.
    double WithBoosts(const AreaInfo& area, double cash) const;
    double WithIdleBoosts(const AreaInfo& area, double cash, double filmShare = 1) const;
    double WithIdleBoosts(const AreaInfo& area, DateTime startTime, double seconds, double cash) const; // earned evenly
    double MainLandTaskReward(CashType cashType, double cashNum) const;
    double GetMineWorthIncreaseByResearch(int mineId) const;
    double GetMineIdleCashPerSecond(const Ref<AreaInfo>& areaInfo) const;
    double GetIdleCashPerSecond(const MapInfo& planet) const; // of all its mines

    // What if? These leave everything as it is, `Changes` too.
    // What wearing it adds to the present mine's idle income, as 0.95 for 95%; what he digs himself grows alike. It is worn in
    // all mines: 0 where the one by which he lives would lose more than is worth mentioning.
    double GainBy(const SkinInfo& outfit);
    // What a mine would earn with that manager at the post, in an absence without boosts; 0: with nobody there. The heir takes
    // the post that he leaves in that mine.
    double IdleIncomeWith(int bossId, const AreaInfo& area, const AreaTierInfo& post, int heir = 0);

    // Boosts
    double RuningCashAdBoost() const { return allFactor.ad.adBoostTimes; }
    double IdleCashAdBoost() const { return allFactor.ad.adIdleBoostTimes; }
    double AdWatchSingleTime() const { return allFactor.ad.adWatchSingleTime; }
    double AdWatchMaxTime() const { return allFactor.ad.adWatchMaxTime; }
    double StrengthFactor() const { return allFactor.strength.onlineFactor > 0 ? allFactor.strength.onlineFactor : 1; }
    DateTime StrengthEndTime() const { return allFactor.strength.onlineEndTime; }
    double StrengthIdleFactor() const { return allFactor.strength.offlineFactor > 0 ? allFactor.strength.offlineFactor : 1; }
    DateTime StrengthIdleEndTime() const { return allFactor.strength.offlineEndTime; }

    // Managers, workers, researches
    const NormalManagerCalcInfo* GetManagerTrulyInfo(int skillId) const {
        return allFactor.normalManager.GetManagerCalcInfo(skillId);
    }
    SuperManagerCalcInfo* GetSuperManagerInfo(int id) const { return allFactor.superManager.GetSuperBoss(id); }
    Ref<GameEntityPropInfo> GetWorkerProperty(int mineId, int tierId, AreaType area) const; // null without the mine
    const ResearchCalcInfo* GetCurrentReserchInfo(int id) const { return allFactor.research.GetResearchData(id); }
    static double GetReserchValueAtLevel(const TableResearch& cfg, int lv) { return ResearchCalculator::CalcLevelValue(cfg, lv); }

private:
    const MineCalculator* mineOf(int mineId) const;
    const MineCalculator* mainMine() const;
    const TableBarrier* barrierOf(const MineCalculator& mine, int tierId) const;
    void ChangeAllFactors();
    double Suppose(const AreaInfo& area, const std::function<void(MineCalculator&)>& change);
    static void UpdateCurBgm(int mineId);

    int changes = 0;
    CurrentMineData currentMine;
    AllFactorCalculator allFactor;
    std::map<int, MineCalculator> mines;
};
