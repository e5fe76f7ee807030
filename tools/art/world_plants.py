"""Pieces of the five worlds: plants."""
from world_base import *
from world_ore import *
from world_sky import *


# ---------- plants, foot at 0,0: a tall, b middle, c small
def trunk(d, c, w=6):
    return P(d, 'none', INK, w + 7) + P(d, 'none', c, w)


def ball(x, y, r, c, dots=True, w=4):
    s = C(x, y, r, G(c[0], c[1], c[2], a=D), INK, w) + hl(
        f'M{x-r*.68:.1f} {y-r*.2:.1f} Q{x-r*.58:.1f} {y-r*.66:.1f} {x-r*.1:.1f} {y-r*.72:.1f}', max(2.5, r * 0.15), 0.75
    )
    if dots:
        for a, b, k in ((0.3, 0.25, 0.12), (-0.15, 0.5, 0.09), (0.45, -0.25, 0.08), (0.05, -0.1, 0.07)):
            s += C(x + a * r, y + b * r, k * r, c[2], o=0.5)
    return s


def plant_gold_a():
    """puffball tree with a wild comb"""
    s = (
        trunk('M-5 0 Q-2 -40 -10 -74 M0 -36 Q16 -46 24 -66', '#9A4E5A')
        + ball(26, -76, 21, ('#FFD98A', '#F7A23E', '#D9683A'))
        + ball(-12, -100, 36, ('#FFF09A', '#F7B23E', '#D9683A'))
    )
    s += (
        P('M27 -54 V-48', 'none', INK, 4)
        + S('M16 -48 Q27 -54 38 -48 Q42 -38 38 -30 Q27 -22 16 -30 Q12 -38 16 -48Z', G('#FFE06A', '#E8902A'), 3.2)
        + hl('M15 -41 H39 M16 -34 H38', 2.4, 0.6, '#A84812')
        + C(27, -34, 3.4, INK)
    )
    return s


def plant_gold_b():
    """sunpuff flower"""
    s = trunk('M0 0 Q-4 -24 0 -48', '#5AA06A', 5) + S('M-1 -16 Q-20 -30 -26 -14 Q-14 -6 -1 -12Z', G('#A8E07A', '#4FA060', a=D), 3.4)
    for i in range(9):
        s += g(S('M-6 -9 Q-9 -25 0 -28 Q9 -25 6 -9Z', G('#FFE66A', '#F59A26'), 3), 0, -58, rot=i * 40)
    return s + C(0, -58, 12, G('#C8643C', '#8E3A3E', a=D), INK, 3.2) + C(-4, -62, 2.4, '#FFD98A', o=0.8) + C(4, -56, 2, '#FFD98A', o=0.6)


def plant_gold_c():
    """amber reeds"""
    d = 'M-8 0 q-4 -14 -12 -20 M0 0 q-1 -18 2 -28 M8 0 q4 -14 13 -18'
    return (
        P(d, 'none', INK, 9)
        + P(d, 'none', '#F7B23E', 4)
        + E(-20, -22, 4.5, 7, '#FFE98A', INK, 3)
        + E(2, -30, 4.5, 7.5, '#FFE98A', INK, 3)
        + E(21, -20, 4.5, 7, '#FFE98A', INK, 3)
    )


def plant_ice_a():
    """frost pine: three skirts with snow"""
    s = trunk('M0 0 V-24', '#6A5AA8', 9)
    for y, w, h in ((-18, 43, 42), (-46, 34, 38), (-72, 24, 36)):
        s += S(
            f'M{-w} {y} Q{-w*.5} {y-h*.4} 0 {y-h} Q{w*.5} {y-h*.4} {w} {y} Q{w*.72} {y+9} {w*.5} {y+2} Q{w*.25} {y+10} 0 {y+3} Q{-w*.25} {y+10} {-w*.5} {y+2} Q{-w*.72} {y+9} {-w} {y}Z',
            G('#5CC8CC', '#2F7AB8', a=D),
        )
        s += P(
            f'M{-w*.7} {y-h*.28} Q{-w*.4} {y-h*.5} 0 {y-h+2} Q{w*.4} {y-h*.5} {w*.72} {y-h*.26} Q{w*.5} {y-h*.1} {w*.34} {y-h*.34} Q{w*.12} {y-h*.08} {-w*.1} {y-h*.34} Q{-w*.36} {y-h*.04} {-w*.7} {y-h*.28}Z',
            '#FFFFFF',
        )
    return s + C(0, -110, 6, '#fff', INK, 3)


