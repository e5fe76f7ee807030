/*
 * Looks after the super managers the player owns, who are kept in map.superBossList and not in a
 * mine. Hiring, re-rolling, levelling and promoting run alike: every refusal comes first, then the
 * payment and the change, then Calculation is told. A record's areaId tells where he serves: above
 * 0 a mine, 0 waiting for a post, -1 left without one by the player. Posts are cleared and
 * refilled through MineManagers, which in turn asks here who a super manager is.
 */
#include "state/mines/SuperManagers.h"
#include "core/Log.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/SuperBossLogic.h"
#include "state/FireBaseSDK.h"
#include "state/Upward.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>

static const TableSuperBoss* rowOf(int id) { return DataCache::Find<TableSuperBoss>(id); }

static void pay(const Price& price) {
    if (price.amount > 0) LocalData::GetComp<CompCash>().Reduce(price.type, price.amount);
}

static std::vector<int> ownedIds(const CompMap& map) {
    std::vector<int> ids;
    for (auto& boss : map.superBossList) ids.push_back(boss->id);
    return ids;
}

bool SuperManagers::UnlockSuperBoss(bool, NetMessageBase& rep) {
    if (SuperBossLogic::Complete()) return rep.Refuse(Refusal::AllSuperManagersHired);
    auto price = SuperBossLogic::HirePrice();
    if (!price) return false;
    if (!price->Affordable()) return rep.Refuse(Refusal::NotEnoughEmeralds);

    // The first draw may name somebody already owned; only then is it repeated with the flag set,
    // as a re-roll does from the start. AddSuperBoss refuses an owned id, so a repeat can't be
    // paid for.
    int id = SuperBossLogic::RandomBossId(map.hireSuperBossCount, ownedIds(map), false);
    if (CheckHasSuperBoss(id)) id = SuperBossLogic::RandomBossId(map.hireSuperBossCount, ownedIds(map), true);
    if (!AddSuperBoss(id, 1)) return rep.TableError<TableSuperBoss>(id);
    pay(*price);
    map.hireSuperBossCount++;
    // Remembers whom RerollBoss may replace. The count of re-rolls starts afresh with each hiring,
    // and levelling or promoting anybody resets it too.
    map.PreSuperBossId = id;
    map.RerollCount = 0;
    return true;
}

// Whoever was hired last leaves for somebody else, who is not one of the player's yet.
bool SuperManagers::RerollBoss(NetMessageBase& rep) {
    auto boss = map.PreSuperBossId > 0 ? GetSuperBoss(map.PreSuperBossId) : nullptr;
    if (!boss) return false;
    if (SuperBossLogic::Complete()) return rep.Refuse(Refusal::AllSuperManagersHired);
    auto price = SuperBossLogic::RerollPrice();
    if (!price) return false;
    if (!price->Affordable()) return rep.Refuse(Refusal::NotEnoughGems);
    int id = SuperBossLogic::RandomBossId(map.hireSuperBossCount, ownedIds(map), true);
    // Checked before paying, because the record is overwritten below and an id without a row would
    // leave a manager nobody can look up.
    if (!rowOf(id)) return rep.TableError<TableSuperBoss>(id);

    pay(*price);
    map.RerollCount++;
    // Must come before the id changes: LeaveTier finds the post by the old id and areaId.
    LeaveTier(*boss);
    // The same record goes on under a new id, so the list keeps its length and the newcomer can be
    // re-rolled in turn.
    boss->id = map.PreSuperBossId = id;
    boss->level = 1;
    boss->star = boss->areaId = boss->tierId = 0;
    Calculation::I().UpdateSuperBoss(*boss);
    return true;
}

bool SuperManagers::LevelUp(int bossId, NetMessageBase& rep) {
    auto boss = GetSuperBoss(bossId);
    auto cfg = rowOf(bossId);
    if (!boss || !cfg) return rep.InvalidValue(NetErrorCode::UngetBoss, bossId);
    if (boss->level >= cfg->MaxLevel) return rep.Refuse(Refusal::HighestLevel);
    if (cfg->Quality < 1 || cfg->Quality > 3) return rep.InvalidValue(NetErrorCode::SuperBossQualityError, bossId);
    // A step found for the present level and star means promotion comes first; until Upgrade has
    // added the star, the level can't rise.
    if (BossLogic::GetUpgradeCfg(bossId, boss->level, boss->star)) return rep.Refuse(Refusal::StarIsDue);
    auto price = SuperBossLogic::LevelPrice(*boss);
    if (!price) return rep.Refuse(Refusal::HighestLevel);
    if (!price->Affordable()) return rep.Refuse(Refusal::NotEnoughSapphires);

    pay(*price);
    boss->level++;
    map.RerollCount = 0;
    Calculation::I().UpdateSuperBoss(*boss);
    return true;
}

bool SuperManagers::Upgrade(int bossId, NetMessageBase& rep) {
    auto boss = GetSuperBoss(bossId);
    auto cfg = rowOf(bossId);
    if (!boss || !cfg) return rep.Refuse(Refusal::NotOwned);
    if (boss->star >= cfg->MaxStar) return rep.Refuse(Refusal::HighestLevel);
    int star = boss->star + 1;
    // The row is that of the star to be reached: with 2 stars it is the row for 3, and its Level
    // is the least he needs.
    auto step = BossLogic::GetStarCfg(bossId, star);
    if (!step) return rep.TableError<TableSuperBossUpgrade>(bossId, std::to_string(star));
    if (boss->level < step->Level) return rep.Refuse(Refusal::ManagerLevelTooLow);
    auto price = SuperBossLogic::PromotionPrice(*boss);
    if (!price->Affordable()) return rep.Refuse(Refusal::NotEnoughRubies);

    pay(*price);
    boss->star = star;
    map.RerollCount = 0;
    Calculation::I().UpdateSuperBoss(*boss);
    return true;
}

