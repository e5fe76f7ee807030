#pragma once
#include "state/mines/MapRecords.h"
#include "state/save/IUserComp.h"

class LocalUser;
struct CompActivity;
struct NetMessageBase;
struct RewardInfo;
struct SyncTierInfo;
struct TableBadgeNormal;
struct TableBarrier;
struct TableMap;

// All progress in the mines. The requests of the player end in one of these operations: each
// checks everything first and then changes everything, so that a refusal leaves no trace.
// A refusal's reason goes into the reply, which shows it.
//
// The code is split by subject: CompMap*.cpp.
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
    std::vector<bool> goldChestStates;
    bool inPunish = false; // for a clock set back
    DateTime punishEndTime;
    std::vector<Ref<AreaInfo>> unknownAreas; // no table knows their mines at the moment; they come back when one does
    // Written to the save but never read back.
    int HireBossId = 0;
    int RerollCount = 0;
    int PreSuperBossId = 0;
    FIELDS(CompMap, LastIdleCashCalcTime, mapList, curAreaId, blockList, curBlockArea, finishedBlockTasks, curActivityArea,
           finishedActivityTasks, superBossList, hireSuperBossCount, lastUnlockTierTime, lastUpgradeTierTime, curGoldCount,
           nextGoldChestTime, goldChestStates, inPunish, punishEndTime, HireBossId, RerollCount, PreSuperBossId, unknownAreas)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void FreshOnLogin(LocalUser& self, bool newDay) override;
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
    void ResetAreaId(int newId, bool force);
    bool EnterMap(int areaId, NetMessageBase& rep);
    bool CanExpand() const; // the next mine or planet can be paid
    bool CheckAllMapAreaOpen() const;
    bool CheckSingleMapAreaOpen(int id, bool isMapId = true) const;
    bool CheckMainlandOpen() const;
    bool CheckResearchOpen() const;
    bool CheckCollectFuncOpen() const;
    void SyncTierCache(int id, const std::vector<SyncTierInfo>& list);
    void SyncGameGuide(int id, int clickNum);

    // Barriers (CompMapBarrier.cpp)
    bool OpeBarrier(int areaId, OpeBarrierType opeType, NetMessageBase& rep, bool isFree);
    void RefreshBarrierState(int mineId, int tier, const Ref<BarrierInfo>& info);
    void CorrectAllBarrierTime();

    // Level-ups and revive (CompMapUpgrade.cpp)
    bool AreaLevelUp(int areaId, int tier, int upValue, AreaType type, bool isConsume, NetMessageBase& rep);
    bool AreaRevive(int areaId, NetMessageBase& rep);
    void ClearAreaInfoWithRevive(AreaInfo& info);
    void UpgradeAreaToMax(int areaId); // for developers

    // Earnings and their video boost (CompMapCash.cpp)
    bool CollectCash(CollectType collectType, int id, bool withAd, double num, NetMessageBase& rep,
                     std::vector<CollectInfo>& collected);
    void StoreIdleCash(int64_t seconds);
    void DealMineStoreIdleCash(const Ref<AreaInfo>& areaInfo, DateTime startTime, int64_t seconds);
    void GetOpendNormalCash(std::vector<int>& list) const;
    bool AdBoost(int areaId, AdBoostTargetType target, NetMessageBase& rep);

    // Managers of one mine (CompMapManagers.cpp)
    bool OpeAreaBoss(OpeBossType opeType, int areaId, int bossId, AreaType areaType, int tier, bool fullSell, double holdingNum,
                     NetMessageBase& rep);
    void ClearPost(const AreaInfo& area, AreaTierInfo& post);                                   // a super manager goes
    void FillPost(const Ref<AreaInfo>& area, AreaTierInfo& post, Ref<BossInfo> next = nullptr); // null: a free one takes over
    void OnMineRemoved(int mineId);
    static Ref<AreaTierInfo> GetBossServeTier(const Ref<AreaInfo>& areaInfo, AreaType areaType, int bossId);
    bool CheckBossInService(AreaType areaType, int bossId) const;
    Ref<BossInfo> GetInServiceBossInfo(AreaType type, int tier) const;
    int GetInServiceBossId(AreaType type, int tier) const;
    Ref<BossInfo> GetBossAtArea(int areaId, AreaType type, int tierId) const;
    Ref<BossInfo> GetBossInfo(int bossId, int areaId, AreaType type, int tier) const;
    Ref<BossInfo> GetBossInfo(int bossId, AreaType type, int tier) const;
    static Ref<NormalBossInfo> GetNormalBoss(const Ref<AreaInfo>& areaInfo, AreaType areaType, int bossId);
    Ref<NormalBossInfo> GetNormalBoss(int areaId, AreaType type, int bossId) const;

    // Their skills (CompMapSkills.cpp)
    static bool UpdateBossState(BossInfo& bossInfo, int skillId, bool forceCooling);
    void UpdateBossStateByArea(const Ref<AreaInfo>& areaInfo);
    void ResetCurBossSkillState();
    void CorrectAllBossSkillTime();

    // Super managers (CompMapSuperManagers.cpp)
    bool UnlockSuperBoss(bool isVip, NetMessageBase& rep);
    bool RerollBoss(NetMessageBase& rep);
    bool LevelUp(int bossId, NetMessageBase& rep);
    bool Upgrade(int bossId, NetMessageBase& rep); // promotion: one more star
    bool AddSuperBoss(int id, int level);
    void RemoveSuperBoss(int id);
    Ref<SuperBossInfo> GetSuperBoss(int id) const;
    bool CheckHasSuperBoss(int id) const { return GetSuperBoss(id) != nullptr; }
    std::vector<Ref<BossInfo>> GetSuperBossByType(AreaType type, int mineId, int tier) const;
    int GetOwnSuperBossCount(int rarity) const;

    // Mainland (CompMapMainland.cpp)
    bool UnlockBlock(int id, NetMessageBase& rep);
    bool UnlockBlockArea(int id, NetMessageBase& rep);
    bool UnlockDifficulty(int id, DifficultyType difficultyType, NetMessageBase& rep);
    bool EnterBlockArea(int id, NetMessageBase& rep);
    bool EndBlockArea(int id, NetMessageBase& rep);
    void CheckBlockTask();
    Ref<BlockInfo> GetBlockInfo(int id) const;
    Ref<BlockAreaInfo> GetBlockAreaInfo(int id) const;
    bool CheckDifficultyUnlock(int id, DifficultyType difficultyType) const;
    bool CheckCanEnterArea(int id) const { return !curBlockArea || curBlockArea->mineId == id; }
    int GetBlockLayerStar(int mineId) const;
    int GetAllStar() const;
    bool CheckMainlandTaskFinish(int taskId) const;

    // Event mine, gold chests, badges (CompMapEvent.cpp)
    bool EnterActivityArea(int areaId, NetMessageBase& rep);
    void CheckActivityTask();
    bool CheckTaskFinish(int id) const;
    bool GetActivityReward(int id, bool isAuto, NetMessageBase& rep);
    std::vector<RewardInfo> RewardListToBag(CompActivity& actComp, int id, bool showPop, bool clearData);
    void GetGoldChestReward(int count, bool isWatchAd);
    void RefreshBadges();
    static const TableBadgeNormal* BadgeOf(int mineId, int level); // 1 to 7
    static int BadgeLevel(const AreaInfo& area);                   // of the best one earned, 0 without
    bool HaveAllBadge() const;

