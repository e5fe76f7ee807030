"""Pieces of the five worlds: rooms."""
from world_base import *
from world_ore import *
from world_sky import *
from world_plants import *
from world_ground import *
from world_houses import *


# ---------- tier room: slot 255 high, floor at 155, shaft edge at x=188
# back wall 562x160 with one motif, kept low in contrast behind the figures; x from the shaft edge
def cave(t):
    c = W[t]['cave']
    return R(0, 0, 566, 158, 0, G(*c))


def lamplight(t):
    """cone under the lamp that hangs 90 px beside a prop's foot"""
    return P('M79 -94 L22 0 H158 L101 -94Z', G((0, W[t]['lamp'], 0.4), (1, W[t]['lamp'], 0.05))) + E(90, -6, 67, 5.5, W[t]['lamp'], o=0.22)


def back_gold():
    s = cave('gold')
    for x, y in ((120, 50), (141, 50), (130.5, 68), (300, 44), (321, 44), (310.5, 62), (331.5, 62)):
        s += hexa(x, y, 12, '#6E3350', '#8E4460', 3, 0.5)
    return s + P('M0 96 Q90 80 180 98 T380 90 V120 Q280 128 190 116 T0 122Z', '#C86C50', o=0.45)


def back_ice():
    s = cave('ice')
    for p, o in (((0, 0, 90, 0, 40, 158, 0, 158), 0.22), ((150, 0, 210, 0, 150, 158, 100, 158), 0.2), ((290, 0, 330, 0, 300, 158, 250, 158), 0.2)):
        s += P(poly(*zip(p[::2], p[1::2])), '#BFEAFA', o=o)
    return s


def back_fire():
    s = cave('fire')
    for i, x in enumerate(range(0, 380, 38)):
        s += P(
            poly(
                (x, 158),
                (x, 50 + (i * 37) % 34),
                (x + 10, 42 + (i * 37) % 34),
                (x + 27, 42 + (i * 37) % 34),
                (x + 37, 50 + (i * 37) % 34),
                (x + 37, 158),
            ),
            '#2E1238',
            o=0.38,
        )
    return s


def back_dawn():
    s = cave('dawn')
    for d, w in (
        ('M110 0 Q120 40 96 74 Q90 90 98 108', 9),
        ('M114 36 Q140 46 146 72', 6),
        ('M322 0 Q306 36 326 66 Q332 84 324 96', 9),
        ('M314 40 Q290 48 286 68', 6),
    ):
        s += P(d, 'none', '#7E446E', w, 0.6)
    return s + P('M0 158 Q60 122 130 140 Q220 116 300 140 Q340 128 390 158Z', '#8A5090', o=0.4)


def back_dusk():
    s = cave('dusk')
    for x, h, w in ((118, 56, 40), (300, 74, 52), (336, 42, 32)):
        s += shroom_far(x, 158, h, w, '#3A2874', '#4E3690', 0.75)
    return s + ''.join(C(x, y, 2, '#8EF6E0', o=0.6) for x, y in ((130, 42), (168, 64), (262, 48), (350, 60), (96, 72), (284, 34)))


# prop with its lamp, foot at 0,0, 150 high: what holds the roof up
def lantern(x, y, t, shape, c=TEAL):
    return glow(x, y + 16, 66, W[t]['lamp'], 0.8) + P(f'M{x} {y-10} V{y}', 'none', INK, 4) + shape + R(x - 12, y - 3, 24, 8, 4, c[0], INK, 3)


def beam(c, w=17):
    return S(f'M{-w/2} 0 V-142 H{w/2} V0Z', G(c[0], c[1], a=(0, 0, 1, 0)), 4) + hl(f'M{-w*.22} -12 V-128', 2.6, 0.7, c[2])


def prop_gold():
    c = W['gold']['wood']
    s = (
        S('M4 -112 L44 -134 L50 -126 L4 -96Z', G(*c[:2]), 3.6)
        + beam(c)
        + S('M-34 -144 H110 V-128 H-34Z', G(*c[:2]), 4)
        + hl('M-34 -139 H98', 2.6, 0.7, c[2])
        + S('M-10 -40 H10 V-30 H-10Z', G(*TEAL), 3)
    )
    return s + lantern(90, -116, 'gold', S('M81 -114 H99 L102 -96 Q90 -88 78 -96Z', G('#FFFFE0', '#FFC93A'), 3.4))


