"""Icons that the tables name: currencies, items, skills, studies, aims, side buttons. Sizes in design pixels: 100 x 100."""
from shapes import *
from widgets import *
from worlds import W
import event_things, outfits, worlds
import art_common as common

SIZE = 100


# ---------- currencies ----------
COIN = {
    'gold': ('#FFF08A', '#FFB81F', '#B85A12'),
    'ice': ('#EAFCFF', '#5FC4F0', '#1B5CB4'),
    'fire': ('#FFD08A', '#F0563A', '#8E1838'),
    'dawn': ('#FFE6F2', '#FF86BE', '#A02C78'),
    'dusk': ('#EAD8FF', '#9A62F0', '#46209A'),
}


def emblem(t):
    """What the ore of a world looks like, small enough for a coin."""
    c = W[t]['ore']
    if t == 'gold':
        return P('M0 -17 L14 -2 L0 18 L-14 -2Z', '#FFF6B0', '#C86E10', 3.4) + P('M0 -17 L14 -2 L0 18Z', '#F59A15', o=0.75)
    if t == 'ice':
        return ''.join(
            g(P('M0 0 V-17 M-5 -13 L0 -8 L5 -13', 'none', '#1B5CB4', 7) + P('M0 0 V-17 M-5 -13 L0 -8 L5 -13', 'none', '#fff', 3.4), 0, 0, rot=a)
            for a in range(0, 360, 60)
        )
    if t == 'fire':
        return P('M2 -19 C14 -8 17 16 0 18 C-17 16 -15 0 -7 -6 Q-5 2 -2 -2 Q-6 -12 2 -19Z', '#FFF3A0', '#8E1838', 3.4) + P(
            'M1 13 C-7 11 -6 3 1 0 C6 5 8 11 1 13Z', '#FF9A3A'
        )
    if t == 'dawn':
        return ''.join(g(P('M0 -2 C-8 -6 -8 -17 0 -18 C8 -17 8 -6 0 -2Z', '#FFF6FA', '#A02C78', 2.8), 0, 0, rot=a) for a in range(0, 360, 72)) + C(
            0, 0, 4.4, '#FFC93E', '#A02C78', 2
        )
    return P('M4 -17 A17 17 0 1 0 17 7 A14 14 0 1 1 4 -17Z', '#FFF6C8', '#46209A', 3.2) + spark(9, -5, 7, '#fff')


def world_coin(t):
    a, b, c = COIN[t]
    s = C(0, 4.5, 38, c, INK, 5) + C(0, 0, 38, G(a, b, a=D), INK, 5) + C(0, 0, 27, G(b, a, a=D), c, 2.6)
    return s + emblem(t) + P('M-24 -16 Q-16 -28 -2 -30', 'none', '#fff', 4.6, o=0.9)


def chip(colour, glyph):
    t, b, l, rim = BT[colour]
    s = C(0, 5, 37, l, INK, 5) + C(0, 0, 37, G(t, b, a=D), INK, 5)
    for a in range(0, 360, 60):
        s += g(R(-6, -36, 12, 11, 2, '#FFFDF6', INK, 2.6), 0, 0, rot=a)
    return s + C(0, 0, 21, '#FFFDF6', INK, 3.4) + glyph + P('M-25 -12 Q-20 -22 -11 -27', 'none', '#fff', 4, o=0.8)


CHIPS = {
    'green': ('green', lambda: P('M-11 10 C-14 -8 0 -14 12 -12 C13 2 6 13 -7 10 L-12 15', '#5BCB3C', INK, 3)),
    'blue': ('blue', lambda: P('M-14 2 q7 -12 14 0 t14 0 M-14 10 q7 -12 14 0 t14 0', 'none', '#2E93F0', 4.6)),
    'red': ('red', lambda: P('M1 -14 C11 -4 12 12 0 13 C-12 12 -11 0 -5 -4 Q-4 2 -1 -2 Q-4 -8 1 -14Z', '#F0563A', INK, 3)),
}
POINT_PAGE = {'gold': 1, 'ice': 2, 'fire': 3, 'dawn': 4}


