/*
 * Checks the tables for mines, level curves, managers and research against the rules that tie them
 * together. The tests share no state of their own beyond the cached tables, so they can run in any
 * order. Many checks compare a row with the one before it, so the order of rows in the files is
 * part of what is tested. Most broken rules are reported row by row while the test goes on; a
 * fatal assertion stands where the code after it would index or dereference something that is not
 * there.
 */
#include "core/DataTables.h"
#include <cmath>
#include <gtest/gtest.h>
#include <map>

// Mines, level curves, managers and research.

namespace {
// The values of MapType in TableMap.
enum { Normal = 1, Activity = 2, Mainland = 3, Research = 4 };
// Stations of a mine, as found in the columns Area, AreaType and workType. They also index
// MaxLevel.
enum { Miner = 1, Elevator = 2, Warehouse = 3 };
// Index 0 is a filler, since the stations count from 1: miners go to 800, the elevator and the
// warehouse to 2400.
const int MaxLevel[] = {0, 800, 2400, 2400};

// A mine does not hold its type itself; it comes from the map it lies on. A mine without a map
// gives 0, which equals none of the types above.
int mapType(const DataRow& mine) {
    const DataRow* map = findDataRow("TableMap", "MapId", mine.number("MapId"));
    return map ? map->whole("MapType") : 0;
}

// Keeps the order of TableMine, which callers rely on when they index the result.
std::vector<DataRow> minesOf(int type) {
    std::vector<DataRow> found;
    for (const auto& mine : dataRows("TableMine"))
        if (mapType(mine) == type) found.push_back(mine);
    return found;
}

std::vector<DataRow> mapsOf(int type) { return dataRowsWhere("TableMap", "MapType", type); }

// One single row has to match all the given columns. A column the row lacks reads as 0, so asking
// for {"IsExtra", 0} also finds rows that leave it out.
bool hasRow(const std::string& table, const std::map<std::string, double>& values) {
    for (const auto& row : dataRows(table)) {
        bool same = true;
        for (const auto& [column, value] : values) same = same && row.number(column) == value;
        if (same) return true;
    }
    return false;
}
} // namespace

TEST(DataWorld, FourPlanetsOfFiveMines) {
    auto planets = mapsOf(Normal);
    // Fatal, because planets[0] follows and the expected ids are counted up from the position in
    // this list.
    ASSERT_EQ(planets.size(), 4u);
    planets[0].expect(planets[0].number("UnlockCostValue") <= 0, "the first planet is free");
    EXPECT_NE(findDataRow("TableMap", "Index", 1), nullptr);
    for (size_t i = 0; i < planets.size(); i++) {
        const auto& planet = planets[i];
        // Planet 0 uses cash 10001, planet 3 uses 10004. The -1 is the PreId expected of a
        // planet's first mine.
        int cash = 10001 + static_cast<int>(i), previous = -1;
        planet.expect(planet.whole("MapId") == 1001 + static_cast<int>(i), "planets are 1001 to 1004 in order");
        planet.expect(planet.whole("ResearchPoint") == 40001 + static_cast<int>(i), "has its own research points");
        planet.expect(planet.whole("ResetResearch") > 0, "resetting its research has a price");
        // The test for i == 0 comes first, so planets[i - 1] is not read for the first planet.
        planet.expect(i == 0 ||
                          (planet.whole("PreMapId") == planets[i - 1].whole("MapId") && planet.number("UnlockCostValue") > 0),
                      "follows the planet before, for a price");
        auto mines = dataRowsWhere("TableMine", "MapId", planet.number("MapId"));
        planet.expect(mines.size() == 5, "has five mines");
        for (const auto& mine : mines) {
            mine.expect(mine.whole("CashType") == cash && mine.whole("UnlockCostType") == cash,
                        "pays and costs the planet's cash");
            // The chain starts anew on each planet. Mine 4001 needs PreId -1 and costs nothing;
            // 4002 then needs PreId 4001 and a price above 0.
            mine.expect(mine.whole("PreId") == previous, "PreId is the mine before");
            mine.expect(previous > 0 ? mine.number("UnlockCostValue") > 0 : mine.number("UnlockCostValue") == 0,
                        "the first mine is free, the others are not");
            previous = mine.whole("MineId");
        }
        const DataRow* wallet = findDataRow("TableCashType", "CashType", cash);
        // Fatal, as the wallet is dereferenced next.
        ASSERT_NE(wallet, nullptr);
        wallet->expect(wallet->number("InitCash") >= 10, "starts with the price of a first tier");
    }
    // Pins the ids and the order of the first two planet mines in TableMine.
    EXPECT_EQ(minesOf(Normal)[0].whole("MineId"), 4001);
    EXPECT_EQ(minesOf(Normal)[1].whole("MineId"), 4002);
    EXPECT_EQ(mapsOf(Mainland).size(), 1u);
    EXPECT_EQ(mapsOf(Research).size(), 1u);
    // The four planets take 40001 to 40004, so 40005 must belong to exactly one other map.
    for (int points = 40001; points <= 40005; points++)
        EXPECT_EQ(dataRowsWhere("TableMap", "ResearchPoint", points).size(), 1u) << points;
}

