"""Pieces of the five worlds: ground."""
from world_base import *
from world_ore import *
from world_sky import *
from world_plants import *


# ---------- ground strip 750x305: soil, what lies in it, and the edge
def wave(y, a, n, ph=0, x0=-4, x1=754):
    """Level at both ends, where its mirror image goes on in wide windows."""
    return [(x0 + (x1 - x0) * i / n, y + a * math.sin(min(max(i, 1), n - 1) * 1.7 + ph)) for i in range(n + 1)]


def layer(y0, y1, a, c, seed, o=0.7):
    return P(smooth(wave(y0, a, 9, seed), False) + ' L' + smooth(wave(y1, a, 9, seed + 2)[::-1], False)[1:] + 'Z', c, o=o)


def pebbles(t, y0, y1, n, seed, o=0.4):
    q = rng(seed)
    s = ''
    for i in range(n):
        x, y, r = q.uniform(196, 745), q.uniform(y0, y1), q.uniform(3, 8)
        s += P(blob(x, y, r * 1.35, r, i), W[t]['peb'][i % 3 > 0], o=o)
    return s


def stone(t, x, y, rx, ry, seed):
    c = W[t]['rock']
    return S(blob(x, y, rx, ry, seed), G(c[1], c[2], a=D), 4) + hl(
        f'M{x-rx*.6:.1f} {y-ry*.15:.1f} Q{x-rx*.45:.1f} {y-ry*.6:.1f} {x:.1f} {y-ry*.62:.1f}', max(2.4, ry * 0.14), 0.55, c[0]
    )


def soil_gold():
    c = W['gold']
    s = (
        R(0, 0, 750, 306, 0, G(*c['soil']))
        + layer(60, 120, 12, '#C96A42', 1, 0.6)
        + layer(156, 206, 12, '#7E3450', 3, 0.6)
        + layer(250, 300, 10, '#5A2850', 5, 0.6)
        + pebbles('gold', 44, 290, 30, 3)
    )
    for x, y, n in ((214, 236, 3), (708, 100, 4), (520, 268, 3)):
        for i in range(n):
            s += hexa(x + (i % 2) * 19, y + i * 16.5, 10.5, '#F0A04E', '#8E3F52', 3, 0.55)
    return s + stone('gold', 560, 70, 22, 13, 4) + stone('gold', 704, 258, 26, 16, 5)


def soil_ice():
    c = W['ice']
    s = R(0, 0, 750, 306, 0, G(*c['soil']))
    q = rng(8)
    for y, col, o in ((70, '#7FB0E8', 0.5), (150, '#3C52A8', 0.55), (226, '#2E3A90', 0.6)):
        p = [(-4, y)] + [(x, y + q.uniform(-16, 16)) for x in range(60, 750, 76)] + [(754, y)]
        s += P('M' + ' L'.join(f'{a:.0f} {b:.0f}' for a, b in p + [(a, b + 44 + q.uniform(-8, 8)) for a, b in p[::-1]]) + 'Z', col, o=o)
    for d in (
        'M262 78 L276 102 L266 126 M276 102 L296 110',
        'M586 56 L600 82 L590 106 M600 82 L622 90',
        'M470 206 L482 230 L472 254 M482 230 L502 238',
    ):
        s += hl(d, 3.4, 0.4, '#CFEFFF')
    for x, y, r in ((220, 70, 12), (710, 120, 15), (480, 282, 12)):
        s += P(poly((x - r, y + r * 0.3), (x - r * 0.3, y - r), (x + r, y - r * 0.5), (x + r * 0.7, y + r * 0.8)), '#BFEAFA', o=0.5) + P(
            poly((x - r * 0.3, y - r), (x + r, y - r * 0.5), (x, y)), '#fff', o=0.5
        )
    return s + pebbles('ice', 50, 290, 16, 5, 0.35)


def soil_fire():
    c = W['fire']
    s = (
        R(0, 0, 750, 306, 0, G(*c['soil']))
        + layer(80, 130, 14, '#8E3A4A', 2, 0.5)
        + layer(190, 250, 12, '#2E1434', 4, 0.55)
        + pebbles('fire', 50, 290, 24, 6, 0.45)
    )
    for d, w in (
        ('M186 120 Q250 132 290 112 T380 128 Q420 150 470 134 C510 121 540 150 600 146 S690 118 752 118', 13),
        ('M470 134 Q486 180 470 214 Q462 250 482 306', 9),
    ):
        s += P(d, 'none', '#2A1030', w + 9) + P(d, 'none', '#F0442E', w) + P(d, 'none', '#FFB04A', w * 0.5) + P(d, 'none', '#FFF3A0', w * 0.18)
    return s


