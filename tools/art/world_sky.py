"""Pieces of the five worlds: sky."""
from world_base import *
from world_ore import *


# ---------- sky: 750x675, its feature between the events and the warehouse
def backdrop(t):
    return R(0, 0, 750, 676, 0, G(*W[t]['sky']))


def stars(n, seed, y1=420, c='#fff'):
    q = rng(seed)
    s = ''
    for i in range(n):
        x, y = q.uniform(100, 745), q.uniform(165, y1)
        o = 0.9 * (1 - (y - 165) / (y1 - 120))
        s += spark(round(x), round(y), q.choice((6, 7, 9)), c, round(o, 2)) if i % 7 == 0 else C(x, y, q.choice((1.2, 1.6, 2.2)), c, o=round(o, 2))
    return s


def cloud(x, y, s, o=0.9, c='#fff', c2='#FFEFD0'):
    return g(
        P('M-60 10 C-78 10 -76 -14 -54 -14 C-52 -38 -16 -42 -6 -24 C10 -42 44 -32 42 -10 C64 -14 70 10 52 10Z', G((0, c, o), (1, c2, o * 0.75))),
        x,
        y,
        s,
    )


def hexa(x, y, r, f='none', s=None, w=4, o=1, rot=0):
    return P(
        poly(*((x + r * math.cos(math.radians(60 * i + 30 + rot)), y + r * math.sin(math.radians(60 * i + 30 + rot))) for i in range(6))), f, s, w, o
    )


def sky_gold():
    """ringed honey moon, comb islands that drip honey"""
    s = backdrop('gold') + glow(520, 262, 190, '#FFF6CC', 0.75)
    m = C(0, 0, 70, G('#FFF3C4', '#FFC98E', '#EE8F84', a=D))
    for x, y, r in ((-26, -30, 13), (8, -40, 9), (-44, 2, 8), (28, 36, 13), (-2, 44, 8)):
        m += hexa(x, y, r, '#E88E72', o=0.38)
    s += (
        g(ringed(m, 70, ('#FFF6D6', '#FFE6B0'), '#F4BE90', '#B8607A'), 520, 262, rot=-16)
        + spark(300, 190, 7, o=0.8)
        + spark(410, 214, 5, o=0.7)
        + spark(690, 250, 6, o=0.8)
        + cloud(640, 352, 0.9, 0.85)
        + cloud(178, 225, 0.62, 0.6)
    )
    for x, y, k in ((262, 356, 1), (392, 424, 0.55)):
        i = P('M-66 0 Q-44 34 -14 42 Q0 62 12 44 Q44 34 66 0Z', G('#E8B878', '#C8906A'))
        for a, b in ((-30, 12), (-8, 12), (14, 12), (36, 12), (-19, 29), (3, 29)):
            i += hexa(a, b, 10, '#FFE08A', o=0.75)
        i += P(
            'M-72 0 Q0 -28 72 0 Q60 12 52 12 Q44 12 42 6 Q36 30 29 30 Q22 30 20 7 Q0 14 -22 8 Q-26 22 -32 22 Q-38 22 -40 8 Q-58 12 -72 0Z',
            G('#FFF0A0', '#F9C04A'),
        )
        i += (
            P('M-22 -10 V-34 M20 -10 V-26', 'none', '#C98A6A', 5)
            + C(-22, -44, 18, G('#FFE39A', '#F2A868', a=D))
            + C(20, -33, 12, G('#FFC9A0', '#EE9488', a=D))
        )
        s += g(i, x, y, k)
    return s


def curtain(f, h, c, o, x0, x1, seed, step=9):
    """aurora: upright light slices that hang from the curve y=f(x)"""
    q = rng(seed)
    s = ''
    k = 1
    for i in range(int((x1 - x0) / step)):
        x = x0 + i * step
        k = 0.75 * k + 0.25 * q.uniform(0.4, 1.5)
        e = min(1, i * step / 90, (x1 - x) / 90)
        a, b = f(x), f(x + step + 0.5)
        H = h * (0.75 + 0.35 * k)
        s += P(
            poly((x, a - H), (x + step + 0.5, b - H), (x + step + 0.5, b), (x, a)),
            G((0, c[0], 0), (0.55, c[0], 0.45), (0.9, c[1], 1), (1, c[2], 0.1)),
            o=round(o * e * min(1, 0.55 + 0.45 * k), 2),
        )
    return s


