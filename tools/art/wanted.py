"""Which pictures and skeletons the tables ask for."""
import json, pathlib

DATA = pathlib.Path(__file__).resolve().parents[2] / 'assets' / 'data'
SPRITES = {
    'TableActivity': 'ActivityIcon PlanetIcon ActPic1 ActPic2 ActPic3',
    'TableBadgeNormal': 'Icon IconBlack',
    'TableBlock': 'BgPath',
    'TableCashType': 'Icon IconExtra',
    'TableCollage': 'Res Res_X',
    'TableGoodsPackage': 'Bg1 Bg2 Bg3 Icon',
    'TableGoodsSuperCash': 'Icon',
    'TableItem': 'Icon IconBig',
    'TableMine': 'Icon EnterIcon',
    'TableMonthGoods': 'Bg1 Bg2',
    'TablePlayerGuide': 'Icon',
    'TableResearch': 'Icon',
    'TableRoleSpine': 'Head StaticImg StaticImgBig ElevatorRes',
    'TableSkill': 'SkillIcon',
    'TableTip': 'Icon',
    'TableNotification': 'SmallIcon LargeIcon',
}
SKELETONS = {'TableRoleSpine': 'Spine', 'TableMineEffect': 'Resource', 'TableExhibits': 'SpinePath'}
RECORDS = {'TableMap': 'Resource', 'TableBlock': 'Resource', 'TableMine': 'StoneRes Resource'}


def rows(table):
    file = DATA / (table + '.json')
    return json.loads(file.read_text())['list'] if file.exists() else []


def named(columns):
    """{path: 'Table.Column'} of every path that stands in these columns."""
    found = {}
    for table, names in columns.items():
        for row in rows(table):
            for column in names.split():
                if isinstance(row.get(column), str) and row[column]:
                    found.setdefault(row[column], f'{table}.{column}')
    return found


def sprites():
    found = named(SPRITES)
    for row in rows('TableCashType'):
        if 'payout' not in row['IconBig']:
            found.setdefault(row['IconBig'], 'TableCashType.IconBig')
        else:  # cash of mines comes in bags of four sizes: the game appends the quality
            for colour in (1, 2, 3, 4):
                found[f'{row["IconBig"]}_{colour}'] = 'TableCashType.IconBig'
    return found
