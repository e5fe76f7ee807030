"""The travelling fairs: each a place of its own, painted for its window (614 x 244), with a stall, lamps and its sign above
its mine, whose workers carry what the fair pays in. The emblems and currencies stand in event_things.py."""
import effects, event_things
from art_world import crate_ore, loads
from outfits import fine, outfit
from shapes import *
from worlds import warehouse_heap

W_, H_ = 614, 244
GROUND = 206  # where the stalls stand
SIGN = W_ / 2, 92  # the window's ribbon lies over all above 50
FLAG = W_ - 80, 104  # on the right stall


# ---------- stalls: foot at 0,0, about 120 wide and 126 high ----------
def tent(roof):
    s = P('M-54 0 V-46 H54 V0Z', G('#FFFFFF', '#E6D0E8', a=D), INK, 4.4) + P('M-54 -46 H-27 V0 H-54Z M0 -46 H27 V0 H0Z', G(*roof))
    s += P('M-54 0 V-46 H54 V0Z', 'none', INK, 4.4) + P('M-14 0 V-26 Q0 -40 14 -26 V0Z', '#3A1C58', INK, 3.4)
    s += P(
        'M0 -104 C-10 -74 -38 -56 -66 -48 Q-66 -36 -53 -36 Q-40 -36 -40 -46 Q-40 -36 -26 -36 Q-13 -36 -13 -46 Q-13 -36 0 -36 Q13 -36 13 -46 '
        'Q13 -36 26 -36 Q40 -36 40 -46 Q40 -36 53 -36 Q66 -36 66 -48 C38 -56 10 -74 0 -104Z',
        G(*roof, a=D),
        INK,
        4.6,
    )
    s += P('M-8 -82 Q-24 -62 -44 -54', 'none', '#fff', 4, 0.7)
    return s + P('M0 -104 V-126', 'none', INK, 5) + P('M1 -126 L24 -117 L1 -109Z', G('#FFE98A', '#F59E26'), INK, 3)


def igloo(ice):
    s = P('M-58 0 C-60 -92 60 -92 58 0Z', G('#FFFFFF', *ice, a=D), INK, 4.6)
    s += P('M-50 -30 H50 M-38 -54 H38 M-24 -54 V-70 M0 -30 V-54 M26 -54 V-68 M-30 -30 V-54 M32 -30 V-54', 'none', ice[-1], 3, 0.7)
    s += P('M-20 0 V-20 Q0 -46 20 -20 V0Z', '#33226F', INK, 4) + P('M-44 -34 Q-38 -52 -22 -60', 'none', '#fff', 5, 0.9)
    return s + P('M0 -68 V-112', 'none', INK, 5) + P('M1 -112 L30 -101 L1 -90Z', G('#FF9A80', '#D93050'), INK, 3)


def arch(paint):
    """A gate with a curved roof."""
    s = ''.join(R(x, -72, 12, 72, 3, G(paint[0], paint[1]), INK, 4) for x in (-44, 32)) + R(-50, -62, 100, 10, 4, G(*paint), INK, 3.6)
    s += P('M-70 -92 Q-40 -84 0 -84 Q40 -84 70 -92 Q66 -72 52 -72 H-52 Q-66 -72 -70 -92Z', G('#5A4AA8', '#2A1E66'), INK, 4.4)
    return s + ''.join(g(event_things.lantern(), x, -36, 0.46) for x in (-18, 18))


def hive(_):
    s = ''
    for y, r in ((-12, 46), (-36, 52), (-60, 44), (-82, 28)):
        s += R(-r, y - 13, 2 * r, 26, 13, G('#FFE08A', '#E8962E', a=D), INK, 4)
    return s + E(0, -34, 13, 15, '#5A2C3E', INK, 3.6) + P('M-38 -44 Q-36 -54 -28 -56', 'none', '#fff', 4, 0.8) + R(-36, -3, 72, 8, 3, '#B8703E', INK, 3)