def sky_ice():
    """aurora over a cracked moon"""
    s = backdrop('ice') + stars(46, 5, 430)
    f1 = lambda x: 330 + 42 * math.sin(x / 88) + 24 * math.sin(x / 37 + 1) - x * 0.07
    f2 = lambda x: 410 + 30 * math.sin(x / 70 + 2.2) + 14 * math.sin(x / 29) - x * 0.06
    s += curtain(f1, 150, ('#8A5CF0', '#6CF5C8', '#D8FFF0'), 0.8, 96, 760, 2)
    s += (
        glow(590, 246, 130, '#DDF2FF', 0.55)
        + C(590, 246, 50, G('#FFFFFF', '#C6E0FA', '#86A8E4', a=D))
        + P('M574 200 L584 226 L572 244 L590 262 L584 292', 'none', '#7E9CDC', 3.5, 0.7)
        + P('M584 226 L606 232 M590 262 L614 270', 'none', '#7E9CDC', 2.6, 0.6)
    )
    s += C(560, 262, 7, '#9AB8EA', o=0.5) + C(612, 216, 9, '#A8C4F0', o=0.45) + C(664, 196, 13, G('#EAF6FF', '#96B4EC', a=D))
    return s + curtain(f2, 96, ('#3FC8F0', '#8CFFD8', '#E8FFF6'), 0.6, 180, 700, 8)


def sky_fire():
    """ash clouds lit from below; the volcano itself stands in the hills"""
    s = backdrop('fire') + glow(404, 330, 270, '#FFB04A', 0.8)
    q = rng(4)
    for x, y, r, c, d in (
        (290, 176, 48, '#54225A', '#6E2C5C'),
        (528, 172, 56, '#54225A', '#6E2C5C'),
        (600, 196, 32, '#5E265A', '#7A325C'),
        (228, 200, 30, '#5E265A', '#7A325C'),
        (346, 188, 56, '#64285C', '#8A3C5E'),
        (466, 184, 62, '#64285C', '#8A3C5E'),
        (406, 206, 64, '#74305C', '#A04A5E'),
        (450, 252, 42, '#8E3E5E', '#C0605E'),
        (370, 258, 44, '#8E3E5E', '#C0605E'),
        (412, 292, 38, '#B0525E', '#E07E5E'),
        (396, 326, 28, '#DC7A5E', '#FFB068'),
    ):
        s += P(blob(x, y, r, r * 0.9, int(x), v=0.05), G(c, c, d, a=(0, 0, 0.1, 1)))
    s += cloud(640, 318, 0.9, 0.5, '#B04462', '#F08A62') + cloud(200, 300, 0.75, 0.5, '#A03C60', '#E87A5C')
    for i in range(34):
        a = q.uniform(-1.2, 1.2)
        d = q.uniform(60, 330)
        x = 404 + d * math.sin(a)
        y = 352 - d * 0.62 * math.cos(a)
        s += C(x, y, q.choice((1.6, 2.2, 3)), q.choice(('#FFE08A', '#FFB04A')), o=0.9)
    return s


