#!/usr/bin/env python3
"""The four research trees, thirteen nodes each. Writes TableResearch.

All trees have the same shape; a node's id is page x 1000 + its number:

    10    11 12    13
    5  6    7    8  9
       2    3    4
            1
"""
from table import save

PARENTS = [0, 1, 1, 1, 2, 2, 3, 4, 4, 6, 7, 7, 8]
ANYWHERE, MAINLAND, PLANET = 0, 2, 3            # where an effect holds
ALL, MINER, ELEVATOR, WAREHOUSE = 0, 1, 2, 3

# text: effect type, stations, picture. Prices, waits and cool-downs must add up to less than 1 over all trees.
EFFECTS = {
    "planet": (1, ALL, ""), "worlds": (1, ALL, "icons/skill_worth"), "mainland": (1, ALL, "icons/research_mainland"),
    "revive": (2, ALL, "icons/research_revive"), "tier": (3, ALL, "icons/skill_tier"), "idle": (4, ALL, "icons/skill_idle"),
    "level": (101, ALL, "icons/skill_price"), "power": (106, ALL, "icons/skill_power"),
    "miner_walk": (102, MINER, "icons/skill_walk"), "miner_work": (103, MINER, "icons/skill_work"),
    "miner_load": (104, MINER, "icons/skill_load"), "miner_power": (106, MINER, "icons/research_miner"),
    "lift_walk": (102, ELEVATOR, "icons/research_lift_speed"), "lift_work": (103, ELEVATOR, "icons/research_lift_time"),
    "lift_load": (104, ELEVATOR, "icons/research_lift_load"), "lift_power": (106, ELEVATOR, "icons/research_lift"),
    "haul_walk": (102, WAREHOUSE, "icons/research_haul_speed"), "haul_work": (103, WAREHOUSE, "icons/research_haul_time"),
    "haul_power": (106, WAREHOUSE, "icons/research_haul"),
    "skill_time": (201, ALL, "icons/research_time"), "skill_rest": (202, ALL, "icons/research_rest"),
    "hire": (203, ALL, "icons/research_hire"), "skill_walk": (204, ALL, "icons/research_skill_walk"),
    "skill_work": (205, ALL, "icons/research_skill_work"), "skill_load": (206, ALL, "icons/research_skill_load"),
    "skill_price": (207, ALL, "icons/research_skill_price"),
    "super_hire": (301, ALL, "icons/research_super"), "super_level": (302, ALL, "icons/research_super_level"),
    "super_star": (303, ALL, "icons/research_super_star"), "emeralds": (304, ALL, "icons/cash_emerald"),
    "sapphires": (305, ALL, "icons/cash_sapphire"), "rubies": (306, ALL, "icons/cash_ruby"),
    "barrier_time": (401, ALL, "icons/research_barrier_time"), "barrier_price": (402, ALL, "icons/skill_barrier"),
    "barrier_video": (403, ALL, "icons/research_video"),
    "ad_time": (501, ALL, "icons/research_video_time"), "ad_store": (502, ALL, "icons/research_video_store"),
    "ad_income": (503, ALL, "icons/research_video_cash"), "ad_idle": (504, ALL, "icons/research_video_idle"),
}

# a node: text, worth per level (ten levels), price of its steps
CHEAP, DEAR = 1, 2
TREES = {
    "gold": [("planet", .2, CHEAP), ("miner_walk", .1, CHEAP), ("miner_work", .1, CHEAP), ("level", .02, CHEAP),
             ("miner_load", .1, CHEAP), ("skill_time", .05, CHEAP), ("miner_power", .1, DEAR), ("tier", .02, CHEAP),
             ("lift_walk", .1, CHEAP), ("emeralds", .05, DEAR), ("lift_load", .1, DEAR), ("idle", .1, DEAR),
             ("planet", .5, DEAR)],
    "ice": [("planet", .2, CHEAP), ("lift_walk", .1, CHEAP), ("lift_work", .1, CHEAP), ("barrier_time", .03, CHEAP),
            ("haul_walk", .1, CHEAP), ("haul_work", .1, CHEAP), ("haul_power", .1, DEAR), ("revive", .03, CHEAP),
            ("hire", .05, CHEAP), ("sapphires", .05, DEAR), ("lift_power", .1, DEAR), ("ad_time", .1, DEAR),
            ("planet", .5, DEAR)],
    "fire": [("planet", .2, CHEAP), ("skill_rest", .04, CHEAP), ("skill_work", .05, CHEAP), ("level", .02, CHEAP),
             ("skill_walk", .05, CHEAP), ("skill_load", .05, CHEAP), ("miner_power", .15, DEAR), ("barrier_price", .05, CHEAP),
             ("barrier_video", .05, CHEAP), ("rubies", .05, DEAR), ("skill_price", .04, DEAR), ("ad_store", .1, DEAR),
             ("planet", .5, DEAR)],
    "dawn": [("planet", .2, CHEAP), ("mainland", .2, CHEAP), ("power", .1, CHEAP), ("tier", .03, CHEAP),
             ("super_hire", .03, CHEAP), ("super_level", .03, CHEAP), ("worlds", .2, DEAR), ("ad_income", .05, CHEAP),
             ("ad_idle", .1, CHEAP), ("super_star", .03, DEAR), ("level", .02, DEAR), ("idle", .15, DEAR),
             ("planet", .5, DEAR)],
}


def nodes():
    for page, (world, tree) in enumerate(TREES.items(), 1):
        for number, ((text, worth, steps), parent) in enumerate(zip(tree, PARENTS), 1):
            effect, stations, icon = EFFECTS[text]
            zone = {"planet": PLANET, "mainland": MAINLAND}.get(text, ANYWHERE)
            yield dict(researchId=page * 1000 + number, parentId=page * 1000 + parent if parent else 0,
                       skillDescribe=f"Table_Research_{text}", skillType=effect, zoneType=zone,
                       zoneId=1000 + page if zone == PLANET else 0, workType=stations, value=worth, increase=[worth],
                       costType=40000 + page, costNumType=steps, Icon=icon or f"icons/cash_{world}")


save("TableResearch", nodes())
