/*
 * Checks the game's data tables against each other and against rules on their values. The tests
 * look rows up by table and column name, follow the ids in them to rows of other tables, and state
 * what must hold through expect on the row concerned, or through expectData where only the table
 * can be named. The helpers in the unnamed namespace turn an item id into its row, type or gem
 * price and take apart text columns; the tests share no other state and can run in any order. One
 * test uses the Session fixture instead, and puts items through CompBag and CompMessage to see
 * that the game's own code reacts to them.
 */
#include "core/DataTables.h"
#include "state/Session.h"
#include "state/goods/CompBag.h"
#include "state/guidance/CompMessage.h"
#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>
#include <map>
#include <sstream>

// Items, shop, outfits, events, missions, expeditions and exhibits.

namespace {
// The values are the numbers in TableItem's ItemType column and count on from 1, so Chest is 3 and
// NoAds is 10. A new kind belongs at the end: one put in the middle would renumber those after it.
// The Expeditions test also relies on both boosts standing first, as it asks for type >
// OfflineBoost.
enum ItemType {
    OnlineBoost = 1,
    OfflineBoost,
    Chest,
    RandomChest,
    ResearchPoint,
    InstantCash,
    ExchangeTicket,
    RandomBoost,
    SuperCash,
    NoAds
};

// Null when no row has this id; callers test for that before they read a column.
const DataRow* item(int id) { return findDataRow("TableItem", "Id", id); }
// An unknown id gives 0, which is no ItemType, so comparing the result with a kind also proves
// that the item exists.
int itemType(int id) { return item(id) ? item(id)->whole("ItemType") : 0; }

// Gems for one; 0: the shop doesn't sell it for gems.
double shopPrice(int id) {
    // Where one shop table keeps its goods: the column that identifies them and the column with
    // the gem price.
    struct Shelf {
        const char *table, *column, *price;
        // Set where the table is keyed by the item's Extra and not by the item's own id, as with
        // outfit chests.
        bool byExtra = false;
    };
    // The first table with a matching row decides, even if the price in it is 0.
    // TableShopBoostChest is searched by CostItemId, so it is the ticket that gets a price here,
    // not the crate it opens.
    for (const auto& shelf :
         {Shelf{"TableBoostItem", "itemId", "Price"}, Shelf{"TableShopSkinChest", "ChestId", "Price", true},
          Shelf{"TableShopResearchPoint", "ItemId", "CostSuperCash"}, Shelf{"TableShopInstantCash", "GoodsId", "CostSuperCash"},
          Shelf{"TableShopBoostChest", "CostItemId", "CostSuperCash"}}) {
        // An id without an item row has no Extra to read, so it's looked up as it is.
        const DataRow* row = findDataRow(shelf.table, shelf.column, shelf.byExtra && item(id) ? item(id)->number("Extra") : id);
        if (row) return row->number(shelf.price);
    }
    return 0;
}

// An empty part becomes -1 and a part that doesn't start with a number becomes 0, so "5,,7" gives
// 5, -1, 7. A separator at the very end adds nothing: "5," gives one number, and empty text gives
// none. Callers therefore check the size before they use an index.
std::vector<int> numbers(const std::string& text, char separator) {
    std::vector<int> found;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);) found.push_back(part.empty() ? -1 : std::atoi(part.c_str()));
    return found;
}

// Compares the shape only: digits where the pattern has a 0, the same character elsewhere. It
// doesn't look at the calendar.
bool isDateTime(const std::string& text) { // 2030-05-10 12:00:00
    std::string form = "0000-00-00 00:00:00";
    if (text.size() != form.size()) return false;
    // The cast matters because isdigit is undefined for negative values, which a plain char can
    // hold.
    for (size_t i = 0; i < form.size(); i++)
        if (form[i] == '0' ? !std::isdigit(static_cast<unsigned char>(text[i])) : text[i] != form[i]) return false;
    return true;
}

// Gives 0 for no rows, so a caller that divides by the sum must know that there are some.
double sum(const std::vector<DataRow>& rows, const std::string& column) {
    double total = 0;
    for (const auto& row : rows) total += row.number(column);
    return total;
}

// rows hold contiguous ranges MinRoll..MaxRoll that cover first..last
void expectBands(const std::vector<DataRow>& bands, int first, int last) {
    // The roll at which the coming band has to begin. With bands 1..700, 701..950, 951..950 and
    // 951..1000 it goes 1, 701, 951, 951, 1001, and 1001 fits a last roll of 1000.
    int next = first;
    for (const auto& band : bands) {
        // MaxRoll may be one below MinRoll: that is an empty band, for a quality that can't be
        // rolled, and it leaves next where it was.
        band.expect(band.whole("MinRoll") == next && band.whole("MaxRoll") >= next - 1, "ranges follow each other");
        next = band.whole("MaxRoll") + 1;
    }
    // No bands means nothing to check here, and back() would be undefined; the caller tests the
    // number of bands itself.
    if (!bands.empty()) bands.back().expect(next == last + 1, "ranges end with the chest's roll");
}
} // namespace

