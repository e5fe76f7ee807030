#pragma once
#include "scene/MapResource.h"
#include "state/GameSceneParam.h"

class GameScene;

// Everything of the mine that doesn't work: sky, rock, rooms, shaft and houses.
class MineAppearance {
public:
    explicit MineAppearance(GameScene& scene) : scene(scene) {}

    void InitWithData() {}                                    // from GameQuick::Resource() and Sprites()
    void InitTiers(const std::vector<GameSceneEntityParam>& entities) {}
    void UpdateDepth(int depth) {}                            // a tier was opened
    void UpdateTierInfo(int tierId, const GameSceneEntityParam& info) {}
    void UpdateNewFloor(const GameSceneNewFloorParam& info) {}
    void UpdateBoostEffectState() {}                          // the warehouse's glow
    void ShowLighting(AreaType area, int tierId) {}           // a bolt from there to the warehouse
    void ShowWorkEffect(bool state) {}                        // a carrier begins or ends to load at the elevator
    void Update(float dt) {}                                  // every shown frame

private:
    GameScene& scene;
};
