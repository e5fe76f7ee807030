/*
 * Draws hundreds or thousands of times from the rules for managers, chests, boosts and
 * expeditions, and holds the results against the tables that set the odds. A test first puts the
 * player's state into the session's components or swaps a table through DataCache, and then calls
 * the rules, which read both. Order matters, because helpers that walk a table see the one in
 * force at that moment. Frequencies are compared with a tolerance, while sums of cards, guaranteed
 * minimums and empty results are compared exactly.
 */
#include "core/constants/Cash.h"
#include "core/constants/Goods.h"
#include "core/tables/ExpeditionRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/ShopRows.h"
#include "core/tables/SkinRows.h"
#include "rules/BoostLogic.h"
#include "rules/BossLogic.h"
#include "rules/ChestLogic.h"
#include "rules/ExploreLogic.h"
#include "rules/ShopLogic.h"
#include "rules/SuperBossLogic.h"
#include "rules/WeightedDraw.h"
#include "state/Session.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/mines/CompMap.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ShopRequests.h"
#include <cmath>
#include <map>
#include <numeric>
#include <set>

namespace {

struct DrawTest : Session {};

TEST_F(DrawTest, WeightsDecideHowOftenARowComes) {
    std::vector<int> weights{5, 0, 3, 2}, seen(4);
    // The weights add up to 10, so in 10000 draws a weight of 5 should come about 5000 times. The
    // standard deviation there is 50, which makes the tolerance of 200 four deviations wide. The
    // draw returns an index, usable here because the total is above zero.
    for (int i = 0; i < 10000; i++) seen[size_t(drawWeighted(weights, [](int w) { return w; }))]++;
    for (size_t i = 0; i < 4; i++) EXPECT_NEAR(seen[i], weights[i] * 1000, 200);
    // Where no row has any weight there is nothing to choose, and the answer is -1 instead of an
    // index. Callers have to check for it before they index a list.
    EXPECT_EQ(drawWeighted(std::vector<int>{0, 0}, [](int w) { return w; }), -1);
}

TEST_F(DrawTest, FirstHiresAreSettledLaterOnesDrawn) {
    auto settled = DataCache::GetTableDataList<TableSettledRandomBoss>([](auto& row) { return row.Area == 1; });
    ASSERT_FALSE(settled.empty());
    // The second argument is the number of hires made before, so hire i has to get the level of
    // settled row i. This relies on the rows standing in the order of the hires.
    for (size_t i = 0; i < settled.size(); i++)
        EXPECT_EQ(BossLogic::RandomBoss(AreaType::Miner, int(i))->level, settled[i]->Level);
    std::map<int, int> levels;
    for (auto area : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse})
        for (int i = 0; i < 300; i++) {
            // A count of 100 is meant to lie beyond the settled rows. Over the 900 draws more than
            // one level must turn up, which a fixed row could not bring about.
            auto boss = BossLogic::RandomBoss(area, 100);
            ASSERT_TRUE(boss);
            EXPECT_GT(boss->roleId, 0);
            EXPECT_EQ(DataCache::Find<TableSkill>(boss->skillId)->workType, int(area));
            levels[boss->level]++;
        }
    EXPECT_GT(levels.size(), 1u);
    AreaInfo mine; // the first dozen are all strangers to each other
    std::set<int> faces;
    for (int i = 0; i < 12; i++) {
        // Passing the mine lets the draw see who is already there, so each new face has to be in
        // the list before the next call.
        auto boss = BossLogic::RandomBoss(AreaType::Miner, i, &mine);
        mine.bossDic[AreaType::Miner].bossList.push_back(boss);
        faces.insert(boss->roleId);
    }
    EXPECT_EQ(faces.size(), 12u);
    // Without any characters no boss can be made, and the result is null. It comes last because
    // the test doesn't put the table back.
    DataCache::SetTable<TableRandomCharacter>({});
    EXPECT_FALSE(BossLogic::RandomBoss(AreaType::Miner, 0));
}