TEST(DataGoods, ItemsDoWhatTheirTypeNeeds) {
    // For a kind of item, the table and column in which its Extra must be found.
    struct Target {
        int type;
        const char *table, *column;
    };
    const Target targets[] = {{Chest, "TableShopSkinChest", "ChestId"},
                              {RandomChest, "TableShopDaliyChest", "TargetChestId"},
                              {ResearchPoint, "TableShopResearchPoint", "Id"},
                              {RandomBoost, "TableShopBoostChest", "Id"}};
    for (const auto& target : targets)
        for (const auto& row : dataRowsWhere("TableItem", "ItemType", target.type))
            row.expect(findDataRow(target.table, target.column, row.number("Extra")),
                       std::string("Extra names a row of ") + target.table);
    const std::set<int> multipliers = {2, 4, 5, 10, 20, 50, 100, 500, 1000}; // each has its own glow
    for (const auto& row : dataRows("TableItem")) {
        int type = row.whole("ItemType");
        if (type == OnlineBoost || type == OfflineBoost) {
            // For boosts, Extra isn't an id but the factor by which they multiply.
            row.expect(multipliers.count(row.whole("Extra")), "its multiplier has a colour");
            row.expect(row.whole("Duration") > 0 || row.whole("Duration") == -1, "lasts some seconds or, with -1, for ever");
            row.expect(findDataRow("TableBoostItem", "itemId", row.number("Id")), "has a row in TableBoostItem");
        }
        // Read "type != X || rule" as "if the type is X, the rule holds"; rows of other kinds
        // pass. The same form is used throughout these tests.
        row.expect(type != InstantCash || row.whole("Duration") > 0, "pays some seconds of income");
        // Extra was matched with TargetChestId above, so item and daily chest share one id.
        // OutfitChests checks the way back, from the chest to its item.
        row.expect(type != RandomChest || row.whole("Id") == row.whole("Extra"), "a daily chest's id is its chest's id");
    }
    // Ids whose kind is pinned, so that renumbering or retyping one of them shows up. 10140 comes
    // back in PacksAndCards as the content of the permanent boost's pack.
    const std::pair<int, int> known[] = {{90001, SuperCash}, {80002, RandomBoost}, {80003, RandomBoost},
                                         {30001, Chest},     {10620, OnlineBoost}, {10140, OnlineBoost}};
    for (auto [id, type] : known) EXPECT_EQ(itemType(id), type) << "item " << id;
    EXPECT_EQ(dataRowsWhere("TableItem", "ItemType", NoAds).size(), 1u);
    // Counts the online boosts with a Duration of -1; each comparison adds 0 or 1.
    int permanent = 0;
    for (const auto& row : dataRowsWhere("TableItem", "ItemType", OnlineBoost)) permanent += row.whole("Duration") == -1;
    EXPECT_EQ(permanent, 1) << "permanent boosts";
    // Colours 1 to 3 have one outfit chest and one crate each, colour 4 has the chest alone. A
    // second row of the same kind and colour fails just like a missing one.
    for (int color = 1; color <= 4; color++) {
        int chests = 0, mysteries = 0;
        for (const auto& row : dataRowsWhere("TableItem", "Color", color)) {
            chests += row.whole("ItemType") == Chest;
            mysteries += row.whole("ItemType") == RandomBoost;
        }
        EXPECT_EQ(chests, 1) << "outfit chests of colour " << color;
        EXPECT_EQ(mysteries, color <= 3 ? 1 : 0) << "random-boost chests of colour " << color;
    }
}

TEST(DataGoods, EverythingCanBeHad) {
    // given collects item ids, drawn collects package ids. The two must not be mixed: a trip names
    // packages, and only TableExplorePackage turns these into items.
    std::set<int> given, drawn;
    // Each column holds a package and a number, so the first entry is the id; an empty column
    // means that the trip has no such draw.
    for (const auto& trip : dataRows("TableExplore"))
        for (const char* column : {"PackageId1_Num1", "PackageId2_Num2", "PackageId3_Num3", "PackageId4_Num4"})
            if (auto draw = trip.list(column); !draw.empty()) drawn.insert(draw[0]);
    // A package that no trip names would count its items as given though nobody could find them,
    // hence the check before the insert.
    for (const auto& content : dataRows("TableExplorePackage")) {
        content.expect(drawn.count(content.whole("PackageId")), "some trip draws from its package");
        given.insert(content.whole("ItemId"));
    }
    const std::pair<const char*, const char*> columns[] = {{"TableDailyReward", "ItemID"},
                                                           {"TableMystery", "ItemID"},
                                                           {"TableShopInstantCash", "GoodsId"},
                                                           {"TableShopResearchPoint", "ItemId"},
                                                           {"TableMission", "Item1Id"},
                                                           {"TableMission", "Item2Id"},
                                                           {"TableBarrierReward", "ItemId"},
                                                           {"TableNormalEvent", "Item"},
                                                           {"TableMysteryShopper", "ItemID"},
                                                           {"TableMonthGoods", "RewardId"},
                                                           {"TableShopDaliyChest", "TargetChestId"}};
    // merge moves the ids over from the temporary set. Ids that are there already stay out, which
    // is harmless, as only membership is asked for later.
    for (auto [table, column] : columns) given.merge(dataColumn(table, column));
    for (const char* table : {"TableGoodsRewardItems", "TableActivityTask"})
        for (const auto& row : dataRows(table))
            for (const char* slot : {"1", "2", "3", "4", "5"})
                if (auto data = row.list(std::string("ItemData") + slot); !data.empty()) given.insert(data[0]);
    for (const auto& row : dataRows("TableItem")) {
        const bool isGiven = given.count(row.whole("Id"));
        // A crate must be absent from the sources collected above. Any other item needs one of
        // them or a gem price above 0, so a new item without a source fails here.
        if (row.whole("ItemType") == RandomBoost) row.expect(!isGiven, "a crate is only sold; its ticket can be given");
        else row.expect(isGiven || shopPrice(row.whole("Id")) > 0, "somebody gives or sells it");
    }
}

