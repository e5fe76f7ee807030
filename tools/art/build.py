"""Draws all pictures of the game.
build.py OUT        writes OUT/<package>/<sprite>.svg, the icon, skeletons and scenery records
build.py --list     prints all sprites with their sizes
build.py --missing  names pictures that the tables ask for and nobody draws
build.py --sheet PACKAGE FILE.svg [WORD]   contact sheet of a package (or its sprites that contain WORD)"""
import importlib, json, multiprocessing, pathlib, sys
import art_icon, art_map, book, effects, fairs, figures, records, screen_effects, sky_life, wanted

# Each module offers pictures(add); a package is one atlas.
PACKAGES = {
    'common': 'art_common',
    'icons': 'art_icons',
    'urls': 'art_urls',
    'pieces': 'art_pieces',
    'daily': 'art_daily',
    'story': 'art_story',
    'places': 'art_places',
    'fairs': 'fairs',
    'map': 'art_map',
    'map_gold': 'art_map:gold',
    'map_ice': 'art_map:ice',
    'map_fire': 'art_map:fire',
    'map_dawn': 'art_map:dawn',
    'role': 'art_role:small',
    'role_big': 'art_role:big',
    'packs': 'art_packs',
    'collage': 'exhibits',
    'mine': 'art_mine',
    'mine_ui': 'art_mine_ui',
    'people_ui': 'art_people_ui',
    'people': 'figures',
    'effects': 'sky_life',
    'gold': 'art_world:gold',
    'ice': 'art_world:ice',
    'fire': 'art_world:fire',
    'dawn': 'art_world:dawn',
    'dusk': 'art_world:dusk',
    'hud': 'screen_effects:hud',
    'loading': 'screen_effects:loading',
    'chests': 'screen_effects:chests',
    'meetings': 'screen_effects:meetings',
    'journey': 'screen_effects:journey',
    'screen_art': 'art_screens:art',
    'strengthen': 'art_boosts',
    'research': 'art_research:parts',
    'research_gold': 'art_research:gold',
    'research_ice': 'art_research:ice',
    'research_fire': 'art_research:fire',
    'research_dawn': 'art_research:dawn',
    'back_loading': 'art_screens:loading',
    'back_office': 'art_screens:office',
    'back_space': 'art_screens:space',
    'chest_cave': 'art_chests:cave',
    'chest_cards': 'art_chests:cards',
    'back_hall': 'art_screens:hall',
    'back_study': 'art_screens:study',
    'expedition_land': 'art_expedition:land',
    'expedition_places': 'art_expedition:places',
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


def all_skeletons():
    return figures.skeletons() | sky_life.skeletons() | fairs.skeletons() | screen_effects.skeletons() | art_map.skeletons()


def write_data(out):
    for name, skeleton in all_skeletons().items():
        write(out / 'ani' / (name.lower() + '.json'), json.dumps(skeleton, separators=(',', ':')))
    for name, record in records.records().items():
        write(out / 'game' / 'data' / (name + '.json'), json.dumps(record, separators=(',', ':')))


def draw_all(out):
    with multiprocessing.Pool(3) as pool:
        drawn = pool.map_async(draw_package, [(out, package) for package in PACKAGES], chunksize=1)
        write_data(out)
        write(out / 'icon.svg', book.Picture('icon', 256, 256, art_icon.icon).svg())
        write(out / 'sprites.txt', listing())
        drawn.get()


def listing():
    lines = []
    for package in PACKAGES:
        lines.append(f'\n{package}')
        for p in sorted(collect(package).values(), key=lambda p: p.path):
            lines.append(f'  {p.path} {p.width:g}x{p.height:g}' + (f' {p.grid}' if p.grid else ''))
    return '\n'.join(lines)


def missing():
    drawn = {path.lower() for package in PACKAGES for path in collect(package)}
    worlds = {path.split('/', 1)[1] for path in drawn if path.startswith('gold/')}
    lines = []
    for path, column in sorted(wanted.sprites().items()):
        if path.lower() not in drawn and not (path.startswith('world/') and path[6:] in worlds):
            lines.append(f'{path}  ({column})')
    skeletons = all_skeletons()
    for path, column in wanted.named(wanted.SKELETONS).items():
        if path.split('/')[-1] not in skeletons:
            lines.append(f'{path}  ({column}), a skeleton')
    for path, column in wanted.named(wanted.RECORDS).items():
        if path.removeprefix('game/data/') not in records.records():
            lines.append(f'{path}  ({column}), a record')
    return '\n'.join(lines)


if __name__ == '__main__':
    if sys.argv[1:2] == ['--list']:
        print(listing())
    elif sys.argv[1:2] == ['--missing']:
        sys.exit(missing() or 0)
    elif sys.argv[1:2] == ['--sheet']:
        word = sys.argv[4] if len(sys.argv) > 4 else ''
        pathlib.Path(sys.argv[3]).write_text(book.sheet([p for p in collect(sys.argv[2]).values() if word in p.path]))
    elif len(sys.argv) == 2 and not sys.argv[1].startswith('-'):
        draw_all(pathlib.Path(sys.argv[1]))
    else:
        sys.exit(__doc__)
