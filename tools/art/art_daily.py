"""What each day brings: the reward calendar, the chain of missions and chance meetings."""
from shapes import *
from widgets import *
import outfits, people


def flame():
    return (
        P('M1 -21 C20 -7 20 18 0 20 C-19 19 -20 1 -9 -7 Q-5 -1 -3 -6 Q-6 -15 1 -21Z', G('#FFE04A', '#FF5A3A'), INK, 3.4)
        + P('M1 0 C9 6 8 16 0 16.5 C-8 16 -8 7 1 0Z', '#FFF3A0')
    )


def today():
    return R(4, 7, 92, 92, 24, INK, o=0.3) + R(4, 4, 92, 92, 24, G('#FFF59A', '#FFB21E'), INK, 5) + R(9, 9, 82, 82, 19, 'none', '#fff', 3, 0.8)


def checklist():
    s = R(-30, -34, 60, 74, 10, G('#FFFFFF', '#FFE9C6', a=D), INK, 4.2) + R(-15, -43, 30, 18, 7, G('#8EF0E0', '#1C9CA8'), INK, 4)
    for y in (-12, 8, 28):
        s += P(f'M-20 {y} l5 5 l8 -10', 'none', '#3FBF3C', 5) + P(f'M2 {y} H19', 'none', '#C9A68E', 5)
    return s


def tube(width, colour, up=0):
    """The missions button's gauge leans along its right edge; code lets a light climb the same line."""
    return P(f'M15 {81-up} L28 {13-up}', 'none', colour, width)


def gauge():
    return tube(20, INK) + tube(13, '#3A3F9E') + P('M12 78 L24 15', 'none', '#fff', 2, 0.3)


def gauge_fill():
    return tube(12.5, '#2F9E3A', 4.5) + tube(9.5, '#A4EE5A', 4.5) + P('M12.5 74 L24.5 11', 'none', '#F2FFC8', 2.5, 0.9)


def cave():
    """Where the mine's visitors appear."""
    q = random.Random(7)
    s = R(4, 4, 576, 372, 30, G('#3A2060', '#7A3E78', '#C8745E'), INK, 5)
    for x, top, w in ((106, 150, 116), (200, 110, 90), (300, 130, 130), (420, 96, 100), (482, 150, 110)):
        s += P(f'M{x-w*0.8} 330 Q{x-w*0.5} {top} {x} {top} Q{x+w*0.5} {top} {x+w*0.8} 330Z', '#5E3470', o=0.55)
    for x, h in ((70, 54), (118, 34), (250, 28), (392, 40), (470, 62), (520, 36)):
        s += P(f'M{x-20} 7 L{x} {7+h} L{x+20} 7Z', '#2E1850', o=0.9)
    s += clipped(R(6.5, 6.5, 571, 367, 27.5), glow(52, 74, 150, '#FFC45A', 0.6) + glow(532, 74, 150, '#FFC45A', 0.6))
    for x in (52, 532):  # above the tunnels, and beside what a visitor says
        s += P(f'M{x} 8 V54', 'none', INK, 5)
        s += R(x - 14, 52, 28, 38, 10, G('#FFFFE0', '#FFC93A'), INK, 4) + R(x - 17, 48, 34, 9, 4, '#8EF0E0', INK, 3.4) + R(x - 16, 86, 32, 8, 4, '#8EF0E0', INK, 3.4)
    return s + R(9.5, 9.5, 565, 361, 25, 'none', '#B5A8FF', 3, 0.5)


def ledge():
    """Lies in front of the visitors."""
    q = random.Random(9)
    s = P('M6.5 26 Q150 4 292 20 T577.5 14 V54 Q577.5 81.5 550 81.5 H34 Q6.5 81.5 6.5 54Z', G('#F2A066', '#9A4A56'), INK, 5)
    s += P('M12 29 Q150 9 292 25 T572 20', 'none', '#FFD9A0', 4, 0.8)
    for i in range(9):
        s += E(40 + i * 62 + q.uniform(-14, 14), q.uniform(44, 66), q.uniform(5, 12), 5, '#7A3850', o=0.45)
    return s


def crew():
    """A director, his camera, and a film that the whole mine must see."""
    camera = (
        P('M0 30 L-34 112 M0 30 L34 112 M0 30 V112', 'none', INK, 15)
        + P('M0 30 L-34 112 M0 30 L34 112 M0 30 V112', 'none', '#B9AEDD', 6)
        + C(-26, -48, 25, G('#8271E6', '#4A38A6'), INK, 5) + C(-26, -48, 8, '#FFE45C', INK, 3.4)
        + C(24, -52, 21, G('#8271E6', '#4A38A6'), INK, 5) + C(24, -52, 7, '#FFE45C', INK, 3.4)
        + P('M-50 -14 L-84 -30 V30 L-50 14Z', G('#8EF0E0', '#1C9CA8'), INK, 5)
        + R(-52, -28, 100, 62, 14, G('#FF9A80', '#E8304C', a=D), INK, 5.4)
        + P('M-40 -18 H16', 'none', '#fff', 5, 0.6) + C(24, 4, 9, '#FFE45C', INK, 3.6)
    )
    return g(people.bust('wim', 1.4), 168, 326, 2.75) + g(camera, 366, 152, 1.12)


def pictures(add):
    add.icon('signin/flame', 48, flame)
    add('signin/streak', 70, 60, lambda: R(3, 3, 64, 50, 25, G('#FFE9A8', '#FFCB6A'), '#D99A48', 3), [30, 0, 30, 0])
    add('signin/today', 100, 104, today, [36, 36, 36, 40])
    add('signin/big_day', 72, 72, lambda: outfits.plate(3, 3, 66, 64, 22, ('#FFF9E0', '#FFDFA0')), [28, 28, 28, 30])
    add('mission/strip', 76, 72, lambda: R(3, 3, 70, 66, 30, G('#E9DCF8', '#CDBBEA'), '#A98CD0', 3), [34, 34, 34, 34])
    for state, colour in {'ahead': '#9486C4', 'done': '#5FCB45'}.items():
        add(f'mission/link_{state}', 24, 20, lambda c=colour: R(-4, 1, 32, 17, 0, INK) + R(-4, 5, 32, 9, 0, c), [4, 0, 4, 0])
    add('mission/checklist', 100, 100, lambda: g(checklist(), 50, 52))
    add.icon('mission/all_done', 200, lambda: g(outfits.fine(checklist(), 0.6), 0, 4, 2))
    add('mission/gauge', 44, 96, gauge)
    add('mission/gauge_fill', 44, 85, gauge_fill)
    add('meetings/cave', 584, 380, cave)
    add('meetings/ledge', 584, 86, ledge)
    add('meetings/crew', 480, 300, crew)
