/*
 * Checks what a player pays in the shop and what he gets for it, from daily claims and chests to
 * packs, month cards and boosts. A typical test sets a known sum with Clear(), sends requests
 * through NetUtils and then compares gems, bag and offers. Refusals matter as much as sales: they
 * must cost nothing, and several tests count the tips they bring. Time is moved by hand, and tests
 * that log in again ask comp() for the components anew instead of using the fixture's references.
 */
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Goods.h"
#include "core/tables/GiftRows.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/ShopRows.h"
#include "core/tables/SkinRows.h"
#include "rules/CalcUtil.h"
#include "rules/ChestLogic.h"
#include "rules/ShopLogic.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ShopRequests.h"

struct ShopTest : Session {
    ShopTest() { openAllFeatures(); }
    static constexpr double Hour = 3600, Day = 24 * Hour;
    // These can be bound here because the base class is built first, and Session's constructor has
    // logged the player in by then.
    CompShop& shop = comp<CompShop>();
    CompBag& bag = comp<CompBag>();
    CompCash& cash = comp<CompCash>();
    double gems() { return cash.GetCash(CashType::SuperCash); }
    // Moving the clock isn't enough: Login() is what starts the new day for the user. A test that
    // wants a day missed advances the clock once more without it.
    static void nextDay() {
        Clock::advance(Day);
        LocalData::GetUser().Login();
    }
    // The result is dereferenced at once, so a matching row must exist. The default of 1 leaves
    // out permanent items, whose Duration is -1.
    static const TableItem& item(ItemType type, int minDuration = 1) {
        return *DataCache::GetTableData<TableItem>(
            [&](auto& row) { return row.ItemType == int(type) && row.Duration >= minDuration; });
    }
};

TEST_F(ShopTest, SignsInDayByDayWithABonusForTheStreak) {
    EXPECT_FALSE(shop.HasSigned());
    NetUtils::SignIn(1);
    EXPECT_TRUE(shop.HasSigned());
    EXPECT_EQ(shop.continuitySignInDays, 1);
    NetUtils::SignIn(2); // today already
    EXPECT_EQ(shop.signInDays, 1);
    nextDay();
    up.tips.clear();
    NetUtils::SignIn(2);
    EXPECT_EQ(shop.signInDays, 2);
    EXPECT_EQ(shop.continuitySignInDays, 2);
    Clock::advance(Day);
    nextDay(); // one day missed
    // Two days have gone by since the last signing. The streak falls to 0, but the calendar keeps
    // its two days, so the loop below goes on with day 3.
    shop.CheckInterruptSign();
    EXPECT_EQ(shop.continuitySignInDays, 0);
    // nextDay() also runs after day 30, so the checks below look at the day that follows a full
    // calendar.
    for (int day = 3; day <= 30; day++, nextDay()) NetUtils::SignIn(day);
    EXPECT_TRUE(shop.signInState);
    EXPECT_EQ(shop.signInDays, 0); // a new calendar
}

TEST_F(ShopTest, DailyClaimsAreNotGivenAgainByLeavingTheGame) {
    int rows = int(DataCache::GetTable<TableDailySuperCash>().size());
    for (int i = 1; i <= rows; i++) NetUtils::GetDailySuperCashReward(i);
    EXPECT_EQ(shop.CashClaimsToday(), rows);
    Clock::advance(120);
    // The user is told of the same step that the clock has made. Two minutes leave the claims as
    // they are, a whole day opens them again.
    LocalData::OnUserChangeTime(120);
    EXPECT_EQ(shop.CashClaimsToday(), rows);
    Clock::advance(Day);
    LocalData::OnUserChangeTime(Day);
    EXPECT_EQ(shop.CashClaimsToday(), 0);
}

TEST_F(ShopTest, AFilmThatRanOverMidnightTakesNothingFromTheNewDay) {
    const int free = ShopLogic::FreeChestId();
    auto chest = [&] { NetUtils::BuyItem(ItemType::Chest, free, BuyType::WatchAd); };
    NetUtils::GetDailySuperCashReward(1);
    auto began = DateTime::now();
    nextDay();
    double before = gems();
    // The clock already shows the new day, but this moment lies in the old one. Claims made while
    // it is set are paid and yet not counted for today.
    CompShop::filmBegan = began;
    NetUtils::GetDailySuperCashReward(2);
    chest();
    // The moment is static, so left in place it would also govern the claims that follow, here and
    // in later tests.
    CompShop::filmBegan.reset();
    EXPECT_EQ(gems() - before, DataCache::Find<TableDailySuperCash>(2)->CostSuperCash);
    EXPECT_EQ(shop.CashClaimsToday(), 0);
    chest();
    chest(); // today's is taken
    // One chest from the film and one from the new day; the third request adds nothing.
    EXPECT_EQ(bag.GetItemCount(free), 2);
}

