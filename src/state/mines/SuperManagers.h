#pragma once
#include "state/mines/MapPart.h"

struct NetMessageBase;

// Super managers: hired at random, re-rolled, levelled and promoted; they serve in any mine.
struct SuperManagers : MapPart {
    using MapPart::MapPart;
    bool UnlockSuperBoss(bool isVip, NetMessageBase& rep);
    bool RerollBoss(NetMessageBase& rep);
    bool LevelUp(int bossId, NetMessageBase& rep);
    bool Upgrade(int bossId, NetMessageBase& rep); // promotion: one more star
    bool AddSuperBoss(int id, int level);
    void RemoveSuperBoss(int id);
    Ref<SuperBossInfo> GetSuperBoss(int id) const;
    bool CheckHasSuperBoss(int id) const { return GetSuperBoss(id) != nullptr; }
    bool CheckSuperBossSuccess(int areaId, int bossId, AreaType areaType, int tier, NetMessageBase& rep) const;
    std::vector<Ref<BossInfo>> GetSuperBossByType(AreaType type, int mineId, int tier) const;
    int GetOwnSuperBossCount(int rarity) const;
    int CountWithoutPost() const;
    bool SomebodyWaits() const;                                    // not those whom the player has left without a post
    void LeaveWithoutPost(AreaType type);                          // those who wait for such a one
    Ref<SuperBossInfo> WaitingFor(const AreaTierInfo& post) const; // null: nobody, or one of them holds it

private:
    void LeaveTier(const SuperBossInfo& boss);
};
