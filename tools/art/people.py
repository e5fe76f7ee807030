"""Portraits of managers. Same build as the figures in shapes (dot eyes, round nose, looking right),
but with a full head, so that hair and hats make the silhouette.
bust(name, w): feet at the origin, as there, shown from y=-20 (chest) to about y=-105; about 66 wide.
w = outline in these units: wanted pixels / scale."""
import functools, sys
import hired
from shapes import *


def skin(c):
    return G(c[0], c[0], c[1], a=D)


PALE = ('#FFD3AC', '#F09A7C')
TAN = ('#FFC08E', '#E58A66')
BROWN = ('#D08A5E', '#98523E')
DEEP = ('#A8644A', '#6E3638')
TEAL = ('#A6F2D8', '#3FB8A8')
LILAC = ('#E2C4FF', '#A27AE0')
FUR = ('#C99A86', '#7E5258')


def skull(c, w, ear=True):
    s = E(-17, -57, 5, 6.4, skin(c), INK, w) if ear else ''
    return s + P('M-18 -62 C-20 -50 -14 -39 3 -39 C20 -39 26 -48 25 -62 C25 -84 14 -92 3 -92 C-9 -92 -18 -82 -18 -62Z', skin(c), INK, w)


def eyes(w, look='open', brow='#4A2A5A'):
    s = ''
    if look == 'closed':
        s += P('M0 -59 q4 -4 8 0 M14.5 -59 q3.6 -4 7 0', 'none', INK, w * 0.9)
    else:
        s += (
            E(4, -59.5, 4, 5.6, INK)
            + E(18, -59.5, 3.6, 5.3, INK)
            + C(5.4, -61.7, 1.8, '#fff')
            + C(19.2, -61.7, 1.6, '#fff')
            + C(3, -57.4, 0.9, '#fff', o=0.7)
        )
    if look == 'lash':
        s += P('M-1 -62.5 l-4 -2.6 M0 -64.5 l-3 -3.6 M21.6 -62.5 l3 -2.4', 'none', INK, w * 0.7)
    if look == 'sly':
        s += P('M-1 -64.6 L9 -62.2 M14 -62.2 L22 -64.6', 'none', INK, w)
    elif brow:
        s += P('M-1 -69 Q3 -72 8 -70 M14.5 -70 Q18 -72 21.5 -69.4', 'none', brow, w * 0.95)
    return s


def nose(c, w, r=1):
    return E(12.8, -53.6, 5.8 * r, 4.8 * r, G(c[0], c[1], a=D), INK, w * 0.75) + lit(E(11, -55.4, 1.7, 1.2, '#fff', o=0.8), 12.8)


def mouth(w, k='smile'):
    if k == 'grin':
        return P('M4 -47.8 Q12 -45.4 19 -48.6 Q17 -40.2 11 -40.8 Q5.4 -41.4 4 -47.8Z', '#7E2340', INK, w * 0.55) + P(
            'M6.4 -46.7 Q12 -45 16.8 -47.2', 'none', '#fff', w * 0.55
        )
    if k == 'smirk':
        return P('M7 -45.4 Q14 -42.6 19 -47.4', 'none', INK, w * 0.75)
    if k == 'lips':
        return P('M6 -46 Q9.4 -48.6 12 -46.8 Q14.6 -48.6 17.6 -46.2 Q12.4 -40.6 6 -46Z', '#E0446A', INK, w * 0.5)
    return P('M6.6 -46.4 Q12 -42 18 -46.6', 'none', INK, w * 0.75)


def blush(o=0.45):
    return E(-4, -51.5, 4.4, 2.8, '#FF6E66', o=o) + P('M22.3 -54.4 C18.9 -54.6 18.9 -49.4 21.4 -49.4Z', '#FF6E66', o=o)


def glasses(w, rim='#FFD24A', glass='#BFF4FF'):
    s = C(3.6, -60, 8.4, glass, o=0.32) + C(18.6, -60, 7.2, glass, o=0.32)
    s += (
        C(3.6, -60, 8.4, 'none', INK, w * 1.25)
        + C(18.6, -60, 7.2, 'none', INK, w * 1.25)
        + C(3.6, -60, 8.4, 'none', rim, w * 0.5)
        + C(18.6, -60, 7.2, 'none', rim, w * 0.5)
    )
    return s + P('M-5 -61 L-14 -62', 'none', INK, w * 0.9)


