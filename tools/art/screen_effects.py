"""Skeletons shown on screens. Where a window draws one smaller or larger (0.7, 0.8, 0.9, 1.3), it is drawn here for that."""
import effects, event_things, exhibits, outfits, people
import art_expedition, art_icons, art_places, art_screens as scenes
import art_common as common
from effects import GONE, Skeleton, flight, wrap
from outfits import fine
from shapes import *
from widgets import boost, rays


def sparkles(s, places, duration, start=0, **looks):
    """Little stars that come and go; returns their keys."""
    tracks = {}
    for i, (x, y, k) in enumerate(places):
        name = f'twinkle{i+1}'
        s.part(name, (lambda: spark(0, 0, 16, '#FFFBE0')) if i == 0 else f'fx/{s.name}/twinkle1', x, y)
        t = start + i * duration / len(places)
        tracks[name] = wrap([(t, -20, 0, 0, GONE, 1), (t + duration * 0.16, 10, 0, 0, k), (t + duration * 0.34, 40, 0, 0, GONE, 1, 'hold')], duration)
    return tracks


def light_wheel(size=620, colour='#FFF3B0'):
    return lambda: rays(0, 0, size / 2, colour, 0.75, 12) + glow(0, 0, size * 0.36, colour, 0.6)


# ---------- everywhere ----------
def click():
    s = Skeleton('click').part('ring', lambda: C(0, 0, 34, 'none', '#fff', 7, 0.95))
    tracks = {'ring': [(0, 0, 0, 0, 0.2, 1, 'out'), (0.3, 0, 0, 0, 1.2, 0, 'hold')]}
    for i in range(6):
        s.part(f'star{i+1}', (lambda: star(0, 0, 9, w=1.6)) if i == 0 else 'fx/click/star1')
        a = i * math.pi / 3 + 0.4
        tracks[f'star{i+1}'] = [
            (0, 0, 0, 0, 0.5, 1, 'out'),
            (0.22, 60, 46 * math.cos(a), 46 * math.sin(a), 1, 1, 'lin'),
            (0.38, 90, 56 * math.cos(a), 56 * math.sin(a) + 8, 0.2, 0, 'hold'),
        ]
    return s.animate('animation', 0.4, **tracks)


def landing():
    """The loading screen's crew before the mine's mouth; the skeleton stands in the middle of the screen."""
    from shapes import miner, operator

    crew = lambda draw, k: lambda: g(draw(), 0, 90, k)
    s = Skeleton('landing')
    s.part('operator', crew(lambda: E(0, 1, 24, 5, INK, o=0.3) + fine(operator(), 0.62), 2.3), -239, 341, size=360, pixels=1)
    s.part(
        'old',
        crew(
            lambda: g(
                fine(
                    mirrored_light(
                        lambda: miner('walk', True, beard=('#FFF6E0', '#D8B8A0'), suit=('#FF9E5A', '#C8483A'), hat=('#C6FF7A', '#3FBF5A', '#1D7F3A'), glowr=30)
                    ),
                    0.62,
                ),
                flip=True,
            ),
            2.3,
        ),
        262,
        343,
        size=360,
        pixels=1,
    )
    s.part(
        'hero',
        lambda: E(13, 152, 104, 14, INK, o=0.35)
        + g(fine(outfits.outfit('gold', True, False, g(pick(0, -22, 0, 1.12), 33, -52, rot=14)), 0.55), 0, 150, 3.2),
        -20,
        333,
        size=500,
        pixels=1,
    )
    s.part('critter_shadow', lambda: E(0, 0, 54, 8, INK, o=0.3), -145, 535)
    s.part('critter', lambda: g(fine(scenes.critter(), 0.75), 0, 0, 1.3), -147, 490, pixels=1.25)
    s.part('title', 'screens/title', 0, -405, scale=0.93)
    tracks = sparkles(s, [(-255, -495, 1.3), (265, -477, 1.2), (43, -499, 0.9), (-60, -300, 1), (180, -330, 1.1)], 3)
    return s.animate(
        'animation',
        3,
        title=[(0, 0, 0, 0, 1), (1.5, 0, 0, -7, 1.015)],
        hero=[(0, 0, 0, 0, (1, 1)), (0.75, 0, 0, 2, (1.012, 0.985)), (1.5,), (2.25, 0, 0, 2, (1.012, 0.985))],
        operator=[(0, -1), (1.5, 2, 0, 2)],
        old=[(0, 2, 0, 2), (1.5, -1)],
        critter=[
            (0,),
            (0.9, 0, 0, 0, 1, 1, 'in'),
            (1.05, 0, 0, 4, (1.08, 0.9), 1, 'out'),
            (1.3, 0, 0, -34, (0.96, 1.06), 1, 'in'),
            (1.55, 0, 0, 3, (1.08, 0.9), 1, 'out'),
            (1.75,),
        ],
        critter_shadow=[(0,), (1.05, 0, 0, 0, 1, 1, 'out'), (1.3, 0, 0, 0, 0.7, 0.7, 'in'), (1.55,)],
        **tracks,
    )


