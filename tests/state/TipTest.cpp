/*
 * Checks which side buttons the mine window is given, when they go away again, and when the game
 * may open a window nobody asked for. The fixture listens to the button event and keeps the latest
 * list; shown refreshes the tips, has the queued event delivered and looks for one type in that
 * list. Tests change the state or the clock, ask shown again and report taps through TipMgr.
 * Ratings and packs go through GameMessageLogic instead, and their tests count what it lets
 * through.
 */
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/FairRows.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/TipRows.h"
#include "rules/ActivityLogic.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/TipMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ShopRequests.h"
#include <algorithm>

// The side buttons as the mine window receives them.
struct TipTest : Session {
    static constexpr int Mine = GameCfg::FirstMineId, ResearchMap = 1201;
    std::vector<BtnEventPagram> buttons;

    TipTest() {
        NetUtils::EnterMap(Mine);
        // Each event replaces the whole list, so a button that is no longer sent is gone.
        QEventMgr::I().addEvent(GameEvent::UIUpdateBtnEvent, this,
                                [this](const EventData& data) { buttons = std::any_cast<std::vector<BtnEventPagram>>(data); });
    }
    // The handler holds this fixture's address and must not outlive it.
    ~TipTest() override { QEventMgr::I().removeAllEvent(this); }

    static void openTiers(int count) {
        // Goes up one tier at a time and does nothing if the mine is already there. The condition
        // sees each unlock because area points to the live state.
        auto area = comp<CompMap>().GetAreaInfo(Mine);
        while (area->tier < count) NetUtils::UnlockTier(Mine, area->tier + 1, BuyType::WatchAd, true);
    }
    static int typeOf(const BtnEventPagram& button) { return DataCache::Find<TableTip>(button.id)->TipType; }
    // Returns nullptr if there is no such button. The pointer leads into buttons, and the next
    // call replaces that list, so a result must be used before shown is called again.
    const BtnEventPagram* shown(TipType type) {
        TipMgr::I().RefreshAllTip();
        QEventMgr::I().Update();
        auto found = std::find_if(buttons.begin(), buttons.end(), [&](auto& button) { return typeOf(button) == int(type); });
        return found == buttons.end() ? nullptr : &*found;
    }
};

TEST_F(TipTest, AButtonSpringsInOnlyOnceAndGoesWithItsReason) {
    EXPECT_FALSE(shown(TipType::SignIn)) << "the calendar isn't open";
    openTiers(16);
    QEventMgr::I().Update();
    // The events of the unlocks are delivered first. Clear then makes TipMgr forget what it has
    // shown, so the next refresh is the first one for the button.
    TipMgr::I().Clear();
    ASSERT_TRUE(shown(TipType::SignIn));
    // By the second refresh the button is still there but no longer springs in.
    EXPECT_TRUE(shown(TipType::SignIn) && !shown(TipType::SignIn)->showAction);
    NetUtils::SignIn(1);
    EXPECT_FALSE(shown(TipType::SignIn));
}

TEST_F(TipTest, ATappedReviveStaysQuietInThatMine) {
    comp<CompCash>().Add(CashType::Gold, 1e300);
    ASSERT_TRUE(shown(TipType::Revive));
    TipMgr::I().OnTouchEventBtn(TipType::Revive, 0);
    // Coming back to the window must not undo the tap. Only a revive, or Clear further down,
    // brings the button back.
    TipMgr::I().OnGameUIShow(); // he is back from the map
    EXPECT_FALSE(shown(TipType::Revive));
    NetUtils::Revive(Mine);
    openTiers(1);
    comp<CompCash>().Add(CashType::Gold, 1e300);
    EXPECT_TRUE(shown(TipType::Revive)) << "for the next star";
    TipMgr::I().OnTouchEventBtn(TipType::Revive, 0);
    TipMgr::I().Clear();
    EXPECT_TRUE(shown(TipType::Revive));
}

