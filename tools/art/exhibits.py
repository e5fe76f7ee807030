"""The museum's exhibits: four large ones of ten pieces, four small, four of three pieces.
A piece is drawn at its place on the exhibit, whose middle is 0,0; its box tells which part of the exhibit it covers."""
import math, re
import shapes
from shapes import *
from widgets import muted

RED, TEAL = ('#FF9A80', '#EE4658', '#A92348'), ('#8EF0E0', '#1C9CA8')
WOOD, GOLD_, STEEL = ('#F0B070', '#A85A3C', '#7A3A48'), ('#FFF08A', '#F59E26', '#B8562E'), ('#F6FAFF', '#A8B8E0', '#5A6AA8')
BONE = ('#FFF8EA', '#EFD0B0', '#B88A80')


def S(d, f, w=5):
    return P(d, f, INK, w)


def dg(c):
    return G(*c, a=D)


def hl(d, w=5, o=0.85, c='#fff'):
    return P(d, 'none', c, w, o)


def rod(d, c, w, o=5):
    return P(d, 'none', INK, w + 2 * o) + P(d, 'none', c, w)


def ghost(art):
    """Empty slot: the piece's silhouette, pale, with one broken line around it."""

    def inked(change):
        """Only what has an outline makes the silhouette."""
        return re.sub(r'<(?:path|ellipse|rect)[^>]*/>', lambda m: change(m[0]) if 'stroke="#2B1846"' in m[0] else '', art)

    def flat(colour):
        paint = lambda shape: re.sub(r'(fill|stroke)="(?:url|#)[^"]*"', rf'\1="{colour}"', re.sub(r' opacity="[^"]*"', '', shape))
        return inked(paint)

    def broken(shape):
        width = float(re.search(r'stroke-width="([\d.]+)"', shape)[1])
        shape = re.sub(r' (?:fill|opacity|stroke[a-z-]*)="[^"]*"', '', shape)
        return shape.replace('/>', f' fill="none" stroke="#F0EAFF" stroke-width="{width + 7:g}" stroke-dasharray="8 7"/>')

    area = 'x="-500" y="-500" width="1500" height="1500"'
    shapes._defs.append(f'<filter id="inside" filterUnits="userSpaceOnUse" {area}><feMorphology operator="erode" radius="2.5"/></filter>')
    edge = flat('#FFFFFF') + f'<g filter="url(#inside)">{flat("#000000")}</g>'
    return g(flat('#CFC4FF'), o=0.25) + masked(edge, inked(broken))


# ---------- 1: the Sky Duchess ----------
def ship_hull():
    s = S('M14 -110 Q170 -104 256 0 Q170 104 14 110 Q-4 0 14 -110Z', dg(RED)) + hl('M36 -90 Q100 -86 150 -58', 7, 0.85, '#FFD5C2')
    s += (
        S('M-128 -99 Q-60 -114 14 -110 Q-4 0 14 110 Q-60 114 -128 99 Q-150 0 -128 -99Z', G('#FFFFFF', '#FFE9C6', '#E0A878', a=D))
        + hl('M-108 -80 Q-56 -92 -10 -90', 7)
        + star(-66, 4, 38, w=4)
    )
    s += ''.join(rod(d, '#F5C07A', 4, 2.5) for d in ('M-110 100 L-84 168', 'M-20 112 L-30 168', 'M76 106 L44 168')) + S(
        'M-120 96 Q-20 124 96 98 L92 112 Q-20 138 -116 110Z', G(*GOLD_), 4
    )
    s += rod('M-160 176 H-110', '#D98A4C', 9, 4)  # the anchor hangs from it
    s += S('M-122 162 H82 L58 232 Q54 242 42 242 H-82 Q-94 242 -98 232Z', dg(WOOD)) + P('M-108 188 H72 M-100 214 H64', 'none', '#5E2A3A', 3.4, 0.7)
    return s + R(-130, 152, 220, 18, 8, G(*TEAL), INK, 4.5) + hl('M-118 158 H-30', 3.4)


def banner():
    return (
        rod('M-196 -84 V-150', '#FFD24A', 4.5, 2.8)
        + S('M-193 -150 Q-164 -164 -138 -148 Q-120 -138 -100 -146 L-110 -126 L-98 -108 Q-124 -100 -146 -110 Q-168 -120 -193 -108Z', dg(TEAL), 4.6)
        + star(-148, -129, 11, w=2)
    )


def blades():
    return S(
        'M120 196 C104 160 116 136 128 136 C140 136 142 166 128 196 C142 226 140 256 128 256 C116 256 104 232 120 196Z',
        G('#FFFFFF', '#A9B4DE', a=D),
        4.6,
    )


def propeller(turning=''):
    return rod('M80 196 H118', '#B9C4EC', 8, 4.5) + turning + C(124, 196, 12, dg(GOLD_), INK, 4.4)


def porthole():
    return C(-74, 201, 19, dg(GOLD_), INK, 4.4) + C(-74, 201, 11, G('#DFFBFF', '#4AA4E8', a=D), INK, 3) + hl('M-80 197 q2 -5 7 -5', 2.6)


def fin():
    return S('M176 -34 L262 -122 Q282 -118 278 -90 L246 -6Z', dg(RED)) + hl('M206 -44 L252 -92', 5, 0.8, '#FFD5C2')


