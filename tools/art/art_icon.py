"""The game's icon, as the desktop and the phone show it."""
from outfits import outfit
from shapes import *


def corner(x, y, w, h, r):
    return f'M{x+r} {y} H{x+w-r} Q{x+w} {y} {x+w} {y+r} V{y+h-r} Q{x+w} {y+h} {x+w-r} {y+h} H{x+r} Q{x} {y+h} {x} {y+h-r} V{y+r} Q{x} {y} {x+r} {y}Z'


def icon():
    """256 x 256: the miner, his pick and the ringed planet of the name, clear of each other also at 48 px"""
    shape = corner(6, 6, 244, 244, 56)
    s = P(shape, G('#3E7BE8', '#7A48D0', '#F0608E', '#FFB45A'))
    for i in range(12):
        s += g(P('M0 0 L-20 -240 H20Z', '#FFF3C0', o=0.16), 128, 150, rot=i * 30 + 8)
    ring = lambda a, c, w: P(f'M-98 0 A98 25 0 0 {a} 98 0', 'none', c, w)
    planet = ring(1, INK, 24) + ring(1, '#3FC4C4', 13) + C(0, 0, 62, G('#FFF6B0', '#FFC23A', '#EE7A2E', '#B83A4E', a=D), INK, 7)
    planet += ring(0, INK, 24) + ring(0, '#2AA6B4', 13) + P('M-90 6 A98 25 0 0 0 90 6', 'none', '#C9FFF4', 4, 0.9)
    s += g(planet, 195, 43, 0.42, rot=-20) + glow(134, 98, 86, '#FFF3A0', 0.8)
    s += g(outfit('gold', wave=True, shadow=False, held=g(pick(0, -14, 0, 0.86), 33, -52, rot=35)), 79, 306, 2.35)
    return clipped(P(shape), s) + P(shape, 'none', INK, 10) + P('M26 62 Q28 28 62 25', 'none', '#fff', 7, 0.75)
