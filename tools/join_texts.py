#!/usr/bin/env python3
"""Joins the translators' files into the one text table that the game loads.

    join_texts.py SRC_DIR OUT_FILE

SRC_DIR holds one file per subject, *.tsv: key, English, simplified Chinese,
Spanish, traditional Chinese, separated by tabs, without a header. <br/> stands
for a line feed. Blank lines are allowed. A missing cell, a key used twice or a
placeholder such as {0} lost in translation stops the build.
"""
import os
import re
import sys

LANGUAGES = ["English", "Chinese", "Spanish", "ChineseTraditional"]
OWN_NAMES = ["English", "简体中文", "Español", "繁體中文"]


def placeholders(text):
    return sorted(set(re.findall(r"\{\d+\}", text)))


def problems_of(cells):
    if len(cells) != 1 + len(LANGUAGES):
        return [f"{len(cells)} cells in place of {1 + len(LANGUAGES)}"]
    problems = []
    for language, cell in zip(LANGUAGES, cells[1:]):
        if not cell.strip():
            problems.append(f"no {language} text")
        elif placeholders(cell) != placeholders(cells[1]):
            problems.append(f"{language} has other placeholders than English")
    return problems


def join(source):
    lines, seen, problems = [], {}, []
    for name in sorted(os.listdir(source)):
        if not name.endswith(".tsv"):
            continue
        with open(os.path.join(source, name), encoding="utf-8") as file:
            for number, line in enumerate(file, 1):
                line = line.rstrip("\r\n")
                if not line.strip():
                    continue
                place = f"{name}:{number}"
                cells = line.split("\t")
                key = cells[0].strip()
                problems += [f"{place}: {key}: {problem}" for problem in problems_of(cells)]
                if not key:
                    problems.append(f"{place}: no key")
                elif key in seen:
                    problems.append(f"{place}: {key} stands in {seen[key]} already")
                seen[key] = place
                lines.append("\t".join([key] + cells[1:]))
    return lines, problems


def main():
    if len(sys.argv) != 3:
        sys.exit(__doc__)
    source, target = sys.argv[1:]
    lines, problems = join(source)
    if problems:
        sys.exit("\n".join(problems))
    header = ["\t".join(["key"] + LANGUAGES), "\t".join(["name"] + OWN_NAMES)]
    os.makedirs(os.path.dirname(os.path.abspath(target)), exist_ok=True)
    with open(target, "w", encoding="utf-8", newline="\n") as file:
        file.write("\n".join(header + lines) + "\n")


if __name__ == "__main__":
    main()
