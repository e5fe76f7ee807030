"""Emblems and currencies of the events, centred on 0,0, about 60 wide."""
from shapes import *


def hl(d, w=3.4, o=0.85):
    return P(d, 'none', '#fff', w, o)


def dot_eyes(x, y, k=1):
    return (
        E(x - 7 * k, y, 2.8 * k, 3.9 * k, INK)
        + E(x + 7 * k, y, 2.8 * k, 3.9 * k, INK)
        + C(x - 6.2 * k, y - 1.4 * k, 1.1 * k, '#fff')
        + C(x + 7.8 * k, y - 1.4 * k, 1.1 * k, '#fff')
    )


# ---------- emblems ----------
def comet():
    s = P(
        'M-2 -16 C18 -26 28 -28 36 -26 C28 -18 28 -14 37 -9 C28 -5 27 2 32 9 C18 10 8 14 0 16Z',
        G((0, '#FFF59A', 1), (1, '#FF9ACB', 1), a=(0, 0, 1, 0)),
        INK,
        3.6,
    )
    return (
        s
        + C(-9, 2, 21, G('#FFFDE0', '#FFD24A', '#F0762E', a=D), INK, 4)
        + dot_eyes(-10, 0)
        + P('M-15 8 q5 5 10 0', 'none', INK, 2.6)
        + hl('M-23 -6 Q-19 -14 -11 -15')
    )


def snowman():
    s = (
        C(0, 14, 19, G('#fff', '#BFE2FA', a=D), INK, 4)
        + C(0, -11, 15, G('#fff', '#BFE2FA', a=D), INK, 4)
        + dot_eyes(1, -13, 0.8)
        + P('M1 -8 L16 -5 L2 -3Z', '#FF9A3A', INK, 2.4)
    )
    return (
        s
        + P('M-13 -1 Q0 6 14 -1 L13 6 Q0 12 -13 6Z', '#EE4658', INK, 2.8)
        + P('M-17 -20 H17 M-10 -21 V-35 H10 V-21', 'none', INK, 7)
        + P('M-10 -21 V-35 H10 V-21Z', G('#7A62E0', '#33226F'), INK, 3.4)
        + C(0, 12, 2.4, INK)
        + C(0, 20, 2.4, INK)
    )


def chili():
    return (
        P('M-10 -19 C-26 -10 -28 14 4 30 C14 34 26 30 30 24 C10 22 6 4 12 -12 Q4 -24 -10 -19Z', G('#FF9A6A', '#E8303A', '#9A1640', a=D), INK, 4)
        + P('M-14 -17 Q-2 -26 15 -12 Q10 -5 2 -11 Q-4 -6 -14 -17Z', G('#B4F08A', '#3A9A4E'), INK, 3.4)
        + P('M2 -20 Q4 -30 13 -32', 'none', INK, 8)
        + P('M2 -20 Q4 -30 13 -32', 'none', '#6FCB5A', 3.6)
        + hl('M-13 -4 Q-14 8 -4 16')
    )


def blossom(petal=('#FFE6F0', '#FF8ABB'), heart='#FFD24A'):
    s = ''.join(g(P('M0 -3 C-16 -10 -15 -32 0 -32 C15 -32 16 -10 0 -3Z', G(*petal), INK, 3.6), 0, 0, rot=a) for a in range(0, 360, 72))
    return s + C(0, 0, 8.5, G('#FFF6B0', heart, a=D), INK, 3) + hl('M-5 -26 Q-7 -20 -5 -16', 3)


def lantern():
    s = (
        P('M0 -36 V-26 M0 22 V36', 'none', INK, 6)
        + P('M0 -36 V-26 M0 22 V36', 'none', '#FFD24A', 2.6)
        + E(0, -2, 27, 22, G('#FFD08A', '#FF7A3A', '#D9303E', a=D), INK, 4)
        + P('M-13 -21 Q-19 -2 -13 17 M0 -24 V20 M13 -21 Q19 -2 13 17', 'none', '#A8202E', 2.4, 0.6)
    )
    return (
        s
        + R(-13, -29, 26, 8, 3, '#FFD24A', INK, 3)
        + R(-13, 17, 26, 8, 3, '#FFD24A', INK, 3)
        + glow(0, -2, 25, '#FFF6B0', 0.55)
        + hl('M-20 -8 Q-18 -16 -10 -18')
    )


