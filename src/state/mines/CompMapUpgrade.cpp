/*
 * Raises the levels of tiers, elevator and warehouse, and restarts a mine at a higher revive
 * level. AreaLevelUp works on one TierInfo and then informs calculation, records, guides, tasks
 * and badges. AreaRevive settles the scene, takes the price, empties the mine through
 * ClearAreaInfoWithRevive and tops up the cash for the first tier before re-entering the mine. Its
 * order matters, because cash from the old run must be credited before the new one is set up.
 */
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/MapRows.h"
#include "rules/CalcUtil.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/Upward.h"
#include "state/goods/CompCash.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/FairMine.h"
#include "state/mines/Mainland.h"
#include "state/mines/MineBadges.h"
#include "state/mines/MineManagers.h"
#include "state/requests/MineRequests.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>

// Levels of a mine's tiers, elevator and warehouse, and the revive that starts the mine anew with a higher income.

bool CompMap::AreaLevelUp(int areaId, int tier, int upValue, AreaType type, bool isConsume, NetMessageBase& rep) {
    auto area = GetAreaInfo(areaId);
    if (!area) return rep.Refuse(Refusal::NotOpenYet);
    // The elevator and warehouse are created as tier 1, so a caller that passes 0 for them still
    // finds their record.
    tier = std::max(tier, 1);
    auto info = GetAreaTierInfo(area, type, tier);
    if (!info) return false;
    if (upValue < 1) return rep.InvalidValue(NetErrorCode::None, upValue);
    int max = CalcUtil::MaxLevel(type);
    if (info->level >= max) return rep.Refuse("10_supervisor_OverViewUI_allAreaMaxLevel");
    auto& cash = LocalData::GetComp<CompCash>();
    auto cashType = MapLogic::GetAreaCashType(areaId);
    double cost = Calculation::I().UpgradeCost(areaId, type, tier, upValue);
    if (isConsume && cost > cash.GetCash(cashType)) return rep.Refuse(Refusal::NotEnoughCash);

    // Depends on the level before the upgrade, so it is worked out before info->level changes. It
    // is granted even when isConsume is false and nothing is paid.
    int reward =
        MapLogic::GetUpgradeRewardSuperCash(MapLogic::GetMapType(areaId), type, tier, info->level, upValue, area->reviveLevel);
    if (reward > 0) cash.Add(CashType::SuperCash, reward);
    if (isConsume) cash.Reduce(cashType, cost);
    // Compares with the room left instead of adding first, so a huge upValue cannot overflow. With
    // a maximum of 100 and level 95, 10 more stops at 100 and 3 more gives 98.
    info->level = upValue > max - info->level ? max : info->level + upValue;
    Calculation::I().ChangeTierInfo(areaId, info);
    LocalData::RecordLevel(upValue);
    // Receives the time of the previous upgrade, which is overwritten a few lines below.
    RecordMgr::I().OnTierUpgrade(*area, info->level, type, lastUpgradeTierTime);
    if (type == AreaType::Miner) GuideMgr::I().OnTierUpdate(*area, areaId, tier, info->level);
    if (type == AreaType::Elevator) GuideMgr::I().FinishGuide(FuncGuideType::UpgradeElevator);
    if (upValue > 1) RecordMgr::I().OnFinishSingleEvent(RecordType::QuickUpgrade);
    lastUpgradeTierTime = DateTime::now();
    Mainland(*this).CheckBlockTask();
    FairMine(*this).CheckActivityTask();
    MineBadges::AwardBadge(*area, MineBadges(*this).PerfectBadge(*area));
    if (areaId == GameCfg::FirstMineId && type == AreaType::Miner)
        LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::UpgradeTier);
    return true;
}

