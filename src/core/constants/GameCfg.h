#pragma once
#include <vector>

// The game's fixed values. Times are in seconds.
struct GameCfg {
    // Switches of the developer window
    static inline bool OpenDebugAd = false;   // videos play also where there is no advertising
    static inline bool OpenAllSystem = false; // every feature is open
    static inline bool OpenAllGoods = false;  // every gift pack is on sale

    static inline bool AutoEnterGame = true;     // the loading window goes on into the mine by itself
    static inline bool ActivityCheckTime = true; // a fair ends when the clock was set back during it
    static inline bool OpenMusicAd = true;       // the game's own advert shows its film, not only its figure

    // Loading window
    struct LoadingTipInfo {
        int time; // of loading after which these tips start
        std::vector<const char*> text;
    };
    static const std::vector<LoadingTipInfo> LoadingTips;
    static constexpr int LoadingTipInterval = 4;

    // Screen and planets
    static constexpr int SCREEN_WIDTH = 750;
    static constexpr int SCREEN_HEIGHT = 1334;
    static constexpr float DefaultScale = 0.7f; // of the planets' map after moving to one
    static constexpr float DefaultScaleMin = 0.4f;
    static constexpr float DefaultScaleMax = 1.5f;
    static constexpr float MapTouchScale = 0.7f; // of the way a finger drags the map

    // The tutorial's arrow
    static constexpr float ArrowScale = 4;
    static constexpr float FallDownHeight = 6;
    static constexpr float FallDownTime = 0.5f;

    // Clock and saving
    static constexpr int TimeEventInterval = 60;    // a longer gap between two frames was an absence or a changed clock
    static constexpr int TimeCheckBuffer = 87000;   // set back by more, the clock counts as wrong
    static constexpr int ChangeTimePunish = 259200; // the longest wait for idle income after that
    static constexpr float LocalDataSaveTime = 1;   // between two writes of the save
    static constexpr float CloudDataSaveTime = 120; // between two uploads

    // Adverts and small rewards, in gems
    static constexpr int InternalAdTimeMusic = 30; // the game's own advert
    static constexpr float AdLoadTimeLimit = 15;
    static constexpr int LikeGameReward = 100; // for a rating; phones' stores refuse that: 0 pays and promises none
    static constexpr int LoginFacebookReward = 200;
    static constexpr int ContinuitySignReward = 20; // added while the player signs in day after day

    // Mines
    static constexpr int FirstMineId = 4001;
    static constexpr int SecondMineId = 4002;
    static constexpr int ReviveMaxLevel = 5;
    static constexpr int HireBossMaxCount = 230; // managers hired for one kind of station
    static constexpr int IdleCashNum = 30;       // gems for idle cash several times over
    static constexpr float IdleCashPopNumRollTime = 1.5f;

    // Items
    static constexpr int SuperCashId = 90001;    // gems as a reward
    static constexpr int GuideMystryId = 80002;  // bought in the boosts' tutorial
    static constexpr int GuideChestId = 30001;   // opened in the chests' tutorial
    static constexpr int FirstFreeBoost = 10620; // comes with the first purchase

    // Research
    static constexpr float ResetReseachDiscount = 0.8f; // when all pages are reset at once
    static constexpr int BuyResearchMaxCount = 3000;    // points with a price of their own

    // Expeditions, per day
    static constexpr int ExploreMaxCount = 3;
    static constexpr int ExploreMaxResetCount = 6;

    // Fairs, exhibits and meetings
    static constexpr int StartActivityTimeLimit = 72; // hours that a fair must still last after the player's first one
    static constexpr int BuyActivityTime = 3600;      // more time at a fair
    static constexpr int BuyActivityTimeCost = 500;   // and its price in gems
    static constexpr float SendCollageInterval = 600; // between two pieces offered
    static constexpr int RandomEventUnlock = 7;       // tier
    static constexpr int RandomEventCdExtra = 15;     // least time between two meetings
    static constexpr float RandomEventBubbleCd = 3;

    // Guidance: tiers from which, and how often
    static constexpr int AreaGuideEndTier = 2;     // no more arrows in the mine
    static constexpr int DeepShaftTier = 3;        // from there on buttons lead up and down
    static constexpr int UnlockBadgeLayer = 5;     // the badges' button, before there is a badge
    static constexpr int BtnMissionTier = 8;       // the missions' button, or after a revival or a second mine
    static constexpr int FinishGuideBaseTier = 10; // the beginner has learned it all
    static constexpr float OverviewTipCD = 62;
    static constexpr float BtnBoostTipCD = 50;
    static constexpr int ExitClickTime = 3; // in which a second press of the back key leaves the game

    // Report and pages of the product
    static constexpr const char* EMAIL = "feedback@example.com";
    static constexpr const char* CACHE_FILE = "report_info.txt";
    static constexpr const char* GP_URL = "https://example.com/game";
    static constexpr const char* INS_URL = "https://example.com/pictures";
    static constexpr const char* FB_URL = "https://example.com/community";
    static constexpr const char* TWITTER_URL = "https://example.com/news";
    static constexpr const char* POLITY_URL = "https://example.com/privacy";
    static constexpr const char* MUSIC_APP_URL = "https://example.com/music";
};
