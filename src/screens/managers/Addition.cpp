/*
 * Shows a manager's skill value and, where a further level exists, what it adds. SetSkillInfo
 * picks between table defaults and the computed values of an owned manager, and writes cost skills
 * as reductions and the others as multipliers.
 */
#include "screens/managers/Addition.h"
#include "core/NumberFormatter.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "state/mines/MapRecords.h"
#include "ui/UIConfig.h"
#include <cstdio>

REGISTER_COMPONENT(Addition)

void Addition::OnBuilt() {
    iconGold = Need<UiLoader>("icon_gold");
    txtIncome = Need<UiText>("txt_income");
    txtExtra = Need<UiText>("txt_extra");
    maxCtr = NeedController("maxlevel");
}

void Addition::SetAdditionInfo(const std::string& income, const std::string& extra) {
    txtIncome->SetText(income);
    txtExtra->SetText(extra);
}

static std::string Plain(float value) { // 0.5, 2
    char text[32];
    std::snprintf(text, sizeof text, "%g", value);
    return text;
}

// Takes a share, not a percentage: 0.15 becomes "-15.00%".
static std::string Reduction(double share) {
    char text[32];
    std::snprintf(text, sizeof text, "-%.2f%%", share * 100);
    return text;
}

void Addition::SetSkillInfo(const TableSuperBoss& bossCfg, const SuperBossInfo* info) {
    auto* boss = info ? Calculation::I().GetSuperManagerInfo(info->id) : nullptr;
    // This covers both a missing info and a manager that Calculation doesn't know; each shows the
    // table's DefaultValue.
    if (!boss) {
        SetMaxState(1);
        auto* skill = DataCache::Find<TableSkill>(bossCfg.ActiveSkill);
        bool cost = skill && BossLogic::IsCostSkill(SkillEffectType(skill->EffectType));
        txtIncome->SetText(cost ? Reduction(bossCfg.DefaultValue) : Plain(bossCfg.DefaultValue) + "x");
        return;
    }
    const bool cost = BossLogic::IsCostSkill(boss->skillType);
    auto* step = BossLogic::GetStarCfg(info->id, boss->star);
    // A next step needs a star row and a level above 0 but below MaxLevel. At MaxLevel the extra
    // text is emptied and page 1 is shown.
    const bool next = step && info->level > 0 && info->level < bossCfg.MaxLevel;
    SetMaxState(next ? 0 : 1);
    // For a multiplier, a BassSkillAdd of 0.5 reads "+0.5"; for a cost skill, 0.05 reads "-5.00%".
    SetAdditionInfo(cost ? Reduction(boss->skillValue) : NumberFormatter::MinifyFormat(boss->skillValue) + "x",
                    !next  ? ""
                    : cost ? Reduction(step->BassSkillAdd)
                           : "+" + Plain(float(step->BassSkillAdd)));
}
