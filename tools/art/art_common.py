"""Pieces that every screen is built from: buttons, panels, bars, marks and the icons of the HUD."""
from shapes import *
from widgets import *
from props import gear
import outfits

COLOURS = 'green yellow blue purple red cream grey indigo'.split()


# ---------- buttons ----------
def pressed(x, y, w, h, colour, r, lip):
    """The face has sunk onto its lip and lost its shadow."""
    t, b, l, rim = BT[colour]
    dy = lip - 2
    s = R(x, y + dy, w, h - dy, r, l, INK, 4)
    s += R(x + 2, y + dy + 2, w - 4, h - dy - 6, r - 2, G(t, b))
    s += R(x + 3.5, y + dy + 3.5, w - 7, h - dy - 9, r - 3.5, 'none', rim, 2.5, o=0.75)
    return s + R(x + r * 0.6, y + dy + 7, w - r * 1.2, (h - lip) * 0.24, (h - lip) * 0.1, '#fff', o=0.15)


def buttons(add):
    for c in COLOURS:
        add(f'common/btn_{c}', 96, 100, lambda c=c: btn(3, 2, 90, 86, c, 24, lip=10), [32, 32, 32, 46])
        add(f'common/btn_{c}_down', 96, 100, lambda c=c: pressed(3, 2, 90, 86, c, 24, 10), [32, 36, 32, 42])
        add(f'common/btn_small_{c}', 72, 64, lambda c=c: btn(3, 2, 66, 52, c, 17, lip=7), [24, 22, 24, 34])
        add(f'common/btn_small_{c}_down', 72, 64, lambda c=c: pressed(3, 2, 66, 52, c, 17, 7), [24, 26, 24, 30])
        add(f'common/round_{c}', 80, 84, lambda c=c: rbtn(40, 38, 35, c))
        add(f'common/round_{c}_down', 80, 84, lambda c=c: rbtn(40, 42, 35, c))
        add(f'common/tile_{c}', 64, 64, lambda c=c: R(2, 2, 60, 60, 17, G(*BT[c][:2]), INK, 4) + R(9, 7, 46, 14, 7, '#fff', o=0.3), [22, 26, 22, 22])


def arrow(d, colour='#fff', w=10):
    return P(d, 'none', INK, w * 1.9) + P(d, 'none', colour, w)


def small_buttons(add):
    add('common/btn_close', 68, 72, lambda: close(34, 33))
    add('common/btn_help', 68, 72, lambda: outfits.helpbtn(34, 33))
    add('common/btn_prev', 72, 108, lambda: step(36, 50, -1))
    add('common/btn_next', 72, 108, lambda: step(36, 50, 1))
    add('common/btn_add', 44, 48, lambda: btn(4, 3, 36, 36, 'green', 12, lip=5, ow=3.5) + P('M15 19 H29 M22 12 V26', 'none', '#fff', 5.5))
    add('common/btn_info', 44, 48, lambda: outfits.infob(22, 21, 18))
    add('common/btn_back', 84, 92, lambda: btn(3, 2, 78, 78, 'red', 24, lip=9) + arrow('M50 20 L31 37 L50 54'))
    for name, d in {
        'up': 'M27 45 L40 31 L53 45',
        'down': 'M27 33 L40 47 L53 33',
        'top': 'M27 51 L40 38 L53 51 M27 36 L40 23 L53 36',
        'bottom': 'M27 25 L40 38 L53 25 M27 40 L40 53 L53 40',
    }.items():
        add(f'common/btn_{name}', 80, 84, lambda d=d: rbtn(40, 38, 35) + arrow(d, w=6.5))
    add('common/arrow_up', 40, 32, lambda: arrow('M8 22 L20 9 L32 22', w=6))
    add('common/arrow_right', 36, 56, lambda: arrow('M10 12 L25 28 L10 44', w=8))
    add('common/arrow_up_green', 44, 44, lambda: C(22, 22, 18, G('#C6FF7A', '#3FBF3C'), INK, 4) + arrow('M13 26 L22 16 L31 26', w=5))
    for name, colours in {'on': ('#3FBF3C', '#8EE65A'), 'off': ('#8E82B8', '#B9AEDD')}.items():
        add(
            f'common/switch_{name}',
            112,
            62,
            lambda c=colours: R(4, 7, 104, 52, 26, INK, o=0.25) + R(4, 4, 104, 52, 26, G(*c), INK, 4) + R(14, 44, 84, 5, 2.5, '#fff', o=0.3),
        )
    add('common/switch_knob', 64, 66, lambda: C(32, 34, 28, INK, o=0.3) + C(32, 31, 27, G('#FFFFFF', '#DCD4F4'), INK, 4))


