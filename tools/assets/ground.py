"""The ground of the stadium's map, and solids on it, seen from above at an angle.

One tile of the map is 160 x 79.2 points in these pictures; the game shows them smaller by 1.6. Places on the ground
count in tiles, u towards the lower right and v towards the lower left; heights count in points.
"""

import drawing as d

# How far one tile along u or v leads in the picture: half the tile's width, and half its height.
STEP_X, STEP_Y = 80, 39.6


class Scene:
    """Solids on a piece of ground of length x depth tiles, which has to be built from the back to the front.

    The height is the room for the highest solid. The scale enlarges the whole scene.
    """

    def __init__(self, length, depth, height, scale=1):
        # Heights are scaled by less than the ground.
        self.scale, self.rise = scale, (1 + scale) / 2
        across = scale * (length + depth)
        self.size = STEP_X * across, STEP_Y * across + height * self.rise
        self.origin = STEP_X * depth * scale, height * self.rise
        self.parts = []

    def point(self, u, v, z=0):
        u, v = u * self.scale, v * self.scale
        return self.origin[0] + STEP_X * (u - v), self.origin[1] + STEP_Y * (u + v) - z * self.rise

    def face(self, points, fill, alpha=1):
        self.parts.append(d.polygon([self.point(*p) for p in points], fill, alpha))

    def top(self, u, v, length, depth, z, fill, alpha=1):
        self.face([(u, v, z), (u + length, v, z), (u + length, v + depth, z), (u, v + depth, z)], fill, alpha)

    def left(self, u, v, length, low, high, fill):
        """A wall that looks to the lower left."""
        self.face([(u, v, low), (u + length, v, low), (u + length, v, high), (u, v, high)], fill)

    def right(self, u, v, depth, low, high, fill):
        """A wall that looks to the lower right."""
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

    def sign(self, name, u, v, z, fill, size=72):
        """A sign on a pole, large enough to tell buildings apart in a list."""
        x, y = self.point(u, v, z)
        size *= self.scale
        y -= 10 + size / 2
        self.parts.append(
            d.box(x - 3, y, 6, 10 + size / 2, "dark")
            + d.disc(x, y, size / 2, "white")
            + d.disc(x, y, size / 2 - 4, fill)
            + d.icon(name, x - size * 0.32, y - size * 0.32, size * 0.64, "white")
        )

    def tower(self):
        """An iron tower on four legs, in the middle of 2 x 2 tiles."""
        # Half of the tower's width, in tiles, at some heights.
        outline = [(0.5, 6), (0.3, 50), (0.16, 95), (0.02, 200)]
        for near in (-1, 1):
            for (wide, low), (narrow, high) in zip(outline, outline[1:]):
                for side in (-1, 1):
                    foot = 1 + side * wide, 1 + near * wide, low
                    # A leg, and a thinner strut across to the leg beside it.
                    self.beam(foot, (1 + side * narrow, 1 + near * narrow, high), 7)
                    self.beam(foot, (1 - side * narrow, 1 + near * narrow, high), 3)
        # The two platforms.
        for half, z in ((0.32, 50), (0.18, 95)):
            self.block(1 - half, 1 - half, 2 * half, 2 * half, z, z + 5, "#9A7B57")

    def beam(self, start, end, width):
        (x1, y1), (x2, y2) = self.point(*start), self.point(*end)
        self.parts.append(d.line(f"M{d.n(x1)} {d.n(y1)}L{d.n(x2)} {d.n(y2)}", "#8A6A48", width))

    def svg(self):
        return d.svg(*self.size, *self.parts)
