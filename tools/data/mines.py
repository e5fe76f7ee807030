#!/usr/bin/env python3
"""All mines: those of the four planets, of the events and of the mainland, with what hangs on them.

Writes TableMine, TableRevive, TableBadgeNormal and TableBlockReward."""
from table import nice, save

# ---- planets ----
# planet: map, first mine id, cash, harder than Amberlight by, longer barriers by.
# Each answers what research, outfits, boosts and super managers have added until it opens (its price: TableMap).
PLANETS = [
    ("gold", 1001, 4001, 10001, 1, 1),
    ("ice", 1002, 4011, 10002, 25, 1.25),
    ("fire", 1003, 4021, 10003, 150, 1.5),
    ("dawn", 1004, 4031, 10004, 500, 1.75),
]
# The five mines of a planet, the same on each: unlock price, difficulty, time difficulty, income.
# They pay in one currency: each starts where the one before has brought the player, or its first tiers would be
# bought in one breath. Difficulty / income is how slow a mine is. build/release/life tells how long each lasts.
MINES = [
    (0, 1, 1, 1),
    (2e14, 3e9, 1.25, 1e9),
    (1.5e26, 3e20, 1.5, 1e19),
    (1e39, 2.5e33, 1.75, 1e31),
    (2.5e51, 7.5e45, 2, 1e44),
]
DUSK_MINES = (4034, 4035)                       # the night side of the last planet
REVIVE_INCOME = [1, 3, 8, 20, 50, 125]
REVIVE_PRICE = [0, 1e15, 1e18, 1e22, 1e29, 1e36]    # x difficulty; the last two are goals for the second month
REVIVE_SUPER_CASH = [0, 15, 25, 40, 50, 75]
BADGE_TIERS = [5, 10, 15, 20, 25, 30, 30]       # the seventh is for a mine with everything at its top level

# ---- events: mine 3001, 3002, ... of event 2001, 2002, ..., paid in cash 50001, 50002, ... ----
EVENT_DIFFICULTY = [20, 750, 7500] + [20000] * 9     # as research and outfits grow
EVENT_MAPS = dict(gold=1301, ice=1302, fire=1303, dawn=1304, dusk=1305)    # in turn

# ---- mainland: blocks of five mines, each in three difficulties 100 ids apart ----
BLOCKS = ["gold", "ice", "fire", "dawn", "dusk"]
LAND_MAP = 1101
LAND_DIFFICULTY = [1, 200, 1000]                # easy, normal, hard
LAND_BLOCK_STEP = 2.3                           # each block is this much harder
LAND_TIER = 6                                   # deepest tier asked for in the very first mine
LAND_TIER_STEP = 3                              # added per difficulty and per block
LAND_PRICE, LAND_PRICE_STEP = 2e18, 3.5         # Gold for the second mine, growth from mine to mine
GEMS = [(40, 0, 0), (30, 60, 0), (30, 100, 30)] # green, blue, red for all ten tasks, by difficulty
GEMS_BLOCK_STEP, GEMS_MINE_STEP = 0.4, 0.1
TASK_SHARE = [4, 5, 6, 7, 8, 10, 12, 14, 15, 19]    # percent of the gems, task by task


def mine(mine_id, map_id, world, cash, **more):
    row = dict(MineId=mine_id, MapId=map_id, PreId=-1, NextId=0, BlockId=0, DifficultyType=0, Difficulty=1,
               TimeDifficulty=1, UnlockCostValue=0, UnlockCostType=cash, CashType=cash, Icon="", EnterIcon="",
               Name=f"Table_Mine_{mine_id}", StoneRes=f"game/data/stone/{world}")
    return {**row, **more}