# ---------- honours ----------
def badge_animations(s, levels):
    wheel = [(0, 0, 0, 0, 1, 1, 'lin'), (5.99, 360, 0, 0, 1, 1, 'hold')]
    tracks = sparkles(s, [(-48, -50, 1), (52, -34, 0.9), (40, 46, 0.8), (-50, 34, 0.7)], 6)
    for n in range(1, levels + 1):
        others = [p['name'] for p in s.parts if p['name'].rstrip('0123456789') in ('badge', 'planet') and not p['name'].endswith(str(n))]
        s.animate(f'animation{n}', 6, hide=others, rays=wheel, **{f'badge{n}': [(0, -3), (1.5, 3, 0, -3), (3, -3), (4.5, 3, 0, -3)]}, **tracks)
    return s


def badge():
    """Event badges: the event's own icon stands in the middle."""
    s = Skeleton('badge').part('rays', light_wheel(230), size=230, pixels=0.75)
    for n in range(1, 6):
        s.part(f'badge{n}', lambda n=n: art_places.badge_shape(n, '', art_places.METAL[2:], 5))
        s.part(f'planet{n}', 'event/icon_1', 0, 0, f'badge{n}', scale=0.42, slot=f'planet{n}')
    return badge_animations(s, 5)


def badgeNormal():
    s = Skeleton('badgeNormal').part('rays', 'fx/badge/rays')
    for n in range(1, 8):
        s.part(f'badge{n}', f'badge/{n}')
    return badge_animations(s, 7)


# ---------- chests and crates ----------
def openbox():
    """Shown at 0.7, so drawn for that; the chest's foot lies 180 below the skeleton's place. Its light is the window's."""
    s = Skeleton('openbox')
    box = lambda k, opened: lambda: g(fine(outfits.chest(k, opened), 0.45), 0, 170, 3.1)
    looks = lambda opened: {f'box{k}': box(k, opened) for k in (1, 2, 3, 4, 5)}
    s.part('open', box(1, True), 0, 10, size=460, pixels=0.8, **{**looks(True), 'box1': 'fx/openbox/open'}).part(
        'closed', box(1, False), 0, 10, size=460, pixels=0.8, **{**looks(False), 'box1': 'fx/openbox/closed'}
    )
    tracks = sparkles(s, [(-210, -170, 2), (200, -210, 2.2), (-120, -290, 1.6), (130, -310, 1.5), (0, -350, 1.8)], 1.8)
    s.animate(
        'idle',
        2.2,
        hide=('open', *tracks),
        closed=[
            (0,),
            (1.2, 0, 0, 0, 1, 1, 'in'),
            (1.3, -3, 0, 0, (1.04, 0.96)),
            (1.4, 3, 0, -10),
            (1.5, -3, 0, 0, (1.03, 0.97)),
            (1.6, 2, 0, -5),
            (1.75,),
            (2.19,),
        ],
    )
    s.animate(
        'open',
        1,
        hide=tracks,
        closed=[
            (0, 0, 0, 0, 1, 1, 'in'),
            (0.12, -4, 0, 0, (1.05, 0.95)),
            (0.24, 4, 0, -8),
            (0.36, -5, 0, 0, (1.06, 0.94)),
            (0.48, 5, 0, -10, 1, 1, 'in'),
            (0.6, 0, 0, 16, (1.14, 0.8), 1, 'hold'),
            (0.62, 0, 0, 0, GONE, 0, 'hold'),
            (0.99, 0, 0, 0, GONE, 0),
        ],
        open=[
            (0, 0, 0, 0, GONE, 0, 'hold'),
            (0.6, 0, 0, 16, (1.14, 0.8), 1, 'out'),
            (0.72, 0, 0, -26, (0.94, 1.1)),
            (0.86, 0, 0, 4, (1.03, 0.97)),
            (0.99,),
        ],
    )
    return s.animate(
        'light',
        3.6,
        hide=('closed',),
        open=[(0,), (1.8, 0, 0, 0, (1.01, 0.99))],
        **{k: [(key[0] * 2, *key[1:]) for key in v] for k, v in tracks.items()},
    )


