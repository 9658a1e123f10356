"""The arena: the pitch and the eight stands around it, each a picture of its own."""

import math

import drawing as d
from ground import STEP_X, STEP_Y, Scene

# Length and depth, in tiles.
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
# The colour of a stand's walls and its height, by its level from 0 to 5.
WALLS = ["#A9BA6B", "#C0A27C", "#C4C0B8", "#C9CCCF", "#D3D7DA", "#E3E6E8"]
HEIGHTS = [7, 20, 30, 40, 50, 58]
# Tiles from the pitch to the first and behind the last row of seats, and to the outer wall.
FIRST, LAST, EDGE = 0.3, 1.8, 2


class Stand:
    """A stand in one direction from the pitch, such as "n" or "nw", with its last row at the height `high`.

    All stands have the same section, so that neighbours of one level join.
    """

    def __init__(self, direction, high, rounded):
        self.direction, self.high = direction, high
        self.corner = len(direction) == 2
        self.length, self.depth = (2, 3) if direction in "we" else (2, 2)
        # Above the last row there is room for a roof, a mast or a tower.
        self.scene = Scene(self.length, self.depth, high + 60)
        # The points between which the stand has its blocks of seats, one tile away from the pitch: along its side, or
        # around its corner. Aisles run through them. These are the points of the stands "e" and "se"; place() turns
        # them for the others.
        if not self.corner:
            side = self.depth if direction in "we" else self.length
            self.way = [(1, i * 0.5) for i in range(2 * side + 1)]
        elif rounded:
            steps = 6
            self.way = [(math.cos(a), math.sin(a)) for a in (i * math.pi / 2 / steps for i in range(steps + 1))]
        else:
            self.way = [(1, 0), (1, 0.5), (1, 1), (0.5, 1), (0, 1)]

    def place(self, away, step, z):
        """The point on the map at this step of the way, moved to that distance from the pitch, and so high.

        Its u counts towards the lower right, and its v towards the lower left.
        """
        u, v = self.way[step]
        u, v = (u * away, v * away) if self.corner else (away, v)
        if self.direction in "ns":
            u, v = v, u
        if "w" in self.direction:
            u = self.length - u
        if "n" in self.direction:
            v = self.depth - v
        return u, v, z

    def band(self, near, low, far, high):
        """The faces between two lines along the way, each at a distance from the pitch and a height."""
        for i in range(len(self.way) - 1):
            yield [
                self.place(near, i, low),
                self.place(far, i, high),
                self.place(far, i + 1, high),
                self.place(near, i + 1, low),
            ]

    def height(self, away):
        """The height of the rows at this distance from the pitch."""
        return 5 + (self.high - 5) * (away - FIRST) / (LAST - FIRST)

    def polygon(self, face, fill, alpha=1):
        return d.polygon([self.scene.point(*p) for p in face], fill, alpha)

    def add(self, faces, fill, alpha=1):
        for face in faces:
            self.scene.parts.append(self.polygon(face, fill, alpha))

    def wall(self, away, low, high, fill, outwards=True, openings=0):
        """The outer side of a wall or, without `outwards`, the side towards the pitch.

        It is darker the more it looks to the right. Where it looks away from the viewer, nothing is drawn.
        """
        for i, face in enumerate(self.band(away, low, away, high)):
            (u1, v1, _), (u2, v2, _) = face[0], face[3]
            # The sum of u and v grows towards the viewer.
            inner = [sum(self.place(away - 0.1, step, 0)) for step in (i, i + 1)]
            is_outside_seen = u1 + v1 + u2 + v2 > sum(inner)
            if is_outside_seen != outwards:
                continue
            shade = 0.06 + 0.2 * abs(v2 - v1) / (abs(u2 - u1) + abs(v2 - v1))
            self.add([face], d.darker(fill, shade))
            for floor in range(openings):
                z = low + (high - low) * (0.2 + floor * 0.38)
                near, far = ((u1 + (u2 - u1) * share, v1 + (v2 - v1) * share) for share in (0.25, 0.75))
                top = z + 0.22 * (high - low)
                self.add([[(*near, z), (*far, z), (*far, top), (*near, top)]], d.darker(fill, shade + 0.22))

    def ends(self, fill):
        """The stand's section at both its ends, which is seen above a lower neighbour."""
        section = [(FIRST, 0), (FIRST, self.height(FIRST)), (LAST, self.high), (EDGE, self.high), (EDGE, 0)]
        for end, before in ((0, 1), (-1, -2)):
            looks_away = sum(self.place(1, end, 0)) < sum(self.place(1, before, 0))
            if looks_away:
                continue
            face = [self.place(away, end, z) for away, z in section]
            looks_left = face[0][0] != face[-1][0]
            self.add([face], d.darker(fill, 0.06 if looks_left else 0.26))

    def line(self, away, fill, width, alpha):
        """A line between two rows of seats."""
        points = (self.scene.point(*self.place(away, i, self.height(away))) for i in range(len(self.way)))
        self.scene.parts.append(d.line("M" + "L".join(f"{d.n(x)} {d.n(y)}" for x, y in points), fill, width, alpha))


    def roof(self, wall):
        low, high, front = self.high + 14, self.high + 24, 1.15
        self.add(self.band(EDGE, low, front, high), d.lighter(wall, 0.7))
        self.wall(front, high - 5, high, d.darker(wall, 0.25), outwards=False)
        for i in range(len(self.way)):
            ends = (self.scene.point(*p) for p in (self.place(EDGE, i, low), self.place(front, i, high)))
            self.scene.parts.append(d.line("M" + "L".join(f"{d.n(x)} {d.n(y)}" for x, y in ends), wall, 2))

    def mast(self):
        x, y = self.scene.point(*self.place(1.84, len(self.way) // 2, self.high))
        self.scene.parts.append(d.box(x - 2.5, y - 40, 5, 42, "dark") + d.box(x - 17, y - 54, 34, 16, "ink", 2))
        self.scene.parts += [d.disc(x - 11 + 7.3 * i, y - 50 + 8 * j, 3, "#FFF6C8") for i in range(4) for j in range(2)]

    def tower(self, wall):
        x, y = self.scene.point(*self.place(1.7, len(self.way) // 2, self.high))
        self.scene.parts.append(d.box(x - 18, y - 44, 36, 62, d.darker(wall, 0.1)) + d.oval(x, y - 44, 18, 8, wall))
        self.scene.parts += [
            d.line(f"M{d.n(x - 18)} {d.n(low)}L{d.n(x + 18)} {d.n(low + 6)}", d.darker(wall, 0.4), 4)
            for low in (y - 30 + 12 * i for i in range(4))
        ]

    def arch(self):
        """An arch behind the stand, which hides its ends."""
        (x, y), (u, v) = (self.scene.point(*self.place(2.1, i, self.high)) for i in (1, -2))
        for fill, width in (("steel", 14), ("white", 8)):
            curve = f"M{d.n(x)} {d.n(y)}C{d.n(x)} {d.n(y - 100)} {d.n(u)} {d.n(v - 100)} {d.n(u)} {d.n(v)}"
            self.scene.parts.append(d.line(curve, fill, width))


def stand(direction, level, rounded=False, seats="red", second="white", wall=None, mark=None):
    """A stand with its seats, walls and masts.

    The game paints the groups "c1" and "c2", the seats, in the club's colours. So the lines between the rows are
    transparent. A mark, "towers" or "arch", is what a famous arena is known by.
    """
    wall, high = wall or WALLS[level], HEIGHTS[level]
    part = Stand(direction, high, rounded)
    if level == 0:
        part.add(part.band(0, 0, 1.5, high), d.lighter(wall, 0.12))
        part.add(part.band(1.5, high, EDGE, high), d.lighter(wall, 0.25))
        part.wall(EDGE, 0, high, wall)
        return part.scene
    if mark == "arch" and direction == "w":
        part.arch()
    part.ends(wall)
    part.add(part.band(0, 0, FIRST, 0), d.darker(wall, 0.12))
    part.wall(FIRST, 0, part.height(FIRST), d.lighter(wall), outwards=False)
    part.add(part.band(FIRST, part.height(FIRST), LAST, high), d.darker(wall, 0.05))

    # Blocks of seats, each from one distance to another, with a stripe of the second colour from the second level on.
    tiers = [(0.34, 1.76, "c1")]
    if level > 1:
        tiers = [(0.34, 1.0, "c1"), (1.0, 1.2, "c2"), (1.2, 1.76, "c1")]
    if level > 2:
        tiers = [(0.34, 0.9, "c1"), (1.02, 1.3, "c1"), (1.3, 1.48, "c2"), (1.48, 1.76, "c1")]
    rows = {"c1": "", "c2": ""}
    for near, far, row in tiers:
        for face in part.band(near, part.height(near), far, part.height(far)):
            rows[row] += part.polygon(face, seats if row == "c1" else second)
    part.scene.parts += [d.group(content, name) for name, content in rows.items()]
    # The lines between ten rows of seats, and then the aisles across them.
    for i in range(1, 10):
        away = 0.34 + i * 0.142
        part.line(away, "black", 1.5, 0.16)
    for i in range(1, len(part.way) - 1):
        ends = (part.scene.point(*part.place(away, i, part.height(away))) for away in (0.34, 1.76))
        part.scene.parts.append(d.line("M" + "L".join(f"{d.n(x)} {d.n(y)}" for x, y in ends), wall, 3, 0.8))

    part.add(part.band(LAST, high, EDGE, high), d.lighter(wall, 0.45))
    part.wall(EDGE, 0, high, wall, openings=min(2, level // 2))
    # Only the stands at the back get roofs: those of the others would hide the pitch.
    if direction == "w" and level == 4 or direction in ("w", "nw", "n") and level == 5:
        part.roof(wall)
    if mark == "towers" and part.corner:
        part.tower(wall)
    elif part.corner and level > 2:
        part.mast()
    return part.scene


# The stadiums of famous clubs: the colours of seats, their stripe and the walls, and perhaps a mark for stand().
SETS = {
    "anfieldstadium": ("#C8102E", "white", "#D8C6BE"),
    "benficastadium": ("#D42A2A", "white", "#E6E6E6"),
    "imtech": ("#1F5FAE", "white", "#C9D6E2"),
    "juventusstadium": ("white", "black", "#C3C6C9"),
    "mancitystadium": ("#7DB6E0", "white", "#DADDE0"),
    "sansiro": ("#C25A3C", "#4A6FA5", "#D6CBB8", "towers"),
    "stamford": ("#1F4E9E", "white", "#CDD0D3"),
    "wembley": ("#C8102E", "white", "#A9B3BC", "arch"),
}


def grass(quality):
    """The pitch. The better it is, from 0 to 5, the greener; at 0 it has no lines."""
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
    """A part of the arena by its file's name: "gras_2", or "p_sq_ne_3" for the stand in the north-east at level 3.

    A name with "r" in place of "sq" is that of a luxury stand, which is rounded at the corners and has golden walls.
    """
    words = name.split("_")
    if words[0] == "gras":
        return grass(int(words[1]))
    level, is_luxury = int(words[3]), words[1] == "r"
    return stand(words[2], level, is_luxury, wall=d.mix(WALLS[level], "gold", 0.55) if is_luxury else None)


def keeping_colors(content):
    """The picture without the names of the seats' groups, by which the game would paint them in the club's colours."""
    return content.replace(' id="c1"', "").replace(' id="c2"', "")


def arena(draw):
    """All nine parts in their places. `draw` makes one by its direction."""
    height, content = 110, ""
    for direction, (u, v) in PARTS.items():
        scene = draw(direction)
        # Moves the scene so that its corner at the back lies at u, v. All parts together cover 6 x 7 tiles.
        depth = 3 if direction in ("w", "e", "gras") else 2
        x, y = STEP_X * (7 + u - v - depth), height + STEP_Y * (u + v) - (scene.size[1] - STEP_Y * (2 + depth))
        content += d.group("".join(scene.parts), x=x, y=y)
    return d.svg(STEP_X * 13, STEP_Y * 13 + height, keeping_colors(content))