TEST_F(ShopTest, AnOfferSellsOnce) {
    ASSERT_EQ(shop.curBoostInfos.size(), 3u);
    cash.Clear(CashType::SuperCash, 1e6);
    int id = shop.curBoostInfos[0]->itemId;
    double price = DataCache::Find<TableBoostItem>(id)->Price;
    NetUtils::BuyItem(ItemType::OnlineBoost, id, BuyType::SuperCash);
    NetUtils::BuyItem(ItemType::OnlineBoost, id, BuyType::SuperCash);
    // Two requests, but one price: the second finds the offer taken.
    EXPECT_EQ(gems(), 1e6 - price);
    ASSERT_TRUE(shop.curChestInfo);
    for (int i = 0; i < 2; i++) NetUtils::BuyItem(ItemType::RandomChest, shop.curChestInfo->itemId, BuyType::SuperCash);
    EXPECT_EQ(bag.GetItemCount(shop.curChestInfo->itemId), 1);
}

TEST_F(ShopTest, APackBoughtMeanwhileIsNotOfferedAnyMore) {
    auto& packs = DataCache::GetTable<TableGoodsPackage>();
    auto pack = std::ranges::find_if(packs, [](auto& row) { return ShopLogic::CheckActivityGoodsActive(&row); });
    ASSERT_NE(pack, packs.end());
    // The message is queued before the purchase, so it is the purchase that has to keep the pack
    // from being offered when the queue is read.
    GameMessageLogic::PushGoodsMsg(*pack);
    NetUtils::BuyGoods(ShopGoodsType::ActivityGoods, pack->Id);
    EXPECT_TRUE(shop.CheckHasBuyActivityGoods(pack->Id));
    EXPECT_NE(GameMessageLogic::PopGoodsMsg(), &*pack);
}

// No gems for nothing.
TEST_F(ShopTest, WhatWouldBringNothingIsNotSold) {
    cash.Clear(CashType::SuperCash, 1e6);
    int payDay = DataCache::GetTable<TableShopInstantCash>()[0].GoodsId;
    bag.Add(payDay, 1, false);
    NetUtils::BuyItem(ItemType::InstantCash, payDay, BuyType::SuperCash); // no mine earns anything yet
    NetUtils::UseItem(payDay, 1);
    EXPECT_EQ(bag.GetItemCount(payDay), 1);
    // Such a reward would normally be used on the spot. Without earnings it goes into the bag
    // instead, which makes 1 + 1 = 2.
    bag.AddReward({.value = payDay, .num = 1, .autoUse = true}, true);
    EXPECT_EQ(bag.GetItemCount(payDay), 2) << "kept until it pays";

    auto& chest = *DataCache::Find<TableItem>(30003);
    int daily = shop.curChestInfo->itemId;
    auto& skins = comp<CompSkin>();
    // So many cards that no outfit has a use for another one, which leaves the chests nothing to
    // give.
    for (auto& row : DataCache::GetTable<TableSkin>()) skins.AddSkin(row.Id, 1000000);
    for (auto [type, id] : {std::pair(ItemType::Chest, chest.Id), {ItemType::RandomChest, daily}}) {
        up.tips.clear();
        NetUtils::BuyItem(type, id, BuyType::SuperCash);
        EXPECT_EQ(up.tips.size(), 1u);
        EXPECT_EQ(bag.GetItemCount(id), 0);
    }
    EXPECT_EQ(gems(), 1e6);
    nextDay();
    // With all outfits complete, the new day brings no chest on offer at all. That is why its id
    // was read earlier.
    EXPECT_FALSE(shop.curChestInfo);

    // Buying is refused, but a chest that was won can still be opened: each of the two turns into
    // gems.
    bag.Add(chest.Id, 2, false); // won somewhere
    NetUtils::UseItem(chest.Id, 2);
    EXPECT_EQ(bag.GetItemCount(chest.Id), 0);
    EXPECT_EQ(gems(), 1e6 + 2 * ChestLogic::GemsInstead(chest));
    EXPECT_GT(ChestLogic::GemsInstead(chest), 0);
}

