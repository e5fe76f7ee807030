/*
 * Checks what a mine's scene is told: the data it is built from, and the events that follow a
 * request. The fixture starts from Session's first login, puts its own listener in place of the
 * one set there, enters the first mine and links the requests' news to the game's through
 * NetToGame. Some tests then call GameParamTransform directly, others send a request through
 * news() and look at what was heard.
 */
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Requests.h"
#include "core/tables/BarrierRows.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/news/GameEventData.h"
#include "state/news/GameManagerInfo.h"
#include "state/news/GameMineNewFloorInfo.h"
#include "state/news/GameParamTransform.h"
#include "state/news/NetToGame.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"

// What the mine scene is built from, and what it hears when a request has changed something.
struct SceneNewsTest : Session {
    struct Scene : Heard {
        int mine = GameCfg::FirstMineId;
        int CurrentMine() override { return mine; }
    } scene;
    static constexpr int Mine = GameCfg::FirstMineId;

    SceneNewsTest() {
        // Session's constructor has already set its own listener and logged in; from here on the
        // scene answers CurrentMine() with the first mine.
        Upward::Set(&scene);
        comp<CompCash>().Add(CashType::Gold, 1e12);
        NetUtils::EnterMap(Mine);
        openTiers(1);
        QEventMgr::I().Update();
        NetToGame::I().AddEvents();
        NetToGame::I().AddEvents(); // a second time changes nothing
    }
    static AreaInfo& area() { return *comp<CompMap>().GetAreaInfo(Mine); }
    // Counts up from the tier already open, so openTiers(3) after the constructor's openTiers(1)
    // asks for tiers 2 and 3. The loop relies on each request raising the tier.
    static void openTiers(int count) {
        while (area().tier < count) NetUtils::UnlockTier(Mine, area().tier + 1, BuyType::WatchAd, true);
    }
    // The news of one kind that the request brings.
    template <class T, class Request> std::vector<T> news(const char* event, Request request) {
        std::vector<T> heard;
        // Lets out what earlier steps have left behind before anybody listens, so that it isn't
        // counted as news of this request.
        QEventMgr::I().Update();
        QEventMgr::I().addEvent(event, this, [&](const EventData& data) { heard.push_back(std::any_cast<T>(data)); });
        request();
        for (int i = 0; i < 5; i++) QEventMgr::I().Update();
        // The listener writes into the local vector, so it must be gone before the function
        // returns.
        QEventMgr::I().removeAllEvent(this);
        return heard;
    }
};

TEST_F(SceneNewsTest, AMineIsShownAsItIsSaved) {
    openTiers(3);
    auto param = GameParamTransform::I().PrepareForGameScene(Mine);
    ASSERT_TRUE(param);
    EXPECT_EQ(param->curDepth, 3);
    EXPECT_EQ(param->entities.size(), 5u);
    EXPECT_EQ(param->newfloor.tierId, 4);
    EXPECT_GT(param->newfloor.unlockCost, 0);
    EXPECT_EQ(param->cashNum, comp<CompCash>().GetCash(CashType::Gold));
    EXPECT_FALSE(param->resPath.empty());
    for (auto& skin : param->skinList) EXPECT_FALSE(skin.spineName.empty());
    for (auto& entity : param->entities) EXPECT_GT(entity.workerProp.workerNum, 0);
    EXPECT_FALSE(GameParamTransform::I().PrepareForGameScene(4035)) << "a mine that isn't open";
}

TEST_F(SceneNewsTest, ABarrierIsShownUntilItIsCleared) {
    auto row = DataCache::GetTableData<TableBarrier>([](auto& row) { return row.MapType == 1 && row.IsExtra == 0; });
    // A copy, so the tier and barrier set below don't touch the mine in the save.
    AreaInfo area = *comp<CompMap>().GetAreaInfo(Mine);
    area.tier = row->FromTier - 1;
    auto barrier = area.barrierInfo = std::make_shared<BarrierInfo>();
    barrier->id = row->Id;
    barrier->unlockTime = DateTime::now().addSeconds(-600);
    barrier->watchLimit = row->MaxVideosPerHour;
    // The area shares this barrier, so each call changes its state and builds the floor anew.
    auto floor = [&](LockState state, double lastVideo) {
        barrier->lockState = state;
        barrier->lastWatchAdTime = DateTime::now().addSeconds(-lastVideo);
        return GameParamTransform::I().TransformNewFloorToGameScene(area);
    };
    EXPECT_EQ(floor(LockState::Locking, 0).state, BarrierState::UnStarted);
    EXPECT_EQ(floor(LockState::Unlock, 0).state, BarrierState::Over);
    EXPECT_FALSE(floor(LockState::Cleared, 0).isBarrier);
    EXPECT_TRUE(floor(LockState::Unlocking, 3660).nextAdTime.isMin());
    auto waiting = floor(LockState::Unlocking, 600);
    // The wait between videos is an hour: 3600 - 600 = 3000 seconds are left, while 3660 seconds
    // above left none.
    EXPECT_EQ(waiting.nextAdTime - DateTime::now(), 3000);

    GameMineNewFloorInfo info;
    info.SetData(waiting);
    // The barrier was begun 600 seconds ago, which is taken off its whole time.
    EXPECT_DOUBLE_EQ(info.GetBarrierLeftTime(), double(waiting.totalTime) - 600);
    EXPECT_EQ(info.GetSkipBarrierCost(0), 0);
    info.SetData(floor(LockState::Unlock, 0));
    EXPECT_EQ(info.unlockTime, DateTime::max());
}

TEST_F(SceneNewsTest, OnlyTheRunningMinesSalesAreShown) {
    auto output = [&](CollectType type, int id) {
        return news<GameOutputEventData>(GameEvent::GameOutput, [&] { NetUtils::CollectCash(type, id, false, 50); });
    };
    auto sold = output(CollectType::RuningArea, Mine);
    ASSERT_EQ(sold.size(), 1u);
    EXPECT_GE(sold[0].num, 50);
    EXPECT_TRUE(output(CollectType::AllMap, 0).empty());
}
