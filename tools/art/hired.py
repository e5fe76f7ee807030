"""Faces of the managers for hire, put together from hair, hats and clothes. The better the manager, the finer the coat:
common ones wear a shirt and tie, rare ones a scarf or a bow, epic ones gold braid. Built like the portraits in people.py."""
from shapes import *

SKINS = {'pale': 'PALE', 'tan': 'TAN', 'brown': 'BROWN', 'deep': 'DEEP'}
GLOVES = {'tan': '#FFC08E', 'brown': '#D08A5E', 'deep': '#A8644A'}

HAIR = {
    'black': ('#5A4A8E', '#241A4E'),
    'brown': ('#A8683E', '#55302E'),
    'red': ('#FF9A4E', '#C2452A'),
    'blond': ('#FFE98A', '#D9922E'),
    'grey': ('#F4F2FF', '#A9A2D4'),
    'blue': ('#7FD8F5', '#2A6CC0'),
    'pink': ('#FFB4DC', '#C2458E'),
    'green': ('#B6EE7A', '#2E8A5A'),
    'plum': ('#B07ACF', '#55286E'),
}

COATS = {  # colour, shirt, tie, kind
    'shirt': (('#8FC4F0', '#3A6CB8'), '#FFF8E8', '#FF8A5A', 'tie'),
    'moss': (('#A6D86A', '#3F8A4E'), '#FFF8E8', '#FFB12E', 'tie'),
    'clay': (('#F0A078', '#A84A4E'), '#FFF1DC', '#5441B4', 'tie'),
    'sand': (('#FFD98A', '#C8863A'), '#FFF8E8', '#2FA8C8', 'tie'),
    'silk': (('#7FB6FF', '#2F4FB8'), '#FFF8E8', '#FFD24A', 'bow'),
    'wine': (('#E8709A', '#8A2464'), '#FFF1FB', '#8EF0E0', 'bow'),
    'cloak': (('#6FE0D0', '#1C7C96'), '#FFF1DC', '#FF9A5A', 'scarf'),
    'velvet': (('#A98AF5', '#4A2CA0'), '#FFF8E8', '#FFD24A', 'gold'),
    'royal': (('#FF8A72', '#A82450'), '#FFF8E8', '#FFD24A', 'gold'),
    'marine': (('#5FA8F0', '#23409A'), '#FFF8E8', '#FFD24A', 'gold'),
}


def locks(places, c, w):
    return ''.join(C(x, y, r, c, INK, w) for x, y, r in places)


# ---------- hair: what lies behind the head, and what lies on it ----------
FRINGE = 'M-20 -58 C-25 -84 -10 -97 6 -96 C22 -95 29 -84 26 -69 C20 -73 16 -79 12 -84 C5 -76 -8 -75 -13 -58 Q-17 -54 -20 -58Z'
SHORT = 'M-20 -57 C-25 -80 -17 -95 3 -97 C23 -98 31 -84 27 -70 C20 -71 13 -77 9 -86 C1 -80 -7 -78 -11 -76 C-13 -70 -13 -63 -13 -57 Q-17 -53 -20 -57Z'
GLOSS, TURNED = 'M-14 -77 Q-11 -88 0 -90', 'M23.5 -79 Q21.5 -89 10 -91.5'  # light on both, from either side


def long(c, w):
    back = P('M-25 -26 C-38 -92 -10 -101 5 -100 C32 -99 39 -80 33 -26 Q26 -21 20 -32 H-12 Q-18 -21 -25 -26Z', c, INK, w)
    return back, P(FRINGE, c, INK, w) + shine(GLOSS, w, turned=TURNED)


def ponytail(c, w):
    back = P('M-8 -92 C-32 -108 -48 -78 -34 -46 C-30 -54 -26 -62 -14 -70Z', c, INK, w)
    return back, P(FRINGE, c, INK, w) + P('M-20 -82 L-12 -92', 'none', '#8EF0E0', w * 1.5) + shine(GLOSS, w, turned=TURNED)


