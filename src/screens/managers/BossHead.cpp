/*
 * Draws managers' portraits in two layers. BossHeadBase shows the face, colour, level and passive
 * skills; BossHead wraps one and adds where a super manager is serving if that isn't the post
 * being looked at. BossHead treats a manager as super when his id has a TableSuperBoss row, and
 * only then can the head be touched to open his details.
 */
#include "screens/managers/BossHead.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "screens/managers/BossSkillComp.h"
#include "state/mines/SuperManagers.h"
#include "ui/UIManager.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/UICommonFunc.h"

REGISTER_COMPONENT(BossHeadBase)
REGISTER_COMPONENT(BossHead)
REGISTER_ITEM("mainland", "BossPortrait", BossHeadBase)

void BossHeadBase::OnBuilt() {
    bossTypeCtr = NeedController("bossType");
    colorCtr = NeedController("color");
    typeCtr = NeedController("typeCtr");
    skillNumCtr = NeedController("skillNum");
    levelText = Need<UiText>("level/txt_level");
    for (int i = 0; i < 3; i++) skills[i] = Need<UiButton>("skill" + std::to_string(i + 1));
}

void BossHeadBase::SetBossInfo(BossHeadBaseBossType type, const Ref<BossInfo>& bossInfo, int bossId) {
    // Cleared first, since only ShowPassiveSkills raises it. Otherwise a normal or unowned manager
    // would keep the skills of the one shown before.
    SetSkillNumCtr(0);
    SetBossType(type);
    if (type == BossHeadBaseBossType::Super) SetSuperBossInfo(bossId);
    if (type == BossHeadBaseBossType::Normal) SetNormalBossInfo(bossInfo);
}

void BossHeadBase::SetBossType(BossHeadBaseBossType type) {
    bossTypeCtr->SetPage(int(type));
    // The other two kinds get their face and colour from their own methods, so only an empty head
    // is reset here.
    if (type != BossHeadBaseBossType::Nothing) return;
    colorCtr->SetPage(0);
    UICommonFunc::SetBossHeadUrl(this, 0);
}

void BossHeadBase::SetNormalBossInfo(const Ref<BossInfo>& bossInfo) {
    bossTypeCtr->SetPage(int(BossHeadBaseBossType::Normal));
    // The cast isn't checked, so the caller must pass a normal manager. Null is allowed and gives
    // role 0 and the first colour.
    auto boss = std::static_pointer_cast<NormalBossInfo>(bossInfo);
    UICommonFunc::SetBossHeadUrl(this, boss ? boss->roleId : 0);
    colorCtr->SetPage(boss ? boss->level - 1 : 0);
}

void BossHeadBase::SetSuperBossInfo(int bossId) {
    bossTypeCtr->SetPage(int(BossHeadBaseBossType::Super));
    colorCtr->SetPage("orange");
    auto* row = DataCache::Find<TableSuperBoss>(bossId);
    if (!row) return;
    UICommonFunc::SetBossHeadUrl(this, row->RoleId);
    auto owned = SuperManagers().GetSuperBoss(bossId);
    // A manager who isn't owned is shown at level 1 and, by the test further down, without passive
    // skills.
    levelText->SetText(std::to_string(owned ? owned->level : 1));
    typeCtr->SetPage(row->AreaType - 1);
    if (owned) ShowPassiveSkills(*row, owned->star);
}

// Finds the highest count whose skills exist and whose star limit is reached. With limits of 1, 3
// and 5 and all three skills present, 4 stars give 2. If PassiveSkill_3 is 0, even 5 stars give 2.
void BossHeadBase::ShowPassiveSkills(const TableSuperBoss& row, int star) {
    int count = 0;
    if (row.PassiveSkill_2 && row.PassiveSkill_3 && star >= row.UnlockLimit_3) count = 3;
    else if (row.PassiveSkill_2 && star >= row.UnlockLimit_2) count = 2;
    else if (star >= row.UnlockLimit_1) count = 1;
    SetSkillNumCtr(count);
    const int ids[] = {row.PassiveSkill_1, row.PassiveSkill_2, row.PassiveSkill_3};
    // Skills fill the buttons from the left, and an id without a table row leaves its button's
    // icon and face as they were.
    for (int i = 0; i < count; i++)
        if (auto* skill = DataCache::Find<TableSkill>(ids[i])) {
            skills[i]->SetIcon(skill->SkillIcon);
            skills[i]->Need<UiImage>("face")->SetUrl(BossSkillComp::FaceOf(skill->EffectType));
        }
}

void BossHeadBase::PlaySkillAni(DirectorSkillIndex skill) { skills[int(skill)]->NeedTransition("getNewSkill")->Play(); }

// --- BossHead ---

void BossHead::OnBuilt() {
    bossCell = Need<BossHeadBase>("btn_boss");
    inAreaCtr = NeedController("in_area");
    mineIcon = Need<UiLoader>("mineIcon");
    floorBg = Need("floorBg");
    floorText = Need<UiText>("floorText");
    onClick.Add([this] { OnTouchBtn(); });
}

void BossHead::SetBoss(const Ref<BossInfo>& bossInfo, int currentTier) {
    if (!bossInfo) return;
    bossId = bossInfo->id;
    curTier = currentTier;
    auto* row = DataCache::Find<TableSuperBoss>(bossId);
    SetTouchable(row != nullptr);
    if (row) bossCell->SetBossInfo(BossHeadBaseBossType::Super, nullptr, bossId);
    else bossCell->SetBossInfo(BossHeadBaseBossType::Normal, bossInfo, 0);
    // Has to follow SetBossInfo, which may have raised the count for an owned super manager.
    bossCell->SetSkillNumCtr(0); // too small for them
    UpdateInAreaState(row);
}

void BossHead::SetNormalBoss(const Ref<BossInfo>& bossInfo) {
    SetTouchable(false);
    bossCell->SetBossInfo(BossHeadBaseBossType::Normal, bossInfo, 0);
    SetStateInArea(0);
}

void BossHead::UpdateInAreaState(const TableSuperBoss* row) {
    // Hidden first, so that each early return below leaves no mark from the manager shown before.
    SetStateInArea(0);
    auto* boss = row ? Calculation::I().GetSuperManagerInfo(bossId) : nullptr;
    if (!boss || boss->mineId <= 0) return;
    // Both mine and tier must match to count as the post in view: a manager on tier 3 of the
    // current mine is still marked when the card is for tier 2.
    if (boss->mineId == Calculation::I().currentMineId && boss->tier == curTier) return;
    SetStateInArea(1);
    auto* calc = Calculation::I().GetMineCalculator(boss->mineId);
    auto* mine = DataCache::Find<TableMine>(boss->mineId);
    bool mainland = calc && calc->mapType == MapType::Mainland;
    // A mainland mine is marked by the icon of its cash, others by their own icon. If no
    // calculator is found, the mine's own icon is used too.
    mineIcon->SetUrl(!mine ? "" : mainland ? CashIcon(mine->CashType) : mine->Icon);
    bool miner = row->AreaType == int(AreaType::Miner);
    NeedController("post")->SetPage(miner ? "tier" : "station"); // a mine has one elevator and one warehouse
    floorBg->SetVisible(miner);
    floorText->SetVisible(miner);
    floorText->SetKey("managers_tier", {std::to_string(boss->tier)});
}

void BossHead::OnTouchBtn() {
    if (DataCache::Find<TableSuperBoss>(bossId)) UIManager::I().ShowUI(UIId::SuperBossInfoPop, bossId);
}
