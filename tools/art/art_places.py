"""Pictures of places and honours: mines, lands, planets, events, badges."""
from shapes import *
from widgets import muted
from worlds import W
import event_things, props, worlds
from art_world import call, darker, mixed


# ---------- mines as small dioramas, 180 x 170, ground at y=122 ----------
def wheel(t):
    s = P('M-7 -56 L-2 -104 M17 -56 L12 -104', 'none', INK, 11) + P('M-7 -56 L-2 -104 M17 -56 L12 -104', 'none', '#FFC04A', 5)
    return s + g(worlds.wheel(0, 0, 22), 5, -106)


def dome(t):
    s = P('M-25 -54 V-70 Q-24 -96 0 -97 Q24 -96 25 -70 V-54Z', G('#FF9E7A', '#EE4F5E', '#A82850', a=D), INK, 4.5) + P(
        'M-15 -72 Q-14 -84 -5 -88', 'none', '#fff', 4.5, 0.75
    )
    return s + P('M0 -97 V-119', 'none', INK, 5) + P('M1 -119 L26 -111 L1 -103Z', G('#FFE98A', '#F59E26'), INK, 3)


def ores(t):
    return g(getattr(worlds, 'ore_' + t)(W[t]['ore']), 4, -46, 0.98)


def trees(t):
    return g(call('plant', t, '_a'), -36, -34, 0.6) + g(call('plant', t, '_a'), 40, -30, 0.5, flip=True)


def flowers(t):
    return g(call('plant', t, '_b'), -34, -34, 0.74) + g(call('plant', t, '_b'), 8, -60, 0.62) + g(call('plant', t, '_b'), 44, -32, 0.66, flip=True)


MINES = [wheel, trees, dome, ores, flowers]
HILLS = {
    'gold': [
        ('#B8A0FF', '#7A5AE0', '#43309A'),
        ('#8FE6B4', '#3FAE98', '#1E6E78'),
        ('#FFC08A', '#E0703E', '#8E3A3E'),
        ('#FFA8C0', '#DE5A8E', '#8E2C6E'),
        ('#FFE08A', '#E89A2E', '#A8502E'),
    ],
    'ice': [
        ('#D6F2FF', '#7FB4F0', '#3A5AB8'),
        ('#B8E6F0', '#4FA8C8', '#22628E'),
        ('#C6C0FF', '#7A74E0', '#3E3A9E'),
        ('#E6FAFF', '#8CCFF0', '#4A78C8'),
        ('#C8F6E8', '#5AC0B0', '#26708A'),
    ],
    'fire': [
        ('#A88AB8', '#6A4284', '#3A2058'),
        ('#C87A7A', '#8A3E58', '#4E1E46'),
        ('#B87A9A', '#74406E', '#40204A'),
        ('#9A7AA8', '#5E3E74', '#332050'),
        ('#D88A6A', '#9A4450', '#5A2048'),
    ],
    'dawn': [
        ('#D6B8FF', '#9A6ADC', '#5A3A9E'),
        ('#A8E8B0', '#4FB48A', '#27706E'),
        ('#FFC4A8', '#F0806A', '#A8406A'),
        ('#FFD0E4', '#F07AB0', '#A03A84'),
        ('#C4D4FF', '#7A8CE8', '#4048A0'),
    ],
    'dusk': [
        ('#A894F0', '#6246C0', '#2E2070'),
        ('#7AD8D8', '#2E8AB0', '#1E4A80'),
        ('#D08AD8', '#8A42A8', '#4A206E'),
        ('#C8B0FF', '#8450D8', '#46289A'),
        ('#8AB0F0', '#4660C0', '#262C7A'),
    ],
}


def mine(t, n):
    w = W[t]
    light, mid, dark = HILLS[t][n]
    s = E(4, 16, 84, 22, INK, o=0.28) + P('M-80 0 Q-78 30 -40 28 Q-10 42 20 30 Q70 32 80 0Z', G(w['soil'][0], w['soil'][2]), INK, 4.5)
    s += E(0, -1, 80, 21, G(*w['turf'][:2], a=D), INK, 4.5) + P('M-64 -4 Q-50 -15 -16 -17', 'none', '#fff', 4, o=0.7)
    s += MINES[n](t)
    s += P('M-62 4 L-56 -30 L-36 -38 L-24 -64 L18 -70 L36 -44 L54 -36 L64 4 Q0 16 -62 4Z', G(light, mid, dark, a=D), INK, 4.5)
    s += (
        P('M-56 -30 L-36 -38 L-24 -64 L18 -70 L10 -54 L-16 -50 L-28 -28 L-50 -22Z', light, o=0.75)
        + P('M36 -44 L54 -36 L62 4 L34 8 L30 -20Z', dark, o=0.5)
        + P('M18 -70 L36 -44 L30 -20 L10 -54Z', mid, o=0.6)
    )
    s += P('M-50 -26 L-32 -33 L-21 -58 L-4 -61', 'none', '#fff', 4, o=0.75)
    s += P('M-24 7 V-20 Q-24 -42 2 -42 Q28 -42 28 -20 V7 Q0 11 -24 7Z', G(*w['wood'][:2], a=D), INK, 4) + P(
        'M-15 8 V-18 Q-15 -33 2 -33 Q19 -33 19 -18 V8 Q0 10 -15 8Z', G('#2A1246', '#5A2A5E'), INK, 3
    )
    return s + glow(2, -14, 32, w['lamp'], 0.8)


