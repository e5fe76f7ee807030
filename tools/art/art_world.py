"""The mine in one of the five worlds. Every world offers the same sprite names, so that the records shared by
all mines can say `world/warehouse`."""
from shapes import *
import art_mine_ui, rig, worlds
from worlds import W, D, hl, nug

SKY_TOP = 225  # sky above the 675 px of the design screen, for taller ones


def sky(t):
    """Sky, far hills and the plants on the ground line."""
    s = R(0, 0, 750, SKY_TOP + 2, 0, G(darker(W[t]['sky'][0], 0.8), W[t]['sky'][0])) + g(call('sky', t) + call('hills', t), 0, SKY_TOP)
    for kind, x, size in (('a', 226, 0.9), ('b', 312, -0.84), ('c', 272, 0.66)):
        s += g(call('plant', t, '_' + kind), x, SKY_TOP + 677, abs(size), flip=size < 0)
    return s


FINDS = ('den', 446, 118, 1, 0), ('fossil', 286, 212, 0.95, -10), ('ruin', 632, 206, 1, 0)


def ground(t, finds=FINDS):
    """Soil with its finds, from the ground line down to tier 1."""
    s = call('soil', t)
    for what, x, y, size, turn in finds:
        s += g(call(what, t), x, y, size, rot=turn)
    return s + R(-2, -2, 754, 12, 0, W[t]['turf'][0]) + g(call('edge', t), 0, 5)


def strata(t):
    """Layers and pebbles of undug rock, laid over the game's colour bands again and again; nothing reaches its edges."""
    w, q = W[t], random.Random(len(t) * 7 + ord(t[1]))
    dark, light = darker(w['soil'][2], 0.25), w['soil'][0]
    s = ''
    for i, y in enumerate((70, 205, 330, 470)):
        s += worlds.layer(y, y + q.uniform(50, 84), 13, dark if i % 2 else light, 2 * i + 1, 0.3 if i % 2 else 0.16)
    for i in range(46):
        x, y, r = q.uniform(16, 734), q.uniform(24, 612), q.uniform(3, 9)
        s += P(blob(x, y, r * 1.35, r, i), light if i % 3 else dark, o=0.3)
    for i in range(7):
        x, y = 60 + 100 * i + q.uniform(-24, 24), q.uniform(70, 560)
        s += g(trace(t, w, i), x, y, q.uniform(0.8, 1.2))
    return s


def trace(t, w, i):
    """A faint sign of what the world is made of."""
    if t == 'gold':
        return ''.join(worlds.hexa(x, y, 10.5, w['soil'][0], darker(w['soil'][2], 0.5), 3, 0.4) for x, y in ((0, 0), (19, 0), (9.5, 16.5))[: 2 + i % 2])
    if t == 'ice':
        return hl('M0 0 L14 24 L4 48 M14 24 L34 32', 3.4, 0.3, '#CFEFFF')
    if t == 'fire':
        crack = 'M-50 9 L-29 -2 L-36 -19 L-23 0 L-8 6 L11 -5 L25 -22 L17 -4 L30 -1 L54 -12 L31 5 L13 2 L-4 11 L4 27 L-11 12 L-26 4Z'
        s = g(glow(0, 0, 50, '#F0442E', 0.5), 0, 0, sy=0.6) + P(crack, '#2A1030', '#2A1030', 6, 0.7) + P(crack, '#F2552E', o=0.9)
        return g(s + P('M-34 3 L-26 1 L-8 9 L12 -2 L30 2 L40 -3', 'none', '#FFC05A', 2, 0.9), flip=i % 2, rot=(0, 12, -8)[i % 3])
    if t == 'dawn':
        return P('M0 0 Q8 24 -2 44 M4 18 Q18 26 22 40', 'none', w['soil'][0], 5, 0.5)
    return glow(0, 0, 16, '#8EF6E0', 0.35) + C(0, 0, 2.6, '#8EF6E0', o=0.8) + C(24, 14, 1.8, '#8EF6E0', o=0.6)


def call(piece, t, variant=''):
    return getattr(worlds, f'{piece}_{t}{variant}')()


def rgb(c):
    return [int(c[i : i + 2], 16) for i in (1, 3, 5)]


def mixed(a, b, k):
    return '#%02X%02X%02X' % tuple(round(x + (y - x) * k) for x, y in zip(rgb(a), rgb(b)))


def darker(c, k):
    return mixed('#160C38', c, k)


