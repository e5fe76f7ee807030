"""Pieces of the five worlds: houses."""
from world_base import *
from world_ore import *
from world_sky import *
from world_plants import *
from world_ground import *


# ---------- houses: ground at 0, at most 212 high, so that the level buttons float above the ridge; their outlines meet the ground's
# shared by all: door, dock, wheel, medallion and their places; a world adds walls, roof and dressing
def wheel(x, y, r=24):
    s = C(x, y, r, G(*TEAL, a=D), INK, 4.5) + C(x, y, r * 0.62, '#3A2270', INK, 3)
    for a in range(12, 180, 45):
        k = math.radians(a)
        s += L([(x - r * 0.6 * math.cos(k), y - r * 0.6 * math.sin(k)), (x + r * 0.6 * math.cos(k), y + r * 0.6 * math.sin(k))], '#8EF0E0', 3.4)
    return (
        s
        + C(x, y, r * 0.22, '#FFD24A', INK, 2.6)
        + hl(f'M{x-r*.78:.1f} {y-r*.2:.1f} Q{x-r*.62:.1f} {y-r*.74:.1f} {x-r*.12:.1f} {y-r*.82:.1f}', 3.6, 0.85)
    )


def medal(t, x, y, r=25):
    return (
        C(x, y + 3, r, '#8E3F52', INK, 4)
        + C(x, y, r, G('#FFF3B0', '#F5A02E', a=D), INK, 4)
        + C(x, y, r * 0.74, G('#5A3AA8', '#33226F', a=D), INK, 2.6)
        + nug(x, y, r * 0.5, 4, W[t]['ore'], 2.4)
        + hl(f'M{x-r*.84:.1f} {y-r*.2:.1f} Q{x-r*.7:.1f} {y-r*.72:.1f} {x-r*.2:.1f} {y-r*.84:.1f}', 3, 0.9)
    )


def fit(f):
    return lambda: g(f(), 4.7, 0, 0.95)  # overhanging roofs stay inside the 188 px column


def etower(wall, step, lamp, lines=''):
    """elevator house up to the eaves (y=-146): wall, doorway for the manager, step 20 high"""
    s = S('M20 -14 L26 -152 H162 L168 -14Z', G(*wall, a=D), 5) + lines + hl('M31 -30 L36 -140', 5, 0.25)
    s += (
        S('M44 -18 V-84 Q44 -116 94 -116 Q144 -116 144 -84 V-18Z', G('#25134A', '#4A2560'), 4.5)
        + glow(94, -66, 58, lamp, 0.6)
        + P('M94 -112 V-18', 'none', INK, 6)
        + P('M94 -112 V-18', 'none', '#D9D3EE', 2.2)
    )
    return s + S('M6 2 V-14 Q6 -20 12 -20 H176 Q182 -20 182 -14 V2Z', G(*step), 4.5) + hl('M14 -14 H120', 3.4, 0.6)


def warehouse_heap(piece):
    """what carriers have brought to the gate"""
    places = ((100, -46, 12), (82, -30, 13), (114, -31, 14), (60, -12, 13), (86, -12, 14), (113, -12, 14), (140, -11, 12))
    return ''.join(piece(a, b, r, int(a)) for a, b, r in places)


def whall(wall, step, lamp, lines=''):
    """warehouse up to the eaves (y=-138): gate for the carriers, dock 20 high with the manager's bay"""
    s = S('M16 1.5 V-146 H282 V1.5Z', G(*wall, a=D), 5) + lines + hl('M24 -12 V-132', 5, 0.3)
    s += S('M36 1.5 V-70 Q36 -104 100 -104 Q164 -104 164 -70 V1.5Z', G('#25134A', '#4E2862'), 4.5) + glow(100, -50, 52, lamp, 0.55)
    s += S('M188 -18 V-96 Q188 -112 204 -112 H256 Q272 -112 272 -96 V-18Z', G('#33205E', '#5E3A78'), 4.5) + glow(230, -84, 50, lamp, 0.6)
    return s + S('M172 1.5 V-14 Q172 -20 178 -20 H311 Q317 -20 317 -14 V1.5Z', G(*step), 4.5) + hl('M182 -14 H268', 3.4, 0.6)


