"""The stadium grounds, seen from above at an angle: buildings, stands, landscapes, and their thumbnails.

One tile of the map is 160 x 79.2 points in these pictures; the game shows them smaller by 1.6. Places on the ground
count in tiles, u towards the lower right and v towards the lower left; heights count in points.
"""

import math
import random
import re

import drawing as d

STEP_X, STEP_Y = 80, 39.6


class Scene:
    """Solids on a piece of ground, which has to be built from the back to the front."""

    def __init__(self, length, depth, height):
        self.size = STEP_X * (length + depth), STEP_Y * (length + depth) + height
        self.origin = STEP_X * depth, height
        self.parts = []

    def point(self, u, v, z=0):
        return self.origin[0] + STEP_X * (u - v), self.origin[1] + STEP_Y * (u + v) - z

    def face(self, points, fill, alpha=1):
        self.parts.append(d.polygon([self.point(*p) for p in points], fill, alpha))

    def top(self, u, v, length, depth, z, fill, alpha=1):
        self.face([(u, v, z), (u + length, v, z), (u + length, v + depth, z), (u, v + depth, z)], fill, alpha)

    def left(self, u, v, length, low, high, fill):
        self.face([(u, v, low), (u + length, v, low), (u + length, v, high), (u, v, high)], fill)

    def right(self, u, v, depth, low, high, fill):
        self.face([(u, v, low), (u, v + depth, low), (u, v + depth, high), (u, v, high)], fill)

    def block(self, u, v, length, depth, low, high, fill, roof=None):
        self.left(u, v + depth, length, low, high, d.darker(fill, 0.1))
        self.right(u + length, v, depth, low, high, d.darker(fill, 0.28))
        self.top(u, v, length, depth, high, roof or d.lighter(fill, 0.3))

    def windows(self, u, v, length, depth, low, high, fill="#DCE8EF", count=4):
        for i in range(count):
            self.left(u + length * (i + 0.25) / count, v + depth, length * 0.5 / count, low, high, fill)
            self.right(u + length, v + depth * (i + 0.25) / count, depth * 0.5 / count, low, high, d.darker(fill, 0.15))

    def icon(self, name, u, v, size, fill="white", z=0):
        x, y = self.point(u, v, z)
        self.parts.append(d.icon(name, x - size / 2, y - size, size, fill))

    def sign(self, name, u, v, z, fill):
        x, y = self.point(u, v, z)
        self.parts.append(
            d.box(x - 2, y - 14, 4, 14, "dark")
            + d.disc(x, y - 32, 23, "white")
            + d.disc(x, y - 32, 20, fill)
            + d.icon(name, x - 14, y - 46, 28, "white")
        )

    def svg(self):
        return d.svg(*self.size, *self.parts)


# -- buildings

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
DECORATIONS = {
    "0": [],
    "1": ["deciduous-tree"],
    "2": ["deciduous-tree", "evergreen-tree"],
    "black_pyramid": [],
    "pyramid_glas": [],
    "castle": ["castle"],
    "climbing_park": ["person-climbing", "mountain"],
    "eiffel": ["tokyo-tower"],
    "fanmile": ["crossed-flags", "mirror-ball"],
    "fountain": ["fountain"],
    "grass": ["sunflower"],
    "house": ["house-with-garden"],
    "lake_small": ["duck"],
    "minigolf": ["person-golfing"],
    "monument": ["moai"],
    "park_big": ["deciduous-tree", "deciduous-tree", "evergreen-tree"],
    "playground": ["playground-slide"],
    "villa": ["house", "palm-tree"],
    "waterpark": ["playground-slide", "person-swimming"],
}
SINGLE = {
    "special_efc_flags": ["crossed-flags", "triangular-flag"],
    "special_wc": ["restroom"],
    "vip_lounge": ["couch-and-lamp", "clinking-glasses"],
}
UPGRADES = {
    "currywurst": ("foodservice_5s", "food-hot-dog"),
    "office": ("office_5s", "star"),
    "training_def": ("training_5s", "shield"),
    "training_kep": ("training_5s", "hand-back-right"),
    "training_mid": ("training_5s", "strategy"),
    "training_off": ("training_5s", "soccer"),
    "training_wng": ("training_5s", "run-fast"),
    "youth_benfica": ("youth_5s", "bird"),
    "youth_def": ("youth_5s", "shield"),
    "youth_mid": ("youth_5s", "strategy"),
    "youth_off": ("youth_5s", "soccer"),
    "youth_wng": ("youth_5s", "run-fast"),
}