// One outfit still lacks a few cards. Whatever he opens first, what was bought gives them or his gems back.
TEST_F(ShopTest, ABoughtChestPaysBackTheCardsThatNobodyNeeds) {
    constexpr int Chest = 30003, Lacking = 4;
    auto& chest = *DataCache::Find<TableItem>(Chest);
    const double price = ChestLogic::PriceOf(chest), promised = DataCache::Find<TableShopSkinChest>(chest.Extra)->CardCount;
    auto& last = DataCache::GetTable<TableSkin>().back();
    // Summed over the levels below 10 for this outfit's quality. Giving all - Lacking cards then
    // leaves exactly four to be wished for.
    int all = 0; // cards that bring it to its last level
    for (auto& level : DataCache::GetTable<TableSkinLevel>())
        if (level.Quality == last.Quality && level.Level < 10) all += level.Cost;
    for (auto& row : DataCache::GetTable<TableSkin>()) comp<CompSkin>().AddSkin(row.Id, &row == &last ? all - Lacking : 1000000);

    bag.Add(Chest, 1, false); // won somewhere
    cash.Clear(CashType::SuperCash, 1e6);
    for (int i = 0; i < 2; i++) NetUtils::BuyItem(ItemType::Chest, Chest, BuyType::SuperCash);
    // The share of one chest's price that falls to four of its promised cards. If a price of 400
    // promised 16 cards, this would be 100, and the sums spent after each opening would be 500,
    // 100 and 0: first 300 comes back, then the full 400, and at last a quarter for the won chest.
    const double cards = price * Lacking / promised;                 // what the last cards cost him
    for (double spent : {price + cards, cards, cards - price / 4}) { // the won one comes last and pays a quarter
        NetUtils::UseItem(Chest, 1);
        // The share need not be a whole number, so a difference of one gem is allowed.
        EXPECT_NEAR(gems(), 1e6 - spent, 1);
    }
}

// Seven trunks for a sum that seven doesn't divide, opened by somebody who needs none of their cards: the same sum comes back,
// also through saves that were damaged or written when each trunk took an equal part.
TEST_F(ShopTest, BoughtChestsGiveBackWhatWasPaidAndNeverMore) {
    constexpr int Chest = 30002, Paid = 360;
    const double price = ChestLogic::PriceOf(*DataCache::Find<TableItem>(Chest));
    for (auto& row : DataCache::GetTable<TableSkin>()) comp<CompSkin>().AddSkin(row.Id, 1000000);
    // Goes through a save and a new login first, so what was paid has to survive both. The gems
    // are then set to nothing, and the trunks are opened one by one: what is returned comes from
    // them alone.
    auto openAll = [&] {
        reload();
        auto& cash = comp<CompCash>();
        cash.Clear(CashType::SuperCash);
        // The count is read once, so the loop ends even if a trunk stays shut; the check after it
        // would then tell.
        for (int left = comp<CompBag>().GetItemCount(Chest); left > 0; left--) NetUtils::UseItem(Chest, 1);
        EXPECT_EQ(comp<CompBag>().GetItemCount(Chest), 0);
        return cash.GetCash(CashType::SuperCash);
    };
    // 360 / 7 is about 51.43, so equal whole parts can't add up to 360. The single refunds may
    // differ, but their sum must not.
    comp<CompBag>().AddBought({.value = Chest, .num = 7}, Paid);
    EXPECT_EQ(openAll(), Paid);

    struct Saved {
        int bought;
        double paid, back;
    };
    // Each case is a stack of two trunks. An equal part of 2 * 360 / 7 is about 102.86 and comes
    // back as 103. A negative count or sum makes both count as won, at a quarter of the price
    // each. More bought than there are, for a huge sum, pays back no more than the full price of
    // two.
    for (auto [bought, paid, back] : {Saved{2, 360 * 2 / 7.0, 103},                              // an equal part
                                      Saved{-3, 90, price / 4 * 2}, Saved{2, -3, price / 4 * 2}, // damage
                                      Saved{9, 1e12, price * 2}}) {
        comp<CompBag>().items = {std::make_shared<ItemInfo>(ItemInfo{Chest, 2, bought, paid})};
        EXPECT_EQ(openAll(), back) << bought << " for " << paid;
    }
}