def bunches(c, w):
    back = P('M-14 -84 C-42 -92 -46 -58 -32 -42 C-30 -54 -24 -64 -14 -68Z M22 -84 C48 -92 50 -60 38 -44 C36 -56 32 -64 22 -68Z', c, INK, w)
    return back, P(FRINGE, c, INK, w) + C(-20, -76, 3.6, '#FFD24A', INK, w * 0.6) + shine(GLOSS, w, turned=TURNED)


def bob(c, w):
    back = P('M-22 -42 C-33 -92 -8 -101 6 -99 C31 -98 34 -76 30 -46 Q25 -40 20 -46 H-14 Q-18 -38 -22 -42Z', c, INK, w)
    cut = 'M-20 -60 C-26 -84 -10 -98 5 -97 C23 -96 30 -84 27 -72 Q4 -68 -12 -74 L-13 -58 Q-17 -55 -20 -60Z'
    return back, P(cut, c, INK, w) + shine(GLOSS, w, turned=TURNED)


def buns(c, w):
    return locks(((-17, -92, 10), (24, -92, 10)), c, w), P(FRINGE, c, INK, w) + shine(GLOSS, w, turned=TURNED)


def crown(c, w):
    """A braid laid around the head."""
    band = [(-17, -76, 7), (-12, -87, 7.5), (-2, -94, 8), (10, -95, 8), (20, -89, 7.5), (26, -79, 6.5)]
    return '', P(FRINGE, c, INK, w) + locks(band, c, w) + shine('M-6 -97 Q-2 -100 2 -99 M8 -100 Q12 -101 15 -99', w * 0.8, turned='M24 -91 Q23 -94 19 -94 M14 -98 Q12 -101 8 -100')


def cloud(c, w):
    back = locks(((-25, -58, 11), (-27, -74, 12), (-17, -89, 13), (0, -97, 13), (18, -95, 13), (30, -82, 12), (32, -66, 9)), c, w)
    return back, P(FRINGE, c, INK, w) + shine('M-26 -92 Q-24 -98.5 -17 -99', w, turned='M27 -96 Q25.5 -102.5 18 -104')


def waves(c, w):
    back = locks(((-24, -36, 9), (-28, -50, 10), (-28, -65, 11), (-23, -79, 11), (33, -42, 9), (34, -56, 9), (32, -72, 10)), c, w)
    return back, P(FRINGE, c, INK, w) + shine(GLOSS, w, turned=TURNED)


def parted(c, w):
    return '', P(SHORT, c, INK, w) + shine('M-14 -78 Q-12 -88 -3 -91', w)


def quiff(c, w):
    top = 'M-20 -56 C-25 -70 -22 -84 -14 -88 C-12 -104 14 -112 34 -98 C32 -88 30 -80 27 -73 C16 -72 0 -74 -11 -77 Q-13 -66 -13 -57 Q-17 -53 -20 -56Z'
    return '', P(top, c, INK, w) + shine('M-6 -93 Q4 -101 18 -100', w, turned='M27 -95.5 Q19 -100 9 -100')


def mohawk(c, w):
    crest = 'M-17 -72 L-29 -82 L-18 -88 L-21 -103 L-7 -99 L-1 -115 L9 -102 L22 -112 L21 -97 L33 -94 L23 -80 Q14 -90 3 -88 Q-10 -86 -17 -72Z'
    return '', P('M-18 -60 C-19 -70 -16 -78 -10 -83 L-11 -58Z', c, o=0.35) + P(crest, c, INK, w) + shine('M-8 -90 Q-4 -97 2 -99', w)


def flattop(c, w):
    return '', P('M-20 -58 L-21 -100 Q4 -106 29 -99 L27 -72 Q14 -78 -10 -76 L-13 -58 Q-17 -54 -20 -58Z', c, INK, w) + shine('M-14 -80 L-14 -94', w)


def dreads(c, w):
    cords = ''.join(f'M{x} -78 Q{x-8} -62 {x-9+i*2} {y} ' for i, (x, y) in enumerate(((-14, -34), (-8, -30), (22, -36), (28, -44))))
    back = P(cords, 'none', INK, 9 + 2 * w) + P(cords, 'none', c, 9)
    return back, P(FRINGE, c, INK, w) + P('M-20 -78 Q3 -94 28 -78', 'none', INK, w * 3) + P('M-20 -78 Q3 -94 28 -78', 'none', '#FFB12E', w * 1.4)