def flask(t):
    if t != 'dusk':
        return research_point(0, 1, 41, POINT_PAGE[t])
    s = P('M-10 -32 V-16 L-30 0 L-30 20 L-12 37 H12 L30 20 L30 0 L10 -16 V-32Z', G('#FFFFFF', '#C9D6FF', a=D), INK, 5)
    s += (
        P('M-23 4 Q-11 -2 0 4 T23 4 V17 L9 30 H-9 L-23 17Z', G('#DDB4FF', '#7A44D8')) + C(-6, 17, 3.4, '#fff', o=0.85) + C(7, 11, 2.6, '#fff', o=0.85)
    )
    return s + R(-15, -38, 30, 13, 5, G('#FFE98A', '#F5A02E'), INK, 5) + P('M-23 14 V2 L-13 -7', 'none', '#fff', 4, 0.9)


def satchel(money, n):
    """Instant cash: the bag is fuller and its flap richer with n = 1..4."""
    coins = [(0, -24, 17), (-21, -15, 16), (21, -15, 16), (-9, -36, 13), (12, -36, 13)]
    s = ''.join(g(money(), x, y, r / 38) for x, y, r in coins[: n + 1][::-1])
    s += P('M-36 -10 H36 Q42 18 34 32 Q0 38 -34 32 Q-42 18 -36 -10Z', G('#F0A860', '#B05A44', '#7E3450', a=D), INK, 4)
    flap = (('#8EF0E0', '#1C9CA8'), ('#9BE8FF', '#2E78E0'), ('#DDB4FF', '#7A44D8'), ('#FFF08A', '#F59E26'))[n - 1]
    return (
        s
        + R(-40, -15, 80, 12, 5, G(*flap), INK, 3.6)
        + C(0, 13, 11, G('#FFE98A', '#F59E26', a=D), INK, 3)
        + star(0, 13, 6, '#fff', 1)
        + P('M-29 2 Q-32 14 -29 22', 'none', '#fff', 3, o=0.6)
    )


def several(draw, n):
    """n = 1..4: one big one, then growing heaps."""
    places = {
        1: [(0, 0, 1)],
        2: [(-17, 9, 0.72), (17, -5, 0.78)],
        3: [(-21, 13, 0.62), (21, 13, 0.62), (0, -11, 0.72)],
        4: [(-23, 16, 0.56), (23, 16, 0.56), (0, 20, 0.6), (-12, -12, 0.58), (13, -13, 0.6)],
    }[n]
    return ''.join(g(draw(), x, y, k) for x, y, k in places)


def gem_heap(n, size):
    return g(outfits.gems(n), 0, 0 if n < 4 else 5, size if n < 4 else 0.92 if n == 4 else 0.82)


def currencies(add):
    earned = {}  # what mines earn
    for t in COIN:
        earned[t] = lambda t=t: world_coin(t)
        add(f'icons/cash_{t}', earned[t])
        add(f'icons/cash_research_{t}', lambda t=t: flask(t))
    add('icons/cash_gem', lambda: gem(0, -2, 39.5))
    for name, kind in {'emerald': 'green', 'sapphire': 'blue', 'ruby': 'red'}.items():
        add(f'icons/cash_{name}', lambda k=kind: cut(0, 0, 41, k))
    for name, (colour, glyph) in CHIPS.items():
        earned[f'chip_{name}'] = lambda c=colour, d=glyph: chip(c, d())
        add(f'icons/cash_chip_{name}', earned[f'chip_{name}'])
    for i, draw in enumerate(event_things.CURRENCIES):
        earned[f'event_{i+1}'] = draw
        add(f'icons/cash_event_{i+1}', lambda d=draw: g(d(), 0, 0, 1.22))
    for name, money in earned.items():
        for n in (1, 2, 3, 4):
            add(f'icons/payout_{name}_{n}', lambda m=money, n=n: g(satchel(m, n), 0, 5, 1.06))
    for n in (1, 2, 3, 4):
        for name, kind in {'emerald': 'green', 'sapphire': 'blue', 'ruby': 'red'}.items():
            add(f'icons/cash_{name}_{n}', lambda k=kind, n=n: several(lambda: cut(0, 0, 41, k), n))
        for t in COIN:
            add(f'icons/cash_research_{t}_{n}', lambda t=t, n=n: several(lambda: flask(t), n))
        add(f'icons/cash_gem_{n}', lambda n=n: gem_heap(n, 1.02))


