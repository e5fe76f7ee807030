// A sensible player who lives with the game. life DAYS [key=value...]
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/NumberFormatter.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/GameCfg.h"
#include "core/tables/Tables.h"
#include "rules/ActivityLogic.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MainUIPanelDate.h"
#include "rules/ShopLogic.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompExhibits.h"
#include "state/events/CompExplore.h"
#include "state/mines/CompMap.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/growth/CompResearch.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/GuideMgr.h"
#include "state/save/LocalData.h"
#include "state/requests/NetMessageBase.h"
#include "state/requests/NetUtils.h"
#include "state/Upward.h"
#include <cmath>
#include <cstdio>
#include <cstring>
#include <functional>
#include <map>
#include <set>

namespace {
template <class T> T& comp() { return LocalData::GetComp<T>(); }
double now0 = 0;
DateTime start;
double spent(DateTime since = start) { return DateTime::now() - since; }

std::map<std::string, double> opt = {{"session", 900}, {"perday", 4}, {"first", 3600}, {"films", 1}, {"boosts", 1}, {"quiet", 0},
                                     {"seed", 1}, {"land", 1}, {"spend", 1}, {"skills", 1}, {"gemtiers", 0}, {"payday", 1}, {"golddrop", 1}, {"research",1}, {"revworth",600},{"patience",120},{"factors",0},{"missions",0}};
double O(const char* k) { return opt[k]; }

bool wantEvent = false;
struct Up : Upward {
    void ShowUI(UIId id, std::any) override { if (id == UIId::RandomEventUI) wantEvent = true; }
    bool CheckUIOpen(UIId id) override { return id == UIId::Game; }
    UIId GetTopShownUI() override { return UIId::Game; }
    bool CanShowCollage() override { return true; }
    bool NetAvailable() override { return true; }
    bool VideoLoaded() override { return O("films") > 0; }
} up;

// ---- books ----
double playTime = 0, bored = 0, slow = 0; // this day
std::map<std::string, double> gemsIn, gemsOut, uses;
double gems() { return comp<CompCash>().GetCash(CashType::SuperCash); }
template <class F> void book(const char* what, F f) {
    double before = gems();
    f();
    double d = gems() - before;
    if (d > 0) gemsIn[what] += d;
    if (d < 0) gemsOut[what] -= d;
}
int films = 0, filmsDay = 0;
bool film() { if (O("films") <= 0) return false; films++, filmsDay++; return true; }

std::string clockText() {
    char t[64];
    double s = spent();
    if (s < 6 * 3600) snprintf(t, sizeof t, "%2d:%02d:%02d     ", int(s) / 3600, int(s) / 60 % 60, int(s) % 60);
    else snprintf(t, sizeof t, "day %5.2f (%4.1fh)", s / 86400 + 1, playTime / 3600);
    return t;
}
std::string mini(double v) { char t[32]; if (v < 1e6) snprintf(t, sizeof t, "%.0f", v); else snprintf(t, sizeof t, "%.1e", v); return t; }

struct Player {
    int mineId = GameCfg::FirstMineId;
    double saving = 0;
    DateTime lastSkills, lastChores, lastBuy, lastCollect;
    std::map<int, int> tierSeen;

    CompMap& map() { return comp<CompMap>(); }
    Ref<AreaInfo> area() { return map().GetAreaInfo(mineId); }
    MineCalculator& mine() { return *Calculation::I().GetMineCalculator(mineId); }
    CashType cashType() { return MapLogic::GetAreaCashType(mineId); }
    double cash() { return comp<CompCash>().GetCash(cashType()); }
    void tell(const std::string& what) {
        if (O("quiet") > 1) return;
        printf("%s %5d r%d  %-28s income %8s/s cash %8s gems %5.0f\n", clockText().c_str(), mineId, area() ? area()->reviveLevel : 0, what.c_str(),
               mini(income()).c_str(), mini(cash()).c_str(), gems());
    }
    double raw() {
        auto& m = mine();
        auto share = [](const MineEntityCalculator& e) { return e.gainPerSecond * (e.bossId > 0 ? 1 : 0.8); };
        double mined = 0;
        for (auto& t : m.tiers) mined += share(t);
        return std::min({share(m.elevator), share(m.warehouse), mined});
    }
    double income() { auto& c = Calculation::I(); return raw() * (c.Current().mine ? std::max(c.Current().runingFactor, 1.0) : 1); }

    void pass(double seconds, bool busy) {
        playTime += seconds;
        while (seconds > 0) {
            double dt = std::min(seconds, 1.0);
            if (double gain = raw() * dt; gain > 0) NetUtils::SendGainCash(mineId, gain);
            Clock::advance(dt);
            LocalData::Update(dt + 0.01);
            QEventMgr::I().Update();
            seconds -= dt;
        }
        // trips for missions
        comp<CompMission>().UpdateTask(MissionType::MinerCount, 1, .5);
        comp<CompMission>().UpdateTask(MissionType::MinerCount, 2, .1);
        comp<CompMission>().UpdateTask(MissionType::MinerCount, 3, .1);
    }

