/*
 * Tests what idle income, boosts, month cards and daily gifts do when time passes in play, in
 * sleep or with the game closed, and when the clock or the time zone changes meanwhile. The
 * fixture leaves one mine to its managers; a test notes a counter, moves the clock, lets the game
 * notice through frame, run or restart, and compares. Moving the clock pays nothing by itself, so
 * such a call, or a direct CalculateIdleCash, must come before the counter is read. A restart goes
 * on from a save, so tests save first and fetch components again afterwards.
 */
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/GiftRows.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/MeetingRows.h"
#include "rules/BoostLogic.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/MineAdsLogic.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/requests/ShopRequests.h"

// Time away is paid once, whatever way the player was away and whatever the clock did.
struct TimeTest : Session {
    static constexpr int Mine = 4001;
    static constexpr double Hour = 3600, Day = 24 * Hour;
    // Bound when the fixture is built. Tests that restart the game ask comp<CompMap>() again
    // instead of going through this reference.
    CompMap& map = comp<CompMap>();

    // A mine with idle income that isn't the one being played.
    TimeTest() {
        for (int tier = 1; tier <= 3; tier++) NetUtils::UnlockTier(Mine, tier, BuyType::WatchAd, false);
        auto hire = [](AreaType type, int tier) {
            // The gold is put back to the same sum before each purchase, so the price of one
            // manager can't make the next one unaffordable.
            comp<CompCash>().Clear(CashType::Gold, 1e9);
            NetUtils::BuyManager(Mine, type, tier);
        };
        for (int tier = 1; tier <= 3; tier++) hire(AreaType::Miner, tier);
        hire(AreaType::Elevator, 1);
        hire(AreaType::Warehouse, 1);
        // With no mine current, Mine is left to its managers. The calculation that follows settles
        // what has passed so far, so that a test measures from here.
        Calculation::I().currentMineId = 0;
        LocalData::GetUser().Extra->CalculateIdleCash(0);
    }
    double perSecond() { return Calculation::I().GetMineIdleCashPerSecond(comp<CompMap>().GetAreaInfo(Mine)); }
    // storeSeconds counts the time paid, storeCash what that time brought, boosts included. Both
    // are looked up anew at each call and so can be compared across a restart.
    static int64_t paid() { return comp<CompMap>().GetAreaInfo(Mine)->storeSeconds; }
    static double stored() { return comp<CompMap>().GetAreaInfo(Mine)->storeCash; }
    // Puts a boost straight into the bag, running from the present clock time, and hands the list
    // to Calculation at once. A test that needs the plain rate has to read perSecond before this
    // call.
    void useBoost(int times, double seconds) {
        auto boost = std::make_shared<UsingBoostInfo>();
        boost->effectType = BoostEffectType::All;
        boost->boostTimes = times;
        boost->parseToNew = 1;
        boost->startTime = DateTime::now();
        boost->timeLast = seconds;
        comp<CompBag>().usingItems.push_back(boost);
        Calculation::I().UpdateUsingItems(comp<CompBag>().usingItems);
    }
    static int invest() { // returns what the investor promises; 0: she doesn't ask
        const int investor = DataCache::GetTableData<TableRandomEvent>([](auto& row) {
                                 return row.Type == int(RandomEventType::Invest);
                             })->EventID;
        // The gems are set before the offer is accepted. gemsAfter notes its own starting balance
        // later, so nothing that happens to them in here counts as a payment.
        comp<CompCash>().Clear(CashType::SuperCash, 100);
        auto* offer = comp<CompRandomEvents>().ChooseEvent(investor)->invest;
        if (offer) NetUtils::FinishRandomEvent(investor);
        return offer ? offer->Reward : 0;
    }
    // Returns the gems gained over one jump of the clock; negative hours set it back. The run(5)
    // that lets the game react adds five seconds of its own, so the times of day in the tests
    // drift slightly past the full hour.
    static double gemsAfter(double hours) {
        auto gems = [] { return comp<CompCash>().GetCash(CashType::SuperCash); };
        const double before = gems();
        Clock::advance(hours * Hour);
        run(5);
        return gems() - before;
    }
};

