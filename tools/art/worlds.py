"""Five mine worlds: gold, ice, fire, dawn, dusk. Every piece is a function <piece>_<world>, drawn at its own origin;
PIECES at the end lists them with their boxes. Origins: sky, hills = top left of the 750x675 sky; ground = left end of
the ground line; houses, plants = foot; room pieces = left edge and top of the tier slot; ore, finds = foot / centre."""
from world_base import *
from world_ore import *
from world_sky import *
from world_plants import *
from world_ground import *
from world_houses import *
from world_rooms import *
from world_shaft import *

# piece: x, y, width, height of its picture
PIECES = {
    'sky': (0, 0, 750, 675),
    'hills': (0, 0, 750, 675),
    'soil': (0, 0, 750, 305),
    'edge': (0, -14, 750, 110),
    'plant_a': (-66, -150, 132, 156),
    'plant_b': (-40, -96, 100, 102),
    'plant_c': (-32, -50, 64, 56),
    'creature': (-100, -72, 200, 140),
    'den': (-100, -72, 200, 140),
    'fossil': (-64, -62, 128, 124),
    'ruin': (-84, -70, 168, 130),
    'elevator': (0, -216, 188, 220),
    'warehouse': (-16, -216, 336, 220),
    'ore': (-60, -84, 120, 94),
    'back': (0, 0, 562, 158),
    'prop': (-50, -150, 180, 154),
    'rock': (-14, 0, 194, 162),
    'roof': (0, -20, 562, 70),
    'floor': (0, -6, 562, 40),
    'dress': (0, 0, 188, 255),
    'plug': (0, -72, 250, 144),
}


def piece(name, t):
    """a piece of a world, moved so that its box (PIECES) begins at 0,0"""
    n, _, k = name.partition('_')
    x, y, w, h = PIECES[name]
    f = globals()[f'{n}_{t}' + (k and '_' + k)]
    return g(f(W[t]['ore']) if n == 'ore' else f(), -x, -y)
