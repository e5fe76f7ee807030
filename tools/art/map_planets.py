"""The four planets of the world map, centred on 0,0. Their mines stand on them as buttons, so the ground stays calm."""
import props, worlds
from shapes import *
from worlds import hexa, hl
from art_world import call, darker

RADIUS = 430

BODY = {
    'gold': ('#FFF0A0', '#FBB93F', '#C4563E'),
    'ice': ('#FFFFFF', '#B4DAF8', '#5468C0'),
    'fire': ('#B45A72', '#6E2E56', '#2E1240'),
    'dawn': ('#FFEAF2', '#F8A6C8', '#9A60C0'),
}
AIR = {'gold': '#FFE9A0', 'ice': '#BFF0FF', 'fire': '#FF9A6A', 'dawn': '#FFD0E8'}
# What grows along the rim: angle, plant of that world, size
RISE = {
    'gold': [(-166, 'a', 0.8), (-150, 'a', 1.05), (-136, 'c', 1), (-114, 'a', 0.9), (-104, 'b', 0.95), (-60, 'b', 0.8), (-36, 'a', 1.1), (-24, 'b', 0.85), (-10, 'a', 0.7), (172, 'c', 1)],
    'ice': [(-172, 'a', 0.7), (-160, 'a', 0.95), (-148, 'a', 0.75), (-122, 'b', 0.95), (-72, 'c', 1), (-52, 'a', 0.9), (-42, 'a', 1.1), (-20, 'b', 0.9), (-8, 'a', 0.7)],
    'fire': [(-168, 'b', 1), (-154, 'a', 0.9), (-142, 'c', 1.1), (-128, 'b', 1.1), (-44, 'a', 1), (-32, 'c', 1.2), (-20, 'b', 1), (-8, 'a', 0.75), (174, 'c', 1)],
    'dawn': [(-170, 'b', 0.8), (-156, 'a', 1.05), (-144, 'c', 1.1), (-118, 'b', 0.95), (-110, 'c', 1), (-70, 'a', 0.85), (-46, 'a', 1.1), (-34, 'b', 0.9), (-16, 'c', 1.1), (-6, 'a', 0.7)],
}


def rim(t):
    s = ''
    for angle, plant, size in RISE[t]:
        x, y = props.polar(0, 0, RADIUS - 6, angle)
        s += g(call('plant', t, '_' + plant), x, y, size, rot=angle + 90)
    for i, (angle, width) in enumerate(((-128, 58), (-84, 50), (-47, 56), (-3, 44), (158, 48), (36, 40), (128, 44))):
        x, y = props.polar(0, 0, RADIUS - 8, angle)
        s += g(props.rock(0, 0, width, 30, angle + 300, (BODY[t][1], darker(BODY[t][2], 0.85)), 5), x, y, rot=angle + 90)
    return s + {'gold': hives, 'ice': spires, 'fire': volcano, 'dawn': pavilion}[t]()


def on_rim(drawing, angle, size=1):
    x, y = props.polar(0, 0, RADIUS - 8, angle)
    return g(drawing, x, y, size, rot=angle + 90)


def hives():
    hive = ''.join(R(-w, y, 2 * w, 27, 13, G('#FFE88A', '#F0A030', '#C8643C', a=D), INK, 4) for w, y in ((50, -28), (44, -50), (34, -71), (20, -90)))
    return on_rim(hive + E(0, -12, 13, 14, G('#3A1E50', '#7A4050'), INK, 3.6) + hl('M-28 -62 Q-24 -74 -14 -80', 5), -72)


def spires():
    tall = ''.join(worlds.prism(x, 10, h, w, a, worlds.W['ice']['ore'], 4) for x, h, w, a in ((-34, 76, 30, -20), (34, 88, 32, 18), (0, 128, 40, 0)))
    return glow(*props.polar(0, 0, RADIUS + 40, -98), 110, '#BFF6FF', 0.6) + on_rim(tall, -98)


def volcano():
    cone = P('M-104 12 Q-56 -20 -34 -104 H34 Q56 -20 104 12Z', G('#9A5270', '#5A2450', '#34163E', a=D), INK, 5)
    cone += P('M-26 -100 Q-22 -66 -34 -44 Q-20 -34 -14 -12 Q-4 -30 -8 -52 L2 -100Z M10 -100 Q12 -72 26 -58 Q24 -40 36 -28 Q40 -50 30 -66 L28 -100Z', G('#FFF08A', '#FF8A3A', '#F0442E'))
    return glow(*props.polar(0, 0, RADIUS + 50, -100), 110, '#FF9A4A', 0.85) + on_rim(cone + E(0, -104, 35, 10, G('#FFF6B0', '#FF8A3A'), INK, 4.5), -100)


