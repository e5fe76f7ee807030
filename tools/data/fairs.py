#!/usr/bin/env python3
"""The travelling fairs: event mines that open for a few days, their tasks and badges.

Writes TableActivity, TableActivityTask and TableBadge, and into TableGoodsPackage the gift packs of fairs that return.
Names lie in assets/language/texts/events.tsv, the mines themselves in mines.py."""
from datetime import datetime, timedelta

from table import load, save

FAIRS = ["gold", "ice", "fire", "dawn", "dusk", "gold", "ice", "fire", "dawn", "dusk", "gold", "ice"]   # world of fair 1, 2, ...
# From that fair on so many of them take turns. A thirteenth joins later, as in {1: 12, 61: 13}, and leaves those before as
# they are: players are in the middle of one, and have won badges that bear its name.
TURNS = {1: 12}
COUNT = 524                                     # one a week until the end of 2036; more cost time at every start
FIRST_DATE, EVERY = datetime(2026, 12, 25, 8), timedelta(days=7)    # of fair 2; fair 1 comes when the player is ready
DURATION = 6 * 86400                            # five days of digging and one to collect
ELITE_TIME = 102 * 3600                         # for the last task, from entering the mine

# (tier, its level) for the five tasks; the fairs take turns. Each lies behind one barrier more, and a barrier takes most
# of a day (TableBarrier): whoever comes daily reaches one a day, however strong he is. One row more would change the tasks
# of all fairs, also of the one that players are in.
GOALS = [
    [(5, 1), (9, 1), (13, 1), (18, 1), (22, 1)],
    [(4, 25), (8, 1), (14, 1), (17, 1), (21, 1)],
    [(5, 1), (10, 25), (14, 50), (20, 1), (23, 1)],
]
# (item, amount): gems, boosts, outfit chests and crate tickets
REWARDS = [
    [(90001, 10), (10220, 1)],
    [(90001, 15), (30001, 1)],
    [(90001, 25), (10410, 1), (70001, 1)],
    [(90001, 40), (30002, 1)],
    [(90001, 60), (30003, 1), (70002, 1)],
]


def place(n):
    """The fairs return to their places in the same order."""
    first = max(start for start in TURNS if start <= n)
    return (n - first) % TURNS[first] + 1


def fairs():
    for n in range(1, COUNT + 1):
        at = place(n)
        world = FAIRS[at - 1]
        start = FIRST_DATE + EVERY * (n - 2)
        name = f"Table_Activity_Name_{2000 + at}"
        yield dict(ActivityId=2000 + n, MineId=3000 + at, ActType=1 if n == 1 else 2, Open=1,
                   StartTime=start.strftime("%Y-%m-%d %H:%M:%S"), Duration=DURATION, AreaName=name, Title=name,
                   Desc=f"Table_Activity_Desc_{2000 + at}", ActivityIcon=f"event/icon_{at}",
                   PlanetIcon=f"event/icon_{at}", ActPic1=f"fair/{at}", ActPic2="",
                   ActPic3=f"event/{world}_list")


def tasks():
    for n in range(1, COUNT + 1):
        for level, ((tier, tier_level), rewards) in enumerate(zip(GOALS[(n - 1) % len(GOALS)], REWARDS), 1):
            elite = level == len(REWARDS)
            row = dict(TaskId=(2000 + n) * 10 + level, ActivityId=2000 + n,
                       Name=f"Table_ActivityTask_Name_{tier}_{tier_level}", TaskType=2 if elite else 1,
                       LimitTime=ELITE_TIME if elite else 0, MinTier=tier, MinTierLevel=tier_level,
                       TotalLevelRequired=0, BadgeLevel=level, BadgeId=(2000 + n) * 10 + level)
            for i in range(5):
                row[f"ItemData{i + 1}"] = list(rewards[i]) if i < len(rewards) else []
            yield row


def badges():
    for n in range(1, COUNT + 1):
        for level in range(1, len(REWARDS) + 1):
            title = f"Table_Badge_Title_{(2000 + place(n)) * 10 + level}"
            yield dict(BadgeId=(2000 + n) * 10 + level, Level=level, Title=title, Desc="Table_Badge_Desc")


def packs():
    """What is sold at a place's first fair, written by hand (102011 and 102012 at the first place), returns at later ones."""
    rows = [row for row in load("TableGoodsPackage") if row["StartType"] != 3 or row["Id"] < 1020000]
    yield from rows
    for n in range(1, COUNT + 1):
        for row in rows:
            if row["Id"] // 10 == 10200 + place(n) and row["StartValue"] < 2000 + n:
                yield row | dict(Id=1020000 + n * 10 + row["Id"] % 10, StartValue=2000 + n)


save("TableActivity", fairs())
save("TableActivityTask", tasks())
save("TableBadge", badges())
save("TableGoodsPackage", list(packs()))