def item_use():
    """Mystery crates: item1 wood, item2 thunder; _1 shakes, _2 bursts."""
    s = Skeleton('item_use').part('rays', light_wheel(640), size=640, pixels=0.5)
    for n in (1, 2):
        s.part(f'crate{n}', lambda n=n: g(fine(art_icons.crate(n), 0.6), 0, 0, 2.5), 0, 20, size=300, pixels=1)
    for i in range(8):
        s.part(
            f'plank{i+1}',
            (lambda: R(-30, -8, 60, 16, 5, G('#F0A860', '#8A4450', a=D), INK, 4) + P('M-22 -3 H10', 'none', '#fff', 3, 0.5))
            if i == 0
            else 'fx/item_use/plank1',
        )
    planks = [f'plank{i+1}' for i in range(8)]
    shake = [
        (0, 0, 0, -260, 1, 1, 'in'),
        (0.26, 0, 0, 10, (1.12, 0.85), 1, 'out'),
        (0.4, 0, 0, -14, (0.97, 1.04)),
        (0.55,),
        (0.8, 0, 0, 0, 1, 1, 'in'),
        (0.88, -5),
        (0.96, 5),
        (1.04, -6),
        (1.12, 6),
        (1.2, -7),
        (1.3, 0, 0, 0, (1.1, 0.9)),
    ]
    for n in (1, 2):
        other = f'crate{3-n}'
        s.animate(f'item{n}_1', 1.31, hide=[other, *planks], rays=[(0, 0, 0, 0, 0.4, 0), (1.3, 60, 0, 0, 0.9, 0.8)], **{f'crate{n}': shake})
        fly = {}
        for i, name in enumerate(planks):
            a = i * math.pi / 4 + 0.3
            fly[name] = [
                (0, i * 45, 0, 20, 0.8, 1, 'out'),
                (0.5, i * 45 + 260, 230 * math.cos(a), 190 * math.sin(a), 1, 1, 'lin'),
                (0.69, i * 45 + 320, 270 * math.cos(a), 220 * math.sin(a) + 50, 0.8, 0, 'hold'),
            ]
        s.animate(
            f'item{n}_2',
            0.7,
            hide=[other],
            rays=[(0, 60, 0, 0, 0.9, 1, 'out'), (0.69, 90, 0, 0, 1.1, 1)],
            **{f'crate{n}': [(0, 0, 0, 0, (1.1, 0.9), 1, 'out'), (0.12, 0, 0, 0, 1.3, 0, 'hold'), (0.69, 0, 0, 0, 1.3, 0)]},
            **fly,
        )
    return s.animate('idle', 12, hide=['crate1', 'crate2', *planks], rays=[(0, 90, 0, 0, 1.1, 1, 'lin'), (11.99, 450, 0, 0, 1.1, 1, 'hold')])


def itemboost():
    """Behind the boost that runs."""
    s = Skeleton('itemboost').part('rays', light_wheel(260, '#FFF6C0'), size=260, pixels=0.75)
    tracks = {'rays': [(0, 0, 0, 0, 1, 0.6, 'lin'), (7.99, 180, 0, 0, 1, 0.6, 'hold')]}
    for i, x in enumerate((-58, 54, -50, 70, -63, 62)):  # beside the bottle
        bubble = lambda: C(0, 0, 7, '#fff', '#FFE98A', 2.4, 0.85) + C(-2, -2, 2, '#fff')
        s.part(f'bubble{i+1}', 'fx/itemboost/bubble1' if i else bubble, x, 40)
        t = i * 1.333
        tracks[f'bubble{i+1}'] = wrap(
            [
                (t, 0, 0, 0, 0.3, 0, 'lin'),
                (t + 0.5, 0, 4, -25, 1, 1, 'lin'),
                (t + 2, 0, -4, -95, 0.8, 0.8, 'lin'),
                (t + 2.5, 0, 0, -115, 1.3, 0, 'hold'),
            ],
            8,
        )
    return s.animate('animation', 8, **tracks)


# ---------- HUD ----------
def radar_dish(k=1):
    s = C(0, 5, 44, INK, o=0.3) + C(0, 0, 43, G('#FFE98A', '#F59E26', '#B8562E', a=D), INK, 5) + C(0, 0, 34, G('#35C8A0', '#0F5C74', a=D), INK, 3.6)
    return g(
        s
        + C(0, 0, 23, 'none', '#A6FFE0', 2.2, 0.5)
        + C(0, 0, 11, 'none', '#A6FFE0', 2.2, 0.5)
        + P('M-33 0 H33 M0 -33 V33', 'none', '#A6FFE0', 1.8, 0.4),
        0,
        0,
        k,
    )


def radar_sweep():
    return P('M0 0 L0 -31 A31 31 0 0 1 26 -17Z', G((0, '#C6FFE8', 0.1), (1, '#C6FFE8', 0.85), a=(0, 0, 1, 0)))


def radar_of(name, k, sprite):
    s = (
        Skeleton(name)
        .part('dish', lambda: radar_dish(k), size=max(192, 110 * k), pixels=1.5)
        .part('sweep', lambda: g(radar_sweep(), 0, 0, k), pixels=1.5)
    )
    s.part('find', sprite, 12 * k, -11 * k, scale=0.2 * k)
    return s.animate(
        'animation',
        2.4,
        sweep=[(0, 0, 0, 0, 1, 1, 'lin'), (2.39, 360, 0, 0, 1, 1, 'hold')],
        find=[(0, 0, 0, 0, 0.4, 0, 'out'), (0.3, 0, 0, 0, 1.25, 1), (0.5, 0, 0, 0, 1, 1), (1.6, 0, 0, 0, 1, 0.9), (2.2, 0, 0, 0, 0.6, 0, 'hold')],
    )


def radar_ui():
    return radar_of('radar_ui', 1, 'common/icon_gift')