def soil_dawn():
    c = W['dawn']
    s = (
        R(0, 0, 750, 306, 0, G(*c['soil']))
        + layer(54, 110, 12, '#C47E8E', 2, 0.6)
        + layer(150, 200, 12, '#7A4678', 4, 0.55)
        + layer(246, 300, 10, '#553468', 1, 0.6)
        + pebbles('dawn', 50, 290, 22, 9, 0.45)
    )
    for d, w in (
        ('M262 16 Q268 60 250 92 Q244 120 254 146 M258 70 Q284 84 290 110', '5'),
        ('M590 16 Q604 60 590 96 Q584 116 592 134 M596 60 Q618 70 624 92', '5'),
    ):
        s += P(d, 'none', '#5E2E5C', float(w) + 4, 0.6) + P(d, 'none', '#E8A88E', float(w), 0.9)
    return s + stone('dawn', 706, 250, 25, 15, 5) + stone('dawn', 224, 250, 20, 13, 2)


def soil_dusk():
    c = W['dusk']
    s = (
        R(0, 0, 750, 306, 0, G(*c['soil']))
        + layer(64, 120, 12, '#6A52A8', 3, 0.5)
        + layer(160, 214, 12, '#281C5E', 1, 0.55)
        + pebbles('dusk', 50, 290, 22, 2, 0.4)
    )
    q = rng(12)
    for i in range(26):
        x, y = q.uniform(200, 742), q.uniform(50, 290)
        s += glow(x, y, 11, '#8EF6E0', 0.4) + C(x, y, q.choice((1.8, 2.4, 3)), '#BFFFF0', o=0.85)
    d = 'M196 96 Q260 110 300 90 T420 104 M560 110 C620 92 690 108 752 108'
    return (
        s
        + P(d, 'none', '#2488B0', 7, 0.45)
        + P(d, 'none', '#8EF6E0', 2.4, 0.7)
        + stone('dusk', 220, 240, 22, 14, 6)
        + stone('dusk', 556, 262, 20, 12, 9)
    )


def edge_path(kind, seed, y=0):
    """level above, as all stands on it; the lower outline from right to left: drips, icicles, slabs, leaves, moss"""
    q = rng(seed)
    d = f'M-6 {y-3} H756 V{y+26} '
    x = 756
    while x > -6:
        if kind == 'drip':
            w = q.choice((30, 38, 44))
            h = q.choice((10, 16, 30, 44))
            d += f'q-2 {h} {-w*.36:.0f} {h} q{-w*.34:.0f} 0 {-w*.36:.0f} {-h} q{-w*.14:.0f} -7 {-w*.28:.0f} 0 '
        elif kind == 'ice':
            w = q.choice((16, 20, 26))
            h = q.choice((12, 18, 30, 44))
            d += f'q{-w*.3:.0f} {h*.5:.0f} {-w*.46:.0f} {h} q{-w*.1:.0f} {-h*.6:.0f} {-w*.46:.0f} {-h} q-8 7 -14 0 '
            w += 13
        elif kind == 'slab':
            w = q.choice((34, 44, 56))
            h = q.choice((4, 10, 16))
            d += f'l-5 {h} l{-w+12} {q.choice((-3,0,4))} l-7 {-h} '
        elif kind == 'leaf':
            w = q.choice((28, 34, 40))
            h = q.choice((13, 18, 22))
            d += f'q-3 {h} {-w/2:.0f} {h} q{-w/2+3:.0f} 0 {-w/2:.0f} {-h} '
        else:
            w = q.choice((44, 58, 72))
            h = q.choice((14, 18, 24))
            d += f'c{-w*.1:.0f} {h} {-w*.9:.0f} {h} {-w} 0 '
        x -= w
    return d + 'Z'


def edge_gold():
    s = S(edge_path('drip', 3), G(*W['gold']['turf']), 4.5) + hl('M6 2.5 H744', 5, 0.85, '#FFFBC4')
    q = rng(3)
    for i in range(12):
        x = 200 + i * 46 + q.uniform(-8, 8)
        s += hl(f'M{x:.0f} 17 v{q.choice((6,10,14))}', 3.6, 0.7)
    return s