def honey_jar():
    s = P('M-24 -8 Q-30 26 -16 30 H16 Q30 26 24 -8Z', G('#FFD98A', '#E8902A', '#A8502A', a=D), INK, 4) + P(
        'M-27 -22 H27 V-8 Q20 -4 19 4 Q14 12 10 3 Q8 -3 0 -3 Q-4 -2 -5 8 Q-10 17 -14 8 Q-14 -5 -27 -8Z', G('#FFF3A0', '#FFB81F'), INK, 3.6
    )
    return s + R(-22, -31, 44, 11, 5, G('#8EF0E0', '#1C9CA8'), INK, 3.4) + hl('M-20 6 Q-20 16 -16 21')


def penguin():
    coat = G('#6A88E8', '#262A78', a=D)
    s = E(-11, 31, 11, 5.4, '#FFB02E', INK, 3.2) + E(11, 31, 11, 5.4, '#FFB02E', INK, 3.2)
    s += P('M-19 -8 Q-36 4 -37 20 Q-26 23 -15 12Z M19 -8 Q36 4 37 20 Q26 23 15 12Z', coat, INK, 4)
    s += P('M0 -34 C17 -34 21 -20 22 0 C23 22 14 30 0 30 C-14 30 -23 22 -22 0 C-21 -20 -17 -34 0 -34Z', coat, INK, 4)
    s += P('M0 -19 C4 -26 16 -23 14 -11 Q13 -5 11 -3 C17 8 15 26 0 26 C-15 26 -17 8 -11 -3 Q-13 -5 -14 -11 C-16 -23 -4 -26 0 -19Z', G('#fff', '#CFE2FA'))
    return s + dot_eyes(0, -12) + P('M-7 -7 Q0 -10 7 -7 Q5 1 0 5 Q-5 1 -7 -7Z', '#FFB02E', INK, 2.8) + hl('M-16 -16 Q-14 -26 -7 -29')


def dragon():
    s = P('M-18 -12 L-33 -17 L-23 0Z M-21 2 L-36 5 L-22 15Z M-21 14 L-34 22 L-20 27Z', '#FFB84A', INK, 3.2)
    s += P('M-10 -19 C-22 -20 -29 -27 -31 -36 C-18 -37 -5 -32 0 -22Z M3 -22 C-3 -28 -5 -33 -5 -39 C6 -37 13 -31 15 -20Z', G('#FFF0C8', '#E0A060'), INK, 3.4)
    s += P(
        'M-21 31 Q-17 20 -20 6 C-25 -14 -12 -25 3 -25 C13 -25 18 -20 21 -13 C31 -15 38 -9 37 1 C36 9 31 12 23 13 Q15 14 10 13 Q7 21 13 30 Q-4 36 -21 31Z',
        G('#A6F08A', '#2E9A5E', '#14604E', a=D),
        INK,
        4,
    )
    s += E(4, -9, 6.8, 7.6, '#fff', INK, 2.8) + C(6.4, -8, 3.4, INK) + C(7.4, -9.4, 1.1, '#fff') + P('M-5 -18 Q4 -18 13 -12', 'none', INK, 4)
    return s + E(29, -6, 1.9, 2.4, INK) + P('M9 4 Q22 8 34 3', 'none', INK, 3) + P('M19 6 l3 7 l4 -7', '#fff', INK, 2) + hl('M-15 0 Q-17 -12 -9 -17')


def candy():
    s = P('M-18 -8 L-36 -18 L-32 0 L-37 16 L-18 8Z M18 -8 L36 -18 L32 0 L37 16 L18 8Z', G('#FFD0EC', '#F06AB0'), INK, 3.6) + C(
        0, 0, 21, '#FFF0FA', INK, 4
    )
    s += ''.join(g(P('M0 0 Q10 -8 7 -19 Q14 -17 18 -10 Q12 -2 0 0Z', '#F05AA8'), 0, 0, rot=a) for a in range(0, 360, 72))
    return s + C(0, 0, 21, 'none', INK, 4) + hl('M-14 -7 Q-10 -15 -2 -16')


