#!/usr/bin/env python3
"""Makes of the translators' files what the game loads.

    join_texts.py SRC_DIR OUT_DIR

SRC_DIR/languages.tsv lists the languages: short name, own name, and the numbers of the device
languages for which it is the first choice. SRC_DIR/texts holds one file per subject, *.tsv: key,
then the text in each of these languages, separated by tabs, without a header. <br/> stands for a
line feed. Blank lines are allowed. A missing cell, a key used twice or a placeholder such as {0}
lost in translation stops the build.
"""
import json
import os
import re
import sys

from chinese_words import keep_words_whole


def rows(path):
    """The cells of each line, with its number."""
    with open(path, encoding="utf-8") as file:
        for number, line in enumerate(file, 1):
            line = line.rstrip("\r\n")
            if line.strip():
                yield number, line.split("\t")


def placeholders(text):
    return sorted(set(re.findall(r"\{\d+\}", text)))


def problems_of(cells, languages):
    if len(cells) != 1 + len(languages):
        return [f"{len(cells)} cells in place of {1 + len(languages)}"]
    problems = []
    for (_, name, _), cell in zip(languages, cells[1:]):
        if not cell.strip():
            problems.append(f"no text in {name}")
        elif placeholders(cell) != placeholders(cells[1]):
            problems.append(f"{name} has other placeholders than {languages[0][1]}")
    return problems


def join(source, languages):
    texts, seen, problems = [], {}, []
    for name in sorted(os.listdir(source)):
        if not name.endswith(".tsv"):
            continue
        for number, cells in rows(os.path.join(source, name)):
            place = f"{name}:{number}"
            key = cells[0].strip()
            problems += [f"{place}: {key}: {problem}" for problem in problems_of(cells, languages)]
            if not key:
                problems.append(f"{place}: no key")
            elif key in seen:
                problems.append(f"{place}: {key} stands in {seen[key]} already")
            seen[key] = place
            texts.append([key] + cells[1:])
    return texts, problems


def write(folder, name, text):
    with open(os.path.join(folder, name), "w", encoding="utf-8", newline="\n") as file:
        file.write(text)


def main():
    if len(sys.argv) != 3:
        sys.exit(__doc__)
    source, target = sys.argv[1:]
    languages = []
    for number, cells in rows(os.path.join(source, "languages.tsv")):
        if len(cells) == 2:
            cells.append("")
        if len(cells) != 3:
            sys.exit(f"languages.tsv:{number}: {len(cells)} cells in place of 2 or 3")
        languages.append(cells)
    texts, problems = join(os.path.join(source, "texts"), languages)
    if problems:
        sys.exit("\n".join(problems))
    columns = list(zip(*texts))
    for column, (language, _, _) in enumerate(languages, 1):
        if language.startswith("zh"):
            columns[column] = keep_words_whole(columns[column], language)
    short, own, devices = zip(*languages)
    lines = [("key",) + short, ("name",) + own, *zip(*columns)]
    os.makedirs(target, exist_ok=True)
    write(target, "Language", "".join("\t".join(line) + "\n" for line in lines))
    first_choice = {column: [int(number) for number in re.findall(r"\d+", numbers)] for column, numbers in enumerate(devices, 1)}
    write(target, "languageKV", json.dumps(first_choice, separators=(",", ":")) + "\n")


if __name__ == "__main__":
    main()
