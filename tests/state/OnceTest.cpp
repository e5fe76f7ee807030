/*
 * Checks that whatever is won is in the save at once, outlives a killed game and is not paid
 * twice. belongings() puts all that counts as won into one text, and kill() saves and restarts
 * from that save. The big test runs a table of rewards through the same course, comparing that
 * text before the claim, after it, after a kill, after some play and after a second claim. The
 * other tests cover what is paid or saved without a direct request: mission progress, an
 * investor's return and an event that ended meanwhile.
 */
#include "SameSave.h"
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/Tables.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/requests/ResearchRequests.h"
#include "state/requests/ShopRequests.h"

// Whatever the player wins or buys is his from the tap on: also when the game is killed before any window has shown it.
struct OnceTest : Session {
    // Stands in for the screen: it reports the game view on top and a working network, so neither
    // holds anything back.
    struct InMine : Heard {
        UIId GetTopShownUI() override { return UIId::Game; }
        bool NetAvailable() override { return true; }
    } screen;
    OnceTest() {
        Upward::Set(&screen);
        openAllFeatures();
    }
    // The screen is destroyed before the base class is, so the base's own listener must be back in
    // place by then.
    ~OnceTest() override { Upward::Set(&up); }

    // Power gone right after the request: only the save remains.
    static void kill() {
        // Writes the save first, so what is tested is whether the save holds the prize, not
        // whether it was written in time.
        LocalData::ForceSave();
        restart(saved());
    }
    // All that can be won.
    static std::string belongings() {
        // Plain json sorts its keys, unlike the ordered kind, so the order of the fields in the
        // save has no influence.
        auto save = nlohmann::json::parse(LocalData::GetUser().Extra->ToJson());
        nlohmann::json all;
        for (auto part : {"CompCash", "CompBag", "CompSkin", "CompExhibits"}) all[part] = save[part];
        // Without super managers the key "managers" is missing altogether; the first push_back
        // turns the empty value into a list.
        for (auto& boss : comp<CompMap>().superBossList) all["managers"].push_back(boss->id);
        // Cash waiting in a mine is left out on purpose: it counts as won only once it is
        // collected.
        for (auto& area : comp<CompMap>().AllAreas())
            all["mines"][std::to_string(area->mineId)] = {
                {"badges", area->badgeNormalList.size()}, {"film", area->adBoostTimeLast}, {"stars", area->reviveLevel}};
        return all.dump();
    }
    static Ref<AreaInfo> mine() { return comp<CompMap>().GetAreaInfo(Mine); }
    // Opens one tier after another and does nothing if the mine is already that far. The loop ends
    // only when the tier is reached, so the requests must succeed.
    static void openTiers(int mineId, int last) {
        while (comp<CompMap>().GetAreaInfo(mineId)->tier < last)
            NetUtils::UnlockTier(mineId, comp<CompMap>().GetAreaInfo(mineId)->tier + 1, BuyType::WatchAd, true);
    }
    static constexpr int Mine = GameCfg::FirstMineId, Land = 11001;
    // The column passed in also settles which table is meant. The table needs at least one row.
    template <class Row> static int firstId(int Row::*id) { return DataCache::GetTable<Row>()[0].*id; }
    static int itemOf(ItemType type) {
        // Items with a negative duration are passed over. The result is used directly, so a
        // fitting row must exist.
        return DataCache::GetTableData<TableItem>([&](auto& row) { return row.ItemType == int(type) && row.Duration >= 0; })->Id;
    }
    // Emptying the stock first leaves exactly one item, so a second use finds nothing to use up.
    static void holdOne(int id) { // whatever was won before
        comp<CompBag>().Reduce(id, comp<CompBag>().GetItemCount(id));
        comp<CompBag>().Add(id, 1, false);
    }
    static int meetingWith(RandomEventType who) {
        return DataCache::GetTableData<TableRandomEvent>([&](auto& row) { return row.Type == int(who); })->EventID;
    }
};

