"""Skeletons of everything that moves and is no figure. Each function returns a Skeleton; SCENE and SCREENS list them.
Pictures are centred on their part's pivot; y grows downward."""
import math
from shapes import *
import worlds


class Skeleton:
    def __init__(self, name):
        self.name, self.parts, self.skins, self.slots, self.animations, self.drawn = name, [], {'default': {}}, {}, {}, {}

    def part(self, name, picture=None, x=0, y=0, parent='', size=192, rot=0, scale=1, slot=None, pixels=None, **looks):
        """picture: a function that draws it centred, or the path of a sprite, or nothing. looks: the same for other skins.
        pixels: per design pixel; large pictures are soft light and need few."""
        self.parts.append({'name': name, 'parent': parent, 'x': x, 'y': y, 'rot': rot, 'scale': scale})
        for skin, look in {'default': picture, **looks}.items():
            if callable(look):
                path = f'fx/{self.name}/{name}' + ('' if skin == 'default' else '_' + skin)
                self.drawn[path] = size, look, pixels or (0.5 if size > 192 else None)
                look = path
            if look:
                self.skins.setdefault(skin, {})[name] = look
        if slot:
            self.slots[slot] = name
        return self

    def animate(self, name, duration, hide=(), events=(), **keys):
        """keys: part=[(time, rotation, x, y, scale or (sx, sy), alpha, ease)], shorter ones are filled up."""

        def full(key, rest):
            t, rot, x, y, scale, alpha, ease = tuple(key) + (0, 0, 0, 0, 1, 1, 'io')[len(key) :]
            sx, sy = scale if isinstance(scale, tuple) else (scale, scale)
            if rest < 0.05:  # it would rush back to the first key
                ease = 'hold'
            return [round(t, 4), rot, x, y, sx, sy, alpha, ease]

        def track(keys):
            ahead = [duration] * (len(keys) - 1) + [duration - keys[-1][0] + keys[0][0]]  # until the next round's first key
            return [full(*k) for k in zip(keys, ahead)]

        self.animations[name] = {
            'duration': duration,
            'hide': list(hide),
            'hold': {},
            'keys': {p: track(k) for p, k in keys.items()},
            'events': [{'time': t, 'name': n} for t, n in events],
        }
        return self

    def data(self):
        return {'name': self.name, 'parts': self.parts, 'slots': self.slots, 'skins': self.skins, 'animations': self.animations}


GONE = 0, 0  # scale of what is not there yet


def flight(start, end, height, duration, begin=0, spin=200, land=0.7):
    """Keys of something thrown: rises from start over height and lands at end."""
    (x0, y0), (x1, y1) = start, end
    top = min(y0, y1) - height
    keys = [(begin, 0, x0, y0, 0.4, 0, 'out'), (begin + duration * 0.1, spin * 0.1, x0 + (x1 - x0) * 0.1, y0 + (top - y0) * 0.35, 1, 1, 'lin')]
    for u in (0.3, 0.5, 0.7, 0.9):
        rise = 4 * height * u * (1 - u)
        keys.append((begin + duration * u, spin * u, x0 + (x1 - x0) * u, y0 + (y1 - y0) * u - rise, 1, 1, 'lin'))
    return keys + [(begin + duration, spin, x1, y1, land, 0, 'hold')]


def wrap(keys, duration):
    """Moves keys that lie behind the end to the start, for loops of several things one after another."""
    return sorted([(round(k[0] % duration, 4),) + tuple(k[1:]) for k in keys])


def looks_ahead(places):
    """Keys of something drawn looking to the right that goes from place to place, (time, rotation, x, y), and looks where it
    goes. Where it rests it turns round: narrower for a moment, never as thin as paper."""
    ways = [1 if after[2] >= place[2] else -1 for place, after in zip(places, places[1:] + places[:1])]
    keys = []
    for (t, *place), before, way in zip(places, ways[-1:] + ways, ways):
        if way != before:
            keys += [(t, *place, (before, 1), 1, 'lin'), (t + 0.07, *place, (before / 2, 1)), (t + 0.07, *place, (way / 2, 1), 1, 'lin')]
            t += 0.14
        keys.append((t, *place, (way, 1)))
    return keys


