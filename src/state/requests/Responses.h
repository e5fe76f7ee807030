#pragma once
#include "state/goods/ShopGoodsStruct.h"
#include "state/mines/MapRecords.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/CompPersonal.h"


// The replies to requests. They arrive as JSON text over the event bus, each under its NetEvent name;
// read them with Util::NetObjToClient<S2C...>(data) and test `result` (0: done) before anything else.
// S2CLoginResponse stands in LoginResponse.h, since it carries all of the player's state.

struct S2CGMResponse : NetMessageBase { // NetGMRep
    std::string gmMsg;
    FIELDS_OF(S2CGMResponse, NetMessageBase, gmMsg)
};
struct S2CUseSkinResponse : NetMessageBase { // NetUseSkinRep
    int skinId = 0;
    FIELDS_OF(S2CUseSkinResponse, NetMessageBase, skinId)
};
struct S2CTouchSkinResponse : NetMessageBase { // NetTouchSkinRep
    int skinId = 0;
    FIELDS_OF(S2CTouchSkinResponse, NetMessageBase, skinId)
};
struct S2CEnterMapResponse : NetMessageBase { // NetEnterMapRep
    int areaId = 0;
    FIELDS_OF(S2CEnterMapResponse, NetMessageBase, areaId)
};
struct S2CEndMapResponse : NetMessageBase { // NetEndMapRep
    int areaId = 0;
    FIELDS_OF(S2CEndMapResponse, NetMessageBase, areaId)
};
struct S2CAreaUpgradeResponse : NetMessageBase { // NetAreaUpgradeRep
    AreaType areaType{};
    int areaId = 0;
    int tier = 0;
    int upValue = 0;            // levels bought
    Ref<AreaTierInfo> tierInfo; // the part after the change
    FIELDS_OF(S2CAreaUpgradeResponse, NetMessageBase, areaType, areaId, tier, upValue, tierInfo)
};
struct S2CUnlockMapResponse : NetMessageBase { // NetUnlockMapRep
    UnlockType unlockType{};
    int unlockId = 0;
    BuyType buyType{};
    int tier = 0;   // after a tier was unlocked: the open tiers of the current mine
    int areaId = 0; // the current mine when the request came
    DifficultyType difficultyType{};
    FIELDS_OF(S2CUnlockMapResponse, NetMessageBase, unlockType, unlockId, buyType, tier, areaId, difficultyType)
};
struct S2CAdBoostResponse : NetMessageBase { // NetAdBoostReq
    int areaId = 0;
    AdBoostTargetType target{};
    FIELDS_OF(S2CAdBoostResponse, NetMessageBase, areaId, target)
};
struct S2CBarrierResponse : NetMessageBase { // NetBarrierRep
    OpeBarrierType opeType{};
    int areaId = 0;
    int tier = 0;
    bool isFree = false;
    FIELDS_OF(S2CBarrierResponse, NetMessageBase, opeType, areaId, tier, isFree)
};
struct S2CReviveResponse : NetMessageBase { // NetReviveRep
    int areaId = 0;
    FIELDS_OF(S2CReviveResponse, NetMessageBase, areaId)
};
struct S2CUnlockSuperBossResponse : NetMessageBase { // NetUnlockSuperbossRep
    int superbossId = 0;
    FIELDS_OF(S2CUnlockSuperBossResponse, NetMessageBase, superbossId)
};
struct S2CRerollSuperBossResponse : NetMessageBase { // NetRerollSuperbossRep
    int superbossId = 0;
    FIELDS_OF(S2CRerollSuperBossResponse, NetMessageBase, superbossId)
};
struct S2COpeAreaBossResponse : NetMessageBase { // NetOpeAreaBossRep
    OpeBossType opeType{};
    int areaId = 0;
    int bossId = 0; // after a hire: the new manager
    AreaType areaType{};
    int tier = 0;
    int preAreaId = 0, preTier = 0; // where an assigned super manager worked before
    FIELDS_OF(S2COpeAreaBossResponse, NetMessageBase, opeType, areaId, bossId, areaType, tier, preAreaId, preTier)
};
struct S2CUpgradeSuperBossResponse : NetMessageBase { // NetUpgradeSuperBossRep
    int superbossId = 0;
    bool upgrade = false; // one more star, not one more level
    FIELDS_OF(S2CUpgradeSuperBossResponse, NetMessageBase, superbossId, upgrade)
};
struct S2CCollectCashResponse : NetMessageBase { // NetCollectCashRep
    CollectType collectType{};
    int id = 0;
    std::vector<CollectInfo> collectList; // already paid
    FIELDS_OF(S2CCollectCashResponse, NetMessageBase, collectType, id, collectList)
};
struct S2CBuyResponse : NetMessageBase { // NetBuyItemRep
    int rewardId = 0; // what a mystery chest held
    ItemType itemType{};
    int buyId = 0;
    BuyType buyType{};
    FIELDS_OF(S2CBuyResponse, NetMessageBase, rewardId, itemType, buyId, buyType)
};
struct S2CBuyGoodsResponse : NetMessageBase { // NetBuyGoodsRep
    Ref<ShopGoodsStruct> goodsStruct;
    ShopGoodsType type{};
    int id = 0;
    FIELDS_OF(S2CBuyGoodsResponse, NetMessageBase, goodsStruct, type, id)
};
struct S2CGetMonthRewardResponse : NetMessageBase { // NetGetMonthRewardRep
    int id = 0;
    FIELDS_OF(S2CGetMonthRewardResponse, NetMessageBase, id)
};
struct S2CSignInResponse : NetMessageBase { // NetSignInRep
    int day = 0;
    FIELDS_OF(S2CSignInResponse, NetMessageBase, day)
};
struct S2CDailyCashRewardResponse : NetMessageBase { // NetDailyCashRewardRep
    int count = 0;
    FIELDS_OF(S2CDailyCashRewardResponse, NetMessageBase, count)
};
struct S2CGetCollage : NetMessageBase { // NetGetCollageRep
    int collageId = 0;
    FIELDS_OF(S2CGetCollage, NetMessageBase, collageId)
};
struct S2CChangeCollageState : NetMessageBase { // NetGMRep
    int collageId = 0;
    FIELDS_OF(S2CChangeCollageState, NetMessageBase, collageId)
};
struct S2CReceiveTaskReward : NetMessageBase { // NetReceiveTaskRewardRep
    int missionId = 0;
    FIELDS_OF(S2CReceiveTaskReward, NetMessageBase, missionId)
};
struct S2CFinishRandomEvent : NetMessageBase { // NetFinishRandomEventRep
    int eventId = 0;
    FIELDS_OF(S2CFinishRandomEvent, NetMessageBase, eventId)
};
struct S2CCodeRewardEvent : NetMessageBase { // NetCodeRewardEventRep
    int codeId = 0;
    FIELDS_OF(S2CCodeRewardEvent, NetMessageBase, codeId)
};
struct S2CPerconalEvent : NetMessageBase { // NetLoginFBEventRep
    Ref<PersonalInfo> info;
    FIELDS_OF(S2CPerconalEvent, NetMessageBase, info)
};
struct S2COpeExploreResponse : NetMessageBase { // NetOpeExploreRep
    OpeExploreType opeType{};
    int id = 0;
    FIELDS_OF(S2COpeExploreResponse, NetMessageBase, opeType, id)
};
struct S2CUseItemResponse : NetMessageBase { // NetUseItemRep
    int itemId = 0;
    int num = 1;
    FIELDS_OF(S2CUseItemResponse, NetMessageBase, itemId, num)
};
struct S2CResearchUpgradeResponse : NetMessageBase { // NetResearchUpgradeRep
    int researchId = 0;
    FIELDS_OF(S2CResearchUpgradeResponse, NetMessageBase, researchId)
};
struct S2CResearchPointUnlockResponse : NetMessageBase { // NetResearchPointUnlockRep
    int researchId = 0;
    FIELDS_OF(S2CResearchPointUnlockResponse, NetMessageBase, researchId)
};
struct S2CRequestGoodsResponse : NetMessageBase { // NetRequestGoodsRep
    Ref<ShopGoodsStruct> goods;
    FIELDS_OF(S2CRequestGoodsResponse, NetMessageBase, goods)
};
struct S2CBuyResearchResponse : NetMessageBase { // NetBuyResearcgRep
    int type = 0;
    int num = 0;
    FIELDS_OF(S2CBuyResearchResponse, NetMessageBase, type, num)
};
struct S2CResetResearchResponse : NetMessageBase { // NetResetResarchRep
    int type = 0;
    FIELDS_OF(S2CResetResearchResponse, NetMessageBase, type)
};
struct S2CStartActivityResponse : NetMessageBase { // NetStartActivityRep
    int activityId = 0;
    FIELDS_OF(S2CStartActivityResponse, NetMessageBase, activityId)
};
struct S2CGetActivityRewardResponse : NetMessageBase { // NetGetActivityRewardRep
    int activityId = 0;
    bool isAuto = false;
    FIELDS_OF(S2CGetActivityRewardResponse, NetMessageBase, activityId, isAuto)
};
struct S2CLikeGameResponse : NetMessageBase { // NetLikeGame
    FIELDS_OF(S2CLikeGameResponse, NetMessageBase)
};
// BuyActivityTime answers with a bare NetMessageBase under NetBuyActivityTimeRep, PopNotice under NetGMRep.
