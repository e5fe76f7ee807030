/*
 * Keeps an entry for each research of the table and adds up the values of those that match an
 * effect and a mine. SetData rebuilds the entries at level 0 and then applies the player's levels
 * through UpdateRearchInfo. Both maps hold positions in the vector, so its order must not change
 * in between.
 */
#include "rules/ResearchCalculator.h"
#include "core/tables/ResearchRows.h"
#include "state/growth/CompResearch.h"

void ResearchCalculator::SetData(const std::vector<Ref<ResearchInfo>>& researchList) {
    researches.clear(), byId.clear(), byType.clear();
    for (auto& row : DataCache::GetTable<TableResearch>()) {
        ResearchCalcInfo info;
        info.skType = SkillEffectType(row.skillType);
        info.zoneType = SkillZoneType(row.zoneType);
        info.zoneId = row.zoneId;
        info.workType = AreaType(row.workType);
        info.researchId = row.researchId;
        info.cfg = &row;
        // The first row of an id wins. The position is taken before the entry is appended, so a
        // duplicate must be skipped here.
        if (!byId.emplace(row.researchId, researches.size()).second) continue;
        byType[row.skillType].push_back(researches.size());
        researches.push_back(info);
    }
    for (auto& info : researchList) UpdateRearchInfo(*info);
}

void ResearchCalculator::UpdateRearchInfo(const ResearchInfo& info) {
    auto found = byId.find(info.id);
    if (found == byId.end()) return;
    auto& research = researches[found->second];
    research.level = std::max(info.level, 0);
    if (info.level >= 1) research.value = CalcLevelValue(*research.cfg, info.level);
}

// Level and value are cleared together, because GetFactor adds values without looking at levels.
void ResearchCalculator::ResetResearchLine(int costType) {
    for (auto& research : researches)
        if (costType <= 0 || research.cfg->costType == costType) research.level = 0, research.value = 0;
}

// The table's value is that of level 1, and each further level adds a step. With value 1 and steps
// 0.5 and 0.25, level 4 gives 1 + 0.5 + 0.25 + 0.25 = 2.
double ResearchCalculator::CalcLevelValue(const TableResearch& cfg, int lv) {
    auto& steps = cfg.increase;
    if (steps.empty()) return cfg.value;
    if (steps.size() == 1) return cfg.value + double(steps[0] * float(lv - 1));
    double value = cfg.value;
    for (size_t i = 0; int(i) < lv - 1; i++) value += double(steps[std::min(i, steps.size() - 1)]); // the last repeats
    return value;
}

double ResearchCalculator::GetFactor(SkillEffectType skType, const MineScope& mine) const {
    double sum = 0;
    if (auto found = byType.find(int(skType)); found != byType.end())
        for (size_t i : found->second)
            if (researches[i].CheckMatch(mine)) sum += researches[i].value;
    return sum;
}

// The pointer leads into the vector and is void after the next SetData.
const ResearchCalcInfo* ResearchCalculator::GetResearchData(int id) const {
    auto found = byId.find(id);
    return found == byId.end() ? nullptr : &researches[found->second];
}