# ---------- items ----------
def teapot(times):
    """Night Owl Tea: pays while the player is away."""
    c = BOOST[times]
    s = (
        P('M26 -6 C46 -12 46 16 24 14', 'none', INK, 14)
        + P('M26 -6 C46 -12 46 16 24 14', 'none', c[1], 6)
        + P('M-28 0 L-44 -16 L-36 -20 L-24 -10Z', G(c[0], c[1]), INK, 4.4)
    )
    s += (
        P('M-30 2 C-30 -16 -18 -20 0 -20 C18 -20 30 -16 30 2 C30 22 18 32 0 32 C-18 32 -30 22 -30 2Z', G(*c, a=D), INK, 5)
        + P('M-18 -19 Q0 -34 18 -19Z', G(c[0], c[1]), INK, 4.4)
        + C(0, -30, 5.5, '#FFD24A', INK, 3.4)
    )
    s += P('M4 -8 A13 13 0 1 0 14 10 A11 11 0 1 1 4 -8Z', '#FFF6B0', INK, 2.8) + P('M-22 0 Q-21 -9 -13 -13', 'none', '#fff', 4.4, 0.85)
    return s + T(25, -24, 'z', 21, w=4.6) + T(36, -35, 'z', 15, w=4)


def crate(kind):
    """Mystery crate; the second kind crackles."""
    a, b = (('#F0A860', '#8A4450'), ('#B47CFF', '#46209A'))[kind - 1]
    trim = (('#8EF0E0', '#1C9CA8'), ('#FFF08A', '#F59E26'))[kind - 1]
    s = ''
    for x, y, r, times, turn in (
        (-19, -20, 20, 2 if kind == 1 else 10, -16),
        (20, -21, 20, 4 if kind == 1 else 20, 16),
        (0, -27, 23, 5 if kind == 1 else 100, 0),
    ):
        s += g(boost(0, 0, r, times, label=False), x, y, rot=turn)
    s += (
        P('M-40 -12 H40 L35 36 H-35Z', G(a, b, a=D), INK, 5)
        + P('M-37 6 H37 M-36 20 H36', 'none', INK, 2.6, 0.35)
        + R(-45, -18, 90, 13, 5, G(*trim), INK, 4.2)
    )
    mark = T(0, 26, '?', 34, w=6.5) if kind == 1 else P('M6 -4 L-11 16 H-1 L-6 32 L12 10 H2Z', '#FFF59A', INK, 3.6)
    return s + mark


def remote():
    """Golden remote: no more adverts."""
    s = g(
        R(-17, -38, 34, 76, 13, G('#FFF59A', '#F5A41E', '#B85A12', a=D), INK, 5)
        + C(0, -23, 8, G('#FF9A80', '#E8304C', a=D), INK, 3)
        + ''.join(C(x, y, 4, '#5A3A78', INK, 1.6) for x in (-7, 7) for y in (-5, 7, 19))
        + P('M-11 -12 V-26', 'none', '#fff', 3.6, 0.85),
        -6,
        2,
        rot=20,
    )
    return s + P('M18 -36 q12 2 14 14 M16 -24 q6 2 8 8', 'none', INK, 9) + P('M18 -36 q12 2 14 14 M16 -24 q6 2 8 8', 'none', '#FFF59A', 4)


def ticket(golden):
    if not golden:
        return outfits.ticket()
    s = P('M-40 -22 H40 V-8 A9 9 0 0 0 40 10 V24 H-40 V10 A9 9 0 0 0 -40 -8Z', G('#FFF9B0', '#F5A01E', a=D), INK, 4.6) + P(
        'M-16 -18 V21', 'none', '#fff', 3, 0.8, 'stroke-dasharray="1 8"'
    )
    return g(s + star(12, 1, 15, '#EE4658', 2.2) + P('M-33 -15 H-22', 'none', '#fff', 3.4, 0.8), 0, 0, rot=-12)