# ---------- grounds ----------
def panels(add):
    add('common/panel', 140, 150, lambda: panel(5, 4, 130, 130, 34), [46, 50, 46, 56])
    add('common/pop', 170, 180, lambda: panel(5, 4, 160, 160, 44), [58, 62, 58, 68])
    add('common/cream', 110, 110, lambda: inset(3, 3, 104, 104, 30), [38, 38, 38, 38])
    add('common/cream_small', 70, 70, lambda: inset(3, 3, 64, 64, 20), [28, 28, 28, 28])
    add('common/row', 72, 72, lambda: outfits.plate(3, 3, 66, 64, 22), [28, 28, 28, 30])
    add('common/row_done', 72, 72, lambda: outfits.plate(3, 3, 66, 64, 22, ('#EFF8D8', '#D8EDB0'), '#9CC070'), [28, 28, 28, 30])
    add(
        'common/row_now',
        84,
        84,
        lambda: R(3, 3, 78, 78, 25, G('#FFF59A', '#FFB81F'), INK, 4) + R(11, 11, 62, 62, 18, G('#FFFDF2', '#FFEFC4')),
        [32, 32, 32, 32],
    )
    add('common/row_off', 72, 72, lambda: R(3, 3, 66, 64, 20, G('#F0DEC6', '#E4CBAA'), '#CFA67C', 3), [28, 28, 28, 28])
    add('common/well', 76, 76, lambda: outfits.well(3, 3, 70, 70, 24), [30, 30, 30, 30])
    add('common/pill', 66, 60, lambda: pill(3, 3, 60, 50), [30, 0, 30, 0])
    add('common/pill_small', 48, 44, lambda: R(3, 6, 42, 36, 18, INK, o=0.3) + R(3, 3, 42, 36, 18, G('#33226F', '#4D3A9E'), INK, 3.5), [22, 0, 22, 0])
    add(
        'common/pill_green',
        48,
        44,
        lambda: R(3, 3, 42, 36, 18, G('#7FD85A', '#2F9E4A'), INK, 3.5) + R(12, 8, 24, 5, 2.5, '#fff', o=0.35),
        [22, 0, 22, 0],
    )
    add('common/pill_dark', 48, 40, lambda: R(2, 2, 44, 36, 18, INK, o=0.8), [20, 0, 20, 0])
    add(
        'common/cell',
        112,
        116,
        lambda: R(3, 7, 106, 106, 22, INK, o=0.3)
        + R(3, 3, 106, 106, 22, G('#6A58CE', '#3A2A8E'), INK, 4.2)
        + R(7, 7, 98, 98, 19, 'none', '#B5A8FF', 2.6, 0.7),
        [36, 36, 36, 40],
    )
    add(
        'common/cell_empty',
        112,
        116,
        lambda: R(3, 7, 106, 106, 22, INK, o=0.3) + R(3, 3, 106, 106, 22, G('#4D3A9E', '#33226F'), INK, 4.2),
        [36, 36, 36, 40],
    )
    add(
        'common/bubble',
        100,
        84,
        lambda: P('M24 6 H76 Q94 6 94 24 V44 Q94 62 76 62 H58 L50 78 L42 62 H24 Q6 62 6 44 V24 Q6 6 24 6Z', G('#FFFFFF', '#FFF0D4'), INK, 4),
        [30, 28, 30, 36],
    )
    add(
        'common/bubble_big',
        120,
        124,
        lambda: R(3, 8, 114, 110, 34, INK, o=0.3) + R(3, 3, 114, 110, 34, G('#FFFFFF', '#FFF0D4'), INK, 4.5),
        [40, 40, 40, 44],
    )
    add('common/bubble_tail', 64, 44, lambda: P('M5 3 Q24 8 32 39 Q40 8 59 3', '#FFF0D4', INK, 4.5))
    add(
        'common/tip',
        88,
        64,
        lambda: R(3, 6, 82, 54, 27, INK, o=0.35)
        + R(3, 3, 82, 54, 27, G('#4A3898', '#2B1C64'), INK, 4)
        + R(8, 8, 72, 44, 22, 'none', '#B5A8FF', 2, 0.5),
        [38, 0, 38, 0],
    )
    add(
        'common/top_bar',
        100,
        104,
        lambda: P('M-6 -6 H106 V94 H-6Z', G('#7A67E0', '#4634A0'), INK, 5)
        + P('M-6 88 H106', 'none', '#A99CFA', 3, 0.5)
        + R(0, 96, 100, 8, 0, INK, o=0.25),
        [20, 40, 20, 20],
    )
    add(
        'common/bottom_bar',
        100,
        130,
        lambda: P('M-6 140 V4 H106 V140Z', G('#7A67E0', '#3A2A8E'), INK, 5) + P('M-6 10 H106', 'none', '#B9AEFF', 3.5, 0.8),
        [20, 20, 20, 20],
    )
    add('common/divider', 40, 6, lambda: R(0, 1, 40, 4, 2, '#E3B58A', o=0.8), [8, 0, 8, 0])
    for q in QUALITY:
        add(f'common/card_{q}', 84, 90, lambda q=q: card(3, 3, 78, 78, q), [32, 32, 32, 38])
        add(f'common/window_{q}', 76, 76, lambda q=q: window(3, 3, 70, 70, q), [26, 26, 26, 26])
        add(f'common/tag_{q}', 48, 36, lambda q=q: quality_tag(4, 18, '', q, 21, pad=20), [18, 0, 18, 0])
    add('common/glow_white', 128, 128, lambda: glow(64, 64, 64, '#fff', 1), scale=0.75)
    add('common/rays_white', 512, 512, lambda: rays(256, 256, 256, '#fff', 0.9, 12), scale=0.75)
    add('common/spark', 48, 48, lambda: spark(24, 24, 22))
    add('common/shade_round', 60, 60, lambda: R(0, 0, 60, 60, 22, INK, o=0.45), [26, 26, 26, 26])