# ---------- mine ----------
def ore_stream(name, slot, start, end, height, duration=0.7, pieces=3, sprite='world/ore_chunk'):
    """Pieces of ore that fly one after another; the first carries the slot, the others copy its picture by default."""
    s = Skeleton(name)
    tracks = {}
    for i in range(pieces):
        s.part(f'ore{i+1}', sprite, slot=slot if i == 0 else None)
        a, b = (start[0] + (i - 1) * 5, start[1]), (end[0] + (i - 1) * 9, end[1])
        tracks[f'ore{i+1}'] = wrap(flight(a, b, height + i * 8, duration * 0.92, i * duration / pieces), duration)
    return s.animate('animation', duration, **tracks)


def kuang_mte():
    return ore_stream('kuang_mte', 'kuang1', (0, -6), (-128, 10), 46)


def kuang_etw():
    return ore_stream('kuang_etw', 'drop', (14, -30), (6, -176), 16)


def kuang_wtw():
    return ore_stream('kuang_wtw', 'kuang', (10, 62), (172, 56), 40)


def puff():
    """A flat, ragged cloud of dust."""
    lobes = (-10, 1, 6), (-4, -6, 8.5), (7, -5, 7), (11, 4, 5.5), (2, 5, 7.5), (-8, 7, 5)
    ragged = ' '.join(f'M{x-r} {y} a{r} {r} 0 1 1 {2*r} 0 a{r} {r} 0 1 1 {-2*r} 0' for x, y, r in lobes)
    return P(ragged + ' M-10 1 L-4 -6 L7 -5 L11 4 L2 5 L-8 7Z', '#FAE4CA', o=0.8)


def tu():
    """Dust and splinters where the pickaxe strikes."""
    s = Skeleton('tu')
    tracks = {}
    for i, (x, y, dx, dy) in enumerate(((66, -8, -16, -14), (78, -6, 4, -22), (72, -20, 14, -10))):
        s.part(f'puff{i+1}', puff if i == 0 else 'fx/tu/puff1', x, y)
        tracks[f'puff{i+1}'] = [(0, 0, dx, dy, GONE, 0, 'hold'), (0.45, 0, 0, 0, 0.35, 0.9, 'out'), (0.69, 0, dx, dy, 1.15, 0, 'hold')]
    for i, (dx, dy) in enumerate(((-34, -30), (-20, -44), (-44, -12))):
        s.part(f'chip{i+1}', 'world/ore_chunk', 70, -26)
        tracks[f'chip{i+1}'] = [
            (0, 0, 0, 0, GONE, 0, 'hold'),
            (0.45, 0, 0, 0, 0.3, 1, 'out'),
            (0.58, 140, dx * 0.7, dy, 0.34, 1, 'in'),
            (0.69, 220, dx, dy * 0.2 + 14, 0.26, 0, 'hold'),
        ]
    return s.animate('animation', 0.7, **tracks)


def bulb(lit):
    return (
        R(-7, -9, 14, 8, 3, '#8EF0E0', INK, 2.8)
        + C(0, 4, 6.8, G('#FFFFF0', '#FFE27A') if lit else G('#A79AD0', '#5A4A88'), INK, 2.8)
        + C(-2, 2, 1.8, '#fff', o=0.9)
    )