def sky_dawn():
    """great sun with soft rays, paper balloons"""
    s = backdrop('dawn')
    cx, cy = 330, 500
    for i in range(13):
        a = math.radians(-180 + i * 15 + 3)
        b = a + math.radians(7.5)
        s += P(poly((cx, cy), (cx + 900 * math.cos(a), cy + 900 * math.sin(a)), (cx + 900 * math.cos(b), cy + 900 * math.sin(b))), '#FFF6DC', o=0.13)
    s += glow(cx, cy, 300, '#FFF2C8', 0.9) + C(cx, cy, 128, '#FFE9B0', o=0.5) + C(cx, cy, 102, G('#FFFBE0', '#FFD98E', '#FFA88E'))
    for x, y, k, o in ((170, 300, 0.8, 0.8), (620, 372, 1.1, 0.85), (240, 452, 0.9, 0.8), (452, 470, 0.8, 0.8), (300, 190, 0.55, 0.55)):
        s += cloud(x, y, k, o, '#FFF4F0', '#FFC4D0')
    for x, y, k, c in (
        (560, 262, 1, ('#FF9AB8', '#FFF0DC', '#E0588E')),
        (404, 318, 0.55, ('#A6C8FF', '#FFF6E6', '#6E8AE0')),
        (676, 240, 0.42, ('#FFD07A', '#FFF6E6', '#F0946A')),
    ):
        b = P('M-40 -8 C-42 -44 -20 -58 0 -58 C20 -58 42 -44 40 -8 C36 14 16 24 10 36 H-10 C-16 24 -36 14 -40 -8Z', G(c[0], c[2], a=D))
        b += P('M-20 -6 C-22 -36 -10 -56 0 -58 C10 -56 22 -36 20 -6 C18 14 8 26 5 36 H-5 C-8 26 -18 14 -20 -6Z', c[1], o=0.85) + P(
            'M-32 -20 Q-28 -42 -14 -49', 'none', '#fff', 5, 0.7
        )
        b += P('M-8 36 L-7 52 M8 36 L7 52', 'none', '#8A4A6E', 2) + P('M-10 52 H10 L8 66 H-8Z', G('#D98A62', '#9A4E62'))
        s += g(b, x, y, k)
    return s


def sky_dusk():
    """moon boat with a small sister, star stream, comet"""
    s = backdrop('dusk')
    for i in range(12):
        s += glow(130 + i * 56, 452 - i * 22 + 30 * math.sin(i * 0.8), 92, ('#A77AF0', '#C088E8', '#8E7CF4')[i % 3], 0.42)
    q = rng(9)
    for i in range(80):
        u = q.random()
        x = 95 + 650 * u
        y = 455 - 250 * u + 40 * math.sin(u * 6) + q.gauss(0, 26)
        s += C(x, y, q.choice((1, 1.4, 2)), q.choice(('#fff', '#FFE4FF', '#BDF6FF')), o=round(q.uniform(0.45, 0.95), 2))
    s += stars(34, 3, 400)
    s += glow(486, 262, 180, '#F6D8FF', 0.6)
    m = (
        P('M-6 -78 A80 80 0 1 0 78 24 A66 66 0 1 1 -6 -78Z', G('#FFFBE8', '#FFDDB8', '#F0A0C0', a=D))
        + C(-46, -6, 8, '#E8A8A8', o=0.5)
        + C(-28, 40, 11, '#E090A8', o=0.45)
        + C(14, 58, 6, '#E090A8', o=0.45)
    )
    s += g(m, 486, 262, 0.95, rot=10) + C(626, 318, 17, G('#D8FFF6', '#6CC8D8', '#4A78C0', a=D)) + C(621, 312, 4, '#4FA0C0', o=0.5)
    s += (
        P('M196 236 L322 190 L200 247Z', G((0, '#fff', 0.9), (1, '#fff', 0), a=(0, 1, 1, 0)))
        + C(198, 242, 7, '#fff')
        + glow(198, 242, 26, '#BDF6FF', 0.8)
    )
    return s + ''.join(
        L(p, '#fff', 1.6, 0.45) + ''.join(spark(a, b, 6, o=0.95) for a, b in p)
        for p in (((262, 322), (300, 296), (338, 318), (372, 290)), ((640, 196), (668, 222), (704, 214), (716, 246)))
    )


# ---------- hills: three depths, no outlines, each world its own forms
def hills_gold():
    """round hills, dunes with comb terraces"""
    far = ((36, 170, 234), (250, 176, 254), (496, 160, 216), (716, 186, 258))
    s = P(''.join(f'M{x-w} 690 A{w} {h} 0 0 1 {x+w} 690Z' for x, w, h in far), G('#8FD6C0', '#F7CF8E'), o=0.9)
    s += P('M-10 610 Q60 520 180 580 Q230 520 300 540 Q350 490 420 540 Q480 520 520 570 Q600 510 750 560 V690 H-10Z', G('#F9C86A', '#EE9A4E'))
    for a, b in ((262, 566), (282, 566), (272, 583), (292, 583), (252, 583), (382, 540), (402, 540), (392, 557)):
        s += hexa(a, b, 10, '#FFE08A', o=0.5)
    s += hl('M196 596 Q236 536 290 545 M350 530 Q380 512 412 538', 5, 0.7, '#FFEBA8')
    return s + P('M-10 640 Q80 596 160 634 Q250 590 340 622 Q430 590 520 626 Q620 590 760 630 V690 H-10Z', G('#E8A03E', '#C8643C'))


