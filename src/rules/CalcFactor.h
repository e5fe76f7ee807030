#pragma once
#include "core/constants/Enums.h"

// Where a bonus works: everywhere, on the normal maps, on the mainland (one difficulty or all), on one map, in one mine.
enum class SkillZoneType { NoLimit = 0, NormalPlanet = 1, ManagerLand = 2, SinglePlanet = 3, SingleMine = 4 };

// Who asks for a bonus. The defaults ask for those that belong to no particular mine.
struct MineScope {
    MapType mapType = MapType::None;
    int mapId = 0;
    int mineId = 0;
    AreaType workType = AreaType::None;
    int mineDifficult = 0;

    MineScope forWorkers(AreaType type) const {
        auto scope = *this;
        scope.workType = type;
        return scope;
    }
};

// A bonus of a research or a skin.
struct CalcFactor {
    SkillEffectType skType = NoEffect; // None: off
    SkillZoneType zoneType = SkillZoneType::NoLimit;
    int zoneId = 0;
    AreaType workType = AreaType::None; // None: all workers
    double value = 0;

    bool CheckMatch(const MineScope& mine) const {
        if (skType == NoEffect || !(value > 0)) return false;
        if (int(workType) > 0 && workType != mine.workType) return false;
        switch (zoneType) {
        case SkillZoneType::NormalPlanet: return mine.mapType == MapType::None || mine.mapType == MapType::Normal;
        case SkillZoneType::ManagerLand:
            return (mine.mapType == MapType::None || mine.mapType == MapType::Mainland) &&
                   (zoneId <= 0 || zoneId == mine.mineDifficult);
        case SkillZoneType::SinglePlanet: return mine.mapId == zoneId;
        case SkillZoneType::SingleMine: return mine.mineId == zoneId;
        default: return true;
        }
    }
};
