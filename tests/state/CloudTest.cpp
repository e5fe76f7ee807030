/*
 * Checks how the local save and the copy in a player's cloud account are compared, uploaded and
 * exchanged. A test binds an account with BindGameCenter, handing over the cloud's text as the
 * account's save, and reads the verdict from AccountState. Then it lets time pass with run and
 * looks at up, where cloud holds the uploaded text and windows and tips what the player was shown.
 * Uploads usually need a Save and some running time after it. SynchronizeCloudData takes the
 * cloud's copy, KeepLocalData stays with the local one.
 */
#include "Session.h"
#include "core/EventMgr.h"
#include "core/TapAnswer.h"
#include "core/constants/Cash.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "rules/ShopLogic.h"
#include "state/goods/CompCash.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/mines/CompMap.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/CloudData.h"

struct CloudTest : Session {
    // Without a second argument the account stands for one whose cloud is still empty.
    static GameCenterUserInfo account(std::string id, std::string save = "") { return {id, "Ann", std::nullopt, save}; }
    static UserAccountState state() { return LocalData::GetUser().AccountState; }
    static double gold() { return comp<CompCash>().GetCash(CashType::Gold); }
};

TEST_F(CloudTest, AnEmptyCloudBindsTheSaveAndIsFilled) {
    LocalData::BindGameCenter(account("a"));
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Same);
    EXPECT_EQ(LocalData::GetUser().Info.BindID, "a");
    // Binding alone uploads nothing within this run; the text appears only after Save and a
    // further run(40).
    run(100);
    EXPECT_TRUE(up.cloud.empty());
    LocalData::Save();
    run(40);
    EXPECT_FALSE(up.cloud.empty());
    EXPECT_FALSE(LocalData::GetUser().Info.SendCloudTime.isMin());
}

TEST_F(CloudTest, TheFurtherSaveIsKnownAndCanBeTaken) {
    LocalData::BindGameCenter(account("a"));
    // Both texts come from one game, poor before the 8000 gold and rich after it, so rich is the
    // further one. The game then restarts from poor and meets rich in the cloud.
    auto poor = LocalData::GetUser().toJson();
    comp<CompCash>().Add(CashType::Gold, 8000);
    // If this far-off day were taken over with the cloud's copy, the check below that NextNewDay
    // is less than two days away would fail.
    LocalData::GetUser().Info.NewDayTime = DateTime::local(2826, 1, 1); // it was damaged there
    auto rich = LocalData::GetUser().toJson();
    restart(poor);
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Same);
    // The id decides which difference is reported: the same rich save gives Bind_Diff under b, but
    // Bind_Time_Diff under a, to which the game is bound.
    LocalData::BindGameCenter(account("b", rich));
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Diff);
    LocalData::BindGameCenter(account("a", rich));
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Time_Diff);
    LocalData::Save();
    up.windows.clear();
    up.top = UIId::CarToonUI;
    comp<CompGuide>().playCarToon = true; // he has it told again
    run(125);
    EXPECT_TRUE(up.windows.empty());
    comp<CompGuide>().playCarToon = false; // it opens a new game
    auto& bus = QEventMgr::I();
    // The inner event is dispatched while a TapAnswer is alive. The window about the cloud must
    // still stay away in the frame that follows, and may open only in the run(1) after it.
    bus.addEvent("film", &up, [&] {
        TapAnswer answer;
        bus.dispatchEvent("its reward");
    });
    bus.dispatchEvent("film");
    frame();
    EXPECT_TRUE(up.windows.empty()) << "that comes first";
    run(1);
    bus.removeAllEvent(&up);
    EXPECT_EQ(last(up.windows), UIId::CloudSyncPop);
    double before = gold();
    auto& pack = DataCache::GetTable<TableGoodsPackage>()[0];
    // The queued offer belongs to the game being replaced, so PopGoodsMsg has to come back empty
    // after the exchange.
    GameMessageLogic::PushGoodsMsg(pack); // for the player who goes
    ASSERT_TRUE(ShopLogic::CheckActivityGoodsActive(&pack));
    LocalData::SynchronizeCloudData();
    EXPECT_TRUE(up.closedInTime);
    EXPECT_EQ(gold() - before, 8000);
    EXPECT_LT(LocalData::GetUser().NextNewDay() - DateTime::now(), 2 * 86400) << "the days go on";
    EXPECT_FALSE(GameMessageLogic::PopGoodsMsg());
    EXPECT_FALSE(LocalData::HasUser()); // the loading window logs in again
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Same);
    // A new player's 10 gold and the 8000 make 8010, so finding that number shows that the
    // exchange was also written out.
    EXPECT_NE(saved().find("8010"), std::string::npos);
}

