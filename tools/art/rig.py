"""Rigs: one picture per part, looks and animations as plain data, one pose function;
figures.py dresses and exports them."""
from shapes import *


# ---------- art: one function per part, pivot at 0,0 (@at: drawn at its place in the figure, then moved) ----------
def at(x, y):
    return lambda f: lambda v: f'<g transform="translate({-x:g} {-y:g})">{f(v)}</g>'


def gd(*c):
    return G(*c, a=D)


def shadow(v):
    return E(0, 1, 24, 5, INK, o=0.3)


def tube(w, c, l, bow=0):
    """limb from 0,0 down to 0,l; open at the far end, so it can stretch"""
    d = f'M0 3.5 Q{bow} {l/2} 0 {l-1}'
    k = w + OL * 1.9
    return ''.join(C(0, 3.5, q / 2, f) + f'<path d="{d}" fill="none" stroke="{f}" stroke-width="{q:g}"/>' for q, f in ((k, INK), (w, c)))


def arm(v):
    return tube(8, v['sleeve'], ARM, -3)


def arm_far(v):
    return tube(8, v['sleeve2'], ARM, -3)


def leg(v):
    return tube(10, v['suit'][0], LEG)


def leg_far(v):
    return tube(10, v['suit'][1], LEG)


def hand(v):
    return glove(0, 0, v['glove'], 6.4)


def hand_far(v):
    return glove(0, 0, v['glove'], 5.8)


def shoe(v):
    return boot(0, 0)


def shoe_far(v):
    return boot(0, 0, '#5E3434')


@at(0, -18)
def trunk(v):
    a, b = v['suit']
    s = P('M-16 -42 C-22 -28 -19 -13 -12 -13 L12 -13 C19 -13 21 -28 16 -42Z', gd(a, b), INK, OL)
    if v['role'] == 'operator':
        return (
            s
            + P('M4 -38 V-15', 'none', INK, 2)
            + C(8.5, -29, 2.1, '#FFD24A')
            + C(8.5, -21, 2.1, '#FFD24A')
            + P('M-15 -38 Q2 -30 15 -38', 'none', v['trim'], 4)
        )
    s += P('M-19 -21 Q0 -15 19 -21', 'none', INK, 5.6) + P('M-18 -21 Q0 -15 18 -21', 'none', '#7A4630', 2.6) + R(2, -23, 9, 8, 2.5, '#FFD24A', INK, 2)
    if v['role'] == 'miner':
        s += P('M-9 -38 Q-16 -30 -14 -23', 'none', '#7A4630', 3.4)
        if v['face'] not in BEARDS:
            s += P('M-14 -43 Q3 -34 19 -43 Q22 -36 17 -33 Q2 -26 -13 -33 Q-18 -38 -14 -43Z', G(v['trim'], '#B5284E'), INK, OL * 0.9)
    return s


@at(0, -18)
def big_trunk(v):
    a, b = v['suit']
    s = P('M-19 -44 C-28 -28 -23 -12 -14 -12 L14 -12 C24 -12 26 -28 19 -44Z', gd(a, b), INK, OL)
    return (
        s
        + P('M-20 -20 Q0 -14 21 -20', 'none', INK, 5.6)
        + P('M-19 -20 Q0 -14 20 -20', 'none', '#7A4630', 2.6)
        + R(3, -22, 9, 8, 2.5, '#FFD24A', INK, 2)
    )


BEARDS = ('beard', 'fork')


@at(0, -40)
def head(v):
    k, sk, h = v['face'], v['skin'], v['hair']
    s = E(-16, -57, 5, 6, G(sk, '#F09A78'), INK, OL)
    s += P('M-17 -70 C-21 -50 -14 -39 3 -39 C20 -39 26 -48 24 -62 C23 -76 -14 -80 -17 -70Z', gd(sk, sk, '#F0967A'), INK, OL)
    if k == 'beard':
        s += P(
            'M-17 -58 C-20 -38 -10 -29 4 -29 C18 -29 25 -39 24 -50 C18 -48 16 -47 11 -48 C4 -50 -4 -48 -8 -51 Q-11 -53 -12 -60 Z',
            gd(*h),
            INK,
            OL * 0.9,
        )
    if k == 'fork':
        s += P(
            'M-17 -58 C-21 -42 -14 -34 -9 -26 Q-2 -30 3 -35 Q9 -29 16 -26 C22 -34 25 -40 24 -50 C18 -48 16 -47 11 -48 C4 -50 -4 -48 -8 -51 Q-11 -53 -12 -60 Z',
            gd(*h),
            INK,
            OL * 0.9,
        )
    if k in BEARDS:
        s += P('M8 -43.5 Q12 -39.5 17 -43.5', 'none', '#7E2340', 2.6)
    else:
        s += E(-3, -51.5, 4.4, 2.9, '#FF7E6B', o=0.55)
        if k == 'stache':
            s += P('M8 -43 Q12 -40.5 16 -43', 'none', INK, 2.4) + P(
                'M12 -50 C5 -53 -2 -49 -5 -43 C2 -41 9 -42 12.5 -46 C15 -42 21 -42 25 -45 C24 -51 17 -53 12 -50Z', gd(*h), INK, 2.4
            )
        elif k == 'smile':
            s += P('M6 -46 Q12 -42 18 -46.5', 'none', INK, 2.6)
        elif k == 'strain':
            s += P('M6.5 -42.5 Q11.5 -48 18 -44', 'none', INK, 2.6)
        else:
            s += P('M5 -47.5 Q12 -45.5 18 -48.5 Q16 -40.5 11 -41 Q6 -41.5 5 -47.5Z', '#7E2340', INK, 1.8) + P(
                'M7 -46.3 Q12 -45 16.5 -47', 'none', '#fff', 1.8
            )
        if k == 'lash':
            s += P('M-5 -58 l1 .1 M-3 -50.5 l0 .1 M1 -51.5 l0 .1', 'none', '#D9704E', 2)
    if v.get('glasses'):
        s += (
            C(4, -60.5, 8.4, '#fff', o=0.45)
            + C(18.5, -60.5, 7.2, '#fff', o=0.45)
            + C(4, -60.5, 8.4, 'none', INK, 2.6)
            + C(18.5, -60.5, 7.2, 'none', INK, 2.6)
        )
    return s + E(12.8, -53.6, 6, 4.8, gd('#FFB088', '#F0806A'), INK, 2.4) + lit(E(11, -55.3, 1.7, 1.2, '#fff', o=0.8), 12.8)