// False both for one already owned and for an id without a row; the list is unchanged in either
// case.
bool SuperManagers::AddSuperBoss(int id, int level) {
    if (CheckHasSuperBoss(id)) return false;
    auto cfg = rowOf(id);
    if (!cfg) return QLog::LogError("超级经理" + std::to_string(id) + "不存在"), false; // there is none of that id
    auto boss = std::make_shared<SuperBossInfo>();
    boss->id = id;
    boss->level = level;
    boss->isSuperBoss = true;
    boss->skillChangeTime = DateTime::now();
    map.superBossList.push_back(boss);
    // A VIP manager comes fully grown, whatever level the caller passed, and is announced to the
    // player.
    if (cfg->VIP > 0) {
        boss->level = cfg->MaxLevel;
        boss->star = cfg->MaxStar;
        LocalData::GetUser().Extra->PushMessage(PropertyType::SuperBoss, id);
    }
    Calculation::I().UpdateSuperBoss(*boss);
    FireBaseSDK::LogSuperBossCount(map.superBossList.size());
    return true;
}

void SuperManagers::RemoveSuperBoss(int id) {
    auto boss = GetSuperBoss(id);
    if (!boss) return;
    QLog::Log("超级经理到期，删除经理"); // his time is over
    // Done while he is still in the list; otherwise his post would go on naming somebody who can't
    // be found.
    LeaveTier(*boss);
    std::erase(map.superBossList, boss);
}

// A free normal manager takes over what the super manager leaves.
void SuperManagers::LeaveTier(const SuperBossInfo& boss) {
    if (boss.areaId == map.curAreaId) Upward::I().SettleScene(); // what his skill holds is paid first
    // Without a mine, at 0 or -1, area stays null, GetBossServeTier finds no post, and there is
    // nothing to hand over.
    auto area = boss.areaId > 0 ? map.GetAreaInfo(boss.areaId) : nullptr;
    auto slot = MineManagers::GetBossServeTier(area, AreaType(BossLogic::GetSuperBossAreaType(boss.id)), boss.id);
    if (!slot) return;
    // Cleared first because FillPost leaves the post untouched when nobody is free. His own areaId
    // and tierId stay as they were: RerollBoss zeroes them, and RemoveSuperBoss drops the record.
    MineManagers(map).ClearPost(*area, *slot);
    MineManagers(map).FillPost(area, *slot);
}

// Only asks and changes nothing. Serving elsewhere is no hindrance, since AssignBoss moves him;
// just his present post and a wrong area type are refused.
bool SuperManagers::CheckSuperBossSuccess(int areaId, int bossId, AreaType areaType, int tier, NetMessageBase& rep) const {
    auto boss = GetSuperBoss(bossId);
    if (!boss) return rep.Refuse(Refusal::NotOwned);
    if (boss->areaId == areaId && boss->tierId == tier) return rep.InvalidValue(NetErrorCode::SuperBossAssigning, bossId);
    auto cfg = rowOf(bossId);
    if (!cfg || cfg->AreaType != int(areaType)) return rep.InvalidValue(NetErrorCode::BossAreaTypeError, bossId);
    return true;
}

Ref<SuperBossInfo> SuperManagers::GetSuperBoss(int id) const {
    for (auto& boss : map.superBossList)
        if (boss->id == id) return boss;
    return nullptr;
}

// Those serving at other posts are listed too, as they can be moved; only the one already at this
// tier is left out.
std::vector<Ref<BossInfo>> SuperManagers::GetSuperBossByType(AreaType type, int mineId, int tier) const {
    std::vector<Ref<BossInfo>> list;
    for (auto& boss : map.superBossList) {
        auto cfg = rowOf(boss->id);
        bool here = boss->areaId == mineId && boss->tierId == tier;
        if (cfg && cfg->AreaType == int(type) && !here) list.push_back(boss);
    }
    return list;
}

// Counts both 0 and -1, while SomebodyWaits looks for 0 alone: with areaIds 0, -1 and 4 this gives
// 2.
int SuperManagers::CountWithoutPost() const {
    return int(std::ranges::count_if(map.superBossList, [](auto& boss) { return boss->areaId <= 0; }));
}

bool SuperManagers::SomebodyWaits() const {
    return std::ranges::any_of(map.superBossList, [](auto& boss) { return boss->areaId == 0; });
}

void SuperManagers::LeaveWithoutPost(AreaType type) {
    // Turns waiting into left without a post, so SomebodyWaits no longer reports them. Those who
    // serve keep their posts.
    for (auto& boss : map.superBossList)
        if (boss->areaId == 0 && BossLogic::GetSuperBossAreaType(boss->id) == int(type)) boss->areaId = boss->tierId = -1;
}

Ref<SuperBossInfo> SuperManagers::WaitingFor(const AreaTierInfo& post) const {
    // A post held by a normal manager still counts as open to a super manager; one held by a super
    // manager doesn't.
    if (BossLogic::IsSuperBoss(post.bossId)) return nullptr;
    const int free = SomebodyWaits() ? 0 : -1; // whom the player has left without a post comes last
    for (auto& boss : map.superBossList)
        if (boss->areaId == free && BossLogic::GetSuperBossAreaType(boss->id) == int(post.areaType)) return boss;
    return nullptr;
}

int SuperManagers::GetOwnSuperBossCount(int rarity) const {
    // Zero or less counts everybody, VIP managers included; a given rarity leaves them out.
    if (rarity <= 0) return map.superBossList.size();
    return std::ranges::count_if(map.superBossList, [&](auto& boss) {
        auto cfg = rowOf(boss->id);
        return cfg && cfg->Quality == rarity && cfg->VIP <= 0;
    });
}
