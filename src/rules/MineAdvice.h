#pragma once
#include "core/constants/Enums.h"
#include <array>

class MineEntityCalculator;
struct AreaInfo;

struct StageOutput {
    AreaType type{};
    double perSecond = 0;
};

struct LevelBrake {
    AreaType stage = AreaType::None; // that moves too little for them; None: nothing to say
    int tier = 0;                    // of the miners the deepest, or the one that lacks a manager
    bool already = false;            // it does so now, and they bring nothing; else only once they are bought
    bool vacant = false;             // it lacks a manager, and levels help it only with one
};

// What holds the present mine back, and what is best to do next: whoever points at something in the mine, or leads there,
// asks here.
struct MineAdvice {
    enum class Deed { None, Appoint, Dig, LevelUp };
    Deed deed = Deed::None; // None: nothing is left
    AreaType area = AreaType::None;
    int tier = 0;
    // It wins a task, or without it the mine earns far less than it could, or nothing at all while he is away.
    bool pressing = false;
    bool waitsBelow = false; // down in the shaft, and he can have it at once
    int level = 0;           // that a task still asks of that tier, whatever it earns

    static MineAdvice Next();
    static std::array<StageOutput, 3> Outputs(); // of the miners, the elevator and the warehouse, the weakest first
    static double OutputOf(const MineEntityCalculator& station);
    // What keeps so many levels of a station from earning what they promise, once no manager's skill runs any more. Of what
    // holds them back only after they are bought nothing is said unless they take a good part of his cash.
    static LevelBrake WhatHoldsBack(AreaType type, int tier, int levels = 1);
    // A mainland mine gives its star at the depth of its last task: each tier below that only delays it.
    static bool IsDeepEnough(const AreaInfo& area);
};
