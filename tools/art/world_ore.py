"""Pieces of the five worlds: ore."""
from world_base import *


# ---------- ore: one crystal kind per world, foot at 0,0, about 70 high
def ore_gold(c):
    s = crystal(-20, -2, 40, 20, -28, c) + crystal(22, -1, 42, 21, 24, c) + crystal(0, 0, 64, 29, -3, c)
    return s + nug(-30, -2, 8, 7, c) + nug(33, 0, 7, 9, c)


def prism(x, y, h, w, rot, c, ow=3):
    """long six-sided ice column with a slanted head"""
    d = poly((-w / 2, 0), (-w / 2, -h * 0.8), (-w * 0.12, -h), (w / 2, -h * 0.84), (w / 2, 0))
    s = (
        S(d, c[1], ow)
        + P(poly((-w / 2, 0), (-w / 2, -h * 0.8), (-w * 0.16, -h * 0.74), (-w * 0.16, 0)), G(c[0], c[1]))
        + P(poly((w * 0.2, 0), (w * 0.2, -h * 0.72), (w / 2, -h * 0.84), (w / 2, 0)), G(c[2], c[3]), o=0.85)
    )
    s += P(poly((-w / 2, -h * 0.8), (-w * 0.12, -h), (w / 2, -h * 0.84), (w * 0.2, -h * 0.72), (-w * 0.16, -h * 0.74)), c[0], o=0.95) + P(
        d, 'none', INK, ow
    )
    return g(s + hl(f'M{-w*.33} {-h*.64} V{-h*.3}', max(1.6, w * 0.1), 0.95), x, y, rot=rot)


def ore_ice(c):
    return (
        prism(-12, 0, 50, 17, -24, c)
        + prism(18, 0, 44, 16, 26, c)
        + prism(3, 0, 72, 20, 2, c)
        + prism(-27, 1, 25, 12, -44, c)
        + prism(32, 1, 23, 11, 44, c)
    )


def flame(x, y, h, w, rot, c, ow=3):
    """ember crystal: a faceted tongue with a glowing heart"""
    d = f'M0 0 L{-w*.5} {-h*.3} L{-w*.34} {-h*.66} L{w*.14} {-h} L{w*.14} {-h*.72} L{w*.5} {-h*.46} L{w*.4} {-h*.12}Z'
    s = (
        S(d, c[2], ow)
        + P(f'M0 0 L{-w*.5} {-h*.3} L{-w*.34} {-h*.66} L{w*.14} {-h} L{-w*.04} {-h*.5}Z', G(c[1], c[2]))
        + P(f'M0 0 L{w*.4} {-h*.12} L{w*.5} {-h*.46} L{w*.14} {-h*.72} L{w*.1} {-h*.4}Z', c[3], o=0.55)
    )
    s += P(f'M0 {-h*.04} L{-w*.2} {-h*.3} L{w*.0} {-h*.6} L{w*.18} {-h*.28}Z', G(c[0], '#FFD24A')) + P(d, 'none', INK, ow)
    return g(s + hl(f'M{-w*.34} {-h*.34} L{-w*.22} {-h*.6}', max(1.6, w * 0.07), 0.85), x, y, rot=rot)


def ore_fire(c):
    return g(glow(0, 0, 51, '#FF8A3A', 0.55), 0, -24, sy=0.66) + flame(-18, 0, 42, 25, -26, c) + flame(21, 0, 44, 26, 26, c) + flame(0, 1, 70, 35, -2, c)


def petal(x, y, h, w, rot, c, ow=3):
    d = f'M0 0 L{-w*.42} {-h*.3} L{-w*.46} {-h*.66} L0 {-h} L{w*.46} {-h*.66} L{w*.42} {-h*.3}Z'
    s = (
        S(d, c[1], ow)
        + P(f'M0 0 L{-w*.42} {-h*.3} L{-w*.46} {-h*.66} L0 {-h}Z', G(c[0], c[1]))
        + P(f'M0 0 L{w*.42} {-h*.3} L{w*.46} {-h*.66} L{w*.16} {-h*.56}Z', G(c[1], c[2]))
        + P(f'M0 0 L0 {-h} L{w*.16} {-h*.56}Z', c[1])
    )
    return g(s + P(d, 'none', INK, ow) + hl(f'M{-w*.28} {-h*.6} V{-h*.36}', max(1.6, w * 0.08), 0.95), x, y, rot=rot)


def ore_dawn(c):
    """crystal lotus"""
    s = (
        petal(-4, 0, 44, 22, -66, c)
        + petal(4, 0, 44, 22, 66, c)
        + petal(-3, 0, 54, 25, -36, c)
        + petal(3, 0, 54, 25, 36, c)
        + petal(0, 1, 62, 30, 0, c)
    )
    return s + C(0, -10, 6, G('#FFF6C8', '#FFC85A', a=D), INK, 2.6)


def shard_star(x, y, r, c, ow=3, rot=0):
    p = []
    for i in range(10):
        a = -math.pi / 2 + i * math.pi / 5
        q = r if i % 2 == 0 else r * 0.5
        p.append((q * math.cos(a), q * math.sin(a)))
    s = S(poly(*p), c[1], ow)
    for i in range(0, 10, 2):
        s += P(poly((0, 0), p[i], p[i - 1]), c[0] if i in (0, 8) else c[1]) + P(poly((0, 0), p[i], p[(i + 1) % 10]), c[2] if i in (2, 4, 6) else c[1])
    return g(s + P(poly(*p), 'none', INK, ow) + hl(f'M{-r*.3:.1f} {-r*.32:.1f} L{-r*.1:.1f} {-r*.62:.1f}', max(1.6, r * 0.1), 0.95), x, y, rot=rot)


def spire(x, y, h, w, rot, c, ow=3):
    d = poly((-w * 0.34, 0), (-w / 2, -h * 0.52), (0, -h), (w / 2, -h * 0.46), (w * 0.34, 0))
    s = (
        S(d, c[1], ow)
        + P(poly((-w * 0.34, 0), (-w / 2, -h * 0.52), (0, -h), (-w * 0.06, -h * 0.4), (-w * 0.04, 0)), G(c[0], c[1]))
        + P(poly((w * 0.12, 0), (w * 0.1, -h * 0.42), (0, -h), (w / 2, -h * 0.46), (w * 0.34, 0)), G(c[2], c[3]), o=0.9)
    )
    return g(s + P(d, 'none', INK, ow) + hl(f'M{-w*.26} {-h*.5} V{-h*.26}', max(1.6, w * 0.09), 0.9), x, y, rot=rot)


def ore_dusk(c):
    return (
        g(glow(0, 0, 51, c[1], 0.5), 0, -30, sy=0.78)
        + spire(-17, 0, 56, 20, -24, c)
        + spire(19, 0, 52, 20, 26, c)
        + spire(1, 0, 72, 22, 2, c)
        + shard_star(-2, -15, 21, c, rot=-8)
    )
