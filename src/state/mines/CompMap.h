#pragma once
#include "state/mines/MapRecords.h"
#include "state/save/IUserComp.h"

class LocalUser;
struct NetMessageBase;
struct SyncTierInfo;
struct TableMap;
struct TableMine;

// All progress in the mines. The requests of the player end in one of these operations: each
// checks everything first and then changes everything, so that a refusal leaves no trace.
// A refusal's reason goes into the reply, which shows it.
//
// Subjects of their own work on this data: Barriers, MineManagers with ManagerSkills, SuperManagers, Mainland, FairMine
// and MineBadges. `Mainland().GetAllStar()` is how everybody asks them.
struct CompMap : IUserComp {
    DateTime LastIdleCashCalcTime; // idle income is paid up to here
    std::vector<Ref<MapInfo>> mapList;
    int curAreaId = 0;
    std::vector<Ref<BlockInfo>> blockList;
    Ref<AreaInfo> curBlockArea; // the one running mainland mine
    std::vector<int> finishedBlockTasks;
    Ref<AreaInfo> curActivityArea; // the one running event mine
    std::vector<int> finishedActivityTasks;
    std::vector<Ref<SuperBossInfo>> superBossList;
    int hireSuperBossCount = 0;
    DateTime lastUnlockTierTime, lastUpgradeTierTime;
    int curGoldCount = 0; // gold chests taken today; -1 after a new day
    DateTime nextGoldChestTime;
    std::vector<bool> goldChestStates; // one for each; a second one after midnight, until the next one is due
    bool inPunish = false;             // for a clock set back
    DateTime punishEndTime;
    double earlySeconds = 0; // played in a mine while the clock, set back, was behind what is paid already
    // No table knows their mines, or them, at the moment; they come back when one does.
    std::vector<Ref<AreaInfo>> unknownAreas;
    std::vector<Ref<SuperBossInfo>> unknownSuperBosses;
    // Written to the save but never read back.
    int HireBossId = 0;
    int RerollCount = 0;
    int PreSuperBossId = 0;
    FIELDS(CompMap, LastIdleCashCalcTime, mapList, curAreaId, blockList, curBlockArea, finishedBlockTasks, curActivityArea,
           finishedActivityTasks, superBossList, hireSuperBossCount, lastUnlockTierTime, lastUpgradeTierTime, curGoldCount,
           nextGoldChestTime, goldChestStates, inPunish, punishEndTime, earlySeconds, HireBossId, RerollCount, PreSuperBossId,
           unknownAreas, unknownSuperBosses)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void OnNewDay(LocalUser& self) override;
    void Update() override;

    // Look-ups: null or false when there is none.
    Ref<MapInfo> GetMapInfo(int id) const;
    bool CheckMapOpen(int id) const { return GetMapInfo(id) != nullptr; }
    Ref<AreaInfo> GetAreaInfo(MapType mapType, int mapId, int mineId) const;
    Ref<AreaInfo> GetAreaInfo(int id) const;
    Ref<AreaInfo> GetAreaInfo() const { return GetAreaInfo(curAreaId); }
    bool CheckAreaOpen(int id) const { return GetAreaInfo(id) != nullptr; }
    static Ref<AreaTierInfo> GetAreaTierInfo(const Ref<AreaInfo>& area, AreaType type, int tier);
    Ref<AreaTierInfo> GetAreaTierInfo(AreaType type, int tier) const;
    Ref<AreaTierInfo> GetAreaTierInfo(int areaId, AreaType type, int tier) const;
    static int GetTierTotalLevel(const Ref<AreaInfo>& info);
    bool CheckIsMaxLevel(int areaId) const;
    static int LevelPercent(const AreaInfo& area); // how far all its stations are on the way to their top levels
    std::vector<Ref<AreaInfo>> AllAreas() const;   // of all maps, then the running mainland and event mine
    static Ref<AreaInfo> CreateArea(int id, int reviveLevel);
    static Ref<AreaTierInfo> CreateTier(AreaType areaType, int tier);

    // Maps, mines and tiers (CompMapUnlock.cpp)
    bool UnlockMap(int id, NetMessageBase& rep);
    bool UnlockArea(int id, NetMessageBase& rep);
    bool UnlockTier(int areaId, int tier, BuyType type, NetMessageBase& rep, bool autoUnlock);
    int TierWithin(const AreaInfo& area, double seconds) const; // how deep it can be by then
    void ResetAreaId(int newId, bool force);
    void StartRun(const Ref<AreaInfo>& area); // in a mine of the mainland or a fair
    bool EnterMap(int areaId, NetMessageBase& rep);
    bool IsNextMap(const TableMap& map) const; // it can be opened, whatever it costs
    bool IsNextMine(const TableMine& mine) const;
    const TableMine* MineForSale() const;  // the next one of his planets, once he can pay it
    const TableMap* PlanetForSale() const; // the next one, once he has all mines before it and can pay it
    bool CanExpand() const;                // the next mine or planet can be paid
    bool CheckAllMapAreaOpen() const;
    bool CheckSingleMapAreaOpen(int id, bool isMapId = true) const;
    bool CheckMainlandOpen() const;
    bool CheckResearchOpen() const;
    bool CheckCollectFuncOpen() const;
    void SyncTierCache(int id, const std::vector<SyncTierInfo>& list);
    void SyncGameGuide(int id, int clickNum);

    // Level-ups and revive (CompMapUpgrade.cpp)
    bool AreaLevelUp(int areaId, int tier, int upValue, AreaType type, bool isConsume, NetMessageBase& rep);
    bool AreaRevive(int areaId, NetMessageBase& rep);
    void ClearAreaInfoWithRevive(AreaInfo& info);
    void UpgradeAreaToMax(int areaId); // for developers

    // Earnings and their video boost (CompMapCash.cpp)
    bool CollectCash(CollectType collectType, int id, bool withAd, double num, NetMessageBase& rep,
                     std::vector<CollectInfo>& collected);
    void StoreIdleCash(int64_t seconds, int playedMine); // in all others; 0: in all
    static void DealMineStoreIdleCash(const Ref<AreaInfo>& area, DateTime start, int64_t seconds);
    void GetOpendNormalCash(std::vector<int>& list) const;
    bool AdBoost(int areaId, AdBoostTargetType target, NetMessageBase& rep);
    bool GoldChestDue();        // one may fall now; it is the first of a new day, if that has begun
    int GoldChestsLeft() const; // today
    void GetGoldChestReward(int count, bool isWatchAd);

private:
    bool _UnlockMap(const TableMap& cfg, bool autoUnlock);
    bool AreOldGoldChests() const; // yesterday's are counted still
    void RenewGoldChests();
    void OnTierOpened(const Ref<AreaInfo>& area, MapType mapType);
};