def elevator_light():
    s = (
        Skeleton('elevator_light')
        .part('glow', lambda: glow(0, 0, 34, '#FFE27A', 0.95), 0, 4)
        .part('dark', lambda: bulb(0))
        .part('lit', lambda: bulb(1))
    )
    s.animate(
        'off',
        1,
        lit=[(0, 0, 0, 0, 1, 1, 'in'), (0.99, 0, 0, 0, 1, 0, 'hold')],
        glow=[(0,), (0.9, 0, 0, 0, 0.6, 0, 'hold')],
    )
    s.animate(
        'on',
        0.3,
        lit=[(0, 0, 0, 0, 0.8, 0.2, 'out'), (0.1, 0, 0, 0, 1.25), (0.29,)],
        glow=[(0, 0, 0, 0, 0.2, 0, 'out'), (0.12, 0, 0, 0, 1.3, 1), (0.29,)],
    )
    return s.animate('on_ing', 1.2, hide=('dark',), glow=[(0,), (0.6, 0, 0, 0, 0.82, 0.75)])


def box():
    """Store of a tier beside the shaft; its foot stands 12 px below the skeleton's place."""
    s = Skeleton('box')
    s.part('heap', 'world/crate_ore', 0, -22)  # the game takes it away when the store is empty
    s.part('crate', 'world/crate_1', 0, -22, box1='world/crate_1', box2='world/crate_2', box3='world/crate_3')
    for i in range(2):
        s.part(f'ore{i+1}', 'world/ore_chunk', 0, -40)
    breath = [(0,), (1.2, 0, 0, 0.5, (1.01, 0.985))]
    s.animate('idle', 2.4, hide=('ore1', 'ore2'), crate=breath, heap=breath)
    shake = [
        (0, 0, 0, 0, 1, 1, 'in'),
        (0.1, -1.5, 0, 2, (1.05, 0.93), 1, 'out'),
        (0.22, 1, 0, -3, (0.98, 1.04)),
        (0.3, 0, 0, 0, 1, 1, 'in'),
        (0.4, 1.5, 0, 2, (1.05, 0.93), 1, 'out'),
        (0.52, -1, 0, -3, (0.98, 1.04)),
    ]
    hops = {f'ore{i+1}': wrap(flight((-10 + 20 * i, 0), (-48 + 12 * i, -8), 30, 0.42, i * 0.3), 0.6) for i in range(2)}
    return s.animate('act', 0.6, crate=shake, heap=shake, **hops)


def elevator_effect():
    """Light behind the car while it carries more."""
    s = Skeleton('elevator_effect').part('glow', lambda: glow(0, 0, 128, '#C79BFF', 0.95), size=256)
    arrow = lambda: P('M-14 8 L0 -8 L14 8', 'none', INK, 13) + P('M-14 8 L0 -8 L14 8', 'none', '#E6C8FF', 6.5)
    tracks = {'glow': [(0, 0, 0, 0, 0.94, 0.8), (0.6, 0, 0, 0, 1.1, 1)]}
    for i, x in enumerate((-82, 82, -82, 82)):
        s.part(f'arrow{i+1}', arrow if i == 0 else 'fx/elevator_effect/arrow1', x, 30)
        t = i // 2 * 0.6 + i % 2 * 0.1
        tracks[f'arrow{i+1}'] = wrap(
            [
                (t, 0, 0, 40, 0.7, 0, 'lin'),
                (t + 0.25, 0, 0, 5, 1, 1, 'lin'),
                (t + 0.75, 0, 0, -60, 1, 0.9, 'lin'),
                (t + 1, 0, 0, -95, 0.7, 0, 'hold'),
            ],
            1.2,
        )
    return s.animate('animation', 1.2, **tracks)


def item():
    """Boost over the warehouse; white, the game tints it."""
    s = Skeleton('item').part('glow', lambda: glow(0, 0, 190, '#fff', 0.62), 0, 10, size=384)
    spark_ = lambda: spark(0, 0, 15)
    tracks = {'glow': [(0, 0, 0, 0, (1, 0.72), 0.75), (0.9, 0, 0, 0, (1.08, 0.8), 1)]}
    for i in range(7):
        s.part(f'spark{i+1}', spark_ if i == 0 else 'fx/item/spark1', -138 + i * 46, 80)
        t = i * 3 % 7 * 0.2571
        tracks[f'spark{i+1}'] = wrap(
            [
                (t, 0, 0, 0, 0.2, 0, 'out'),
                (t + 0.3, 40, 4, -50, 1, 1, 'lin'),
                (t + 1.1, 120, -4, -150, 0.8, 0.8, 'lin'),
                (t + 1.6, 170, 0, -200, 0.2, 0, 'hold'),
            ],
            1.8,
        )
    return s.animate('animation', 1.8, **tracks)