def curls(c, w):
    top = locks(((-18, -70, 8), (-16, -82, 9), (-7, -92, 10), (8, -96, 10), (21, -89, 9), (26, -78, 7)), c, w)
    return '', P('M-16 -74 Q4 -92 24 -78 L20 -88 L0 -92Z', c) + top + shine('M-13.5 -91.5 Q-12 -95 -7 -96', w, turned='M23.5 -89.5 Q22 -93.5 17.5 -94')


def sideburns(c, w):
    return P('M-20 -54 C-28 -58 -27 -76 -16 -80 C-13 -72 -13 -62 -13 -55Z', c, INK, w * 0.9)


def crest(c, w):
    """Bald above, hair around the ears."""
    return '', sideburns(c, w) + shine('M-8 -79 Q-4 -88 5 -89', w * 1.3)


def slick(c, w):
    return P('M-14 -86 C-30 -84 -34 -62 -27 -48 Q-18 -52 -14 -60Z', c, INK, w), P(
        'M-20 -58 C-26 -82 -12 -97 5 -96 C20 -95 27 -87 26 -79 C12 -86 -3 -83 -11 -72 L-13 -58 Q-17 -54 -20 -58Z', c, INK, w
    ) + shine('M-13 -78 Q-8 -88 3 -91', w, turned='M19.5 -86.5 Q14 -90.5 5 -91')


STYLES = dict(long=long, ponytail=ponytail, bunches=bunches, bob=bob, buns=buns, crown=crown, cloud=cloud, waves=waves, parted=parted,
              quiff=quiff, mohawk=mohawk, flattop=flattop, dreads=dreads, curls=curls, crest=crest, slick=slick)


# ---------- hats ----------
def helmet(c, w):
    s = P('M-23 -70 C-25 -96 -8 -106 5 -106 C20 -106 32 -95 30 -72 Q4 -82 -23 -70Z', G(*c, a=D), INK, w)
    s += P('M0 -105 L-1 -78 M11 -105 L13 -78', 'none', INK, w * 0.7)
    s += P('M-26 -66 Q3 -84 40 -68 Q41 -61 33 -63 Q4 -74 -20 -59 Q-28 -58 -26 -66Z', G(*c), INK, w)
    return s + C(19, -86, 6.5, '#FFFBD0', INK, w * 0.8) + shine('M-16 -80 Q-14 -93 -5 -98', w * 1.2, turned='M21 -96 Q18.5 -99 15 -100.5')


def beret(c, w):
    s = P('M-22 -72 C-44 -84 -30 -108 0 -106 C26 -106 38 -92 28 -74 Q4 -84 -22 -72Z', G(*c, a=D), INK, w) + P('M0 -105 L3 -112', 'none', INK, w * 1.6)
    return s + P('M-21 -69 Q4 -82 28 -71', 'none', INK, w * 2.6) + P('M-21 -69 Q4 -82 28 -71', 'none', c[1], w * 1.1) + shine('M-26 -88 Q-20 -99 -8 -100', w * 1.1, turned='M26.5 -88 Q22.5 -97.5 11 -100')


def bowler(c, w):
    s = P('M-19 -76 C-21 -102 -6 -108 5 -108 C18 -108 29 -100 27 -76Z', G(*c, a=D), INK, w) + P('M-19 -84 Q4 -91 27 -84 L27 -75 Q4 -82 -19 -75Z', '#FFD24A', INK, w * 0.8)
    return s + P('M-33 -81 Q-29 -72 -19 -75 Q4 -82 27 -75 Q37 -72 41 -81 Q43 -65 29 -66 Q4 -73 -21 -66 Q-35 -65 -33 -81Z', G(*c), INK, w) + shine('M-12 -92 Q-10 -101 -1 -103', w * 1.1)


def turban(c, w):
    s = P('M-24 -66 C-34 -98 -6 -112 6 -110 C26 -110 40 -92 31 -68 Q18 -84 5 -86 Q-12 -84 -24 -66Z', G(*c, a=D), INK, w)
    s += P('M-26 -82 Q-2 -104 28 -96 M-27 -72 Q2 -98 33 -80 M-14 -102 Q4 -104 20 -92', 'none', INK, w * 0.7)
    return s + E(6, -90, 5, 6.5, G('#8EF0E0', '#1C9CA8', a=D), INK, w * 0.8) + shine('M-20 -92 Q-14 -102 -4 -105', w)


