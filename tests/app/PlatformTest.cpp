/*
 * Checks what passes between the game and the device: links, pause and resume, reminders and
 * music. Fakes take the place of the device's services and record what reaches them. The reminder
 * tests set up a state of the game, let NotificationMgr::RefreshNotice work out the reminders from
 * it and look at the resulting list, or at the tips shown in the game when the local notice is in
 * use. Time is moved by Clock; only the music test really waits.
 */
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/LocalKey.h"
#include "core/tables/ExpeditionRows.h"
#include "core/tables/FairRows.h"
#include "core/tables/MusicRows.h"
#include "engine/audio/AudioMgr.h"
#include "platform/BGMControllor.h"
#include "platform/DeviceMgr.h"
#include "platform/NotificationMgr.h"
#include "platform/SDKMgr.h"
#include "platform/ServiceRecords.h"
#include "rules/ActivityLogic.h"
#include "state/Session.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompRandomEvents.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/requests/MineRequests.h"
#include <chrono>
#include <thread>

struct FakeDevice : DeviceService {
    // Static, so that it can be read after DeviceMgr has taken over the object; a test has to
    // clear it first.
    static inline std::vector<std::string> opened;
    void OpenUrl(const std::string& url) override { opened.push_back(url); }
    void SendEmail(const std::string& to, const std::string&, const std::string&, const std::string&) override {
        opened.push_back(to);
    }
    NetReach Reach() override { return NetReach::None; }
    std::string Info(PhoneTag) override { return ""; }
};

TEST(DeviceTest, OnlyLinksReachTheSystem) {
    // Swallows the messages about the refused links; the nullptr at the end takes this handler
    // away again.
    QLog::OnLog([](const std::string&, QLogLevel) {});
    DeviceMgr::Set(std::make_unique<FakeDevice>());
    FakeDevice::opened.clear();
    // Each of these is tried both as a plain link and as the link of an application, and neither
    // way may reach the device.
    for (auto bad : {"", "file:///etc/passwd", "/bin/sh", "https://", "javascript:x", "https://a b", "--help", "https://a\n"}) {
        DeviceMgr::OpenURL(bad);
        DeviceMgr::OpenApplication("music", bad);
    }
    for (auto bad : {"", "nobody", "-a x@y", "a@b c"}) DeviceMgr::SendEmail(bad, "", "", "");
    EXPECT_TRUE(FakeDevice::opened.empty());
    // Shell characters in a well-formed link or in the later arguments of a mail are no reason to
    // refuse it: one link and one address make two entries.
    DeviceMgr::OpenURL("https://example.com/game?a=1&b=$(x)");
    DeviceMgr::SendEmail("a@example.com", "\"; rm", "`x`", "/tmp/x");
    EXPECT_EQ(FakeDevice::opened.size(), 2u);
    QLog::OnLog(nullptr);
}

TEST(DeviceTest, EachReturnIsToldOnceAndLostFocusIsNoAbsence) {
    // A return after a pause counts as resume only, wherever the focus comes back: in "-pr+" the
    // last + adds nothing. In "-p+r-+" the first + belongs to the pause, but the -+ after the
    // resume is a trip of its own and is told as focus.
    const std::pair<std::string, std::string> trips[] = {// - and +: the focus; p and r: pause and resume
                                                         {"+", ""},
                                                         {"-+", "focus "},
                                                         {"-pr+", "pause resume "},
                                                         {"p-+r", "pause resume "},
                                                         {"-p+r-+", "pause resume focus "}};
    std::string told;
    auto& events = QEventMgr::I();
    events.addEvent(SDKEvent::OnFocusBack, &told, [&] { told += "focus "; });
    events.addEvent(SDKEvent::OnAppPause, &told, [&] { told += "pause "; });
    events.addEvent(SDKEvent::OnAppResume, &told, [&] { told += "resume "; });
    for (auto& [steps, wanted] : trips) {
        told.clear();
        for (char step : steps) {
            if (step == 'p') SDKMgr::I().OnPause();
            else if (step == 'r') SDKMgr::I().OnResume();
            else SDKMgr::I().OnFocus(step == '+');
        }
        // What was told is compared only after the whole trip and this Update, so the order of the
        // words counts too.
        events.Update();
        EXPECT_EQ(told, wanted) << steps;
    }
}

