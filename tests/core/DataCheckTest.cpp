/*
 * Holds the data tables against lists of rules: references between tables, unique keys, gapless
 * counting, number ranges, text keys, paths and colors. Each list has one test that walks it and
 * judges the rows of the tables it names, so a new rule of a known kind is a new line in a list
 * and needs no code. Table and column names are plain strings looked up while the test runs. Three
 * tests also read the joined language file, which must have been built into the assets folder
 * before.
 */
#include "Paths.h"
#include "core/DataTables.h"
#include "state/events/MissionProgress.h"
#include "state/guidance/TipMgr.h"
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <sstream>

// Rules that many tables share, each kind as a list. Rules of one subject: DataWorldTest.cpp, DataGoodsTest.cpp.

namespace {
// The column names a row of the other table. 0 or less: names nothing.
struct Reference {
    // The first pair is the column that points, the second the column in which the value must
    // occur.
    const char *table, *column, *target, *targetColumn;
};
// A table may point at itself, as TableMine does with PreId and NextId; only the existence of the
// row is checked, not the order of such a chain or whether it runs in a circle. The target column
// needn't be a key: ResearchType is looked up in TableMap.ResearchPoint. Where a reference must
// not be left out, Ranges asks for at least 1 as well, as for PassiveSkill_1 but not for
// PassiveSkill_2 and PassiveSkill_3.
const Reference References[] = {
    {"TableDailyReward", "ItemID", "TableItem", "Id"},
    {"TableMap", "PreMapId", "TableMap", "MapId"},
    {"TableMap", "UnlockCashType", "TableCashType", "CashType"},
    {"TableMap", "ResearchPoint", "TableCashType", "CashType"},
    {"TableMap", "MusicId", "TableMusic", "MusicID"},
    {"TableMineEffect", "MineId", "TableMine", "MineId"},
    {"TableSkin", "ExtraMap", "TableMap", "MapId"},
    {"TableSkin", "RoleId", "TableRoleSpine", "RoleId"},
    {"TableSkin", "Quality", "TableRaity", "Raity"},
    {"TableBuySuperBossCost", "CostType", "TableCashType", "CashType"},
    {"TableSuperBoss", "ActiveSkill", "TableSkill", "SkillId"},
    {"TableSuperBoss", "PassiveSkill_1", "TableSkill", "SkillId"},
    {"TableSuperBoss", "PassiveSkill_2", "TableSkill", "SkillId"},
    {"TableSuperBoss", "PassiveSkill_3", "TableSkill", "SkillId"},
    {"TableSuperBoss", "RoleId", "TableRoleSpine", "RoleId"},
    {"TableSuperBossUpgrade", "Id", "TableSuperBoss", "Id"},
    {"TableRevive", "AreaId", "TableMine", "MineId"},
    {"TableBarrier", "BelongMineId", "TableMine", "MineId"},
    {"TableBarrierReward", "ItemId", "TableBoostItem", "itemId"},
    {"TableRandomCharacter", "RarityID", "TableBossRarity", "RarityID"},
    {"TableRandomCharacter", "RoleId", "TableRoleSpine", "RoleId"},
    {"TableRandomSkill", "level", "TableBossRarity", "RarityID"},
    {"TableRandomSkill", "skillId", "TableSkill", "SkillId"},
    {"TableDailyChestSchedule", "Rarity", "TableShopDaliyChest", "ChestColor"},
    {"TableMine", "MapId", "TableMap", "MapId"},
    {"TableMine", "PreId", "TableMine", "MineId"},
    {"TableMine", "NextId", "TableMine", "MineId"},
    {"TableMine", "BlockId", "TableBlock", "BlockId"},
    {"TableMine", "UnlockCostType", "TableCashType", "CashType"},
    {"TableMine", "CashType", "TableCashType", "CashType"},
    {"TableBlockReward", "MineId", "TableMine", "MineId"},
    {"TableMystery", "MysteryID", "TableShopBoostChest", "Id"},
    {"TableMystery", "ItemID", "TableItem", "Id"},
    {"TableShopBoostChest", "NextId", "TableShopBoostChest", "Id"},
    {"TableShopBoostChest", "CostItemId", "TableItem", "Id"},
    {"TableShopInstantCash", "GoodsId", "TableItem", "Id"},
    {"TableShopResearchPoint", "ItemId", "TableItem", "Id"},
    {"TableShopResearchPoint", "ResearchType", "TableMap", "ResearchPoint"},
    {"TableShopResearchPoint", "CostCashType", "TableCashType", "CashType"},
    {"TableTip", "MineId", "TableMine", "MineId"},
    {"TableBoostItem", "itemId", "TableItem", "Id"},
    {"TableExplore", "Varity", "TableExploreWeight", "VarityId"},
    {"TableExplore", "ItemId", "TableItem", "Id"},
    {"TableExplorePackage", "ItemId", "TableItem", "Id"},
    {"TableGoodsPackage", "PreId", "TableGoodsPackage", "Id"},
    {"TableGoodsPackage", "ItemPackage", "TableGoodsRewardItems", "Id"},
    {"TableSkinChestRate", "ChestID", "TableShopSkinChest", "ChestId"},
    {"TableSystemCondition", "MineId", "TableMine", "MineId"},
    {"TableSystemGuide", "NextId", "TableSystemGuide", "GuideId"},
    {"TableResearch", "parentId", "TableResearch", "researchId"},
    {"TableResearch", "costType", "TableMap", "ResearchPoint"},
    {"TableSeededRolls", "SuperManagerId", "TableSuperBoss", "Id"},
    {"TableSeededRolls", "Rarity", "TableHireRoll", "RarityId"},
    {"TableActivity", "MineId", "TableMine", "MineId"},
    {"TableActivityTask", "ActivityId", "TableActivity", "ActivityId"},
    {"TableActivityTask", "BadgeId", "TableBadge", "BadgeId"},
    {"TableDailySuperCash", "ItemId", "TableItem", "Id"},
    {"TableBadgeNormal", "MineId", "TableMine", "MineId"},
    {"TableMission", "Item1Id", "TableItem", "Id"},
    {"TableMission", "Item2Id", "TableItem", "Id"},
    {"TableDailyMission", "Mission1Id", "TableMission", "MissionId"},
    {"TableDailyMission", "Mission2Id", "TableMission", "MissionId"},
    {"TableDailyMission", "Mission3Id", "TableMission", "MissionId"},
    {"TableDailyMission", "Mission4Id", "TableMission", "MissionId"},
    {"TableNormalEvent", "Item", "TableItem", "Id"},
    {"TableMysteryShopper", "ItemID", "TableItem", "Id"},
    {"TableCollage", "MineId", "TableMine", "MineId"},
    {"TableCollage", "ExhibitionID", "TableExhibits", "ExhibitionID"},
    {"TableExhibits", "IconType", "TableCashType", "CashType"},
};

// No two rows agree in all of these columns.
struct Key {
    const char* table;
    // Compared as numbers, so text columns don't belong here.
    std::vector<std::string> columns;
};
// Several columns in one entry form one key: in TableSkinLevel the pairs 1, 1 and 1, 2 may stand
// together, but a second 1, 1 may not. Two entries for one table are two separate rules: in
// TableBlockReward the Id must be unique by itself, and so must MineId together with TaskId.
const Key Keys[] = {
    {"TableDailyReward", {"Day"}},
    {"TableCashType", {"CashType"}},
    {"TableMap", {"MapId"}},
    {"TableSkin", {"Id"}},
    {"TableSkinLevel", {"Quality", "Level"}},
    {"TableBuySuperBossCost", {"Count"}},
    {"TableBuyBossCost", {"BuyCount"}},
    {"TableSuperBoss", {"Id"}},
    {"TableSuperBossLevelUp", {"Level"}},
    {"TableSuperBossUpgrade", {"Id", "Star"}},
    {"TableRevive", {"AreaId", "Level"}},
    {"TableBarrier", {"Id"}},
    {"TableBarrierReward", {"Barrier"}},
    {"TableBossRarity", {"RarityID"}},
    {"TableRandomCharacter", {"SkillType", "RoleId"}},
    {"TableRandomSkill", {"workType", "skillType", "level"}},
    {"TableSkill", {"SkillId"}},
    {"TableItem", {"Id"}},
    {"TableGameGuide", {"Id"}},
    {"TableGameGuide", {"GuideType"}},
    {"TableShopDaliyChest", {"TargetChestId"}},
    {"TableMine", {"MineId"}},
    {"TableBlock", {"BlockId"}},
    {"TableBlockReward", {"Id"}},
    {"TableBlockReward", {"MineId", "TaskId"}},
    {"TableShopBoostChest", {"Id"}},
    {"TableShopInstantCash", {"Id"}},
    {"TableShopResearchPoint", {"Id"}},
    {"TableShopSkinChest", {"ChestId"}},
    {"TableTip", {"Id"}},
    {"TableBoostItem", {"itemId"}},
    {"TableExplore", {"Id"}},
    {"TableExploreWeight", {"VarityId"}},
    {"TableGoodsPackage", {"Id"}},
    {"TableGoodsRewardItems", {"Id"}},
    {"TableMonthGoods", {"Id"}},
    {"TableSkinChestRate", {"ChestID", "ChestColor"}},
    {"TableRoleSpine", {"RoleId"}},
    {"TableLevelUpRewardCash", {"ReviveLevel"}},
    {"TableGoodsSuperCash", {"ID"}},
    {"TableSystemCondition", {"FuncType"}},
    {"TableSystemGuide", {"GuideId"}},
    {"TableSystemGuide", {"GuideType"}},
    {"TableResearch", {"researchId"}},
    {"TableEvent", {"Id"}},
    {"TableSuperBossRerollCost", {"RerollCount"}},
    {"TableHireRoll", {"RarityId"}},
    {"TableActivity", {"ActivityId"}},
    {"TableActivityTask", {"TaskId"}},
    {"TableBadge", {"BadgeId"}},
    {"TableRaity", {"Raity"}},
    {"TableGameAchievement", {"Id"}},
    {"TableNotification", {"NoticeType"}},
    {"TableDailySuperCash", {"Count"}},
    {"TableBadgeNormal", {"TaskId"}},
    {"TableGoldDrop", {"Id"}},
    {"TableMission", {"MissionId"}},
    {"TableDailyMission", {"Day"}},
    {"TableRandomEvent", {"EventID"}},
    {"TableInvest", {"EventID"}},
    {"TableNormalEvent", {"EventID"}},
    {"TableMysteryShopper", {"EventID"}},
    {"TableMusic", {"MusicID"}},
    {"TableMusic", {"Type"}},
    {"TableEventTime", {"Id"}},
    {"TableDailyEvent", {"Day"}},
    {"TableExchangeCode", {"Id"}},
    {"TablePlayerGuide", {"Id"}},
    {"TableCalcFirstValue", {"Area", "TierId", "ValueType"}},
    {"TableUnlockCost", {"MapType", "Tier"}},
    {"TableCollage", {"CollectionID"}},
    {"TableExhibits", {"ExhibitionID"}},
};

// The column runs through first, first + 1, ... in file order. last -1: to any end.
struct Run {
    const char *table, *column;
    // With an end given, the number of rows is fixed too: last - first + 1.
    int first, last;
};
// TableBuyBossCost runs from 0 to 229 and so must have exactly 230 rows; adding one means raising
// the end here. Tables with -1 may grow at their end without a change. A row inserted in the
// middle shifts the numbers of all rows after it.
const Run Runs[] = {
    {"TableDailyReward", "Day", 1, 30},
    {"TableBuyBossCost", "BuyCount", 0, 229},
    {"TableBuySuperBossCost", "Count", 0, -1},
    {"TableSuperBossLevelUp", "Level", 1, -1},
    {"TableLevelUpRewardCash", "ReviveLevel", 0, 5},
    {"TableSuperBossRerollCost", "RerollCount", 1, 10},
    {"TableDailySuperCash", "Count", 1, -1},
    {"TableGoldDrop", "Id", 1, -1},
    {"TableDailyMission", "Day", 1, -1},
    {"TableEventTime", "Id", 1, -1},
    {"TableDailyEvent", "Day", 1, -1},
    {"TableHireRoll", "RarityId", 1, 3},
    {"TableBossRarity", "RarityID", 1, 3},
    {"TableExploreWeight", "VarityId", 1, 4},
    {"TableRaity", "Raity", 1, 4},
    {"TableBarrierReward", "Barrier", 1, 5},
};

// Inclusive.
struct Range {
    const char *table, *column;
    double least, most;
};
// Stands for no upper limit, yet it is finite, so an infinite value still fails.
const double Any = 1e300;
// The bounds taken from TipType::End and MissionType::End follow their enums: a value added before
// End widens the range by itself. The other bounds are plain numbers and must be raised by hand
// when a table gets a new kind. A least of 0.01 or 0.001 keeps zero out of columns with fractions.
// Equal bounds fix a value: IsShow, Amount and Effect must be 1 in all rows.
const Range Ranges[] = {
    {"TableDailyReward", "Number", 1, Any},
    {"TableCashType", "InitCash", 0, Any},
    {"TableMap", "MapType", 1, 4},
    {"TableSkin", "SkinType", 1, 3},
    {"TableSkin", "Quality", 1, 4},
    {"TableSkin", "Active", 0, 1},
    {"TableSkinLevel", "Cost", 1, Any},
    {"TableSkinLevel", "BuffValue", 1, Any},
    {"TableBuySuperBossCost", "CostValue", 1, Any},
    {"TableSuperBoss", "Id", 501, Any},
    {"TableSuperBoss", "AreaType", 1, 3},
    {"TableSuperBoss", "MaxStar", 1, 5},
    {"TableSuperBoss", "IsShow", 1, 1},
    {"TableSuperBoss", "PassiveSkill_1", 1, Any},
    {"TableSuperBossLevelUp", "CommonCost", 1, Any},
    {"TableSuperBossLevelUp", "RareCost", 1, Any},
    {"TableSuperBossLevelUp", "EpicCost", 1, Any},
    {"TableRevive", "Factor", 1, Any},
    {"TableRevive", "RewardSuperCash", 0, Any},
    {"TableBarrier", "CostCash", 1, Any},
    {"TableBarrier", "CostTime", 1, Any},
    {"TableBarrier", "ReducedPerVideo", 1, Any},
    {"TableBarrier", "MaxVideosPerHour", 1, Any},
    {"TableBarrier", "SkipCostFactor", 0.01, Any},
    {"TableBossRarity", "Probability", 0.01, 1},
    {"TableRandomCharacter", "Gender", 0, 1},
    {"TableRandomCharacter", "RoleId", 1, Any},
    {"TableRandomSkill", "workType", 1, 3},
    {"TableRandomSkill", "skillType", 101, 104},
    {"TableRandomSkill", "skillId", 1, Any},
    {"TableItem", "Color", 1, 4},
    {"TableGameGuide", "GuideType", 1, 15},
    {"TableShopDaliyChest", "AreaType", 1, 3},
    {"TableShopDaliyChest", "SuperCashCost", 1, Any},
    {"TableDailyChestSchedule", "Day", 1, 7},
    {"TableDailyChestSchedule", "Weight", 1, Any},
    {"TableMine", "Difficulty", 0.01, Any},
    {"TableMine", "TimeDifficulty", 0.01, Any},
    {"TableMine", "UnlockCostValue", 0, Any},
    {"TableBlockReward", "GreenGems", 1, Any},
    {"TableBlockReward", "MinTier", 1, 30},
    {"TableBlockReward", "MinTierLevel", 1, 800},
    {"TableMystery", "Amount", 1, 1},
    {"TableMystery", "Weight", 1, Any},
    {"TableMystery", "RarityID", 1, 4},
    {"TableShopInstantCash", "CostSuperCash", 1, Any},
    {"TableShopResearchPoint", "Point", 1, Any},
    {"TableShopResearchPoint", "CostSuperCash", 1, Any},
    {"TableShopSkinChest", "Color", 1, 4},
    {"TableShopSkinChest", "CardKind", 1, 12},
    {"TableTip", "TipType", 1, int(TipType::End) - 1},
    {"TableTip", "OpenType", 0, 3},
    {"TableBoostItem", "BoostEffect", 1, 3},
    {"TableExplore", "Varity", 1, 4},
    {"TableExplore", "Duration", 1, Any},
    {"TableExplore", "ItemId", 1, Any},
    {"TableExplore", "ItemNumber", 1, Any},
    {"TableExplore", "SpeedTimes", 0, Any},
    {"TableExplorePackage", "Weight", 1, Any},
    {"TableGoodsPackage", "packageType", 1, 6},
    {"TableGoodsPackage", "StartType", 0, 3},
    {"TableMonthGoods", "Duration", 1, Any},
    {"TableSuperBossRerollCost", "CostSuperCash", 1, Any},
    {"TableLevelUpRewardCash", "MinerReward", 0, 99},
    {"TableLevelUpRewardCash", "ElevatorReward", 0, 99},
    {"TableLevelUpRewardCash", "WarehouseReward", 0, 99},
    {"TableGoodsSuperCash", "RewardSuperCash", 1, Any},
    {"TableSystemGuide", "GuideType", 1, 22},
    {"TableSystemGuide", "EndTier", 1, Any},
    {"TableResearch", "costNumType", 1, 2},
    {"TableActivity", "ActivityId", 1, Any},
    {"TableActivity", "ActType", 1, 2},
    {"TableActivity", "Duration", 86401, Any},
    {"TableActivityTask", "BadgeLevel", 1, 5},
    {"TableActivityTask", "MinTier", 1, 30},
    {"TableBadge", "Level", 1, 5},
    {"TableSettledRandomBoss", "Area", 1, 3},
    {"TableGameAchievement", "AchieveType", 1, 7},
    {"TableNotification", "NoticeType", 1, 7},
    {"TableDailySuperCash", "CostSuperCash", 1, Any},
    {"TableDailySuperCash", "CD", 0, Any},
    {"TableBadgeNormal", "BadgeLevel", 1, 7},
    {"TableGoldDrop", "RateMin", 3600, Any},
    {"TableMission", "Type", 1, int(MissionType::End) - 1},
    {"TableMission", "Rank", 0, 4},
    {"TableMission", "Num", 1, Any},
    {"TableMission", "Item1Id", 1, Any},
    {"TableMission", "Item1Num", 1, Any},
    {"TableRandomEvent", "Type", 1, 6},
    {"TableRandomEvent", "FirstSpine", 0, 10},
    {"TableRandomEvent", "LeftSpine", 0, 10},
    {"TableRandomEvent", "RightSpine", 0, 10},
    {"TableNormalEvent", "EmojiSpine", 1, 10},
    {"TableMusic", "Type", 1, 9},
    {"TableMusic", "Effect", 1, 1},
    {"TableDailyEvent", "Count", 1, 3},
    {"TableExchangeCode", "Enable", 0, 1},
    {"TablePlayerGuide", "Type", 1, 7},
    {"TableCalcFirstValue", "Value", 1, Any},
    {"TableCalcFirstValue", "EventValue", 1, Any},
    {"TableCalcFirstValue", "SuperValue", 1, Any},
    {"TableCalcCost", "Ratio", 1.0001, 2},
    {"TableCalcAbility", "CapRatio", 1.0001, 2},
    {"TableCalcAbility", "WorkRatio", 1.0001, 2},
    {"TableUnlockCost", "Value", 1, Any},
    {"TableCollage", "Reborn", 0, 5},
    {"TableCollage", "Event", 1, 30},
    {"TableExhibits", "PageType", 0, 3},
    {"TableExhibits", "Extra", 1, 3},
    {"TableExhibits", "SpinePos", 0, 2},
    {"TableExhibits", "Property", 0.001, Any},
    {"TableExhibits", "CollageNum", 1, 10},
};

// Columns that hold a localisation key. Optional ones may be empty.
struct TextColumn {
    const char *table, *column;
    // Frees a row from having a text, not from having a correct key: a longer key must still
    // exist.
    bool optional = false;
};
// TextsExist looks at these columns alone, so a new column with texts has to be entered here to be
// checked. The mark belongs to the whole column: one row without a text makes it necessary for all
// rows.
const TextColumn TextColumns[] = {
    {"TableCashType", "Name"},
    {"TableMap", "MapName"},
    {"TableSkin", "Name"},
    {"TableSkin", "SkinDesc"},
    {"TableRandomCharacter", "Name"},
    {"TableSuperBoss", "Name"},
    {"TableSuperBoss", "Desc"},
    {"TableSkill", "SkillDesc"},
    {"TableSkill", "SkillTip", true},
    {"TableItem", "Name"},
    {"TableItem", "Desc"},
    {"TableMine", "Name"},
    {"TableBlock", "Name"},
    {"TableShopBoostChest", "Name"},
    {"TableShopBoostChest", "Desc"},
    {"TableExplore", "Name"},
    {"TableGoodsPackage", "Name"},
    {"TableGoodsPackage", "Desc1"},
    {"TableGoodsPackage", "discountDesc", true},
    {"TableMonthGoods", "Name"},
    {"TableMonthGoods", "MonthDesc"},
    {"TableMonthGoods", "RewardDesc"},
    {"TableResearch", "skillDescribe"},
    {"TableActivity", "AreaName"},
    {"TableActivity", "Title"},
    {"TableActivity", "Desc"},
    {"TableActivityTask", "Name"},
    {"TableBadge", "Title"},
    {"TableBadge", "Desc"},
    {"TableRaity", "Name"},
    {"TableNotification", "Title"},
    {"TableNotification", "Desc"},
    {"TableMission", "Name"},
    {"TableRandomEvent", "FirstDesc", true},
    {"TableRandomEvent", "Result1", true},
    {"TableRandomEvent", "Result2", true},
    {"TableNormalEvent", "Desc"},
    {"TablePlayerGuide", "Desc"},
    {"TableCollage", "Name"},
    {"TableExhibits", "Name"},
    {"TableExhibits", "ExhibitDesc"},
    {"TableExhibits", "Text1"},
    {"TableExhibits", "Text2"},
};

// Columns that hold the path of a picture, a skeleton, a record or a sound: always lower case.
const std::pair<const char*, std::vector<std::string>> PathColumns[] = {
    {"TableCashType", {"Icon", "IconBig"}},
    {"TableMap", {"Resource"}},
    {"TableMineEffect", {"Resource", "Animation"}},
    {"TableSkill", {"SkillIcon"}},
    {"TableItem", {"Icon", "IconBig"}},
    {"TableMine", {"Icon", "StoneRes"}},
    {"TableBlock", {"Resource", "BgPath"}},
    {"TableTip", {"Icon"}},
    {"TableGoodsPackage", {"Icon", "Bg1"}},
    {"TableMonthGoods", {"Bg1"}},
    {"TableRoleSpine", {"Head", "StaticImg", "StaticImgBig", "Spine", "SkinName"}},
    {"TableGoodsSuperCash", {"Icon"}},
    {"TableResearch", {"Icon"}},
    {"TableActivity", {"ActivityIcon", "PlanetIcon", "ActPic1", "ActPic3"}},
    {"TableBadgeNormal", {"Icon", "IconBlack"}},
    {"TableMusic", {"Res"}},
    {"TablePlayerGuide", {"Icon"}},
    {"TableCollage", {"Res", "Res_X"}},
    {"TableExhibits", {"SpinePath"}},
};

// A table with two colors stands here twice. There is no mark for optional colors, so an empty
// cell fails.
const std::pair<const char*, const char*> ColorColumns[] = {
    {"TableCashType", "Color"},          {"TableSkin", "Color"},
    {"TableMonthGoods", "FrameColor"},   {"TableMonthGoods", "BgColor"},
    {"TableGoodsPackage", "FrameColor"}, {"TableGoodsPackage", "BgColor"}};

// By key; the languages are apart by tabs.
std::map<std::string, std::string> allTexts() {
    // Only the first tab splits the line: "Hi", tab, "Hello", tab, "Hola" is stored under Hi with
    // both languages and the tab between them. Lines without a tab are skipped, and of a repeated
    // key the last line stays. A file that can't be opened gives an empty map, which the caller
    // has to look out for.
    std::map<std::string, std::string> texts;
    std::ifstream file(BuildDir() + "/assets/language/Language");
    for (std::string line; std::getline(file, line);) {
        const size_t key = line.find('\t');
        if (key != line.npos) texts[line.substr(0, key)] = line.substr(key + 1);
    }
    return texts;
}

// Takes # with six or eight hex digits in either case; the short form #FFF is refused. The length
// is compared first, so text[0] isn't read from an empty text, and the search starts at 1 to pass
// over the #.
bool isColor(const std::string& text) {
    return (text.size() == 7 || text.size() == 9) && text[0] == '#' &&
           text.find_first_not_of("0123456789abcdefABCDEF", 1) == std::string::npos;
}
} // namespace