def veil(c, w):
    """A scarf around hair and neck."""
    return P('M-20 -64 C-27 -92 -10 -103 5 -102 C24 -101 34 -86 29 -64 C26 -80 14 -88 3 -86 C-10 -84 -14 -70 -12 -56 C-9 -42 -2 -37 6 -36 Q10 -30 2 -25 C-22 -26 -34 -42 -20 -64Z', G(*c, a=D), INK, w) + shine('M-18 -80 Q-14 -93 -4 -96', w * 1.1, turned='M25 -80 Q22 -90 11 -95.5')


def cap(c, w):
    s = P('M-22 -66 C-26 -94 -8 -102 5 -101 C21 -100 30 -90 28 -73 Q4 -80 -22 -66Z', G(*c, a=D), INK, w)
    return s + P('M8 -75 Q30 -82 46 -66 Q30 -70 12 -66Z', G(*c), INK, w) + C(4, -101, 3, c[1], INK, w * 0.7) + shine('M-15 -80 Q-12 -91 -2 -94', w * 1.1)


def kerchief(c, w):
    s = P('M-22 -68 C-24 -92 -8 -100 5 -99 C20 -98 30 -89 28 -75 Q4 -90 -22 -68Z', G(*c, a=D), INK, w) + P('M-21 -70 l-12 -7 l1 11 l-6 7 l14 -2Z', G(*c), INK, w * 0.8)
    return s + ''.join(C(x, y, 2, '#fff', o=0.9) for x, y in ((-12, -82), (-2, -91), (9, -89), (19, -86)))


def band(c, w):
    return P('M-21 -74 Q3 -92 28 -77', 'none', INK, w * 4) + P('M-21 -74 Q3 -92 28 -77', 'none', c[0], w * 2.2)


def muffs(c, w):
    arch = 'M-19 -60 C-28 -96 -8 -104 4 -104 C18 -104 30 -94 28 -80'
    return P(arch, 'none', INK, w * 3.2) + P(arch, 'none', c[1], w * 1.6) + C(-19, -56, 9.5, G(*c, a=D), INK, w) + lit(P('M-24 -58 Q-23 -62 -19 -63', 'none', '#fff', w, 0.7), -19)


def flower(c, w):
    return ''.join(g(C(0, -6.4, 5, c[0], INK, w * 0.6), -15, -80, 1, rot=a * 72) for a in range(5)) + C(-15, -80, 3.6, '#FFE45C', INK, w * 0.55)


def tiara(c, w):
    return P('M-14 -84 L-11 -97 L-3 -90 L5 -104 L13 -91 L22 -97 L24 -83 Q5 -94 -14 -84Z', G('#FFF59A', '#F59E26', a=D), INK, w * 0.9) + C(5, -94, 2.8, c[0], INK, w * 0.5)


HATS = dict(helmet=helmet, beret=beret, bowler=bowler, turban=turban, veil=veil, cap=cap, kerchief=kerchief, band=band, muffs=muffs, flower=flower, tiara=tiara)


# ---------- what grows or sits in the face ----------
def beard(c, w):
    return P('M-19 -62 C-22 -40 -12 -27 5 -27 C20 -27 29 -38 27 -55 C22 -50 18 -51 12.5 -49 C4 -52 -4 -47 -8 -52 Q-12 -55 -13 -62Z', c, INK, w) + P('M6 -43 Q12 -39 18 -43.4', 'none', '#FFD3AC', w * 0.9)


def goatee(c, w):
    return P('M4.6 -43 C3.6 -34 7 -30.6 12 -30.6 C17.4 -30.6 20.4 -35 19.4 -43.4 Q12 -38.6 4.6 -43Z', c, INK, w * 0.8) + P('M12.5 -49 Q4 -51 -1 -45 Q7 -45 12.5 -46.4 Q18 -45 24 -46 Q20 -51 12.5 -49Z', c, INK, w * 0.7)