def edge_ice():
    s = S(edge_path('ice', 5), G('#D8F4FF', '#8CD0F6', '#6CB0EC'), 4.5)
    s += S(
        'M-6 -3 H756 V18 Q720 28 690 18 Q650 32 610 19 Q560 30 520 18 Q470 32 430 19 Q390 28 350 18 Q300 32 262 19 Q230 28 196 18 Q90 28 -6 18Z',
        G('#FFFFFF', '#E2F4FF', '#B4DCF8'),
        4.5,
    )
    return s + hl('M214 4 H320 M490 4 H604', 4, 1)


def edge_fire():
    s = S(edge_path('slab', 4), G('#B4607A', '#6E3456', '#40204A'), 4.5) + hl('M6 2 H744', 4.5, 0.8, '#FFB07A')
    for x, h in ((232, 30), (386, 44), (548, 26), (690, 38)):
        s += (
            glow(x, 24, 34, '#FF9A4A', 0.5)
            + S(
                f'M{x-20} 0 Q{x} -5 {x+20} 0 Q{x+16} 14 {x+9} 16 L{x+7} {h} Q{x} {h+12} {x-6} {h} L{x-7} 18 Q{x-16} 14 {x-20} 0Z',
                G('#FFE06A', '#FF8A3A', '#F0442E'),
                3.6,
            )
            + hl(f'M{x-11} 4 Q{x-4} 2 {x+4} 3', 2.6, 0.9)
        )
    for x in (300, 460, 620):
        s += hl(f'M{x} 6 l7 9 l-5 9', 3, 0.8, '#FF8A3A')
    return s


def edge_dawn():
    q = rng(2)
    s = ''
    for x, h in ((216, 62), (322, 84), (548, 66), (654, 88), (722, 60)):
        s += P(f'M{x} 24 Q{x+6} {h*.6:.0f} {x-2} {h}', 'none', INK, 8) + P(f'M{x} 24 Q{x+6} {h*.6:.0f} {x-2} {h}', 'none', '#4FAE7A', 3.4)
        for k in (0.55, 0.8):
            s += E(x + (7 if k < 0.6 else -6), h * k + 6, 6, 4, '#8EDC82', INK, 2.6)
        s += C(x - 2, h + 2, 5.5, '#FFB4D4', INK, 2.8) + C(x - 3.4, h + 0.6, 1.7, '#fff')
    s += S(edge_path('leaf', 6), G(*W['dawn']['turf']), 4.5) + hl('M6 2.5 H744', 5, 0.85, '#F4FFD0')
    for i in range(13):
        x = 206 + i * 42 + q.uniform(-8, 8)
        s += C(x, 15 + q.uniform(-2, 4), 3.6, ('#FFFFFF', '#FFD0E4', '#FFF0A0')[i % 3])
    return s


def edge_dusk():
    q = rng(5)
    s = ''
    for i in range(15):
        x = 202 + i * 38 + q.uniform(-8, 8)
        h = q.choice((36, 48, 62, 42))
        s += (
            P(f'M{x:.0f} 20 V{h}', 'none', INK, 4.6)
            + P(f'M{x:.0f} 20 V{h}', 'none', '#6CE6D2', 1.8)
            + glow(x, h + 3, 15, '#8EF6E0', 0.7)
            + C(x, h + 3, 4.6, '#D8FFF4', INK, 2.6)
        )
    s += S(edge_path('moss', 7), G(*W['dusk']['turf']), 4.5) + hl('M6 2.5 H744', 5, 0.85, '#D0FFF4')
    for i in range(11):
        x = 212 + i * 50
        s += E(x, 16, 7, 3.6, '#1E6E9A', o=0.55)
    return s


def breath(t):
    """what rises from the creature: a snore, steam or a bubble"""
    if t == 'fire':
        return C(0, 0, 7, G('#FFF3A0', '#FF8A3A'), INK, 2.6) + C(-2, -2, 2, '#fff')
    if t == 'dawn':
        return P('M0 10 q-7 -6 0 -11 q7 -5 0 -10', 'none', '#fff', 3.4, 0.8)
    return T(0, 7, 'z', 24, s=INK, w=4)


# ---------- surprises in the soil, centre at 0,0: creature in its den, fossil, ruin
def den_gold():
    return ''.join(
        hexa(a, b, 24, G('#4A1E44', '#6A2E4A'), INK, 4) + hexa(a, b, 18.5, 'none', '#F0A04E', 2.6, 0.55)
        for a, b in ((-63, 0), (63, 0), (-42, -36), (42, 36), (42, -36), (-42, 36), (0, -36), (0, 36))
    ) + P(blob(0, 1, 58, 33, 3, v=0.04), '#3A1640', INK, 4)


