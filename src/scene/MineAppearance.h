#pragma once
#include "scene/appearance/LightingEffect.h"
#include "scene/appearance/SubAppearanceBackGround.h"
#include "scene/appearance/SubAppearanceBarrier.h"
#include "scene/appearance/SubAppearanceHouses.h"
#include "scene/appearance/SubAppearanceShaft.h"
#include "scene/appearance/SubAppearanceStone.h"
#include "scene/appearance/SubAppearanceTiers.h"
#include <optional>

class GameScene;

// Everything of the mine that doesn't work: sky, rock, rooms, shaft and houses.
class MineAppearance {
public:
    explicit MineAppearance(GameScene& scene) : scene(scene) {}

    void InitWithData(); // from GameQuick::Resource() and Sprites()
    void InitTiers(const std::vector<GameSceneEntityParam>& entities);
    void UpdateDepth(int depth); // a tier was opened
    void UpdateTierInfo(int tierId, const GameSceneEntityParam& info);
    void UpdateNewFloor(const GameSceneNewFloorParam& info);
    void UpdateBoostEffectState();                  // the warehouse's glow
    void ShowLighting(AreaType area, int tierId);   // a bolt from there to the warehouse
    void ShowWorkEffect(bool state);                // a carrier begins or ends to load at the elevator
    void AddToHeap() { parts->Houses.AddToHeap(); } // ore has come to the warehouse
    void Update(float dt);                          // every shown frame

private:
    struct Parts {
        Parts(GameScene& scene, const MapResource& resource, const MapResourceDecorateSprite& ores);
        SubAppearanceBackGround BackGround;
        SubAppearanceStone Stone;
        SubAppearanceBarrier Barrier;
        SubAppearanceTiers MineTier;
        SubAppearanceShaft Shaft;
        SubAppearanceHouses Houses;
        LightingEffectMgr Lighting;
    };
    void SetDepth(int depth);

    GameScene& scene;
    std::optional<Parts> parts; // once a mine was entered
    int preDepth = 0;
};
