"""Pieces of the five worlds: shaft."""
from world_base import *
from world_ore import *
from world_sky import *
from world_plants import *
from world_ground import *
from world_houses import *
from world_rooms import *


# ---------- shaft: one segment 188x255; dressing sits on posts and rungs
def rung(t, y):
    c = W[t]['wood']
    return R(-2, y, 192, 15, 5, G(*c[:2]), INK, 4) + hl(f'M8 {y+5} H180', 2.5, 0.5, c[2]) + C(14, y + 7.5, 3.2, INK) + C(174, y + 7.5, 3.2, INK)


def bar(x, w, h, f, o=1):
    return R(x - w / 2, -1, w, h + 2, 0, f, o=o)


def shaft_base(t, h=255):
    """h = multiple of 85 tiles without a seam"""
    c = W[t]['wood']
    k = W[t]['cave'][0]
    s = bar(94, 188, h, G('#1E1038', k, '#1E1038', a=(0, 0, 1, 0))) + bar(32, 18, h, '#140A28', 0.45) + bar(156, 18, h, '#140A28', 0.45)
    s += P('M101 0 L162 27 M87 0 L26 27', 'none', c[1], 6, 0.28)  # the end of the cross above
    for y in range(0, h - 40, 85):
        s += P(f'M26 {y+52} L162 {y+112} M162 {y+52} L26 {y+112}', 'none', c[1], 6, 0.28)
    for x in (14, 174):
        s += bar(x, 24.5, h, INK) + bar(x, 15.5, h, G(*c[:2], a=(0, 0, 1, 0))) + bar(x - 4, 3, h, c[2], 0.5)
    s += ''.join(rung(t, y) for y in range(34, h, 85))
    return s + ''.join(bar(x, 6, h, INK) + bar(x, 2.2, h, '#B8A8E0') for x in (72, 116))


def dress_gold():
    return ''.join(
        S(
            f'M{x-13} {y} H{x+13} Q{x+13} {y+9} {x+7} {y+9} Q{x+6} {y+h} {x} {y+h} Q{x-6} {y+h} {x-6} {y+9} Q{x-13} {y+8} {x-13} {y}Z',
            G('#FFE98A', '#F59E26'),
            3,
        )
        + hl(f'M{x-7} {y+4} H{x}', 2.4, 0.8)
        for x, y, h in ((44, 43, 24), (148, 128, 19))
    )


def dress_ice():
    icicles = (34, 18), (46, 11), (140, 20), (152, 12)
    s = ''.join(
        S(f'M{x-5} {y+14} L{x} {y+14+h} L{x+5} {y+14}Z', G('#fff', '#8CD0F6'), 2.8)
        for y in (34, 119)  # but none hangs over the beam at the shaft's end
        for x, h in icicles
    )
    return s + ''.join(
        S(
            f'M-2 {y+5} Q0 {y-7} 30 {y-5} Q60 {y-10} 94 {y-5} Q130 {y-10} 160 {y-5} Q188 {y-7} 190 {y+5} Q150 {y+9} 120 {y+4} Q80 {y+10} 50 {y+4} Q20 {y+9} -2 {y+5}Z',
            G('#FFFFFF', '#CFE8FB'),
            3.2,
        )
        for y in (34, 119, 204)
    )


def dress_fire():
    s = ''.join(
        E(x, y + k * 12, 4.4, 7, 'none', INK, 6.5) + E(x, y + k * 12, 4.4, 7, 'none', '#C8B8E8', 2.6)
        for x, y, n in ((40, 54, 2), (148, 139, 3))
        for k in range(n)
    )
    s += P('M29 99 L40 77 L51 99', 'none', INK, 6.5) + P('M29 99 L40 77 L51 99', 'none', '#C8B8E8', 2.6)
    s += ''.join(C(x, y, 5.5, G('#FFE06A', '#FF6A32'), INK, 2.4) for x, y in ((35, 97), (45, 97), (40, 94)))  # embers
    s += S('M30 100 H50 L47 113 H33Z', G('#8A7AA8', '#473868'), 3) + R(27, 97, 26, 5, 2.5, '#A898C8', INK, 2.6)
    return (
        s
        + glow(148, 108, 30, '#FF8A3A', 0.8)
        + g(flame(0, 0, 19, 16, 0, W['fire']['ore'], 2.6), 148, 112)
        + S('M138 109 H158 L154 120 H142Z', G('#8A7AA8', '#473868'), 3)
        + ''.join(hl(d, 3, 0.9, '#FF9A4A') for d in ('M10 60 l6 12 l-5 10', 'M172 186 l-5 10 l6 12'))
    )


