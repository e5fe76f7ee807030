#include "Session.h"
#include "core/tables/Tables.h"
#include "rules/Calculation.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/mines/CompMap.h"

// Time away is paid once, whatever way the player was away and whatever the clock did.
struct TimeTest : Session {
    static constexpr int Mine = 4001;
    static constexpr double Hour = 3600, Day = 24 * Hour;
    CompMap& map = comp<CompMap>();

    // A mine with idle income that isn't the one being played.
    TimeTest() {
        for (int tier = 1; tier <= 3; tier++) NetUtils::UnlockTier(Mine, tier, BuyType::WatchAd, false);
        auto hire = [](AreaType type, int tier) {
            comp<CompCash>().Clear(CashType::Gold, 1e9);
            NetUtils::BuyManager(Mine, type, tier);
            NetUtils::OpeBoss(OpeBossType::Assign, Mine, tier, type, tier);
        };
        for (int tier = 1; tier <= 3; tier++) hire(AreaType::Miner, tier);
        hire(AreaType::Elevator, 1);
        hire(AreaType::Warehouse, 1);
        Calculation::I().currentMineId = 0;
        LocalData::GetUser().Extra->CalculateIdleCash(false);
    }
    double perSecond() { return Calculation::I().GetMineIdleCashPerSecond(comp<CompMap>().GetAreaInfo(Mine)); }
    static int64_t paid() { return comp<CompMap>().GetAreaInfo(Mine)->storeSeconds; }
    static double stored() { return comp<CompMap>().GetAreaInfo(Mine)->storeCash; }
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
};

TEST_F(TimeTest, EverySecondIsPaidOnceInPlayAndAway) {
    ASSERT_GT(perSecond(), 0);
    auto before = paid();
    run(100); // in play
    EXPECT_NEAR(paid() - before, 100, 1);
    Clock::advance(2 * Hour); // the game sleeps, then goes on
    QEventMgr::I().Update();
    LocalData::DealIdleCashWithBackground(2 * Hour);
    frame();
    run(2);
    EXPECT_NEAR(paid() - before, 7302, 1);
    LocalData::ForceSave();
    auto save = saved();
    Clock::advance(3 * Hour + 0.7); // closed
    restart(save);
    EXPECT_NEAR(paid() - before, 7302 + 3 * Hour, 2);
    restart(saved()); // again at once: nothing more
    EXPECT_NEAR(paid() - before, 7302 + 3 * Hour, 2);
}

TEST_F(TimeTest, AFractionOfASecondIsKeptForTheNextTime) {
    auto from = map.LastIdleCashCalcTime;
    Clock::advance(3600.7);
    LocalData::GetUser().Extra->CalculateIdleCash(false);
    EXPECT_DOUBLE_EQ(map.LastIdleCashCalcTime - from, 3600);
}

TEST_F(TimeTest, TheRunningMineEarnsOnlyInTheBackground) {
    Calculation::I().currentMineId = Mine;
    auto before = paid();
    run(30);
    EXPECT_EQ(paid(), before);
    Clock::advance(Hour);
    LocalData::DealIdleCashWithBackground(Hour);
    EXPECT_NEAR(paid() - before, Hour, 2);
    EXPECT_EQ(Calculation::I().currentMineId, Mine);
}

TEST_F(TimeTest, AStretchIsSplitWhereBoostsEnd) {
    double plain = perSecond(), before = stored();
    useBoost(3, 600);
    useBoost(2, 1200); // their factors add up
    Clock::advance(Hour);
    LocalData::GetUser().Extra->CalculateIdleCash(false);
    EXPECT_NEAR(stored() - before, plain * (600 * 5 + 600 * 2 + 2400), plain * 20);
    EXPECT_TRUE(comp<CompBag>().usingItems.empty());
}

TEST_F(TimeTest, ABoostIsPaidAlsoWhenTheClockJumps) {
    double plain = perSecond(), before = stored();
    useBoost(4, 600);
    frame();
    Clock::advance(Hour);
    frame();
    run(2);
    EXPECT_NEAR(stored() - before, plain * (600 * 4 + 3000), plain * 20);
}

TEST_F(TimeTest, AClockSetBackEarnsNothingTwice) {
    frame();
    auto before = paid();
    Clock::advance(-3 * Hour);
    frame();
    EXPECT_FALSE(map.inPunish);
    EXPECT_EQ(up.events.back(), "changeTime:10800");
    run(10);
    EXPECT_NEAR(paid() - before, 10, 1);
}

TEST_F(TimeTest, SmallCorrectionsOfTheClockAreNoCheating) {
    run(5);
    up.events.clear();
    auto before = paid();
    Clock::advance(-5);
    run(10);
    EXPECT_NEAR(paid() - before, 10, 2);
    EXPECT_TRUE(up.events.empty());
}

TEST_F(TimeTest, ALargeJumpStopsTheGameUntilTheNextLogin) {
    run(3);
    double gold = comp<CompCash>().GetCash(CashType::Gold);
    auto save = saved();
    Clock::advance(-2 * Day);
    frame();
    EXPECT_TRUE(ClockCheck::TimeIsInvalid());
    comp<CompCash>().Add(CashType::Gold, 1e6);
    LocalData::Save();
    run(5);
    EXPECT_EQ(saved(), save);
    ASSERT_TRUE(up.relogin);
    up.relogin();
    EXPECT_FALSE(ClockCheck::TimeIsInvalid());
    NetUtils::AccountLogin("Default");
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::Gold), gold);
    EXPECT_TRUE(comp<CompMap>().inPunish);
}

TEST_F(TimeTest, AClockSetBackFarWhileClosedSuspendsIdleIncome) {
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
        EXPECT_NEAR(paid() - before, 62, 3);
        Clock::set(now.addSeconds(Day));
        restart(saved());
    }
}

TEST_F(TimeTest, CountsCalendarDaysAndRefreshesEachOnce) {
    auto& info = [] () -> LocalUserInfo& { return LocalData::GetUser().Info; }();
    EXPECT_EQ(info.LoginDayNum, 1);
    auto& shop = comp<CompShop>();
    shop.curReceiveCashCount = 2;
    Clock::advance(11 * Hour + 3590); // shortly before midnight
    ClockCheck::Start();
    run(5);
    EXPECT_EQ(shop.curReceiveCashCount, 2);
    run(10);
    EXPECT_EQ(shop.curReceiveCashCount, 0); // midnight passed in play
    shop.curReceiveCashCount = 1;
    reload();
    EXPECT_EQ(LocalData::GetUser().Info.LoginDayNum, 2);
    EXPECT_EQ(comp<CompShop>().curReceiveCashCount, 1); // that day was refreshed already
    LocalData::ForceSave();
    auto save = saved();
    Clock::advance(Day);
    restart(save);
    EXPECT_EQ(LocalData::GetUser().Info.LoginDayNum, 3);
    EXPECT_EQ(comp<CompShop>().curReceiveCashCount, 0);
}