def radar():
    return radar_of('radar', 1.5, 'common/icon_exhibits')


def DropGold():
    """A chest of gold on a parachute; then it waits and glints."""

    def parachute():
        return (
            ''.join(P(f'M{x} -24 L{x*.18:.0f} 62', 'none', INK, 3.4) for x in (-62, -22, 22, 62))
            + P(
                'M-66 -22 C-62 -80 62 -80 66 -22 Q55 -34 44 -22 Q33 -34 22 -22 Q11 -34 0 -22 Q-11 -34 -22 -22 Q-33 -34 -44 -22 Q-55 -34 -66 -22Z',
                G('#FF9A80', '#EE4658', '#A92348', a=D),
                INK,
                4.4,
            )
            + P('M-22 -22 C-20 -60 -8 -66 0 -66 C8 -66 20 -60 22 -22 Q11 -34 0 -22 Q-11 -34 -22 -22Z', '#FFF6E0', INK, 3.4)
            + P('M-48 -38 Q-40 -54 -26 -58', 'none', '#fff', 4, 0.8)
        )

    s = (
        Skeleton('DropGold')
        .part('glow', lambda: glow(0, 0, 80, '#FFE27A', 0.9))
        .part('parachute', parachute, 0, -92)
        .part('chest', lambda: g(outfits.chest(4, True), 0, 46, 0.8), 0, -6)
    )
    tracks = sparkles(s, [(-38, -40, 1), (42, -28, 0.9), (6, -58, 0.8)], 1.8)
    s.animate(
        'drop',
        1.6,
        hide=tracks,
        glow=[(0, 0, 0, 0, GONE, 0, 'hold'), (1.3, 0, 0, 0, 0.3, 0), (1.59,)],
        chest=[
            (0, -10, 0, -420, 1, 1, 'lin'),
            (0.4, 10, 20, -310, 1, 1, 'lin'),
            (0.8, -8, -14, -200, 1, 1, 'lin'),
            (1.2, 4, 6, -70, 1, 1, 'in'),
            (1.36, 0, 0, 6, (1.12, 0.84), 1, 'out'),
            (1.48, 0, 0, -12, (0.96, 1.06)),
            (1.59,),
        ],
        parachute=[
            (0, -6, 0, -420, 1, 1, 'lin'),
            (0.4, 6, 20, -310, 1, 1, 'lin'),
            (0.8, -6, -14, -200, 1, 1, 'lin'),
            (1.2, 4, 6, -70, 1, 1, 'lin'),
            (1.4, 20, 40, -50, (1.1, 0.7), 0, 'hold'),
            (1.59, 20, 40, -50, GONE, 0),
        ],
    )
    return s.animate(
        'idle',
        1.8,
        hide=('parachute',),
        glow=[(0, 0, 0, 0, 0.9, 0.7), (0.9, 0, 0, 0, 1.15, 1)],
        chest=[
            (0,),
            (0.7, 0, 0, 0, 1, 1, 'in'),
            (0.8, 0, 0, 2, (1.06, 0.93), 1, 'out'),
            (0.95, -4, 0, -14, (0.97, 1.05), 1, 'in'),
            (1.1, 0, 0, 2, (1.06, 0.93), 1, 'out'),
            (1.25,),
        ],
        **tracks,
    )


def car():
    """Drill car of the clearing crew, faces left, wheels on the line y=0; shown at 1.3."""

    def body():
        return g(scenes.digger(0, 40, 0.74), 0, 0)

    s = (
        Skeleton('car')
        .part('smoke1', lambda: C(0, 0, 11, '#EDE6FA', o=0.85), 70, -88)
        .part('smoke2', 'fx/car/smoke1', 70, -88)
        .part('boost', lambda: P('M0 -9 L44 0 L0 9Z', G('#FFF3A0', '#FF7A2E', a=(0, 0, 1, 0)), INK, 3.4), 64, -30)
    )
    s.part('body', body, 0, -40, size=230, pixels=1.5)
    for i, (x, y) in enumerate(((-88, -12), (-80, -34), (-94, -50))):
        s.part(f'chip{i+1}', 'world/ore_chunk', x, y)
    smoke = {
        f'smoke{i+1}': wrap(
            [(i * 0.4, 0, 0, 0, 0.4, 0, 'out'), (i * 0.4 + 0.15, 0, 4, -10, 0.8, 1, 'lin'), (i * 0.4 + 0.7, 0, 26, -40, 1.8, 0, 'hold')], 0.8
        )
        for i in range(2)
    }
    for n, fast in ((1, 1), (2, 1.6)):
        T_ = 0.8 / fast
        shake = [(0, 0, 0, 0), (T_ * 0.25, -1.2, -1.5, -1.5), (T_ * 0.5, 0, 0, 0), (T_ * 0.75, 1, -1, -1)]
        chips = {f'chip{i+1}': wrap(flight((0, 0), (-26 - 8 * i, 40), 16, T_ * 0.8, i * T_ / 3, 200, 0.3), T_) for i in range(3)}
        chips = {k: [(key[0], key[1], key[2], key[3], key[4] * 0.45, *key[5:]) for key in v] for k, v in chips.items()}
        hide = [] if n == 2 else ['boost']
        s.animate(
            f'move{n}',
            T_,
            hide=hide,
            body=shake,
            boost=[(0, 0, 0, 0, 0.9), (T_ / 2, 0, 0, 0, 1.15)],
            **{k: [(round(key[0] / fast, 4), *key[1:]) for key in v] for k, v in smoke.items()},
            **chips,
        )
        s.animate(
            f'idle{n}',
            1.6,
            hide=['boost', 'chip1', 'chip2', 'chip3'],
            body=[(0,), (0.8, 0, 0, 0, (1.01, 0.985))],
            **{k: [(key[0] * 2, *key[1:]) for key in v] for k, v in smoke.items()},
        )
    return s