def plant_ice_b():
    """curled frost fern"""
    d = 'M0 0 Q-12 -34 6 -52 Q26 -66 30 -46 Q30 -34 18 -36 Q12 -40 18 -45'
    s = P(d, 'none', INK, 12) + P(d, 'none', '#8EE4F4', 5.5) + hl('M-2 -14 Q-5 -34 10 -49', 2, 0.9)
    for x, y in ((-5, -24), (1, -40), (14, -55)):
        s += S(f'M{x-3} {y} L{x-16} {y-9} L{x-5} {y-10}Z', '#D8F8FF', 3)
    return s


def plant_ice_c():
    """snow berries"""
    d = 'M0 0 Q-4 -12 -12 -18 M0 0 Q4 -16 12 -22'
    return (
        P(d, 'none', INK, 8)
        + P(d, 'none', '#6A5AA8', 3.4)
        + ball(-13, -22, 8, ('#FFC0D0', '#F0527A', '#B0285C'), False, 3)
        + ball(13, -27, 9, ('#FFC0D0', '#F0527A', '#B0285C'), False, 3)
        + S('M-20 0 Q-12 -11 0 -8 Q12 -12 21 0Z', G('#fff', '#BFE2FA'), 3.2)
    )


def plant_fire_a():
    """coal tree that bears embers"""
    s = trunk('M0 0 Q4 -30 -6 -56 Q-14 -74 -26 -84 M-4 -50 Q12 -62 20 -88 M-14 -72 Q-12 -92 -2 -108', '#5E3050', 7) + hl(
        'M0 -10 Q3 -30 -5 -52', 2.4, 0.9, '#FF9A4A'
    )
    for x, y, r in ((-30, -92, 15), (22, -98, 18), (-2, -118, 16)):
        s += glow(x, y, r * 2.3, '#FF9A4A', 0.6) + S(
            f'M{x} {y+r} Q{x-r*1.2} {y+r*.7} {x-r} {y-r*.1} Q{x-r*.9} {y-r*.7} {x-r*.2} {y-r*1.7} Q{x} {y-r*.9} {x+r*.5} {y-r*1.1} Q{x+r*1.3} {y} {x+r*.8} {y+r*.6} Q{x+r*.4} {y+r} {x} {y+r}Z',
            G('#FFD24A', '#FF7A2E', '#D92E3A'),
        )
        s += P(f'M{x} {y+r*.7} Q{x-r*.7} {y+r*.3} {x-r*.2} {y-r*.5} Q{x} {y-r*.1} {x+r*.3} {y-r*.2} Q{x+r*.6} {y+r*.5} {x} {y+r*.7}Z', '#FFF3A0')
    return s


def plant_fire_b():
    """ember cactus"""
    s = S('M-13 0 Q-17 -46 0 -50 Q17 -46 13 0Z', G('#B84A5E', '#5E2448', a=D)) + S(
        'M12 -18 Q30 -18 28 -36 Q20 -42 17 -32 Q17 -28 11 -28Z', G('#B84A5E', '#5E2448', a=D), 3.6
    )
    s += hl('M-5 -6 V-40 M5 -6 V-42', 2.4, 0.8, '#FF9A4A') + hl('M-10 -16 Q-11 -36 -4 -43', 3, 0.5)
    return s + g(flame(0, 0, 18, 13, 0, W['fire']['ore'], 2.6), 0, -48)


def plant_fire_c():
    """glowing vent"""
    return (
        glow(0, -10, 26, '#FF9A4A', 0.6)
        + S('M-22 0 L-12 -15 L12 -15 L22 0Z', G('#8A4A62', '#4A2244', a=D), 3.4)
        + E(0, -15, 11, 4, '#FFD24A', INK, 3)
        + C(3, -28, 3.5, '#FFB04A')
        + C(-4, -38, 2.4, '#FFB04A', o=0.8)
    )


def plant_dawn_a():
    """blossom tree"""
    s = trunk('M0 0 Q-8 -28 2 -52 Q8 -66 0 -84 M0 -46 Q-16 -56 -26 -72', '#A8607E', 8)
    c = ('#FFE6F0', '#FF9CC4', '#D9588E')
    s += S(
        'M-46 -76 C-58 -92 -42 -108 -30 -102 C-30 -124 -2 -130 8 -114 C28 -124 46 -104 34 -90 C46 -74 26 -60 12 -68 C2 -56 -14 -58 -18 -66 C-30 -58 -44 -64 -46 -76Z',
        G(c[0], c[1], c[2], a=D),
        4.5,
    )
    for x, y in ((-22, -88), (6, -98), (20, -80), (-4, -76), (-34, -78)):
        s += ''.join(C(x + 4.4 * math.cos(k * 1.257), y + 4.4 * math.sin(k * 1.257), 3.6, '#FFF6FA') for k in range(5)) + C(x, y, 2.4, '#FFC04A')
    return s + hl('M-38 -92 Q-34 -100 -27 -99 M-24 -110 Q-16 -119 -6 -117', 4, 0.85)


