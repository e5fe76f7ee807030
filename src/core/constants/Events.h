#pragma once

// Names under which the parts of the game talk over QEventMgr.

struct GameEvent {
    static constexpr const char* LOAD_END = "LOAD_END";
    static constexpr const char* TimeChange = "TimeChange";
    static constexpr const char* CashUpdate = "UICashUpdate";
    static constexpr const char* LanguageChange = "LanguageChange";
    static constexpr const char* UITouchMove = "UITouchMove";
    static constexpr const char* UITouchBegan = "UITouchBegan";
    static constexpr const char* UITouchEnd = "UITouchEnd";
    static constexpr const char* UITouchMoveStop = "UITouchMoveStop";
    static constexpr const char* UITouchScale = "UITouchScale";
    static constexpr const char* UIWindowOpen = "UIWindowOpen";
    static constexpr const char* UIWindowClose = "UIWindowClose";
    static constexpr const char* MapUIMineInfoPopClose = "MapUIMineInfoPopClose";
    static constexpr const char* UIUpdateUseSkin = "UIUpdateUseSkin";
    static constexpr const char* UIUpdateBox = "UIUpdateBox";
    static constexpr const char* UIGetSkinList = "UIGetSkinList";
    static constexpr const char* UIUpdateBtnEvent = "UIUpdateBtnEvent";
    static constexpr const char* UIChangeResearchPage = "UIUpdateResearch";
    static constexpr const char* UIChangeChooseResearchSkill = "UIUpdateResearchSkill";
    static constexpr const char* UIUpdateMonthGoods = "UIUpdateMonthGoods";
    static constexpr const char* OnExploreFinish = "OnExploreFinish";
    static constexpr const char* OnGetGoldChest = "OnGetGoldChest";
    static constexpr const char* OnCreatGoldChest = "OnCreatGoldChest";
    static constexpr const char* UIBuySuperBoss = "UIBuySuperBoss";
    static constexpr const char* OnToolRefresh = "OnToolRefresh";
    static constexpr const char* HaveNewBoostItem = "HaveNewBoostItem";
    static constexpr const char* ResearchAniOver = "ResearchAniOver";
    static constexpr const char* ExhibitsOnDrop = "ExhibitsOnDrop";
    static constexpr const char* UIUpdateCollage = "UIUpdateCollage";
    static constexpr const char* OnSignInUpdateDesc = "OnSignInUpdateDesc";
    static constexpr const char* OnSignInShowTips = "OnSignInShowTips";
    static constexpr const char* UpdateMissionProgress = "UpdateMissionProgress";
    static constexpr const char* FinishMission = "FinishMission";
    static constexpr const char* FreshMission = "FreshMission";
    static constexpr const char* UpdatePlayerGuide = "UpdatePlayerGuide";
    static constexpr const char* PlayerGuideUnlockResearch = "PlayerGuideUnlockResearch";
    static constexpr const char* ShopDailyRewardOpen = "ShopDailyRewardOpen";
    static constexpr const char* MainLandFlyStar = "MainLandFlyStar";
    static constexpr const char* GameUIShown = "GameUIShown";
    static constexpr const char* SceenMoved = "SceenMoved";
    static constexpr const char* GameUpdateEntity = "GameUpdateEntity";
    static constexpr const char* GameUpdateNewFloor = "GameUpdateNewFloor";
    static constexpr const char* GameUpdateManager = "GameUpdateManager";
    static constexpr const char* GameUpdateManagerList = "GameUpdateManagerList";
    static constexpr const char* GameStartWorker = "GameStartWorker";
    static constexpr const char* GameWorkerPropChange = "GameWorkerPropChange";
    static constexpr const char* GameUpdateSkin = "GameUpdateSkin";
    static constexpr const char* GameOutput = "GameOutput";
    static constexpr const char* StrengthItemChange = "StrengthItemChange";
    static constexpr const char* GameEntityStateChange = "GameEntityStateChange";
    static constexpr const char* GameGuideChange = "GameGuideChange";
    static constexpr const char* GameRemoveSuperBoss = "GameRemoveSuperBoss";
    static constexpr const char* GameSpecialSkill = "GameSpecialSkill";
    static constexpr const char* GameTimeChange = "GameTimeChange";
    static constexpr const char* ManagerReady = "ManagerReady";
    static constexpr const char* FuncOpenEvent = "FuncOpenEvent";
    static constexpr const char* FuncGuideEvent = "FuncGuideEvent";
};

// Pushes of the rules. Replies to requests name their event themselves (state/requests/).
struct NetEvent {
    static constexpr const char* NetPlayCarToonRep = "NetPlayCarToonRep";
    static constexpr const char* NetMsgAnnounce = "NetMsgAnnounce";
    static constexpr const char* NetPropChange = "NetPropChange";
    static constexpr const char* NetChangeCityRep = "NetChangeCityRep";
    static constexpr const char* NetOfflineRep = "NetOfflineRep";
    static constexpr const char* NetRewardRep = "NetRewardRep";
    static constexpr const char* NetOnNewDay = "NetOnNewDay";
    static constexpr const char* NetActivityPrepare = "NetActivityPrepare";
    static constexpr const char* NetActivityStart = "NetActivityStart";
    static constexpr const char* NetActivityEnd = "NetActivityEnd";
    static constexpr const char* NetActivityClose = "NetActivityClose";
    static constexpr const char* NetOnGiftStart = "NetOnGiftStart";
    static constexpr const char* NetFinishMainland = "NetFinishMainland";
};

// Notices of the platform.
struct SDKEvent {
    static constexpr const char* OnTouchBack = "OnTouchBack";
    static constexpr const char* OnAppPause = "OnAppPause";
    static constexpr const char* OnAppResume = "OnAppResume";
    static constexpr const char* OnFocusBack = "OnFocusBack"; // from another window, while the game went on
    static constexpr const char* OnNetChanged = "OnNetChanged";
    static constexpr const char* VideoPlaySuccess = "VideoPlaySuccess";
    static constexpr const char* VideoLoadSuccess = "VideoLoadSuccess";
    static constexpr const char* VideoLoadFailed = "VideoLoadFailed";
    static constexpr const char* VideoClosed = "VideoClosed";
    static constexpr const char* VideoLoading = "VideoLoading";
    static constexpr const char* InternalAdClosed = "InternalAdClosed";
    static constexpr const char* GooglePlayLoginBack = "GooglePlayLoginBack";
    static constexpr const char* GooglePlayLogoutBack = "GooglePlayLogoutBack";
    static constexpr const char* IOSCloudDataBack = "IOSCloudDataBack";
    static constexpr const char* NoticePopCallBack = "NoticePopCallBack";
};
