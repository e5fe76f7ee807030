"""The world map: planets, the places that float between them, and what lives there."""
import art_common as common, effects, map_planets, outfits, worlds
from effects import Skeleton
from shapes import *
from worlds import hl

SIDE = 1120  # of a planet's picture


# ---------- places: floating islands with what they are for ----------
def island(top, soil, seed=1):
    s = E(0, 92, 62, 9, INK, o=0.25)
    s += P('M-100 6 Q-92 34 -58 44 Q-46 74 -22 72 Q-6 96 10 76 Q38 78 52 46 Q92 36 100 6Z', G(soil[0], soil[1]), INK, 5)
    s += P('M-70 34 L-52 18 M-18 62 L-10 34 M40 50 L30 28', 'none', soil[1], 5, 0.7)
    s += E(0, 4, 100, 27, G(*top, a=D), INK, 5) + hl('M-82 -2 Q-62 -16 -20 -19', 5, 0.7)
    q = random.Random(seed)
    for _ in range(7):
        x = q.uniform(-78, 78)
        s += E(x, 8 + q.uniform(-8, 10), q.uniform(4, 9), 3, top[1], o=0.9)
    return s


def lamp(x, y):
    return glow(x, y - 46, 24, '#FFE9A0', 0.8) + P(f'M{x} {y} V{y-36}', 'none', INK, 9) + P(f'M{x} {y} V{y-36}', 'none', '#8E7CE0', 4) + C(x, y - 44, 8.5, '#FFF6B0', INK, 3.4)


GRASS = ('#C4F08A', '#4FAE6A')
SNOW = ('#FFFFFF', '#BFE2FA')
SAND = ('#FFEC9A', '#F0A83E')
ROSE = ('#FFD8E8', '#F08AB8')
DUSK = ('#B8A8FF', '#6A54C8')
EARTH = ('#C8643C', '#6B2E50')
STONE = ('#8E7CC8', '#3E2A80')


def standing(draw, size, y=-4):
    """An icon as a building: its foot on the island."""
    return lambda: g(E(0, 34, 40, 8, INK, o=0.35) + draw(), 0, y - 34 * size, size)


def launch_pad():
    legs = P('M-30 6 L-22 -60 M30 6 L22 -60', 'none', INK, 11) + P('M-30 6 L-22 -60 M30 6 L22 -60', 'none', '#FFC04A', 5)
    return R(-48, -8, 96, 16, 7, G('#B8B0E0', '#6A5AA8'), INK, 4.4) + legs + g(common.rocket(), 0, -62, 1.75)


def wardrobe():
    stand = P('M0 0 V-60', 'none', INK, 13) + P('M0 0 V-60', 'none', '#C47A42', 6) + E(0, 0, 32, 8, G('#F0A860', '#A85240'), INK, 4)
    return g(stand, -44, -2, 0.8) + g(stand, 36, 2, 1) + g(common.outfits.h_crown(), -46, 40, 1.1) + g(helmet(lamp=False, worn=False), 34, 38, 1.5)


def office():
    s = R(-40, -112, 80, 114, 10, G('#F4ECFF', '#B49AE8', a=D), INK, 5) + P('M-50 -106 L0 -142 L50 -106Z', G('#FF9A80', '#D93A58', a=D), INK, 5)
    for x in (-23, 7):
        for y in (-96, -64):
            s += R(x, y, 17, 20, 4, G('#FFFBD8', '#FFC85A'), INK, 3.2)
    return s + R(-13, -32, 26, 34, 8, G('#7A4A9E', '#3E2270'), INK, 3.8) + star(0, -120, 10, w=2) + hl('M-34 -98 V-60', 4, 0.8)