@fit
def elevator_gold():
    """bee-basket roof running with honey"""
    s = etower(
        ('#8E6CE0', '#4A3298'), ('#FFE0A0', '#C8764A'), '#FFD36A', hl('M24 -44 H42 M25 -76 H42 M146 -44 H166 M146 -76 H165', 2.6, 0.5, '#35226F')
    )
    for y, w, h in ((-208, 64, 26), (-190, 118, 28), (-168, 166, 30)):
        s += S(
            f'M{94-w/2} {y+h/2} Q{94-w/2} {y} {94-w/2+16} {y} H{94+w/2-16} Q{94+w/2} {y} {94+w/2} {y+h/2} Q{94+w/2} {y+h} {94+w/2-16} {y+h} H{94-w/2+16} Q{94-w/2} {y+h} {94-w/2} {y+h/2}Z',
            G('#FFE884', '#F2A036', '#C8682E'),
            4.5,
        ) + hl(f'M{94-w/2+14} {y+8} H{94-w*.12}', 3.6, 0.75)
    s += S(
        'M-2 -146 Q-2 -156 10 -156 H178 Q190 -156 190 -146 Q190 -136 182 -137 Q176 -118 168 -118 Q160 -118 158 -137 H44 Q42 -126 36 -126 Q30 -126 28 -137 Q24 -104 15 -104 Q7 -104 6 -137 Q-2 -137 -2 -146Z',
        G('#FFF0A0', '#FFC02E', '#F08A1E'),
        4.5,
    ) + hl('M8 -149 H150 M14 -134 V-116', 3.6, 0.85)
    return s + wheel(94, -184)


def warehouse_gold():
    """comb-tile roof and a honey jar as silo"""
    s = whall(('#FFD98A', '#C8643C'), ('#FFE7B0', '#C8764A'), '#FFD36A', hl('M176 -130 V-24', 2.6, 0.4, '#A84A3C'))
    s += S('M-4 -138 Q8 -208 150 -210 Q280 -208 296 -138Z', G('#FFC85A', '#EE8A3A', '#B8503A', a=D), 5.5)
    for i, (a, b) in enumerate(
        (
            (52, -168),
            (78, -168),
            (65, -190),
            (91, -190),
            (39, -148),
            (65, -148),
            (91, -148),
            (196, -168),
            (222, -168),
            (209, -190),
            (183, -190),
            (209, -148),
            (235, -148),
            (248, -168),
            (183, -148),
        )
    ):
        s += hexa(a, b, 13, ('#FFE08A', '#F7B04A')[i % 2], '#A84A3C', 3, 0.75)
    s += hl('M14 -150 Q26 -186 76 -198', 6, 0.7)
    s += S(
        'M-10 -138 Q-10 -147 0 -147 H292 Q302 -147 302 -138 Q302 -130 294 -130 H246 Q243 -112 236 -112 Q229 -112 227 -130 H128 Q126 -119 120 -119 Q114 -119 112 -130 H26 Q23 -108 15 -108 Q7 -108 5 -130 Q-10 -130 -10 -138Z',
        G('#FFF0A0', '#FFC02E', '#F08A1E'),
        4.5,
    ) + hl('M2 -140 H250 M15 -127 V-117', 3.6, 0.85)
    s += g(
        S('M276 -20 V-104 Q276 -118 288 -122 H316 Q328 -118 328 -104 V-20Z', G('#FFF6C8', '#F5C04A'), 4.5)
        + P('M279 -22 V-88 Q292 -96 304 -88 T326 -88 V-22Z', G('#FFC93A', '#EE7E1E'))
        + S('M280 -136 H326 V-121 H280Z', G(*TEAL), 4)
        + hl('M285 -100 V-40', 5, 0.75)
        + hexa(306, -54, 12, '#FFF0B0', INK, 3),
        -10,
        0,
    )
    return s + medal('gold', 144, -174, 27)