// By the game's own rules: a kind that they don't know would give the player nothing, and no test of the tables alone sees it.
using DataGiven = Session;
// Goes through the two steps of a reward for one item after another: AddReward has to change the
// saved state, and Tell has to produce a message. They are checked apart, because a kind may be
// known to one and not to the other.
TEST_F(DataGiven, EveryItemArrivesAndItsPlayerHearsOfIt) {
    auto& news = comp<CompMessage>();
    for (const auto& row : dataRows("TableItem")) {
        // Crates are only sold and don't come as rewards, as EverythingCanBeHad makes sure.
        if (row.whole("ItemType") == RandomBoost) continue;
        const RewardInfo one{.value = row.whole("Id")};
        const auto kind = " knows its ItemType " + std::to_string(row.whole("ItemType"));
        // Taken anew for each item, because the user keeps what earlier rounds gave. One snapshot
        // before the loop would let the first item's change hide that a later one did nothing.
        const auto before = LocalData::GetUser().toJson();
        comp<CompBag>().AddReward(one, false);
        row.expect(LocalData::GetUser().toJson() != before, "CompBag::AddItem" + kind);
        CompBag::Tell(one);
        row.expect(news.PopMessageDataOnly() != nullptr, "CompBag::Tell" + kind);
    }
}

TEST(DataGoods, BoostOffers) {
    int offered = 0;
    // Counts as an offer only what has both a price and a weight of at least 1.
    for (const auto& boost : dataRows("TableBoostItem")) offered += boost.number("Price") > 0 && boost.number("Weight") >= 1;
    EXPECT_GE(offered, 3);
    for (const auto& chest : dataRows("TableShopBoostChest")) {
        auto contents = dataRowsWhere("TableMystery", "MysteryID", chest.number("Id"));
        chest.expect(!contents.empty(), "has contents");
        // Weight is a raw share of the total, while Change is the chance the player reads, as a
        // fraction of 1.
        double weight = sum(contents, "Weight"), shown = sum(contents, "Change");
        // The tolerances leave room for chances rounded to two decimals. Weights 1, 2 and 5 are
        // 0.125, 0.25 and 0.625; shown as 0.12, 0.25 and 0.63 they add up to 1 and are off by
        // 0.005 at most. The limit of 0.0051 below is that half hundredth and a little for
        // floating-point error.
        chest.expect(std::abs(shown - 1) < 0.006, "its shown chances add up to 100 %");
        // With no contents the loop doesn't run, so the division by a weight of 0 doesn't arise.
        for (const auto& content : contents)
            content.expect(std::abs(content.number("Change") - content.number("Weight") / weight) < 0.0051,
                           "Change is the true chance");
        // A CostItemId of 0 or less names no item and is accepted too.
        chest.expect(itemType(chest.whole("CostItemId")) == ExchangeTicket || chest.whole("CostItemId") <= 0,
                     "is paid with a ticket");
    }
}

TEST(DataGoods, OutfitChests) {
    int freeChests = 0;
    for (const auto& chest : dataRows("TableShopSkinChest")) {
        freeChests += chest.whole("Color") == 1;
        auto bands = dataRowsWhere("TableSkinChestRate", "ChestID", chest.number("ChestId"));
        // The code below takes the fourth row as the legendary band, so the rows of a chest have
        // to stand in order of quality.
        chest.expect(bands.size() == 4, "has a band for every quality");
        expectBands(bands, chest.whole("MinRoll"), chest.whole("MaxRoll"));
        // MinAmount is the number of cards of a quality that is certain. Together these can't
        // exceed what the chest holds, and there can't be more kinds than cards.
        chest.expect(sum(bands, "MinAmount") <= chest.number("CardCount") &&
                         chest.number("CardKind") <= chest.number("CardCount"),
                     "holds the cards it promises");
        // The chance that one freely drawn card is legendary: certain if the chest guarantees one,
        // else the width of the band out of 1000 rolls. 991..1000 is 10 rolls, so 0.01; an empty
        // band gives 0.
        double chance =
            bands[3].number("MinAmount") > 0 ? 1 : (bands[3].number("MaxRoll") - bands[3].number("MinRoll") + 1) / 1000;
        // One minus the chance that all free draws miss. The guaranteed cards aren't drawn freely
        // and are taken off first: 20 cards with 10 guaranteed leave 10 draws, and 1 - 0.99^10 is
        // about 0.096, so LegendaryRate must lie within one point of 9.6.
        double odds = 1 - std::pow(1 - chance, chest.number("CardCount") - sum(bands, "MinAmount"));
        chest.expect(std::abs(chest.number("LegendaryRate") - odds * 100) < 1, "states the true odds of a legendary card");
    }
    EXPECT_EQ(freeChests, 1);
    // Colours that the schedule can ask for. Colour 1 is added by hand, so it is checked even if
    // the schedule doesn't list it.
    std::set<int> colors = dataColumn("TableDailyChestSchedule", "Rarity");
    colors.insert(1);
    // Each of these colours needs a chest in each of the areas 1 to 3, or a scheduled day would
    // find none for a player there.
    for (int color : colors)
        for (int area = 1; area <= 3; area++) {
            int found = 0;
            for (const auto& chest : dataRowsWhere("TableShopDaliyChest", "ChestColor", color))
                found += chest.whole("AreaType") == area;
            expectData(found > 0, "TableShopDaliyChest",
                       "no chest of colour " + std::to_string(color) + " for area " + std::to_string(area));
        }
    // dataColumn gives different values only, so 7 means seven distinct days, however many rows
    // there are.
    EXPECT_EQ(dataColumn("TableDailyChestSchedule", "Day").size(), 7u);
    // For each quality, the column with the number of cards and the column with the number of
    // different outfits. The names don't match in the second pair: RareParts belongs to
    // UniqueKinds.
    const std::pair<const char*, const char*> cards[] = {{"CommonParts", "CommonKinds"},
                                                         {"RareParts", "UniqueKinds"},
                                                         {"EpicParts", "EpicKinds"},
                                                         {"LegendaryParts", "LegendaryKinds"}};
    for (const auto& chest : dataRows("TableShopDaliyChest")) {
        double kinds = 0;
        for (auto [parts, different] : cards) {
            kinds += chest.number(different);
            // Each kind needs a card at least, and neither number may stand without the other: 5
            // cards in 3 kinds pass, 5 cards in 0 kinds don't.
            chest.expect(chest.number(parts) >= chest.number(different) &&
                             (chest.number(parts) > 0) == (chest.number(different) > 0),
                         std::string(parts) + " covers " + different);
        }
        chest.expect(kinds >= 1 && kinds <= 12, "shows 1 to 12 different outfits");
        chest.expect(itemType(chest.whole("TargetChestId")) == RandomChest, "has an item of the same id");
    }
}

