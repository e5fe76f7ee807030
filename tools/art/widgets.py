"""Icons and pieces of the interface, drawn centred or at their upper left corner; muted() greys any drawing."""
import re
from shapes import *
import shapes

# ---------- text ----------
_ADV = dict(
    zip(
        map(chr, range(32, 127)),
        (
            20,
            23,
            32,
            72,
            54,
            81,
            66,
            16,
            36,
            36,
            49,
            46,
            20,
            42,
            20,
            49,
            57,
            31,
            52,
            53,
            52,
            52,
            56,
            51,
            54,
            56,
            22,
            22,
            43,
            45,
            43,
            45,
            75,
            59,
            57,
            56,
            59,
            54,
            52,
            57,
            62,
            26,
            55,
            57,
            49,
            71,
            62,
            58,
            57,
            58,
            58,
            53,
            54,
            61,
            59,
            92,
            59,
            59,
            54,
            36,
            38,
            36,
            29,
            31,
            22,
            48,
            53,
            44,
            53,
            50,
            35,
            48,
            54,
            24,
            24,
            51,
            26,
            81,
            53,
            51,
            53,
            53,
            39,
            43,
            36,
            54,
            50,
            70,
            49,
            50,
            45,
            38,
            26,
            38,
            41,
        ),
    )
)


def width(t, size):
    return sum(_ADV.get(c, 52) for c in t) * size / 100


def text(x, y, t, size, f='#fff', a='middle', w=None, fit=None):
    """outlined text on colour; fit = widest it may get"""
    if fit and width(t, size) > fit:
        size = round(size * fit / width(t, size), 1)
    return T(x, y, t, size, f, a=a, w=w)


# ---------- colour ----------
QUALITY = {
    'white': ('#FFFFFF', '#D5DCEE', '#8C96B8'),
    'blue': ('#9BE8FF', '#3A9CF2', '#1B5CB4'),
    'purple': ('#DDB4FF', '#9458EC', '#5630A8'),
    'orange': ('#FFD98A', '#FF9430', '#C4501A'),
}


def _dim(h, lo, hi, k):
    r, g_, b = (int(h[i : i + 2], 16) for i in (1, 3, 5))
    l = (r * 0.3 + g_ * 0.59 + b * 0.11) / 255
    a, c = ([int(q[i : i + 2], 16) for i in (1, 3, 5)] for q in (lo, hi))
    m = [a[i] + (c[i] - a[i]) * l for i in range(3)]
    return '#%02X%02X%02X' % tuple(round(m[i] * k + v * (1 - k)) for i, v in enumerate((r, g_, b)))


def muted(art, lo='#2B1846', hi='#B9AEDD', k=0.88):
    """the same drawing in two tones, for what is locked or missing"""
    f = lambda t: re.sub(
        r'#[0-9A-Fa-f]{6}\b', lambda m: _dim(m[0], lo, hi, k), re.sub(r'#([0-9A-Fa-f])([0-9A-Fa-f])([0-9A-Fa-f])(?=")', r'#\1\1\2\2\3\3', t)
    )
    have = {re.search('id="([^"]+)', d)[1]: d for d in shapes._defs}
    tag = 'm' + lo[1:] + hi[1:] + str(round(k * 100))
    for i in sorted(set(re.findall(r'url\(#([^)]+)\)', art))):
        if i + tag not in have:
            shapes._defs.append(f(have[i]).replace(f'id="{i}"', f'id="{i+tag}"'))
    return re.sub(r'url\(#([^)]+)\)', rf'url(#\1{tag})', f(art))


