"""The workers' outfits, and widgets of the shop, chest and settings screens, on top of widgets.py.
outfit() a worker in one; flag() burst() tag() offers; chest() ticket() gift() gems() things to win; fine() thins
the outlines of art shown large."""
from shapes import *
from widgets import *
import clothes, re


def fine(art, k):
    """the same drawing with outlines k times as wide, for art shown large: lines keep the weight of the rest.
    A line drawn as an ink stroke under a coloured one keeps its colour's width"""
    art = re.sub(
        r'(<path d=")([^"]+)(" fill="none" stroke="#2B1846" stroke-width=")([\d.]+)("[^>]*/><path d="\2" fill="none" stroke="#(?!2B1846)[^"]+" stroke-width=")([\d.]+)"',
        lambda m: f'{m[1]}{m[2]}{m[3].replace("#2B1846","#2b1846")}{float(m[6])+(float(m[4])-float(m[6]))*k:.2f}{m[5]}{m[6]}"',
        art,
    )
    art = re.sub(r'(Z" fill="none" stroke="#2B1846" stroke-width=")([\d.]+)', lambda m: f'{m[1]}{float(m[2])*k:.2f}', art)
    return re.sub(r'(fill="(?!none)[^"]+" stroke="#2B1846" stroke-width=")([\d.]+)', lambda m: f'{m[1]}{float(m[2])*k:.2f}', art)


# ---------- the workers' outfits: 100 tall, feet at 0,0, facing right ----------
def _shine(d, w=3.4, o=0.85, turned=None):
    return shine(d, w, o, turned)


def h_chef():
    s = P(
        'M-24 -84 C-38 -88 -36 -108 -20 -107 C-17 -120 2 -124 8 -114 C20 -122 36 -112 31 -99 C40 -92 34 -81 26 -82Z',
        G('#FFFFFF', '#DCD6F4', a=D),
        INK,
        OL,
    )
    s += P('M-4 -86 Q-6 -96 -10 -101 M10 -86 Q12 -96 16 -101', 'none', '#B9B0DC', 2.6)
    return (
        s
        + P('M-22 -70 L-24 -86 Q3 -79 28 -86 L27 -70 Q3 -77 -22 -70Z', G('#FF8A72', '#D93050', a=D), INK, OL)
        + _shine('M-27 -96 Q-26 -102 -20 -102', turned='M26.5 -104 Q25.5 -110 19 -111.5')
    )


def h_pirate():
    s = P(
        'M-34 -78 C-30 -92 -22 -96 -18 -104 C-8 -118 16 -118 24 -104 C28 -96 36 -92 41 -80 C28 -72 18 -74 3 -73 C-12 -73 -22 -70 -34 -78Z',
        G('#6F55CC', '#33226F', a=D),
        INK,
        OL,
    )
    s += P('M-33 -78 C-28 -91 -21 -95 -17 -103 M24 -104 C28 -96 35 -92 40 -80', 'none', '#FFD24A', 3) + gem(
        3, -90, 9, ('#FFF08A', '#FFB81F', '#C86E10', '#FFFDE0')
    )
    return s + _shine('M-12 -104 Q-6 -110 2 -111', 3, 0.6)


def h_crown():
    s = P(
        'M-22 -70 L-26 -98 L-12 -86 L-7 -104 L4 -88 L16 -104 L19 -86 L33 -97 L28 -70 Q3 -78 -22 -70Z',
        G('#FFF59A', '#FFB81F', '#D9741A', a=D),
        INK,
        OL,
    )
    for x, y in ((-26, -99), (-7, -106), (16, -106), (33, -98)):
        s += C(x, y, 4, G('#FF9A80', '#E8304C', a=D), INK, 2.4)
    return s + gem(3, -80, 6.5) + _shine('M-18 -76 L-20 -88', 3)


def h_dome():
    s = C(3, -62, 37, G((0, '#FFFFFF', 0.22), (0.62, '#C8F6FF', 0.05), (1, '#9ADCFF', 0.34), a=D), INK, OL)
    s += shine('M-24 -78 Q-18 -92 -4 -94', 5.5, 0.95) + shine('M30 -44 Q34 -50 35 -57', 3.6)
    s += P('M-26 -34 Q3 -16 32 -34 L30 -25 Q3 -10 -24 -25Z', G('#FFFFFF', '#B9C4EC', a=D), INK, OL)
    return s + P('M3 -99 V-110', 'none', INK, 6) + P('M3 -99 V-110', 'none', '#D9D3EE', 2.4) + C(3, -113, 5, G('#FF9A80', '#E8304C', a=D), INK, 2.6)