def tree(leaves):
    s = P('M-6 0 Q0 -34 -6 -52 M0 -34 Q14 -46 24 -56', 'none', INK, 18) + P('M-6 0 Q0 -34 -6 -52 M0 -34 Q14 -46 24 -56', 'none', '#8A4A5E', 10)
    for x, y, r in ((-34, -64, 28), (32, -66, 30), (0, -90, 36)):
        s += C(x, y, r, G(*leaves, a=D), INK, 4.2)
    s += C(0, -70, 26, leaves[1]) + P('M-24 -98 Q-18 -114 0 -116 M-54 -70 Q-52 -80 -44 -84', 'none', '#fff', 4.4, 0.75)
    return s + ''.join(C(x, y, 4, '#fff', o=0.8) for x, y in ((-30, -56), (10, -82), (34, -58), (-6, -64), (18, -104)))


def fir(_):
    s = R(-7, -16, 14, 16, 2, '#8A4A3E', INK, 4)
    for y, w, h in ((-12, 54, 44), (-42, 44, 40), (-70, 32, 38)):
        s += P(f'M0 {y-h} L{w} {y} Q0 {y+10} {-w} {y}Z', G('#6FD89A', '#1E7A6A', a=D), INK, 4.2)
    s += P('M-30 -50 Q0 -34 34 -54 M-42 -20 Q0 0 44 -24', 'none', '#FFE98A', 3.4)
    s += ''.join(C(x, y, 5, c, INK, 2.4) for x, y, c in ((-26, -14, '#FF6A7A'), (6, -8, '#8EF0E0'), (30, -20, '#FFD24A'), (-14, -44, '#FFD24A'), (16, -46, '#FF6A7A')))
    return s + star(0, -112, 15, w=2.4)


def lollipop(colours):
    s = P('M0 0 V-54', 'none', INK, 13) + P('M0 0 V-54', 'none', '#FFF6E8', 6) + C(0, -80, 36, G('#FFFFFF', colours[0], a=D), INK, 4.6)
    s += ''.join(g(P('M0 0 Q18 -12 10 -34 Q24 -28 32 -16 Q22 -2 0 0Z', colours[1]), 0, -80, rot=a) for a in range(0, 360, 72))
    return s + C(0, -80, 36, 'none', INK, 4.6) + P('M-24 -90 Q-18 -104 -4 -106', 'none', '#fff', 5, 0.9)


def grill(_):
    s = P('M-30 -40 L-42 0 M30 -40 L42 0', 'none', INK, 11) + P('M-30 -40 L-42 0 M30 -40 L42 0', 'none', '#8A98C4', 5)
    s += glow(0, -66, 60, '#FF9A3A', 0.8)
    for x, k in ((-26, 0.8), (0, 1.1), (26, 0.85)):
        s += g(P('M0 0 C-18 -10 -12 -28 -2 -40 C4 -28 18 -20 12 0Z', G('#FFF3A0', '#FF9A3A', '#E8404A'), INK, 3.4), x, -62, k)
    return s + P('M-52 -62 H52 Q48 -28 0 -28 Q-48 -28 -52 -62Z', G('#7A62B8', '#33226F', a=D), INK, 4.6) + R(-58, -68, 116, 11, 5, G('#D9D3EE', '#8A98C4'), INK, 3.6)


def pumpkin_coach(_):
    s = g(fine(event_things.pumpkin(False), 0.7), 0, -52, 1.6) + R(-15, -60, 30, 34, 12, '#FFF3A0', INK, 3.6) + P('M0 -60 V-26', 'none', INK, 3)
    for x in (-30, 30):
        s += C(x, -14, 15, '#FFD24A', INK, 4) + C(x, -14, 8, '#7A4630', INK, 2.6) + P(f'M{x-8} -14 H{x+8} M{x} -22 V-6', 'none', '#FFD24A', 2.4)
    return s


def clockworks(_):
    s = R(-40, -84, 80, 84, 10, G('#F0C46A', '#B86A3A', a=D), INK, 4.6) + P('M-50 -84 L0 -118 L50 -84Z', G('#8EF0E0', '#1C8CA0', a=D), INK, 4.6)
    s += C(0, -52, 25, '#FFFBE8', INK, 4) + P('M0 -52 V-68 M0 -52 L11 -46', 'none', INK, 4.4) + R(-12, -22, 24, 22, 4, '#4A2A5A', INK, 3)
    return s + g(event_things.cog(), 46, -24, 0.74) + g(event_things.cog(), -46, -14, 0.56, rot=20)