TEST_F(OnceTest, EveryRewardOutlivesTheGameAndComesOnce) {
    // Looks the shop up at each call instead of holding on to it, because the game is restarted
    // between the rows and within them.
    auto shop = []() -> CompShop& { return comp<CompShop>(); };
    auto nothing = [] {};
    struct Reward {
        const char* name;
        // prepare sets the scene, take claims. They run long after the table is built, but the
        // mission's id is captured while building it, so the second claim names the same mission
        // even when another has become current.
        std::function<void()> prepare, take;
        bool again = false; // may be taken as often as it can be paid for
    } rewards[] = {
        {"sign-in", nothing, [] { NetUtils::SignIn(1); }},
        {"daily gems", nothing, [] { NetUtils::GetDailySuperCashReward(1); }},
        {"mission", [] { comp<CompMission>().GetCurMission()->missionState = MissionState::HaveInHand; },
         [id = comp<CompMission>().GetCurMission()->missionId] { NetUtils::ReceiveTaskReward(id); }},
        {"gift code", nothing, [] { NetUtils::UseCodeReward(firstId(&TableExchangeCode::Id)); }},
        {"rating", nothing, [] { NetUtils::LikeGame(ScorePopPos{}); }},
        {"gems", nothing, [] { NetUtils::BuyGoods(ShopGoodsType::SuperCash, firstId(&TableGoodsSuperCash::ID)); }, true},
        {"month card", nothing, [] { NetUtils::BuyGoods(ShopGoodsType::MonthGoods, firstId(&TableMonthGoods::Id)); }},
        {"month card's gems", nothing, [] { NetUtils::GetMonthGoodsReward(firstId(&TableMonthGoods::Id)); }},
        {"package", nothing, [] { NetUtils::BuyGoods(ShopGoodsType::ActivityGoods, firstId(&TableGoodsPackage::Id)); }},
        {"boost", nothing,
         [shop] { NetUtils::BuyItem(ItemType::OnlineBoost, shop().curBoostInfos[0]->itemId, BuyType::SuperCash); }},
        {"daily chest", nothing,
         [shop] { NetUtils::BuyItem(ItemType::RandomChest, shop().curChestInfo->itemId, BuyType::SuperCash); }},
        {"mystery boost", nothing,
         [] { NetUtils::BuyItem(ItemType::RandomBoost, itemOf(ItemType::RandomBoost), BuyType::SuperCash); }, true},
        {"instant cash", [] { openTiers(Mine, 1); },
         [] {
             // Entering belongs to the claim, so the cash is bought in this mine wherever the rows
             // before have left the player.
             NetUtils::EnterMap(Mine);
             NetUtils::BuyItem(ItemType::InstantCash, DataCache::GetTable<TableShopInstantCash>()[0].GoodsId, BuyType::SuperCash);
         },
         true},
        {"outfits", [] { comp<CompBag>().Add(itemOf(ItemType::Chest), 1, false); },
         [] { NetUtils::UseItem(itemOf(ItemType::Chest), 1); }, true},
        {"expedition",
         [] {
             // Asks for offers, starts the first and lets 20 hours pass, so that only finishing it
             // remains to be tested.
             NetUtils::OpeExplore(OpeExploreType::Request, 0);
             NetUtils::OpeExplore(OpeExploreType::Start, comp<CompExplore>().randomExploreLists[0]->exploreId);
             Clock::advance(20 * 3600);
         },
         [] {
             // On the second claim no expedition is under way; 0 is sent then instead of reading
             // an id from nothing.
             auto current = comp<CompExplore>().curExploreInfo;
             NetUtils::OpeExplore(OpeExploreType::Finish, current ? current->id : 0);
         }},
        {"piece of an exhibit", [] { openTiers(Mine, 4); }, [] { NetUtils::GetCollage(firstId(&TableCollage::CollectionID)); }},
        {"shopper", [] { comp<CompRandomEvents>().ChooseEvent(meetingWith(RandomEventType::Shopper)); },
         [] { NetUtils::FinishRandomEvent(meetingWith(RandomEventType::Shopper)); }},
        {"super manager", nothing, [] { NetUtils::UnlockSuperBoss(false); }, true},
        {"idle income", [] { mine()->storeCash = 500; }, [] { NetUtils::CollectCash(CollectType::SingleArea, Mine, false, 0); }},
        {"idle income of a planet", [] { mine()->storeCash = 500; },
         [] { NetUtils::CollectCash(CollectType::SingleMap, MapLogic::GetMineConfig(Mine)->MapId, true, 0); }},
        {"a film's boost", nothing, [] { NetUtils::AdBoost(Mine, AdBoostTargetType::SingleArea); }, true},
        {"barrier",
         [] {
             // Stops at tier 5, where the barrier before tier 6 is, and finishes its work
             // beforehand. The claim is the clearing alone.
             openTiers(Mine, 5);
             NetUtils::OpeBarrier(OpeBarrierType::Finish, Mine, 6, true);
         },
         [] { NetUtils::OpeBarrier(OpeBarrierType::Clear, Mine, 6, false); }},
        {"badge", [] { openTiers(Mine, 9); }, [] { NetUtils::UnlockTier(Mine, 10, BuyType::WatchAd, true); }},
        {"gems of a big level", nothing, [] { NetUtils::AreaUpgrade(Mine, 60, AreaType::Miner, 1, false); }, true},
        {"instant cash from the bag", [] { holdOne(itemOf(ItemType::InstantCash)); },
         [] {
             // Entered again for the same reason as with the bought instant cash.
             NetUtils::EnterMap(Mine);
             NetUtils::UseItem(itemOf(ItemType::InstantCash), 1);
         }},
        {"boost from the bag", [] { holdOne(itemOf(ItemType::OnlineBoost)); },
         [] { NetUtils::UseItem(itemOf(ItemType::OnlineBoost), 1); }},
        {"points of a reset page",
         [] {
             // Sets 50 points and spends some on the first research, so that the reset has
             // something to give back.
             comp<CompCash>().Clear(CashType::ReseachPointGold, 50);
             NetUtils::UnlockResearchPoint(firstId(&TableResearch::researchId));
         },
         [] { NetUtils::ResetResearch(int(CashType::ReseachPointGold)); }},
        {"revived mine", [] { comp<CompCash>().Clear(CashType::Gold, Calculation::I().ReviveCost(Mine)); },
         [] { NetUtils::Revive(Mine); }},
        {"task of the mainland",
         [] {
             // Unlocking and entering are preparation. The claim opens tiers up to 3, which
             // fulfils a task there; claimed again, it finds the tiers open and does nothing.
             comp<CompCash>().Clear(CashType::Gold, 1e30);
             NetUtils::UnlockMap(UnlockType::Map, MapLogic::GetMainlandMapId(), BuyType::Cash);
             NetUtils::EnterMap(Land);
         },
         [] { openTiers(Land, 3); }},
    };
    // The rows share one game and lean on their order: the mine is opened to tiers 1, 4, 5 and 9
    // in turn, and the badge row then opens the 10th. A row that went further earlier would leave
    // nothing for those after it.
    for (auto& reward : rewards) {
        SCOPED_TRACE(reward.name);
        // Refilled for each row, so that earlier purchases cannot make a later one fail.
        for (auto type : {CashType::SuperCash, CashType::GreenDiamond}) comp<CompCash>().Clear(int(type), 1e5);
        reward.prepare();
        // The first restart shows that the prepared state is itself in the save, and it clears
        // away what earlier rows left on the screen.
        kill();
        if (std::string(reward.name) == "shopper") reward.prepare(); // an offer ends with the game
        auto before = belongings();
        reward.take();
        auto won = belongings();
        // Without this a claim that was refused would pass all the checks below, since nothing
        // would have changed.
        EXPECT_FALSE(sameSave(before, won)) << "it pays";
        kill();
        EXPECT_TRUE(sameSave(won, belongings()));
        // Gives windows and effects time to appear. They may show the prize but must not add it a
        // second time.
        run(3);
        EXPECT_TRUE(sameSave(won, belongings())) << "what shows it pays nothing";
        // Rows marked so would rightly pay again. The others must not: the revived mine, for one,
        // was given the gold for a single revival.
        if (reward.again) continue;
        reward.take();
        EXPECT_TRUE(sameSave(won, belongings())) << "once only";
    }
}