// Changes the time zone of the whole process while the object lives, then returns to UTC for the
// tests that follow. Offsets in such rules count positive to the west, so "<+04>-4" is four hours
// ahead of UTC. Without tzset the C library might go on with the old zone.
struct InZone {
    explicit InZone(const char* rules) { Set(rules); }
    ~InZone() { Set("UTC"); }
    static void Set(const char* rules) { setenv("TZ", rules, true), tzset(); }
};

TEST_F(TimeTest, EachDayBeginsOnceWhereTheClockIsChangedAtMidnight) {
    // In the first zone the clock goes from 0:00 to 1:00 in March, so that day has no midnight,
    // and from 1:00 back to 0:00 in October, so midnight comes twice. In the second it skips the
    // same hour in September, and in April 24:00 becomes 23:00 again.
    for (auto rules : {"<-01>1<+00>,M3.5.0/0,M10.5.0/1", "<-04>4<-03>,M9.1.6/24,M4.1.6/24"}) {
        InZone zone(rules);
        for (auto month : {1, 7}) // the system answers for an hour that comes twice as it did last
            for (int hour = 0; hour < 366 * 24; hour++) {
                auto now = DateTime::local(2027, 1, 1, 12).addSeconds(hour * Hour);
                // The result isn't needed. The call makes a winter or a summer date the last one
                // the system was asked for, and it has to stand right before GetNextDay, whose
                // answer must not depend on that.
                DateTime::local(2027, month, 1);
                auto next = Util::GetNextDay(now);
                // The second before the next day must still belong to today, and the next day's
                // first moment must not. Together the two checks pin the boundary to the second.
                EXPECT_TRUE(Util::CheckDayDiff(now, next.addSeconds(-1))) << rules << " " << now.toText();
                EXPECT_FALSE(Util::CheckDayDiff(now, next)) << rules << " " << now.toText();
            }
    }
}

TEST_F(TimeTest, WhoFliesEastInTheEveningFindsANewDayWhereHeLands) {
    // The session begins at noon UTC.
    Clock::advance(10.5 * Hour); // half past ten
    reload();
    EXPECT_EQ(LocalData::GetUser().Info.LoginDayNum, 1);
    LocalData::ForceSave();
    // The save was made at 22:30 UTC, which is 2:30 of the next day here. Eight hours later it is
    // 10:30 of that same date, so comparing the two moments in the new zone alone would find no
    // new day.
    InZone east("<+04>-4"); // there it was past midnight
    Clock::advance(8 * Hour);
    restart();
    EXPECT_EQ(LocalData::GetUser().Info.LoginDayNum, 2);
    reload();
    // Loading again on the same day must not count it twice.
    EXPECT_EQ(LocalData::GetUser().Info.LoginDayNum, 2);
}

TEST_F(TimeTest, TheInvestorPaysWhenTheNextDayBeginsWhereverThatIs) {
    up.top = UIId::Game;
    Clock::advance(10 * Hour); // ten in the evening
    frame();
    int promised = invest();
    EXPECT_GT(promised, 0);
    EXPECT_EQ(invest(), 0) << "not before she has paid";
    EXPECT_EQ(gemsAfter(1), 0);
    // The steps go from ten to eleven in the evening and then to one at night; only the second
    // crosses midnight.
    EXPECT_EQ(gemsAfter(2), promised) << "it is past midnight";

    Clock::advance(20 * Hour); // nine in the evening
    frame();
    promised = invest();
    EXPECT_GT(promised, 0);
    InZone east("<+08>-8"); // there it was five in the morning of the next day
    // Ten hours on, it is three in the afternoon of the day that had already begun here when she
    // promised. She still pays, because the promise was made on the evening of the day before by
    // the old zone.
    EXPECT_EQ(gemsAfter(10), promised);

    EXPECT_GT(invest(), 0);
    // A payment is due on the very next day. After two days the promise has lapsed, and it must
    // not keep her from asking again.
    EXPECT_EQ(gemsAfter(2 * 24), 0) << "only tomorrow";
    EXPECT_GT(invest(), 0);
}

