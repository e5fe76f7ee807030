"""Pieces of the managers' windows and of the outfits' cards."""
from shapes import *
from widgets import QUALITY, card


def price_tag():
    """Sell a manager."""
    body = P('M-20 2 L-2 -17 Q0 -19 3 -19 H15 Q20 -19 20 -14 V-2 Q20 1 18 3 L-1 21 Q-4 24 -7 21 L-20 8 Q-23 5 -20 2Z', G('#FF9A80', '#E23A56', a=D), INK, 3)
    return g(body + C(12.5, -11.5, 3.6, '#FFF8E6', INK, 2.2) + P('M-7 -1 L1 7 L-5 13 L-12 5Z', '#FFF07A', '#C86E10', 1.6), 27, 25)


def crown():
    s = P('M-22 14 L-26 -12 L-12 -1 L0 -20 L12 -1 L26 -12 L22 14Z', G('#FFF59A', '#FF9A2E', a=D), INK, 3.2)
    s += R(-23, 11, 46, 10, 4, G('#FFE98A', '#E0862A'), INK, 3)
    return g(s + C(0, -21, 4, '#FF7A72', INK, 2.4) + C(-26, -13, 3.4, '#8EF0E0', INK, 2.4) + C(26, -13, 3.4, '#8EF0E0', INK, 2.4), 34, 33)


def card_back(quality):
    """The stage on which an outfit is shown."""
    light, base, dark = QUALITY[quality]
    return R(3, 3, 84, 84, 18, G(base, dark), INK, 4) + P('M11 40 V21 Q11 11 21 11 H44', 'none', '#fff', 3, o=0.5)


def pictures(add):
    for quality in QUALITY:
        add(f'skins/card_{quality}', 84, 90, lambda q=quality: card(3, 3, 78, 78, q, inner=False), [32, 32, 32, 38])
        add(f'skins/back_{quality}', 90, 90, lambda q=quality: card_back(q), [44, 44, 24, 24])
    add('managers/price_tag', 54, 52, price_tag)
    add('managers/crown', 68, 60, crown)
