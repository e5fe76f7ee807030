"""Postcards of the places that expeditions go to. PLACES: by the number of the expedition; each draws a view 240 x 170."""
from shapes import *
from props import cloud, gear, puff_tree, rock

WIDTH, HEIGHT = 240, 170
OUT = 3  # outlines


def postcard(view):
    """Deckle-free, with a cream rim; 16 wider and 20 higher than the view."""
    s = R(3, 8, WIDTH + 10, HEIGHT + 10, 20, INK, o=0.35) + R(2, 2, WIDTH + 12, HEIGHT + 12, 20, G('#FFFDF6', '#FFE9C6'), INK, 4)
    s += clipped(R(8, 8, WIDTH, HEIGHT, 14), g(view(), 8, 8)) + R(8, 8, WIDTH, HEIGHT, 14, 'none', INK, 2.5, 0.75)
    return g(s, 3, 3, 250 / 256)  # a card lies askew: only within its picture do its edges stay smooth


def sky(*colours):
    return R(0, 0, WIDTH, HEIGHT, 0, G(*colours))


def land(y, *colours, bump=14, outline=OUT):
    """Ground from side to side, y high at the edges and bump higher in the middle."""
    return P(f'M-10 {y} Q120 {y-2*bump} 250 {y} V190 H-10Z', G(*colours), INK if outline else None, outline)


def line(d, colour, w):
    """A line with an outline."""
    return P(d, 'none', INK, w + 5.5) + P(d, 'none', colour, w)


def eyes(x, y, k=1, open=True):
    if open:
        return ''.join(E(x + i, y, 4 * k, 5.5 * k, INK) + C(x + i + 1.5 * k, y - 2 * k, 1.6 * k, '#fff') for i in (-8 * k, 8 * k))
    return P(f'M{x-14*k} {y} q{6*k} {6*k} {12*k} 0 M{x+3*k} {y} q{6*k} {6*k} {12*k} 0', 'none', INK, 3.2 * k)


def stars(seed, n, top=0, bottom=110):
    q = random.Random(seed)
    return ''.join(spark(q.uniform(8, 232), q.uniform(top + 8, bottom), q.uniform(2.5, 6), '#FFFBE0', 0.9) for _ in range(n))


def wave(x, y, w=26, colour='#fff', o=0.75):
    return P(f'M{x} {y} q{w/4} -6 {w/2} 0 t{w/2} 0', 'none', colour, 3, o)


# ---------- near ----------
def garden_gate():
    s = sky('#7FD4E8', '#FFF3C0') + glow(190, 40, 60, '#FFFBD0', 0.9) + cloud(50, 38, 0.5) + land(120, '#C4F08A', '#3FA868')
    s += P('M66 180 C96 164 122 152 119 136 C117 124 112 118 114 106 H126 C126 118 138 124 144 138 C150 154 142 168 136 180Z', '#F3DDA0', INK, OUT)
    s += P('M62 124 V74 Q62 18 120 18 Q178 18 178 74 V124 H154 V80 Q154 44 120 44 Q86 44 86 80 V124Z', G('#8BE070', '#2E8E5A', a=D), INK, 4)
    for x, y, c in ((74, 82, '#FF94C8'), (79, 53, '#FFE45C'), (104, 30, '#FF94C8'), (142, 31, '#FFFFFF'), (163, 56, '#FF94C8'), (166, 84, '#FFE45C')):
        s += C(x, y, 6, c, INK, 2) + C(x, y, 2, '#F59A1E')
    s += glow(120, 90, 34, '#FFF6B0', 0.9)
    wing = ''.join(P(f'M0 {y} L-36 {y+15}', 'none', INK, 8) + P(f'M0 {y} L-36 {y+15}', 'none', '#E6ECFA', 3) for y in (-23, -10))
    for x, h in ((0, 34), (-17, 37), (-34, 40)):  # both halves of the gate stand open towards us
        y = -x * 0.42
        wing += P(f'M{x-5} {y} V{y-h+7} L{x} {y-h} L{x+5} {y-h+7} V{y}Z', G('#FFFFFF', '#C9D6F4'), INK, 2.6)
    return s + g(wing, 84, 124) + g(wing, 156, 124, flip=True)