// What a window reports, such as a page that was opened, is no request.
TEST_F(OnceTest, TheProgressOfAMissionIsSavedWhoeverReportsIt) {
    run(3);
    auto mission = comp<CompMission>().GetCurMission();
    auto row = DataCache::Find<TableMission>(mission->missionId);
    // Reports the mission's own type and parameter with its full number, so one call completes it.
    comp<CompMission>().UpdateTask(MissionType(row->Type), row->Parameter, row->Num);
    ASSERT_EQ(mission->missionState, MissionState::HaveInHand);
    // Here the save is not forced, unlike in kill(): a little running time must be enough for the
    // progress to be written.
    run(2);
    restart(saved());
    EXPECT_EQ(comp<CompMission>().GetCurMission()->missionState, MissionState::HaveInHand);
}

// The start is set to 100 gems so the sums are exact. If an offer cost 30 and returned 50, the
// gems would go to 70 and then to 120, and stay there.
TEST_F(OnceTest, AnInvestorPaysBackOnceAlsoAfterAPowerCut) {
    auto gems = [] { return comp<CompCash>().GetCash(CashType::SuperCash); };
    int investor = meetingWith(RandomEventType::Invest);
    comp<CompCash>().Clear(CashType::SuperCash, 100);
    // The offer is copied, because its cost and reward are still needed after the restarts.
    auto offer = *comp<CompRandomEvents>().ChooseEvent(investor)->invest;
    NetUtils::FinishRandomEvent(investor);
    kill();
    EXPECT_EQ(gems(), 100 - offer.Cost);
    Clock::advance(86400);
    // The first round pays out after a day has passed; the other two show that a further kill
    // brings no second payment.
    for (int i = 0; i < 3; i++) {
        kill();
        run(5);
        EXPECT_EQ(gems(), 100 - offer.Cost + offer.Reward);
    }
}