    void enter(int id) {
        if (id == mineId && Calculation::I().CurrentId() == id) return;
        NetUtils::EnterMap(id);
        if (map().curAreaId == id) mineId = id;
        else mineId = map().curAreaId;
    }

    struct Plan { double price = 0; std::function<void()> buy; };

    Plan bestUpgrade() {
        auto& m = mine();
        double mined = 0;
        for (auto& tier : m.tiers) mined += tier.idleCashPerSecond;
        std::vector<const MineEntityCalculator*> station;
        if (m.elevator.idleCashPerSecond <= std::min(m.warehouse.idleCashPerSecond, mined)) station = {&m.elevator};
        else if (m.warehouse.idleCashPerSecond <= mined) station = {&m.warehouse};
        else for (auto& tier : m.tiers) station.push_back(&tier);
        Plan best; double bestWorth = 0;
        for (auto entity : station) {
            double sum = 0;
            int big = TierLevelConfig::GetBigLevel(m.mapType, entity->areaType, entity->level, false);
            for (int lv = entity->level + 1; lv <= std::min(entity->MaxLevel(), std::max(big, entity->level + 1)); lv++) {
                sum += entity->UpgradeCostAtLevel(lv) * m.difficalty;
                GameEntityUIPropInfo at;
                entity->ParseToProptyAtLevel(lv, at);
                double worth = (at.gainPerSecond - entity->gainPerSecond) / sum;
                if (worth <= bestWorth) continue;
                bestWorth = worth;
                auto type = entity->areaType; int tier = entity->tierId;
                best = {entity->UpgradeCostAtLevel(entity->level + 1) * m.difficalty, [=, this] {
                            int levels; double cost;
                            mine().GetTierMaxUpgrade(type, tier, cash() / 10, levels, cost);
                            book("level rewards", [&] { NetUtils::AreaUpgrade(mineId, std::clamp(levels, 1, 50), type, tier, true); });
                        }};
            }
        }
        return best;
    }
    Plan nextManager() {
        Plan best;
        for (auto& slot : area()->tierInfos) {
            if (slot->bossId > 0) continue;
            auto& group = area()->bossDic[slot->areaType];
            double price = Calculation::I().HireManagerCost(slot->areaType, group.bossIndex);
            if (best.buy && price >= best.price) continue;
            best = {price, [=, this] {
                        NetUtils::BuyManager(mineId, slot->areaType, slot->tier);
                        auto& list = area()->bossDic[slot->areaType].bossList;
                        if (slot->bossId <= 0 && !list.empty())
                            NetUtils::OpeBoss(OpeBossType::Assign, mineId, list.back()->id, slot->areaType, slot->tier);
                    }};
        }
        return best;
    }
    void useSkills() {
        if (O("skills") <= 0 || spent(lastSkills) < 20) return;
        lastSkills = DateTime::now();
        int used = 0;
        for (auto& slot : area()->tierInfos) {
            if (slot->bossId <= 0 || used > 4) continue;
            auto boss = map().GetBossInfo(slot->bossId, mineId, slot->areaType, slot->tier);
            if (!boss || boss->skillState != SkillState::Idle) continue;
            if (slot->areaType == AreaType::Miner && slot->tier < area()->tier - 4) continue;
            NetUtils::OpeBoss(OpeBossType::UseSkill, mineId, slot->bossId, slot->areaType, slot->tier);
            used++;
        }
        if (used) pass(0.5 * used, true);
    }

