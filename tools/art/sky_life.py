"""What drifts and lives in the skies, and the creature in the rock. The place of these skeletons is the middle of the ground line; the sky
reaches 675 high above it and is 750 wide, in wide windows 1000."""
import random
import effects
from effects import Skeleton, looks_ahead
from shapes import *


def stream(s, tracks, name, picture, duration, places, way):
    """Copies of a picture that follow one another. places: (x, y, size); way: (x, y, turn), faded in at its first step and
    out at its last."""
    last = len(way) - 1
    for i, (x, y, size) in enumerate(places):
        part = f'{name}{i + 1}'
        s.part(part, picture if i == 0 else f'fx/{s.name}/{name}1', x, y)
        late, keys = duration * ((i * 0.618) % 1), []
        for k, (dx, dy, turn) in enumerate(way):
            t = late + duration * k / last - (0.002 if k == last else 0)
            keys.append((round(t % duration, 3), turn, dx, dy, size, 0 if k in (0, last) else 1, 'hold' if k == last else 'lin'))
        tracks[part] = sorted(keys)


def weather(s, duration, tracks):
    """The planets on the map show it, too: without what falls beside them."""
    beside = [part['name'] for part in s.parts if abs(part['x']) > 370]
    return s.animate('animation', duration, **tracks).animate('planet', duration, hide=beside, **tracks)


def sky_clouds():
    s, tracks = Skeleton('sky_clouds'), {}
    for i, (y, size, begin) in enumerate(((-430, 0.9, 33), (-520, 0.6, 76))):
        s.part(f'cloud{i + 1}', 'world/cloud', 0, y)
        keys = [(begin, 0, -600, 0, size, 1, 'lin'), (begin - 0.01, 0, 600, 0, size, 1, 'hold')]
        tracks[f'cloud{i + 1}'] = sorted(keys)
    return s.animate('animation', 112, **tracks)


def sky_bees():
    """Bees on their way between the flowers."""
    s, tracks, duration = Skeleton('sky_bees'), {}, 9.6
    bee = (
        lambda: E(0, 0, 10, 7.4, G('#FFE66A', '#F59A26'), INK, 2.6)
        + P('M-4 -6 V6 M1 -6.6 V6.6', 'none', INK, 2.8)
        + C(6.4, -1.4, 1.5, INK)
    )
    wing = lambda: E(0, -8, 5, 8, '#EAFBFF', INK, 2)
    for i, (x, y) in enumerate(((-60, -150), (30, -120))):
        s.part(f'wing{i + 1}', wing if i == 0 else 'fx/sky_bees/wing1', -1, -5, parent=f'bee{i + 1}')
        s.part(f'bee{i + 1}', bee if i == 0 else 'fx/sky_bees/bee1', x, y)
        tracks[f'wing{i + 1}'] = [(round(k * 0.08, 2), (-34, 20)[k % 2], 0, 0, 1, 1, 'lin') for k in range(120)]
        turn = lambda k: math.pi / 4 * (k + 3 * i)
        tracks[f'bee{i + 1}'] = looks_ahead(
            [(round(1.2 * k, 2), (-9, 9)[k % 2], 74 * math.sin(turn(k)), 26 * math.sin(2 * turn(k)) + 5 * (k % 2)) for k in range(8)]
        )
    return weather(s, duration, tracks)


def scattered(n, seed, y0, y1, small=0.5, large=1.0):
    q = random.Random(seed)
    return [(round(-490 + 980 * (i + q.random()) / n), round(q.uniform(y0, y1)), round(q.uniform(small, large), 2)) for i in range(n)]


def sky_snow():
    s, tracks = Skeleton('sky_snow'), {}
    flake = lambda: ''.join(P(f'M0 -7 V7 M-2.5 -5 L0 -3 L2.5 -5 M-2.5 5 L0 3 L2.5 5', 'none', '#fff', 2, x=f'transform="rotate({a})"') for a in (0, 60, 120))
    stream(s, tracks, 'flake', flake, 12, scattered(22, 3, -640, -520), [(0, 0, 0), (16, 90, 50), (-8, 210, 110), (14, 330, 170), (-4, 450, 240), (6, 510, 280)])
    return weather(s, 12, tracks)