TEST_F(TimeTest, TheInvestorPaysWhoseClockWasAheadPastMidnight) {
    up.top = UIId::Game;
    Clock::advance(9 * Hour); // nine in the evening
    // The game has now seen the next day once, at two in the morning, before the promise is made
    // on the evening before it. That early sight of it must not cost the payment when midnight
    // really comes.
    gemsAfter(5);             // here the next day begins
    gemsAfter(-5);            // but the clock was wrong
    const int promised = invest();
    EXPECT_GT(promised, 0);
    EXPECT_EQ(gemsAfter(2.9), 0) << "it is still the same evening";
    EXPECT_EQ(gemsAfter(0.2), promised);
    EXPECT_EQ(gemsAfter(24), 0) << "once";
}

TEST_F(TimeTest, EverySecondIsPaidOnceInPlayAndAway) {
    ASSERT_GT(perSecond(), 0);
    auto before = paid();
    run(100); // in play
    EXPECT_NEAR(paid() - before, 100, 1);
    Clock::advance(2 * Hour); // the game sleeps, then goes on
    frame();
    run(2);
    // 100 seconds in play, 7200 asleep and 2 more in play.
    EXPECT_NEAR(paid() - before, 7302, 1);
    LocalData::ForceSave();
    auto save = saved();
    Clock::advance(3 * Hour + 0.7); // closed
    // The save is from before the three hours, so the restart has to pay them. The second restart
    // uses the save written after that payment and must find nothing left.
    restart(save);
    EXPECT_NEAR(paid() - before, 7302 + 3 * Hour, 2);
    restart(saved()); // again at once: nothing more
    EXPECT_NEAR(paid() - before, 7302 + 3 * Hour, 2);
}

TEST_F(TimeTest, AFractionOfASecondIsKeptForTheNextTime) {
    auto from = map.LastIdleCashCalcTime;
    Clock::advance(3600.7);
    LocalData::GetUser().Extra->CalculateIdleCash(0);
    // 3600.7 seconds have passed but only 3600 are paid. The mark moves by just those, so the
    // remaining 0.7 is counted by the next calculation instead of being lost.
    EXPECT_DOUBLE_EQ(map.LastIdleCashCalcTime - from, 3600);
}

TEST_F(TimeTest, TheRunningMineEarnsOnlyWhereNoWorkersDo) {
    Calculation::I().currentMineId = up.scene = Mine;
    auto before = paid();
    run(30);
    // While the scene runs, its workers earn the money, and idle pay on top would count the time
    // twice. In the hour asleep no worker moves, so there the managers are paid.
    EXPECT_EQ(paid(), before);
    Clock::advance(Hour);
    frame();
    EXPECT_NEAR(paid() - before, Hour, 2);
    EXPECT_EQ(Calculation::I().currentMineId, Mine);
    before = paid();
    // The mine stays the current one, yet no scene runs it any more. Idle pay has to go by the
    // scene, not by currentMineId alone.
    up.scene = 0; // as when a mainland mine has been finished from the map
    run(30);
    EXPECT_NEAR(paid() - before, 30, 2);
    EXPECT_EQ(Calculation::I().currentMineId, Mine);
}

TEST_F(TimeTest, AStretchIsSplitWhereBoostsEnd) {
    double plain = perSecond(), before = stored();
    useBoost(3, 600);
    useBoost(2, 1200); // their factors add up
    Clock::advance(Hour);
    LocalData::GetUser().Extra->CalculateIdleCash(0);
    // For the first 600 seconds both boosts run, 3 + 2 = 5; for the next 600 only the double one;
    // the last 2400 are plain. That makes 6600 seconds' worth, with 20 allowed as tolerance.
    EXPECT_NEAR(stored() - before, plain * (600 * 5 + 600 * 2 + 2400), plain * 20);
    EXPECT_TRUE(comp<CompBag>().usingItems.empty());
}