@at(11, -60)
def eyes(v):
    s = E(4, -60, 4.2, 5.7, INK) + E(18, -60, 3.7, 5.3, INK) + C(5.4, -62.2, 1.8, '#fff') + C(19.2, -62.2, 1.6, '#fff')
    return s + (P('M1 -63 Q-2 -63.5 -4 -66', 'none', INK, 2.2) if v['face'] == 'lash' else '')


@at(-14, -60)
def tail(v):
    """hair behind the head, swings"""
    h = v['hair']
    k = v.get('tail')
    if k == 'braid':
        return (
            C(-20, -36, 5, gd(*h), INK, 2.8)
            + C(-20, -45, 6.4, gd(*h), INK, 2.8)
            + C(-18, -54, 7, gd(*h), INK, 2.8)
            + R(-24, -34, 8, 4.5, 2, v['trim'], INK, 2)
        )
    if k == 'bun':
        return C(-21, -74, 9, gd(*h), INK, OL) + lit(P('M-26 -76 Q-25 -80 -21 -80', 'none', '#fff', 2.4, o=0.6), -21)
    if k == 'puff':
        return P(blob(-17, -58, 10, 12, 4, n=7, v=0.2), gd(*h), INK, OL)
    return ''


@at(2, -70)
def helmet(v):
    a, b, c = v['hat']
    s = P('M-23 -69 C-25 -94 -10 -104 3 -104 C18 -104 28 -94 28 -71 Z', G(a, b, c, a=(0, 0, 0.9, 1)), INK, OL)
    s += P('M-4 -103 C-10 -94 -11 -82 -9 -71', 'none', c, 2.6, o=0.8) + lit(
        P('M-17 -80 Q-15 -92 -8 -97', 'none', '#fff', 3.6, o=0.85), turned=P('M11 -96.6 Q6 -99 -2 -99', 'none', '#fff', 3.6, o=0.85)
    )
    s += P('M-25 -72 Q4 -81 33 -73 Q36 -68 31 -67 Q4 -74 -24 -66 Q-29 -68 -25 -72Z', G(a, b), INK, OL)
    s += C(-16, -64, 7.2, gd('#79EBDD', '#1C9CA8'), INK, OL) + lit(C(-17.6, -65.6, 2.4, '#E6FFFA'), -16)
    return s + C(17, -87, 9.2, gd('#E9EEFF', '#8088B0'), INK, OL) + C(18, -87, 5.8, G('#FFFFFF', '#FFF27A', r=(0.4, 0.4, 0.6)), INK, 1.6)


@at(17, -87)
def lamp(v):
    return glow(19, -87, 30, '#FFF3A0', 0.75)


@at(2, -70)
def cap(v):
    a, b = v['hat'][0], v['hat'][2]
    h = v['hair']
    s = P('M-20 -58 C-24 -84 0 -86 8 -80 C4 -72 -6 -72 -9 -60 Q-14 -50 -20 -58Z', gd(*h), INK, OL * 0.9)
    s += P('M-20 -73 C-24 -92 -6 -97 6 -96 C20 -95 27 -88 26 -75 Q4 -82 -20 -73Z', gd(a, b), INK, OL)
    s += P('M-21 -74 Q4 -84 27 -76 L38 -70 Q24 -72 10 -73 Q-8 -74 -20 -68Z', G(v['suit'][1], '#37207A'), INK, OL) + star(9, -86, 5.5, w=1.4)
    return s + lit(P('M-13 -82 Q-10 -90 -2 -92', 'none', '#fff', 3, o=0.7), 5)


@at(2, -70)
def bobble(v):
    a, b = v['hat'][0], v['hat'][2]
    s = P('M-21 -66 C-23 -88 -8 -95 4 -95 C18 -95 27 -86 26 -68 Q4 -76 -21 -66Z', gd(a, b), INK, OL)
    s += P('M-22 -67 Q3 -79 27 -70 L28 -63 Q4 -72 -21 -60Z', G('#FFF1D0', '#E8B888'), INK, OL)
    return s + lit(P('M-13 -78 Q-10 -87 -3 -89', 'none', '#fff', 3.4, o=0.7), 3)


@at(3, -90)
def pompom(v):
    return C(3, -96, 6, gd('#FFF8E6', '#E8C79A'), INK, OL)


@at(2, -70)
def hairdo(v):
    h = v['hair']
    k = v.get('do', 'sweep')
    if k == 'curls':
        s = ''.join(
            C(x, y, r, gd(*h), INK, OL) for x, y, r in ((-18, -62, 8), (-19, -74, 9), (-10, -85, 10), (22, -76, 8), (16, -85, 9), (4, -89, 11))
        ) + P('M-16 -72 Q0 -88 20 -76 L16 -86 L-8 -88Z', h[0])
    elif k == 'quiff':
        s = P(
            'M-19 -56 C-24 -76 -18 -86 -6 -86 C-2 -100 22 -102 30 -88 C33 -80 26 -74 19 -76 C8 -79 0 -78 -5 -74 C-9 -70 -10 -64 -12 -56Z',
            gd(*h),
            INK,
            OL,
        )
    else:
        s = P(SWEPT, gd(*h), INK, OL)
    return s + lit(P('M-13 -78 Q-10 -87 -1 -89', 'none', '#fff', 3, o=0.55), 3)


@at(-14, -38)
def basket(v):
    return (
        P('M-41 -43 H-12 L-15 -20 Q-26 -16 -37 -21Z', gd('#D68A4C', '#8A4A38'), INK, OL)
        + P('M-39 -36 H-14', 'none', '#5B2D3A', 2.4)
        + P('M-36 -28 H-15', 'none', '#5B2D3A', 2, o=0.5)
    )


def nugs(l, c, w=2.6):
    return ''.join(lit(nug(a, b, r, k, c, w), a) for a, b, r, k in l)


@at(-26, -42)
def ore(v):
    return nugs([(-20, -54, 8, 3), (-30, -59, 8.5, 8), (-37, -49, 8.5, 5), (-26, -48, 9, 4)], v['ore'])


def chunk(v):
    return nugs([(0, 0, 10.5, 5)], v['ore'])


def pickaxe(v):
    """pivot: lower hand"""
    c = P('M0 6 L0 -42', 'none', INK, 9) + P('M0 6 L0 -42', 'none', '#B9703C', 4.6) + lit(P('M-1 2 L-1 -36', 'none', '#F0AE6A', 1.6))
    return (
        c
        + P('M-25 -33 Q-12 -49 0 -48 Q14 -49 26 -31 Q12 -40 0 -39.5 Q-12 -40 -25 -33Z', gd('#F4FBFF', '#8FA2C8'), INK, OL)
        + R(-5.5, -49, 11, 12, 3, '#FFB62E', INK, OL * 0.85)
    )