def sky_embers():
    """Smoke from the volcano, and sparks on the warm air."""
    s, tracks = Skeleton('sky_embers'), {}
    smoke = lambda: P(blob(0, 0, 30, 26, 5, v=0.08), G('#B0525E', '#8E3E5E'), o=0.4)
    stream(s, tracks, 'smoke', smoke, 9, [(28, -318, 0.9), (36, -322, 1.1), (24, -316, 1)], [(0, 0, 0), (4, -34, 14), (14, -74, 30), (30, -112, 44), (52, -140, 60)])
    ember = lambda: glow(0, 0, 11, '#FF9A4A', 0.7) + C(0, 0, 3.2, '#FFE08A')
    stream(s, tracks, 'ember', ember, 9, scattered(16, 8, -120, -20), [(0, 0, 0), (12, -80, 0), (-10, -170, 0), (14, -260, 0), (-4, -350, 0)])
    return weather(s, 9, tracks)


def sky_petals():
    s, tracks = Skeleton('sky_petals'), {}
    petal = lambda: P('M-8 0 Q-4 -8 8 -4 Q6 7 -8 0Z', G('#FFF0F4', '#FF94B8', a=D), '#C85A8E', 1.4)
    way = [(0, 0, 0), (50, 60, 80), (70, 150, 40), (130, 230, 150), (150, 330, 110), (210, 400, 240)]
    stream(s, tracks, 'petal', petal, 13, scattered(15, 5, -560, -420, 0.7, 1.2), way)
    return weather(s, 13, tracks)


def sky_lights():
    """Glowing spores rise, now and then a star falls."""
    s, tracks = Skeleton('sky_lights'), {}
    spore = lambda: glow(0, 0, 12, '#8EF6E0', 0.7) + C(0, 0, 2.8, '#E8FFF8')
    stream(s, tracks, 'spore', spore, 14, scattered(16, 6, -150, -30), [(0, 0, 0), (14, -60, 0), (-12, -130, 0), (10, -200, 0), (-6, -270, 0)])
    star = lambda: P('M-70 0 L0 -3.4 A3.4 3.4 0 0 1 0 3.4Z', G((0, '#fff', 0), (1, '#fff', 1), a=(0, 0, 1, 0))) + glow(0, 0, 12, '#BDF6FF', 0.8)
    s.part('star', star, -200, -600, rot=24)
    tracks['star'] = [(5, 0, 0, 0, 1, 0, 'lin'), (5.2, 0, 60, 27, 1, 1, 'lin'), (5.7, 0, 240, 107, 1, 1, 'lin'), (6, 0, 330, 147, 1, 0, 'hold')]
    return s.animate('animation', 14, **tracks)


def creature():
    """Breathes in its den in the rock."""
    s, tracks = Skeleton('creature').part('body', 'world/creature', 0, 0), {}
    tracks['body'] = [(0,), (1.3, 0, 0, -1.6, (0.985, 1.05)), (1.7, 0, 0, -1.6, (0.985, 1.05))]
    for i in range(2):
        s.part(f'breath{i + 1}', 'world/breath', 56, -22)
        keys = [(0, 0, 0, 0, 0.4, 0, 'out'), (0.6, 8, 4, -8, 0.7, 1, 'lin'), (2, -8, 12, -24, 1, 1, 'lin'), (2.8, 6, 18, -36, 1.1, 0, 'hold')]
        tracks[f'breath{i + 1}'] = sorted((round((t + 1.6 * i) % 3.2, 2), *rest) for t, *rest in keys)
    return s.animate('animation', 3.2, **tracks)


SKY = [sky_clouds, sky_bees, sky_snow, sky_embers, sky_petals, sky_lights, creature]


ALL = effects.SCENE + SKY  # the mine shows them together, so they share an atlas


def pictures(add):
    effects.pictures(add, ALL)


def skeletons():
    return effects.skeletons(ALL)