def coat(c, w, shirt='#FFF8E8', tie='#2FA8C8', kind='tie'):
    """shoulders, flat at y=-18"""
    if kind == 'space':
        return (
            P('M-34 -18 C-34 -36 -22 -44 2 -44 C26 -44 38 -36 38 -18Z', G(c[0], c[1], a=D), INK, w)
            + R(-12, -30, 14, 9, 3, '#FF8A72', INK, w * 0.6)
            + star(18, -26, 5, w=w * 0.4)
        )
    if kind == 'rock':
        return P('M-34 -18 L-31 -33 L-18 -42 L22 -43 L35 -33 L37 -18Z', G(c[0], c[1], a=D), INK, w)
    s = P('M-31 -18 C-31 -35 -20 -42 2 -42 C24 -42 35 -35 35 -18Z', G(c[0], c[1], a=D), INK, w)
    s += P('M-26 -24 Q-25 -33 -16 -37', 'none', '#fff', w * 0.8, o=0.5)
    if kind == 'tie':
        s += P('M-2 -42 L9 -19 L20 -41Z', shirt, INK, w * 0.6) + P('M9 -37 L5.4 -33 L8.4 -29 L6.4 -18 H12.6 L10.6 -29 L13 -33Z', tie, INK, w * 0.55)
    if kind == 'bow':
        s += (
            P('M-2 -42 L9 -19 L20 -41Z', shirt, INK, w * 0.6)
            + P('M9 -34 L0 -39.5 V-28.5Z M9 -34 L18 -39.5 V-28.5Z', tie, INK, w * 0.6)
            + C(9, -34, 2.6, tie, INK, w * 0.55)
        )
    if kind == 'scarf':
        s += P('M-16 -42 Q4 -34 24 -42 Q27 -35 21 -33 Q3 -25 -14 -33 Q-20 -37 -16 -42Z', G(tie, shirt, a=D), INK, w * 0.8)
    if kind == 'fur':
        s += (
            P(blob(-10, -35, 12, 7, 4, v=0.08), shirt, INK, w * 0.8)
            + P(blob(18, -35, 13, 7, 6, v=0.08), shirt, INK, w * 0.8)
            + jewel(6, -31, 5.5, w * 0.8)
        )
    if kind == 'gold':
        s += (
            P('M5 -42 V-18', 'none', INK, w * 0.6)
            + ''.join(C(10, y, 1.9, '#FFD24A', INK, w * 0.45) for y in (-34, -25))
            + P(
                'M-31 -22 C-30 -34 -25 -38 -17 -40 L-14 -31 Q-22 -30 -24 -22Z M35 -22 C34 -34 30 -38 22 -40 L20 -31 Q27 -30 28 -22Z',
                G('#FFE98A', '#F59E26'),
                INK,
                w * 0.6,
            )
            + P('M-26 -24 Q-25.5 -31 -20.5 -35', 'none', '#fff', w * 0.8, o=0.5)
        )
    if kind == 'wool':
        s += ''.join(
            C(x, y, r, G('#FFFFFF', '#D8CCE8', a=D), INK, w * 0.8)
            for x, y, r in ((-22, -32, 8), (31, -29, 7), (-11, -36, 8), (23, -35, 8), (1, -33, 8), (13, -33, 8))
        )
    if kind == 'ruff':
        s += P('M-24 -38 L-22 -24 L-13 -32 L-6 -20 L3 -32 L12 -20 L20 -32 L28 -24 L30 -38Z', G('#FFE98A', '#F59E26', a=D), INK, w * 0.8)
    return s


def jewel(x, y, r, w):
    k = 2.5 / w
    return g(gem(0, 0, r * k), x, y, 1 / k)


# ---------- managers of one mine ----------
def pip(w):
    h = G('#7E5CC4', '#3A2270', a=D)
    return (
        P('M-20 -44 C-30 -92 -6 -99 6 -97 C28 -96 30 -74 27 -50Z', h, INK, w)
        + coat(('#FF8AB8', '#B0307A'), w)
        + skull(PALE, w)
        + eyes(w, brow=None)
        + glasses(w)
        + nose(PALE, w)
        + mouth(w)
        + blush()
        + P('M-20 -56 C-27 -86 -9 -98 8 -96 C22 -95 30 -84 27 -69 C16 -76 8 -82 -2 -80 C-8 -74 -11 -66 -12 -56 Q-16 -52 -20 -56Z', h, INK, w)
        + shine('M-14 -78 Q-11 -89 0 -91', w)
    )


def otto(w):
    m = G('#8A5236', '#4E2A34', a=D)
    return (
        coat(('#8BE36A', '#2E8A58'), w, tie='#E0446A', kind='bow')
        + skull(TAN, w)
        + eyes(w, brow='#5E3438')
        + P('M-20 -56 C-24 -68 -20 -76 -16 -78 C-14 -72 -14 -64 -13 -57Z', m, INK, w * 0.9)
        + P('M12 -49.5 C6 -52 -2 -50 -6 -43 C2 -42 8 -43 12.5 -46.5 C17 -43 22 -43 28 -45 C25 -51 18 -52 12 -49.5Z', m, INK, w * 0.8)
        + nose(TAN, w, 1.1)
        + blush()
        + shine('M-9 -78 Q-5 -87 4 -88', w * 1.2, 0.85)
    )


def mina(w):
    h = G('#FFB05E', '#D2502E', a=D)
    return (
        C(-15, -92, 11, h, INK, w)
        + lit(P('M-21 -94 Q-19 -99 -14 -99', 'none', '#fff', w * 0.8, 0.7), -15)
        + coat(('#6FE6D8', '#1C8C9E'), w, tie='#FF8A5A')
        + skull(BROWN, w)
        + eyes(w, 'lash', None)
        + nose(BROWN, w)
        + mouth(w, 'grin')
        + P('M-20 -60 C-24 -86 -8 -97 7 -95 C21 -94 28 -84 26 -70 C20 -74 17 -80 13 -84 C6 -76 -8 -76 -12 -60 Q-17 -55 -20 -60Z', h, INK, w)
        + P('M-17 -83 L-8 -92', 'none', '#8EF0E0', w * 1.4)
        + shine('M-12 -78 Q-8 -88 2 -90', w, turned='M23.5 -78 Q21.5 -88 12 -90.5')
        + C(-17.5, -49.5, 2.6, '#FFD24A', INK, w * 0.5)
    )


def bram(w):
    h = G('#5E4AA0', '#2A1C5E', a=D)
    s = coat(('#FFC65A', '#D9762E'), w, tie='#5441B4') + skull(DEEP, w) + eyes(w)
    s += (
        P('M-19 -60 C-22 -40 -12 -28 5 -28 C20 -28 29 -38 27 -54 C22 -50 19 -52 12.5 -50 C4 -53 -4 -48 -8 -52 Q-12 -54 -13 -61Z', h, INK, w)
        + P('M7 -43 Q12 -39.6 17 -43.4', 'none', '#FFD3AC', w * 0.8)
        + nose(DEEP, w, 1.1)
    )
    for x, y, r in ((-16, -72, 9), (-11, -84, 10), (2, -91, 11), (16, -87, 10), (23, -76, 8)):
        s += C(x, y, r, h, INK, w)
    return s + P('M-18 -72 Q-8 -84 2 -84 Q14 -84 22 -75 Q6 -80 -8 -72Z', '#4A3888') + shine('M-16 -88 Q-13 -92 -8 -92 M-2 -98 Q2 -101 7 -99', w * 0.9)