bool CompMap::AreaRevive(int areaId, NetMessageBase& rep) {
    auto area = GetAreaInfo(areaId);
    if (!area) return rep.Refuse(Refusal::NotOpenYet);
    if (area->reviveLevel >= GameCfg::ReviveMaxLevel) return rep.Refuse(Refusal::HighestLevel);
    double cost = Calculation::I().ReviveCost(areaId, area->reviveLevel);
    // A price of 0 or less is taken as a missing table row, not as a free revive.
    if (cost <= 0) return rep.TableError<TableRevive>(areaId, std::to_string(area->reviveLevel));
    auto& cash = LocalData::GetComp<CompCash>();
    auto cashType = MapLogic::GetAreaCashType(areaId);
    if (cost > cash.GetCash(cashType)) return rep.Refuse(Refusal::NotEnoughCash);

    // Settled while the old tiers still exist. The cash check above has already been made, so what
    // comes in here does not help to afford the revive.
    Upward::I().SettleScene();
    cash.Reduce(cashType, cost);
    area->reviveLevel++;
    ClearAreaInfoWithRevive(*area);
    // The mine earns nothing until its first tier is bought, so that must be affordable.
    double firstTier = MapLogic::UnlockTierCost(areaId, 1), held = cash.GetCash(cashType);
    // Only the shortfall is given: with 30 held and a first tier at 100 he gets 70, and with 120
    // he gets nothing.
    if (held < firstTier) cash.Add(cashType, firstTier - held);
    MineManagers(*this).OnMineRemoved(areaId);
    // Reads the row of the level just reached, whereas the price came from the level before: the
    // first revive is priced with 0 and rewarded with 1.
    auto row = MapLogic::GetReviveCfg(areaId, area->reviveLevel);
    if (row && row->RewardSuperCash > 0) {
        cash.Add(CashType::SuperCash, row->RewardSuperCash);
        LocalData::GetUser().Extra->PushMessage(PropertyType::GetSuperCash, GameCfg::SuperCashId, row->RewardSuperCash);
    }
    Calculation::I().OnMineRevive(area);
    GuideMgr::I().OpenFeatures(); // he has been through all that the mine brings
    GuideMgr::I().FinishGuide(FuncGuideType::Revive);
    RecordMgr::I().OnSystemEventFinish(FuncGuideType::Revive);
    // Force is needed because the revived mine is usually the current one, and its scene must
    // still be cleared. If it was another mine, it becomes the current one.
    ResetAreaId(areaId, true);
    return true;
}

void CompMap::ClearAreaInfoWithRevive(AreaInfo& info) {
    // Saved before tier is set to 0, because the depth of the finished run would otherwise be
    // lost.
    info.maxTier = std::max(info.maxTier, info.tier);
    info.tier = 0;
    info.guideClick = 0;
    info.adBoostAble = false;
    info.adBoostStartTime = DateTime::min();
    info.adBoostTimeLast = 0;
    info.barrierInfo = nullptr;
    // Stored earnings are paid out before the store is emptied. AreaRevive compares the purse with
    // the first tier's price only afterwards, so they count towards it.
    if (info.storeCash > 0) LocalData::GetComp<CompCash>().Add(MapLogic::GetAreaCashType(info.mineId), info.storeCash);
    info.storeCash = 0;
    info.storeSeconds = 0;
    // Drops all miner tiers, in keeping with tier 0, and leaves a new elevator and a new
    // warehouse.
    info.tierInfos = {CreateTier(AreaType::Elevator, 1), CreateTier(AreaType::Warehouse, 1)};
    // Empties each group of managers but keeps its key in the map.
    for (auto& [type, group] : info.bossDic) group = {};
    LocalData::RecordLevel(2);
}

void CompMap::UpgradeAreaToMax(int areaId) {
    auto area = GetAreaInfo(areaId);
    if (!area) return;
    // Goes upwards from the first closed tier, since UnlockTier accepts only the next one. It runs
    // before the levels are raised so that the new tiers are in the list below.
    for (int tier = area->tier + 1; tier <= CalcUtil::MaxCorridorCount; tier++)
        NetUtils::UnlockTier(areaId, tier, BuyType::WatchAd, true);
    for (auto& info : area->tierInfos) {
        // A tier already at its maximum is skipped, because AreaLevelUp turns down an upValue
        // below 1.
        int missing = CalcUtil::MaxLevel(info->areaType) - info->level;
        if (missing > 0) NetUtils::AreaUpgrade(areaId, missing, info->areaType, info->tier, false);
    }
}
