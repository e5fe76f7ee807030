#pragma once
#include "core/Singleton.h"
#include "state/mines/MapRecords.h"
#include "state/news/GameSceneParam.h"
#include <optional>

// Builds the scene's parameters from the player's state, the tables and the calculation.
class GameParamTransform : public QSingleton<GameParamTransform> {
public:
    std::optional<GameSceneParam> PrepareForGameScene(int mineId); // nothing for a mine that isn't open
    GameSceneEntityParam TransformElementToGameScene(int mineId, const AreaTierInfo& info);
    GameSceneNewFloorParam TransformNewFloorToGameScene(const AreaInfo& area);
    // `area` is None for super managers: their own kind of work counts.
    GameSceneManagerParam TransformManagerToGameScene(AreaType area, const BossInfo& info);
    GameSceneSkinParam TransformSkinToGameScene(AreaType area);
};
