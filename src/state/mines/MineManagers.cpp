/*
 * Carries out the player's orders about managers and keeps the posts of a mine in step with the
 * people who hold them. OpeAreaBoss checks the mine and hands each order to a private method or to
 * ManagerSkills. A post names its manager by bossId, with 0 for nobody; a super manager also
 * carries his own areaId and tierId, so both sides must change together. Each change of a post is
 * passed on to Calculation as well. ClearPost and FillPost do this for posts that change hands as
 * a consequence of another move.
 */
#include "state/mines/MineManagers.h"
#include "core/constants/Requests.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "state/FireBaseSDK.h"
#include "state/Upward.h"
#include "state/goods/CompCash.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/ManagerSkills.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>

bool MineManagers::OpeAreaBoss(OpeBossType opeType, int areaId, int bossId, AreaType areaType, int tier, bool fullSell,
                               double holdingNum, NetMessageBase& rep) {
    auto area = map.GetAreaInfo(areaId);
    if (!area) return rep.Refuse(Refusal::NotOpenYet);
    // The methods below index bossDic with this type, which would add an empty group if it weren't
    // there.
    if (!area->bossDic.contains(areaType)) return false;
    tier = std::max(tier, 1);
    bool moves = opeType == OpeBossType::Sell || opeType == OpeBossType::Assign || opeType == OpeBossType::Unassign;
    if (moves) Upward::I().SettleScene(); // what a skill holds is paid before its manager goes
    // A NaN or infinite amount would spread through whatever it is added to, so it counts as
    // nothing held.
    if (!std::isfinite(holdingNum)) holdingNum = 0;
    switch (opeType) {
    case OpeBossType::Hire: return HireBoss(area, areaType, tier, rep);
    case OpeBossType::Sell: return SellBoss(area, bossId, areaType, fullSell);
    case OpeBossType::Assign: return AssignBoss(area, bossId, areaType, tier, rep);
    case OpeBossType::Unassign: return UnassignBoss(area, bossId, areaType, rep);
    case OpeBossType::UseSkill: return ManagerSkills(map).UseSkill(areaId, bossId, areaType, tier, rep);
    case OpeBossType::ChangeState: return ManagerSkills(map).CheckUpdateBossState(areaId, bossId, areaType, tier, holdingNum);
    case OpeBossType::SkillGainCash: return ManagerSkills(map).BossSkillOutPut(areaId, bossId, areaType, tier, holdingNum, rep);
    }
    return false;
}

// He goes to work at once where nobody does.
bool MineManagers::HireBoss(const Ref<AreaInfo>& area, AreaType areaType, int tier, NetMessageBase& rep) {
    auto& group = area->bossDic[areaType];
    // The price goes by bossIndex, which counts hirings and not the managers still here: SellBoss
    // leaves it alone, so selling doesn't bring the next price back down.
    auto price = BossLogic::HirePrice(area->mineId, areaType, group.bossIndex);
    if (!price) return rep.Refuse(Refusal::LimitReached);
    if (!price->Affordable()) return rep.Refuse(Refusal::NotEnoughCash);

    auto boss = BossLogic::RandomBoss(areaType, group.bossIndex, area.get());
    if (!boss) return rep.TableError<TableRandomCharacter>(int(areaType));
    // Paid only now that a manager has been drawn, so a table error costs the player nothing.
    if (price->amount > 0) LocalData::GetComp<CompCash>().Reduce(price->type, price->amount);
    // Raised before use: whoever is hired at index 3 gets id 4. SellBoss relies on this step of
    // one, and as the index doesn't fall, an id isn't given twice within a group.
    boss->id = map.HireBossId = ++group.bossIndex;
    BossLogic::ChangeBossState(*boss, SkillState::Idle, DateTime::now());
    group.bossList.push_back(boss);
    RecordMgr::I().OnHireBoss(areaType, area->tier);
    FireBaseSDK::LogHireBoss(area->mineId, area->reviveLevel, areaType, group.bossList.size());
    auto post = map.GetAreaTierInfo(area, areaType, tier);
    // If the post is taken or doesn't exist, he stays in the list without work, where FreeBoss can
    // find him later.
    if (post && post->bossId <= 0) FillPost(area, *post, boss);
    return true;
}

// The local reference keeps the manager alive after he is erased from the list. His post is found
// by id alone, so it can still be cleared afterwards, and it stays vacant until somebody is
// assigned.
bool MineManagers::SellBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, bool fullSell) {
    auto boss = GetNormalBoss(area, areaType, bossId);
    if (!boss) return false;
    std::erase(area->bossDic[areaType].bossList, boss);
    if (auto slot = GetBossServeTier(area, areaType, bossId)) {
        slot->bossId = 0;
        Calculation::I().ChangeTierManager(area->mineId, areaType, slot->tier, 0);
    }
    // His id less one is the index at which HireBoss asked for his price: id 4 was hired at index
    // 3. Without fullSell half of it comes back, so 100 returns 50.
    if (auto price = BossLogic::HirePrice(area->mineId, areaType, bossId - 1))
        LocalData::GetComp<CompCash>().Add(price->type, fullSell ? price->amount : price->amount / 2);
    return true;
}