def pumpkin(face=True):
    s = P('M0 -16 Q-2 -28 8 -33', 'none', INK, 10) + P('M0 -16 Q-2 -28 8 -33', 'none', '#5AAE5A', 5)
    s += P(
        'M0 -15 C7 -20 15 -19 19 -15 C31 -17 36 -7 35 6 C35 20 28 28 18 27 Q9 31 0 28 Q-9 31 -18 27 C-28 28 -35 20 -35 6 C-36 -7 -31 -17 -19 -15 C-15 -19 -7 -20 0 -15Z',
        G('#FFC46A', '#FF8A2E', '#C8501E', a=D),
        INK,
        4,
    )
    s += P('M-9 -14 C-16 -4 -16 16 -9 26 M9 -14 C16 -4 16 16 9 26 M-21 -12 C-28 -3 -28 15 -21 24 M21 -12 C28 -3 28 15 21 24', 'none', '#B8441A', 2.2, 0.6)
    if face:
        s += P('M-19 4 L-12 -8 L-5 4Z M19 4 L12 -8 L5 4Z', '#FFF3A0', INK, 2.6)
        s += P('M-21 9 Q-15 11 -10 12 V17 H-4 V12.6 Q9 13 21 9 Q18 18 10 21 V17 H4 V22.6 Q-15 24 -21 9Z', '#FFF3A0', INK, 2.6)
    return s + hl('M-28 -1 Q-27 -8 -22 -11')


def robot():
    s = (
        P('M0 -24 V-34', 'none', INK, 6)
        + P('M0 -24 V-34', 'none', '#D9D3EE', 2.6)
        + C(0, -34, 5, '#FF7A5A', INK, 2.8)
        + R(-33, -8, 9, 17, 4, '#E8A03A', INK, 3)
        + R(24, -8, 9, 17, 4, '#E8A03A', INK, 3)
    )
    s += (
        R(-26, -25, 52, 50, 14, G('#FFE9B0', '#E0A04A', '#A8602E', a=D), INK, 4)
        + C(-10, -5, 8, '#33226F', INK, 2.8)
        + C(11, -5, 8, '#33226F', INK, 2.8)
        + C(-10, -5, 4, '#8EF6E0')
        + C(11, -5, 4, '#8EF6E0')
    )
    return s + R(-12, 10, 24, 8, 3, '#33226F', INK, 2.4) + P('M-6 11 v6 M0 11 v6 M6 11 v6', 'none', '#FFE98A', 2) + hl('M-19 -12 Q-18 -18 -12 -18')


def parcel():
    s = (
        R(-27, -8, 54, 40, 7, G('#8EE0F0', '#3A7AD0', a=D), INK, 4)
        + R(-6, -8, 12, 40, 1, '#FF7A8A', INK, 3)
        + R(-31, -18, 62, 15, 6, G('#B8F0FF', '#4A8CE0', a=D), INK, 4)
        + R(-7, -18, 14, 15, 1, '#FF7A8A', INK, 3)
    )
    return s + P('M0 -19 C-30 -44 -34 -12 0 -19 C34 -12 30 -44 0 -19Z', G('#FFB0BA', '#E83A5A', a=D), INK, 3.6) + hl('M-24 -13 H-13')


EMBLEMS = [comet, snowman, chili, blossom, lantern, honey_jar, penguin, dragon, candy, pumpkin, robot, parcel]


# ---------- currencies ----------
def stardust():
    return star(0, 2, 27, w=4) + spark(-21, -20, 9) + spark(23, -15, 7)


def bell():
    return (
        C(0, 23, 7, '#C8641E', INK, 3.4)
        + P('M-26 18 Q-17 10 -17 -6 C-17 -22 -9 -28 0 -28 C9 -28 17 -22 17 -6 Q17 10 26 18Z', G('#FFF3A0', '#F5A01E', '#C8641E', a=D), INK, 4)
        + R(-6, -35, 12, 9, 4, '#FFD24A', INK, 3)
        + P('M-18 8 H18', 'none', '#C8641E', 3, 0.6)
        + hl('M-10 -6 Q-10 -16 -4 -20', 4)
    )


def petal():
    return g(
        P('M0 30 C-28 14 -26 -20 -6 -30 Q0 -24 6 -30 C26 -20 28 14 0 30Z', G('#FFF0F6', '#FF9AC4', '#D9488E', a=D), INK, 4)
        + P('M0 24 V-8', 'none', '#D9488E', 3, 0.6)
        + hl('M-15 -4 Q-15 -16 -8 -21', 4),
        0,
        0,
        rot=24,
    )


def wisp():
    return (
        glow(0, 0, 36, '#FFD98A', 0.8)
        + P('M2 -31 C20 -12 24 24 0 27 C-24 26 -22 0 -10 -9 Q-7 2 -3 -4 Q-8 -20 2 -31Z', G('#FFF6B0', '#FF9A3A', '#E0503A', a=D), INK, 4)
        + P('M1 21 C-10 18 -8 6 1 1 C9 8 11 18 1 21Z', '#FFFBE0')
        + hl('M-14 8 Q-15 2 -12 -1', 3)
    )