TEST_F(TimeTest, AMonthCardsGuestWorksToTheEndOfHisMonth) {
    auto card = DataCache::GetTableData<TableMonthGoods>([](auto& row) { return row.RewardType == int(RewardType::SuperBoss); });
    const auto post = AreaType(BossLogic::GetSuperBossAreaType(card->RewardId));
    for (bool closed : {true, false}) {
        SCOPED_TRACE(closed);
        // Measured anew in each round: in the second one it also shows that the guest of the first
        // has left.
        const double plain = perSecond();
        NetUtils::BuyGoods(ShopGoodsType::MonthGoods, card->Id);
        NetUtils::OpeBoss(OpeBossType::Assign, Mine, card->RewardId, post, 1);
        const double withGuest = perSecond();
        ASSERT_GT(withGuest, plain);
        // Goes to one hour before the card runs out. The two hours that follow hold one hour with
        // the guest and one without, and the tolerance is ten seconds of the higher rate.
        Clock::advance(card->Duration - Hour);
        frame();
        const double before = stored();
        LocalData::ForceSave();
        Clock::advance(2 * Hour); // his month ends in the middle
        closed ? restart() : frame();
        EXPECT_NEAR(stored() - before, Hour * (withGuest + plain), 10 * withGuest);
    }
}

TEST_F(TimeTest, ABoostIsPaidAlsoWhenTheClockJumps) {
    double plain = perSecond(), before = stored();
    useBoost(4, 600);
    frame();
    Clock::advance(Hour);
    frame();
    run(2);
    // The boost ended unseen within the jump: 600 seconds at four times the rate and 3000 plain
    // ones give 5400 seconds' worth.
    EXPECT_NEAR(stored() - before, plain * (600 * 4 + 3000), plain * 20);
}

TEST_F(TimeTest, AClockSetBackEarnsNothingTwice) {
    frame();
    auto before = paid();
    Clock::advance(-3 * Hour);
    frame();
    EXPECT_FALSE(map.inPunish);
    // Three hours, in seconds. A step back of this size is reported but doesn't suspend the
    // income.
    EXPECT_EQ(last(up.events), "changeTime:10800");
    run(10);
    EXPECT_EQ(paid(), before);
    Clock::advance(3 * Hour);
    run(10);
    // Ten seconds were played under the wrong clock and ten after it was right again. Neither jump
    // adds anything, and the first ten, unpaid until now, are made up for.
    EXPECT_NEAR(paid() - before, 20, 2);
}

TEST_F(TimeTest, SmallCorrectionsOfTheClockAreNoCheating) {
    run(5);
    up.events.clear();
    auto before = paid();
    Clock::advance(-5);
    run(15);
    // Of the 15 seconds played, the first five run over clock time that was paid already, so ten
    // remain.
    EXPECT_NEAR(paid() - before, 10, 2);
    EXPECT_TRUE(up.events.empty());
}

TEST_F(TimeTest, ABoostLastsItsTimeAlsoUnderAClockSetBack) {
    useBoost(2, Hour);
    auto area = map.GetAreaInfo(Mine);
    MineAdsLogic::AddAdBoostTime(area);
    area->adBoostTimeLast = Hour;
    run(600);
    Clock::advance(-5 * Hour);
    run(1800);
    // 600 + 1800 = 2400 of 3600 seconds are used up, so both boosts still run. The next 1900 make
    // it 4300 and both must be gone; going by the start time alone they would last five hours
    // longer.
    EXPECT_EQ(comp<CompBag>().usingItems.size(), 1u);
    EXPECT_TRUE(area->adBoostAble);
    run(1900);
    EXPECT_TRUE(comp<CompBag>().usingItems.empty());
    EXPECT_FALSE(area->adBoostAble);
}