TEST(DataWorld, EveryPlanetMineCanBeRebuiltAndEarnsBadges) {
    // The last two badges share tier 30, so MinTier may repeat there while BadgeLevel still rises.
    const int badgeTiers[] = {5, 10, 15, 20, 25, 30, 30};
    for (const auto& mine : minesOf(Normal)) {
        auto levels = dataRowsWhere("TableRevive", "AreaId", mine.number("MineId"));
        mine.expect(levels.size() == 6, "has revive levels 0 to 5");
        // Runs over the rows really found, since a wrong count is reported above but does not end
        // the test.
        for (size_t i = 0; i < levels.size(); i++) {
            levels[i].expect(levels[i].whole("Level") == static_cast<int>(i), "levels ascend");
            levels[i].expect(i == 0 || levels[i].number("CostValue") > levels[i - 1].number("CostValue"),
                             "each revive costs more");
            levels[i].expect(i == 0 || levels[i].number("Factor") > levels[i - 1].number("Factor"), "each revive earns more");
        }
        auto badges = dataRowsWhere("TableBadgeNormal", "MineId", mine.number("MineId"));
        mine.expect(badges.size() == 7, "has seven badges");
        // The second bound protects badgeTiers when a mine has more than seven badges.
        for (size_t i = 0; i < badges.size() && i < 7; i++) {
            badges[i].expect(badges[i].whole("BadgeLevel") == static_cast<int>(i) + 1, "badges ascend");
            badges[i].expect(badges[i].whole("MinTier") == badgeTiers[i], "badges come every five tiers");
            badges[i].expect(i == 0 || badges[i].whole("TaskId") > badges[i - 1].whole("TaskId"), "badge ids ascend");
        }
    }
}

TEST(DataWorld, EventMinesHaveTheirOwnCash) {
    std::set<int> cash;
    // insert() reports false for a currency already taken by an earlier event mine, so sharing one
    // fails at the second mine.
    for (const auto& mine : minesOf(Activity))
        mine.expect(mine.whole("CashType") > 50000 && cash.insert(mine.whole("CashType")).second, "has a currency of its own");
    for (const auto& event : dataRows("TableActivity")) {
        // Two lookups: the event names a mine, and mapType() follows that mine to its map. The
        // null check must stay in front.
        const DataRow* mine = findDataRow("TableMine", "MineId", event.number("MineId"));
        event.expect(mine && mapType(*mine) == Activity, "its mine lies on an event map");
    }
}

