#pragma once
#include "core/Record.h"
#include "rules/CalcFactor.h"
#include <unordered_map>

struct ResearchInfo;
struct TableResearch;

struct ResearchCalcInfo : CalcFactor {
    int researchId = 0;
    int level = 0; // 0: not researched
    const TableResearch* cfg = nullptr;
};

// What the researches add to incomes and take off prices.
class ResearchCalculator {
public:
    void SetData(const std::vector<Ref<ResearchInfo>>& researchList);
    void UpdateRearchInfo(const ResearchInfo& info);
    void ResetResearchLine(int costType); // 0 or less: all
    static double CalcLevelValue(const TableResearch& cfg, int lv);

    // Sum of the researches of that effect that hold there.
    double GetFactor(SkillEffectType skType, const MineScope& mine = {}) const;
    const ResearchCalcInfo* GetResearchData(int id) const;

private:
    std::vector<ResearchCalcInfo> researches; // in table order
    std::unordered_map<int, size_t> byId;
    std::unordered_map<int, std::vector<size_t>> byType;
};