# ---------- icons, centred, about 2r wide ----------
def cut(x, y, r, kind):
    """manager gems: emerald bar hires, sapphire drop trains, ruby shield promotes"""
    w = max(2.5, r * 0.14)
    if kind == 'green':
        p, q, c = (
            ((-0.55, -0.92), (0.55, -0.92), (0.85, -0.55), (0.85, 0.55), (0.55, 0.92), (-0.55, 0.92), (-0.85, 0.55), (-0.85, -0.55)),
            0.56,
            ('#D6FF9A', '#5BCB3C', '#1D7F3A'),
        )
    elif kind == 'blue':
        p, q, c = (
            ((0, -1), (0.5, -0.42), (0.8, 0.2), (0.62, 0.72), (0, 0.96), (-0.62, 0.72), (-0.8, 0.2), (-0.5, -0.42)),
            0.52,
            ('#C4EEFF', '#3A9CF2', '#1B4CB4'),
        )
    else:
        p, q, c = (
            ((-0.5, -0.82), (0, -0.6), (0.5, -0.82), (0.94, -0.35), (0.7, 0.3), (0, 0.96), (-0.7, 0.3), (-0.94, -0.35)),
            0.52,
            ('#FFC4B8', '#F0445E', '#9C1C48'),
        )
    a = [(x + i * r, y + j * r) for i, j in p]
    b = [(x + i * r * q, y + j * r * q) for i, j in p]
    n = len(a)
    d = lambda l: 'M' + ' L'.join(f'{i:.1f} {j:.1f}' for i, j in l) + 'Z'
    s = P(d(a), c[1], INK, w)
    for i in range(n):
        j = (i + 1) % n
        mx, my = (a[i][0] + a[j][0]) / 2 - x, (a[i][1] + a[j][1]) / 2 - y
        l = (-mx - my * 1.3) / r
        s += P(d([a[i], a[j], b[j], b[i]]), c[0] if l > 0.5 else c[1] if l > -0.5 else c[2])
    return (
        s
        + P(d(b), G(c[0], c[1], a=D))
        + P(d(a), 'none', INK, w)
        + P(f'M{x-r*.3:.1f} {y-r*.12:.1f} L{x-r*.02:.1f} {y-r*.4:.1f}', 'none', '#fff', w * 0.9, o=0.95)
    )


POINT = {1: ('#FFF08A', '#F59A1E'), 2: ('#C9FBFF', '#2FA4DC'), 3: ('#FFB09A', '#E8384C'), 4: ('#FFC4E6', '#D944A0')}


def research_point(x, y, r, page=1):
    """flask of one world: round, cone, tall, heart; colour follows the world"""
    c = POINT[page]
    w = max(2.5, r * 0.14)
    body = {
        1: 'M-7 -16 V-6 C-24 2 -22 27 0 27 C22 27 24 2 7 -6 V-16Z',
        2: 'M-7 -16 V-6 L-22 17 Q-26 27 -15 27 H15 Q26 27 22 17 L7 -6 V-16Z',
        3: 'M-11 -16 V14 Q-11 27 0 27 Q11 27 11 14 V-16Z',
        4: 'M-7 -16 V-8 C-20 -14 -29 2 -19 14 Q-12 22 0 28 Q12 22 19 14 C29 2 20 -14 7 -8 V-16Z',
    }[page]
    liq = {
        1: 'M-15 8 Q-7 4 0 8 T15 8 C15 18 8 23 0 23 C-8 23 -15 18 -15 8Z',
        2: 'M-12 9 Q-6 5 0 9 T12 9 L18 19 Q20 23 14 23 H-14 Q-20 23 -18 19Z',
        3: 'M-7.5 2 Q-3 -1 0 2 T7.5 2 V14 Q7.5 23 0 23 Q-7.5 23 -7.5 14Z',
        4: 'M-18 4 Q-8 0 0 4 T18 4 Q18 9 15 11 Q10 18 0 23 Q-10 18 -15 11 Q-18 9 -18 4Z',
    }[page]
    k = r / 29
    u = w / k
    s = P(body, G('#FFFFFF', '#C9D6FF', a=D), INK, u) + P(liq, G(*c)) + C(-4, 13, 2.6, '#fff', o=0.85) + C(4, 9, 1.9, '#fff', o=0.85)
    s += R(-11 if page != 3 else -14, -25, 22 if page != 3 else 28, 10, 4, G('#FFE98A', '#F5A02E'), INK, u)
    return g(s, x, y, k)


def film(x, y, r):
    k = r / 30
    u = max(2.5, r * 0.13) / k
    return g(
        R(-32, -25, 64, 50, 13, G('#6A58D8', '#33236E', a=D), INK, u)
        + P('M-24 -11 Q-23 -17 -15 -18', 'none', '#fff', 4, o=0.7)
        + P('M-9 -14 L-9 12 L13 -1Z', G('#fff', '#FFF0B0'), INK, u),
        x,
        y,
        k,
    )


def clock(x, y, r):
    w = max(2.2, r * 0.2)
    return C(x, y, r, G('#FFFFFF', '#D9CFF4', a=D), INK, w) + P(f'M{x} {y-r*.52} V{y} L{x+r*.38} {y+r*.2}', 'none', INK, w)


