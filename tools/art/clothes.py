"""What belongs to the workers' outfits besides their hats: coats, boots, gloves, things on the back and tools.
Coats are drawn at their place in the figure, tools with the lower hand at 0,0; see rig.py."""
from shapes import *


def dg(*c):
    return G(*c, a=D)


def line(d, c, w=2.4, o=1):
    return P(d, 'none', c, w, o)


def coat(suit, d='M-16 -42 C-22 -28 -19 -13 -12 -13 L12 -13 C19 -13 21 -28 16 -42Z'):
    return P(d, dg(*suit), INK, OL)


def belt(leather='#7A4630', buckle='#FFD24A', size=9):
    return (
        line('M-19 -21 Q0 -15 19 -21', INK, 5.8)
        + line('M-18 -21 Q0 -15 18 -21', leather, 2.8)
        + R(6.5 - size / 2, -19 - size * 0.45, size, size * 0.9, 2.5, dg('#FFF3A0', buckle), INK, 2)
    )


def scarf(c, c2='#B5284E'):
    return P('M-14 -43 Q3 -34 19 -43 Q22 -36 17 -33 Q2 -26 -13 -33 Q-18 -38 -14 -43Z', G(c, c2), INK, OL * 0.9)


# ---------- coats ----------
def old(suit):
    plaid = line('M-17 -35 H17 M-18 -27 H18 M-9 -41 V-15 M1 -41 V-15 M11 -41 V-15', '#FFE0A0', 1.6, 0.6)
    return (
        coat(suit)
        + plaid
        + line('M-8 -41 Q-13 -30 -11 -22 M12 -41 Q16 -30 14 -22', INK, 5.4)
        + line('M-8 -41 Q-13 -30 -11 -22 M12 -41 Q16 -30 14 -22', '#6A4AA8', 2.6)
        + belt()
    )


def chef(suit):
    buttons = ''.join(C(x, y, 1.9, '#FF6A5E', INK, 1.2) for x in (3, 12) for y in (-30, -24))
    apron = P('M-18 -21 Q0 -15 18 -21 Q18 -13 12 -12 H-12 Q-18 -13 -18 -21Z', G('#FF8A72', '#D93050'), INK, 2.6)
    return coat(suit) + line('M7 -38 V-20', '#B9B0DC', 1.8) + buttons + apron + scarf('#FF7A6A', '#D93050')


def pirate(suit):
    shirt = P('M-1 -43 L15 -41 L14 -17 L1 -16Z', '#FFFFFF', INK, 2.2) + line('M0 -36 H14 M0 -30 H14 M1 -24 H13', '#3A78D8', 2.8)
    return (
        coat(suit)
        + shirt
        + line('M-1 -42 L1 -16', '#FFD24A', 2.4)
        + C(-5, -32, 1.8, '#FFD24A')
        + C(-4.5, -26, 1.8, '#FFD24A')
        + belt('#3A2450', size=11)
    )


def king(suit):
    ermine = P('M-17 -44 Q3 -36 20 -44 Q25 -34 18 -31 Q2 -22 -15 -31 Q-22 -36 -17 -44Z', G('#FFFFFF', '#E4DCF4'), INK, OL * 0.9)
    spots = line('M-11 -35 v2 M-3 -31.5 v2 M6 -31 v2 M14 -35 v2', INK, 2.2)
    return coat(suit) + belt('#F0A030', size=10) + ermine + spots


def space(suit):
    box = (
        R(-5, -34, 19, 12, 3.4, dg('#8EF0E0', '#1C9CA8'), INK, 2.4)
        + C(0, -28, 1.9, '#FF6A5E')
        + C(5, -28, 1.9, '#FFE45C')
        + R(8, -30, 4, 4, 1, '#FFFFFF')
    )
    return (
        coat(suit)
        + line('M-5 -28 Q-13 -27 -13 -18', INK, 4.6)
        + line('M-5 -28 Q-13 -27 -13 -18', '#FF9A4A', 2)
        + box
        + line('M-18 -17 Q0 -11 18 -17', '#5E86E0', 3)
    )