def prop_ice():
    """whale rib hung with an ice lamp"""
    s = (
        P('M0 0 Q-16 -70 4 -112 Q22 -142 106 -141', 'none', INK, 24)
        + P('M0 0 Q-16 -70 4 -112 Q22 -142 106 -141', 'none', '#C6DCF4', 16)
        + hl('M-6 -20 Q-14 -72 4 -108 Q20 -138 96 -144', 5, 0.9)
    )
    s += S('M-16 0 Q-14 -12 0 -11 Q14 -12 16 0Z', G('#fff', '#BFE2FA'), 3.4)
    return s + lantern(90, -116, 'ice', S(poly((80, -114), (100, -114), (103, -100), (90, -88), (77, -100)), G('#FFFFF0', '#FFE08A', '#8EE4F4'), 3.4))


def prop_fire():
    """iron girder with a fire basket"""
    c = W['fire']['wood']
    s = (
        beam(c, 19)
        + hl('M-6 -20 L6 -40 M6 -20 L-6 -40 M-6 -60 L6 -80 M6 -60 L-6 -80', 3, 0.7, '#2E1A48')
        + S('M-34 -144 H110 V-128 H-34Z', G(*c[:2]), 4)
        + rivets((-24, -136), (24, -136), (62, -136), (102, -136))
    )
    return (
        s
        + glow(90, -98, 68, '#FF8A3A', 0.85)
        + P('M80 -128 V-104 M100 -128 V-104', 'none', INK, 3)
        + g(flame(0, 0, 24, 20, 0, W['fire']['ore'], 3), 90, -99)
        + S('M75 -104 H105 L99 -89 H81Z', G('#8A7AA8', '#473868'), 3.4)
    )


def prop_dawn():
    """living root arch with a paper lantern"""
    s = (
        P('M0 0 Q10 -40 -2 -76 Q-8 -120 30 -137 L108 -141', 'none', INK, 23)
        + P('M0 0 Q10 -40 -2 -76 Q-8 -120 30 -137 L108 -141', 'none', '#B8708A', 15)
        + P('M-2 -76 Q-8 -120 -40 -142', 'none', INK, 17)
        + P('M-2 -74 Q-8 -120 -40 -142', 'none', '#B8708A', 9.5)
        + hl('M1 -14 Q6 -42 -5 -74 Q-8 -108 20 -130', 3.4, 0.7, '#F6C4C0')
    )
    s += leafs((8, -48, 1, 60), (-6, -60, 0.9, -70), (26, -132, 0.9, -20)) + flower(-4, -92, 8, '#FFF6FA')
    return s + lantern(
        90,
        -116,
        'dawn',
        S('M78 -112 Q74 -100 79 -90 H101 Q106 -100 102 -112Z', G('#FFFBE0', '#FFB48A'), 3.4) + hl('M90 -110 V-92', 2, 0.6, '#E0708A'),
        ('#FF94C8', '#C8407E'),
    )


def prop_dusk():
    """fallen-temple pillar, jar of fireflies"""
    s = (
        S('M-10 -14 V-128 H10 V-14Z', G('#B8B0F0', '#5A4CA8', a=(0, 0, 1, 0)), 4)
        + hl('M-3 -20 V-122 M4 -20 V-122', 2.4, 0.5, '#33246E')
        + S('M-16 0 V-14 H16 V0Z', G('#B8B0F0', '#6A5CB8'), 3.6)
        + S('M-34 -144 H110 V-128 H-34Z', G('#B8B0F0', '#6A5CB8'), 4)
        + hl('M-32 -139 H50', 2.6, 0.6)
    )
    s += P('M-6 -64 q6 -8 12 0 q-6 8 -12 0', 'none', '#8EF6E0', 2.6)
    return s + lantern(
        90,
        -116,
        'dusk',
        S('M79 -114 H101 Q107 -100 99 -88 H81 Q73 -100 79 -114Z', G('#E8FFF8', '#6CE6D2'), 3.4)
        + C(86, -102, 2.4, '#FFFBD0')
        + C(95, -98, 2, '#FFFBD0')
        + C(90, -93, 1.8, '#FFFBD0'),
    )


# rock face 180x155 (right end of the room), ore on it; foot of the face at y=155, open to the right
def lode(t, x, y, k, rot=0):
    return g(globals()['ore_' + t](W[t]['ore']), x, y, k, rot=rot)