def skill_icon(x, y, r, kind):
    """walk dig cost load idle speed"""
    k = r / 24
    if kind == 'walk':
        s = P('M-9 -17 H8 L9 0 Q23 2 24 13 H-10Z', G('#FFB06A', '#D9543A', a=D), INK, 3.2) + P('M-11 12 H25 V18 H-11Z', '#FFF0C8', INK, 3)
        s += P('M-11 -20 H10 V-12 H-11Z', '#FFF0C8', INK, 3) + P('M-26 -8 h9 M-29 2 h11 M-26 12 h8', 'none', '#fff', 3.6)
    elif kind == 'dig':
        s = P('M0 24 V-14', 'none', INK, 12) + P('M0 24 V-14', 'none', '#E8944E', 6)
        s += P('M-25 -2 Q-17 -23 0 -23 Q17 -23 25 -2 Q12 -12 0 -11 Q-12 -12 -25 -2Z', G('#FFFFFF', '#A9BCE4', a=D), INK, 3.2)
        s = g(s + R(-6, -25, 12, 15, 3, '#FFC93A', INK, 3), -2, 1, rot=38)
    elif kind == 'cost':
        s = coin(-5, 3, 15.5) + P('M14 -18 V2 M7 -4 L14 4 L21 -4', 'none', INK, 10) + P('M14 -18 V2 M7 -4 L14 4 L21 -4', 'none', '#C6FF7A', 4.6)
    elif kind == 'load':
        s = (
            nug(-7, -9, 7, 2, w=2.4)
            + nug(7, -9, 8, 3, w=2.4)
            + P('M-17 -6 H17 L13 17 H-13Z', G('#F0A860', '#B05A44', a=D), INK, 3)
            + R(-20, -8, 40, 8, 3.5, G('#8EF0E0', '#1C9CA8'), INK, 2.8)
        )
    elif kind == 'idle':
        s = P('M8 -19 A19 19 0 1 0 19 9 A16 16 0 0 1 8 -19Z', G('#FFF59A', '#F5A01E', a=D), INK, 3) + T(13, -2, 'z', 19, w=4)
    else:
        s = P('M5 -21 L-13 3 H-2 L-6 21 L14 -5 H2Z', G('#FFF9B0', '#FFA81E', a=D), INK, 3.2)
    return g(s, x, y, k)


def area_icon(x, y, r, kind):
    """miner elevator warehouse"""
    k = r / 28
    if kind == 'miner':
        s = g(helmet(glowr=12, worn=False), -3, 60, 0.7)
    elif kind == 'elevator':
        s = (
            P('M-8 -20 V-28 M8 -20 V-28', 'none', INK, 4)
            + R(-19, -21, 38, 43, 8, G('#FFE27A', '#F59E26', '#C8642E', a=D), INK, 3)
            + R(-12, -13, 24, 27, 4, '#4A2560', INK, 2.4)
            + nug(-4, 9, 6.5, 3, w=2)
            + nug(5, 9, 6, 5, w=2)
            + R(-22, 16, 44, 9, 4, G('#8EF0E0', '#1C9CA8'), INK, 2.8)
        )
    else:
        s = (
            R(-21, -4, 42, 26, 4, G('#FFD98A', '#D9783C'), INK, 3)
            + P('M-26 -2 Q-22 -24 0 -25 Q22 -24 26 -2 Q0 -9 -26 -2Z', G('#8EF0E0', '#1C8CA0', a=D), INK, 3)
            + P('M-9 22 V10 Q-9 3 0 3 Q9 3 9 10 V22Z', '#3A1C58', INK, 2.4)
            + nug(0, 17, 6, 4, w=2)
            + P('M-17 -11 Q-13 -18 -5 -19', 'none', '#fff', 2.6, o=0.8)
        )
    return g(s, x, y, k)


BOOST = {
    2: ('#D6FF7A', '#3FB84C', '#1D7F3A'),
    3: ('#9BFFE6', '#1CA8B8', '#14607E'),
    4: ('#A6ECFF', '#2E8FF0', '#1B4CA8'),
    5: ('#E0B8FF', '#9458EC', '#4A2A9E'),
    10: ('#FFC0E0', '#EE4CA0', '#8A2070'),
    20: ('#FFB79A', '#EE4658', '#9A2044'),
    50: ('#FFD98A', '#FF8A1E', '#B8441A'),
    100: ('#FFF9B0', '#FFC21E', '#C8701A'),
}
ENDLESS = 'M0 0 C-5 -8 -17 -8 -17 0 C-17 8 -5 8 0 0 C5 -8 17 -8 17 0 C17 8 5 8 0 0'


