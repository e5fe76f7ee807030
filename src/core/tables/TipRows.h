#pragma once
#include "core/tables/DataCache.h"

// The side buttons' tips.

struct TableTip {
    int Id = 0;
    int TipType = 0;
    int Disapper = 0; // above 0: gone once touched
    bool Show = false;
    std::string Desc;
    std::string Icon;
    int OpenType = 0; // TipOpenMode
    int SystemId = 0;
    int MineId = 0;
    int Tier = 0;
    bool ReviveOpen = false; // raised again after a revive
    int MapType = 0;
    FIELDS(TableTip, Id, TipType, Disapper, Show, Desc, Icon, OpenType, SystemId, MineId, Tier, ReviveOpen, MapType)
};