TEST(DataWorld, MainlandBlocks) {
    const auto& blocks = dataRows("TableBlock");
    // Fatal, because the first and last blocks are read directly.
    ASSERT_GE(blocks.size(), 2u);
    blocks[0].expect(blocks[0].whole("BlockId") == 1 && blocks[0].whole("CostStar") <= 0 && blocks[0].whole("Open") == 1,
                     "the first block opens with the mainland");
    blocks.back().expect(blocks.back().whole("Open") == 0, "the last block is only a promise");
    // Leaves out the last block, which is not open and need not have mines.
    for (size_t i = 0; i + 1 < blocks.size(); i++) {
        const auto& block = blocks[i];
        // Each earlier block counts for 15 stars: the first block may cost none, the third (i = 2)
        // at most 30.
        block.expect(block.whole("CostStar") <= 15 * static_cast<int>(i), "its stars can be won in the blocks before");
        // Groups the block's mines by difficulty and keeps their file order, so a position in a
        // group is the mine's place.
        std::map<int, std::vector<DataRow>> byDifficulty;
        for (const auto& mine : dataRowsWhere("TableMine", "BlockId", block.number("BlockId"))) {
            mine.expect(mapType(mine) == Mainland, "a block's mine lies on the mainland");
            byDifficulty[mine.whole("DifficultyType")].push_back(mine);
        }
        // The size is tested first, as begin() must not be read on an empty map.
        block.expect(byDifficulty.size() == 3 && byDifficulty.begin()->first == 1, "has difficulties 1 to 3");
        for (const auto& [difficulty, mines] : byDifficulty) {
            block.expect(mines.size() == 5, "has five mines in each difficulty");
            for (size_t place = 0; place < mines.size(); place++) {
                const auto& mine = mines[place];
                int id = mine.whole("MineId");
                // The third mine of a group has place 2, so its id has to end in 3.
                mine.expect(id % 10 == static_cast<int>(place) + 1, "its id ends with its place");
                // Compares with the mine at the same place in difficulty 1. At difficulty 3, an id
                // of 6213 would need 6013 there, as 200 is taken off.
                mine.expect(id - 100 * (difficulty - 1) == byDifficulty[1][place].whole("MineId"),
                            "difficulties are 100 ids apart");
                // Each difficulty is a chain of its own. Its ends are marked differently: PreId is
                // -1 at the front, NextId is 0 at the back.
                mine.expect(mine.whole("PreId") == (place ? id - 1 : -1), "PreId is the mine before");
                mine.expect(mine.whole("NextId") == (place + 1 < mines.size() ? id + 1 : 0), "NextId is the mine after");
                mine.expect(mine.whole("CashType") > 20000 && mine.whole("CashType") < 30000, "is played with chips");
            }
        }
    }
}

TEST(DataWorld, MainlandTasksCanBeFinished) {
    for (const auto& mine : minesOf(Mainland)) {
        auto tasks = dataRowsWhere("TableBlockReward", "MineId", mine.number("MineId"));
        mine.expect(tasks.size() == 10, "has ten tasks");
        // back() needs at least one task, and the wrong count is already reported.
        if (tasks.empty()) continue;
        const auto& last = tasks.back();
        // number restarts for each mine, so TaskId must run 1, 2, 3 without gaps.
        int difficulty = mine.whole("DifficultyType"), number = 0;
        for (const auto& task : tasks) {
            task.expect(task.whole("TaskId") == ++number, "tasks ascend");
            // the run ends when the deepest tier meets every task at once
            task.expect(task.number("MinTier") <= last.number("MinTier") &&
                            task.number("MinTierLevel") <= last.number("MinTierLevel") &&
                            task.number("TotalLevelRequired") <= last.number("TotalLevelRequired"),
                        "asks for no more than the last task");
            // Comparing the two truth values checks both directions: a gem that is missing fails,
            // and so does one paid at too low a difficulty. Difficulty 1 pays neither blue nor
            // red, 2 pays blue, 3 pays both.
            task.expect((task.number("BlueGems") > 0) == (difficulty >= 2) && (task.number("RedGems") > 0) == (difficulty == 3),
                        "pays green gems, from Normal blue ones too, at Hard all three");
        }
    }
}