def walrus(c, w):
    return P('M12 -50 C2 -53 -6 -46 -5 -36 C0 -40 5 -41 10 -39 Q13 -37 16 -39 C21 -41 25 -40 28 -37 C29 -46 22 -52 12 -50Z', c, INK, w * 0.85)


def whiskers(c, w):
    """A thin moustache with turned up ends."""
    d = 'M12 -48 C4 -44 -3 -45 -6 -52 M13 -48 C20 -44 26 -45 29 -51'
    return P(d, 'none', INK, w * 2.4) + P(d, 'none', c, w * 0.8)


BEARDS = dict(beard=beard, goatee=goatee, walrus=walrus, whiskers=whiskers)


def freckles(w):
    return ''.join(C(x, y, 1.2, '#C8603E', o=0.75) for x, y in ((-7, -55), (-4, -58), (-9, -59), (23, -55)))


def monocle(w):
    return C(18.6, -60, 8, '#D8F8FF', o=0.35) + C(18.6, -60, 8, 'none', INK, w * 1.5) + C(18.6, -60, 8, 'none', '#FFD24A', w * 0.7) + P('M25 -55 Q31 -42 24 -34', 'none', '#E0A02E', w * 0.7)


def goggles(w):
    s = P('M-20 -76 Q4 -90 28 -78', 'none', INK, w * 3) + P('M-20 -76 Q4 -90 28 -78', 'none', '#8A5236', w * 1.4)
    return s + ''.join(C(x, -83, 8.4, G('#FFE98A', '#D9762E', a=D), INK, w) + C(x, -83, 5, G('#BFF4FF', '#2FA4DC', a=D), INK, w * 0.6) for x in (-1, 17))


def plaster(w):
    return g(R(-7, -3, 14, 6, 3, '#FFE0B8', INK, w * 0.6) + C(-1, 0, 0.8, '#C8703E') + C(1.4, 0, 0.8, '#C8703E'), -5, -53, rot=-24)


def earring(w):
    return C(-17.5, -48, 3, '#FFD24A', INK, w * 0.55)


EXTRAS = dict(freckles=freckles, monocle=monocle, goggles=goggles, plaster=plaster, earring=earring)

TEAL, RED, GOLD, BLUE, LILAC, GREEN, ROSE = (
    ('#8EF0E0', '#1C8CA0'), ('#FF9A80', '#C22C50'), ('#FFE98A', '#E8922E'), ('#7FC8FF', '#2A62C0'), ('#D2A2FF', '#6A3CC8'), ('#C6F27A', '#3F9A4E'), ('#FFB4DC', '#C2458E'),
)