def rock_gold():
    s = S('M200 2 L46 2 Q20 12 26 38 Q4 50 8 80 Q-10 98 0 122 Q-10 140 -4 160 L200 160Z', G(*W['gold']['rock'], a=D), 5)
    for i, (x, y) in enumerate(
        ((108, 30), (133.5, 30), (159, 30), (95, 52), (120.5, 52), (146, 52), (171.5, 52), (133.5, 74), (159, 74), (171.5, 96))
    ):
        s += hexa(x, y, 14.4, G('#FFE06A', '#E8902A') if i in (1, 4, 5, 8) else '#8E4450', '#F7BC78', 3, 0.95)
    s += hl('M32 36 Q36 18 54 12 M14 78 Q16 62 30 54 M6 116 Q8 102 16 94', 5, 0.8, '#FFE6B4') + hl(
        'M30 84 Q56 96 84 84 M44 48 Q62 56 78 46', 4, 0.55, '#7A3450'
    )
    return (
        s
        + lode('gold', 62, 156, 1.05)
        + S('M8 162 Q14 144 34 150 Q60 138 84 148 Q108 142 114 162Z', G('#F2A066', '#A84E50'), 3.5)
        + lode('gold', 136, 152, 0.6, 6)
        + spark(50, 84, 10)
    )


def rock_ice():
    s = S(
        poly((200, 2), (58, 2), (34, 30), (40, 52), (12, 70), (16, 104), (-6, 126), (-2, 160), (200, 160)), G('#E6FAFF', '#96C4EE', '#5068B8', a=D), 5
    )
    for p, c, o in (
        ((58, 2, 110, 2, 84, 40, 40, 52, 34, 30), '#fff', 0.6),
        ((84, 40, 110, 2, 160, 2, 150, 54, 110, 70), '#B8E2F8', 0.9),
        ((40, 52, 84, 40, 110, 70, 70, 96, 12, 70), '#D8F4FF', 0.8),
        ((150, 54, 200, 40, 200, 110, 160, 104, 110, 70), '#7CA8E0', 0.8),
        ((12, 70, 70, 96, 60, 130, 16, 104), '#A8D4F4', 0.9),
        ((110, 70, 160, 104, 140, 160, 84, 160, 70, 96), '#6C94D8', 0.7),
    ):
        s += P(poly(*zip(p[::2], p[1::2])), c, o=o)
    s += hl('M60 8 L40 30 L44 48 M20 72 L22 98 M2 128 L4 146', 4.5, 0.95) + S(
        'M200 2 H52 Q56 16 68 12 L73 30 L80 12 Q96 18 108 10 L114 24 L120 10 Q150 18 200 8Z', '#FFFFFF', 3.4
    )
    return (
        s
        + lode('ice', 64, 156, 1.02)
        + S('M14 162 Q22 146 42 151 Q64 142 86 150 Q106 146 114 162Z', G('#FFFFFF', '#BFE2FA'), 3.5)
        + lode('ice', 130, 112, 0.58, 10)
        + spark(92, 88, 9)
        + spark(136, 44, 7)
    )


def rock_fire():
    s = glow(60, 100, 90, '#FF8A3A', 0.6)
    for x, y, w in ((160, -6, 46), (124, 4, 40), (88, 14, 38), (56, 38, 36), (28, 70, 32), (0, 106, 32)):
        s += (
            S(
                poly((x, 166), (x, y + 8), (x + w * 0.28, y), (x + w * 0.74, y), (x + w, y + 8), (x + w, 166)),
                G('#9A5C76', '#4A264E', a=(0, 0, 0.4, 1)),
                4.2,
            )
            + P(poly((x + w * 0.66, 166), (x + w * 0.66, y + 14), (x + w, y + 8), (x + w, 166)), '#2A1030', o=0.45)
            + P(
                poly((x + 2, y + 8), (x + w * 0.28, y + 1), (x + w * 0.74, y + 1), (x + w - 2, y + 8), (x + w * 0.66, y + 14), (x + w * 0.3, y + 14)),
                '#D88A90',
            )
        )
    for d in ('M104 46 L98 66 L108 82 L100 104', 'M142 34 L150 56 L140 76', 'M178 60 L170 84 L182 104 L174 130'):
        s += P(d, 'none', '#E8402E', 7) + P(d, 'none', '#FFD24A', 3)
    return (
        s
        + lode('fire', 60, 158, 1.05)
        + S(poly((10, 164), (16, 150), (40, 148), (52, 153), (84, 148), (108, 152), (112, 164)), G('#A8687E', '#542A4C'), 3.5)
        + lode('fire', 132, 158, 0.6, 4)
        + spark(62, 80, 9, '#FFF3C0')
    )