def plot(scene, fill="#A9BA6B"):
    scene.block(0, 0, 2, 2, 0, 6, fill)


def decoration(things, name):
    scene = Scene(2, 2, 110)
    water = name in ("lake_small", "waterpark", "fountain")
    plot(scene)
    if water:
        scene.top(0.3, 0.3, 1.4, 1.4, 6, "#8CC3DC")
    if "pyramid" in name:
        fill = "ink" if "black" in name else "#A9D3E6"
        scene.face([(0.3, 1.7, 6), (1.7, 1.7, 6), (1, 1, 110)], d.lighter(fill, 0.15))
        scene.face([(1.7, 0.3, 6), (1.7, 1.7, 6), (1, 1, 110)], d.darker(fill, 0.1))
    places = {
        1: [(1.15, 1.15, 130)],
        2: [(0.75, 1.3, 96), (1.45, 0.95, 96)],
        3: [(0.7, 0.9, 96), (0.9, 1.7, 90), (1.7, 0.95, 90)],
    }
    for thing, (u, v, size) in zip(things, places.get(len(things), [])):
        scene.icon(":" + thing, u, v, size)
    return scene


def site(scene, sign, fill):
    scene.top(0.25, 0.25, 1.5, 1.5, 6, "#C9B48A")
    scene.block(0.5, 0.5, 0.7, 0.7, 6, 14, "#B9B9B0")
    scene.icon(":construction", 1.3, 1.5, 50)
    scene.sign(sign, 0.8, 0.8, 20, fill)