def ada(w):
    h = G('#FFFFFF', '#B9B4E0', a=D)
    return (
        P('M-24 -91 L20 -104', 'none', INK, w * 2.3)
        + P('M-24 -91 L20 -104', 'none', '#FFC93E', w * 1.2)
        + C(-3, -97, 11, h, INK, w)
        + coat(('#C79BFF', '#6A3CC8'), w, shirt='#FFF8E8', tie='#FFB12E', kind='scarf')
        + skull(PALE, w)
        + eyes(w, 'open', '#A9A2D0')
        + glasses(w, '#FF7A72')
        + nose(PALE, w)
        + mouth(w)
        + blush(0.55)
        + P('M-20 -58 C-25 -84 -10 -95 4 -94 C22 -94 29 -82 26 -68 C23 -77 14 -83 4 -84 C-8 -83 -13 -72 -13 -58 Q-17 -53 -20 -58Z', h, INK, w)
        + shine('M-14 -77 Q-10 -87 -2 -89', w, 1, 'M22.5 -79 Q19 -88 9 -89.5')
    )


def hob(w):
    return (
        coat(('#7FB6FF', '#2F5FC0'), w, tie='#FF8A5A')
        + skull(TAN, w)
        + eyes(w, 'closed', None)
        + nose(TAN, w, 1.15)
        + mouth(w, 'smirk')
        + blush()
        + P('M-22 -62 C-26 -90 -8 -98 4 -97 C20 -96 29 -86 27 -70 Q3 -78 -22 -62Z', G('#FF9A80', '#C22C50', a=D), INK, w)
        + P('M-23 -62 Q2 -80 28 -71 L40 -65 Q24 -67 10 -68 Q-10 -68 -22 -56Z', G('#FFE98A', '#F59E26'), INK, w)
        + shine('M-14 -80 Q-10 -90 0 -92', w)
    )


def cork(w):
    h = G('#FFE07A', '#D98A2E', a=D)
    s = coat(('#5FC8F0', '#2668B0'), w, tie='#FFB12E') + skull(PALE, w) + eyes(w, brow='#B8762E') + nose(PALE, w) + mouth(w, 'grin') + blush()
    s += ''.join(C(x, y, 1.2, '#D9784E', o=0.8) for x, y in ((-7, -55), (-4, -58), (-9, -59)))
    return (
        s
        + P(
            'M-20 -56 C-24 -66 -25 -78 -18 -86 C-16 -96 -4 -96 0 -93 C6 -106 22 -104 24 -96 C34 -96 34 -82 27 -76 C20 -74 14 -78 10 -82 C4 -76 -6 -76 -10 -80 C-13 -72 -13 -64 -13 -57Z',
            h,
            INK,
            w,
        )
        + shine('M-13 -80 Q-13 -88 -7 -90 M6 -92 Q10 -98 16 -97', w, turned='M27.5 -83 Q29 -90 24 -91 M19 -95 Q17 -99 11 -98.5')
    )


def finn(w):
    h = G('#4A4A9A', '#241A54', a=D)
    s = (
        coat(('#B98CFF', '#5A34B4'), w, tie='#8EF0E0', kind='bow')
        + skull(TAN, w)
        + eyes(w, brow='#2E2460')
        + nose(TAN, w)
        + mouth(w, 'smirk')
        + blush(0.35)
    )
    s += P(
        'M-19 -58 L-26 -72 L-17 -75 L-24 -90 L-10 -87 L-10 -102 L3 -91 L12 -104 L16 -90 L30 -93 L26 -78 L30 -70 L22 -72 L17 -78 L10 -71 L4 -79 L-4 -71 L-9 -76 L-13 -62Z',
        h,
        INK,
        w,
    ) + shine('M-14 -80 L-6 -89', w)
    s += P('M-19 -62 C-26 -92 -8 -99 4 -99 C18 -99 27 -92 28 -78', 'none', INK, w * 2.6) + P(
        'M-19 -62 C-26 -92 -8 -99 4 -99 C18 -99 27 -92 28 -78', 'none', '#FFB12E', w * 1.2
    )
    return s + R(-25, -68, 11, 19, 5, G('#8EF0E0', '#1C9CA8', a=D), INK, w * 0.85)


def wim(w):
    h = G('#FFAE5E', '#C24E2A', a=D)
    k = G('#A6F2D8', '#1C8C9E', a=D)
    s = coat(('#FFE07A', '#D9862E'), w, shirt='#FFF1DC', tie='#E0446A', kind='scarf') + skull(PALE, w) + eyes(w, brow='#C2582E')
    s += (
        P('M-19 -66 C-23 -42 -12 -28 6 -28 C20 -28 29 -40 27 -56 C22 -50 18 -51 12.5 -49 C4 -52 -4 -47 -8 -52 Q-12 -55 -12 -66Z', h, INK, w)
        + P('M6 -43 Q12 -39 18 -43.4', 'none', '#7E2340', w * 0.9)
        + nose(PALE, w, 1.15)
        + blush()
    )
    s += (
        C(0, -106, 7.5, G('#FFF8E8', '#E8C8B0', a=D), INK, w)
        + P('M-21 -76 C-22 -98 -8 -103 4 -103 C18 -103 29 -95 28 -77 Q4 -84 -21 -76Z', k, INK, w)
        + P('M-12 -99 L-14 -80 M3 -103 V-82 M17 -100 L20 -80', 'none', '#FFF8E8', w * 1.1, o=0.8)
    )
    return s + P('M-24 -70 Q4 -84 30 -71 L30 -80 Q4 -92 -24 -80Z', G('#FFF8E8', '#E8C8B0'), INK, w)


def rosa(w):
    h = G('#8A4A5E', '#3E1C44', a=D)
    s = ''
    for x, y, r in ((-23, -50, 11), (-27, -66, 12), (-22, -82, 13), (-8, -95, 13), (10, -97, 13), (25, -86, 12), (30, -70, 9)):
        s += C(x, y, r, h, INK, w)
    s += (
        coat(('#FF8A72', '#B92E4E'), w, shirt='#FFF1DC', tie='#FFD24A', kind='bow')
        + skull(BROWN, w, False)
        + eyes(w, 'lash', None)
        + nose(BROWN, w, 0.9)
        + mouth(w, 'lips')
        + blush(0.4)
    )
    s += P('M-21 -56 C-26 -82 -10 -95 4 -94 C20 -94 29 -84 26 -70 C20 -74 16 -80 12 -84 C4 -77 -8 -74 -13 -57Z', h, INK, w) + shine(
        'M-14 -76 Q-11 -86 -2 -89', w, turned='M23.5 -78 Q21.5 -87 12 -89.5'
    )
    for a in range(5):
        s += g(C(0, -6, 4.6, '#FF9AC8', INK, w * 0.6), -15, -80, 1, rot=a * 72)
    return s + C(-15, -80, 3.4, '#FFE45C', INK, w * 0.55) + C(-17.5, -46, 2.8, '#FFD24A', INK, w * 0.5)


