"""Large pictures behind the screens. Design size 750 x 1334; tall() adds what taller screens show above and below."""
from shapes import *
from widgets import *
from props import puff_tree
import people

MORE = 83  # px above and below the design screen
BESIDE = 125  # px beside it on the widest screens

LET = {
    'V': 'M0 0 H37 L53 74 L69 0 H106 L73 130 H33Z',
    'R': 'M0 0 H58 C92 0 104 20 104 43 C104 60 95 72 82 78 L108 130 H68 L47 86 H36 V130 H0Z M36 29 V58 H54 C64 58 68 51 68 43 C68 35 64 29 54 29Z',
    'N': 'M0 0 H34 L72 66 V0 H107 V130 H75 L35 62 V130 H0Z',
    'A': 'M35 0 H75 L110 130 H72 L68 110 H42 L38 130 H0Z M55 40 L63 82 H47Z',
    'K': 'M0 0 H36 V45 L66 0 H107 L67 62 L111 130 H69 L43 88 L36 97 V130 H0Z',
}


def title():
    """The game's name in cut gold letters on an arc, the O a ringed planet"""
    pos = [('V', -372, 24, -8), ('O', -196, -2, 0), ('R', -120, -8, -2), ('N', 4, -7, 2), ('A', 126, 4, 5), ('K', 248, 23, 9)]
    gold = G((0, '#FFFDE0', 1), (0.2, '#FFF07A', 1), (0.5, '#FFC93A', 1), (0.51, '#F59A1E', 1), (0.8, '#FFB82E', 1), (1, '#FFE27A', 1))
    at = lambda c, x, y, r, dy=0: f'<g transform="translate({x} {y-65+dy}) rotate({r} 53 65)">{c}</g>'
    s = ''
    for w, dy, col in ((40, 16, INK), (40, 4, INK), (40, 0, INK), (20, 12, '#8E2C4E'), (20, 8, '#B8441E'), (20, 4, '#D9661E')):
        for l, x, y, r in pos:
            s += at(P(LET[l], col, col, w), x, y, r, dy) if l != 'O' else C(x, y, 64 + w / 2, col) if dy == 0 else C(x, y + dy, 64 + w / 2, col)
    for l, x, y, r in pos:
        if l == 'O':
            continue
        d = LET[l]
        f = P(d, '#FFF3A8', '#FFF3A8', 13, 1, 'fill-rule="evenodd"') + P(d, gold, '#F9B83A', 4, 1, 'fill-rule="evenodd"')
        hi = {
            'V': 'M9 9 H26 M80 9 H94',
            'R': 'M9 118 V9 H54',
            'N': 'M9 118 V9 H26 M82 9 H96',
            'A': 'M44 9 H66 M34 46 L22 92',
            'K': 'M9 118 V9 H26 M72 9 H88',
        }[l]
        s += at(f + P(hi, 'none', '#fff', 6, 0.95), x, y, r)
    # the O
    x, y = -196, -2
    ring = lambda a, c, w: P(f'M-104 0 A104 27 0 0 {a} 104 0', 'none', c, w)
    s += g(ring(1, INK, 30) + ring(1, '#3FC4C4', 16), x, y, rot=-20)
    s += (
        C(x, y, 70, '#FFF3A8')
        + C(x, y, 65, G('#FFF6B0', '#FFC23A', '#EE7A2E', '#B83A4E', a=D))
        + E(x - 22, y - 26, 17, 11, '#E8762E', o=0.45)
        + E(x + 26, y + 30, 20, 12, '#8E2C4E', o=0.4)
        + E(x + 30, y - 26, 9, 6, '#C8502E', o=0.4)
        + P(f'M{x-50} {y-14} Q{x-42} {y-44} {x-12} {y-52}', 'none', '#fff', 8, 0.9)
    )
    s += g(ring(0, INK, 32) + ring(0, '#2AA6B4', 18) + P('M-101 5 A104 27 0 0 0 101 5', 'none', '#C9FFF4', 5, 0.9), x, y, rot=-20)
    return s