@fit
def elevator_ice():
    """ice-brick tower under a snow dome"""
    br = hl(
        'M23 -50 H42 M24 -82 H42 M25 -114 H50 M146 -50 H166 M146 -82 H164 M138 -114 H163 M34 -50 V-20 M36 -82 V-114 M154 -50 V-20 M152 -82 V-114',
        3,
        0.6,
        '#4A78C8',
    )
    s = etower(('#D4F2FE', '#7FAEE8', '#5470C8'), ('#FFFFFF', '#A8D0F4'), '#FFE2A0', br)
    s += S('M4 -146 Q10 -210 94 -212 Q178 -210 184 -146Z', G('#7C6BE0', '#4232A0', a=D), 5)
    s += (
        S(
            'M-1 -150 C1 -172 10 -176 16 -184 C30 -206 62 -214 94 -214 C128 -214 160 -204 172 -184 C180 -174 189 -170 189 -150 Q189 -138 180 -138 L176 -118 L170 -138 H160 L154 -124 L149 -138 Q120 -144 94 -140 Q66 -144 42 -138 L36 -114 L29 -138 H20 L14 -126 L9 -138 Q-1 -138 -1 -150Z',
            G('#FFFFFF', '#E4F5FF', '#A4CEF4'),
            5,
        )
        + hl('M22 -178 Q36 -200 64 -205', 6, 1)
        + P('M120 -206 Q168 -196 178 -156 Q150 -178 120 -206Z', '#9CC4F0', o=0.4)
    )
    return (
        s + wheel(94, -178) + S('M72 -192 Q76 -206 94 -206 Q112 -206 116 -192 Q106 -186 100 -194 Q92 -186 86 -194 Q78 -186 72 -192Z', '#FFFFFF', 3.4)
    )


def warehouse_ice():
    """snowed-in long hall, frost tank with a scarf"""
    br = hl(
        'M18 -46 H34 M18 -84 H34 M18 -118 H60 M140 -118 H184 M166 -60 H186 M166 -92 H186 M276 -46 H298 M276 -84 H298 M176 -60 V-92', 3, 0.6, '#4A78C8'
    )
    s = whall(('#D4F2FE', '#7FAEE8', '#5470C8'), ('#FFFFFF', '#A8D0F4'), '#FFE2A0', br)
    s += (
        S('M272 -20 V-170 Q272 -186 291 -186 Q310 -186 310 -170 V-20Z', G('#8E9CF0', '#4A44B0', a=(0, 0, 1, 0.3)), 4.5)
        + hl('M281 -150 V-40', 4.5, 0.45)
        + S('M265 -168 Q268 -204 291 -205 Q314 -204 317 -168 Q309 -158 301 -167 Q293 -156 284 -167 Q274 -158 265 -168Z', G('#fff', '#BFE2FA'), 4.5)
    )
    s += (
        S('M268 -122 H316 V-105 H268Z', G('#FF9A80', '#D93050'), 4)
        + S('M278 -106 H293 V-74 H278Z', G('#FF8A72', '#C22C50'), 3.6)
        + hl('M282 -82 V-76 M289 -82 V-76', 2.4, 0.8, INK)
    )
    s += S(
        'M-8 -144 C-10 -166 14 -172 22 -182 C50 -206 92 -196 120 -206 C160 -216 214 -206 238 -186 C252 -176 272 -166 270 -144 Q268 -132 256 -134 L250 -112 L243 -134 H232 L226 -120 L220 -134 Q180 -142 140 -134 L133 -116 L127 -134 H118 L112 -124 L107 -134 Q70 -142 34 -134 L27 -108 L20 -134 H12 L6 -122 L1 -134 Q-8 -134 -8 -144Z',
        G('#FFFFFF', '#E4F5FF', '#A4CEF4'),
        5,
    )
    return (
        s
        + hl('M26 -174 Q48 -190 86 -190', 6, 1)
        + P('M190 -202 Q244 -190 258 -150 Q220 -170 190 -202Z', '#9CC4F0', o=0.4)
        + medal('ice', 134, -170, 27)
    )


