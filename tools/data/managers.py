#!/usr/bin/env python3
"""Managers: the hired ones with their skills, the super managers with their growth, and everybody's looks.

Writes TableSkill, TableRandomSkill, TableRandomCharacter, TableSuperBoss, TableSuperBossLevelUp,
TableSuperBossUpgrade, TableBuySuperBossCost and TableRoleSpine."""
from table import save

MINER, ELEVATOR, WAREHOUSE = 1, 2, 3

# ---- what skills do: effect type -> picture and text ----
WORTH, TIER_PRICE, IDLE, BARRIER_PRICE = 1, 3, 4, 402
PRICE, WALK, WORK, LOAD, HASTE, POWER = 101, 102, 103, 104, 105, 106
BURST, FLOW, ENDLESS, PIGGY = 1001, 1002, 1003, 1004
NAMES = {WORTH: "worth", TIER_PRICE: "tier", IDLE: "idle", BARRIER_PRICE: "barrier",
         PRICE: "price", WALK: "walk", WORK: "work", LOAD: "load", HASTE: "haste", POWER: "power",
         BURST: "burst", FLOW: "flow", ENDLESS: "endless", PIGGY: "piggy"}

# ---- hired managers: rarity 1, 2, 3 ----
HIRED_SKILLS = {MINER: [PRICE, WALK, WORK], ELEVATOR: [PRICE, WALK, WORK, LOAD], WAREHOUSE: [PRICE, WALK, WORK, LOAD]}
HIRED_VALUES = {PRICE: (0.3, 0.5, 0.7), WALK: (2, 3, 4), WORK: (2, 3, 5), LOAD: (2, 3, 5)}
HIRED_SECONDS = 60, 180, 480
HIRED_COOLDOWN = 300, 720, 1440
# Everybody has one face, one name and one rarity for good, whatever he is skilled in. By rarity, then gender; the
# number is that of his role and stays, for it stands in saves, as does the name, whose texts are in managers.tsv.
FACES = {
    1: ({101: "otto", 102: "bram", 103: "hob", 104: "cork", 121: "gus", 122: "ravi", 123: "bruno", 124: "ned", 125: "kofi",
         126: "lars", 127: "milo", 128: "hank"},
        {111: "pip", 112: "mina", 113: "ada", 114: "rosa", 131: "nell", 132: "ines", 133: "yuki", 134: "greta", 135: "zola",
         136: "leila", 137: "maeve", 138: "dot"}),
    2: ({105: "finn", 106: "wim", 141: "taro", 142: "omar", 143: "basil", 144: "jory", 145: "sven"},
        {115: "tilda", 116: "lark", 151: "opal", 152: "hedy", 153: "suki", 154: "wanda", 155: "freya"}),
    3: ({161: "duke", 162: "pablo", 163: "ziggy", 164: "alfie", 165: "igor"},
        {171: "coco", 172: "juno", 173: "marta", 174: "bibi", 175: "vera"}),
}

# ---- super managers ----
COMMON, RARE, EPIC, VIP = 1, 2, 3, 4
STARS = 5
STAR_LEVELS = [1, 10, 20, 30, 40, 50]           # level at which each star is due
BAND_GROWTH = [1, 1.25, 1.5, 2, 2.5, 2.5]       # levels are worth more with every star
UNLOCK_STARS = 1, 2, 4                          # first, second, third passive skill
LEVEL_PRICE, LEVEL_PRICE_STEP = 2, 1.05         # sapphires
LATE_LEVELS = [(20, 1.06), (40, 1.15)]          # from then on they grow by that, too
STAR_PRICE = [0, 5, 8, 15, 50, 180]             # rubies; the last ones are goals for the second month
PRICE_BY_QUALITY = {COMMON: 1, RARE: 1.5, EPIC: 2.2, VIP: 2.2}
HIRE_PRICES = [30, 50, 75, 110, 150, 200, 260, 330, 500, 850, 1500, 2700, 5000, 11000] # emeralds; the last ones likewise

# passive skills: value at the star that unlocks it, and what each further star adds
PASSIVE = {WALK: (1.3, 0.15), WORK: (1.3, 0.15), LOAD: (1.3, 0.15), HASTE: (1.4, 0.2), POWER: (1.5, 0.25),
           WORTH: (1.1, 0.05), IDLE: (1.2, 0.1), PRICE: (0.05, 0.02), TIER_PRICE: (0.04, 0.02), BARRIER_PRICE: (0.05, 0.02)}
