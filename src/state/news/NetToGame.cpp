#include "state/news/NetToGame.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/SkinRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/ShopLogic.h"
#include "state/OpenParams.h"
#include "state/Upward.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/mines/SuperManagers.h"
#include "state/news/GameEventData.h"
#include "state/news/GameParamTransform.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/OnReply.h"
#include "state/requests/ResearchRequests.h"
#include "state/requests/ShopRequests.h"
#include "state/requests/SkinRequests.h"
#include "state/save/LocalData.h"

static CompMap& map() { return LocalData::GetComp<CompMap>(); }
static GameParamTransform& transform() { return GameParamTransform::I(); }

template <class T> static void send(const char* event, T data) { QEventMgr::I().dispatchEvent(event, std::move(data)); }

void NetToGame::AddEvents() {
    auto& events = QEventMgr::I();
    HearReply(this, &NetToGame::OnNetEnterMapRep);
    HearReply(this, &NetToGame::OnNetUnlockMapRep);
    HearReply(this, &NetToGame::OnNetUseSkinRep);
    HearReply(this, &NetToGame::OnNetAreaUpgradeRep);
    HearReply(this, &NetToGame::OnNetBarrierRep);
    events.addEvent(S2COpeAreaBossResponse::Event, this, &NetToGame::OnNetOpeAreaBossRep);
    HearReply(this, &NetToGame::OnNetUnlockSuperBoss);
    HearReply(this, &NetToGame::OnNetRerollSuperboss);
    HearReply(this, &NetToGame::OnNetUpgradeSuperBossRep);
    HearReply(this, &NetToGame::OnNetCollectRep);
    events.addEvent(S2CResearchPointUnlockResponse::Event, this, &NetToGame::OnResearchDataUpdate);
    events.addEvent(S2CResearchUpgradeResponse::Event, this, &NetToGame::OnResearchDataUpdate);
    events.addEvent(S2CResetResearchResponse::Event, this, &NetToGame::OnResearchDataUpdate);
    HearReply(this, &NetToGame::OnBuyGoods);
    events.addEvent(GameEvent::UIUpdateMonthGoods, this, &NetToGame::OnUpdateMonthGoods);
    events.addEvent(GameEvent::TimeChange, this, &NetToGame::OnTimeChange);
}

// ---------- refreshes of one kind ----------

void NetToGame::SendMineWorkersPropertyChange(int mineId) {
    auto mine = Calculation::I().GetMineCalculator(mineId);
    if (!mine) return;
    GameUpdateWorkerPropertyEventData data{mineId};
    auto add = [&](AreaType area, int tier, const MineEntityCalculator& entity) {
        data.props.push_back({area, tier});
        entity.ParseToPropty(data.props.back().prop);
    };
    add(AreaType::Elevator, 1, mine->elevator);
    add(AreaType::Warehouse, 1, mine->warehouse);
    for (auto& tier : mine->tiers) add(AreaType::Miner, tier.tierId, tier);
    send(GameEvent::GameWorkerPropChange, std::move(data));
}

void NetToGame::SendNewFloorChange(int mineId) {
    auto area = mineId == Calculation::I().CurrentId() ? map().GetAreaInfo(mineId) : nullptr;
    if (!area) return;
    auto info = transform().TransformNewFloorToGameScene(mineId, area->tier + 1, area->barrierInfo);
    send(GameEvent::GameUpdateNewFloor, GameUpdateNewFloorEventData{mineId, info});
}

void NetToGame::SendNormalManagersChange(int mineId) {
    auto area = Calculation::I().GetMineCalculator(mineId) ? map().GetAreaInfo(mineId) : nullptr;
    if (!area) return;
    GameUpdateManagerListEventData data{mineId};
    for (auto& [type, bosses] : area->bossDic)
        for (auto& boss : bosses.bossList)
            if (boss->skillState != SkillState::Idle) data.list.push_back(transform().TransformManagerToGameScene(type, *boss));
    send(GameEvent::GameUpdateManagerList, std::move(data));
}