TEST_F(TimeTest, WhatIsPlayedUnderAClockSetBackCountsOnce) {
    auto mine = [] { return comp<CompMap>().GetAreaInfo(Mine); };
    for (auto [wrong, closed] : {std::pair{-5 * Hour, false}, {-5 * Hour, true}, {-3660 * Day, true}}) {
        SCOPED_TRACE(wrong);
        // Moves the clock with the game open or closed, then enters the mine again so that its
        // workers go on. The lambda mine() looks the area up each time because a restart comes in
        // between.
        auto jump = [&](double seconds) {
            LocalData::ForceSave();
            Clock::advance(seconds);
            closed ? restart() : frame();
            if (closed) ClockCheck::Start();
            NetUtils::EnterMap(Mine);
        };
        up.scene = Mine;
        NetUtils::EnterMap(Mine);
        useBoost(2, Hour);
        useBoost(3, 8 * Hour);
        // This boost has 8 hours less 5, plus 300 seconds, still to go. Under the clock set back
        // five hours its start lies only some minutes ago; under the one set back ten years it is
        // far in the future.
        comp<CompBag>().usingItems[1]->startTime = DateTime::now().addSeconds(300 - 5 * Hour); // a wrong clock gets there
        MineAdsLogic::AddAdBoostTime(mine());
        const double film = MineAdsLogic::CalcAdBoostLeftTime(*mine());
        run(600);
        const auto before = paid();
        jump(wrong);
        run(900);
        jump(-wrong);
        ASSERT_EQ(comp<CompBag>().usingItems.size(), 2u);
        // 600 seconds were played before the jump and 900 under the wrong clock. All the boosts
        // must have lost exactly these 1500, whatever the clock showed.
        EXPECT_NEAR(BoostLogic::CalcLeftTime(*comp<CompBag>().usingItems[0]), Hour - 1500, 10);
        EXPECT_NEAR(BoostLogic::CalcLeftTime(*comp<CompBag>().usingItems[1]), 3 * Hour + 300 - 1500, 10);
        EXPECT_NEAR(MineAdsLogic::CalcAdBoostLeftTime(*mine()), film - 1500, 10);
        EXPECT_NEAR(paid(), before, 10) << "its workers were there";
        // The next case starts with an empty bag and no film boost.
        comp<CompBag>().usingItems.clear();
        mine()->adBoostAble = false;
    }
}

// However wrong the clock was in between: once it is right again, every second lived has been paid once.
TEST_F(TimeTest, WhateverTheClockDidTheSumPaidIsTheTimeLived) {
    enum Way { Played, Closed, Slept };
    struct Stage {
        // An offset from the true time, not a jump: the clock moves only by the difference to the
        // stage before.
        double error; // of the clock while it lasts
        double hours;
        Way way;
    };
    struct Journey {
        const char* name;
        std::vector<Stage> stages;
    } journeys[] = {
        {"a right clock", {{0, 5, Closed}, {0, 30, Slept}, {0, 100, Closed}}},
        {"2016 for a moment", {{-3660 * Day, 0.1, Closed}, {0, 1, Closed}}},
        {"2016 again and again",
         {{-3660 * Day, 1, Closed}, {0, 1, Closed}, {-3660 * Day, 1, Played}, {0, 10, Closed}, {-10 * Day, 1, Closed}}},
        {"2016 for weeks", {{-3660 * Day, 50, Closed}, {-3660 * Day, 50, Slept}, {-3660 * Day, 100, Closed}, {0, 10, Slept}}},
        {"2030 for a moment", {{2 * Day, 1, Closed}, {0, 100, Closed}}},
        {"an hour forth and back", {{Hour, 0.1, Slept}, {0, 0.1, Slept}, {Hour, 0.1, Closed}, {0, 0.1, Closed}, {0, 10, Closed}}},
        {"a night behind", {{-8 * Hour, 20, Closed}, {0, 1, Slept}}},
        {"two days behind", {{-2 * Day, 20, Closed}, {-2 * Day, 40, Slept}, {0, 1, Closed}}},
    };
    for (auto& journey : journeys) {
        SCOPED_TRACE(journey.name);
        auto before = paid();
        double lived = 0, error = 0;
        // Each journey ends with an hour under a right clock, since only then does the sum have to
        // be correct.
        journey.stages.push_back({0, 1, Closed});
        for (auto& stage : journey.stages) {
            double seconds = stage.hours * Hour;
            LocalData::ForceSave();
            // In "a night behind" the clock moves 20 - 8 = 12 hours, then 1 + 8 = 9, then 1. That
            // is 22 hours, just as many as were lived.
            Clock::advance(stage.error - error + seconds);
            // A step back of a day or more would stop an open game until the next login, so such a
            // stage is done with a restart even if it says Slept.
            if (stage.way == Slept && stage.error - error + seconds > -Day) frame();
            else restart();
            if (stage.way == Played) run(60);
            lived += seconds + (stage.way == Played) * 60;
            error = stage.error;
        }
        run(2);
        EXPECT_NEAR(paid() - before, lived, 10);
    }
}