    bool tryTier() {
        auto a = area();
        int next = a->tier + 1;
        if (next > CalcUtil::MaxCorridorCount) return false;
        auto& calc = Calculation::I();
        auto barrier = a->barrierInfo;
        bool blocked = barrier && MapLogic::HasBarrier(*a) && barrier->lockState != LockState::Cleared;
        if (blocked && barrier->lockState == LockState::Locking) {
            double price = calc.BarrierUnlockCost(mineId, next);
            if (price > cash() || price > 150 * income()) return false;
            NetUtils::OpeBarrier(OpeBarrierType::Open, mineId, next, false);
            if (area()->barrierInfo->lockState == LockState::Locking) return false;
            tell("barrier " + std::to_string(next) + " paid, waits " + std::to_string(calc.BarrierUnlockTime(mineId, next) / 60) + "m");
            return true;
        }
        if (blocked) {
            map().RefreshBarrierState(mineId, next, barrier);
            if (barrier->lockState == LockState::Unlocking) {
                double left = calc.BarrierUnlockTime(mineId, next) - (DateTime::now() - barrier->unlockTime) - double(barrier->reduceTime);
                auto row = MapLogic::GetBarrierCfg(barrier->id);
                bool window = spent(barrier->lastWatchAdTime) > 3600 || barrier->watchLimit < row->MaxVideosPerHour;
                if (left > 60 && window && O("films") > 0) {
                    film();
                    NetUtils::OpeBarrier(OpeBarrierType::Cd, mineId, next, false);
                    uses["barrier films"]++;
                    pass(32, true);
                } else if (double price = Calculation::TimeWorth(left, row->SkipCostFactor); O("spend") > 0 && price <= 60 && gems() >= 3 * price) {
                    book("skip barrier", [&] { NetUtils::OpeBarrier(OpeBarrierType::Finish, mineId, next, false); });
                }
            }
            if (barrier->lockState != LockState::Unlock) return false;
            NetUtils::OpeBarrier(OpeBarrierType::Clear, mineId, next, false);
            return area()->barrierInfo && area()->barrierInfo->lockState == LockState::Cleared;
        }
        double price = calc.UnlockCost(mineId, next);
        if (price > cash()) {
            if (price <= 30 * income()) saving = price;
            return false;
        }
        if (price > 30 * income() && next > 1) return false;
        book("level rewards", [&] { NetUtils::UnlockTier(mineId, next, BuyType::Cash, false); });
        if (area()->tier < next) return false;
        int& seen = tierSeen[mineId * 10 + a->reviveLevel];
        if (next > seen) {
            seen = next;
            if (next <= 12 && mineId == 4001 && !a->reviveLevel || next % 5 == 0 || next == 1) tell("TIER " + std::to_string(next));
        }
        return true;
    }
    bool tryRevive() {
        if (MapLogic::GetMapType(mineId) != MapType::Normal) return false;
        int level = area()->reviveLevel;
        double price = Calculation::I().ReviveCost(mineId);
        if (price <= 0 || price > cash() || price > O("revworth") * income()) return false;
        int was = area()->tier;
        book("revive", [&] { NetUtils::Revive(mineId); });
        if (area()->reviveLevel == level) return false;
        NetUtils::EnterMap(mineId);
        tell("REVIVE from tier " + std::to_string(was));
        placeSupers();
        return true;
    }
    // maps and mines
    bool tryNewPlaces() {
        auto& wallet = comp<CompCash>();
        for (auto& row : DataCache::GetTable<TableMap>()) {
            if (row.MapType == int(MapType::Activity) || map().CheckMapOpen(row.MapId)) continue;
            if (row.PreMapId > 0 && !map().CheckMapOpen(row.PreMapId)) continue;
            if (row.UnlockCostValue > wallet.GetCash(row.UnlockCashType)) continue;
            // not at the price of an hour's work
            double rate = 0;
            for (auto& [id, m] : Calculation::I().AllMines()) if (int(m.cashType) == row.UnlockCashType) rate += m.gainPerSecond;
            if (row.UnlockCostValue > 900 * rate) continue;
            NetUtils::UnlockMap(UnlockType::Map, row.MapId, BuyType::Cash);
            if (!map().CheckMapOpen(row.MapId)) continue;
            tell("OPENS LAND " + std::to_string(row.MapId));
            return true;
        }
        for (auto& row : DataCache::GetTable<TableMine>()) {
            if (MapLogic::GetMapType(row.MineId) != MapType::Normal || map().CheckAreaOpen(row.MineId) || !map().CheckMapOpen(row.MapId)) continue;
            if (row.PreId > 0 && !map().CheckAreaOpen(row.PreId)) continue;
            if (row.UnlockCostValue >= wallet.GetCash(row.UnlockCostType)) {
                if (mineId == row.PreId && row.UnlockCostValue <= 600 * income()) saving = row.UnlockCostValue;
                continue;
            }
            NetUtils::UnlockMap(UnlockType::Area, row.MineId, BuyType::Cash);
            if (!map().CheckAreaOpen(row.MineId)) continue;
            tell("BUYS MINE " + std::to_string(row.MineId));
            enter(row.MineId);
            placeSupers();
            if (O("factors") > 0) { auto& m = mine(); auto& f = m.areaFactor[1]; auto& e = m.areaFactor[2]; auto& c = Calculation::I().Current();
                printf("   FACTORS %d: miner work %.1f load %.1f move %.1f price %.2f, lift load %.1f, idle %.1f, running x%.0f idle x%.0f\n", mineId, f.workSpeedFactor / m.incomeFactor * m.incomeFactor / (m.mineConfig->MineId % 10 == 1 ? 1 : 1), f.capacityFactor, f.moveSpeedFactor, f.upgradeFactor, e.capacityFactor, m.idleFactor, c.runingFactor, c.idleFactor); }
            return true;
        }
        return false;
    }