def puddle_coast():
    s = sky('#5AB4F0', '#C8F0FF', '#FFF0C8') + cloud(180, 34, 0.5) + R(0, 66, 240, 30, 0, G('#3FB4D8', '#7FE4E0')) + wave(30, 78) + wave(150, 84)
    s += land(100, '#FFE9B0', '#E8B06A', bump=4)
    for x, y, a, b in ((60, 116, 38, 10), (170, 112, 44, 11), (116, 146, 58, 15), (16, 152, 30, 9), (222, 150, 26, 8)):
        s += E(x, y, a, b, G('#A8F0FF', '#3A9CE0'), INK, OUT) + E(x - a * 0.3, y - b * 0.35, a * 0.36, b * 0.2, '#fff', o=0.8)
    s += P('M88 138 L148 134 L136 152 H98Z', G('#FFFFFF', '#D6DCF4'), INK, OUT) + P('M118 136 L116 104 L142 133Z', G('#FF9A80', '#EE4658'), INK, OUT)
    crab = E(196, 136, 12, 8, G('#FF9A80', '#E04848'), INK, 2.6) + eyes(196, 130, 0.45)
    return s + P('M184 132 l-9 -7 M208 132 l9 -7', 'none', INK, 4) + crab


def sleepy_hill():
    s = sky('#3A3A9E', '#8E7AE0', '#FFC4A8') + stars(2, 8, 0, 60) + C(44, 36, 17, G('#FFFBE0', '#FFD98A', a=D), INK, OUT) + land(140, '#4FB48A', '#27706E', bump=4)
    s += P('M20 180 C28 92 70 58 122 58 C176 58 214 92 222 180Z', G('#B4F08A', '#3FA868', a=D), INK, 4)
    s += eyes(122, 112, 1.5, open=False) + P('M112 134 Q122 142 132 134', 'none', INK, 3.6) + E(86, 128, 11, 6, '#FF94A8', o=0.6) + E(158, 128, 11, 6, '#FF94A8', o=0.6)
    s += P('M82 74 Q104 20 168 30 Q198 36 192 62 Q176 48 160 70 Q122 52 82 74Z', G('#9BC8FF', '#4660D8', a=D), INK, 4) + C(193, 66, 9, '#fff', INK, OUT)
    for x, y, k in ((196, 108, 1), (212, 92, 0.75), (224, 78, 0.55)):
        z = f'M{x-7*k} {y-7*k} H{x+7*k} L{x-7*k} {y+7*k} H{x+7*k}'
        s += P(z, 'none', INK, 7 * k + 2) + P(z, 'none', '#fff', 4 * k)
    return s


def biscuit(x, y, r):
    s = E(x, y + 5, r, r * 0.34, '#A8602E', INK, OUT) + E(x, y, r, r * 0.34, G('#F6C880', '#D98E44'), INK, OUT)
    return s + ''.join(E(x + a * r, y + b * r, r * 0.1, r * 0.055, '#6B2A40') for a, b in ((-0.55, 0.02), (-0.15, -0.15), (0.25, 0.1), (0.6, -0.06), (-0.1, 0.18)))


def biscuit_quarry():
    s = sky('#FFB98A', '#FFE9B0') + P('M-10 180 V52 H44 V84 H84 V120 H250 V180Z', G('#E8A868', '#A8602E'), INK, 4)
    s += ''.join(P(f'M-6 {y} H{x}', 'none', '#FFE0A8', 5, 0.8) for y, x in ((68, 40), (100, 80), (136, 246)))
    s += ''.join(biscuit(172, 128 - i * 13, 40 - (i % 2) * 3) for i in range(5)) + biscuit(106, 146, 26) + biscuit(106, 134, 25)
    s += E(40, 156, 50, 12, G('#FFFFFF', '#DCE4FA'), INK, OUT) + C(34, 152, 3, '#fff', INK, 1.6)
    pickaxe = P('M0 20 V-18', 'none', INK, 8) + P('M0 20 V-18', 'none', '#C98048', 4) + P('M-18 -12 Q0 -28 18 -12 Q0 -18 -18 -12Z', '#DCE6F6', INK, OUT)
    return s + g(pickaxe, 172, 58, rot=24)


def whisper_woods():
    s = sky('#1E3A6E', '#2E8A8E', '#A8E6B0') + glow(120, 100, 90, '#D6FFB0', 0.7) + land(140, '#2E8A6A', '#12405A', bump=3)
    for x, w, h in ((-2, 26, 0), (236, 28, 0), (66, 30, 1), (172, 34, 2)):
        s += P(f'M{x-w/2} 152 Q{x-w*.3} 90 {x-w*.45} -10 H{x+w*.45} Q{x+w*.3} 90 {x+w/2+4} 152Z', G('#7A6AB0', '#3A2E6E', a=D), INK, OUT)
        if h:
            s += eyes(x, 72, 0.75, open=h == 1) + (E(x, 90, 4, 5, INK) if h == 1 else P(f'M{x-6} 92 Q{x} 97 {x+6} 92', 'none', INK, 3))
    for x, y in ((104, 60), (128, 92), (96, 118), (144, 40), (120, 130), (206, 100), (30, 84)):
        s += glow(x, y, 13, '#F6FFA0', 1) + C(x, y, 2.6, '#FFFFE0')
    return s + P('M-10 -10 H250 V20 Q220 42 196 22 Q170 46 140 24 Q112 44 86 22 Q56 46 30 22 Q8 38 -10 24Z', G('#2E9A7A', '#1A5A6A'), INK, OUT)