def peak(x, y, w, h, c, snow='#FFFFFF'):
    """faceted mountain, foot centre"""
    s = P(poly((x - w / 2, y), (x - w * 0.16, y - h * 0.62), (x, y - h), (x + w * 0.2, y - h * 0.55), (x + w / 2, y)), G(c[0], c[1])) + P(
        poly((x, y - h), (x + w * 0.2, y - h * 0.55), (x + w / 2, y), (x + w * 0.08, y), (x + w * 0.02, y - h * 0.45)), G(c[2], c[1]), o=0.8
    )
    return s + P(
        poly(
            (x, y - h),
            (x + w * 0.2, y - h * 0.55),
            (x + w * 0.1, y - h * 0.62),
            (x + w * 0.05, y - h * 0.48),
            (x - w * 0.03, y - h * 0.62),
            (x - w * 0.1, y - h * 0.52),
            (x - w * 0.16, y - h * 0.62),
        ),
        snow,
        o=0.95,
    )


def hills_ice():
    """faceted peaks, glacier tongue, snow drifts"""
    s = ''
    for x, w, h in ((60, 240, 190), (700, 300, 220), (520, 250, 170), (200, 210, 150)):
        s += peak(x, 640, w, h, ('#9CC4F2', '#D8F0FE', '#7A9CE0'), '#F4FCFF')
    for x, w, h in ((330, 300, 236), (610, 230, 150), (130, 200, 120), (450, 170, 120)):
        s += peak(x, 660, w, h, ('#B4DCF8', '#E6F8FF', '#6E94DE'))
    s += P('M270 676 Q300 610 352 590 Q336 628 400 644 Q440 660 450 676Z', G('#9CF0F0', '#E8FFFF'), o=0.9)
    return (
        s
        + P('M-10 640 Q110 590 210 632 Q270 606 330 640 Q420 604 520 636 Q640 600 760 640 V690 H-10Z', G('#FFFFFF', '#BFE2FA'))
        + hl('M120 620 Q170 614 204 632 M350 636 Q400 618 452 626', 4, 0.9)
    )


def hills_fire():
    """volcano with lava rivers, basalt organ pipes"""
    s = P('M0 590 L60 530 L120 560 L190 500 L250 560 L560 560 L620 500 L680 540 L750 480 V690 H0Z', G('#A03A5C', '#D8605A'), o=0.8)
    s += P('M150 676 Q290 560 352 372 Q366 362 404 366 Q442 362 456 372 Q520 560 680 676Z', G('#6C2A54', '#8E3A58', '#5A2450'))
    s += P('M404 366 Q442 362 456 372 Q520 560 680 676 H470 Q440 560 404 366Z', '#3E1844', o=0.5)
    s += glow(404, 372, 80, '#FFE08A', 0.9) + E(404, 372, 52, 12, G('#FF9A3A', '#FFE878'))
    # The lava runs over the whole rim and parts into two rivers.
    left = (353, 374), (368, 392), (372, 420), (356, 454), (344, 490), (344, 528), (324, 590), (282, 672)
    between = (314, 672), (352, 594), (368, 536), (366, 498), (380, 462), (393, 428), (396, 402), (405, 392)
    between += (414, 402), (417, 428), (427, 466), (435, 504), (435, 544), (452, 600), (486, 672)
    right = (512, 672), (474, 594), (455, 540), (455, 500), (445, 462), (436, 428), (440, 394), (455, 374)
    rivers = ' L'.join(smooth(bank, False)[1:] for bank in (left, between, right))
    s += P(f'M{rivers} Q404 392 353 374Z', G('#FFF08A', '#FF9A3A', '#F0442E'))
    for k, x in enumerate(range(196, 300, 21)):
        y = (628, 606, 590, 612, 634)[k]
        s += (
            P(poly((x, 690), (x, y + 5), (x + 7, y), (x + 15, y), (x + 22, y + 5), (x + 22, 690)), G('#8E4460', '#3E1A44'))
            + P(poly((x + 14, 690), (x + 14, y + 9), (x + 22, y + 5), (x + 22, 690)), '#3E1844', o=0.5)
            + P(poly((x, y + 5), (x + 7, y), (x + 15, y), (x + 22, y + 5), (x + 14, y + 9)), '#E0785E')
        )
    return s + P('M-10 660 Q150 636 300 656 T760 650 V690 H-10Z', G('#5E2850', '#3E1A42'))


