#include "Mine.h"
#include "core/constants/Cash.h"
#include "core/constants/Effects.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/MapLogic.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ShopRequests.h"

// Time without frames is paid once: by the workers, who catch up, or as idle cash.

struct AwayTest : Mine {
    AwayTest() {
        openTiers(2);
        hireAll(2);
        enter();
        play(30);
    }
    static double idle() { return map().GetAreaInfo(Id)->storeCash; }
    static void away(double seconds) { // as the game is left and opened again
        GameQuick::Settle();
        Clock::advance(seconds);
        frame(0);
    }
    static double all() {
        double sum = 0;
        for (double part : balance()) sum += part;
        return sum;
    }
    static double kept(int mine = Id) { // the ore in the save
        double sum = 0;
        for (auto& tier : map().GetAreaInfo(mine)->tierInfos) sum += tier->cache;
        return sum;
    }
};

TEST_F(AwayTest, AMomentIsCaughtUpByTheWorkers) {
    double before = all(), stored = idle();
    away(50);
    double caughtUp = all() - before;
    EXPECT_GT(caughtUp, 0);
    EXPECT_EQ(idle(), stored);
    before = all();
    play(50);
    EXPECT_NEAR(all() - before, caughtUp, caughtUp * 0.2); // as much as in play
}

TEST_F(AwayTest, AnHourIsPaidAsIdleCashAndWorkGoesOnWhereItStopped) {
    auto before = balance();
    double stored = idle();
    away(3600);
    EXPECT_GT(idle(), stored);
    EXPECT_EQ(balance(), before);
    double sum = all();
    play(20);
    EXPECT_GT(all(), sum);
}

// Be it the rules, as a guest's month ends while his post is being paid, or the window, as the device wakes up.
TEST_F(AwayTest, NobodyWorksThroughAnAbsenceWhoeverAsks) {
    auto card = DataCache::GetTableData<TableMonthGoods>([](auto& row) { return row.RewardType == int(RewardType::SuperBoss); });
    const int guest = card->RewardId;
    auto skills = DataCache::GetTable<TableSkill>();
    for (auto& skill : skills)
        if (skill.SkillId == guest) skill.EffectType = int(SkillEffectType::SSPigBank);
    SetTable(skills);
    const auto post = AreaType(BossLogic::GetSuperBossAreaType(guest));
    NetUtils::BuyGoods(ShopGoodsType::MonthGoods, card->Id);
    NetUtils::OpeBoss(OpeBossType::Assign, Id, guest, post, 1);
    Clock::advance(card->Duration - 1800);
    frame(0);
    NetUtils::OpeBoss(OpeBossType::UseSkill, Id, guest, post, 1);
    play(30);
    auto before = balance();
    const double stored = idle(), held = scene().Manager.GetManager(post, guest, true)->holdingNum;
    ASSERT_GT(held, 0);

    Clock::advance(3600);
    GameQuick::Settle(); // it may be the last one before the game ends
    before[0] += held * Calculation::I().GetSuperManagerInfo(guest)->skillValue;
    EXPECT_EQ(balance(), before);
    EXPECT_NEAR(kept(), all() - gold(), 1e-6 * kept()) << "what was paid lies in no store";
    frame(0);
    EXPECT_FALSE(SuperManagers().CheckHasSuperBoss(guest));
    EXPECT_EQ(balance(), before);
    EXPECT_GT(idle(), stored);
}

// Without a manager at one post there is no idle income, but the others have worked all the same, as slowly as idle income
// grows: nobody gains by leaving a post empty.
TEST_F(AwayTest, WhatIdleCashDoesNotPayTheWorkersCatchUpOn) {
    auto sum = [] { return all() + idle(); };
    double rate = sum(); // with everybody hired
    away(3600);
    rate = (sum() - rate) / 3600;
    ASSERT_GT(rate, 0);
    for (auto vacant : {AreaType::Warehouse, AreaType::Elevator}) {
        SCOPED_TRACE(int(vacant));
        NetUtils::OpeBoss(OpeBossType::Unassign, Id, 1, vacant, 1);
        play(60); // what lies behind the gap is sold, the trip under way is over
        auto earned = [&](double seconds) {
            double before = sum();
            away(seconds);
            return (sum() - before) / seconds;
        };
        for (double seconds : {61, 3600, 30 * 86400}) EXPECT_NEAR(earned(seconds), rate, rate * 0.01) << seconds;
        double before = sum();
        Clock::advance(-1800);
        frame(0);
        Clock::advance(1790);
        frame(0);
        EXPECT_NEAR(sum(), before, 1e-9 * before) << "paid already";
        Clock::advance(10);

        GameQuick::Settle(); // closed for an hour
        before = sum();
        LocalData::ForceSave();
        GameQuick::ClearAll();
        Clock::advance(3600);
        restart(saved());
        enter();
        EXPECT_NEAR(sum() - before, 3600 * rate, 60 * rate);
        NetUtils::OpeBoss(OpeBossType::Assign, Id, 1, vacant, 1);
        play(1);
    }
}

