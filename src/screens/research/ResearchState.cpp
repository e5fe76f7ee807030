/*
 * Tells from the study table and the save how far a study has come and what its next step costs.
 * The constructor settles all of it, so a ResearchState is a snapshot. StudiesToPay builds one for
 * each row.
 */
#include "screens/research/ResearchState.h"
#include "core/constants/Cash.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompResearch.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/WindowParams.h"

// ReseachPointGold gives 1, the first tree, and the number after it 2; one below gives 0, and that
// is None.
ResearchPageType TreeOf(int flasks) {
    const int page = flasks - int(CashType::ReseachPointGold) + 1;
    return page >= 1 && page <= int(ResearchPageType::Pink) ? ResearchPageType(page) : ResearchPageType::None;
}

bool PlanetIsOpen(int flasks) {
    auto* planet = MapLogic::GetMapCfgByResearchPoint(flasks);
    return !planet || LocalData::GetComp<CompMap>().CheckMapOpen(planet->MapId);
}

ResearchState::ResearchState(int researchId) : cfg(DataCache::Find<TableResearch>(researchId)) {
    if (!cfg) return;
    auto& studies = LocalData::GetComp<CompResearch>();
    if (auto info = studies.GetResearchInfo(researchId)) {
        level = info->level;
        type = level < CalcUtil::MaxSkillLevel ? ResearchStateType::Unlocked : ResearchStateType::MaxLevel;
        if (type == ResearchStateType::Unlocked) price = CalcUtil::GetSkillPointCost(cfg->costNumType, level);
    } else if (studies.IsNext(*cfg)) {
        type = ResearchStateType::Can;
        price = CalcUtil::UnlockSkillPointCost;
    }
}

// An unknown study keeps price 0, so the price must be checked first: that keeps cfg from being
// read while it is null.
bool ResearchState::Affordable() const { return price > 0 && LocalData::GetComp<CompCash>().CheckEnough(cfg->costType, price); }

std::vector<const TableResearch*> StudiesToPay() {
    return DataCache::GetTableDataList<TableResearch>([](auto& study) { return ResearchState(study.researchId).Affordable(); });
}