TEST_F(DrawTest, SuperManagersComeOnceEach) {
    std::vector<int> ids;
    for (int i = 0; !SuperBossLogic::Complete(); i++) {
        // Both records have to grow with each hire: the draw is given ids, while Complete() takes
        // no argument and can only notice the list in CompMap. The ASSERT ends the test if the
        // draw runs dry before Complete() says so.
        int id = SuperBossLogic::RandomBossId(i, ids, false);
        ASSERT_GT(id, 0);
        EXPECT_EQ(std::count(ids.begin(), ids.end(), id), 0);
        ids.push_back(id);
        auto boss = std::make_shared<SuperBossInfo>();
        boss->id = id;
        comp<CompMap>().superBossList.push_back(boss);
    }
    for (auto& row : DataCache::GetTable<TableSuperBoss>()) {
        // The bool counts as 1 or 0: a manager who is shown and whose quality has a hire roll must
        // have come exactly once, and the others not at all.
        bool rollable = row.IsShow > 0 && DataCache::Find<TableHireRoll>(row.Quality);
        EXPECT_EQ(std::count(ids.begin(), ids.end(), row.Id), rollable) << row.Id;
    }
    EXPECT_EQ(SuperBossLogic::RandomRarity(), 0);
}

TEST_F(DrawTest, TheOddsToldAreThoseOfTheDraw) {
    // The pass with all rarities has to go first, since the second one hires everybody of quality
    // 2 and nothing takes them away again. The odds told must then follow the smaller choice,
    // still with three entries.
    for (bool withRare : {true, false}) {
        for (auto& row : DataCache::GetTable<TableSuperBoss>())
            if (!withRare && row.Quality == 2) SuperManagers().AddSuperBoss(row.Id, 1);
        std::map<int, int> drawn;
        for (int i = 0; i < 10000; i++) drawn[SuperBossLogic::RandomRarity()]++;
        auto odds = SuperBossLogic::RarityOdds();
        ASSERT_EQ(odds.size(), 3u);
        // Of 10000 draws, 100 are one percent: 2500 hits become 25. The odds start at index 0 for
        // rarity 1, hence the minus one.
        for (int rarity = 1; rarity <= 3; rarity++) EXPECT_NEAR(odds[size_t(rarity - 1)], drawn[rarity] / 100.0, 2) << rarity;
    }
}

TEST_F(DrawTest, ASettledHireGoesOnToOthersWhereAllOfItsRarityAreHired) {
    std::vector<int> ids; // drawn again and again until they were epic
    for (auto& row : DataCache::GetTable<TableSuperBoss>()) {
        if (row.Quality != 3) continue;
        ids.push_back(row.Id);
        comp<CompMap>().superBossList.push_back(std::make_shared<SuperBossInfo>());
        comp<CompMap>().superBossList.back()->id = row.Id;
    }
    // The count passed is that of the managers held, so this asks for the very next hire. An id
    // above 0 must come although nobody of quality 3 is left.
    EXPECT_GT(SuperBossLogic::RandomBossId(int(ids.size()), ids, false), 0);
}

struct ChestTest : Session {
    // The type needs at least one fitting row, as the result is dereferenced at once.
    static int chestItem(ItemType type) { // not the tutorial's, which gives a fixed card
        auto fits = [&](auto& row) { return row.ItemType == int(type) && row.Id != GameCfg::GuideChestId; };
        return DataCache::GetTableData<TableItem>(fits)->Id;
    }
    // An entry stands for one skin and may carry several cards, so the cards are the sum of num
    // and not the size of the list.
    static int cards(const std::vector<RewardSkinInfo>& won) {
        return std::accumulate(won.begin(), won.end(), 0, [](int sum, auto& skin) { return sum + skin.num; });
    }
    static void allSkins(int missingCards) { // every skin so many cards before its last level
        std::vector<Ref<SkinInfo>> skins;
        for (auto& row : DataCache::GetTable<TableSkin>()) {
            auto levels = DataCache::GetTableDataList<TableSkinLevel>([&](auto& r) { return r.Quality == row.Quality; });
            // The last row is the final level, and the row before it holds the cost of getting
            // there. With a cost of 100 and one card missing, the skin stands on that level with
            // 99 cards. With 0 missing it is put on the final level itself. This needs rows in
            // ascending order and at least two for each quality.
            auto before = levels[levels.size() - 2];
            skins.push_back(std::make_shared<SkinInfo>(missingCards ? SkinInfo{row.Id, before->Level, before->Cost - missingCards}
                                                                    : SkinInfo{row.Id, levels.back()->Level, 0}));
        }
        // The list replaces the whole collection, so whatever a test set up before is gone.
        ChestLogic::ResetCollectablesWithData(skins);
    }
};