    void research() {
        if (O("research") <= 0 || !map().CheckResearchOpen()) return;
        auto& wallet = comp<CompCash>();
        for (int page = 1; page <= 4; page++) {
            int type = 40000 + page;
            auto mapRow = MapLogic::GetMapCfgByResearchPoint(type);
            if (!mapRow || !map().CheckMapOpen(mapRow->MapId)) continue;
            bool all = true;
            for (auto& row : DataCache::GetTable<TableResearch>())
                if (row.costType == type) { auto i = comp<CompResearch>().GetResearchInfo(row.researchId); all &= i && i->level >= 10; }
            if (all) continue;
            auto goods = DataCache::GetTableData<TableShopResearchPoint>([&](auto& r) { return r.ResearchType == type && r.Point == 10; });
            double rate = 0;
            for (auto& [id, m] : Calculation::I().AllMines()) if (int(m.cashType) == goods->CostCashType) rate = std::max(rate, m.gainPerSecond);
            for (int i = 0; i < 20; i++) {
                double price = ShopLogic::GetBuyResearchCost(type, 10);
                if (price > wallet.GetCash(goods->CostCashType) * .2 || price > 60 * rate) break;
                NetUtils::BuyItem(ItemType::ResearchPoint, goods->ItemId, BuyType::Cash);
                uses["research points"] += 10;
            }
            // the cheapest step that is open
            for (int tries = 0; tries < 60; tries++) {
                int best = 0, cost = 1e9; bool unlock = false;
                for (auto& row : DataCache::GetTable<TableResearch>()) {
                    if (row.costType != type) continue;
                    auto info = comp<CompResearch>().GetResearchInfo(row.researchId);
                    bool parent = row.parentId <= 0 || comp<CompResearch>().GetResearchInfo(row.parentId);
                    if (!info && !parent) continue;
                    if (info && info->level >= 10) continue;
                    int c = info ? CalcUtil::GetSkillPointCost(row.costNumType, info->level) : CalcUtil::UnlockSkillPointCost;
                    if (row.skillType == 1) c = c * 2 / 3; // income first
                    if (c < cost) cost = c, best = row.researchId, unlock = !info;
                }
                double held = wallet.GetCash(type);
                if (!best) break;
                if (unlock) NetUtils::UnlockResearchPoint(best); else NetUtils::UpgradeResearch(best);
                if (wallet.GetCash(type) == held) break;
                uses["research steps"]++;
                if (uses["research steps"] == 1) tell("FIRST RESEARCH");
            }
        }
    }
    int researchLevels(int page) { int n = 0; for (auto& i : comp<CompResearch>().researchList) if (i->id / 1000 == page) n += i->level; return n; }

    void supers() {
        auto& wallet = comp<CompCash>();
        for (int i = 0; i < 3; i++) {
            size_t had = map().superBossList.size();
            NetUtils::UnlockSuperBoss(false);
            if (map().superBossList.size() == had) break;
            tell("SUPER MANAGER " + std::to_string(map().superBossList.back()->id));
        }
        for (int i = 0; i < 60; i++) { // raise the lowest of those who work
            Ref<SuperBossInfo> best;
            for (auto& b : map().superBossList) if (b->areaId > 0 && b->level < 50 && (!best || b->level < best->level)) best = b;
            if (!best) break;
            int lv = best->level, star = best->star;
            NetUtils::UpgradeSuperBoss(best->id, true);
            NetUtils::UpgradeSuperBoss(best->id, false);
            if (best->level == lv && best->star == star) break;
        }
        (void)wallet;
        placeSupers();
    }
    void placeSupers() {
        if (MapLogic::GetMapType(mineId) != MapType::Normal) return;
        auto a = area();
        for (auto& b : map().superBossList) {
            if (b->areaId == mineId) continue;
            int type = BossLogic::GetSuperBossAreaType(b->id);
            for (int t = type == 1 ? a->tier : 1; t >= 1; t--) {
                auto slot = map().GetAreaTierInfo(a, AreaType(type), t);
                if (!slot || BossLogic::IsSuperBoss(slot->bossId)) continue;
                NetUtils::OpeBoss(OpeBossType::Assign, mineId, b->id, AreaType(type), t);
                break;
            }
        }
    }

    void wear() {
        auto& skins = comp<CompSkin>();
        for (int type = 1; type <= 3; type++) {
            int best = 0; double value = 0;
            for (auto& s : skins.skinList) {
                auto row = DataCache::Find<TableSkin>(s->id);
                if (row->SkinType != type) continue;
                auto lv = DataCache::GetTableData<TableSkinLevel>([&](auto& r) { return r.Level == s->level && r.Quality == row->Quality; });
                double v = lv->BuffValue * ((row->ExtraMap == 0 || row->ExtraMap == mine().mapId) ? std::max<double>(lv->ExtraValue, 1) : 1);
                if (v > value) value = v, best = s->id;
            }
            if (best && skins.GetUseSkin(AreaType(type)) != best) NetUtils::UseSkin(best);
        }
    }