def laundry_bay():
    s = sky('#5AB4F0', '#D6F6FF') + cloud(120, 26, 0.5) + R(0, 96, 240, 90, 0, G('#3FB4D8', '#1E6AA8')) + wave(60, 118) + wave(130, 136) + wave(20, 150)
    for x, lean in ((22, 6), (216, -6)):
        s += line(f'M{x} 150 Q{x+lean} 90 {x} 44', '#C98A58', 7)
        s += ''.join(g(P('M0 0 Q14 -18 34 -4 Q18 -4 0 0Z', '#4FBF7A', INK, 2.6), x, 44, rot=a, flip=f) for a, f in ((0, 0), (50, 0), (0, 1), (-50, 1), (-50, 0)))
    s += E(18, 158, 44, 14, G('#FFE9B0', '#E0A868'), INK, OUT) + E(222, 158, 44, 14, G('#FFE9B0', '#E0A868'), INK, OUT)
    s += P('M24 58 Q120 84 214 58', 'none', INK, 3)
    shirt = 'M-16 0 L-27 10 L-20 19 L-14 15 V38 H14 V15 L20 19 L27 10 L16 0 Q0 8 -16 0Z'
    sock = 'M-6 0 H6 V20 Q20 20 20 30 Q8 34 -6 30Z'
    for d, x, y, c in ((shirt, 76, 68, '#FF8A72'), (sock, 110, 73, '#FFD24A'), (sock, 132, 73, '#FFD24A'), (shirt, 170, 68, '#9C7AF0')):
        s += g(P(d, c, INK, OUT) + P('M-4 6 V20', 'none', '#fff', 3, 0.6), x, y)
    return s


def old_snail_road():
    s = sky('#FFC48A', '#FFF0C0') + land(128, '#C8E07A', '#5A9A5A', bump=8) + P('M-10 176 Q60 130 250 150 V172 Q100 150 40 190Z', '#E8D09A', INK, OUT)
    s += line('M50 82 L42 60', '#FFD0A8', 4) + line('M62 82 L70 58', '#FFD0A8', 4)
    s += ''.join(C(x, y, 6, '#fff', INK, 2.6) + C(x - 1, y, 2.6, INK) for x, y in ((41, 57), (71, 55)))
    body = 'M44 142 Q28 142 31 128 Q35 118 32 106 C28 84 42 74 56 75 C74 76 80 90 80 102 Q82 114 96 112 H186 Q200 114 224 134 Q230 142 220 142Z'
    s += P(body, G('#FFD0A8', '#E08A6A'), INK, 4) + P('M40 100 Q47 107 55 101', 'none', INK, 3) + E(66, 99, 5, 3.6, '#FF8A8A', o=0.6)
    s += C(142, 88, 52, G('#C99CF0', '#6A3AA8', a=D), INK, 4)
    spiral = 'M98 106 A46 46 0 0 1 172 56 A36 36 0 0 1 160 118 A26 26 0 0 1 122 86 A18 18 0 0 1 152 82'
    s += P(spiral, 'none', INK, 13) + P(spiral, 'none', '#F3DDA0', 8)
    house = R(-9, -12, 18, 14, 1, '#FFF6E0', INK, 2.6) + P('M-13 -11 L0 -24 L13 -11Z', '#EE4658', INK, 2.6) + R(-3, -7, 6, 9, 1, '#5A3A78')
    return s + g(house, 142, 38)


