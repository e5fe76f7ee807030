/*
 * Runs the timed income boost of a mine on three fields of its area: a flag, a start and a length
 * in seconds. The time left is worked out from the clock at each question, so a boost that has run
 * out keeps its flag until an update function clears it. Where the mine closes at a set time, that
 * time also limits what a video can add.
 */
#include "rules/MineAdsLogic.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/OfferLogic.h"
#include "state/events/CompActivity.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <limits>

static void refresh(const AreaInfo& area) {
    if (area.mineId == Calculation::I().currentMineId) Calculation::I().UpdateCurrentMine(-1);
}

// Clears and saves the area but tells the calculation nothing; callers that need it call refresh
// afterwards, so that it reads the cleared flag.
static void switchOff(AreaInfo& area) {
    area.adBoostAble = false;
    area.adBoostTimeLast = 0;
    area.adBoostStartTime = DateTime::min();
    LocalData::Save();
}

DateTime MineAdsLogic::EndTime(const AreaInfo& area) {
    return area.adBoostAble ? BoostLogic::EndTime(area.adBoostStartTime, area.adBoostTimeLast) : DateTime::min();
}

double MineAdsLogic::CalcAdBoostLeftTime(const AreaInfo& area) { return area.adBoostAble ? EndTime(area) - DateTime::now() : 0; }

// Seconds until the mine closes, if it does.
static double openFor(const AreaInfo& area) {
    const bool isAtFair = MapLogic::GetMapType(area.mineId) == MapType::Activity;
    // The largest double stands for a mine that never closes, so it loses in every std::min with a
    // real limit.
    return isAtFair ? LocalData::GetComp<CompActivity>().OpenUntil() - DateTime::now() : std::numeric_limits<double>::max();
}

bool MineAdsLogic::LastsToTheEnd(const AreaInfo& area) {
    return openFor(area) - std::max(0.0, CalcAdBoostLeftTime(area)) < OfferLogic::LeastSeconds;
}

double MineAdsLogic::NextGain(const AreaInfo& area) {
    constexpr double LeastGain = 600;
    auto& calculation = Calculation::I();
    const double left = std::max(0.0, CalcAdBoostLeftTime(area)), room = calculation.AdWatchMaxTime() - left;
    // With a maximum of 7200 seconds and 6900 left, room is 300 and the answer 0. With 6000 left
    // and 1800 per video it is 1200, unless the mine closes sooner.
    if (room < LeastGain || LastsToTheEnd(area)) return 0;
    return std::min({room, openFor(area) - left, calculation.AdWatchSingleTime()});
}

void MineAdsLogic::AddAdBoostTime(const Ref<AreaInfo>& areaInfo) {
    if (!areaInfo) return;
    auto& area = *areaInfo;
    auto& calculation = Calculation::I();
    const double longest = std::min(calculation.AdWatchMaxTime(), openFor(area));
    if (longest <= 0) return; // it closed during the film
    if (CalcAdBoostLeftTime(area) <= 0) {
        area.adBoostAble = true;
        area.adBoostTimeLast = std::min(calculation.AdWatchSingleTime(), longest);
        area.adBoostStartTime = DateTime::now();
    } else {
        // A running boost keeps its start and only grows longer. If more than the longest would
        // then be left, it starts anew from now with exactly that length.
        area.adBoostTimeLast += calculation.AdWatchSingleTime();
        if (CalcAdBoostLeftTime(area) > longest) {
            area.adBoostStartTime = DateTime::now();
            area.adBoostTimeLast = longest;
        }
    }
    refresh(area);
}

void MineAdsLogic::UpdateMineAdBoostTime(const Ref<AreaInfo>& areaInfo) {
    if (!areaInfo || !areaInfo->adBoostAble || CalcAdBoostLeftTime(*areaInfo) > 0) return;
    switchOff(*areaInfo);
    refresh(*areaInfo);
}

void MineAdsLogic::UpdateAdBoostTime(const CompMap& map) {
    for (auto& area : map.AllAreas()) UpdateMineAdBoostTime(area);
}

void MineAdsLogic::UpdateAdsOnTargetTime(const Ref<AreaInfo>& areaInfo, DateTime targetTime) {
    if (!areaInfo || !areaInfo->adBoostAble) return;
    // Measured against the given time instead of the clock; a boost that ends exactly then stays
    // on.
    if (areaInfo->adBoostStartTime.addSeconds(areaInfo->adBoostTimeLast) >= targetTime) return;
    switchOff(*areaInfo);
    refresh(*areaInfo);
}

void MineAdsLogic::CorrectAllMinesAdBoostTime(const CompMap& map) {
    double max = Calculation::I().AdWatchMaxTime();
    auto now = DateTime::now();
    for (auto& area : map.AllAreas()) {
        if (!area->adBoostAble) continue;
        double left = CalcAdBoostLeftTime(*area);
        // A clock set back makes the time left too long: 9000 seconds with a maximum of 7200
        // become 7200 from now.
        if (left > max) area->adBoostTimeLast = max, area->adBoostStartTime = now;
        else if (left <= 0) switchOff(*area); // the calculation hears of the clock change afterwards
    }
}
