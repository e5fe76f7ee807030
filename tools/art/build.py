"""Draws all pictures of the game.
build.py OUT        writes OUT/<package>/<sprite>.svg, skeletons and scenery records
build.py --list     prints all sprites with their sizes
build.py --missing  names pictures that the tables ask for and nobody draws
build.py --sheet PACKAGE FILE.svg [WORD]   contact sheet of a package (or its sprites that contain WORD)"""
import importlib, json, multiprocessing, pathlib, sys
import book

# Each module offers pictures(add); a package is one atlas.
PACKAGES = {
    'common': 'art_common',
    'gold': 'art_world:gold', 'ice': 'art_world:ice', 'fire': 'art_world:fire', 'dawn': 'art_world:dawn', 'dusk': 'art_world:dusk',
}


def collect(package):
    module, _, argument = PACKAGES[package].partition(':')
    pictures = book.Book()
    importlib.import_module(module).pictures(pictures, *([argument] if argument else []))
    return pictures


def write(path, text):
    """Leaves unchanged files alone, so that only what changed is packed again."""
    path.parent.mkdir(parents=True, exist_ok=True)
    if not path.exists() or path.read_text() != text:
        path.write_text(text)


def draw_package(job):
    out, package = job
    folder = out / package
    pictures = collect(package)
    for picture in pictures.values():
        write(folder / (picture.path + '.svg'), picture.svg())
    for old in folder.rglob('*.svg'):
        if old.relative_to(folder).with_suffix('').as_posix() not in pictures:
            old.unlink()
    write(folder / 'grids.json', json.dumps({p.path: p.extras() for p in pictures.values() if p.extras()}))


def draw_all(out):
    with multiprocessing.Pool(3) as pool:
        pool.map(draw_package, [(out, package) for package in PACKAGES], chunksize=1)


def print_list():
    for package in PACKAGES:
        print(f'\n{package}')
        for p in sorted(collect(package).values(), key=lambda p: p.path):
            print(f'  {p.path} {p.width:g}x{p.height:g}' + (f' {p.grid}' if p.grid else ''))


if __name__ == '__main__':
    if sys.argv[1:2] == ['--list']:
        print_list()
    elif sys.argv[1:2] == ['--sheet']:
        word = sys.argv[4] if len(sys.argv) > 4 else ''
        pathlib.Path(sys.argv[3]).write_text(book.sheet([p for p in collect(sys.argv[2]).values() if word in p.path]))
    elif len(sys.argv) == 2 and not sys.argv[1].startswith('-'):
        draw_all(pathlib.Path(sys.argv[1]))
    else:
        sys.exit(__doc__)