TEST(DataGoods, Outfits) {
    for (int type = 1; type <= 3; type++) {
        // Exactly one outfit per kind may be Active: none would leave the kind without a starter,
        // two would leave the choice open.
        int worn = 0;
        for (const auto& skin : dataRowsWhere("TableSkin", "SkinType", type)) {
            worn += skin.flag("Active");
            // May be null. Only kind 2 needs the role row, and there a missing row fails like an
            // empty ElevatorRes.
            const DataRow* role = findDataRow("TableRoleSpine", "RoleId", skin.number("RoleId"));
            skin.expect(type != 2 || (role && !role->text("ElevatorRes").empty()), "an elevator outfit has a car");
        }
        EXPECT_EQ(worn, 1) << "starter outfits of kind " << type;
    }
    // Quality 1 sets the measure; the others must have the same number of levels.
    size_t levels = dataRowsWhere("TableSkinLevel", "Quality", 1).size();
    for (int quality = 1; quality <= 4; quality++) {
        auto rows = dataRowsWhere("TableSkinLevel", "Quality", quality);
        expectData(rows.size() == levels, "TableSkinLevel", "every quality has as many levels");
        for (size_t i = 0; i < rows.size(); i++) {
            // Position and Level must agree, so the order of the rows in the table matters and a
            // gap or a double is caught: the third row has to be level 3.
            rows[i].expect(rows[i].whole("Level") == static_cast<int>(i) + 1, "levels ascend from 1");
            // The test for i == 0 comes first so that the row before the first isn't read. Equal
            // values pass; only a drop fails.
            rows[i].expect(i == 0 || rows[i].number("BuffValue") >= rows[i - 1].number("BuffValue"),
                           "a higher level is worth more");
        }
    }
}

TEST(DataGoods, ResearchPointsForSale) {
    for (int type = 40001; type <= 40004; type++) {
        std::set<int> sizes;
        for (const auto& row : dataRowsWhere("TableShopResearchPoint", "ResearchType", type)) {
            sizes.insert(row.whole("Point"));
            // The two number ranges run in parallel: points 40001 cost cash 10001, points 40004
            // cost cash 10004.
            row.expect(row.whole("CostCashType") == type - 30000, "costs the cash of its planet");
            // The link must hold both ways: the shop row names an item, and that item's Extra
            // names the shop row. Otherwise the player would buy one pack and get another.
            const DataRow* shown = item(row.whole("ItemId"));
            row.expect(shown && shown->whole("ItemType") == ResearchPoint && shown->number("Extra") == row.number("Id"),
                       "its item names it back");
        }
        // Both the single point and the pack of ten must be for sale for each type.
        EXPECT_TRUE(sizes.count(1) && sizes.count(10)) << "packs of research points " << type;
    }
    const auto& growth = dataRows("TableShopResearchPointCalc");
    // ASSERT leaves the test here, because the first two rows are read without further checks.
    ASSERT_GE(growth.size(), 2u);
    // Ratio has two meanings: in the first row it is the starting price, in later rows the factor
    // from one price to the next.
    growth[0].expect(growth[0].number("Ratio") >= 1, "the first row is the first price");
    // Either value makes the loop below move to the second row in its first round, so the starting
    // price isn't applied again as a factor.
    growth[1].expect(growth[1].whole("Interval") == 1 || growth[1].whole("Interval") == 2, "the second row begins at once");
    double price = growth[0].number("Ratio");
    size_t row = 0;
    // Starts from the first price and multiplies 2999 times, which gives the 3000th.
    for (int bought = 1; bought < 3000; bought++) {
        // A row takes over for the price whose number equals its Interval: one with Interval 100
        // is first used when 99 are bought. At most one row is passed per purchase, and the last
        // one stays in force to the end.
        if (row + 1 < growth.size() && growth[row + 1].whole("Interval") <= bought + 1) row++;
        price *= growth[row].number("Ratio");
    }
    // The last price is enough to look at, since an infinite one can't become finite again by
    // multiplying. The limit is nearer than it seems: a steady factor of 1.2 ends near 10^237, but
    // 1.3 would reach about 10^342, and a double ends near 1.8 * 10^308.
    expectData(std::isfinite(price), "TableShopResearchPointCalc", "3000 prices stay finite");
}