def creature_gold():
    """bee queen asleep in her comb"""
    s = S('M-16 -14 Q-34 -44 -12 -42 Q0 -38 -2 -16Z', '#D8F6FF', 3) + S('M2 -16 Q2 -42 20 -38 Q30 -30 12 -12Z', '#EAFBFF', 3)
    s += S('M-46 8 Q-44 -17 -12 -18 Q26 -18 30 4 Q28 24 -8 24 Q-36 24 -46 8Z', G('#FFE66A', '#F59A26', a=D), 3.6)
    s += P('M-30 -12 Q-37 6 -30 20 L-20 23 Q-28 4 -19 -17Z M-8 -18 Q-16 4 -8 24 L3 24 Q-5 3 3 -18Z', '#6B2E50') + P(
        'M-46 8 Q-44 -17 -12 -18 Q26 -18 30 4 Q28 24 -8 24 Q-36 24 -46 8Z', 'none', INK, 3.6
    )
    s += (
        C(30, 6, 19, G('#FFF0A8', '#F7B23E', a=D), INK, 3.6)
        + P('M24 3 q4 4 8 0 M38 3 q3.5 4 7 0', 'none', INK, 2.8)
        + E(26, 12, 4, 2.4, '#FF7E6B', o=0.6)
        + P('M33 11 q3 3 6 0', 'none', INK, 2.2)
    )
    return s + S('M17 -10 L16 -25 L25 -17 L31 -28 L37 -17 L45 -23 L43 -9 Q30 -16 17 -10Z', G('#FFF6B0', '#F59E26'), 3) + hl(
        'M-38 2 Q-34 -11 -20 -13', 3.4, 0.7
    )


def fossil_gold():
    return (
        C(0, 0, 34, G('#FFE9C4', '#D99A78', a=D), INK, 4)
        + hl('M22 14 C34 -14 6 -32 -12 -20 C-28 -8 -18 18 2 16 C16 12 12 -6 0 -6 C-7 -5 -7 4 -1 5', 5, 1, '#A8604E')
        + hl('M26 -2 L33 -6 M20 -18 L24 -25 M4 -26 L4 -33 M-14 -24 L-19 -29 M-24 -8 L-32 -10 M-20 10 L-28 15', 3.5, 1, '#A8604E')
    )


def ruin_gold():
    """buried honey jar hoard"""
    s = glow(0, 0, 76, '#FFD24A', 0.45) + pocket(66, 36, 12, '#E89058')
    s += (
        S('M-20 22 Q-34 4 -20 -12 H20 Q34 4 20 22Z', G('#D98A62', '#8E3F52', a=D), 3.6)
        + S('M-23 -21 H23 V-11 H-23Z', G('#F5B868', '#B05A44'), 3.4)
        + S('M-16 -21 Q0 -31 16 -21 V-15 Q12 -12 12 -6 Q8 0 5 -6 Q4 -13 -4 -13 Q-6 4 -11 2 Q-14 0 -13 -13Z', G('#FFE98A', '#F59E26'), 3)
    )
    s += hexa(1, 7, 9, '#FFCB2E', INK, 2.6) + hl('M-22 2 Q-20 -6 -16 -8', 3, 0.7)
    return s + nug(-38, 19, 9, 3) + nug(-50, 15, 6, 5) + nug(40, 18, 10, 8) + nug(30, 23, 7, 2) + spark(42, -8, 7) + spark(-40, -4, 5)


def den_ice():
    return (
        S(poly((-78, 22), (-66, -26), (-30, -44), (34, -42), (70, -20), (78, 26), (40, 40), (-46, 40)), G('#BFEFFA', '#6FB4E8', a=D), 4)
        + P(poly((-66, -26), (-30, -44), (34, -42), (18, -32), (-26, -32)), '#fff', o=0.6)
        + P(poly((70, -20), (78, 26), (40, 40), (54, 20)), '#3E78C8', o=0.4)
    )