TEST_F(CloudTest, ACloudSaveThatCantBeReadCostsNothing) {
    comp<CompCash>().Add(CashType::Gold, 77);
    auto good = LocalData::GetUser().toJson();
    auto broken = good;
    // The contents are JSON text inside a JSON string, so the quotes searched for carry a
    // backslash.
    broken.replace(broken.find("\\\"cashDic\\\":{"), 12, "\\\"cashDic\\\":5,\\\"x\\\":{"); // one component
    double before = gold();
    // The first text breaks off after 300 characters, the second is damaged in one component. With
    // either, asking for the exchange brings one tip, keeps the local gold and sends nothing over
    // the cloud's copy.
    for (auto& bad : {good.substr(0, 300), broken}) {
        LocalData::BindGameCenter(account("a", bad));
        EXPECT_EQ(state(), UserAccountState::SignGameCenter_Unbind);
        up.tips.clear();
        LocalData::SynchronizeCloudData();
        EXPECT_EQ(up.tips.size(), 1u);
        EXPECT_TRUE(LocalData::HasUser());
        EXPECT_EQ(gold(), before);
        EXPECT_TRUE(up.cloud.empty());
    }
}

TEST_F(CloudTest, ACopyWithASoundHeadAndCutContentsIsNotReplaced) {
    LocalData::BindGameCenter(account("a"));
    auto text = LocalData::GetUser().toJson();
    // Closing the string and the object by hand leaves an outer text that parses, while the
    // contents inside it end midway.
    size_t cut = text.find("\\\"CompBag");
    LocalData::BindGameCenter(account("a", text.substr(0, cut) + "\"}"));
    LocalData::Save();
    run(300);
    EXPECT_TRUE(up.cloud.empty());
    EXPECT_EQ(last(up.windows), UIId::CloudSyncPop);
    LocalData::KeepLocalData(); // the player has chosen
    // KeepLocalData uploads at once, without a run in between.
    EXPECT_FALSE(up.cloud.empty());
}

TEST_F(CloudTest, AfterDamageNothingIsUploadedBeforeThePlayerHasChosen) {
    LocalData::BindGameCenter(account("a"));
    comp<CompCash>().Add(CashType::SuperCash, 1000);
    LocalData::ForceSave();
    auto whole = saved(), damaged = whole;
    // This makes whole the known cloud copy, from which SynchronizeCloudData brings the 1050 gems
    // back at the end.
    LocalData::OnUploaded(whole);
    // The 1050.0 searched for is a new player's 50 gems plus 1000, so the damage hits the gem
    // count itself.
    damaged.replace(damaged.find("\\\"1\\\":1050.0"), 12, "\\\"1\\\":\\\"?\\\""); // gems leave no record
    restart(damaged);
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), 50); // as for a new player
    // The second round shows that uploads stay held back after a reload too.
    for (int start = 0; start < 2; start++) {
        LocalData::Save();
        run(300);
        EXPECT_TRUE(up.cloud.empty());
        reload(); // also the next day
    }
    LocalData::SynchronizeCloudData();
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), 1050);
}

// The new game fills the empty cloud before he can be told: that is no copy of the old one.
TEST_F(CloudTest, WhatIsLostForGoodIsNotOfferedFromTheCloud) {
    LocalData::BindGameCenter(account("a"));
    LocalUserInfo head = LocalData::GetUser().Info;
    Clock::advance(86400);
    up.top = UIId::Loading;
    restart(toJson(head)); // without what it held
    run(1);
    ASSERT_FALSE(up.cloud.empty());
    LocalData::OnUploaded(up.cloud);
    up.top = UIId::Game;
    run(1);
    // The whole list is compared, so a CloudSyncPop beside the notice would fail as well.
    ASSERT_EQ(up.windows, std::vector{UIId::SimplePop});
}