def wizard(suit):
    robe = 'M-16 -42 C-22 -30 -22 -16 -21 -7 Q-14 -11 -8 -6 Q0 -11 7 -6 Q13 -11 20 -7 C21 -18 20 -30 16 -42Z'
    return (
        coat(suit, robe)
        + line('M-20 -22 Q0 -15 19 -22', INK, 6)
        + line('M-19 -22 Q0 -15 18 -22', '#FFD24A', 3)
        + line('M8 -18 L11 -9', INK, 5)
        + line('M8 -18 L11 -9', '#FFD24A', 2.2)
        + star(-9, -30, 4.4, w=1)
        + star(-11, -13, 3.4, w=0.9)
    )


def knight(suit):
    plate = P('M-14 -41 Q2 -34 15 -41 Q20 -27 14 -20 Q0 -14 -15 -20 Q-19 -30 -14 -41Z', dg('#FFFFFF', '#AEBBE0', '#7684B8'), INK, 2.8)
    cross = line('M4 -36 V-23 M-2 -31 H10', INK, 6.4) + line('M4 -36 V-23 M-2 -31 H10', '#FF5F5A', 3.2)
    return coat(('#FF7A6A', '#A92348')) + plate + lit(line('M-10 -36 Q-13 -29 -11 -23', '#FFFFFF', 2.4, 0.9), 1.5) + cross


def diver(suit):
    collar = P('M-18 -44 Q2 -36 20 -44 L19 -36 Q2 -27 -17 -36Z', dg('#FFE08A', '#D98032'), INK, 2.8)
    weights = ''.join(R(x, y, 7, 8, 2, dg('#D9E0F4', '#6E7CAE'), INK, 2) for x, y in ((-14, -22), (-3, -20.5), (8, -22)))
    return coat(suit) + line('M3 -30 V-14', '#FFE0A0', 1.8, 0.7) + line('M-18 -20 Q0 -14 18 -20', '#4A3060', 4) + weights + collar


def dino(suit):
    belly = P('M1 -40 C16 -40 17 -26 14 -15 Q6 -12 -2 -15 C-6 -26 -5 -38 1 -40Z', dg('#FFFBC0', '#E8D070'))
    return (
        coat(suit)
        + belly
        + line('M-2 -33 Q6 -30 14 -33 M-3 -26 Q6 -23 15 -26 M-2 -19.5 Q6 -17 14 -19.5', '#C8A850', 1.8)
        + C(-11, -32, 2.4, '#2E9A58', o=0.7)
        + C(-13, -23, 1.9, '#2E9A58', o=0.7)
    )


def cowboy(suit):
    vest = P(
        'M-16 -42 C-22 -28 -19 -13 -12 -13 L-2 -14 Q-6 -28 -2 -42Z M16 -42 C20 -30 19 -16 13 -13 L11 -14 Q14 -28 11 -42Z',
        dg('#D98A4C', '#8A4A38'),
        INK,
        2.6,
    )
    return coat(suit) + vest + star(-9, -28, 4.8, w=1.1) + belt('#5A3430', size=11) + scarf('#FF7A6A', '#C22C50')


def viking(suit):
    fur = P(
        'M-18 -43 L-20 -35 L-13 -37 L-9 -30 L-3 -35 L3 -29 L8 -35 L14 -30 L17 -37 L22 -36 L19 -43 Q2 -36 -18 -43Z',
        dg('#FFFFFF', '#C8B8B0'),
        INK,
        2.6,
    )
    return (
        coat(suit)
        + line('M-13 -36 L12 -19 M14 -36 L-12 -19', '#5E3034', 3.2)
        + C(0.5, -27.5, 4.4, dg('#FFF08A', '#F59E26'), INK, 2.2)
        + belt('#5E3034')
        + fur
    )


def bot(suit):
    heart = C(5, -29, 6.4, dg('#4A3298', '#2A1650'), INK, 2.4) + C(5, -29, 3.6, G('#E6FFFA', '#3FD0C9', r=(0.4, 0.4, 0.6)))
    return (
        coat(suit)
        + line('M-17 -20 Q0 -15 18 -20', '#5A6698', 2)
        + ''.join(C(x, y, 1.5, '#5A6698') for x, y in ((-12, -36), (-14, -25), (14, -36)))
        + heart
        + line('M-8 -16 v2 M-2 -15 v2 M4 -15 v2', '#FF9A4A', 2.4)
    )


