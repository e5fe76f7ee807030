/*
 * Plays the part of the advert service and checks when AdMgr pays for a video, refuses or shows
 * the in-house advert. The fixture sets up two fake videos, "chest" and "rest"; a test makes one
 * ready with Come, asks for it with ShowRewardVideo and then reports by its listener what the real
 * service would. Results are counted in paid and refused. Clock moves the time of day, while wait
 * drives AdMgr's own updates.
 */
#include "platform/AdMgr.h"
#include "platform/Analytics.h"
#include "platform/SDKMgr.h"
#include "state/Session.h"
#include "state/mines/CompMap.h"

struct FakeVideo : RewardedVideo {
    std::string id;
    Listener listener;
    bool ready = false, shown = false;
    // AdMgr owns the videos, so this list is how the tests find them; the destructor takes each
    // one out again.
    static inline std::vector<FakeVideo*> all;
    FakeVideo(std::string id, Listener listener) : id(std::move(id)), listener(std::move(listener)) { all.push_back(this); }
    ~FakeVideo() override { std::erase(all, this); }
    void Load() override { loads++; }
    bool Ready() const override { return ready; }
    // A video can be shown once only: it isn't ready again until the next Come.
    void Show() override { ready = false, shown = true; }
    std::string AdapterClassName() const override { return "com.maker.Clips"; }
    // Ready is set before the notice, so that a listener asking at once gets the right answer.
    void Come() { ready = true, listener(VideoNotice::Loaded, ""); }
    static inline int loads = 0;
};
struct FakeVideos : VideoService {
    // Answers within the call, so that both videos exist when the fixture's constructor is done.
    void Init(std::function<void()> ready) override { ready(); }
    std::unique_ptr<RewardedVideo> Create(const std::string& id, RewardedVideo::Listener listener) override {
        return std::make_unique<FakeVideo>(id, std::move(listener));
    }
};

// Who brought the player learns of watched videos.
struct FakeAnalytics : AnalyticsService {
    static inline std::vector<std::string> attributed;
    void LogEvent(const std::string&, const std::vector<EventParam>&) override {}
    void LogAttribution(const std::string& name, const std::vector<EventParam>&) override { attributed.push_back(name); }
    void SetKeyValue(const std::string&, const std::string&) override {}
};

struct VideoTest : Session {
    int paid = 0, refused = 0, inHouse = 0;
    VideoCallBack result = [this](bool success) { (success ? paid : refused)++; };
    VideoTest() {
        // The counters are static and outlive a test. They are reset before InitAd, whose two
        // first loads are counted.
        FakeVideo::loads = 0;
        FakeAnalytics::attributed.clear();
        Analytics::Set(std::make_unique<FakeAnalytics>());
        AdMgr::I().Set(std::make_unique<FakeVideos>());
        AdMgr::I().InitAd("chest;rest");
        AdMgr::ShowInternalAd = [this](VideoCallBack callBack) { inHouse++, callBack(true); };
    }
    ~VideoTest() override {
        AdMgr::I().Set(nullptr);
        Analytics::Set(nullptr);
    }
    static FakeVideo& video(const std::string& id) {
        // The id must be one given to InitAd; for another one there is nothing to return a
        // reference to.
        return **std::find_if(FakeVideo::all.begin(), FakeVideo::all.end(), [&](auto v) { return v->id == id; });
    }
    static void wait(float seconds) {
        // One update per second: wait(31) makes 31 of them and leaves Clock where it is.
        for (; seconds > 0; seconds--) AdMgr::I().Update(1);
    }
};

TEST_F(VideoTest, EachPlaceHasItsVideoAndPaysOnce) {
    AdMgr::I().ShowRewardVideo(result, "Boost"); // none has come yet
    EXPECT_EQ(inHouse, 1);
    video("chest").Come();
    video("rest").Come();
    AdMgr::I().ShowRewardVideo(result, "GoldRewardPop");
    auto& chest = video("chest");
    EXPECT_TRUE(chest.shown);
    EXPECT_FALSE(video("rest").shown);
    AdMgr::I().ShowRewardVideo(result, "Boost"); // a second tap while it plays
    EXPECT_EQ(refused, 1);
    chest.listener(VideoNotice::RewardEarned, "");
    chest.listener(VideoNotice::Closed, "");
    chest.listener(VideoNotice::Closed, ""); // once too often
    frame();
    EXPECT_EQ(paid, 2); // the in-house one and this
    // Two were paid but only one is reported: the in-house advert doesn't count as a watched
    // video.
    EXPECT_EQ(FakeAnalytics::attributed, std::vector<std::string>{"ad_v_watch_suc"});
    EXPECT_EQ(refused, 1);
}

