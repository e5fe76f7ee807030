/*
 * Carries out requests by packing the arguments into the MessageData of an action class and
 * running its TakeAction at once. Handle is the common path: it runs the action, then calls
 * LocalData::Save. Two paths go round it and call LocalData::SaveIncome instead: the tier cache,
 * and cash collected in the running area. Nothing is returned to the caller.
 */
#include "state/requests/NetUtils.h"
#include "state/requests/actions/Actions.h"
#include "state/save/LocalData.h"

// The action can't be deduced from the braces at the call, so each caller names it. The braces
// fill MessageData by position: whoever reorders its members must change the calls here too. The
// save has to follow TakeAction, or it would miss the change. As no result comes back, it runs
// whatever the outcome was.
template <class Action> static void Handle(const typename Action::MessageData& msg) {
    Action::TakeAction(msg);
    LocalData::Save();
}

void NetUtils::AccountLogin(const std::string& account) { Handle<ActionLogin>({account}); }
void NetUtils::SendGM(const std::string& msg) { Handle<ActionGM>({msg}); }

// Shares ActionUnlockMap with the next two functions. The type of the third argument picks the
// overload: a BuyType lands here, and the message is filled up with difficulty Easy, tier 0 and no
// automatic unlock.
void NetUtils::UnlockMap(UnlockType unlockType, int unlockId, BuyType buyType) {
    Handle<ActionUnlockMap>({unlockType, unlockId, buyType, DifficultyType::Easy, 0, false});
}
// Here the caller chooses the difficulty, and the way of paying is fixed to Cash.
void NetUtils::UnlockMap(UnlockType unlockType, int unlockId, DifficultyType difficulty) {
    Handle<ActionUnlockMap>({unlockType, unlockId, BuyType::Cash, difficulty, 0, false});
}
// The mine's id travels in the place of unlockId, and UnlockType::Tier marks the message as one
// about a tier. For mine 3 and tier 5 it reads Tier, 3, buyType, Easy, 5, autoUnlock.
void NetUtils::UnlockTier(int mineId, int tierId, BuyType buyType, bool autoUnlock) {
    Handle<ActionUnlockMap>({UnlockType::Tier, mineId, buyType, DifficultyType::Easy, tierId, autoUnlock});
}
void NetUtils::EnterMap(int areaId) { Handle<ActionEnterMap>({areaId}); }
void NetUtils::EndMap(int areaId) { Handle<ActionEndMap>({areaId}); }
// Calls TakeAction directly, since Handle would end in LocalData::Save and this path ends in
// SaveIncome.
void NetUtils::SendSyncTierCache(int areaId, const std::vector<SyncTierInfo>& list) {
    ActionSyncTierCache::TakeAction({areaId, list});
    LocalData::SaveIncome();
}
void NetUtils::SyncGameGuide(int areaId, int clickNum) { Handle<ActionSyncGameGuide>({areaId, clickNum}); }
void NetUtils::AdBoost(int areaId, AdBoostTargetType target) { Handle<ActionAdBoost>({areaId, target}); }
void NetUtils::OpeBarrier(OpeBarrierType opeType, int areaId, int tier, bool isFree) {
    Handle<ActionBarrier>({opeType, areaId, tier, isFree});
}
void NetUtils::Revive(int areaId) { Handle<ActionRevive>({areaId}); }
void NetUtils::AreaUpgrade(int areaId, int upValue, AreaType areaType, int tier, bool isConsume) {
    Handle<ActionAreaUpgrade>({areaId, upValue, areaType, tier, isConsume});
}
// Only RuningArea takes the SaveIncome path; every other collect type goes through Handle. The
// early return is what keeps the action from running twice, which would collect a second time.
void NetUtils::CollectCash(CollectType collectType, int id, bool withAd, double num) {
    if (collectType != CollectType::RuningArea) return Handle<ActionCollectCash>({collectType, id, withAd, num});
    ActionCollectCash::TakeAction({collectType, id, withAd, num});
    LocalData::SaveIncome();
}

