"""Grounds of the boosts' window, and the glow behind what runs."""
import screen_effects
from shapes import *


def shelf():
    return R(2, 8, 76, 74, 26, INK, o=0.25) + R(2, 2, 76, 76, 26, G('#33226F', '#5A42B4'), INK, 4.5)


def rim():
    """The shelf's outline alone, over the light that shines in it."""
    return R(2, 2, 76, 76, 26, 'none', INK, 4.5)


def film():
    s = R(2, 8, 76, 74, 26, INK, o=0.25) + R(2, 2, 76, 76, 26, G('#FFF59A', '#FFB62E'), INK, 4.5)
    return s + R(7, 7, 66, 66, 22, 'none', '#fff', 3, 0.8)


def card():
    """One thing in the bag."""
    s = R(3, 8, 74, 74, 24, INK, o=0.25) + R(2, 2, 74, 74, 24, G('#FFFFFF', '#FFEBC4'), INK, 4)
    return s + R(6.5, 6.5, 65, 65, 20, 'none', '#fff', 3, 0.9)


def window():
    return R(0, 0, 60, 60, 16, G('#A99CFA', '#6A56C8'))


def kind(on):
    """One kind of boost, running or not."""
    s = R(2, 2, 68, 68, 20, G('#FFE96A', '#FFAE2E') if on else G('#5A48AE', '#3A2A86'), INK, 4)
    return s + R(6, 6, 60, 60, 16, 'none', '#FFF9C8' if on else '#A79AF5', 2.5, 0.8 if on else 0.35)


def pictures(add):
    add('strengthen/shelf', 80, 86, shelf, [34, 34, 34, 40])
    add('strengthen/shelf_rim', 80, 86, rim, [34, 34, 34, 40])
    add('strengthen/film', 80, 86, film, [34, 34, 34, 40])
    add('strengthen/card', 80, 86, card, [32, 32, 32, 38])
    add('strengthen/window', 60, 60, window, [20, 20, 20, 20])
    add('strengthen/kind_on', 72, 72, lambda: kind(True), [28, 28, 28, 28])
    add('strengthen/kind_off', 72, 72, lambda: kind(False), [28, 28, 28, 28])
    screen_effects.pictures(add, 'strengthen')