def snow(suit):
    trim = P('M-18 -19 Q0 -13 19 -19 L17 -11 Q0 -6 -16 -11Z', G('#FFFFFF', '#C8DCF4'), INK, 2.8)
    toggles = line('M4 -30 h6 M4 -24 h6', INK, 4.8) + line('M4 -30 h6 M4 -24 h6', '#FFD24A', 2)
    ends = P('M-10 -34 L-15 -21 L-8 -19 L-4 -32Z', G('#FFFFFF', '#FFB0B8'), INK, 2.4) + line('M-13 -26 l6 2', '#FF5F7A', 2.4)
    return coat(suit) + toggles + trim + ends + scarf('#FF8AA0', '#E0405E') + line('M-6 -36 l-2 5 M4 -35 v5 M13 -37 l2 5', '#FFFFFF', 2.2, 0.9)


COATS = dict(
    old=old,
    chef=chef,
    pirate=pirate,
    king=king,
    space=space,
    wizard=wizard,
    knight=knight,
    diver=diver,
    dino=dino,
    cowboy=cowboy,
    viking=viking,
    bot=bot,
    snow=snow,
)


# ---------- boots and gloves ----------
BOOTS = {  # light, dark, sole
    'chef': ('#5A4A78', '#33224F', '#1E1236'),
    'pirate': ('#6A5088', '#33224F', '#FFD24A'),
    'king': ('#FF8A72', '#B8284C', '#FFD24A'),
    'space': ('#FFFFFF', '#B9C4EC', '#5E86E0'),
    'wizard': ('#A88BFF', '#5A3AB8', '#FFD24A'),
    'knight': ('#F4FBFF', '#8A98C4', '#5A6698'),
    'diver': ('#C9D0E8', '#6E7CAE', '#4A5488'),
    'dino': ('#B8F27A', '#3FA856', '#FFF6D0'),
    'viking': ('#F0DCC8', '#B08A78', '#5E3034'),
    'bot': ('#F4FBFF', '#8A98C4', '#FF9A4A'),
    'snow': ('#FFFFFF', '#9AC4F0', '#FF5F7A'),
}
GLOVES = {
    'chef': '#FFFFFF',
    'pirate': '#F2B088',
    'king': '#FFFFFF',
    'space': '#FFFFFF',
    'knight': '#D9E4F8',
    'diver': '#FFC27A',
    'dino': '#A6EE6A',
    'cowboy': '#D98A4C',
    'bot': '#C9D6F4',
    'snow': '#FF7A8E',
}


def boot(outfit, far=False):
    light, dark, sole = BOOTS[outfit]
    s = P('M-8 -11 H4 Q5 -7 10 -6.5 Q15 -6 14.5 0 H-8 Z', G(dark if far else light, dark), INK, OL)
    claws = P('M7 0 L9 -4.5 L11 0Z M11.5 0 L13 -4 L15.5 0Z', sole, INK, 1.4)
    s += claws if outfit == 'dino' else line('M-7 -1.4 H13', sole, 2.4)
    if outfit in ('viking', 'snow'):  # a cuff of fur
        s += R(-10.5, -14, 16, 6, 3, '#FFFFFF', INK, 2.4)
    return s


# ---------- on the back, swinging with the coat ----------
def dino_tail():
    spikes = P('M-19 -25 L-25 -33 L-28 -22Z M-28 -19 L-37 -25 L-37 -14Z', dg('#FFE98A', '#F59E26'), INK, 2.6)
    return (
        spikes
        + P('M-8 -28 C-22 -26 -32 -18 -42 -17 Q-50 -16 -49 -24 C-56 -14 -46 -4 -34 -5 C-22 -6 -14 -12 -6 -13Z', dg('#B8F27A', '#4FBF5A', '#1D7F4A'), INK, OL)
    )


def plume():
    """Behind a knight's helmet."""
    s = P(
        'M-2 -100 C-10 -124 -34 -124 -42 -102 C-46 -92 -44 -82 -40 -76 C-39 -84 -36 -88 -32 -90 C-30 -82 -28 -80 -24 -78 C-26 -92 -18 -100 -6 -92Z',
        dg('#FF9A80', '#D93050', '#A0204A'),
        INK,
        OL,
    )
    return s + lit(line('M-12 -106 Q-28 -112 -34 -96', '#FFD5C2', 2.8, 0.8), turned=line('M-10 -105 Q-15 -113 -26 -113', '#FFD5C2', 2.8, 0.8))