# ---------- what fills the air ----------
def scattered(n, seed, draw, top=68, bottom=114):  # between the window's ribbon and the lamps
    q, s = random.Random(seed), ''
    for i in range(n):
        x, y = 12 + (W_ - 24) * (i + q.random()) / n, q.uniform(top, bottom)
        one = draw(x, y, q)
        if math.dist((x, y), SIGN) > 50 and math.dist((x, y), FLAG) > 34:  # none peeps out behind the sign or hangs on the flag
            s += one
    return s


def stars(x, y, q):
    return C(x, y, q.choice((1.4, 2, 2.8)), '#FFF6CC', o=0.85)


def flakes(x, y, q):
    return C(x, y, q.choice((2.4, 3.4, 4.6)), '#fff', o=0.85)


def petals(x, y, q):
    return g(P('M-8 0 Q-4 -8 8 -4 Q6 7 -8 0Z', '#FFD0E2', '#D9608E', 1.4), x, y, q.uniform(0.9, 1.5), rot=q.uniform(0, 360))


def bees(x, y, q):
    bee = E(3, -9, 5, 7, '#EAFBFF', INK, 2) + E(0, 0, 10, 7.4, G('#FFE66A', '#F59A26'), INK, 2.6) + P('M-4 -6 V6 M1 -6.6 V6.6', 'none', INK, 2.8)
    return g(bee, x, y, q.uniform(0.8, 1.1), flip=q.random() < 0.5)


def sweets(x, y, q):
    return g(event_things.candy(), x, y, q.uniform(0.28, 0.42), rot=q.uniform(-40, 40))


def lanterns(x, y, q):
    k = q.uniform(0.4, 0.75)
    return glow(x, y, 50 * k, '#FFB45A', 0.6) + g(event_things.lantern(), x, y, k)


def gears(x, y, q):
    return g(event_things.cog(), x, y, q.uniform(0.4, 0.8), rot=q.uniform(0, 40), o=0.55)


def confetti(x, y, q):
    return g(R(-5, -3, 10, 6, 1.5, q.choice(('#FFE45C', '#8EF0E0', '#FF9ACB', '#B4F25C'))), x, y, rot=q.uniform(0, 180))


def comet_tail():
    s = P('M-8 -20 C60 -34 120 -30 200 -64 C150 -20 170 -16 214 -8 C150 6 150 12 190 40 C120 18 60 26 -8 20Z', G((0, '#FFF59A', 1), (0.35, '#FF9ACB', 0.85), (1, '#B47CFF', 0), a=(0, 0, 1, 0)))
    s += P('M0 -12 C50 -18 90 -16 140 -34 C110 -6 110 4 130 16 C90 8 50 12 0 12Z', G((0, '#FFFFFF', 0.9), (1, '#FFE27A', 0), a=(0, 0, 1, 0)))
    s += glow(0, 0, 62, '#FFF59A', 0.8) + C(0, 0, 30, G('#FFFDE0', '#FFD24A', '#F0762E', a=D), INK, 4.5) + E(-8, 8, 7, 5, '#E8762E', o=0.5) + E(10, -6, 5, 4, '#E8762E', o=0.5)
    return s + E(-9, -4, 3.6, 5, INK) + E(7, -1, 3.6, 5, INK) + P('M-7 9 q7 6 12 1', 'none', INK, 3) + P('M-20 -12 Q-14 -22 -4 -23', 'none', '#fff', 4, 0.9)