TEST_F(CloudTest, AnyProgressThatOnlyTheCloudHasCounts) {
    LocalData::BindGameCenter(account("a"));
    auto before = LocalData::GetUser().toJson();
    // A mere count, with no money behind it, already makes a save the further one. The comparison
    // has a direction: a local save ahead of the cloud stays Bind_Same.
    comp<CompMap>().hireSuperBossCount = 1;
    auto further = LocalData::GetUser().toJson();
    restart(before);
    LocalData::BindGameCenter(account("a", further));
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Time_Diff);
    restart(further);
    LocalData::BindGameCenter(account("a", before));
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Same);
}

TEST_F(CloudTest, ShortVisitsAddUp) {
    LocalData::BindGameCenter(account("a"));
    run(130);
    for (int visit = 0; visit < 3; visit++) {
        comp<CompCash>().Add(CashType::Gold, 100);
        LocalData::Save();
        double earned = gold();
        // Emptying the cloud on each visit means that the gold of this visit must be found in a
        // new upload, not in an older text.
        up.cloud.clear();
        Clock::advance(3600);
        reload();
        run(60);
        EXPECT_NE(up.cloud.find(std::to_string(int(earned))), std::string::npos) << visit;
    }
}

// Gems leave no record, its clock may be slow, and an upload that never arrived is none.
TEST_F(CloudTest, WhatAnotherDeviceSentIsNeverReplacedUnasked) {
    LocalData::BindGameCenter(account("a"));
    auto upload = [&] {
        // Cleared first, so that an empty result means that nothing was sent.
        up.cloud.clear();
        LocalData::Save();
        run(130);
        return up.cloud;
    };
    upload();
    auto ours = upload(); // in place of one of an earlier time
    ASSERT_FALSE(ours.empty());
    reload(); // before the answer came
    LocalData::BindGameCenter(account("a", ours));
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Same);

    LocalUser other("Other");
    other.Load(ours);
    // One device's clock is an hour behind, the other sent a minute later. Comparing times alone
    // would miss the first.
    for (double clock : {-3600, 60}) {
        other.Info.SendCloudTime = DateTime::now().addSeconds(clock);
        LocalData::BindGameCenter(account("a", ours));
        EXPECT_FALSE(upload().empty()); // isn't taken
        reload();
        LocalData::BindGameCenter(account("a", other.toJson()));
        EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Time_Diff) << clock;
        EXPECT_TRUE(upload().empty()) << clock;
    }
}

// On a slow line the answer comes when the next one is on its way, and that one may never arrive.
TEST_F(CloudTest, AnUploadAnsweredLateIsKnownAtTheNextStart) {
    LocalData::BindGameCenter(account("a"));
    // Nothing is cleared here: up.cloud keeps the latest text, and only the ASSERT_NE proves that
    // a second upload took place.
    auto upload = [&] { return LocalData::Save(), run(130), up.cloud; };
    auto first = upload(), second = upload();
    ASSERT_NE(first, second);
    LocalData::OnUploaded(first);
    reload();
    LocalData::BindGameCenter(account("a", first));
    EXPECT_EQ(state(), UserAccountState::SignGameCenter_Bind_Same);
}

// The account's other game stays in the cloud, and he isn't asked again.
TEST_F(CloudTest, WhoKeepsThisGameLeavesTheAccount) {
    LocalData::BindGameCenter(account("a"));
    auto save = LocalData::GetUser().toJson();
    LocalData::BindGameCenter(account("b", save));
    run(1);
    ASSERT_EQ(last(up.windows), UIId::CloudSyncPop);
    up.windows.clear();
    LocalData::LogOutGameCenter();
    LocalData::ReLogin(false);
    NetUtils::AccountLogin("Default");
    EXPECT_EQ(state(), UserAccountState::UnsignGameCenter_Bind);
    run(300);
    EXPECT_TRUE(up.windows.empty());
    EXPECT_TRUE(up.cloud.empty());
}

TEST_F(CloudTest, UploadsGoOnAfterARelogin) {
    LocalData::BindGameCenter(account("a"));
    LocalData::ReLogin(false);
    NetUtils::AccountLogin("Default");
    EXPECT_FALSE(up.signedOut);
    LocalData::Save();
    run(130);
    EXPECT_FALSE(up.cloud.empty());
}
