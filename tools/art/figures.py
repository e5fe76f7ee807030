"""Skeletons of the workers and managers: the rigs of rig.py in all their outfits."""
import functools, hashlib
import clothes, people, rig, shapes
from shapes import *
from outfits import OUT
from rig import at, gd

SIZE = 192  # every part's picture; its middle is the pivot
FAST = 1.4  # speed of the "_2" animations
ANIMATIONS = {'miner': 'idle wave go back mining', 'operator': 'idle load1 load2', 'hauler': 'idle go go_full load1 load2', 'manager': 'idle skill'}
FASTER = {'miner': ['mining'], 'operator': [], 'hauler': ['go', 'go_full', 'load1', 'load2'], 'manager': []}
FACE_LEFT = ('miner', 'hauler', 'manager')  # have a second set of pictures, lit for being mirrored
NO_LIGHT = ('shadow', 'lamp', 'rays', 'aura', 'spark1', 'spark2', 'spark3', 'eyes', 'arm_back', 'arm_front', 'arm_lap', 'leg_back', 'leg_front')
SLOTS = {'miner': {'common/kuang': 'ore'}, 'hauler': {'kuang': 'ore'}}
SHOWN = {  # the game itself empties the slot of a carrier without a load; who doesn't drink is said by wears()
    'hauler': ['ore'],
    'manager': ['arm_lap', 'hand_lap'],
}
# parts whose picture depends on the mine, not on the outfit
FROM_WORLD = {
    ('miner', 'ore'): 'world/ore_basket',
    ('hauler', 'ore'): 'world/ore_barrow',
    ('operator', 'chunk'): 'world/ore_chunk',
    ('hauler', 'chunk'): 'world/ore_chunk',
    ('miner', 'hit'): 'world/hit',
}


# ---------- looks ----------
CLOSED = ('nova', 'bolt')  # heads that nothing gets into: they rest a hand on the lap while others drink
WOMEN = (('miner', 'viking'), ('operator', 'king'))  # by their names; in other roles these outfits come with a beard


def worker(role, outfit):
    """What a worker wears; the outfit's hat is drawn by its own function."""
    v = rig.look(role)
    if outfit == 'default':
        return v
    suit, scarf, hat, beard, skin, cape = OUT[outfit]
    v.update(suit=suit, skin=skin, sleeve=suit[0], sleeve2=suit[1], trim=scarf or '#FFD24A', own_hat=hat, outfit=outfit)
    v.update(cape=cape or outfit in clothes.BACKS, tail=outfit in clothes.TAILS, glove=clothes.GLOVES.get(outfit, v['glove']))
    v.update(face='beard', hair=beard) if beard else v.update(face='grin')
    if (role, outfit) in WOMEN:
        v.update(face='lash', tail='braid')
    return v


def hat(v):
    locks = P('M-20 -50 C-26 -84 0 -86 8 -80 C4 -72 -6 -72 -9 -58 Q-14 -44 -20 -50Z', gd(*v['hair']), INK, OL * 0.9) if v.get('tail') == 'braid' else ''
    return at(2, -70)(lambda v: locks + v['own_hat']())(v)


def cape(v):
    if v['outfit'] in clothes.BACKS:
        return at(0, -40)(lambda v: clothes.BACKS[v['outfit']]())(v)
    s = P('M-12 -42 C-34 -30 -38 -12 -34 -2 Q-22 -8 -12 -3 Q0 -8 10 -3 Q20 -8 26 -2 C28 -18 24 -32 14 -42Z', G(*v['cape'], a=D), INK, OL)
    return at(0, -40)(lambda v: s)(v)


def clothing(role, part, v):
    """What an outfit brings in place of the plain part, or None."""
    outfit = v.get('outfit')
    if part == 'torso' and outfit in clothes.COATS:
        s = clothes.COATS[outfit](v['suit'])
        return at(0, -18)(lambda v: g(s, 0, 2, 1.2, sy=1.06) if role == 'hauler' else s)(v)
    if part in ('boot_front', 'boot_back') and outfit in clothes.BOOTS:
        return clothes.boot(outfit, part == 'boot_back')
    if part in ('pick', 'pick_back') and outfit in clothes.TOOLS:
        return clothes.TOOLS[outfit]()
    if part == 'head' and outfit in clothes.LININGS:
        return at(0, -40)(lambda v: clothes.LININGS[outfit]())(v) + rig.picture(role, part, v)
    if part == 'hair' and outfit in clothes.TAILS:
        return at(-14, -60)(lambda v: clothes.TAILS[outfit]())(v)
    return None


def manager(who):
    """Clothes as in the portrait, whose head is taken over whole."""
    worn = {}
    body(who, lambda c, w, shirt='#FFF8E8', tie='#2FA8C8', kind='tie': worn.update(suit=c, trim=tie) or '')
    v = rig.look('manager')
    v.update(worn, sleeve=worn['suit'][0], sleeve2=worn['suit'][1], who=who)
    v['chair'] = rig.OUTFITS['manager'][sum(map(ord, who)) % 3]['chair']
    v['glove'] = people.HANDS.get(who, '#FFD0A8')
    return v


def body(who, coat):
    """The portrait with another coat function: '' leaves the head alone."""
    own, people.coat = people.coat, coat
    try:
        return people.bust(who, OL)
    finally:
        people.coat = own


def manager_head(v):
    return at(0, -40)(lambda v: body(v['who'], lambda *a, **k: ''))(v)