def planet_mines():
    for world, map_id, first, cash, harder, longer in PLANETS:
        for i, (price, difficulty, time, _) in enumerate(MINES):
            mine_id = first + i
            yield mine(mine_id, map_id, "dusk" if mine_id in DUSK_MINES else world, cash,
                       PreId=mine_id - 1 if i else -1, Difficulty=difficulty * harder, TimeDifficulty=time * longer,
                       UnlockCostValue=price, Icon=f"mine/{world}_{i + 1}")


def event_mines():
    for i, difficulty in enumerate(EVENT_DIFFICULTY, 1):
        world = list(EVENT_MAPS)[(i - 1) % len(EVENT_MAPS)]
        yield mine(3000 + i, EVENT_MAPS[world], world, 50000 + i, Difficulty=difficulty, Icon=f"event/icon_{i}",
                   EnterIcon=f"event/icon_{i}", Name=f"Table_Activity_Name_{2000 + i}",
                   StoneRes=f"game/data/stone/fair_{i}")


def land_places():
    """(mine id, block from 0, difficulty from 0, place from 0)"""
    for block in range(len(BLOCKS)):
        for difficulty in range(3):
            for place in range(5):
                yield 10001 + 1000 * (block + 1) + 100 * difficulty + place, block, difficulty, place


def land_mines():
    for n, (mine_id, block, difficulty, place) in enumerate(land_places()):
        yield mine(mine_id, LAND_MAP, BLOCKS[block], 20001 + difficulty,
                   PreId=mine_id - 1 if place else -1, NextId=mine_id + 1 if place < 4 else 0, BlockId=block + 1,
                   DifficultyType=difficulty + 1,
                   Difficulty=nice(LAND_DIFFICULTY[difficulty] * LAND_BLOCK_STEP ** block),
                   UnlockCostValue=nice(LAND_PRICE * LAND_PRICE_STEP ** (n - 1)) if place else 0, UnlockCostType=10001,
                   Icon=f"mine/{BLOCKS[block]}_{place + 1}", Name=f"Table_Block_{block + 1}")


def land_goals(deepest):
    """ten steps down to the deepest tier; the last one asks for the most of everything"""
    steps = [(tier, level) for tier in range(1, deepest + 1) for level in (1, 10)][1:]
    return [steps[round(i * (len(steps) - 1) / 9)] for i in range(10)]


def land_tasks():
    row_id = 0
    for mine_id, block, difficulty, place in land_places():
        deepest = LAND_TIER + LAND_TIER_STEP * (block + difficulty) + (place + 1) // 2
        worth = (1 + GEMS_BLOCK_STEP * block) * (1 + GEMS_MINE_STEP * place)
        for task, ((tier, level), share) in enumerate(zip(land_goals(deepest), TASK_SHARE), 1):
            row_id += 1
            green, blue, red = (round(gems * worth * share / 100) for gems in GEMS[difficulty])
            yield dict(Id=row_id, MineId=mine_id, TaskId=task, GreenGems=green, BlueGems=blue, RedGems=red,
                       MinTier=tier, MinTierLevel=level, TotalLevelRequired=0)


def revives():
    for _, _, first, _, harder, _ in PLANETS:
        for i, (_, difficulty, _, income) in enumerate(MINES):
            for level in range(6):
                yield dict(Level=level, AreaId=first + i, CostValue=nice(REVIVE_PRICE[level] * difficulty * harder),
                           Factor=income * REVIVE_INCOME[level], RewardSuperCash=REVIVE_SUPER_CASH[level])


def badges():
    for _, _, first, _, _, _ in PLANETS:
        for mine_id in range(first, first + 5):
            for level, tier in enumerate(BADGE_TIERS, 1):
                yield dict(TaskId=mine_id * 10 + level, MineId=mine_id, MinTier=tier, BadgeLevel=level,
                           Icon=f"badge/{level}", IconBlack=f"badge/{level}_dark")


save("TableMine", [*planet_mines(), *event_mines(), *land_mines()])
save("TableRevive", revives())
save("TableBadgeNormal", badges())
save("TableBlockReward", land_tasks())
