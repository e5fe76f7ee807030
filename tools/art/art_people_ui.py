"""Pieces of the managers' windows and of the outfits' cards."""
import figures, people
from shapes import *
from widgets import QUALITY, card


def price_tag():
    """Sell a manager."""
    body = P('M-20 2 L-2 -17 Q0 -19 3 -19 H15 Q20 -19 20 -14 V-2 Q20 1 18 3 L-1 21 Q-4 24 -7 21 L-20 8 Q-23 5 -20 2Z', G('#FF9A80', '#E23A56', a=D), INK, 3)
    return g(body + C(12.5, -11.5, 3.6, '#FFF8E6', INK, 2.2) + P('M-7 -1 L1 7 L-5 13 L-12 5Z', '#FFF07A', '#C86E10', 1.6), 27, 25)


def crown():
    s = P('M-22 14 L-26 -12 L-12 -1 L0 -20 L12 -1 L26 -12 L22 14Z', G('#FFF59A', '#FF9A2E', a=D), INK, 3.2)
    s += R(-23, 11, 46, 10, 4, G('#FFE98A', '#E0862A'), INK, 3)
    return g(s + C(0, -21, 4, '#FF7A72', INK, 2.4) + C(-26, -13, 3.4, '#8EF0E0', INK, 2.4) + C(26, -13, 3.4, '#8EF0E0', INK, 2.4), 34, 33)


# ---------- a super manager arrives ----------
STEEL = '#FFFFFF', '#C3C8F2', '#7E78C8'


def shell():
    """Right half of the capsule's hood, standing open; its hinge is at the lower left."""
    s = P('M0 40 C-60 30 -120 -60 -96 -172 Q-90 -192 -72 -180 C-20 -140 10 -60 26 20Z', G(*STEEL, a=D), INK, 6)
    s += P('M-6 20 C-50 0 -90 -70 -80 -150 C-36 -116 -6 -50 8 10Z', G('#6A48C0', '#2A1A66'), INK, 4)
    return g(s + P('M-88 -160 C-104 -70 -60 10 -14 30', 'none', '#fff', 6, o=0.7), 34, 232, 1.18, flip=True)


def seat():
    """The opening of the capsule, from which light comes."""
    return E(196, 50, 186, 42, '#2A1650', INK, 6) + glow(196, 40, 150, '#FFE27A', 0.55)


def capsule():
    """Lower half of the capsule."""
    x, y = 200, 14
    s = P(f'M{x-190} {y-6} C{x-190} {y+100} {x-100} {y+170} {x} {y+170} C{x+100} {y+170} {x+190} {y+100} {x+190} {y-6} Q{x} {y+70} {x-190} {y-6}Z', G(*STEEL, a=D), INK, 6)
    rim = f'M{x-176} {y+4} Q{x} {y+80} {x+176} {y+4}'
    s += P(rim, 'none', INK, 37) + P(rim, 'none', '#1C9CA8', 27) + P(f'M{x-176} {y-1} Q{x} {y+75} {x+176} {y-1}', 'none', '#5FD8D0', 14)
    s += P(f'M{x-160} {y} Q{x-86} {y+30} {x-10} {y+34}', 'none', '#fff', 5, o=0.75) + P(f'M{x-160} {y+56} Q{x-130} {y+114} {x-74} {y+140}', 'none', '#fff', 8, o=0.8)
    s += C(x - 128, y + 62, 8, '#7E78C8', INK, 3.5) + C(x + 128, y + 62, 8, '#7E78C8', INK, 3.5)
    return s + C(x, y + 108, 30, INK, o=0.25) + C(x, y + 104, 30, G('#FFE98A', '#F59E26', a=D), INK, 5) + star(x, y + 104, 17, w=2.4)


def hood():
    """The closed hood with its round window, a ring of which the middle stays clear."""
    x, y = 200, 200
    ring = lambda r: f'M{x-r} {y-30} a{r} {r} 0 1 0 {2*r} 0 a{r} {r} 0 1 0 {-2*r} 0Z'
    outside = f'M{x-184} {y+52} C{x-196} {y-120} {x-100} {y-188} {x} {y-188} C{x+100} {y-188} {x+196} {y-120} {x+184} {y+52} Q{x} {y+128} {x-184} {y+52}Z'
    s = P(outside + ring(116), G(*STEEL, a=D), INK, 6, x='fill-rule="evenodd"')
    s += P(ring(116), 'none', INK, 30) + P(ring(116), 'none', '#1C9CA8', 19) + P(ring(119), 'none', '#5FD8D0', 7)
    s += P(f'M{x-150} {y+8} C{x-150} {y-80} {x-96} {y-144} {x-40} {y-160}', 'none', '#fff', 9, o=0.85)
    s += P(f'M{x-72} {y-66} Q{x-50} {y-102} {x-14} {y-112}', 'none', '#fff', 10, o=0.55)
    return s + ''.join(C(x + i, y + j, 7, '#7E78C8', INK, 3.5) for i, j in ((-146, 30), (146, 30)))


