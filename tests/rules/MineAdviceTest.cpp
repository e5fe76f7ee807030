/*
 * Leads a player through normal mines, a mainland mine and a fair, and checks which step
 * MineAdvice names next and what it says holds a purchase back. State changes mostly go through
 * the same requests as in play, while cash is set to exact amounts because many answers depend on
 * what can be paid. Where a test writes a level directly, it has to tell Calculation through
 * ChangeTierInfo, since the advice rests on the outputs computed there. The expected steps build
 * on each other within a test, so their order can't be changed freely.
 */
#include "rules/MineAdvice.h"
#include "core/constants/Cash.h"
#include "core/constants/Effects.h"
#include "core/constants/Features.h"
#include "core/constants/Requests.h"
#include "core/tables/FairRows.h"
#include "rules/ActivityLogic.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "state/Session.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"

using enum AreaType;
using Deed = MineAdvice::Deed;

namespace {

constexpr int Mine = GameCfg::FirstMineId;
// More than any price in these tests, yet still a finite double.
constexpr double Rich = 1e300;

// Begins in the first mine with no gold, so whatever a test can pay for is what it has set itself.
struct MineAdviceTest : Session {
    MineAdviceTest() {
        Calculation::I().EnterMine(Mine);
        hold(0);
    }
    // Sets the gold to this amount, whatever was held before; it doesn't add to it.
    static void hold(double gold) { comp<CompCash>().Clear(CashType::Gold, gold); }
    // The price counts from the station's present level, so it has to be asked for after any
    // raise.
    static void holdPriceOf(int levels, AreaType area, int tier = 1) {
        hold(Calculation::I().UpgradeCost(Mine, area, tier, levels));
    }
    static void dig(int tiers) { // down to that one, for nothing
        // Starts below the deepest open tier, so a second call goes on from there, and one for a
        // depth already reached does nothing.
        for (int tier = comp<CompMap>().GetAreaInfo()->tier + 1; tier <= tiers; tier++)
            NetUtils::UnlockTier(Mine, tier, BuyType::WatchAd, true);
    }
    // The gold is lent for the purchase and then set back, so hiring doesn't disturb the amount
    // that a test has chosen.
    static void hire(AreaType area, int tier = 1) {
        const double held = comp<CompCash>().GetCash(CashType::Gold);
        hold(Rich);
        NetUtils::BuyManager(Mine, area, tier);
        hold(held);
    }
    // The levels are added to the present one; they are not a target. It works with no gold in
    // hand, as several tests rely on.
    static void raise(AreaType area, int levels, int tier = 1) { NetUtils::AreaUpgrade(Mine, levels, area, tier, false); }
    // The reason is printed with a failure, which tells apart the many calls within one test.
    static void expect(Deed deed, AreaType area, int tier, const char* why) {
        auto advice = MineAdvice::Next();
        EXPECT_EQ(advice.deed, deed) << why;
        EXPECT_EQ(advice.area, area) << why;
        EXPECT_EQ(advice.tier, tier) << why;
    }
    static bool presses() { return MineAdvice::Next().pressing; }
    static bool waitsBelow() { return MineAdvice::Next().waitsBelow; }
};

TEST_F(MineAdviceTest, AnEmptyPostThatStopsAllPayComesFirstAndPressesOnceItCanBePaid) {
    // The answer must not depend on the depth: with one tier or thirty, the empty warehouse goes
    // first. Each round starts without gold, to see that the advice is given but doesn't press.
    for (int tiers : {1, 3, 30}) {
        dig(tiers);
        hold(0);
        expect(Deed::Appoint, Warehouse, 1, "nobody works there");
        EXPECT_FALSE(presses()) << tiers;
        hold(Rich);
        EXPECT_TRUE(presses()) << tiers;
    }
    hire(Warehouse);
    expect(Deed::Appoint, Elevator, 1, "the other one");
    EXPECT_TRUE(presses());
    // Enough for a miners' manager but not for the elevator's, so the advice passes over the first
    // empty post to one that can be filled now.
    hold(20);
    expect(Deed::Appoint, Miner, 30, "he can't pay that one yet, and the deepest tier is the richest");
    EXPECT_TRUE(presses());
}

TEST_F(MineAdviceTest, ATierNeedsAManagerOnlyWhileTheMinersAreTheWeakest) {
    dig(3);
    for (auto post : {Warehouse, Elevator, Miner}) hire(post);
    hire(Miner, 2);
    // Lifts the miners above the elevator, which becomes the weakest stage. Tier 3 still has no
    // manager, but that isn't named until the elevator and the warehouse have been raised too.
    raise(Miner, 20, 2);
    hold(1000); // enough for a manager, but not for a tier
    expect(Deed::LevelUp, Elevator, 1, "it lifts a small part of what the two dig");
    EXPECT_TRUE(presses());
    hold(Rich);
    expect(Deed::LevelUp, Elevator, 1, "also where a tier can be paid: its ore would only pile up");
    hold(1000);
    for (auto post : {Warehouse, Elevator}) raise(post, 60);
    expect(Deed::Appoint, Miner, 3, "now they could dig more");
    EXPECT_TRUE(waitsBelow());
    hold(0);
    expect(Deed::LevelUp, Miner, 3, "nobody can be paid");
}

TEST_F(MineAdviceTest, ATierThatCanBePaidGoesBeforeLevels) {
    dig(5);
    // Posts filled and stages raised well above the miners, so that neither an empty post nor a
    // weak stage comes before the question of digging.
    for (auto post : {Warehouse, Elevator}) hire(post), raise(post, 60);
    for (int tier = 1; tier <= 5; tier++) hire(Miner, tier);
    expect(Deed::LevelUp, Miner, 5, "he can't pay for the rocks");
    hold(Rich);
    expect(Deed::Dig, Miner, 6, "he can");
    EXPECT_TRUE(waitsBelow());
    NetUtils::OpeBarrier(OpeBarrierType::Open, Mine, 6, false);
    expect(Deed::LevelUp, Miner, 5, "they are being cleared");
    // Moves the clock on by the whole clearing time, so that the rocks are gone without waiting.
    Clock::advance(double(Calculation::I().BarrierUnlockTime(Mine, 6)));
    expect(Deed::Dig, Miner, 6, "the way is free");
    hold(0);
    expect(Deed::Dig, Miner, 6, "for nothing");
    // After this the tier is no longer free, and without gold the advice falls back to a level.
    NetUtils::OpeBarrier(OpeBarrierType::Clear, Mine, 6, false);
    expect(Deed::LevelUp, Miner, 5, "now the tier has its price");

    hold(Rich);
    dig(7);
    // Tier 6 then rises by single levels until the miners no longer stand first in Outputs(),
    // where the weakest stage is. That stops just past the balance, and another stage has to be
    // named.
    hire(Miner, 6);
    while (MineAdvice::Outputs().front().type == Miner) raise(Miner, 1, 6);
    expect(Deed::LevelUp, MineAdvice::Outputs().front().type, 1, "nobody works in the last tier, and he would be held back");
    hire(Miner, 7);
    for (auto post : {Warehouse, Elevator}) raise(post, 300);
    expect(Deed::Dig, Miner, 8, "now the next one pays");
}

TEST_F(MineAdviceTest, AMainlandMineIsDugToItsLastTaskAndNoDeeper) {
    constexpr int Land = 11001, LastTask = 6;
    Mainland()._UnlockBlock(1);
    // The block gets a list with this one mine, already unlocked, so that it can be entered. The
    // ASSERT below makes sure that it was.
    Mainland().GetBlockInfo(1)->areaList = {std::make_shared<BlockAreaInfo>(BlockAreaInfo{Land, 1, LockState::Unlock, true})};
    NetUtils::EnterMap(Land);
    ASSERT_EQ(comp<CompMap>().curAreaId, Land);
    comp<CompCash>().Clear(MapLogic::GetAreaCashType(Land), Rich);
    // The other two stages are raised far above the miners, so that they don't come into the
    // advice while the tiers are dug. This mine has its own type of cash, set just before.
    for (auto post : {Warehouse, Elevator}) NetUtils::BuyManager(Land, post, 1), NetUtils::AreaUpgrade(Land, 200, post, 1, false);
    for (int tier = 1; tier <= LastTask; tier++) {
        NetUtils::UnlockTier(Land, tier, BuyType::WatchAd, true);
        NetUtils::BuyManager(Land, Miner, tier);
        if (tier > 1 && tier < LastTask) expect(Deed::Dig, Miner, tier + 1, "the next tasks lie deeper");
    }
    EXPECT_EQ(MineAdvice::Next().deed, Deed::LevelUp) << "a deeper tier would only hold the star back";
    // Nine levels on top of the first make 10, which is what the tasks ask for. With tiers 1 to 3
    // done, tier 4 is next.
    for (int tier : {1, 2, 3}) NetUtils::AreaUpgrade(Land, 9, Miner, tier, false);
    expect(Deed::LevelUp, Miner, 4, "that is what the next task asks for");
    comp<CompMap>().GetAreaTierInfo(Elevator, 1)->level = 1;
    // The level was written past the requests, so the calculator has to be told, or the advice
    // would still see the old output.
    Calculation::I().ChangeTierInfo(Land, comp<CompMap>().GetAreaTierInfo(Elevator, 1));
    expect(Deed::LevelUp, Miner, 4, "whatever holds the income back: the star needs no more of it");
    EXPECT_TRUE(presses());
    EXPECT_EQ(MineAdvice::Next().level, 10);
    comp<CompCash>().Clear(MapLogic::GetAreaCashType(Land), 0);
    expect(Deed::LevelUp, Elevator, 1, "until he can pay that level");
    comp<CompMap>().GetAreaTierInfo(Elevator, 1)->level = 900;
    Calculation::I().ChangeTierInfo(Land, comp<CompMap>().GetAreaTierInfo(Elevator, 1));
    expect(Deed::LevelUp, Miner, 4, "the task's tier, as long as the miners are the weakest");
    EXPECT_EQ(MineAdvice::Next().level, 10) << "it is not the one that holds him back";
    comp<CompMap>().GetAreaTierInfo(Elevator, 1)->level = 1;
    Calculation::I().ChangeTierInfo(Land, comp<CompMap>().GetAreaTierInfo(Elevator, 1));
    comp<CompCash>().Clear(MapLogic::GetAreaCashType(Land), Rich);
    // Tier 3 has finished its task, so it is judged by income again, and there the elevator is the
    // brake.
    EXPECT_EQ(MineAdvice::WhatHoldsBack(Miner, 3).stage, Elevator);
    // Tier 4 stands at level 1 and its task asks for 10. Buying 1 or 10 levels serves the star and
    // is not held against him, but 100 go far beyond it.
    for (int levels : {1, 10}) EXPECT_EQ(MineAdvice::WhatHoldsBack(Miner, 4, levels).stage, None) << "whatever they earn";
    EXPECT_EQ(MineAdvice::WhatHoldsBack(Miner, 4, 100).stage, Elevator) << "nobody asks for so many";
    for (int tier = 4; tier <= LastTask; tier++) NetUtils::AreaUpgrade(Land, 9, Miner, tier, false);
    expect(Deed::None, None, 0, "its star waits, and its cash is worth nothing any more");
    EXPECT_EQ(MineAdvice::WhatHoldsBack(Miner, 3).stage, None);
    // The finished star belongs to the other mine. Here no post has been filled yet, so the advice
    // begins with the warehouse.
    NetUtils::EnterMap(Mine);
    expect(Deed::Appoint, Warehouse, 1, "that star is no reason to rest in another mine");
}

TEST_F(MineAdviceTest, BeforeAFairsRocksALevelThatWinsATaskComesFirst) {
    GuideMgr::I().SetFuncOpen(FuncType::Activity);
    auto& fairs = comp<CompActivity>();
    fairs.RefreshActivity();
    // Refers to the row of the fair that is running and keeps doing so when the id is changed
    // below. The mine therefore stays the same while the tasks become those of the other fair.
    const auto& fair = *ActivityLogic::GetActivity(fairs.curActivity->id);
    NetUtils::StartActivity(fair.id);
    NetUtils::EnterMap(fair.mineId);
    const CashType cash = MapLogic::GetAreaCashType(fair.mineId);
    for (int tier = 1; tier <= 5; tier++) NetUtils::UnlockTier(fair.mineId, tier, BuyType::WatchAd, true);
    comp<CompCash>().Clear(cash, Rich);
    constexpr int OtherFair = 2002; // its first task: tier 4 at level 25
    ASSERT_EQ(ActivityLogic::GetActivityTasks(OtherFair)[0]->MinTierLevel, 25);
    fairs.curActivity->id = OtherFair;
    for (auto post : {Warehouse, Elevator})
        NetUtils::BuyManager(fair.mineId, post, 1), NetUtils::AreaUpgrade(fair.mineId, 200, post, 1, false);
    // The clearing begins, so digging is no choice for now and the posts and tasks come to the
    // fore.
    NetUtils::OpeBarrier(OpeBarrierType::Open, fair.mineId, 6, false);
    expect(Deed::Appoint, Miner, 5, "with nobody in the shaft nothing is earned while he is away");
    // One manager anywhere in the shaft is enough to put the task before the other empty posts.
    NetUtils::BuyManager(fair.mineId, Miner, 1);
    expect(Deed::LevelUp, Miner, 4, "it takes an hour to get any deeper");
    EXPECT_EQ(MineAdvice::Next().level, 25);
    EXPECT_EQ(MineAdvice::WhatHoldsBack(Elevator, 1).tier, 5) << "that is what holds the income back";
    NetUtils::OpeBarrier(OpeBarrierType::Finish, fair.mineId, 6, true);
    expect(Deed::Dig, Miner, 6, "the way is free, and costs nothing");
    // Puts the rocks back in the way, since otherwise digging would still come first and hide what
    // changes once the task is won.
    comp<CompMap>().GetAreaInfo()->barrierInfo->lockState = LockState::Unlocking;
    comp<CompMap>().finishedActivityTasks.push_back(ActivityLogic::GetActivityTasks(OtherFair)[0]->TaskId);
    expect(Deed::Appoint, Miner, 5, "it is won");
}

TEST_F(MineAdviceTest, AStageFarBehindTheOthersPresses) {
    dig(3);
    for (auto post : {Warehouse, Elevator}) hire(post);
    for (int tier = 1; tier <= 3; tier++) hire(Miner, tier);
    // No gold is held here, so the advice presses because of the gap between the stages and not
    // because something can be paid. The three raises of 20 open the gap, move it on and close it.
    raise(Miner, 20);
    EXPECT_TRUE(presses()) << "the elevator is as it was";
    raise(Elevator, 20);
    EXPECT_TRUE(presses()) << "now the warehouse";
    raise(Warehouse, 20);
    EXPECT_FALSE(presses());
    for (auto post : {Warehouse, Elevator}) raise(post, 280);
    EXPECT_TRUE(presses()) << "now the tiers";
}

TEST_F(MineAdviceTest, LevelsBringNothingWhereAnotherStageMovesFarLess) {
    auto earns = [] { return Calculation::I().Current().mine->idlePerSecond; };
    auto held = [](AreaType type, int tier = 1) { return MineAdvice::WhatHoldsBack(type, tier).stage; };
    dig(3);
    raise(Miner, 120), raise(Miner, 60, 3);
    // Without managers the stages aren't weighed against each other, even though the miners are
    // far ahead already.
    EXPECT_EQ(held(Miner, 3), None) << "he works by hand";
    for (auto post : {Warehouse, Elevator}) hire(post);
    for (int tier = 1; tier <= 3; tier++) hire(Miner, tier);
    raise(Warehouse, 120);
    const double before = earns();
    // The elevator is still at its first level and carries less than the others, so 20 levels
    // elsewhere must leave the income exactly as it was.
    for (auto [type, tier] : {std::pair(Miner, 3), std::pair(Warehouse, 1)}) {
        EXPECT_EQ(held(type, tier), Elevator);
        raise(type, 20, tier);
        EXPECT_EQ(earns(), before);
    }
    EXPECT_EQ(held(Elevator), None);
    raise(Elevator, 1);
    EXPECT_GT(earns(), before);

    // A skill that soon ends hides nothing, and makes nobody else the narrowest. What pays until then isn't called useless.
    raise(Elevator, 60);
    ASSERT_EQ(held(Miner, 3), Elevator);
    auto& elevator = Calculation::I().Current().mine->elevator;
    // The skill multiplies the elevator's work by a million, which for now makes the miners the
    // narrowest. UpdateFinalFactor has to follow each change of these fields, or the outputs stay
    // as they were.
    elevator.managerInfo.isActive = true, elevator.managerInfo.skType = SkillEffectType::WorkerAbillity;
    elevator.managerInfo.factor = 1e6;
    elevator.UpdateFinalFactor();
    EXPECT_EQ(held(Elevator), None);
    ASSERT_EQ(MineAdvice::Outputs().front().type, Miner);
    holdPriceOf(1, Miner, 3);
    EXPECT_EQ(held(Miner, 3), Elevator);
    // While the skill lasts the miners do bring more, so the elevator is named but the level isn't
    // called useless. The warehouse gains nothing either way.
    EXPECT_FALSE(MineAdvice::WhatHoldsBack(Miner, 3).already);
    EXPECT_TRUE(MineAdvice::WhatHoldsBack(Warehouse, 1).already);
    elevator.managerInfo.isActive = false;
    elevator.UpdateFinalFactor();

    // Answers that no guide step is done, as in a new mine. It replaces a shared object, so it
    // must be put back below before this local one goes out of scope.
    struct : Heard {
        bool GetGuideState(GameGuideType) override { return false; }
    } newMine;
    Upward::Set(&newMine);
    EXPECT_EQ(held(Miner), None) << "an arrow asks for the first levels";
    EXPECT_EQ(held(Miner, 2), Elevator);
    Upward::Set(&up);

    dig(30);
    hire(Miner, 30);
    for (auto post : {Warehouse, Elevator}) raise(post, 2200);
    EXPECT_EQ(held(Elevator), Miner);
    // As many levels as there are at all take the tier to its top. With nothing left to buy for
    // the miners, they are no longer named as a brake.
    raise(Miner, CalcUtil::MaxLevel(Miner), 30);
    EXPECT_EQ(held(Elevator), None) << "there is nothing better to buy";
}

TEST_F(MineAdviceTest, ManyLevelsAreJudgedByWhatTheyBringTogether) {
    constexpr int Tiers = 6;
    dig(Tiers);
    for (auto post : {Warehouse, Elevator}) hire(post);
    for (int tier = 1; tier <= Tiers; tier++) hire(Miner, tier);
    const auto& mine = *Calculation::I().Current().mine;
    auto raiseTo = [](AreaType type, int tier, int level) {
        auto station = comp<CompMap>().GetAreaTierInfo(type, tier);
        station->level = level;
        Calculation::I().ChangeTierInfo(Mine, station);
    };
    int pay = 0, payAtFirst = 0, bringNothing = 0;
    for (int elevator : {1, 60, 100})
        for (int warehouse : {1, 60, 100})
            for (auto [type, tier] : {std::pair(Miner, Tiers), std::pair(Elevator, 1), std::pair(Warehouse, 1)})
                for (int levels : {1, 10, 50, 300}) {
                    // Each case leaves a station raised, so all three are set back to their
                    // starting levels before the next one.
                    raiseTo(Elevator, 1, elevator), raiseTo(Warehouse, 1, warehouse), raiseTo(Miner, Tiers, 50);
                    // Holding exactly the price makes the purchase take all his cash, which is
                    // when he is asked to save.
                    holdPriceOf(levels, type, tier);
                    const auto& station = *mine.GetEntityCalculator(type, tier);
                    const auto brake = MineAdvice::WhatHoldsBack(type, tier, levels);
                    // Station and mine are references whose values change with the raise below, so
                    // the old figures are copied first, as is the verdict to be checked.
                    const double output = station.gainPerSecond, income = mine.gainPerSecond;
                    raiseTo(type, tier, station.level + levels);
                    // The part of the station's extra output that reaches the income. If it makes
                    // 10 more and the mine earns 4 more, the share is 0.4: another stage is named,
                    // but the levels aren't useless. From a half upwards nothing is named, and
                    // exactly 0 means that they already bring nothing.
                    const double share = (mine.gainPerSecond - income) / (station.gainPerSecond - output);
                    EXPECT_EQ(brake.stage == None, share >= 0.5) << int(type) << " by " << levels << ": " << share;
                    EXPECT_EQ(brake.already, share == 0) << int(type) << " by " << levels;
                    if (brake.stage != None) { EXPECT_EQ(MineAdvice::Outputs().front().type, brake.stage); }
                    (brake.stage == None ? pay : brake.already ? bringNothing : payAtFirst)++;
                }
    // The 108 cases must contain each of the three outcomes, or a part of the rule would have gone
    // unchecked.
    EXPECT_GT(pay, 0);
    EXPECT_GT(payAtFirst, 0);
    EXPECT_GT(bringNothing, 0);
}

TEST_F(MineAdviceTest, WhoRebuiltAMineIsToldBeforeAllHisCashGoesIntoItsFirstTier) {
    for (int tiers : {1, 3}) {
        dig(tiers);
        for (auto type : {Miner, Elevator, Warehouse}) EXPECT_EQ(MineAdvice::WhatHoldsBack(type, 1).stage, None) << "one level";
        // Every stage is still at its first level, so one level passes but 500 together would run
        // far ahead of the elevator. The first of them do pay, hence not already.
        holdPriceOf(500, Miner);
        const auto brake = MineAdvice::WhatHoldsBack(Miner, 1, 500);
        EXPECT_EQ(brake.stage, Elevator);
        EXPECT_FALSE(brake.already);
    }
}

TEST_F(MineAdviceTest, HeIsAskedToSaveOnlyBeforeAGoodPartOfHisCashIsGone) {
    dig(3);
    for (auto post : {Warehouse, Elevator}) hire(post);
    for (int tier = 1; tier <= 3; tier++) hire(Miner, tier);
    raise(Warehouse, 200);
    const double price = Calculation::I().UpgradeCost(Mine, Elevator, 1, 100);
    // Below the full price he can't buy, so there is nothing to warn of. At 3.9 times the price
    // the purchase takes about 26 percent of his cash and at 4.1 about 24, so the limit lies near
    // a quarter.
    for (auto [share, asked] : {std::pair(0.9, false), {1.0, true}, {3.9, true}, {4.1, false}}) {
        hold(price * share);
        EXPECT_EQ(MineAdvice::WhatHoldsBack(Elevator, 1, 100).stage, asked ? Miner : None) << share;
    }
    EXPECT_TRUE(MineAdvice::WhatHoldsBack(Warehouse, 1).already) << "what brings nothing is told at any price";
}

TEST_F(MineAdviceTest, OfSeveralTiersWithoutAManagerThatWhichBringsMostIsNamed) {
    dig(6);
    for (auto post : {Warehouse, Elevator}) hire(post), raise(post, 200);
    // Makes tier 5 worth more than the deeper tier 6, so that naming the deepest empty tier would
    // be wrong here.
    raise(Miner, 50, 5);
    hold(Rich);
    expect(Deed::Appoint, Miner, 5, "nobody works in the shaft");
    for (int tier : {1, 2, 3}) hire(Miner, tier);
    expect(Deed::Appoint, Miner, 5, "tier 6 is new, and 4 was never raised");
    const auto brake = MineAdvice::WhatHoldsBack(Elevator, 1);
    EXPECT_TRUE(brake.vacant);
    EXPECT_EQ(std::pair(brake.stage, brake.tier), std::pair(Miner, 5));
    hire(Miner, 5);
    expect(Deed::Appoint, Miner, 6, "of two alike the deeper one");
    raise(Miner, 300, 6);
    for (auto post : {Warehouse, Elevator}) raise(post, 1000);
    // In the first round dig(6) changes nothing, and in the second a new tier is added. Tier 4
    // still has no manager in both, but tier 6 is now so far ahead that its post no longer counts.
    for (int tiers : {6, 7}) {
        dig(tiers), hire(Miner, tiers);
        EXPECT_FALSE(MineAdvice::WhatHoldsBack(Elevator, 1).vacant) << "beside tier 6 the fourth would bring nothing";
    }
}

TEST_F(MineAdviceTest, AtTheTopOnlyANewTierIsLeftAndThenNothing) {
    dig(25);
    for (auto post : {Warehouse, Elevator}) hire(post), raise(post, CalcUtil::MaxLevel(post));
    for (int tier = 1; tier <= 25; tier++) hire(Miner, tier);
    raise(Miner, CalcUtil::MaxLevel(Miner), 25);
    expect(Deed::Dig, Miner, 26, "whatever it costs");
    EXPECT_FALSE(waitsBelow());
    hold(Rich);
    // With the rocks being cleared and all stages at their top, neither digging nor a level is
    // left to advise.
    NetUtils::OpeBarrier(OpeBarrierType::Open, Mine, 26, false);
    expect(Deed::None, None, 0, "the rocks are being cleared");
    dig(30);
    for (int tier = 26; tier <= 30; tier++) hire(Miner, tier);
    expect(Deed::LevelUp, Miner, 30, "it is new");
    // Tiers 26 to 29 are still at their first level. They don't count beside the deepest one at
    // its top, so no more levels are advised.
    raise(Miner, CalcUtil::MaxLevel(Miner), 30);
    expect(Deed::None, None, 0, "all that counts is at its top");
    EXPECT_FALSE(presses());
}

} // namespace