# ---------- planets ----------
SEA = {
    'gold': ('#5FE0D0', '#1FA6B4', '#FFF3C0'),
    'ice': ('#A8F0FF', '#4AA4E8', '#FFFFFF'),
    'fire': ('#FFD24A', '#F0502E', '#FFF0A0'),
    'dawn': ('#A8D4FF', '#6A7CE8', '#FFF0F6'),
    'dusk': ('#6CE6D2', '#2468A8', '#D0FFF4'),
}
BODY = {
    'gold': ('#FFEE9A', '#F9B23E', '#C4563E'),
    'ice': ('#F4FCFF', '#9CC8F0', '#4A5AB0'),
    'fire': ('#C86A7A', '#7E3458', '#3A1842'),
    'dawn': ('#FFE6F0', '#F59AC0', '#8E5AB8'),
    'dusk': ('#B8A0F4', '#6A4CC0', '#2A1A6E'),
}
RISE = [(-158, 'a', 0.8), (-138, 'b', 0.8), (-112, 'a', 0.7), (-70, 'b', 0.8), (-46, 'a', 0.84), (-18, 'b', 0.7), (168, 'a', 0.6)]


def planet(t, r=112, sea=True):
    """A world seen from afar, its plants along the rim; centred on 0,0."""
    body, s = BODY[t], glow(0, 0, r * 1.5, BODY[t][0], 0.55)
    for a, plant, k in RISE:
        x, y = props.polar(0, 0, r - 3, a)
        s += g(call('plant', t, '_' + plant), x, y, k * r / 210, rot=a + 90)
    s += C(0, 0, r, G((0, body[0], 1), (0.5, body[1], 1), (1, body[2], 1), r=(0.32, 0.28, 0.8)), INK, 5)
    q = random.Random(3)
    for i in range(9):
        a, d = q.uniform(0, 6.28), q.uniform(0.15, 0.8) * r
        s += P(blob(d * math.cos(a), d * math.sin(a), r * q.uniform(0.1, 0.2), r * q.uniform(0.05, 0.1), i), body[2], o=0.28)
    if sea:
        a, b, foam = SEA[t]
        k = r / 312
        s += g(
            P(
                'M-288 -62 Q-208 -112 -128 -84 T32 -112 Q112 -142 162 -102 T304 -62 Q310 -32 311 -7 Q242 18 162 -14 T-18 16 Q-108 48 -188 10 T-310 16 Q-306 -32 -288 -62Z',
                G(a, b),
                foam,
                9,
            ),
            0,
            0,
            k,
        )
        s += g(
            P('M-248 -48 q24 -10 46 0 M-108 -50 q22 -10 44 0 M202 -52 q22 -10 44 0 M62 -76 q20 -9 40 0 M-178 -10 q18 -8 36 0', 'none', foam, 8, 0.7),
            0,
            0,
            k,
        )
    s += C(0, 0, r - 2, G((0, body[2], 0), (0.62, body[2], 0), (1, darker(body[2], 0.5), 0.7), r=(0.36, 0.32, 0.78))) + C(0, 0, r, 'none', INK, 5)
    return s + props.rimlight(0, 0, r - 8, '#fff', 6)


# ---------- lands: banners 710 x 190 ----------
def land(t):
    scene = g(call('sky', t) + call('hills', t), -20, -482, 1)  # buttons stand before it
    return clipped(R(3, 3, 704, 184, 28), scene) + R(3, 3, 704, 184, 28, 'none', INK, 5) + R(8, 8, 694, 174, 24, 'none', '#fff', 3, 0.6)


# ---------- badges ----------
METAL = [
    (('#F2B88A', '#B8683E', '#7A3A34'), '#FFE0C4'),
    (('#FFFFFF', '#B4C0E0', '#6E7CAE'), '#FFFFFF'),
    (('#FFF59A', '#FFB01E', '#B8601A'), '#FFFDE0'),
    (('#B4F0C0', '#3FB47A', '#1A6A5A'), '#EAFFF0'),
    (('#E0B8FF', '#9458EC', '#4A2A9E'), '#F4E6FF'),
    (('#FFB09A', '#EE4658', '#8E1F48'), '#FFE0D4'),
    (('#E8FFFF', '#6CD8F0', '#3A5AD0'), '#FFFFFF'),
]