def critter():
    """burrow dweller of the first mine, awake"""
    s = E(-14, 33, 13, 6, G('#FFE98A', '#F59E26'), INK, 3.2) + E(20, 33, 13, 6, G('#FFE98A', '#F59E26'), INK, 3.2)
    s += P('M-33 22 C-46 -10 -20 -30 4 -28 C32 -26 48 -6 37 21 C30 34 -26 35 -33 22Z', G('#8FF0DC', '#2FA8B4', a=D), INK, 3.6) + P(
        'M-18 -26 L-14 -42 L-4 -29 M0 -29 L8 -44 L16 -26', G('#FFE98A', '#F59E26'), INK, 3.2
    )
    s += (
        E(12, 12, 21, 14, G('#C9FFEE', '#6FD6CC'), INK, 3)
        + E(1, -7, 5, 6.6, INK)
        + E(23, -7, 5, 6.6, INK)
        + C(3, -10, 2, '#fff')
        + C(25, -10, 2, '#fff')
        + E(13, 5, 5, 3.4, '#FF7E6B', INK, 2)
        + P('M4 14 Q13 22 22 13', 'none', INK, 3)
        + P('M-27 2 Q-24 -12 -10 -18', 'none', '#fff', 4, 0.8)
    )
    return s + nug(-24, 24, 13, 4, w=3) + E(-34, 22, 7, 6, '#5FD0C8', INK, 3) + E(-13, 27, 7, 6, '#5FD0C8', INK, 3)


