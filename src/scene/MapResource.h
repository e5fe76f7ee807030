#pragma once
#include "core/Record.h"

// The scenery records that the art brings along, as JSON under assets/game/data. Pictures are sprite names.

struct MapResourceBarrier {
    std::string Bg, Stone, SideUp, SideBottom;
    FIELDS(MapResourceBarrier, Bg, Stone, SideUp, SideBottom)
};

// What a mine looks like; all mines of a map share it.
struct MapResource {
    std::string World; // folder of the sprites named "world/..."
    std::string BackGround, FirstGround, Strata, Top, FloorLight, StoneBg, StoneLight;
    std::vector<std::string> SkyLife;          // skeletons that move in the sky
    std::vector<std::string> BackGroundColors; // "#rrggbb", from the top down
    std::vector<MapResourceBarrier> Barriers;  // five
    FIELDS(MapResource, World, BackGround, FirstGround, Strata, Top, FloorLight, StoneBg, StoneLight, SkyLife, BackGroundColors,
           Barriers)
};

// A mine's ore, as it lies in the rock and as the workers carry it.
struct MapResourceDecorateSprite {
    static constexpr int Den = 4;            // the one of them that a creature lives in
    std::vector<std::string> DecorateSprite; // six
    std::string MinnerStone, WarehouseStone; // in a miner's basket, in a carrier's barrow
    std::string EffM2E, EffE2W, EffW2W;      // falling pieces
    std::string ElevatorMask;                // the pile in the car
    std::string Own;                         // begins the names of pictures that take the place of its world's
    FIELDS(MapResourceDecorateSprite, DecorateSprite, MinnerStone, WarehouseStone, EffM2E, EffE2W, EffW2W, ElevatorMask, Own)
};

// Reads such a record; an empty one when there is none.
template <class T> T LoadSceneryRecord(const std::string& path);
