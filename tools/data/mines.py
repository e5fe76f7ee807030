#!/usr/bin/env python3
"""All mines: those of the four planets, of the events and of the mainland, with what hangs on them.

Writes TableMine, TableRevive, TableBadgeNormal, TableBlockReward, into TableMap the planets' prices, and into
TableBarrier the long barriers of new mines."""
from typing import NamedTuple

from table import load, nice, save


class Planet(NamedTuple):
    world: str
    map_id: int
    first_mine: int
    cash: int
    slow: float             # difficulty / income of its mines; those of the first planet are listed below
    longer: float           # its barriers take so many times as long
    long_waits: tuple       # one barrier takes long the first time in a mine: hours in the first of these mines, and in the others


# ---- planets ----
# How a mine feels follows from few numbers. Somebody with income f x (his research, outfits, boosts ...) digs it
# difficulty / f times as slowly as the very first one, and time grows gently with depth: a price 1000 times as high takes
# 2.6 times as long. So a strong player gains most from the next mine, a weak one from a star, which makes up for what he
# lacks; and a barrier takes everybody as long. build/release/life tells what comes of it.
PLANETS = [
    Planet("gold", 1001, 4001, 10001, 1, 1, (32, 32)),
    Planet("ice", 1002, 4011, 10002, 50, 1.25, (10, 20)),
    Planet("fire", 1003, 4021, 10003, 500, 1.5, (32, 32)),
    Planet("dawn", 1004, 4031, 10004, 2000, 1.75, (44, 44)),
]
DUSK_MINES = (4034, 4035)                       # the night side of the last planet
# Amberlight's mines: unlock price, difficulty, income. The first two set the pace of the first hours.
FIRST_PLANET = [(0, 1, 1), (2e14, 3e9, 1e9), (1.5e26, 1e20, 1.3e19), (1e39, 8e32, 7.3e32), (2.5e49, 2.5e45, 1e44)]
SECOND_PLANET_PRICE = 1e59
DEPTH = 3e24                                    # x difficulty: price of the next mine, or of the next planet
PURSE = 5e8                                     # x difficulty: what is left from that price to begin with
TIME = [1, 1.25, 1.5, 1.75, 2]                  # barriers take longer in each mine of a planet
LONG_FROM = 4003                                # the first two mines have no long wait but short ones, however often they are dug
EARLY_WAITS = [(40010, 4001, 16, 360), (40020, 4002, 16, 360), (40030, 4002, 11, 180)]   # first id, mine, tier, seconds
LONG_TIER = 6                                   # where they lie: the next star is out of reach
ARRIVAL_TIER = 11                               # the first of these mines on each planet lets him dig further
LONG_VIDEO = 600                                # seconds that a film takes off

# Stars: what they make of the income, and their price x difficulty. The last two are goals for the second month.
STAR_INCOME, EARLY_STAR_INCOME = [1, 12, 144, 1728, 5000, 10000], [1, 3, 8, 20, 50, 125]   # early: in the first two mines
STAR_PRICE = [0, 1e20, 1e21, 1e22, 1e40, 1e43]
STAR_PRICE_OF = {4001: [0, 1e20, 1e21, 1e22, 1e29, 1e36], 4002: [0, 1e15, 1e18, 1e22, 1e29, 1e36]}
STAR_PRICE_OF |= {mine: [0, 1e19, 1e21, 1e23, 1e41, 1e44] for mine in (4003, 4004, 4005)}  # mild themselves
STAR_PRICE_OF |= {mine: [0, 1e18, 1e20, 1e22, 1e40, 1e43] for mine in (4011, 4021, 4031)}  # he has just landed there
REVIVE_SUPER_CASH = [0, 15, 25, 40, 50, 75]
BADGE_TIERS = [5, 10, 15, 20, 25, 30, 30]       # the seventh is for a mine with everything at its top level

# ---- events: mine 3001, 3002, ... of event 2001, 2002, ..., paid in cash 50001, 50002, ... ----
EVENT_DIFFICULTY = 20                           # mild: barriers spread their tasks over the days
EVENT_MAPS = dict(gold=1301, ice=1302, fire=1303, dawn=1304, dusk=1305)    # in turn; a sixth would move today's fairs

