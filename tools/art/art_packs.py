"""Offers of the shop: grounds and the pictures on them. The light behind the goods is `shop/PackLight.xml`."""
import outfits, people
import art_icons, event_things
from art_common import GOODS
from outfits import OUT, fine
from shapes import *
from widgets import boost


def loot(kind):
    """What lies at the feet."""
    s = ''
    for i, (a, b, r) in enumerate(((46, 0, 25), (-70, 2, 22), (78, 6, 17), (-98, 6, 15))):
        s += nug(a, b, r, i + 3, w=4) if kind == 'nuggets' else gem(a, b, r * 0.85)
    return s


def figure(who, x=-8, behind=''):
    return E(0, 6, 118, 17, INK, o=0.3) + behind + g(fine(outfits.outfit(who, True, False), 0.72), x, 0, 2.05)


def dressed(who):
    return figure(who) + loot('nuggets' if who in ('king', 'gold', 'old', 'viking', 'cowboy') else 'gems')


def wardrobe(who, chest):
    """He stands before it, a hand on the lid."""
    return figure(who, -44, g(outfits.chest(chest), 74, 6, 1.15))


def guest(who):
    """Somebody's portrait in a golden ring, whose lower half lies over his shoulders."""
    gold = G('#FFF08A', '#F59E26', '#B8562E', a=D)
    arc = lambda r: f'M{-r} -118 A{r} {r} 0 0 0 {r} -118'
    s = C(0, -112, 112, INK, o=0.3) + C(0, -118, 110, gold, INK, 6) + C(0, -118, 92, G('#5A3AB8', '#C08AFF'), INK, 5)
    s += P('M-74 -178 Q-58 -212 -20 -220', 'none', '#fff', 7, 0.85) + glow(0, -136, 86, '#FFE27A', 0.7)
    s += g(people.bust(who, 1.9), -3.5, 5, 1.75)
    s += P(arc(110) + ' H92 A92 92 0 0 1 -92 -118Z M0 -118 V-228Z', gold)  # the line up lets the gold shade as on the whole ring
    return s + P(arc(110), 'none', INK, 6) + P(arc(92), 'none', INK, 5)


def big(draw, k, y=-110):
    return E(0, 2, 104, 14, INK, o=0.28) + g(draw(), 0, y, k)


def flasks(middle, left, right):
    return big(lambda: g(art_icons.flask(left), -34, 6, 0.8) + g(art_icons.flask(right), 34, 6, 0.8) + g(art_icons.flask(middle), 0, 0, 1), 2.1)


FEET = 25, 35, 34, 30, 39, 32, 38, 35, 23, 31, 27, 34  # how far each fair's emblem reaches below its middle


def fair(emblem, foot):
    """It stands on its shadow."""
    return big(emblem, 2.9, 4 - foot * 2.9) + loot('gems')


PACKS = {
    'fizz': lambda: big(lambda: boost(0, 8, 42, 2, True, False), 2.5),
    'flasks_1': lambda: flasks('gold', 'gold', 'gold'),
    'flasks_2': lambda: flasks('gold', 'ice', 'ice'),
    'flasks_3': lambda: flasks('fire', 'ice', 'dawn'),
    'gems_few': lambda: big(lambda: outfits.gems(1), 2.8, -88),
    'gems_cart': lambda: big(lambda: outfits.gems(4), 2.2, -94),
    'guest': lambda: guest('nova'),
    'queen': lambda: guest('amber'),
    'wardrobe_1': lambda: g(wardrobe('pirate', 2), 0, 10),
    'wardrobe_2': lambda: g(wardrobe('wizard', 3), 0, 10),
    'wardrobe_3': lambda: g(wardrobe('king', 4), 0, 10),
    'remote': lambda: big(art_icons.remote, 2.4),
}


def ground(top):
    """Fades downwards into the row's BgColor, which lies below: `shop/PackGround.xml`."""
    return R(3, 3, 104, 106, 30, G((0, top, 1), (1, top, 0)), INK, 5)


def pictures(add):
    for name, colours in GOODS.items():
        if name not in ('orange', 'silver'):
            add(f'packs/bg_{name}', 110, 120, lambda c=colours: ground(c[0]), [42, 42, 42, 50])
    add('packs/bg_rim', 110, 120, lambda: R(8, 8, 94, 96, 25, 'none', '#fff', 3.4, 0.85), [42, 42, 42, 50])  # takes the row's FrameColor
    for who in OUT:
        add(f'packs/{who}', 320, 330, lambda w=who: g(dressed(w), 160, 306), scale=1)
    for name, draw in PACKS.items():
        add(f'packs/{name}', 320, 330, lambda d=draw: g(d(), 160, 290), scale=1)
    for i, (emblem, foot) in enumerate(zip(event_things.EMBLEMS, FEET, strict=True)):
        add(f'packs/fair_{i+1}', 320, 330, lambda e=emblem, f=foot: g(fair(e, f), 160, 290), scale=0.9)
