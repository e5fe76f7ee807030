"""Portraits: role/head_<who>, role/static_<who>, role/big_<who> for managers and for the workers in every outfit."""
import figures, people, rig
from outfits import OUT, fine
from shapes import *

HEAD, STATIC, BIG = 112, 220, 400
WORKERS = [(role, outfit) for role in ('miner', 'operator', 'hauler') for outfit in ['default'] + [k for k in OUT if k != 'gold']]
LIFT = {'wick': 21, 'prism': 15, 'ringo': 3, 'chime': 4, 'amber': 10, 'moss': 14, 'luma': 5, 'pepper': 5}  # tall heads are drawn smaller
TALL = {'wizard': 6, 'bot': 4, 'chef': 1}  # and so are tall hats
WIDE = ('cowboy', 'viking', 'knight', 'dino')  # and, where only the head is seen, wide ones


def bust(who, size):
    """Chest and head; the chest ends at the lower edge."""
    k = size / (97 + LIFT.get(who, 0))
    return g(people.bust(who, max(1.3, 2.5 / k) if size > HEAD else 3), size / 2 - 2 * k, size + 18 * k, k)


TOOLS = ('shadow', 'pick_back', 'basket', 'lamp')
ARMS = ('arm_back', 'hand_back', 'arm_front', 'hand_front')


def figure(role, outfit, without=()):
    """A worker at ease, as the miner stands, with empty hands; feet at 0,0."""
    v = figures.worker(role, outfit)
    places = dict(rig.pose('miner', 'idle', 0))
    places['hand_back'] = rig.mul((1, 0, 0, 1, 7, -2), places['hand_back'])  # else no more than its edge shows
    s = ''
    for part, matrix in places.items():
        if part in TOOLS or part in without or not figures.wears(part, v):
            continue
        s += '<g transform="matrix(%s)">%s</g>' % (' '.join(f'{n:.3f}' for n in matrix), figures.draw(role, part, v))
    if v.get('cape'):
        s = '<g transform="matrix(%s)">%s</g>' % (' '.join(f'{n:.3f}' for n in rig.mul(places['torso'], (1, 0, 0, 1, 0, -22))), figures.cape(v)) + s
    if role == 'hauler' and outfit == 'default':
        s += g(figures.draw('hauler', 'pompom', v), 3, -94)
    return s


def worker(role, outfit, size):
    if size == HEAD:
        x, y, k = (53, 145, 1.04) if outfit in WIDE else (50, 148, 1.12)
        return g(figure(role, outfit, ARMS), x, y, k)
    k = size / (132 + TALL.get(outfit, 0))
    return E(size / 2, size - 9 * k, 34 * k, 6 * k, INK, o=0.28) + g(
        fine(figure(role, outfit), max(0.5, 1.5 / k)), size / 2 - 3 * k, size - 10 * k, k
    )


def everybody():
    for who in people.PEOPLE:
        yield who, lambda size, w=who: bust(w, size)
    for role, outfit in WORKERS:
        yield f'{role}_{outfit}', lambda size, r=role, o=outfit: worker(r, o, size)


def for_hire(name):
    """These managers are only shown as small heads."""
    return name in people.PEOPLE and name not in people.SUPER and name != 'empty'


def pictures(add, which):
    for name, draw in everybody():
        if which == 'small':
            add(f'role/head_{name}', HEAD, HEAD, lambda d=draw: d(HEAD))
            if not for_hire(name):
                add(f'role/static_{name}', STATIC, STATIC, lambda d=draw: d(STATIC), scale=1)
        elif not for_hire(name):
            add(f'role/big_{name}', BIG, BIG, lambda d=draw: d(BIG), scale=1 if name in people.SUPER else 0.75)
