#pragma once
#include "engine/gfx/Types.h"
#include "rules/CalcUtil.h"

// Places, layers and timings of the mine scene. World units are 100 design pixels, y grows upwards, x 0 is the
// middle of the screen; nodes use design pixels with y downwards. ToNode() turns a place in the world into a node's;
// who needs a single length or height multiplies it by 100 or 0.01f.
struct MineUtils {
    static Vec2 ToNode(float x, float y) { return {x * 100, -y * 100}; }

    // Seconds
    static constexpr double SyncInterval = 1;       // between two reports of changed stores
    static constexpr float FastMoveTime = 0.1f;     // a camera move to the top or to a tier
    static constexpr double WorkerOffsetTime = 0.1; // the workers of a station set off one after another
    static constexpr float WorkerBubbleTime = 2;
    static constexpr float WorkerBubbleInterval[] = {4, 8}; // pause between two bubbles
    static constexpr double NormalBubbleSplit = 50;         // stronger boosts make merrier bubbles

    // Layers: what stands higher is drawn later, see GameScene::Layer().
    static constexpr int Z_BACKGROUND = 1, Z_STONE = 50, Z_BARRIER = 100, Z_MINETIRE = 200, Z_ELEVATOR = 2000, Z_WAREHOUSE = 2000,
                         Z_TOP = 5000;
    static constexpr int Z_TIER_DELTA = 50, Z_TIER_ENTITY_MAX = 40;
    static constexpr int Z_ELEVATOR_WORKER = 5, Z_ELEVATOR_HOUSE = 20, Z_ELEVATOR_MANAGER = 30, Z_ELEVATOR_LIGHT = 50;
    static constexpr int Z_WAREHOUSE_HOUSE = 5, Z_WAREHOUSE_WORKER = 30, Z_WAREHOUSE_MANAGER = 30;
    // Of something in a tier: each tier lies in front of the one below it.
    static constexpr int TierLayer(int tierId, int offset) {
        return Z_TIER_DELTA * (CalcUtil::MaxCorridorCount + 1 - tierId) + Z_MINETIRE + offset;
    }

    // The mine, in design pixels
    static constexpr int SkyHeight = 675;                                       // above the ground line
    static constexpr int AllBottom = 80;                                        // below the deepest tier
    static inline int SkyHeightScaled = SkyHeight, AllBottomScaled = AllBottom; // more on tall screens
    static constexpr int MineTierHeight = 255;
    static constexpr int MineTierRoomY = 100; // floor of the room above the tier's bottom
    static constexpr int ElevatorOffset = 50;
    static constexpr float GroundStartHeight =
        (MineTierHeight * (CalcUtil::MaxCorridorCount + 1) + ElevatorOffset) * 0.01f; // world
    // World y of the bottom of a tier; index 0 is the first tier, -1 gives that one's top.
    static constexpr float MineTierY(int index) { return MineTierHeight * (CalcUtil::MaxCorridorCount - index - 1) * 0.01f; }
    static constexpr float MineTierMiddle = MineTierHeight / 2 * 0.01f; // world, above the bottom

    static constexpr int WorkerWidth = 80, WorkerOffset = 5;              // between workers of one station
    static constexpr int MinerIdlePos = 230;                              // from the shaft's left edge
    static constexpr int MineStoneWidth = 180, MineStoneChangeWidth = 80; // the rock face at level 0, and what levels take off it
    static constexpr int TierManagerPos[] = {140, -9}, TierBgPos[] = {0, -4}, TierStairPos[] = {30, -4}, TierBoxPos[] = {42, -9},
                         TierStageOffset[] = {0, 42};

    static constexpr int ElevatorWidth = 188, ElevatorFloorHeight = 40;
    static constexpr float ElevatorStoneMinPercent = 0.35f; // the smallest pile that a loaded car shows
    static constexpr int ElevatorManagerPos[] = {ElevatorWidth / 2 - 1, 20}, ElevatorLightPos[] = {-8, -20};

    static constexpr int WarehouseWorkerPosY = 0, WarehouseWorkerIdlePos = 520, WarehouseWorkerLoadPos = 260;
    static constexpr int WarehouseManagerPos[] = {660, 20}, WarehouseEffectOffset[] = {0, 5};

    // Trails behind fast workers: how many at most, and frames between two.
    static constexpr int MaxMinerTrial = 10, MaxWarehouseTrial = 20, MaxElevatorTrial = 60;
    static constexpr int MinerTrialFrame = 3, WarehouseTrialFrame = 3, ElevatorTrialFrame = 1;

    static constexpr const char* DecorateCfgPath = "game/data/decorate/decorate";
    static constexpr const char* TierBaseResCfgPath = "game/data/common/tier1";
    static constexpr const char* ShaftResCfgPath = "game/data/common/shaft1";
    static constexpr const char* HouseResCfgPath = "game/data/common/house1";
    static constexpr const char* StageNumberPath = "game/number/";
    static constexpr const char* CommonColorBg = "game/common/color";
    static constexpr const char* WorkerProgressBar = "game/common/progress";
    static constexpr const char* WorkerProgressBarBg = "game/common/progressBg";
    static constexpr const char* ElevatorStoneMask = "game/common/mask";
    static constexpr const char* EffUnlockBarrier2 = "ani/unlockBarrier/unlock_barrier";
    static constexpr const char* EffUnlockBarrier = "game/effect/unlock_mine/unlock_mine";
    static constexpr const char* Eff_E2W = "game/effect/kuang_etw/kuang_etw";
    static constexpr const char* Eff_W2W = "game/effect/kuang_wtw/kuang_wtw";
    static constexpr const char* Eff_M2E = "game/effect/kuang_mte/kuang_mte";
    static constexpr const char* Eff_Miner = "game/effect/tu/tu";
    static constexpr const char* Eff_Bubble = "game/effect/bubble/expression";
    static constexpr const char* Creature = "ani/creature";
    static constexpr float FirstDenPos[] = {71, 118}; // below the middle of the ground line
    static constexpr const char* Eff_StoneLight = "game/effect/light_point/light_point";
    static constexpr const char* Eff_ItemBoost = "game/effect/item/item";
    static constexpr const char* Eff_Elevator = "game/effect/elevator/elevator_effect";
    static constexpr const char* Eff_Ele_Light = "game/effect/elevator_light/elevator_light";

    static const char* GetColorInRate(double rate); // of the warehouse's glow, "#rrggbb", by the strength of the boosts
};
