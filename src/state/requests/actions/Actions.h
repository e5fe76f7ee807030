/*
 * Declares, through one macro, a struct for each request: a nested MessageData holds the
 * arguments, and a static TakeAction does the work. The caller fills a MessageData and passes it
 * by const reference; TakeAction returns nothing, so an outcome can reach the caller only through
 * a message or the changed state. The structs keep no state of their own. The macro is undefined
 * at the end, so that its short name doesn't leak into the files that include this header, where
 * REQUEST may mean something else.
 */
#pragma once
#include "state/requests/Records.h"
#include "state/save/CompPersonal.h"

// One handler per kind of request. It calls the operation of the save component concerned, which checks everything
// before it changes anything, and sends the reply. Only NetUtils calls them.

#define REQUEST(Action, ...)                                                                                                     \
    struct Action {                                                                                                              \
        struct MessageData {                                                                                                     \
            __VA_ARGS__                                                                                                          \
        };                                                                                                                       \
        static void TakeAction(const MessageData& msg);                                                                          \
    };

// The variadic part is the whole member list, semicolons included; with nothing after the comma,
// as in ActionRerollSuperboss, MessageData has no members. The order of the members is also the
// order of positional initialisation: swapping two ints such as areaId and tier still compiles but
// exchanges their values. The members have no defaults, so a MessageData must be filled or
// brace-initialised before use. ActionSyncTierCache holds a reference to its list, so the caller's
// vector must outlive the call.
REQUEST(ActionGM, std::string gmMsg;)
REQUEST(ActionLogin, std::string account;)

// Maps and mines (MapActions.cpp)
REQUEST(ActionUnlockMap, UnlockType unlockType; int unlockId; BuyType buyType; DifficultyType difficultyType; int tier;
        bool autoUnlock;)
REQUEST(ActionEnterMap, int areaId;)
REQUEST(ActionEndMap, int areaId;)
REQUEST(ActionSyncTierCache, int areaId; const std::vector<SyncTierInfo>& list;)
REQUEST(ActionSyncGameGuide, int areaId; int clickNum;)
REQUEST(ActionAdBoost, int areaId; AdBoostTargetType target;)
REQUEST(ActionBarrier, OpeBarrierType opeType; int areaId; int tier; bool isFree;)
REQUEST(ActionRevive, int areaId;)
REQUEST(ActionAreaUpgrade, int areaId; int upValue; AreaType areaType; int tier; bool isConsume;)
REQUEST(ActionCollectCash, CollectType collectType; int id; bool withAd; double num;)

// Managers (ManagerActions.cpp)
REQUEST(ActionOpeAreaBoss, OpeBossType opeType; int areaId; int bossId; AreaType areaType; int tier; bool fullSell;
        double holdingNum;)
REQUEST(ActionUnlockSuperBoss, bool isVip;)
REQUEST(ActionRerollSuperboss, )
REQUEST(ActionUpgradeSuperBoss, int superbossId; bool upgrade;)

// Shop and items (ShopActions.cpp)
REQUEST(ActionBuyItem, ItemType itemType; int buyId; BuyType buyType;)
REQUEST(ActionUseItem, int itemId; int num;)
REQUEST(ActionBuyGoods, ShopGoodsType type; int id;)
REQUEST(ActionRequestGoods, )
REQUEST(ActionPopGoods, int GoodsId;)
REQUEST(ActionGetMonthReward, int id;)
REQUEST(ActionSignIn, int day;)
REQUEST(ActionDailyCashReward, int count;)
REQUEST(ActionCodeReward, int codeId;)

// Skins, research, guidance, profile (PlayerActions.cpp)
REQUEST(ActionUseSkin, int skinId;)
REQUEST(ActionTouchSkin, int skinId;)
REQUEST(ActionUpgradeResearch, int researchId;)
REQUEST(ActionUnlockResearchPoint, int researchId;)
REQUEST(ActionBuyResearch, int type; int num;)
REQUEST(ActionResetResearch, int type;)
REQUEST(ActionGuide, int id;)
REQUEST(ActionLikeGame, ScorePopPos pos;)
REQUEST(ActionPlayCarToon, bool isPlay;)
REQUEST(ActionPopNotice, std::string version;)
REQUEST(ActionLoginFB, Ref<PersonalInfo> info;)

// Events, missions, exhibits, expeditions (EventActions.cpp)
REQUEST(ActionStartActivty, int activityId;)
REQUEST(ActionBuyActivityTime, )
REQUEST(ActionGetActivityReward, int activityId; bool isAuto;)
REQUEST(ActionGetCollage, int collageId;)
REQUEST(ActionChangeCollageState, int collageId;)
REQUEST(ActionReceiveTaskReward, int missionId;)
REQUEST(ActionFinishRandomEvent, int eventId;)
REQUEST(ActionExpolre, OpeExploreType opeType; int id;)

#undef REQUEST