# ---------- far ----------
def petal_canyon():
    s = sky('#6E7BE0', '#F7A8C4', '#FFE9C4') + C(120, 58, 22, G('#FFFBE0', '#FFD08A')) + glow(120, 58, 56, '#FFF3C0', 0.8)
    s += P('M50 112 H190 V190 H50Z', G('#A8E48A', '#4FAE7A'), INK, OUT)
    left, right = ((118, 117), (126, 127), (119, 138), (96, 152), (90, 168), (98, 190)), ((160, 190), (138, 166), (130, 154), (142, 140), (141, 129), (125, 117))
    river = smooth(left, False) + ' L' + smooth(right, False)[1:]  # it winds to the horizon
    s += P(river, 'none', INK, 8) + P(river, G('#A8E8FF', '#4A90E0'), '#FFF0C8', 3)
    for side in (0, 1):
        wall = ''
        for x, y, w, h, c in ((-20, 180, 92, 170, ('#F7A8D0', '#B8508E')), (-24, 180, 74, 128, ('#FFC4E0', '#E0609A')), (-20, 184, 56, 84, ('#FFE0F0', '#F48AC0'))):
            wall += P(f'M{x} {y} V{y-h} C{x+w*.7} {y-h-8} {x+w*1.25} {y-h*.5} {x+w} {y}Z', G(*c, a=D), INK, OUT)
        s += g(wall, 240 if side else 0, 0, flip=bool(side))
    for x, y, a in ((104, 30, 20), (150, 84, 70), (96, 88, -30), (152, 42, 10)):
        s += g(P('M0 -8 Q9 0 0 8 Q-9 0 0 -8Z', '#FFC4E0', INK, 2), x, y, rot=a)
    return s


def singing_dunes():
    s = sky('#F0904A', '#FFD98A') + C(198, 36, 16, G('#FFFBE0', '#FFE07A'), INK, OUT) + P('M-10 110 Q70 40 150 110 T250 96 V180 H-10Z', G('#F6C06A', '#C87A3E'), INK, OUT)
    s += P('M-10 180 Q30 70 96 78 Q150 84 190 180Z', G('#FFE9A8', '#E09A4A', a=D), INK, 4) + P('M120 180 Q160 104 204 108 Q236 112 250 150 V180Z', G('#FFDD90', '#D08840', a=D), INK, 4)
    for x, y, k in ((92, 112, 1), (202, 134, 0.7)):
        s += eyes(x, y, k) + P(f'M{x-9*k} {y+14*k} H{x+9*k} Q{x+8*k} {y+32*k} {x} {y+32*k} Q{x-8*k} {y+32*k} {x-9*k} {y+14*k}Z', '#8E2C4E', INK, OUT)
    note = P('M0 0 V-24 L15 -28 V-5', 'none', INK, 4) + E(-4, 1, 6, 4.6, INK) + E(11, -4, 6, 4.6, INK)
    return s + g(note, 128, 58, 1.1, rot=-6) + g(note, 40, 52, 0.85, rot=10) + g(note, 160, 84, 0.7, rot=14)


def teapot(body, k, x, y):
    s = P('M-34 -4 C-52 -6 -50 -32 -30 -28', 'none', INK, 14) + P('M-34 -4 C-52 -6 -50 -32 -30 -28', 'none', body[1], 8)
    s += P('M26 -8 Q40 -12 44 -36 L56 -36 Q54 -4 30 10Z', G(*body), INK, OUT)
    s += P('M-36 -16 C-36 -42 36 -42 36 -16 C36 14 24 20 0 20 C-24 20 -36 14 -36 -16Z', G(*body, a=D), INK, 4) + P('M-26 -20 Q-22 -30 -10 -32', 'none', '#fff', 4, 0.85)
    s += P('M-20 -35 Q0 -50 20 -35 Q0 -29 -20 -35Z', G(*body), INK, OUT) + C(0, -46, 5, '#FFD24A', INK, 2.6)
    s += ''.join(P(f'M{50+i*4} {-44-i*14} q-8 -8 0 -15 t0 -14', 'none', '#fff', 5 - i, 0.8) for i in (0, 1))
    return g(s, x, y, k)


def teapot_islands():
    s = sky('#7A8CE8', '#FFD0E4') + cloud(40, 30, 0.45) + R(0, 92, 240, 90, 0, G('#4FC8D0', '#1E6A9E')) + wave(10, 108) + wave(110, 104) + wave(200, 126) + wave(90, 160)
    s += teapot(('#FFE0A8', '#E08A4A'), 0.55, 180, 88) + E(180, 101, 30, 5, '#8EF0E0', INK, 2.4)
    s += teapot(('#FFFFFF', '#8AA8F0'), 1.15, 84, 118)
    return s + P('M30 142 Q84 128 142 142 Q84 156 30 142Z', G('#C4F08A', '#4FA868'), INK, OUT) + puff_tree(48, 142, 0.26, ('#FFC4E0', '#F07AB0', '#A03A84'))