def items(add):
    for n in (2, 4, 5, 10, 20, 50, 100, 500, 1000):
        add(f'icons/boost_{n}', lambda n=n: boost(0, 3 if n < 50 else 7, 42 if n < 50 else 38, n, label=False), 1.75)
    add('icons/boost_forever', endless_boost, 1.75)
    for n in (2, 4, 5, 10):
        add(f'icons/idle_{n}', lambda n=n: g(teapot(n), 0, 3, 1), 1.75)
    for n in (1, 2, 3, 4):
        add(f'icons/chest_{n}', lambda n=n: g(outfits.chest(n), 0, 36, 0.74), 1.75)
        add(f'icons/payday_{n}', lambda n=n: g(payday(n), 0, 4, 1.02), 1.75)
    add('icons/chest_day', lambda: g(outfits.chest(5), 0, 36, 0.74), 1.75)
    for t in POINT_PAGE:
        add(f'icons/flask_{t}_1', lambda t=t: flask(t), 1.75)
        add(f'icons/flask_{t}_10', lambda t=t: rack(t), 1.75)
    for n in range(1, 7):
        add(f'icons/gems_{n}', lambda n=n: gem_heap(n, 0.96), 1.75)
    for n in (1, 2):
        add(f'icons/mystery_{n}', lambda n=n: g(crate(n), 0, 8, 0.9), 1.75)
        add(f'icons/ticket_{n}', lambda n=n: ticket(n == 2), 1.75)
    add('icons/noads', remote, 1.75)


def endless_boost():
    return boost(0, 6, 39, 2, True, False)


def payday(n):
    """Envelope of notes, thicker with the hours it pays."""
    s = ''.join(cash(0, -10 - i * 8, 25) for i in range(min(n, 3)))
    s += P('M-38 -8 L-2 14 L38 -8 V26 Q38 33 31 33 H-31 Q-38 33 -38 26Z', G('#FFFDF6', '#F5C88A', '#C8805A', a=D), INK, 4.6) + P(
        'M-36 31 L-11 8 M36 31 L9 8', 'none', '#B8704A', 3, 0.6
    )
    s += C(0, 17, 10, G('#FF9A80', '#E8304C', a=D), INK, 3.2) + star(0, 17, 5.5, '#FFF3A0', 0.8)
    return s + (spark(-33, -28, 9) + spark(34, -34, 8) if n == 4 else '')


def rack(t):
    """Ten flasks in a tray, low enough to see what is in them."""
    s = ''.join(g(flask(t), x, y, k) for x, y, k in ((-23, -9, 0.57), (23, -9, 0.57), (0, -12, 0.7)))
    return (
        s
        + P('M-40 14 H40 L36 36 H-36Z', G('#F0A860', '#B05A44', '#7E3450', a=D), INK, 4.6)
        + R(-44, 9, 88, 10, 5, G('#8EF0E0', '#1C9CA8'), INK, 4)
        + T(0, 36, '10', 25, w=5.5)
    )


# ---------- skills and studies ----------
def up(x=24, y=20, k=1):
    return g(
        C(0, 0, 16, G('#C6FF7A', '#3FBF3C'), INK, 3.6) + P('M-7 3 L0 -5 L7 3', 'none', INK, 9) + P('M-7 3 L0 -5 L7 3', 'none', '#fff', 4), x, y, k
    )


def tier_picture():
    s = R(-36, -30, 72, 62, 12, G('#8E4460', '#EE9E58'), INK, 5) + R(-36, 14, 72, 18, 5, G('#F5B868', '#C86E4A'), INK, 4)
    return s + crystal(-14, 16, 30, 14, -16) + crystal(12, 16, 32, 15, 14) + crystal(-1, 17, 40, 17, 0) + P('M-28 -20 H-4', 'none', '#fff', 4, 0.5)


def wall():
    s = ''
    for x, y, r, k in ((-20, 16, 20, 3), (20, 17, 20, 5), (0, -8, 22, 8)):
        s += P(blob(x, y, r, r * 0.8, k), G('#F0A88A', '#8A4258', a=D), INK, 4.4) + P(
            f'M{x-r*.5:.0f} {y-5} Q{x-4} {y-r*.6:.0f} {x+3} {y-r*.56:.0f}', 'none', '#fff', 3, 0.6
        )
    return s


