#pragma once
#include "core/constants/Requests.h"
#include "state/requests/Records.h"
#include "state/save/CompPersonal.h"

// Every change the player makes is a request. It is carried out at once; the reply (Responses.h)
// arrives over the event bus in the next frame.
struct NetUtils {
    static void AccountLogin(const std::string& account);
    static void SendGM(const std::string& msg); // developer command

    // Maps and mines
    static void UnlockMap(UnlockType unlockType, int unlockId, BuyType buyType);
    static void UnlockMap(UnlockType unlockType, int unlockId, DifficultyType difficulty);
    static void UnlockTier(int mineId, int tierId, BuyType buyType, bool autoUnlock);
    static void EnterMap(int areaId);
    static void EndMap(int areaId);
    static void SendSyncTierCache(int areaId, const std::vector<SyncTierInfo>& list);
    static void SyncGameGuide(int areaId, int clickNum);
    static void AdBoost(int areaId, AdBoostTargetType target);
    static void OpeBarrier(OpeBarrierType opeType, int areaId, int tier, bool isFree);
    static void Revive(int areaId);
    static void AreaUpgrade(int areaId, int upValue, AreaType areaType, int tier, bool isConsume);
    static void CollectCash(CollectType collectType, int id, bool withAd, double num);
    static void SendGainCash(int mineId, double num) { CollectCash(CollectType::RuningArea, mineId, false, num); }

    // Managers
    static void OpeBoss(OpeBossType opeType, int areaId, int bossId, AreaType areaType, int tier, bool fullSell = false,
                        double holdingNum = 0);
    static void BuyManager(int mineId, AreaType area, int tierId) { OpeBoss(OpeBossType::Hire, mineId, 0, area, tierId); }
    static void UnlockSuperBoss(bool isVip);
    static void RerollSuperBoss();
    static void UpgradeSuperBoss(int id, bool upgrade);

    // Shop and items
    static void BuyItem(ItemType itemType, int id, BuyType buyType);
    static void UseItem(int id, int num);
    static void BuyGoods(ShopGoodsType type, int id);
    static void RequestGoods();
    static void PopGoods(int id);
    static void GetMonthGoodsReward(int id);
    static void SignIn(int day);
    static void GetDailySuperCashReward(int count);
    static void UseCodeReward(int id);

    // Skins and research
    static void UseSkin(int id);
    static void TouchSkin(int id);
    static void UpgradeResearch(int id);
    static void UnlockResearchPoint(int id);
    static void BuyResearchPoint(int type, int num);
    static void ResetResearch(int type);

    // Events, missions, exhibits, expeditions
    static void StartActivity(int activityId);
    static void BuyActivityTime();
    static void GetActivityReward(int id, bool isAuto);
    static void GetCollage(int collageId);
    static void ChangeCollageState(int collageId);
    static void ReceiveTaskReward(int missionId);
    static void FinishRandomEvent(int eventId); // pays and gives everything: the window only shows it
    static void OpeExplore(OpeExploreType opeType, int id);

    // Guidance and profile
    static void SaveSystemGuide(int id);
    static void LikeGame(ScorePopPos popPos);
    static void PlayCarToon(bool isPlay);
    static void PopNotice(const std::string& version);
    static void LoginFaceBook(const Ref<PersonalInfo>& info);
};