def hit(v):
    s = ''.join(
        P(f'M{14*math.cos(a):.1f} {14*math.sin(a):.1f} L{r*math.cos(a):.1f} {r*math.sin(a):.1f}', 'none', '#FFF6B0', 4)
        for a, r in ((-2.9, 26), (-2.2, 32), (-1.5, 28), (-0.8, 24), (2.6, 22))
    )
    return star(0, 0, 15, '#FFF8C8', 1.5, 0.45) + s + nugs([(-24, -24, 5, 1), (-4, -34, 4.4, 2), (-30, -4, 4, 3)], v['ore'], 2.2)


@at(86, -10)
def barrow(v):
    s = P('M22 -26 L46 -17 L86 -17', 'none', INK, 9) + P('M22 -26 L46 -17 L86 -17', 'none', '#C47A42', 4.4)
    s += P('M38 -44 H102 L90 -17 H50Z', gd(*v['barrow']), INK, OL) + lit(P('M45 -38 H82', 'none', '#fff', 3, o=0.5), 70)
    return s + P('M52 -17 L48 -2', 'none', INK, 7) + P('M52 -17 L48 -2', 'none', '#C47A42', 3)


@at(70, -44)
def load(v):
    return nugs([(58, -58, 9, 24), (75, -61, 9.5, 23), (50, -47, 10, 20), (88, -49, 10, 22), (67, -50, 12, 21)], v['ore'])


@at(86, -10)
def wheel(v):
    return (
        C(86, -10, 11, gd('#7C6AA2', '#3B2A60'), INK, OL) + P('M86 -18 V-2 M78 -10 H94', 'none', '#B8A8E0', 2.4) + C(86, -10, 3.6, '#FFD24A', INK, 2)
    )


def wide_shadow(v):
    return E(26, 1, 68, 6, INK, o=0.3)


@at(-4, 0)
def chair_base(v):
    return (
        E(-2, 1, 34, 6, INK, o=0.3)
        + P('M-4 -16 V-4 M-22 0 Q-4 -10 16 0', 'none', INK, 9)
        + P('M-4 -16 V-4 M-22 0 Q-4 -10 16 0', 'none', '#B8B4D8', 4)
    )


@at(-4, -14)
def chair(v):
    a, b = v['chair']
    s = P('M-32 -72 Q-31 -84 -16 -83 Q-4 -82 -5 -70 L-2 -22 H-26Z', gd(a, b), INK, OL) + lit(
        P('M-27 -70 Q-26 -78 -18 -78', 'none', '#fff', 3, o=0.6), -18
    )
    return s + R(-28, -26, 50, 13, 6.5, G(a, b), INK, OL)


@at(0, -22)
def coat(v):
    a, b = v['suit']
    s = P('M-15 -48 C-20 -35 -18 -21 -11 -21 L11 -21 C17 -21 19 -35 15 -48Z', gd(a, b), INK, OL)
    return s + P('M4 -47 L9 -29 L15 -47Z', '#FFF8E8', INK, 2) + P('M9 -43 L7 -34 L9.5 -29 L12 -34Z', v['trim'], INK, 1.6)


@at(0, -22)
def thigh(v):
    return limb(2, -22, 22, -20, 10, v['suit'][1])


@at(24, -20)
def shin(v):
    return limb(24, -20, 25, -9, 9, v['suit'][1])


def mug(v):
    return R(-6, -13, 13, 14, 3, G('#fff', '#CFE6FF'), INK, 2.6) + P('M7 -10 q6 0 5 5 q-1 3 -5 3', 'none', INK, 2.4)


@at(0, -50)
def aura(v):
    return glow(0, -50, 74, '#FFE98A', 0.95)


@at(0, -50)
def rays(v):
    return ''.join(
        g(
            P(
                'M-1 -4 L-12 -80 L12 -80 L1 -4Z',
                G((0, '#FFF3A0', 0.8), (1, '#FFF3A0', 0), a=(0, 1, 0, 0)) if i % 2 else G((0, '#FFD24A', 0.75), (1, '#FFD24A', 0), a=(0, 1, 0, 0)),
            ),
            0,
            -50,
            rot=i * 36,
        )
        for i in range(10)
    )


def twinkle(v):
    return spark(0, 0, 12, '#FFF8C8') + spark(0, 0, 6)


# ---------- rigs: part -> (drawing, parent, pivot x, pivot y, rotation, scale), figure units, listed back to front ----------
ARM, LEG = 24, 12


def biped(body, hat, before=(), after=(), sh=11, shad=shadow):
    return dict(
        [
            ('shadow', (shad, None, 0, 0)),
            *before,
            ('arm_back', (arm_far, 'torso', sh, -35)),
            ('hand_back', (hand_far, 'torso', 15, -20)),
            ('leg_back', (leg_far, 'torso', 6, -20)),
            ('boot_back', (shoe_far, None, 8, -1)),
            ('leg_front', (leg, 'torso', -6, -20)),
            ('boot_front', (shoe, None, -8, 0)),
            ('hair', (tail, 'head', -14, -60)),
            ('torso', (body, None, 0, -18)),
            ('head', (head, 'torso', 0, -40)),
            ('eyes', (eyes, 'head', 11, -60)),
            ('hat', (hat, 'head', 2, -70)),
            *after,
            ('arm_front', (arm, 'torso', 1 - sh, -35)),
            ('hand_front', (hand, 'torso', -13, -19)),
        ]
    )


