#pragma once
#include "state/mines/MapRecords.h"

struct CompMap;

// One subject of the mines' operations. The data of all lies in CompMap, which the save holds; a part is made where it is
// needed: `Mainland().GetAllStar()`.
struct MapPart {
    MapPart(); // the player's own mines
    explicit MapPart(CompMap& map) : map(map) {}

protected:
    CompMap& map;
};
