"""Scenery and small things shared by worlds, map and icons."""
from shapes import *


def cloud(x, y, s, o=0.9, c='#fff'):
    return g(
        P('M-60 10 C-78 10 -76 -14 -54 -14 C-52 -38 -16 -42 -6 -24 C10 -42 44 -32 42 -10 C64 -14 70 10 52 10Z', G((0, c, 1), (1, '#FFEFD0', 0.75))),
        x,
        y,
        s,
        o=o,
    )


def ringed(ball, r, band, groove, shade):
    """A far planet of radius r at 0,0 in its ring: one band, whose far half lies behind the planet."""

    def half(outer, inner, near):
        a, b, c, d = (k * r for k in (outer, 0.4 * outer - 0.27, inner, 0.4 * inner - 0.27))
        return f'M{-a:.1f} 0 A{a:.1f} {b:.1f} 0 0 {1-near} {a:.1f} 0 H{c:.1f} A{c:.1f} {d:.1f} 0 0 {near} {-c:.1f} 0Z'

    def ring(*halves):
        return ''.join(P(''.join(half(*edges, near) for near in halves), f) for edges, f in (((1.8, 1.36), G(*band, a=(0, 0, 1, 0))), ((1.59, 1.52), groove)))

    shadow = P(f'M{-0.94*r:.1f} {0.33*r:.1f} Q0 {0.89*r:.1f} {0.94*r:.1f} {0.33*r:.1f}Z', shade, o=0.3)
    return ring(0, 1) + ball + shadow + ring(1)


def puff_tree(x, y, s, c=('#FFE26A', '#F08E2E', '#B8482E'), trunk='#8A3F5A', seed=1):
    """alien puffball tree"""
    t = P('M-5 0 Q-2 -40 -10 -70 M0 -34 Q14 -44 20 -62', 'none', INK, 13) + P('M-5 0 Q-2 -40 -10 -70 M0 -34 Q14 -44 20 -62', 'none', trunk, 6.5)
    t += C(22, -70, 19, G(c[0], c[1], c[2], a=D), INK, 4)
    t += C(-12, -90, 33, G(c[0], c[1], c[2], a=D), INK, 4)
    t += (
        P('M-36 -94 Q-34 -112 -16 -116', 'none', '#fff', 5, o=0.75)
        + C(-2, -82, 4, c[2], o=0.45)
        + C(-18, -72, 3, c[2], o=0.45)
        + C(4, -96, 2.6, c[2], o=0.45)
        + C(26, -66, 2.4, c[2], o=0.45)
    )
    return g(t, x, y, s)


def rock(x, y, rx, ry, seed, c=('#C9705A', '#8E3F52'), w=4, hl=True):
    s = P(blob(x, y, rx, ry, seed), G(c[0], c[1], a=D), INK if w else None, w)
    if hl:
        s += P(
            f'M{x-rx*.6:.1f} {y-ry*.15:.1f} Q{x-rx*.45:.1f} {y-ry*.6:.1f} {x-rx*.02:.1f} {y-ry*.64:.1f}', 'none', '#FFD9A8', max(2, ry * 0.12), o=0.55
        )
    return s


def gear(x, y, r, f='#fff'):
    s = ''
    for k, (col, w) in enumerate(((INK, 8), (f, 0))):
        for a in range(0, 360, 45):
            s += g(R(-r * 0.2, -r * 1.08, r * 0.4, r * 0.6, r * 0.1, col, col, w or 1), x, y, rot=a)
        s += C(x, y, r * 0.76, col, col, w or 1)
    return s + C(x, y, r * 0.3, '#5441B4', INK, 3.5)


def polar(cx, cy, r, a):
    a = math.radians(a)
    return cx + r * math.cos(a), cy + r * math.sin(a)


def rimlight(cx, cy, r, c, w=9, o=0.8, a1=188, a2=262):
    x1, y1 = polar(cx, cy, r, a1)
    x2, y2 = polar(cx, cy, r, a2)
    return P(f'M{x1:.1f} {y1:.1f} A{r} {r} 0 0 1 {x2:.1f} {y2:.1f}', 'none', c, w, o)