def steam():
    puffs = [(40, 68, 30), (84, 50, 42), (136, 72, 34)]
    s = ''.join(C(x, y, r + 4.5, INK) for x, y, r in puffs) + ''.join(C(x, y, r, G('#FFFFFF', '#D3C6F6')) for x, y, r in puffs)
    return s + ''.join(P(f'M{x-r*.6:.1f} {y-r*.3:.1f} Q{x-r*.4:.1f} {y-r*.7:.1f} {x:.1f} {y-r*.74:.1f}', 'none', '#fff', 4) for x, y, r in puffs)


W = 1.5  # outline of the arms, which are drawn four times as large


def arm(who, path, hand, x, y, turn):
    """A sleeve in the colours of the portrait with cuff and mitten."""
    look = figures.manager(who)
    sleeve = P(path, 'none', INK, 10 + 2 * W) + P(path, 'none', G(look['sleeve'], look['sleeve2'], a=D), 10)
    skin = look['glove']
    mitten = P('M5 -4 C12 -6 15 -11 12.6 -13.6 C10 -16 7 -12 5.4 -10 L5.6 -17 C5.4 -24 -6.6 -24 -6.8 -16 L-6.4 -3 Q0 2 5 -4Z', skin, INK, W)
    mitten += P('M-2.6 -21.4 V-15.6 M1.6 -21.6 V-15.6', 'none', INK, W * 0.6)
    return sleeve + g(mitten, x, y, rot=turn, flip=hand) + g(R(-8, -3.6, 16, 7.6, 3.8, '#FFF1FB', INK, W), x, y + 2, rot=turn)


def wave(who):
    """The arm greets; the shoulder is at the lower left."""
    return g(arm(who, 'M0 0 Q20 -2 21 -24', True, 22, -28, 10), 28, 224, 4.05)


def other_arm(who, before):
    """It comes from behind the shoulder and lies over the rim: what is seen before the capsule, or what begins behind the body."""
    s = g(arm(who, 'M5 -3 C-5 -7 -11 -3 -10.6 7', True, -10, 10, 174), 112, 60, 4.05)
    part = 'M0 0 H89 V58 L111 67 V90 H166 V216 H0Z' if before else 'M80 0 H149.4 V75 H80Z'
    return masked(P(part, '#fff'), s)


def guest():
    """Banner of the star guest: light and his portrait at the left."""
    s = R(3, 3, 696, 132, 28, G('#FFD98A', '#FF9430', '#B8405A', a=(0, 0, 1, 0.5)), INK, 5) + R(8, 8, 686, 122, 24, 'none', '#FFF3C0', 3, o=0.8)
    s += glow(126, 66, 66, '#FFF6C0', 0.9)
    return s + g(people.bust('nova', 2), 124, 133 + 18 * 1.32, 1.32) + spark(48, 34, 12) + spark(208, 30, 9) + spark(200, 106, 7)


def pictures(add):
    for quality in QUALITY:
        add(f'skins/card_{quality}', 84, 90, lambda q=quality: card(3, 3, 78, 78, q, inner=False), [32, 32, 32, 38])
    add('managers/price_tag', 54, 52, price_tag)
    add('managers/crown', 68, 60, crown)
    add('mainland/vip', 702, 142, guest, scale=1)
    add('hire/shell', 190, 290, shell, scale=1)
    add('hire/seat', 392, 100, seat, scale=1)
    add('hire/capsule', 400, 196, capsule, scale=1)
    add('hire/hood', 400, 336, hood, scale=1)
    add('hire/steam', 180, 116, steam, scale=1)
    for who in people.SUPER:
        add(f'hire/wave_{who}', 200, 252, lambda w=who: wave(w), scale=1)
        add(f'hire/rest_{who}', 166, 216, lambda w=who: other_arm(w, True), scale=1)
        add(f'hire/shoulder_{who}', 166, 216, lambda w=who: other_arm(w, False), scale=1)