def rock_dawn():
    s = P('M200 0 H60 L0 160 H200Z', '#8A4C80')
    for x, y, rx, ry, k in (
        (168, 24, 52, 34, 2),
        (98, 30, 54, 32, 4),
        (140, 78, 58, 38, 7),
        (52, 78, 44, 32, 1),
        (172, 132, 46, 38, 5),
        (96, 128, 56, 38, 9),
        (26, 132, 34, 34, 3),
    ):
        s += S(blob(x, y, rx, ry, k, v=0.06), G('#FFDCD8', '#D890A8', '#8E4E88', a=D), 4.2) + hl(
            f'M{x-rx*.66:.0f} {y-ry*.14:.0f} Q{x-rx*.52:.0f} {y-ry*.62:.0f} {x-rx*.08:.0f} {y-ry*.7:.0f}', 4.5, 0.8
        )
    for x, y, w in ((98, 2, 40), (52, 50, 26), (146, 44, 34)):
        s += S(
            f'M{x-w} {y+8} Q{x-w*.7} {y-8} {x} {y-7} Q{x+w*.7} {y-8} {x+w} {y+8} Q{x+w*.7} {y+18} {x+w*.44} {y+8} Q{x+w*.16} {y+20} {x-w*.1} {y+8} Q{x-w*.4} {y+18} {x-w*.62} {y+8} Q{x-w*.84} {y+14} {x-w} {y+8}Z',
            G('#C4F08A', '#5CB87A'),
            3.4,
        )
    return (
        s
        + flower(158, 38, 8)
        + flower(66, 46, 6.5, '#FFF0A0', '#F0946A')
        + lode('dawn', 60, 154, 1.04)
        + S('M12 162 Q20 146 40 151 Q60 142 82 150 Q104 146 110 162Z', G('#C4F08A', '#4FAE7A'), 3.5)
        + lode('dawn', 128, 112, 0.58, 4)
        + spark(62, 78, 9)
    )


def rock_dusk():
    s = S('M200 2 H52 Q58 28 30 40 Q44 62 16 76 Q26 100 2 112 Q10 140 -8 160 H200Z', G('#A48CE4', '#5E48A4', '#2A1C5C', a=D), 5)
    for d in ('M60 10 Q110 30 94 70 Q84 110 120 158', 'M104 4 Q150 36 132 84 Q126 120 158 158', 'M36 44 Q66 62 52 92 Q46 110 60 130'):
        s += hl(d, 7, 0.35, '#33246E')
    s += hl('M60 12 Q62 32 40 42 M28 72 Q34 64 26 80 M12 110 Q16 104 12 122', 4.5, 0.75, '#D8CCFF')
    p = ((92, 34), (124, 52), (152, 36), (176, 60), (150, 86))
    s += L(p, '#8EF6E0', 2.4, 0.75) + ''.join(glow(a, b, 15, '#8EF6E0', 0.7) + spark(a, b, 8, '#E8FFF8') for a, b in p)
    return (
        s
        + lode('dusk', 60, 156, 1.05)
        + S('M10 162 Q18 146 38 151 Q60 142 84 150 Q106 146 112 162Z', G('#8A74CC', '#3C2A78'), 3.5)
        + lode('dusk', 136, 154, 0.6, 4)
    )