def hills_dawn():
    """soft terraces, orchard rows, a lake that takes the sun"""
    s = P('M0 560 Q90 470 210 530 Q300 470 380 540 Q500 440 620 520 Q700 480 750 510 V690 H0Z', G('#E2A4D0', '#FBC4C0'), o=0.85)
    s += P('M0 606 Q120 530 250 590 Q420 520 560 590 Q660 550 750 580 V690 H0Z', G('#F09AB4', '#F4B49A'))
    s += P('M230 622 Q330 604 440 622 Q470 640 400 648 Q300 656 220 644Z', G('#FFF0C8', '#FFC4B0')) + hl(
        'M262 630 H330 M352 638 H410 M300 643 H340', 3, 0.8
    )
    q = rng(2)
    for r, (y, n) in enumerate(((596, 7), (612, 8))):
        for i in range(n):
            x = 470 + i * 36 + r * 15
            s += C(x, y + 8 * math.sin(i), 9, G('#FFD4DC', '#E87AA4', a=D))
    for x, y in ((206, 588), (226, 580), (246, 590)):
        s += C(x, y, 9, G('#FFD4DC', '#E87AA4', a=D))
    s += P('M-10 660 Q120 612 240 648 Q420 668 500 640 Q640 610 760 648 V690 H-10Z', G('#B8DC8A', '#7CC48E'))
    return s + hl('M110 640 Q170 628 226 646 M480 650 Q540 630 600 630', 4, 0.6, '#EFFFC0')


def shroom_far(x, y, h, w, c, cap, o=1):
    return P(f'M{x-w*.1} {y} Q{x-w*.04} {y-h*.5} {x-w*.07} {y-h} H{x+w*.07} Q{x+w*.04} {y-h*.5} {x+w*.1} {y}Z', c, o=o) + P(
        f'M{x-w/2} {y-h} Q{x-w*.4} {y-h-w*.5} {x} {y-h-w*.52} Q{x+w*.4} {y-h-w*.5} {x+w/2} {y-h} Q{x} {y-h+w*.14} {x-w/2} {y-h}Z', cap, o=o
    )


def hills_dusk():
    """forest of tree-high mushrooms"""
    s = P('M0 570 Q100 510 220 560 Q380 500 520 560 Q640 510 750 550 V690 H0Z', G('#8A4EB0', '#B868B4'), o=0.8)
    for x, h, w in ((214, 150, 96), (300, 96, 66), (392, 170, 110), (470, 110, 70), (620, 150, 100), (716, 110, 80)):
        s += shroom_far(x, 640, h, w, '#6A3EA0', G('#9A62CC', '#7444A8'), 0.9)
    s += P('M-10 620 Q100 570 230 610 Q360 570 500 612 Q620 580 760 610 V690 H-10Z', G('#5C389C', '#43287E'))
    for x, h, w in ((258, 84, 74), (344, 56, 48), (430, 92, 70)):
        s += shroom_far(x, 652, h, w, '#3E2478', G('#6E46B4', '#4A2C8C'))
        for a, b in ((-0.24, -0.16), (0.04, -0.3), (0.24, -0.14)):
            s += C(x + a * w, 652 - h + b * w, 3.4, '#8EF6E0', o=0.95) + glow(x + a * w, 652 - h + b * w, 11, '#8EF6E0', 0.6)
    return s + P('M-10 660 Q150 626 300 650 Q460 626 760 652 V690 H-10Z', G('#342068', '#2A1858'))