def loading():
    """The hill with the mine's mouth, without crew and lettering. The land goes on to both sides, for wide screens."""
    s = R(-BESIDE, 0, 750 + 2 * BESIDE, 1334, 0, G('#1E1560', '#4C2C9E', '#B8509A', '#FF9A6A', '#FFD98A'))
    for x, y, r, c, o in ((120, 260, 300, '#3E7BE8', 0.4), (660, 420, 320, '#FF7AA8', 0.4)):
        s += glow(x, y, r, c, o)
    q = random.Random(9)
    for i in range(80):
        s += C(q.uniform(0, 750), q.uniform(0, 640), q.choice((1.2, 1.6, 2.6)), q.choice(('#fff', '#FFE9A0', '#BEEBFF')), o=q.uniform(0.4, 0.95))
    s += glow(375, 690, 560, '#FFE9A0', 0.8)
    for i in range(16):
        s += g(P('M0 0 L-84 -1350 H84Z', G((0, '#FFF3C0', 0.4), (0.4, '#FFE0A0', 0.13), (0.61, '#FFE0A0', 0), a=(0, 1, 0, 0))), 375, 760, rot=i * 22.5 + 4)
    for a, b, r in ((70, 120, 12), (690, 90, 14), (48, 420, 10), (704, 470, 12), (600, 420, 8), (150, 452, 8)):
        s += spark(a, b, r, '#FFF6CC', 0.95)
    s += glow(375, 250, 380, '#FFB0DC', 0.4)
    s += ''.join(C(x, y, w, '#fff', o=0.7) for x, y, w in ((-96, 84, 2), (-40, 236, 1.6), (-74, 402, 2.4), (800, 70, 1.6), (846, 262, 2.4), (782, 386, 2)))
    # far worlds and islands
    s += C(84, 520, 44, G('#E6F6FF', '#9CC8EE', '#6C7CD0', a=D)) + P('M54 508 Q62 486 84 482', 'none', '#fff', 5, 0.7)
    s += C(672, 600, 26, G('#FFC2E0', '#B06AD8', '#5A3AA0', a=D)) + P('M632 612 Q672 626 712 590', 'none', '#FFE0F0', 5, 0.9)
    for X, Y, S in ((640, 470, 0.9), (150, 640, 0.7)):
        s += g(
            P('M-58 0 Q-40 34 -14 40 Q-4 62 8 44 Q40 36 58 0Z', G('#C87A9A', '#7A4690'))
            + P('M-64 0 Q0 -24 64 0 Q40 12 20 6 Q0 18 -22 7 Q-44 14 -64 0Z', '#FFE9A0')
            + P('M-20 -8 V-30 M18 -8 V-22', 'none', '#8A4A6A', 5)
            + C(-20, -38, 16, G('#FFE98A', '#F28A58', a=D))
            + C(18, -28, 11, G('#FFC9A0', '#EE7478', a=D)),
            X,
            Y,
            S,
        )
    s += P('M-140 760 Q-70 730 -10 800 Q90 700 190 760 Q300 690 400 740 Q520 680 600 756 Q690 710 760 770 Q840 700 890 740 V1000 H-140Z', G('#E8829A', '#8A4690'), o=0.9)
    # the hill with the mine's mouth
    for a in (-1, 1):
        s += P(f'M{375+a*54} 676 L{375+a*16} 566', 'none', INK, 24) + P(f'M{375+a*54} 676 L{375+a*16} 566', 'none', '#FFC04A', 12)
    s += C(375, 556, 58, G('#8EF0E0', '#1C9CA8', a=D), INK, 6) + C(375, 556, 39, '#3A2270', INK, 4.5)
    for a in range(0, 180, 45):
        r = math.radians(a + 12)
        s += L([(375 - 39 * math.cos(r), 556 - 39 * math.sin(r)), (375 + 39 * math.cos(r), 556 + 39 * math.sin(r))], '#8EF0E0', 7)
    s += C(375, 556, 12, '#FFD24A', INK, 4) + P('M330 540 Q338 512 366 506', 'none', '#fff', 7, 0.9)
    for x, y, k, c in (
        (92, 842, 1.35, ('#FFF09A', '#F7B23E', '#D9683A')),
        (664, 836, 1.45, ('#FFC9A0', '#F07A5E', '#A83A5A')),
        (178, 770, 0.8, ('#FFC9A0', '#F07A5E', '#A83A5A')),
        (586, 762, 0.78, ('#FFF09A', '#F7B23E', '#D9683A')),
        (-84, 864, 0.95, ('#FFC9A0', '#F07A5E', '#A83A5A')),
        (838, 862, 0.95, ('#FFF09A', '#F7B23E', '#D9683A')),
    ):
        s += puff_tree(x, y, k, c)
    hill = 'M-140 1340 V830 L-60 868 L-10 900 L70 838 L120 780 L196 752 L236 690 L322 662 L432 660 L520 694 L556 752 L636 784 L676 842 L760 900 L820 868 L890 830 V1340Z'
    s += P(hill, G('#F2A066', '#B8545A', '#5A2658', a=(0.12, 0, 0.37, 1)))
    s += P(
        'M-10 900 L70 838 L120 780 L196 752 L236 690 L322 662 L432 660 L404 700 L300 716 L262 776 L170 806 L110 872 L-80 1130 L-140 1097Z', '#FFD08A', o=0.7
    ) + P('M520 694 L556 752 L636 784 L676 842 L760 900 L890 1097 L640 930 L560 820Z', '#4A2058', o=0.35)
    s += P('M128 784 L200 757 L240 697 L324 669 H420', 'none', '#FFF3C8', 6, 0.85) + P(hill, 'none', INK, 6)
    # mouth
    s += P('M196 1110 V800 H554 V1110Z', G('#2A1246', '#6A2E5E', '#C86A4A'), INK, 6) + glow(375, 980, 230, '#FFD25A', 0.95)
    for x, y, h, w, r in ((250, 1080, 104, 38, -14), (504, 1080, 112, 40, 14), (288, 1080, 74, 30, -4), (466, 1080, 76, 32, 4)):
        s += crystal(x, y, h, w, r, ow=4)
    for x in (206, 544):
        s += R(x - 19, 800, 38, 300, 7, G('#F0A860', '#A85240', a=(0, 0, 1, 0)), INK, 5.5) + P(f'M{x-9} 816 V1080', 'none', '#FFE0A0', 4.5, 0.65)
    s += (
        R(158, 768, 434, 40, 11, G('#F5B068', '#B05A44'), INK, 5.5)
        + P('M172 779 H578', 'none', '#FFE0A0', 4.5, 0.65)
        + C(206, 788, 6, INK)
        + C(544, 788, 6, INK)
    )
    # heap of gold under the crew
    s += P(
        'M-140 1150 Q-70 1100 -10 1130 Q120 1040 240 1072 Q375 1040 510 1070 Q640 1040 760 1128 Q830 1096 890 1150 V1340 H-140Z', G('#FFEC7A', '#F5B02E', '#B8562E', '#5A2658'), INK, 6
    ) + P('M20 1112 Q130 1058 236 1084', 'none', '#FFFDD0', 7, 0.85)
    for i, (x, y, r) in enumerate(((36, 1112, 26), (84, 1082, 22), (716, 1110, 27), (668, 1078, 21), (456, 1094, 19))):
        s += nug(x, y, r, i + 11, w=4.5)
    return s


