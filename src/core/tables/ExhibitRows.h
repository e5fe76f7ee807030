#pragma once
#include "core/tables/DataCache.h"

// Exhibits and their pieces.

struct TableExhibits {
    int ExhibitionID = 0;
    LocalText Name;
    LocalText ExhibitDesc;
    int CollageNum = 0; // pieces that complete it
    float Property = 0; // income factor added then
    int IconType = 0;   // to this cash type
    int PageType = 0;
    int Extra = 0; // slot on the page
    float Scale = 0;
    LocalText Text1;
    LocalText Text2;
    std::string SpinePath;
    int SpinePos = 0; // up close it stands: 0 in the middle, 1 low, 2 high
    FIELDS(TableExhibits, ExhibitionID, Name, ExhibitDesc, CollageNum, Property, IconType, PageType, Extra, Scale, Text1, Text2,
           SpinePath, SpinePos)
};

struct TableCollage {
    int CollectionID = 0;
    int MineId = 0;
    int ExhibitionID = 0; // 0 or less: never offered
    LocalText Name;
    int Reborn = 0; // revive level needed
    int Event = 0;  // tier needed
    int Index = 0;
    std::string Res;
    std::string Res_X;    // still to be found
    std::string Position; // "x,y": where the arrow points, from the corner of its place on the exhibit
    FIELDS(TableCollage, CollectionID, MineId, ExhibitionID, Name, Reborn, Event, Index, Res, Res_X, Position)
};