TEST_F(ChestTest, AChestHoldsItsCards) {
    int id = chestItem(ItemType::Chest);
    auto chest = DataCache::Find<TableShopSkinChest>(DataCache::Find<TableItem>(id)->Extra);
    for (int i = 0; i < 200; i++) {
        auto won = ChestLogic::OpenBox(id);
        // The number of cards is exact, but the number of kinds is an upper limit, because one
        // skin may take several cards.
        EXPECT_EQ(cards(won), chest->CardCount);
        EXPECT_LE(int(won.size()), chest->CardKind);
    }
    id = chestItem(ItemType::RandomChest);
    // For this type of item Extra leads to another table, where the cards are promised by quality
    // and the skins belong to one area.
    auto target = DataCache::Find<TableShopDaliyChest>(DataCache::Find<TableItem>(id)->Extra);
    auto won = ChestLogic::OpenBox(id);
    EXPECT_EQ(cards(won), target->CommonParts + target->RareParts + target->EpicParts + target->LegendaryParts);
    for (auto& skin : won) EXPECT_EQ(DataCache::Find<TableSkin>(skin.id)->SkinType, target->AreaType);
}

TEST_F(ChestTest, GivesWhatIsLackingAndThenNothing) {
    // The three rows are copied before the table is replaced. It has to happen before allSkins,
    // which walks the table: three skins that lack one card each leave room for exactly three
    // cards.
    DataCache::SetTable(std::vector(DataCache::GetTable<TableSkin>().begin(), DataCache::GetTable<TableSkin>().begin() + 3));
    allSkins(1);
    auto won = ChestLogic::OpenBox(chestItem(ItemType::Chest));
    EXPECT_EQ(won.size(), 3u);
    EXPECT_EQ(cards(won), 3);
    allSkins(0);
    EXPECT_TRUE(ChestLogic::OpenBox(chestItem(ItemType::Chest)).empty());
    EXPECT_TRUE(ChestLogic::OpenBox(chestItem(ItemType::RandomChest)).empty());
}