GOODS = {
    'silver': ('#D0DBF4', '#7C8BBC', '#FFFFFF'),
    'orange': ('#FFB65A', '#E8602E', '#FFE9B0'),
    'blue': ('#6FB8FF', '#3A52C8', '#C4E6FF'),
    'teal': ('#5AD8E8', '#2470C8', '#CFF6FF'),
    'green': ('#8EE68A', '#1F8A68', '#DCFFC8'),
    'pink': ('#FF9ACB', '#A02C8E', '#FFDCEE'),
    'purple': ('#B98AFF', '#4A2A9E', '#E6D4FF'),
    'gold': ('#FFD05A', '#E8702E', '#FFF3B8'),
    'red': ('#FFA24E', '#C23A4A', '#FFE0A8'),
}


def banners(add):
    """Title ribbons, tabs, offers of the shop."""
    add('common/ribbon', 730, 128, lambda: ribbon(69, '', x=365))
    for c in ('red', 'yellow', 'blue', 'purple', 'green'):
        add(f'common/section_{c}', 180, 68, lambda c=c: section(c), [62, 0, 62, 0])
        add(f'common/label_{c}', 60, 46, lambda c=c: outfits.tag(30, 21, '', c, 23, 0, 26), [24, 0, 24, 0])
    add('common/flag_yellow', 90, 84, lambda: g(outfits.flag(0, 4, '', 'yellow'), 12, 0, 1), [44, 0, 34, 0])
    add('common/burst_red', 124, 130, lambda: outfits.burst(62, 62, 57, ' ', c=BT['red'][:2], rot=0))
    for name, (a, b, rim) in GOODS.items():
        add(f'common/goods_{name}', 110, 120, lambda a=a, b=b, rim=rim: goods(a, b, rim), [42, 42, 42, 50])
    add('common/tab_on', 110, 78, lambda: tab_on(), [34, 34, 34, 20])
    add('common/tab_off', 110, 78, lambda: tab_off(), [34, 40, 34, 20])
    add('common/tab_sheet', 90, 96, lambda: tab_sheet(4, 4, 82, 82), [34, 34, 34, 40])
    add('common/awning', 150, 76, lambda: awning())
    add('common/medal', 176, 184, lambda: medal(88, 86, 80))


def goods(a, b, rim):
    s = R(3, 10, 104, 106, 30, INK, o=0.38) + R(3, 3, 104, 106, 30, G(a, b), INK, 5)
    return s + R(8, 8, 94, 96, 25, 'none', rim, 3.4, 0.85)