def rivets(*p):
    return ''.join(C(x, y, 2.6, '#FFD0A0', INK, 1.8) for x, y in p)


@fit
def elevator_fire():
    """iron forge tower with a horned hood"""
    s = etower(
        ('#8A7AB0', '#4E3C74', '#342450'),
        ('#A8788E', '#5A3054'),
        '#FF9A4A',
        hl('M23 -60 H42 M26 -100 H44 M146 -60 H166 M144 -100 H163', 3, 0.6, '#241440')
        + rivets((32, -70), (33, -52), (156, -70), (157, -52), (36, -108), (152, -108)),
    )
    s += S('M20 -150 Q-8 -160 -2 -200 Q10 -180 38 -178Z', G('#FFF0D8', '#D09A86', a=D), 4.5) + S(
        'M168 -150 Q196 -160 190 -200 Q178 -180 150 -178Z', G('#FFF0D8', '#D09A86', a=D), 4.5
    )
    s += (
        S('M12 -148 L34 -186 Q60 -212 94 -212 Q128 -212 154 -186 L176 -148Z', G('#C84A58', '#7A2448', '#4A1838', a=D), 5)
        + hl('M28 -160 L44 -184 Q62 -200 84 -203', 5.5, 0.6)
        + hl('M60 -206 L50 -150 M128 -206 L138 -150', 3, 0.6, '#3A1230')
    )
    s += S('M4 -158 H184 V-138 H4Z', G('#FFB04A', '#D9503A'), 4.5) + hl('M10 -152 H120', 3.4, 0.7) + rivets(*((x, -147) for x in (16, 46, 142, 172)))
    return s + glow(94, -182, 42, '#FFB04A', 0.6) + wheel(94, -180)


def warehouse_fire():
    """foundry: stacks that glow, slotted furnace windows"""
    s = whall(
        ('#9A6A8E', '#5E3662', '#3A2048'),
        ('#A8788E', '#5A3054'),
        '#FF9A4A',
        hl('M176 -130 V-24', 3, 0.6, '#241440') + rivets((26, -120), (26, -20)),
    )
    for x, h, w in ((273, 196, 21), (295, 166, 20)):
        s += (
            glow(x + w / 2, -h - 1, 15, '#FF9A4A', 0.8)
            + S(f'M{x} -20 L{x+2} {-h} H{x+w-2} L{x+w} -20Z', G('#A06A86', '#4A2850', a=(0, 0, 1, 0)), 4.2)
            + S(f'M{x-2} {-h-4} H{x+w+2} V{-h+9} H{x-2}Z', G('#FFB04A', '#D9503A'), 3.8)
            + hl(f'M{x+3} {-h+34} H{x+w-3} M{x+3} {-h+66} H{x+w-3}', 3, 0.5, '#241440')
        )
    s += S('M-4 -138 L22 -184 H58 L74 -208 H184 L200 -184 H234 L262 -138Z', G('#C84A58', '#7A2448', '#4A1838', a=D), 5.5) + hl(
        'M14 -152 L30 -176 H54', 5.5, 0.6
    )
    for x in (40, 62, 188, 210):
        s += S(f'M{x} -152 V-172 H{x+14} V-152Z', G('#FFF3A0', '#FF8A3A'), 3.4) + glow(x + 7, -162, 20, '#FFB04A', 0.5)
    s += (
        S('M-12 -146 H268 V-128 H-12Z', G('#FFB04A', '#D9503A'), 4.5)
        + hl('M-4 -140 H200', 3.4, 0.7)
        + rivets(*((x, -137) for x in (4, 60, 176, 252)))
    )
    return s + medal('fire', 129, -176, 27)


def leafs(*p):
    return ''.join(g(S('M0 0 Q-9 -9 0 -19 Q9 -9 0 0Z', G('#C4F08A', '#4FAE7A', a=D), 2.8), x, y, k, rot=r) for x, y, k, r in p)