def tilda(w):
    h = G('#FFF0A0', '#E8A23E', a=D)
    b = G('#7FC8FF', '#2A62C0', a=D)
    s = ''
    for y, r in ((-50, 7.5), (-40, 7), (-30, 6)):
        s += C(-21, y, r, h, INK, w)
    s += (
        coat(('#8BE36A', '#2E8A58'), w, shirt='#FFF8E8', tie='#FF8AB8')
        + skull(PALE, w, False)
        + eyes(w, 'lash', None)
        + nose(PALE, w, 0.9)
        + mouth(w)
        + blush(0.6)
    )
    s += P('M-20 -58 C-23 -74 -12 -82 2 -84 C14 -84 24 -78 26 -68 C16 -68 6 -72 0 -77 C-4 -70 -10 -66 -13 -57Z', h, INK, w)
    s += P('M-22 -68 C-24 -92 -8 -99 5 -98 C20 -97 30 -88 28 -74 Q4 -90 -22 -68Z', b, INK, w) + ''.join(
        C(x, y, 1.9, '#fff', o=0.9) for x, y in ((-13, -81), (-3, -90), (8, -88), (18, -86), (5, -95))
    )
    return s + P('M-21 -70 l-9 -6 l0 9 l5 4 Z', b, INK, w * 0.8) + C(-21, -25, 3, '#FF8AB8', INK, w * 0.6)


def lark(w):
    h = G('#FFB8E0', '#C24AA0', a=D)
    s = (
        coat(('#FFD45A', '#D9762E'), w, shirt='#FFF8E8', tie='#8A52E8', kind='scarf')
        + skull(DEEP, w)
        + eyes(w, 'lash', None)
        + nose(DEEP, w, 0.9)
        + mouth(w, 'grin')
    )
    s += P(
        'M-19 -60 C-27 -84 -10 -98 6 -97 C26 -98 35 -84 29 -66 C24 -62 20 -68 16 -76 C8 -70 -6 -72 -10 -78 C-12 -70 -12 -64 -14 -58Z', h, INK, w
    ) + shine('M-14 -78 Q-11 -89 0 -91', w)
    s += P('M-18 -48 C-26 -42 -26 -32 -20 -27 C-14 -33 -13 -42 -18 -48Z', G('#A6F2D8', '#1C9CA8', a=D), INK, w * 0.7) + P(
        'M-18.6 -46 L-20 -31', 'none', '#fff', w * 0.5, o=0.8
    )
    return s + C(-17.6, -49, 2.4, '#FFD24A', INK, w * 0.5)


# ---------- super managers ----------
def prism(w):
    """countess whose hair is crystal"""
    c = ('#FFF0FF', '#E89AFF', '#9A4CE8', '#5A2AA8')
    s = ''
    for x, y, h, b, r in ((-16, -70, 32, 15, -56), (23, -74, 32, 15, 46), (-13, -78, 40, 18, -31), (16, -82, 38, 18, 22), (1, -84, 46, 20, -4)):
        s += crystal(x, y, h, b, r, c, w)
    s += (
        coat(('#8A6BFF', '#3F2A9E'), w, '#FFF1FB', '#8EF0E0', 'fur')
        + skull(PALE, w)
        + eyes(w, 'lash', None)
        + P('M-2 -70 Q3 -73.5 8 -71 M14.5 -71 Q18 -73.5 22 -70.6', 'none', '#8A3CC0', w * 0.9)
        + nose(PALE, w, 0.85)
        + mouth(w, 'lips')
        + blush(0.55)
    )
    s += P('M-20 -56 L-23 -76 L-10 -92 L6 -96 L22 -90 L27 -72 L17 -80 L5 -77 L-6 -80 L-11 -68 L-13 -54Z', G('#F6D0FF', '#A055EC', a=D), INK, w) + P(
        'M-10 -92 L-6 -80 L-23 -76Z M6 -96 L5 -77 L17 -80Z', '#fff', o=0.5
    )
    return (
        s
        + P('M-15 -80 Q4 -90 25 -79 L24 -74 Q4 -84 -14 -74Z', G('#FFE98A', '#F59E26'), INK, w * 0.7)
        + jewel(6, -84, 6.4, w * 0.8)
        + C(-17.5, -48.5, 3, '#8EF0E0', INK, w * 0.55)
    )


def nova(w):
    """pilot under a glass bubble"""
    s = coat(('#FFFFFF', '#BFC6F0'), w, kind='space')
    s += (
        C(3, -68, 37, G('#5A8CE8', '#33236E'), INK, w)
        + skull(BROWN, w)
        + eyes(w)
        + nose(BROWN, w)
        + mouth(w, 'grin')
        + P(
            'M-19 -62 C-24 -86 -8 -96 6 -95 C20 -94 28 -84 26 -72 C14 -72 0 -76 -6 -84 C-8 -74 -12 -68 -14 -58Z', G('#5FE0D0', '#1C7C9E', a=D), INK, w
        )
    )
    s += (
        C(3, -68, 37, '#BFF4FF', o=0.16)
        + shine('M-26 -72 C-24 -90 -12 -99 0 -100', w * 2, 0.9)
        + shine('M34 -60 Q32 -48 24 -42', w * 1.2, 0.45)
    )
    return (
        s
        + P('M-27 -43 Q3 -27 33 -43 L35 -36 Q3 -19 -29 -36Z', G('#FFE98A', '#F59E26'), INK, w)
        + shine('M-22 -38 Q-10 -31 4 -30', w * 0.7)
    )