def draw(role, part, v):
    if part == 'hat' and v.get('own_hat'):
        return hat(v)
    if part == 'cape':
        return cape(v)
    if part == 'lamp':  # faint, as many helmets stand close together
        return at(17, -87)(lambda v: glow(19, -87, 19, '#FFF3A0', 0.5))(v)
    if part == 'head' and v.get('who'):
        return manager_head(v)
    return clothing(role, part, v) or rig.picture(role, part, v)


def wears(part, v):
    if part == 'cape':
        return bool(v.get('cape'))
    if part in ('mug', 'arm_front', 'hand_front') and v['role'] == 'manager':
        return v['who'] not in CLOSED
    if part in ('arm_lap', 'hand_lap'):
        return v['who'] in CLOSED
    if part == 'lamp':
        return v['role'] == 'miner' and not v.get('own_hat') or v.get('own_hat') in (OUT['old'][2], OUT['gold'][2])
    if part == 'pompom':
        return not v.get('own_hat')
    if part == 'hair':
        return bool(v.get('tail'))
    if part in ('eyes', 'hat') and v.get('who'):
        return False
    return True


def rig_of(role):
    """The rig with a cape behind everything that moves with the torso."""
    parts = dict(rig.RIGS[role])
    if role == 'manager':
        return parts
    order = list(parts.items())
    place = [name for name, _ in order].index('arm_back')
    return dict(order[:place] + [('cape', (cape, 'torso', 0, -40))] + order[place:])


# ---------- sprites and skins ----------
@functools.lru_cache(None)
def skins(role):
    """{skin: {part: sprite}} and {sprite: (part, look)}; equal pictures are shared."""
    looks = (
        {who: manager(who) for who in people.PEOPLE if who != 'empty'}
        if role == 'manager'
        else {k: worker(role, k) for k in ['default'] + [k for k in OUT if k != 'gold']}
    )
    if role == 'manager':
        looks = {'default': looks['pip'], **looks}
    sprites, known, result = {}, {}, {}
    for skin, v in looks.items():
        result[skin] = worn = {}
        for part, entry in rig_of(role).items():
            if not entry[0]:
                continue
            if (role, part) in FROM_WORLD:
                worn[part] = FROM_WORLD[role, part]
                continue
            if not wears(part, v):
                worn[part] = ''
                continue
            shapes.reset()
            key = part, hashlib.md5((draw(role, part, v) + ''.join(shapes._defs)).encode()).digest()
            if key not in known:
                known[key] = f'worker/{role}/{part}_{skin}'
                sprites[known[key]] = part, v
            worn[part] = known[key]
    base = result['default']
    for skin, worn in result.items():
        if skin != 'default':
            result[skin] = {p: s for p, s in worn.items() if s != base[p]}
    result['default'] = {p: s for p, s in base.items() if s}
    return result, sprites


def pictures(add):
    for role in rig.RIGS:
        for path, (part, v) in skins(role)[1].items():
            drawing = lambda r=role, p=part, v=v: g(draw(r, p, v), SIZE / 2, SIZE / 2)
            add(path, SIZE, SIZE, drawing)
            if role in FACE_LEFT and part not in NO_LIGHT:
                add(path + '_l', SIZE, SIZE, lambda d=drawing: mirrored_light(d))


# ---------- export ----------
def keys(track):
    result = []
    for time, rot, x, y, scale, ease in track:
        sx, sy = scale if isinstance(scale, (list, tuple)) else (scale, scale)
        result.append([time, rot, x, y, sx, sy, 1, ease])
    return result


def sway(source):
    """What hangs on the back swings after the steps and strokes."""
    time, way = source['time'], (3, -5) if source['time'] > 1 else (6, -7)
    return rig.osc(time, (way[0],), (way[1],), 2 if 'boot_front' in source['tracks'] and source['time'] < 0.65 else 1, 0.16 * time)


def animation(role, name, speed=1):
    source = rig.ANIMS[role][name]
    if role != 'manager':
        source = {**source, 'tracks': {**source['tracks'], 'cape': sway(source)}}
    shown = list(source.get('show', [])) + SHOWN.get(role, [])

    def time(t):
        return round(t / speed, 4)

    return {
        'duration': time(source['time']),
        'hide': [p for p in rig.RIGS[role] if p in rig.OPTIONAL and p not in shown],
        'hold': source.get('hold', {}),
        'keys': {part: [[time(k[0])] + k[1:] for k in keys(track)] for part, track in source['tracks'].items()},
        'events': [{'time': time(t), 'name': n} for n, t in source.get('events', {}).items()],
    }


def skeleton(role):
    parts, rigged = [], rig_of(role)
    for name, entry in rigged.items():
        _, parent, x, y, rot, scale = rig.full(entry)
        px, py = rigged[parent][2:4] if parent else (0, 0)
        part = {'name': name, 'parent': parent or '', 'x': x - px, 'y': y - py, 'rot': rot, 'scale': scale}
        if name in rig.AIM:
            part['aim'] = list(rig.AIM[name])
        parts.append(part)
    animations = {name: animation(role, name) for name in ANIMATIONS[role].split()}
    animations.update({name + '_2': animation(role, name, FAST) for name in FASTER[role]})
    return {'name': role, 'parts': parts, 'slots': SLOTS.get(role, {}), 'skins': skins(role)[0], 'animations': animations}


def skeletons():
    return {role: skeleton(role) for role in rig.RIGS}