// What is shown before a chest is bought, for a new player and for one whose qualities become full on the way.
TEST_F(ChestTest, TheOddsShownAreThoseOfTheCards) {
    auto qualityOf = [](int skin) { return size_t(DataCache::Find<TableSkin>(skin)->Quality); };
    for (bool isNew : {true, false}) {
        if (!isNew) { // common outfits are complete, rare ones lack a level, the others a card each
            allSkins(1);
            // These levels overwrite what allSkins(1) has just set, so the two steps can't change
            // places. White skins get the last level, and the blue ones stand one below it with no
            // cards.
            for (auto& row : DataCache::GetTable<TableSkin>())
                if (row.Quality <= int(QualityType::Blue))
                    ChestLogic::UpdateCollectableInfo({row.Id, row.Quality == int(QualityType::White) ? 10 : 9, 0});
        }
        for (int id : {30001, 30002, 30003, 30004, 40041}) {
            // The odds are read once and compared with a thousand openings, which works as long as
            // opening leaves the collection as it was.
            const ChestOdds odds = ChestLogic::Odds(*DataCache::Find<TableItem>(id));
            // Qualities count from 1, so the arrays have one slot more and slot 0 stays unused.
            std::array<double, Qualities + 1> drawn{};
            double legendary = 0;
            constexpr int Draws = 1000;
            for (int i = 0; i < Draws; i++) {
                PerQuality won{};
                for (auto& card : ChestLogic::OpenBox(id)) won[qualityOf(card.id)] += card.num;
                ASSERT_EQ(Sum(won), odds.cards) << id;
                for (size_t q = 1; q <= Qualities; q++) {
                    ASSERT_GE(won[q], odds.certain[q]) << id;
                    // The average share of a quality in one opening, in percent. If 5 of 50 cards
                    // have it, that opening adds 10 / 1000 = 0.01.
                    drawn[q] += 100.0 * won[q] / odds.cards / Draws;
                }
                // Another measure than the share above: the chance that an opening holds at least
                // one card of the highest quality. Each opening is a single yes or no, so it
                // scatters more, and the tolerance is wider.
                legendary += won[Qualities] > 0 ? 100.0 / Draws : 0;
            }
            for (size_t q = 1; q <= Qualities; q++) EXPECT_NEAR(odds.percent[q], drawn[q], 2) << id << ", quality " << q;
            EXPECT_NEAR(odds.legendary, legendary, 5) << id;
        }
    }
    constexpr int GoldenTicket = 70002, ThunderCrate = 1003;
    std::array<double, Qualities + 1> drawn{};
    for (int i = 0; i < 10000; i++) {
        const int boost = BoostLogic::RandomMysteryChest(ThunderCrate);
        // The row is looked up by crate and item together, since it is the row in this crate that
        // tells the rarity.
        auto row = DataCache::GetTableData<TableMystery>(
            [&](auto& row) { return row.MysteryID == ThunderCrate && row.ItemID == boost; });
        // One of 10000 draws is a hundredth of a percent, so the sums are percentages like those
        // of Odds().
        drawn[size_t(row->RarityID)] += 0.01;
    }
    auto odds = ChestLogic::Odds(*DataCache::Find<TableItem>(GoldenTicket));
    for (size_t q = 1; q <= Qualities; q++) EXPECT_NEAR(odds.percent[q], drawn[q], 2) << q;
}

TEST_F(ChestTest, ManyQualitiesTakeNoPromisedCardsFromEachOther) {
    constexpr int Trunk = 30002, Kinds = 4; // as few as there are qualities
    // A copy, because the table it comes from is replaced two lines later. Odds are asked for
    // after that, so that they belong to the narrower chest.
    auto chest = *DataCache::Find<TableShopSkinChest>(Trunk);
    chest.CardKind = Kinds;
    DataCache::SetTable<TableShopSkinChest>({chest});
    const int promised = ChestLogic::Odds(*DataCache::Find<TableItem>(Trunk)).certain[int(QualityType::Blue)];
    // With a promise of 0 the comparison in the loop would hold for any chest and prove nothing.
    ASSERT_GT(promised, 0);
    for (int i = 0; i < 500; i++) {
        int rare = 0;
        auto won = ChestLogic::OpenBox(Trunk);
        for (auto& card : won) rare += DataCache::Find<TableSkin>(card.id)->Quality == int(QualityType::Blue) ? card.num : 0;
        EXPECT_GE(rare, promised);
        EXPECT_LE(int(won.size()), Kinds);
    }
}

