#!/usr/bin/env python3
"""Contact sheets: every window of the game in each language on each shape of phone, one sheet per window.

    tools/sheets.py --data SAVE --now 2027-01-04T20:00:00Z --out DIR [--only 'Shop|Boss'] [--shapes phone,tall] [--langs en,zh]

SAVE is a played game's data folder and stays as it is. Windows open with the parameters of tests/ui/Samples.h.
--scenes FILE adds pictures of your own; each line: a name, then the driver's lines that lead there, separated by ';'.
Edited layouts show without a build.
--plain leaves the single pictures and makes no sheets (those need montage, of imagemagick).
"""
import argparse, json, os, re, shutil, subprocess, sys, tempfile
from concurrent.futures import ThreadPoolExecutor

ROOT = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
SHAPES = {"phone": "750x1334", "tall": "750x1668", "small": "640x960", "tablet": "768x1024", "fold": "900x1080"}
NEVER = {"WrongTimePop1", "GameUI", "NetLoading", "DebugUI", "TestVideoUI", "SampleUI", "ShadeNode", "Board", "CommonTip"}
REST = {"GameUI", "GameUIRoot"}  # what is on the screen when no window is open


def windows():
    config = open(f"{ROOT}/src/ui/UIConfig.cpp").read()
    names = re.findall(r'UIType::\w+, "\w+", "(\w+)", (?:true|false)', config)
    for folder, _, files in os.walk(f"{ROOT}/src"):
        for file in files:
            if file.endswith(".cpp"):
                names += re.findall(r'^REGISTER_POP\((\w+),', open(os.path.join(folder, file)).read(), re.M)
    return [name for name in names if name not in NEVER | {"LoadingUI"}]


class Game:
    def __init__(self, args, shape, language):
        self.folder = tempfile.mkdtemp(prefix="sheets-")
        overlay = [] if args.driver else ["--overlay", f"{ROOT}/assets"]
        shutil.copytree(args.data, self.folder, dirs_exist_ok=True)
        self.process = subprocess.Popen(
            [args.driver or f"{ROOT}/build/release/driver", "--data", self.folder, "--now", args.now, "--size", SHAPES[shape], "--lang", language, "--seed", "1", *overlay],
            stdin=subprocess.PIPE, stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True, cwd=ROOT)
        self.say("ready")
        self.clear()

    def say(self, line):
        self.process.stdin.write(line + "\n")
        self.process.stdin.flush()
        return json.loads(self.process.stdout.readline() or '{"ok":false,"error":"the game has ended"}')

    def clear(self):
        """Closes what lies over the mine."""
        self.say("run 0.6")
        for attempt in range(8):
            roots = {row["path"].split("/")[0] for row in self.say("ui").get("ui", [])}
            if roots <= REST: return
            self.say("back")
            self.say("run 0.6")
        self.say("restart")
        self.say("ready")
        self.say("run 0.6")
        self.say("back")
        self.say("run 0.6")

    def end(self):
        self.process.stdin.close()
        self.process.wait()
        shutil.rmtree(self.folder, ignore_errors=True)


def shoot(args, scenes, shape, language):
    game = Game(args, shape, language)
    for name, lines in scenes.items():
        replies = [game.say(line) for line in lines]
        failed = next((reply["error"] for reply in replies if not reply["ok"]), "")
        if failed: print(f"{name} {shape} {language}: {failed}", file=sys.stderr)
        else: game.say(f"shot {args.out}/{name}.{shape}.{language}.png")
        game.clear()
    game.end()


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--data", required=True)
    parser.add_argument("--now", required=True)
    parser.add_argument("--out", required=True)
    parser.add_argument("--driver", help="another build, for pictures of how it was before")
    parser.add_argument("--only", default="", help="windows and scenes whose names match")
    parser.add_argument("--shapes", default=",".join(SHAPES))
    parser.add_argument("--langs", default=",".join(line.split("\t")[0] for line in open(f"{ROOT}/assets/language/languages.tsv")))
    parser.add_argument("--scenes")
    parser.add_argument("--plain", action="store_true")
    parser.add_argument("--jobs", type=int, default=4)
    args = parser.parse_args()
    args.out = os.path.abspath(args.out)
    os.makedirs(args.out, exist_ok=True)

    scenes = {name: [f"open {name}", "run 1.5"] for name in windows()}
    if args.scenes:
        for line in open(args.scenes):
            name, _, lines = line.strip().partition(" ")
            if name and name[0] != "#": scenes[name] = [part.strip() for part in lines.split(";")]
    scenes = {name: lines for name, lines in scenes.items() if re.search(args.only, name)}
    shapes, languages = args.shapes.split(","), args.langs.split(",")
    with ThreadPoolExecutor(args.jobs) as pool:
        list(pool.map(lambda pair: shoot(args, scenes, *pair), [(s, l) for l in languages for s in shapes]))
    if args.plain: return
    for name in scenes:
        files = [f"{args.out}/{name}.{shape}.{language}.png" for language in languages for shape in shapes]
        files = [file for file in files if os.path.exists(file)]
        if files:
            subprocess.run(["montage", *files, "-geometry", "x667+6+6", "-tile", f"{len(shapes)}x", f"{args.out}/{name}.png"])


main()
