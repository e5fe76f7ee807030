/*
 * Turns worn skins into multipliers: SetData hands each worn skin to SetSkinToArea, which keeps
 * one entry per area, and GetFactor adds up the entries that fit the asked effect and mine.
 */
#include "rules/SkinCalculator.h"
#include "core/constants/Effects.h"
#include "core/tables/SkinRows.h"
#include "state/growth/CompSkin.h"

void SkinCalculator::SetData(const CompSkin& skins) {
    for (auto& [area, id] : skins.useSkinDic)
        if (auto skin = skins.GetSkin(id)) SetSkinToArea(area, *skin);
}

void SkinCalculator::SetSkinToArea(AreaType area, const SkinInfo& skin) {
    auto cfg = DataCache::Find<TableSkin>(skin.id);
    auto level = cfg ? DataCache::GetTableData<TableSkinLevel>(
                           [&](auto& row) { return row.Level == skin.level && row.Quality == cfg->Quality; })
                     : nullptr;
    if (!level) return;
    auto& info = factor[area];
    info.id = skin.id;
    info.level = skin.level;
    info.workerFactor = {.skType = SkillEffectType::WorkerAbillity, .workType = area, .value = level->BuffValue};
    // The entry of an area is reused, so the map bonus of the skin before must be cleared.
    info.zoneFactor = {};
    // A negative ExtraMap means no bonus, 0 leaves the zone open, and above 0 it is the one planet
    // that counts.
    if (level->ExtraValue > 0 && cfg->ExtraMap >= 0) {
        info.zoneFactor = {.skType = SkillEffectType::MineWorth, .value = level->ExtraValue};
        if (cfg->ExtraMap > 0) info.zoneFactor.zoneType = SkillZoneType::SinglePlanet, info.zoneFactor.zoneId = cfg->ExtraMap;
    }
}

double SkinCalculator::GetFactor(SkillEffectType skType, const MineScope& mine) const {
    double sum = 0;
    for (auto& [area, info] : factor) {
        auto& part = skType == SkillEffectType::WorkerAbillity ? info.workerFactor : info.zoneFactor;
        if (part.skType == skType && part.CheckMatch(mine)) sum += part.value;
    }
    // Values 1.5 and 2 give 3.5; with no match the sum 0 becomes the neutral 1.
    return std::max(sum, 1.0);
}