RIGS = {
    'miner': biped(
        trunk,
        helmet,
        [('pick_back', (pickaxe, 'basket', -26, -36, -24, 0.85)), ('ore', (ore, 'basket', -26, -42)), ('basket', (basket, 'torso', -14, -38))],
        [('lamp', (lamp, 'hat', 17, -87)), ('hit', (hit, None, 76, -26)), ('pick', (pickaxe, 'hand_front', -13, -19))],
    ),
    'operator': biped(trunk, cap, [], [('carry', (None, None, 0, 0)), ('chunk', (chunk, 'carry', 0, 0))]),
    'hauler': biped(
        big_trunk,
        bobble,
        [],
        [
            ('pompom', (pompom, 'hat', 3, -94)),
            ('chunk', (chunk, None, 0, 0)),
            ('ore', (load, 'barrow', 70, -44)),
            ('barrow', (barrow, None, 86, -10)),
            ('wheel', (wheel, 'barrow', 86, -10)),
        ],
        13,
        wide_shadow,
    ),
    'manager': dict(
        [
            ('rays', (rays, None, 0, -50)),
            ('aura', (aura, None, 0, -50)),
            ('base', (chair_base, None, -4, 0)),
            ('chair', (chair, None, -4, -14)),
            ('arm_back', (arm_far, 'torso', 11, -42)),
            ('hand_back', (hand_far, 'torso', 17, -27)),
            ('torso', (coat, 'chair', 0, -22)),
            ('thigh', (thigh, 'chair', 0, -22)),
            ('shin', (shin, 'thigh', 24, -20)),
            ('boot_front', (shoe, 'shin', 25, 0)),
            ('head', (head, 'torso', 0, -46, 0, 0.92)),
            ('eyes', (eyes, 'head', 11, -66)),
            ('hat', (hairdo, 'head', 2, -76)),
            ('mug', (mug, 'hand_front', 14, -37)),
            ('arm_front', (arm, 'torso', -9, -41)),
            ('hand_front', (hand, 'torso', 14, -37)),
            # of those who can't drink, as their heads are closed; see figures.CLOSED
            ('arm_lap', (arm, 'torso', -9, -41)),
            ('hand_lap', (hand, 'torso', 16, -25)),
            ('spark1', (twinkle, None, -34, -92)),
            ('spark2', (twinkle, None, 38, -84)),
            ('spark3', (twinkle, None, 34, -24)),
        ]
    ),
}
# limbs have no keys: they turn and stretch to reach (part, point on it, own length), so nothing can come apart
AIM = {
    'arm_back': ('hand_back', 0, 0, ARM),
    'arm_front': ('hand_front', 0, 0, ARM),
    'arm_lap': ('hand_lap', 0, 0, ARM),
    'leg_back': ('boot_back', -2, -9, LEG),
    'leg_front': ('boot_front', -2, -9, LEG),
}
OPTIONAL = (
    'pick_back',
    'pick',
    'ore',
    'chunk',
    'hit',
    'rays',
    'aura',
    'mug',
    'arm_lap',
    'hand_lap',
    'spark1',
    'spark2',
    'spark3',
)  # drawn only when the animation shows them

# ---------- looks: any face x any outfit ----------
FACES = [
    dict(face='grin', skin=('#FFC79A', '#D98A62'), hair=('#8A5638', '#5A3230'), do='sweep'),
    dict(face='beard', skin=('#FFC79A', '#D98A62'), hair=('#FFF6E0', '#D8B8A0'), do='quiff'),
    dict(face='lash', skin=('#E8A070', '#B86A4C'), hair=('#FF9A5A', '#C9482E'), tail='braid', do='curls'),
    dict(face='stache', skin=('#FFD0A8', '#DB9470'), hair=('#D8DCF4', '#8088BC'), do='quiff'),
    dict(face='fork', skin=('#C98258', '#9A5644'), hair=('#5A3A6A', '#33204A'), do='curls'),
    dict(face='smile', skin=('#B87050', '#8A4A40'), hair=('#4A2E58', '#2E1A44'), tail='puff', do='curls'),
    dict(face='beard', skin=('#FFC79A', '#D98A62'), hair=('#FF9E4A', '#C8482A'), do='sweep'),
    dict(face='smile', skin=('#FFD0A8', '#DB9470'), hair=('#6A4AA8', '#3A2270'), do='sweep'),
]
YEL, RED, WHI, TEA, GRE = (
    ('#FFE870', '#FFB21F', '#D8701A'),
    ('#FF9A80', '#F0505A', '#A92348'),
    ('#FFFFFF', '#E4E6F8', '#9AA2CC'),
    ('#A6F6E8', '#35BDBE', '#167E9A'),
    ('#8BE36A', '#5CC062', '#2E9A58'),
)
SH = dict(sleeve='#FFF1D0', sleeve2='#E8C08C', glove='#FFF1D0')
OUTFITS = {
    'miner': [
        dict(SH, suit=('#3FD0C9', '#167E9A'), trim='#FF5F5A', hat=YEL),
        dict(SH, suit=('#FF9E5A', '#C8483A'), trim='#4FD0E8', hat=YEL),
        dict(SH, suit=('#A883FF', '#5A3AA8'), trim='#FFD24A', hat=WHI),
        dict(SH, suit=('#8BE36A', '#2E8A58'), trim='#FF9A4A', hat=RED),
        dict(SH, suit=('#6CB4FF', '#2A58B0'), trim='#FF7AA8', hat=TEA),
    ],
    'operator': [
        dict(suit=('#A883FF', '#5A3AA8'), sleeve='#8B62E8', sleeve2='#5A3AA8', glove='#FFFFFF', trim='#FFD24A', hat=RED),
        dict(suit=('#4FD8CC', '#16708E'), sleeve='#2FB4B4', sleeve2='#16708E', glove='#FFFFFF', trim='#FFD24A', hat=YEL),
        dict(suit=('#FF8A7A', '#B0304E'), sleeve='#E85A62', sleeve2='#A82C4C', glove='#FFFFFF', trim='#FFD24A', hat=TEA),
    ],
    'hauler': [
        dict(glove=0, suit=('#5FA8FF', '#2A58B0'), trim='#FFD24A', hat=GRE, barrow=('#FF8E6A', '#C93450')),
        dict(glove=0, suit=('#FFB45A', '#C8562E'), trim='#FFD24A', hat=TEA, barrow=('#8EF0E0', '#1C9CA8')),
        dict(glove=0, suit=('#C89AFF', '#6A42C0'), trim='#FFD24A', hat=RED, barrow=('#FFE45C', '#E88A1E')),
    ],
    'manager': [
        dict(suit=('#FF8AB8', '#B0307A'), trim='#2FA8C8', chair=('#8E6BFF', '#4A2FA0'), glasses=1),
        dict(suit=('#6CC4FF', '#2A58B0'), trim='#FF9A3A', chair=('#FF8E6A', '#B02E50')),
        dict(suit=('#8BE36A', '#24805A'), trim='#FF5F5A', chair=('#FFC24A', '#C05A24'), glasses=1),
    ],
}
LOOK0 = {'miner': 0, 'operator': 2, 'hauler': 6, 'manager': 7}


def look(role, face=None, outfit=0, ore=GOLD):
    v = dict(FACES[LOOK0[role] if face is None else face % len(FACES)], role=role, ore=ore, trim='#FF5F5A')
    v.update(OUTFITS[role][outfit % len(OUTFITS[role])])
    a, b = v['skin']
    if role == 'hauler':
        v.update(sleeve=a, sleeve2=b, glove=a)
    if role == 'manager':
        v.update(sleeve=v['suit'][0], sleeve2=v['suit'][1], glove=a)
    if role == 'operator' and v.get('tail') == 'braid':
        v['tail'] = 'bun'
    return dict(v, skin=a)