STRONGER = {(5011, WORTH): (2, 1)}              # whom everybody hires first: his star shows what the mainland is good for

# id, name, face, area, quality, active skill, its value, added per level, seconds, cooldown, passive skills
# ENDLESS brings all it dug in one heap at its end. Until then the other stages have little to do: it has to be short.
SUPER = [
    (5001, "Moss", "moss", MINER, COMMON, WORK, 2, 0.03, 120, 600, [LOAD]),
    (5002, "Luma", "luma", MINER, COMMON, ENDLESS, 2, 0.03, 30, 600, [WORK]),
    (5003, "Tilly Tumble", "tumble", ELEVATOR, COMMON, WALK, 2, 0.03, 120, 600, [LOAD]),
    (5004, "Barley", "barley", WAREHOUSE, COMMON, LOAD, 2, 0.03, 120, 600, [WALK]),
    (5005, "Old Wick", "wick", WAREHOUSE, COMMON, WORK, 2, 0.03, 120, 600, [WALK]),
    (5011, "Digby Mole", "mole", MINER, RARE, HASTE, 2.5, 0.04, 120, 900, [WORTH, PRICE]),
    (5012, "Bolt", "bolt", ELEVATOR, RARE, HASTE, 2.5, 0.05, 180, 900, [LOAD, BARRIER_PRICE]),
    (5013, "Grundle", "golem", ELEVATOR, RARE, LOAD, 3, 0.05, 180, 900, [WALK, TIER_PRICE]),
    (5014, "Dr. Fizz", "fizz", WAREHOUSE, RARE, HASTE, 2.5, 0.05, 180, 900, [LOAD, IDLE]),
    (5015, "Mama Pepper", "pepper", WAREHOUSE, RARE, PRICE, 0.3, 0.004, 180, 900, [POWER, BARRIER_PRICE]),
    (5021, "Lady Prism", "prism", MINER, EPIC, PIGGY, 2.5, 0.08, 180, 900, [POWER, WORTH, TIER_PRICE]),
    (5022, "Goldie Chime", "chime", MINER, EPIC, FLOW, 1.5, 0.06, 120, 900, [HASTE, IDLE, PRICE]),
    (5023, "Ringo", "ringo", ELEVATOR, EPIC, BURST, 1.5, 0.05, 240, 900, [POWER, BARRIER_PRICE, TIER_PRICE]),
    (5024, "Capt. Brass", "brass", WAREHOUSE, EPIC, POWER, 3, 0.08, 240, 900, [HASTE, WORTH, IDLE]),
    (5101, "Nova", "nova", MINER, VIP, POWER, 4, 0.1, 300, 900, [POWER, WORTH, IDLE]),
    (5102, "Queen Amber", "amber", ELEVATOR, VIP, POWER, 4, 0.1, 300, 900, [POWER, WORTH, TIER_PRICE]),
]

# ---- outfits of the workers, in the order of their role ids: 1001.. miners, 2001.. lift operators, 3001.. hauliers ----
OUTFITS = ["default", "old", "snow", "cowboy", "chef", "pirate", "diver", "wizard", "dino", "viking", "knight",
           "king", "space", "bot"]
WORKERS = {MINER: "miner", ELEVATOR: "operator", WAREHOUSE: "hauler"}


def skill(skill_id, effect, area, value=0, seconds=0, cooldown=0, desc=None, tip=""):
    return dict(SkillId=skill_id, EffectType=effect, SkillDesc=desc or f"Table_Skill_{NAMES[effect]}", SkillTip=tip,
                SkillIcon=f"icons/skill_{NAMES[effect]}", value=value, Duration=seconds, Cooldown=cooldown,
                zoneType=0, zoneId=0, workType=area)


def hired_skills():
    """(area, effect, rarity, skill id)"""
    for area, effects in HIRED_SKILLS.items():
        for effect in effects:
            for rarity in (1, 2, 3):
                yield area, effect, rarity, area * 100 + (effect - 100) * 10 + rarity


def skills():
    for area, effect, rarity, skill_id in hired_skills():       # first: the manager screen takes its tabs from them
        yield skill(skill_id, effect, area, HIRED_VALUES[effect][rarity - 1],
                    HIRED_SECONDS[rarity - 1], HIRED_COOLDOWN[rarity - 1])
    for boss_id, _, _, area, _, effect, value, _, seconds, cooldown, _ in SUPER:
        yield skill(boss_id, effect, area, value, seconds, cooldown)
    for effect in PASSIVE:
        name = NAMES[effect]
        yield skill(passive_id(effect), effect, 0, desc=f"Table_Skill_passive_{name}", tip=f"Table_Skill_tip_{name}")