def h_wizard():
    s = P('M-26 -72 C-14 -84 -14 -104 -2 -118 Q8 -128 24 -122 Q14 -116 18 -102 Q22 -84 34 -73Z', G('#9C7CFF', '#4A2FA0', a=D), INK, OL)
    s += P('M-36 -70 Q3 -86 44 -70 Q40 -62 3 -68 Q-32 -60 -36 -70Z', G('#B79DFF', '#5A3AB8', a=D), INK, OL) + P(
        'M-19 -79 Q5 -89 28 -79', 'none', '#FFD24A', 4.4
    )
    return s + star(4, -100, 6.5, w=1.4) + star(15, -88, 4, w=1.1) + _shine('M-10 -90 Q-6 -104 1 -111', 3, 0.7)


def h_knight():
    s = P(
        'M-24 -60 C-27 -92 -12 -102 3 -102 C20 -102 31 -92 30 -66 L30 -62 Q14 -74 -8 -69 L-9 -40 Q-22 -42 -24 -60Z',
        G('#F4FBFF', '#A9B8DE', '#6E7CAE', a=D),
        INK,
        OL,
    )
    s += P('M-12 -70 Q10 -80 32 -70 L33 -63 Q12 -73 -11 -62Z', G('#FFE870', '#F39A1C'), INK, OL * 0.8) + C(-14, -62, 3.4, '#FFD24A', INK, 2)
    return s + _shine('M-16 -80 Q-14 -92 -2 -95', 3.8)


def h_diver():
    s = P(
        'M-32 -34 C-42 -80 -22 -102 3 -102 C30 -102 46 -78 37 -34 Q3 -22 -32 -34Z M-14 -58 C-16 -40 -8 -38 6 -38 C22 -38 28 -42 28 -57 C28 -74 20 -78 7 -78 C-8 -78 -14 -72 -14 -58Z',
        G('#FFE08A', '#E8963A', '#A84E2A', a=D),
        INK,
        OL,
        x='fill-rule="evenodd"',
    )
    s += P(
        'M-14 -58 C-16 -40 -8 -38 6 -38 C22 -38 28 -42 28 -57 C28 -74 20 -78 7 -78 C-8 -78 -14 -72 -14 -58Z',
        G((0, '#FFFFFF', 0.3), (0.6, '#C8F6FF', 0.04), (1, '#9ADCFF', 0.22), a=D),
        '#FFF0B0',
        4,
    )
    s += P('M-14 -58 C-16 -40 -8 -38 6 -38 C22 -38 28 -42 28 -57 C28 -74 20 -78 7 -78 C-8 -78 -14 -72 -14 -58Z', 'none', INK, 1.6)
    for x, y in ((-23, -42), (-26, -62), (-18, -82), (32, -46), (35, -64), (26, -86)):
        s += C(x, y, 2.6, '#FFF0B0', INK, 1.6)
    return (
        s
        + _shine('M-20 -88 Q-10 -97 2 -97', 4)
        + _shine('M-8 -62 Q-7 -72 0 -73', 3.4)
        + R(-6, -112, 18, 12, 4, G('#8EF0E0', '#1C9CA8'), INK, OL * 0.9)
    )


def h_dino():
    s = P('M-30 -36 L-44 -42 L-33 -54 L-47 -63 L-31 -73 L-38 -88 L-20 -90 L-18 -106 L-2 -100Z', G('#FFE98A', '#F59E26', a=D), INK, OL)
    s += P(
        'M-22 -36 C-38 -62 -30 -104 4 -104 C34 -104 44 -84 40 -72 Q34 -66 26 -70 C10 -76 -12 -76 -15 -58 Q-16 -42 -8 -36 Q-14 -32 -22 -36Z',
        G('#C6FF7A', '#4FBF5A', '#1D7F4A', a=D),
        INK,
        OL,
    )
    s += C(12, -92, 7.5, '#fff', INK, 2.8) + C(14, -91, 3.6, INK) + P('M32 -83 q3 0 4 3', 'none', '#1D7F4A', 3)
    s += P('M22 -70 l3 7 l4 -6 M32 -68 l3 6 l4 -8', 'none', INK, 4.6) + P('M22 -70 l3 7 l4 -6 M32 -68 l3 6 l4 -8', '#fff', '#fff', 1.4)
    return s + _shine('M-18 -80 Q-14 -94 0 -98', 4, turned='M32 -87.5 Q29 -92.5 24 -94.8')