def hall():
    s = R(0, 0, 750, 1334, 0, G('#6A4FC0', '#43309A', '#2E1F74'))
    # tall windows with night sky, curtains of light
    for x in (24, 275, 526):
        s += P(f'M{x} 700 V300 Q{x} 170 {x+100} 160 Q{x+200} 170 {x+200} 300 V700Z', G('#1E1656', '#5E3AA8', '#F08AB0'), '#2B1846', 5, 0.92)
        q = random.Random(x)
        for _ in range(12):
            s += C(x + q.uniform(20, 180), q.uniform(200, 520), q.choice((1.5, 2.2, 3)), '#FFF6CC', o=0.8)
        s += P(f'M{x+100} 162 V700 M{x+4} 400 H{x+196}', 'none', '#43309A', 12) + P(
            f'M{x-4} 700 V300 Q{x-4} 164 {x+100} 153 Q{x+204} 164 {x+204} 300 V700', 'none', '#9A86F0', 8, 0.55
        )
    s += C(573, 270, 26, G('#FFF3C4', '#FFC98E', a=D), o=0.9)
    for x in (0, 250, 501, 750):
        s += (
            R(x - 18, 120, 36, 640, 4, G('#9A86F0', '#5A48B8', a=(0, 0, 1, 0)), INK, 4.5)
            + P(f'M{x-8} 150 V740', 'none', '#D0C6FF', 4, 0.5)
            + R(x - 27, 118, 54, 30, 8, G('#FFE98A', '#E8963A'), INK, 4.5)
            + R(x - 27, 730, 54, 28, 8, G('#FFE98A', '#E8963A'), INK, 4.5)
        )
    # floor
    s += R(-8, 752, 766, 600, 0, G('#C98AD0', '#6A3A9A', '#3A1F78'), INK, 5)
    for i in range(-6, 7):
        s += P(f'M{375+i*64} 752 L{375+i*170} 1120', 'none', '#43206E', 3.5, 0.4)
    for y in (792, 852, 940):
        s += P(f'M0 {y} H750', 'none', '#43206E', 3.5, 0.4)
    s += P('M0 760 H750', 'none', '#FFE0FF', 4, 0.5)
    s += P('M272 782 H478 L640 1120 H110Z', G('#FF7A7A', '#B82850'), INK, 4.5) + P('M288 782 L142 1120 M462 782 L608 1120', 'none', '#FFD24A', 7)
    return s