// Either cards or gems for each card that it promises.
TEST_F(ChestTest, GemsComeOnlyForCardsThatNobodyLacks) {
    auto& chest = *DataCache::Find<TableItem>(40041); // blue, purple and orange cards for miners
    auto target = DataCache::Find<TableShopDaliyChest>(chest.Extra);
    const int promised = target->RareParts + target->EpicParts + target->LegendaryParts;
    std::vector<Ref<SkinInfo>> complete;
    for (auto& row : DataCache::GetTable<TableSkin>())
        if (row.Quality == int(QualityType::Blue)) complete.push_back(std::make_shared<SkinInfo>(SkinInfo{row.Id, 10, 0}));
    // The skins of the other qualities aren't in this list, so they are lacking altogether and can
    // take the cards that the blue ones no longer need.
    ChestLogic::ResetCollectablesWithData(complete);
    auto won = ChestLogic::OpenBox(chest.Id);
    EXPECT_EQ(cards(won), promised) << "the blue ones became others";
    EXPECT_EQ(ChestLogic::GemsInstead(chest, won), 0);
    allSkins(4);
    EXPECT_EQ(cards(ChestLogic::OpenBox(chest.Id)), promised) << "where five skins lack too few, others get the rest";
    allSkins(1);
    won = ChestLogic::OpenBox(chest.Id);
    for (auto& card : won) EXPECT_EQ(card.num, 1);
    // A quarter of the price, for the part of the promise that brought no cards. At a price of
    // 400, with 20 cards promised and 5 won, that is 100 * 15 / 20 = 75 gems. Dividing by 4.0
    // keeps the whole sum in floating point until it is rounded up.
    EXPECT_EQ(ChestLogic::GemsInstead(chest, won), std::ceil(target->SuperCashCost / 4.0 * (promised - cards(won)) / promised));
}

TEST_F(ChestTest, AChestWonEarlyIsFullAndTheFirstFreeOneComesAllTheSame) {
    const int id = GameCfg::GuideChestId;
    auto& bag = comp<CompBag>();
    auto offered = [] { return ChestLogic::Held()[0].row->Id; }; // by the chests' button, and in their window
    bag.Add(id, 2, false);
    bag.Add(chestItem(ItemType::Chest), 1, false);
    EXPECT_NE(offered(), id) << "there is a better one";
    EXPECT_EQ(cards(ChestLogic::OpenBox(id)), 8);
    NetUtils::UseItem(id, 1);
    // Set before the digging, so that the free chest has to come even where the mine has been this
    // deep already.
    comp<CompMap>().GetAreaInfo(GameCfg::FirstMineId)->maxTier = 5; // as after a film at the rocks
    for (int tier = 1; tier <= 16; tier++) NetUtils::UnlockTier(GameCfg::FirstMineId, tier, BuyType::WatchAd, true);
    // Two were added and one was used, so the count of 2 means that the digging brought exactly
    // one.
    EXPECT_EQ(bag.GetItemCount(id), 2);
    EXPECT_EQ(offered(), id);
    EXPECT_EQ(cards(ChestLogic::OpenBox(id)), 1) << "the settled one";
    NetUtils::UseItem(id, 1);
    EXPECT_NE(offered(), id);
    EXPECT_EQ(cards(ChestLogic::OpenBox(id)), 8);
}

TEST_F(ChestTest, TheFirstFreeOneStaysTheFirstThroughARebuild) {
    for (int tier = 1; tier <= 16; tier++) NetUtils::UnlockTier(GameCfg::FirstMineId, tier, BuyType::WatchAd, true);
    comp<CompCash>().Add(CashType::Gold, 1e90);
    NetUtils::Revive(GameCfg::FirstMineId);
    // Makes sure that the rebuild took place. Otherwise the single card below would say nothing
    // about it.
    ASSERT_EQ(comp<CompMap>().GetAreaInfo(GameCfg::FirstMineId)->tier, 0);
    EXPECT_EQ(cards(ChestLogic::OpenBox(GameCfg::GuideChestId)), 1);
    NetUtils::UseItem(GameCfg::GuideChestId, 1);
    EXPECT_EQ(cards(ChestLogic::OpenBox(GameCfg::GuideChestId)), 8) << "whatever is opened next";
}

TEST_F(ChestTest, EveryDayHasItsChest) {
    // Fourteen days reach past the first week, and several draws for each day give every choice a
    // chance to show.
    for (int day = 1; day <= 14; day++)
        for (int i = 0; i < 20; i++) EXPECT_GT(ChestLogic::RandomDailyChest(day), 0);
}