BACKS = {'dino': dino_tail}
TAILS = {'knight': plume}


def inside():
    """Behind the face under a glass helmet; without it, a row of them would shine through each other."""
    return C(3, -62, 36, G('#7FA6F2', '#3A4AA8', a=D))


LININGS = {'space': inside}


# ---------- tools: each strikes where a pickaxe would ----------
def shaft(c='#B9703C', light='#F0AE6A', w=4.6, top=-42):
    return line(f'M0 6 L0 {top}', INK, w + 4.4) + line(f'M0 6 L0 {top}', c, w) + lit(line(f'M-1 2 L-1 {top+6}', light, 1.6))


def pan():
    return (
        shaft('#5A4A78', '#9A8CC8', 4.2, -24)
        + C(0, -40, 18, dg('#6E5C98', '#3A2A60'), INK, OL)
        + C(0, -40, 12.5, dg('#33224F', '#4E3C78'))
        + P('M-8 -42 Q-6 -49 1 -47 Q9 -49 9 -41 Q8 -33 0 -34 Q-9 -34 -8 -42Z', '#FFFFFF')
        + C(1, -41, 3.8, G('#FFE45C', '#FF9A2E'))
    )


def anchor():
    arms = 'M-23 -30 Q-19 -46 0 -46 Q19 -46 23 -30'
    return (
        shaft('#A8B8E0', '#FFFFFF')
        + line(arms, INK, 11)
        + line(arms, '#A8B8E0', 5.4)
        + P('M-29 -32 L-23 -20 L-15 -31Z M29 -32 L23 -20 L15 -31Z', dg('#F4FBFF', '#8FA2C8'), INK, 2.8)
        + C(0, -52, 5, 'none', INK, 6.4)
        + C(0, -52, 5, 'none', '#FFD24A', 2.8)
    )


def sceptre():
    blade = P('M-26 -32 Q-13 -50 0 -49 Q15 -50 27 -30 Q12 -40 0 -39.5 Q-12 -40 -26 -32Z', dg('#FFF59A', '#FFB81F', '#C8701A'), INK, OL)
    return shaft('#9A5AE8', '#E0C0FF') + blade + gem(0, -45, 8.5, ('#FF9A80', '#E8304C', '#9A1C48', '#FFD5C2'))


def laser():
    beam = 'M-24 -31 Q-14 -47 0 -47 Q14 -47 24 -31'
    return (
        line(beam, '#3FE0F0', 13, 0.35)
        + line(beam, '#2AB8E0', 7.4)
        + line(beam, '#EFFFFF', 3.4)
        + shaft('#E4EAFC', '#FFFFFF', 5.4)
        + R(-6.5, -52, 13, 13, 4.4, dg('#FF9A80', '#D93050'), INK, 2.8)
        + R(-4.4, -14, 8.8, 5, 2, '#5E86E0', INK, 1.8)
    )


def staff():
    crook = 'M0 -38 Q-13 -42 -10 -54 M0 -38 Q13 -42 10 -54'
    return (
        glow(0, -51, 24, '#C8A0FF', 0.8)
        + shaft('#A8643C', '#E8A870', 5.2, -36)
        + line(crook, INK, 8.8)
        + line(crook, '#A8643C', 4.4)
        + P('M0 -65 L8 -53 L0 -40 L-8 -53Z', dg('#F4E8FF', '#B07AFF', '#6A3AD0'), INK, 2.8)
        + P('M0 -62 L-5 -53 L0 -50Z', '#FFFFFF', o=0.8)
    )


def mace():
    spikes = ''.join(g(P('M-4.4 -12 L0 -21 L4.4 -12Z', dg('#FFFFFF', '#9AA8D4'), INK, 2.6), 0, -43, rot=a) for a in range(0, 360, 45))
    return (
        shaft('#B5304E', '#FF9A80')
        + spikes
        + C(0, -43, 12.5, dg('#F4FBFF', '#9AA8D4', '#5A6698'), INK, OL)
        + lit(line('M-6 -46 Q-4 -51 1 -51', '#FFFFFF', 2.8))
        + R(-4.6, -31, 9.2, 4.6, 2, '#FFD24A', INK, 2)
    )