def door():
    return (
        S('M-26 234 V192 Q-26 178 -10 178 Q6 178 6 192 V234Z', dg(TEAL), 4.4)
        + C(-1, 209, 2.8, '#FFD24A', INK, 1.6)
        + C(-10, 194, 6, '#DFFBFF', INK, 2.6)
    )


def silk():
    return S('M-128 -99 C-220 -86 -272 -40 -272 0 C-272 40 -220 86 -128 99 Q-150 0 -128 -99Z', dg(RED)) + hl(
        'M-238 -40 Q-208 -72 -164 -84', 7, 0.85, '#FFD5C2'
    )


def anchor():
    return (
        rod('M-142 176 V214', '#F5C07A', 4, 2.6)
        + P('M-142 206 V246 M-160 222 H-124 M-166 234 Q-162 254 -142 254 Q-122 254 -118 234', 'none', INK, 15)
        + P('M-142 206 V246 M-160 222 H-124 M-166 234 Q-162 254 -142 254 Q-122 254 -118 234', 'none', '#A8B8E0', 6.5)
        + C(-142, 204, 7, '#A8B8E0', INK, 3.6)
    )


def burner():
    return S('M-8 152 L-2 132 H18 L24 152Z', dg(GOLD_), 4) + P('M8 134 C-6 126 0 114 8 104 C16 114 22 126 8 134Z', G('#FFF6B0', '#FF7A2E'), INK, 3.2)


def rudder():
    return S('M236 -24 H306 Q318 0 306 24 H236Z', dg(GOLD_)) + hl('M250 -12 H292', 4.5, 0.8, '#FFFDE0')


def helm():
    s = ''.join(g(R(-3.6, -27, 7.2, 54, 3.4, '#D98A4C', INK, 3), 38, 206, rot=a) for a in (0, 45, 90, 135))
    return s + C(38, 206, 17, 'none', INK, 11) + C(38, 206, 17, 'none', '#F0B070', 5) + C(38, 206, 6, '#FFD24A', INK, 2.6)


# ---------- 2: the Frost Warden, four metres of eyebrows ----------
def warden():
    skin, s = dg(('#D6ECFF', '#8CB4E8', '#5A78C8')), ''
    for x in (-1, 1):
        s += rod(f'M{x*62} -62 Q{x*112} -20 {x*110} 44', '#8CB4E8', 34, 5) + rod(f'M{x*34} 96 L{x*44} 190', '#5A78C8', 38, 5)
    s += S('M-78 -78 Q0 -108 78 -78 Q92 30 60 116 H-60 Q-92 30 -78 -78Z', skin) + S(
        'M-48 -124 C-52 -194 52 -194 48 -124 C46 -88 -46 -88 -48 -124Z', skin
    )
    s += E(-17, -136, 6, 8, INK) + E(17, -136, 6, 8, INK) + C(-15, -139, 2.4, '#fff') + C(19, -139, 2.4, '#fff')
    return (
        s
        + S('M-38 -154 Q-20 -170 -2 -152 Q-18 -144 -38 -154Z M38 -154 Q20 -170 2 -152 Q18 -144 38 -154Z', '#FFFFFF', 4)
        + E(0, -122, 12, 9, G('#B8DCFF', '#6A94DC', a=D), INK, 3.6)
    )


def horned():
    s = ''.join(
        S(f'M{x*46} -168 C{x*92} -168 {x*104} -214 {x*92} -240 C{x*80} -208 {x*64} -200 {x*34} -200Z', G('#FFFBEE', '#E0B888', a=D)) for x in (-1, 1)
    )
    s += (
        S('M-56 -148 C-58 -214 -28 -230 0 -230 C28 -230 58 -214 56 -148 Q0 -178 -56 -148Z', dg(STEEL))
        + rod('M0 -226 V-170', '#FFC83A', 9, 4)
        + S('M-62 -150 Q0 -186 62 -150 L60 -134 Q0 -168 -60 -134Z', G('#FFE98A', '#F59E26'), 4.5)
    )
    return s + hl('M-42 -176 Q-38 -206 -18 -214', 6)


def gauntlet(x, fingers):
    return (
        S(f'M{x*92} 26 L{x*136} 20 L{x*138} 54 Q{x*142} 84 {x*116} 86 Q{x*88} 84 {x*90} 54Z', dg(STEEL))
        + P(f'M{x*92} 40 L{x*136} 36 {fingers}', 'none', '#5A6AA8', 3.6, 0.8)
        + C(x * 114, 31, 4.5, '#FFD24A', INK, 2.4)
    )


def breastplate():
    return (
        S('M-72 -74 Q-38 -62 0 -60 Q38 -62 72 -74 Q86 6 56 74 Q0 96 -56 74 Q-86 6 -72 -74Z', dg(STEEL))
        + P('M0 -58 V84 M-66 -10 Q0 12 66 -10', 'none', '#5A6AA8', 4, 0.6)
        + hl('M-56 -52 Q-62 -10 -52 34', 7)
        + snowflake(0, 30, 24)
    )


