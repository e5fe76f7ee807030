"""Scenery records: which pictures a mine is built from. Sprites that begin with world/ differ from world to world."""
import random
import exhibits, fairs
from worlds import W
from art_mine import bands
from art_world import STAGES

LEVELS = 11  # looks of a tier, by its big upgrades


def tier():
    look = lambda name, n: [f'world/{name}_{1 + i * n // LEVELS}' for i in range(LEVELS)]
    return {'Floor': 'world/floor', 'Stair': 'world/prop', 'FloorLightOffset': [130, 77], 'Bg': look('room', STAGES), 'Box': look('crate', 3)}


def house():
    return {'LeftHouse': 'world/elevator', 'LeftHouseOffset': [0, 0], 'RightHouse': 'world/warehouse', 'RightHouseOffset': [0, 0]}


def shaft():
    return {'Top': 'world/shaft_head', 'Mid': 'world/shaft', 'End': 'world/shaft_foot'}


def world_map(t):
    barrier = {'Bg': f'{t}/plug_back', 'Stone': f'{t}/plug', 'SideUp': f'{t}/plug_edge', 'SideBottom': f'{t}/plug_edge'}
    return {
        'World': t,
        'BackGround': f'{t}/sky',
        'SkyLife': ['ani/sky_clouds', 'ani/' + {'gold': 'sky_bees', 'ice': 'sky_snow', 'fire': 'sky_embers', 'dawn': 'sky_petals', 'dusk': 'sky_lights'}[t]],
        'FirstGround': f'{t}/ground',
        'Strata': f'{t}/strata',
        'Top': f'{t}/ceiling',
        'FloorLight': f'{t}/floor_light',
        'StoneBg': f'{t}/rock',
        'StoneLight': f'{t}/rock_light',
        'BackGroundColors': bands(t),
        'Barriers': [barrier] * 5,
    }


def ores(t):
    return {
        'DecorateSprite': [f'{t}/stone_1', f'{t}/stone_2', f'{t}/stone_3', f'{t}/find_1', f'{t}/find_2', f'{t}/find_3'],
        **loads(f'{t}/'),
    }


def loads(sprites):
    chunk = sprites + 'ore_chunk'
    return {
        'MinnerStone': sprites + 'ore_basket',
        'WarehouseStone': sprites + 'ore_barrow',
        'EffM2E': chunk,
        'EffE2W': chunk,
        'EffW2W': chunk,
        'ElevatorMask': sprites + 'ore_pile',
    }


# ---------- layout of stones in the undug rock and on the rock faces ----------
SIZES = [(70, 50), (64, 56), (44, 34), (128, 124), (200, 140), (150, 110)]


def placement(kind, x, y, scale, turn):
    return {'Type': kind, 'Position': [round(x, 2), round(y, 2)], 'Scale': [scale, scale, 1], 'Rotation': [0, 0, turn]}


PANEL = 1.88  # left edge of the next tier's panel: no stone lies across it


def block(seed):
    """Stones of five tiers, 7.5 x 12.75 units: three finds, lodes and stones between them, none overlapping."""
    q, placed = random.Random(seed), []
    kinds = [4, 5, 3] + q.sample([3, 5, 5], 2) + [1] * 9 + [0] * 10 + [2] * 12
    result = []
    for kind in kinds:
        for _ in range(60):
            scale = round(q.uniform(0.8, 1.1), 2)
            r = max(SIZES[kind]) * scale / 200
            x, y = q.uniform(0.3 + r, 7.2 - r), q.uniform(r + 0.1, 12.65 - r)
            if abs(x - PANEL) > r and all((x - a) ** 2 + (y - b) ** 2 > (r + c + 0.25) ** 2 for a, b, c in placed):
                placed.append((x, y, r))
                result.append(placement(kind, x, y, scale, q.choice((-14, -6, 0, 8, 15)) if kind != 4 else 0))
                break
    return result


def face(seed):
    """A small stone on a tier's rock face, between its ragged edge, the ore and the level button; it is soon dug away."""
    q = random.Random(seed)
    kind, x, y = q.choice((0, 2, 2)), 0.62 + q.uniform(0, 0.08), 0.93 + q.uniform(-0.03, 0.05)
    return [placement(kind, x, y, round(q.uniform(0.4, 0.55), 2), q.choice((-10, 0, 12)))]


def decorate():
    seeds = 231, 1, 2, 3, 4, 5  # of the first, nothing peeps out behind the buttons of a new mine
    return {'BlockDecorate': [{'DecorateList': block(seed)} for seed in seeds], 'TierDecorate': [{'DecorateList': face(i + 50)} for i in range(30)]}


def records():
    found = {'common/tier1': tier(), 'common/house1': house(), 'common/shaft1': shaft(), 'decorate/decorate': decorate()}
    for t in W:
        found[f'map/{t}'] = world_map(t)
        found[f'stone/{t}'] = ores(t)
    for i in range(len(fairs.FAIRS)):
        found[f'stone/fair_{i+1}'] = ores(list(W)[i % len(W)]) | loads(f'fair/{i+1}_') | {'Own': f'fair/{i+1}_'}
    found['exhibits'] = exhibits.plans()
    return found