def dress_dawn():
    d = 'M10 -2 Q22 30 8 62 Q2 96 18 128 Q24 162 8 192 Q4 226 12 257'
    s = (
        P(d, 'none', INK, 8)
        + P(d, 'none', '#4FAE7A', 3.8)
        + leafs((16, 30, 1, 70), (7, 66, 1, -70), (14, 112, 1, 80), (18, 146, 1, -60), (8, 196, 1, 70), (10, 232, 0.9, -60))
        + flower(14, 84, 9, '#FFB4D4')
        + flower(10, 172, 8, '#FFF0A0', '#F0946A')
    )
    return s + leafs((166, 49, 0.9, 190), (150, 49, 0.8, 170), (176, 134, 0.9, 180)) + flower(158, 46, 8, '#FFF6FA')


def dress_dusk():
    p = 'M22 48 Q94 84 166 48'
    s = P(p, 'none', INK, 4.4) + P(p, 'none', '#6CE6D2', 1.8)
    for x, y in ((40, 57), (67, 66), (94, 69), (121, 66), (148, 57)):
        s += glow(x, y + 7, 17, ('#8EF6E0', '#FFB4F0')[int(x) % 2], 0.8) + C(x, y + 7, 5, ('#E8FFF8', '#FFE4FA')[int(x) % 2], INK, 2.6)
    return s + ''.join(
        P(d, 'none', '#8EF6E0', 2.8, 0.95)
        for d in (
            'M8 76 l6 -7 l6 7 l-6 7Z',
            'M9 160 q5 -8 10 0 M9 168 q5 -8 10 0',
            'M168 164 l6 -7 l6 7 l-6 7Z',
            'M169 84 q5 -8 10 0 M169 92 q5 -8 10 0',
            'M8 240 l6 -7 l6 7 l-6 7Z',
        )
    )


def segment(t):
    return shaft_base(t) + globals()['dress_' + t]()


def shaft_foot(t):
    """buffer at the shaft's end, a little wider than the shaft"""
    c = W[t]['wood']
    s = R(-5, 0, 198, 29, 7, G(*c[:2]), INK, 4.5) + hl('M6 6 H180', 3, 0.6, c[2])
    return s + ''.join(
        P(f'M{x-10} -4 l20 -6 l-20 -6 l20 -6 l-20 -6', 'none', INK, 8)
        + P(f'M{x-10} -4 l20 -6 l-20 -6 l20 -6 l-20 -6', 'none', '#D9D3EE', 3.6)
        + R(x - 17, -36, 34, 9, 4, G(*TEAL), INK, 3.4)
        for x in (60, 128)
    )


def sill():
    s = R(-6, 0, 198, 22, 7, G('#FFE98A', '#F59E26'), INK, 4.5)
    for i in range(7):
        s += P(f'M{i*28+2} 19 l9 -16 h12 l-9 16Z', INK, o=0.85)
    return s + hl('M0 4 H184', 2.6, 0.6)


# ---------- barrier: a plug 150 high across the screen, tile 250 wide, centre line at y=0
def plug_gold():
    """wax-sealed comb"""
    s = R(-2, -72, 254, 144, 0, G('#F7B04A', '#C8643C'))
    for r in (-1, 0, 1):
        for i in range(-1, 6):
            s += hexa(i * 50 + (r % 2) * 25, r * 42, 27, G('#FFD86A', '#E8902A') if (i % 5 + r) % 3 else G('#8E4450', '#B8603E'), INK, 4) + (
                hl(f'M{i*50+(r%2)*25-15} {r*42-8} L{i*50+(r%2)*25-2} {r*42-17}', 3.4, 0.7) if (i % 5 + r) % 3 else ''
            )
    return s