// Takes a manager off his work; a running skill ends.
static void release(BossInfo& boss) {
    // Other states are left alone, so taking a manager off his post doesn't restart a cooling that
    // is already under way.
    if (boss.skillState == SkillState::Using) BossLogic::ChangeBossState(boss, SkillState::InCooling, DateTime::now());
}

bool MineManagers::AssignBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, int tier, NetMessageBase& rep) {
    int areaId = area->mineId;
    auto slot = map.GetAreaTierInfo(area, areaType, tier);
    if (!slot) return rep.InvalidValue(NetErrorCode::TierInfoNone, areaId);
    auto super = BossLogic::IsSuperBoss(bossId) ? SuperManagers(map).GetSuperBoss(bossId) : nullptr;
    Ref<BossInfo> boss = super;
    int skillId = 0;
    Ref<AreaInfo> leftArea; // where a super manager served until now
    Ref<AreaTierInfo> left;
    if (BossLogic::IsSuperBoss(bossId)) {
        // This also refuses a super manager who isn't owned, so super is not null in the lines
        // after it.
        if (!SuperManagers(map).CheckSuperBossSuccess(areaId, bossId, areaType, tier, rep)) return false;
        leftArea = super->areaId > 0 ? map.GetAreaInfo(super->areaId) : nullptr;
        left = GetBossServeTier(leftArea, areaType, bossId);
        // Cleared before the new post is filled, so that his id never stands at two posts.
        // FillPost may find nobody for the old one, and then it has to be empty already.
        if (left) ClearPost(*leftArea, *left);
    } else {
        auto normal = GetNormalBoss(area, areaType, bossId);
        if (!normal) return false;
        // A normal manager must be unassigned before he can take another post; only a super
        // manager moves directly.
        if (GetBossServeTier(area, areaType, bossId)) return rep.InvalidValue(NetErrorCode::NormalBossAssigning, 0);
        boss = normal;
        skillId = normal->skillId;
    }

    // Looked up while the slot still names the old manager; the assignment below overwrites his
    // id.
    auto displaced = GetBossAtArea(areaId, areaType, tier);
    if (displaced) {
        // Zero puts a displaced super manager among those who wait for a post. FillPost below may
        // give him one again, so this has to come first.
        if (auto other = SuperManagers(map).GetSuperBoss(displaced->id)) other->areaId = other->tierId = 0;
        release(*displaced);
    }
    slot->bossId = bossId;
    if (super) {
        super->areaId = areaId;
        super->tierId = tier;
    }
    ManagerSkills::UpdateBossState(*boss, skillId, true);
    Calculation::I().ChangeTierManager(areaId, areaType, tier, bossId);
    // A super manager going from tier 3 to tier 5 sends whoever was at 5 to tier 3. If he came
    // from another mine, a free manager of that mine takes over there, and the displaced one stays
    // without a post.
    if (left) FillPost(leftArea, *left, leftArea == area ? displaced : nullptr); // within a mine the two change places
    return true;
}

bool MineManagers::UnassignBoss(const Ref<AreaInfo>& area, int bossId, AreaType areaType, NetMessageBase& rep) {
    int areaId = area->mineId;
    auto slot = GetBossServeTier(area, areaType, bossId);
    Ref<BossInfo> boss;
    if (BossLogic::IsSuperBoss(bossId)) {
        auto super = SuperManagers(map).GetSuperBoss(bossId);
        if (!super) return rep.Refuse(Refusal::NotOwned);
        if (super->areaId != areaId) return rep.InvalidValue(NetErrorCode::SuperBossUnassignError, bossId);
        if (!slot) return rep.InvalidValue(NetErrorCode::TierInfoNone, areaId);
        // Minus one and not 0: the player chose this, so SomebodyWaits doesn't count him and
        // WaitingFor offers him only when nobody waits.
        super->areaId = super->tierId = -1;
        boss = super;
    } else {
        boss = GetNormalBoss(area, areaType, bossId);
        if (!boss) return rep.InvalidValue(NetErrorCode::UngetBoss, bossId);
        if (!slot) return rep.InvalidValue(NetErrorCode::TierInfoNone, areaId);
    }
    // No FillPost here, unlike when a super manager leaves by himself: the player wanted the post
    // empty.
    slot->bossId = 0;
    release(*boss);
    Calculation::I().ChangeTierManager(areaId, areaType, slot->tier, 0);
    return true;
}