TEST(DataWorld, BarriersStandBeforeEveryFifthTier) {
    // Requires a general barrier for all 15 pairs of map type and tier. An extra barrier does not
    // count as one.
    for (int type : {Normal, Activity, Mainland})
        for (int tier : {6, 11, 16, 21, 26})
            expectData(hasRow("TableBarrier", {{"MapType", type}, {"FromTier", tier}, {"IsExtra", 0}}), "TableBarrier",
                       "no barrier for map type " + std::to_string(type) + " before tier " + std::to_string(tier));
    bool extras = false;
    for (const auto& barrier : dataRows("TableBarrier")) {
        // Between 6 and 26, a remainder of 1 leaves just the five tiers named in the message.
        barrier.expect(barrier.whole("FromTier") >= 6 && barrier.whole("FromTier") <= 26 && barrier.whole("FromTier") % 5 == 1,
                       "FromTier is 6, 11, 16, 21 or 26");
        // Once an extra row has been seen, extras stays true and any general row further down
        // fails. This depends on file order.
        extras = extras || barrier.flag("IsExtra");
        barrier.expect(barrier.flag("IsExtra") || !extras, "general barriers stand above the extra ones");
    }
}

TEST(DataWorld, LevelCurvesAreComplete) {
    // Miners have 30 tiers, the other stations one. Tier 1 needs five values and later tiers
    // three, so miners need 5 + 29 * 3 = 92 rows and the others 5 each.
    for (int area : {Miner, Elevator, Warehouse})
        for (int tier = 1; tier <= (area == Miner ? 30 : 1); tier++)
            for (int value = 1; value <= (tier == 1 ? 5 : 3); value++)
                expectData(hasRow("TableCalcFirstValue", {{"Area", area}, {"TierId", tier}, {"ValueType", value}}),
                           "TableCalcFirstValue",
                           "no value " + std::to_string(value) + " of area " + std::to_string(area) + " tier " +
                               std::to_string(tier));
    for (const char* table : {"TableCalcCost", "TableCalcAbility", "TableCalcMoveSpeed", "TableCalcWorkerNum"}) {
        // Last level seen on each curve. Rows of different curves may be mixed in the file, as
        // each curve is followed by its own key.
        std::map<std::vector<int>, int> last;
        for (const auto& row : dataRows(table)) {
            std::vector<int> curve = {row.whole("MapType"), row.whole("Area"), row.whole("TierId")};
            int level = row.whole("Interval");
            // Taken before last is written, and with count(), which does not add the key as the
            // brackets would.
            bool first = !last.count(curve);
            // A curve may begin at level 2 or below, except for worker numbers, which may begin
            // later. The name is wrapped in std::string so that the text is compared and not two
            // pointers.
            row.expect(!first || level <= 2 || std::string(table) == "TableCalcWorkerNum", "a curve begins at level 2");
            row.expect(first || level > last[curve], "levels ascend");
            last[curve] = level;
            row.expect(std::string(table) != "TableCalcWorkerNum" || curve[1] != Elevator, "the elevator has one car");
        }
        // Worker numbers need no curve for every station: the elevator is not even allowed one.
        if (std::string(table) == "TableCalcWorkerNum") continue;
        for (int type : {Normal, Activity, Mainland})
            for (int area : {Miner, Elevator, Warehouse})
                expectData(hasRow(table, {{"MapType", type}, {"Area", area}}), table,
                           "no curve for map type " + std::to_string(type) + " area " + std::to_string(area));
    }
}

TEST(DataWorld, BigLevelsAscendToTheTop) {
    // The same rows are read once for each column, because each column holds a separate sequence
    // of levels.
    for (int area : {Miner, Elevator, Warehouse})
        for (const char* column : {"Level", "EventLv", "SuperLv"}) {
            int last = 0, count = 0;
            for (const auto& row : dataRowsWhere("TableBigUpgrade", "Area", area)) {
                // Zero or less means that the row has no level in this column. It neither breaks
                // the ascent nor adds to the count.
                if (row.whole(column) <= 0) continue;
                row.expect(row.whole(column) > last, std::string(column) + " ascends");
                last = row.whole(column);
                count++;
            }
            // Rows are known to ascend, so the last level is the highest. It must be at least 800
            // for miners and 2400 for the others.
            expectData(last >= MaxLevel[area], "TableBigUpgrade",
                       std::string(column) + " reaches the highest level of area " + std::to_string(area));
            expectData(count >= 8 && (area != Miner || count <= 11), "TableBigUpgrade",
                       "eight looks at least, eleven for miners at most");
        }
    // Starts at tier 2, so no price is asked of tier 1.
    for (int type : {Normal, Activity, Mainland})
        for (int tier = 2; tier <= 30; tier++)
            expectData(hasRow("TableUnlockCost", {{"MapType", type}, {"Tier", tier}}), "TableUnlockCost",
                       "no price of tier " + std::to_string(tier));
}