def section(c):
    t, b, l, rim = BT[c]
    s = P('M6 16 H52 V58 H6 L20 37Z M174 16 H128 V58 H174 L160 37Z', G(b, l), INK, 4)
    return s + R(32, 5, 116, 58, 18, G(t, b), INK, 4.5) + R(37, 10, 106, 48, 14, 'none', rim, 2.5, 0.75) + R(46, 12, 88, 15, 7, '#fff', o=0.28)


def tab_on():
    s = P('M4 78 V24 Q4 4 24 4 H86 Q106 4 106 24 V78', G('#FFE96A', '#FFC23A'), INK, 4.5)
    return s + P('M11 74 V26 Q11 11 26 11 H82', 'none', '#FFF9C8', 3.5, 0.9)


def tab_off():
    s = P('M4 80 V32 Q4 14 22 14 H88 Q106 14 106 32 V80Z', G('#6A58C8', '#41308E'), INK, 4.5)
    return s + P('M11 74 V34 Q11 20 24 20 H84', 'none', '#A99CFA', 2.5, 0.6)


def awning():
    """Two stripes; tile them over the width."""
    s = ''
    for i, c in enumerate((('#FF8A78', '#E83E56', '#B82850'), ('#FFFFFF', '#E9DDF2', '#BFB2DC'))):
        s += P(f'M{i*75} -8 H{i*75+75} V44 A37.5 24 0 0 1 {i*75} 44Z', G(*c), INK, 4.5)
    return s


# ---------- bars ----------
FILLS = {
    'yellow': ('#FFF07A', '#FFA31E'),
    'green': ('#C6FF7A', '#3FBF3C'),
    'blue': ('#8BE4FF', '#2E93F0'),
    'purple': ('#DDB4FF', '#8A52E8'),
    'red': ('#FF9A80', '#E8304C'),
}


def bars(add):
    """Three heights; the fill belongs 3 px inside the ground."""
    for size, h in (('small', 24), ('', 34), ('big', 48)):
        name = 'common/bar' + (size and '_' + size)
        w = h + 20
        add(name, w, h, lambda w=w, h=h: R(2, 2, w - 4, h - 4, h / 2 - 2, G('#21124F', '#40308A'), INK, 4), [h / 2 + 2, 0, h / 2 + 2, 0])
        f = h - 8
        for colour, c in FILLS.items():
            add(
                f'{name}_{colour}',
                f + 16,
                f,
                lambda f=f, c=c: R(0, 0, f + 16, f, f / 2, G(*c)) + R(f * 0.4, f * 0.12, f * 0.2 + 16, f * 0.28, f * 0.14, '#fff', o=0.55),
                [f / 2 + 1, 0, f / 2 + 1, 0],
            )
    add('common/bar_preview', 42, 26, lambda: R(1.5, 1.5, 39, 23, 11.5, '#C6FF7A', o=0.22) + R(1.5, 1.5, 39, 23, 11.5, 'none', '#C6FF7A', 3, 0.8), [14, 0, 14, 0])


# ---------- marks ----------
def marks(add):
    add('common/badge', 40, 40, lambda: badge(20, 20, '', 16))
    add('common/badge_mark', 40, 40, lambda: badge(20, 20, '!', 16))
    add.icon('common/lock', 72, lambda: lock(0, 2.5, 1.22))
    add.icon('common/lock_round', 80, lambda: C(0, 0, 37, INK, o=0.5) + lock(0, -1, 1.2))
    add.icon('common/tick', 48, lambda: outfits.tick(0, -1, 20))
    add.icon('common/clock', 44, lambda: clock(0, 0, 17))
    add.icon('common/star', 72, lambda: star(0, 2, 30))
    add.icon('common/star_empty', 72, lambda: star(0, 2, 30, G('#6A58B8', '#3E2E86')))
    add.icon('common/star_small', 36, lambda: star(0, 1, 14, w=2.4))
    add.icon('common/star_small_empty', 36, lambda: star(0, 1, 14, G('#6A58B8', '#3E2E86'), 2.4))
    add.icon('common/plus', 44, lambda: arrow('M-12 0 H12 M0 -12 V12', w=7))
    add.icon('common/minus', 44, lambda: arrow('M-12 0 H12', w=7))
    add.icon('common/equals', 44, lambda: arrow('M-11 -6 H11 M-11 7 H11', w=6))
    add.icon('common/times', 44, lambda: arrow('M-9 -9 L9 9 M-9 9 L9 -9', w=7))