def flower(x, y, r, c='#FFF6FA', m='#FFC04A'):
    return (
        C(x, y, r * 1.12, INK)
        + ''.join(C(x + r * 0.52 * math.cos(k * 1.257 - 0.3), y + r * 0.52 * math.sin(k * 1.257 - 0.3), r * 0.42, c) for k in range(5))
        + C(x, y, r * 0.32, m)
    )


@fit
def elevator_dawn():
    """tower under an upturned bloom, climbed by vines"""
    s = etower(('#FFEFE4', '#F4B4BC', '#B0709C'), ('#FFE9D4', '#C88A9A'), '#FFE2A0')
    s += (
        P('M30 -16 Q22 -50 36 -76 Q24 -104 34 -136', 'none', INK, 8)
        + P('M30 -16 Q22 -50 36 -76 Q24 -104 34 -136', 'none', '#4FAE7A', 3.6)
        + leafs((28, -40, 1, -60), (34, -66, 1, 50), (30, -92, 1, -50), (31, -112, 1, 60))
        + flower(36, -78, 9, '#FFB4D4')
        + flower(28, -30, 7, '#FFF0A0', '#F0946A')
    )
    for x, r, h, c in (
        (94, -62, 92, ('#FFA8CC', '#C8407E')),
        (94, 62, 92, ('#FFA8CC', '#C8407E')),
        (94, -33, 74, ('#FFC4DC', '#E0588E')),
        (94, 33, 74, ('#FFC4DC', '#E0588E')),
        (94, 0, 62, ('#FFDCEA', '#F07AA8')),
    ):
        s += g(
            S(f'M-22 0 Q-34 {-h*.56} 0 {-h} Q34 {-h*.56} 22 0Z', G(*c, a=D), 4.5) + hl(f'M-15 {-h*.34} Q-15 {-h*.62} -4 {-h*.8}', 4, 0.6),
            x,
            -160,
            rot=r,
        )
    s += (
        S('M4 -146 Q4 -156 14 -156 H174 Q184 -156 184 -146 Q184 -136 174 -136 H14 Q4 -136 4 -146Z', G('#C4F08A', '#4FAE7A'), 4.5)
        + hl('M14 -150 H120', 3.4, 0.7)
        + leafs((14, -136, 1, 160), (50, -137, 0.9, 190), (140, -137, 0.9, 170), (172, -136, 1, 200))
    )
    return s + wheel(94, -180)


def warehouse_dawn():
    """glass-house with a swung roof, watering-can silo"""
    s = whall(('#FFEFE4', '#F4B4BC', '#B0709C'), ('#FFE9D4', '#C88A9A'), '#FFE2A0', hl('M176 -130 V-24', 2.6, 0.5, '#C8708E'))
    s += (
        S('M268 -20 V-96 H314 V-20Z', G('#9CC4FF', '#4A78D0', a=D), 4.5)
        + S('M264 -106 H317 V-92 H264Z', G('#C4E0FF', '#5C8AE0'), 4)
        + hl('M276 -84 V-34', 5, 0.6)
        + flower(295, -56, 13, '#FFF6FA')
    )
    s += (
        P('M284 -106 V-124 M304 -106 V-130', 'none', INK, 8)
        + P('M284 -106 V-124 M304 -106 V-130', 'none', '#4FAE7A', 3.6)
        + flower(284, -128, 11, '#FFB4D4')
        + flower(305, -136, 12, '#FFE08A', '#F0946A')
    )
    s += S('M-10 -141 Q30 -152 48 -190 Q58 -208 76 -208 H190 Q208 -208 218 -190 Q236 -152 280 -140Z', G('#B8A4F4', '#7A5CD0', '#4A3498', a=D), 5.5)
    for d in ('M92 -206 Q84 -170 62 -144', 'M174 -206 Q182 -170 204 -144'):
        s += hl(d, 3, 0.6, '#3A2480')
    s += hl('M26 -152 Q50 -166 62 -192', 6, 0.65)
    s += S(
        'M-13 -142 Q-13 -150 -2 -149 Q130 -158 272 -149 Q284 -150 284 -142 Q284 -132 272 -131 Q130 -140 -2 -131 Q-13 -132 -13 -142Z',
        G('#FFF4EC', '#F5B09A'),
        4.5,
    ) + hl('M0 -143 Q100 -150 200 -147', 3.4, 0.8)
    for x in (3, 176):
        s += (
            P(f'M{x} -133 V-122', 'none', INK, 3)
            + S(f'M{x-9} -122 H{x+9} Q{x+13} -112 {x+8} -102 H{x-8} Q{x-13} -112 {x-9} -122Z', G('#FFF0B0', '#FF9A7A'), 3.2)
            + glow(x, -112, 18, '#FFE2A0', 0.5)
        )
    return s + medal('dawn', 133, -176, 27)