def h_cowboy():
    s = P('M-22 -72 C-22 -92 -18 -106 -8 -104 Q3 -98 14 -104 C26 -106 28 -90 28 -72Z', G('#F0B070', '#A85A3C', a=D), INK, OL)
    s += P('M-22 -80 Q3 -88 28 -80 L28 -73 Q3 -80 -22 -73Z', G('#FF8A72', '#C22C50'), INK, 2.6)
    return (
        s
        + P('M-44 -82 Q-36 -68 3 -72 Q42 -68 50 -82 Q48 -62 28 -63 Q3 -66 -22 -63 Q-44 -62 -44 -82Z', G('#F5BC7C', '#9A4E38', a=D), INK, OL)
        + _shine('M-15 -88 Q-14 -97 -8 -98')
        + star(3, -77, 5.5, w=1.3)
    )


def h_viking():
    s = P(
        'M-24 -82 C-44 -82 -48 -102 -42 -116 C-36 -102 -30 -98 -18 -98Z M30 -82 C50 -82 54 -102 48 -116 C42 -102 36 -98 24 -98Z',
        G('#FFFBEE', '#E0B888', a=D),
        INK,
        OL,
    )
    s += P('M-23 -66 C-25 -92 -10 -102 3 -102 C20 -102 31 -92 30 -67 Q3 -76 -23 -66Z', G('#D9E4F8', '#8A98C4', '#5A6698', a=D), INK, OL)
    s += (
        P('M3 -102 V-72', 'none', INK, 9)
        + P('M3 -101 V-73', 'none', '#FFC83A', 4.4)
        + P('M-26 -69 Q3 -80 33 -69 L32 -60 Q3 -71 -25 -60Z', G('#FFE98A', '#F59E26'), INK, OL)
    )
    return s + _shine('M-16 -78 Q-14 -91 -6 -95')


def h_bot():
    s = P('M3 -98 V-112', 'none', INK, 6.4) + P('M3 -98 V-112', 'none', '#D9D3EE', 2.6) + C(3, -116, 6, G('#FFF59A', '#FF9A2E', a=D), INK, 2.8)
    s += R(-30, -74, 10, 22, 5, G('#FF9A80', '#D93050', a=D), INK, OL) + R(28, -74, 10, 22, 5, G('#FF9A80', '#D93050', a=D), INK, OL)
    s += R(-24, -100, 56, 64, 18, G('#F4FBFF', '#B4C4EC', '#7684B8', a=D), INK, OL) + R(-14, -82, 40, 30, 12, G('#2A1650', '#4A3298', a=D), INK, 3)
    s += R(-5, -75, 7, 14, 3.5, '#8EF0E0') + R(11, -75, 7, 14, 3.5, '#8EF0E0') + P('M-2 -46 H12', 'none', '#5A6698', 3.4)
    return s + _shine('M-15 -88 Q-14 -94 -6 -94', 4)


def h_bobble(c=('#8BE36A', '#2E9A58')):
    s = (
        P('M-21 -66 C-23 -88 -8 -95 4 -95 C18 -95 27 -86 26 -68 Q4 -76 -21 -66Z', G(*c, a=D), INK, OL)
        + P('M-22 -67 Q3 -79 27 -70 L28 -63 Q4 -72 -21 -60Z', G('#FFF1D0', '#E8B888'), INK, OL)
        + C(3, -97, 6, '#FFF1D0', INK, OL)
    )
    return s + _shine('M-13 -78 Q-10 -87 -3 -89')