def snowflake(x, y, r):
    return ''.join(
        g(
            P(f'M0 0 V{-r} M{-r*.3} {-r*.8} L0 {-r*.5} L{r*.3} {-r*.8}', 'none', INK, r * 0.42)
            + P(f'M0 0 V{-r} M{-r*.3} {-r*.8} L0 {-r*.5} L{r*.3} {-r*.8}', 'none', '#BFF4FF', r * 0.18),
            x,
            y,
            rot=a,
        )
        for a in range(0, 360, 60)
    )


def sword():
    """Its point rests on the ground, its hilt lies in the fist."""
    return g(
        S('M-13 0 V108 L0 134 L13 108 V0Z', G('#F4FFFF', '#8CE0F8', '#3A8CD8', a=D))
        + P('M0 8 V122', 'none', '#3A8CD8', 3.6, 0.6)
        + R(-7, -36, 14, 36, 5, '#7A4630', INK, 4)
        + C(0, -38, 8, dg(GOLD_), INK, 4)
        + S('M-34 -8 H34 V8 H-34Z', dg(GOLD_), 4.5)
        + hl('M-6 18 V98', 4),
        116,
        96,
    )


def cloak():
    s = S(
        'M-70 -92 C-140 -40 -156 90 -140 176 Q-110 160 -88 180 Q-60 164 -40 182 L40 182 Q60 164 88 180 Q110 160 140 176 C156 90 140 -40 70 -92Z',
        G('#7A94E8', '#3A48A8', '#20266E', a=D),
    )
    return s + ''.join(
        C(x, y, r, G('#FFFFFF', '#C4D4F4', a=D), INK, 4.4)
        for x, y, r in ((-80, -82, 22), (-52, -96, 22), (80, -82, 22), (52, -96, 22), (-100, -62, 17), (100, -62, 17))
    )


def boot_(x):
    return (
        S(f'M{x*22} 168 H{x*66} V206 Q{x*94} 210 {x*94} 232 H{x*20}Z', dg(('#B8825A', '#6E3E3E', '#42233A')))
        + S(f'M{x*18} 160 H{x*70} V180 H{x*18}Z', '#F4FAFF', 4.4)
        + P(f'M{x*22} 224 H{x*92}', 'none', '#2B1846', 4, 0.5)
    )


def belt():
    s = S('M-66 72 Q0 92 66 72 L66 92 Q0 112 -66 92Z', dg(WOOD), 4.6) + R(-16, 76, 32, 28, 6, dg(GOLD_), INK, 4.4)
    for x, y in ((-46, 104), (-36, 110), (42, 106)):
        s += (
            C(x, y, 6, 'none', INK, 7)
            + C(x, y, 6, 'none', '#FFD24A', 2.8)
            + rod(f'M{x} {y+7} V{y+26} M{x} {y+24} h7 M{x} {y+17} h6', '#FFD24A', 3, 2.4)
        )
    return s


def beard():
    return (
        S(
            'M-44 -116 Q-24 -100 0 -108 Q24 -100 44 -116 C52 -76 34 -40 24 -22 L16 -36 L6 0 L-4 -34 L-18 -10 L-24 -36 C-40 -54 -50 -80 -44 -116Z',
            G('#FFFFFF', '#C8ECFF', '#7AB4E8', a=D),
        )
        + P('M-14 -94 Q0 -84 14 -94', 'none', '#5A78C8', 4)
        + hl('M-34 -98 Q-34 -74 -24 -58', 4.4)
    )


# ---------- 3: Emberosaurus, on its stand ----------
def dino_stand():
    """Rods up to its ribs and its hip."""
    return ''.join(
        E(x, y, 15, 5, G('#B8A0FF', '#5A48B8'), INK, 4) + rod(f'M{x} {y-1} V{top}', '#8E7CC8', 8, 4) for x, y, top in ((22, 218, -26), (106, 214, -10))
    )


def bone(x1, y1, x2, y2, w=15, k=1.25):
    a = math.atan2(y2 - y1, x2 - x1) + math.pi / 2
    px, py = math.cos(a) * w * 0.5, math.sin(a) * w * 0.5
    ends = [(x + s * px, y + s * py) for x, y in ((x1, y1), (x2, y2)) for s in (-1, 1)]
    s = ''.join(C(x, y, w * 0.5 * k, BONE[1], INK, 5) for x, y in ends) + rod(f'M{x1} {y1} L{x2} {y2}', BONE[1], w * 0.8, 4.6)
    return s + ''.join(C(x, y, w * 0.5 * k - 1.6, dg(BONE)) for x, y in ends) + P(f'M{x1} {y1} L{x2} {y2}', 'none', '#FFF4E0', w * 0.4)


def dino_skull():
    s = S(
        'M-238 -118 C-250 -158 -216 -176 -180 -172 C-160 -196 -118 -196 -104 -168 C-88 -150 -96 -120 -116 -112 L-128 -104 L-138 -112 L-148 -102 L-158 -112 L-170 -102 L-180 -112 L-192 -102 L-202 -112 L-214 -104 L-222 -114Z',
        dg(BONE),
    )
    return (
        s
        + E(-140, -150, 17, 15, '#3A1840', INK, 4)
        + C(-140, -150, 7, '#FF9A3A')
        + glow(-140, -150, 22, '#FFB04A', 0.7)
        + E(-220, -146, 6, 5, '#3A1840')
        + hl('M-196 -160 Q-176 -170 -164 -160', 5)
    )


