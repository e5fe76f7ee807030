#pragma once
#include "state/mines/MapPart.h"

struct NetMessageBase;

// Who works where in a mine: hiring, selling and placing managers, and the look-ups of who serves. These also know the
// super managers who have come from elsewhere.
struct MineManagers : MapPart {
    using MapPart::MapPart;
    bool OpeAreaBoss(OpeBossType opeType, int areaId, int bossId, AreaType areaType, int tier, bool fullSell, double holdingNum,
                     NetMessageBase& rep);
    void ClearPost(const AreaInfo& area, AreaTierInfo& post);                                   // a super manager goes
    void FillPost(const Ref<AreaInfo>& area, AreaTierInfo& post, Ref<BossInfo> next = nullptr); // null: a free one takes over
    void OnMineRemoved(int mineId);

    // Null, 0 or false when there is none.
    static Ref<NormalBossInfo> FreeBoss(const Ref<AreaInfo>& area, AreaType areaType); // who takes over next
    static Ref<AreaTierInfo> GetBossServeTier(const Ref<AreaInfo>& areaInfo, AreaType areaType, int bossId);
    bool CheckBossInService(AreaType areaType, int bossId) const;
    Ref<BossInfo> GetInServiceBossInfo(AreaType type, int tier) const;
    int GetInServiceBossId(AreaType type, int tier) const;
    Ref<BossInfo> GetBossAtArea(int areaId, AreaType type, int tierId) const;
    Ref<BossInfo> GetBossInfo(int bossId, int areaId, AreaType type, int tier) const;
    Ref<BossInfo> GetBossInfo(int bossId, AreaType type, int tier) const;
    static Ref<NormalBossInfo> GetNormalBoss(const Ref<AreaInfo>& areaInfo, AreaType areaType, int bossId);
    Ref<NormalBossInfo> GetNormalBoss(int areaId, AreaType type, int bossId) const;

private:
    bool HireBoss(const Ref<AreaInfo>& area, AreaType areaType, int tier, NetMessageBase& rep);
    bool SellBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, bool fullSell);
    bool AssignBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, int tier, NetMessageBase& rep);
    bool UnassignBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, NetMessageBase& rep);
};