# ---------- icons ----------
def shop_front():
    s = (
        P('M-30 0 H30 V26 Q30 30 26 30 H-26 Q-30 30 -30 26Z', G('#FFF6D8', '#F5C07A'), INK, 4)
        + R(-20, 8, 18, 22, 3, '#8A4450', INK, 3)
        + R(5, 8, 18, 12, 3, '#8EF0E0', INK, 3)
    )
    for i, a in enumerate((-37.5, -22.5, -7.5, 7.5, 22.5)):
        s += P(f'M{a} -22 h15 l0 20 a7.5 8 0 0 1 -15 0Z', G('#fff', '#E6D6E8') if i % 2 else G('#FF7A6A', '#D93050'), INK, 3.4)
    return s


def potion():
    s = P('M-9 -30 H9 V-14 C30 -4 30 30 0 30 C-30 30 -30 -4 -9 -14Z', G('#F4FFFF', '#C9D6FF', a=D), INK, 4)
    s += P('M-20 6 Q-8 0 2 6 T20 5 C20 22 10 25 0 25 C-12 25 -20 20 -20 6Z', G('#FFE04A', '#FF7A3A')) + R(
        -13, -37, 26, 11, 5, G('#F0A860', '#A85240'), INK, 3.6
    )
    return s + P('M4 -6 L-7 10 H0 L-4 22 L9 5 H2Z', '#fff', INK, 2.8) + P('M-17 2 Q-15 -6 -8 -9', 'none', '#fff', 4)


def ringed_planet():
    ring = 'M-24 8 C-46 24 -36 30 0 12 C36 -6 44 -22 23 -11'
    s = C(0, 0, 25, G('#FFE98A', '#F59E26', '#B8482E', a=D), INK, 4) + E(-7, -8, 8, 5, '#C8643C', o=0.5) + E(9, 8, 9, 6, '#8E3A3E', o=0.45)
    return s + P(ring, 'none', INK, 10) + P(ring, 'none', '#B8F6FF', 4.4) + P('M-15 -10 Q-10 -18 -1 -19', 'none', '#fff', 4, o=0.9)


def manager_bust():
    hair = G('#6A4AA8', '#3A2270', a=D)
    s = P('M-24 -22 Q-22 -44 4 -42 Q28 -42 30 -22Z', G('#FF8AB8', '#B0307A'), INK, OL) + face('smile', glasses=True, skin='#FFD0A8')
    return g(s + P(SWEPT, hair, INK, OL), -3, 60, 1)


def rocket():
    s = P('M-9 17 Q0 48 9 17Z', G('#FFF07A', '#FF7A3A'), INK, 3) + P('M-18 2 L-28 20 L-14 16 M18 2 L28 20 L14 16', G('#FF8A72', '#E8304C'), INK, 3.6)
    return (
        s
        + P('M-17 17 C-26 -12 -9 -32 0 -36 C9 -32 26 -12 17 17Z', G('#fff', '#C9D6FF', a=D), INK, 4)
        + C(0, -6, 8, G('#8EF0E0', '#1C9CA8', a=D), INK, 3.4)
        + P('M-11 -10 Q-9 -20 -4 -24', 'none', '#fff', 3)
    )


def calendar():
    s = R(-32, -24, 64, 58, 11, G('#fff', '#E6DDF8', a=D), INK, 4) + P(
        'M-32 -8 V-16 Q-32 -27 -21 -27 H21 Q32 -27 32 -16 V-8Z', G('#FF8A72', '#E8304C'), INK, 4
    )
    for a in (-16, 16):
        s += P(f'M{a} -35 V-20', 'none', INK, 9) + P(f'M{a} -35 V-20', 'none', '#D9D3EE', 4)
    return s + star(0, 13, 15, w=2.4)


