"""Expeditions: the far world from which the rocket starts, and postcards of the places to go to."""
from shapes import *
from props import cloud, puff_tree, ringed
from art_chests import HEIGHT, LEFT, TOP, WIDTH
import places

ORE = ('#FFEAF6', '#FF94C8', '#E0489A', '#8A2070')


def land():
    s = R(-LEFT, -TOP, WIDTH, 1200, 0, G((0, '#3A46A8', 1), (0.3, '#5C6AD8', 1), (0.5, '#B48AE0', 1), (0.66, '#F7A8C4', 1), (0.76, '#FFDDB8', 1)))
    s += glow(590, 250, 240, '#FFF0C8', 0.8)
    ball = C(0, 0, 74, G('#FFF6D0', '#FFB98A', '#EE7E9A', a=D)) + E(-24, -24, 17, 10, '#F0A07E', o=0.4) + E(14, 26, 14, 8, '#D9708A', o=0.4)
    s += g(ringed(ball, 74, ('#FFF6D6', '#FFE0C0'), '#F4AEA8', '#A8507A'), 590, 250, rot=-16)
    for x, y, r in (
        (90, 190, 8), (190, 150, 6), (300, 230, 7), (450, 150, 6), (700, 170, 8), (60, 330, 6), (-60, 60, 8), (800, 60, 7),
        (120, -40, 7), (420, -90, 9), (650, -30, 6), (260, -180, 7), (560, -210, 8), (30, -200, 6),
    ):  # fmt: skip
        s += spark(x, y, r, '#fff', 0.85)
    for x, y, k in ((150, 280, 1), (690, 390, 0.8), (420, 330, 0.55), (-60, 400, 0.7), (820, 250, 0.6)):
        s += cloud(x, y, k, 0.75, '#FFE6F2')
    far = 'M-140 540 Q-90 430 -20 470 Q60 400 150 430 Q220 330 320 400 Q400 440 460 400 Q560 330 640 420 Q740 380 800 450 Q850 430 890 500 V700 H-140Z'
    near = 'M-140 570 Q-60 500 20 520 Q110 470 240 510 Q380 470 500 520 Q640 470 760 530 Q830 510 890 560 V700 H-140Z'
    s += P(far, G('#F2A0C4', '#B872B4'), o=0.85) + P(near, G('#D486BC', '#8E5AA8'))
    for x, y, k in ((70, 560, 0.9), (160, 548, 0.55), (690, 556, 0.8), (-50, 572, 0.7), (800, 566, 0.9)):
        s += puff_tree(x, y, k, ('#E0FFB0', '#8ED86A', '#3C9A76'), '#7A4A8E')
    grass = G((0, '#C4F08A', 1), (0.2, '#6FCB82', 1), (0.42, '#3C8E86', 1), (1, '#2A4A78', 1))
    s += P('M-140 582 Q120 536 375 550 T890 578 V1430 H-140Z', grass, INK, 5) + P('M10 572 Q190 546 360 558', 'none', '#F2FFD0', 6, 0.85)
    roads = (('M-140 664 Q150 650 330 700 M890 664 Q600 650 420 700', 26), ('M-140 826 Q210 816 350 712 M890 826 Q540 816 400 712', 38))
    s += ''.join(P(d, 'none', '#58B47C', w + 8) for d, w in roads) + ''.join(P(d, 'none', '#D9E29A', w) for d, w in roads)
    for x, y, a, b, i in ((250, 800, 30, 10, 1), (540, 730, 26, 9, 2), (90, 720, 24, 8, 3), (640, 600, 22, 7, 4)):
        s += P(blob(x, y, a, b, i), '#3C9A76', o=0.35)
    for x in (110, 290, 470, 612):
        blades = f'M{x} 842 q-4 -13 -11 -17 M{x} 842 q0 -14 2 -22 M{x} 842 q6 -10 12 -13'
        s += P(blades, 'none', INK, 8) + P(blades, 'none', '#D6FF9A', 3.6)
    return s