# ---- mainland: blocks of five mines, each in three difficulties 100 ids apart ----
BLOCKS = ["gold", "ice", "fire", "dawn", "dusk"] * 2
LAND_MAP = 1101
LAND_DIFFICULTY = [1, 20, 60]                   # easy, normal, hard
LAND_BLOCK_STEP, LAND_LATE_STEP = 2.3, 1.4      # each block is this much harder, from the sixth on
LAND_LATE_WAIT = 1.1                            # and there its barriers take so much longer than in the one before
LAND_TIER = 6                                   # deepest tier asked for in the very first mine
LAND_TIER_STEPS = (3, 3), (2, 5)                # added per block and per difficulty: in the first five blocks, in the others
# Below tiers 10, 15 and 20 a barrier takes a few hours (TableBarrier): a long mine has a task ready at nearly every visit.
LAND_DEEPEST = 24
LAND_PRICE, LAND_PRICE_STEP = 2e18, 3.2         # Gold for the second mine, growth from mine to mine
GEMS = [(40, 0, 0), (30, 60, 0), (30, 100, 30)] # green, blue, red for all ten tasks, by difficulty
GEMS_BLOCK_STEP, GEMS_LATE_STEP, GEMS_MINE_STEP = 0.4, 0.1, 0.1
TASK_SHARE = [4, 5, 6, 7, 8, 10, 12, 14, 15, 19]    # percent of the gems, task by task


def mine(mine_id, map_id, world, cash, **more):
    row = dict(MineId=mine_id, MapId=map_id, PreId=-1, NextId=0, BlockId=0, DifficultyType=0, Difficulty=1,
               TimeDifficulty=1, UnlockCostValue=0, UnlockCostType=cash, CashType=cash, Icon="", EnterIcon="",
               Name=f"Table_Mine_{mine_id}", StoneRes=f"game/data/stone/{world}")
    return {**row, **more}


def later_planet(slow):
    """unlock price, difficulty and income of its mines, and the price of the planet after it"""
    mines, price, difficulty = [], 0, slow
    for _ in TIME:
        mines.append((price, difficulty, nice(difficulty / slow)))
        price = nice(difficulty * DEPTH, 2)
        difficulty = nice(price / PURSE, 2)
    return mines, price


PLANET_MINES = [(FIRST_PLANET, SECOND_PLANET_PRICE), *(later_planet(planet.slow) for planet in PLANETS[1:])]


def all_planet_mines():
    """(mine id, planet from 0, place from 0, unlock price, difficulty, income)"""
    for planet, (mines, _) in enumerate(PLANET_MINES):
        for place, numbers in enumerate(mines):
            yield PLANETS[planet].first_mine + place, planet, place, *numbers


def planet_mines():
    for mine_id, planet, place, price, difficulty, _ in all_planet_mines():
        home = PLANETS[planet]
        own = dict(Resource="game/data/map/dusk") if mine_id in DUSK_MINES else {}
        yield mine(mine_id, home.map_id, "dusk" if own else home.world, home.cash,
                   PreId=mine_id - 1 if place else -1, Difficulty=difficulty, TimeDifficulty=TIME[place] * home.longer,
                   UnlockCostValue=price, Icon=f"mine/{home.world}_{place + 1}", **own)