def sleeper(x, y, k):
    """miner asleep in a hammock, whose ropes go round trunks 142 to both sides; y = ground"""
    w = 4 / k
    s = ''
    for rope in ('M-149 -87 L-135 -84 Q-106 -81 -84 -66 M-149 -80 L-135 -77', 'M149 -87 L135 -84 Q106 -81 84 -66 M149 -80 L135 -77'):
        s += P(rope, 'none', INK, w * 2.2) + P(rope, 'none', '#FFE9C6', w * 0.9)
    s += P('M-86 -68 Q0 -22 86 -68 Q60 -56 0 -50 Q-60 -56 -86 -68Z', '#8E2048', INK, w)  # far edge
    s += g(boot(0, 0), 62, -62, 1.15, rot=-78) + g(boot(0, 0), 48, -58, 1.15, rot=-70)
    s += (
        P('M-34 -62 C-22 -88 24 -90 58 -58 L40 -36 H-30Z', G('#8EF0E0', '#1C8CA0', a=D), INK, w)
        + P('M-16 -74 Q6 -84 28 -74', 'none', '#fff', w * 0.9, o=0.7)
        + P('M-6 -80 L-12 -50 M20 -80 L18 -48', 'none', '#14607E', w * 0.6, o=0.7)
    )
    head = (
        people.skull(people.TAN, w)
        + people.eyes(w, 'closed', '#8A5236')
        + people.nose(people.TAN, w, 1.1)
        + people.mouth(w, 'smile')
        + people.blush(0.6)
        + g(helmet(glowr=1), 0, -4, 1, rot=-3)
    )
    above_cloth = P('M-150 -200 H150 V-68 H86 Q0 32 -86 -68 H-150Z')
    s += clipped(above_cloth, g(g(head, 0, 62, 1), -48, -62, 0.98, rot=-44))  # lies on its back
    for i, c in enumerate(('#FF8A72', '#FFF1D0', '#FF8A72', '#FFF1D0', '#FF8A72', '#FFF1D0', '#FF8A72')):
        a, b = -86 + i * 172 / 7, -86 + (i + 1) * 172 / 7
        f = lambda t, d: -68 + d * (1 - (t / 86) ** 2)
        s += P(
            f'M{a:.1f} {f(a,20):.1f} Q{(a+b)/2:.1f} {f((a+b)/2,20)+.6:.1f} {b:.1f} {f(b,20):.1f} L{b:.1f} {f(b,50):.1f} Q{(a+b)/2:.1f} {f((a+b)/2,50)+.8:.1f} {a:.1f} {f(a,50):.1f}Z',
            c,
            c,
            0.8,
        )
    s += P('M-86 -68 Q0 -28 86 -68 Q0 32 -86 -68Z', 'none', INK, w) + P('M-66 -56 Q-40 -30 -10 -22', 'none', '#fff', w, o=0.5)
    return g(s, x, y, k)


def night(x0, x1, y0, y1):
    """arched window on the mine at night"""
    d = f'M{x0} {y1} V{y0+140} Q{x0} {y0} {x0+150} {y0} H{x1-150} Q{x1} {y0} {x1} {y0+140} V{y1}Z'
    m = (x0 + x1) / 2
    q = random.Random(4)
    s = P(d, INK, INK, 34, o=0.35) + P(d, '#B8562E', INK, 34) + P(d, G('#FFF08A', '#F59E26', '#B8562E', a=D), G('#FFE45C', '#FFC23A'), 0)
    s += P(d, 'none', '#F5A82E', 23) + P(f'M{x0-6} {y0+190} V{y0+140} Q{x0-6} {y0-6} {x0+150} {y0-6} H{m-30}', 'none', '#FFF6B0', 6, o=0.9)
    s += P(d, G('#1E1656', '#4A32A0', '#A852A8', '#FFAE7A'), INK, 5)
    for i in range(40):
        a, b = q.uniform(x0 + 20, x1 - 20), q.uniform(y0 + 14, y0 + 160)
        if min(a - x0, x1 - a) + (b - y0) > 110:
            s += C(a, b, q.choice((1.2, 1.7, 2.4)), q.choice(('#fff', '#FFE9A0', '#BEEBFF')), o=q.uniform(0.5, 1))
    s += glow(x1 - 124, y0 + 74, 90, '#FFF3C0', 0.8) + P(
        f'M{x1-112} {y0+38} a38 38 0 1 0 26 56 a32 32 0 0 1 -26 -56Z', G('#FFFBE0', '#FFD06A', a=D), INK, 4
    )
    s += P(
        f'M{x0+2.5} {y1} V{y1-96} Q{x0+80} {y1-140} {x0+170} {y1-104} Q{m+20} {y1-150} {x1-150} {y1-108} Q{x1-70} {y1-136} {x1-2.5} {y1-92} V{y1}Z',
        G('#9A56B0', '#5A2A7E'),
    )
    s += P(f'M{x0+2.5} {y1} V{y1-52} Q{m-90} {y1-72} {m} {y1-62} T{x1-2.5} {y1-56} V{y1}Z', G('#FFD45A', '#D9762E'), INK, 4) + P(
        f'M{x0+14} {y1-46} Q{m-90} {y1-64} {m-10} {y1-55}', 'none', '#FFFBC4', 4, o=0.8
    )
    return s


