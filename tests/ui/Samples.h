// A parameter for each window that wants one, so that the test of all windows opens it for real: each window adds its own.
#pragma once
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/BoostLogic.h"
#include "rules/MapLogic.h"
#include "screens/boosts/NotUpPop.h"
#include "screens/managers/BossAssign.h"
#include "screens/research/ResearchState.h"
#include "screens/settings/GoogleGameNode.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/WindowParams.h"
#include "ui/common/ShadeNode.h"
#include <any>
#include <map>

// More than a table: each call also opens a feature and gives the player a badge and items, so he
// has to be loaded. Callers take one entry with [id], which yields an empty value for a window
// that isn't listed. Some values hold pointers into the tables or the player's state, so they
// should be used soon after the call.
inline std::map<UIId, std::any> SampleParams() {   // after a login
    GuideMgr::I().SetFuncOpen(FuncType::Activity); // the first fair comes
    LocalData::GetComp<CompActivity>().AddBadgeId(20013, 1);
    auto& map = LocalData::GetComp<CompMap>();
    auto& bag = LocalData::GetComp<CompBag>();
    // Two more chests with each call, whereas the boosts in the next line are only given to a
    // player who has none.
    bag.Add(GameCfg::GuideChestId, 2, false);               // for the window that opens chests
    if (!bag.GetItemCount(10120)) bag.Add(10120, 3, false); // and for the one that asks how many boosts to use
    int unfinished = GameCfg::FirstMineId;                  // a mine that can win another star
    // There is no break, so the last mine below the highest level wins. The first mine remains the
    // choice only if all others are finished too.
    for (auto& planet : map.mapList)
        for (auto& mine : planet->areaList)
            if (mine->reviveLevel < GameCfg::ReviveMaxLevel) unfinished = mine->mineId;
    int study = 4001; // one that flasks are missing for
    // Takes the last study that costs something the player can't pay. If he can pay for all of
    // them, 4001 remains.
    for (auto& row : DataCache::GetTable<TableResearch>())
        if (ResearchState state(row.researchId); state.price && !state.Affordable()) study = row.researchId;
    // Only happens when no study was too dear. The player's sum in that study's currency is then
    // cleared, so that something is lacking after all.
    if (ResearchState state(study); state.Affordable()) LocalData::GetComp<CompCash>().Clear(state.cfg->costType);
    // Taken from the mine that GetAreaInfo gives without a number. If nobody is hired there, the
    // entry for SellMagPop below holds a null manager.
    auto& managers = map.GetAreaInfo()->bossDic[AreaType::Miner];
    DataMsgInfo gems;
    gems.proType = PropertyType::GetInvestReward;
    gems.propId = GameCfg::SuperCashId;
    gems.extraValue = 50;
    // A std::any gives its value back only as the very type that was put in, so each entry has to
    // be written with the type its window asks for.
    return {
        {UIId::ActivityDetailsUI,
         GoodsDetailParam{ShopGoodsType::MonthGoods, &DataCache::GetTable<TableMonthGoods>()[0], nullptr}},
        {UIId::BoxInfoPop, 30004},
        {UIId::BuyConfimPop, BuyConfimParam{ItemType::Chest, 30001, CashType::SuperCash, 100}},
        {UIId::BuyConfimPopInGame, BuyConfimInGameParam{"17_pop_BuyConfimInGame_flushBarrier", 100, "barrier"}},
        {UIId::CheatPop, ActivityCheatType::Once},
        {UIId::Collection, 1},
        {UIId::CollectSuccessPop, std::vector<CollectInfo>{{CashType::Gold, 1.5e12}, {CashType::Ice, 4200}}},
        {UIId::CommonPop, gems},
        {UIId::ExhibitsDescPop, 10001},
        {UIId::EventPop, EventPopState::BuyActivityTime},
        {UIId::GetBossPop, 5021},
        {UIId::GiftPop, DataCache::Find<TableGoodsPackage>(101101)},
        {UIId::GoldRewardPop, GoldDropParam{100, 0}},
        {UIId::LackResearchPop, study},
        {UIId::LandPop, MapLogic::GetMineConfig(11001)},
        {UIId::LoginPop, LoginPopType::Cloud},
        {UIId::MysteryBoostPop, MysteryPopParam{10120, 80001}},
        {UIId::NotUpPop, NotUpPopParam{&BoostLogic::GetBoostBaseList()[0]}},
        {UIId::PropIntroducePop, 80003},
        {UIId::RefreshBossPop, 5021},
        {UIId::ResetBossPop, 5021},
        {UIId::ReviveOff, GameCfg::FirstMineId},
        {UIId::RevivePop, unfinished},
        {UIId::ReviveSuccessPop, GameCfg::FirstMineId},
        {UIId::SellMagPop, BossAreaInfo{managers.bossList.empty() ? nullptr : managers.bossList[0], AreaType::Miner, 1}},
        {UIId::ShadeNode, ShadeNodeType::ShowAni},
        {UIId::ShopUI, ShopParam{ShopUIBtnType::Research}}, // builds all of it
        {UIId::SimplePop, SimplePopData{"save_title", "save_lost"}},
        {UIId::SuperBossInfoPop, 5021},
        {UIId::SuperSystemUI, SupperSystemUIType::Boss},
        {UIId::SupervisorUI, SupervisorUIParam{AreaType::Miner, 1}},
        {UIId::UpgradePop, UpgradePopParam{AreaType::Miner, 1}},
        {UIId::UseBuffPop, 10120},
        {UIId::WrongTimePopRelogin, SimplePopData{"17_pop_WrongTimePop_title", "17_pop_WrongTimePop2"}},
    };
}
