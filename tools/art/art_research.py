"""The laboratory: a great puffball tree for each planet, whose fruits are the studies.
The land lies in units of which the window first shows three quarters."""
from shapes import *
from widgets import *
from art_world import mixed
from worlds import W

K = 4 / 3  # the drawings below are made as the window first shows them

NODE = {'done': ('#FFF6C0', '#FFC23A', '#D9762E'), 'can': ('#C9FBFF', '#4FB4F0', '#1B5CB4'), 'shut': ('#9A8CC8', '#5F5098', '#3A2A70')}
FACE = {'done': ('#FFFDF6', '#FFE3B4'), 'can': ('#E9FBFF', '#A9DCF8'), 'shut': ('#6A5AA8', '#4A3A88')}
LEAVES = {
    'gold': ('#F2A45A', '#D0605E', '#8A3A66'),
    'ice': ('#A8E0F4', '#5A8CD8', '#3A3E9A'),
    'fire': ('#F08A5A', '#B03E58', '#5A1E56'),
    'dawn': ('#FFC0DC', '#E070A8', '#8A3A8E'),
}
PUFFS = ((96, 560, 116), (654, 560, 116), (232, 610, 104), (518, 610, 104), (375, 600, 128), (150, 392, 142), (600, 392, 142))
PUFFS += ((300, 350, 140), (450, 350, 140), (375, 350, 140), (375, 480, 150))


def study(state):
    """Fruit of the tree; its icon stands in the middle."""
    s = glow(60, 58, 58, NODE[state][0], 0.5) if state != 'shut' else ''
    s += C(62, 65, 46, INK, o=0.35) + C(60, 58, 46, G(*NODE[state], a=D), INK, 4.5) + C(60, 58, 38, G(*FACE[state]), INK, 3)
    return s + P('M24 42 Q32 24 50 19', 'none', '#fff', 4.5, o=0.9 if state != 'shut' else 0.35)


def chosen():
    """Ring round the fruit that the player looks at."""
    return glow(100, 100, 98, '#FFF6B0', 1) + C(100, 100, 59, 'none', INK, 11) + C(100, 100, 59, 'none', '#fff', 5)


def canopy(c):
    """Foliage: one outline round all balls, light from the top left."""
    d = ''.join(f'M{x-r} {y}a{r} {r} 0 1 0 {2*r} 0a{r} {r} 0 1 0 {-2*r} 0Z' for x, y, r in PUFFS)
    s = P(d, INK, INK, 11) + P(d, G(*c))
    q = random.Random(3)
    for x, y, r in PUFFS:
        s += P(f'M{x-r*.78:.0f} {y-r*.2:.0f} Q{x-r*.66:.0f} {y-r*.72:.0f} {x-r*.1:.0f} {y-r*.82:.0f}', 'none', '#FFE9A8', 8, o=0.3)
        for i in range(4):
            a = q.uniform(0, 6.3)
            s += C(x + r * 0.6 * math.cos(a), y + r * 0.6 * math.sin(a), q.uniform(4, 9), c[-1], o=0.28)
    return s


def tree(t):
    c = LEAVES[t]
    bark = G(mixed(c[1], '#FFD9C0', 0.45), mixed(c[2], '#B0607A', 0.4))
    return (
        canopy(c)
        + P('M300 1000 Q352 960 346 820 H404 Q398 960 450 1000 Q420 990 400 996 Q376 984 352 996 Q330 990 300 1000Z', bark, INK, 5)
        + P('M366 960 Q372 910 368 860', 'none', '#FFD9C0', 5, o=0.5)
    )


def ground(t):
    """The hill below, and what shines in its soil. Its ridge lies at 22 in the middle."""
    w = W[t]
    ridge = 'M-20 120 Q300 10 635 22 Q970 10 1290 120'
    s = P(f'{ridge} V620 H-20Z', G(*w['soil'], w['band'][1]), INK, 5)
    s += P('M-20 330 Q250 250 620 300 T1290 290 V620 H-20Z', w['band'][0], o=0.45)
    s += P('M-20 470 Q320 400 700 450 T1290 420 V620 H-20Z', w['band'][1], o=0.5)
    s += R(-20, 450, 1310, 170, 0, G((0, w['band'][1], 0), (0.95, w['band'][1], 1)))  # high windows show plain soil below
    q = random.Random(5)
    for _ in range(34):
        x, y = q.uniform(0, 1270), q.uniform(170, 590)
        s += E(x, y, q.uniform(7, 20), q.uniform(5, 12), w['peb'][q.randrange(2)], o=0.55)
    for x, y, r in ((250, 270, 15), (470, 400, 20), (800, 380, 16), (985, 250, 14), (620, 520, 22), (130, 430, 20), (1130, 470, 22), (350, 540, 15)):
        s += glow(x, y, r * 3.2, w['ore'][1], 0.5)
        s += nug(x, y, r, r, w['ore']) + nug(x + r * 1.4, y + r * 0.6, r * 0.6, r + 1, w['ore'], 2.5)
    s += P(f'{ridge} V168 Q1190 140 1130 152 T960 118 T800 104 T640 92 T470 102 T300 120 T120 150 T-20 168Z', G(*w['turf'][:2]), INK, 5)
    return s + P('M60 104 Q330 24 600 34', 'none', '#fff', 5, o=0.65)


