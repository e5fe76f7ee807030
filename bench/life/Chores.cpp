// What the player does beside digging: gifts, films, boosts, expeditions, missions, the shop.
#include "Player.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/ExpeditionRows.h"
#include "core/tables/GiftRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/MeetingRows.h"
#include "core/tables/MissionRows.h"
#include "core/tables/ShopRows.h"
#include "rules/GoldChestLogic.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/MineManagers.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ShopRequests.h"

static bool open(FuncType feature) { return GuideMgr::I().CheckFuncOpen(feature); }

void Player::chores() {
    if (played - lastSkills >= 20) useSkills();
    if (played - lastChores < 30) return;
    lastChores = played;
    const std::pair<FuncType, const char*> features[] = {
        {FuncType::Shop, "shop"},           {FuncType::AdBoost, "films"},  {FuncType::Map, "map"},
        {FuncType::Explore, "expeditions"}, {FuncType::Skin, "outfits"},   {FuncType::UserInfo, "badges"},
        {FuncType::SignIn, "sign-in"},      {FuncType::Activity, "fairs"},
    };
    for (auto& [feature, name] : features)
        if (open(feature)) remember(name);
    dailyGifts();
    if (!area()->adBoostAble && area()->tier > 0 && open(FuncType::AdBoost) && habits.boosts && film("income"))
        NetUtils::AdBoost(mineId, AdBoostTargetType::SingleArea);
    goldChest();
    if (int piece = comp<CompExhibits>().curCollageId) {
        NetUtils::GetCollage(piece);
        NetUtils::ChangeCollageState(piece);
    }
    expedition();
    missions();
    chanceMeeting();
    items();
    dress();
    research();
    superManagers();
    shopping();
}

void Player::dailyGifts() {
    auto& shop = comp<CompShop>();
    if (open(FuncType::SignIn)) {
        if (!shop.HasSigned()) gems("sign-in", [&] { NetUtils::SignIn(shop.signInDays + 1); });
        int taken = shop.CashClaimsToday();
        if (ShopLogic::HasSuperCashReward() && taken < int(DataCache::GetTable<TableDailySuperCash>().size()) &&
            (!taken || film("gems")))
            gems("daily gems", [&] { NetUtils::GetDailySuperCashReward(taken + 1); });
    }
    if (habits.chests && open(FuncType::Skin) && ShopLogic::HasFreeVideo() && film("outfits"))
        NetUtils::BuyItem(ItemType::Chest, ShopLogic::FreeChestId(), BuyType::WatchAd);
}

// It falls into the mine a few times a day and holds hours of income; the first is free.
void Player::goldChest() {
    if (!habits.chests || MapLogic::GetMapType(mineId) != MapType::Normal) return;
    if (area()->tier < 4 || Calculation::I().Current().idlePerSecond <= 0 || !map().GoldChestDue()) return;
    int taken = map().curGoldCount;
    bool opened = taken == 0 || film("gold chests");
    if (opened)
        comp<CompCash>().Add(MapLogic::GetAreaCashType(mineId),
                             GoldChestLogic::CashPerSecond() * GoldChestLogic::DrawSeconds(taken));
    map().GetGoldChestReward(taken, opened);
}

void Player::expedition() {
    auto& explore = comp<CompExplore>();
    if (!open(FuncType::Explore)) return;
    explore.CheckExploreFinishTime();
    if (explore.GetExploreState() == ExploreState::Finish) {
        gems("expeditions", [&] { NetUtils::OpeExplore(OpeExploreType::Finish, explore.curExploreInfo->id); });
        did["expeditions"]++;
    }
    if (explore.GetExploreState() != ExploreState::Idle) return;
    NetUtils::OpeExplore(OpeExploreType::Request, 0);
    const TableExplore* rarest = nullptr;
    for (auto& offer : explore.randomExploreLists)
        if (auto row = DataCache::Find<TableExplore>(offer->exploreId); row && (!rarest || row->Varity > rarest->Varity))
            rarest = row;
    if (rarest) NetUtils::OpeExplore(OpeExploreType::Start, rarest->Id);
}

void Player::missions() {
    auto& missions = comp<CompMission>();
    if (!missions.IsOpen()) return;
    remember("missions");
    while (auto mission = missions.GetCurMission()) {
        auto type = MissionType(DataCache::Find<TableMission>(mission->missionId)->Type);
        bool aLook = type == MissionType::OpenResearchPage || type == MissionType::OpenCollagePage || type == MissionType::GoShop;
        bool aFilm = type == MissionType::GetADIdleCash || type == MissionType::UseAllCollect;
        if (mission->missionState != MissionState::HaveInHand && (aLook || (aFilm && film("missions"))))
            missions.UpdateTask(type, -1, 1);
        if (mission->missionState != MissionState::HaveInHand) return;
        gems("missions", [&] { NetUtils::ReceiveTaskReward(mission->missionId); });
        if (mission->missionState != MissionState::Finish) return;
        did["missions"]++;
    }
}

