"""Pictures shared by all mines."""
from shapes import *
from worlds import W
from art_world import mixed, car, nuggets


def bands(t):
    """Colours of the rock, one per five tiers and one below the last, darker with the depth."""
    w = W[t]
    stops = [w['soil'][2], w['band'][0], w['band'][1], mixed(w['band'][1], '#1E1440', 0.6)]
    return [mixed(stops[int(i / 2)], stops[min(3, int(i / 2) + 1)], i / 2 % 1) for i in range(7)]


def progress_fill(add):
    """Worker's bar: ground and fill are equally wide, the game scales the fill."""
    add('game/common/progressBg', 62, 12, lambda: R(1.5, 1.5, 59, 9, 4.5, '#33226F', INK, 3))
    add('game/common/progress', 62, 12, lambda: R(3.5, 3.5, 55, 5, 2.5, G('#C6FF7A', '#3FBF3C')))


def guide_arrow():
    s = P('M40 96 L10 60 H26 V10 Q26 4 32 4 H48 Q54 4 54 10 V60 H70Z', G('#FFF59A', '#FFB01E', '#F08A1E'), INK, 6)
    return s + P('M32 14 V64 H24', 'none', '#fff', 4, 0.85)


def speech():
    return P('M18 5 H66 Q80 5 80 20 V42 Q80 57 66 57 H36 L20 74 L23 57 H18 Q5 57 5 42 V20 Q5 5 18 5Z', G('#FFFFFF', '#FFF0D4'), INK, 4)


def streak(colour='#fff'):
    return E(40, 20, 38, 15, G((0, colour, 0), (0.6, colour, 0.45), (1, colour, 0.75), a=(0, 0, 1, 0)))


def pictures(add):
    add('game/common/color', 8, 8, lambda: R(-1, -1, 10, 10, 0, '#fff'))
    progress_fill(add)
    add('game/common/mask', 112, 76, lambda: R(4, 0, 104, 76, 6, '#fff'))
    for n in range(10):
        add(f'game/number/num_{n}', 15 if n != 1 else 9, 24, lambda n=n: T(7.5 if n != 1 else 4.5, 21.5, str(n), 28, '#5A2E6A', s=None))
    add('game/bubble/bg', 84, 78, speech)
    add('game/guide/guide_arrow', 80, 102, guide_arrow)
    add('game/trial/miner', 80, 40, streak)
    add('game/trial/warehouse', 80, 40, streak)
    add('game/trial/elevator', 40, 80, lambda: g(streak(), 0, 80, rot=-90))
    add('game/elevator/car/elevator01', 188, 190, lambda: g(car('gold'), 0, 182))
    add('others/explore_stone', 56, 44, lambda: nuggets('dawn', [(14, 28, 10, 5), (40, 29, 11, 8), (27, 16, 11, 3)]))
    # band of light that sweeps over pictures, and the two tones of title texts
    add(
        'others/Gradient',
        128,
        32,
        lambda: R(0, 0, 128, 32, 0, G((0, '#fff', 0), (0.35, '#fff', 0.1), (0.5, '#fff', 0.9), (0.65, '#fff', 0.1), (1, '#fff', 0), a=(0, 0, 1, 0))),
        scale=1,
    )
    add(
        'others/TxtGradient',
        16,
        64,
        lambda: R(-1, -1, 18, 66, 0, G((0, '#FFFFFF', 1), (0.45, '#FFFFFF', 1), (0.55, '#FFE98A', 1), (1, '#FFC23A', 1))),
        scale=1,
    )