# name: suit, scarf, hat, beard, skin, cape
OUT = {
    'gold': (('#3FD0C9', '#167E9A'), '#FF5F5A', lambda: g(helmet(glowr=20), 0, -4), None, '#FFC79A', None),
    'old': (
        ('#FF9E5A', '#C8483A'),
        '#FFE98A',
        lambda: g(helmet(('#C6FF7A', '#3FBF5A', '#1D7F3A'), glowr=16), 0, -4),
        ('#FFF6E0', '#D8B8A0'),
        '#FFC79A',
        None,
    ),
    'chef': (('#FFFFFF', '#C9C4EC'), '#FF5F5A', h_chef, None, '#FFD0A8', None),
    'pirate': (('#FF7A6A', '#A92348'), '#FFF1D0', h_pirate, ('#7A4630', '#3E2038'), '#F2B088', None),
    'king': (('#B47CFF', '#5630A8'), '#FFF6E0', h_crown, ('#FF9E4A', '#C8482A'), '#FFC79A', ('#FF7A6A', '#A92348')),
    'space': (('#FFFFFF', '#B9C4EC'), None, h_dome, None, '#E8A070', None),
    'wizard': (('#7C9CFF', '#3A48B0'), '#FFD24A', h_wizard, ('#FFFFFF', '#C9C4EC'), '#FFC79A', ('#7A5AE0', '#3A2270')),
    'knight': (('#C9D6F4', '#6E7CAE'), '#FF5F5A', h_knight, None, '#FFC79A', None),
    'diver': (('#FFB05A', '#B85A2A'), None, h_diver, None, '#FFC79A', None),
    'dino': (('#A6EE6A', '#2E9A58'), None, h_dino, None, '#FFD0A8', None),
    'cowboy': (('#5FA8FF', '#2A58B0'), '#FF5F5A', lambda: g(h_cowboy(), 0, -5), None, '#E8A070', None),
    'viking': (('#D98A5A', '#8A4638'), '#FFF1D0', lambda: g(h_viking(), 0, -3), ('#FFD24A', '#C9741A'), '#FFC79A', ('#8A98C4', '#4A5488')),
    'bot': (('#D9E4F8', '#7684B8'), None, h_bot, None, '#D9E4F8', None),
    'snow': (('#7FD8FF', '#2E7AD0'), '#FFFFFF', lambda: h_bobble(('#7FD8FF', '#2E6AC8')), None, '#FFD0A8', None),
}


WIDE = {'diver': 51, 'space': 47, 'bot': 46}  # how far out a hand waves past a wide helmet


def outfit(k, wave=False, shadow=True, held=''):
    suit, scarf, hat, beard, skin, cape = OUT[k]
    s = E(0, 1, 24, 5, INK, o=0.3) if shadow else ''
    hand = clothes.GLOVES.get(k, '#FFF1D0')
    s += clothes.BACKS.get(k, str)()
    if cape:
        s += P('M-12 -42 C-34 -30 -38 -12 -34 -2 Q-22 -8 -12 -3 Q0 -8 10 -3 Q20 -8 26 -2 C28 -18 24 -32 14 -42Z', G(*cape, a=D), INK, OL)
    if wave and not held:  # the far arm, past the head
        x = WIDE.get(k, 39)
        s += limb(13, -35, x, -49, 8, suit[1], x - 5, -31) + glove(x + 1, -51, hand, 6.6)
    shoe = lambda x, back: g(clothes.boot(k, back), x, 0) if k in clothes.BOOTS else boot(x, 0)
    s += limb(-7, -20, -8, -9, 10, suit[1]) + shoe(-9, False) + limb(7, -20, 8, -9, 10, suit[0]) + shoe(8, True)
    if k in clothes.COATS:
        s += clothes.COATS[k](suit) + clothes.TAILS.get(k, str)()
    else:
        s += clothes.coat(suit) + clothes.belt()
    s += clothes.LININGS.get(k, str)() + face('grin', beard, skin=skin)
    if scarf and not beard and k not in clothes.COATS:
        s += P('M-14 -42 Q3 -33 20 -42 Q22 -36 17 -34 Q2 -27 -13 -34 Q-18 -38 -14 -42Z', G(scarf, scarf), INK, OL * 0.9)
    s += hat()
    s += limb(-11, -33, -15, -20, 8, suit[0]) + glove(-15, -19, hand)
    if wave and held:
        s += limb(14, -34, 31, -50, 8, suit[0], 27, -34) + held + glove(32, -52, hand, 6.6)
    elif not wave:
        s += limb(13, -34, 17, -21, 8, suit[0]) + held + glove(17, -20, hand)
    return s