    void items() {
        auto& bag = comp<CompBag>();
        auto copy = bag.items;
        for (auto& stack : copy) {
            auto row = DataCache::Find<TableItem>(stack->id);
            if (!row || stack->num <= 0) continue;
            int n = stack->num;
            switch (ItemType(row->ItemType)) {
            case ItemType::Chest: case ItemType::RandomChest: uses["outfit chests"] += n; NetUtils::UseItem(stack->id, n); break;
            case ItemType::InstantCash: if (O("payday") > 0 && MapLogic::GetMapType(mineId) == MapType::Normal) uses["payday hours"] += n * row->Duration / 3600., NetUtils::UseItem(stack->id, n); break;
            case ItemType::OnlineBoost: {
                if (O("boosts") <= 0) break;
                bool running = false;
                for (auto& b : bag.usingItems) running |= !b->isPermanent && b->boostTimes == row->Extra;
                if (!running) NetUtils::UseItem(stack->id, 1), uses["boosts"]++, uses["boost hours x"] += row->Extra * row->Duration / 3600.;
                break;
            }
            case ItemType::OfflineBoost: {
                bool running = false;
                for (auto& b : bag.usingItems) running |= b->effectType == BoostEffectType::Offline;
                if (!running) NetUtils::UseItem(stack->id, 1);
                break;
            }
            case ItemType::ExchangeTicket: {
                int chest = stack->id == 70001 ? 80001 : 80003;
                for (int i = 0; i < n; i++) NetUtils::BuyItem(ItemType::RandomBoost, chest, BuyType::SuperCash), uses["mystery crates"]++;
                break;
            }
            default: break;
            }
        }
    }

