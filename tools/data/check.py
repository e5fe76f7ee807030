#!/usr/bin/env python3
"""Finds rows of assets/data that aren't what the programs here write: somebody has changed them by hand, or a program
without running it. It writes nothing; the tests run it."""
import glob
import itertools
import os
import runpy
import sys

import table

found = []


def compare(name, rows):
    with open(table.path(name), encoding="utf-8") as file:
        there = file.read().splitlines()
    lines = itertools.zip_longest(there, table.text(rows).splitlines(), fillvalue="nothing")
    for number, (old, new) in enumerate(lines, 1):
        if old != new:
            at = len(os.path.commonprefix([old, new]))
            part = slice(max(at - 40, 0), at + 40)
            found.append(f"assets/data/{name}.json, line {number} isn't what tools/data/{program} writes.\n"
                         f"there:  {old[part]}\nwrites: {new[part]}\n")
            return


table.save = compare
for path in sorted(glob.glob(os.path.join(os.path.dirname(os.path.abspath(__file__)), "*.py"))):
    program = os.path.basename(path)
    if program not in ("check.py", "table.py"):
        runpy.run_path(path)
if found:
    sys.exit("\n".join(found) + "\nRun that program and read the diff. What was changed by hand in its rows belongs into the program.")
