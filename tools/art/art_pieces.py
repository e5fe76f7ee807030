"""Pieces that belong to single screens: museum, missions, skills of managers."""
from shapes import *
from widgets import *
import art_common as common


def stand():
    s = (
        E(100, 114, 96, 12, INK, o=0.35)
        + P('M26 14 H174 L186 108 H14Z', G('#8E7CE8', '#4A38A6', '#33226F', a=D), INK, 5)
        + R(10, 3, 180, 22, 9, G('#FFE98A', '#F0A030'), INK, 4.6)
    )
    return s + P('M24 10 H100', 'none', '#FFFDE0', 3.6, 0.8)


def stage(quality):
    """Where an outfit is shown: light from behind, a floor below."""
    light, base, dark = QUALITY.get(quality, ('#8E86B4', '#6E6498', '#40366C'))
    s = R(3, 3, 200, 206, 20, G(base, dark), INK, 4)
    if quality != 'locked':
        for x in (-62, -6, 50):
            s += P(f'M{100+x*.06:.0f} 142 L{92+x*1.25:.0f} 6 H{128+x*1.25:.0f} L{106+x*.06:.0f} 142Z', '#fff', o=0.1)
        s += glow(103, 120, 92, light, 0.7)
    return s + E(103, 192, 74, 11, INK, o=0.28) + P('M14 34 V24 Q14 14 24 14 H90', 'none', '#fff', 3.4, 0.5)


def mission(state):
    c = {'done': ('#C6FF7A', '#3FBF3C'), 'now': ('#FFF59A', '#FFAA1E'), 'ahead': ('#6A58C8', '#41308E')}[state]
    return C(34, 38, 30, INK, o=0.3) + C(34, 34, 30, G(*c), INK, 4.4) + C(34, 34, 23, 'none', '#fff', 3, 0.6 if state != 'ahead' else 0.25)


def ring(colour, w=8):
    return C(50, 50, 42, 'none', colour, w)


def pictures(add):
    for quality in (*QUALITY, 'locked'):
        add(f'skins/stage_{quality}', 206, 212, lambda q=quality: stage(q))
    add('collage/stand', 200, 128, stand)
    for state in ('done', 'now', 'ahead'):
        add(f'mission/node_{state}', 68, 72, lambda s=state: mission(s))
    # a manager's skill: dark disc, rings for its state (fill them clockwise), light while it is ready
    add('skill/disc', 100, 104, lambda: C(50, 55, 46, INK, o=0.3) + C(50, 50, 46, '#33226F', INK, 4) + C(50, 50, 42, 'none', '#5A48AE', 8))
    for name, colour in {'ready': '#FFE45C', 'active': '#A4F25A', 'cooling': '#FFB83A', 'away': '#8E82B8'}.items():
        add(f'skill/ring_{name}', 100, 100, lambda c=colour: ring(c))
    for kind, colour in {**SKILLC, 'off': 'grey'}.items():
        add(
            f'skill/face_{kind}', 76, 76, lambda c=colour: C(38, 38, 34, G(*BT[c][:2]), INK, 3.4) + P('M16 26 Q24 12 40 11', 'none', '#fff', 3.6, 0.6)
        )
    add('common/dot_on', 26, 26, lambda: C(13, 13, 10, '#FFD24A', INK, 3))
    add('common/dot_off', 26, 26, lambda: C(13, 13, 8, '#8E7CE0', INK, 3))
    for i, colour in enumerate(('#8EF0E0', '#FF7A6A', '#FFE45C', '#C6FF7A', '#D2A2FF')):
        add.icon(
            f'common/confetti_{i+1}',
            28,
            lambda c=colour, i=i: R(-8, -5, 16, 10, 3, c, INK, 2.6)
            if i % 2
            else P('M-10 6 Q-4 -10 2 0 T12 -6', 'none', INK, 8.5) + P('M-10 6 Q-4 -10 2 0 T12 -6', 'none', c, 4),
        )
    add('common/wheel_of_light', 620, 620, lambda: g(rays(0, 0, 310, '#FFF3B0', 0.75, 12) + glow(0, 0, 220, '#FFF3B0', 0.6), 310, 310), scale=0.5)