TEST(DataWorld, HiredManagersCoverEveryRoll) {
    double total = 0;
    for (const auto& rarity : dataRows("TableBossRarity")) {
        // 0.25 gives 25 and passes, 0.125 gives 12.5 and fails. The tolerance is needed because
        // 0.29 * 100 is not exactly 29 in floating point.
        double steps = rarity.number("Probability") * 100;
        rarity.expect(std::abs(steps - std::round(steps)) < 1e-6, "probabilities come in hundredths");
        total += rarity.number("Probability");
    }
    EXPECT_NEAR(total, 1, 1e-6);
    auto rarities = dataColumn("TableBossRarity", "RarityID");
    // Rows at level 1 tell which pairs of station and skill are offered. The level column is
    // matched with RarityID, so each pair needs a row for every rarity.
    for (const auto& offered : dataRowsWhere("TableRandomSkill", "level", 1))
        for (int rarity : rarities) {
            offered.expect(
                hasRow("TableRandomSkill",
                       {{"workType", offered.number("workType")}, {"skillType", offered.number("skillType")}, {"level", rarity}}),
                "has the skill in rarity " + std::to_string(rarity));
            // A hire also needs a face, so both genders must exist for each skill and rarity.
            for (int gender : {0, 1})
                offered.expect(hasRow("TableRandomCharacter",
                                      {{"SkillType", offered.number("skillType")}, {"RarityID", rarity}, {"Gender", gender}}),
                               "has a character of rarity " + std::to_string(rarity) + ", gender " + std::to_string(gender));
        }
    std::map<int, std::string> faces; // one name and one rarity each
    for (const auto& row : dataRows("TableRandomCharacter")) {
        std::string who = row.text("Name") + " " + std::to_string(row.whole("RarityID"));
        // emplace() keeps the first entry for a RoleId and returns it, so every later row is
        // compared with the first one.
        row.expect(faces.emplace(row.whole("RoleId"), who).first->second == who, "a face keeps its name and rarity");
    }
    EXPECT_GE(faces.size(), 40u);
    for (const auto& row : dataRows("TableRandomSkill")) {
        const DataRow* skill = findDataRow("TableSkill", "SkillId", row.number("skillId"));
        // Rows without an entry in TableSkill are left out of the checks on skill values.
        if (!skill) continue;
        skill->expect(skill->number("EffectType") == row.number("skillType") &&
                          skill->number("workType") == row.number("workType"),
                      "matches its TableRandomSkill row");
        // Effect 101 multiplies a cost, so it has to stay below 1, while the others have to be 1
        // or more.
        bool discount = skill->whole("EffectType") == 101;
        skill->expect(discount ? skill->number("value") > 0 && skill->number("value") < 1 : skill->number("value") >= 1,
                      "a discount lies between 0 and 1, any other skill is at least x1");
        skill->expect(skill->number("Duration") > 0 && skill->number("Cooldown") > 0,
                      "an active skill has a duration and a cooldown");
    }
    // These hires are fixed in advance, so each one is looked up directly under its own station,
    // skill and level.
    for (const auto& hire : dataRows("TableSettledRandomBoss"))
        hire.expect(
            hasRow("TableRandomSkill",
                   {{"workType", hire.number("Area")}, {"skillType", hire.number("SkillType")}, {"level", hire.number("Level")}}),
            "this skill exists");
    const DataRow* before = nullptr;
    for (const auto& price : dataRows("TableBuyBossCost")) {
        // Equal prices in neighbouring rows are allowed; only a fall fails.
        for (const char* column : {"Miner", "Elevator", "Warehouse"})
            price.expect(!before || price.number(column) >= before->number(column), std::string(column) + " never falls");
        // Points into the cached table and not at a copy, so it is still valid in the next round.
        before = &price;
    }
}