def piggy():
    s = (
        P('M-18 24 V34 M14 24 V34', 'none', INK, 14)
        + P('M-18 24 V34 M14 24 V34', 'none', '#F07AA0', 7)
        + P(
            'M-34 4 C-34 -20 -12 -26 6 -24 L18 -33 L22 -18 C30 -12 31 -6 33 -4 H40 V12 H33 C28 26 10 30 -4 30 C-24 30 -34 20 -34 4Z',
            G('#FFD0DC', '#FF8AB0', '#C8487E', a=D),
            INK,
            4.8,
        )
    )
    return (
        s
        + C(19, -5, 3.4, INK)
        + P('M-14 -18 H4', 'none', INK, 5)
        + g(coin(0, 0, 12), -5, -31)
        + P('M-26 0 Q-25 -9 -17 -14', 'none', '#fff', 4, 0.85)
        + P('M-34 0 q-9 -3 -5 -10', 'none', INK, 4)
    )


def bolt_sign():
    return P('M9 -38 L-24 6 H-4 L-12 38 L26 -9 H4Z', G('#FFF9B0', '#FFA81E', a=D), INK, 5) + P('M1 -22 L-11 -6', 'none', '#fff', 4, 0.9)


def endless():
    loop = 'M0 0 C-9 -10 -14 -15 -22 -15 C-31 -15 -37 -8 -37 0 C-37 8 -31 15 -22 15 C-14 15 -9 10 0 0 C9 -10 14 -15 22 -15 C31 -15 37 -8 37 0 C37 8 31 15 22 15 C14 15 9 10 0 0'
    s = P(loop, 'none', INK, 15.5) + P(loop, 'none', '#8EF6E0', 7.5)
    s += P('M-4.5 5 L4.5 -5', 'none', INK, 15.5) + P('M-13 12.6 C-9 10 -4.5 5 0 0 C4.5 -5 9 -10 13 -12.6', 'none', '#8EF6E0', 7.5)  # passes over itself
    return g(pick(0, 4, 0, 0.72), 0, -14, rot=38) + g(s, 0, 16)


def dumbbell():
    s = P('M-22 0 H22', 'none', INK, 19) + P('M-22 0 H22', 'none', '#C9C2E4', 10) + P('M-10 -3 H10', 'none', '#fff', 3.4, 0.8)
    for x in (-1, 1):
        s += (
            R(x * 26 - 8, -26, 16, 52, 6, G('#FF9A80', '#D93A58', a=D), INK, 4.6)
            + R(x * 38 - 6, -17, 12, 34, 5, G('#FF9A80', '#D93A58', a=D), INK, 4.4)
            + P(f'M{x*26-3} -18 V-2', 'none', '#fff', 3.4, 0.7)
        )
    return g(s, 0, 0, 1, rot=-28)


def planets():
    return g(common.ringed_planet(), 0, 0, 1.22)


def clocked(art, k=0.8):
    return g(art, -6, -4, k) + clock(23, 22, 16)


def with_coin(art, k=0.86, icon=None):
    return g(art, -5, -4, k) + (icon or coin(24, 22, 15))


def top_hat():
    import people

    return g(people.bust('ringo', 4.2), -2, 58, 0.84)


def manager_face():
    import people

    return g(people.bust('pip', 3.4), -2, 64, 0.98)