# ---------- tier rooms ----------
STAGES = 4  # looks of a room; it grows richer with the tier's level


def own_light(t):
    """Of ore and rock themselves; ice shines without a lamp."""
    return '#BFE6FF' if t == 'ice' else W[t]['lamp']


def room(t, stage):
    """Back wall of a tier, floor at y=158, without the prop."""
    w = W[t]
    s = call('back', t)
    lamps = {0: (), 1: (), 2: (352,), 3: (36, 352)}[stage]
    s += ''.join(P(f'M{x} -2 V60', 'none', INK, 3) for x in lamps)
    if stage:  # flags, lamps and trophies show that the tier does well
        s += P('M14 20 Q94 56 174 20', 'none', INK, 3.4, 0.8)
        for i in range(6):
            u = (i + 0.5) / 6
            x, y = 14 + 160 * u, 20 + 72 * u * (1 - u) + 1
            s += P(f'M{x-8:.1f} {y:.1f} h16 l-8 15Z', w['ore'][1 + i % 2] if stage > 1 else ('#8EF0E0', '#FFE98A')[i % 2], INK, 2.2, 0.9)
    for x in lamps:
        s += glow(x, 74, 46, w['lamp'], 0.55) + R(x - 5, 62, 10, 16, 4, '#FFFBE0', INK, 2.6) + R(x - 8, 58, 16, 6, 3, '#8EF0E0', INK, 2.4)
    if stage == 3:  # trophies on a shelf
        s += R(208, 84, 64, 8, 3, G(*w['wood'][:2]), INK, 3)
        s += nug(222, 76, 8, 4, w['ore'], 2.4) + star(240, 73, 9, w=1.8) + nug(259, 76, 7.5, 7, w['ore'], 2.4)
    return s


def prop(t):
    """Roof support, foot in the middle, so that it may be mirrored."""
    return g(worlds.lamplight(t) + call('prop', t), 160, 158)


def rock(t):
    """Rock face; its visible edge lies 14 px left of where the game places it. Its top 6 px would stand above the ceiling."""
    # Cut between two pixels: a cut through one would leave a line of all that lies behind the face.
    face = f'<svg x="-20" y="6" width="210" height="158" viewBox="-20 6 210 158">{worlds.piece("rock", t)}</svg>'
    return g(face, 380, flip=True) + face  # it goes on mirrored, for wide screens


def floor(t):
    """Ledge and the soil below it; the game's colour band shines through the soil."""
    q = random.Random(21)
    s = R(0, 8, 566, 100, 0, G((0, W[t]['soil'][2], 0.85), (0.6, W[t]['soil'][2], 0.25), (1, W[t]['soil'][2], 0)))
    for i in range(11):
        x, y, r = q.uniform(16, 550), q.uniform(42, 86), q.uniform(4, 8)
        if x < 530:  # wide screens set a mirrored copy beside it, where the last one would meet its twin
            s += P(blob(x, y, r * 1.5, r, i), W[t]['peb'][i % 3 > 0], o=0.35)
    return s + g(call('floor', t), 0, 5)


def ceiling(t):
    """Rock trim under the next tier. Both ends are whole stones: the game sets a mirrored copy beside it."""
    return g(worlds.hang(t, ((50, 42), (68, 34), (330, 40))), 0, 10) + g(worlds.trim(t, 22, 470), 0, 14)


def ore_light(t):
    """Small lode that glows in the soil of a tier, below the ledge."""
    return (
        g(glow(0, 0, 48, own_light(t), 0.55), 50, 40, sy=0.78)
        + g(worlds.pocket(38, 20, 3, W[t]['rock'][0], (darker(W[t]['soil'][2], 0.55), darker(W[t]['soil'][2], 0.8))), 50, 44)
        + g(getattr(worlds, 'ore_' + t)(W[t]['ore']), 50, 57, 0.42)
    )


# ---------- shaft ----------
def head(t):
    s = worlds.shaft_base(t, 60) + g(worlds.segment(t), 0, 50)
    return s + g(worlds.sill(), 0, 1)


def segment(t):
    """One tier of the shaft with an empty plate for its number."""
    s = worlds.segment(t)
    return (
        s + R(69, 70, 50, 38, 12, INK, o=0.35) + R(69, 66, 50, 38, 12, G('#FFF6D8', '#F0B878'), INK, 4) + C(76, 73, 1.8, INK) + C(112, 73, 1.8, INK)
    )


def foot(t):
    """Springs and beam over the end of the last segment."""
    return g(worlds.shaft_foot(t), 8, 58)