// All manager operations share one message, so arguments that an operation has no use for still
// need a value.
void NetUtils::OpeBoss(OpeBossType opeType, int areaId, int bossId, AreaType areaType, int tier, bool fullSell,
                       double holdingNum) {
    Handle<ActionOpeAreaBoss>({opeType, areaId, bossId, areaType, tier, fullSell, holdingNum});
}
void NetUtils::UnlockSuperBoss(bool isVip) { Handle<ActionUnlockSuperBoss>({isVip}); }
// Empty braces give a message with its default values, as this request has no arguments.
void NetUtils::RerollSuperBoss() { Handle<ActionRerollSuperboss>({}); }
void NetUtils::UpgradeSuperBoss(int id, bool upgrade) { Handle<ActionUpgradeSuperBoss>({id, upgrade}); }

void NetUtils::BuyItem(ItemType itemType, int id, BuyType buyType) { Handle<ActionBuyItem>({itemType, id, buyType}); }
void NetUtils::UseItem(int id, int num) { Handle<ActionUseItem>({id, num}); }
void NetUtils::BuyGoods(ShopGoodsType type, int id) { Handle<ActionBuyGoods>({type, id}); }
void NetUtils::RequestGoods() { Handle<ActionRequestGoods>({}); }
void NetUtils::PopGoods(int id) { Handle<ActionPopGoods>({id}); }
void NetUtils::GetMonthGoodsReward(int id) { Handle<ActionGetMonthReward>({id}); }
void NetUtils::SignIn(int day) { Handle<ActionSignIn>({day}); }
void NetUtils::GetDailySuperCashReward(int count) { Handle<ActionDailyCashReward>({count}); }
void NetUtils::UseCodeReward(int id) { Handle<ActionCodeReward>({id}); }

void NetUtils::UseSkin(int id) { Handle<ActionUseSkin>({id}); }
void NetUtils::TouchSkin(int id) { Handle<ActionTouchSkin>({id}); }
void NetUtils::UpgradeResearch(int id) { Handle<ActionUpgradeResearch>({id}); }
void NetUtils::UnlockResearchPoint(int id) { Handle<ActionUnlockResearchPoint>({id}); }
void NetUtils::BuyResearchPoint(int type, int num) { Handle<ActionBuyResearch>({type, num}); }
void NetUtils::ResetResearch(int type) { Handle<ActionResetResearch>({type}); }

void NetUtils::StartActivity(int activityId) { Handle<ActionStartActivty>({activityId}); }
void NetUtils::BuyActivityTime() { Handle<ActionBuyActivityTime>({}); }
void NetUtils::GetActivityReward(int id, bool isAuto) { Handle<ActionGetActivityReward>({id, isAuto}); }
void NetUtils::GetCollage(int collageId) { Handle<ActionGetCollage>({collageId}); }
void NetUtils::ChangeCollageState(int collageId) { Handle<ActionChangeCollageState>({collageId}); }
void NetUtils::ReceiveTaskReward(int missionId) { Handle<ActionReceiveTaskReward>({missionId}); }
void NetUtils::FinishRandomEvent(int eventId) { Handle<ActionFinishRandomEvent>({eventId}); }
// `opeType` goes first because the message is filled by position; one action serves all its
// values.
void NetUtils::OpeExplore(OpeExploreType opeType, int id) { Handle<ActionExpolre>({opeType, id}); }

void NetUtils::SaveSystemGuide(int id) { Handle<ActionGuide>({id}); }
void NetUtils::LikeGame(ScorePopPos popPos) { Handle<ActionLikeGame>({popPos}); }
void NetUtils::PlayCarToon(bool isPlay) { Handle<ActionPlayCarToon>({isPlay}); }
void NetUtils::PopNotice(const std::string& version) { Handle<ActionPopNotice>({version}); }
void NetUtils::LoginFaceBook(const Ref<PersonalInfo>& info) { Handle<ActionLoginFB>({info}); }