def plant_dawn_b():
    """giant tulip"""
    s = trunk('M0 0 Q4 -20 0 -40', '#5CB87A', 5) + S('M1 -4 Q-22 -14 -22 -38 Q-4 -28 1 -8Z', G('#B4F08A', '#4FAE7A', a=D), 3.4)
    return (
        s
        + S(
            'M-16 -60 Q-18 -74 -14 -80 L-6 -70 L0 -84 L7 -70 L15 -80 Q18 -72 16 -58 Q12 -40 0 -40 Q-12 -40 -16 -60Z',
            G('#FFD08A', '#FF8A7A', '#E0508A', a=D),
        )
        + hl('M-10 -60 Q-11 -68 -10 -72', 3, 0.85)
    )


def plant_dawn_c():
    """daisies"""
    s = P('M-8 0 Q-10 -10 -10 -16 M8 0 Q10 -12 9 -22', 'none', INK, 8) + P('M-8 0 Q-10 -10 -10 -16 M8 0 Q10 -12 9 -22', 'none', '#5CB87A', 3.6)
    for x, y in ((-10, -20), (9, -27)):
        s += (
            C(x, y, 9.6, INK)
            + ''.join(C(x + 4.6 * math.cos(k * 1.257), y + 4.6 * math.sin(k * 1.257), 3.9, '#FFF6FA') for k in range(5))
            + C(x, y, 3.2, '#FFC04A')
        )
    return s


def shroom(h, w, cap, stem=('#E8E0FF', '#9A86D8'), spot='#8EF6E0', ow=4):
    s = glow(0, -h, w * 0.9, spot, 0.35) + S(
        f'M{-w*.13} 0 Q{-w*.05} {-h*.5} {-w*.1} {-h} H{w*.1} Q{w*.05} {-h*.5} {w*.14} 0Z', G(*stem, a=(0, 0, 1, 0)), ow
    )
    s += S(
        f'M{-w/2} {-h+2} Q{-w*.42} {-h-w*.5} 0 {-h-w*.54} Q{w*.42} {-h-w*.5} {w/2} {-h+2} Q{w*.3} {-h+w*.12} 0 {-h+w*.1} Q{-w*.3} {-h+w*.12} {-w/2} {-h+2}Z',
        G(*cap, a=D),
        ow,
    )
    for a, b, r in ((-0.22, -0.2, 0.07), (0.06, -0.34, 0.085), (0.26, -0.14, 0.06), (0.02, -0.12, 0.045)):
        s += glow(a * w, -h + b * w, r * w * 2.2, spot, 0.6) + E(a * w, -h + b * w, r * w, r * w * 0.8, spot)
    return s + hl(f'M{-w*.4} {-h-w*.12} Q{-w*.32} {-h-w*.38} {-w*.1} {-h-w*.44}', max(2.6, w * 0.06), 0.75)


def plant_dusk_a():
    return g(shroom(44, 36, ('#FF9AD8', '#C050B8', '#7A2E98')), 22, 0) + shroom(84, 68, ('#B08AFF', '#7A4AD8', '#46289A'))


def plant_dusk_b():
    """lantern fern"""
    d = 'M0 0 Q-6 -40 16 -58 Q32 -66 36 -50'
    s = P(d, 'none', INK, 11) + P(d, 'none', '#3AA8B8', 4.6) + P('M36 -50 V-44', 'none', INK, 3.4) + glow(36, -34, 30, '#8EF6E0', 0.7)
    return (
        s
        + S('M28 -42 H44 Q48 -32 42 -24 H30 Q24 -32 28 -42Z', G('#F0FFF8', '#6CE6D2'), 3.4)
        + S('M1 -20 Q-20 -26 -22 -40 Q-4 -38 2 -26Z', G('#6CE6D2', '#2488A8', a=D), 3.4)
    )


def plant_dusk_c():
    return g(shroom(16, 20, ('#8EF0FF', '#3AA0D8', '#2468A8'), ow=3.2), -9, 0) + g(shroom(24, 24, ('#FF9AD8', '#C050B8', '#7A2E98'), ow=3.2), 9, 0)