# ---------- animations: part -> keys [time, rotation, x, y, scale (or [x,y]), easing to the next key]; offsets from the standing figure ----------
def K(*keys):
    return [list(k) + [0, 0, 0, 0, 1, 'io'][len(k) :] for k in keys]


def osc(T, a, b, n=1, lag=0, e='io'):
    """swings between a and b (rotation, x, y, scale), n times in T, starting at a, late by lag"""
    d = T / n / 2
    return K(*sorted((round((lag + i * d) % T, 3), *((a, b)[i % 2] + (0, 0, 0, 1)[len((a, b)[i % 2]) :]), e) for i in range(2 * n)))


BLINK = lambda t: K((0, 0, 0, 0, 1, 'hold'), (t, 0, 0, 0, [1, 0.12], 'hold'), (t + 0.11, 0, 0, 0, 1, 'hold'))
STRIDE = 0.6
STEP = 11  # a walk covers 40 units in 0.6 s


def foot(rest, t0, lift, c):
    """planted foot travels back at ground speed, then rolls off the toe and swings forward"""
    k = [
        (0, -15, STEP, -2),
        (0.05, 0, STEP - 3.33, 0),
        (0.24, 0, -5, 0),
        (0.33, 24, -STEP + 1, -3.6),
        (0.43, 26, -5, -lift),
        (0.53, -8, 9, -lift * 0.6),
    ]
    return K(*sorted((round((t + t0) % STRIDE, 3), r, x + c - rest, y, 1, 'lin') for t, r, x, y in k))


def walk(lift, c=1):
    return {'boot_front': foot(-8, 0, lift, c), 'boot_back': foot(8, 0.3, lift, c)}