TEST_F(AwayTest, WhatIsSoldMeanwhileLeavesNothingBehind) {
    for (int tier : {1, 2}) NetUtils::OpeBoss(OpeBossType::Unassign, Id, tier, AreaType::Miner, tier);
    frame(0);
    const std::vector<GameEntityCtrlBase*> stations = {scene().MineTier.GetTier(1), scene().MineTier.GetTier(2),
                                                       &scene().Elevator};
    for (double ore = 0.1; ore < 20; ore += 0.7) {
        for (auto station : stations) station->SetStore(ore /= 0.9);
        away(3600);
        for (auto station : stations) EXPECT_EQ(station->GetCurrentCash(), 0) << ore;
    }
}

TEST_F(AwayTest, AClockSetBackStopsNobody) {
    auto before = balance();
    Clock::advance(-1800);
    frame(0);
    EXPECT_EQ(balance(), before);
    double sum = all();
    play(20);
    EXPECT_GT(all(), sum);
}

TEST_F(AwayTest, WhatWorkersCarryIsInTheSaveOfAPause) {
    double waiting = all() - gold();
    GameQuick::Settle();
    LocalData::ForceSave();
    GameQuick::ClearAll();
    restart(saved());
    EXPECT_NEAR(kept(), waiting, 1e-6 * waiting);
}

// The save holds everything, once, but for what the last second brought.
TEST_F(AwayTest, APowerCutAtAnyMomentLosesAndDoublesNothing) {
    std::vector<double> sums;
    for (int i = 0; i < 3000; i++) {
        frame(0.02);
        sums.push_back(all());
        double saved = gold();
        for (auto& store : map().GetAreaInfo(Id)->tierInfos) saved += store->cache;
        ASSERT_LE(saved, sums.back() * (1 + 1e-9)) << i;
        ASSERT_GE(saved, sums[size_t(std::max(0, i - 55))] * (1 - 1e-9)) << i;
    }
    EXPECT_GT(gold(), 0);
}

// Whoever finishes a mainland mine from the map still has his own mine open.
TEST_F(AwayTest, AMineThatClosesForAnotherKeepsItsOre) {
    constexpr int Land = 11001, Second = Id + 1;
    auto tiers = [](int mine, int count) {
        for (int tier = 1; tier <= count; tier++) {
            NetUtils::UnlockTier(mine, tier, BuyType::WatchAd, true);
            NetUtils::AreaUpgrade(mine, 30, AreaType::Miner, tier, false);
        }
    };
    for (auto type : {CashType::Gold, CashType::SuperCash}) comp<CompCash>().Clear(type, 1e300);
    NetUtils::UnlockMap(UnlockType::Map, MapLogic::GetMainlandMapId(), BuyType::Cash);
    NetUtils::UnlockMap(UnlockType::Area, Second, BuyType::Cash);
    NetUtils::EnterMap(Land);
    tiers(Land, 6);
    NetUtils::EnterMap(Second);
    tiers(Second, 1);
    GameQuick::EnterMine(*GameParamTransform::I().PrepareForGameScene(Second), {});
    for (int i = 0; i < 10; i++) UpdateRoutines(0);
    NetUtils::OpeBoss(OpeBossType::Hire, Second, 0, AreaType::Miner, 1);
    play(30);
    double waiting = 0;
    for (auto& tier : scene().MineTier.Tiers()) waiting += tier->GetCurrentCash() + tier->Carried();
    ASSERT_GT(waiting, 0);
    NetUtils::EndMap(Land);
    ASSERT_FALSE(map().curBlockArea);
    ASSERT_FALSE(GameQuick::Scene());
    EXPECT_NEAR(kept(Second), waiting, 1e-6 * waiting);
}