    void chores() { // what the buttons at the side offer
        if (spent(lastChores) < 30) return;
        lastChores = DateTime::now();
        auto& shop = comp<CompShop>(); auto& g = GuideMgr::I();
        auto first = map().GetAreaInfo(GameCfg::FirstMineId);
        if (g.CheckFuncOpen(FuncType::SignIn)) {
            if (!shop.HasSigned()) book("sign-in", [&] { NetUtils::SignIn(shop.signInDays + 1); });
            if (ShopLogic::HasSuperCashReward() && shop.curReceiveCashCount < int(DataCache::GetTable<TableDailySuperCash>().size()) && (shop.curReceiveCashCount == 0 || film()))
                book("daily gems", [&] { NetUtils::GetDailySuperCashReward(shop.curReceiveCashCount + 1); });
        }
        if (g.CheckFuncOpen(FuncType::Skin) && ShopLogic::HasFreeVideo() && film()) NetUtils::BuyItem(ItemType::Chest, ShopLogic::FreeChestId(), BuyType::WatchAd);
        if (g.CheckFuncOpen(FuncType::AdBoost) && O("films") > 0 && area()->tier > 0 && !area()->adBoostAble) { film(); NetUtils::AdBoost(mineId, AdBoostTargetType::SingleArea); pass(32, true); }
        // gold chest
        if (O("golddrop") > 0 && map().curGoldCount < 12 && map().nextGoldChestTime <= DateTime::now() && area()->tier >= 4 && Calculation::I().Current().idlePerSecond > 0 && MapLogic::GetMapType(mineId) == MapType::Normal) {
            int count = map().curGoldCount; bool paid = count == 0 || film();
            auto row = DataCache::Find<TableGoldDrop>(count <= 0 ? 1 : count + 1);
            if (row) {
                double best = Calculation::I().Current().idlePerSecond;
                if (paid) comp<CompCash>().Add(cashType(), best * Util::RandomInt(row->RateMin, row->RateMax, true)), uses["gold chests"]++;
                map().GetGoldChestReward(count, paid);
            }
        }
        // exhibits
        auto& hall = comp<CompExhibits>();
        if (hall.curCollageId > 0 && !hall.CheckCollage(hall.curCollageId)) { int id = hall.curCollageId; NetUtils::GetCollage(id); NetUtils::ChangeCollageState(id); }
        // expeditions
        if (g.CheckFuncOpen(FuncType::Explore)) {
            auto& ex = comp<CompExplore>(); ex.CheckExploreFinishTime();
            if (ex.GetExploreState() == ExploreState::Finish) book("expeditions", [&] { NetUtils::OpeExplore(OpeExploreType::Finish, ex.curExploreInfo->id); }), uses["expeditions"]++;
            if (ex.GetExploreState() == ExploreState::Idle) {
                NetUtils::OpeExplore(OpeExploreType::Request, 0);
                int best = 0, r = 0;
                for (auto& o : ex.randomExploreLists) if (auto row = DataCache::Find<TableExplore>(o->exploreId); row && row->Varity > r) r = row->Varity, best = row->Id;
                if (best) NetUtils::OpeExplore(OpeExploreType::Start, best);
            }
        }
        missions();
        book("items", [&] { items(); });
        wear();
        research();
        supers();
        if (O("spend") > 0) shopping();
        if (spent(lastCollect) > 600 || lastCollect.isMin()) collect();
        (void)first;
    }
    void missions() {
        auto& ms = comp<CompMission>();
        auto first = map().GetAreaInfo(GameCfg::FirstMineId);
        if (first->tier < GameCfg::BtnMissionTier && first->reviveLevel == 0 && Calculation::I().AllMines().size() < 2) return;
        for (int i = 0; i < 4; i++) {
            auto cur = ms.GetCurMission();
            if (!cur) return;
            auto row = DataCache::Find<TableMission>(cur->missionId);
            switch (MissionType(row->Type)) {
            case MissionType::OpenResearchPage: case MissionType::OpenCollagePage: case MissionType::GoShop: ms.UpdateTask(MissionType(row->Type), -1, 1); break;
            case MissionType::GetADIdleCash: case MissionType::UseAllCollect: if (film()) ms.UpdateTask(MissionType(row->Type), -1, 1); break;
            default: break;
            }
            if (cur->missionState != MissionState::HaveInHand) return;
            book("missions", [&] { NetUtils::ReceiveTaskReward(cur->missionId); });
            if (cur->missionState != MissionState::Finish) return;
            uses["missions"]++;
        }
    }
    void shopping() {
        auto& shop = comp<CompShop>();
        if (!GuideMgr::I().CheckFuncOpen(FuncType::Shop)) return;
        if (shop.curChestInfo && !shop.curChestInfo->sell && GuideMgr::I().CheckFuncOpen(FuncType::Skin)) {
            auto row = DataCache::Find<TableShopDaliyChest>(shop.curChestInfo->itemId);
            if (row && row->SuperCashCost + 60 <= gems()) book("daily outfit chest", [&] { NetUtils::BuyItem(ItemType::RandomChest, shop.curChestInfo->itemId, BuyType::SuperCash); });
        }
        for (auto& o : shop.curBoostInfos) {
            auto row = DataCache::Find<TableBoostItem>(o->itemId);
            if (!o->sell && row && row->Price * 2.5 <= gems()) book("boost offers", [&] { NetUtils::BuyItem(ItemType::OnlineBoost, o->itemId, BuyType::SuperCash); });
        }
        if (gems() > 1200 && MapLogic::GetMapType(mineId) == MapType::Normal) book("paydays", [&] { NetUtils::BuyItem(ItemType::InstantCash, 60005, BuyType::SuperCash); });
    }
    void collect() {
        lastCollect = DateTime::now();
        for (auto& m : map().mapList) if (!m->areaList.empty())
            for (auto& a : m->areaList) if (a->storeCash > 0) NetUtils::CollectCash(CollectType::SingleArea, a->mineId, O("films") > 0, 0);
    }
    void randomEvent() {
        if (!wantEvent) return;
        wantEvent = false;
        auto& ev = comp<CompRandomEvents>();
        auto first = map().GetAreaInfo(GameCfg::FirstMineId);
        if (first->tier < GameCfg::RandomEventUnlock && first->reviveLevel == 0) return;
        auto list = ev.eventDay < 3 ? ev.GetDailyEventList() : ev.GetRandomEventList();
        if (list.empty()) return;
        auto row = DataCache::Find<TableRandomEvent>(list[0].eventId);
        if (!row) return;
        uses["random events"]++;
        double invest = 0;
        switch (RandomEventType(row->Type)) {
        case RandomEventType::WartchAd: if (!film()) return; NetUtils::AdBoost(mineId, AdBoostTargetType::SingleArea); break;
        case RandomEventType::AreaLevelUp: if (!film()) return; book("level rewards", [&] { NetUtils::AreaUpgrade(mineId, row->LevelNum, AreaType(row->Parameter), row->Parameter == 1 ? area()->tier : 1, false); }); break;
        case RandomEventType::Invest:
            for (auto& r : DataCache::GetTable<TableInvest>()) if (gems() >= r.Min && (r.Max < 0 || gems() < r.Max)) {
                if (gems() < r.Cost) return;
                book("investor", [&] { comp<CompCash>().Reduce(CashType::SuperCash, r.Cost); }); invest = r.Reward; break;
            }
            break;
        case RandomEventType::Normal: {
            auto& rows = DataCache::GetTable<TableNormalEvent>();
            auto& n = rows[size_t(Util::RandomInt(0, int(rows.size())))];
            double i = Calculation::I().Current().idlePerSecond;
            if (n.Item > 0) book("random events", [&] { comp<CompBag>().AddReward(n.Item, n.ItemNum); });
            else if (n.Num > 0) comp<CompCash>().Add(cashType(), i * n.Num);
            else comp<CompCash>().Reduce(cashType(), i * -n.Num);
            break;
        }
        default: if (!film()) return;
        }
        NetUtils::FinishRandomEvent(row->EventID, invest);
    }

    // One purchase; the seconds until the next one, 0 when it bought.
    double step() {
        saving = 0;
        if (tryTier() || tryNewPlaces() || tryRevive()) return 0;
        auto plan = saving > 0 ? Plan{saving, {}} : nextManager();
        if (saving <= 0 && (!plan.buy || plan.price > std::max(cash(), 20 * income()))) plan = bestUpgrade();
        if (plan.buy && plan.price <= cash()) {
            double before = cash();
            plan.buy();
            if (cash() < before || plan.price <= 0) return 0;
        }
        if (plan.price <= 0) return 1e9; // all at the top
        return income() > 0 ? std::clamp((plan.price - cash()) / income(), 0.1, 1e9) : 1e9;
    }