GRIP = {'hand_front': ['barrow', -62, -17], 'hand_back': ['barrow', -55, -18]}
FAR_GRIP = GRIP['hand_back']
ANIMS = {
    'miner': {
        'idle': dict(
            time=2.4,
            show=['pick_back'],
            tracks={
                'torso': osc(2.4, (0, 0, 0), (0, 0, 1.6, [1.015, 0.985]), 2),
                'head': K((0, 0), (0.6, 2, 0, 0.6), (1.0, -5, -1, 0), (1.5, -5, -1, 0.6), (1.85, 3, 0, 0)),
                'hat': osc(2.4, (0, 0, 0), (0, 0, 0.8), 2, 0.12),
                'eyes': BLINK(1.6),
                'hand_front': osc(2.4, (0, 0, 0), (0, -1, 1.4), 2, 0.1),
                'hand_back': osc(2.4, (0, 0, 0), (0, 1, 1.4), 2, 0.1),
                'basket': osc(2.4, (0,), (2, 0, 0.6), 2, 0.12),
            },
        ),
        'wave': dict(
            time=2.4,
            tracks={
                'torso': osc(2.4, (0, 0, 0), (0, 0, 1.6, [1.015, 0.985]), 2),
                'head': K((0, -4), (0.6, 3, 0, 0.6), (1.2, -4), (1.8, 3, 0, 0.6)),
                'hat': osc(2.4, (0, 0, 0), (0, 0, 0.8), 2, 0.12),
                'eyes': BLINK(1.9),
                'hand_back': osc(2.4, (0, 16, -34), (0, 25, -31), 6),
                'hand_front': osc(2.4, (0, 0, 0), (0, -1, 1.4), 2, 0.1),
                'basket': osc(2.4, (0,), (2, 0, 0.6), 2, 0.12),
            },
        ),
        'go': dict(
            time=STRIDE,
            show=['pick_back'],
            tracks={
                **walk(8),
                'torso': osc(STRIDE, (4, 1, 1), (2, 1, -2.4), 2, 0.05),
                'head': osc(STRIDE, (-2, 0, 0.8), (0, 0, -0.6), 2, 0.11),
                'hat': osc(STRIDE, (0, 0, 0.6), (-2, 0, -1.6), 2, 0.15),
                'hair': osc(STRIDE, (6,), (-8,), 2, 0.15),
                'hand_front': K((0, 0, -8, -3), (0.15, 0, 10, 1), (0.3, 0, 27, -9), (0.45, 0, 10, 1)),
                'hand_back': K((0, 0, 8, -8), (0.15, 0, -4, 1), (0.3, 0, -14, 1), (0.45, 0, -4, 1)),
                'basket': osc(STRIDE, (-2, 0, 1), (4, 0, -1), 2, 0.12),
                'pick_back': osc(STRIDE, (-3,), (5,), 2, 0.17),
            },
        ),
        'back': dict(
            time=STRIDE,
            show=['pick_back', 'ore'],
            tracks={
                **walk(5),
                'torso': osc(STRIDE, (12, 2, 3.5, [1.03, 0.97]), (8, 2, -0.5), 2, 0.07),
                'head': osc(STRIDE, (-4, 1, 1.5), (-7, 1, 0), 2, 0.13),
                'hat': osc(STRIDE, (1, 0, 1), (-1, 0, -0.8), 2, 0.17),
                'hair': osc(STRIDE, (0,), (-10,), 2, 0.15),
                'hand_front': osc(STRIDE, (0, 14, -7), (0, 13, -9), 2, 0.07),
                'hand_back': K((0, 0, 9, -4), (0.3, 0, -2, 2)),
                'basket': osc(STRIDE, (-7, 0, 3), (-2, 0, -0.5), 2, 0.11),
                'ore': osc(STRIDE, (0, 0, 1, [1.05, 0.94]), (0, 0, -2.5), 2, 0.14),
                'pick_back': osc(STRIDE, (-8,), (0,), 2, 0.17),
            },
        ),
        'mining': dict(
            time=0.7,
            show=['pick', 'hit'],
            events={'hit': 0.45},
            hold={'hand_back': ['pick', 0, -15]},
            tracks={
                'torso': K(
                    (0, 5, 2, 1),
                    (0.3, -9, -5, -1, [0.98, 1.03]),
                    (0.36, -11, -6, -1.5, [0.98, 1.04], 'in'),
                    (0.45, 17, 5, 4, [1.05, 0.93], 'out'),
                    (0.5, 15, 5, 3, [1.03, 0.96]),
                ),
                'head': K((0, 0), (0.35, 3, 0, 0, 1, 'in'), (0.45, -10, 0, 1, 1, 'out'), (0.5, -12, 0, 2)),
                'hat': K((0,), (0.36, 0, 0, 0, 1, 'in'), (0.45, 2, 0, 1, 1, 'out'), (0.5, -5, 0, -3.5), (0.58, 1, 0, 0.5)),
                'hair': K((0,), (0.36, -6, 0, 0, 1, 'in'), (0.45, 20), (0.55, -8)),
                'eyes': K((0, 0, 0, 0, 1, 'hold'), (0.44, 0, 0, 0, [1.05, 0.2], 'hold'), (0.55, 0, 0, 0, 1, 'hold')),
                'hand_front': K((0, 0, 34, -10), (0.32, 0, 45, -26), (0.36, 0, 45, -28, 1, 'in'), (0.45, 0, 40, -16, 1, 'out'), (0.5, 0, 40, -15)),
                'pick': K((0, 40), (0.33, -2), (0.36, -8, 0, 0, 1, 'in'), (0.45, 56, 0, 0, 1, 'out'), (0.5, 54)),
                'boot_front': K((0, 0, -5)),
                'boot_back': K((0, 0, 6)),
                'hit': K((0, 0, 0, 0, 0, 'hold'), (0.45, 0, 0, 0, 0.7, 'out'), (0.52, 0, 0, -1, 1.1, 'in'), (0.6, 0, 0, -4, 0, 'hold')),
            },
        ),
    },
    'operator': {
        'idle': dict(
            time=2.4,
            tracks={
                'torso': osc(2.4, (0, 0, 0), (0, 0, 1.6, [1.015, 0.985]), 2),
                'head': K((0, 0), (0.5, -9, -1, 0), (1.1, -9, -1, 0.6), (1.5, 3, 0, 0), (2, 3, 0, 0.6)),
                'hat': osc(2.4, (0, 0, 0), (0, 0, 0.8), 2, 0.12),
                'hair': osc(2.4, (0,), (-4, 0, 1), 2, 0.15),
                'eyes': BLINK(1.3),
                'hand_front': osc(2.4, (0, 0, 0), (0, -1, 1.4), 2, 0.1),
                'hand_back': osc(2.4, (0, 17, -11), (0, 17, -9.5), 2, 0.1),
                'boot_back': K((0,), (1.5,), (1.6, -16, 0, -1), (1.7,), (1.8, -16, 0, -1), (1.9,)),
            },
        ),
        'load1': dict(
            time=0.8,
            show=['chunk'],
            events={'catch': 0.24, 'drop': 0.56},
            hold={'hand_front': ['carry', -8, 3], 'hand_back': ['carry', 7, 4]},
            tracks={
                'carry': K(
                    (0, 0, 29, -34),
                    (0.2, 0, 33, -50, 1, 'in'),
                    (0.24, 0, 32, -48, 1, 'out'),
                    (0.36, 0, 26, -30),
                    (0.4, 0, 26, -31, 1, 'in'),
                    (0.56, 0, 36, -14, 1, 'out'),
                    (0.62, 0, 35, -16),
                ),
                'chunk': K(
                    (0, 0, 0, 0, 0, 'hold'),
                    (0.14, -80, 30, -16, 0.9, 'in'),
                    (0.24, 0, 0, 0, 1, 'lin'),
                    (0.56, 0, 0, 0, 1, 'in'),
                    (0.64, 0, 2, 5, 0, 'hold'),
                ),
                'torso': K(
                    (0, 3),
                    (0.2, -4, 1, -2, [0.98, 1.03], 'in'),
                    (0.24, -5, 0, -1, 1, 'out'),
                    (0.34, -2, -2, 3, [1.05, 0.94]),
                    (0.42, 2, 0, 0, 1, 'in'),
                    (0.56, 24, 2, 4, [1.02, 0.97], 'out'),
                    (0.64, 20, 2, 3),
                ),
                'head': K((0, -4), (0.2, -9), (0.36, 3, 0, 1), (0.58, -6), (0.66, -8)),
                'hat': K((0,), (0.24, 0, 0, 0, 1, 'out'), (0.32, -3, 0, -3), (0.42,), (0.56, 0, 0, 0, 1, 'out'), (0.64, -3, 0, -2.5), (0.74,)),
                'hair': K((0,), (0.24, -4), (0.36, 8, 0, 3), (0.5, -6), (0.62, 12)),
            },
        ),
        'load2': dict(
            time=0.8,
            show=['chunk'],
            events={'throw': 0.5},
            hold={'hand_front': ['carry', -8, 4], 'hand_back': ['carry', 7, 5]},
            tracks={
                'carry': K(
                    (0, 0, 31, -30),
                    (0.16, 0, 36, -13),
                    (0.22, 0, 36, -12),
                    (0.38, 0, 26, -28, 1, 'in'),
                    (0.5, 0, 32, -54, 1, 'out'),
                    (0.58, 0, 33, -56),
                ),
                'chunk': K(
                    (0, 0, 0, 0, 0, 'hold'),
                    (0.14, 0, 0, 3, 0.6, 'out'),
                    (0.22, 0, 0, 0, 1, 'lin'),
                    (0.49, 0, 0, 0, 1, 'out'),
                    (0.7, 120, 26, -34, 0.8, 'in'),
                    (0.76, 140, 29, -30, 0, 'hold'),
                ),
                'torso': K(
                    (0, 4),
                    (0.16, 24, 2, 4, [1.02, 0.97]),
                    (0.24, 23, 1, 5, [1.05, 0.94]),
                    (0.38, 6, -2, 5, [1.06, 0.92], 'in'),
                    (0.5, -7, 2, -6, [0.96, 1.06], 'out'),
                    (0.58, -7, 2, -6),
                ),
                'head': K((0, -2), (0.2, -6), (0.38, 0, 0, 1, 1, 'in'), (0.52, -8), (0.62, -9)),
                'hat': K((0,), (0.4, 0, 0, 0.8, 1, 'in'), (0.5, 0, 0, 0, 1, 'out'), (0.6, -5, 0, -4), (0.72, 1, 0, 0.5)),
                'hair': K((0,), (0.2, 10), (0.4, 4, 0, 3, 1, 'in'), (0.52, -6, 0, 3), (0.64, 6, 0, -2)),
                'boot_front': K((0,), (0.4, 0, 0, 0, 1, 'in'), (0.5, 12, 0, -2, 1, 'out'), (0.6, 12, 0, -2), (0.7,)),
                'boot_back': K((0,), (0.4, 0, 0, 0, 1, 'in'), (0.5, 12, 0, -2, 1, 'out'), (0.6, 12, 0, -2), (0.7,)),
            },
        ),
    },
    'hauler': {
        'idle': dict(
            time=2.4,
            hold={'hand_back': FAR_GRIP},
            tracks={
                'torso': osc(2.4, (0, 0, 0), (0, 0, 1.8, [1.02, 0.98]), 2),
                'head': K((0, 0), (0.6, 4, 0, 0.6), (1.1, -6, -1, 0), (1.6, -6, -1, 0.6)),
                'hat': osc(2.4, (0, 0, 0), (0, 0, 0.8), 2, 0.12),
                'pompom': osc(2.4, (0, -0.6), (0, 0.6, 1), 2, 0.2),
                'eyes': BLINK(0.9),
                'hand_front': K((0, 0, -5, -3), (0.6, 0, -6, -1.5), (1.2, 0, -5, -3), (1.8, 0, -6, -1.5)),
                'boot_front': K((0,), (1.2,), (1.3, -18, 0, -1.4), (1.4,), (1.5, -18, 0, -1.4), (1.6,)),
            },
        ),
        'go': dict(
            time=STRIDE,
            hold=GRIP,
            tracks={
                **walk(7, -1),
                'torso': osc(STRIDE, (9, 0, 1.5), (6, 0, -2.5), 2, 0.05),
                'head': osc(STRIDE, (-4, 0, 0.8), (-2, 0, -0.6), 2, 0.11),
                'hat': osc(STRIDE, (0, 0, 0.5), (-2, 0, -1.4), 2, 0.15),
                'pompom': osc(STRIDE, (0, -1, 1.5), (0, 1, -2.5), 2, 0.19),
                'barrow': osc(STRIDE, (4,), (6.5, 0, -1), 2, 0.09),
                'wheel': K((0, 0, 0, 0, 1, 'lin'), (STRIDE, 180, 0, 0, 1, 'hold')),
            },
        ),
        'go_full': dict(
            time=STRIDE,
            show=['ore'],
            hold=GRIP,
            tracks={
                **walk(5, -9),
                'torso': osc(STRIDE, (22, -6, 3, [1.03, 0.97]), (18, -6, -0.5), 2, 0.07),
                'head': osc(STRIDE, (-10, 0, 1.2), (-12, 0, 0), 2, 0.13),
                'hat': osc(STRIDE, (0, 0, 0.8), (-1, 0, -0.8), 2, 0.17),
                'pompom': osc(STRIDE, (0, -1, 1.5), (0, 1, -1.5), 2, 0.2),
                'eyes': K((0, 0, 0, 0, [1, 0.75])),
                'barrow': osc(STRIDE, (2.5, 0, 0.6), (4.5, 0, 0), 2, 0.1),
                'ore': osc(STRIDE, (0, 0, 1, [1.02, 0.95]), (0, 0, -2), 2, 0.14),
                'wheel': K((0, 0, 0, 0, 1, 'lin'), (STRIDE, 180, 0, 0, 1, 'hold')),
            },
        ),
        'load1': dict(
            time=0.7,
            show=['ore', 'chunk'],
            events={'drop': 0.35},
            hold={'hand_front': GRIP['hand_front']},
            tracks={
                'chunk': K(
                    (0, 0, 104, -112, 0, 'hold'), (0.06, 0, 102, -112, 0.7, 'in'), (0.35, 200, 72, -64, 1, 'hold'), (0.36, 200, 72, -60, 0, 'hold')
                ),
                'barrow': K((0,), (0.35, 0, 0, 0, 1, 'out'), (0.41, -1.5, 0, 2.5, [1.03, 0.94]), (0.5, 1, 0, -1.5, [0.99, 1.03]), (0.6,)),
                'ore': K((0,), (0.35, 0, 0, 0, 1, 'out'), (0.4, 0, 0, 2, [1.08, 0.86]), (0.5, 0, 0, -3, [0.98, 1.05]), (0.6,)),
                'torso': K((0, 2), (0.15, -3, 0, -1), (0.35, 2, 0, 0, 1, 'out'), (0.43, 8, 0, 4, [1.04, 0.95]), (0.56, 3, 0, -1)),
                'head': K((0, -8), (0.14, -12), (0.35, 0, 0, 0, 1, 'out'), (0.44, 5, 0, 1.5)),
                'hat': K((0,), (0.35, 0, 0, 0, 1, 'out'), (0.46, -3, 0, -3), (0.58,)),
                'pompom': K((0,), (0.38, 0, 0, 2), (0.48, 0, -1, -4), (0.6, 0, 0, 1)),
                'eyes': K((0, 0, 0, 0, 1, 'hold'), (0.35, 0, 0, 0, [1.05, 0.25], 'hold'), (0.47, 0, 0, 0, 1, 'hold')),
                'hand_back': K((0, 0, 25, -46), (0.12, 0, 19, -50), (0.24, 0, 27, -44), (0.35, 0, 20, -48), (0.47, 0, 27, -36), (0.6, 0, 20, -46)),
            },
        ),
        'load2': dict(
            time=0.5,
            show=['ore', 'chunk'],
            hold=GRIP,
            tracks={
                'barrow': K((0, 11, 0, 0, 1, 'in'), (0.12, 16, 0, 0, 1, 'out'), (0.25, 12, 0, 0, 1, 'in'), (0.37, 16, 0, 0, 1, 'out')),
                'ore': K((0, 2, 6, 3), (0.14, 8, 11, 4, [1.02, 0.94]), (0.25, 4, 8, 2), (0.39, 8, 11, 4, [1.02, 0.94])),
                'chunk': K(
                    (0, 0, 108, -38, 0, 'hold'), (0.1, 0, 106, -40, 0.8, 'in'), (0.3, 170, 124, -8, 0.8, 'out'), (0.42, 260, 133, -8, 0, 'hold')
                ),
                'torso': K((0, 6, 10, 0), (0.12, 11, 11, -3), (0.25, 7, 10, 0), (0.37, 11, 11, -3)),
                'head': osc(0.5, (-6, 0, 1), (-9,), 2, 0.05),
                'hat': osc(0.5, (0, 0, 0.6), (-3, 0, -1.6), 2, 0.09),
                'pompom': osc(0.5, (0, -1, 1.5), (0, 1, -2.5), 2, 0.12),
                'eyes': K((0, 0, 0, 0, [1, 0.75])),
                'boot_front': K((0, 14, -1, -2.4)),
                'boot_back': K((0, 0, 12)),
            },
        ),
    },
    'manager': {
        'idle': dict(
            time=2.4,
            show=['mug'],
            tracks={
                'chair': osc(2.4, (-0.8,), (0.8,), 1),
                'torso': osc(2.4, (0, 0, 0), (0, 0, 1.2, [1.015, 0.985]), 2),
                'head': K((0, 2), (0.5, 2, 0, 0.5), (0.95, -5), (1.5, -5, 0, 0.4), (1.8, 3)),
                'hat': osc(2.4, (0,), (0, 0, 0.6), 2, 0.12),
                'eyes': K((0, 0, 0, 0, 1, 'hold'), (1, 0, 0, 0, [1, 0.15], 'hold'), (1.5, 0, 0, 0, 1, 'hold')),
                'hand_front': K((0,), (0.6,), (0.95, -22, 2, -11), (1.45, -30, 2, -12), (1.8,)),
                'hand_lap': osc(2.4, (0, 0, 0), (0, 0, -0.8), 2, 0.1),
                'hand_back': osc(2.4, (0, 0, 0), (0, 0, 1), 2, 0.1),
                'shin': K((0,), (0.15, -9), (0.3,), (0.45, -9), (0.6,), (1.8,), (1.95, -9), (2.1,), (2.25, -9)),
            },
        ),
        'skill': dict(
            time=0.8,
            show=['rays', 'aura', 'spark1', 'spark2', 'spark3'],
            tracks={
                'rays': K((0, 0, 0, 0, 1, 'lin'), (0.8, 72, 0, 0, 1, 'hold')),
                'aura': osc(0.8, (0, 0, 0, 0.92), (0, 0, 0, 1.1), 2),
                'chair': K(
                    (0, -2, 0, 0, [1.03, 0.95], 'out'), (0.2, 0, 0, -3, 1, 'in'), (0.4, 2, 0, 0, [1.03, 0.95], 'out'), (0.6, 0, 0, -3, 1, 'in')
                ),
                'torso': K(
                    (0, -3, 0, 2, [1.06, 0.93], 'out'),
                    (0.2, 0, 0, -9, [0.97, 1.05], 'in'),
                    (0.4, 3, 0, 2, [1.06, 0.93], 'out'),
                    (0.6, 0, 0, -9, [0.97, 1.05], 'in'),
                ),
                'head': osc(0.8, (3, 0, 1), (-6, 0, -1), 2, 0.06),
                'hat': osc(0.8, (0, 0, 1), (-3, 0, -2.5), 2, 0.12),
                'hand_front': osc(0.8, (0, -42, -22), (0, -38, -36), 2, 0.03),
                'hand_lap': osc(0.8, (0, -44, -34), (0, -40, -48), 2, 0.03),
                'hand_back': osc(0.8, (0, 20, -34), (0, 17, -50), 2, 0.03),
                'shin': osc(0.8, (6,), (-38,), 2, 0.04),
                'spark1': K((0, 0, 0, 0, 0.2), (0.2, 20, 0, -4, 1.1), (0.5, 0, 0, 0, 0.2)),
                'spark2': K((0, 0, 0, 0, 0.3), (0.15, 0, 0, 0, 0.2), (0.45, 20, 0, -4, 1.2), (0.7, 0, 0, 0, 0.3)),
                'spark3': K((0, 20, 0, 0, 1), (0.3, 0, 0, 0, 0.2), (0.6, 0, 0, 0, 0.3)),
            },
        ),
    },
}