TEST_F(TipTest, PointsAreOfferedWhileThereIsSomethingToStudy) {
    comp<CompCash>().Add(CashType::Gold, 1e300);
    NetUtils::UnlockMap(UnlockType::Map, ResearchMap, BuyType::Cash);
    ASSERT_TRUE(shown(TipType::ResearchPoint));
    const int flasks = int(CashType::ReseachPointGold);
    auto& cash = comp<CompCash>();
    const double price = ShopLogic::GetBuyResearchCost(flasks, 3);
    // Leaves exactly three points lacking, the number the price was asked for.
    cash.Add(flasks, comp<CompResearch>().PointsLacking(flasks) - 3);
    cash.Clear(CashType::Gold, price);
    EXPECT_TRUE(shown(TipType::ResearchPoint)) << "the last three, for their price";
    // One percent short of the price: a button that leads to nothing he can pay for isn't shown.
    cash.Clear(CashType::Gold, price * 0.99);
    EXPECT_FALSE(shown(TipType::ResearchPoint));
    cash.Clear(CashType::Gold, 1e300);
    cash.Add(flasks, 3);
    EXPECT_FALSE(shown(TipType::ResearchPoint)) << "nothing is left to study";
}

TEST_F(TipTest, EachFairIsAnnouncedUntilItsNoticeIsTapped) {
    for (auto feature : {FuncType::Map, FuncType::Activity}) GuideMgr::I().SetFuncOpen(feature);
    auto& fairs = comp<CompActivity>();
    fairs.RefreshActivity();
    for (int fair = 0; fair < 2; fair++) {
        SCOPED_TRACE(fair);
        // Counting the present fair as past makes the refresh go on to the next one. The second
        // round thus shows that the tap on the first notice doesn't silence the other.
        fairs.historyActivity.push_back(fairs.curActivity->id); // the last one is over
        fairs.RefreshActivity();
        // One hour before the start. The fair's state follows only with the next refresh.
        Clock::advance(ActivityLogic::GetActivity(fairs.curActivity->id)->startTime - DateTime::now() - 3600);
        fairs.RefreshActivity();
        ASSERT_EQ(fairs.curActivity->state, ActivityState::Prepare);
        EXPECT_TRUE(shown(TipType::ActivityRreheat));
        TipMgr::I().OnTouchEventBtn(TipType::ActivityRreheat, 0);
        EXPECT_FALSE(shown(TipType::ActivityRreheat));
    }
}