void Player::chanceMeeting() {
    auto& meetings = comp<CompRandomEvents>();
    auto first = map().GetAreaInfo(GameCfg::FirstMineId);
    if (first->tier >= GameCfg::RandomEventUnlock && !GameMessageLogic::IsNewcomer())
        meetings.openEvent = true; // as the mine's window does
    if (!std::exchange(visitor, false)) return;
    remember("chance meetings");
    auto who = meetings.eventDay < 3 ? meetings.GetDailyEventList() : meetings.GetRandomEventList();
    auto offer = who.empty() ? nullptr : meetings.ChooseEvent(who[0].eventId);
    if (!offer || (!offer->invest && !offer->shopper && !offer->normal && !film("meetings"))) return meetings.Refuse();
    did["chance meetings"]++;
    gems("chance meetings", [&] { NetUtils::FinishRandomEvent(offer->event->EventID); });
}

// Chests at once, boosts one after the other.
void Player::items() {
    auto& bag = comp<CompBag>();
    auto runs = [&](auto like) { return std::ranges::any_of(bag.usingItems, like); };
    for (auto& stack : std::vector(bag.items)) {
        auto row = DataCache::Find<TableItem>(stack->id);
        if (!row || stack->num <= 0) continue;
        int id = stack->id, number = stack->num;
        switch (ItemType(row->ItemType)) {
        case ItemType::Chest:
        case ItemType::RandomChest:
            if (habits.chests) NetUtils::UseItem(id, number);
            break;
        case ItemType::InstantCash:
            if (MapLogic::GetMapType(mineId) == MapType::Normal) NetUtils::UseItem(id, number);
            break;
        case ItemType::OnlineBoost:
            if (habits.boosts && !runs([&](auto& boost) { return !boost->isPermanent && boost->boostTimes == row->Extra; }))
                NetUtils::UseItem(id, 1);
            break;
        case ItemType::OfflineBoost:
            if (habits.boosts && !runs([](auto& boost) { return boost->effectType == BoostEffectType::Offline; }))
                NetUtils::UseItem(id, 1);
            break;
        case ItemType::ExchangeTicket: {
            bool small = id == 70001;
            for (int i = 0; i < number; i++) NetUtils::BuyItem(ItemType::RandomBoost, small ? 80001 : 80003, BuyType::SuperCash);
            break;
        }
        default: break;
        }
    }
}

void Player::shopping() {
    auto& shop = comp<CompShop>();
    if (!open(FuncType::Shop)) return;
    auto chest =
        shop.curChestInfo && open(FuncType::Skin) ? DataCache::Find<TableShopDaliyChest>(shop.curChestInfo->itemId) : nullptr;
    if (habits.chests && chest && !shop.curChestInfo->sell && chest->SuperCashCost <= gemsHeld())
        gems("outfit of the day",
             [&] { NetUtils::BuyItem(ItemType::RandomChest, shop.curChestInfo->itemId, BuyType::SuperCash); });
    if (!habits.boosts) return;
    for (auto& offer : std::vector(shop.curBoostInfos)) {
        auto row = DataCache::Find<TableBoostItem>(offer->itemId);
        if (!offer->sell && row && row->Price * 2 <= gemsHeld())
            gems("boosts", [&] { NetUtils::BuyItem(ItemType::OnlineBoost, offer->itemId, BuyType::SuperCash); });
    }
}

// The newest tiers' skills are worth the taps.
void Player::useSkills() {
    lastSkills = played;
    int used = 0;
    for (auto& slot : std::vector(area()->tierInfos)) {
        if (slot->bossId <= 0 || used > 4 || (slot->areaType == AreaType::Miner && slot->tier < area()->tier - 4)) continue;
        auto boss = MineManagers().GetBossInfo(slot->bossId, mineId, slot->areaType, slot->tier);
        if (!boss || boss->skillState != SkillState::Idle) continue;
        NetUtils::OpeBoss(OpeBossType::UseSkill, mineId, slot->bossId, slot->areaType, slot->tier);
        used++;
    }
    if (used) pass(used * TapTime);
}

void Player::hurryBarrier(BarrierInfo& barrier, double left) {
    auto row = MapLogic::GetBarrierCfg(barrier.id);
    bool filmAllowed = Barriers::NextFilm(barrier, *row) <= DateTime::now();
    int next = area()->tier + 1;
    if (left > 60 && filmAllowed && film("barriers")) return NetUtils::OpeBarrier(OpeBarrierType::Cd, mineId, next, false);
    double price = Calculation::TimeWorth(left, row->SkipCostFactor);
    if (price <= 60 && price * 3 <= gemsHeld())
        gems("barriers", [&] { NetUtils::OpeBarrier(OpeBarrierType::Finish, mineId, next, false); });
}