TEST_F(TimeTest, AWrongCalendarCostsNoBoostAndNoCard) {
    useBoost(2, Day);
    int card = DataCache::GetTable<TableMonthGoods>()[0].Id;
    NetUtils::BuyGoods(ShopGoodsType::MonthGoods, card);
    Clock::advance(Hour);
    // Copied before the jumps, since the restarts load the card's record anew.
    auto bought = comp<CompShop>().GetBuyMonthGoodsInfo(card)->buyTime;
    for (double wrong : {-3660 * Day, -5 * Hour}) {
        SCOPED_TRACE(wrong);
        for (double jump : {wrong, -wrong}) {
            LocalData::ForceSave();
            Clock::advance(jump);
            restart();
            run(2);
        }
        ASSERT_EQ(comp<CompBag>().usingItems.size(), 1u);
        // Only the first hour counts, apart from the two seconds played after each of the jumps.
        EXPECT_NEAR(BoostLogic::CalcLeftTime(*comp<CompBag>().usingItems[0]), Day - Hour, 20);
        EXPECT_EQ(comp<CompShop>().GetBuyMonthGoodsInfo(card)->buyTime, bought);
    }
}

// Once in 2030 has paid four years in advance. That must neither come again nor stop all income until then.
TEST_F(TimeTest, AYearPaidInAdvanceIsNotPaidAgain) {
    // Returns how many days were paid for a jump of so many days. The counter is read before the
    // restart, because the restart may already pay.
    auto leap = [&](double days) {
        LocalData::ForceSave();
        Clock::advance(days * Day);
        auto before = paid();
        restart();
        run(2);
        return double(paid() - before) / Day;
    };
    EXPECT_NEAR(leap(1461), 1461, 0.1);
    for (int i = 0; i < 3; i++) {
        EXPECT_EQ(leap(-1461), 0);
        EXPECT_LT(leap(3) + leap(1), 2.1) << "three days at most";
        // 3 + 1 + 1457 = 1461, so each round ends at the same far date from which it set out.
        EXPECT_LT(leap(1457), 3.1);
    }
    EXPECT_EQ(leap(-1461), 0);
}

