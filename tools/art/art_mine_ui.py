"""Pieces of the windows and panels that belong to the mine itself."""
from shapes import *
from widgets import *


def portrait_ring():
    """Golden ring with a small cave in it; a worker stands inside."""
    s = C(110, 120, 107, INK, o=0.35) + C(110, 110, 104, G('#FFF08A', '#F59E26', '#B8562E', a=D), INK, 6)
    s += C(110, 110, 86, G('#7A3A68', '#E08A50'), INK, 5) + glow(110, 88, 84, '#FFE27A', 0.75)
    s += P('M26 120 Q36 184 110 196 Q184 184 194 120 Q176 132 156 122 Q126 142 86 126 Q50 142 26 120Z', G('#B5604C', '#6B2E50'), INK, 4)
    s += crystal(52, 142, 58, 27, -18) + crystal(170, 140, 62, 29, 16)
    return s + P('M41 54 Q55 22 91 14', 'none', '#fff', 7, o=0.85)


def reward_disc():
    return glow(52, 52, 52, '#FFE27A', 0.8) + C(52, 52, 37, G('#FFFBEE', '#FFD98A'), INK, 4.5)


def pictures(add):
    add('levelup/portrait', 220, 232, portrait_ring)
    add('levelup/reward', 104, 104, reward_disc)
    add('levelup/gain', 50, 46, lambda: R(3, 3, 44, 40, 20, G('#8EE65A', '#36A845'), INK, 3.4), [23, 0, 23, 0])