// The loops over rows in the other tests find nothing to object to in an empty table, so emptiness
// needs a test of its own.
TEST(DataCheck, EveryTableHasRows) {
    for (const auto& name : dataTableNames()) {
        const auto& rows = dataRows(name);
        expectData(!rows.empty(), name, "has no rows");
    }
}

TEST(DataCheck, ReferencesNameExistingRows) {
    for (const auto& r : References) {
        // Collected once for each rule, before the rows, so that the target table isn't gone
        // through again for each of them.
        auto targets = dataColumn(r.target, r.targetColumn);
        for (const auto& row : dataRows(r.table)) {
            int id = row.whole(r.column);
            row.expect(id <= 0 || targets.count(id), std::string(r.column) + " names no " + r.target + "." + r.targetColumn);
        }
    }
}

TEST(DataCheck, KeysAreUnique) {
    for (const auto& key : Keys) {
        // Starts empty for each rule; otherwise two keys of the same table would be compared with
        // each other.
        std::set<std::vector<double>> seen;
        for (const auto& row : dataRows(key.table)) {
            std::vector<double> value;
            std::string names;
            for (const auto& column : key.columns) {
                value.push_back(row.number(column));
                names += column + " ";
            }
            // insert() reports false in second if the same values are already there. The first of
            // two equal rows passes and the later one is blamed. The names end in a blank, so the
            // message reads "Id Star repeats an earlier row".
            row.expect(seen.insert(value).second, names + "repeats an earlier row");
        }
    }
}