def magnet_marsh():
    s = sky('#2E3A7E', '#7A6AC0', '#C8E09A') + land(118, '#7AA85A', '#2E5A5A', bump=4)
    for x, y, a in ((50, 150, 44), (196, 146, 48), (120, 164, 40)):
        s += E(x, y, a, 9, G('#8ED8B0', '#2E7A7A'), INK, 2.6) + wave(x - 12, y, 22)
    s += g(
        P('M-48 50 V-4 A48 48 0 0 1 48 -4 V50 H18 V-4 A18 18 0 0 0 -18 -4 V50Z', G('#FF9A80', '#D93050', a=D), INK, 4)
        + P('M-46 30 H-20 V50 H-46Z M20 30 H46 V50 H20Z', '#E6ECFA', INK, OUT)
        + P('M-36 -8 Q-32 -34 -10 -40', 'none', '#fff', 6, 0.8),
        120, 78, 0.92, rot=180,
    )  # fmt: skip
    for x, y, r, a in ((72, 22, 9, 10), (166, 20, 10, 30), (120, 14, 7, 0), (40, 50, 7, 20), (204, 52, 8, 45)):
        s += g(gear(0, 0, r, '#DCE4FA'), x, y, rot=a)
    return s + P('M92 30 l6 -12 l4 8 l6 -12 M134 18 l6 10 l4 -8 l6 12', 'none', '#FFF07A', 3.4)


def upside_down_lake():
    s = sky('#F7C4A0', '#FFE9D0') + land(142, '#A8E07A', '#3F9A6A', bump=10)
    s += P('M-10 -10 H250 V44 Q200 74 120 70 Q40 74 -10 44Z', G('#1E6AA8', '#5AD0E8'), INK, 4) + wave(40, 40) + wave(150, 46) + wave(96, 24)
    boat = P('M-30 0 H30 L20 16 H-20Z', G('#E8985A', '#A8503E'), INK, OUT) + P('M0 -2 V-38', 'none', INK, 4) + P('M3 -36 L26 -8 H3Z', '#FFF6E0', INK, OUT)
    s += f'<g transform="translate(100 56) scale(1 -1)">{boat}</g>'
    fish = P('M-14 0 Q0 -12 14 0 Q0 12 -14 0Z M-12 0 L-22 -7 V7Z', G('#FFD98A', '#F0803E'), INK, 2.6) + C(7, -2, 1.8, INK)
    s += g(fish, 186, 84, rot=60) + ''.join(E(x, y, 3.4, 5, '#5AD0E8', INK, 2) for x, y in ((170, 104), (60, 96), (128, 118), (200, 112)))
    return s + puff_tree(40, 146, 0.42, ('#E0FFB0', '#8ED86A', '#3C9A76')) + puff_tree(214, 148, 0.34, ('#E0FFB0', '#8ED86A', '#3C9A76'))


def moth_cathedral():
    s = sky('#1E1656', '#5E3AA8', '#D08AD0') + stars(5, 9, 0, 70) + C(196, 38, 20, G('#FFFBE0', '#FFE0A0', a=D)) + glow(196, 38, 50, '#FFF3C0', 0.7) + land(146, '#5A3A9E', '#2A1A5E', bump=6)
    for side in (0, 1):
        wing = P('M0 0 C20 -52 78 -62 88 -30 C92 -6 60 10 0 14Z', G('#FFE6B0', '#D98A6A', a=D), INK, OUT) + P('M0 12 C34 8 60 20 52 38 C42 52 10 40 0 22Z', G('#FFD0C0', '#B86A8E'), INK, OUT)
        s += g(wing + C(58, -28, 10, '#8A42A8', INK, 2.6) + C(58, -28, 4, '#FFF6B0') + C(32, 26, 6, '#8A42A8', INK, 2.4), 120, 76, flip=bool(side))
    s += P('M90 150 V70 L120 18 L150 70 V150Z', G('#C8B0FF', '#6246B0', a=D), INK, 4)
    for x in (80, 148):
        s += R(x, 84, 13, 66, 2, G('#B8A0F4', '#5A42A8'), INK, OUT) + P(f'M{x-3} 84 L{x+6.5} 58 L{x+16} 84Z', '#8450D8', INK, OUT)
    s += C(120, 74, 13, '#FFE27A', INK, OUT) + P('M120 62 V86 M108 74 H132', 'none', INK, 2.4) + P('M108 150 V120 Q108 104 120 104 Q132 104 132 120 V150Z', G('#FFF3A0', '#F0A03E'), INK, OUT)
    return s + line('M114 22 Q106 6 94 8', '#C8B0FF', 2.5) + line('M126 22 Q134 6 146 8', '#C8B0FF', 2.5)