    // The mainland run, the fair
    int landGoal = 0;
    bool wantLand() {
        if (O("land") <= 0 || !map().CheckMainlandOpen()) return false;
        return true;
    }
    int nextLandMine() {
        if (map().curBlockArea) return map().curBlockArea->mineId;
        for (auto& row : DataCache::GetTable<TableBlock>()) if (!map().GetBlockInfo(row.BlockId) && row.Open && map().GetAllStar() >= row.CostStar) NetUtils::UnlockMap(UnlockType::Block, row.BlockId, BuyType::Cash);
        for (auto& b : map().blockList) for (auto d : {DifficultyType::Normal, DifficultyType::Hard}) if (!map().CheckDifficultyUnlock(b->blockId, d)) { NetUtils::UnlockMap(UnlockType::BlockAreaDifficulty, b->blockId, d); break; }
        for (auto& b : map().blockList) for (auto& m : b->areaList) if (m->state != LockState::Success && map().CheckDifficultyUnlock(b->blockId, DifficultyType(MapLogic::GetMineConfig(m->mineId)->DifficultyType))) return m->mineId;
        for (auto& row : DataCache::GetTable<TableMine>()) {
            if (row.BlockId <= 0 || map().GetBlockAreaInfo(row.MineId) || !map().GetBlockInfo(row.BlockId)) continue;
            if (row.UnlockCostValue > comp<CompCash>().GetCash(row.UnlockCostType)) continue;
            NetUtils::UnlockMap(UnlockType::BlockArea, row.MineId, BuyType::Cash);
            if (map().GetBlockAreaInfo(row.MineId)) return row.MineId;
        }
        return 0;
    }
    std::map<int,double> fairPlay; std::map<int,int> fairTasks; DateTime landStart; double landPlay = 0;
    void endLand() {
        if (!map().curBlockArea) return;
        int id = map().curBlockArea->mineId;
        auto before = comp<CompCash>().GetCash(CashType::GreenDiamond);
        (void)before;
        if (int(map().finishedBlockTasks.size()) < 10) { // level the top tier as asked
            return;
        }
        // end needs the top tier at the level
        auto top = map().GetAreaTierInfo(map().curBlockArea, AreaType::Miner, map().curBlockArea->tier);
        while (top->level < 10) { double c = cash(); NetUtils::AreaUpgrade(id, 1, AreaType::Miner, top->tier, true); if (cash() == c) return; }
        int deep = map().curBlockArea->tier;
        NetUtils::EndMap(id);
        if (map().curBlockArea) return;
        mineId = map().curAreaId;
        uses["land mines"]++;
        tell("LAND MINE " + std::to_string(id) + " done, t" + std::to_string(deep) + " " + std::to_string(int(landPlay / 60)) + "m, E" + mini(comp<CompCash>().GetCash(30001)) + " S" + mini(comp<CompCash>().GetCash(30002)) + " R" + mini(comp<CompCash>().GetCash(30003)));
        landPlay = 0;
        supers();
    }

    // Where is most to do? The newest mine of each planet, the mainland, the fair.
    std::vector<int> places() {
        std::vector<int> out;
        for (auto& m : map().mapList) if (!m->areaList.empty()) out.insert(out.begin(), m->areaList.back()->mineId);
        auto& act = comp<CompActivity>();
        auto st = act.GetActivityState();
        if (st == ActivityState::CanOpen) { NetUtils::StartActivity(act.curActivity->id); if (act.curActivity->state == ActivityState::Running) uses["fairs entered"]++; }
        if (act.curActivity && act.curActivity->state == ActivityState::Running) out.push_back(ActivityLogic::ActivityMineId);
        if (wantLand()) if (int id = nextLandMine()) out.push_back(id);
        // older mines that are not through yet
        for (auto& m : map().mapList) for (size_t i = m->areaList.size(); i-- > 0;) if (i + 1 < m->areaList.size() && m->areaList[i]->reviveLevel < 5) out.push_back(m->areaList[i]->mineId);
        return out;
    }
    size_t place = 0;