# name: skin, coat, hair and its colour, eyes, mouth, then hats with their colour, beards and extras
LOOKS = {
    # common
    'gus': ('tan', 'moss', 'crest', 'grey', 'open', 'smile', 'walrus'),
    'ravi': ('brown', 'shirt', 'parted', 'black', 'open', 'grin', 'glasses'),
    'bruno': ('pale', 'clay', 'crest', 'brown', 'open', 'smirk', 'helmet', GOLD, 'plaster'),
    'ned': ('pale', 'sand', 'parted', 'red', 'open', 'grin', 'freckles'),
    'kofi': ('deep', 'shirt', 'flattop', 'black', 'open', 'smile'),
    'lars': ('pale', 'moss', 'slick', 'blond', 'open', 'smirk', 'beard'),
    'milo': ('tan', 'clay', 'curls', 'brown', 'closed', 'grin'),
    'hank': ('tan', 'sand', 'crest', 'brown', 'open', 'smirk', 'cap', GREEN, 'goatee'),
    'nell': ('pale', 'shirt', 'bunches', 'red', 'lash', 'grin', 'freckles'),
    'ines': ('tan', 'clay', 'long', 'black', 'lash', 'smile', 'earring'),
    'yuki': ('pale', 'moss', 'bob', 'black', 'lash', 'smile'),
    'greta': ('pale', 'sand', 'crown', 'blond', 'lash', 'grin'),
    'zola': ('deep', 'shirt', 'cloud', 'black', 'lash', 'grin', 'band', GOLD),
    'leila': ('brown', 'moss', 'parted', 'black', 'lash', 'smile', 'veil', ROSE),
    'maeve': ('tan', 'clay', 'ponytail', 'brown', 'lash', 'smirk', 'plaster'),
    'dot': ('pale', 'sand', 'waves', 'grey', 'closed', 'smile', 'glasses'),
    # rare
    'taro': ('pale', 'silk', 'quiff', 'black', 'sly', 'smirk'),
    'omar': ('brown', 'cloak', 'crest', 'black', 'open', 'grin', 'turban', TEAL, 'goatee'),
    'basil': ('tan', 'wine', 'slick', 'brown', 'open', 'smile', 'beret', RED, 'whiskers'),
    'jory': ('deep', 'cloak', 'dreads', 'brown', 'open', 'grin'),
    'sven': ('pale', 'silk', 'long', 'blond', 'open', 'smile', 'beard', 'band', RED),
    'opal': ('brown', 'cloak', 'buns', 'plum', 'lash', 'grin', 'earring'),
    'hedy': ('pale', 'wine', 'waves', 'red', 'lash', 'lips', 'flower', TEAL),
    'suki': ('tan', 'silk', 'bob', 'blue', 'lash', 'grin', 'muffs', ROSE),
    'wanda': ('deep', 'wine', 'curls', 'black', 'lash', 'smile', 'kerchief', GOLD, 'earring'),
    'freya': ('pale', 'cloak', 'crown', 'red', 'lash', 'smirk', 'goggles'),
    # epic
    'duke': ('tan', 'velvet', 'crest', 'grey', 'open', 'smirk', 'bowler', LILAC, 'whiskers', 'monocle'),
    'pablo': ('brown', 'royal', 'slick', 'black', 'sly', 'smirk', 'goatee', 'earring'),
    'ziggy': ('pale', 'marine', 'mohawk', 'green', 'open', 'grin', 'earring'),
    'alfie': ('deep', 'royal', 'quiff', 'grey', 'closed', 'grin', 'beard'),
    'igor': ('pale', 'velvet', 'mohawk', 'red', 'sly', 'smirk', 'walrus'),
    'coco': ('deep', 'royal', 'cloud', 'pink', 'lash', 'lips', 'tiara', TEAL),
    'juno': ('tan', 'marine', 'long', 'blue', 'lash', 'smile', 'tiara', ROSE),
    'marta': ('brown', 'velvet', 'crown', 'grey', 'lash', 'smirk', 'monocle', 'earring'),
    'bibi': ('pale', 'royal', 'bunches', 'pink', 'closed', 'grin', 'goggles'),
    'vera': ('pale', 'marine', 'waves', 'plum', 'lash', 'lips', 'beret', GOLD, 'earring'),
}


def face(who, w, kit):
    """kit: the module people, whose head, eyes and coat everybody shares"""
    skin_name, coat, hair, colour, eyes, mouth, *extras = LOOKS[who]
    skin, hair_colour = getattr(kit, SKINS[skin_name]), G(*HAIR[colour], a=D)
    cloth, shirt, tie, kind = COATS[coat]
    hats = [(HATS[name], extras[i + 1]) for i, name in enumerate(extras) if name in HATS]
    behind, on_top = STYLES[hair](hair_colour, w)
    if any(hat in (helmet, turban, bowler, cap, veil) for hat, _ in hats):
        on_top = sideburns(hair_colour, w) if hair == 'crest' else ''
    beards = [BEARDS[name] for name in extras if name in BEARDS]
    s = behind + kit.coat(cloth, w, shirt=shirt, tie=tie, kind=kind) + kit.skull(skin, w)
    s += kit.eyes(w, eyes, None if eyes in ('lash', 'sly') else HAIR[colour][1])
    if 'glasses' in extras:
        s += kit.glasses(w)
    if beard not in beards and walrus not in beards:
        s += kit.mouth(w, mouth)
    s += kit.blush(0.4) + ''.join(draw(hair_colour, w) for draw in beards) + kit.nose(skin, w)
    s += on_top + ''.join(hat(c, w) for hat, c in hats)
    return s + ''.join(EXTRAS[name](w) for name in extras if name in EXTRAS)