def continent():
    s = P('M-78 0 L-48 -62 L-28 -38 L0 -112 L30 -52 L46 -72 L80 0Z', G('#D8C8FF', '#8A6AE0', '#4A34A8', a=D), INK, 5)
    s += P('M0 -112 L14 -80 L4 -70 L-4 -82 L-16 -70Z M-48 -62 L-40 -44 L-58 -40Z M46 -72 L56 -50 L38 -52Z', '#FFFFFF', INK, 3)
    return s + g(worlds.plant_dawn_a(), -66, 4, 0.5) + g(worlds.plant_gold_a(), 64, 6, 0.45)


def podium():
    s = R(-58, -22, 116, 24, 6, G('#8E7CE8', '#4A38A6'), INK, 4.4) + R(-32, -42, 64, 24, 6, G('#B5A8FF', '#6A58C8'), INK, 4.4)
    return s + g(common.shield(), 0, -88, 1.5)


PLACES = {
    'research': (DUSK, STONE, standing(common.flask, 1.75)),
    'collect': (ROSE, EARTH, wardrobe),
    'explore': (SNOW, STONE, launch_pad),
    'boss': (GRASS, EARTH, office),
    'land': (GRASS, STONE, continent),
    'activity': (SAND, EARTH, lambda: lamp(-76, 6) + lamp(76, 6)),
    'badge': (SAND, STONE, podium),
    'shop': (GRASS, EARTH, standing(common.shop_front, 1.7)),
    'exhibits': (SNOW, EARTH, standing(common.exhibit, 1.75)),
}


def place(kind):
    top, soil, building = PLACES[kind]
    return island(top, soil, len(kind)) + g(building(), 0, 8)


# ---------- signs ----------
def tag(face, rim):
    return R(3, 9, 114, 66, 22, INK, o=0.35) + R(3, 3, 114, 66, 22, G(*face), INK, 5) + R(8, 8, 104, 56, 18, 'none', rim, 3, 0.75)


def edge():
    """Light along the end of the map; its left side lies on the screen's border."""
    return P('M0 0 Q150 200 0 400Z', G((0, '#E8DCFF', 0.85), (1, '#A88AFF', 0), a=(0, 0, 1, 0)))


def moon(c):
    s = C(0, 0, 62, G(*c, a=D), INK, 5) + C(0, 0, 62, G((0, c[2], 0), (0.6, c[2], 0), (1, INK, 0.55), r=(0.36, 0.32, 0.8)))
    s += ''.join(P(blob(x, y, r, r * 0.6, int(x)), c[2], o=0.35) for x, y, r in ((-22, -16, 14), (18, 12, 17), (-14, 30, 9), (28, -24, 8)))
    return s + C(0, 0, 62, 'none', INK, 5) + hl('M-48 -12 Q-42 -40 -14 -49', 7, 0.85)


# ---------- what moves ----------
def map_wheel():
    """The winding wheel of the mine in which the player works; alone, or on a frame of its own. The foot is the place."""
    legs = 'M-20 46 L-5 -40 L12 46 M-13 14 H6'

    def frame():
        """Its right leg stands behind the mine's hill, which the game draws before it."""
        return clipped(P('M-60 -60 H60 V-13 L22 2.6 L-4.1 13.2 L-11.4 60 H-60Z'), P(legs, 'none', INK, 12) + P(legs, 'none', '#FFC04A', 5.5))

    turn = [(0, 0, 0, 0, 1, 1, 'lin'), (2.399, 360, 0, 0, 1, 1, 'hold')]
    s = Skeleton('map_wheel').part('frame', frame, 4, -46).part('wheel', lambda: worlds.wheel(0, 0, 22), 0, -92)
    return s.animate('frame', 2.4, wheel=turn).animate('bare', 2.4, hide=('frame',), wheel=turn)