def wings(colours):
    return ''.join(
        g(P('M22 -6 C44 -34 62 -32 70 -22 C62 -20 60 -14 62 -8 C54 -8 50 -2 51 5 C42 4 36 10 24 16Z', G(*colours, a=D), INK, 4), 0, 0, 1, side)
        for side in (False, True)
    )


def badge_shape(level, art=None, metals=METAL, top=7):
    """Medal of a level (1..top); each level adds to its outline. About 124 wide."""
    (a, b, c), light = metals[level - 1]
    f, s = G(a, b, c, a=D), ''
    rank = level + (7 - top)  # the highest level always looks like the seventh
    if rank >= 5:
        s += wings(('#FFFFFF', '#C9D6FF') if rank < 7 else ('#FFF59A', '#FFA81E'))
    if rank >= 3:
        s += P(
            'M-20 22 L-30 56 L-14 48 L-6 60 L0 30 L6 60 L14 48 L30 56 L20 22Z',
            G('#8EF0E0', '#1C9CA8') if rank < 6 else G('#FF9A80', '#D93050'),
            INK,
            4,
        )
    n = (0, 8, 8, 12, 10, 12, 6)[rank - 1]
    if n:
        s += P(
            smooth(
                [((42 if i % 2 else 36) * math.cos(math.pi * i / n), (42 if i % 2 else 36) * math.sin(math.pi * i / n)) for i in range(2 * n)], k=0.8
            ),
            f,
            INK,
            4.5,
        )
    else:
        s += C(0, 0, 38, f, INK, 4.5)
    if rank >= 6:
        s += P('M-20 -36 L-24 -62 L-10 -50 L0 -66 L10 -50 L24 -62 L20 -36 Q0 -44 -20 -36Z', G('#FFF59A', '#FFB81F', '#D9741A', a=D), INK, 4)
    s += C(0, 0, 25, G('#3A2A8E', '#6A4AC8', a=D), INK, 3.6) + P('M-26 -20 Q-18 -32 -4 -34', 'none', light, 4.4, 0.95)
    return s + (art if art is not None else stars(level))


def stars(n):
    places = {
        1: [(0, 0, 15)],
        2: [(-8, 3, 10), (9, -3, 10)],
        3: [(0, -8, 9), (-10, 7, 9), (10, 7, 9)],
        4: [(-8, -8, 8), (8, -8, 8), (-8, 8, 8), (8, 8, 8)],
        5: [(0, 0, 9), (-12, -7, 6.5), (12, -7, 6.5), (-9, 11, 6.5), (9, 11, 6.5)],
        6: [(0, -12, 7), (-11, -3, 7), (11, -3, 7), (-7, 10, 7), (7, 10, 7), (0, 0, 7)],
    }
    return (
        ''.join(star(x, y, r, w=1.6) for x, y, r in places[n])
        if n < 7
        else crystal(-7, 13, 22, 10, -14) + crystal(8, 13, 22, 10, 14) + crystal(0, 14, 31, 14, 0)
    )


def pictures(add):
    for t in W:
        for n in range(5):
            add(f'mine/{t}_{n+1}', 180, 170, lambda t=t, n=n: g(mine(t, n), 88, 130))
        add(f'land/{t}', 710, 190, lambda t=t: land(t), scale=1)
        add(f'event/{t}_line', 60, 10, lambda t=t: R(2, 2, 56, 6, 3, W[t]['ore'][2], INK, 2), [12, 0, 12, 0])
        add(
            f'event/{t}_list',
            90,
            90,
            lambda t=t: R(3, 3, 84, 84, 24, G(mixed(W[t]['ore'][0], '#FFFFFF', 0.6), mixed(W[t]['ore'][1], '#FFF0D8', 0.72)), INK, 4)
            + R(8, 8, 74, 74, 20, 'none', '#fff', 3, 0.8),
            [34, 34, 34, 34],
        )
    for level in range(1, 8):
        add.icon(f'badge/{level}', 150, lambda n=level: g(badge_shape(n), 0, 2, 0.98))
        add.icon(f'badge/{level}_dark', 150, lambda n=level: g(muted(badge_shape(n), '#2B1846', '#A99CD8', 0.85), 0, 2, 0.98))
    for i, draw in enumerate(event_things.EMBLEMS):
        add.icon(f'event/icon_{i+1}', 100, lambda d=draw: g(d(), 0, 0, 1.2), 2)
    for level in range(1, 6):  # the fair's own icon lies in the middle
        add.icon(f'event/badge_{level}', 150, lambda n=level: g(badge_shape(n, '', METAL[2:], 5), 0, 2, 0.98))