# ---------- further ----------
def thunder_orchard():
    s = sky('#2A2466', '#5A4AA0', '#B08AC8') + land(138, '#7AC08A', '#2A5A6E', bump=6)
    bolt = 'M4 -16 L-9 3 H-1 L-5 17 L10 -4 H2Z'
    for x, k in ((52, 0.9), (128, 1.1), (204, 0.85)):
        tree = line('M0 0 Q-3 -20 0 -40', '#8A5A7A', 8) + P(blob(0, -60, 36, 27, int(x)), G('#7AE0B0', '#2A7A8A', a=D), INK, 4)
        tree += ''.join(glow(a, b, 16, '#FFF3A0', 0.8) + g(P(bolt, G('#FFFBA0', '#FFB01E'), INK, 2.8), a, b, 0.72) for a, b in ((-18, -56), (4, -68), (20, -50)))
        s += g(tree, x, 148, k)
    for x, y, k in ((50, 20, 0.7), (140, 14, 0.8), (216, 26, 0.6)):
        s += cloud(x, y, k, 1, '#8E7AC8')
    return s + P('M96 26 L84 50 H94 L86 72', 'none', INK, 7) + P('M96 26 L84 50 H94 L86 72', 'none', '#FFF3A0', 3.6)


def glass_staircase():
    s = sky('#4A6AD8', '#A8D4FF', '#FFE6F0') + glow(206, 24, 70, '#FFFBD0', 1) + spark(206, 24, 16) + cloud(40, 42, 0.5)
    for i in range(8):
        x, y, w = 6 + i * 25, 146 - i * 16, 62 - i * 3
        s += P(f'M{x} {y} L{x+12} {y-9} H{x+w+12} L{x+w} {y}Z', G((0, '#FFFFFF', 0.95), (1, '#A8E6FF', 0.85)), INK, 2.8) + P(f'M{x} {y} H{x+w} V{y+9} H{x}Z', G((0, '#7FD4F8', 0.9), (1, '#4A90E0', 0.8)), INK, 2.8)
        s += P(f'M{x+14} {y-5} H{x+30}', 'none', '#fff', 2.4)
    return s + cloud(60, 164, 1, 1) + cloud(170, 166, 1.1, 1) + cloud(226, 150, 0.7, 1)


def giants_kitchen():
    s = sky('#E8A868', '#C8704A') + ''.join(P(f'M0 {y} H240', 'none', '#A8503E', 3, 0.5) for y in (34, 68)) + P('M-10 120 H250 V180 H-10Z', G('#F6C88A', '#B86A44'), INK, 4)
    s += line('M160 44 L214 -12', '#E6ECFA', 9) + P('M44 46 H176 L166 122 Q110 134 54 122Z', G('#B8C4F0', '#5A68B0', a=D), INK, 4)
    s += E(110, 46, 68, 13, G('#FFE27A', '#F0803E'), INK, 4) + ''.join(C(x, y, 5, '#FFFBD0', INK, 2.2) for x, y in ((86, 46), (114, 42), (134, 49)))
    s += P('M58 62 L64 106', 'none', '#fff', 6, 0.7) + line('M44 68 Q22 70 28 92 Q32 102 48 98', '#8A98D8', 6)
    s += ''.join(P(f'M{x} 26 q-10 -10 0 -18 t0 -16', 'none', '#fff', 5, 0.7) for x in (84, 112, 138))
    ladder = line('M0 0 L16 -72', '#E8A05A', 3) + line('M14 4 L30 -68', '#E8A05A', 3) + ''.join(line(f'M{3+i*3.4} {-10-i*15} L{17+i*3.4} {-7-i*15}', '#E8A05A', 2) for i in range(4))
    flag = line('M0 0 V-26', '#fff', 2) + P('M1 -26 L20 -20 L1 -13Z', '#EE4658', INK, 2.4)
    return s + g(ladder, 182, 146) + g(flag, 216, 148)


def mirror_glacier():
    peaks = lambda: (
        P('M14 0 L58 -66 L88 -30 L124 -88 L166 -22 L190 -50 L228 0Z', G('#FFFFFF', '#8CC4F0', '#4A6AC8', a=D), INK, OUT)
        + P('M58 -66 L66 0 H100 L88 -30Z M124 -88 L130 0 H196 L166 -22Z', '#4A78D0', o=0.35)
        + P('M26 -8 L56 -52 M96 -30 L121 -70', 'none', '#fff', 5, 0.95)
    )
    s = sky('#2E3A9E', '#6FA8F0', '#E2F6FF') + stars(8, 7, 0, 40) + g(peaks(), 0, 92)
    s += R(0, 92, 240, 90, 0, G('#C8F0FF', '#4A7AD0')) + f'<g transform="translate(0 94) scale(1 -0.8)" opacity="0.5">{peaks()}</g>' + P('M-6 92 H246', 'none', INK, 4)
    return s + ''.join(wave(x, y, 34) for x, y in ((20, 116), (150, 108), (90, 138), (180, 148), (30, 156))) + spark(124, 8, 13)