TEST(DeviceTest, AServersAnswerCanBeRead) {
    LoginResponse login;
    ASSERT_TRUE(fromJson(R"({"errCode":3,"accPlane":"local","linkWeight":{"music":7}})", login));
    EXPECT_EQ(login.errCode, 3);
    EXPECT_EQ(login.linkWeight.get("music"), 7);
}

// The device's reminders as a list, with a permission that can be taken away.
struct FakeNotice : INotice {
    std::vector<NoticeMsg> list;
    bool enabled = true;
    int asked = 0;
    void Init() override {}
    void Notice(const NoticeMsg& msg) override { list.push_back(msg); }
    void CancalAllNotice() override { list.clear(); }
    bool IsNoticeEnable() override { return enabled; }
    // Refuses at once, within the call, so a test needn't answer by itself.
    void AskPermission(const NoticePopParam&, std::function<void(bool)> answered) override { asked++, answered(false); }
    // The times come in the order in which the reminders were handed over, which the tests with
    // at(0) and whole-vector comparisons rely on.
    std::vector<DateTime> Of(NotificationType type) const {
        std::vector<DateTime> times;
        for (auto& msg : list)
            if (msg.cfg->NoticeType == int(type)) times.push_back(msg.time);
        return times;
    }
};

struct NoticeTest : Session {
    // NotificationMgr owns the object after Set. The pointer is for looking only, and tests that
    // Set another notice must look at up.tips instead.
    FakeNotice* device = new FakeNotice;
    NotificationMgr& notices = NotificationMgr::I();
    NoticeTest() {
        notices.Set(std::unique_ptr<INotice>(device));
        notices.Start();
    }
};

TEST_F(NoticeTest, NobodyIsWokenAtNight) {
    auto at = [](int day, int hour, int minute) { return DateTime::local(2026, 3, day, hour, minute); };
    // Night lasts from 21:00 to 9:00, and a time within it moves to the 9:00 that ends it. So
    // 22:15 on 31 March becomes 9:00 on 1 April, 8:59 moves by one minute on the same day, and
    // 20:59 stays.
    EXPECT_EQ(NotificationMgr::AwakeTime(at(31, 22, 15)), DateTime::local(2026, 4, 1, 9));
    EXPECT_EQ(NotificationMgr::AwakeTime(at(5, 8, 59)), at(5, 9, 0));
    EXPECT_EQ(NotificationMgr::AwakeTime(at(5, 20, 59)), at(5, 20, 59));
    EXPECT_EQ(NotificationMgr::AwakeTime(at(5, 21, 0)), at(6, 9, 0));
}

TEST_F(NoticeTest, OneReminderForTheBarriersOfADay) {
    auto& map = comp<CompMap>();
    auto& areas = map.mapList.at(0)->areaList;
    while (areas.size() < 3) areas.push_back(std::make_shared<AreaInfo>(*areas[0]));
    int days[] = {0, 0, 31}; // the last one on the same day of another month
    for (size_t i = 0; i < 3; i++) {
        auto barrier = std::make_shared<BarrierInfo>();
        barrier->lockState = LockState::Unlocking;
        // The barriers start 3600 s, 3660 s and 3720 s plus 31 days from now. The first two share
        // a day and a reminder, the third gets its own: two in all.
        barrier->unlockTime = DateTime::now().addSeconds(3600 + 60 * double(i) + days[i] * 86400.0);
        areas[i]->barrierInfo = barrier;
    }
    notices.RefreshNotice();
    EXPECT_EQ(device->Of(NotificationType::Barrier).size(), 2u);
    EXPECT_EQ(device->Of(NotificationType::Offline).size(), 1u);
    // A refresh replaces the earlier reminders; if it only added to them, the list would double
    // here.
    size_t all = device->list.size();
    notices.RefreshNotice();
    EXPECT_EQ(device->list.size(), all);
    // One second after the first barrier's end the second still has about a minute to go, so its
    // day keeps a reminder and the count stays at two.
    Clock::set(Barriers::End(areas[0]->mineId, areas[0]->tier + 1, *areas[0]->barrierInfo).addSeconds(1));
    notices.RefreshNotice();
    EXPECT_EQ(device->Of(NotificationType::Barrier).size(), 2u) << "the second one of that day";
}