TEST(DataWorld, SuperManagersGrowToTheTop) {
    // The number of rows serves as the highest level.
    double topLevel = dataRows("TableSuperBossLevelUp").size();
    int regular = 0;
    for (const auto& boss : dataRows("TableSuperBoss")) {
        bool vip = boss.whole("VIP") > 0;
        // Adds 1 for each manager who is not VIP. The total is compared with the price list after
        // the loop.
        regular += !vip;
        boss.expect(vip ? boss.whole("Quality") == 4 : boss.whole("Quality") >= 1 && boss.whole("Quality") <= 3,
                    "quality 4 is for VIP managers, whom no hire may roll");
        boss.expect(boss.number("MaxLevel") == topLevel, "MaxLevel is the last row of TableSuperBossLevelUp");
        boss.expect(!boss.text("Name").empty(), "has a name");
        int star = 0;
        bool ended = false;
        // The skills may stop early but not leave a gap: slots 1 and 3 filled with 2 empty fails
        // at slot 3. The unlock stars are checked for empty slots too, and as they rise strictly
        // from above 0, MaxStar has to be at least 3.
        for (const char* slot : {"1", "2", "3"}) {
            bool used = boss.whole(std::string("PassiveSkill_") + slot) > 0;
            int unlock = boss.whole(std::string("UnlockLimit_") + slot);
            boss.expect(!(used && ended), "passive skills fill the slots from the first");
            boss.expect(unlock > star && unlock <= boss.whole("MaxStar"), "unlock stars ascend up to MaxStar");
            star = unlock;
            // Set after the check, so that it speaks of the slots before this one.
            ended = ended || !used;
        }
        const DataRow* skill = findDataRow("TableSkill", "SkillId", boss.number("ActiveSkill"));
        if (skill) {
            int effect = skill->whole("EffectType"), area = boss.whole("AreaType");
            skill->expect(skill->whole("workType") == area, "works where its manager works");
            // Effects outside these two ranges, such as the 201 to 207 used in research, are
            // refused here.
            skill->expect((effect >= 101 && effect <= 106) || (effect >= 1001 && effect <= 1004), "can be an active skill");
            // Read as a condition: if the effect is 1001, the station must not be the warehouse.
            // The next check is built the same way for 1003 and 1004.
            skill->expect(effect != 1001 || area != Warehouse, "paying on the spot is for miners and elevators");
            skill->expect((effect != 1003 && effect != 1004) || area == Miner,
                          "endless digging and the piggy bank are for miners");
            // Stricter than for hired managers, whose skills only need a duration above 0.
            skill->expect(skill->number("Duration") > 4 && skill->number("Cooldown") > 0, "has a duration and a cooldown");
        }
        auto stars = dataRowsWhere("TableSuperBossUpgrade", "Id", boss.number("Id"));
        // Star 0 has a row as well, so a MaxStar of 5 needs six rows.
        boss.expect(static_cast<int>(stars.size()) == boss.whole("MaxStar") + 1, "has a row for every star");
        for (size_t i = 0; i < stars.size(); i++) {
            stars[i].expect(stars[i].whole("Star") == static_cast<int>(i), "stars ascend");
            // Star 0 must be level 1, and each later star needs a higher level than the one
            // before.
            stars[i].expect(i == 0 ? stars[i].whole("Level") == 1 : stars[i].number("Level") > stars[i - 1].number("Level"),
                            "levels ascend from 1");
            stars[i].expect(i == 0 || stars[i].number("CostValue") > 0, "a promotion has a price");
        }
        if (!stars.empty())
            stars.back().expect(stars.back().number("Level") == boss.number("MaxLevel"), "the last star comes at MaxLevel");
    }
    // VIP managers are left out of this count, so they need no row in the price list.
    expectData(static_cast<int>(dataRows("TableBuySuperBossCost").size()) >= regular, "TableBuySuperBossCost",
               "has a price for every manager");
    EXPECT_TRUE(hasRow("TableSuperBoss", {{"Id", 5022}, {"AreaType", Miner}}));
}