def dino_jaw():
    return S(
        'M-220 -84 L-208 -96 L-198 -86 L-186 -96 L-176 -86 L-164 -96 L-154 -86 L-142 -96 L-130 -88 Q-116 -96 -106 -108 Q-96 -92 -108 -74 Q-130 -54 -180 -58 Q-214 -62 -220 -84Z',
        dg(BONE),
    ) + hl('M-200 -72 Q-176 -66 -150 -68', 4)


def spine(points, r):
    s = ''
    for i, (x, y) in enumerate(points):
        q = r * (1 - 0.5 * i / len(points)) if len(points) > 5 else r
        s += g(S(f'M{-q*.3:.1f} {-q*.8:.1f} L0 {-q*1.6:.1f} L{q*.5:.1f} {-q*.7:.1f}Z', BONE[1], 4), x, y) + C(x, y, q, dg(BONE), INK, 4.6)
    return s


def dino_neck():
    return spine([(-92, -118), (-72, -94), (-54, -70), (-34, -50)], 14)


def dino_ribs():
    s = ''
    for i, (x, h) in enumerate(((-6, 92), (20, 106), (46, 104), (70, 84))):
        s += rod(f'M{x} -24 Q{x+30} {h*.45:.0f} {x-14} {h}', BONE[1], 9, 4.4)
    return s + spine([(-12, -34), (14, -30), (40, -28), (66, -28)], 13)


def dino_arm(x, y):
    return (
        bone(x, y, x - 26, y + 24, 11)
        + bone(x - 26, y + 24, x - 54, y + 14, 9)
        + ''.join(rod(f'M{x-56} {y+13} l-12 {d}', BONE[1], 4.5, 3) for d in (-7, 2, 11))
    )


def dino_hip():
    return (
        S('M78 -48 C110 -62 144 -50 142 -20 C140 8 112 16 98 34 C84 22 74 -20 78 -48Z', dg(BONE))
        + C(112, -16, 9, '#5A3450', INK, 4)
        + hl('M90 -38 Q104 -46 118 -42', 4.4)
    )


def dino_leg(x):
    return (
        bone(x, 4, x - 26, 86, 21)
        + bone(x - 26, 86, x + 8, 158, 16)
        + bone(x + 8, 158, x - 14, 198, 12)
        + ''.join(rod(f'M{x-14} 200 l{d} 8', BONE[1], 7, 3.4) for d in (-34, -20, -4))
    )


def dino_tail():
    return spine([(150, -30), (172, -30), (193, -34), (212, -42), (229, -54), (243, -69), (253, -86), (259, -104)], 14)


# ---------- 4: Old Sprocket ----------
def robot_frame():
    s = rod('M-112 -20 L-62 -60 M112 -20 L62 -60 M0 -122 V-70 M-44 90 V150 M44 90 V150', '#8E7CC8', 13, 5) + S(
        'M-66 -80 H66 V96 H-66Z', dg(('#9A8CD0', '#5A48A8', '#33226F'))
    )
    return (
        s
        + ''.join(C(x, y, 6, '#D9D3EE', INK, 3) for x in (-48, 48) for y in (-62, 78))
        + S('M-120 132 H120 V156 H-120Z', dg(('#9A8CD0', '#5A48A8', '#33226F')))
    )


def robot_head():
    return (
        S('M-44 -124 Q-50 -188 0 -190 Q50 -188 44 -124Z', dg(GOLD_))
        + R(-34, -168, 68, 34, 14, '#33226F', INK, 4)
        + C(-14, -151, 9, '#FFF6B0')
        + C(14, -151, 9, '#FFF6B0')
        + glow(-14, -151, 20, '#FFF27A', 0.8)
        + glow(14, -151, 20, '#FFF27A', 0.8)
        + S('M-52 -128 H52 V-112 H-52Z', dg(GOLD_), 4.5)
        + hl('M-34 -176 Q-24 -184 -8 -184', 5)
    )


def robot_antenna():
    return rod('M0 -190 V-216 L-12 -224 L8 -232', '#D9D3EE', 4, 3) + C(8, -238, 9, G('#FF9A80', '#E8304C', a=D), INK, 4)


def robot_chest():
    return (
        S('M-76 -70 Q0 -90 76 -70 V70 Q0 92 -76 70Z', dg(('#FFB08A', '#D9603E', '#8E2C48')))
        + ''.join(C(x, y, 4.4, '#FFE0C0', INK, 2.4) for x in (-64, -32, 32, 64) for y in (-62, 66))
        + R(-40, 8, 80, 40, 10, '#3A1840', INK, 4)
        + P('M-28 28 q8 -16 14 0 q8 -22 14 0 q8 -16 14 0 q4 -8 12 0', 'none', '#FF9A3A', 6)
        + hl('M-62 -50 Q-64 0 -62 40', 6, 0.6)
    )


def robot_drill():
    return (
        rod('M-112 -20 L-140 30', '#8E7CC8', 16, 5)
        + S('M-174 26 H-110 L-116 60 H-168Z', dg(TEAL))
        + S('M-170 60 H-114 L-142 136Z', dg(STEEL))
        + P('M-164 76 L-124 70 M-158 92 L-130 86 M-152 108 L-136 103', 'none', '#5A6AA8', 4)
        + hl('M-160 68 L-146 112', 4)
    )