# ---------- pose ----------
EASE = {
    'lin': lambda u: u,
    'io': lambda u: 0.5 - 0.5 * math.cos(math.pi * u),
    'in': lambda u: u * u,
    'out': lambda u: 1 - (1 - u) ** 3,
    'hold': lambda u: 0,
}


def sample(keys, t, T):
    """rotation, x, y, scale x, scale y at time t; the last key leads back to the first"""
    i = max((j for j, k in enumerate(keys) if k[0] <= t), default=-1)
    a, b = keys[i], keys[(i + 1) % len(keys)]
    d = (b[0] - a[0]) % T or T
    u = EASE[a[5]]((t - a[0]) % T / d)
    f = lambda k: [*k[1:4], *(k[4] if isinstance(k[4], (list, tuple)) else (k[4], k[4]))]
    return [p + (q - p) * u for p, q in zip(f(a), f(b))]


def mul(m, n):
    a, b, c, d, e, f = m
    A, B, C_, D_, E_, F = n
    return (a * A + c * B, b * A + d * B, a * C_ + c * D_, b * C_ + d * D_, a * E_ + c * F + e, b * E_ + d * F + f)


def trs(x, y, r, sx, sy):
    r = math.radians(r)
    c, s = math.cos(r), math.sin(r)
    return (c * sx, s * sx, -s * sy, c * sy, x, y)


