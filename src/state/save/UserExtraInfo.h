/*
 * Gathers the player's state into two plain records that the login reply carries. The large one is
 * flat: the components' parts lie side by side, so a member name has to be unique across all of
 * them. Containers are copied as values, while entries held by Ref are shared with the component
 * that put them there. Each record closes with a FIELDS row that names its members in the order of
 * declaration, and a new member has to be entered in both places.
 */
#pragma once
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/mines/MapRecords.h"
#include "state/save/CompPersonal.h"

// The player's name and days, for the login reply.
struct UserBaseInfo {
    // Starts empty, and loginDay at 0, so a record that nobody has filled is still well defined.
    std::string name;
    int loginDay = 0;
    FIELDS(UserBaseInfo, name, loginDay)
};

// All of the player's state at login; each component adds its part. Lists share their entries with it.
struct UserExtraInfo {
    OrderedMap<int, double> cashDic;
    // The vector is this record's own, but its entries are the component's. Adding or removing an
    // entry here leaves the component's list as it was; changing a field of an entry changes the
    // component's record too.
    std::vector<Ref<ItemInfo>> bagItems;
    std::vector<Ref<UsingBoostInfo>> usingItems;
    std::vector<Ref<MapInfo>> mapList;
    std::vector<Ref<BlockInfo>> blockList;
    int curAreaId = 0;
    // Two running mines can be held side by side. As in the map check, curAreaId tells which one
    // is current: the block one for a mainland id, the activity one for an event id. A Ref may be
    // empty, so test it before use.
    Ref<AreaInfo> curBlockArea, curActivityArea;
    Ref<ActivityInfo> activityInfo;
    DateTime activityCheckTime;
    // One list of numbers for each key; a key without an entry differs from a key with an empty
    // list.
    OrderedMap<int, std::vector<int>> activityBadges;
    std::vector<int> finishedBlockTasks, finishedActivityTasks, historyActivity;
    int curGoldCount = 0;
    DateTime nextGoldChestTime;
    // A vector<bool> packs its values into bits: an element can't be bound to a bool&, and `auto`
    // yields a proxy into the vector instead of a copy.
    std::vector<bool> goldChestStates;
    std::vector<Ref<SuperBossInfo>> superBossList;
    int hireSuperBossCount = 0;
    std::vector<Ref<SkinInfo>> skinList;
    // Keyed by AreaType, so there is at most one value per area type and a later one replaces the
    // earlier.
    OrderedMap<AreaType, int> useSkinDic;
    std::vector<Ref<ResearchInfo>> researchList;
    OrderedMap<int, int> researchBuyDic;
    std::vector<Ref<GoodsInfo>> curBoostInfos;
    Ref<GoodsInfo> curChestInfo;
    int signInDays = 0, continuitySignInDays = 0, curReceiveCashCount = 0;
    std::vector<int> buyGoodsIds, superCashIds;
    bool recharged = false, signInState = false;
    std::vector<Ref<MonthGoodsInfo>> buyMonthGoodsList;
    std::vector<Ref<GoodsInfo>> limitActiviyGoods;
    std::vector<int> hasPopGoods;
    DateTime lastSignTime, lastFreeSkinTime, signInOpenTime, lastReceiveCashTime, lastUpdateItemTime;
    DateTime exploreDate;
    int exploreTime = 0;
    Ref<ExploreInfo> curExploreInfo;
    std::vector<int> randomIds;
    int resetNum = 0;
    DateTime resetTime;
    std::vector<Ref<RandomExploreList>> randomExploreLists;
    bool popExploreNotice = false;
    std::vector<int> guideIds, eventIds, openedFunc;
    std::vector<std::string> noticeVersions;
    OrderedMap<int, int> guideCountDic;
    DateTime finishGuideTime, openActiviyFuncTime;
    int finishGuideDays = 0;
    bool hasLike = false, pop_9_tier = false, firstActivityEnable = false, playCarToon = false, up_level_10 = false;
    DateTime lastUnlockTierTime, lastUpgradeTierTime;
    DateTime lastCollageTime;
    std::vector<Ref<CollageInfo>> collages;
    int curCollageId = 0;
    std::vector<Ref<MissionInfo>> missionList;
    int finishDays = 0;
    float onLineTime = 0;
    DateTime lastReceiveTime;
    bool isRandomList = false;
    DateTime investTime;
    bool isRewardInvest = false;
    OrderedMap<RandomEventType, int> eventDesc;
    int finishCount = 0;
    DateTime lastFinishTime;
    double investNum = 0;
    bool openEvent = false;
    int randomEventCD = 0, eventDay = 0;
    std::vector<int> ReceivedCodes;
    Ref<PersonalInfo> personalInfo;
    bool loginFB = false;
    int loginFBCount = 0;
    std::vector<Ref<PlayerGuideInfo>> guideList;
    bool finishAll = false, isHideGuidePop = false;

    // The names here must match the members letter for letter, odd spellings such as
    // limitActiviyGoods and openActiviyFuncTime included. Renaming a member therefore means
    // changing this row as well.
    FIELDS(UserExtraInfo, cashDic, bagItems, usingItems, mapList, blockList, curAreaId, curBlockArea, curActivityArea,
           activityInfo, activityCheckTime, activityBadges, finishedBlockTasks, finishedActivityTasks, historyActivity,
           curGoldCount, nextGoldChestTime, goldChestStates, superBossList, hireSuperBossCount, skinList, useSkinDic,
           researchList, researchBuyDic, curBoostInfos, curChestInfo, signInDays, continuitySignInDays, curReceiveCashCount,
           buyGoodsIds, superCashIds, recharged, signInState, buyMonthGoodsList, limitActiviyGoods, hasPopGoods, lastSignTime,
           lastFreeSkinTime, signInOpenTime, lastReceiveCashTime, lastUpdateItemTime, exploreDate, exploreTime, curExploreInfo,
           randomIds, resetNum, resetTime, randomExploreLists, popExploreNotice, guideIds, eventIds, openedFunc, noticeVersions,
           guideCountDic, finishGuideTime, openActiviyFuncTime, finishGuideDays, hasLike, pop_9_tier, firstActivityEnable,
           playCarToon, up_level_10, lastUnlockTierTime, lastUpgradeTierTime, lastCollageTime, collages, curCollageId,
           missionList, finishDays, onLineTime, lastReceiveTime, isRandomList, investTime, isRewardInvest, eventDesc, finishCount,
           lastFinishTime, investNum, openEvent, randomEventCD, eventDay, ReceivedCodes, personalInfo, loginFB, loginFBCount,
           guideList, finishAll, isHideGuidePop)
};