void MineManagers::ClearPost(const AreaInfo& area, AreaTierInfo& post) {
    post.bossId = 0;
    Calculation::I().ChangeTierManager(area.mineId, post.areaType, post.tier, 0);
}

// Goes through the group in order of hiring, so the longest-serving manager without a post comes
// first. Super managers aren't in these groups and are not considered.
Ref<NormalBossInfo> MineManagers::FreeBoss(const Ref<AreaInfo>& area, AreaType areaType) {
    if (auto group = area->bossDic.find(areaType))
        for (auto& boss : group->bossList)
            if (!GetBossServeTier(area, areaType, boss->id)) return boss;
    return nullptr;
}

void MineManagers::FillPost(const Ref<AreaInfo>& area, AreaTierInfo& post, Ref<BossInfo> next) {
    if (!next) next = FreeBoss(area, post.areaType);
    // With nobody free the post keeps what it had, which is why callers clear it beforehand.
    if (!next) return;
    post.bossId = next->id;
    if (auto super = SuperManagers(map).GetSuperBoss(next->id)) super->areaId = area->mineId, super->tierId = post.tier;
    auto normal = GetNormalBoss(area, post.areaType, next->id);
    ManagerSkills::UpdateBossState(*next, normal ? normal->skillId : 0, true);
    Calculation::I().ChangeTierManager(area->mineId, post.areaType, post.tier, next->id);
}

void MineManagers::OnMineRemoved(int mineId) {
    for (auto& boss : map.superBossList) {
        if (boss->areaId != mineId) continue;
        // Their mine is gone but they are still owned, so they go back to waiting, as 0 says.
        boss->areaId = boss->tierId = 0;
        ManagerSkills::UpdateBossState(*boss, 0, true);
    }
}

Ref<AreaTierInfo> MineManagers::GetBossServeTier(const Ref<AreaInfo>& areaInfo, AreaType areaType, int bossId) {
    // Vacant posts hold 0, so without the check on bossId a search for nobody would find the first
    // empty post.
    if (areaInfo && bossId > 0)
        for (auto& info : areaInfo->tierInfos)
            if (info->areaType == areaType && info->bossId == bossId) return info;
    return nullptr;
}

bool MineManagers::CheckBossInService(AreaType areaType, int bossId) const {
    return GetBossServeTier(map.GetAreaInfo(), areaType, bossId) != nullptr;
}

// Looks only at the mine now shown. A normal manager is found through the id at the post, a super
// manager through the areaId, tierId and area type of his own record.
Ref<BossInfo> MineManagers::GetInServiceBossInfo(AreaType type, int tier) const {
    tier = std::max(tier, 1);
    auto area = map.GetAreaInfo();
    if (auto slot = map.GetAreaTierInfo(area, type, tier))
        if (auto boss = GetNormalBoss(area, type, slot->bossId)) return boss;
    for (auto& boss : map.superBossList)
        if (boss->areaId == map.curAreaId && boss->tierId == tier && BossLogic::GetSuperBossAreaType(boss->id) == int(type))
            return boss;
    return nullptr;
}

int MineManagers::GetInServiceBossId(AreaType type, int tier) const {
    auto boss = GetInServiceBossInfo(type, tier);
    return boss ? boss->id : 0;
}

Ref<BossInfo> MineManagers::GetBossAtArea(int areaId, AreaType type, int tierId) const {
    auto slot = map.GetAreaTierInfo(areaId, type, tierId);
    return slot ? GetBossInfo(slot->bossId, areaId, type, tierId) : nullptr;
}

Ref<BossInfo> MineManagers::GetBossInfo(int bossId, int areaId, AreaType type, int tier) const {
    if (BossLogic::IsSuperBoss(bossId)) return SuperManagers(map).GetSuperBoss(bossId);
    return GetNormalBoss(areaId, type, bossId);
}
Ref<BossInfo> MineManagers::GetBossInfo(int bossId, AreaType type, int tier) const {
    return GetBossInfo(bossId, map.curAreaId, type, tier);
}

// Each group numbers its own managers, so an id means somebody only together with his mine and
// area type; the same number may turn up in another group.
Ref<NormalBossInfo> MineManagers::GetNormalBoss(const Ref<AreaInfo>& areaInfo, AreaType areaType, int bossId) {
    auto group = areaInfo ? areaInfo->bossDic.find(areaType) : nullptr;
    if (group)
        for (auto& boss : group->bossList)
            if (boss->id == bossId) return boss;
    return nullptr;
}
Ref<NormalBossInfo> MineManagers::GetNormalBoss(int areaId, AreaType type, int bossId) const {
    return GetNormalBoss(map.GetAreaInfo(areaId), type, bossId);
}
