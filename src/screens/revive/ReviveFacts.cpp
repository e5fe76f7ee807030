/*
 * Answers questions about a mine's stars from the tables and the calculator, and opens the
 * matching window; nothing is kept between calls.
 */
#include "screens/revive/ReviveFacts.h"
#include "core/NumberFormatter.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <cmath>

double ReviveFacts::Factor(int mineId, int level) {
    auto first = MapLogic::GetReviveCfg(mineId, 0), row = MapLogic::GetReviveCfg(mineId, level);
    // With 300 at first and 1199 now, the quotient 3.997 becomes 4. A missing row, or a first
    // factor of 0, gives 0.
    return first && row && first->Factor > 0 ? std::round(row->Factor / first->Factor) : 0; // the table has rounded both
}

void ReviveFacts::Ask(int mineId) {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
    if (area) UIManager::I().ShowUI(area->reviveLevel < GameCfg::ReviveMaxLevel ? UIId::RevivePop : UIId::ReviveOff, mineId);
}

std::string ReviveFacts::Times(double factor) { return NumberFormatter::MinifyFormat(factor) + "x"; }

int ReviveFacts::BetterFromTier(int mineId) {
    auto* mine = Calculation::I().GetMineCalculator(mineId);
    if (!mine) return 0;
    double now = Factor(mineId, mine->level), gain = now > 0 ? Factor(mineId, mine->level + 1) / now : 1;
    double then = 0; // the elevator and the warehouse grow alike
    // Adds up the tiers, raised by gain, until they pass the present income. With gain 3, income
    // 70 and tiers of 10 and 20, the sums are 30 and 90: the second tier is the answer.
    for (auto& tier : mine->tiers) {
        then += tier.idleCashPerSecond * gain;
        if (then > mine->gainPerSecond) return tier.tierId;
    }
    return mine->tierCount;
}