TEST(DataWorld, SuperManagerRolls) {
    // The lowest roll not yet covered. After a range of 1 to 50 it is 51, so a gap or an overlap
    // fails at the next row.
    int next = 1;
    for (const auto& roll : dataRows("TableHireRoll")) {
        roll.expect(roll.whole("MinRoll") == next && roll.whole("MaxRoll") >= next, "ranges follow each other from 1");
        next = roll.whole("MaxRoll") + 1;
        // A hidden manager does not count: without a shown one, a roll of this quality would find
        // nobody.
        roll.expect(hasRow("TableSuperBoss", {{"Quality", roll.number("RarityId")}, {"IsShow", 1}}),
                    "somebody of this quality exists");
    }
    const auto& rolls = dataRows("TableSeededRolls");
    // Fatal, because back() must not be called on an empty table.
    ASSERT_FALSE(rolls.empty());
    rolls.back().expect(!rolls.back().flag("Seeded"), "the last row serves all later hires: chance");
    // Walks through the hires in order: given holds the managers handed out by seeded rows, rolled
    // the rarities left to chance so far.
    std::set<int> given, rolled;
    for (const auto& roll : rolls) {
        int id = roll.whole("SuperManagerId");
        const DataRow* boss = findDataRow("TableSuperBoss", "Id", id);
        // A seeded manager fails if an earlier row gave him already or if his quality was open to
        // chance before, since he could have come up then. A chance row with rarity 0 rules out
        // all later seeds, whatever their quality. A seeded row whose manager is not found is
        // counted as chance.
        if (roll.flag("Seeded") && boss)
            roll.expect(given.insert(id).second && !rolled.count(boss->whole("Quality")) && !rolled.count(0),
                        "the manager cannot be owned yet");
        else rolled.insert(roll.whole("Rarity"));
    }
}

TEST(DataWorld, ResearchTrees) {
    std::map<int, double> best; // effect type: all trees at the top level
    std::set<int> pages;
    std::map<std::string, std::string> shows;
    for (const auto& node : dataRows("TableResearch")) {
        const std::string text = node.text("skillDescribe");
        // The first node with an icon sets its description. Nodes may share a picture as long as
        // the text is the same.
        node.expect(shows.emplace(node.text("Icon"), text).first->second == text, "no other study has its picture");
        // Research points 40001 to 40004 give pages 1 to 4, one for each tree.
        int page = node.whole("costType") - 40000, effect = node.whole("skillType"), zone = node.whole("zoneType");
        // insert() succeeds only for the first node of a page, which makes that node the root.
        bool root = pages.insert(page).second;
        node.expect(root == (node.whole("parentId") == 0), "the first node of a tree is its root, and the only one");
        // rfind() from position 0 tests for a prefix: on page 2 the id must begin with 20, so 2001
        // passes and 2101 fails.
        node.expect(std::to_string(node.whole("researchId")).rfind(std::to_string(page) + "0", 0) == 0,
                    "its id begins with its page");
        // Searches the whole table, so a parent may also stand below its child. A root passes the
        // next check without one.
        const DataRow* parent = findDataRow("TableResearch", "researchId", node.number("parentId"));
        node.expect(root || (parent && parent->number("costType") == node.number("costType")),
                    "its parent stands in the same tree");
        // A missing increase gives an empty list, which the next check reports and the loop below
        // skips.
        auto steps = node.values->value("increase", std::vector<double>());
        node.expect(!steps.empty() && node.number("value") > 0, "has a value and an increase");
        node.expect(node.whole("workType") <= 0 || (effect >= 101 && effect <= 106) || (effect >= 201 && effect <= 207),
                    "only worker and manager effects choose a station");
        // If the effect is one for managers, the zone must be 1 or less; other effects are free to
        // choose.
        node.expect(!(effect >= 201 && effect <= 207) || zone <= 1, "a manager effect holds everywhere");
        double top = node.number("value");
        // Adds the steps for levels 2 to 10 and repeats the last one when the list is short. A
        // value of 0.1 with increases {0.1, 0.2} gives 0.1 + 0.1 + 8 * 0.2 = 1.8.
        for (int level = 2; level <= 10 && !steps.empty(); level++) top += steps[std::min<size_t>(level - 2, steps.size() - 1)];
        best[effect] += top;
    }
    EXPECT_EQ(pages, (std::set<int>{1, 2, 3, 4}));
    // These effects take a share off, and their sum over all trees must stay below 1. An effect
    // without any node reads as 0 and passes.
    for (int discount : {2, 3, 101, 202, 203, 207, 301, 302, 303, 401, 402, 403})
        expectData(best[discount] < 1, "TableResearch", "effect " + std::to_string(discount) + " takes less than everything off");
}