def flask():
    s = P('M-9 -28 V-10 L-27 18 Q-31 29 -20 29 H20 Q31 29 27 18 L9 -10 V-28Z', G('#F4FFFF', '#C9D6FF', a=D), INK, 4)
    s += P('M-17 8 Q-6 2 4 8 T18 9 L23 20 Q25 25 19 25 H-19 Q-25 25 -23 20Z', G('#C6FF7A', '#2FA458')) + R(
        -14, -34, 28, 10, 5, G('#FFE98A', '#F59E26'), INK, 3.6
    )
    return s + C(-5, 16, 3.4, '#fff', o=0.8) + C(8, 13, 2.4, '#fff', o=0.8)


def exhibit():
    s = C(0, -4, 29, G('#DFFBFF', '#8EC8F0', a=D), INK, 4) + crystal(-9, 16, 28, 14, -14) + crystal(9, 16, 30, 14, 14) + crystal(0, 18, 40, 18, 0)
    return s + P('M-20 -8 Q-16 -22 -5 -26', 'none', '#fff', 5) + R(-32, 16, 64, 14, 6, G('#F5B068', '#A85240'), INK, 4)


def clipboard():
    s = (
        R(-30, -32, 60, 70, 11, G('#F0A860', '#A85240', a=D), INK, 4)
        + R(-22, -22, 44, 53, 6, G('#FFFFFF', '#FFEBC8'), INK, 3)
        + R(-14, -39, 28, 16, 6, G('#8EF0E0', '#1C9CA8'), INK, 3.6)
    )
    for i, (c, h) in enumerate((('#EE4658', 11), ('#FFB12E', 20), ('#3FBF3C', 32))):
        s += R(-16 + i * 12, 25 - h, 9, h, 3, c, INK, 2.4)
    return s


def event_star():
    return star(0, 2, 32) + E(-7, 1, 3, 4.5, INK) + E(7, 1, 3, 4.5, INK) + P('M-6 9 q6 6 12 0', 'none', INK, 3)


def shield():
    return P('M-25 -28 H25 V5 Q23 24 0 33 Q-23 24 -25 5Z', G('#FFC9A0', '#D9703E', '#8E3A2E', a=D), INK, 4) + star(0, 0, 14, w=2.2)


SETTING_SIGNS = 'music fx globe trophy rank cloud code comic stats help bug friends news camera shield'.split()


