"""The stadium grounds: buildings, the arena, landscapes, and their thumbnails.

A building is a Scene of solids on its plot, which always measures 2 x 2 tiles here:

    scene.block(u, v, length, depth, low, high, walls, roof)
    scene.top(u, v, length, depth, height, fill)

The place u, v on the ground counts in tiles from the corner at the back, u to the lower right and v to the lower left.
Length and depth count in tiles, too, and heights in points.
"""

import math
import random
import re

import drawing as d
from arena import SETS, arena, grass, keeping_colors, part, stand
from ground import Scene

# -- buildings

# By family: the colour of the walls, the icon on the sign, and the sign's colour.
FAMILIES = {
    "factory": ("#B9764F", "factory", "brown"),
    "fair": ("#E3C46A", "ticket", "signal"),
    "foodservice": ("#D98A55", "silverware-fork-knife", "orange"),
    "medical": ("#E6E9EB", "medical-bag", "signal"),
    "office": ("#9DB4C4", "office-building", "steel"),
    "parking": ("#A8ACB0", "parking", "navy"),
    "pub_transport": ("#C4C9A0", "bus", "leaf"),
    "shop": ("#D9B3A0", "storefront", "rose"),
    "training": ("#C8CF9A", "whistle", "green"),
    "youth": ("#B8D08A", "account-child", "leaf"),
}
# How many tiles the plots of these families have along each side. The plots of all others have two.
TILES = {"fair": 3, "office": 4, "training": 3}
# The icons that stand on the plot of each decoration. decoration() draws what no icon shows.
DECORATIONS = {
    "0": [],
    "1": [],
    "2": [],
    "black_pyramid": [],
    "pyramid_glas": [],
    "castle": ["castle"],
    "climbing_park": ["person-climbing"],
    "eiffel": [],
    "fanmile": ["triangular-flag", "megaphone", "triangular-flag"],
    "fountain": ["fountain"],
    "grass": [],
    "house": ["house-with-garden"],
    "lake_small": [],
    "minigolf": ["flag-in-hole"],
    "monument": ["moai"],
    "park_big": ["deciduous-tree", "deciduous-tree", "evergreen-tree"],
    "playground": ["playground-slide"],
    "villa": ["house", "palm-tree"],
    "waterpark": ["playground-slide"],
}
# Buildings that have no levels. They are drawn as decorations are.
SINGLE = {
    "special_efc_flags": ["triangular-flag", "triangular-flag", "triangular-flag"],
    "special_wc": [],
    "vip_lounge": [],
}
# By upgrade: the picture of the building, the icon on its sign, and the sign's colour if it is not the usual one.
UPGRADES = {
    "currywurst": ("foodservice_5s", "food-hot-dog"),
    "office": ("office_5s", "star"),
    "training_def": ("training_5s", "shield", "navy"),
    "training_kep": ("training_5s", "hand-back-right", "orange"),
    "training_mid": ("training_5s", "strategy", "leaf"),
    "training_off": ("training_5s", "soccer", "red"),
    "training_wng": ("training_5s", "run-fast", "violet"),
    "youth_benfica": ("youth_5s", "bird"),
    "youth_def": ("youth_5s", "shield", "navy"),
    "youth_mid": ("youth_5s", "strategy", "leaf"),
    "youth_off": ("youth_5s", "soccer", "red"),
    "youth_wng": ("youth_5s", "run-fast", "violet"),
}


def plot(scene, fill="#A9BA6B"):
    scene.block(0, 0, 2, 2, 0, 6, fill)