TEST_F(TimeTest, EachDayGivesItsGiftsOnceWhateverTheClockDoes) {
    openAllFeatures();
    auto shop = []() -> CompShop& { return comp<CompShop>(); };
    auto gems = [] { return comp<CompCash>().GetCash(CashType::SuperCash); };
    auto takeAll = [&] {
        double before = gems();
        NetUtils::SignIn(shop().signInDays + 1);
        for (int i = 0; i < 10; i++) NetUtils::GetDailySuperCashReward(shop().CashClaimsToday() + 1);
        // Goes over a copy, as receiving a reward may change the list. The max only lifts missions
        // that aren't finished yet; one that is further on keeps its state, so a reward already
        // taken isn't opened again.
        for (auto& mission : std::vector(comp<CompMission>().missionList)) {
            mission->missionState = std::max(mission->missionState, MissionState::HaveInHand);
            NetUtils::ReceiveTaskReward(mission->missionId);
        }
        return gems() - before;
    };
    auto to = [&](double seconds, bool closed) {
        LocalData::ForceSave();
        Clock::advance(seconds);
        if (closed) restart();
        else frame();
        run(2);
    };
    // Half past eleven in the evening; one hour more leads into the next day.
    to(11.5 * Hour, true);
    EXPECT_GT(takeAll(), 0);
    to(Hour, true);
    EXPECT_GT(takeAll(), 0) << "a new day";
    int days = LocalData::GetUser().Info.LoginDayNum;
    for (bool closed : {false, true, false, true}) {
        to(-Hour, closed);
        EXPECT_EQ(takeAll(), 0);
        to(Hour, closed);
        EXPECT_EQ(takeAll(), 0);
    }
    for (double far : {1461 * Day, -3660 * Day}) {
        to(far, true);
        // What is given at the far date is left open here. What counts is that the return brings
        // nothing a second time.
        takeAll();
        to(-far, true);
        EXPECT_EQ(takeAll(), 0) << far;
    }
    EXPECT_LE(LocalData::GetUser().Info.LoginDayNum, days + 1);
    to(4 * Day, true);
    EXPECT_GT(takeAll(), 0) << "not blocked until 2030";
}

// Nothing is taken while the clock is wrong: the gifts of that day and of the next ones are neither given again nor lost.
TEST_F(TimeTest, AClockForthAndBackChangesNoGift) {
    openAllFeatures();
    // A reference to the function, not to the component: missions() fetches the present one after
    // each restart.
    auto& missions = comp<CompMission>;
    auto claim = [] {
        int claims = 0;
        for (int i = 0; i < 10; i++) {
            int before = comp<CompShop>().CashClaimsToday();
            NetUtils::GetDailySuperCashReward(before + 1);
            // Counts only attempts that raise the day's number of claims, so refused ones add
            // nothing.
            claims += comp<CompShop>().CashClaimsToday() > before;
        }
        return claims;
    };
    auto chain = [&] {
        for (auto& mission : std::vector(missions().missionList)) {
            mission->missionState = std::max(mission->missionState, MissionState::HaveInHand);
            NetUtils::ReceiveTaskReward(mission->missionId);
        }
    };
    auto to = [](double seconds) {
        LocalData::ForceSave();
        Clock::advance(seconds);
        restart();
        run(2);
    };
    const int all = int(DataCache::GetTable<TableDailySuperCash>().size());
    EXPECT_EQ(claim(), all);
    for (int i = 0; i < 3; i++) {
        to(2 * Day);
        // The chain is first paid at the end of the first round, so there is nothing to check
        // before the second.
        if (i > 0) { EXPECT_EQ(missions().GetFinishCout(), 4) << "the chain of that day has been paid"; }
        to(-2 * Day);
        EXPECT_EQ(claim(), 0);
        chain();
    }
    to(Day);
    EXPECT_EQ(claim(), all);
    to(2 * Day);
    EXPECT_EQ(missions().GetFinishCout(), 0);
    EXPECT_EQ(claim(), all);
}

TEST_F(TimeTest, ALargeJumpStopsTheGameUntilTheNextLogin) {
    run(3);
    comp<CompCash>().Add(CashType::SuperCash, 50); // won in the last moment
    LocalData::Save();
    // Noted before the jump. The gems just won must survive the new login, while the gold added
    // after the jump must vanish.
    double gold = comp<CompCash>().GetCash(CashType::Gold), gems = comp<CompCash>().GetCash(CashType::SuperCash);
    Clock::advance(-2 * Day);
    frame();
    EXPECT_TRUE(ClockCheck::TimeIsInvalid());
    auto save = saved();
    comp<CompCash>().Add(CashType::Gold, 1e6);
    LocalData::BindGameCenter({"a", "Ann", std::nullopt, ""});
    LocalData::Save();
    run(200);
    // While the time is invalid neither a save nor the cloud may take up anything, not even when
    // Save is called outright.
    EXPECT_TRUE(saved() == save);
    EXPECT_TRUE(up.cloud.empty());
    ASSERT_TRUE(up.relogin);
    up.relogin();
    EXPECT_TRUE(up.closedInTime);
    EXPECT_FALSE(ClockCheck::TimeIsInvalid());
    NetUtils::AccountLogin("Default");
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::Gold), gold);
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), gems);
    EXPECT_TRUE(comp<CompMap>().inPunish);
}