TEST_F(TipTest, AFairCallsAsLongAsItIsOpenButForItsRocks) {
    for (auto feature : {FuncType::Map, FuncType::Activity}) GuideMgr::I().SetFuncOpen(feature);
    auto& fairs = comp<CompActivity>();
    fairs.RefreshActivity();
    const auto& fair = *ActivityLogic::GetActivity(fairs.curActivity->id);
    auto clock = [&] {
        auto* button = shown(TipType::ActivityStart);
        // The time left on the button, or 0 if there is none. marked doesn't check for that and
        // may only be asked while the button is there.
        return button ? button->time : 0;
    };
    auto marked = [&] { return shown(TipType::ActivityStart)->mark; };
    const double all = clock();
    EXPECT_GT(all, 0);
    EXPECT_TRUE(marked()) << "he was never there";
    NetUtils::StartActivity(fair.id);
    NetUtils::EnterMap(fair.mineId);
    Clock::advance(3600);
    EXPECT_NEAR(clock(), all - 3600, 1) << "in there, too";
    NetUtils::EnterMap(Mine);
    EXPECT_NEAR(clock(), all - 3600, 1);
    EXPECT_FALSE(marked());

    auto& map = comp<CompMap>();
    map.curActivityArea->tier = 5;
    // rocks and the map share one object, so the changes made through rocks below are what TipMgr
    // sees.
    auto rocks = map.curActivityArea->barrierInfo = std::make_shared<BarrierInfo>();
    rocks->id = MapLogic::GetBarrierCfg(int(MapType::Activity), fair.mineId, 0, 6)->Id;
    rocks->lockState = LockState::Unlocking;
    rocks->unlockTime = DateTime::now();
    EXPECT_GT(clock(), 0) << "a task waits above the rocks";
    EXPECT_FALSE(marked());
    // With this task done, nothing is left to collect below the rocks, and the button goes until
    // they are cleared. Inside the fair's own mine it stays.
    map.finishedActivityTasks = {ActivityLogic::GetActivityTasks(fair.id)[0]->TaskId};
    EXPECT_EQ(clock(), 0) << "he would only find the rocks";
    NetUtils::EnterMap(fair.mineId);
    EXPECT_GT(clock(), 0);
    NetUtils::EnterMap(Mine);
    // A day is longer than these rocks take, so there is something new to do and the mark returns.
    Clock::advance(86400);
    EXPECT_GT(clock(), 0) << "they are gone";
    EXPECT_TRUE(marked());
    TipMgr::I().LookAtFair();
    EXPECT_GT(clock(), 0);
    EXPECT_FALSE(marked()) << "he knows";
    map.curActivityArea->tier = 10;
    // The start of the unlocking stays as it was, so these rocks are cleared as well. Having
    // looked counts for one set of rocks only.
    rocks->id = MapLogic::GetBarrierCfg(int(MapType::Activity), fair.mineId, 0, 11)->Id;
    EXPECT_TRUE(marked()) << "other rocks";
    TipMgr::I().LookAtFair();
    TipMgr::I().Clear();
    EXPECT_TRUE(marked()) << "the next start";

    Clock::advance(fair.endTime - DateTime::now() + 5);
    fairs.RefreshActivity();
    EXPECT_EQ(clock(), 0) << "it is closed";
    comp<CompCash>().Add(MapLogic::GetAreaCashType(fair.mineId), 1e30);
    comp<CompCash>().Add(CashType::SuperCash, 500);
    NetUtils::BuyActivityTime();
    NetUtils::EnterMap(Mine);
    // The clock starts anew with just the bought time; nothing of the old span is added.
    EXPECT_EQ(clock(), GameCfg::BuyActivityTime);
    for (auto* task : ActivityLogic::GetActivityTasks(fair.id)) map.finishedActivityTasks.push_back(task->TaskId);
    EXPECT_EQ(clock(), 0) << "nothing is left to win";
}

TEST_F(TipTest, AMilestonesButtonStaysUntilItIsTapped) {
    auto row = DataCache::GetTableData<TableTip>([](auto& row) { return row.OpenType == int(TipOpenMode::Tier); });
    ASSERT_TRUE(row && row->Disapper > 0);
    openTiers(row->Tier - 1);
    EXPECT_FALSE(shown(TipType(row->TipType)));
    openTiers(row->Tier);
    EXPECT_TRUE(shown(TipType(row->TipType)));
    // Reports the same tier a second time, which must not add a second button.
    TipMgr::I().UnlockTier(row->MineId, row->Tier, false);
    // Called only to bring the list up to date; the result isn't needed.
    shown(TipType::None);
    EXPECT_EQ(std::count_if(buttons.begin(), buttons.end(), [&](auto& button) { return button.id == row->Id; }), 1);
    TipMgr::I().OnTouchEventBtn(TipType(row->TipType), 0);
    EXPECT_FALSE(shown(TipType(row->TipType)));
}

TEST_F(TipTest, WhatNobodyAskedForWaitsForAQuietMoment) {
    openTiers(9);
    EXPECT_EQ(up.windows, std::vector<UIId>{}) << "neither the pack of the eighth tier nor the rating of the ninth";
    EXPECT_FALSE(GameMessageLogic::MayOffer(3600)) << "to a newcomer";
    // One second more than half an hour. By now he no longer counts as a newcomer, and only the
    // recent window stands in the way: 10 is refused and 60 is granted at the same moment.
    Clock::advance(1801);
    EXPECT_FALSE(GameMessageLogic::MayOffer(10)) << "something has just been closed";
    EXPECT_TRUE(GameMessageLogic::MayOffer(60));
    EXPECT_TRUE(GameMessageLogic::PopRating());
    EXPECT_FALSE(GameMessageLogic::MayOffer(60)) << "not one after the other";
    TipMgr::I().UnlockTier(Mine, 9, false);
    EXPECT_FALSE(GameMessageLogic::PopRating()) << "once";
}

