#pragma once

// Effects that belong to no row of TableMusic. Their scores stand in assets/music/.
struct Sounds {
    static constexpr const char* Refused = "music/refused";
    static constexpr const char* PopOpen = "music/pop_open";
    static constexpr const char* PopClose = "music/pop_close";
    static constexpr const char* LevelUp = "music/level_up";
    static constexpr const char* BigUpgrade = "music/big_upgrade";
    static constexpr const char* TopLevel = "music/top_level"; // nothing is left to upgrade
    static constexpr const char* Hire = "music/hire";
    static constexpr const char* NewTier = "music/new_tier";
    static constexpr const char* Barrier = "music/barrier";
    static constexpr const char* Coins = "music/coins";
    static constexpr const char* ChestShake = "music/chest_shake"; // before its lid springs up
    static constexpr const char* Unpack = "music/unpack";          // a pack bursts open after 0.75 s
    static constexpr const char* Skill = "music/skill";
    static constexpr const char* Collect = "music/collect"; // each coin that flies to its counter
    static constexpr const char* Travel = "music/travel";   // between mine and map
    static constexpr const char* Dig = "music/dig";
    static constexpr const char* Load = "music/load";
    static constexpr const char* Lift = "music/lift"; // a piece of an exhibit is taken up
    static constexpr const char* Snap = "music/snap"; // and finds its place; an outfit is put on
    static constexpr const char* All[] = {Refused, PopOpen, PopClose, LevelUp, BigUpgrade, TopLevel, Hire,
                                          NewTier, Barrier, Coins,    Skill,   ChestShake, Unpack,   Collect,
                                          Travel,  Dig,     Load,     Lift,    Snap};
};