# ---------- buttons, tags ----------
def helpbtn(x, y):
    return btn(x - 31, y - 31, 62, 62, 'blue', 22, lip=8) + T(x, y + 9, '?', 40)


def tag(x, y, t, c='red', size=22, rot=0, pad=12):
    """small plate, centred"""
    t0, b, l, rim = BT[c]
    w = width(t, size) + 2 * pad
    h = size * 1.5
    return g(
        R(-w / 2, -h / 2 + 3, w, h, h * 0.36, INK, o=0.35)
        + R(-w / 2, -h / 2, w, h, h * 0.36, G(t0, b), INK, 3.4)
        + R(-w / 2 + 5, -h / 2 + 4, w - 10, h * 0.28, h * 0.14, '#fff', o=0.35)
        + T(0, size * 0.36, t, size, w=size * 0.17),
        x,
        y,
        rot=rot,
    )


def burst(x, y, r, t1, t2='', c=('#FF9A80', '#E8304C'), rot=-8, n=14):
    """star-shaped discount sticker"""
    pts = [(r * (1 if i % 2 else 0.86) * math.cos(math.pi * i / n), r * (1 if i % 2 else 0.86) * math.sin(math.pi * i / n)) for i in range(2 * n)]
    d = 'M' + ' L'.join(f'{a:.1f} {b:.1f}' for a, b in pts) + 'Z'
    s = P(d, INK, INK, 3, 0.35, 'transform="translate(1 5)"') + P(d, G(*c), INK, 4) + C(0, 0, r * 0.74, 'none', '#fff', 2.4, 0.5)
    return g(
        s
        + (
            T(0, r * 0.02, t1, r * 0.52, w=4) + T(0, r * 0.44, t2, r * 0.4, '#FFF59A', w=3.6)
            if t2
            else (lambda z: T(0, round(z * 0.36, 1), t1, round(z, 1), w=max(4, z * 0.17)))(min(r * 0.8, r * 1.3 / width(t1, 1)))
        ),
        x,
        y,
        rot=rot,
    )


def tick(x, y, r=14):
    return (
        C(x, y + 2, r, INK, o=0.3)
        + C(x, y, r, G('#C6FF7A', '#2FA845'), INK, max(2.6, r * 0.2))
        + P(f'M{x-r*.45} {y} L{x-r*.1} {y+r*.38} L{x+r*.48} {y-r*.36}', 'none', '#fff', r * 0.28)
    )


def infob(x, y, r=17):
    return C(x, y + 3, r, INK, o=0.3) + C(x, y, r, G('#74E0FF', '#2E93F0'), INK, 3.2) + T(x, y + r * 0.46, 'i', r * 1.3, w=3.4)


# ---------- item pictures, about 96 x 96 round 0,0 ----------
CH = {
    1: (('#F2B070', '#A85A40'), ('#E6ECFA', '#8C96B8')),
    2: (('#7FCBFF', '#2460C0'), ('#FFF6D8', '#D9A860')),
    3: (('#CFA0FF', '#5E32B4'), ('#FFE98A', '#F09A22')),
    4: (('#FFC45A', '#D9601E'), ('#FFF8C8', '#FFBE2E')),
    5: (('#8EF0E0', '#1786A0'), ('#FFC2E0', '#E0489A')),
}


