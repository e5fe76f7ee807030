/*
 * Plain rows without logic that supply starting values, ratios, speeds and worker counts. Big
 * upgrades and first values keep the map kinds side by side as columns of one row, while the other
 * rows carry a MapType and so need separate rows for each kind.
 */
#pragma once
#include "core/tables/DataCache.h"

// The curves from which the level tables are built. An Interval is the level from which a row holds.

struct TableBigUpgrade {
    int Area = 0;
    int Level = 0;   // normal maps
    int EventLv = 0; // activity maps
    int SuperLv = 0; // mainland maps
    FIELDS(TableBigUpgrade, Area, Level, EventLv, SuperLv)
};

struct TableCalcFirstValue {
    int Area = 0;
    int TierId = 0;
    // A double can't be switched on, so convert it to the enum first.
    double ValueType = 0; // holds a CalcValueType
    double Value = 0;
    double EventValue = 0;
    double SuperValue = 0;
    FIELDS(TableCalcFirstValue, Area, TierId, ValueType, Value, EventValue, SuperValue)
};

struct TableCalcCost {
    int MapType = 0;
    int Area = 0;
    int TierId = 0;
    // With rows at 1 and 50, level 49 still takes the first and level 50 the second.
    int Interval = 0;
    double Ratio = 0;
    FIELDS(TableCalcCost, MapType, Area, TierId, Interval, Ratio)
};

struct TableCalcAbility {
    int MapType = 0;
    int Area = 0;
    int TierId = 0;
    int Interval = 0;
    double CapRatio = 0;
    double WorkRatio = 0;
    int DoubleState = 0;
    FIELDS(TableCalcAbility, MapType, Area, TierId, Interval, CapRatio, WorkRatio, DoubleState)
};

// Without a TierId, a row can't set tiers of one area apart.
struct TableCalcMoveSpeed {
    int MapType = 0;
    int Area = 0;
    int Interval = 0;
    double Value = 0;
    FIELDS(TableCalcMoveSpeed, MapType, Area, Interval, Value)
};

struct TableCalcWorkerNum {
    int MapType = 0;
    int Area = 0;
    int Interval = 0;
    int Value = 0;
    FIELDS(TableCalcWorkerNum, MapType, Area, Interval, Value)
};

struct TableUnlockCost {
    int MapType = 0;
    int Tier = 0;
    double Value = 0;
    FIELDS(TableUnlockCost, MapType, Tier, Value)
};
