"""The opening story: three pages of three pictures, 690 x 400 each."""
import art_expedition, art_places, art_screens as scenes, event_things, outfits, rig, worlds
from art_world import call
from outfits import fine, outfit
from props import cloud
from shapes import *

W_, H_ = 690, 400


def frame(draw, light='#FFF6E0'):
    """A picture in a pale comic frame."""

    def framed():
        return (
            R(4, 10, 682, 386, 30, INK, o=0.35)
            + R(4, 4, 682, 386, 30, light, INK, 5)
            + clipped(R(12, 12, 666, 370, 20), draw())
            + R(12, 12, 666, 370, 20, 'none', INK, 4.5)
        )

    return framed


def hero(x, y, k, wave=True, flip=False, who='gold'):
    return g(fine(mirrored_light(lambda: outfit(who, wave), flip), max(0.5, 1.5 / k)), x, y, k, flip)


def bubble(x, y, art, k=1, flip=False):
    return g(
        g(
            P('M-66 -50 H66 Q86 -50 86 -30 V22 Q86 42 66 42 H-14 L-44 72 L-38 42 H-66 Q-86 42 -86 22 V-30 Q-86 -50 -66 -50Z', '#FFFFFF', INK, 4.5),
            0,
            0,
            flip=flip,
        )
        + g(art, 0, -4),
        x,
        y,
        k,
    )


def ground(t='gold'):
    """Under an empty sky: what floats in the mine's own would sit on somebody's hat here."""
    return (
        g(R(0, 0, 750, 676, 0, G(*worlds.W[t]['sky'])) + call('hills', t), -30, -290)
        + R(0, 352, 690, 60, 0, G(*worlds.W[t]['turf'][:2]), INK, 4.5)
        + P('M20 358 H660', 'none', '#fff', 4, 0.6)
    )


def voyage():
    s = g(scenes.space(), -30, -300) + g(art_places.planet('gold', 150), 520, 270) + g(art_places.planet('ice', 30, False), 110, 90)
    s += P('M46 338 Q130 334 198 228', 'none', '#fff', 7, 0.8, 'stroke-dasharray="2 18"')
    return s + g(fine(scenes.common_rocket(), 0.6), 230, 184, 2.1, rot=40)


def arrival():
    return (
        ground()
        + cloud(390, 70, 0.8, 0.8)
        + g(art_expedition.moon_rocket(), 190, 362, 0.98)
        + hero(390, 362, 1.9)
        + hero(530, 362, 1.5, who='old')
        + bubble(560, 110, star(0, 0, 26) + spark(-40, -12, 12, '#FFC93E') + spark(42, 10, 12, '#FFC93E'))
    )


def cave(t='gold', light=''):
    return (
        R(0, 0, 690, 400, 0, G(*worlds.W[t]['cave']))
        + R(0, 346, 690, 60, 0, G(*worlds.W[t]['lip'][:2]), INK, 4.5)
        + light
        + g(call('rock', t), 466, -2, 2.2)
    )


def first_gold():
    s = cave(light=glow(450, 230, 210, '#FFE27A', 0.8))
    s += g(rig.figure('miner', 'mining', 0.56, rig.look('miner')), 300, 350, 2.2)
    return s + ''.join(spark(x, y, r, '#FFFBE0') for x, y, r in ((452, 160, 22), (520, 210, 15), (428, 204, 11)))


def too_much():
    s = cave() + g(mirrored_light(lambda: rig.figure('miner', 'back', 0.1, rig.look('miner') | {'face': 'strain'})), 330, 350, 2.2, flip=True)
    for i, (x, y, r) in enumerate(((84, 330, 30), (134, 336, 25), (110, 292, 28), (60, 340, 22), (96, 258, 22), (470, 338, 24), (428, 344, 17))):
        s += nug(x, y, r, i + 3, w=4)
    drop = event_things.drop(('#E6FAFF', '#7AC8F4', '#2E78D0'))
    return s + g(drop, 396, 110, 0.6, rot=20) + g(drop, 432, 152, 0.42, rot=42) + bubble(140, 100, ''.join(C(x, 0, 8, '#5A3A78') for x in (-28, 0, 28)), 0.9, flip=True)


def an_idea():
    s = cave() + g(rig.figure('manager', 'idle', 0, figures_look()), 210, 350, 2.2) + hero(430, 350, 2, who='old', flip=True)
    return (
        s
        + glow(262, 66, 80, '#FFF3A0', 0.9)
        + bubble(
            270,
            80,
            C(0, -8, 24, G('#FFFBD0', '#FFC93A', a=D), INK, 4)
            + R(-10, 13, 20, 14, 5, '#B9B0DC', INK, 3.4)
            + P('M-7 -8 L0 2 L7 -8', 'none', '#D9741A', 3.4),
            0.9,
        )
    )


def figures_look():
    return rig.look('manager')


def together():
    s = ground() + g(call('elevator', 'gold'), 20, 353, 1.25) + g(call('warehouse', 'gold'), 400, 353, 0.98)
    return s + g(rig.figure('hauler', 'go_full', 0.1, rig.look('hauler')), 280, 356, 1.5) + cloud(330, 80, 1, 0.9) + cloud(604, 62, 0.8, 0.8)


def rest():
    return g(scenes.space(), -30, -500) + g(scenes.window_sleeper(), 85, 42, 1) + R(0, 370, 690, 40, 0, '#4A2A78')


def many_worlds():
    s = g(scenes.space(), -30, -420)
    for t, x, y, r in (('gold', 180, 246, 92), ('ice', 372, 120, 58), ('fire', 540, 226, 74), ('dawn', 398, 300, 46), ('dusk', 96, 88, 42)):
        s += g(art_places.planet(t, r), x, y)
    return s + g(scenes.common_rocket(), 300, 196, 1, rot=40)


def off_we_go():
    s = ground() + cloud(120, 84, 0.8, 0.8) + cloud(590, 64, 1, 0.85) + glow(345, 230, 260, '#FFF3B0', 0.9)
    for i, (who, x, k) in enumerate((('chef', 76, 1.25), ('pirate', 176, 1.45), ('knight', 518, 1.4), ('dino', 612, 1.2))):
        s += hero(x, 358, k, flip=i > 1, who=who)
    return (
        s + hero(336, 360, 2.3) + ''.join(nug(x, y, r, int(x), w=4) for x, y, r in ((248, 348, 20), (436, 350, 22), (272, 362, 14), (414, 364, 13)))
    )


PAGES = [[voyage, arrival, first_gold], [too_much, an_idea, together], [rest, many_worlds, off_we_go]]


def pictures(add):
    for p, page in enumerate(PAGES):
        for n, draw in enumerate(page):
            add(f'cartoon/page{p+1}_n{n+1}', W_, H_, frame(draw), scale=0.9)