def map_rocket():
    """Points upwards; its flame flickers."""
    flame = lambda: glow(0, 18, 26, '#FFB04A', 0.7) + P('M-10 2 Q-4 34 0 40 Q4 34 10 2Z', G('#FFF6A0', '#FF7A3A'), INK, 3)
    body = lambda: g(common.rocket().split('/>', 1)[1], 0, 0, 1.1)  # without the icon's own flame
    puff = lambda: C(0, 0, 8, '#FFFFFF', o=0.5)
    s, tracks = Skeleton('map_rocket'), {}
    for i in range(4):
        s.part(f'puff{i + 1}', puff if i == 0 else 'fx/map_rocket/puff1', 0, 34)
        t = 0.2 * i
        tracks[f'puff{i + 1}'] = sorted([(t, 0, 0, 0, 0.5, 0.9, 'out'), ((t + 0.78) % 0.8, 0, (i % 2) * 8 - 4, 56, 1.5, 0, 'hold')])
    s.part('flame', flame, 0, 18).part('body', body)
    tracks['flame'] = [(0, 0, 0, 0, (1, 0.8)), (0.1, 0, 0, 0, (0.9, 1.15)), (0.2, 0, 0, 0, (1.05, 0.9)), (0.3, 0, 0, 0, (0.95, 1.2))]
    tracks['body'] = [(0, -2), (0.4, 2)]
    return s.animate('animation', 0.8, **tracks)


def molehill():
    earth = P('M-66 37 Q-60 22 -44 25 Q-32 15 -14 22 Q4 16 16 26 Q30 26 32 37 Q-14 43 -66 37Z', G('#A8708E', '#5E3A6A', a=D), INK, 3.6)
    return earth + hl('M-50 29 Q-40 22 -30 23', 3.2, 0.5) + C(-8, 31, 2.6, '#5E3A6A') + C(12, 33, 2.2, '#5E3A6A')


def map_creature():
    """Who lives on the planets: a queen bee on her rounds, a lizard in his bath, a mole at tea."""
    s = Skeleton('map_creature')
    art = lambda t: lambda: g(getattr(worlds, 'creature_' + t)(), -10, 16, 1)
    at_tea = lambda: art('dawn')() + g(molehill(), -10, 16)
    s.part('body', art('gold'), fire=art('fire'), dawn=at_tea)
    s.animate('breathe', 3.2, body=[(0,), (1.3, 0, 0, -2, (0.98, 1.05)), (1.7, 0, 0, -2, (0.98, 1.05))])
    rounds = [(1.5 * i, 6 * math.cos(i * 0.785), 80 * math.sin(i * 0.785), 26 * math.sin(i * 1.571) - 6 * (i % 2)) for i in range(8)]
    return s.animate('fly', 12, body=effects.looks_ahead(rounds))


LIFE = [map_wheel, map_rocket, map_creature]


def skeletons():
    return effects.skeletons(LIFE)


def planet(add, t):
    add(f'map/planet_{t}', SIDE, SIDE, lambda: g(map_planets.planet(t), SIDE / 2, SIDE / 2 + 30), scale=1)


def pictures(add, which='things'):
    if which != 'things':
        return planet(add, which)
    effects.pictures(add, LIFE)
    for kind in PLACES:
        add(f'map/place_{kind}', 220, 270, lambda k=kind: g(place(k), 110, 166))
    add('map/tag_dark', 120, 78, lambda: tag(('#5B48B0', '#33226F'), '#A79AF5'), [34, 30, 34, 36])
    add('map/tag_gold', 120, 78, lambda: tag(('#FFE45C', '#F59A1E'), '#FFF7B8'), [34, 30, 34, 36])
    add('map/dot', 24, 24, lambda: C(12, 13, 9.5, '#5A2450', o=0.55) + C(12, 11, 7.5, '#FFF8DC'))
    add('map/edge', 110, 400, edge, scale=0.5)
    add.icon('map/star', 10, lambda: C(0, 0, 2.7, '#FFFFFF'))
    add.icon('map/spark', 30, lambda: spark(0, 0, 13))
    for i, c in enumerate((('#C8F6E8', '#5AC0B0', '#26708A'), ('#FFC2E0', '#B06AD8', '#5A3AA0'))):
        add.icon(f'map/moon_{i + 1}', 150, lambda c=c: moon(c))