def trident():
    fork = 'M-14 -54 V-46 Q-14 -36 0 -36 Q14 -36 14 -46 V-54 M0 -36 V-58'
    tips = ''.join(P(f'M{x-5} {y} L{x} {y-10} L{x+5} {y}Z', dg('#FFF3A0', '#F59E26'), INK, 2.4) for x, y in ((-14, -52), (0, -56), (14, -52)))
    return shaft('#1C9CA8', '#8EF0E0') + line(fork, INK, 9) + line(fork, '#F0A83A', 4.4) + tips


def bone():
    knobs = ''.join(C(x, -47, 7.6, dg('#FFFFFF', '#F0D8B8'), INK, OL) for x in (-7, 7))
    ends = ''.join(C(x, 7, 4.4, '#F7E6CE', INK, 2.8) for x in (-3.6, 3.6))
    return (
        ends
        + knobs
        + P('M-4.4 6 L-6.4 -45 H6.4 L4.4 6Z', dg('#FFFFFF', '#E8C8A4'), INK, OL)
        + P('M-5 -47 H5 V-38 H-5Z M-3 3 H3 V8 H-3Z', '#FFF8EE')
    )


def shovel():
    return (
        shaft('#D98A4C', '#FFD0A0', top=-34)
        + P('M-13 -36 Q-15 -54 0 -64 Q15 -54 13 -36 Q6 -31 0 -32 Q-6 -31 -13 -36Z', dg('#F4FBFF', '#A9B8DE', '#6E7CAE'), INK, OL)
        + line('M0 -38 V-52', '#6E7CAE', 2.4)
        + lit(line('M-8 -42 Q-8 -50 -3 -55', '#FFFFFF', 2.8))
        + line('M-6 7 H6', INK, 7.4)
        + line('M-6 7 H6', '#FF6A5E', 3.2)
    )


def axe():
    head = 'M-4 -48 Q-14 -50 -22 -58 Q-30 -42 -22 -26 Q-14 -34 -4 -36Z M4 -48 Q14 -50 22 -58 Q30 -42 22 -26 Q14 -34 4 -36Z'
    return (
        shaft('#8A4A38', '#D98A5A', top=-50)
        + P(head, dg('#FFFFFF', '#A9B8DE', '#6E7CAE'), INK, OL)
        + R(-6, -50, 12, 16, 3, '#FFB62E', INK, 2.8)
        + lit(line('M-22 -49 Q-25 -42 -22 -34', '#FFFFFF', 2.4))
    )


def drill():
    cone = P('M-12 -38 H12 L0 -68Z', dg('#FFFFFF', '#A9B8DE', '#5A6698'), INK, OL) + line('M-9 -44 L7 -49 M-6 -51 L4.4 -56', '#5A6698', 2.6)
    return (
        shaft('#5A6698', '#B4C4EC', 5.4, -28)
        + cone
        + R(-13, -40, 26, 15, 5, dg('#FFE98A', '#F59E26'), INK, OL)
        + line('M-6 -36 l-3 7 M1 -36 l-3 7 M8 -36 l-3 7', INK, 2.6)
    )


def icicle():
    blade = P('M-29 -27 Q-18 -49 0 -50 Q12 -51 23 -44 L24 -36 Q12 -41 0 -40 Q-14 -39 -29 -27Z', dg('#FFFFFF', '#8CE8F8', '#3A9CE0'), INK, OL)
    return (
        shaft('#4A8AE0', '#C8ECFF')
        + blade
        + P('M-13 -39 L-10 -29 L-6 -40Z M9 -41 L12 -31 L16 -40Z', '#BFF4FF', INK, 2)
        + lit(line('M-17 -41 Q-9 -46 -2 -46', '#FFFFFF', 2.6))
        + R(-5.4, -51, 10.8, 12, 3, '#FF7A8E', INK, 2.6)
    )


TOOLS = dict(
    chef=pan,
    pirate=anchor,
    king=sceptre,
    space=laser,
    wizard=staff,
    knight=mace,
    diver=trident,
    dino=bone,
    cowboy=shovel,
    viking=axe,
    bot=drill,
    snow=icicle,
)