def clockmakers_cave():
    s = sky('#4A2450', '#8E4460', '#EE9E58') + glow(120, 84, 100, '#FFD98A', 0.9)
    for x, y, r, a in ((40, 52, 24, 0), (206, 46, 22, 20), (190, 126, 26, 10), (48, 130, 20, 22)):
        s += g(gear(0, 0, r, G('#FFE98A', '#D9803E')), x, y, rot=a)
    s += C(120, 84, 50, G('#FFE98A', '#D9803E', a=D), INK, 4) + C(120, 84, 40, G('#FFFDF0', '#FFE6C0'), INK, OUT)
    s += ''.join(g(P('M0 -35 V-29', 'none', INK, 4), 120, 84, rot=i * 30) for i in range(12)) + P('M120 84 V58 M120 84 L140 96', 'none', INK, 5) + C(120, 84, 5, '#EE4658', INK, 2.4)
    edge = 'M-10 -10 H250 V180 H-10Z M18 180 C-8 110 4 60 34 30 Q70 -2 120 6 Q176 -4 208 32 C238 64 246 120 222 180Z'
    return s + f'<path d="{edge}" fill-rule="evenodd" fill="{G("#7A3E5E", "#3A1C48")}" stroke="{INK}" stroke-width="4"/>'


# ---------- where nobody has been ----------
def edge_of_the_map():
    s = sky('#1E1656', '#3A3A9E', '#7A5AC8') + stars(11, 16, 0, 165) + P('M-10 34 H150 Q176 40 170 66 L158 180 H-10Z', G('#FFF3D0', '#F0C88A'), INK, 4)
    s += P('M150 34 Q186 30 188 52 Q188 70 170 66 Q178 44 150 34Z', G('#FFFDF0', '#D9A060'), INK, OUT)
    s += P('M-10 92 Q30 70 56 96 Q84 118 66 140 Q40 160 -10 150Z', G('#A8E07A', '#5AA868'), INK, 2.8) + ''.join(P(f'M{x} {y} l7 -11 l7 11', 'none', '#5A3A78', 3) for x, y in ((8, 116), (26, 122), (20, 138)))
    s += P('M66 106 Q100 96 118 120 T152 124', 'none', '#EE4658', 5, 1, 'stroke-dasharray="1 11"') + line('M144 116 l16 16 M160 116 l-16 16', '#EE4658', 4)
    s += C(104, 62, 15, '#FFF8E6', INK, 2.6) + P('M104 49 L108 62 L104 75 L100 62Z', '#EE4658', INK, 1.8)
    for i, (x, y) in enumerate(((178, 92), (186, 120), (176, 146), (200, 136))):
        s += g(R(-9, -7, 18, 14, 2, '#F6D8A0', INK, 2.4), x + i * 4, y, rot=i * 28)
    return s + g(P('M-16 0 H16 L10 9 H-10Z', '#C8704A', INK, 2.6) + P('M0 -2 V-22 L14 -6Z', '#fff', INK, 2.6), 206, 62, rot=14)


def whale_among_the_stars():
    s = sky('#140F46', '#3A2E9E', '#B86AC8') + stars(21, 20, 0, 160) + C(34, 34, 13, G('#FFE0C0', '#E07A9A', a=D)) + P('M14 40 Q34 48 54 26', 'none', '#FFF3CC', 3)
    s += P('M40 96 C46 48 130 38 172 66 Q196 80 206 62 Q196 44 178 42 Q196 28 214 44 Q226 26 240 36 Q236 58 220 66 C216 110 170 134 122 134 C72 134 38 122 40 96Z', G('#9BD8FF', '#4660D8', '#2E2E8E', a=D), INK, 4)
    s += P('M42 100 Q92 116 168 112 Q146 134 108 133 Q46 130 42 100Z', G('#F4FCFF', '#A8C8F0'), INK, OUT) + ''.join(P(f'M{x} 112 Q{x+4} 122 {x+2} 130', 'none', '#7A98D8', 2.4) for x in (76, 94, 112, 130))
    s += E(66, 90, 4, 5.6, INK) + C(67.5, 88, 1.7, '#fff') + P('M50 103 Q60 110 72 106', 'none', INK, 2.8) + P('M112 112 Q116 146 140 150 Q148 128 132 110Z', G('#7AB8F8', '#3A50C0'), INK, OUT)
    s += ''.join(C(x, y, 2.4, '#FFF6CC') for x, y in ((100, 64), (116, 76), (138, 64), (152, 82), (128, 92)))
    return s + P('M84 46 Q82 28 68 24 M86 46 Q90 26 104 22', 'none', INK, 8) + P('M84 46 Q82 28 68 24 M86 46 Q90 26 104 22', 'none', '#D6F6FF', 4)