void NetToGame::SendAddSuperManager(int bossId) {
    auto boss = SuperManagers().GetSuperBoss(bossId);
    if (!boss) return;
    GameUpdateManagerEventData data{Upward::I().CurrentMine(), AreaType::None, true, bossId};
    data.actType = GameManagerActType::Hire;
    data.info = transform().TransformManagerToGameScene(AreaType::None, *boss);
    send(GameEvent::GameUpdateManager, std::move(data));
}

static void refreshFactors(int mineId) {
    NetToGame::SendMineWorkersPropertyChange(mineId);
    NetToGame::SendNewFloorChange(mineId);
}

// ---------- maps and mines ----------

void NetToGame::OnNetEnterMapRep(const S2CEnterMapResponse& reply) {
    if (!LocalData::HasUser()) return; // he has logged out meanwhile
    // An open loading window deals with the reply itself.
    if (!Upward::I().CheckUIOpen(UIId::Loading)) Upward::I().ShowUI(UIId::Game);
}

void NetToGame::OnNetUnlockMapRep(const S2CUnlockMapResponse& reply) {
    if (reply.unlockType != UnlockType::Tier) return;
    GameUpdateEntityEventData news{reply.areaId};
    for (auto& info : {map().GetAreaTierInfo(AreaType::Miner, reply.tier), map().GetAreaTierInfo(AreaType::Elevator, 1)})
        if (info) news.list.push_back(transform().TransformElementToGameScene(reply.areaId, *info));
    send(GameEvent::GameUpdateEntity, std::move(news));
    SendNewFloorChange(reply.areaId);
}

void NetToGame::OnNetAreaUpgradeRep(const S2CAreaUpgradeResponse& reply) {
    if (!reply.tierInfo) return;
    auto entity = transform().TransformElementToGameScene(reply.areaId, *reply.tierInfo);
    send(GameEvent::GameUpdateEntity, GameUpdateEntityEventData{reply.areaId, {entity}});
}

void NetToGame::OnNetBarrierRep(const S2CBarrierResponse& reply) { SendNewFloorChange(reply.areaId); }

void NetToGame::OnNetCollectRep(const S2CCollectCashResponse& reply) {
    if (reply.collectType != CollectType::RuningArea || reply.collectList.empty()) return;
    bool boost = Calculation::I().Current().runingFactor > 1;
    send(GameEvent::GameOutput, GameOutputEventData{reply.id, reply.collectList[0].num, boost});
}

// ---------- managers ----------

void NetToGame::OnNetOpeAreaBossRep(const EventData& data) {
    auto reply = Util::NetObjToClient<S2COpeAreaBossResponse>(data);
    if (!reply) return;
    auto ope = reply->opeType;
    // A refused change of a skill's state is answered with the state that holds.
    if (reply->result == 0 ? ope == OpeBossType::SkillGainCash : ope != OpeBossType::ChangeState) return;

    int mineId = reply->areaId, bossId = reply->bossId, tier = reply->tier;
    auto area = reply->areaType;
    bool isSuper = BossLogic::IsSuperBoss(bossId);
    GameUpdateManagerEventData news{mineId, area, isSuper, bossId, tier};
    switch (ope) {
    case OpeBossType::Hire: news.actType = GameManagerActType::Hire; break;
    case OpeBossType::Sell: news.actType = GameManagerActType::UnHire; break;
    case OpeBossType::Assign: news.actType = GameManagerActType::Set; break;
    case OpeBossType::Unassign: news.actType = GameManagerActType::Revocation; break;
    default: news.actType = GameManagerActType::Update;
    }
    if (ope != OpeBossType::Sell && ope != OpeBossType::Unassign) {
        Ref<BossInfo> boss = MineManagers().GetNormalBoss(mineId, area, bossId);
        if (isSuper) boss = SuperManagers().GetSuperBoss(bossId);
        if (!boss) return;
        news.info = transform().TransformManagerToGameScene(area, *boss);
    }
    send(GameEvent::GameUpdateManager, news);

    if (ope == OpeBossType::Sell) return;
    if (ope == OpeBossType::Hire) {
        if (!MineManagers::GetBossServeTier(map().GetAreaInfo(mineId), area, bossId)) return;
        news.actType = GameManagerActType::Set; // he works already
        send(GameEvent::GameUpdateManager, std::move(news));
    }
    if (isSuper && (ope == OpeBossType::Assign || ope == OpeBossType::Unassign)) refreshFactors(mineId);
    else if (auto prop = Calculation::I().GetWorkerProperty(mineId, tier, area))
        send(GameEvent::GameWorkerPropChange, GameUpdateWorkerPropertyEventData{mineId, {{area, tier, *prop}}});

    // Where the manager worked before, somebody else may have taken over.
    if (ope != OpeBossType::Assign || reply->preAreaId <= 0 || reply->preAreaId != Calculation::I().CurrentId()) return;
    GameUpdateManagerEventData before{reply->preAreaId, area, false, 0, reply->preTier};
    before.actType = GameManagerActType::Revocation;
    if (auto next = MineManagers().GetBossAtArea(reply->preAreaId, area, reply->preTier)) {
        before.actType = GameManagerActType::Set;
        before.managerId = next->id;
        before.info = transform().TransformManagerToGameScene(area, *next);
    }
    send(GameEvent::GameUpdateManager, std::move(before));
}

