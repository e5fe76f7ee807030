#!/usr/bin/env python3
"""The packs of the seasons' days, year after year.

Writes into TableGoodsPackage the returns of those that are written by hand. A save remembers packs by their ids, so
each date has one of its own."""
from datetime import date, timedelta

from table import load, save

LAST_YEAR = 2036                                # as long as there are fairs
MIDWINTER = 106001, 106008                      # in turn
YEARLY = {106002: (12, 31), 106004: (2, 13), 106005: (4, 1), 106006: (7, 1), 106007: (10, 30)}
LUNAR = 106003                                  # from the eve of the lunar new year on
LUNAR_NEW_YEAR = {2028: (1, 26), 2029: (2, 13), 2030: (2, 3), 2031: (1, 23), 2032: (2, 11), 2033: (1, 31),
                  2034: (2, 19), 2035: (2, 8), 2036: (1, 28)}


def days(year):
    yield MIDWINTER[year % 2], date(year, 12, 24)
    for pack, day in YEARLY.items():
        yield pack, date(year, *day)
    if year in LUNAR_NEW_YEAR:
        yield LUNAR, date(year, *LUNAR_NEW_YEAR[year]) - timedelta(days=1)


def packs():
    rows = [row for row in load("TableGoodsPackage") if row["StartType"] != 2 or row["Id"] < 1060000]
    written = {row["Id"]: row for row in rows if row["StartType"] == 2}
    dates = {row["startTime"] for row in written.values()}
    again = sorted((str(day) + " 00:00:00", pack) for year in range(2027, LAST_YEAR + 1) for pack, day in days(year))
    for row in rows:
        yield row
        if row["Id"] == max(written):
            for start, pack in again:
                if start not in dates:
                    yield written[pack] | dict(Id=1060000 + int(start[2:4]) * 10 + pack % 10, startTime=start)


save("TableGoodsPackage", list(packs()))
