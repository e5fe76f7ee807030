/*
 * Plain config rows for research and for buying its points, without any logic. Research rows form
 * a tree, as parentId points to the researchId of another row. Each FIELDS list repeats the
 * members of its struct, so a field added or renamed must change in both places.
 */
#pragma once
#include "core/tables/DataCache.h"

// Research and the flasks that pay for it.

struct TableResearch {
    int researchId = 0;
    int parentId = 0; // 0: root
    LocalText skillDescribe;
    int skillType = 0; // SkillEffectType
    int zoneType = 0;  // SkillZoneType
    int zoneId = 0;
    int workType = 0;
    double value = 0;
    std::vector<float> increase; // per level
    int costType = 0;
    int costNumType = 0; // times the usual points
    std::string Icon;
    FIELDS(TableResearch, researchId, parentId, skillDescribe, skillType, zoneType, zoneId, workType, value, increase, costType,
           costNumType, Icon)
};

struct TableShopResearchPoint {
    int Id = 0;
    int ItemId = 0;
    int ResearchType = 0;
    int Point = 0;
    int CostCashType = 0;
    double CostCash = 0;
    int CostSuperCash = 0;
    FIELDS(TableShopResearchPoint, Id, ItemId, ResearchType, Point, CostCashType, CostCash, CostSuperCash)
};

struct TableShopResearchPointCalc {
    int Interval = 0;
    double Ratio = 0;
    FIELDS(TableShopResearchPointCalc, Interval, Ratio)
};