def chest(k=1, open=False, glowc='#FFF3A0'):
    """treasure chest 120 wide, bottom at y=0"""
    (a, b), (m, n) = CH[k]
    M = G(m, n, a=D)
    W = G(a, b, a=D)
    s = E(0, 2, 66, 9, INK, o=0.3)
    if open:
        s += P('M-54 -50 C-60 -98 -40 -116 0 -116 C40 -116 60 -98 54 -50Z', G(b, '#2A1246'), INK, 5) + P(
            'M-44 -54 C-48 -92 -32 -106 0 -106 C32 -106 48 -92 44 -54Z', G('#3A1C58', '#7A3A68'), INK, 3.4
        )
        for x in (-30, 30):
            s += P(f'M{x-7} -52 L{x*.94-6} -108 L{x*.94+7} -110 L{x+7} -52Z', M, INK, 3.4)
        s += E(0, -52, 50, 14, G('#FFFDE0', glowc), INK, 4) + glow(0, -62, 58, glowc, 0.85)
        for i, (x, y, r) in enumerate(((-30, -56, 10), (28, -56, 11), (-8, -60, 12), (12, -58, 10))):
            s += nug(x, y, r, i + 4, w=2.6)
    else:
        s += P('M-58 -48 C-60 -84 -42 -98 0 -98 C42 -98 60 -84 58 -48Z', G(a, b, a=D), INK, 5) + P(
            'M-47 -62 C-46 -80 -34 -88 -14 -89', 'none', '#fff', 5, 0.7
        )
        for x in (-34, 34):
            s += P(f'M{x-9} -47 C{x-10} -76 {x*.8-8} -92 {x*.72-7} -96 L{x*.72+9} -97 C{x*.8+9} -92 {x+10} -78 {x+9} -47Z', M, INK, 3.4)
    s += P('M-56 -50 H56 L52 -5 Q51 0 46 0 H-46 Q-51 0 -52 -5Z', W, INK, 5) + P('M-47 -25 H47', 'none', b, 3.4, 0.8)
    for x in (-34, 34):
        s += P(f'M{x-9} -50 H{x+9} L{x*.96+8} 0 H{x*.96-8}Z', M, INK, 3.4) + C(x, -38, 2.6, INK) + C(x * 0.97, -10, 2.6, INK)
    s += R(-61, -56, 122, 13, 6, M, INK, 4) + P('M-54 -52 H-12', 'none', '#fff', 3, 0.85)
    return s + chest_lock(k)


def chest_lock(k):
    s = P('M-16 -62 H16 V-40 Q16 -26 0 -22 Q-16 -26 -16 -40Z', G('#8EF0E0', '#1C9CA8', a=D), INK, 4)
    return s + (T(0, -35, '?', 27, w=4) if k == 5 else gem(0, -43, 9.5, ('#FFF08A', '#FFB81F', '#C86E10', '#FFFDE0')))


def ticket():
    s = P('M-40 -22 H40 V-8 A9 9 0 0 0 40 10 V24 H-40 V10 A9 9 0 0 0 -40 -8Z', G('#FFC2E0', '#E0489A', a=D), INK, 4.4) + P(
        'M-16 -18 V21', 'none', '#fff', 3, 0.8, 'stroke-dasharray="1 8"'
    )
    return g(s + star(12, 1, 15, w=2.2) + P('M-33 -15 H-22', 'none', '#fff', 3.4, 0.8), 0, 0, rot=-12)


def gift():
    s = (
        R(-32, -10, 64, 44, 9, G('#FFF6D8', '#F5B868', a=D), INK, 4.4)
        + R(-8, -10, 16, 44, 1, G('#8EF0E0', '#1C9CA8'), INK, 3.4)
        + R(-38, -24, 76, 20, 7, G('#FFE98A', '#F59E26', a=D), INK, 4.4)
        + R(-9, -24, 18, 20, 2, G('#8EF0E0', '#1C9CA8'), INK, 3.4)
    )
    return (
        s
        + P('M0 -25 C-36 -56 -42 -16 0 -25 C42 -16 36 -56 0 -25Z', G('#8EF0E0', '#1C9CA8', a=D), INK, 4)
        + P('M-30 -18 H-18', 'none', '#fff', 3.4, 0.8)
    )