TEST_F(TimeTest, AClockSetBackFarWhileClosedSuspendsIdleIncome) {
    // Setting the clock back 30 hours suspends the income for 30 hours; after ten days back it is
    // three days, not ten.
    for (auto [back, wait] : {std::pair{30 * Hour, 30 * Hour}, {10 * Day, 3 * Day}}) {
        SCOPED_TRACE(back);
        LocalData::ForceSave();
        auto save = saved();
        auto now = DateTime::now();
        Clock::advance(-back);
        restart(save);
        auto& map = comp<CompMap>();
        ASSERT_TRUE(map.inPunish);
        EXPECT_NEAR(map.punishEndTime - DateTime::now(), wait, 2);
        LocalData::CheckTime();
        GameEntryMessageInfo message;
        EXPECT_TRUE(GameMessageLogic::PopEntryMessage(message));
        EXPECT_EQ(message.msgType, GameMessageType::TimeInvalid);

        auto before = paid();
        run(60);
        EXPECT_EQ(paid(), before);
        LocalData::ForceSave();
        save = saved();
        Clock::advance(wait);
        restart(save);
        EXPECT_FALSE(comp<CompMap>().inPunish);
        run(2);
        // The 60 seconds played during the suspension and the 2 after it. The long wait itself
        // isn't paid.
        EXPECT_NEAR(paid() - before, 62, 3);
        // A day past the moment this round began, so the next round sets out from a clock that is
        // ahead of all that has been paid.
        Clock::set(now.addSeconds(Day));
        restart(saved());
    }
}

TEST_F(TimeTest, CountsCalendarDaysAndRefreshesEachOnce) {
    auto& info = []() -> LocalUserInfo& { return LocalData::GetUser().Info; }();
    EXPECT_EQ(info.LoginDayNum, 1);
    auto offers = [] {
        std::vector<int> sold;
        for (auto& offer : comp<CompShop>().curBoostInfos) sold.push_back(offer->sell);
        return sold;
    };
    const std::vector<int> bought(3, 1), fresh(3, 0);
    auto buyAll = [&] {
        for (auto& offer : comp<CompShop>().curBoostInfos) offer->sell = true;
    };
    buyAll();
    Clock::advance(11 * Hour + 3590); // shortly before midnight
    frame();
    // The clock now stands at 23:59:55; the ten seconds that follow lead over midnight.
    run(5);
    EXPECT_EQ(offers(), bought) << "an absence is no new day";
    run(10);
    EXPECT_EQ(offers(), fresh) << "midnight passed in play";
    buyAll();
    reload();
    EXPECT_EQ(LocalData::GetUser().Info.LoginDayNum, 2);
    EXPECT_EQ(offers(), bought) << "that day was refreshed already";
    for (int hour = 0; hour < 24; hour++) { // without a pause between the frames
        Clock::advance(3595);
        // Starting the check afresh after the advance keeps the 3595 seconds from being taken for
        // an absence. With the five played they make an hour, and 24 of these lead over the next
        // midnight.
        ClockCheck::Start();
        run(5);
    }
    EXPECT_EQ(offers(), fresh) << "the second midnight in play";
    buyAll();
    LocalData::ForceSave();
    auto save = saved();
    Clock::advance(Day);
    restart(save);
    // Day three began in play and counts although nobody logged in on it.
    EXPECT_EQ(LocalData::GetUser().Info.LoginDayNum, 4);
    EXPECT_EQ(offers(), fresh);
}
