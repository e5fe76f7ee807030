#pragma once
#include "core/tables/DataCache.h"

// Skins of the workers, and how workers and managers look.

struct TableSkin {
    int Id = 0;
    int SkinType = 0; // area dressed
    int Quality = 0;
    int Active = 0;   // 1: owned and worn from the start
    int ExtraMap = 0; // map whose income it also raises: 0 all, below 0 none
    std::string Name1;
    LocalText Name;
    LocalText SkinDesc;
    int RoleId = 0;
    std::string Color;
    FIELDS(TableSkin, Id, SkinType, Quality, Active, ExtraMap, Name1, Name, SkinDesc, RoleId, Color)
};

struct TableSkinLevel {
    int Level = 0;
    int Quality = 0;
    int Cost = 0; // cards to the next level
    float BuffValue = 0;
    float ExtraValue = 0;
    FIELDS(TableSkinLevel, Level, Quality, Cost, BuffValue, ExtraValue)
};

struct TableRoleSpine {
    int RoleId = 0;
    std::string Head;
    std::string StaticImg;
    std::string StaticImgBig;
    std::string Spine;
    std::string SkinName;
    std::string ElevatorRes;
    FIELDS(TableRoleSpine, RoleId, Head, StaticImg, StaticImgBig, Spine, SkinName, ElevatorRes)
};