def light_point():
    s = Skeleton('light_point').part('glow', lambda: glow(0, 0, 26, '#FFF6CC', 0.9)).part('star', lambda: spark(0, 0, 17, '#FFFDE8'))
    return s.animate(
        'animation',
        1.6,
        glow=[(0, 0, 0, 0, 0.2, 0), (0.5, 0, 0, 0, 1, 1), (1.1, 0, 0, 0, 0.2, 0, 'hold')],
        star=[(0, -20, 0, 0, 0.1, 0), (0.5, 10, 0, 0, 1, 1), (1.1, 40, 0, 0, 0.1, 0, 'hold')],
    )


def burst(name, boulder, colour, planks=False):
    """A tier opens: light, flying rocks, dust."""
    s = Skeleton(name).part('light', lambda: glow(0, 0, 250, colour, 1), 90, 0, size=512)
    tracks = {'light': [(0, 0, 0, 0, 0.2, 0, 'out'), (0.14, 0, 0, 0, (1.6, 0.8), 1), (0.9, 0, 0, 0, (1.9, 0.9), 0, 'hold')]}
    q = random.Random(7)
    for i in range(9):
        s.part(f'dust{i+1}', puff if i == 0 else f'fx/{name}/dust1', -70 + i * 45, 40 - i % 3 * 34)
        dx, dy = (i - 4) * 12, -20 - i % 3 * 18
        tracks[f'dust{i+1}'] = [(0, 0, 0, 0, 0.5, 0, 'out'), (0.08 + i % 3 * 0.04, 0, 0, 0, 1.6, 0.95, 'out'), (0.95, 0, dx, dy, 4.2, 0, 'hold')]
    for i in range(10):
        s.part(f'rock{i+1}', boulder if i == 0 else f'fx/{name}/rock1', 90, 0, scale=round(q.uniform(0.6, 1.2), 2))
        a = math.pi * (0.06 + 0.98 * i / 10)
        x, y = math.cos(a) * q.uniform(170, 300), -math.sin(a) * q.uniform(60, 130)
        tracks[f'rock{i+1}'] = [
            (0, 0, x * 0.1, 0, 1, 1, 'out'),
            (0.3, 160, x * 0.7, y, 1, 1, 'in'),
            (0.95, 420, x, 240 + y, 1, 1, 'lin'),
            (1.05, 440, x, 300, 0.9, 0, 'hold'),
        ]
    return s.animate('animation', 1.1, **tracks)


def unlock_mine():
    return burst(
        'unlock_mine',
        lambda: worlds.S(blob(0, 0, 22, 17, 4), G('#D9A088', '#7E4A68', a=D), 4) + worlds.hl('M-12 -5 Q-8 -11 2 -11', 3, 0.6),
        '#FFE9A0',
    )


def unlock_barrier():
    plank = lambda: R(-34, -9, 68, 18, 5, G('#FFE98A', '#F59E26'), INK, 4) + ''.join(
        P(f'M{x} 7 l8 -14 h10 l-8 14Z', INK, o=0.88) for x in (-26, -6, 14)
    )
    return burst('unlock_barrier', plank, '#FFF6CC')


