#pragma once
#include "state/mines/MapRecords.h"

struct CompMap;

// The income boost that a mine gets for a watched video. Null areas are ignored.
struct MineAdsLogic {
    static DateTime EndTime(const AreaInfo& area);           // the minimum date: none runs
    static double CalcAdBoostLeftTime(const AreaInfo& area); // below 0: ran out, not yet switched off
    // What one more video adds. Less than some minutes isn't worth a film: then it is 0, and none is offered.
    static double NextGain(const AreaInfo& area);
    static bool LastsToTheEnd(const AreaInfo& area); // of its mine, which closes with the fair
    static void AddAdBoostTime(const Ref<AreaInfo>& areaInfo);
    static void UpdateMineAdBoostTime(const Ref<AreaInfo>& areaInfo);                      // switches it off when it has run out
    static void UpdateAdBoostTime(const CompMap& map);                                     // in all mines
    static void UpdateAdsOnTargetTime(const Ref<AreaInfo>& areaInfo, DateTime targetTime); // ran out by then
    static void CorrectAllMinesAdBoostTime(const CompMap& map);                            // after the clock was changed
};