# ---------- stores ----------
def crate_ore(piece):
    """What looks out of a crate. piece(x, y, radius, seed) draws one piece of it."""
    return ''.join(piece(a, b, r, int(a) + 80) for a, b, r in ((-13, -59, 10), (11, -60, 11), (-26, -48, 10), (-3, -50, 12), (23, -49, 11)))


def crate(t, stage):
    trim = (('#8EF0E0', '#1C9CA8'), ('#DDB4FF', '#7A48D0'), ('#FFF08A', '#F59E26'))[stage]
    body = (('#F0A860', '#B05A44', '#7E3450'), ('#9CC4FF', '#4A6AD0', '#2E3A90'), ('#FF9A80', '#D93A58', '#8E2048'))[stage]
    s = E(0, 2, 42, 6, INK, o=0.3) + P('M-39 -46 H39 L35 0 H-35Z', G(*body, a=D), INK, 4)
    s += P('M-36 -30 H36 M-35 -15 H35', 'none', body[2], 3, 0.7) + R(-43, -50, 86, 12, 5, G(*trim), INK, 3.6) + hl('M-37 -46 H12', 2.6, 0.8)
    return s + C(0, -20, 11, G('#FFE98A', '#F59E26', a=D), INK, 3) + nug(0, -20, 6, 3, W[t]['ore'], 1.8)


def nuggets(t, places):
    return ''.join(nug(x, y, r, k, W[t]['ore'], 2.6) for x, y, r, k in places)


def loads(piece):
    """What the workers carry: name, width, height and drawing. piece(x, y, radius, seed) draws one piece of it.
    The middle of a picture is where the figure holds it; the pile in the elevator car grows from below."""
    rows = ((17, 13, 3), (31, 14, 4), (46, 14, 5), (60, 13, 6))
    pile = [(56 + (i - (n - 1) / 2) * 16 + (j % 2) * 3 - 1, y, r, i * 7 + j) for j, (y, r, n) in enumerate(rows) for i in range(n)]
    barrow = [(58, -58, 9, 24), (75, -61, 9.5, 23), (50, -47, 10, 20), (88, -49, 10, 22), (67, -50, 12, 21)]
    heap = lambda places, x=0, y=0: lambda: g(''.join(piece(*place) for place in places), x, y)
    return [
        ('ore_basket', 56, 56, heap([(-20, -54, 8, 3), (-30, -59, 8.5, 8), (-37, -49, 8.5, 5), (-26, -48, 9, 4)], 54, 70)),
        ('ore_barrow', 80, 64, heap(barrow, -30, 76)),
        ('ore_chunk', 32, 32, heap([(16, 16, 11, 5)])),
        ('ore_pile', 112, 76, heap(pile)),
    ]


def car(t):
    """Elevator car, floor at 0; ore and operator stand in it."""
    s = (
        R(30, -130, 128, 138, 16, G('#FFE27A', '#F59E26', '#B8562E', a=D), INK, 5)
        + R(42, -114, 104, 104, 12, G('#4A2A68', '#8A4870'), INK, 4)
        + glow(94, -88, 56, '#FFE27A', 0.6)
    )
    s += (
        R(28, -12, 132, 18, 8, G(*worlds.TEAL), INK, 4.5)
        + hl('M38 -7 H120', 3, 0.7)
        + R(70, -146, 48, 18, 7, G(*worlds.TEAL), INK, 4.5)
        + hl('M38 -122 H90', 4, 0.6)
    )
    return s + C(94, -137, 5.5, W[t]['ore'][1], INK, 2.6)


# ---------- rock slides between the blocks of tiers ----------
def stripes():
    """Edge of a barrier; the game shows it twice as large."""
    s = R(-4, 2, 758, 9, 0, G('#FFE98A', '#F59E26'), INK, 2.4)
    for x in range(-6, 760, 17):
        s += P(f'M{x} 10 l5 -7.4 h7 l-5 7.4Z', INK, o=0.85)
    return s + hl('M0 4 H750', 1.2, 0.6)


