"""Colours of the five worlds and the strokes that all their pieces share."""
from props import *
from shapes import *

W = {
    'gold': dict(
        name='Honey Hollow',
        sky=('#1E8FC4', '#4CC7D3', '#B9EBCB', '#FFE7A4'),
        turf=('#FFEC7A', '#F5B02E', '#D9762E'),
        soil=('#B5583E', '#93404A', '#6B2E50'),
        band=('#6B2E50', '#3F2C6A'),
        peb=('#D98062', '#7E3450'),
        cave=('#6E3350', '#A8524C', '#EE9E58'),
        lip=('#F5B868', '#C86E4A', '#FFF0B8'),
        rock=('#F2A066', '#BC5C52', '#6B2E50'),
        ore=('#FFF8A8', '#FFCB2E', '#F08A14', '#A84812'),
        lamp='#FFE27A',
        wood=('#F0A860', '#A85240', '#FFE0A0'),
    ),
    'ice': dict(
        name='Frostbell Deep',
        sky=('#232F94', '#3E6FD2', '#86C6F2', '#E2F6FF'),
        turf=('#FFFFFF', '#D2EEFF', '#8CC8F4'),
        soil=('#5A86C8', '#4560B0', '#34418E'),
        band=('#34418E', '#2C2470'),
        peb=('#86B4E4', '#2E3A88'),
        cave=('#2C3A8C', '#4A6CBC', '#9AD4EE'),
        lip=('#F4FCFF', '#8CC0EC', '#FFFFFF'),
        rock=('#D6F2FC', '#86B4E4', '#4A5AA8'),
        ore=('#F2FFFF', '#7FF0F0', '#22B4D8', '#14609E'),
        lamp='#FFE9A8',
        wood=('#8E9CE0', '#4A4AA0', '#DCE6FF'),
    ),
    'fire': dict(
        name='Cinder Hearth',
        sky=('#431650', '#A02E5A', '#EE6A4A', '#FFC062'),
        turf=('#8A4A62', '#5A2C50', '#3C1E40'),
        soil=('#7A2C48', '#561F42', '#3A1838'),
        band=('#3A1838', '#241038'),
        peb=('#A04A54', '#2C1436'),
        cave=('#34163C', '#6E2844', '#D8583E'),
        lip=('#9A5468', '#542A4C', '#FFB07A'),
        rock=('#8E5068', '#5A3054', '#2E1638'),
        ore=('#FFF3A0', '#FF9A3A', '#F0442E', '#8E1838'),
        lamp='#FF9A4A',
        wood=('#8A7AA8', '#473868', '#CFC0E8'),
    ),
    'dawn': dict(
        name='Petal Rise',
        sky=('#6E7BE0', '#C79AE0', '#FBB4C0', '#FFE9C4'),
        turf=('#C4F08A', '#6FCB82', '#3C9A86'),
        soil=('#B06A82', '#8C5080', '#653C78'),
        band=('#653C78', '#3C3A80'),
        peb=('#D692A0', '#6A3C74'),
        cave=('#6A3C7C', '#AC6490', '#F6B2A2'),
        lip=('#C8F094', '#55B488', '#F2FFD0'),
        rock=('#F9C4C4', '#CE86A4', '#6E3C7E'),
        ore=('#FFEAF6', '#FF94C8', '#E0489A', '#8A2070'),
        lamp='#FFD0A0',
        wood=('#D99A7A', '#8A4A5E', '#FFE0C4'),
    ),
    'dusk': dict(
        name='Lantern Hush',
        sky=('#171048', '#3E2A8E', '#8A52B4', '#F08AB0'),
        turf=('#5FE0D0', '#2C9CB4', '#20608E'),
        soil=('#54408E', '#3E2E78', '#2A2060'),
        band=('#2A2060', '#16304E'),
        peb=('#7A62B8', '#1E164A'),
        cave=('#241A58', '#4A3488', '#9A68C4'),
        lip=('#6CE6D2', '#256E9A', '#D0FFF4'),
        rock=('#9A82D8', '#5A469C', '#2C1E60'),
        ore=('#F4E8FF', '#C08AFF', '#8444E0', '#46209A'),
        lamp='#8EF6E0',
        wood=('#7C8AC8', '#3C3C82', '#C8D4FF'),
    ),
}
TEAL = ('#8EF0E0', '#1C9CA8')


def S(d, f, w=4):
    return P(d, f, INK, w)


def hl(d, w=4, o=0.8, c='#fff'):
    return P(d, 'none', c, w, o)


def poly(*p):
    return 'M' + ' L'.join(f'{a:.1f} {b:.1f}' for a, b in p) + 'Z'


def rng(k):
    return random.Random(k)


def pocket(rx, ry, seed, rim, dark=('#2A1240', '#4A2458')):
    """dug-out hollow that surprises lie in"""
    return S(blob(0, 0, rx, ry, seed, v=0.07), G(*dark), 4) + hl(
        f'M{-rx*.72:.0f} {ry*.62:.0f} Q0 {ry*1.12:.0f} {rx*.72:.0f} {ry*.6:.0f}', 3.5, 0.6, rim
    )