def robot_claw():
    return (
        rod('M112 -20 L140 30', '#8E7CC8', 16, 5)
        + S('M112 26 H168 L162 56 H118Z', dg(TEAL))
        + S('M122 56 C96 76 102 112 128 120 L126 100 Q118 86 136 72Z', dg(RED))
        + S('M158 56 C184 76 178 112 152 120 L154 100 Q162 86 144 72Z', dg(RED))
    )


def robot_track(x):
    s = R(x - 50, 150, 100, 66, 32, dg(('#7A5A8E', '#42306A', '#241440')), INK, 5) + ''.join(
        C(x + a, 183, 17, G('#E0D4F4', '#7A68A8', a=D), INK, 4) + C(x + a, 183, 5, '#FFD24A') for a in (-24, 24)
    )
    return s + ''.join(R(x + a - 5, 143, 10, 9, 3, '#42306A', INK, 3) for a in (-30, -10, 10, 30))


def robot_pipe():
    return (
        rod('M66 -50 H96 V-106', '#B8A0E8', 14, 5)
        + R(84, -116, 24, 12, 4, '#FFD24A', INK, 4)
        + C(100, -134, 10, '#EDE6FA', INK, 3.4)
        + C(112, -152, 13, '#EDE6FA', INK, 3.4)
    )


def robot_gauge():
    return (
        C(-36, -32, 22, dg(GOLD_), INK, 4.4)
        + C(-36, -32, 15, '#FFFDF6', INK, 3)
        + P('M-36 -32 L-27 -41', 'none', '#E8304C', 4.4)
        + P('M-46 -32 h3 M-36 -43 v3 M-26 -32 h-3', 'none', INK, 2.4)
    )


def robot_cog():
    return (
        ''.join(g(R(-6, -32, 12, 14, 3, '#F0A83A', INK, 4), 34, -30, rot=a) for a in range(0, 360, 45))
        + C(34, -30, 23, dg(GOLD_), INK, 4.4)
        + C(34, -30, 8, '#5A3A78', INK, 3.6)
        + hl('M19 -36 Q22 -46 31 -48', 4)
    )


# ---------- small ones: one piece each ----------
def compass():
    s = C(0, 0, 58, dg(GOLD_), INK, 5) + C(0, 0, 44, G('#FFFFFF', '#D9E4FA', a=D), INK, 4) + R(-13, -78, 26, 18, 7, G(*GOLD_), INK, 4.4)
    s += ''.join(g(P('M0 -38 V-30', 'none', '#7C88BE', 4), 0, 0, rot=a) for a in range(0, 360, 45))
    return (
        s
        + g(P('M0 -34 L10 0 H-10Z', '#EE4658', INK, 3) + P('M0 34 L10 0 H-10Z', '#4AA4E8', INK, 3) + C(0, 0, 5, '#FFD24A', INK, 2.6), 0, 0, rot=28)
        + hl('M-44 -24 Q-34 -44 -12 -50')
    )


def horn():
    return (
        S('M-67 -22 L-53 -27 C-44 -2 -20 12 2 4 C16 -3 24 -16 28 -34 L71 2 C60 28 30 46 -4 43 C-38 38 -60 14 -67 -22Z', G('#FFFBEE', '#E8C08A', '#A86A4A', a=D))
        + P('M-33 1 Q-24 7 -13 7.5 L-12 41 Q-28 37 -40 28Z', dg(GOLD_))
        + P('M-33 1 L-40 28 M-13 7.5 L-12 41', 'none', INK, 4.4)
        + S('M-68 -20 L-73 -45 Q-66 -53 -58 -49 L-51 -26Z', dg(GOLD_), 4.4)
        + g(E(0, 0, 31, 18, dg(GOLD_), INK, 4.6) + E(1, -1, 21, 10.5, G('#3A1840', '#7A4050'), INK, 3.4), 51, -18, rot=41)
        + hl('M-55 -12 Q-51 4 -44 12', 4.4)
    )


def amber_fly():
    s = glow(0, 0, 74, '#FFB04A', 0.6) + S(
        'M0 -66 C40 -62 62 -24 54 16 C46 52 14 66 -14 60 C-50 52 -62 12 -50 -24 C-40 -52 -22 -66 0 -66Z', G('#FFF3A0', '#FFA62E', '#B8501E', a=D)
    )
    s += (
        E(-16, -16, 20, 9, '#FFF6D0', INK, 3, 0.9)
        + g(E(0, 0, 20, 9, '#FFF6D0', INK, 3, 0.9), 18, -16, rot=24)
        + E(2, 8, 12, 19, '#5A2E4A', INK, 3.4)
        + C(2, -14, 10, '#5A2E4A', INK, 3.4)
        + C(-3, -16, 4, '#FF7A5A')
        + C(7, -16, 4, '#FF7A5A')
        + hl('M-38 -22 Q-30 -48 -8 -54', 6)
    )
    return s