TEST_F(NoticeTest, AReminderOfRocksIsAboutTheMineWhoseEndFirst) {
    comp<CompCash>().Add(CashType::Gold, 1e15);
    // The second mine is paid in cash, so the gold has to be there before.
    NetUtils::UnlockMap(UnlockType::Area, GameCfg::FirstMineId + 1, BuyType::Cash);
    auto& areas = comp<CompMap>().mapList.at(0)->areaList;
    for (double minutes : {10, 0}) {
        // The first mine gets 3600 + 600 s and the second 3600 s. Both fall into one reminder,
        // which belongs to the second mine although it comes later in the list.
        auto& area = *areas.at(minutes > 0 ? 0 : 1);
        area.barrierInfo = std::make_shared<BarrierInfo>();
        area.barrierInfo->lockState = LockState::Unlocking;
        area.barrierInfo->unlockTime = DateTime::now().addSeconds(3600 + 60 * minutes);
    }
    notices.RefreshNotice();
    ASSERT_EQ(device->Of(NotificationType::Barrier).size(), 1u);
    auto reminder =
        *std::ranges::find(device->list, int(NotificationType::Barrier), [](auto& msg) { return msg.cfg->NoticeType; });
    // Whether a reminder holds depends on the state of the barrier and not on the hour: a day
    // later it is still Unlocking, so the reminder is still true.
    Clock::advance(86400);
    EXPECT_TRUE(reminder.holds());
    // The first mine's barrier is left Unlocking, which shows that the reminder asks about the
    // second mine only.
    areas[1]->barrierInfo->lockState = LockState::Cleared;
    EXPECT_FALSE(reminder.holds()) << "he has seen to them";
}

TEST_F(NoticeTest, TheFairsRocksAreToldWhileATaskLiesBehindThem) {
    GuideMgr::I().SetFuncOpen(FuncType::Activity);
    auto& events = comp<CompActivity>();
    events.RefreshActivity();
    const int fair = events.curActivity->id;
    NetUtils::StartActivity(fair);
    auto& area = comp<CompMap>().curActivityArea;
    ASSERT_TRUE(area);
    // Becomes the highest MinTier among the tasks without a time limit, the deepest tier that
    // still matters once the limited task has run out.
    int last = 0; // but for the elite one
    for (auto* task : ActivityLogic::GetActivityTasks(fair))
        if (task->LimitTime <= 0) last = std::max(last, task->MinTier);
    area->barrierInfo = std::make_shared<BarrierInfo>();
    area->barrierInfo->lockState = LockState::Unlocking;
    // Of the four cases only one is silent: the elite task is over and the area is already at the
    // last tier, so no task lies behind the rocks. At last - 1 the next tier still has one.
    for (bool eliteIsOver : {false, true})
        for (int tier : {last - 1, last}) {
            // A start 30 days ago puts the limited task's time behind us, while the fair itself
            // still counts as running.
            events.curActivity->startTime = DateTime::now().addDays(eliteIsOver ? -30 : 0);
            area->tier = tier;
            area->barrierInfo->unlockTime = DateTime::now().addSeconds(3600);
            notices.RefreshNotice();
            const bool calls = !eliteIsOver || tier < last;
            EXPECT_EQ(device->Of(NotificationType::Barrier).size(), calls ? 1u : 0u) << tier << " " << eliteIsOver;
        }
    area->tier = last - 1;
    // At last - 1 a task does wait behind the rocks, as the loop has shown, so only the closing
    // time can silence this reminder.
    area->barrierInfo->unlockTime = events.OpenUntil();
    notices.RefreshNotice();
    EXPECT_EQ(device->Of(NotificationType::Barrier).size(), 0u) << "then it is closed";
}