EXPRESSIONS = {
    1: lambda: P('M0 -16 V4', 'none', INK, 15) + P('M0 -16 V4', 'none', '#FF5A4E', 8.5) + C(0, 16, 6.4, '#FF5A4E', INK, 3),
    2: lambda: T(0, 15, '?', 44, '#4AA4F0', w=7),
    3: lambda: T(-8, 14, 'z', 26, '#8E7CF4', w=5.5) + T(9, 2, 'z', 34, '#8E7CF4', w=6),
    4: lambda: P('M-6 12 V-14 L14 -18 V8', 'none', INK, 9)
    + P('M-6 12 V-14 L14 -18 V8', 'none', '#C05AE0', 4)
    + E(-11, 13, 7.5, 6, '#C05AE0', INK, 3)
    + E(9, 9, 7.5, 6, '#C05AE0', INK, 3),
    5: lambda: P('M2 -23 C18 -8 20 18 0 19 C-20 18 -18 -2 -9 -8 Q-6 0 -3 -5 Q-6 -16 2 -23Z', G('#FFE04A', '#FF5A3A'), INK, 3.8)
    + P('M1 14 C-8 12 -7 3 0 -2 C7 4 8 12 1 14Z', '#FFF6B0'),
    6: lambda: P('M-13 4 C-23 3 -22 -10 -12 -9 C-11 -19 4 -21 7 -13 C16 -17 21 -8 16 -4 C21 3 15 7 10 5Z', G('#8E7CF4', '#3A2A8E', a=D), INK, 3.6)
    + P('M-14 -2 Q-15 -6 -9 -6', 'none', '#fff', 2.8, 0.7)
    + P('M3 -5 L-6 7 H0 L-4 19 L11 3 H4 L9 -5Z', G('#FFF07A', '#FFB01E'), INK, 3),
    7: lambda: P('M0 19 C-34 -4 -20 -24 0 -9 C20 -24 34 -4 0 19Z', G('#FF9AB0', '#EE3A5E', a=D), INK, 3.8)
    + P('M-13 -5 Q-12 -11 -6 -12', 'none', '#fff', 3.4, 0.9),
    8: lambda: coin(0, 0, 19),
    9: lambda: C(0, -4, 15, G('#FFFBD0', '#FFC93A', a=D), INK, 3.6)
    + R(-7, 9, 14, 11, 4, '#B9B0DC', INK, 3)
    + P('M-5 -4 L0 3 L5 -4', 'none', '#D9741A', 2.6)
    + P('M-8 -10 Q-6 -14 -1 -14', 'none', '#fff', 3),
    10: lambda: ''.join(
        g(P('M5 -17 Q5 -5 17 -5', 'none', INK, 10) + P('M5 -17 Q5 -5 17 -5', 'none', '#EE3A4E', 5), 0, 0, 1, rot=a) for a in (0, 90, 180, 270)
    ),
}


def expression():
    """Speech bubble of a worker, its tip at the skeleton's place; plays once and stays."""
    s = Skeleton('expression').part('bubble', 'game/bubble/bg', 22, -36)
    icons = [f'icon{i}' for i in EXPRESSIONS]
    for i, draw in EXPRESSIONS.items():
        s.part(f'icon{i}', draw, 0, -8, parent='bubble')
        s.drawn[f'fx/expression/icon{i}_l'] = 192, lambda draw=draw: g(draw(), flip=True), None  # legible where the bubble is mirrored
    for i in EXPRESSIONS:
        wiggle = [
            (0, 0, 0, 0, 0.3, 1, 'out'),
            (0.2, 0, 0, -3, 1.2),
            (0.34, 0, 0, 0, 1),
            (0.8, -8, 0, 0, 1),
            (1.1, 8, 0, -2, 1.06),
            (1.4, -6, 0, 0, 1),
            (1.7,),
            (1.99,),
        ]
        s.animate(
            f'animation{i}',
            2,
            hide=[n for n in icons if n != f'icon{i}'],
            bubble=[(0, -20, -18, 30, 0.1, 1, 'out'), (0.16, 4, 0, 0, 1.12), (0.28, 0, 0, 0, 1), (1.99,)],
            **{f'icon{i}': wiggle},
        )
    return s