@fit
def elevator_dusk():
    """observatory with a spyglass"""
    s = etower(
        ('#8A84E0', '#4A3CA8', '#2E2270'),
        ('#A8B4F0', '#4E4A98'),
        '#8EF6E0',
        hl('M24 -46 H42 M25 -80 H42 M146 -46 H166 M146 -80 H165', 2.6, 0.6, '#241858')
        + spark(34, -62, 5, '#BFFFF0')
        + spark(156, -96, 5, '#BFFFF0')
        + spark(35, -112, 4, '#BFFFF0'),
    )
    s += g(
        S('M-10 -12 H40 V12 H-10Z', G('#FFE98A', '#E0883A'), 4.5) + S('M38 -16 H54 V16 H38Z', G(*TEAL), 4.5) + hl('M-2 -6 H30', 3, 0.8),
        138,
        -187,
        0.88,
        rot=-28,
    )
    s += (
        S('M10 -146 C10 -190 46 -212 94 -212 C142 -212 178 -190 178 -146Z', G('#B08AFF', '#6E46D0', '#3E2490', a=D), 5)
        + hl('M22 -160 Q30 -190 64 -201', 6, 0.7)
        + hl('M62 -206 Q46 -180 46 -150 M126 -206 Q142 -180 142 -150', 3, 0.6, '#2A1A68')
    )
    s += S('M2 -158 H186 V-138 H2Z', G(*W['dusk']['turf'][:2]), 4.5) + hl('M10 -152 H120', 3.4, 0.7)
    for x in (18, 44, 144, 170):
        s += P(f'M{x} -138 V-126', 'none', INK, 3) + glow(x, -122, 18, '#8EF6E0', 0.7) + C(x, -121, 5, '#E8FFF8', INK, 2.8)
    return s + wheel(94, -178)


def warehouse_dusk():
    """hall under a giant mushroom cap"""
    s = whall(('#8A84E0', '#4A3CA8', '#2E2270'), ('#A8B4F0', '#4E4A98'), '#8EF6E0', hl('M176 -130 V-24', 2.6, 0.6, '#241858'))
    s += S(
        'M-12 -136 C-8 -186 50 -212 140 -212 C232 -212 288 -186 294 -136 Q280 -122 262 -134 Q246 -122 228 -134 Q210 -122 192 -134 Q172 -122 152 -134 Q134 -122 114 -134 Q96 -122 76 -134 Q58 -122 40 -134 Q22 -122 10 -134 Q-1 -124 -12 -136Z',
        G('#B08AFF', '#7446D4', '#42248E', a=D),
        5.5,
    ) + hl('M4 -152 Q20 -186 76 -199', 6.5, 0.7)
    for x, y, r in ((58, -164, 10), (88, -188, 7), (196, -186, 9), (232, -160, 11), (206, -150, 5), (36, -146, 5), (262, -148, 5)):
        s += glow(x, y, r * 2.4, '#8EF6E0', 0.6) + E(x, y, r, r * 0.8, '#A8FFEA')
    return s + g(shroom(58, 36, ('#FF9AD8', '#C050B8', '#7A2E98'), spot='#FFE0F6'), 287, -17) + medal('dusk', 140, -174, 27)
