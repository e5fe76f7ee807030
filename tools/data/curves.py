#!/usr/bin/env python3
"""The level curves and the prices that follow them. Change a number, run, look at the diff.

Writes TableCalc*, TableBigUpgrade, TableUnlockCost and TableBuyBossCost.
Touchy numbers: the elevator's and warehouse's price growth from level 51 and 201,
and MINER_COST_STEP, which sets the pace of the whole game."""
from table import nice, save

MINER, ELEVATOR, WAREHOUSE = AREAS = 1, 2, 3
MAP_TYPES = 1, 2, 3                     # normal planets, events, mainland
TIERS = 30
COST, WORK, CAPACITY, MOVE, WORKERS = 1, 2, 3, 4, 5

# ---- level 1 of every station ----
MINER_COST_STEP = 5.5                   # each tier costs this much more than the one above
MINER_ORE_STEP = 4.3                    # ... and digs this much more; keep it below the cost step
FIRST = {                               # of tier 1
    MINER: {COST: 8, WORK: 10, CAPACITY: 10, MOVE: 2, WORKERS: 1},
    ELEVATOR: {COST: 12, WORK: 40, CAPACITY: 20, MOVE: 2, WORKERS: 1},
    WAREHOUSE: {COST: 16, WORK: 40, CAPACITY: 20, MOVE: 10, WORKERS: 1},
}

# ---- growth: from this level on, each level multiplies (moving speed: adds) ----
COST_GROWTH = {
    MINER: {2: 1.16, 26: 1.12, 101: 1.075, 301: 1.055},
    ELEVATOR: {2: 1.13, 51: 1.082, 201: 1.0525, 1001: 1.024},
    WAREHOUSE: {2: 1.13, 51: 1.088, 201: 1.0545, 1001: 1.024},
}
ABILITY_GROWTH = {                      # work speed and capacity alike; both double at big levels
    MINER: {2: 1.10, 26: 1.06, 101: 1.04, 301: 1.035},
    ELEVATOR: {2: 1.10, 51: 1.07, 201: 1.045, 1001: 1.019},
    WAREHOUSE: {2: 1.10, 51: 1.07, 201: 1.045, 1001: 1.019},
}
MOVE_ADDED = {
    MINER: {2: 0.01, 101: 0.008},
    ELEVATOR: {2: 0.01, 201: 0.002},
    WAREHOUSE: {2: 0.02, 201: 0.005},
}
WORKER_COUNT = {                        # the elevator has one car: a second would stand on the same spot
    MINER: {10: 2, 50: 3, 100: 4, 200: 5, 400: 6},
    ELEVATOR: {},
    WAREHOUSE: {25: 2, 300: 3, 1200: 4},
}
BIG_LEVELS = {                          # the last one is the highest level
    MINER: [10, 25, 50, 100, 200, 300, 400, 500, 600, 700, 800],
    ELEVATOR: [10, 25, 50, 100, 200, 400, 800, 1200, 1600, 2000, 2400],
    WAREHOUSE: [10, 25, 50, 100, 200, 400, 800, 1200, 1600, 2000, 2400],
}

# ---- prices ----
TIER_2 = 300
TIER_3, TIER_STEP = 2500, 5.7           # tier 3 and the growth from there
HIRES = 230
HIRE_MINER, HIRE_MINER_STEP = 20, 4.8
HIRE_OTHER, HIRE_OTHER_STEP = 40, 4.0
HIRE_LATE, HIRE_LATE_STEP = 30, 1.15    # from this hire on growth is gentle


def first_value(area, tier, kind):
    step = {COST: MINER_COST_STEP, WORK: MINER_ORE_STEP, CAPACITY: MINER_ORE_STEP}[kind] if tier > 1 else 1
    return nice(FIRST[area][kind] * step ** (tier - 1), 6)


def first_values():
    for area in AREAS:
        for tier in range(1, TIERS + 1 if area == MINER else 2):
            for kind in (COST, WORK, CAPACITY, MOVE, WORKERS):
                if tier == 1 or kind <= CAPACITY:
                    value = first_value(area, tier, kind)
                    yield dict(Area=area, TierId=tier, ValueType=kind, Value=value, EventValue=value, SuperValue=value)


def growth(table, row):
    """one row for each map type, area and step of the table"""
    return [dict(MapType=kind, Area=area, **row(level, value))
            for kind in MAP_TYPES for area in AREAS for level, value in table[area].items()]


def tier_price(tier):
    return TIER_2 if tier == 2 else nice(TIER_3 * TIER_STEP ** (tier - 3))


def hire_price(first, step, count):
    early = min(count, HIRE_LATE - 1)
    return nice(round(first * step ** early * HIRE_LATE_STEP ** (count - early)))


save("TableCalcFirstValue", first_values())
save("TableCalcCost", growth(COST_GROWTH, lambda level, ratio: dict(TierId=1, Interval=level, Ratio=ratio)))
save("TableCalcAbility", growth(ABILITY_GROWTH, lambda level, ratio: dict(
    TierId=1, Interval=level, CapRatio=ratio, WorkRatio=ratio, DoubleState=1)))
save("TableCalcMoveSpeed", growth(MOVE_ADDED, lambda level, added: dict(Interval=level, Value=added)))
save("TableCalcWorkerNum", growth(WORKER_COUNT, lambda level, count: dict(Interval=level, Value=count)))
save("TableBigUpgrade", [dict(Area=area, Level=level, EventLv=level, SuperLv=level)
                         for area in AREAS for level in BIG_LEVELS[area]])
save("TableUnlockCost", [dict(MapType=kind, Tier=tier, Value=tier_price(tier))
                         for kind in MAP_TYPES for tier in range(2, TIERS + 1)])
save("TableBuyBossCost", [dict(BuyCount=count,
                               Warehouse=hire_price(HIRE_OTHER, HIRE_OTHER_STEP, count),
                               Elevator=hire_price(HIRE_OTHER, HIRE_OTHER_STEP, count),
                               Miner=hire_price(HIRE_MINER, HIRE_MINER_STEP, count)) for count in range(HIRES)])