def bolt(w):
    """clockwork director"""
    s = P('M3 -92 V-104', 'none', INK, w * 2.4) + P('M3 -92 V-104', 'none', '#D9D3EE', w) + C(3, -106, 5.4, G('#FF9A80', '#E8304C', a=D), INK, w)
    s += coat(('#FF9A80', '#B22A4E'), w, tie='#FFD24A', kind='bow') + R(-25, -68, 9, 18, 4, G('#FFE98A', '#E0862A'), INK, w)
    s += R(-20, -93, 48, 53, 16, G('#B8F6EC', '#3FA8B8', '#1C6C8C', a=D), INK, w) + R(-11, -76, 36, 23, 9, '#2A1A5E', INK, w * 0.8)
    s += C(0, -65, 5, '#FFF27A') + C(15, -65, 4.6, '#FFF27A') + glow(0, -65, 11, '#FFF27A', 0.6) + glow(15, -65, 11, '#FFF27A', 0.6)
    return (
        s
        + P('M0 -47.6 H18', 'none', INK, w * 2.6)
        + P('M0 -47.6 H18', 'none', '#fff', w * 1.2)
        + ''.join(P(f'M{x} -49.4 v3.6', 'none', INK, w * 0.5) for x in (4.5, 9, 13.5))
        + C(-14, -86, 1.7, INK)
        + C(22, -86, 1.7, INK)
        + shine('M-14 -79 Q-13 -88 -4 -89', w * 1.2, 0.85)
    )


def moss(w):
    """gardener with leaf hair"""
    lf = G('#C6F27A', '#3A9A4E', a=D)
    s = ''
    for x, y, r, k in ((-12, -82, -58, 1), (-4, -88, -26, 1.15), (20, -84, 52, 1), (10, -90, 16, 1.2)):
        s += g(P('M0 0 C-13 -9 -11 -25 0 -33 C11 -25 13 -9 0 0Z', lf, INK, w / k) + P('M0 -4 V-24', 'none', '#2A7A4A', w * 0.5), x, y, k, rot=r)
    s += (
        coat(('#E8A060', '#8E4A3C'), w, '#FFE0A0', '#C6F27A', 'scarf')
        + skull(TEAL, w)
        + eyes(w, 'closed', None)
        + nose(TEAL, w)
        + mouth(w, 'smile')
        + blush(0.4)
    )
    return (
        s
        + P('M-19 -66 C-19 -86 -8 -93 3 -93 C16 -93 25 -86 25 -72 Q14 -82 4 -76 Q-8 -84 -19 -66Z', lf, INK, w)
        + C(-2, -88, 6, '#FF9AC8', INK, w * 0.7)
        + C(-2, -88, 2.2, '#FFE98A')
        + C(-16, -46, 0, 'none')
    )


def mole(w):
    """tunnel expert"""
    s = coat(('#FFD45A', '#E0862A'), w, tie='#2E93F0') + skull(FUR, w, False)
    s += (
        P('M-4 -48 C-3 -41 4 -38 12 -38 C22 -38 30 -46 38 -55 Q36 -60 31 -59 C20 -60 2 -60 -4 -48Z', G('#FFE4C8', '#E8B094', a=D), INK, w * 0.8)
        + E(35.5, -56.5, 5.8, 5, G('#FF9AB0', '#E0446A', a=D), INK, w * 0.8)
        + lit(C(33.6, -58.2, 1.6, '#fff', o=0.9), 35.5)
    )
    s += P('M7 -45.4 Q15 -41.4 25 -47.4', 'none', INK, w * 0.7) + R(12.4, -43.6, 3.8, 4.8, 1, '#fff', INK, w * 0.5)
    s += (
        C(3, -67, 10, G('#2FBBCB', '#14567E', a=D), INK, w)
        + C(20, -67, 8.6, G('#2FBBCB', '#14567E', a=D), INK, w)
        + lit(P('M-2 -69 q2 -4 6 -4', 'none', '#D9FFF8', w), 3)
        + lit(P('M16 -69 q2 -3.6 5 -3.6', 'none', '#D9FFF8', w), 20)
        + P('M-7 -68 L-18 -70', 'none', INK, w * 1.8)
    )
    return s + shine('M-9 -82 Q-5 -88 2 -89', w)


def ringo(w):
    """showman with a top hat"""
    s = (
        coat(('#FF7A72', '#A82850'), w, kind='gold')
        + skull(PALE, w)
        + eyes(w, 'sly', None)
        + P('M12 -48.5 C4 -50 0 -42 -8 -44 Q-13 -46 -10 -51 M13 -48.5 C20 -50 24 -42 31 -45 Q35 -47 32 -52', 'none', INK, w * 2.4)
        + P('M12 -48.5 C4 -50 0 -42 -8 -44 Q-13 -46 -10 -51 M13 -48.5 C20 -50 24 -42 31 -45 Q35 -47 32 -52', 'none', '#6A4AA8', w)
        + nose(PALE, w, 1.05)
        + P('M9 -42.6 Q12.4 -40.6 16 -42.8', 'none', INK, w * 0.7)
    )
    s += P('M-21 -64 C-24 -76 -18 -80 -14 -80 L-12 -62Z', G('#6A4AA8', '#3A2270'), INK, w * 0.9)
    s += P('M-17 -78 L-20 -112 Q4 -122 27 -112 L24 -78Z', G('#7A62E0', '#33226F', a=D), INK, w) + P(
        'M-17.6 -88 Q4 -95 24.6 -88 L24 -78 Q4 -84 -17 -78Z', G('#FFE98A', '#F59E26'), INK, w * 0.8
    )
    return (
        s
        + P('M-31 -74 Q4 -92 37 -76 Q34 -68 27 -71 Q4 -80 -20 -69 Q-30 -67 -31 -74Z', G('#7A62E0', '#3F2E96'), INK, w)
        + shine('M-13 -94 L-14.5 -108', w * 1.3, 0.75)
    )