TEST(DataGoods, PacksAndCards) {
    for (const auto& pack : dataRows("TableGoodsRewardItems")) {
        int rewards = 0;
        for (const char* slot : {"1", "2", "3", "4", "5", "6", "7"}) {
            int type = pack.whole(std::string("RewardType") + slot);
            auto data = pack.list(std::string("ItemData") + slot);
            // Type 0 is an unused slot and says nothing about its ItemData.
            if (type == 0) continue;
            // The size is tested first so that data[0] and data[1] exist. Type 1 looks the id up
            // among the items, type 2 among the super managers, and any other type gives null and
            // so fails.
            bool valid = data.size() == 2 && data[1] > 0 &&
                         (type == 1   ? item(data[0])
                          : type == 2 ? findDataRow("TableSuperBoss", "Id", data[0])
                                      : nullptr);
            pack.expect(valid, std::string("reward ") + slot + " is an item or a super manager with its number");
            rewards += valid;
        }
        pack.expect(rewards > 0, "gives something");
    }
    for (const auto& pack : dataRows("TableGoodsPackage")) {
        // discount is a fraction: 4.99 instead of 9.99 gives 0.5005, so a claim of 0.5 passes.
        pack.expect(std::abs(1 - pack.number("realPrice") / pack.number("oldPrice") - pack.number("discount")) < 0.006,
                    "its prices give the discount it claims");
        // Decides how a pack starts and which columns count: 1 needs mine and tier in Extra, 2 a
        // start date and a length, 3 an event in StartValue.
        int start = pack.whole("StartType");
        auto extra = pack.list("Extra");
        pack.expect(start != 2 || (isDateTime(pack.text("startTime")) && pack.number("endTime") > 0),
                    "a dated pack has a start and an end");
        // A negative endTime counts as 0 here, so such a pack may have no countdown.
        pack.expect(pack.number("countDown") <= std::max(0., pack.number("endTime")), "counts down no longer than it lasts");
        pack.expect(start != 1 || extra.size() == 2, "Extra names mine and tier");
        // Looked up for all packs, but it only means something for StartType 3; for the others
        // StartValue may match nothing.
        const DataRow* event = findDataRow("TableActivity", "ActivityId", pack.number("StartValue"));
        pack.expect(start != 3 || event, "StartValue names its event");
        // Checked for any pack that fills Extra, whatever its StartType.
        if (extra.size() == 2) {
            pack.expect(findDataRow("TableMine", "MineId", extra[0]) && extra[1] >= 1 && extra[1] <= 30,
                        "Extra is a mine and a tier");
            // A missing event was reported above; testing it here keeps the null pointer from
            // being read.
            pack.expect(start != 3 || !event || event->whole("MineId") == extra[0], "Extra names its event's mine");
        }
        // Packs and items share one range of ids without overlap, so an id alone tells which of
        // them is meant.
        pack.expect(!item(pack.whole("Id")), "its id is no item's id");
    }
    for (const auto& fair : dataRows("TableActivity"))
        fair.expect(findDataRow("TableGoodsPackage", "StartValue", fair.number("ActivityId")), "has packs on sale");
    // A year without its seasons would begin unnoticed.
    std::map<std::string, int> seasons;
    // Counts the dated packs by year, the first four characters of the start time.
    for (const auto& pack : dataRowsWhere("TableGoodsPackage", "StartType", 2)) {
        pack.expect(pack.text("startTime").ends_with("00:00:00"), "a dated pack begins with its day");
        seasons[pack.text("startTime").substr(0, 4)]++;
    }
    // The year of the table's last row, so the events must stand in order of time. Adding an event
    // in a new year makes the loop ask for that year's packs as well.
    const std::string lastFair = dataRows("TableActivity").back().text("StartTime").substr(0, 4);
    // seasons[] gives 0 for a year without packs, so such a year is reported and not skipped.
    for (int year = 2027; year <= std::stoi(lastFair); year++)
        expectData(seasons[std::to_string(year)] >= 7, "TableGoodsPackage",
                   "no packs for the seasons of " + std::to_string(year));
    const DataRow* everlasting = findDataRow("TableGoodsPackage", "Id", 101001);
    ASSERT_NE(everlasting, nullptr);
    const DataRow* contents = findDataRow("TableGoodsRewardItems", "Id", everlasting->number("ItemPackage"));
    // The pack's first reward must be exactly one of item 10140, and Forever must be off.
    everlasting->expect(contents && contents->list("ItemData1") == std::vector<int>({10140, 1}) && !everlasting->flag("Forever"),
                        "sells the permanent boost once");

    std::map<int, int> kinds;
    for (const auto& card : dataRows("TableMonthGoods")) {
        int type = card.whole("RewardType"), id = card.whole("RewardId");
        kinds[type]++;
        // For a card of type 1 the id is an item's, and whatever is found here is ignored.
        const DataRow* boss = findDataRow("TableSuperBoss", "Id", id);
        card.expect(type == 1 ? item(id) != nullptr : boss && boss->flag("VIP"), "its reward exists; a lent manager is a VIP");
        // Duration is in seconds and 86400 make a day: 100 gems daily for 2592000 seconds, which
        // is 30 days, must give 3000. The comparison is exact.
        card.expect(card.number("TotalSuperCash") == card.number("DailySuperCash") * card.number("Duration") / 86400,
                    "the total is the days' sum");
        // From here on only cards that lend a manager matter. If a pack gave the same manager for
        // good, the end of the card would take away something the player owns.
        if (type != 2) continue;
        for (const auto& pack : dataRows("TableGoodsRewardItems"))
            for (const char* slot : {"1", "2", "3", "4", "5", "6", "7"}) {
                auto data = pack.list(std::string("ItemData") + slot);
                pack.expect(pack.whole(std::string("RewardType") + slot) != 2 || data.empty() || data[0] != id,
                            "does not give the manager that a card takes back");
            }
    }
    // Comparing the whole map demands one card of type 1 and one of type 2, and rules out any
    // other type.
    EXPECT_EQ(kinds, (std::map<int, int>{{1, 1}, {2, 1}}));
}