def skills(add):
    big = {'walk': 1.42, 'load': 1.5, 'idle': 1.55, 'cost': 1.45, 'dig': 1.5}
    plain = {
        'skill_walk': lambda: skill_icon(0, 2, 24 * big['walk'], 'walk'),
        'skill_work': lambda: skill_icon(0, 0, 24 * big['dig'], 'dig'),
        'skill_load': lambda: skill_icon(0, 0, 24 * big['load'], 'load'),
        'skill_price': lambda: skill_icon(0, 2, 24 * big['cost'], 'cost'),
        'skill_idle': lambda: skill_icon(0, 0, 24 * big['idle'], 'idle'),
        'skill_power': dumbbell,
        'skill_tier': tier_picture,
        'skill_barrier': wall,
        'skill_worth': planets,
        'skill_burst': lambda: g(bolt_sign(), -6, 0, 0.94) + coin(22, 20, 16),
        'skill_flow': lambda: clocked(cash(0, 0, 36), 1),
        'skill_endless': endless,
        'skill_haste': bolt_sign,
        'skill_piggy': piggy,
    }
    for name, draw in plain.items():
        add('icons/' + name, draw)
        add(f'icons/{name}_0', lambda d=draw: muted(d(), '#2B1846', '#D8CCF8', 0.72))  # not chosen
    area = lambda kind: area_icon(0, 0, 38, kind)
    small = lambda kind: skill_icon(22, 20, 16, kind)
    studies = {
        'lift': lambda: g(area('elevator'), -4, -3, 0.92) + up(),
        'lift_speed': lambda: g(area('elevator'), -6, -4, 0.9) + skill_icon(23, 20, 17, 'speed'),
        'lift_time': lambda: clocked(area('elevator'), 0.9),
        'lift_load': lambda: g(area('elevator'), -6, -4, 0.9) + small('load'),
        'haul': lambda: g(area('warehouse'), -2, -3, 0.92) + up(),
        'haul_speed': lambda: g(area('warehouse'), -4, -4, 0.9) + small('walk'),
        'haul_time': lambda: clocked(area('warehouse'), 0.9),
        'miner': lambda: g(area('miner'), 0, -4, 1) + up(),
        'hire': lambda: with_coin(manager_face()),
        'super': lambda: with_coin(top_hat()),
        'super_level': lambda: g(top_hat(), -5, -4, 0.86) + up(),
        'super_star': lambda: g(top_hat(), -5, -4, 0.86) + star(23, 21, 17, w=2.8),
        'time': lambda: clocked(bolt_sign(), 0.86),
        'rest': lambda: clocked(skill_icon(0, 0, 36, 'idle'), 0.9),
        'barrier_time': lambda: clocked(wall(), 0.9),
        'mainland': lambda: g(land(), 0, 0, 1),
        'revive': revive,
        'video': lambda: g(film(0, 0, 36), -4, -4, 0.96) + g(wall(), 23, 21, 0.44),
        'video_time': lambda: clocked(film(0, 0, 36), 0.96),
        'video_cash': lambda: g(film(0, 0, 36), -4, -4, 0.96) + coin(24, 22, 15),
        'video_idle': lambda: g(film(0, 0, 36), -4, -4, 0.96) + skill_icon(24, 20, 17, 'idle'),
        'video_store': lambda: g(film(0, 0, 36), -4, -4, 0.96) + small('load'),
    }
    for kind, mark in {'walk': 'walk', 'work': 'dig', 'load': 'load', 'price': 'cost'}.items():
        studies['skill_' + kind] = lambda m=mark: g(manager_face(), -5, -4, 0.86) + small(m)
    for name, draw in studies.items():
        add('icons/research_' + name, draw)


def land():
    s = P('M-38 6 Q-30 30 0 34 Q30 30 38 6Z', G('#C8643C', '#6B2E50'), INK, 4.6) + E(0, 4, 38, 12, G('#C4F08A', '#4FAE5A', a=D), INK, 4.4)
    return (
        s
        + P('M-24 4 L-8 -24 L4 -8 L14 -34 L30 4Z', G('#B8A0FF', '#5A3AA8', a=D), INK, 4.2)
        + P('M-8 -24 L-3 -15 L-12 -12Z M14 -34 L20 -20 L8 -19Z', '#fff')
        + P('M-24 8 H6', 'none', '#fff', 3, 0.5)
    )


def revive():
    s = P('M26 -18 A32 32 0 1 0 32 8', 'none', INK, 17) + P('M26 -18 A32 32 0 1 0 32 8', 'none', '#8DF05A', 8.5)
    return s + P('M12 -14 L36 -32 L37 -4Z', '#8DF05A', INK, 4) + star(0, 2, 16, w=2.6)


# ---------- aims, side buttons, reminders ----------
def camera():
    return (
        R(-38, -20, 76, 54, 13, G('#B8A0FF', '#5A3AA8', a=D), INK, 5)
        + P('M-16 -20 L-10 -32 H12 L18 -20Z', G('#D0C0FF', '#7A5AD0'), INK, 4.4)
        + C(0, 7, 19, '#FFFDF6', INK, 4)
        + C(0, 7, 12, G('#5AB4E8', '#1B3F98', a=D), INK, 3)
        + C(-4, 3, 3.4, '#fff')
        + C(27, -9, 4, '#FFE45C', INK, 2.4)
    )