def fizz(w):
    """inventor"""
    h = G('#FFFFFF', '#A9DCF0', a=D)
    s = ''
    for x, y, r in ((-22, -66, 12), (-22, -82, 12), (29, -74, 10), (28, -86, 10)):
        s += C(x, y, r, h, INK, w)
    s += (
        coat(('#FFFFFF', '#C3CDEE'), w, '#8EF0E0', '#FF7A72', 'tie')
        + skull(TAN, w, False)
        + eyes(w, 'open', '#8FA8C8')
        + nose(TAN, w, 1.1)
        + mouth(w, 'grin')
        + blush()
    )
    s += P('M-24 -74 Q4 -92 30 -76', 'none', INK, w * 3) + P('M-24 -74 Q4 -92 30 -76', 'none', '#8A5236', w * 1.4)
    for x in (-4, 15):
        s += (
            C(x, -84, 9.4, G('#FFE98A', '#D9762E', a=D), INK, w)
            + C(x, -84, 5.8, G('#C6FF7A', '#2FA458', a=D), INK, w * 0.6)
            + lit(P(f'M{x-3} -85.6 q1 -3 4 -3', 'none', '#fff', w * 0.9), x)
        )
    return s + shine('M-30 -84 Q-28 -90 -23 -91', w, 0.9)


def brass(w):
    """captain of the big lift"""
    b = G('#FFFFFF', '#C9BCE0', a=D)
    s = coat(('#5A7CF0', '#2A2E8E'), w, kind='gold') + skull(TAN, w) + eyes(w, 'open', '#C9BCE0')
    s += (
        P('M-19 -62 C-23 -40 -12 -26 6 -26 C22 -26 30 -38 27 -55 C23 -50 18 -51 12.5 -49 C4 -52 -3 -47 -8 -51 Q-12 -54 -13 -62Z', b, INK, w)
        + P('M6 -43 Q12 -39 18 -43.4', 'none', '#A0305A', w)
        + nose(TAN, w, 1.15)
    )
    s += (
        P('M-24 -80 C-28 -100 -8 -106 6 -105 C24 -105 34 -96 30 -80 Q4 -88 -24 -80Z', G('#FFFFFF', '#CFD4F4', a=D), INK, w)
        + P('M-20 -80 Q4 -90 27 -80 L27 -70 Q4 -79 -20 -69Z', G('#5A7CF0', '#2A2E8E'), INK, w)
        + P('M-16 -69 Q4 -78 27 -71 L37 -66 Q10 -70 -14 -64Z', G('#3A2270', '#1E1148'), INK, w * 0.9)
    )
    return (
        s
        + C(10, -89, 7.4, G('#FFE98A', '#F59E26', a=D), INK, w * 0.8)
        + P('M10 -93.4 V-85.4 M6.6 -88 Q10 -83.6 13.4 -88', 'none', '#8E3A1E', w * 0.7)
        + shine('M-17 -90 Q-14 -99 -4 -101', w, 1)
    )


def luma(w):
    """star-gazer from a far land"""
    s = ''
    for x, y, r in ((-10, -112, -1), (17, -112, 1)):
        s += (
            P(f'M{3+r*7} -88 Q{x} -96 {x} {y}', 'none', INK, w * 2.4)
            + P(f'M{3+r*7} -88 Q{x} -96 {x} {y}', 'none', '#C9A2F4', w)
            + C(x, y, 5.4, G('#FFF59A', '#FFA82E', a=D), INK, w)
        )
    s += (
        coat(('#FF9AC8', '#B0307A'), w, '#FFF1FB', '#FFD24A', 'scarf')
        + skull(LILAC, w)
        + eyes(w, 'lash', None)
        + nose(LILAC, w, 0.85)
        + mouth(w, 'grin')
        + blush()
    )
    return (
        s
        + P(
            'M-20 -54 C-26 -84 -10 -95 4 -95 C20 -95 28 -84 26 -72 C20 -80 8 -84 0 -80 C-9 -76 -10 -64 -13 -54 Q-17 -50 -20 -54Z',
            G('#8EF0E0', '#2A78C8', a=D),
            INK,
            w,
        )
        + shine('M-14 -78 Q-10 -88 0 -90', w, turned='M22.5 -80 Q18 -89 9 -90')
        + ''.join(C(x, y, 1.5, '#A060D8', o=0.7) for x, y in ((-8, -58), (-5, -62), (-10, -63)))
    )


def golem(w):
    """keeper of the deep, a man of stone with crystals at the back of his head"""
    stone, ice = G('#C9B8E8', '#6A58A8', a=D), ('#F2FFFF', '#7FF0F0', '#22B4D8', '#14609E')
    s = ''.join(crystal(x, y, high, wide, turn, ice, w) for x, y, high, wide, turn in ((-12, -67, 24, 13, -60), (0, -84, 25, 13, 4), (-8, -76, 35, 19, -30)))
    s += coat(('#9C88D0', '#4A3890'), w, kind='rock') + P('M-16 -65 L-23 -62 L-24 -53 L-16 -49Z', stone, INK, w)
    s += P('M-19 -71 L-10 -88 L10 -92 L25 -83 L29 -55 L24 -40 L12 -36 L-8 -37 L-17 -46Z', stone, INK, w)
    s += P('M-19 -71 L-10 -88 L10 -92 L3 -80 L-10 -76Z', '#fff', o=0.35) + P('M12 -36 L24 -40 L29 -55 L27 -67 L20 -50Z', '#3A2A7E', o=0.35)
    s += P('M14 -90.5 L10.5 -84 L15.5 -81 L13.5 -77.5 M-17.5 -62 L-11.5 -60 L-13.5 -54.5 L-8 -51 M-8.5 -45 L-4.5 -42 L-6 -38', 'none', '#3A2A7E', w * 0.6)
    s += eyes(w, 'open', None) + P('M8.5 -58 L15 -59 L20 -54 L17 -49 L10.5 -48 L7 -53Z', G('#E6DAFA', '#8A78C4'), INK, w * 0.75)
    s += P('M-7.5 -65 L-6 -71 L2.5 -75 L12.5 -70 L21.5 -75 L28.5 -71 L28.5 -65 L12.5 -61.5Z', G('#D6C8F2', '#8E7CC8', a=D), INK, w * 0.9)
    return s + P('M4 -44 L12 -41.6 L20.5 -44.6', 'none', INK, w * 0.8)