TEST(DataWorld, GuidesAndFeatures) {
    for (int step = 1; step <= 15; step++)
        expectData(hasRow("TableGameGuide", {{"GuideType", step}}), "TableGameGuide", "no row of step " + std::to_string(step));
    for (int feature : {2, 3, 4, 5, 6, 8, 101, 102})
        expectData(hasRow("TableSystemCondition", {{"FuncType", feature}}), "TableSystemCondition",
                   "no row of feature " + std::to_string(feature));
    for (const auto& row : dataRows("TableSystemCondition")) {
        // Neither 9 nor 10 may have a row here, as the maps themselves unlock those two.
        row.expect(row.whole("FuncType") != 9 && row.whole("FuncType") != 10, "research and mainland open with their map");
        row.expect(row.whole("MineId") >= 4001 && row.whole("MineId") <= 4005, "features open on the first planet");
        // A row either waits for a barrier or for a level above 1, not for both.
        row.expect(!row.flag("IsBarrier") || row.whole("Level") <= 1, "a barrier row asks for no level");
    }
    // For guides of one type, says which column holds a reference and which table and column it
    // has to be found in.
    struct Link {
        int guide;
        const char *column, *table, *target;
    };
    // Types 7 appears twice because its rows refer to a mine and to a skin at once.
    const Link links[] = {{1, "Extra", "TableBoostItem", "itemId"},     {6, "Extra", "TableExplore", "Id"},
                          {7, "Value", "TableMine", "MineId"},          {7, "Extra", "TableSkin", "Id"},
                          {10, "Value", "TableMap", "MapId"},           {11, "Value", "TableShopResearchPoint", "Id"},
                          {12, "Value", "TableResearch", "researchId"}, {14, "Value", "TableMap", "MapId"},
                          {15, "Value", "TableMine", "MineId"}};
    for (const auto& link : links)
        for (const auto& row : dataRowsWhere("TableSystemGuide", "GuideType", link.guide))
            row.expect(findDataRow(link.table, link.target, row.number(link.column)),
                       std::string(link.column) + " names a row of " + link.table);
    // Holds for guides of all types, and equal tiers fail too.
    for (const auto& row : dataRows("TableSystemGuide"))
        row.expect(row.number("EndTier") > row.number("Tier"), "does not end where it begins");
    // The links above only prove that the skin exists; here its station and its starting state
    // matter too.
    for (const auto& row : dataRowsWhere("TableSystemGuide", "GuideType", 7)) {
        const DataRow* skin = findDataRow("TableSkin", "Id", row.number("Extra"));
        row.expect(skin && skin->whole("SkinType") == Elevator && !skin->flag("Active"),
                   "the first chest holds an elevator outfit not yet owned");
    }
}

TEST(DataWorld, MusicForEveryMap) {
    // Every type from 1 to 9 needs at least one row; several rows for one type are fine.
    for (int type = 1; type <= 9; type++)
        expectData(hasRow("TableMusic", {{"Type", type}}), "TableMusic", "no row of type " + std::to_string(type));
}