def gems(n):
    """super cash in growing heaps, 1-6"""
    gm = lambda x, y, r, a=0: g(gem(0, 0, r), x, y, rot=a)
    if n == 1:
        return gm(-18, 12, 19, -14) + gm(18, 14, 17, 12) + gm(0, -8, 23)
    if n == 2:
        s = gm(-16, -18, 15, -16) + gm(15, -20, 15, 14) + gm(0, -27, 18)
        return (
            s
            + P('M-26 -16 Q0 -6 26 -16 C48 10 42 38 0 38 C-42 38 -48 10 -26 -16Z', G('#E8A068', '#8A4638', a=D), INK, 4.4)
            + P('M-29 -18 Q0 -4 29 -18 L26 -8 Q0 4 -26 -8Z', G('#FFE98A', '#F59E26'), INK, 3.6)
            + P('M-30 10 Q-29 -2 -22 -6', 'none', '#fff', 4, 0.6)
            + gem(0, 17, 12, ('#FFF08A', '#FFB81F', '#C86E10', '#FFFDE0'))
        )
    if n == 3:
        s = ''.join(gm(*p) for p in ((-22, -14, 14, -10), (22, -14, 14, 12), (0, -18, 16), (-11, -29, 14, -20), (12, -30, 14, 16)))
        return (
            s
            + P('M-40 -10 H40 L33 36 H-33Z', G('#F0A860', '#B05A44', '#7E3450', a=D), INK, 4.4)
            + P('M-37 6 H37 M-35 20 H35', 'none', '#6B2A40', 3, 0.7)
            + R(-44, -16, 88, 13, 5, G('#8EF0E0', '#1C9CA8'), INK, 4)
            + P('M-38 -12 H-6', 'none', '#fff', 3, 0.85)
        )
    if n == 4:
        s = ''.join(gm(*p) for p in ((-28, -14, 14, -10), (28, -14, 14, 12), (0, -16, 16), (-14, -27, 15, -16), (15, -28, 15, 14), (0, -40, 15)))
        s += (
            P('M-46 -8 H46 L34 24 H-34Z', G('#FF8E6A', '#C93450', a=D), INK, 4.6)
            + P('M-38 -1 H14', 'none', '#fff', 3.6, 0.5)
            + R(-50, -15, 100, 12, 5, G('#FFE98A', '#F59E26'), INK, 4)
        )
        return s + ''.join(C(x, 30, 11, G('#6B5A8E', '#3B2A60'), INK, 4) + C(x, 30, 4, '#FFD24A', INK, 2) for x in (-21, 21))
    if n == 5:
        s = g(chest(3, True, '#C8FFF4'), 0, 38, 0.78)
        return (
            s
            + ''.join(gm(*p) for p in ((-14, -8, 13, -6), (14, -8, 13, 6), (-26, -11, 14, -12), (26, -11, 14, 14)))
            + ''.join(gm(*p) for p in ((0, -14, 17), (-13, -25, 14, -16), (14, -26, 14, 14)))
            + g(P('M-61 -56 H61 V-43 H-61Z', G('#FFE98A', '#F09A22', a=D), INK, 4) + chest_lock(3), 0, 38, 0.78)
        )
    s = ''.join(
        gm(*p)
        for p in (
            (-25, -20, 15, -20),
            (26, -21, 15, 20),
            (0, -48, 17),
            (-12, -31, 16, -8),
            (13, -32, 16, 10),
            (0, -20, 17),
            (-38, -3, 15, -14),
            (38, -4, 15, 14),
            (-19, -6, 17, -10),
            (20, -7, 17, 8),
            (0, -2, 19),
        )
    )
    s += P('M-22 37 H22 L30 50 H-30Z', G('#FFD25A', '#B8562E'), INK, 4.4) + P(
        'M-56 0 Q0 18 56 0 C54 28 34 42 0 42 C-34 42 -54 28 -56 0Z', G('#FFF08A', '#F59E26', '#B8562E', a=D), INK, 4.6
    )
    s += P('M-46 12 C-42 24 -34 31 -22 34', 'none', '#FFFDE0', 4, 0.9) + gem(0, 25, 10)
    return s + spark(-40, -38, 9) + spark(40, -40, 7)


def plate(x, y, w, h, r=22, c=('#FFFFFF', '#FFF0D2'), rim='#D99A68'):
    """light row on a cream inset, as in the level-up pop"""
    return R(x, y + 2, w, h, r, '#C98A5A', o=0.35) + R(x, y, w, h, r, G(*c), rim, 3)


def well(x, y, w, h, r=24):
    return R(x, y, w, h, r, G('#33226F', '#4D3A9E'), INK, 4) + R(x + 5, y + h - 8, w - 10, 3.5, 2, '#A79AF5', o=0.3)


def flag(x, y, t, c='yellow', size=38):
    """name of an offer, wrapped round its left edge; x = the offer's left edge"""
    w = width(t, size) + 72
    t0, b, l, rim = BT[c]
    return (
        P(f'M{x-9} {y+58} H{x+10} V{y+72}Z', l, INK, 4)
        + P(f'M{x-9} {y} H{x+w} L{x+w-17} {y+30} L{x+w} {y+60} H{x-9}Z', G(t0, b), INK, 5)
        + P(f'M{x-1} {y+7} H{x+w-14}', 'none', rim, 4, 0.8)
        + T(x + 17, y + 43, t, size, a='start')
    )
