"""Pieces of the windows and panels that belong to the mine itself."""
from shapes import *
from widgets import *
from props import rock
from world_base import W

# Of each world's next tier: its cave from top to bottom, the light in it, and the rocks of a slide.
NEXT = {
    'gold': ('#331440', '#6A3252', '#FFD36A', ('#D98A72', '#8A4258')),
    'ice': ('#24225E', '#48609E', '#CFEFFF', ('#B4D6F4', '#5C7AC4')),
    'fire': ('#260F30', '#56243C', '#FF9A4A', ('#86506A', '#42224A')),
    'dawn': ('#3A1E54', '#7C4A76', '#FFD0A0', ('#E2A6B6', '#8E5488')),
    'dusk': ('#1A1248', '#44347C', '#8EF6E0', ('#8672CA', '#42327E')),
}


def reward_disc():
    return glow(52, 52, 52, '#FFE27A', 0.8) + C(52, 52, 37, G('#FFFBEE', '#FFD98A'), INK, 4.5)


# ---------- the place of the next tier, 562 wide: a cave 150 high on a floor of its own ----------
def cave(t):
    top, bottom, light, _ = NEXT[t]
    x, y, w, h = 8, 4, 546, 154
    d = f'M{x} {y+h} L{x+6} {y+h*.42} Q{x+8} {y+h*.14} {x+w*.1} {y+12} Q{x+w*.22} {y+2} {x+w*.4} {y+8} T{x+w*.62} {y+3} '
    d += f'T{x+w*.9} {y+14} Q{x+w-6} {y+h*.2} {x+w-4} {y+h*.45} L{x+w} {y+h}Z'
    return P(d, G(top, bottom), INK, 5) + glow(281, 100, 150, light, 0.45)


def ledge(t):
    lit, shade, edge = W[t]['lip']
    n = 13
    d = 'M5 4 H557 V20 ' + ''.join(f'q{-276/n:.2f} {(22,30,18,26)[i%4]} {-552/n:.2f} 0 ' for i in range(n)) + 'Z'
    return P(d, G(lit, shade), INK, 4.5) + P('M10 9 H552', 'none', edge, 4, o=0.7)


def plan():
    """What is to be dug: an outline and a pick; the mine's ore lies before it."""
    s = f'<path d="M34 148 V62 Q34 30 66 30 H496 Q528 30 528 62 V148" fill="none" stroke="#FFE9A0" stroke-width="4.5" stroke-opacity=".7" stroke-linecap="round" stroke-dasharray="13 14"/>'
    s += g(pick(0, 0, 0, 1.4), 62, 122, 1, rot=-24)  # against the wall
    return s + spark(444, 88, 9) + spark(502, 76, 8)


def slide(t, x, y, k, n, seed):
    """Fallen rocks, foot at y."""
    heap = (
        (-150, -34, 48, 36), (150, -34, 50, 37), (-92, -42, 56, 44), (92, -42, 56, 44), (0, -46, 66, 50), (-118, -92, 42, 32),
        (112, -94, 46, 35), (-52, -104, 54, 42), (50, -106, 52, 40), (0, -146, 50, 34), (-88, -138, 32, 23), (88, -140, 34, 24),
    )  # fmt: skip
    return ''.join(rock(x + a * k, y + b * k, r * k, v * k, seed + i, NEXT[t][3]) for i, (a, b, r, v) in enumerate(heap[:n][::-1]))


def tape(x, y, w, rot):
    s = R(0, -9, w, 18, 4, '#FFC93E', INK, 3.6)
    return g(s + ''.join(P(f'M{i} 7 l9 -14 h11 l-9 14Z', INK, o=0.88) for i in range(8, int(w) - 20, 28)), x, y, rot=rot)


def blocked(t):
    s = slide(t, 160, 160, 0.7, 12, 11) + slide(t, 402, 160, 0.7, 12, 31) + slide(t, 280, 163, 0.82, 12, 51)
    return s + tape(28, 138, 508, -6) + tape(28, 88, 508, 6)


def sign():
    s = R(5, 9, 110, 58, 12, INK, o=0.35) + R(3, 3, 112, 58, 12, G('#F5B878', '#C8784A', '#A85240'), INK, 4.5) + R(8, 8, 102, 4, 2, '#FFE6B0', o=0.8)
    return s + C(17, 32, 3.6, INK) + C(101, 32, 3.6, INK)


def next_tier(add, t):
    """Its pieces in the colours of a world."""
    add(f'{t}/next_cave', 562, 164, lambda: cave(t))
    add(f'{t}/next_ledge', 562, 44, lambda: ledge(t))
    add(f'{t}/next_blocked', 562, 170, lambda: blocked(t))
    add(f'{t}/next_rubble', 330, 160, lambda: slide(t, 130, 154, 0.66, 12, 11) + slide(t, 190, 157, 0.56, 8, 71))


# ---------- over the mine ----------
def vacancy():
    """Somebody is wanted here."""
    body = 'M12 104 Q8 74 34 68 Q18 60 18 40 Q18 14 44 14 Q70 14 70 40 Q70 60 54 68 Q80 74 76 104Z'
    s = P(body, '#FFFFFF', o=0.28)
    s += f'<path d="{body}" fill="none" stroke="#FFF6D8" stroke-width="4" stroke-linejoin="round" stroke-dasharray="9 8"/>'
    return s + btn(22, 46, 44, 44, 'green', 15, lip=6, ow=4) + P('M34 65 H54 M44 55 V75', 'none', INK, 12) + P('M34 65 H54 M44 55 V75', 'none', '#fff', 6.5)


def pictures(add):
    add('floor/plan', 562, 164, plan)
    add('floor/sign', 120, 72, sign, [30, 0, 30, 0])
    add('hud/vacancy', 88, 110, vacancy)
    add('levelup/reward', 104, 104, reward_disc)
    add('levelup/gain', 50, 46, lambda: R(3, 3, 44, 40, 20, G('#8EE65A', '#36A845'), INK, 3.4), [23, 0, 23, 0])