def moon_rocket():
    """standing on three legs, foot at 0,0, about 330 high"""
    s = E(0, 4, 120, 16, INK, o=0.3)
    for a, b in ((-78, -1), (78, 1)):
        s += (
            P(f'M{b*40} -96 L{a} -8', 'none', INK, 22)
            + P(f'M{b*40} -96 L{a} -8', 'none', '#B9C4EC', 11)
            + R(a - 24, -14, 48, 16, 7, G('#8EF0E0', '#1C9CA8'), INK, 5)
        )
    s += P('M-52 -76 L-104 -34 L-96 -128 L-62 -168Z M52 -76 L104 -34 L96 -128 L62 -168Z', G('#FF9A80', '#EE4658', '#A92348', a=D), INK, 6)
    s += P('M-62 -70 C-96 -190 -52 -290 0 -330 C52 -290 96 -190 62 -70Z', G('#FFFFFF', '#DCE4FA', '#9AA6D6', a=D), INK, 6)
    s += P('M-33 -282 C-20 -306 -10 -322 0 -330 C10 -322 20 -306 33 -282 Q0 -268 -33 -282Z', G('#FF9A80', '#EE4658', a=D), INK, 5)
    s += P('M-79 -172 Q0 -150 79 -172 M-70 -88 Q0 -70 70 -88', 'none', '#7C88BE', 4, 0.55)
    s += C(0, -216, 37, G('#FFE98A', '#F09A22', a=D), INK, 5.5) + C(0, -216, 26, G('#3A2A8E', '#5AB4E8', a=D), INK, 4)
    s += P('M-54 -150 C-62 -206 -44 -254 -24 -280', 'none', '#fff', 8, 0.9) + P('M-16 -224 Q-12 -236 -2 -236', 'none', '#fff', 5, 0.9)
    # hatch with ramp
    s += (
        P('M-34 -70 V-122 Q-34 -146 0 -146 Q34 -146 34 -122 V-70Z', G('#2A1246', '#7A4A8E'), INK, 5)
        + glow(0, -96, 46, '#FFE27A', 0.9)
        + P('M-32 -72 H32 L58 4 H-58Z', G('#FFE98A', '#E8963A'), INK, 5)
        + ''.join(P(f'M{-36-i*7} {-52+i*19} H{36+i*7}', 'none', '#A85A2A', 4, 0.7) for i in range(3))
    )
    return s


def ore_heap(x, y, k, flip=False):
    b = (
        glow(0, -30, 84, '#FFB0DC', 0.6)
        + crystal(-34, 0, 56, 26, -24, ORE, 3.6)
        + crystal(30, 0, 60, 28, 22, ORE, 3.6)
        + crystal(-2, 2, 92, 40, -2, ORE, 3.8)
        + P('M-66 8 Q-58 -18 -32 -12 Q-8 -24 16 -12 Q48 -20 62 8 Q0 20 -66 8Z', G('#F0B4D0', '#9A5A98', a=D), INK, 3.8)
    )
    return g(b + nug(-46, 10, 11, 2, ORE) + nug(48, 12, 9, 6, ORE), x, y, k, flip)


def small_rocket(ready):
    """Stands for one of the day's expeditions: still to be sent, or gone."""
    body, fin, window = (G('#fff', '#C9D6FF'), G('#FF8A72', '#E8304C'), '#2E9FB8') if ready else ('#6A58B8', '#6A58B8', '#4D3A9E')
    s = P('M-8 2 L-14 12 L-6 10 M8 2 L14 12 L6 10', fin, INK, 2.6) + P('M-8 10 C-12 -4 -4 -13 0 -16 C4 -13 12 -4 8 10Z', body, INK, 3) + C(0, -3, 3, window)
    return g(s, 20, 23, 1.3)


def surprise():
    """What an expedition brings besides is a surprise: a wrapped parcel."""
    s = E(48, 88, 34, 6, INK, o=0.3) + R(16, 40, 64, 46, 9, G('#D2A2FF', '#8A52E8', a=D), INK, 4.4) + R(40, 40, 16, 46, 1, G('#FFE98A', '#F59E26'), INK, 3.4)
    s += R(10, 27, 76, 19, 7, G('#DDB4FF', '#9458EC', a=D), INK, 4.4) + R(39, 27, 18, 19, 2, G('#FFE98A', '#F59E26'), INK, 3.4)
    s += P('M48 26 C14 -4 8 34 48 26 C88 34 82 -4 48 26Z', G('#FFE98A', '#F59E26', a=D), INK, 4)
    return s + P('M18 32 H30', 'none', '#fff', 3.4, 0.8)


def pictures(add, which):
    if which == 'land':
        add('explore/land', WIDTH, HEIGHT, lambda: g(land(), LEFT, TOP), scale=0.75)
        return
    for place, draw in places.PLACES.items():
        add(f'explore/place_{place}', places.WIDTH + 16, places.HEIGHT + 20, lambda d=draw: places.postcard(d))
    add('explore/rocket', 40, 44, lambda: small_rocket(True))
    add('explore/rocket_gone', 40, 44, lambda: small_rocket(False))
    add('explore/surprise', 96, 96, surprise)
