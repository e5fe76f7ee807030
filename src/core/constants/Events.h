#pragma once

// Names under which the parts of the game talk over QEventMgr. Beside a name stands what its listeners get, if anything.

struct GameEvent {
    static constexpr const char* TimeChange = "TimeChange";                 // double: seconds by which the clock jumped
    static constexpr const char* CashUpdate = "UICashUpdate";               // CashPropInfo
    static constexpr const char* UITouchMove = "UITouchMove";               // Vec2
    static constexpr const char* UITouchBegan = "UITouchBegan";             // Vec2
    static constexpr const char* UITouchEnd = "UITouchEnd";                 // InputPosition
    static constexpr const char* UITouchScale = "UITouchScale";             // float
    static constexpr const char* UIWindowOpen = "UIWindowOpen";             // UIId
    static constexpr const char* UIWindowClose = "UIWindowClose";           // UIId
    static constexpr const char* UIGetSkinList = "UIGetSkinList";           // std::vector<RewardSkinInfo>
    static constexpr const char* UIUpdateBtnEvent = "UIUpdateBtnEvent";     // std::vector<BtnEventPagram>
    static constexpr const char* UIUpdateMonthGoods = "UIUpdateMonthGoods"; // int: the month card's id
    static constexpr const char* OnGetGoldChest = "OnGetGoldChest";         // bool: the chest goes
    static constexpr const char* UIBuySuperBoss = "UIBuySuperBoss";         // int: the super manager's id
    static constexpr const char* UIUpdateCollage = "UIUpdateCollage";       // int: the piece's id
    static constexpr const char* MainLandFlyStar = "MainLandFlyStar";       // int: the mine's id
    static constexpr const char* GameStartWorker = "GameStartWorker";       // GameStartWorderEventData
    static constexpr const char* GameOutput = "GameOutput";                 // GameOutputEventData
    static constexpr const char* GameSpecialSkill = "GameSpecialSkill";     // GameSpecialSkillEventData
    static constexpr const char* ManagerReady = "ManagerReady";             // GameManagerInfo
    static constexpr const char* FuncOpenEvent = "FuncOpenEvent";           // int: a FuncType
    static constexpr const char* FuncGuideEvent = "FuncGuideEvent";         // GuideParam

    static constexpr const char* LanguageChange = "LanguageChange";
    static constexpr const char* UITouchMoveStop = "UITouchMoveStop";
    static constexpr const char* UIUpdateBox = "UIUpdateBox";
    static constexpr const char* OnExploreFinish = "OnExploreFinish";
    static constexpr const char* OnCreatGoldChest = "OnCreatGoldChest";
    static constexpr const char* OnToolRefresh = "OnToolRefresh";
    static constexpr const char* HaveNewBoostItem = "HaveNewBoostItem";
    static constexpr const char* UpdateMissionProgress = "UpdateMissionProgress";
    static constexpr const char* FinishMission = "FinishMission";
    static constexpr const char* FreshMission = "FreshMission";
    static constexpr const char* UpdatePlayerGuide = "UpdatePlayerGuide";
    static constexpr const char* PlayerGuideUnlockResearch = "PlayerGuideUnlockResearch";
    static constexpr const char* ShopDailyRewardOpen = "ShopDailyRewardOpen";
    static constexpr const char* SceenMoved = "SceenMoved";
    static constexpr const char* GameEntityStateChange = "GameEntityStateChange";
    static constexpr const char* GameGuideChange = "GameGuideChange";

    // These have a name, but the game doesn't raise them so far.
    static constexpr const char* LOAD_END = "LOAD_END";
    static constexpr const char* MapUIMineInfoPopClose = "MapUIMineInfoPopClose";
    static constexpr const char* UIUpdateUseSkin = "UIUpdateUseSkin";
    static constexpr const char* UIChangeResearchPage = "UIUpdateResearch";
    static constexpr const char* UIChangeChooseResearchSkill = "UIUpdateResearchSkill";
    static constexpr const char* ResearchAniOver = "ResearchAniOver";
    static constexpr const char* ExhibitsOnDrop = "ExhibitsOnDrop";
    static constexpr const char* OnSignInUpdateDesc = "OnSignInUpdateDesc";
    static constexpr const char* OnSignInShowTips = "OnSignInShowTips";
    static constexpr const char* GameUIShown = "GameUIShown";
    static constexpr const char* GameUpdateEntity = "GameUpdateEntity";
    static constexpr const char* GameUpdateNewFloor = "GameUpdateNewFloor";
    static constexpr const char* GameUpdateManager = "GameUpdateManager";
    static constexpr const char* GameUpdateManagerList = "GameUpdateManagerList";
    static constexpr const char* GameWorkerPropChange = "GameWorkerPropChange";
    static constexpr const char* GameUpdateSkin = "GameUpdateSkin";
    static constexpr const char* StrengthItemChange = "StrengthItemChange";
    static constexpr const char* GameRemoveSuperBoss = "GameRemoveSuperBoss";
    static constexpr const char* GameTimeChange = "GameTimeChange";
};

// Pushes of the rules. Replies to requests name their event themselves (state/requests/).
struct NetEvent {
    static constexpr const char* NetOnNewDay = "NetOnNewDay";
    static constexpr const char* NetActivityPrepare = "NetActivityPrepare";
    static constexpr const char* NetActivityStart = "NetActivityStart";
    static constexpr const char* NetActivityEnd = "NetActivityEnd";
    static constexpr const char* NetOnGiftStart = "NetOnGiftStart";
    static constexpr const char* NetFinishMainland = "NetFinishMainland";

    // These have a name, but the game doesn't raise them so far.
    static constexpr const char* NetPlayCarToonRep = "NetPlayCarToonRep";
    static constexpr const char* NetMsgAnnounce = "NetMsgAnnounce";
    static constexpr const char* NetPropChange = "NetPropChange";
    static constexpr const char* NetChangeCityRep = "NetChangeCityRep";
    static constexpr const char* NetOfflineRep = "NetOfflineRep";
    static constexpr const char* NetRewardRep = "NetRewardRep";
    static constexpr const char* NetActivityClose = "NetActivityClose";
};

// Notices of the platform. OnFocusBack: the player returns from another window, while the game went on.
struct SDKEvent {
    static constexpr const char* OnAppResume = "OnAppResume";                 // double: seconds away
    static constexpr const char* OnNetChanged = "OnNetChanged";               // bool: online
    static constexpr const char* VideoClosed = "VideoClosed";                 // AdResultInfo
    static constexpr const char* GooglePlayLoginBack = "GooglePlayLoginBack"; // bool: success

    static constexpr const char* OnTouchBack = "OnTouchBack";
    static constexpr const char* OnAppPause = "OnAppPause";
    static constexpr const char* OnFocusBack = "OnFocusBack";
    static constexpr const char* VideoLoadSuccess = "VideoLoadSuccess";
    static constexpr const char* VideoLoadFailed = "VideoLoadFailed";
    static constexpr const char* VideoLoading = "VideoLoading";
    static constexpr const char* GooglePlayLogoutBack = "GooglePlayLogoutBack";
    static constexpr const char* NoticePopCallBack = "NoticePopCallBack";

    // These have a name, but the game doesn't raise them so far.
    static constexpr const char* VideoPlaySuccess = "VideoPlaySuccess";
    static constexpr const char* InternalAdClosed = "InternalAdClosed";
    static constexpr const char* IOSCloudDataBack = "IOSCloudDataBack";
};