# ---------- decorations on the ground line, foot at 0,0 ----------
def decor_windmill():
    s = Skeleton('decor_windmill')
    tower = (
        lambda: P('M-17 60 L-11 -44 H11 L17 60Z', G('#FFF4DC', '#E8A868', a=D), INK, 4)
        + P('M-16 -42 Q0 -66 16 -42Z', G('#FF9A80', '#D93A58', a=D), INK, 4)
        + R(-6, 34, 12, 26, 5, '#6A3A68', INK, 3)
        + C(0, 4, 6, '#8EF0E0', INK, 3)
    )
    sail = lambda: ''.join(g(P('M-2 -4 L-3 -52 H14 L6 -6Z', G('#FFFFFF', '#F5C07A'), INK, 3.2), 0, 0, rot=a) for a in range(0, 360, 90)) + C(
        0, 0, 6, '#FFD24A', INK, 3
    )
    s.part('tower', tower, 0, -60).part('sail', sail, 0, -108)
    return s.animate('animation', 4, sail=[(0, 0, 0, 0, 1, 1, 'lin'), (3.999, 360, 0, 0, 1, 1, 'hold')])


def decor_balloon():
    def balloon():
        b = P(
            'M-32 -16 C-34 -46 -16 -58 0 -58 C16 -58 34 -46 32 -16 C28 4 12 12 8 22 H-8 C-12 12 -28 4 -32 -16Z',
            G('#FF9AB8', '#E0588E', a=D),
            INK,
            3.6,
        )
        b += P('M-15 -14 C-17 -40 -8 -56 0 -58 C8 -56 17 -40 15 -14 C13 4 6 14 4 22 H-4 C-6 14 -13 4 -15 -14Z', '#FFF0DC', o=0.85) + P(
            'M-25 -24 Q-22 -42 -10 -48', 'none', '#fff', 4, 0.8
        )
        return b + P('M-6 22 L-5 36 M6 22 L5 36', 'none', INK, 2.4) + P('M-9 36 H9 L7 50 H-7Z', G('#D98A62', '#9A4E62'), INK, 3.2)

    return (
        Skeleton('decor_balloon')
        .part('balloon', balloon)
        .animate('animation', 6, balloon=[(0, -3, 0, 0), (1.5, 0, 10, -10), (3, 3, 18, 0), (4.5, 0, 8, 8)])
    )


def decor_penguin():
    """A penguin that waddles on the spot and looks round."""
    body = (
        lambda: P('M-19 26 C-26 -6 -18 -30 0 -30 C18 -30 26 -6 19 26 Q0 32 -19 26Z', G('#5A78D8', '#2A2E78', a=D), INK, 3.6)
        + P('M-11 25 C-16 0 -10 -12 2 -12 C14 -12 16 6 12 25Z', G('#fff', '#D4E4FA'), INK, 2.6)
        + E(-3, -16, 3, 4, INK)
        + E(9, -16, 3, 4, INK)
        + C(-2, -17.4, 1.2, '#fff')
        + C(10, -17.4, 1.2, '#fff')
        + P('M1 -11 Q10 -12 13 -8 Q8 -4 2 -6Z', '#FFB02E', INK, 2.4)
    )
    hat = (
        lambda: P('M-16 6 C-16 -14 16 -14 16 6Z', G('#FF9A80', '#D93050', a=D), INK, 3.4)
        + R(-19, 3, 38, 8, 4, '#fff', INK, 3)
        + C(0, -12, 5, '#fff', INK, 3)
    )
    flipper = lambda: P('M-4 -8 Q-12 8 -5 16 Q4 12 4 -6Z', G('#5A78D8', '#2A2E78'), INK, 3)
    foot = lambda: P('M-9 3 Q-8 -5 2 -4 Q11 -3 11 3Z', '#FFB02E', INK, 2.8)
    s = Skeleton('decor_penguin').part('foot1', foot, -8, -3).part('foot2', 'fx/decor_penguin/foot1', 8, -3).part('wing2', flipper, 18, -37)
    s.part('body', body, 0, -36).part('wing1', 'fx/decor_penguin/wing2', -18, 0, 'body').part('hat', hat, 0, -37, 'body')
    return s.animate(
        'animation',
        2.4,
        body=[(0, -6), (0.3, 6), (0.6, -6), (0.9, 6), (1.2, 0), (2.1, 0)],
        hat=[(0, 3), (0.35, -4), (0.65, 4), (0.95, -4), (1.3, 0)],
        foot1=[(0,), (0.15, 0, 0, -4), (0.3,), (0.6,), (0.75, 0, 0, -4), (0.9,)],
        foot2=[(0,), (0.3,), (0.45, 0, 0, -4), (0.6,), (0.9,), (1.05, 0, 0, -4), (1.2,)],
        wing1=[(0, 10), (0.3, 40), (0.6, 10), (0.9, 40), (1.2, 5), (1.5, 60), (1.7, 20), (1.9, 60), (2.1, 5)],
        wing2=[(0, -70), (0.3, -45), (0.6, -70), (0.9, -45), (1.2, -50)],
    )