def event_mines():
    for i in range(1, 13):  # a thirteenth fair (TURNS in fairs.py) wants a mine more
        world = list(EVENT_MAPS)[(i - 1) % len(EVENT_MAPS)]
        yield mine(3000 + i, EVENT_MAPS[world], world, 50000 + i, Difficulty=EVENT_DIFFICULTY, Icon=f"event/icon_{i}",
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
        late = max(block - 4, 0)
        harder = LAND_BLOCK_STEP ** min(block, 4) * LAND_LATE_STEP ** late
        yield mine(mine_id, LAND_MAP, BLOCKS[block], 20001 + difficulty,
                   PreId=mine_id - 1 if place else -1, NextId=mine_id + 1 if place < 4 else 0, BlockId=block + 1,
                   DifficultyType=difficulty + 1,
                   Difficulty=nice(LAND_DIFFICULTY[difficulty] * harder), TimeDifficulty=nice(LAND_LATE_WAIT ** late),
                   UnlockCostValue=nice(LAND_PRICE * LAND_PRICE_STEP ** (n - 1)) if place else 0, UnlockCostType=10001,
                   Icon=f"mine/{BLOCKS[block]}_{place + 1}", Name=f"Table_Block_{block + 1}")


def land_depth(block, difficulty, place):
    block_step, difficulty_step = LAND_TIER_STEPS[block > 4]
    return min(LAND_TIER + block_step * block + difficulty_step * difficulty + (place + 1) // 2, LAND_DEEPEST)


def land_goals(deepest):
    """ten steps down to the deepest tier; the last one asks for the most of everything"""
    steps = [(tier, level) for tier in range(1, deepest + 1) for level in (1, 10)][1:]
    return [steps[round(i * (len(steps) - 1) / 9)] for i in range(10)]


def land_tasks():
    row_id = 0
    for mine_id, block, difficulty, place in land_places():
        worth = (1 + GEMS_BLOCK_STEP * min(block, 4) + GEMS_LATE_STEP * max(block - 4, 0)) * (1 + GEMS_MINE_STEP * place)
        for task, ((tier, level), share) in enumerate(zip(land_goals(land_depth(block, difficulty, place)), TASK_SHARE), 1):
            row_id += 1
            green, blue, red = (round(gems * worth * share / 100) for gems in GEMS[difficulty])
            yield dict(Id=row_id, MineId=mine_id, TaskId=task, GreenGems=green, BlueGems=blue, RedGems=red,
                       MinTier=tier, MinTierLevel=level, TotalLevelRequired=0)


def revives():
    for mine_id, _, _, _, difficulty, income in all_planet_mines():
        prices = STAR_PRICE_OF.get(mine_id, STAR_PRICE)
        incomes = EARLY_STAR_INCOME if mine_id < LONG_FROM else STAR_INCOME
        for level in range(6):
            yield dict(Level=level, AreaId=mine_id, CostValue=nice(prices[level] * difficulty),
                       Factor=nice(income * incomes[level]), RewardSuperCash=REVIVE_SUPER_CASH[level])


def barriers():
    """The usual ones, written by hand, and the long ones. Saves hold their ids."""
    rows = [row for row in load("TableBarrier") if not row["IsExtra"]]
    yield from rows
    yield from early_barriers(rows)
    for mine_id, planet, place, *_ in all_planet_mines():
        if mine_id < LONG_FROM:
            continue
        arrival = not place or mine_id == LONG_FROM
        hours = PLANETS[planet].long_waits[0 if arrival else 1]
        tier = ARRIVAL_TIER if arrival else LONG_TIER
        usual = next(row for row in rows if row["MapType"] == 1 and row["FromTier"] == tier)
        yield usual | dict(Id=mine_id, CostTime=round(hours * 3600 / TIME[place] / PLANETS[planet].longer),
                           ReducedPerVideo=LONG_VIDEO, IsExtra=1, BelongMineId=mine_id, BelongMineLevel=0)
    yield from land_barriers([row for row in rows if row["MapType"] == 3])


def early_barriers(rows):
    for first_id, mine_id, tier, seconds in EARLY_WAITS:
        usual = next(row for row in rows if row["MapType"] == 1 and row["FromTier"] == tier)
        for star in range(len(EARLY_STAR_INCOME)):
            yield usual | dict(Id=first_id + star, CostTime=seconds, ReducedPerVideo=seconds // 2, IsExtra=1,
                               BelongMineId=mine_id, BelongMineLevel=star)


def land_barriers(usual):
    """Who digs a finished mine again waits for hours once, also where the run ends above the first long barrier."""
    short, long, *_ = usual
    for mine_id, block, difficulty, place in land_places():
        if land_depth(block, difficulty, place) < long["FromTier"]:
            yield long | dict(Id=mine_id, FromTier=short["FromTier"], CostCash=short["CostCash"], IsExtra=1,
                              BelongMineId=mine_id, BelongMineLevel=1)


def maps():
    prices = {PLANETS[planet + 1].map_id: price for planet, (_, price) in enumerate(PLANET_MINES[:-1])}
    for row in load("TableMap"):
        yield row | dict(UnlockCostValue=prices.get(row["MapId"], row["UnlockCostValue"]))


def badges():
    for mine_id, *_ in all_planet_mines():
        for level, tier in enumerate(BADGE_TIERS, 1):
            yield dict(TaskId=mine_id * 10 + level, MineId=mine_id, MinTier=tier, BadgeLevel=level,
                       Icon=f"badge/{level}", IconBlack=f"badge/{level}_dark")


save("TableMine", [*planet_mines(), *event_mines(), *land_mines()])
save("TableRevive", revives())
save("TableBarrier", list(barriers()))
save("TableMap", list(maps()))
save("TableBadgeNormal", badges())
save("TableBlockReward", land_tasks())