def digger(x, y, k=1, turn=0):
    """drill car of the clearing crew, faces left; ground at y"""
    s = E(8, 2, 88, 9, INK, o=0.35)
    # drill
    s += (
        P('M-48 -66 L-112 -38 L-48 -12 Q-40 -38 -48 -66Z', G('#F4FBFF', '#9AA8D4', '#6A76AC'), INK, 4)
        + P('M-62 -60 Q-54 -38 -62 -17 M-78 -53 Q-72 -38 -78 -25 M-94 -45 Q-90 -38 -94 -31', 'none', '#5A6698', 4)
        + P('M-56 -58 L-98 -41', 'none', '#fff', 3.4, o=0.9)
    )
    s += R(-54, -74, 16, 70, 7, G('#8EF0E0', '#1C9CA8'), INK, 4)
    # cabin and body
    s += P('M-8 -62 V-104 Q-8 -114 2 -114 H44 Q56 -114 60 -102 L68 -62Z', G('#BFF4FF', '#5AA8D8', a=D), INK, 4) + P(
        'M2 -72 L14 -104', 'none', '#fff', 5, o=0.7
    )
    s += g(mirrored_light(lambda: miner('ride', glowr=18)), 26, -38, 0.74, flip=True)
    s += P('M-42 -68 H72 Q92 -68 94 -48 V-20 Q94 -12 86 -12 H-42 Q-46 -40 -42 -68Z', G('#FFE870', '#FFB21F', '#D8701A', a=D), INK, 4.5) + P(
        'M-34 -60 H60', 'none', '#fff', 4.5, o=0.75
    )
    s += (
        P('M-14 -122 H58 Q68 -122 66 -112 H-18 Q-22 -122 -14 -122Z', G('#FF9A80', '#D93A58'), INK, 4)
        + C(22, -128, 8, G('#FFF9B0', '#FF9A2E'), INK, 3.6)
        + glow(22, -130, 26, '#FFE27A', 0.8)
    )
    s += (
        R(58, -90, 12, 24, 4, G('#9A8CC0', '#5A4A88'), INK, 3.6)
        + C(74, -106, 9, '#EDE6FA', o=0.8)
        + C(88, -122, 13, '#EDE6FA', o=0.6)
        + C(106, -142, 16, '#EDE6FA', o=0.4)
    )
    s += C(62, -40, 13, G('#FFFDF6', '#FFE3B4'), INK, 3.4) + nug(62, -40, 7, 4, w=2)
    s += R(-44, -28, 136, 34, 17, G('#6B5A8E', '#33224F'), INK, 4.5) + ''.join(
        C(a, -11, 10, G('#C9BCE8', '#6B5A8E', a=D), INK, 3.4) + C(a, -11, 3.4, '#FFD24A') for a in (-26, 4, 34, 64 + 10)
    )
    return g(s, x, y, k)


def office():
    """Night sky over a carpet of light, behind the super managers."""
    s = R(0, 0, 750, 1334, 0, G('#2A1A66', '#4A2E9E', '#7A46B8')) + glow(375, 300, 460, '#8A7BFF', 0.5) + g(rays(375, 250, 900, '#C9B8FF', 0.9, 16, 4), o=0.14)
    q = random.Random(5)
    return s + ''.join(
        C(q.uniform(0, 750), q.uniform(0, 1300), q.choice((1.2, 1.7, 2.4)), q.choice(('#fff', '#FFE9A0', '#BEEBFF')), o=q.uniform(0.3, 0.8))
        for _ in range(70)
    )