def palace_of_lost_socks():
    s = sky('#F48AC0', '#FFD0C0', '#FFF3D0') + cloud(34, 40, 0.5) + cloud(210, 60, 0.5) + land(146, '#C4F08A', '#4FA868', bump=5)
    sock = lambda c, band: P('M-14 70 V-8 H14 V42 Q40 42 42 58 Q42 70 28 70Z', G(*c, a=D), INK, OUT) + ''.join(P(f'M-12 {y} H12', 'none', band, 6) for y in (14, 30)) + R(-17, -14, 34, 13, 5, band, INK, OUT)
    s += R(76, 84, 92, 66, 3, G('#FFF6E0', '#E8B890'), INK, 4)
    s += g(sock(('#9BE8FF', '#3A78D8'), '#fff'), 62, 78, flip=True) + g(sock(('#FFE98A', '#F0903E'), '#EE4658'), 180, 78) + g(sock(('#DDB4FF', '#8A52E8'), '#FFE45C'), 120, 28, 0.86)
    for x in (62, 180, 120):
        y = 62 if x != 120 else 14
        s += line(f'M{x} {y} V{y-16}', '#fff', 1.6) + P(f'M{x+1} {y-17} L{x+15} {y-12} L{x+1} {y-6}Z', '#EE4658', INK, 2.2)
    return s + P('M106 150 V124 Q106 108 122 108 Q138 108 138 124 V150Z', G('#5A2A6E', '#A85A8E'), INK, OUT) + glow(122, 132, 20, '#FFE27A', 0.8) + C(90, 104, 6, '#8EF0E0', INK, 2.6) + C(154, 104, 6, '#8EF0E0', INK, 2.6)


def the_first_mine():
    s = sky('#3A1C58', '#8E4460', '#F7A85A') + stars(4, 8, 0, 40) + P('M-10 180 V96 L30 60 L64 66 L96 26 L142 20 L176 58 L208 64 L250 104 V180Z', G('#C87A7A', '#6E3458', a=D), INK, 4)
    s += P('M30 60 L64 66 L96 26 L104 52 L70 92 L24 88Z', '#F0A08A', o=0.6) + P('M142 20 L176 58 L208 64 L196 100 L160 84Z', '#4A2450', o=0.45)
    s += P('M76 180 V106 Q76 66 120 66 Q164 66 164 106 V180Z', G('#FFF6B0', '#FFC03E', '#8E4A2E'), INK, 4) + glow(120, 128, 84, '#FFF3A0', 0.95)
    s += line('M80 170 V104', '#B8703E', 9) + line('M160 170 V104', '#B8703E', 9) + line('M70 100 H170', '#D98E4A', 10) + C(120, 100, 13, G('#FFE98A', '#F09A22', a=D), INK, OUT) + P('M115 96 L121 92 V108', 'none', INK, 4)
    s += P('M102 150 H146 L140 168 H108Z', G('#8A98C8', '#4A5490'), INK, OUT) + ''.join(nug(x, 148, 8, x, w=2.4) for x in (111, 124, 137)) + C(114, 171, 5, '#D0D8F0', INK, 2.6) + C(134, 171, 5, '#D0D8F0', INK, 2.6)
    return s + rock(34, 166, 26, 14, 3, ('#B86A7A', '#5E2E54')) + rock(212, 164, 30, 16, 5, ('#B86A7A', '#5E2E54'))


PLACES = {
    1001: garden_gate,
    1002: puddle_coast,
    1003: sleepy_hill,
    1004: biscuit_quarry,
    1005: whisper_woods,
    1006: laundry_bay,
    1007: old_snail_road,
    2001: petal_canyon,
    2002: singing_dunes,
    2003: teapot_islands,
    2004: magnet_marsh,
    2005: upside_down_lake,
    2006: moth_cathedral,
    3001: thunder_orchard,
    3002: glass_staircase,
    3003: giants_kitchen,
    3004: mirror_glacier,
    3005: clockmakers_cave,
    4001: edge_of_the_map,
    4002: whale_among_the_stars,
    4003: palace_of_lost_socks,
    4004: the_first_mine,
}