TEST(DataCheck, CountedColumnsHaveNoGap) {
    for (const auto& run : Runs) {
        // Moves on with each row, whether it fits or not. If 3 is missing from 1, 2, 4, 5, the
        // test expects 3 and 4 for the last two rows, so both fail; the first failing row shows
        // where the gap is.
        int expected = run.first;
        for (const auto& row : dataRows(run.table))
            row.expect(row.whole(run.column) == expected++, std::string(run.column) + " continues the row above");
        // After the loop the counter is one past the last number: 30 rows from 1 leave 31, which
        // is 30 + 1. Rows missing at the end show up only here, because the rows that are there
        // all fit.
        expectData(run.last < 0 || expected == run.last + 1, run.table,
                   std::string(run.column) + " ends at " + std::to_string(run.last));
    }
}

TEST(DataCheck, NumbersLieInTheirRange) {
    for (const auto& range : Ranges)
        for (const auto& row : dataRows(range.table)) {
            double value = row.number(range.column);
            std::ostringstream rule;
            // A stream writes the bounds in short form: Any appears as 1e+300, where
            // std::to_string would write out some three hundred digits.
            rule << range.column << " lies in " << range.least << " to " << range.most;
            row.expect(value >= range.least && value <= range.most, rule.str());
        }
}

TEST(DataCheck, TextsExist) {
    const auto texts = allTexts();
    // Stops the test here, since without the language file each row with a required text would
    // fail and hide the real cause.
    ASSERT_FALSE(texts.empty()) << "no joined texts in the build folder";
    for (const auto& column : TextColumns)
        for (const auto& row : dataRows(column.table)) {
            std::string key = row.text(column.column);
            // In an optional column an empty key or a single character counts as no text. Anything
            // longer is taken for a real key, so a misspelled one is found there too.
            row.expect(texts.count(key) || (column.optional && key.size() <= 1), std::string(column.column) + " has a text");
        }
}