def people_talk():
    s = P('M-10 -34 H28 Q38 -34 38 -24 V-4 Q38 6 28 6 H14 L4 16 V6 H-10 Q-20 6 -20 -4 V-24 Q-20 -34 -10 -34Z', G('#8EF0E0', '#1C9CA8'), INK, 4.4)
    return (
        s
        + P('M-28 -14 H6 Q16 -14 16 -4 V16 Q16 26 6 26 H-10 L-22 36 V26 H-28 Q-38 26 -38 16 V-4 Q-38 -14 -28 -14Z', G('#FFFFFF', '#FFE3B4'), INK, 4.4)
        + P('M-11 17 C-28 5 -21 -7 -11 1 C-1 -7 6 5 -11 17Z', '#F0507A', INK, 2.8)
    )


def thumb():
    return (
        R(-34, -6, 17, 38, 5, G('#5A8CF0', '#2A3E9E'), INK, 4.4)
        + P('M-16 -4 L-2 -34 Q12 -36 10 -20 L7 -8 H27 Q37 -6 34 4 L27 27 Q25 33 16 33 H-16Z', G('#FFE3C4', '#F0A07A', a=D), INK, 4.8)
        + P('M12 5 H30 M10 17 H27', 'none', INK, 3, 0.5)
        + P('M-8 2 L0 -17', 'none', '#fff', 4, 0.8)
    )


def aims(add):
    import people

    level = lambda: g(
        btn(-36, -34, 72, 68, 'green', 18, lip=9) + P('M-15 6 L0 -12 L15 6', 'none', INK, 17) + P('M-15 6 L0 -12 L15 6', 'none', '#fff', 8), 0, 0, 1
    )
    suitcase = lambda: g(common.rocket(), 0, -2, 1.08)
    fair = lambda: g(event_things.comet(), 0, 0, 1.12)
    shop = lambda: g(common.shop_front(), 0, -3, 1.08)
    for name, draw in {
        'goal_coin': lambda: coin(0, -2, 36),
        'goal_level': level,
        'goal_manager': manager_face,
        'goal_tier': tier_picture,
        'goal_map': planets,
        'goal_outfit': lambda: g(helmet(('#FF9AC8', '#E8488E', '#9A2468'), glowr=14, worn=False), -4, 105, 1.26),
        'goal_research': lambda: g(common.flask(), 0, 2, 1.2),
        'goal_shop': shop,
        'goal_explore': suitcase,
        'goal_barrier': wall,
        'goal_land': land,
        'side_shop': shop,
        'side_fizz': endless_boost,
        'side_remote': remote,
        'side_queen': lambda: g(people.bust('amber', 3.4), -2, 58, 0.82),
        'side_explore': suitcase,
        'side_explore_done': lambda: g(common.rocket(), -5, -4, 0.98) + outfits.tick(24, 22, 15),
        'side_fair': fair,
        'side_fair_soon': lambda: clocked(event_things.comet(), 1),
        'side_community': people_talk,
        'side_pictures': camera,
        'side_rate': thumb,
        'side_research': lambda: g(common.flask(), 0, 2, 1.2),
        'side_revive': revive,
        'side_signin': lambda: g(common.calendar(), 0, 0, 1.08),
    }.items():
        add('icons/' + name, draw)
    for name, draw in {
        '': lambda: g(helmet(glowr=14, worn=False), -4, 105, 1.26),
        '_barrier': wall,
        '_explore': suitcase,
        '_fair': fair,
        '_invest': piggy,
        '_offline': lambda: skill_icon(0, 0, 36, 'idle'),
        '_signin': lambda: g(common.calendar(), 0, 0, 1.08),
    }.items():
        add('icons/notice' + name, draw)


def pictures(add):
    def icon(path, draw, scale=None):
        add.icon(path, SIZE, draw, scale)

    for part in (currencies, items, skills, aims):
        part(icon)
    # What was won is shown large: lines as fine as around it.
    for n, size in enumerate((2.1, 1.9, 1.8, 1.75, 1.75, 1.55), 1):
        add.icon(f'icons/gems_{n}_big', 200, lambda n=n, size=size: g(outfits.fine(outfits.gems(n), 0.6), 0, 4 if n < 4 else 14, size))