TEST_F(VideoTest, LeavingEarlyPaysNothingUnlessItRanLongEnough) {
    // The limit itself counts as long enough: 27.9 s is refused and 28 s is paid, even though
    // RewardEarned never comes. Such a video isn't reported as watched.
    for (double seconds : {27.9, 28.0}) {
        video("rest").Come();
        AdMgr::I().ShowRewardVideo(result, "Boost");
        Clock::advance(seconds);
        video("rest").listener(VideoNotice::Closed, "");
        frame(0);
    }
    EXPECT_EQ(refused, 1);
    EXPECT_EQ(paid, 1);
    EXPECT_TRUE(FakeAnalytics::attributed.empty());
}

TEST_F(VideoTest, AnAbsenceIsPaidWithoutWhatTheFilmBrings) {
    frame(0);
    video("rest").Come();
    // Stays -1 if the callback never runs, which the first check below would show.
    double owed = -1;
    // Looks at the idle time at the very moment of payment. The eight hours must have been settled
    // by then, or owed would be 28800 instead of less than one second.
    AdMgr::I().ShowRewardVideo([&](bool) { owed = DateTime::now() - comp<CompMap>().LastIdleCashCalcTime; }, "AdBoost");
    Clock::advance(8 * 3600);
    video("rest").listener(VideoNotice::RewardEarned, "");
    video("rest").listener(VideoNotice::Closed, "");
    frame(0);
    EXPECT_GE(owed, 0);
    EXPECT_LT(owed, 1);
}

// The clock was wrong, say: the log-in closes all windows, the advert's too.
TEST_F(VideoTest, NobodyIsPaidWhileNobodyIsLoggedIn) {
    video("rest").Come();
    AdMgr::I().ShowRewardVideo(result, "Boost");
    LocalData::Logout(false);
    video("rest").listener(VideoNotice::RewardEarned, "");
    video("rest").listener(VideoNotice::Closed, "");
    frame();
    // The callback isn't called at all: refused is still 0 at the end of the test, so the video
    // counts neither way.
    EXPECT_EQ(paid, 0);
    NetUtils::AccountLogin("Default");
    video("rest").Come();
    AdMgr::I().ShowRewardVideo(result, "Boost");
    EXPECT_EQ(refused, 0) << "the next one can be watched";
}

TEST_F(VideoTest, AVideoWhoseEndIsNeverToldPaysAtTheNextTap) {
    video("rest").Come();
    AdMgr::I().ShowRewardVideo(result, "Boost");
    // After 40 s the second tap is merely refused. After 80 s the first video is given up, and the
    // third tap brings its pay; were it never given up, every later tap would be refused.
    Clock::advance(40);
    AdMgr::I().ShowRewardVideo(result, "Boost"); // word may still come
    EXPECT_EQ(refused, 1);
    Clock::advance(40);
    AdMgr::I().ShowRewardVideo(result, "Boost");
    EXPECT_EQ(paid, 1);
    video("rest").Come();
    AdMgr::I().ShowRewardVideo(result, "Boost");
    EXPECT_TRUE(video("rest").shown) << "and the next one plays";
}

TEST_F(VideoTest, AVideoThatHasGoneIsReplacedByTheInHouseAdvert) {
    video("rest").Come();
    // The video goes without a notice, so having been told Loaded isn't enough: Ready has to be
    // asked again before showing.
    video("rest").ready = false;
    AdMgr::I().ShowRewardVideo(result, "Boost");
    EXPECT_EQ(inHouse, 1);
    EXPECT_EQ(paid, 1);
}

TEST_F(VideoTest, FailedLoadsAreTriedFiveTimes) {
    EXPECT_EQ(FakeVideo::loads, 2);
    // Each round fails and then waits long enough for the next try. The two first loads and five
    // more make 7; the last three rounds add none.
    for (int i = 0; i < 8; i++) {
        video("rest").listener(VideoNotice::LoadFailed, "no advert");
        wait(31);
    }
    // The other one never answers: it is given up after its time and not tried again by itself.
    EXPECT_EQ(FakeVideo::loads, 2 + 5);
    EXPECT_EQ(AdMgr::I().GetVideoState(), VideoLoadState::LoadFailed);
    video("chest").Come(); // late, but here
    EXPECT_EQ(AdMgr::I().GetVideoState(), VideoLoadState::LoadSuccess);
}

TEST_F(VideoTest, StaleVideosAreLoadedAnew) {
    // A video is good for something between 49 and 51 minutes. A clock set back by 9 minutes is
    // put up with, but by 11 minutes the age can't be relied on and the video is loaded again.
    struct {
        double age;
        bool fresh;
    } cases[] = {{49 * 60, true}, {51 * 60, false}, {-9 * 60, true}, {-11 * 60, false}};
    for (auto& c : cases) {
        video("rest").Come();
        // Taken after Come, so that only loads caused by the age are counted; the wait then gives
        // AdMgr the updates in which to notice it.
        int before = FakeVideo::loads;
        Clock::advance(c.age);
        wait(31);
        EXPECT_EQ(FakeVideo::loads == before, c.fresh) << c.age;
    }
}