def bird():
    s = (
        S('M36 6 L76 -18 L70 8 L78 30 L36 24Z', dg(RED), 4.4)
        + S('M-46 8 C-46 -34 -10 -52 18 -34 C48 -18 52 34 12 44 C-22 50 -46 36 -46 8Z', dg(TEAL))
        + C(-24, -30, 26, dg(TEAL), INK, 5)
        + S('M-48 -34 L-70 -24 L-46 -18Z', '#FFC83A', 4)
        + C(-30, -35, 8, '#FFFDF6', INK, 3.4)
        + C(-31, -35, 3.4, INK)
    )
    s += (
        S('M-8 -4 Q26 -16 34 10 Q16 32 -8 20Z', dg(GOLD_), 4.4)
        + rod('M10 -40 V-62', '#D9D3EE', 4.6, 3)
        + P('M-8 -70 Q10 -82 10 -66 Q10 -82 28 -70 Q22 -54 10 -64 Q-2 -54 -8 -70Z', G(*GOLD_), INK, 3.8)
    )
    return s + rod('M-12 44 V62 M12 44 V62', '#FFC83A', 4.4, 3) + hl('M-40 -40 Q-34 -50 -24 -50', 4)


# ---------- three pieces each ----------
def tube():
    return g(
        R(-26, -17, 92, 34, 9, dg(TEAL), INK, 4.4) + hl('M-10 -9 H48', 4, 0.8) + R(-38, -13, 20, 26, 6, G('#FFFFFF', '#B9C4EC'), INK, 4.2),
        0,
        -34,
        rot=-22,
    )


def lens():
    return g(
        R(82, -21, 12, 42, 5, G('#DFFBFF', '#4AA4E8'), INK, 4) + R(58, -25, 26, 50, 8, dg(GOLD_), INK, 4.4) + hl('M65 -14 V4', 4, 0.9, '#FFFDE0'),
        0,
        -34,
        rot=-22,
    )


def tripod():
    return (
        P('M0 -12 L-46 82 M0 -12 L46 82 M0 -12 V86', 'none', INK, 15)
        + P('M0 -12 L-46 82 M0 -12 L46 82 M0 -12 V86', 'none', '#D98A4C', 7)
        + C(0, -12, 13, dg(GOLD_), INK, 4)
    )


def eyepiece():
    return g(R(-62, -10, 26, 20, 6, dg(RED), INK, 4.2) + R(-70, -14, 12, 28, 5, dg(GOLD_), INK, 4), 0, -34, rot=-22)


def shield_wood():
    return (
        C(0, 4, 56, dg(WOOD), INK, 5)
        + P('M-36 -38 V46 M-12 -52 V58 M12 -52 V58 M36 -38 V46', 'none', '#5E2A3A', 3.4, 0.5)
        + ''.join(g(P('M0 -22 V-48 M-8 -42 L0 -34 L8 -42', 'none', '#BFF4FF', 5), 0, 4, rot=a) for a in range(0, 360, 60))
    )


def shield_rim():
    return (
        C(0, 4, 64, 'none', INK, 23)
        + C(0, 4, 64, 'none', '#A8B8E0', 13)
        + ''.join(C(64 * math.cos(a * 0.785), 4 + 64 * math.sin(a * 0.785), 4.4, '#FFD24A', INK, 2.2) for a in range(8))
        + P('M-57 -24 A64 64 0 0 1 -18 -57', 'none', '#fff', 4.6, 0.9)
    )


def shield_boss():
    return C(0, 4, 22, dg(GOLD_), INK, 4.6) + C(0, 4, 9, G('#DFFBFF', '#4AA4E8', a=D), INK, 3.2) + hl('M-13 -4 Q-9 -12 -2 -13', 4)


def shield_grip():
    return rod('M-34 64 Q0 88 34 64', '#B8704A', 12, 4.4) + C(-36, 62, 7, '#FFD24A', INK, 3) + C(36, 62, 7, '#FFD24A', INK, 3)


def nest_bowl():
    return (
        glow(0, 44, 84, '#FF8A3A', 0.6)
        + S('M-76 28 Q-62 84 0 86 Q62 84 76 28 Q0 54 -76 28Z', dg(('#9A5A72', '#5A2C50', '#2E1638')))
        + P('M-50 54 l14 10 l-4 10 M20 66 l14 -8 l16 6', 'none', '#FF8A3A', 5)
    )


def egg(x, c, marks):
    return g(S('M0 -62 C30 -58 38 6 0 8 C-38 6 -30 -58 0 -62Z', G(*c, a=D)) + marks + hl('M-17 -30 Q-14 -46 -4 -52', 4.6), x, 32)


def spotted():
    return egg(-30, ('#FFF6E0', '#F5C08A', '#C8704A'), C(-8, -20, 6, '#EE5A4A') + C(12, -34, 5, '#EE5A4A') + C(8, -8, 5, '#EE5A4A'))


def striped():
    return egg(
        28, ('#E0FFF6', '#7AD8C8', '#2A7A90'), P('M-24 -28 q8 -8 12 0 t12 0 t12 0 t12 0 M-24 -12 q8 -8 12 0 t12 0 t12 0 t12 0', 'none', '#22708A', 5)
    )