def boost(x, y, r, times, forever=False, label=True):
    """bottle of a boost: higher multiples get handles (x5), facets (x20), a star stopper (x50).
    any multiple works: it takes the bottle of the next lower one"""
    q = max(i for i in BOOST if i <= max(2, times))
    c = BOOST[q]
    k = r / 40
    u = max(2.5, r * 0.085) / k
    s = ''
    if q >= 5:
        s += P('M-20 -6 C-42 -20 -42 8 -24 12 M20 -6 C42 -20 42 8 24 12', 'none', INK, u * 2 + 4) + P(
            'M-20 -6 C-42 -20 -42 8 -24 12 M20 -6 C42 -20 42 8 24 12', 'none', '#FFC93E', u + 1.4
        )
    b = (
        'M-9 -27 V-15 C-33 -7 -36 35 0 35 C36 35 33 -7 9 -15 V-27Z'
        if q < 20
        else 'M-9 -27 V-17 L-28 -5 L-32 15 L-17 35 H17 L32 15 L28 -5 L9 -17 V-27Z'
    )
    f = (
        'M-20 -7 Q-10 -13 0 -8 T20 -8 C30 10 24 31 0 31 C-24 31 -30 10 -20 -7Z'
        if q < 20
        else 'M-23 -4 Q-11 -13 0 -8 T23 -5 L28 14 L15 31 H-15 L-28 14Z'
    )
    s += P(b, G('#FFFFFF', '#C9D6FF', a=D), INK, u) + P(f, G(c[0], c[1], c[2]))
    if q >= 20:
        s += P('M-25 -3 L-28 14 L-15 31 L-11 9Z', c[0], o=0.45) + P('M25 -4 L28 14 L15 31 L11 9Z', c[2], o=0.5)
    s += C(12, 3, 2.6, '#fff', o=0.75) + C(5, 9, 1.8, '#fff', o=0.75) + P('M-23 6 Q-23 -5 -12 -11', 'none', '#fff', 4.4, o=0.95)
    s += R(-13, -36, 26, 12, 5, G('#F5B068', '#A85240') if q < 10 else G('#FFF6B0', '#F59E26'), INK, u) + P('M-7 -32 h9', 'none', '#fff', 2.4, o=0.7)
    if q >= 50 and not forever:
        s += star(0, -44, 11 if q < 100 else 14, w=u * 0.6)
    if forever:
        s += g(P(ENDLESS, 'none', INK, 12) + P(ENDLESS, 'none', '#FFF07A', 5), 0, -43, 0.82)
    return g(s, x, y, k) + (text(x, y + r * 0.66, f'x{times}', max(18, round(r * 0.74)), w=max(4.5, r * 0.16)) if label else '')


# ---------- pop ----------
FADE = ((0, 0), (0.15, 0.5), (0.3, 1), (0.5, 0.7), (0.7, 0.36), (0.85, 0.12), (1, 0))  # along a ray: how far, how bright


def rays(x, y, r=420, c='#FFE9A0', o=0.28, n=12, turn=8):
    """Each ray is a few beams, one wider than the other: the game draws them large, where a hard side would show as stairs."""
    beams = (0.05, 0.06, 0.07, 0.08, 0.09, 0.1, 0.11)
    light = G(*((t, c, round(1 - (1 - o * k) ** (1 / len(beams)), 4)) for t, k in FADE), a=(0, 1, 0, 0))
    ray = ''.join(P(f'M0 0 L{-r*w:.2f} {-r} H{r*w:.2f}Z', light) for w in beams)
    return ''.join(g(ray, x, y, rot=a * 360 / n + turn) for a in range(n))


def close(x, y):
    return (
        btn(x - 31, y - 31, 62, 62, 'red', 22, lip=8)
        + P(f'M{x-10} {y-12} L{x+10} {y+8} M{x-10} {y+8} L{x+10} {y-12}', 'none', INK, 15)
        + P(f'M{x-10} {y-12} L{x+10} {y+8} M{x-10} {y+8} L{x+10} {y-12}', 'none', '#fff', 8)
    )


def step(x, y, d):
    """arrow to the previous (-1) or next (1) page"""
    k = f'M{x-d*8} {y-24} L{x+d*11} {y-4} L{x-d*8} {y+16}'
    return btn(x - 33, y - 48, 66, 96, 'yellow', 24, lip=9) + P(k, 'none', INK, 19) + P(k, 'none', '#fff', 10)


