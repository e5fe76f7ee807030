/*
 * Player actions go through NetUtils requests, and the results are read back from the components
 * that comp<>() returns and from the calculator of the first mine. Expected costs and levels are
 * largely taken from the DataCache tables, so they follow the data, while SetTable swaps in small
 * rows where exact conditions matter. Balances and some lists are written directly to reach a
 * state without playing up to it. Income is read through small lambdas that ask the calculator
 * again on each call, so a value taken before a step can be compared with one taken after it.
 */
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ExhibitRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/SkinRows.h"
#include "rules/CalcUtil.h"
#include "rules/Calculation.h"
#include "rules/MainUIPanelDate.h"
#include "rules/MapLogic.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/goods/ShopGoodsStruct.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ResearchRequests.h"
#include "state/requests/SkinRequests.h"

// Research, skins and exhibits: what makes all mines earn more.
struct GrowthTest : Session {
    GrowthTest() { openAllFeatures(); }
    static double points(int type) { return comp<CompCash>().GetCash(type); }
    // Overwrites the balance instead of adding to it, which is what lets a later check ask for
    // exactly 1000 or 50 points.
    static void give(int type, double num) { comp<CompCash>().cashDic[type] = num; }
};

TEST_F(GrowthTest, ResearchCostsItsPointsAndAResetReturnsThem) {
    auto& row = DataCache::GetTable<TableResearch>()[0];
    // The cost type has two uses here: it is the currency that pays for the study and the page
    // that ResetResearch takes.
    int page = row.costType;
    auto& research = comp<CompResearch>();
    auto income = [] { return Calculation::I().GetMineCalculator(GameCfg::FirstMineId)->incomeFactor; };
    // One point short of the price: the request must leave no study behind and give exactly one
    // tip.
    give(page, CalcUtil::UnlockSkillPointCost - 1);
    NetUtils::UnlockResearchPoint(row.researchId);
    EXPECT_FALSE(research.GetResearchInfo(row.researchId));
    EXPECT_EQ(up.tips.size(), 1u);

    // The twelve upgrade requests have to bring the level to MaxSkillLevel and not past it. The
    // points must fall by more than the unlock price, so the upgrades cost points too.
    give(page, 1000);
    NetUtils::UnlockResearchPoint(row.researchId);
    for (int i = 0; i < 12; i++) NetUtils::UpgradeResearch(row.researchId);
    EXPECT_EQ(research.GetResearchInfo(row.researchId)->level, CalcUtil::MaxSkillLevel);
    EXPECT_LT(points(page), 1000 - CalcUtil::UnlockSkillPointCost);
    EXPECT_GT(income(), 1);

    // A study paid with another currency is the control: resetting the first page must leave it
    // alone.
    auto other = DataCache::GetTableData<TableResearch>([&](auto& row) { return row.costType != page; });
    give(other->costType, 50);
    NetUtils::UnlockResearchPoint(other->researchId);

    // The fee is in SuperCash. With none, the request changes nothing; with 10000, exactly the
    // ResetResearch value of that page's map row is taken.
    give(int(CashType::SuperCash), 0);
    NetUtils::ResetResearch(page);
    EXPECT_TRUE(research.GetResearchInfo(row.researchId)) << "it can't be paid";
    give(int(CashType::SuperCash), 10000);
    NetUtils::ResetResearch(page);
    EXPECT_FALSE(research.GetResearchInfo(row.researchId));
    EXPECT_EQ(income(), 1) << "what he gave back earns nothing";
    EXPECT_TRUE(research.GetResearchInfo(other->researchId));
    // The full 1000 is back, so the refund covers the upgrades as well as the unlock.
    EXPECT_EQ(points(page), 1000);
    EXPECT_EQ(points(int(CashType::SuperCash)), 10000 - MapLogic::GetMapCfgByResearchPoint(page)->ResetResearch);

    // Page 0 means all pages. The other study goes and its 50 points return, but an entry without
    // a table row has no known price and must survive, so one entry stays in the list while
    // nothing counts as resettable.
    constexpr int Retired = 987654; // until an update brings it back
    research.researchList.push_back(std::make_shared<ResearchInfo>(ResearchInfo{Retired, 3}));
    NetUtils::ResetResearch(0);
    EXPECT_EQ(research.researchList.size(), 1u);
    EXPECT_TRUE(research.GetResearchInfo(Retired));
    EXPECT_FALSE(research.CheckResearchTypeUnlcok(0)) << "nothing is left to reset";
    EXPECT_EQ(points(other->costType), 50);
}