TEST_F(TipTest, OnePackADayIsOfferedHoweverOftenHeComes) {
    for (int day = 0; day < 3; day++) {
        int offers = 0;
        for (int visit = 0; visit < 4; visit++) {
            reload();
            // Every active pack not yet offered is pushed on each visit, so the limit has to come
            // from the messages and not from a lack of packs.
            for (auto& pack : DataCache::GetTable<TableGoodsPackage>())
                if (ShopLogic::CheckActivityGoodsActive(&pack) && !contains(comp<CompShop>().hasPopGoods, pack.Id))
                    GameMessageLogic::PushGoodsMsg(pack);
            while (GameMessageLogic::PopGoodsMsg()) offers++;
            Clock::advance(4 * 3600);
        }
        EXPECT_EQ(offers, 1) << "on day " << day;
        // Four visits of four hours and these eight make 24, so each round begins a full day after
        // the last.
        Clock::advance(8 * 3600);
    }
}

TEST_F(TipTest, ARatingThatWasntAskedForWaitsForTheNextVisit) {
    openTiers(9);
    for (int visit = 0; visit < 2; visit++) {
        reload();
        // The tier was reached before the first reload, so the wish has to survive it, and once
        // granted it must not come back with the next.
        EXPECT_EQ(GameMessageLogic::PopRating(), visit == 0);
    }
}

TEST_F(TipTest, ARatingIsWishedForOnceAndOnlyAsLongAsThereIsNone) {
    openTiers(16);
    EXPECT_TRUE(GameMessageLogic::PopRating());
    EXPECT_FALSE(GameMessageLogic::PopRating()) << "he has declined, and that holds for each milestone";
    EXPECT_TRUE(shown(TipType::Comment)) << "should he change his mind";
    // Makes the wish for the ninth tier due again, so that the refusal below can only come from
    // the rating given.
    comp<CompGuide>().pop_9_tier = false;
    NetUtils::LikeGame(ScorePopPos::SetUI);
    EXPECT_FALSE(GameMessageLogic::PopRating());
    TipMgr::I().OnTouchEventBtn(TipType::Comment, 0);
    TipMgr::I().UnlockTier(Mine, 16, false);
    EXPECT_FALSE(shown(TipType::Comment));
}

TEST_F(TipTest, PacksOfOneGroupShareAButton) {
    TableGoodsPackage pack;
    // The packs differ only in their Id. Each runs for 1000 seconds, and the button appears once
    // no more than 600 are left: not at the start, but after 500.
    pack.StartType = PackStart::Tier, pack.StartValue = 5, pack.endTime = 1000, pack.countDown = 600;
    std::vector<TableGoodsPackage> rows;
    auto& onSale = comp<CompShop>().limitActiviyGoods;
    onSale.clear();
    for (int id : {1, 2, 3}) {
        pack.Id = id;
        rows.push_back(pack);
        onSale.push_back(std::make_shared<GoodsInfo>(GoodsInfo{id}));
    }
    SetTable(rows);
    EXPECT_FALSE(shown(TipType::GoodsPackage)) << "there is time enough";
    Clock::advance(500);
    auto button = shown(TipType::GoodsPackage);
    ASSERT_TRUE(button);
    EXPECT_EQ(button->extraId, 1);
    EXPECT_NEAR(button->time, 500, 1);
    EXPECT_EQ(std::count_if(buttons.begin(), buttons.end(), [](auto& b) { return typeOf(b) == int(TipType::GoodsPackage); }), 1);
    // The second argument is the pack the button stood for. Tapping it puts only this one aside,
    // and the button passes to pack 2.
    TipMgr::I().OnTouchEventBtn(TipType::GoodsPackage, 1);
    ASSERT_TRUE(shown(TipType::GoodsPackage));
    EXPECT_EQ(shown(TipType::GoodsPackage)->extraId, 2) << "the next of the group";
}