void NetToGame::OnNetUnlockSuperBoss(const S2CUnlockSuperBossResponse& reply) { SendAddSuperManager(reply.superbossId); }

void NetToGame::OnNetRerollSuperboss(const S2CRerollSuperBossResponse& reply) { SendAddSuperManager(reply.superbossId); }

void NetToGame::OnNetUpgradeSuperBossRep(const S2CUpgradeSuperBossResponse& reply) {
    auto boss = SuperManagers().GetSuperBoss(reply.superbossId);
    auto info = boss ? Calculation::I().GetSuperManagerInfo(boss->id) : nullptr;
    if (!info || !info->cfg || boss->areaId != Upward::I().CurrentMine()) return;
    auto area = AreaType(info->cfg->AreaType);
    send(GameEvent::GameUpdateManager,
         GameUpdateManagerEventData{boss->areaId, area, true, boss->id, boss->tierId, GameManagerActType::Update,
                                    transform().TransformManagerToGameScene(area, *boss)});
    refreshFactors(boss->areaId);
}

void NetToGame::OnBuyGoods(const S2CBuyGoodsResponse& reply) {
    if (reply.type == ShopGoodsType::MonthGoods) SendAddSuperManager(ShopLogic::MonthBoss().bossId);
}

// The super manager of a month card leaves with it.
void NetToGame::OnUpdateMonthGoods(const EventData& data) {
    auto goodsId = std::any_cast<int>(&data);
    auto goods = goodsId ? DataCache::Find<TableMonthGoods>(*goodsId) : nullptr;
    if (!goods || RewardType(goods->RewardType) != RewardType::SuperBoss) return;
    auto& left = ShopLogic::MonthBoss();
    if (left.mineId <= 0 || left.mineId != Calculation::I().CurrentId()) return;
    auto area = AreaType(BossLogic::GetSuperBossAreaType(left.bossId));
    GameRemoveSuperBossEventData news{left.mineId, left.tierId, area, left.bossId};
    if (auto next = MineManagers().GetBossAtArea(left.mineId, area, left.tierId))
        news.newBossInfo = transform().TransformManagerToGameScene(area, *next);
    send(GameEvent::GameRemoveSuperBoss, std::move(news));
    refreshFactors(left.mineId);
}

// ---------- what changes all figures ----------

void NetToGame::OnNetUseSkinRep(const S2CUseSkinResponse& reply) {
    auto skin = DataCache::Find<TableSkin>(reply.skinId);
    if (!skin) return;
    int mineId = map().curAreaId;
    auto param = transform().TransformSkinToGameScene(AreaType(skin->SkinType));
    send(GameEvent::GameUpdateSkin, GameUpdateSkinEventData{mineId, param});
    SendMineWorkersPropertyChange(mineId);
}

void NetToGame::OnResearchDataUpdate() {
    int mineId = map().curAreaId;
    refreshFactors(mineId);
    SendNormalManagersChange(mineId);
}

void NetToGame::OnTimeChange(const EventData& data) {
    int mineId = Upward::I().CurrentMine();
    if (mineId <= 0) return;
    QEventMgr::I().dispatchEvent(GameEvent::GameTimeChange, data);
    refreshFactors(mineId);
    SendNormalManagersChange(mineId);
}