def twigs():
    return ''.join(
        rod(d, c, 8, 3.6)
        for d, c in (
            ('M-86 34 L-20 46', '#D98A4C'),
            ('M-62 52 L10 38', '#B8663A'),
            ('M-8 50 L64 36', '#D98A4C'),
            ('M26 40 L88 30', '#B8663A'),
            ('M-46 34 L44 52', '#F0A860'),
        )
    )


def gramo_box():
    return (
        S('M-62 26 H62 L54 84 H-54Z', dg(WOOD))
        + R(-70, 16, 140, 16, 6, G(*GOLD_), INK, 4.6)
        + gem(0, 58, 12, ('#FF9A80', '#E8304C', '#9A1C48', '#FFD5C2'))
        + hl('M-48 40 L-44 70', 4, 0.6)
    )


def gramo_horn():
    return (
        rod('M31 13 Q52 -14 36 -38', '#F0A83A', 10, 4.6)
        + S('M-26 -101 C-14 -72 14 -74 41 -52 L28 -30 C2 -44 -20 -40 -52 -28Z', dg(GOLD_))
        + g(E(0, 0, 25, 40, dg(GOLD_), INK, 4.6) + E(0, 1, 15, 28, G('#3A1840', '#7A4050'), INK, 3.6), -39, -64, rot=18)
        + hl('M2 -70 Q16 -66 28 -56', 4.6)
    )


def record():
    return (
        E(-16, 8, 44, 13, dg(('#7A5A8E', '#33204A')), INK, 4.6)
        + E(-16, 7, 15, 4.6, '#FF8AB8', INK, 2.6)
        + P('M-50 6 Q-42 0 -30 -1', 'none', '#fff', 3, 0.6)
    )


def crank():
    return rod('M56 56 H82 V36', '#D9D3EE', 7, 3.6) + R(74, 20, 16, 20, 6, G('#FF9A80', '#D93050'), INK, 4)


# index: (drawing, x, y, width, height); listed back to front. size: the whole exhibit, middle at 0,0
def exhibit(size, base, **pieces):
    return {'size': size, 'base': base, 'pieces': {int(k[1:]): v for k, v in pieces.items()}}


def lowered(by, e):
    """Down to its shadow."""
    down = lambda draw: lambda: g(draw(), 0, by)
    pieces = {i: (down(draw), x, y + by, w, h) for i, (draw, x, y, w, h) in e['pieces'].items()}
    return e | {'base': down(e['base']), 'pieces': pieces}


EXHIBITS = {
    '1_1': exhibit(
        (640, 540),
        ship_hull,
        p4=(fin, 166, -128, 122, 132),
        p9=(rudder, 228, -32, 90, 64),
        p6=(silk, -280, -108, 160, 216),
        p3=(porthole, -98, 177, 48, 48),
        p5=(door, -32, 172, 44, 68),
        p10=(helm, 8, 176, 60, 60),
        p2=(lambda: propeller(blades()), 72, 130, 76, 132),
        p8=(burner, -16, 98, 48, 60),
        p7=(anchor, -178, 162, 72, 104),
        p1=(banner, -206, -164, 116, 86),
    ),
    '2_1': exhibit(
        (340, 500),
        warden,
        p6=(cloak, -158, -126, 316, 314),
        p7=(lambda: boot_(-1), -102, 152, 90, 88),
        p8=(lambda: boot_(1), 12, 152, 90, 88),
        p4=(breastplate, -88, -84, 176, 176),
        p9=(belt, -74, 64, 148, 82),
        p10=(beard, -54, -124, 108, 130),
        p1=(horned, -108, -248, 216, 124),
        p2=(lambda: gauntlet(-1, 'M-104 62 V78 M-116 62 V80'), -146, 12, 64, 82),
        p5=(sword, 78, 46, 76, 190),
        p3=(lambda: gauntlet(1, 'M100 56 H128 M98 65 H130 M100 74 H128'), 82, 12, 64, 82),
    ),
    '3_1': exhibit(
        (540, 480),
        dino_stand,
        p10=(dino_tail, 130, -132, 144, 124),
        p9=(lambda: dino_leg(124), 64, -18, 90, 236),
        p6=(lambda: dino_arm(2, 34), -80, 14, 98, 60),
        p7=(dino_hip, 70, -62, 82, 104),
        p4=(dino_ribs, -34, -62, 126, 178),
        p8=(lambda: dino_leg(88), 28, -18, 90, 236),
        p5=(lambda: dino_arm(-14, 46), -96, 26, 98, 60),
        p3=(dino_neck, -114, -146, 102, 118),
        p2=(dino_jaw, -228, -116, 132, 68),
        p1=(dino_skull, -248, -200, 158, 104),
    ),
    '4_1': lowered(
        16,
        exhibit(
            (400, 500),
            robot_frame,
            p8=(robot_pipe, 54, -172, 78, 136),
            p2=(robot_antenna, -24, -252, 50, 70),
            p4=(robot_drill, -184, -36, 88, 180),
            p5=(robot_claw, 92, -36, 96, 164),
            p6=(lambda: robot_track(-62), -116, 138, 108, 84),
            p7=(lambda: robot_track(62), 8, 138, 108, 84),
            p3=(robot_chest, -84, -88, 168, 176),
            p9=(robot_gauge, -62, -58, 52, 52),
            p10=(robot_cog, -2, -66, 72, 72),
            p1=(robot_head, -60, -198, 120, 94),
        ),
    ),
    '1_2': exhibit((180, 180), None, p1=(compass, -64, -84, 128, 148)),
    '2_2': exhibit((180, 180), None, p1=(horn, -76, -66, 160, 126)),
    '3_2': exhibit((180, 180), None, p1=(amber_fly, -64, -72, 128, 140)),
    '4_2': exhibit((180, 180), None, p1=(bird, -78, -88, 164, 160)),
    '1_3': exhibit((200, 200), tube, p2=(tripod, -58, -30, 116, 128), p1=(lens, 40, -98, 62, 72), p3=(eyepiece, -77, -40, 56, 52)),
    '2_3': exhibit(
        (200, 200), shield_wood, p1=(shield_rim, -78, -74, 156, 156), p2=(shield_boss, -26, -22, 52, 52), p3=(shield_grip, -50, 50, 100, 40)
    ),
    '3_3': exhibit((200, 200), nest_bowl, p1=(spotted, -66, -36, 72, 84), p2=(striped, -8, -36, 72, 84), p3=(twigs, -98, 20, 196, 44)),
    '4_3': exhibit((200, 200), gramo_box, p2=(record, -66, -10, 100, 36), p1=(gramo_horn, -78, -106, 132, 130), p3=(crank, 46, 14, 50, 52)),
}