def creature_ice():
    """baby mammoth, frozen in its nap"""
    s = S('M-52 24 C-58 -8 -40 -28 -10 -28 C10 -28 18 -22 24 -20 C44 -22 56 -8 52 8 Q52 24 40 26Z', G('#C48AA8', '#7A4A86', a=D), 3.6) + hl(
        'M-46 22 q4 -7 8 0 q4 -7 8 0 q4 -7 8 0 q4 -7 8 0', 2.8, 0.9, '#5A3470'
    )
    s += (
        S('M16 -16 Q0 -18 -2 0 Q0 14 12 12 Q22 4 16 -16Z', G('#D8A0B8', '#8E5A90', a=D), 3.2)
        + P('M28 -2 q4 4 9 0', 'none', INK, 3)
        + E(30, 6, 4, 2.4, '#FF7E9A', o=0.6)
    )
    s += (
        P('M48 0 Q62 8 56 22 Q48 30 42 22', 'none', INK, 14)
        + P('M48 0 Q62 8 56 22 Q48 30 42 22', 'none', '#A8688E', 7.5)
        + S('M38 10 Q46 22 60 12 Q50 16 46 6Z', '#FFF8E8', 2.8)
        + S('M16 -22 Q22 -36 34 -30 Q30 -28 36 -22Z', '#8E5A90', 3)
    )
    return s + hl('M-60 14 L-52 -20 M-52 22 L-47 0', 4.5, 0.8) + spark(-56, -30, 7) + spark(62, 30, 6)


def fossil_ice():
    """fish bones"""
    c = '#F4FCFF'
    s = ''
    for w, k in ((11, INK), (5, c)):
        s += P('M-26 0 H30', 'none', k, w) + ''.join(
            P(f'M{x} {-h} Q{x-5} 0 {x} {h}', 'none', k, w) for x, h in ((-14, 9), (-2, 13), (10, 13), (21, 9))
        )
    s = S('M-28 0 L-46 -15 L-42 0 L-46 15Z', c, 3.4) + s
    return (
        s + S('M26 -16 Q52 -14 56 2 Q46 18 26 15 Q32 0 26 -16Z', G(c, '#A8C8EC', a=D), 3.6) + C(41, -3, 4, INK) + P('M46 9 L55 3', 'none', INK, 2.4)
    )


def ruin_ice():
    """a rocket that missed, long ago"""
    s = pocket(70, 40, 21, '#A8DCF8', ('#26307E', '#3E52A8'))
    r = (
        S('M-40 -12 L-56 -26 L-50 0 L-56 26 L-40 12Z', G('#FF9A80', '#D93050'), 3.4)
        + S('M-44 -16 H6 C28 -16 42 -8 50 0 C42 8 28 16 6 16 H-44Z', G('#F6FAFF', '#A8B8E4'), 3.6)
        + S('M20 -15 C34 -13 44 -7 50 0 C44 7 34 13 20 15 Q25 0 20 -15Z', G('#FF9A80', '#D93050'), 3.2)
    )
    r += C(0, 0, 8.5, G('#8EF0E0', '#1C9CA8', a=D), INK, 3.2) + P('M-24 -15 V15', 'none', INK, 2.6) + hl('M-36 -9 H-10', 3, 0.9)
    s += g(r, 0, 0, 0.98, rot=24)
    return s + S('M-62 20 Q-44 4 -22 16 Q2 24 26 18 Q52 10 62 20 Q44 40 0 40 Q-46 38 -62 20Z', G('#FFFFFF', '#BFE2FA'), 3.4) + spark(34, -20, 7)


def den_fire():
    return g(glow(0, 0, 98, '#FF8A3A', 0.55), 0, 6, sy=0.62) + pocket(76, 40, 5, '#FF9A4A', ('#2A0E2E', '#5A1E38'))