# roof trim 562 wide, its line at y=4
def trim(t, x0=0, x1=570):
    q = rng(11)
    x = x0 + 4
    c = W[t]['rock']
    s = R(x0 - 4, -10, x1 - x0 + 4, 20, 0, c[2], INK, 4)
    while x < x1:
        w = q.choice((24, 32, 42, 54))
        y = 2 + q.uniform(-3, 3)
        if t == 'ice':
            s += S(
                poly(
                    (x - w * 0.5, y + 12),
                    (x - w * 0.6, y - 8),
                    (x - w * 0.1, y - 15),
                    (x + w * 0.7, y - 10),
                    (x + w * 0.9, y + 10),
                    (x + w * 0.2, y + 16),
                ),
                G('#C4E8FA', '#6A94D8', a=D),
            ) + hl(f'M{x-w*.42:.0f} {y-5:.0f} L{x:.0f} {y-10:.0f}', 3.4, 0.9)
        elif t == 'fire':
            s += S(
                poly(
                    (x - w * 0.6, y - 12),
                    (x + w * 0.85, y - 12),
                    (x + w * 0.85, y + 10),
                    (x + w * 0.62, y + 16),
                    (x - w * 0.4, y + 16),
                    (x - w * 0.6, y + 9),
                ),
                G('#96586E', '#4A264E', a=D),
            ) + hl(f'M{x-w*.42:.0f} {y-6:.0f} H{x+w*.2:.0f}', 3, 0.6, '#E89AA0')
        else:
            a, b = {'gold': ('#B25C50', '#5E2A50'), 'dawn': ('#D890A8', '#7E4480'), 'dusk': ('#7A64C0', '#32246C')}[t]
            s += S(blob(x + w * 0.2, y, w, q.uniform(13, 18), int(x)), G(a, b, a=D)) + hl(
                f'M{x-w*.4:.0f} {y-3:.0f} Q{x-w*.2:.0f} {y-10:.0f} {x+w*.2:.0f} {y-11:.0f}', 3.4, 0.55, '#FFE6D8'
            )
        x += w * 1.42
    return s


def hang(t, xs):
    s = ''
    for x, h in xs:
        if t == 'gold':
            s += S(f'M{x-9} 6 Q{x-5} 12 {x-4} {h} Q{x} {h+9} {x+4} {h} Q{x+5} 12 {x+10} 6Z', G('#FFE98A', '#F59E26'), 3.2)
        elif t == 'ice':
            s += S(f'M{x-8} 8 L{x} {h+8} L{x+8} 8Z', G('#FFFFFF', '#8CD0F6'), 3.2)
        elif t == 'fire':
            s += ''.join(E(x, 12 + k * 10, 4, 6, 'none', INK, 6) + E(x, 12 + k * 10, 4, 6, 'none', '#B8A8D8', 2.4) for k in range(max(1, h // 10)))
        elif t == 'dawn':
            s += (
                P(f'M{x} 6 Q{x+5} {h*.6} {x-1} {h}', 'none', INK, 7)
                + P(f'M{x} 6 Q{x+5} {h*.6} {x-1} {h}', 'none', '#5CB87A', 3)
                + leafs((x + 2, h * 0.6, 0.7, 100), (x + 1, h * 0.8, 0.7, -100))
                + C(x - 1, h + 2, 4.6, '#FFB4D4', INK, 2.6)
            )
        else:
            s += (
                P(f'M{x} 6 V{h}', 'none', INK, 4.4)
                + P(f'M{x} 6 V{h}', 'none', '#6CE6D2', 1.8)
                + glow(x, h + 3, 16, '#8EF6E0', 0.7)
                + C(x, h + 3, 4.6, '#E8FFF8', INK, 2.6)
            )
    return s


# floor: walking ledge, line at y=0; slab below it is plain soil
def ledge(t, d):
    c = W[t]['lip']
    return S(d, G(*c[:2]), 4.5) + hl('M-4 3 H566', 4, 0.75, c[2])


def wavy(h, n, k=0):
    w = 574 / n
    return f'M-4 -4 H570 V{h} ' + ''.join(f'q{-w/2:.1f} {(9,14,6,12)[(i+k)%4]} {-w:.1f} 0 ' for i in range(n)) + 'Z'


def floor_gold():
    return ledge('gold', wavy(17, 12))


def floor_ice():
    return ledge(
        'ice', 'M-4 -4 H570 V16 ' + ''.join(f'l-14 {(8,14,6,18)[i%4]} l-8 {-(8,14,6,18)[i%4]} h-{(26,18)[i%2]} ' for i in range(13)) + 'H-4Z'
    )


def floor_fire():
    return ledge('fire', 'M-4 -4 H570 V18 ' + ''.join(f'l-5 {(5,9,3)[i%3]} h-34 l-5 {-(5,9,3)[i%3]} ' for i in range(13)) + 'H-4Z')


def floor_dawn():
    return ledge('dawn', wavy(15, 17, 1))


def floor_dusk():
    return ledge('dusk', wavy(15, 14, 2))
