#!/usr/bin/env python3
"""What an outfit's level costs and brings. Writes TableSkinLevel."""
from table import save

# quality: cards for each next level; work factor at level 1 and gain per level; the same for the favourite planet
QUALITIES = {
    1: ([2, 4, 8, 14, 22, 34, 50, 70, 100, 140], 1.0, 0.1, 0, 0),
    2: ([2, 4, 7, 12, 18, 27, 40, 56, 78, 105], 1.2, 0.12, 1.05, 0.05),
    3: ([2, 3, 5, 8, 13, 20, 29, 41, 56, 75], 1.5, 0.18, 1.1, 0.1),
    4: ([1, 2, 3, 5, 8, 12, 18, 26, 36, 50], 2.0, 0.3, 1.2, 0.15),
}

save("TableSkinLevel", [
    dict(Level=level, Quality=quality, Cost=cost, BuffValue=round(work + (level - 1) * work_step, 2),
         ExtraValue=round(planet + (level - 1) * planet_step, 2))
    for quality, (costs, work, work_step, planet, planet_step) in QUALITIES.items()
    for level, cost in enumerate(costs, 1)])