RED, SEA, SUN, LILAC = ('#FF9A80', '#D93050'), ('#8EF0E0', '#1C8CA0'), ('#FFE98A', '#F08A2E'), ('#D2A2FF', '#6A3AC8')
# sky, hills, the two stalls, the air, visitors; in the order of the tables
FAIRS = [
    (('#1E1656', '#5E3AA8', '#F08AB0'), ('#7A50B8', '#3A2278'), lambda: tent(RED), lambda: tent(SEA), stars, ('wizard', 'gold', 'dino')),
    (('#3E6FD2', '#86C6F2', '#E2F6FF'), ('#FFFFFF', '#9CCBF0'), lambda: igloo(('#BFE2FA', '#6FA8E0')), lambda: tent(('#8FD0FF', '#2E6AD0')), flakes, ('snow', 'viking', 'chef')),
    (('#A02E5A', '#EE6A4A', '#FFD27A'), ('#D9684A', '#7A2C48'), lambda: tent(SUN), lambda: tent(('#B4F08A', '#2E9A4E')), confetti, ('cowboy', 'chef', 'pirate')),
    (('#8E9CF0', '#FBB4D0', '#FFF0D8'), ('#A8E48A', '#3C9A7A'), lambda: tree(('#FFE6F0', '#FF9AC4', '#E0589A')), lambda: tree(('#FFF0F6', '#FFB0D0', '#E878AA')), petals, ('old', 'gold', 'knight')),
    (('#140E40', '#3E2A8E', '#A85AB0'), ('#4A3A98', '#1E1656'), lambda: arch(RED), lambda: arch(('#FFB45A', '#C8502E')), lanterns, ('king', 'wizard', 'gold')),
    (('#2E9CD0', '#8CDCD0', '#FFEDB0'), ('#FFD86A', '#E0902E'), lambda: hive(0), lambda: tent(SUN), bees, ('gold', 'dino', 'old')),
    (('#4A8CE0', '#A8DCF8', '#F4FCFF'), ('#F4FCFF', '#8CC0EC'), lambda: tent(LILAC), lambda: igloo(('#D2EEFF', '#7FB4E6')), confetti, ('diver', 'snow', 'pirate')),
    (('#34104A', '#A02E4A', '#FF9A4A'), ('#7A3A5A', '#33163C'), lambda: grill(0), lambda: tent(RED), stars, ('chef', 'dino', 'viking')),
    (('#7A8CF0', '#F0A8E0', '#FFF0D8'), ('#FFC8E4', '#D9689E'), lambda: lollipop(('#FFC0E0', '#F05AA8')), lambda: lollipop(('#B8F0FF', '#3AA8D8')), sweets, ('king', 'bot', 'gold')),
    (('#120C3A', '#4A2A7E', '#E8824A'), ('#5A3A88', '#22144E'), lambda: pumpkin_coach(0), lambda: tent(('#FFB45A', '#B8502E')), stars, ('wizard', 'knight', 'pirate')),
    (('#4A8CA8', '#E0B878', '#FFF0C8'), ('#D9A05A', '#8A4A3E'), lambda: clockworks(0), lambda: tent(SEA), gears, ('bot', 'space', 'old')),
    (('#1A1E66', '#4A5AC0', '#C8B8F8'), ('#F4FCFF', '#8CA8E8'), lambda: fir(0), lambda: fir(0), flakes, ('snow', 'king', 'gold')),
]


def lamps(x0, y0, x1, y1, sag, n=9):
    """A string of lamps."""
    s = P(f'M{x0} {y0} Q{(x0+x1)/2} {(y0+y1)/2+sag*2} {x1} {y1}', 'none', INK, 4)
    for i in range(1, n):
        t = i / n
        a = (1 - t) ** 2 * x0 + 2 * t * (1 - t) * (x0 + x1) / 2 + t * t * x1
        b = (1 - t) ** 2 * y0 + 2 * t * (1 - t) * ((y0 + y1) / 2 + sag * 2) + t * t * y1
        s += glow(a, b + 9, 21, '#FFE27A', 0.8) + C(a, b + 9, 7, ('#FFE45C', '#FF9ACB', '#8EF0E0')[i % 3], INK, 2.8)
    return s


def emblem(i):
    """The fair's sign, large in its sky."""
    if i == 0:
        return g(comet_tail(), 246, 86, 1, rot=-8)
    x, y = SIGN
    return glow(x, y, 84, '#FFF6CC', 0.7) + g(cord(), x, GROUND - 60, rot=180, sy=0.6) + g(fine(event_things.EMBLEMS[i](), 0.9), x, y)


def mast(x, y):
    """Looks out behind a stall and holds an end of the lamps."""
    return P(f'M{x} {y+34} V{y}', 'none', INK, 8) + P(f'M{x} {y+34} V{y}', 'none', '#F0B878', 3.4) + C(x, y, 4.6, '#FFE27A', INK, 2.8)


