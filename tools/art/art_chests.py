"""The cave in which chests are opened, its light, and the large cards that rise from them.
The light is white: windows colour it by rarity."""
from shapes import *
from widgets import QUALITY

LEFT, TOP, WIDTH, HEIGHT = 130, 300, 1010, 1720  # of a large background: where the design screen begins, and its size

CRYSTAL = ('#F4E8FF', '#C08AFF', '#8444E0', '#46209A')
WALLS = ((0, ('#6E3A9A', '#4A2470')), (62, ('#4E2878', '#2A1450')))


def wall(side, away, colours, outlined, q):
    points = [(375 + side * (290 + away + (34 if i % 2 else -22) + q.uniform(-16, 16) - 60 * (i in (0, 13))), -330 + i * 132) for i in range(14)]
    edge = smooth(points, False, 0.7)
    s = P(edge + f' L{375+side*540} 1440 L{375+side*540} -330Z', G(*colours), INK if outlined else None, 5)
    if outlined:
        s += P(smooth([(x + side * 14, y) for x, y in points[1:11]], False, 0.7), 'none', '#C08AFF', 5, 0.5)
    return s


def cave():
    s = R(-LEFT, -TOP, WIDTH, HEIGHT, 0, G((0, '#24124A', 1), (0.35, '#3E2488', 1), (0.7, '#6E3490', 1), (1, '#3A1C58', 1)))
    s += glow(375, 620, 560, '#C06AD8', 0.4)
    q = random.Random(3)
    sprouts = lambda places: ''.join(glow(x, y, 80, '#C08AFF', 0.35) + crystal(x, y, h, w, turn, CRYSTAL, 4) for x, y, h, w, turn in places)
    for away, colours in WALLS:
        if away:  # they grow out of the nearer rock
            s += sprouts(((34, 204, 88, 36, 102), (716, 204, 96, 40, -104), (24, -72, 84, 38, 98), (726, -70, 78, 36, -98)))
        s += wall(-1, away, colours, away, q) + wall(1, away, colours, away, q)
    s += R(-LEFT, -TOP, WIDTH, 260, 0, G((0.05, '#24124A', 1), (1, '#24124A', 0)))  # high windows show plain dark above
    s += sprouts(
        (
            (14, 1185, 118, 44, -4),
            (58, 1185, 142, 54, 14),
            (110, 1172, 82, 34, 30),
            (738, 1185, 120, 44, 4),
            (690, 1185, 146, 56, -14),
            (640, 1174, 80, 34, -30),
        )
    )
    s += P('M-140 1176 Q120 1106 375 1120 T890 1176 V1430 H-140Z', G('#7A3A78', '#34144E'), INK, 5)
    s += P('M10 1150 Q190 1118 360 1130', 'none', '#F0A0D0', 5, 0.6)
    return s + ''.join(nug(x, y, r, x, w=3.6) for x, y, r in ((120, 1190, 19), (180, 1232, 14), (612, 1200, 20), (560, 1240, 14), (668, 1250, 12)))


def beams():
    beam = lambda wide, o: P(f'M0 -40 L{-wide} -495 H{wide}Z', G((0, '#fff', o), (0.6, '#fff', o * 0.4), (1, '#fff', 0), a=(0, 1, 0, 0)))
    return ''.join(g(beam(26 if i % 2 else 40, 0.5 if i % 2 else 0.75), 500, 500, rot=i * 22.5) for i in range(16)) + glow(500, 500, 300, '#fff', 0.6)


def shaft():
    """Light that rises from an open chest; its foot is the middle of the lower edge."""
    return P('M210 700 L10 0 H630 L430 700Z', G((0, '#fff', 0), (0.5, '#fff', 0.35), (0.9, '#fff', 0.85), (1, '#fff', 0)))


def large_card(quality):
    light, base, dark = QUALITY[quality]
    deep = {'white': ('#A9B4D6', '#5E6A96'), 'blue': ('#3A86D8', '#173E86'), 'purple': ('#7E46CE', '#3C1E86'), 'orange': ('#E8802A', '#9A3416')}
    s = R(5, 14, 410, 520, 44, INK, o=0.35) + R(5, 5, 410, 520, 44, G(light, base, dark, a=D), INK, 6)
    s += R(26, 26, 368, 478, 30, G(*deep[quality]), INK, 4.5)
    for lean in (-0.34, 0, 0.34):
        s += P(f'M200 330 L{210+(lean-0.13)*400:.0f} 29 H{210+(lean+0.13)*400:.0f} L220 330Z', '#fff', o=0.1)
    s += glow(210, 300, 172, light, 0.75)
    return s + P('M54 14 H196', 'none', '#fff', 6, 0.85)


def card_back(quality):
    """A card that shows only how rare it is."""
    light, base, dark = QUALITY[quality]
    s = R(4, 12, 182, 232, 30, INK, o=0.35) + R(4, 4, 182, 232, 30, G(light, base, dark, a=D), INK, 5)
    s += R(19, 19, 152, 202, 20, G(base, dark), INK, 3.5) + P('M95 34 L157 120 L95 206 L33 120Z', light, o=0.28) + glow(95, 120, 76, light, 0.7)
    mark = 'M70 100 Q70 72 96 72 Q122 72 122 96 Q122 112 106 120 Q96 126 96 138'
    s += P(mark, 'none', INK, 30) + C(96, 164, 15, INK) + P(mark, 'none', '#fff', 18) + C(96, 164, 9, '#fff')
    return s + P('M36 11 H92', 'none', '#fff', 5, 0.85)


def pictures(add, which):
    if which == 'cave':
        add('chests/cave', WIDTH, HEIGHT, lambda: g(cave(), LEFT, TOP), scale=0.75)
        return
    for quality in QUALITY:
        add(f'chests/card_{quality}', 420, 540, lambda q=quality: large_card(q))
        add(f'chests/back_{quality}', 190, 250, lambda q=quality: card_back(q))
    add('chests/beams', 1000, 1000, beams, scale=0.5)
    add('chests/shaft', 640, 700, shaft, scale=0.5)