TEST_F(ShopTest, APackIsSoldWhileAllOfItIsOfUse) {
    auto onSale = [](int id) { return ShopLogic::CheckActivityGoodsActive(DataCache::Find<TableGoodsPackage>(id)); };
    constexpr int Amber = 105001, AmberAndFrost = 105002, AllButAmber = 105003;
    EXPECT_TRUE(onSale(Amber));
    EXPECT_FALSE(onSale(AmberAndFrost)) << "one after another";

    constexpr int Points = int(CashType::ReseachPointGold), Sold = 80;
    auto& research = comp<CompResearch>();
    // Leaves exactly 80 points lacking, and the pack is still on sale. One point more in hand
    // makes it 79, and the sale ends.
    cash.Clear(Points, research.PointsLacking(Points) - Sold);
    EXPECT_TRUE(onSale(Amber));
    cash.Add(Points, 1);
    EXPECT_FALSE(onSale(Amber)) << "one of them would be left over";
    cash.Clear(CashType::SuperCash, 1000);
    const int single = ShopLogic::ResearchOffer(Points, 1)->ItemId;
    // Eighty requests for the 79 points still lacking, so the last one comes when nothing is left
    // to fill.
    for (int i = 0; i < Sold; i++) NetUtils::BuyItem(ItemType::ResearchPoint, single, BuyType::SuperCash);
    EXPECT_EQ(research.PointsLacking(Points), 0) << "who has enough for all studies pays for no more";
    // Back to no points in hand, so that the refusals below come from the finished studies and not
    // from a full stock.
    cash.Clear(Points, 0);

    for (auto& row : DataCache::GetTable<TableResearch>())
        if (row.costType == int(CashType::ReseachPointGold))
            comp<CompResearch>().researchList.push_back(
                std::make_shared<ResearchInfo>(ResearchInfo{row.researchId, CalcUtil::MaxSkillLevel}));
    EXPECT_FALSE(onSale(Amber));
    // One half of this pack would still be of use, but the other no longer is, and that is enough
    // to take it off sale.
    EXPECT_FALSE(onSale(AmberAndFrost));
    EXPECT_TRUE(onSale(AllButAmber));
}

TEST_F(ShopTest, TenFlasksAreSoldToWhoLacksTen) {
    constexpr int Points = int(CashType::ReseachPointGold);
    auto& research = comp<CompResearch>();
    for (auto pay : {BuyType::Cash, BuyType::SuperCash})
        for (int lacking : {10, 9}) {
            for (auto type : {CashType::Gold, CashType::SuperCash}) cash.Clear(type, 1e12);
            // The points in hand lower what PointsLacking() returns, so they are set to 0 before
            // the sum that leaves 10 or 9 lacking is worked out.
            cash.Clear(Points, 0);
            cash.Clear(Points, research.PointsLacking(Points) - lacking);
            NetUtils::BuyItem(ItemType::ResearchPoint, ShopLogic::ResearchOffer(Points, 10)->ItemId, pay);
            // Ten lacking are filled: 10 % 10 = 0. Nine are too few for the ten flasks, so the
            // purchase is refused and 9 % 10 = 9 remain.
            EXPECT_EQ(research.PointsLacking(Points), lacking % 10);
            // Gold and gems began at 1e12 each. Their sum is still 2e12 exactly when the purchase
            // was refused, whichever of them was to pay.
            EXPECT_EQ(cash.GetCash(CashType::Gold) + gems() == 2e12, lacking < 10) << "nothing is paid for no flasks";
        }
    // One refusal for each way of paying, each with its tip.
    EXPECT_EQ(up.tips.size(), 2u);
}

