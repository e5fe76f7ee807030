/*
 * Defines what listeners learn about a finished request. Each type adds fields to NetMessageBase,
 * from which it has `result` and `errMsg`, and names its event in `Event`, which HearReply reads
 * from the type to subscribe. As `result` starts at 1, a reply counts as refused until Success is
 * called. FIELDS_OF names the type, its base and then its own fields, so a new field has to be
 * added there as well.
 */
#pragma once
#include "core/constants/Events.h"
#include "state/goods/ShopGoodsStruct.h"
#include "state/mines/MapRecords.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/CompPersonal.h"

// The replies to requests. They arrive over the event bus, each under the name in `Event`, and hold copies: what
// the player does meanwhile changes none of them.
// Windows hear of those that succeeded by OnReply (ui/UIWindow.h), everybody else by HearReply (OnReply.h).
// S2CLoginResponse stands in LoginResponse.h, since it carries all of the player's state.

struct S2CGMResponse : NetMessageBase {
    // S2CChangeCollageState uses this name too, so the event name alone doesn't tell which type
    // has arrived.
    static constexpr const char* Event = NetEvent::NetGMRep;
    std::string gmMsg;
    FIELDS_OF(S2CGMResponse, NetMessageBase, gmMsg)
};
// Holds the id alone; whoever needs more about the skin has to look it up.
struct S2CUseSkinResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetUseSkinRep;
    int skinId = 0;
    FIELDS_OF(S2CUseSkinResponse, NetMessageBase, skinId)
};
struct S2CTouchSkinResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetTouchSkinRep;
    int skinId = 0;
    FIELDS_OF(S2CTouchSkinResponse, NetMessageBase, skinId)
};
struct S2CEnterMapResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetEnterMapRep;
    int areaId = 0;
    FIELDS_OF(S2CEnterMapResponse, NetMessageBase, areaId)
};
struct S2CEndMapResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetEndMapRep;
    int areaId = 0;
    FIELDS_OF(S2CEndMapResponse, NetMessageBase, areaId)
};
// `areaType` says which kind of part was upgraded, and `areaId` with `tier` says where.
struct S2CAreaUpgradeResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetAreaUpgradeRep;
    AreaType areaType{};
    int areaId = 0;
    int tier = 0;
    int upValue = 0;                      // levels bought
    // Empty until it is set, so test it before use. Being held by value, it shows the part as it
    // was when the reply was filled, not as it is when the event arrives.
    std::optional<AreaTierInfo> tierInfo; // the part after the change
    FIELDS_OF(S2CAreaUpgradeResponse, NetMessageBase, areaType, areaId, tier, upValue, tierInfo)
};
// One type serves every UnlockType. Look at `unlockType` first: it decides what `unlockId` refers
// to and whether `tier` means anything.
struct S2CUnlockMapResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetUnlockMapRep;
    UnlockType unlockType{};
    int unlockId = 0;
    BuyType buyType{};
    int tier = 0;   // after a tier was unlocked: the open tiers of the current mine
    int areaId = 0; // the current mine when the request came
    DifficultyType difficultyType{};
    FIELDS_OF(S2CUnlockMapResponse, NetMessageBase, unlockType, unlockId, buyType, tier, areaId, difficultyType)
};
// `target` tells what was boosted within the area, so a listener can pass over boosts that don't
// concern it.
struct S2CAdBoostResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetAdBoostReq;
    int areaId = 0;
    AdBoostTargetType target{};
    FIELDS_OF(S2CAdBoostResponse, NetMessageBase, areaId, target)
};
// `opeType` tells the operations on a barrier apart, since they all answer with this type.
struct S2CBarrierResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetBarrierRep;
    OpeBarrierType opeType{};
    int areaId = 0;
    int tier = 0;
    // Lets a listener tell a free operation from one that was paid for.
    bool isFree = false;
    FIELDS_OF(S2CBarrierResponse, NetMessageBase, opeType, areaId, tier, isFree)
};
struct S2CReviveResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetReviveRep;
    int areaId = 0;
    FIELDS_OF(S2CReviveResponse, NetMessageBase, areaId)
};
struct S2CUnlockSuperBossResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetUnlockSuperbossRep;
    int superbossId = 0;
    FIELDS_OF(S2CUnlockSuperBossResponse, NetMessageBase, superbossId)
};
struct S2CRerollSuperBossResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetRerollSuperbossRep;
    int superbossId = 0;
    FIELDS_OF(S2CRerollSuperBossResponse, NetMessageBase, superbossId)
};
// Answers all operations on managers, so which fields count depends on `opeType`.
struct S2COpeAreaBossResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetOpeAreaBossRep;
    OpeBossType opeType{};
    int areaId = 0;
    int bossId = 0; // after a hire: the new manager
    AreaType areaType{};
    int tier = 0;
    // Together with `areaId` and `tier` these give both ends of a move. For a super manager sent
    // from tier 3 to tier 5 of area 2, preAreaId is 2 and preTier 3, while areaId is 2 and tier 5,
    // so both places can be redrawn. They are 0 unless set.
    int preAreaId = 0, preTier = 0; // where an assigned super manager worked before
    FIELDS_OF(S2COpeAreaBossResponse, NetMessageBase, opeType, areaId, bossId, areaType, tier, preAreaId, preTier)
};
// Covers two kinds of progress: with `upgrade` false it was a level, with true a star.
struct S2CUpgradeSuperBossResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetUpgradeSuperBossRep;
    int superbossId = 0;
    bool upgrade = false; // one more star, not one more level
    FIELDS_OF(S2CUpgradeSuperBossResponse, NetMessageBase, superbossId, upgrade)
};
// The money has been credited before listeners hear of it. They may show the amounts in
// `collectList`, but adding them to the balance would pay twice. The list is empty unless it is
// filled.
struct S2CCollectCashResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetCollectCashRep;
    CollectType collectType{};
    int id = 0;
    std::vector<CollectInfo> collectList; // already paid
    FIELDS_OF(S2CCollectCashResponse, NetMessageBase, collectType, id, collectList)
};
// `itemType` tells what sort of thing `buyId` refers to. `rewardId` stays 0 unless it is set, so
// read it for chests only.
struct S2CBuyResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetBuyItemRep;
    int rewardId = 0; // what a mystery chest held
    ItemType itemType{};
    int buyId = 0;
    BuyType buyType{};
    FIELDS_OF(S2CBuyResponse, NetMessageBase, rewardId, itemType, buyId, buyType)
};
// `goodsStruct` may be empty, while `type` and `id` are plain values; test it before reading the
// goods.
struct S2CBuyGoodsResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetBuyGoodsRep;
    std::optional<ShopGoodsStruct> goodsStruct;
    ShopGoodsType type{};
    int id = 0;
    FIELDS_OF(S2CBuyGoodsResponse, NetMessageBase, goodsStruct, type, id)
};
struct S2CGetMonthRewardResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetGetMonthRewardRep;
    int id = 0;
    FIELDS_OF(S2CGetMonthRewardResponse, NetMessageBase, id)
};
struct S2CSignInResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetSignInRep;
    int day = 0;
    FIELDS_OF(S2CSignInResponse, NetMessageBase, day)
};
struct S2CDailyCashRewardResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetDailyCashRewardRep;
    int count = 0;
    FIELDS_OF(S2CDailyCashRewardResponse, NetMessageBase, count)
};
struct S2CGetCollage : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetGetCollageRep;
    int collageId = 0;
    FIELDS_OF(S2CGetCollage, NetMessageBase, collageId)
};
// Shares its event with S2CGMResponse, so a listener to that name must be ready for either type.
struct S2CChangeCollageState : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetGMRep;
    int collageId = 0;
    FIELDS_OF(S2CChangeCollageState, NetMessageBase, collageId)
};
struct S2CReceiveTaskReward : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetReceiveTaskRewardRep;
    int missionId = 0;
    FIELDS_OF(S2CReceiveTaskReward, NetMessageBase, missionId)
};
struct S2CFinishRandomEvent : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetFinishRandomEventRep;
    int eventId = 0;
    FIELDS_OF(S2CFinishRandomEvent, NetMessageBase, eventId)
};
struct S2CCodeRewardEvent : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetCodeRewardEventRep;
    int codeId = 0;
    FIELDS_OF(S2CCodeRewardEvent, NetMessageBase, codeId)
};
// The profile is optional: without a value there is nothing to show, even though the reply itself
// has arrived.
struct S2CPerconalEvent : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetLoginFBEventRep;
    std::optional<PersonalInfo> info;
    FIELDS_OF(S2CPerconalEvent, NetMessageBase, info)
};
// Read `id` together with `opeType`, as one reply serves all operations on expeditions.
struct S2COpeExploreResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetOpeExploreRep;
    OpeExploreType opeType{};
    int id = 0;
    FIELDS_OF(S2COpeExploreResponse, NetMessageBase, opeType, id)
};
// `num` starts at 1, not 0, so a reply in which it isn't set stands for a single item.
struct S2CUseItemResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetUseItemRep;
    int itemId = 0;
    int num = 1;
    FIELDS_OF(S2CUseItemResponse, NetMessageBase, itemId, num)
};
struct S2CResearchUpgradeResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetResearchUpgradeRep;
    int researchId = 0;
    FIELDS_OF(S2CResearchUpgradeResponse, NetMessageBase, researchId)
};
struct S2CResearchPointUnlockResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetResearchPointUnlockRep;
    int researchId = 0;
    FIELDS_OF(S2CResearchPointUnlockResponse, NetMessageBase, researchId)
};
// Unlike S2CBuyGoodsResponse, this one holds its goods without an optional. They exist in a
// refused reply too, with whatever they were built with, so only `result` tells whether they
// count.
struct S2CRequestGoodsResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetRequestGoodsRep;
    ShopGoodsStruct goods;
    FIELDS_OF(S2CRequestGoodsResponse, NetMessageBase, goods)
};
// Repeats the type and the number of points asked for; the new total isn't part of the reply.
struct S2CBuyResearchResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetBuyResearcgRep;
    int type = 0;
    int num = 0;
    FIELDS_OF(S2CBuyResearchResponse, NetMessageBase, type, num)
};
// ResetResearch takes 0 for all pages, so a listener that shows a single page must react to 0 as
// well as to its own type.
struct S2CResetResearchResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetResetResarchRep;
    int type = 0;
    FIELDS_OF(S2CResetResearchResponse, NetMessageBase, type)
};
struct S2CStartActivityResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetStartActivityRep;
    int activityId = 0;
    FIELDS_OF(S2CStartActivityResponse, NetMessageBase, activityId)
};
// `isAuto` lets listeners tell a reward collected automatically from one that the player asked
// for.
struct S2CGetActivityRewardResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetGetActivityRewardRep;
    int activityId = 0;
    bool isAuto = false;
    FIELDS_OF(S2CGetActivityRewardResponse, NetMessageBase, activityId, isAuto)
};
// Has no fields of its own, yet needs its own type: HearReply picks the event and the conversion
// by it.
struct S2CLikeGameResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetLikeGame;
    FIELDS_OF(S2CLikeGameResponse, NetMessageBase)
};
// BuyActivityTime answers with a bare NetMessageBase under NetBuyActivityTimeRep, PopNotice under NetGMRep.
