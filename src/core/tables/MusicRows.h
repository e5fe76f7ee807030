#pragma once
#include "core/tables/DataCache.h"

// Music and sounds.

struct TableMusic {
    int MusicID = 0;
    int Type = 0;         // MusicType
    bool Recycle = false; // loops
    std::string Res;
    std::string Desc;
    bool Effect = false; // played only when true
    FIELDS(TableMusic, MusicID, Type, Recycle, Res, Desc, Effect)
};