TEST(DataCheck, BeginnersGoalsNameTheNumbersOfTheTables) {
    constexpr int OpensFeature = 4;
    constexpr const char* Digits = "0123456789";
    // Not const, because operator[] below adds an empty text for an unknown key. Such a goal then
    // has no languages to look at and passes here; TextsExist is the test that reports the key.
    auto texts = allTexts();
    for (const auto& goal : dataRows("TablePlayerGuide")) {
        auto* opens = findDataRow("TableSystemCondition", "FuncType", goal.number("Value"));
        // For goals of this type Value names a feature, and the text tells the tier that opens it,
        // so the number comes from the Tier of the feature's condition. Goals of other types, and
        // those without a matching condition, are expected to name Value itself.
        const bool byTier = goal.whole("Type") == OpensFeature && opens;
        const std::string number = std::to_string(byTier ? opens->whole("Tier") : goal.whole("Value"));
        std::istringstream languages(texts[goal.text("Desc")]);
        for (std::string text; std::getline(languages, text, '\t');) {
            // Takes the last run of digits: in "Reach tier 12!" last is the place of the 2 and
            // first that of the 1, which gives "12". If the text starts with the number, npos + 1
            // makes first 0. A separator splits a number, so "1,000" would be read as "000": the
            // texts must write it plainly and after any other number. A language whose text has no
            // digit is passed over.
            const size_t last = text.find_last_of(Digits);
            if (last == text.npos) continue;
            const size_t first = text.find_last_not_of(Digits, last) + 1;
            goal.expect(text.substr(first, last + 1 - first) == number, "names its number: " + text);
        }
    }
}