TEST(DataGoods, GoldChestsAndEventTimes) {
    // Two columns of one table that form a range; the lower end must be above 0, and both ends may
    // be equal.
    struct Pair {
        const char *table, *least, *most;
    };
    for (const auto& pair : {Pair{"TableGoldDrop", "RateMin", "RateMax"}, Pair{"TableGoldDrop", "Time1Min", "Time1Max"},
                             Pair{"TableGoldDrop", "Time2Min", "Time2Max"}, Pair{"TableEventTime", "Min", "Max"}})
        for (const auto& row : dataRows(pair.table))
            row.expect(row.number(pair.least) > 0 && row.number(pair.least) <= row.number(pair.most),
                       std::string(pair.least) + " <= " + pair.most);
}

TEST(DataGoods, Expeditions) {
    // The sum must match exactly, so whoever changes one weight has to balance it in another row
    // of the same column.
    for (const char* column : {"Weight1", "Weight2", "Weight3"})
        expectData(sum(dataRows("TableExploreWeight"), column) == 10000, "TableExploreWeight",
                   std::string(column) + " adds up to 10000");
    auto packages = dataColumn("TableExplorePackage", "PackageId");
    for (const auto& group : dataRows("TableExploreWeight")) {
        int drawn = 0;
        // Trips with a weight of 0 can't be drawn, so a group needs at least one above that.
        for (const auto& trip : dataRowsWhere("TableExplore", "Varity", group.number("VarityId")))
            drawn += trip.number("Weight") > 0;
        group.expect(drawn > 0, "has expeditions");
    }
    for (const auto& trip : dataRows("TableExplore"))
        for (const char* column : {"PackageId1_Num1", "PackageId2_Num2", "PackageId3_Num3", "PackageId4_Num4"}) {
            auto draw = trip.list(column);
            // An empty column is fine. Otherwise the package must have contents;
            // EverythingCanBeHad checks the other way, that each package is named by a trip.
            trip.expect(draw.empty() || (draw.size() == 2 && packages.count(draw[0]) && draw[1] > 0),
                        std::string(column) + " is a package and a number");
        }
    for (const auto& content : dataRows("TableExplorePackage")) {
        int type = itemType(content.whole("ItemId"));
        content.expect(type != RandomBoost && type != NoAds, "can be shown as a find");
        const DataRow* found = item(content.whole("ItemId"));
        // Only the two boosts, types 1 and 2, get as far as the Duration, where -1 would mean for
        // ever. An unknown id has type 0 and no row, so !found has to be asked first.
        content.expect(!found || type > OfflineBoost || found->whole("Duration") > 0, "is no permanent boost");
    }
}

TEST(DataGoods, EventMines) {
    int first = 0;
    for (const auto& event : dataRows("TableActivity")) {
        first += event.whole("ActType") == 1;
        event.expect(isDateTime(event.text("StartTime")), "StartTime reads 2030-05-10 12:00:00");
        auto tasks = dataRowsWhere("TableActivityTask", "ActivityId", event.number("ActivityId"));
        event.expect(!tasks.empty(), "has tasks");
        // Levels of the tasks that give a badge, in the order of the table.
        std::vector<int> badges;
        int elite = 0;
        for (const auto& task : tasks) {
            elite += task.whole("TaskType") == 2;
            // Comparing two truth values checks both directions: the elite task must have a limit,
            // and other tasks must not.
            task.expect((task.whole("TaskType") == 2) == (task.number("LimitTime") > 0), "only the elite task has a time limit");
            if (task.whole("BadgeId") > 0) badges.push_back(task.whole("BadgeLevel"));
            const DataRow* badge = findDataRow("TableBadge", "BadgeId", task.number("BadgeId"));
            task.expect(!badge || badge->whole("Level") == task.whole("BadgeLevel"), "its badge has the same level");
            for (const char* column : {"ItemData1", "ItemData2", "ItemData3", "ItemData4", "ItemData5"}) {
                // An empty reward is allowed, so a column's absence has to be checked separately.
                task.expect(task.values->contains(column), std::string(column) + " is present");
                auto reward = task.list(column);
                task.expect(reward.empty() || (reward.size() == 2 && item(reward[0]) && reward[1] > 0),
                            std::string(column) + " is an item and a number");
            }
        }
        // Being the only elite task and standing last are both needed: the order of the rows is
        // the order in which the event is played.
        event.expect(elite == 1 && tasks.back().whole("TaskType") == 2 && tasks.back().whole("BadgeLevel") == 5,
                     "ends with the one elite task, for badge 5");
        // Tasks may share a level: 1, 1, 2, 3, 4, 5 is in order and has five different values,
        // while 1, 2, 4, 5 has only four.
        event.expect(std::is_sorted(badges.begin(), badges.end()) && std::set<int>(badges.begin(), badges.end()).size() == 5,
                     "gives badges 1 to 5 in order");
    }
    EXPECT_EQ(first, 1) << "first event";
}