TEST_F(OnceTest, AnEventThatEndsWhileThePlayerIsAwayPaysItsTasksOnce) {
    GuideMgr::I().SetFuncOpen(FuncType::Activity);
    comp<CompActivity>().RefreshActivity();
    NetUtils::StartActivity(comp<CompActivity>().curActivity->id);
    QEventMgr::I().Update();
    // Copied as well, since its id and closing time are used after the event itself is over.
    auto event = *ActivityLogic::FirstActivity();
    // Marks the tasks as finished without collecting for them, so their rewards are still owed
    // when the event closes.
    for (auto task : ActivityLogic::GetActivityTasks(event.id)) comp<CompMap>().finishedActivityTasks.push_back(task->TaskId);
    auto before = belongings();
    // Saved while the event still runs. Only then does the clock jump to an hour past its end, so
    // the closing is first met on the restart.
    LocalData::ForceSave();
    Clock::set(event.closeTime.addSeconds(3600));
    restart(saved());
    auto won = belongings();
    EXPECT_FALSE(sameSave(before, won)) << "it pays";
    kill();
    EXPECT_TRUE(sameSave(won, belongings()));
    // Claiming afterwards, with either value of the flag, must add nothing to what the restart has
    // paid.
    NetUtils::GetActivityReward(event.id, true);
    NetUtils::GetActivityReward(event.id, false);
    run(3);
    EXPECT_TRUE(sameSave(won, belongings()));
}