# ---------- map, expedition, museum ----------
def sun():
    face = (
        lambda: C(0, 0, 62, G('#FFFBE0', '#FFD24A', '#F0762E', a=D), INK, 5)
        + E(-14, -4, 6, 8.5, INK)
        + E(16, -4, 6, 8.5, INK)
        + C(-12, -7, 2.4, '#fff')
        + C(18, -7, 2.4, '#fff')
        + P('M-13 16 Q1 30 15 16', 'none', INK, 4.4)
        + E(-28, 12, 8, 5, '#FF7E4A', o=0.6)
        + E(30, 12, 8, 5, '#FF7E4A', o=0.6)
        + P('M-42 -20 Q-32 -40 -12 -46', 'none', '#fff', 7, 0.9)
    )
    corona = lambda: ''.join(g(P('M-13 -66 L0 -96 L13 -66Z', G('#FFF3A0', '#FF9A2E'), INK, 4), 0, 0, rot=a) for a in range(0, 360, 30))
    return (
        Skeleton('sun')
        .part('glow', lambda: glow(0, 0, 190, '#FFD98A', 0.8), size=384)
        .part('corona', corona, size=210, pixels=1.25)
        .part('face', face)
        .animate(
            'animation',
            12,
            corona=[(0, 0, 0, 0, 1, 1, 'lin'), (11.99, 360, 0, 0, 1, 1, 'hold')],
            face=[(0, -3), (3, 3), (6, -3), (9, 3)],
            glow=[(0,), (6, 0, 0, 0, 1.1, 0.85)],
        )
    )


def explore():
    """What stands in the expedition's world, explore/land; the skeleton stands in the middle of the screen."""
    s = Skeleton('explore').part('rocket', lambda: g(art_expedition.moon_rocket(), 0, 170), 0, -147, size=380, pixels=1)
    for i, (x, y, k, flip) in enumerate(((-327, -27, 0.8, 0), (329, -27, 0.8, 1), (-341, 129, 1.12, 0), (347, 129, 1.12, 1))):
        s.part(f'heap{i+1}', (lambda: art_expedition.ore_heap(0, 50, 1)) if i == 0 else 'fx/explore/heap1', x, y - 50 * k, scale=k)
    tracks = sparkles(s, [(-327, -90, 1), (329, -96, 1), (-341, 30, 1.3), (347, 34, 1.3), (0, -260, 1)], 4)
    return s.animate('animation', 4, rocket=[(0,), (2, 0, 0, 1.5, (1.004, 0.994))], **tracks)


def exhibits_effect():
    """Light behind a finished exhibit."""
    s = Skeleton('exhibits_effect').part('rays', light_wheel(760), size=760, pixels=0.4)
    tracks = sparkles(s, [(-210, -150, 1.4), (200, -190, 1.5), (-160, 120, 1.2), (190, 90, 1.3), (0, -250, 1.4), (30, 190, 1.1)], 10)
    return s.animate('animation', 10, rays=[(0, 0, 0, 0, 1, 1, 'lin'), (9.99, 360, 0, 0, 1, 1, 'hold')], **tracks)


def spin(seconds):
    return [(0, 0, 0, 0, 1, 1, 'lin'), (seconds - 0.01, 360, 0, 0, 1, 1, 'hold')]