    void session(double seconds) {
        auto begin = DateTime::now();
        NetUtils::AccountLogin("life");
        auto list = places();
        place = 0;
        mineId = map().curAreaId;
        NetUtils::EnterMap(mineId);
        lastCollect = DateTime::min();
        chores();
        int dry = 0;
        while (spent(begin) < seconds) {
            chores(), randomEvent(), useSkills();
            double wait = step();
            if (map().curBlockArea && mineId == map().curBlockArea->mineId) { landPlay += wait <= 0 ? 0.5 : std::min(wait, 20.0); endLand(); }
            if (MapLogic::GetMapType(mineId) == MapType::Activity) {
                fairPlay[mineId] += wait <= 0 ? 0.5 : std::min(wait, 20.0);
                if (int n = int(map().finishedActivityTasks.size()); n != fairTasks[mineId]) fairTasks[mineId] = n, tell("FAIR tasks " + std::to_string(n) + " after " + std::to_string(int(fairPlay[mineId] / 60)) + "m");
            }
            if (wait <= 0) { dry = 0; pass(0.5, true); continue; }
            if (wait > O("patience")) { // look elsewhere
                list = places();
                if (dry < int(list.size())) {
                    place = (place + 1) % list.size();
                    enter(list[place]);
                    dry++;
                    pass(4, true);
                    continue;
                }
                // nothing anywhere: wait
                bored += 20;
                dry = 0;
                pass(20, false);
                continue;
            }
            if (wait > 15) slow += std::min(wait, 20.0);
            pass(std::min(wait, 20.0), false);
        }
        // last: leave in the best mine
        enter(places()[0]);
        LocalData::Flush();
    }
    void daily(int day) {
        auto& w = comp<CompCash>();
        int mines = 0, rev = 0;
        for (auto& m : map().mapList) for (auto& a : m->areaList) mines++, rev += a->reviveLevel;
        printf("== day %2d: played %4.0f min, nothing to buy %3.0f min, slow %3.0f min, films %3d | gems %5.0f | mines %2d revives %2d | research %3d/%3d/%3d/%3d | supers %2zu stars %d pieces %zu | Gold %s Ice %s Fire %s Dawn %s\n", day, playTime / 60, bored / 60, slow / 60, filmsDay, gems(), mines, rev,
               researchLevels(1), researchLevels(2), researchLevels(3), researchLevels(4), map().superBossList.size(), map().GetAllStar(), comp<CompExhibits>().collages.size(),
               mini(w.GetCash(10001)).c_str(), mini(w.GetCash(10002)).c_str(), mini(w.GetCash(10003)).c_str(), mini(w.GetCash(10004)).c_str());
        if (O("missions") > 0) for (auto& m : comp<CompMission>().missionList) { auto r = DataCache::Find<TableMission>(m->missionId); printf("    mission %d type %d par %d: %s of %d state %d\n", r->MissionId, r->Type, r->Parameter, mini(m->num).c_str(), r->Num, int(m->missionState)); }
        playTime = bored = slow = 0; filmsDay = 0;
    }
};
} // namespace

int main(int argc, char** argv) {
    double days = argc > 1 ? atof(argv[1]) : 3;
    std::string assets = SOURCE_DIR "/assets/data";
    for (int i = 2; i < argc; i++) {
        std::string a = argv[i]; auto at = a.find('=');
        if (a.substr(0, at) == "data") assets = a.substr(at + 1);
        else opt[a.substr(0, at)] = atof(a.c_str() + at + 1);
    }
    char dir[] = "/tmp/lifeXXXXXX";
    Files::setAssetDir(BUILD_DIR "/assets");
    Files::setDataDir(mkdtemp(dir));
    Clock::set(DateTime::local(2026, 12, 25, 8));
    Util::Seed(uint32_t(O("seed")));
    DataCache::Init(assets);
    Upward::Set(&up);
    NetUtils::AccountLogin("life");
    start = DateTime::now();
    if (days == 0) {
        comp<CompResearch>().AddResearchBuyCount(40001, 3000);
        comp<CompCash>().Clear(10001, 5);
        NetUtils::BuyItem(ItemType::ResearchPoint, 50110, BuyType::Cash);
        printf("gold %g points %g\n", comp<CompCash>().GetCash(10001), comp<CompCash>().GetCash(40001));
        comp<CompCash>().Clear(10001, 1e60);
        for (int id = 4002; id <= 4005; id++) NetUtils::UnlockMap(UnlockType::Area, id, BuyType::Cash);
        for (int id = 4001; id <= 4005; id++) printf("%d income %gx\n", id, double(MainUIPanelDate::CreateMineInfo(id).income));
        return 0;
    }
    Player p;
    if (days < 0.5) { p.session(days * 86400); p.daily(1); }
    else for (int day = 1; day <= days; day++) {
        auto morning = DateTime::local(2026, 12, 25, 8).addSeconds((day - 1) * 86400.0);
        for (int s = 0; s < O("perday"); s++) {
            auto at = morning.addSeconds(s * 50400 / std::max(O("perday") - 1, 1.0));
            if (at > DateTime::now()) Clock::set(at);
            p.session(day == 1 && s == 0 ? O("first") : O("session"));
        }
        p.daily(day);
    }
    auto print = [](const char* title, auto& m) { printf("%s:", title); for (auto& [k, v] : m) printf(" %s %.0f;", k.c_str(), v); printf("\n"); };
    print("gems earned", gemsIn); print("gems spent", gemsOut); print("did", uses);
    printf("left in bag:"); for (auto& s : comp<CompBag>().items) printf(" %d x%d", s->id, s->num); printf("\n");
    std::string rm = std::string("rm -rf ") + dir; return system(rm.c_str()) != 0;
}