TEST_F(GrowthTest, WhatIsKnownToTheLastStudyIsNotWorthAReset) {
    auto& research = comp<CompResearch>();
    // Puts every study of one planet into the list at the given level, without paying for it.
    auto known = [&](const TableMap& planet, int level) {
        for (auto& row : DataCache::GetTable<TableResearch>())
            if (row.costType == planet.ResearchPoint)
                research.researchList.push_back(std::make_shared<ResearchInfo>(ResearchInfo{row.researchId, level}));
    };
    const auto planets = MapLogic::Planets();
    for (auto* planet : planets) known(*planet, 1);
    EXPECT_TRUE(research.IsCheaperForAll());
    research.researchList.clear();
    // The list grows from planet to planet, so each check also shows that only the page asked for
    // is looked at. Studies at the top level make a reset pointless; the last planet stays at
    // level 1 and is the one worth it.
    for (auto* planet : planets) {
        EXPECT_FALSE(research.IsWorthReset(planet->ResearchPoint)) << "nothing is known there";
        known(*planet, planet == planets.back() ? 1 : CalcUtil::MaxSkillLevel);
        EXPECT_EQ(research.IsWorthReset(planet->ResearchPoint), planet == planets.back());
    }
    // For page 0 one worthwhile planet is enough, whereas the cheaper reset of all needs more than
    // one.
    EXPECT_TRUE(research.IsWorthReset(0));
    EXPECT_FALSE(research.IsCheaperForAll()) << "only one is worth it";
    for (auto& study : research.researchList) study->level = CalcUtil::MaxSkillLevel;
    EXPECT_FALSE(research.IsWorthReset(0));
}

TEST_F(GrowthTest, APackOfPointsIsOnSaleWhileThereIsSomethingToStudy) {
    // Builds the shop's goods afresh on each call and counts a missing category as 0. The pointer
    // leads into the local goods, so only the size may leave the lambda.
    auto packs = [] {
        auto goods = comp<CompShop>().GetShopGoodsStruct();
        auto* found = goods.Get(ActivityGoodsType::ResearchPoint);
        return found ? found->size() : 0;
    };
    const size_t all = packs();
    ASSERT_GT(all, 0u);
    auto& studies = comp<CompResearch>().researchList;
    const int first = DataCache::GetTable<TableResearch>()[0].costType;
    // The first pass masters the studies of the first cost type and must leave the packs
    // unchanged; the second masters all the others and must empty the category.
    for (bool rest : {false, true}) {
        for (auto& row : DataCache::GetTable<TableResearch>())
            if ((row.costType != first) == rest)
                studies.push_back(std::make_shared<ResearchInfo>(ResearchInfo{row.researchId, CalcUtil::MaxSkillLevel}));
        EXPECT_EQ(packs(), rest ? 0u : all) << "the next one still helps the other planets";
    }
}

TEST_F(GrowthTest, CardsRaiseSkins) {
    // The mine has to produce something, because a rise in GainPerSecond could not be seen on
    // zero.
    NetUtils::UnlockTier(GameCfg::FirstMineId, 1, BuyType::WatchAd, true);
    auto& skins = comp<CompSkin>();
    auto& row = *DataCache::GetTableData<TableSkin>([](auto& row) { return row.Active != 1; });
    // Sums the prices of levels 1 to 3 for this quality. Handing over exactly that many cards must
    // lead from level 1 to level 4 with none left over.
    int cost = 0;
    for (auto& level : DataCache::GetTable<TableSkinLevel>())
        if (level.Quality == row.Quality && level.Level <= 3) cost += level.Cost;

    NetUtils::UseSkin(row.Id);
    EXPECT_NE(skins.GetUseSkin(AreaType(row.SkinType)), row.Id) << "not owned";
    // Zero cards still make the skin his, at first marked as new until it is touched.
    skins.AddSkin(row.Id, 0);
    EXPECT_TRUE(skins.GetSkin(row.Id)->isNew);
    NetUtils::TouchSkin(row.Id);
    EXPECT_FALSE(skins.GetSkin(row.Id)->isNew);
    skins.AddSkin(row.Id, cost);
    EXPECT_EQ(skins.GetSkin(row.Id)->level, 4);
    EXPECT_EQ(skins.GetSkin(row.Id)->skinNum, 0);

    auto income = [] { return Calculation::I().GetMineCalculator(GameCfg::FirstMineId)->GainPerSecond(); };
    double before = income();
    NetUtils::UseSkin(row.Id);
    EXPECT_EQ(skins.GetUseSkin(AreaType(row.SkinType)), row.Id);
    double worn = income();
    EXPECT_GE(worn, before);
    // The skin is already worn, so the higher level must reach the income without another UseSkin.
    skins.AddSkin(row.Id, 100000);
    EXPECT_GT(skins.GetSkin(row.Id)->level, 4);
    EXPECT_GT(income(), worn) << "at once";

    auto worth = [] { return Calculation::I().GetMineCalculator(GameCfg::FirstMineId)->incomeFactor; };
    for (int chef : {105, 205, 305}) { // miners, elevator and warehouse: each outfit raises the planet's income
        // Measured again in each round, with the outfits before it still on, so each one has to
        // add to what is there.
        const double others = worth();
        skins.AddSkin(chef, 0);
        NetUtils::UseSkin(chef);
        EXPECT_GT(worth(), others) << chef;
    }
    // One of the three outfits may have taken this skin's place, so it is put on again before the
    // reload.
    NetUtils::UseSkin(row.Id);
    reload();
    EXPECT_EQ(comp<CompSkin>().GetUseSkin(AreaType(row.SkinType)), row.Id);
}

