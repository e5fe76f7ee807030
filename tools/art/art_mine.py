"""Pictures shared by all mines."""
from shapes import *
from worlds import W
from art_world import mixed


def bands(t):
    """Colours of the rock, one per five tiers and one below the last, darker with the depth."""
    w = W[t]
    stops = [w['soil'][2], w['band'][0], w['band'][1], mixed(w['band'][1], '#1E1440', .6)]
    return [mixed(stops[int(i / 2)], stops[min(3, int(i / 2) + 1)], i / 2 % 1) for i in range(7)]