MOVES = {  # pieces of a finished exhibit, over 3 seconds
    '1_1': {
        '2_blades': [(t, 0, 0, 0, (1, 0.12 if i % 2 else 1)) for i, t in enumerate(x * 0.15 for x in range(20))],
        1: [(0, -3), (0.5, 4, 0, 0, (1.04, 0.97)), (1, -3), (1.5, 4, 0, 0, (1.04, 0.97)), (2, -3), (2.5, 4)],
        7: [(0, -7, 4.6), (1.5, 7, -4.6)],  # about the end of its rope
        8: [(0, 0, 0, 0, 1), (0.3, 0, 0, -3, (0.94, 1.16)), (0.6,), (1.2, 0, 0, -4, (0.92, 1.2)), (1.6,), (2.4, 0, 0, -2, (0.96, 1.1))],
        9: [(0, -6), (1.5, 7)],
        10: [(0, -25), (1, 30), (2, -10)],
    },
    '2_1': {
        6: [(0, 0, 0, 0, (1, 1)), (1.5, 0, 0, 0, (1.03, 1.01))],
        10: [(0,), (1.5, 0, 0, 2, (1, 1.05))],
        1: [(0, -1.5), (1.5, 1.5, 0, -1)],
        9: [(0, 0, 0, 0), (0.75, 1), (1.5,), (2.25, -1)],
    },
    '3_1': {
        1: [(0, 2), (1.5, -4, 0, -3)],
        2: [(0,), (0.4, 9, 0, 7), (0.7, 0, 0, 0), (1, 9, 0, 7), (1.3, 0, 0, 0)],
        3: [(0, 1), (1.5, -2)],
        5: [(0, 0), (0.3, 9), (0.6, 0), (0.9, 9), (1.2,)],
        6: [(0, 0), (0.4, 9), (0.7, 0), (1, 9), (1.3,)],
        10: [(0, -5), (0.75, 6), (1.5, -5), (2.25, 6)],
    },
    '4_1': {
        1: [(0, 0), (0.6, 5, 0, -2), (1.2, 0), (1.8, -5, 0, -2), (2.4, 0)],
        2: [(0, -6), (0.3, 7), (0.6, -6), (0.9, 7), (1.2, 0), (2.6, 0)],
        10: spin(3),
        9: [(0, -6), (0.4, 7), (0.8, -6), (1.2, 6)],
        4: [(0, -5), (1.5, 5)],
        5: [(0, 5), (1.5, -7)],
        8: [(0,), (0.5, 0, 0, -2, (1.05, 1.04)), (0.7,), (1.2, 0, 0, -2, (1.05, 1.04)), (1.4,)],
    },
    '1_2': {1: [(0, -7), (0.5, 5), (1, -3), (1.5, 2), (2, 0), (2.8, 0)]},
    '2_2': {1: [(0, 0), (1, -8, 0, -4), (1.15, -8, 0, -4, 1.08), (1.3, -8, 0, -4, 1), (1.45, -8, 0, -4, 1.08), (1.8, 0)]},
    '3_2': {1: [(0,), (0.75, -3, 0, -3, 1.04), (1.5,), (2.25, 3, 0, -3, 1.04)]},
    '4_2': {1: [(0, 0), (0.2, 6, 0, -9), (0.4, 0), (0.6, 6, 0, -9), (0.8, 0), (1.6, -5), (2.2, 0)]},
    '1_3': {1: [(0,), (1.5, -2)], 3: [(0,), (1.5, 0, 4, -2)]},
    '2_3': {1: [(0, -5), (1.5, 6)], 2: [(0,), (0.75, 0, 0, 0, 1.12), (1.5,), (2.25, 0, 0, 0, 1.12)]},
    '3_3': {1: [(0, 0), (0.15, -8), (0.3, 8), (0.45, -8), (0.6, 0), (2.9, 0)], 2: [(0, 0), (1.5, 0), (1.65, 8), (1.8, -8), (1.95, 8), (2.1, 0)]},
    '4_3': {
        1: [(0,), (0.375, 0, 0, 0, (1.05, 1.03)), (0.75,), (1.125, 0, 0, 0, (1.05, 1.03)), (1.5,), (1.875, 0, 0, 0, (1.05, 1.03)), (2.25,), (2.625, 0, 0, 0, (1.05, 1.03))],
        2: [(0, 0, 0, 0, (1, 1)), (0.5, 0, 2, 0, (0.97, 1.03)), (1, 0, 0, 0, (1, 1))],
        3: [(0, 0), (0.75, 20), (1.5, 0), (2.25, -20)],
    },
}


def exhibit(name):
    """A finished exhibit, built from its pieces."""
    e = exhibits.EXHIBITS[name]
    s = Skeleton('collect' + name).part('all')
    for index in exhibits.layers(name, e):
        if not index:
            s.part('base', f'collage/{name}_base', parent='all')
            continue
        _, x, y, w, h = e['pieces'][index]
        picture = f'collage/{name}_{index}'
        if (name, index) == ('1_1', 2):  # only the propeller's blades turn
            s.part('piece2_blades', 'collage/blades', parent='piece2')
            picture = 'collage/shaft'
        s.part(f'piece{index}', picture, x + w / 2, y + h / 2, 'all')
    moves = {f'piece{i}': keys for i, keys in MOVES.get(name, {}).items()}
    s.animate('idle', 3, all=[(0,), (1.5, 1, 0, -9) if name == '1_1' else (1.5, 0, 0, 0, (1.004, 0.996))], **moves)
    hops = {}
    for i, index in enumerate(e['pieces']):
        t = 0.15 + 0.35 * i / len(e['pieces'])
        hops[f'piece{index}'] = [(0,), (t, 0, 0, 0, 1, 1, 'out'), (t + 0.12, 0, 0, -10, 1.12), (t + 0.28, 0, 0, 0, 1)]
    return s.animate(
        'click',
        1.1,
        all=[
            (0, 0, 0, 0, 1, 1, 'in'),
            (0.1, 0, 0, 6, (1.04, 0.95), 1, 'out'),
            (0.32, 0, 0, -26, (0.98, 1.03), 1, 'in'),
            (0.5, 0, 0, 5, (1.04, 0.96), 1, 'out'),
            (0.66,),
            (1.09,),
        ],
        **hops,
    )