TEST_F(GrowthTest, EachCompleteExhibitRaisesIncome) {
    auto& hall = comp<CompExhibits>();
    auto income = [] { return Calculation::I().GetMineCalculator(GameCfg::FirstMineId)->incomeFactor; };
    for (auto& exhibit : DataCache::GetTable<TableExhibits>()) {
        // The income checked is that of a gold mine, so exhibits for other currencies are left
        // out.
        if (exhibit.IconType != int(CashType::Gold)) continue;
        double before = income();
        std::vector<int> pieces;
        for (auto& row : DataCache::GetTable<TableCollage>())
            if (row.ExhibitionID == exhibit.ExhibitionID) pieces.push_back(row.CollectionID);
        ASSERT_EQ(int(pieces.size()), exhibit.CollageNum);
        // Asking for a piece before it is found must change nothing. The income check runs again
        // in each round, after the earlier pieces were placed, so it also proves that an
        // incomplete exhibit earns nothing.
        for (int id : pieces) {
            NetUtils::ChangeCollageState(id);
            EXPECT_TRUE(hall.GetAllCollage(exhibit.ExhibitionID).size() < pieces.size()) << "not found yet";
            EXPECT_EQ(income(), before);
            hall.GMAddCollage(id);
            hall.GMAddCollage(id); // only once
            NetUtils::ChangeCollageState(id);
        }
        // Equal vectors mean that adding a piece twice left one copy, in table order.
        EXPECT_EQ(hall.GetAllCollage(exhibit.ExhibitionID), pieces);
        EXPECT_GT(income(), before);
    }
}

TEST_F(GrowthTest, PiecesAreOfferedInTheMineWhenItIsFarEnough) {
    struct Screen : Heard {
        bool free = true;
        bool CheckUIOpen(UIId id) override { return id == UIId::Game; }
        bool CanShowCollage() override { return free; }
    } screen;
    Upward::Set(&screen);
    constexpr int Mine = GameCfg::FirstMineId;
    // Pieces 7 and 8 are due at once. Piece 9 waits for its Event of 20 while the revive level is
    // 1, and 10 belongs to revive level 2.
    SetTable<TableCollage>({{.CollectionID = 7, .MineId = Mine, .ExhibitionID = 1, .Event = 1},
                            {.CollectionID = 8, .MineId = Mine, .ExhibitionID = 1, .Event = 1},
                            {.CollectionID = 9, .MineId = Mine, .ExhibitionID = 1, .Reborn = 1, .Event = 20},
                            {.CollectionID = 10, .MineId = Mine, .ExhibitionID = 1, .Reborn = 2, .Event = 1}});
    auto& hall = comp<CompExhibits>();
    NetUtils::UnlockTier(Mine, 1, BuyType::Cash, false);
    run(3);
    EXPECT_EQ(hall.curCollageId, 7);
    NetUtils::GetCollage(7);
    run(300);
    EXPECT_EQ(hall.curCollageId, 7) << "the next one lies there, but not at once";
    run(310);
    EXPECT_EQ(hall.curCollageId, 8);
    NetUtils::GetCollage(8);
    auto area = comp<CompMap>().GetAreaInfo(Mine);
    area->reviveLevel = 1;
    run(3);
    EXPECT_EQ(hall.curCollageId, 8);
    // Only tier 1 is open, yet piece 9 comes now: a revive level above its Reborn of 1 is enough
    // without its Event.
    area->reviveLevel = 2;
    run(3);
    EXPECT_EQ(hall.curCollageId, 9);
    screen.free = false;
    // Stops one second before the next day, so that run(3) crosses midnight while the screen isn't
    // free. The piece on offer must not be exchanged then.
    Clock::advance(Util::GetNextDay() - DateTime::now() - 1);
    run(3);
    EXPECT_EQ(hall.curCollageId, 9) << "half uncovered at midnight";
}

TEST_F(GrowthTest, TheHubSumsUpEachLand) {
    comp<CompMap>().GetAreaInfo(GameCfg::FirstMineId)->storeCash = 70;
    auto lands = MainUIPanelDate::CreateAllLand();
    ASSERT_EQ(lands.size(), 1u);
    EXPECT_EQ(lands[0].totalGold, 70);
    EXPECT_EQ(lands[0].cashType, CashType::Gold);
    // The index starts at 1 and runs on through the lands, passing over empty ones: two mines,
    // none, then one, so 3 is the only mine of the last land. Both 0 and 4 lie outside and give
    // null.
    lands = {{.AllMine = {{.areaId = 1}, {.areaId = 2}}}, {}, {.AllMine = {{.areaId = 3}}}};
    EXPECT_EQ(MainUIPanelDate::GetMineDateByIndex(lands, 3)->areaId, 3);
    EXPECT_FALSE(MainUIPanelDate::GetMineDateByIndex(lands, 0));
    EXPECT_FALSE(MainUIPanelDate::GetMineDateByIndex(lands, 4));
}