def decoration(things, name):
    """A plot with up to three icons on it, and what is drawn for this name alone."""
    scene = Scene(2, 2, 210 if name == "eiffel" else 110)
    water = name in ("lake_small", "waterpark", "fountain")
    plot(scene)
    if water:
        scene.top(0.3, 0.3, 1.4, 1.4, 6, "#8CC3DC")
    if "pyramid" in name:
        fill = "ink" if "black" in name else "#A9D3E6"
        scene.face([(0.3, 1.7, 6), (1.7, 1.7, 6), (1, 1, 110)], d.lighter(fill, 0.15))
        scene.face([(1.7, 0.3, 6), (1.7, 1.7, 6), (1, 1, 110)], d.darker(fill, 0.1))
    if name == "climbing_park":
        scene.block(0.4, 0.5, 1.2, 0.5, 6, 120, "#A3A7AB")
        # The grips, scattered over the wall.
        for i in range(14):
            u, z = 0.5 + i * 5 % 14 / 14, 20 + i * 3 % 14 * 7
            scene.left(u, 1.0, 0.08, z, z + 7, ("signal", "amber", "blue")[i % 3])
    elif name == "eiffel":
        scene.tower()
    elif name == "1":
        # What stands on the plot until a decoration is finished. In place of a sign it has the pin of the builders.
        site(scene)
    elif name == "2":
        flower_bed(scene)
    elif name == "grass":
        for i, flower in enumerate(("tulip", "sunflower", "blossom") * 4):
            scene.icon(":" + flower, 0.45 + i // 4 * 0.55, 0.4 + i % 4 * 0.45, 34)
    elif name == "lake_small":
        for u, v in (0.8, 0.8), (1.4, 1.1), (0.9, 1.4):
            scene.icon(":duck", u, v, 34)
        scene.icon(":evergreen-tree", 0.25, 0.35, 60)
    elif name == "waterpark":
        scene.icon(":person-swimming", 0.9, 1.35, 44, z=2)
    elif name == "special_wc":
        scene.block(0.6, 0.6, 0.8, 0.8, 6, 60, "#E6E9EB", "blue")
        scene.left(0.7, 1.4, 0.22, 6, 44, "blue")
        scene.left(1.08, 1.4, 0.22, 6, 44, "rose")
        scene.sign("human-male-female", 1, 1, 60, "blue")
    elif name == "vip_lounge":
        scene.block(0.4, 0.4, 1.2, 1.2, 6, 54, "#5B5F66", "gold")
        scene.windows(0.4, 0.4, 1.2, 1.2, 16, 44, "#F6DFA0")
        scene.sign("glass-cocktail", 1, 1, 54, "amber")
    # Where the icons stand, and how large they are, by their number.
    places = {
        1: [(1.15, 1.15, 130)],
        2: [(0.75, 1.3, 96), (1.45, 0.95, 96)],
        3: [(0.7, 0.9, 96), (0.9, 1.7, 90), (1.7, 0.95, 90)],
    }
    for thing, (u, v, size) in zip(things, places.get(len(things), [])):
        scene.icon(":" + thing, u, v, size)
    return scene


def flower_bed(scene):
    """Soil in a stone border, with a row for each kind."""
    scene.block(0.25, 0.25, 1.5, 1.5, 6, 12, "#C9C4B8")
    scene.top(0.35, 0.35, 1.3, 1.3, 12, "#8A6242")
    for row, flower in enumerate(("tulip", "sunflower", "rose", "hibiscus")):
        for i in range(4):
            scene.icon(":" + flower, 0.55 + 0.32 * i, 0.62 + 0.32 * row, 50, z=10)


def site(scene, sign=None, fill=None):
    """A building site, if need be with the sign of what will stand there."""
    scene.top(0.25, 0.25, 1.5, 1.5, 6, "#C9B48A")
    scene.block(0.5, 0.5, 0.7, 0.7, 6, 14, "#B9B9B0")
    scene.icon(":construction", 1.3, 1.5, 50)
    if sign:
        scene.sign(sign, 0.8, 0.8, 20, fill)


def building(name, sign=None, sign_fill=None):
    if name in SINGLE:
        return decoration(SINGLE[name], name)
    # Decorations have a name of their own in place of a level.
    family, level = name.rsplit("_", 1) if not name.startswith("decoration_") else ("decoration", name[11:])
    if family == "decoration":
        return decoration(DECORATIONS[level], level)
    wall, icon, accent = FAMILIES[family]
    # "office_5s" is the luxurious form of "office_5".
    luxury, level = level.endswith("s"), int(level.rstrip("s"))
    height = 26 + 13 * level
    tiles = TILES.get(family, 2)
    # All are drawn on 2 x 2 tiles, and enlarged to their plot.
    scene = Scene(2, 2, 100 + height, tiles / 2)
    plot(scene)
    if level == 0:
        site(scene, icon, accent)
        return scene
    roof = "gold" if luxury else None
    side = 1.1 + 0.1 * level
    start = (2 - side) / 2
    if family == "parking":
        for floor in range(level):
            scene.block(
                start, start, side, side, 8 + floor * 16, 18 + floor * 16, wall, roof if floor == level - 1 else None
            )
        height = 2 + 16 * level
    elif family == "training":
        scene.block(start, start, side, side * 0.45, 6, height, wall, roof)
        scene.windows(start, start, side, side * 0.45, height - 18, height - 6)
        scene.top(start, start + side * 0.55, side, side * 0.45, 7, "leaf")
        scene.top(start + side * 0.49, start + side * 0.55, 0.03, side * 0.45, 7, "white")
    elif family == "fair":
        scene.top(0.2, 0.2, 1.6, 1.6, 6, "amber" if luxury else "#D9C79A")
        rides = [("ferris-wheel", 0.85, 0.75, 190), ("circus-tent", 0.75, 1.55, 130), ("carousel-horse", 1.6, 1.2, 100)]
        for ride, u, v, size in rides[: level + 1]:
            scene.icon(":" + ride, u, v, size)
        return scene
    else:
        scene.block(start, start, side, side, 6, height, wall, roof)
        for floor in range(max(1, level // 2 + 1)):
            low = 14 + floor * (height - 14) / max(1, level // 2 + 1)
            scene.windows(start, start, side, side, low, low + 10, count=tiles + 1 + level // 2)
        if family in ("foodservice", "shop"):
            scene.left(start, start + side, side, 26, 32, accent)
            scene.right(start + side, start, side, 26, 32, d.darker(accent, 0.2))
        if level > 2:
            scene.block(start + 0.2, start + 0.2, side * 0.5, side * 0.5, height, height + 16, wall, roof)
            height += 16
    if family == "factory":
        for i in range(1 + level // 2):
            scene.block(start + 0.1 + 0.28 * i, start + 0.1, 0.14, 0.14, height, height + 34, "#8C5A3C")
    scene.icon(":evergreen-tree", 0.35, 1.85, 44)
    if level > 1:
        scene.icon(":deciduous-tree", 1.9, 0.4, 44)
    sign_fill = sign_fill or ("amber" if luxury else accent)
    scene.sign(sign or icon, start + side * 0.75, start + side * 0.75, height, sign_fill)
    return scene


# -- landscapes

WIDTH, HEIGHT = 1850, 1040
THEMES = {  # the ground, what stands around the grounds, what grows on them, and the sky
    "alps": ("#A9C07C", ["peak", "evergreen-tree", "evergreen-tree"], ["evergreen-tree"], "#BFD9EA"),
    "canyon": ("#D9A066", ["mesa", "cactus", "rock", "mesa"], ["cactus"], "#F2D7B0"),
    "country": ("#B5C46B", ["deciduous-tree", "sheaf-of-rice", "sheaf-of-rice"], ["sheaf-of-rice"], "#CFE3EE"),
    "desert": ("#E8D29A", ["palm-tree", "cactus", "cactus", "rock"], ["two-hump-camel", "cactus"], "#F6E6C3"),
    "endtime": ("#8A7F78", ["mesa", "fire", "rock", "rock"], ["rock"], "#B98A7A"),
    "everglades": ("#8FB07A", ["palm-tree", "herb", "herb", "crocodile"], ["herb"], "#C9E0D0"),
    "garden": ("#A9CC7A", ["deciduous-tree", "tulip", "hibiscus", "tulip"], ["tulip", "hibiscus"], "#D5E9F2"),
    "sea": ("#8CC3DC", ["desert-island", "sailboat"], ["palm-tree"], "#CFE9F4"),
    "standard": ("#A9BA6B", ["deciduous-tree", "evergreen-tree", "deciduous-tree"], ["deciduous-tree"], "#C9DFEA"),
    "urban": ("#B4B7BA", ["office-building", "deciduous-tree", "office-building"], ["deciduous-tree"], "#D3DCE2"),
    "wood": ("#8FA860", ["evergreen-tree", "evergreen-tree", "deciduous-tree"], ["evergreen-tree"], "#C6DBC8"),
}
# Things that have no icon, drawn in a box of 100 points.
SHAPES = {
    "peak": d.polygon([(0, 100), (42, 12), (62, 52), (70, 42), (100, 100)], "#8C929A")
    + d.polygon([(42, 12), (62, 52), (70, 42), (100, 100), (58, 100), (50, 60)], "#747A83")
    + d.polygon([(42, 12), (26, 45), (36, 40), (44, 50), (50, 40), (58, 44)], "white"),
    "mesa": d.polygon([(4, 100), (18, 40), (72, 34), (96, 100)], "#B9754A")
    + d.polygon([(72, 34), (96, 100), (60, 100), (54, 36)], "#9C5F3B")
    + d.polygon([(18, 40), (72, 34), (75, 44), (16, 50)], "#D08D5E"),
}


def thing(name, size):
    """A tree, a rock or the like. It stands on the origin, with the middle of its lower edge."""
    if name in SHAPES:
        return d.group(SHAPES[name], x=-size * 0.75, y=-size * 1.5, scale=size * 0.015)
    return d.icon(":" + name, -size / 2, -size, size)


def scattered(things, places, size):
    """A thing at each place, by turns. Each is drawn once, and its places refer to that drawing."""
    defined = "".join(
        d.element("g", thing(name, size), id=f"t{size}{i}") for i, name in enumerate(things)
    )
    shown = "".join(
        d.element("use", href=f"#t{size}{i % len(things)}", transform=f"translate({d.n(x)} {d.n(y)})")
        for i, (x, y) in enumerate(sorted(places, key=lambda place: place[1]))
    )
    return d.element("defs", defined) + shown


# The plots on the map: their middles, and how many tiles they have along each side. The positions count the map's tiles
# row by row, 19 in each. Every other row begins half a tile further left.
PLOTS = [
    (position % 19 * 100 - 50 * (position // 19 % 2) + 50 * tiles, 24.75 * (position // 19), tiles)
    for tiles, positions in {
        2: (230, 239, 308, 317, 332, 382, 410, 543, 554, 613, 636, 640),
        3: (203, 488),
        4: (215,),
    }.items()
    for position in positions
]
# The middle of the arena on the map.
ARENA = 825, 581
# The grounds: their centre, and how far they reach. All plots lie on them, since around them there may be water.
MIDDLE = 880, 505, 910, 470


def is_inside(x, y, share):
    return math.hypot((x - MIDDLE[0]) / MIDDLE[2], (y - MIDDLE[1]) / MIDDLE[3]) < share


def is_free(x, y):
    """Whether a tree can stand there without a building covering its crown, or standing on its roots."""
    if abs(x - ARENA[0]) / 430 + abs(y - 30 - ARENA[1]) / 250 < 1:
        return False
    return not any(abs(x - u) < 40 + 50 * tiles and 0 < y - v + 20 * tiles < 90 + 45 * tiles for u, v, tiles in PLOTS)


def roads(fill):
    """A road around the arena, an avenue that crosses it, and a street from each plot to the avenue, along the tiles.

    Each is a line of its own: as one they would take most of the stadium's first frame."""
    x, y = ARENA
    around = [(x + 25, y - 205), (x + 370, y - 30), (x - 25, y + 205), (x - 370, y + 20)]
    streets = []
    for u, v, _ in PLOTS:
        # How far the street goes to the lower right, or back if that is below 0, until it meets the avenue.
        along = ((x - u) / 100 + (y - v) / 49.5) / 2
        streets.append([(u, v), (u + along * 100, v + along * 49.5)])
    corners = sorted(corner for _, corner in streets)
    ways = [around + around[:1], [corners[0], corners[-1]], *streets]
    drawn = ["M" + "L".join(f"{d.n(a)} {d.n(b)}" for a, b in way) for way in ways]
    return "".join(d.line(way, d.darker(fill, 0.08), 30) for way in drawn) + "".join(
        d.line(way, fill, 24) for way in drawn
    )


def spectators(x, y, width, height, chance):
    """Fans around a pitch, seen from above, behind a rail. Even a club without stands has them."""
    coats = ("ink", "dark", "steel", "navy", "rose", "amber", "light", "brown")
    left, top, step = x - width / 2, y - height / 2, 8
    heads = []
    for away in (7, 14):
        across, down = range(-away, width + away, step), range(-away, height + away, step)
        heads += [(left + a, top + b) for a in across for b in (-away, height + away)]
        heads += [(left + a, top + b) for b in down for a in (-away, width + away)]
    return d.line(f"M{left} {top}h{width}v{height}h{-width}z", "white", 2) + "".join(
        d.disc(a + chance.uniform(-2, 2), b + chance.uniform(-2, 2), 3.5, chance.choice(coats)) for a, b in heads
    )


def theme(name):
    """A landscape: as "alps" the whole one, on which the stadium stands, as "alps_preview" and others a view of it."""
    name, _, kind = name.partition("_")
    ground, things, inside, sky = THEMES[name]
    chance = random.Random(name)
    fill = d.lighter("#B5C46B" if name == "sea" else ground, 0.14)
    if kind == "":
        places = [(chance.uniform(40, WIDTH - 40), chance.uniform(90, HEIGHT)) for _ in range(420)]
        free = [place for place in places if is_free(*place)]
        return d.svg(
            WIDTH,
            HEIGHT,
            d.box(0, 0, WIDTH, HEIGHT, ground),
            d.element("ellipse", cx=MIDDLE[0], cy=MIDDLE[1], rx=MIDDLE[2], ry=MIDDLE[3], fill=fill),
            roads(d.mix(fill, "#D9D4C7", 0.75)),
            scattered(inside, [place for place in free if is_inside(*place, 0.94)], 70),
            scattered(things, [place for place in free if not is_inside(*place, 1.04)], 90),
        )
    if kind == "liveticker":
        # Seen from above, like the pitch that will lie in the middle. Things stand on both sides of it.
        width, height = 486, 360
        places = [(width * (0.12, 0.88)[i % 2] + chance.uniform(-14, 14), 50 + 25 * i) for i in range(12)]
        return d.svg(
            width,
            height,
            d.box(0, 0, width, height, ground),
            d.oval(width / 2, 205, 180, 122, fill) if name == "sea" else "",
            d.clipped(scattered(things, places, 56), f"M0 0H{width}V{height}H0Z"),
            spectators(width / 2, 205, 250, 188, chance),
        )
    # The size of the view, and of the things that stand at its horizon.
    width, height, size = {"details": (900, 560, 110), "preview": (300, 161, 50)}[kind]
    horizon = height * 0.45
    places = [(width * (i + chance.random()) / 9, horizon + chance.uniform(0, 0.12) * height) for i in range(9)]
    return d.svg(
        width,
        height,
        d.box(0, 0, width, height, f"{sky}>white"),
        d.box(0, horizon, width, height - horizon, ground),
        d.clipped(
            # The arena will stand in the foreground.
            (d.oval(width / 2, height * 0.82, width * 0.86, height * 0.26, fill) if name == "sea" else "")
            + scattered(things, places, size),
            f"M0 0H{width}V{height}H0Z",
        ),
    )


CLOUDS = [
    [(60, 50, 40), (110, 40, 50), (160, 55, 35)],
    [(50, 55, 35), (95, 42, 42), (145, 48, 40), (185, 58, 28)],
    [(70, 50, 45), (130, 50, 45)],
    [(45, 58, 30), (90, 45, 45), (150, 40, 48), (200, 58, 30)],
    [(60, 48, 42), (120, 55, 34)],
]


def cloud(number):
    return d.svg(
        240,
        100,
        d.element("g", "".join(d.oval(x, y, r, r * 0.7, "white") for x, y, r in CLOUDS[number - 1]), opacity=0.7),
    )


# -- everything under "arena" and "arenaThumbs"


def famous_stand(place, colors):
    """A stand of a famous stadium: of the highest level, and rounded at the corners."""
    return stand(place, 5, True, *colors)


def picture(name):
    folder, _, stem = name.rpartition("/")
    if folder == "buildings":
        return building(stem).svg()
    if folder == "stadiums":
        return part(stem).svg()
    if folder == "themes":
        return theme(stem.removeprefix("arena_theme_"))
    if folder == "clouds":
        return cloud(int(stem[-1]))
    if folder == "level_num":
        return d.svg(24, 24, d.text(stem[-1], 12, 20, 22, "dark"))
    if folder == "upgrades":
        return building(*UPGRADES[stem]).svg()
    # All other folders are those of famous stadiums. Their stands keep the colours of the thumbnails by which they were
    # bought, whatever the club's colours are.
    return keeping_colors(famous_stand(stem.split("_")[0], SETS[folder.split("/")[1]]).svg())


def framed(drawn):
    """Small thumbnails fill their frame."""
    return d.svg(164, 92, d.box(0, 0, 164, 92, "#D3E2EA>#B5C46B"), d.placed(drawn, 8, 5, 148, 82))


def thumbnail(name):
    folder, _, stem = name.rpartition("/")
    size, stem = re.fullmatch(r"thumb_(small|large)_(\w+)", stem).groups()
    if stem.startswith("stadion_"):
        shape, level = stem.split("_")[1:]
        drawn = arena(lambda place: grass(5) if place == "gras" else stand(place, int(level), shape == "r"))
    elif folder == "upgrades" and stem not in UPGRADES:
        # The thumbnail of "sansiro" is called "san_siro".
        colors = SETS[stem.replace("_", "")]
        drawn = arena(lambda place: grass(5) if place == "gras" else famous_stand(place, colors))
    else:
        drawn = picture(f"{folder}/{stem}")
    return framed(drawn) if size == "small" else drawn