def tumble(w):
    """acrobat with a star on her cheek"""
    h = G('#FF9AC8', '#C22E7E', a=D)
    s = ''.join(C(x, -93, 12.5, h, INK, w) + shine(f'M{x-6} -95 Q{x-5} -101 {x+1} -102', w * 0.9) for x in (-16, 23))
    s += coat(('#8A6BFF', '#3F2A9E'), w, kind='ruff') + skull(PALE, w) + star(4, -59, 13.5, '#7FE0FF', w=w * 0.7)
    s += eyes(w, 'lash', None) + nose(('#FF9A9A', '#E0344E'), w) + mouth(w, 'grin') + blush()
    return (
        s
        + P('M-20 -58 C-25 -84 -10 -95 4 -94 C20 -94 29 -84 26 -70 C19 -74 8 -78 3 -86 C-2 -76 -11 -70 -13 -57Z', h, INK, w)
        + shine('M-14 -76 Q-11 -86 -4 -88', w, turned='M22 -77 Q20 -86 12 -89')
    )


GRAINS = (32, -51, -20), (32, -51, 84), (35, -55, -16), (35, -55, 80), (38, -59, 34)  # an ear of barley, from its stalk up


def barley(w):
    """shepherd under a straw hat"""
    h = G('#D98A4E', '#7E4030', a=D)
    s = (
        coat(('#8FB2F0', '#3A5AB0'), w, kind='wool')
        + skull(TAN, w)
        + eyes(w, brow='#7E4030')
        + nose(TAN, w, 1.2)
        + P('M6 -45.6 Q12 -42 18 -46', 'none', INK, w * 0.75)
        + blush(0.6)
        + P('M-20 -50 C-23 -64 -20 -74 -14 -76 L-12 -56Z', h, INK, w * 0.9)
    )
    s += (
        P('M15 -45 Q25 -45 31 -51', 'none', INK, w * 1.9)
        + P('M15 -45 Q25 -45 31 -51', 'none', '#8BD45A', w * 0.9)
        + ''.join(g(E(0, -4, 2.5, 4.4, G('#FFF08A', '#F0A82E', a=D), INK, w * 0.6), x, y, rot=r) for x, y, r in GRAINS)
    )
    s += P('M-16 -76 C-18 -98 -6 -104 5 -103 C18 -103 27 -94 24 -75Z', G('#FFF0A0', '#E8A23E', a=D), INK, w) + P(
        'M-17 -84 Q4 -92 25 -84 L24 -75 Q4 -82 -16 -76Z', G('#FF8A72', '#C22C50'), INK, w * 0.8
    )
    return (
        s
        + P('M-38 -68 C-24 -84 30 -86 43 -70 C30 -66 22 -74 3 -74 C-14 -74 -24 -64 -38 -68Z', G('#FFF0A0', '#E8A23E'), INK, w)
        + shine('M-10 -92 Q-7 -98 0 -98', w * 1.1, 0.9)
    )


def wick(w):
    """lamplighter with a candle on his hat"""
    b = G('#FFFFFF', '#C9C2EC', a=D)
    s = glow(2, -117, 18, '#FFE27A', 0.75) + coat(('#A06ACF', '#4A2C86'), w, kind='gold') + skull(PALE, w) + eyes(w, 'closed', '#DAD4F2') + blush(0.6)
    s += P(
        'M12 -49 C4 -54 -8 -50 -13 -34 C-7 -36 -3 -33 0 -28 C5 -33 9 -34 12 -30 C16 -34 20 -33 25 -28 C27 -33 31 -36 34 -34 C31 -50 20 -54 12 -49Z',
        b,
        INK,
        w * 0.9,
    ) + nose(PALE, w, 1.3)
    s += P('M-21 -58 C-27 -60 -28 -72 -20 -76 L-12 -72 L-13 -57Z', b, INK, w * 0.9)
    s += R(-4, -112, 12, 16, 3, G('#FFF8E8', '#E8C8A8'), INK, w * 0.9) + P(
        'M2 -113 C-6 -119 0 -125 3 -131 C7 -125 10 -119 2 -113Z', G('#FFF59A', '#FF8A2E'), INK, w * 0.8
    )
    s += P('M-20 -72 C-22 -92 -8 -98 4 -98 C18 -98 28 -90 26 -74 Q4 -82 -20 -72Z', G('#6FC8D8', '#1C6480', a=D), INK, w)
    return (
        s
        + P('M-27 -66 Q3 -86 35 -70 Q34 -63 27 -65 Q3 -75 -20 -61 Q-28 -60 -27 -66Z', G('#4FA8C0', '#164E6E'), INK, w)
        + shine('M-13 -82 Q-10 -90 -2 -92', w * 1.1, 0.9)
    )


def pepper(w):
    """cook who feeds the whole warehouse"""
    s = (
        coat(('#FFFFFF', '#D0CCEC'), w, tie='#E8304C', shirt='#FFB0A0', kind='scarf')
        + skull(DEEP, w)
        + eyes(w, 'lash', None)
        + nose(DEEP, w, 1.05)
        + mouth(w, 'grin')
        + P('M-18 -62 C-20 -72 -18 -78 -12 -78 L-11 -60Z', G('#5E3A6E', '#2A1844'), INK, w * 0.8)
    )
    s += P(
        'M-20 -82 C-36 -86 -34 -106 -19 -106 C-15 -119 5 -121 11 -112 C23 -119 38 -109 33 -96 C40 -88 34 -79 27 -80Z',
        G('#FFFFFF', '#D6D0F0', a=D),
        INK,
        w,
    ) + P('M-5 -84 Q-6 -94 -10 -99 M11 -84 Q12 -94 17 -99', 'none', '#B4ACD8', w * 0.7)
    s += P('M-21 -70 L-23 -85 Q3 -79 29 -85 L27 -70 Q3 -77 -21 -70Z', G('#FF8A72', '#C22C50', a=D), INK, w)
    s += shine('M-25 -94 Q-24 -100 -18 -101', w, turned='M28 -101 Q27 -107 21 -108.5')
    s += P('M-17.5 -48 C-23 -42 -21 -33 -15 -31 C-15 -37 -13 -42 -17.5 -48Z', G('#FF7A52', '#C8203C'), INK, w * 0.6)
    return s + P('M-17.5 -48 q-1 -3 2 -4', 'none', '#3F9A4E', w * 1.1)