def ribbon(y, title, size=48, x=375, half=321):
    """red ribbon over the top of a pop, y = its middle"""
    l, r = x - half, x + half
    s = P(f'M{l+6} {y-12} L{l-40} {y-24} L{l-20} {y+12} L{l-40} {y+48} L{l+42} {y+40}Z', G('#D93A58', '#8E2048'), INK, 5) + P(
        f'M{r-6} {y-12} L{r+40} {y-24} L{r+20} {y+12} L{r+40} {y+48} L{r-42} {y+40}Z', G('#D93A58', '#8E2048'), INK, 5
    )
    s += P(f'M{l} {y-38} Q{x} {y-66} {r} {y-38} V{y+38} Q{x} {y+10} {l} {y+38}Z', G('#FF9A80', '#EE4658', '#C42F54'), INK, 6) + P(
        f'M{l+10} {y-28} Q{x} {y-55} {r-10} {y-28}', 'none', '#FFD5C2', 5, o=0.8
    )
    return (
        s
        + text(x, y + round(size * 0.34 - 11), title, size, fit=2 * half - 130)
        + spark(l + 44, y - 12, 10, '#FFE9A0')
        + spark(r - 44, y - 12, 10, '#FFE9A0')
    )


def medal(x, y, r, art='', back=('#7A3A68', '#E08A50')):
    """round picture breaking the top edge of a pop"""
    s = (
        C(x, y + r * 0.09, r * 1.03, INK, o=0.35)
        + C(x, y, r, G('#FFF08A', '#F59E26', '#B8562E', a=D), INK, 6)
        + C(x, y, r * 0.83, G(*back), INK, 5)
        + glow(x, y - r * 0.2, r * 0.8, '#FFE27A', 0.7)
        + art
    )
    return s + P(f'M{x-r*.66:.1f} {y-r*.54:.1f} Q{x-r*.53:.1f} {y-r*.85:.1f} {x-r*.18:.1f} {y-r*.92:.1f}', 'none', '#fff', 6, o=0.85)


# ---------- tabs ----------
def tab_sheet(x, y, w, h):
    """sheet with a yellow rim that the selected tab grows out of"""
    return (
        R(x + 1, y + 6, w, h, 24, INK, o=0.28)
        + R(x, y, w, h, 24, G('#FFC23A', '#F59E26'), INK, 4.5)
        + R(x + 9, y + 9, w - 18, h - 18, 17, G('#FFFDF6', '#FFF0D4'), INK, 3)
    )


# ---------- cards ----------
def card(x, y, w, h, q='white', r=22, inner=True):
    """card in a quality colour; inner = cream face for text"""
    l, b, d = QUALITY[q]
    s = (
        R(x + 1, y + 6, w, h, r, INK, o=0.28)
        + R(x, y, w, h, r, G(l, b, d, a=(0, 0, 0.35, 1)), INK, 4)
        + R(x + 3.5, y + 3.5, w - 7, h - 7, r - 3, 'none', '#fff', 2.5, o=0.6)
    )
    if inner:
        s += R(x + 8, y + 8, w - 16, h - 16, r - 7, G('#FFFDF6', '#FFF0D4'))
    return s


def window(x, y, w, h, q='white', art='', r=17, people_scale=None):
    """portrait window; art = bust drawn with its feet at (0,0)"""
    l, b, d = QUALITY[q]
    s = R(x, y, w, h, r, G(l, b, a=(0, 0, 0.4, 1)) if q != 'white' else G('#E6ECFA', '#A9B4D6')) + glow(
        x + w / 2, y + h * 0.42, min(w, h) * 0.55, '#fff', 0.75
    )
    k = people_scale or h / 97
    if art:
        s += g(art, x + w / 2 - 2 * k, y + h - 2 + 18 * k, k)
    return s + R(x, y, w, h, r, 'none', INK, 4) + P(f'M{x+7} {y+h*.42} V{y+r} Q{x+7} {y+7} {x+r} {y+7} H{x+w*.4}', 'none', '#fff', 3, o=0.85)


def quality_tag(x, y, t, q='white', size=21, a='start', pad=12):
    """pill with the rarity's name, y = middle"""
    l, b, d = QUALITY[q]
    w = width(t, size) + 2 * pad
    h = size + 9
    x = x if a == 'start' else x - w / 2 if a == 'middle' else x - w
    if q == 'white':
        b, d = '#9AA6CC', '#6C78A4'
    return (
        R(x, y - h / 2, w, h, h / 2, G(b, d), INK, 3)
        + R(x + h * 0.4, y - h / 2 + 4, w - h * 0.8, 3.5, 2, '#fff', o=0.4)
        + text(x + w / 2, y + size * 0.35, t, size, w=3.6)
    )


# ---------- skill ----------
SKILLC = {'walk': 'blue', 'dig': 'red', 'cost': 'green', 'load': 'purple', 'idle': 'indigo', 'speed': 'yellow'}