def stones(t):
    """The six decorations strewn over solid rock and rock faces: three stones, three finds."""
    w = W[t]
    return {
        'stone_1': (70, 50, lambda: worlds.stone(t, 35, 25, 28, 18, 4)),
        'stone_2': (64, 56, lambda: g(getattr(worlds, 'ore_' + t)(w['ore']), 32, 50, 0.62)),
        'stone_3': (44, 34, lambda: worlds.stone(t, 22, 17, 16, 11, 7)),
        'find_1': (128, 124, lambda: worlds.piece('fossil', t)),
        'find_2': (200, 140, lambda: worlds.piece('den', t)),
        'find_3': (
            150,
            110,
            lambda: g(glow(0, 0, 74, w['ore'][1], 0.4), 75, 55, sy=0.73)
            + g(worlds.pocket(60, 38, 3, w['rock'][0], (darker(w['soil'][2], 0.4), darker(w['soil'][2], 0.7))), 75, 55)
            + g(getattr(worlds, 'ore_' + t)(w['ore']), 75, 79, 0.8),
        ),
    }


def pictures(add, t):
    add(f'{t}/sky', 750, 675 + SKY_TOP, lambda: sky(t), scale=1)
    light, shade = {'gold': ('#fff', '#FFEFD0'), 'ice': ('#fff', '#C8E4FA'), 'fire': ('#B04462', '#F08A62'), 'dawn': ('#FFF4F0', '#FFC4D0'), 'dusk': ('#A77AF0', '#E08AC8')}[t]
    add(f'{t}/cloud', 150, 80, lambda: g(worlds.cloud(0, 0, 1, 0.8, light, shade), 75, 52))
    add(f'{t}/creature', 200, 140, lambda: worlds.piece('creature', t))
    add(f'{t}/breath', 36, 40, lambda: g(worlds.breath(t), 18, 20))
    # Their widths are whole pixels, so that no line shows where they meet.
    add(f'{t}/ground', 750, 305, lambda: ground(t), scale=1.3)
    add(f'{t}/ground_side', 130, 305, lambda: g(ground(t, ()), -620), scale=1.3)  # its right end, without the find
    add(f'{t}/strata', 750, 637, lambda: strata(t), scale=0.8)
    add(f'{t}/elevator', 188, 220, lambda: worlds.piece('elevator', t))
    add(f'{t}/warehouse', 336, 220, lambda: g(worlds.piece('warehouse', t), 0, 0))
    for i in range(STAGES):
        add(f'{t}/room_{i+1}', 562, 158, lambda i=i: room(t, i), scale=1)
    add(f'{t}/prop', 320, 162, lambda: prop(t))
    add(f'{t}/rock', 250, 162, lambda: rock(t))
    add(f'{t}/rock_light', 240, 160, lambda: glow(120, 96, 118, own_light(t), 0.7), scale=0.5)
    add(f'{t}/floor', 562, 104, lambda: floor(t), scale=1.25)
    add(f'{t}/ceiling', 500, 70, lambda: ceiling(t), scale=1.25)
    add(f'{t}/floor_light', 100, 120, lambda: g(ore_light(t), 0, 42))
    add(f'{t}/shaft_head', 188, 305, lambda: head(t), scale=1.25)
    add(f'{t}/shaft', 188, 255, lambda: segment(t), scale=1.25)
    add(f'{t}/shaft_foot', 204, 96, lambda: foot(t))
    add(f'{t}/crate_ore', 96, 80, lambda: g(crate_ore(lambda x, y, r, k: nug(x, y, r, k, W[t]['ore'], 2.8)), 48, 74))
    for i in range(3):
        add(f'{t}/crate_{i+1}', 96, 80, lambda i=i: g(crate(t, i), 48, 74))
    add(f'{t}/plug', 250, 144, lambda: g(call('plug', t), 0, 72), scale=1.25)
    add(f'{t}/plug_back', 64, 64, lambda: R(-2, -2, 68, 68, 0, darker(W[t]['soil'][2], 0.4)))
    add(f'{t}/plug_edge', 750, 13, stripes, scale=1.5)
    art_mine_ui.next_tier(add, t)
    for name, (w, h, draw) in stones(t).items():
        add(f'{t}/{name}', w, h, draw)
    for name, w, h, draw in loads(lambda *place: nuggets(t, [place])):
        add(f'{t}/{name}', w, h, draw)
    add(f'{t}/ore', 120, 94, lambda: worlds.piece('ore', t))
    add(f'{t}/hit', 192, 192, lambda: g(rig.hit({'ore': W[t]['ore']}), 96, 96))
    add(f'{t}/car', 188, 190, lambda: g(car(t), 0, 182))
    add(f'{t}/ore_heap', 108, 64, lambda: g(worlds.warehouse_heap(lambda x, y, r, k: nug(x, y, r, k, W[t]['ore'])), -44, 60))
