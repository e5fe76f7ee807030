#pragma once
#include <vector>

// The game's fixed values.
struct GameCfg {
    static inline bool OpenDebugAd =
        false; // developer switch: rewarded videos use the advertising service's test units and play also in developer builds
    static inline bool OpenAllSystem = false; // developer switch: every feature counts as open
    static inline bool OpenAllGoods = false;  // developer switch: every gift pack counts as on sale
    static inline bool OpenAllLands = false;  // not read
    static inline bool AutoEnterGame =
        true; // after the login reply, the loading screen sends the enter-map request for the current mine by itself
    static inline bool ActivityCheckTime =
        true; // the event-mine component checks the clock for cheating and ends a running event mine when it finds it
    static inline bool OpenMusicAd = true; // the in-house advert shows its video advert (false: only its animation)

    static constexpr int LoadingTipInterval = 4;   // seconds between two loading tips
    static constexpr int SCREEN_WIDTH = 750;       // design width
    static constexpr int SCREEN_HEIGHT = 1334;     // design height
    static constexpr float DefaultScale = 0.7f;    // world-map zoom after moving to a planet
    static constexpr float DefaultScaleMax = 1.5f; // largest world-map zoom
    static constexpr float DefaultScaleMin = 0.4f; // smallest world-map zoom
    static constexpr float MapTouchScale = 0.7f;   // factor of world-map drag movement
    static constexpr float ArrowScale = 4.0f;      // scale of the tutorial arrow
    static constexpr float FallDownHeight = 6.0f;  // height from which the tutorial arrow falls
    static constexpr float FallDownTime = 0.5f;    // seconds of that fall
    static constexpr int TimeCheckBuffer = 87000; // a wall-clock jump larger than this between two frames marks the clock invalid
    static constexpr int TimeEventInterval =
        60; // a wall-clock jump larger than this between two frames counts as a user clock change
    static constexpr int BackTimeIdleCashLimit =
        60; // on return from the background after more than this many seconds, idle cash for the time away is paid
    static constexpr int ChangeTimePunish =
        259200; // seconds for which idle income stays suspended after such a clock change (3 days)
    static constexpr float CloudDataSaveTime = 120.0f; // seconds between cloud uploads of a changed save
    static constexpr float LocalDataSaveTime = 1.0f;   // at most one local save write per this many seconds
    static constexpr int StartActivityTimeLimit =
        72; // hours: an event mine of kind 2 is offered only when it closes at least this long after the end of the player's
            // first event mine (0 or less: no such condition)
    static constexpr float SendCollageInterval = 600.0f; // seconds between two exhibit-piece offers
    static constexpr int InternalAdTime = 20;            // not read
    static constexpr int InternalAdTimeMusic = 30;       // countdown seconds of the in-house advert window
    static constexpr int ExitClickTime = 3;              // seconds within which a second back press quits the game
    static constexpr float AdLoadTimeLimit = 15.0f;      // seconds allowed for a rewarded video to load
    static constexpr int LikeGameReward = 100;           // premium currency for rating the game
    static constexpr int LoginFacebookReward = 200;      // premium currency for signing in with the social network
    static constexpr int ContinuitySignReward = 20;      // premium currency added by consecutive daily sign-in
    static constexpr int ReviveMaxLevel = 5;             // highest revive level of a mine
    static constexpr int TierMaxLevel = 30; // highest number of tiers of a mine (unlocking beyond it is refused with error 30003)
    static constexpr int HireBossMaxCount = 230;        // normal managers that can be hired per area
    static constexpr int FirstMineId = 4001;            // the first mine
    static constexpr int SecondMineId = 4002;           // the second mine
    static constexpr int SuperCashId = 90001;           // item id under which premium currency is granted as a reward
    static constexpr int GuideMystryId = 80002;         // random-boost item bought in the boost tutorial
    static constexpr int GuideChestId = 30001;          // chest item of the chest tutorial
    static constexpr int FirstFreeBoost = 10620;        // item granted with the first purchase
    static constexpr int FinishGuideBaseTier = 10;      // tier at which the beginner guidance counts as finished
    static constexpr int ExploreMaxCount = 3;           // expeditions per day
    static constexpr int ExploreMaxResetCount = 6;      // expedition-list resets per day
    static constexpr int BuyActivityTimeCost = 500;     // premium-currency price of extra event-mine time
    static constexpr int BuyActivityTime = 3600;        // seconds of event-mine time bought
    static constexpr float ResetReseachDiscount = 0.8f; // factor of the price of resetting every research page at once
    static constexpr int BuyResearchMaxCount = 3000;    // entries of the research-point price list
    static constexpr int IdleCashNum = 30;              // premium-currency price of the multiplied idle-cash collection
    static constexpr int UnlockBadgeLayer =
        5; // tier of the current mine from which the badge button shows while no badge of the first mine is earned
    static constexpr int GoldChestShowTime = 12;          // not read
    static constexpr float IdleCashPopNumRollTime = 1.5f; // seconds of the number-roll animation of the idle-cash pop
    static constexpr float ExhibitsScale = 0.7f;          // not read
    static constexpr float OverviewTipCD = 62.0f;         // seconds between refreshes of the mine-overview hint
    static constexpr float BtnBoostTipCD = 50.0f;         // seconds before the boost button's hint is tested again
    static constexpr int BtnMissionTier =
        8; // tier from which the mission button shows (also shown after a revive or with a second mine)
    static constexpr int RandomEventCdExtra =
        15; // a second waiting count, in seconds, that must also be reached before the next random event is raised
    static constexpr int RandomEventUnlock = 7;        // tier from which random events start
    static constexpr float RandomEventBubbleCd = 3.0f; // seconds between random-event bubbles
    static constexpr int AreaGuideEndTier = 2;         // tier at which the extra in-scene guide arrows stop

    struct LoadingTipInfo {
        int time; // seconds of loading after which these tips start
        std::vector<const char*> text;
    };
    static const std::vector<LoadingTipInfo> LoadingTips;

    static constexpr const char* MUSIC_APP_VIDEO = "video/inhouse";
    static constexpr const char* EMAIL = "feedback@example.com";
    static constexpr const char* CACHE_FILE = "report_info.txt";
    // Pages of the product; opened in the player's browser.
    static constexpr const char* GP_URL = "https://example.com/game";
    static constexpr const char* INS_URL = "https://example.com/pictures";
    static constexpr const char* FB_URL = "https://example.com/community";
    static constexpr const char* TWITTER_URL = "https://example.com/news";
    static constexpr const char* POLITY_URL = "https://example.com/privacy";
    static constexpr const char* MUSIC_APP_URL = "https://example.com/music";
};