TEST(DataCheck, NoLineEndsInsideAChineseWord) {
    std::stringstream texts;
    texts << std::ifstream(BuildDir() + "/assets/language/Language").rdbuf();
    // Split by hand into characters, because each takes several bytes in UTF-8 and a loop over
    // char would cut them apart. Words whose simplified and traditional spellings differ stand
    // here in both.
    const std::vector<std::string> words[] = {{"免", "费"},       {"免", "費"},       {"挂", "机"},       {"掛", "機"},
                                              {"祖", "母", "绿"}, {"祖", "母", "綠"}, {"矿", "工", "们"}, {"礦", "工", "們"},
                                              {"省", "电"},       {"睡", "著"}};
    for (auto& word : words) {
        std::string torn, whole;
        // Builds the word twice: torn is the plain spelling, whole has U+2060, the word joiner,
        // between the characters, which forbids a line break there. The first character gets none
        // before it, so three characters have two joiners.
        for (auto& sign : word) torn += sign, whole += (whole.empty() ? "" : "\u2060") + sign;
        EXPECT_EQ(texts.str().find(torn), std::string::npos) << torn;
        // The joined spelling has to occur at least once. This keeps the list in step with the
        // texts and also fails if the language file couldn't be read, in which case the check
        // above would find nothing.
        EXPECT_NE(texts.str().find(whole), std::string::npos) << torn;
    }
}

TEST(DataCheck, PathsAreLowerCase) {
    for (const auto& [table, columns] : PathColumns)
        for (const auto& row : dataRows(table))
            for (const auto& column : columns) {
                std::string path = row.text(column);
                // Asked separately, because an empty path has no wrong character and would pass
                // the next check.
                row.expect(!path.empty(), column + " is given");
                // The dot isn't among the allowed characters, which is what keeps extensions out;
                // backslashes and hyphens fail as well.
                row.expect(path.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789_/") == std::string::npos,
                           column + " is lower case without blanks or extension");
            }
}

TEST(DataCheck, ColorsAreHtmlColors) {
    // The message names the usual form, but eight digits pass too.
    for (const auto& [table, column] : ColorColumns)
        for (const auto& row : dataRows(table)) row.expect(isColor(row.text(column)), std::string(column) + " reads #RRGGBB");
}