def passive_id(effect):
    return 6000 + effect


def characters():
    index = 0
    for effect in (PRICE, WALK, WORK, LOAD):
        for rarity, genders in FACES.items():
            for gender, faces in enumerate(genders):
                for role_id, face in faces.items():
                    index += 1
                    yield dict(Index=index, RarityID=rarity, SkillType=effect, Gender=gender, Name=face.capitalize(), RoleId=role_id)


def super_managers():
    for boss_id, _, _, area, quality, _, value, _, _, _, passives in SUPER:
        row = dict(Id=boss_id, AreaType=area, Quality=quality, VIP=int(quality == VIP), MaxLevel=STAR_LEVELS[-1],
                   MaxStar=STARS, IsShow=1, Gender=0, Name=f"Table_SuperBoss_Name_{boss_id}", ActiveSkill=boss_id, DefaultValue=value)
        for slot, star in enumerate(UNLOCK_STARS):
            row[f"PassiveSkill_{slot + 1}"] = passive_id(passives[slot]) if slot < len(passives) else 0
            row[f"UnlockLimit_{slot + 1}"] = star
        yield dict(row, Desc=f"Table_SuperBoss_Desc_{boss_id}", RoleId=boss_id)


def passive_value(boss_id, passives, slot, star):
    if slot >= len(passives) or star < UNLOCK_STARS[slot]:
        return 0
    value, step = STRONGER.get((boss_id, passives[slot]), PASSIVE[passives[slot]])
    return round(value + step * (star - UNLOCK_STARS[slot]), 3)


def stars():
    for boss_id, _, _, _, quality, _, _, per_level, _, _, passives in SUPER:
        for star in range(STARS + 1):
            row = dict(Id=boss_id, Star=star, Level=STAR_LEVELS[star], Quality=quality, CostType=30003,
                       CostValue=round(STAR_PRICE[star] * PRICE_BY_QUALITY[quality]),
                       BassSkillAdd=round(per_level * BAND_GROWTH[star], 4))
            for slot in range(3):
                row[f"Passive_{slot + 1}_Value"] = passive_value(boss_id, passives, slot, star)
            yield row


def level_prices():
    for level in range(1, STAR_LEVELS[-1] + 1):
        price = LEVEL_PRICE * LEVEL_PRICE_STEP ** (level - 1)
        for late, step in LATE_LEVELS:
            price *= step ** max(level - late, 0)
        yield dict(Level=level, **{column: round(price * PRICE_BY_QUALITY[quality])
                                   for column, quality in (("CommonCost", COMMON), ("RareCost", RARE), ("EpicCost", EPIC))})


def role(role_id, picture, skeleton, skin, car=""):
    return dict(RoleId=role_id, Head=f"role/head_{picture}", StaticImg=f"role/static_{picture}",
                StaticImgBig=f"role/big_{picture}", Spine=f"ani/{skeleton}", SkinName=skin, ElevatorRes=car)


def roles():
    for genders in FACES.values():
        for faces in genders:
            for role_id, face in faces.items():
                yield dict(role(role_id, face, "manager", face), StaticImg=f"role/head_{face}", StaticImgBig=f"role/head_{face}")
    for boss_id, _, face, *_ in SUPER:
        yield role(boss_id, face, "manager", face)
    for area, worker in WORKERS.items():
        for i, outfit in enumerate(OUTFITS, 1):
            yield role(area * 1000 + i, f"{worker}_{outfit}", worker, outfit, "world/car" if area == ELEVATOR else "")


save("TableSkill", skills())
save("TableRandomSkill", [dict(workType=area, skillType=effect, level=rarity, skillId=skill_id)
                          for area, effect, rarity, skill_id in hired_skills()])
save("TableRandomCharacter", characters())
save("TableSuperBoss", super_managers())
save("TableSuperBossUpgrade", stars())
save("TableSuperBossLevelUp", level_prices())
save("TableBuySuperBossCost", [dict(Count=i, CostType=30001, CostValue=price) for i, price in enumerate(HIRE_PRICES)])
save("TableRoleSpine", roles())