def creature_fire():
    """salamander in its lava bath"""
    rim = lambda stones: ''.join(E(x, y, a, b, G('#C88A9A', '#7A4462', a=D), INK, 3.2) for x, y, a, b in stones)
    s = rim(((-58, 16, 11, 7), (-40, 12, 12, 6), (-18, 10, 13, 6), (6, 9, 13, 6), (30, 10, 13, 6), (50, 13, 12, 6), (62, 18, 10, 7)))
    s += E(2, 22, 61, 12, G('#FFE06A', '#FF8A3A', '#E83A36'), INK, 3.4)
    s += P('M-42 18 Q-66 8 -56 -14 Q-50 -22 -44 -16', 'none', INK, 15) + P('M-42 18 Q-66 8 -56 -14 Q-50 -22 -44 -16', 'none', '#3FC4B4', 8)
    s += S('M-46 21 Q-46 -16 -8 -16 Q12 -16 20 -6 Q27 8 20 20 Q-10 26 -46 20Z', G('#7FF0DC', '#1F9AA8', a=D), 3.6) + ''.join(
        C(x, y, 3.4, '#FFE08A') for x, y in ((-30, -2), (-16, -8), (-4, -3))
    )
    s += (
        S('M4 -10 C4 -34 50 -36 54 -8 C54 10 10 12 4 -10Z', G('#A6F8E8', '#35B4B4', a=D), 3.6)
        + C(18, -27, 7.5, G('#A6F8E8', '#35B4B4'), INK, 3.2)
        + C(42, -27, 7.5, G('#A6F8E8', '#35B4B4'), INK, 3.2)
        + C(19, -27, 3, INK)
        + C(43, -27, 3, INK)
        + C(20, -28, 1.1, '#fff')
        + C(44, -28, 1.1, '#fff')
    )
    s += P('M16 -9 Q30 2 44 -9', 'none', INK, 3) + E(13, -12, 4, 2.6, '#FF7E6B', o=0.7) + E(47, -12, 4, 2.6, '#FF7E6B', o=0.7)
    s += P('M-52 16 Q-14 25 28 16 Q46 15 56 21 Q44 33 2 33 Q-46 33 -54 22Z', G('#FF9F42', '#F0503A')) + hl('M-49 16 Q-14 25 27 16', 3.4, 0.9, '#FFF6B0')
    s += C(40, 22, 3.2, '#FFF3A0', o=0.8)
    return s + rim(((-56, 25, 12, 7), (-36, 30, 13, 7), (-12, 32.5, 13, 7), (13, 32.5, 13, 7), (37, 30, 13, 7), (57, 25, 12, 7)))


def fossil_fire():
    """horned skull"""
    c = G('#FFE9D0', '#C8927E', a=D)
    s = S('M-24 -14 Q-48 -18 -50 -38 Q-34 -32 -14 -30Z', c, 3.6) + S('M24 -14 Q48 -18 50 -38 Q34 -32 14 -30Z', c, 3.6)
    s += S('M-28 -14 C-28 -38 28 -38 28 -14 C28 0 20 4 17 14 L12 30 H-12 L-17 14 C-20 4 -28 0 -28 -14Z', c, 4)
    s += (
        S('M-20 -10 Q-10 -14 -5 -4 Q-12 6 -19 0Z', '#4A1E3C', 2.6)
        + S('M20 -10 Q10 -14 5 -4 Q12 6 19 0Z', '#4A1E3C', 2.6)
        + C(-12, -4, 2.6, '#FF9A4A')
        + C(12, -4, 2.6, '#FF9A4A')
        + P('M-4 13 v4 M4 13 v4', 'none', INK, 3)
    )
    return s + P('M-7 30 V24 M0 30 V24 M7 30 V24', 'none', INK, 2.4) + hl('M-20 -20 Q-12 -29 0 -30', 3.4, 0.8)


def ruin_fire():
    """stone idol with live coals for eyes"""
    s = (
        glow(0, 0, 70, '#FF8A3A', 0.4)
        + S('M-42 42 L-36 -30 Q-30 -44 0 -44 Q30 -44 36 -30 L42 42Z', G('#A8788E', '#4E2C52', a=D), 4)
        + P('M18 -42 Q32 -40 36 -30 L42 42 H22Z', '#2E1638', o=0.4)
    )
    s += (
        S('M-38 -18 H38 L36 -30 H-36Z', G('#C8909E', '#7A4A68'), 3.2)
        + S('M-27 -10 H-6 L-9 4 H-24Z', '#3A1230', 3)
        + S('M27 -10 H6 L9 4 H24Z', '#3A1230', 3)
        + E(-16, -3, 6, 4, '#FFD24A')
        + E(16, -3, 6, 4, '#FFD24A')
        + glow(-16, -3, 17, '#FFB04A', 0.8)
        + glow(16, -3, 17, '#FFB04A', 0.8)
    )
    s += (
        S('M-6 -2 L-9 16 H9 L6 -2Z', G('#B88496', '#6E4062'), 3)
        + S('M-22 22 H22 V34 H-22Z', '#3A1230', 3)
        + hl('M-14 22 V34 M-5 22 V34 M4 22 V34 M13 22 V34', 3, 0.9, '#FF8A3A')
        + hl('M-30 -26 Q-28 -37 -14 -39', 3.4, 0.5)
    )
    return s


def den_dawn():
    return pocket(78, 42, 5, '#F6B09A', ('#3E1C4E', '#6E3866')) + glow(44, -14, 44, '#FFE2A0', 0.6)