def building(name, sign=None):
    if name in SINGLE:
        return decoration(SINGLE[name], name)
    family, level = name.rsplit("_", 1) if not name.startswith("decoration_") else ("decoration", name[11:])
    if family == "decoration":
        return decoration(DECORATIONS[level], level)
    wall, icon, accent = FAMILIES[family]
    luxury, level = level.endswith("s"), int(level.rstrip("s"))
    height = 26 + 13 * level
    scene = Scene(2, 2, 60 + height)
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
    else:
        scene.block(start, start, side, side, 6, height, wall, roof)
        for floor in range(max(1, level // 2 + 1)):
            low = 14 + floor * (height - 14) / max(1, level // 2 + 1)
            scene.windows(start, start, side, side, low, low + 10, count=3 + level // 2)
        if level > 2:
            scene.block(start + 0.2, start + 0.2, side * 0.5, side * 0.5, height, height + 16, wall, roof)
            height += 16
    if family == "factory":
        for i in range(1 + level // 2):
            scene.block(start + 0.1 + 0.28 * i, start + 0.1, 0.14, 0.14, height, height + 34, "#8C5A3C")
    scene.icon(":evergreen-tree", 0.35, 1.85, 44)
    if level > 1:
        scene.icon(":deciduous-tree", 1.9, 0.4, 44)
    scene.sign(sign or icon, start + side * 0.75, start + side * 0.75, height, "amber" if luxury else accent)
    return scene


# -- the arena: the pitch and the eight stands around it

PITCH = (2, 3)
# Where each part's ground begins, in the order in which they cover each other.
PARTS = {
    "nw": (0, 0),
    "w": (0, 2),
    "n": (2, 0),
    "gras": (2, 2),
    "ne": (4, 0),
    "sw": (0, 5),
    "e": (4, 2),
    "s": (2, 5),
    "se": (4, 5),
}
CONCRETE = ["#A9BA6B", "#B98A5E", "#B4B7BA", "#C3C6C9", "#CDD0D3", "#DADDE0"]
HEIGHTS = [8, 30, 44, 58, 72, 86]


def stand(direction, level, rounded=False, seats="red", second="white", wall=None):
    """Rises from the pitch outwards, in steps. Its seats and every fourth row take the club's colours."""
    length, depth = (2, 3) if direction in "we" else (2, 2)
    across = 0.5 if direction not in "we" else depth
    along = 0.5 if direction not in "ns" else length
    wall, high = wall or CONCRETE[level], HEIGHTS[level]
    scene = Scene(length, depth, high + 20)

    def height(u, v):
        away_u = length - u if "w" in direction else u if "e" in direction else 0
        away_v = depth - v if "n" in direction else v if "s" in direction else 0
        away = math.hypot(away_u, away_v) if rounded else max(away_u, away_v)
        return high * (0.2 + 0.8 * away / 2) if away < 2.1 else 0

    rows = {"c1": "", "c2": ""}
    places = [(u * along, v * across) for u in range(round(length / along)) for v in range(round(depth / across))]
    for u, v in sorted(places, key=sum):
        here = height(u + along / 2, v + across / 2)
        if not here:
            continue
        scene.block(u, v, along, across, 0, here, wall)
        if level:
            row = "c2" if level > 1 and here > 0.85 * high else "c1"
            corners = (u + 0.08, v + 0.08), (u + along, v + 0.08), (u + along, v + across), (u + 0.08, v + across)
            rows[row] += d.polygon([scene.point(*corner, here) for corner in corners], seats if row == "c1" else second)
    if level:
        scene.parts += [d.group(content, name) for name, content in rows.items()]
    if level > 3 and len(direction) == 2:
        near = 0.7 if rounded else 0.3
        x, y = scene.point(near if "w" in direction else 2 - near, near if "n" in direction else 2 - near, high)
        scene.parts.append(d.box(x - 3, y - 20, 6, 30, "dark") + d.box(x - 16, y - 20, 32, 12, "#FFF6C8", 2))
    return scene


# The stadiums of famous clubs: seats, their stripe, and the walls.
SETS = {
    "anfieldstadium": ("#C8102E", "white", "#D8C6BE"),
    "benficastadium": ("#D42A2A", "white", "#E6E6E6"),
    "imtech": ("#1F5FAE", "white", "#C9D6E2"),
    "juventusstadium": ("white", "black", "#C3C6C9"),
    "mancitystadium": ("#7DB6E0", "white", "#DADDE0"),
    "sansiro": ("#C25A3C", "#4A6FA5", "#D6CBB8"),
    "stamford": ("#1F4E9E", "white", "#CDD0D3"),
    "wembley": ("#C8102E", "white", "#F1F1F1"),
}


def grass(quality):
    scene = Scene(*PITCH, 0)
    fill = d.mix("#B7A25E", "#7FA63A", quality / 5)
    scene.top(0, 0, 2, 3, 0, fill)
    for i in range(0, 8, 2):
        scene.top(0.1, 0.1 + i * 0.35, 1.8, 0.35, 0, d.darker(fill, 0.07))
    if quality:
        mark = lambda points: scene.parts.append(
            d.line("M" + "L".join(f"{d.n(x)} {d.n(y)}" for x, y in (scene.point(*p) for p in points)), "white", 2.5)
        )  # noqa: E731
        mark([(0.1, 0.1), (1.9, 0.1), (1.9, 2.9), (0.1, 2.9), (0.1, 0.1)])
        mark([(0.1, 1.5), (1.9, 1.5)])
        for near, far in ((0.1, 0.55), (2.9, 2.45)):
            mark([(0.55, near), (0.55, far), (1.45, far), (1.45, near)])
        x, y = scene.point(1, 1.5)
        scene.parts.append(
            d.element("ellipse", cx=x, cy=y, rx=38, ry=19, fill="none", stroke="#FFFFFF", stroke_width=2.5)
        )
    return scene


def part(name):
    """A part of the arena by its file's name: "gras_2", "p_sq_ne_3"."""
    words = name.split("_")
    if words[0] == "gras":
        return grass(int(words[1]))
    return stand(words[2], int(words[3]), rounded=words[1] == "r")


def arena(draw):
    """All nine parts in their places. `draw` makes one by its direction."""
    height, content = 110, ""
    for direction, (u, v) in PARTS.items():
        scene = draw(direction)
        depth = 3 if direction in ("w", "e", "gras") else 2
        x, y = STEP_X * (7 + u - v - depth), height + STEP_Y * (u + v) - (scene.size[1] - STEP_Y * (2 + depth))
        content += d.group("".join(scene.parts), x=x, y=y)
    return d.svg(STEP_X * 13, STEP_Y * 13 + height, content.replace(' id="c1"', "").replace(' id="c2"', ""))


# -- landscapes

WIDTH, HEIGHT = 1850, 1040
THEMES = {  # the ground, what grows on it, and the sky
    "alps": ("#B9CC8A", ["snow-capped-mountain", "evergreen-tree", "evergreen-tree"], "#BFD9EA"),
    "canyon": ("#D9A066", ["mountain", "cactus", "rock"], "#F2D7B0"),
    "country": ("#B5C46B", ["sheaf-of-rice", "deciduous-tree", "house-with-garden"], "#CFE3EE"),
    "desert": ("#E8D29A", ["palm-tree", "cactus", "two-hump-camel"], "#F6E6C3"),
    "endtime": ("#8A7F78", ["volcano", "fire", "rock"], "#B98A7A"),
    "everglades": ("#8FB07A", ["herb", "crocodile", "palm-tree"], "#C9E0D0"),
    "garden": ("#A9CC7A", ["tulip", "hibiscus", "deciduous-tree"], "#D5E9F2"),
    "sea": ("#8CC3DC", ["sailboat", "desert-island", "tropical-fish"], "#CFE9F4"),
    "standard": ("#A9BA6B", ["deciduous-tree", "evergreen-tree", "deciduous-tree"], "#C9DFEA"),
    "urban": ("#B4B7BA", ["office-building", "cityscape", "automobile"], "#D3DCE2"),
    "wood": ("#8FA860", ["evergreen-tree", "evergreen-tree", "mushroom"], "#C6DBC8"),
}


def scattered(things, places, size):
    """Each thing is drawn once and shown again and again."""
    defined = "".join(
        d.element("g", d.icon(":" + thing, -size / 2, -size, size), id=f"t{i}") for i, thing in enumerate(things)
    )
    shown = "".join(
        d.element("use", href=f"#t{i % len(things)}", transform=f"translate({d.n(x)} {d.n(y)})")
        for i, (x, y) in enumerate(sorted(places, key=lambda place: place[1]))
    )
    return d.element("defs", defined) + shown


def theme(name):
    name, _, kind = name.partition("_")
    ground, things, sky = THEMES[name]
    chance = random.Random(name)
    if kind == "":
        # The middle belongs to the arena and the buildings around it.
        places = [(chance.uniform(40, WIDTH - 40), chance.uniform(90, HEIGHT)) for _ in range(260)]
        places = [(x, y) for x, y in places if abs(x - WIDTH / 2) / 900 + abs(y - HEIGHT / 2) / 480 > 1.05]
        center = [(850, 390), (1190, 560), (800, 755), (460, 590)]
        inner = d.polygon(
            [(925, 60), (1790, 520), (925, 980), (60, 520)], d.lighter("#B5C46B" if name == "sea" else ground, 0.12)
        )
        return d.svg(
            WIDTH,
            HEIGHT,
            d.box(0, 0, WIDTH, HEIGHT, ground),
            inner,
            d.polygon(center, "#C9CCC4"),
            scattered(things, places, 90),
        )
    width, height, size = {"details": (900, 560, 110), "liveticker": (486, 216, 60), "preview": (300, 161, 50)}[kind]
    horizon = height * 0.45
    places = [(width * (i + chance.random()) / 9, horizon + chance.uniform(0, 0.12) * height) for i in range(9)]
    return d.svg(
        width,
        height,
        d.box(0, 0, width, height, f"{sky}>white"),
        d.box(0, horizon, width, height - horizon, ground),
        d.clipped(scattered(things, places, size), f"M0 0H{width}V{height}H0Z"),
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
    return stand(stem.split("_")[0], 5, True, *SETS[folder.split("/")[1]]).svg()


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
        colors = SETS[stem.replace("_", "", 1) if stem != "stamford" else stem]
        drawn = arena(lambda place: grass(5) if place == "gras" else stand(place, 5, True, *colors))
    else:
        drawn = picture(f"{folder}/{stem}")
    return framed(drawn) if size == "small" else drawn