def pavilion():
    house = P('M-50 8 V-44 H50 V8Z', G('#FFF4F0', '#E8B0C8'), INK, 4.5) + P('M-16 8 V-20 Q0 -42 16 -20 V8Z', G('#4A2A6A', '#9A5A90'), INK, 4)
    house += P('M-66 -40 Q-36 -54 -26 -78 H26 Q36 -54 66 -40 Q0 -28 -66 -40Z', G('#B49AF0', '#6A4AC0', a=D), INK, 4.5) + C(0, -86, 9, '#FFD24A', INK, 4)
    return on_rim(house + hl('M-42 -50 Q-26 -60 -18 -72', 4.6), -90)


# ---------- ground ----------
def water(d, colours, foam, width=9):
    return P(d, G(*colours), foam, width)


def ripples(places, colour, o=0.7):
    return P(' '.join(f'M{x} {y} q{w/2} -12 {w} 0' for x, y, w in places), 'none', colour, 6, o)


def ground_gold():
    """Dunes, fields of comb and the turquoise river."""
    s = ''
    for y, k in ((-330, 1), (-190, 2), (150, 3), (290, 4)):
        s += P(f'M-460 {y+30} Q-250 {y-60} -20 {y+10} T460 {y-20} V{y+80} Q200 {y+20} 0 {y+74} T-460 {y+90}Z', '#FFE27A' if k % 2 else '#E88A3E', o=0.28)
    for x, y, n in ((-330, -80, 5), (300, 130, 6), (-60, 330, 5), (60, -340, 4)):
        for i in range(n):
            s += hexa(x + 38 * (i % 3) + 19 * (i // 3 % 2), y + 33 * (i // 3), 20, '#FFD24A', '#D9803A', 4, 0.55)
    s += water(
        'M-460 -96 Q-290 -176 -170 -118 T46 -156 Q156 -198 226 -140 T470 -90 V20 Q330 56 222 -6 T-24 28 Q-148 76 -258 22 T-470 34Z', ('#6CE8D6', '#1FA6B4'), '#FFF3C0'
    )
    s += ripples([(-340, -64, 62), (-150, -70, 60), (272, -74, 62), (92, -108, 54), (-246, -8, 48), (346, -20, 44)], '#D6FFF4')
    for x, y, a, b, i in ((-250, -270, 58, 24, 1), (278, -260, 48, 21, 3), (-300, 180, 46, 20, 5), (290, 300, 62, 24, 6)):
        s += P(blob(x, y, a, b, i), '#D9763E', o=0.5) + P(blob(x + 4, y + 7, a * 0.8, b * 0.6, i), '#B85A3A', o=0.4)
    return s


def ground_ice():
    """Snow fields, a frozen sea with floes, mountains far away."""
    s = ''
    for x, y, k in ((-290, -230, 1.1), (-220, -206, 0.8), (296, -150, 1), (-60, 372, 0.9), (330, 250, 0.9)):
        s += g(worlds.peak(0, 0, 130, 96, ('#8CB8EC', '#CFE9FC', '#6C8CD8')), x, y, k)
    s += water('M-470 10 Q-330 -60 -210 -14 T-20 -46 Q60 -120 190 -84 T470 -130 V60 Q330 92 230 50 T40 110 Q-60 176 -190 120 T-470 170Z', ('#A8F0FF', '#4A9CE6'), '#FFFFFF', 12)
    q = random.Random(5)
    for x, y, r in ((-340, 62, 44), (-220, 50, 34), (-120, 90, 38), (-60, 20, 28), (110, -20, 46), (210, -30, 30), (300, -10, 40), (390, -50, 34), (20, 60, 24)):
        n, turn = 6, q.uniform(0, 6)
        points = [(x + r * q.uniform(0.8, 1.1) * math.cos(turn + i * 6.283 / n), y + r * 0.5 * q.uniform(0.8, 1.1) * math.sin(turn + i * 6.283 / n)) for i in range(n)]
        d = 'M' + ' L'.join(f'{a:.0f} {b:.0f}' for a, b in points) + 'Z'
        s += g(P(d, '#3A78C8', o=0.5), 0, 7) + P(d, G('#FFFFFF', '#C8ECFF'), '#FFFFFF', 3)
    s += hl('M-300 230 L-240 262 L-250 300 M-240 262 L-180 256 M150 -300 L196 -262 L188 -226 M196 -262 L250 -268', 6, 0.75, '#8CC0F0')
    for x, y, a, b, i in ((-120, -330, 80, 22, 2), (160, 300, 90, 26, 4), (-290, 300, 60, 20, 6), (60, -210, 56, 16, 7)):
        s += P(blob(x, y, a, b, i), '#FFFFFF', o=0.7)
    return s


def ground_fire():
    """Basalt plates with lava between them."""
    s, w = '', ('#FFF08A', '#FF8A3A', '#E8382E')
    rivers = [
        'M-470 -110 Q-330 -40 -240 -96 Q-120 -160 -40 -70 Q40 10 150 -60 Q260 -130 470 -40',
        'M-40 -70 Q-90 40 -20 130 Q60 220 10 320 Q-10 390 30 470',
        'M150 -60 Q250 40 230 140 Q220 230 330 290 L420 330',
        'M-240 -96 Q-260 60 -340 140 L-440 190',
        'M-40 -70 Q-20 -190 60 -240 Q130 -300 110 -450',
    ]
    for width, colour, o in ((84, '#F0442E', 0.16), (56, '#3A1238', 0.9), (40, w[2], 1), (26, w[1], 1), (11, w[0], 0.9)):
        s += ''.join(P(d, 'none', colour, width * (1, 0.8, 0.55, 0.5, 0.7)[i], o) for i, d in enumerate(rivers))
    for x, y, r in ((-250, 260, 40), (280, -220, 34), (-170, -270, 30), (150, 350, 30), (-350, 30, 22)):
        s += glow(x, y, r * 2.2, '#FF8A3A', 0.5) + P(blob(x, y, r * 1.5, r * 0.8, int(r)), '#3A1238') + P(blob(x, y + 2, r, r * 0.46, int(r)), G('#FFE27A', '#F0502E'))
    for x, y, a, b, i in ((-300, -200, 56, 22, 1), (330, 90, 46, 20, 2), (-100, 240, 48, 18, 3), (320, 200, 30, 14, 4)):
        s += P(blob(x, y, a, b, i), '#B05A74', o=0.4)
    return s


def ground_dawn():
    """Meadows between two quiet lakes, mist in the valleys."""
    s = ''
    meadow = G('#D8F6A0', '#74CFA0')
    for d in (
        'M-470 -250 Q-330 -330 -210 -270 Q-90 -230 -110 -150 Q-170 -90 -290 -110 Q-380 -60 -470 -90Z',
        'M470 30 Q350 -50 240 0 Q150 50 190 130 Q250 200 330 180 Q420 230 470 190Z',
        'M-260 470 Q-300 340 -190 300 Q-70 250 30 310 Q90 370 60 470Z',
    ):
        s += P(d, meadow, '#F4FFD0', 9)
    for shore in (
        [(20, -300), (62, -352), (150, -356), (250, -318), (306, -246), (270, -190), (170, -178), (62, -206)],
        [(-382, 120), (-330, 90), (-236, 82), (-142, 94), (-96, 122), (-100, 154), (-146, 180), (-232, 194), (-330, 182), (-380, 154)],
    ):
        s += water(smooth(shore), ('#B8DCFF', '#6C80EA'), '#FFF4FA')
    s += ripples([(70, -280, 56), (180, -250, 60), (-320, 126, 56), (-215, 152, 60), (130, -330, 44)], '#F4F8FF', 0.8)
    for x, y, k in ((-330, -190, 1), (-210, -210, 1.2), (300, 80, 1.1), (390, 110, 0.9), (-120, 360, 1.1), (-20, 390, 1), (-390, -140, 0.8), (250, 150, 0.8)):
        s += g(''.join(C(8 * math.cos(a), 8 * math.sin(a), 6.4, '#FFFFFF') for a in (0, 1.26, 2.5, 3.8, 5)) + C(0, 0, 5, '#FFC04A'), x, y, k)
    for x, y, k in ((-20, -110, 1.5), (250, 300, 1.4), (-330, 280, 1.1)):
        s += props.cloud(x, y, k, 0.55, '#FFF4FA')
    return s


def planet(t):
    r, body = RADIUS, BODY[t]
    s = C(0, 0, r + 24, AIR[t], o=0.2) + rim(t)
    s += C(0, 0, r, G((0, body[0], 1), (0.5, body[1], 1), (1, body[2], 1), r=(0.32, 0.28, 0.8)), INK, 9)
    s += clipped(C(0, 0, r - 2), globals()['ground_' + t]())
    s += C(0, 0, r - 3, G((0, body[2], 0), (0.6, body[2], 0), (1, darker(body[2], 0.5), 0.72), r=(0.36, 0.32, 0.78))) + C(0, 0, r, 'none', INK, 9)
    return s + props.rimlight(0, 0, r - 18, '#FFFFFF', 13, 0.85)


if __name__ == '__main__':
    import sys

    s = R(0, 0, 2300, 2300, 0, '#3B2290')
    for i, t in enumerate(BODY):
        s += g(planet(t), 575 + 1150 * (i % 2), 600 + 1150 * (i // 2))
    open(sys.argv[1], 'w').write(svg(s, 2300, 2300))