def chime(w):
    """hears every coin; hair in golden bells"""
    h = G('#FFF3A8', '#F0A02E', a=D)
    bell = P('M0 -13 C9 -13 9 -4 11 3 L14 7 H-14 L-11 3 C-9 -4 -9 -13 0 -13Z', h, INK, w) + P('M-11 2 H11', 'none', '#C8701E', w * 0.6)
    bell += lit(P('M-5 -6 Q-4 -9 -1 -10', 'none', '#fff', w))
    clapper = C(0, 9, 3.6, '#FF8AB8', INK, w * 0.8)
    s = g(clapper + bell, -24, -66, 1, rot=24) + g(clapper + bell, 31, -68, 1, rot=-24) + g(bell, 4, -98, 1)
    s += (
        coat(('#7FE8E0', '#1C7CA8'), w, shirt='#FFF8E8', tie='#FFB12E', kind='bow')
        + skull(TAN, w, False)
        + eyes(w, 'closed', None)
        + P('M-1 -68 Q3 -71 8 -69 M14.5 -69 Q18 -71 21.5 -68.6', 'none', '#C8701E', w * 0.9)
        + nose(TAN, w, 0.9)
        + mouth(w, 'grin')
        + blush(0.6)
    )
    s += P('M-20 -58 C-25 -86 -9 -96 5 -95 C21 -95 29 -84 26 -68 C22 -76 16 -80 3 -80 C-8 -80 -12 -70 -13 -57Z', h, INK, w)
    return s + shine('M-14 -76 Q-10 -87 0 -89', w, turned='M22.5 -80 Q18 -88 9 -90')


def amber(w):
    """queen of the honey moon"""
    h = G('#FFC06A', '#A84A2A', a=D)
    s = ''
    for x, y, r in ((-22, -46, 10), (-25, -60, 10), (-23, -75, 11), (29, -50, 8), (30, -64, 9), (28, -78, 10)):
        s += C(x, y, r, h, INK, w)
    s += (
        coat(('#E85A8A', '#7E1E6A'), w, '#FFF8EE', '#FFD24A', 'fur')
        + skull(BROWN, w, False)
        + eyes(w, 'lash', None)
        + P('M-2 -70 Q3 -73.5 8 -71 M14.5 -71 Q18 -73.5 22 -70.6', 'none', '#7E3424', w * 0.9)
        + nose(BROWN, w, 0.85)
        + mouth(w, 'lips')
        + blush(0.45)
    )
    s += P('M-20 -56 C-25 -82 -10 -92 4 -92 C20 -92 29 -82 26 -66 C22 -76 14 -78 6 -83 C-2 -78 -12 -74 -13 -56Z', h, INK, w)
    s += P(
        'M-19 -82 L-25 -112 L-11 -99 L-5 -119 L4 -101 L14 -119 L19 -99 L33 -111 L26 -82 Q4 -91 -19 -82Z',
        G('#FFF59A', '#FFB81F', '#D9741A', a=D),
        INK,
        w,
    )
    for x, y in ((-25, -113), (-5, -120), (14, -120), (33, -112)):
        s += C(x, y, 3.6, G('#8EF0E0', '#1C9CA8', a=D), INK, w * 0.7)
    return (
        s
        + E(4, -93, 5.4, 6.6, G('#FFB84A', '#D9501E', a=D), INK, w * 0.7)
        + C(2.4, -95.4, 1.6, '#fff', o=0.9)
        + shine('M-16 -88 L-19 -102', w * 1.1, 0.9)
        + C(-17.5, -46, 3, '#8EF0E0', INK, w * 0.55)
    )


def empty(w):
    """nobody serves here"""
    return P('M-31 -18 C-31 -35 -20 -42 2 -42 C24 -42 35 -35 35 -18Z', '#7A68C8', INK, w) + P(
        'M-18 -62 C-20 -50 -14 -39 3 -39 C20 -39 26 -48 25 -62 C25 -84 14 -92 3 -92 C-9 -92 -18 -82 -18 -62Z', '#8E7CDC', INK, w
    )


PEOPLE = {
    f.__name__: f
    for f in (
        pip,
        otto,
        mina,
        bram,
        ada,
        hob,
        cork,
        finn,
        wim,
        rosa,
        tilda,
        lark,
        prism,
        nova,
        bolt,
        moss,
        mole,
        ringo,
        fizz,
        brass,
        luma,
        golem,
        tumble,
        barley,
        wick,
        pepper,
        chime,
        amber,
        empty,
    )
}
# hands of those whose skin is not pale
HANDS = {
    'mina': '#D08A5E',
    'bram': '#A8644A',
    'nova': '#D08A5E',
    'moss': '#A6F2D8',
    'luma': '#E2C4FF',
    'mole': '#C99A86',
    'bolt': '#B8F6EC',
    'golem': '#C9B8E8',
    'otto': '#FFC08E',
    'hob': '#FFC08E',
    'finn': '#FFC08E',
    'rosa': '#D08A5E',
    'lark': '#A8644A',
    'barley': '#FFC08E',
    'pepper': '#A8644A',
    'chime': '#FFC08E',
    'amber': '#D08A5E',
}
SUPER = 'moss luma tumble barley wick mole bolt golem fizz pepper prism chime ringo brass nova amber'.split()

kit = sys.modules[__name__]
PEOPLE |= {who: functools.partial(hired.face, who, kit=kit) for who in hired.LOOKS}
HANDS |= {who: hired.GLOVES[look[0]] for who, look in hired.LOOKS.items() if look[0] in hired.GLOVES}


def bust(name, w=2.6):
    return PEOPLE[name](w)
