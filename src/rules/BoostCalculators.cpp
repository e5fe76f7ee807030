/*
 * Works out multipliers and times from three sources: the boost items in use, the finished
 * research and the completed exhibits. The first two calculators keep their results as fields,
 * which stay as they are until SetData or ResetFactors is called again; the exhibits are counted
 * afresh at each question.
 */
#include "rules/BoostCalculators.h"
#include "core/constants/Effects.h"
#include "core/tables/ExhibitRows.h"
#include "rules/BoostLogic.h"
#include "rules/CalcUtil.h"
#include "rules/ResearchCalculator.h"
#include "rules/RoundTime.h"
#include "state/goods/CompBag.h"
#include "state/growth/CompExhibits.h"
#include "state/save/LocalData.h"

// Starts from the defaults, because the factors are summed: items of 2 and 3 give 5, and a second
// call must not add to the first. An item that works for All enters both sums.
void StrengthCalculator::SetData(const std::vector<Ref<UsingBoostInfo>>& usingItems) {
    *this = {};
    for (auto& boost : usingItems) {
        auto add = [&](double& factor, DateTime& end) {
            factor += boost->boostTimes;
            // Permanent items leave the end alone, so with nothing else running it stays at the
            // maximum.
            if (!boost->isPermanent) end = std::min(end, BoostLogic::EndTime(boost->startTime, boost->timeLast));
        };
        if (BoostLogic::Works(*boost, BoostEffectType::Online)) add(onlineFactor, onlineEndTime);
        if (BoostLogic::Works(*boost, BoostEffectType::Offline)) add(offlineFactor, offlineEndTime);
    }
}

void AdBoostCalculator::ResetFactors(const ResearchCalculator& research) {
    // Research gives only the increase: a factor of 0.5 makes 1.5 times the base value, and 0
    // leaves the base as it is.
    auto raised = [&](SkillEffectType type) { return research.GetFactor(type) + 1; };
    adBoostTimes = CalcUtil::AdWatchIncreaseFactor * raised(SkillEffectType::ADImproveTimes);
    adIdleBoostTimes = CalcUtil::IdleRewardAdsFactor * raised(SkillEffectType::ADIdleImproveTimes);
    adWatchSingleTime = RoundTime(raised(SkillEffectType::ADTimeSingle) * CalcUtil::AdWatchBoostDuration);
    adWatchMaxTime = RoundTime(raised(SkillEffectType::ADTimeMax) * CalcUtil::AdWatchBoostMaxDuration);
}

double ExhibitsCalculator::GetFactorInMap(int cashType) const {
    double sum = 0;
    auto& exhibits = LocalData::GetComp<CompExhibits>();
    for (auto& row : DataCache::GetTable<TableExhibits>())
        if (row.IconType == cashType && int(exhibits.GetAllCollage(row.ExhibitionID).size()) >= row.CollageNum)
            sum += row.Property;
    return sum;
}
