#pragma once
#include "scene/MapResource.h"

// The scenery records that all mines share. Positions and offsets are design pixels unless said otherwise.

struct MapResourceTierBase {
    std::string Floor, Stair;
    std::vector<int> FloorLightOffset;
    std::vector<std::string> Bg, Box; // by the tier's big upgrades
    FIELDS(MapResourceTierBase, Floor, Stair, FloorLightOffset, Bg, Box)
};

struct MapResourceHouse {
    std::string LeftHouse, RightHouse; // of the elevator, of the warehouse
    std::vector<int> LeftHouseOffset, RightHouseOffset;
    FIELDS(MapResourceHouse, LeftHouse, LeftHouseOffset, RightHouse, RightHouseOffset)
};

struct MapResourceShaft {
    std::string Top, End, Mid; // head, foot, one tier
    FIELDS(MapResourceShaft, Top, End, Mid)
};

struct MapDecorateInfo {
    int Type = 0;                // place in MapResourceDecorateSprite::DecorateSprite
    std::vector<float> Position; // world units from the lower left corner of its group
    std::vector<float> Scale;
    std::vector<float> Rotation; // degrees, counterclockwise; the third counts
    FIELDS(MapDecorateInfo, Type, Position, Scale, Rotation)
};

struct MapDecorateDetail {
    std::vector<MapDecorateInfo> DecorateList;
    FIELDS(MapDecorateDetail, DecorateList)
};

// Where stones lie.
struct MapResourceDecorate {
    std::vector<MapDecorateDetail> BlockDecorate; // in the undug rock, one for five tiers
    std::vector<MapDecorateDetail> TierDecorate;  // on each tier's rock face
    FIELDS(MapResourceDecorate, BlockDecorate, TierDecorate)
};

// All of them, read once.
struct SceneryRecords {
    MapResourceTierBase TierBase;
    MapResourceHouse House;
    MapResourceShaft Shaft;
    MapResourceDecorate Decorate;

    static const SceneryRecords& I();
};
