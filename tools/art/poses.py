"""Plays the exported skeletons for a look at them, by the rules of README.md:
python3 tools/art/poses.py NAME FILE.svg [SKIN]   eight moments of each animation"""
import math, sys
import build, shapes
from rig import EASE, mul, trs
from shapes import *

CELL = 220


def sample(keys, t, duration):
    if not keys:
        return 0, 0, 0, 1, 1, 1
    i = max((j for j, key in enumerate(keys) if key[0] <= t), default=-1)
    a, b = keys[i], keys[(i + 1) % len(keys)]
    u = EASE[a[7]]((t - a[0]) % duration / ((b[0] - a[0]) % duration or duration))
    return [p + (q - p) * u for p, q in zip(a[1:7], b[1:7])]


def places(skeleton, name, t):
    """{part: (matrix, alpha)}"""
    animation = skeleton['animations'][name]
    parts = {p['name']: p for p in skeleton['parts']}
    done = {'': ((1, 0, 0, 1, 0, 0), 1)}

    def place(part):
        if part in done:
            return done[part][0]
        p = parts[part]
        parent, x, y = animation['hold'].get(part) or (p['parent'], p['x'], p['y'])
        m = place(parent)
        if 'aim' in p:
            target, ax, ay, length = p['aim']
            a, b = mul(m, (1, 0, 0, 1, x, y)), mul(place(target), (1, 0, 0, 1, ax, ay))
            dx, dy = b[4] - a[4], b[5] - a[5]
            done[part] = trs(a[4], a[5], math.degrees(math.atan2(-dx, dy)), 1, math.hypot(dx, dy) / length), 1
        else:
            rot, dx, dy, sx, sy, alpha = sample(animation['keys'].get(part), t, animation['duration'])
            done[part] = mul(m, trs(x + dx, y + dy, p['rot'] + rot, p['scale'] * sx, p['scale'] * sy)), alpha
        return done[part][0]

    for part in parts:
        place(part)
    return done


def figure(pictures, skeleton, animation, t, skin='default', world='gold'):
    worn = {**skeleton['skins']['default'], **skeleton['skins'].get(skin, {})}
    placed = places(skeleton, animation, t)
    s = ''
    for part in (p['name'] for p in skeleton['parts']):
        sprite = worn.get(part, '').replace('world/', world + '/')
        m, alpha = placed[part]
        if not sprite or part in skeleton['animations'][animation]['hide'] or abs(m[0] * m[3] - m[1] * m[2]) < 1e-4:
            continue
        picture = pictures[sprite]
        matrix = ' '.join(f'{n:.3f}' for n in m)
        s += f'<g transform="matrix({matrix})" opacity="{alpha:.3f}">{g(picture.draw(), -picture.width / 2, -picture.height / 2)}</g>'
    return s


def sheet(name, skin):
    skeleton = build.all_skeletons()[name]
    used = {sprite for worn in skeleton['skins'].values() for sprite in worn.values()}
    pictures = {p.path: p for package in build.PACKAGES for p in build.collect(package).values() if p.path in used or p.path.startswith('gold/')}
    shapes.reset()
    s = ''
    for row, (animation, content) in enumerate(skeleton['animations'].items()):
        s += R(0, row * CELL, 8 * CELL, CELL, 0, '#6A4A88' if row % 2 else '#7E5A9A') + T(8, row * CELL + 24, f'{animation}  {content["duration"]:g} s', 20, a='start')
        for i in range(8):
            s += g(figure(pictures, skeleton, animation, content['duration'] * i / 8, skin), (i + 0.5) * CELL, (row + 0.8) * CELL, 1.3)
    return svg(s, 8 * CELL, len(skeleton['animations']) * CELL)


if __name__ == '__main__':
    if len(sys.argv) < 3:
        sys.exit(__doc__)
    open(sys.argv[2], 'w').write(sheet(sys.argv[1], sys.argv[3] if len(sys.argv) > 3 else 'default'))