TEST_F(NoticeTest, TheNightsBarriersAreToldOnceInTheMorning) {
    auto& areas = comp<CompMap>().mapList.at(0)->areaList;
    while (areas.size() < 2) areas.push_back(std::make_shared<AreaInfo>(*areas[0]));
    // Next year's March is always ahead of the clock, whatever day the test runs on.
    auto evening = DateTime::local(localTime(DateTime::now()).year + 1, 3, 5, 22);
    for (size_t i = 0; i < 2; i++) {
        auto barrier = std::make_shared<BarrierInfo>();
        barrier->lockState = LockState::Unlocking;
        barrier->unlockTime = evening.addSeconds(double(i) * 8 * 3600);
        // Measures how long the barrier takes and moves its start back by that much, so that the
        // ends fall exactly on 22:00 and on 6:00 the next morning. Both are night and both lead to
        // the same 9:00, hence one reminder.
        double takes = Barriers::End(areas[i]->mineId, areas[i]->tier + 1, *barrier) - barrier->unlockTime;
        barrier->unlockTime = barrier->unlockTime.addSeconds(-takes);
        areas[i]->barrierInfo = barrier;
    }
    notices.RefreshNotice();
    EXPECT_EQ(device->Of(NotificationType::Barrier), std::vector{NotificationMgr::AwakeTime(evening)});

    Clock::set(evening.addSeconds(3600)); // the first one is open, and he hasn't been there yet
    notices.RefreshNotice();
    EXPECT_EQ(device->Of(NotificationType::Barrier), std::vector{NotificationMgr::AwakeTime(evening)});
}

TEST_F(NoticeTest, OnlyWhatIsTrueAndTheNextFewFairs) {
    for (auto feature : {FuncType::Activity, FuncType::SignIn}) GuideMgr::I().SetFuncOpen(feature);
    auto& shop = comp<CompShop>();
    auto& events = comp<CompRandomEvents>();
    shop.signInDays = 2;
    notices.RefreshNotice();
    EXPECT_TRUE(device->Of(NotificationType::Invest).empty()) << "nobody has invested";
    EXPECT_TRUE(device->Of(NotificationType::SignIn).empty()) << "the first gift was taken";
    EXPECT_EQ(device->Of(NotificationType::DailySignIn).size(), 1u);
    EXPECT_EQ(device->Of(NotificationType::Activity).size(), 3u);

    events.isRewardInvest = true;
    events.investTime = DateTime::now().addDays(1);
    notices.RefreshNotice();
    EXPECT_EQ(device->Of(NotificationType::Invest).size(), 1u);
}

TEST_F(NoticeTest, FairsAreAnnouncedForWhenTheyOpenToHim) {
    auto& fairs = ActivityLogic::GetActivityList();
    auto& events = comp<CompActivity>();
    // The result is used without a check, so the table must hold at least one fair of this type.
    const auto& second = *std::ranges::find(fairs, ActivityType::ByTime, &ActivityParam::actType);
    Clock::set(second->startTime.addDays(-5));
    GuideMgr::I().SetFuncOpen(FuncType::Activity);
    events.RefreshActivity();
    const DateTime firstCloses = ActivityLogic::FirstActivity()->closeTime;
    ASSERT_GT(firstCloses, second->startTime);
    // Refreshes before each look, so the answer fits the clock and the state of that moment. at(0)
    // throws if no fair is announced at all.
    auto next = [&] {
        notices.RefreshNotice();
        return device->Of(NotificationType::Activity).at(0);
    };
    // The second fair starts by the table while the first is still open to him, so its own start
    // would be the wrong time to call him.
    EXPECT_EQ(next(), NotificationMgr::AwakeTime(firstCloses)) << "before his first one closes no other opens";
    Clock::set(firstCloses.addSeconds(5));
    events.RefreshActivity();
    // The second fair has started by now, so the next one to announce is a later one, more than
    // five days after it.
    const DateTime third = next();
    EXPECT_GT(third, second->startTime.addDays(5));
    NetUtils::StartActivity(second->id);
    // By the clock the second fair lies an hour ahead again. Without regard to his having joined
    // it, it would be announced a second time.
    Clock::set(second->startTime.addSeconds(-3600));
    EXPECT_EQ(next(), third) << "the clock was set back: he is there already";
}