def space():
    """Where the planets hang."""
    s = R(0, 0, 750, 1334, 0, G('#1B1150', '#3B2290', '#7B3AA8', '#C4508E'))
    for x, y, r, c, o in (
        (120, 300, 300, '#3E7BE8', 0.45),
        (690, 560, 330, '#FF7AA8', 0.4),
        (80, 900, 320, '#8A5CFF', 0.45),
        (640, 1150, 300, '#FFB27A', 0.4),
        (400, 160, 240, '#29C4D8', 0.25),
    ):
        s += glow(x, y, r, c, o)
    s += P('M-20 520 Q160 420 330 330 T780 130 V250 Q560 330 380 430 T-20 640Z', '#fff', o=0.05)
    q = random.Random(11)
    s += ''.join(
        C(q.uniform(0, 750), q.uniform(0, 1330), q.choice((1, 1.4, 1.8, 2.6)), q.choice(('#fff', '#FFE9A0', '#BEEBFF')), o=q.uniform(0.4, 0.95))
        for _ in range(130)
    )
    return s + ''.join(
        spark(x, y, r, '#FFF6CC', 0.9) for x, y, r in ((60, 420, 9), (430, 170, 11), (706, 470, 8), (40, 1010, 9), (715, 1040, 12), (330, 400, 7))
    )


def study_sky():
    s = R(0, 0, 750, 1334, 0, G('#1B1150', '#37248E', '#7A3E9E', '#D9707E'))
    for x, y, r, c, o in ((120, 330, 280, '#3E7BE8', 0.4), (640, 560, 300, '#FF7AA8', 0.3), (380, 980, 420, '#FFB27A', 0.5)):
        s += glow(x, y, r, c, o)
    q = random.Random(9)
    return s + ''.join(
        C(q.uniform(0, 750), q.uniform(0, 1100), q.choice((1.2, 1.7, 2.5)), q.choice(('#fff', '#FFE9A0', '#BEEBFF')), o=q.uniform(0.35, 0.85))
        for _ in range(90)
    )


def tall_tree(x, y, s, c):
    """A puffball tree with room below its crown for a rope."""
    trunk = lambda colour, w: P('M-8 0 L-5 -46', 'none', colour, w)
    return g(E(-8, 3, 17, 4, INK, o=0.3) + trunk(INK, 13) + puff_tree(0, -46, 1, c) + trunk('#8A3F5A', 6.5), x, y, s)


def window_sleeper():
    """A miner asleep in his hammock before the mine at night; 520 x 330."""
    s = g(night(150, 600, 96, 400), -115, -74) + g(
        tall_tree(208, 352, 1.06, ('#FFC9A0', '#E0607A', '#7A2C68'))
        + tall_tree(554, 352, 1, ('#FFF09A', '#F0923E', '#A83A5A'))
        + sleeper(376, 362, 1.22),
        -115,
        -60,
    )
    for x, y, size in ((185, 150, 26), (167, 122, 34), (143, 88, 42)):
        s += T(x, y, 'z', size, '#E6F6FF')
    return s


def tall(draw, top, bottom):
    # a touch wider than the picture, whose last pixel would else let through what lies behind
    return lambda: R(-5, 0, 760, MORE + 1, 0, top) + g(draw(), -1, MORE, 752 / 750, sy=1) + R(-5, 1334 + MORE - 4, 760, MORE + 10, 0, bottom)


def wide(add, path, draw, top, bottom, scale=0.75):
    add(path, 750, 1334 + 2 * MORE, tall(draw, top, bottom), scale=scale)


def open_land(add):
    """The loading screen's picture keeps its size on every screen: wider ones show more of it."""
    _, top, bottom = BACKS['loading']
    width = 750 + 2 * BESIDE
    land = lambda: R(0, 0, width, MORE + 1, 0, top) + g(loading(), BESIDE, MORE) + R(0, 1334 + MORE - 4, width, MORE + 10, 0, bottom)
    add('screens/loading', width, 1334 + 2 * MORE, land, scale=0.75)


def common_rocket():
    import art_common

    return art_common.rocket()


BACKS = {
    'loading': (loading, '#1E1560', '#5A2658'),
    'office': (office, '#2A1A66', '#7A46B8'),
    'space': (space, '#1B1150', '#C4508E'),
    'hall': (hall, '#6A4FC0', '#3A1F78'),
    'study': (study_sky, '#1B1150', '#D9707E'),
}


def pictures(add, which):
    if which == 'loading':
        open_land(add)
    elif which in BACKS:
        wide(add, f'screens/{which}', *BACKS[which])
    else:
        add('screens/title', 800, 280, lambda: g(title(), 408, 140), scale=1)
        add('screens/sleeper', 520, 330, window_sleeper)