def piece(drawing, x, y, w, h):
    return g(drawing(), -x, -y)


def base(e):
    """What stands there from the beginning, on its shadow."""
    w, h = e['size']
    return E(w / 2, h - 12, w * 0.36, 9, INK, o=0.2) + g(e['base'](), w / 2, h / 2)


def pictures(add):
    add('exhibits/plate', 90, 84, lambda: plate(False), [30, 30, 30, 34])
    add('exhibits/plate_done', 90, 84, lambda: plate(True), [30, 30, 30, 34])
    add('exhibits/chain', 20, 231, chain)
    add('collage/dais', 480, 144, dais, scale=1)
    add('collage/scan', 90, 64, scan, [8, 8, 8, 8])
    add('collage/blades', 76, 132, lambda: piece(blades, 72, 130, 76, 132))
    add('collage/shaft', 76, 132, lambda: piece(propeller, 72, 130, 76, 132))
    for name, e in EXHIBITS.items():
        if e['base']:
            add(f'collage/{name}_base', *e['size'], lambda e=e: base(e), scale=1)
        for index, box in e['pieces'].items():
            big = 1 if max(box[3:]) > 110 else None
            add(f'collage/{name}_{index}', box[3], box[4], lambda b=box: piece(*b), scale=big)
            add(f'collage/{name}_{index}_x', box[3], box[4], lambda b=box: muted(piece(*b), '#33226F', '#9A8CD8', 0.92), scale=0.75)
            add(f'collage/{name}_{index}_slot', box[3], box[4], lambda b=box: ghost(piece(*b)), scale=0.9)


def dais():
    """What the large exhibits stand on."""
    s = E(240, 106, 236, 34, INK, o=0.35) + P('M8 38 V100 A232 32 0 0 0 472 100 V38Z', G('#8E7CE8', '#4A38A6', '#33226F', a=D), INK, 5)
    s += E(240, 38, 232, 33, G('#FFE98A', '#F0A030'), INK, 5) + E(240, 36, 212, 25, G('#E8708E', '#B83C6A'), INK, 3.6)
    return s + P('M30 46 A222 29 0 0 0 170 64', 'none', '#FFFDE0', 3.6, 0.8)


def plate(done):
    """Stands before an exhibit: brass once it is complete."""
    face = ('#FFE98A', '#E8963A') if done else ('#5B48B0', '#33226F')
    s = R(3, 9, 84, 72, 20, INK, o=0.35) + R(3, 3, 84, 74, 20, G(*face), INK, 4.5)
    return s + R(8.5, 8.5, 73, 63, 15, 'none', '#FFFBD0' if done else '#A79AF5', 2.4, 0.7)


def chain():
    s = R(6, -8, 8, 260, 4, INK)
    return s + ''.join(R(7.6, y, 4.8, 15, 2.4, '#FFD98A') for y in range(3, 231, 21))


def scan():
    """Light that runs over the ground where a piece is hidden; its front is on the right."""
    return R(0, 0, 90, 64, 0, G((0, '#8EF0E0', 0), (1, '#8EF0E0', 0.55), a=(0, 0, 1, 0))) + R(84, 0, 6, 64, 0, '#EFFFFB')


def layers(name, e):
    """From back to front; 0 is what stands there from the beginning."""
    order = ([0] if e['base'] else []) + list(e['pieces'])
    if name == '2_1':  # the cloak hangs behind the warden
        order[:2] = [6, 0]
    return order


def plans():
    """Size of every exhibit, and its layers with upper left corner and size."""
    found = {}
    for name, e in EXHIBITS.items():
        w, h = e['size']
        boxes = {0: [0, 0, w, h]} | {i: [x + w / 2, y + h / 2, pw, ph] for i, (_, x, y, pw, ph) in e['pieces'].items()}
        found[name] = {'Size': [w, h], 'Layers': [{'Piece': i, 'Box': boxes[i]} for i in layers(name, e)]}
    return found
