#pragma once
#include "core/Record.h"
#include "core/constants/Enums.h"

struct AreaInfo;
struct TableBarrier;
struct TableCashType;
struct TableMap;
struct TableMine;
struct TableRevive;

// Where things lie in the world and what they pay in. Null, 0 or None when there is no such row.
struct MapLogic {
    static void Init(); // builds its index now instead of at the first question

    static const std::vector<const TableMap*>& Planets(); // in their order; the mainland and others are none
    static const TableMap* GetDefaultMap();               // where a new player starts
    static const TableMap* GetMapConfig(int mapId);
    static const TableMap* GetMapCfgByType(MapType mapType);
    static const TableMap* GetMapCfgByIndex(int index);
    static const TableMap* GetMapCfgByResearchPoint(int researchPoint);
    static const TableMine* GetMineConfig(int mineId);
    static const TableMine* GetMineCfgByBlockId(int blockId);
    static MapType GetMapType(int mineId);
    static int GetMainlandMapId();

    static int GetMapIdByCashType(CashType type);
    static CashType GetMapCashType(int mapId); // of its first mine
    static const TableCashType* GetMapCashCfg(int mapId);
    static const TableCashType* GetMinerCashCfg(int mineId);
    static CashType GetAreaCashType(int areaId); // Gold without a row
    static CashType CurrentCashType();           // of the mine the player is in

    static const TableBarrier* GetBarrierCfg(int barrierId);
    // A barrier made for that mine at that revive level goes before that of the map type.
    static const TableBarrier* GetBarrierCfg(int mapType, int mineId, int mineLevel, int tier);
    static bool HasBarrier(const AreaInfo& areaInfo); // right before its next tier, not passed yet

    // Super cash for the big upgrades passed on the way.
    static int GetUpgradeRewardSuperCash(MapType mapType, AreaType areaType, int tier, int fromLv, int upValue, int reviveLevel);
    static double UnlockTierCost(int areaId, int tier);
    static const TableRevive* GetReviveCfg(int mineId, int level);
    static double GetReviveCost(int mineId, int level);
};