TEST_F(ShopTest, EveryArticleOfTheShopCanBeBought) {
    NetUtils::EnterMap(GameCfg::FirstMineId);
    // Instant cash is refused while no mine earns anything, so a floor has to be open first.
    NetUtils::UnlockTier(GameCfg::FirstMineId, 1, BuyType::WatchAd, true);
    for (auto& row : DataCache::GetTable<TableShopInstantCash>()) {
        // Just the price and no more, so a balance of 0 shows that the right sum was taken.
        cash.Clear(CashType::SuperCash, row.CostSuperCash);
        NetUtils::BuyItem(ItemType::InstantCash, row.GoodsId, BuyType::SuperCash);
        EXPECT_EQ(gems(), 0) << row.GoodsId;
    }
    for (auto& row : DataCache::GetTable<TableItem>()) {
        auto type = ItemType(row.ItemType);
        if (type == ItemType::ResearchPoint) {
            auto goods = DataCache::Find<TableShopResearchPoint>(row.Extra);
            ASSERT_TRUE(goods) << row.Id;
            for (auto pay : {BuyType::Cash, BuyType::SuperCash}) {
                cash.Clear(CashType::SuperCash, 1e9);
                cash.Clear(goods->CostCashType, 1e60);
                double before = cash.GetCash(goods->ResearchType);
                NetUtils::BuyItem(type, row.Id, pay);
                EXPECT_EQ(cash.GetCash(goods->ResearchType) - before, goods->Point) << row.Id;
            }
        } else if (type == ItemType::RandomBoost) {
            auto& crate = *DataCache::Find<TableShopBoostChest>(row.Extra);
            cash.Clear(CashType::SuperCash, crate.CostSuperCash);
            // Emptied so that the last check sees what the crates gave: the single ticket added
            // next is spent by the first purchase, and the second has to take the gems.
            bag.items.clear();
            bag.Add(crate.CostItemId, 1, false);
            NetUtils::BuyItem(type, row.Id, BuyType::SuperCash);
            EXPECT_EQ(gems(), crate.CostSuperCash) << row.Id << " was paid with a ticket";
            NetUtils::BuyItem(type, row.Id, BuyType::SuperCash);
            EXPECT_EQ(gems(), 0) << row.Id;
            EXPECT_FALSE(bag.items.empty()) << row.Id << " held nothing";
        }
    }
    for (auto& row : DataCache::GetTable<TableGoodsPackage>()) {
        const double before = gems();
        // Bought without asking whether the pack is on sale now, so each row's contents get handed
        // out once.
        NetUtils::BuyGoods(ShopGoodsType::ActivityGoods, row.Id);
        auto& first = DataCache::Find<TableGoodsRewardItems>(row.ItemPackage)->ItemData1;
        if (first[0] == GameCfg::SuperCashId) { EXPECT_EQ(gems() - before, first[1]) << row.Id; }
    }
    // Equal sizes mean that each pack left one record of its purchase.
    EXPECT_EQ(shop.buyGoodsIds.size(), DataCache::GetTable<TableGoodsPackage>().size());
    // Heard keeps an event as its name, a colon and its first value, hence the comparison of the
    // beginning only.
    EXPECT_TRUE(std::none_of(up.events.begin(), up.events.end(), [](auto& e) { return e.starts_with("table_error"); }));
}

TEST_F(ShopTest, GemPacksCountDoubleOnceAndTheFirstPurchaseBringsABoost) {
    auto& row = DataCache::GetTable<TableGoodsSuperCash>()[0];
    cash.Clear(CashType::SuperCash);
    NetUtils::BuyGoods(ShopGoodsType::SuperCash, row.ID);
    EXPECT_EQ(gems(), 2 * row.RewardSuperCash);
    EXPECT_TRUE(shop.recharged);
    NetUtils::BuyGoods(ShopGoodsType::SuperCash, row.ID);
    // The first purchase counted twice and this one once, together three times the row's gems.
    EXPECT_EQ(gems(), 3 * row.RewardSuperCash);
    // Unlike reload(), this doesn't save first. It logs in with what storage holds already, so the
    // purchase must have been written by itself.
    restart(); // the phone ends the game there and then
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), 3 * row.RewardSuperCash);
}

TEST_F(ShopTest, AMonthCardLastsItsTerm) {
    auto card = DataCache::GetTableData<TableMonthGoods>([](auto& row) { return row.RewardType == int(RewardType::SuperBoss); });
    ASSERT_TRUE(card);
    NetUtils::BuyGoods(ShopGoodsType::MonthGoods, card->Id);
    EXPECT_TRUE(SuperManagers().CheckHasSuperBoss(card->RewardId));
    NetUtils::BuyGoods(ShopGoodsType::MonthGoods, card->Id); // runs already
    // The second purchase, made while the card runs, adds no second entry.
    EXPECT_EQ(shop.buyMonthGoodsList.size(), 1u);
    double before = gems();
    EXPECT_EQ(ShopLogic::WaitingMonthCard(), card->Id);
    NetUtils::GetMonthGoodsReward(card->Id);
    NetUtils::GetMonthGoodsReward(card->Id);
    // Two claims on one day pay a single day's gems.
    EXPECT_EQ(gems() - before, card->DailySuperCash);
    EXPECT_EQ(ShopLogic::WaitingMonthCard(), 0);
    nextDay();
    EXPECT_EQ(ShopLogic::WaitingMonthCard(), card->Id) << "a day's gems are lost at midnight";
    NetUtils::GetMonthGoodsReward(card->Id);
    EXPECT_EQ(gems() - before, 2 * card->DailySuperCash);

    // One day of the term has passed with nextDay(), so this leaves five seconds. After run(3) two
    // are left and the manager is still there; run(4) goes two seconds past the end.
    Clock::advance(card->Duration - Day - 5);
    // Started after the jump and before run(), whose frames call TimeCheck().
    ClockCheck::Start();
    run(3);
    EXPECT_TRUE(SuperManagers().CheckHasSuperBoss(card->RewardId));
    run(4);
    EXPECT_FALSE(SuperManagers().CheckHasSuperBoss(card->RewardId));
    EXPECT_TRUE(shop.buyMonthGoodsList.empty());
}