def sign(kind):
    """White signs of the settings rows."""

    def line(d, c='#fff', q=5):
        return P(d, 'none', INK, q + 6) + P(d, 'none', c, q)

    if kind == 'music':
        return line('M-7 13 V-15 L14 -19 V9') + E(-13, 14, 8, 6.5, '#fff', INK, 3) + E(8, 10, 8, 6.5, '#fff', INK, 3)
    if kind == 'sound':
        return P('M-22 -7 H-12 L1 -18 V18 L-12 7 H-22Z', '#fff', INK, 3.2) + line('M8 -8 Q13 0 8 8', q=4.4) + line('M15 -13 Q23 0 15 13', q=4.4)
    if kind == 'bell':
        return C(0, 16, 6, '#fff', INK, 3) + P('M-19 13 Q-13 7 -13 -4 C-13 -16 -7 -20 0 -20 C7 -20 13 -16 13 -4 Q13 7 19 13Z', '#fff', INK, 3.2)
    if kind == 'fx':
        return spark(-2, 2, 21, INK) + spark(-2, 2, 17, '#fff') + spark(15, -13, 9, '#fff')
    if kind == 'globe':
        return C(0, 0, 19, '#fff', INK, 3.2) + P(
            'M-18 0 H18 M0 -18 C-12 -8 -12 8 0 18 C12 8 12 -8 0 -18 M-15 -9 Q0 -4 15 -9 M-15 9 Q0 4 15 9', 'none', '#2E93F0', 3
        )
    if kind == 'trophy':
        return line('M-13 -13 C-26 -14 -22 4 -9 3 M13 -13 C26 -14 22 4 9 3', q=3.6) + P(
            'M-14 -18 H14 Q14 4 3 7 V13 H11 V19 H-11 V13 H-3 V7 Q-14 4 -14 -18Z', '#fff', INK, 3.2
        )
    if kind == 'rank':
        steps = R(-20, 5, 14, 14, 2.5, '#fff', INK, 3.2) + R(6, 10, 14, 9, 2.5, '#fff', INK, 3.2) + R(-7, -2, 14, 21, 2.5, '#fff', INK, 3.2)
        return steps + star(0, -13, 8.5, '#fff', 2.4)
    if kind == 'cloud':
        return P('M-16 13 C-28 13 -26 -5 -14 -4 C-12 -20 10 -20 12 -6 C26 -7 26 13 15 13Z', '#fff', INK, 3.2)
    if kind == 'code':
        return P('M-20 -11 H20 V-4 A5 5 0 0 0 20 5 V12 H-20 V5 A5 5 0 0 0 -20 -4Z', '#fff', INK, 3.2) + P(
            'M-5 -6 V8', 'none', '#8A52E8', 3, 1, 'stroke-dasharray="1 6"'
        )
    if kind == 'comic':
        return R(-18, -18, 36, 36, 6, '#fff', INK, 3.2) + P('M-18 -1 H18 M2 -18 V-1 M-5 -1 V18', 'none', '#EE4658', 3.4)
    if kind == 'stats':
        return line('M-13 14 V2 M0 14 V-14 M13 14 V-6', q=6.5)
    if kind == 'help':
        return T(0, 13, '?', 38, w=6)
    if kind == 'friends':
        return P('M-18 -16 H18 Q23 -16 23 -10 V6 Q23 12 18 12 H2 L-8 21 V12 H-18 Q-23 12 -23 6 V-10 Q-23 -16 -18 -16Z', '#fff', INK, 3.2) + (
            C(-8, -5, 2.8, INK) + C(8, -5, 2.8, INK) + P('M-8 2 Q0 9 8 2', 'none', INK, 3)
        )
    if kind == 'news':
        return line('M-14 7 L-10 18', q=6) + P('M-23 -7 H-11 L13 -18 V16 L-11 7 H-23Z', '#fff', INK, 3.2) + line('M19 -6 V4', q=4)
    if kind == 'camera':
        return P('M-20 -11 H-10 L-6 -18 H6 L10 -11 H20 V16 H-20Z', '#fff', INK, 3.2) + C(0, 2, 9, 'none', '#8A52E8', 4)
    if kind == 'bug':
        return (
            line('M-18 -8 L-8 -3 M18 -8 L8 -3 M-19 4 H19 M-17 16 L-8 9 M17 16 L8 9', q=3)
            + E(0, 4, 10.5, 14, '#fff', INK, 3.2)
            + C(0, -12, 7, '#fff', INK, 3)
        )
    if kind == 'shield':
        return P('M-16 -17 Q0 -13 16 -17 V1 Q15 13 0 20 Q-15 13 -16 1Z', '#fff', INK, 3.2) + P('M-7 0 l5 6 l9 -12', 'none', '#2E93F0', 4)
    raise ValueError(f'there is no sign {kind}')


def icons(add):
    drawn = {
        'shop': shop_front,
        'boost': potion,
        'map': lambda: g(ringed_planet(), 0, 0, 0.95),
        'managers': manager_bust,
        'rocket': rocket,
        'calendar': calendar,
        'research': flask,
        'exhibits': exhibit,
        'outfits': lambda: g(helmet(('#FF9AC8', '#E8488E', '#9A2468'), glowr=14, worn=False), -4, 92, 1.1),
        'overview': lambda: g(clipboard(), 0, 0.5, 0.95),
        'events': event_star,
        'badges': shield,
        'gear': lambda: gear(0, 0, 26),
        'gift': lambda: g(outfits.gift(), 0, 4, 0.84),
        'chest': lambda: g(outfits.chest(4), 0, 30, 0.62),
        'video': lambda: film(0, 0, 32),
        'cash': lambda: cash(0, 4, 31),
        'coin': lambda: coin(0, -1, 30),
        'gem': lambda: gem(0, -1, 32),
        'pickaxe': lambda: g(pick(0, 8, 0, 1.05), 0, 0, rot=38),
        'speed': lambda: skill_icon(0, 0, 32, 'speed'),
        'miner': lambda: area_icon(0, 0, 34, 'miner'),
        'elevator': lambda: area_icon(0, 0, 34, 'elevator'),
        'warehouse': lambda: area_icon(0, 0, 34, 'warehouse'),
    }
    for name, draw in drawn.items():
        add.icon(f'common/icon_{name}', 80, draw)
    add.icon('common/coin', 40, lambda: coin(0, -1, 17))
    for kind in SETTING_SIGNS:
        add.icon(f'common/sign_{kind}', 52, lambda k=kind: sign(k))


def pictures(add):
    for part in (buttons, small_buttons, panels, banners, bars, marks, icons):
        part(add)