def creature_dawn():
    """mole at breakfast"""
    s = S('M-44 30 C-50 -14 -34 -34 -10 -34 C14 -34 26 -14 22 30Z', G('#A890D0', '#5C4288', a=D), 3.6)
    s += (
        S('M-28 30 C-28 8 -18 0 -8 0 C4 0 10 10 10 30Z', G('#F0E0F8', '#B8A0D0'), 2.6)
        + P('M-14 -18 q4 -5 8 0 M6 -18 q3.6 -5 7 0', 'none', INK, 3)
        + S('M2 -13 Q18 -16 21 -8 Q18 0 6 -3 Q-1 -7 2 -13Z', G('#FFC0CC', '#F0708E', a=D), 3)
        + E(-14, -9, 4.4, 2.8, '#FF8AA0', o=0.7)
    )
    s += (
        S('M-37 -19 Q-30 -50 0 -46 Q14 -42 14 -28 Q-12 -36 -37 -19Z', G('#FFE98A', '#F5A04E', a=D), 3.4)
        + P('M-26 -36 L-18 -27 M-10 -45 L-4 -32', 'none', '#E0708A', 4)
        + C(-38, -22, 6.5, '#fff', INK, 3)
    )
    s += (
        S('M30 12 H60 V36 H30Z', G('#D99A7A', '#8A4A5E'), 3.4)
        + S('M35 -4 H53 Q53 12 44 12 Q35 12 35 -4Z', G('#fff', '#CFE6FF'), 3)
        + P('M53 -1 q7 1 3 8 q-2 2 -5 1', 'none', INK, 2.6)
        + hl('M41 -10 q-4 -5 0 -9 M48 -10 q-4 -5 0 -9', 2.6, 0.7)
    )
    return s + S('M8 18 Q22 22 30 8 L35 14 Q28 32 10 30Z', G('#A890D0', '#6E529C'), 3.2) + C(34, 8, 4.6, '#FFC0CC', INK, 2.6)


def fossil_dawn():
    """fern print in a stone"""
    s = S(blob(0, 0, 42, 30, 8, v=0.08), G('#FFE2D4', '#D69AA8', a=D), 4)
    d = 'M-26 14 Q0 6 26 -14'
    s += P(d, 'none', '#8E4A74', 4)
    for u in range(1, 8):
        x = -26 + 52 * u / 8
        y = 14 - 28 * u / 8 - 3 * math.sin(u / 8 * math.pi)
        k = 11 * math.sin(math.pi * (u + 1.2) / 9.6)
        s += P(
            f'M{x:.1f} {y:.1f} Q{x+k*.1:.1f} {y-k*.8:.1f} {x+k*.5:.1f} {y-k*1.1:.1f} M{x:.1f} {y:.1f} Q{x+k*.8:.1f} {y+k*.2:.1f} {x+k*1.1:.1f} {y+k*.7:.1f}',
            'none',
            '#8E4A74',
            3.6,
        )
    return s + hl('M-33 -4 Q-28 -19 -10 -22', 3.4, 0.85)


def ruin_dawn():
    """garden shrine, its vase still in flower"""
    s = pocket(66, 44, 9, '#F6B09A', ('#4A2458', '#7E446E'))
    s += (
        S('M-44 36 V-10 H-30 V36Z', G('#FFEFE4', '#C8A0B4', a=(0, 0, 1, 0)), 3.4)
        + S('M30 36 V-22 H44 V36Z', G('#FFEFE4', '#C8A0B4', a=(0, 0, 1, 0)), 3.4)
        + S('M-48 -18 H-26 V-9 H-48Z', '#FFE2D4', 3)
        + S('M-30 -24 Q0 -46 48 -32 V-21 H26 Q4 -32 -22 -15Z', G('#FFF4EC', '#D0A4B8'), 3.4)
    )
    s += P('M0 2 Q-4 -8 -12 -12 M0 2 V-14 M0 2 Q5 -6 13 -9', 'none', INK, 7) + P(
        'M0 2 Q-4 -8 -12 -12 M0 2 V-14 M0 2 Q5 -6 13 -9', 'none', '#6FCB82', 3
    )
    for x, y, c in ((-13, -13, '#FF94C8'), (0, -17, '#FFD24A'), (14, -10, '#FFB09A')):
        s += C(x, y, 5.5, c, INK, 2.6)
    return (
        s
        + S('M-9 2 H9 L7 9 Q18 18 8 34 H-8 Q-18 18 -7 9Z', G('#7FD8E8', '#3A7CC0', a=D), 3.4)
        + hl('M-12 21 H12', 3, 0.85, '#FFF0C8')
        + S('M-56 34 Q0 28 56 34 Q46 46 0 46 Q-46 46 -56 34Z', G('#9ADC82', '#4FAE7A'), 3.2)
    )