TEST(DataGoods, Missions) {
    // Types that don't count towards the five certain kinds per rank below.
    const std::set<int> refusable = {4, 9, 11, 13, 14, 18, 20};
    std::map<int, std::set<int>> always;
    for (const auto& mission : dataRows("TableMission")) {
        int type = mission.whole("Type");
        mission.expect(type != 14, "type 14 never advances");
        mission.expect(type != 3 || mission.whole("Num") == 1, "only the first free gems of a day come without a film");
        // Num is in seconds: 120 is two minutes, 90 would not be whole.
        mission.expect(type != 16 || mission.whole("Num") % 60 == 0, "playing time comes in minutes");
        mission.expect(type != 20 || findDataRow("TableCashType", "CashType", mission.number("Parameter")),
                       "Parameter is a currency");
        mission.expect(mission.whole("Item2Id") <= 0 || mission.whole("Item2Num") > 0, "the second reward has a number");
        // Collects kinds, not missions: two missions of one type count once. Left out is what has
        // no weight, depends on a RequestType or may be refused.
        if (mission.number("Weigh") > 0 && mission.whole("RequestType") == 0 && !refusable.count(type))
            always[mission.whole("Rank")].insert(type);
    }
    for (int rank = 1; rank <= 4; rank++)
        expectData(always[rank].size() >= 5, "TableMission",
                   "rank " + std::to_string(rank) + " has five kinds that can always be drawn");
    // A set keeps equal types once and a missing mission adds nothing, so a size of 4 proves both
    // that all four exist and that they differ.
    for (const auto& day : dataRows("TableDailyMission")) {
        std::set<int> types;
        for (const char* column : {"Mission1Id", "Mission2Id", "Mission3Id", "Mission4Id"})
            if (const DataRow* mission = findDataRow("TableMission", "MissionId", day.number(column)))
                types.insert(mission->whole("Type"));
        day.expect(types.size() == 4, "has four missions of different kinds");
    }
}

TEST(DataGoods, RandomEvents) {
    for (int type = 1; type <= 6; type++)
        EXPECT_NE(findDataRow("TableRandomEvent", "Type", type), nullptr) << "random events of type " << type;
    for (const char* table : {"TableRandomEvent", "TableNormalEvent", "TableMysteryShopper"}) {
        const auto& rows = dataRows(table);
        // By the count in the message, a first row of weight 1 would own no value at all and could
        // not be drawn.
        if (!rows.empty()) rows[0].expect(rows[0].whole("Weight") >= 2, "the first row owns one value less than its weight");
    }
    // Holds the Max of the offer before. Offers 0..100, 100..500 and 500..-1 take it through 0,
    // 100, 500 and -1; the negative end stands for no limit. An empty table leaves 0 and fails as
    // well.
    double next = 0;
    for (const auto& offer : dataRows("TableInvest")) {
        offer.expect(offer.number("Min") == next, "offers follow each other from 0");
        offer.expect(offer.number("Reward") > offer.number("Cost"), "pays back more than it takes");
        next = offer.number("Max");
    }
    expectData(next < 0, "TableInvest", "the last offer has no upper bound");
    for (const auto& event : dataRowsWhere("TableRandomEvent", "Type", 4))
        event.expect(event.whole("MaxNum") == 1, "one investment a day: a second would replace the first");
    for (const auto& offer : dataRows("TableMysteryShopper")) {
        // Half or less: 50 instead of 100 passes, 51 doesn't.
        offer.expect(offer.number("Cost") * 2 <= offer.number("FormerCost"), "costs half, as he says");
        // Ties his offers to the shop: an item at 40 gems, three of them, must show 120, so he may
        // ask 60 at most. Changing a shop price means changing his rows too. What the shop doesn't
        // sell counts as 0.
        offer.expect(offer.number("FormerCost") == shopPrice(offer.whole("ItemID")) * offer.number("Num"),
                     "crosses out what the shop asks");
    }
    expectData(findDataRow("TableMysteryShopper", "OpenLayer", 0), "TableMysteryShopper", "something is on offer from the start");
    // With an item, the cash may stay the same or grow, but not fall. Without one it has to
    // change, up or down, or the event would do nothing.
    for (const auto& event : dataRows("TableNormalEvent"))
        event.expect(event.whole("Item") > 0 ? event.whole("ItemNum") > 0 && event.number("Num") >= 0 : event.number("Num") != 0,
                     "gives an item or changes the cash");
    EXPECT_GE(dataRows("TableDailyEvent").size(), 2u);
    for (const auto& day : dataRows("TableDailyEvent"))
        for (const char* column : {"Event1", "Event2", "Event3"}) {
            auto event = numbers(day.text(column), ',');
            day.expect(event.size() == 2, std::string(column) + " reads event,normal event");
            if (event.size() != 2) continue;
            const DataRow* row = findDataRow("TableRandomEvent", "EventID", event[0]);
            // 0 stands for no event in this place, so "0,0" is a valid entry.
            day.expect(event[0] == 0 || row, std::string(column) + " names a random event");
            // Only random events of type 6 lead on to a normal event, and there the second number
            // must name one. For the rest it must be exactly 0.
            day.expect(row && row->whole("Type") == 6 ? findDataRow("TableNormalEvent", "EventID", event[1]) != nullptr
                                                      : event[1] == 0,
                       std::string(column) + " names a normal event where it needs one");
        }
}