TEST_F(NoticeTest, NobodyIsCalledToAGiftThatHeHasHad) {
    GuideMgr::I().SetFuncOpen(FuncType::SignIn);
    comp<CompShop>().signInDays = 2;
    comp<CompShop>().lastSignTime = DateTime::now();
    for (int days : {0, -3}) { // the clock was set back
        Clock::advance(days * 86400.0);
        notices.RefreshNotice();
        const auto times = device->Of(NotificationType::DailySignIn);
        ASSERT_EQ(times.size(), 1u);
        // Once the clock is three days back, tomorrow by the clock is before the gift he has had.
        // The reminder must go by the next sign time and not by the clock alone.
        EXPECT_GT(times[0], comp<CompShop>().GetNextSignTime());
    }
}

// The player plays on: what he has seen to by then isn't told.
TEST_F(NoticeTest, OnlyWhatHoldsIsToldInTheGame) {
    notices.Set(MakeLocalNotice());
    for (bool opened : {false, true}) {
        auto barrier = std::make_shared<BarrierInfo>();
        barrier->lockState = LockState::Unlocking;
        barrier->unlockTime = DateTime::now().addSeconds(600);
        auto& area = comp<CompMap>().mapList.at(0)->areaList[0];
        area->barrierInfo = barrier;
        // The clock jumps to five seconds before the end and the ten seconds of play carry it
        // past, so the reminder comes due while the game runs.
        double wait = Barriers::End(area->mineId, area->tier + 1, *barrier) - DateTime::now();
        notices.RefreshNotice();
        // Taken away after the refresh, so the reminder is already waiting and has to be dropped
        // when it comes due.
        if (opened) area->barrierInfo = nullptr;
        up.tips.clear();
        Clock::advance(wait - 5);
        ClockCheck::Start();
        run(10);
        EXPECT_EQ(up.tips.size(), opened ? 0u : 1u);
    }
}

TEST_F(NoticeTest, TheRocketIsAnnouncedAsItLands) {
    notices.Set(MakeLocalNotice());
    auto& trip = DataCache::GetTable<TableExplore>()[0];
    comp<CompExplore>().curExploreInfo =
        std::make_shared<ExploreInfo>(ExploreInfo{trip.Id, DateTime::now(), ExploreState::Running});
    notices.RefreshNotice();
    Clock::advance(trip.Duration - 5);
    ClockCheck::Start();
    run(10);
    EXPECT_EQ(up.tips.size(), 1u);
}