def shelf():
    """Below a fruit, for its stars."""
    return R(2, 2, 104, 25, 12.5, G('#33226F', '#4D3A9E'), INK, 3.5)


STARS = {'none': ('#5A48AE', '#33226F'), 'open': ('#BFF4FF', '#5FB4F0'), 'shut': ('#8E82B8', '#5F5490')}


def hollow_star(look):
    points = []
    for i in range(10):
        r, a = (9.6 if i % 2 == 0 else 5), -math.pi / 2 + i * math.pi / 5
        points.append(f'{12+r*math.cos(a):.1f} {12.5+r*math.sin(a):.1f}')
    d = 'M' + ' L'.join(points) + 'Z'
    fill = G(*STARS['none']) if look == 'open' else G(*STARS[look])
    return P(d, INK, INK, 3.4) + P(d, fill, G(*STARS[look]), 1.5 if look == 'open' else 0.8)


def carousel():
    """Holds the planets to choose from."""
    s = R(2, 8, 526, 112, 56, INK, o=0.35) + R(2, 2, 526, 112, 56, G('#7A67E0', '#4634A0'), INK, 5)
    return s + R(7, 7, 516, 102, 51, 'none', '#B9AEFF', 3, 0.7)


WORLDS = {
    'gold': ('#FFEE9A', '#F9B23E', '#C4563E'),
    'ice': ('#E8FAFF', '#8DC4EE', '#4A5AB0'),
    'fire': ('#FFB08A', '#E8485A', '#7A2050'),
    'dawn': ('#FFE0F0', '#F08AC0', '#8A3A90'),
}


def world(t):
    c, r = WORLDS[t], 47
    s = C(0, 0, r, G((0, c[0], 1), (0.5, c[1], 1), (1, c[2], 1), r=(0.32, 0.28, 0.8)), INK, 4)
    s += E(-r * 0.3, r * 0.2, r * 0.28, r * 0.16, c[2], o=0.4) + E(r * 0.35, -r * 0.25, r * 0.2, r * 0.12, c[2], o=0.35)
    return s + P(f'M{-r*.68:.1f} {-r*.3:.1f} Q{-r*.45:.1f} {-r*.74:.1f} 0 {-r*.78:.1f}', 'none', '#fff', r * 0.13, o=0.9)


def halo():
    return glow(75, 75, 74, '#FFF6C0', 0.9) + C(75, 75, 55, '#FFE45C', INK, 4)


def again():
    """Takes everything back to the start."""
    d = 'M-17 -12 A21 21 0 1 1 -21 4 M-17 -28 V-12 H-1'
    return P(d, 'none', INK, 15) + P(d, 'none', '#fff', 7)


def scaled(draw):
    return lambda: g(draw(), s=K)


def pictures(add, which):
    if which in LEAVES:
        add(f'research/tree_{which}', 1088, 1076, lambda: g(tree(which), 33 * K, -197 * K, K), scale=0.8)
        add(f'research/ground_{which}', 1693, 820, lambda: g(ground(which), s=K), scale=0.6)
        return
    for state in NODE:
        add(f'research/node_{state}', 160, 163, scaled(lambda s=state: study(s)))
    add('research/chosen', 267, 267, scaled(chosen), scale=1)
    add('research/shelf', 144, 39, scaled(shelf))
    add('research/star', 32, 32, scaled(lambda: star(12, 12.5, 9.6, w=1.6)), scale=2)
    for look in STARS:
        add(f'research/star_{look}', 32, 32, scaled(lambda l=look: hollow_star(l)), scale=2)
    add('research/carousel', 530, 122, carousel)
    for t in WORLDS:
        add.icon(f'research/world_{t}', 100, lambda t=t: world(t))
    add('research/halo', 150, 150, halo)
    add.icon('research/dot', 10, lambda: C(0, 0, 3.6, '#fff'))
    add.icon('research/again', 72, again)