def decor_geyser():
    def crater():
        return P('M-34 14 L-18 -10 L18 -10 L34 14Z', G('#9A5A72', '#4A2244', a=D), INK, 4) + E(0, -10, 17, 6, G('#FFF3A0', '#FF8A3A'), INK, 3.4)

    s = Skeleton('decor_geyser').part('glow', lambda: glow(0, 0, 60, '#FF9A4A', 0.9), 0, -26, pixels=0.75)
    tracks = {'glow': [(0, 0, 0, 0, 0.9, 0.6), (1.2, 0, 0, 0, 1.2, 1), (1.8, 0, 0, 0, 1, 0.8)]}
    drop = lambda: C(0, 0, 7, G('#FFF3A0', '#FF7A2E'), INK, 2.8) + C(-2, -2, 2, '#fff', o=0.9)
    for i, (x, h) in enumerate(((-40, 60), (-16, 96), (10, 112), (30, 80), (48, 54))):
        s.part(f'drop{i+1}', drop if i == 0 else 'fx/decor_geyser/drop1', 0, -24)
        tracks[f'drop{i+1}'] = [(0, 0, 0, 0, GONE, 0, 'hold')] + flight((0, 0), (x, 12), h, 0.9, 0.8 + i * 0.09, 0)
    return s.part('crater', crater, 0, -14).animate(
        'animation', 2.6, crater=[(0,), (0.7, 0, 0, 0, 1, 1, 'in'), (0.8, 0, 0, 2, (1.06, 0.9), 1, 'out'), (1.1, 0, 0, 0, 1)], **tracks
    )


def decor_fireflies():
    s = Skeleton('decor_fireflies')
    fly = lambda: glow(0, 0, 17, '#8EF6E0', 0.9) + C(0, 0, 4, '#E8FFF8', INK, 1.6)
    tracks = {}
    for i, (x, y) in enumerate(((-60, -40), (-20, -78), (26, -52), (64, -86), (0, -24))):
        s.part(f'fly{i+1}', fly if i == 0 else 'fx/decor_fireflies/fly1', x, y)
        r, d = 14 + i * 4, 1 if i % 2 else -1
        tracks[f'fly{i+1}'] = [
            (t * 1.5, 0, r * math.cos(t * 1.5708 + i) * d, r * 0.6 * math.sin(t * 1.5708 + i), 1, 1 if (t + i) % 2 else 0.35) for t in range(4)
        ]
    return s.animate('animation', 6, **tracks)


SCENE = [
    kuang_mte,
    kuang_etw,
    kuang_wtw,
    tu,
    elevator_light,
    box,
    elevator_effect,
    item,
    light_point,
    unlock_mine,
    unlock_barrier,
    expression,
    decor_windmill,
    decor_balloon,
    decor_penguin,
    decor_geyser,
    decor_fireflies,
]


def pictures(add, effects=None):
    for make in effects or SCENE:
        for path, (size, draw, pixels) in make().drawn.items():
            add(path, size, size, lambda d=draw, r=size / 2: g(d(), r, r), scale=pixels)


def skeletons(effects=None):
    return {s.name: s.data() for s in (make() for make in effects or SCENE)}