TEST(DataGoods, ExchangeCodes) {
    std::set<std::string> codes;
    for (const auto& code : dataRows("TableExchangeCode")) {
        // insert reports false for a code that is in the set already, so the second of two equal
        // codes is the one that fails.
        code.expect(!code.text("Code").empty() && codes.insert(code.text("Code")).second, "has a code of its own");
        code.expect(code.text("Code").find(' ') == std::string::npos, "can be typed: blanks don't count");
        std::istringstream rewards(code.text("Reward"));
        int count = 0;
        // Split twice, first at commas and then at underscores: "90001_50,10620_1" gives 90001
        // with 50 and 10620 with 1. An empty entry between two commas gives no numbers and fails.
        for (std::string entry; std::getline(rewards, entry, ',');) {
            auto reward = numbers(entry, '_');
            code.expect(reward.size() == 2 && item(reward[0]) && reward[1] > 0, "Reward reads item_number,item_number");
            count++;
        }
        code.expect(count > 0, "gives something");
    }
}

TEST(DataGoods, Exhibits) {
    for (int page = 0; page <= 3; page++)
        for (int slot = 1; slot <= 3; slot++) {
            // The id is built from page and place: page 0, slot 1 is 10001, and page 3, slot 3 is
            // 40003.
            const DataRow* exhibit = findDataRow("TableExhibits", "ExhibitionID", 10000 * (page + 1) + slot);
            expectData(exhibit, "TableExhibits", "no exhibit " + std::to_string(10000 * (page + 1) + slot));
            if (!exhibit) continue;
            exhibit->expect(exhibit->whole("PageType") == page && exhibit->whole("Extra") == slot,
                            "stands on its page and place");
            exhibit->expect(exhibit->whole("IconType") == 10001 + page, "raises the cash of its planet");
            // Slot 1 has no fixed number of pieces here, but the check below still ties its
            // CollageNum to the rows in TableCollage.
            exhibit->expect(slot == 1 || exhibit->whole("CollageNum") == (slot == 2 ? 1 : 3),
                            "the small one has 1 piece, the middle one 3");
            auto pieces = dataRowsWhere("TableCollage", "ExhibitionID", exhibit->number("ExhibitionID"));
            exhibit->expect(static_cast<int>(pieces.size()) == exhibit->whole("CollageNum"), "has as many pieces as it needs");
            std::set<int> places;
            for (const auto& piece : pieces) {
                places.insert(piece.whole("Index"));
                piece.expect(numbers(piece.text("Position"), ',').size() == 2, "Position reads x,y");
            }
            // Equal sizes mean that no place is used twice. Different whole numbers from 1 up to
            // their own count can have no gap: 1, 2, 4 fails because the highest is 4 with three
            // pieces. No pieces at all is accepted if CollageNum is 0.
            exhibit->expect(places.size() == pieces.size() &&
                                (places.empty() || (*places.begin() == 1 && *places.rbegin() == static_cast<int>(places.size()))),
                            "its pieces fill places 1 to their number");
        }
}

TEST(DataGoods, AnalyticsAndReminders) {
    // Rows seen so far for each kind that may have only one.
    std::map<int, int> once;
    for (const auto& event : dataRows("TableEvent")) {
        auto data = event.list("EventData");
        event.expect(!event.text("Name").empty() && !data.empty() && data[0] >= -1 && data[0] <= 15, "has a name and a kind");
        if (data.empty()) continue;
        int kind = data[0];
        // Kinds 0, 6 and 8 upwards are served by one row. Kinds 1 to 5 and 7 may have several,
        // told apart by the second number, which is why they need one. Kind -1 is bound by neither
        // rule.
        if (kind == 0 || kind == 6 || kind >= 8) event.expect(++once[kind] == 1, "one row serves this kind");
        else event.expect(kind < 0 || data.size() >= 2, "has a value to wait for");
        event.expect(kind != 1 || data.size() < 2 || findDataRow("TableGameGuide", "Id", data[1]), "names a tutorial step");
        event.expect(kind != 2 || data.size() < 2 || findDataRow("TableSystemGuide", "GuideId", data[1]), "names a guide");
    }
    int signIn = 0, daily = 0;
    for (const auto& notice : dataRows("TableNotification")) {
        // Keeps where the row stands in its table, because the order of these two reminders is
        // what is compared below.
        if (notice.whole("NoticeType") == 1) signIn = notice.line;
        if (notice.whole("NoticeType") == 5) daily = notice.line;
    }
    EXPECT_EQ(dataRows("TableNotification").size(), 7u);
    EXPECT_LT(signIn, daily) << "the sign-in reminder stands above the daily one";
    // The values 9 and 10 are accepted without a row in TableSystemCondition.
    for (const auto& goal : dataRowsWhere("TablePlayerGuide", "Type", 4))
        goal.expect(findDataRow("TableSystemCondition", "FuncType", goal.number("Value")) || goal.whole("Value") == 9 ||
                        goal.whole("Value") == 10,
                    "names a feature that opens");
}