def drop(c=('#FFF3A0', '#FFB01E', '#C8641E')):
    return (
        P('M0 -32 C8 -14 24 -4 24 10 C24 24 12 31 0 31 C-12 31 -24 24 -24 10 C-24 -4 -8 -14 0 -32Z', G(*c, a=D), INK, 4)
        + hl('M-14 12 Q-14 3 -7 -5', 4.6)
        + C(-9, 20, 2.6, '#fff', o=0.8)
    )


def fish():
    s = P('M14 0 L34 -17 L30 0 L34 17Z', G('#C6E8FF', '#4A8CD0'), INK, 3.8) + P(
        'M-33 0 C-20 -24 8 -24 20 0 C8 24 -20 24 -33 0Z', G('#F4FCFF', '#8CC4F0', '#3A6CC0', a=D), INK, 4
    )
    return s + C(-18, -4, 3.6, INK) + P('M-7 -11 Q-1 0 -7 11 M4 -7 q4 3 0 6 M4 3 q4 3 0 6', 'none', '#3A6CC0', 2.8) + hl('M-22 -9 Q-12 -16 -2 -15', 3)


def coal():
    s = glow(0, 2, 38, '#FF8A3A', 0.8) + P('M-27 4 L-18 -19 L6 -27 L26 -12 L28 14 L8 27 L-18 23Z', G('#7A5A7E', '#33204A', a=D), INK, 4)
    return (
        s
        + P('M-14 -8 L-2 2 L-8 16 M-2 2 L14 -6 M14 -6 L20 8', 'none', '#FF7A2E', 5)
        + P('M-14 -8 L-2 2 L-8 16 M-2 2 L14 -6 M14 -6 L20 8', 'none', '#FFF0A0', 2)
        + hl('M-14 -16 L2 -21', 3, 0.6)
    )


def pip():
    return g(
        P('M0 -32 C20 -12 24 12 14 24 Q0 34 -14 24 C-24 12 -20 -12 0 -32Z', G('#FFFBE0', '#FFD98A', '#E08A3A', a=D), INK, 4)
        + P('M0 -20 C10 -6 12 8 7 16 Q0 21 -7 16 C-12 8 -10 -6 0 -20Z', 'none', '#C8702E', 2.6, 0.6)
        + hl('M-12 4 Q-11 -8 -6 -15', 3.6),
        0,
        0,
        rot=-18,
    )


def cog():
    s = ''.join(g(R(-6, -33, 12, 14, 3, '#F0A83A', INK, 3.6), 0, 0, rot=a) for a in range(0, 360, 45)) + C(
        0, 0, 24, G('#FFF3B0', '#F0A83A', '#B8602E', a=D), INK, 4
    )
    return (
        s
        + ''.join(g(R(-4.4, -30, 8.8, 12, 2, '#F5B84A'), 0, 0, rot=a) for a in range(0, 360, 45))
        + C(0, 0, 9, '#5A3A78', INK, 3.6)
        + hl('M-16 -6 Q-13 -15 -4 -17')
    )


def bolt():
    """With a hexagonal head."""
    thread = lambda *outline: ''.join(R(-13, y, 26, 11, 5.5, G('#FFE08A', '#F0A83A', '#B8602E', a=(0, 0, 1, 0)), *outline) for y in (5, 14, 23))
    s = thread(INK, 7) + thread() + P('M-9 15.5 H9 M-9 24.5 H9', 'none', '#8E4A2A', 2.4)
    s += P('M-28 -15 L-15 -29 H15 L28 -15 V-5 L15 9 H-15 L-28 -5Z', G('#F5B04A', '#C8702E', a=(0, 0, 1, 0)), INK, 4)
    s += P('M-15 2 V5.5 M15 2 V5.5', 'none', '#8E4A2A', 2.6) + P('M-28 -15 L-15 -29 H15 L28 -15 L15 -1 H-15Z', G('#FFF8C8', '#FFD05A', a=D), INK, 3)
    return g(s + E(0, -15, 12, 6, 'none', '#E8962E', 3), 0, 0, 0.96, rot=20)


def ribbon_star():
    return P('M-8 8 L-20 34 L-8 29 L-1 36 L4 10Z M8 8 L22 32 L9 29 L4 36 L-2 10Z', G('#FF9AA8', '#D9304E'), INK, 3.4) + star(
        0, -6, 25, G('#F0FFFF', '#8CDCF0', '#3A8CD0', a=D), 3.6
    )


CURRENCIES = [stardust, bell, chili, petal, wisp, drop, fish, coal, lambda: g(candy(), 0, 0, 0.86, rot=-24), pip, bolt, ribbon_star]