TEST_F(ShopTest, YesterdaysOffersAreRefusedWithWords) {
    cash.Clear(CashType::SuperCash, 1e6);
    // The rows are still in the item table, but that isn't enough: an article must also be among
    // the offers of the day.
    shop.curBoostInfos.clear(); // others have taken their places
    shop.curChestInfo = nullptr;
    auto chest = DataCache::GetTableData<TableItem>([](auto& row) { return row.ItemType == int(ItemType::RandomChest); });
    NetUtils::BuyItem(ItemType::OnlineBoost, item(ItemType::OnlineBoost).Id, BuyType::SuperCash);
    NetUtils::BuyItem(ItemType::RandomChest, chest->Id, BuyType::SuperCash);
    EXPECT_EQ(up.tips.size(), 2u);
    EXPECT_EQ(gems(), 1e6);
}

TEST_F(ShopTest, BoostsOfOneKindAddUp) {
    auto& boost = item(ItemType::OnlineBoost);
    bag.Add(boost.Id, 5, false);
    NetUtils::UseItem(boost.Id, 2);
    Clock::advance(10);
    NetUtils::UseItem(boost.Id, 1);
    ASSERT_EQ(bag.usingItems.size(), 1u);
    // The later use lengthens the entry that is already running instead of starting another. Ten
    // seconds have passed, but they don't shorten timeLast, which is the whole length counted from
    // startTime.
    EXPECT_EQ(bag.usingItems[0]->timeLast, 3.0 * boost.Duration);
    EXPECT_EQ(bag.GetItemCount(boost.Id), 2);
    constexpr int TenFold = 10400; // for ten minutes
    bag.Add(TenFold, 1, false);
    NetUtils::UseItem(TenFold, 1);
    // Both run side by side and their strengths are added, not multiplied.
    ASSERT_EQ(Calculation::I().StrengthFactor(), boost.Extra + 10) << "a stronger one works beside it";
    auto end = bag.usingItems[0]->startTime.addSeconds(3.0 * boost.Duration);
    // The time is handed over, so the clock needn't move. The tenfold boost has run out by then,
    // and the longer one is left alone.
    bag.UpdateStrengthItemState(end.addSeconds(-1));
    EXPECT_EQ(bag.usingItems.size(), 1u);
    // With 0.6 seconds to go the boost already counts as over, while a full second before its end
    // it did not.
    bag.UpdateStrengthItemState(end.addSeconds(-0.6));
    EXPECT_TRUE(bag.usingItems.empty());
}

TEST_F(ShopTest, PermanentBoostsWorkAtOnceAndAddTheirStrength) {
    auto boost = DataCache::GetTableData<TableItem>([](auto& row) { return row.Duration == -1 && row.ItemType <= 2; });
    ASSERT_TRUE(boost);
    // No UseItem() is needed here: the reward goes straight into use and never stays in the bag.
    // One and then two of them share a single entry of three times the strength.
    bag.AddReward(boost->Id, 1);
    bag.AddReward(boost->Id, 2);
    ASSERT_EQ(bag.usingItems.size(), 1u);
    EXPECT_EQ(bag.usingItems[0]->boostTimes, 3 * boost->Extra);
    EXPECT_EQ(bag.GetItemCount(boost->Id), 0);
    // The entry has to come back from the save still marked as permanent.
    reload();
    EXPECT_TRUE(comp<CompBag>().usingItems[0]->isPermanent);
}
