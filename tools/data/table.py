"""Writes config tables: one row a line, so that a change reads well in a diff."""
import json
import os

DATA = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "assets", "data")


def nice(x, digits=3):
    """x rounded to its leading digits: 85.73e6 becomes 85.7e6"""
    return float(f"{x:.{digits - 1}e}")


def plain(x):
    """1000.0 becomes 1000"""
    return int(x) if isinstance(x, float) and abs(x) < 1e15 and x == int(x) else x


def path(name):
    return os.path.join(DATA, name + ".json")


def text(rows):
    lines = ",\n".join(json.dumps({key: plain(value) for key, value in row.items()}, ensure_ascii=False) for row in rows)
    return '{"list":[\n' + lines + "\n]}\n"


def save(name, rows):
    with open(path(name), "w", encoding="utf-8") as file:
        file.write(text(rows))


def load(name):
    with open(path(name), encoding="utf-8") as file:
        try:
            return json.load(file)["list"]
        except ValueError as error:
            raise SystemExit(f"assets/data/{name}.json: {error}") from None