private:
    bool _UnlockMap(const TableMap& cfg, bool autoUnlock);
    void OnTierOpened(const Ref<AreaInfo>& area, MapType mapType);
    static bool AwardBadge(AreaInfo& area, const TableBadgeNormal* badge);
    const TableBadgeNormal* PerfectBadge(const AreaInfo& area) const;

    bool OpenBarrier(AreaInfo& area, BarrierInfo& barrier, const TableBarrier& row, NetMessageBase& rep);
    bool ShortenBarrier(AreaInfo& area, const Ref<BarrierInfo>& barrier, const TableBarrier& row, NetMessageBase& rep);
    bool FinishBarrier(AreaInfo& area, BarrierInfo& barrier, const TableBarrier& row, NetMessageBase& rep, bool isFree);
    bool ClearBarrier(AreaInfo& area, const Ref<BarrierInfo>& barrier, const TableBarrier& row);

    bool HireBoss(AreaInfo& area, AreaType areaType, NetMessageBase& rep);
    bool SellBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, bool fullSell);
    bool AssignBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, int tier, NetMessageBase& rep);
    bool UnassignBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, NetMessageBase& rep);
    bool CheckSuperBossSuccess(int areaId, int bossId, AreaType areaType, int tier, NetMessageBase& rep) const;
    void LeaveTier(const SuperBossInfo& boss);

    bool UseSkill(int areaId, int bossId, AreaType areaType, int tier, NetMessageBase& rep);
    bool CheckUpdateBossState(int areaId, int bossId, AreaType areaType, int tier, double holdingNum);
    bool BossSkillOutPut(int areaId, int bossId, AreaType areaType, int tier, double holdingNum, NetMessageBase& rep);
    bool DealWithSpecialSkill(int areaId, const BossInfo& boss, AreaType areaType, int tier, double holdingNum,
                              bool isChangeState);
    void StepBoss(int areaId, AreaType areaType, int tier, BossInfo& boss);

    bool _UnlockBlock(int id);
    void StartRun(const Ref<AreaInfo>& area);
};