def plug_ice():
    s = R(-2, -72, 254, 144, 0, G('#C8ECFA', '#6A9CE0'))
    for x, w, y in ((0, 86, -74), (84, 70, -74), (152, 98, -74), (-30, 80, 0), (48, 92, 0), (138, 84, 0), (220, 80, 0)):
        s += S(
            poly((x + 5, y + 3), (x + w - 3, y), (x + w, y + 70), (x + w * 0.4, y + 74), (x, y + 68)), G('#E6FAFF', '#8CC0EC', '#5C80D0', a=D), 4.2
        ) + P(poly((x + 10, y + 8), (x + w * 0.6, y + 6), (x + w * 0.3, y + 34), (x + 8, y + 40)), '#fff', o=0.5)
    return s


def plug_fire():
    s = R(-2, -72, 254, 144, 0, G('#FFB04A', '#F0442E'))
    for x, y, rx, ry, k in (
        (0, -38, 50, 34, 1),
        (92, -42, 44, 32, 2),
        (176, -36, 44, 36, 3),
        (250, -38, 50, 34, 1),
        (44, 30, 48, 36, 4),
        (134, 34, 46, 36, 5),
        (212, 32, 40, 36, 6),
        (-38, 32, 40, 36, 6),
    ):
        s += S(blob(x, y, rx, ry, k, v=0.1), G('#9A5C76', '#4A264E', '#2E1434', a=D), 4.2) + hl(
            f'M{x-rx*.6:.0f} {y-ry*.2:.0f} Q{x-rx*.4:.0f} {y-ry*.66:.0f} {x:.0f} {y-ry*.68:.0f}', 4, 0.5, '#FFB09A'
        )
    return s


def plug_dawn():
    s = R(-2, -72, 254, 144, 0, G('#8A4C80', '#54305E'))
    c = ('#B8708A', '#D99A9A')
    for k, (y, bend) in enumerate(((-48, 44), (44, -44), (0, 66), (4, -70))):
        d = f'M-125 {y} Q-62 {y+bend} 0 {y} T125 {y} T250 {y} T375 {y}'  # goes on in the next picture
        s += P(d, 'none', INK, 29) + P(d, 'none', c[k % 2], 20) + hl(d, 4, 0.25)
    for x, y, r in (
        (30, -52, 20),
        (92, -30, -30),
        (160, -52, 10),
        (222, -34, 30),
        (40, 26, 190),
        (108, 50, 160),
        (176, 34, 200),
        (232, 52, 170),
        (66, 4, 60),
        (190, -6, -60),
    ):
        s += g(S('M-7 0 L0 -19 L7 0Z', G('#FFF0E0', '#D98A9A'), 3.2), x, y, rot=r)
    return (
        s + flower(64, -44, 14, '#FFB4D4') + flower(146, 8, 16, '#FFF6FA') + flower(214, 12, 13, '#FFB4D4') + flower(20, 44, 13, '#FFF0A0', '#F0946A')
    )


def plug_dusk():
    s = R(-2, -72, 254, 144, 0, G('#5E48A4', '#2A1C5C'))
    for x, w, y in ((2, 120, -72), (126, 122, -72), (-60, 120, 0), (64, 120, 0), (188, 120, 0)):
        s += R(x, y, w, 70, 12, G('#A08CE0', '#5A469C', '#33246E', a=D), INK, 4.4) + hl(f'M{x+12} {y+9} H{x+w*.5:.0f}', 4, 0.5)
    for x, y in ((62, -37), (187, -37), (124, 35)):
        s += (
            glow(x, y, 36, '#8EF6E0', 0.6)
            + S(f'M{x-3} {y-17} A17 17 0 1 0 {x+16} {y+5} A14 14 0 1 1 {x-3} {y-17}Z', '#A8FFEA', 3)
            + spark(x + 9, y - 8, 7, '#E8FFF8')
        )
    return s