# ---------- chance meetings ----------
def choice():
    """Two tunnels, each lit (Y) or dark (G); 0.9 of its size on the screen."""

    def tunnel():
        return (
            P('M-104 120 V-20 C-104 -110 104 -110 104 -20 V120Z', G('#F0A088', '#A8546A', '#5A2A5E', a=D), INK, 6)
            + P('M-76 122 V-14 C-76 -80 76 -80 76 -14 V122Z', G('#1E0F3E', '#4A2560'), INK, 5)
            + P('M-88 -30 Q-80 -76 -34 -88', 'none', '#FFE0C0', 7, 0.7)
        )

    def lamp(lit):
        """Swings from a knob on the arch."""
        return (
            lambda: P('M0 0 V24', 'none', INK, 8)
            + P('M0 0 V24', 'none', '#D9D3EE', 3)
            + C(0, 0, 7, G('#FFE98A', '#F59E26'), INK, 3.6)
            + R(-17, 24, 34, 42, 12, G('#FFFFE0', '#FFC93A') if lit else G('#8E82B8', '#4A3C78'), INK, 4.4)
            + R(-20, 22, 40, 9, 4, '#8EF0E0', INK, 3.6)
            + R(-18, 62, 36, 8, 4, '#8EF0E0', INK, 3.6)
        )

    s = Skeleton('choice')
    for side, x in (('left', -150), ('right', 150)):
        s.part(f'tunnel_{side}', tunnel if side == 'left' else 'fx/choice/tunnel_left', x, 0, size=260, pixels=1.25)
        s.part(f'glow_{side}', (lambda: glow(0, 0, 110, '#FFE27A', 0.95)) if side == 'left' else 'fx/choice/glow_left', x, -24, size=230)
        s.part(f'lit_{side}', lamp(1) if side == 'left' else 'fx/choice/lit_left', x, -74).part(
            f'dark_{side}', lamp(0) if side == 'left' else 'fx/choice/dark_left', x, -74
        )
    s.part(
        'post',
        lambda: R(-7, -60, 14, 130, 5, G('#F0A860', '#A85240', a=(0, 0, 1, 0)), INK, 4.6)
        + P('M-8 -56 H-46 L-60 -42 L-46 -28 H-8Z M8 -24 H46 L60 -10 L46 4 H8Z', G('#F5B878', '#B8603E'), INK, 4.4)
        + T(0, -64, '?', 50, w=9),
        0,
        52,
        size=230,
    )
    for left in 'YG':
        for right in 'YG':
            hide = [f'dark_{n}' if lit == 'Y' else f'lit_{n}' for n, lit in (('left', left), ('right', right))] + [
                f'glow_{n}' for n, lit in (('left', left), ('right', right)) if lit == 'G'
            ]
            swing = {f'{kind}_{n}': [(0, -5), (1, 5)] for n in ('left', 'right') for kind in ('lit', 'dark')}
            s.animate(
                f'ani_{left}{right}',
                2,
                hide=hide,
                post=[(0, -1), (1, 1)],
                glow_left=[(0,), (1, 0, 0, 0, 1.15, 0.8)],
                glow_right=[(0, 0, 0, 0, 1.15, 0.8), (1,)],
                **swing,
            )
    return s


