"""Pictures that the code names itself, by package and name."""
import art_common as common, art_icons as icons, people
from shapes import *
from widgets import *

RED_LINE = 'M-30 30 L30 -30'


def off(draw):
    return muted(draw, '#2B1846', '#C9C0E4', 0.8) + P(RED_LINE, 'none', INK, 17) + P(RED_LINE, 'none', '#F0505A', 8.5)


def sign(kind, k=1.9):
    return g(common.sign(kind), 0, 0, k)


def upgrade_rows():
    """The lines of the level-up window."""
    area = lambda kind: area_icon(0, 0, 38, kind)
    rows = {
        'totalLoad': lambda: coin(0, -2, 36),
        'totalTraffic': lambda: coin(0, -2, 36),
        'miner': lambda: area('miner'),
        'transporter': hauler_head,
        'moveSpeed': lambda: skill_icon(0, 0, 34, 'walk'),
        'miningSpeed': lambda: skill_icon(0, 0, 36, 'dig'),
        'power': lambda: skill_icon(0, 0, 36, 'load'),
        'loading': lambda: skill_icon(0, 0, 36, 'load'),
        'loadPerTransporter': lambda: skill_icon(0, 0, 36, 'load'),
        'loadSpeed': icons.bolt_sign,
    }
    names = {
        'miner': 'totalLoad miner moveSpeed miningSpeed power',
        'linker': 'totalLoad loading moveSpeed loadSpeed',
        'depot': 'totalTraffic transporter loadPerTransporter loading moveSpeed',
    }
    for station, lines in names.items():
        for line in lines.split():
            draw = rows[line]
            if station == 'depot' and line == 'loading':
                draw = icons.bolt_sign
            if station == 'linker' and line == 'moveSpeed':
                draw = lambda: g(area('elevator'), -6, -3, 0.94) + skill_icon(24, 18, 18, 'speed')
            yield f'50_resicon/{station}_{line}', draw


def hauler_head():
    import art_role

    return g(art_role.figure('hauler', 'default', art_role.ARMS), -3, 77, 1.15)


def pictures(add):
    def icon(path, draw, size=100):
        add.icon(path, size, draw)

    face = lambda who: lambda: g(people.bust(who, 3.2), -2, 66, 0.98)
    for path, draw in {
        '01_common/icon_time_3': lambda: clock(0, 0, 38),
        '01_common/icon_video': lambda: film(0, 0, 42),
        '01_common/head_empty': face('empty'),
        '01_common/icon_no_person': face('empty'),
        '01_common/icon_miner': lambda: area_icon(0, 0, 40, 'miner'),
        '01_common/icon_elevator': lambda: area_icon(0, 0, 40, 'elevator'),
        '01_common/icon_warehouse': lambda: area_icon(0, 0, 40, 'warehouse'),
        '01_common/icon_setting_nusic': lambda: sign('music'),
        '01_common/icon_setting_sound': lambda: sign('sound'),
        '14_setting/icon_music_mute': lambda: off(sign('music')),
        '14_setting/icon_sound_mute': lambda: off(sign('sound')),
        '14_setting/icon_push_open': lambda: sign('bell'),
        '14_setting/icon_push_close': lambda: off(sign('bell')),
        '14_setting/icon_set_tips': lambda: g(common.clipboard(), 0, 0, 1.16),
        '15_map/icon_barrier_1': lambda: icons.clocked(icons.wall(), 0.94),
        '15_map/icon_barrier_3': lambda: g(icons.wall(), -4, -4, 0.94) + icons.up(24, 20, 1.05),
        '15_map/icon_barrier_barrier': lambda: g(icons.wall(), -4, -4, 0.94) + common.outfits.tick(24, 21, 16),
        '15_map/Event_Mine': lambda: g(icons.event_things.comet(), 0, 0, 1.15),
        '15_map/Research': lambda: g(common.flask(), 0, 2, 1.2),
        '11_mainland/icon_star_promote': lambda: star(0, 3, 40),
        '11_mainland/icon_star_promote_big': lambda: star(0, 3, 40),
        '07_collection/icon_collection_land': icons.planets,
        '50_resicon/icon_cash_offline_1': lambda: g(cash(0, 0, 33), -5, -3) + skill_icon(23, 20, 17, 'idle'),
        '50_resicon/icon_cash_income': lambda: g(coin(0, 0, 33), -5, -3) + icons.up(),
        '50_resicon/icon_cash_0': lambda: gem(0, -2, 41),
        '50_resicon/icon_cash_30001': lambda: cut(0, 0, 41, 'green'),
        '50_resicon/icon_cash_30002': lambda: cut(0, 0, 41, 'blue'),
        '50_resicon/icon_cash_30003': lambda: cut(0, 0, 41, 'red'),
    }.items():
        icon(path, draw)
    for n in (2, 4, 5, 10, 20, 50, 100, 500, 1000):
        icon(f'50_resicon/icon_boost_{n}x' + ('2' if n == 2 else ''), lambda n=n: boost(0, 3 if n < 50 else 7, 42 if n < 50 else 38, n, label=False))
    for path, draw in upgrade_rows():
        icon(path, draw)
    add('53_role/role_3', 220, 220, lambda: g(people.bust('pip', 1.3), 106, 220 + 18 * 2.27, 2.27), scale=1)