TEST_F(NoticeTest, AskingAnswersOnceAndCancelsNothing) {
    int answers = 0;
    // Counts the answers that reach the game, while device->asked counts the questions put to the
    // device; the two must not go together.
    QEventMgr::I().addEvent(SDKEvent::NoticePopCallBack, this, [&] { answers++; });
    notices.RefreshNotice();
    // With the permission there, the answer comes without a question (1 answer, 0 asked). Without
    // it the device is asked once, and its refusal is an answer too (2 and 1).
    for (bool enabled : {true, false}) {
        device->enabled = enabled;
        notices.CheckPermission(NoticePopPos::Set);
        frame();
        EXPECT_EQ(answers, enabled ? 1 : 2);
        EXPECT_EQ(device->asked, enabled ? 0 : 1);
        EXPECT_FALSE(device->list.empty());
    }
    QStorage::I().setBool(LocalKey::PUSH, false);
    notices.CheckPermission(NoticePopPos::Normal);
    frame();
    EXPECT_EQ(answers, 3);
    EXPECT_EQ(device->asked, 1) << "he has switched them off in the game";
    // Emptied by hand, so that whatever the list holds afterwards could only come from this
    // refresh.
    device->list.clear();
    notices.RefreshNotice();
    EXPECT_TRUE(device->list.empty());
    QStorage::I().setBool(LocalKey::PUSH, true);
    device->enabled = true; // switched on in the device's settings
    // The number is the length of the absence in seconds, a double as the listeners of this event
    // expect. The resume alone must bring the reminders back, since the test calls no refresh
    // itself.
    QEventMgr::I().dispatchEvent(SDKEvent::OnAppResume, 5.0);
    frame();
    EXPECT_FALSE(device->list.empty());
}

TEST_F(NoticeTest, RemindersOfTheGameItselfAppearWhenTheyAreDue) {
    notices.Set(MakeLocalNotice());
    notices.SendNotification(NotificationType::Barrier, DateTime::now().addSeconds(30));
    // A refresh must keep a reminder that was sent singly. It is due after 30 s: nothing at 20 s,
    // one tip by 40 s.
    notices.RefreshNotice(); // the game was left for a moment
    run(20);
    EXPECT_TRUE(up.tips.empty());
    run(20);
    EXPECT_EQ(up.tips.size(), 1u);
}

TEST(ResumeTest, TellsHowLongThePlayerWasAway) {
    std::vector<double> told;
    QEventMgr::I().addEvent(SDKEvent::OnAppResume, &told,
                            [&](const EventData& data) { told.push_back(std::any_cast<double>(data)); });
    SDKMgr::I().OnResume(); // without a pause before: nothing
    // The second absence is negative, as when the clock was set back meanwhile, and is told as 0
    // rather than as -3000.
    for (double away : {75.5, -3000.0}) {
        SDKMgr::I().OnPause();
        Clock::advance(away);
        SDKMgr::I().OnResume();
        QEventMgr::I().Update();
    }
    EXPECT_EQ(told, (std::vector<double>{75.5, 0}));
    // The listener writes into a local vector and must be gone before that is.
    QEventMgr::I().removeAllEvent(&told);
}

TEST(MusicTest, WhatIsHeardFollowsThePlayerAlsoWhileItIsOff) {
    BGMControllor::Init();
    auto expectHeard = [](const std::string& music) { // it has to be read first
        // Waits up to 4000 times 5 ms, about 20 seconds of real time, and ends as soon as the
        // piece is heard.
        for (int i = 0; i < 4000 && AudioMgr::I().PlayingMusic() != music; i++) {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            AudioMgr::I().Update(0.016f);
        }
        EXPECT_EQ(AudioMgr::I().PlayingMusic(), music);
    };
    const std::string here = DataCache::GetTable<TableMusic>()[0].Res, there = DataCache::GetTable<TableMusic>()[1].Res;
    BGMControllor::Play(here);
    expectHeard(here);
    BGMControllor::ChangeMusicState(); // off
    EXPECT_EQ(AudioMgr::I().PlayingMusic(), "");
    BGMControllor::ChangeMusicState();
    // No waiting here: the piece that was heard before must be back at once.
    EXPECT_EQ(AudioMgr::I().PlayingMusic(), here);
    BGMControllor::ChangeMusicState();
    // While the music is off this only settles what will be heard later; switching on must then
    // begin with the new piece.
    BGMControllor::Play(there); // he goes to another planet
    BGMControllor::ChangeMusicState();
    EXPECT_EQ(AudioMgr::I().PlayingMusic(), "") << "not even for a moment what was heard before";
    expectHeard(there);
}