TEST_F(DrawTest, BoostOffersAreDifferentAndSortedByPrice) {
    DataCache::SetTable<TableBoostItem>({{1, 50, 1.9f}, {2, 10, 1}, {3, 30, 1}, {4, 20, 0.5f}, {5, 0, 9}});
    // By the second column rows 2, 3 and 1 cost 10, 30 and 50, which gives the order expected. Row
    // 5 with its price of 0 and row 4 with its weight of 0.5 must not turn up in any of the 50
    // lists.
    for (int i = 0; i < 50; i++) EXPECT_EQ(BoostLogic::RandomBoostList(3), (std::vector{2, 3, 1}));
    EXPECT_EQ(BoostLogic::RandomMysteryChest(-5), 0);
}

TEST_F(DrawTest, ExpeditionsBringTheirRewards) {
    std::vector<Ref<RandomExploreList>> offers;
    ExploreLogic::RandomExploreList(offers, 300);
    EXPECT_EQ(offers.size(), 300u);
    for (auto& offer : offers) {
        auto row = DataCache::Find<TableExplore>(offer->exploreId);
        ASSERT_FALSE(offer->rewardInfos.empty());
        // The first reward is the one in the expedition's own row. The others are drawn, and need
        // only be items that exist.
        EXPECT_EQ(offer->rewardInfos[0].value, row->ItemId);
        EXPECT_EQ(offer->rewardInfos[0].num, row->ItemNumber);
        for (auto& reward : offer->rewardInfos) EXPECT_TRUE(DataCache::Find<TableItem>(reward.value)) << reward.value;
    }
}

TEST_F(DrawTest, ExpeditionsBringPointsForWhatIsLeftToStudy) {
    const int studied = DataCache::GetTable<TableResearch>()[0].costType;
    // Every research with this cost type is put at level 10, so points of that type would be of no
    // more use.
    for (auto& row : DataCache::GetTable<TableResearch>())
        if (row.costType == studied)
            comp<CompResearch>().researchList.push_back(std::make_shared<ResearchInfo>(ResearchInfo{row.researchId, 10}));
    std::vector<Ref<RandomExploreList>> offers;
    ExploreLogic::RandomExploreList(offers, 300);
    int flasks = 0;
    for (auto& offer : offers)
        for (auto& reward : offer->rewardInfos) {
            auto item = DataCache::Find<TableItem>(reward.value);
            if (item->ItemType != int(ItemType::ResearchPoint)) continue;
            flasks++;
            EXPECT_NE(DataCache::Find<TableShopResearchPoint>(item->Extra)->ResearchType, studied);
        }
    // The check in the loop is skipped for other items, so without a single flask it would pass
    // for nothing.
    EXPECT_GT(flasks, 0);
}

TEST_F(DrawTest, ResearchPointsGetDearerOneByOne) {
    DataCache::SetTable<TableShopResearchPointCalc>({{0, 100}, {1, 1.05}, {100, 1.02}});
    auto& prices = ShopLogic::ResearchCost();
    ASSERT_EQ(prices.size(), 3000u);
    EXPECT_EQ(prices[0], 100);
    EXPECT_EQ(prices[1], 105);
    EXPECT_EQ(prices[2], 110);
    auto& research = comp<CompResearch>();
    // Nothing has been bought yet, so three points cost the first three prices: 100 + 105 + 110 =
    // 315.
    EXPECT_EQ(ShopLogic::GetBuyResearchCost(40001, 3), 315);
    research.AddResearchBuyCount(40001, 2995);
    // After 2995 purchases five prices are left in the list of 3000. The other five points cost as
    // much as the last one.
    EXPECT_EQ(ShopLogic::GetBuyResearchCost(40001, 10), std::accumulate(prices.end() - 5, prices.end(), 5 * prices.back()));
    research.AddResearchBuyCount(40001, 10);
    EXPECT_EQ(ShopLogic::GetBuyResearchCost(40001, 1), prices.back()) << "never free";
}

} // namespace
