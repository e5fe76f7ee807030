#include "screens/managers/SkillInfoNode.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "screens/managers/BossSkillComp.h"
#include "state/mines/SuperManagers.h"
#include "ui/UIManager.h"
#include <algorithm>

REGISTER_COMPONENT(SkillInfoNode)
REGISTER_ITEM("mainland", "PassiveSkill", SkillInfoNode)

void SkillInfoNode::OnBuilt() {
    stateLock = NeedController("state");
    stateOnClick = NeedController("onclick");
    txtNext = Need<UiText>("txt_next");
    txtLock = Need<UiText>("txt_lock");
    iconSkill = Need<UiLoader>("icon_skill");
    Need<UiButton>("btn_tip")->onClick.Add([this] { OnClickSkill(); });
}

void SkillInfoNode::SetSkill(int superBossId, int skillId, bool passive) {
    skillCfg = DataCache::Find<TableSkill>(skillId);
    auto* boss = DataCache::Find<TableSuperBoss>(superBossId);
    SetVisible(skillCfg && boss);
    if (!skillCfg || !boss) return;
    iconSkill->SetUrl(skillCfg->SkillIcon);
    Need<UiImage>("face")->SetUrl(BossSkillComp::FaceOf(skillCfg->EffectType));
    txtNext->SetText("");
    txtLock->SetText("");
    if (passive) ShowPassive(*boss, skillId);
    else ShowActive(*boss);
}

std::string SkillInfoNode::Value(double value) const {
    return BossSkillComp::ValueOf(SkillEffectType(skillCfg->EffectType), value);
}

// Not of a guest who has left: the rules still know him.
static const SuperManagerCalcInfo* hired(int id) {
    return SuperManagers().CheckHasSuperBoss(id) ? Calculation::I().GetSuperManagerInfo(id) : nullptr;
}

void SkillInfoNode::ShowActive(const TableSuperBoss& boss) {
    auto* owned = hired(boss.Id);
    SetTitleKey(skillCfg->SkillDesc, {Value(owned ? owned->skillValue : boss.DefaultValue)});
    txtNext->SetKey("10_supervisor_OverViewUI_effect", {NumberFormatter::ConvertTimeToString(skillCfg->Duration)});
    stateLock->SetPage("won");
    stateOnClick->SetPage("none");
}

void SkillInfoNode::ShowPassive(const TableSuperBoss& boss, int skillId) {
    const auto slots = BossLogic::PassiveSkills(boss);
    auto slot = std::ranges::find(slots, skillId, &PassiveSkill::id);
    if (slot == slots.end()) return SetVisible(false);
    auto* owned = hired(boss.Id);
    const int star = owned ? owned->star : 0;
    const bool won = owned && star >= slot->star;
    auto* now = BossLogic::GetStarCfg(boss.Id, won ? star : slot->star);
    auto* next = won ? BossLogic::GetStarCfg(boss.Id, star + 1) : nullptr;
    if (now) SetTitleKey(skillCfg->SkillDesc, {Value(now->*slot->value)});
    if (next) {
        std::string value = Value(next->*slot->value);
        txtNext->SetText(value.back() == 'x' ? value : "-" + value + "%");
    }
    if (!won && now) txtLock->SetKey("11_mainland_DirectorInfo_lockSkill", {std::to_string(now->Level)});
    NeedController("growth")->SetPage(won && !next ? "done" : "more");
    stateLock->SetPage(won ? "won" : "locked");
    stateOnClick->SetPage(won ? "tells" : "none");
}

void SkillInfoNode::OnClickSkill() {
    if (!skillCfg || !stateOnClick->Shows("tells")) return;
    UIManager::I().ShowTip(QLocalization::Local(skillCfg->SkillTip.empty() ? skillCfg->SkillDesc : skillCfg->SkillTip));
}