def full(p):
    return [*p, *(0, 1)[len(p) - 4 :]]


def pose(role, anim, t):
    """[(part, matrix)] back to front"""
    rig, an = RIGS[role], ANIMS[role][anim]
    t %= an['time']
    done = {None: (1, 0, 0, 1, 0, 0)}

    def place(p):
        if p in done:
            return done[p]
        _, par, x, y, r0, s0 = full(rig[p])
        if par:
            x -= rig[par][2]
            y -= rig[par][3]
        if p in an.get('hold', {}):
            par, x, y = an['hold'][p]
        m = place(par)
        if p in AIM and p in rig:
            q, ax, ay, l = AIM[p]
            X = mul(m, (1, 0, 0, 1, x, y))
            Y = mul(place(q), (1, 0, 0, 1, ax, ay))
            dx, dy = Y[4] - X[4], Y[5] - X[5]
            done[p] = trs(X[4], X[5], math.degrees(math.atan2(-dx, dy)), 1, math.hypot(dx, dy) / l)
        else:
            r, dx, dy, sx, sy = sample(an['tracks'][p], t, an['time']) if p in an['tracks'] else (0, 0, 0, 1, 1)
            done[p] = mul(m, trs(x + dx, y + dy, r0 + r, s0 * sx, s0 * sy))
        return done[p]

    return [(p, place(p)) for p in rig if rig[p][0] and (p not in OPTIONAL or p in an.get('show', ()))]


def picture(role, part, v):
    return RIGS[role][part][0](v)


def figure(role, anim, t, v=None):
    """posed figure as one drawing"""
    v = v or look(role)
    return ''.join(
        '<g transform="matrix(%s)">%s</g>' % (' '.join(f'{n:.3f}' for n in m), picture(role, p, v))
        for p, m in pose(role, anim, t)
        if abs(m[0] * m[3] - m[1] * m[2]) > 1e-4
    )