def case():
    """Whom the player meets; 0.8 of its size on the screen, chest 110 below the skeleton's place."""
    s = Skeleton('case')
    who = {'engineer': 'hob', 'rich': 'amber', 'hatman': 'ringo', 'sad': 'cork', 'happy': 'cork', 'cross': 'hob'}

    def portrait(name, person):
        smile, look = people.mouth, people.eyes
        if name in ('sad', 'cross'):
            people.mouth = lambda w, kind='': P('M6 -42 Q12 -48.5 19 -42.5', 'none', INK, w * 0.85)
        if name == 'cross':
            people.eyes = lambda w, *_: look(w, 'sly')
        try:
            return g(people.bust(person, 1.5), -6, 118 + 18 * 2.7, 2.7)
        finally:
            people.mouth, people.eyes = smile, look

    for name, person in who.items():
        s.part(name, lambda n=name, p=person: portrait(n, p), 0, -10, size=350, pixels=1)
    s.part('tear', lambda: g(event_things.drop(('#E6FAFF', '#7AC8F4', '#2E78D0')), 0, 0, 0.42), 0, 10)
    s.part('confetti1', lambda: R(-7, -4, 14, 8, 2, '#FFE45C', INK, 2.5), -80, -90).part(
        'confetti2', lambda: R(-7, -4, 14, 8, 2, '#8EF0E0', INK, 2.5), 84, -80
    ).part('confetti3', lambda: R(-7, -4, 14, 8, 2, '#FF8A72', INK, 2.5), 10, -120)
    extras = {'sad': ['tear'], 'happy': ['confetti1', 'confetti2', 'confetti3']}
    for name in who:
        shown = [name, *extras.get(name, [])]
        hide = [p['name'] for p in s.parts if p['name'] not in shown]
        if name == 'happy':
            body = [
                (0, -3, 0, 0, 1, 1, 'in'),
                (0.2, -3, 0, 4, (1.04, 0.95), 1, 'out'),
                (0.5, 4, 0, -24, (0.98, 1.03), 1, 'in'),
                (0.8, 4, 0, 4, (1.04, 0.95), 1, 'out'),
                (1.1, -3, 0, -24, (0.98, 1.03), 1, 'in'),
            ]
        elif name == 'sad':
            body = [(0, 3, 0, 5), (0.7, 5, 0, 9, (1.01, 0.98))]
        else:
            body = [(0, -1), (0.7, 1.5, 0, 3, (1.012, 0.985))]
        fall = {
            f'confetti{i}': wrap(
                [
                    (i * 0.35, 0, 0, -50, 1, 0, 'lin'),
                    (i * 0.35 + 0.15, 60, 4, -34, 1, 1, 'lin'),
                    (i * 0.35 + 1, 260, -10, 110, 1, 1, 'lin'),
                    (i * 0.35 + 1.2, 300, 0, 130, 1, 0, 'hold'),
                ],
                1.4,
            )
            for i in (1, 2, 3)
        }
        s.animate(
            name,
            1.4,
            hide=hide,
            tear=[(0, 0, 0, 0, 0.3, 1, 'in'), (0.3, 0, 0, 2, 1, 1, 'in'), (1, 0, 4, 90, 1, 0, 'hold')],
            **{name: body},
            **(fall if name == 'happy' else {}),
        )
    return s


def machine():
    """The machine that winds up the managers' skills again; 0.8 of its size."""

    def body():
        s = (
            R(-100, -70, 200, 180, 26, G('#8EF0E0', '#1C9CA8', '#146078', a=D), INK, 6)
            + R(-78, -48, 156, 74, 16, G('#2A1650', '#5A2A78'), INK, 5)
            + P('M-84 -54 Q-76 -62 -40 -62', 'none', '#fff', 7, 0.8)
        )
        for i, c in enumerate(('#FF8A72', '#FFE45C', '#8DF05A')):
            s += C(-52 + i * 52, 64, 16, G(c, c), INK, 4.4) + C(-57 + i * 52, 59, 4, '#fff', o=0.8)
        return s + R(-112, 96, 224, 26, 9, G('#FFE98A', '#F59E26'), INK, 5)

    s = (
        Skeleton('machine')
        .part(
            'lever',
            lambda: P('M0 34 V-34', 'none', INK, 17) + P('M0 34 V-34', 'none', '#D9D3EE', 8) + C(0, -42, 16, G('#FF9A80', '#E8304C', a=D), INK, 4.4),
            112,
            -10,
        )
        .part('body', body, size=300, pixels=1.25)
    )
    s.part('bolt', lambda: g(art_icons.bolt_sign(), 0, 0, 0.72), 0, -11)
    cog = lambda: g(event_things.cog(), 0, 0, 0.86)
    s.part('cog1', cog, -52, -11).part('cog2', 'fx/machine/cog1', 52, -11)
    turn = lambda d: [(0, 0, 0, 0, 1, 1, 'lin'), (1.59, 180 * d, 0, 0, 1, 1, 'hold')]
    return s.animate(
        'animation',
        1.6,
        cog1=turn(1),
        cog2=turn(-1),
        bolt=[(0, 0, 0, 0, 0.9), (0.4, 0, 0, 0, 1.15), (0.8, 0, 0, 0, 0.9), (1.2, 0, 0, 0, 1.15)],
        lever=[(0, 0), (0.5, 0, 0, 0, 1, 1, 'in'), (0.7, 34), (0.9, 34), (1.2, -6), (1.35, 0)],
        body=[(0,), (0.8, 0, 0, 1, (1.01, 0.99))],
    )


SCREENS = [
    click,
    landing,
    badge,
    badgeNormal,
    openbox,
    item_use,
    itemboost,
    radar_ui,
    radar,
    DropGold,
    car,
    sun,
    explore,
    exhibits_effect,
    choice,
    case,
    machine,
]
SCREENS += [lambda n=n: exhibit(n) for n in exhibits.EXHIBITS]
PACKAGES = {
    'loading': [landing],
    'chests': [openbox, item_use],
    'strengthen': [itemboost],
    'meetings': [choice, case, machine],
    'journey': [explore, sun, exhibits_effect],
    'hud': [click, badge, badgeNormal, radar_ui, radar, DropGold, car],
}


def pictures(add, which):
    effects.pictures(add, PACKAGES[which])


def skeletons():
    return effects.skeletons(SCREENS)
