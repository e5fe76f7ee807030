/*
 * Checks the warning given before a manager is moved: PostLoss::ByAppointing foretells what share
 * of its income a place would lose, or returns nothing when the player need not be asked. Where a
 * loss is foretold, a test can make the same move through NetUtils::OpeBoss and compare the
 * percentage with the fall in Calculation's idle income. Mines are built by hand, so their tiers
 * and managers must be made known both to the map and to Calculation.
 */
#include "rules/PostLoss.h"
#include "core/constants/Requests.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/Session.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/ManagerRequests.h"

using enum AreaType;

namespace {

constexpr int Digby = 5011; // raises the income of his whole mine

struct PostLossTest : Session {
    CompMap& map = comp<CompMap>();
    Calculation& calc = Calculation::I();

    // The star is written straight into the record, so UpdateSuperBoss must pass it on to
    // Calculation. The tests count on Digby being at index 0 of superBossList and on a second
    // super manager at index 1.
    PostLossTest() {
        SuperManagers().AddSuperBoss(Digby, 30);
        map.superBossList[0]->star = 3;
        calc.UpdateSuperBoss(*map.superBossList[0]);
    }

    // With a manager at each station, and all at that level.
    Ref<AreaInfo> open(int mineId, int level) {
        auto area = CompMap::CreateArea(mineId, 0);
        area->tier = 1;
        area->tierInfos.push_back(CompMap::CreateTier(Miner, 1));
        for (auto& station : area->tierInfos) {
            auto boss = std::make_shared<NormalBossInfo>();
            station->bossId = boss->id = 1;
            station->level = level;
            area->bossDic[station->areaType].bossList.push_back(boss);
        }
        const int planet = MapLogic::GetMineConfig(mineId)->MapId;
        // The mainland and the fair have one slot each, so opening a second mine there would
        // replace the first; planets collect theirs in a list.
        switch (MapLogic::GetMapType(mineId)) {
        case MapType::Mainland: map.curBlockArea = area; break;
        case MapType::Activity: map.curActivityArea = area; break;
        default:
            if (!map.GetMapInfo(planet)) map.mapList.push_back(std::make_shared<MapInfo>(MapInfo{planet}));
            map.GetMapInfo(planet)->areaList.push_back(area);
        }
        calc.AddMine(planet, area);
        return area;
    }
    static void send(const Ref<AreaInfo>& area) { NetUtils::OpeBoss(OpeBossType::Assign, area->mineId, Digby, Miner, 1); }
    std::optional<PostLoss> lostBy(const Ref<AreaInfo>& to) {
        return PostLoss::ByAppointing(*map.superBossList[0], *to, *CompMap::GetAreaTierInfo(to, Miner, 1));
    }
    double incomeOf(const Ref<AreaInfo>& area) { return calc.GetMineIdleCashPerSecond(area); }
};

TEST_F(PostLossTest, WhatIsAskedAboutIsWhatIsLostThen) {
    auto small = open(4002, 20), rich = open(4003, 200), newer = open(4011, 200);
    // The inner rich hides the outer one: in the second round it is the mine on planet 1002. The
    // place is named by mine when he stays on the planet and by planet when he leaves it.
    for (auto& [rich, to, place] : {std::tuple(rich, small, "Table_Mine_4003"), {newer, small, "Table_Map_1002"}}) {
        send(rich);
        const double before = incomeOf(rich);
        const auto loss = lostBy(to);
        ASSERT_TRUE(loss) << place;
        EXPECT_EQ(loss->place, place);
        send(to);
        const double left = incomeOf(rich);
        // If income falls from 200 to 50, the loss is 100 * (1 - 50 / 200) = 75 percent; the
        // forecast may be off by one point.
        EXPECT_NEAR(loss->percent, 100 * (1 - left / before), 1) << place;
        EXPECT_GT(loss->percent, 50) << place;
        EXPECT_FALSE(lostBy(rich)) << "back home he brings more";
    }
}

TEST_F(PostLossTest, TheTierThatHeLeavesMayStandEmpty) {
    auto mine = open(4003, 200);
    mine->tierInfos.push_back(CompMap::CreateTier(Miner, ++mine->tier));
    auto& next = *mine->tierInfos.back();
    next.level = 150;
    calc.UnlockNewFloor(mine->mineId, mine->tierInfos.back());
    send(mine);
    // With no ordinary miner manager left in the list, nobody can fill the post that Digby leaves.
    // That is why a move within one mine costs something here, and why a free manager added below
    // ends the question.
    std::erase_if(mine->bossDic[Miner].bossList, [](auto&) { return true; });
    const double before = incomeOf(mine);
    const auto loss = PostLoss::ByAppointing(*map.superBossList[0], *mine, next);
    ASSERT_TRUE(loss);
    EXPECT_EQ(loss->tier, 1);
    NetUtils::OpeBoss(OpeBossType::Assign, mine->mineId, Digby, Miner, 2);
    EXPECT_NEAR(loss->percent, 100 * (1 - incomeOf(mine) / before), 1);
    EXPECT_GT(loss->percent, 10);
    EXPECT_LT(loss->percent, 90) << "he goes on in the other tier";

    send(mine);
    auto free = std::make_shared<NormalBossInfo>();
    free->id = 2;
    mine->bossDic[Miner].bossList.push_back(free);
    EXPECT_FALSE(PostLoss::ByAppointing(*map.superBossList[0], *mine, next)) << "somebody takes over";
}

// Whatever the number of his own skill is.
TEST_F(PostLossTest, WhoMakesWayIsMissed) {
    auto small = open(4002, 20), rich = open(4003, 200);
    enum { Free = 2, Luma = 5002 };
    auto normal = std::make_shared<NormalBossInfo>();
    normal->id = Free;
    SuperManagers().AddSuperBoss(Luma, 1);
    for (auto& mine : {rich, small}) {
        mine->bossDic[Miner].bossList.push_back(normal);
        send(mine);
        // Either newcomer, ordinary or super, takes the post from Digby. Sending him back at the
        // end of the round restores the income that the next round measures first.
        for (const Ref<BossInfo>& next : {Ref<BossInfo>(normal), Ref<BossInfo>(map.superBossList[1])}) {
            const double before = incomeOf(mine);
            const auto loss = PostLoss::ByAppointing(*next, *mine, *CompMap::GetAreaTierInfo(mine, Miner, 1));
            ASSERT_EQ(loss.has_value(), mine == rich) << "the planet lives by the other mine";
            if (!loss) continue;
            EXPECT_EQ(loss->who + loss->place, "Table_SuperBoss_Name_5011Table_Mine_4003");
            NetUtils::OpeBoss(OpeBossType::Assign, mine->mineId, next->id, Miner, 1);
            EXPECT_NEAR(loss->percent, 100 * (1 - incomeOf(mine) / before), 1);
            EXPECT_GT(loss->percent, 50);
            send(mine);
        }
    }
    send(rich);
    rich->tierInfos.push_back(CompMap::CreateTier(Miner, 2));
    NetUtils::OpeBoss(OpeBossType::Assign, rich->mineId, Luma, Miner, 2);
    EXPECT_FALSE(PostLoss::ByAppointing(*map.superBossList[1], *rich, *CompMap::GetAreaTierInfo(rich, Miner, 1)))
        << "they change places";
}

// The answers depend on where the last send left him, so the steps cannot change places.
TEST_F(PostLossTest, NobodyIsAskedWhereNothingMuchIsLost) {
    auto small = open(4002, 20), rich = open(4003, 200), away = open(4011, 20), land = open(11001, 20), fair = open(3005, 20);
    EXPECT_FALSE(lostBy(rich)) << "he had no post";
    send(small);
    EXPECT_FALSE(lostBy(away)) << "his planet lives by another mine";
    send(rich);
    EXPECT_FALSE(lostBy(away)) << "the player lives by the newest planet, and wins there";

    auto post = CompMap::GetAreaTierInfo(land, Miner, 1);
    const int usual = std::exchange(post->bossId, 0);
    calc.ChangeTierManager(land->mineId, Miner, 1, 0);
    EXPECT_FALSE(lostBy(land)) << "nothing is earned there without him";
    // The assignment inside the call puts the usual manager back into the record and hands the
    // same number to Calculation, undoing both changes made above.
    calc.ChangeTierManager(land->mineId, Miner, 1, post->bossId = usual);
    EXPECT_TRUE(lostBy(land));

    send(land);
    EXPECT_TRUE(lostBy(small));
    // Tiers are added until the land's tasks are done; from then on its income no longer counts
    // and leaving it is free.
    while (!Mainland().StarWaits()) {
        land->tierInfos.push_back(CompMap::CreateTier(Miner, ++land->tier));
        land->tierInfos.back()->level = 20;
    }
    EXPECT_FALSE(lostBy(small)) << "all tasks there are done";
    send(fair);
    EXPECT_FALSE(lostBy(small)) << "the fair is closed";
    send(rich);
    // Level 775 makes the small mine big enough for his work there to outweigh what the rich one
    // loses; ChangeTierInfo passes each new level on to Calculation.
    for (auto& station : small->tierInfos) station->level = 775, calc.ChangeTierInfo(small->mineId, station);
    EXPECT_FALSE(lostBy(small)) << "half of the planet's income hangs on him, and he brings more there";
}

} // namespace
