/*
 * Turns the saved state of one mine into the plain records that the scene works from.
 * PrepareForGameScene is the way in: it looks up the mine and its map, then calls the other
 * transforms for the figures, the open tiers, the next tier and the managers. State comes from the
 * components in LocalData, fixed values from the table rows, and worked-out numbers from
 * Calculation. The barrier is refreshed before the next tier is described, and that order has to
 * stay.
 */
#include "state/news/GameParamTransform.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/SkinRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/SkinLogic.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompSkin.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"

// Goes from the particular to the general: the mine's own scenery, then its block's, then the
// map's. A block that is found decides the matter even if its Resource is empty; the map's is then
// not tried. The result refers into a table row, and the caller copies it.
static const std::string& sceneryOf(const TableMap& map, const TableMine& mine) {
    if (!mine.Resource.empty()) return mine.Resource;
    // BlockId counts only on a mainland map; on other maps the block is not looked up at all.
    auto block = MapType(map.MapType) == MapType::Mainland ? DataCache::Find<TableBlock>(mine.BlockId) : nullptr;
    return block ? block->Resource : map.Resource;
}

std::optional<GameSceneParam> GameParamTransform::PrepareForGameScene(int mineId) {
    auto& map = LocalData::GetComp<CompMap>();
    auto area = map.GetAreaInfo(mineId);
    auto mine = MapLogic::GetMineConfig(mineId);
    auto mapRow = mine ? MapLogic::GetMapConfig(mine->MapId) : nullptr;
    // A mapRow can only come from a mine that was found, so this one test also covers the uses of
    // `mine` below.
    if (!area || !mapRow) return {};

    GameSceneParam param;
    param.mineId = area->mineId;
    param.planetId = mine->MapId;
    param.mapType = MapType(mapRow->MapType);
    param.cashType = MapLogic::GetAreaCashType(mineId);
    param.cashNum = LocalData::GetComp<CompCash>().GetCash(param.cashType);
    param.resPath = sceneryOf(*mapRow, *mine);
    param.spritePath = mine->StoneRes;
    param.guideClick = area->guideClick;
    // The order of this list is the order of skinList.
    for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse})
        param.skinList.push_back(TransformSkinToGameScene(type));
    for (auto& tier : area->tierInfos) {
        param.entities.push_back(TransformElementToGameScene(mineId, *tier));
        // Only miner tiers add depth: three of them with an elevator and a warehouse give five
        // entities but a curDepth of 3.
        if (tier->areaType == AreaType::Miner) param.curDepth++;
    }
    // Has to run before the next line, which reads the barrier's state and times from the same
    // area.
    Barriers(map).RefreshBarrierState(mineId, area->tier + 1, area->barrierInfo);
    param.newfloor = TransformNewFloorToGameScene(*area);
    for (auto& [type, bosses] : area->bossDic)
        for (auto& boss : bosses.bossList) param.managers.push_back(TransformManagerToGameScene(type, *boss));
    // These come from the whole map component, not from this mine's bossDic, so None is passed as
    // their area.
    for (auto& boss : map.superBossList) param.superManagers.push_back(TransformManagerToGameScene(AreaType::None, *boss));
    return param;
}

GameSceneEntityParam GameParamTransform::TransformElementToGameScene(int mineId, const AreaTierInfo& info) {
    GameSceneEntityParam param;
    param.area = info.areaType;
    param.level = info.level;
    param.tierId = info.tier;
    param.cashNum = info.cache;
    param.managerId = info.bossId;
    param.isSuperManager = BossLogic::IsSuperBoss(info.bossId);
    // Without a result the record keeps its default workerProp.
    if (auto prop = Calculation::I().GetWorkerProperty(mineId, info.tier, info.areaType)) param.workerProp = *prop;
    return param;
}