def bat(x, y, k, c, awake=True):
    """Hangs head down, its wings half open."""
    both = lambda d, f, w: S(d, f, w) + g(S(d, f, w), flip=True)
    s = P('M-4 -36 V-20 M4 -36 V-20', 'none', INK, 3.4)
    s += both('M-3 -20 L-13 -17 L-23 -25 Q-20 -12 -27 5 Q-19 1 -15 10 Q-9 4 -3 8Z', G(c[0], c[1], a=D), 3.2)
    s += both('M-12 14 L-14 32 L-1 22Z', c[2], 3) + E(0, -9, 6.5, 12, c[2], INK, 3) + C(0, 11, 13, G(c[2], c[0], a=D), INK, 3.2)
    s += (
        (C(-5.4, 12, 4.4, '#FFF6B0', INK, 2) + C(5.4, 12, 4.4, '#FFF6B0', INK, 2) + C(-4.8, 11, 1.9, INK) + C(6, 11, 1.9, INK))
        if awake
        else P('M-9 12 q3.5 -4 7 0 M2 12 q3.5 -4 7 0', 'none', INK, 2.6)
    )
    return g(s + P('M-2.6 5 q2.6 -3 5.2 0', 'none', INK, 2.2), x, y, k)


def den_dusk():
    return g(glow(0, 0, 98, '#8E7CF4', 0.5), sy=0.68) + pocket(82, 46, 5, '#8E7CF4', ('#150C3E', '#3A2676'))


def creature_dusk():
    """bat family, one still awake"""
    return (
        bat(-42, -4, 0.92, ('#FF9AD8', '#8A3AA0', '#FFC8EC'), False)
        + bat(2, 0, 1.12, ('#A08AFF', '#4A2FA0', '#D0C4FF'))
        + bat(43, -6, 0.8, ('#6CD8E8', '#2468A8', '#BDF6FF'), False)
    )


def fossil_dusk():
    """star shell that still shines"""
    return (
        glow(0, 0, 58, '#8EF6E0', 0.5)
        + S(
            smooth(
                [
                    (r * math.cos(math.radians(a - 90)), r * math.sin(math.radians(a - 90)))
                    for a, r in ((i * 36, 36 if i % 2 == 0 else 17) for i in range(10))
                ],
                k=0.42,
            ),
            G('#E8FFF8', '#7AC8D8', '#5A80C8', a=D),
            4,
        )
        + ''.join(
            hl(f'M0 0 L{25*math.cos(math.radians(a-90)):.1f} {25*math.sin(math.radians(a-90)):.1f}', 3.2, 0.9, '#3E6EB0') for a in range(0, 360, 72)
        )
        + ''.join(C(14 * math.cos(math.radians(a - 54)), 14 * math.sin(math.radians(a - 54)), 2, '#3E6EB0') for a in range(0, 360, 72))
    )


def ruin_dusk():
    """moon gate with a light behind it"""
    s = glow(0, 4, 80, '#8EF6E0', 0.45) + S('M-48 40 V-4 C-48 -56 48 -56 48 -4 V40Z', G('#A894E0', '#4E3A96', a=D), 4)
    s += S('M-29 40 V-2 C-29 -36 29 -36 29 -2 V40Z', G('#D8FFF4', '#4CC0CC', '#2A5EA0'), 3.6) + S(
        'M-3 -20 A15 15 0 1 0 15 0 A12 12 0 1 1 -3 -20Z', '#FFFBE0', 2.8
    )
    s += S('M-22 40 V31 H22 V40Z', '#8A74CC', 2.8) + S('M-15 31 V23 H15 V31Z', '#A894E0', 2.8)
    for a in (-150, -120, -90, -60, -30):
        s += spark(39 * math.cos(math.radians(a)), -3 + 37 * math.sin(math.radians(a)), 4.5, '#BFFFF0')
    return s + hl('M-42 8 V-6 Q-40 -26 -28 -34', 3.4, 0.6) + S('M-58 40 Q0 34 58 40 Q44 52 0 52 Q-44 52 -58 40Z', G('#5C4AA0', '#32246C'), 3.4)