def scene(i):
    sky, hills, left, right, air, visitors = FAIRS[i]
    s = R(0, 0, W_, H_, 0, G(*sky)) + scattered(16 if air is stars else 9, i + 4, air)
    s += P(
        f'M0 {H_-64} Q90 {H_-116} 190 {H_-74} Q310 {H_-120} 430 {H_-70} Q520 {H_-104} {W_} {H_-68} V{H_} H0Z',
        G(*hills),
        INK,
        3.6,
    )
    s += P(f'M0 {H_-22} Q{W_/2} {H_-46} {W_} {H_-22} V{H_} H0Z', hills[1], o=0.5) + emblem(i)
    s += lamps(92, GROUND - 92, W_ - 92, GROUND - 96, 34) + mast(92, GROUND - 92) + mast(W_ - 92, GROUND - 96)
    s += g(left(), 92, GROUND + 20, 0.98) + g(right(), W_ - 92, GROUND + 20, 1.04)
    for x, who, k, flip in zip((206, 307, 404), visitors, (0.72, 0.75, 0.74), (False, False, True)):
        s += g(E(0, 1, 24, 5, INK, o=0.3) + fine(mirrored_light(lambda: outfit(who, True, False), flip), 1.1), x, H_ - 14, k, flip)
    return s


def framed(i):
    edge = R(3, 3, W_ - 6, H_ - 6, 26, 'none', INK, 5) + R(8, 8, W_ - 16, H_ - 16, 21, 'none', '#E0B8FF', 3, 0.7)
    return clipped(R(3, 3, W_ - 6, H_ - 6, 26), scene(i)) + edge


# ---------- its mine ----------
KNOT = -70, -158  # the lowest point of the lamps
AIR = -36, -428  # where the sign floats, beside all that stands in the worlds' skies


def cord():
    """From the knot, 90 long, which the sign above stretches."""
    way = 'M0 0 C7 30 7 60 0 90'
    return P(way, 'none', INK, 5) + P(way, 'none', '#FFF6E0', 2)


SHARED = {  # size, pixels and drawing of what all of them have
    'cord': (192, None, cord),
    'knot': (24, None, lambda: C(0, 0, 4.2, '#FFF6E0', INK, 2.8)),
    'lamps': (440, 1, lambda: lamps(-190, -46, 190, -46, 34)),
    'light': (190, 0.5, lambda: glow(0, 0, 90, '#FFF6CC', 0.9)),
}


def decor(i):
    """Stands on the ground between the houses; the lamps hang from roof to roof, and the sign is tied to them like a balloon."""
    s = effects.Skeleton(f'decor_fair_{i+1}').part('light', 'fair/light', *AIR)
    if i:  # but a comet flies
        s.part('cord', 'fair/cord', *KNOT)
        s.parts[-1]['aim'] = ['sign', 0, 0, 90]
    s.part('sign', f'event/icon_{i+1}', *AIR, scale=1.2).part('lamps', 'fair/lamps', -70, -146)
    if i:
        s.part('knot', 'fair/knot', *KNOT)
    s.part('stall', lambda: g(FAIRS[i][2](), 0, 62), -72, -62, size=160)
    up = (0, -3, 0, -8), (1.5, 2, 0, 0), (3, 3, 0, 8), (4.5, -1, 0, 0)
    return s.animate('animation', 6, sign=up, light=[(0, 0, 0, -8, 1, 1), (3, 0, 0, 8, 1.2, 0.7)], lamps=[(0, 0, 0, 0, 1), (3, 0, 0, 0, (1, 1.06))])


DECORS = [lambda i=i: decor(i) for i in range(len(FAIRS))]


def coin(i, size=1):
    return lambda x, y, r, turn: g(fine(event_things.CURRENCIES[i](), 2), x, y, size * r / 27, rot=turn * 40 % 60 - 30)


def pictures(add):
    for i in range(len(FAIRS)):
        add(f'fair/{i+1}', W_, H_, lambda i=i: framed(i), scale=1.25)
        for name, w, h, draw in loads(coin(i)):
            add(f'fair/{i+1}_{name}', w, h, draw)
        add(f'fair/{i+1}_crate_ore', 96, 80, lambda i=i: g(crate_ore(coin(i)), 48, 74))
        add(f'fair/{i+1}_ore_heap', 136, 84, lambda i=i: g(warehouse_heap(coin(i, 1.15)), -30, 73))
    for name, (size, pixels, draw) in SHARED.items():
        add(f'fair/{name}', size, size, lambda draw=draw, r=size / 2: g(draw(), r, r), scale=pixels)
    effects.pictures(add, DECORS)


def skeletons():
    return effects.skeletons(DECORS)