GameSceneNewFloorParam GameParamTransform::TransformNewFloorToGameScene(const AreaInfo& area) {
    // area.tier is the last open tier, so with 4 open the record describes tier 5.
    const int mineId = area.mineId, tierId = area.tier + 1;
    GameSceneNewFloorParam param;
    param.tierId = tierId;
    param.isBarrier = MapLogic::HasBarrier(area);
    // On a plain tier the state stays None and the times and the skip factor keep their defaults;
    // only the price is added.
    if (!param.isBarrier) {
        param.unlockCost = MapLogic::UnlockTierCost(mineId, tierId);
        return param;
    }
    // Reached only when HasBarrier said yes; the code relies on that to mean that barrierInfo is
    // set.
    const BarrierInfo& barrier = *area.barrierInfo;
    auto* row = MapLogic::GetBarrierCfg(barrier.id);
    auto& calculation = Calculation::I();
    // Each lock state other than Unlock and Unlocking counts as not started.
    param.state = barrier.lockState == LockState::Unlock      ? BarrierState::Over
                  : barrier.lockState == LockState::Unlocking ? BarrierState::Started
                                                              : BarrierState::UnStarted;
    param.startTime = barrier.unlockTime;
    param.totalTime = calculation.BarrierUnlockTime(mineId, tierId);
    param.unlockCost = calculation.BarrierUnlockCost(mineId, tierId);
    param.reduceTime = barrier.reduceTime;
    param.skipFactor = row->SkipCostFactor;
    param.nextAdTime = Barriers::NextFilm(barrier, *row);
    return param;
}

static GameManagerState sceneState(SkillState state) {
    switch (state) {
    case SkillState::Idle: return GameManagerState::READY;
    case SkillState::Using: return GameManagerState::USING;
    case SkillState::InCooling: return GameManagerState::COOLDOWN;
    default: return GameManagerState::NONE;
    }
}

// Fills the shared part first, then the skill and the figure by kind of manager. If the lookup for
// either kind finds nothing, the record keeps its defaults, among them a skillValue of 1 and
// NoEffect.
GameSceneManagerParam GameParamTransform::TransformManagerToGameScene(AreaType area, const BossInfo& info) {
    GameSceneManagerParam param;
    param.isSuper = info.isSuperBoss;
    param.area = area;
    param.managerId = info.id;
    param.state = sceneState(info.skillState);
    param.stateStartTime = info.skillChangeTime;
    const TableRoleSpine* figure = nullptr;
    if (!info.isSuperBoss) {
        // The cast holds only as long as a record with isSuperBoss unset really is a
        // NormalBossInfo.
        auto& boss = static_cast<const NormalBossInfo&>(info);
        param.skillId = boss.skillId;
        if (auto skill = Calculation::I().GetManagerTrulyInfo(boss.skillId)) {
            param.skillType = skill->skillType;
            param.skillValue = skill->skillValue;
        }
        figure = SkinLogic::GetRoleRes(boss.roleId);
    } else if (auto boss = Calculation::I().GetSuperManagerInfo(info.id); boss && boss->cfg) {
        // Replaces the area that the caller passed.
        param.area = AreaType(boss->cfg->AreaType);
        param.skillId = boss->skillCfg ? boss->skillCfg->SkillId : 0;
        param.skillType = boss->skillType;
        param.skillValue = boss->skillValue;
        figure = SkinLogic::GetRoleRes(boss->cfg->RoleId);
    }
    // A super manager is asked for with skill 0, even when param.skillId was filled above; a
    // normal one with its own skill.
    param.stateNeedTime = BossLogic::GetStateNeedTime(info.id, info.isSuperBoss ? 0 : param.skillId, info.skillState);
    if (figure) {
        param.spineName = figure->Spine;
        param.skinName = figure->SkinName;
    }
    return param;
}

GameSceneSkinParam GameParamTransform::TransformSkinToGameScene(AreaType area) {
    GameSceneSkinParam param;
    param.area = area;
    int skin = LocalData::GetComp<CompSkin>().GetUseSkin(area);
    auto figure = SkinLogic::GetSkinRoleRes(skin);
    // Without a figure the record still names its area, with empty names and the default white.
    if (!figure) return param;
    param.spineName = figure->Spine;
    param.skinName = figure->SkinName;
    param.carName = figure->ElevatorRes;
    param.color = SkinLogic::GetSkinColor(skin);
    return param;
}
