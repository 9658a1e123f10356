"""Draws flags: those of countries from the installed set, in no more detail than a phone can show, and all others."""

import math
import os
import re
from xml.etree import ElementTree

import drawing as d

INSTALLED = "/usr/share/iso-flags-svg/country-4x3"
# The files of flags that have another name in the game.
FILES = {"EU": "eu", "men": "me", "sco": "_scotland", "wal": "_wales", "us_original": "us"}
# Flags that the installed set lacks: England, Northern Ireland, and Serbia and Montenegro.
DRAWN = {
    "eng": d.box(0, 0, 48, 32, "white") + d.box(21, 0, 6, 32, "#CE1124") + d.box(0, 13, 48, 6, "#CE1124"),
    "nie": d.box(0, 0, 48, 32, "white") + d.line("M0 0L48 32M0 32L48 0", "#CE1124", 5),
    "cs": d.box(0, 0, 48, 11, "#003893") + d.box(0, 11, 48, 10, "white") + d.box(0, 21, 48, 11, "#DE0000"),
}
# Regions and the world have a globe on a ground of this colour.
REGIONS = {
    "int": "blue",
    "INT1": "navy",
    "INT2": "steel",
    "oc": "leaf",
    "wi": "orange",
    "bk": "brown",
    "b1": "green",
    "b2": "rose",
    "zzz": "grey",
}

SVG = "{http://www.w3.org/2000/svg}"
LINK = "{http://www.w3.org/1999/xlink}href"
# The size of the smallest details that are kept, as a share of the flag's width. Coats of arms have finer ones.
FINEST = 1 / 150
# The beginnings of the style properties that are kept.
STYLES = ("fill", "stroke", "stop", "opacity", "color:", "display", "visibility", "clip")


def numbers(text):
    return [float(value) for value in re.findall(r"-?(?:\d+\.?\d*|\.\d+)(?:e-?\d+)?", text)]


def scale_of(transform):
    """Returns by how much a transform makes lines longer, on an average."""
    scale = 1
    for name, values in re.findall(r"(matrix|scale)\s*\(([^)]*)\)", transform):
        v = numbers(values)
        scale *= math.sqrt(abs(v[0] * v[3] - v[1] * v[2] if name == "matrix" else v[0] * v[-1]))
    return scale


def along(points, finest):
    """Yields points of a Bezier curve without its first one, each about as far from the next as can be seen."""
    length = sum(math.dist(a, b) for a, b in zip(points, points[1:]))
    steps = min(24, max(1, math.ceil(length / finest / 3)))
    for step in range(1, steps + 1):
        # Goes by this share of the way between each two points, and again between the new ones, until one is left.
        t, left = step / steps, points
        while len(left) > 1:
            left = [(a[0] + t * (b[0] - a[0]), a[1] + t * (b[1] - a[1])) for a, b in zip(left, left[1:])]
        yield left[0]


def parts_of(outline, finest):
    """Returns the parts of an SVG path: the corners of each, and whether it is closed."""
    at = control = (0, 0)
    parts = []
    # A command is a letter with its numbers, in which an "e" may stand.
    for command, text in re.findall(r"([MLHVCSQTZmlhvcsqtz])([^A-DF-Za-df-z]*)", outline):
        kind, values = command.upper(), numbers(text)
        if kind == "Z":
            parts[-1][1] = True
            at = control = parts[-1][0][0]
        # How many numbers the command takes. If there are more, they repeat it.
        count = {"H": 1, "V": 1, "C": 6, "S": 4, "Q": 4}.get(kind, 2)
        for i in range(0, len(values) - count + 1, count):
            # Small letters count from the last point.
            x, y = at if command.islower() else (0, 0)
            v = values[i : i + count]
            # These two name one coordinate. The other one stays.
            if kind in "HV":
                v = [v[0], at[1] - y] if kind == "H" else [at[0] - x, v[0]]
            points = [(x + v[j], y + v[j + 1]) for j in range(0, len(v), 2)]
            # Such a curve begins in the direction in which the one before has ended.
            if kind in "ST":
                points.insert(0, (2 * at[0] - control[0], 2 * at[1] - control[1]))
            if kind == "M" and i == 0:
                parts.append([[], False])
            # What follows a closed part begins a new one at the same point.
            elif parts[-1][1]:
                parts.append([[at], False])
            parts[-1][0].extend(along([at, *points], finest) if kind in "CSQT" else points)
            control = points[-2] if kind in "CSQT" else points[-1]
            at = points[-1]
    return parts


def straightened(points, finest):
    """Returns the corners without those that lie nearly on the line between others."""
    first, last = points[0], points[-1]
    length = math.dist(first, last)

    def off(point):
        """How far a point lies from the line between the first and the last."""
        if length == 0:
            return math.dist(first, point)
        return abs((last[0] - first[0]) * (first[1] - point[1]) - (first[0] - point[0]) * (last[1] - first[1])) / length

    farthest = max(range(1, len(points) - 1), key=lambda i: off(points[i]), default=0)
    if not farthest or off(points[farthest]) < finest:
        return [first, last]
    return straightened(points[: farthest + 1], finest)[:-1] + straightened(points[farthest:], finest)


def slimmed_outline(outline, finest):
    """Returns an SVG path without needless detail; None for one that is too small to be seen."""
    # Arcs are kept as they are: parts_of() does not know them.
    if re.search("[Aa]", outline):
        return outline
    result = ""
    for points, closed in parts_of(outline, finest):
        xs, ys = zip(*points)
        if max(max(xs) - min(xs), max(ys) - min(ys)) < finest:
            continue
        corners = straightened([*points, points[0]] if closed else points, finest / 3)
        result += "M" + " ".join(f"{x:.5g} {y:.5g}" for x, y in (corners[:-1] if closed else corners))
        result += "Z" * closed
    return min(result, outline, key=len) if result else None


def slimmed(element, used, finest):
    """Writes an element without needless detail, and without what the drawing program has left there for itself.

    The ids in `used` are kept, since other elements refer to them.
    """
    if not isinstance(element.tag, str) or not element.tag.startswith(SVG) or element.tag == SVG + "metadata":
        return ""
    finest /= scale_of(element.get("transform", "")) or 1
    attributes = {key: value for key, value in element.items() if "{" not in key}
    if attributes.get("id") not in used:
        attributes.pop("id", None)
    if element.tag == SVG + "defs":
        # It is drawn only where it is used, and may be larger there.
        finest = 0
    if "style" in attributes:
        kept = (part.strip() for part in attributes["style"].split(";"))
        attributes["style"] = ";".join(part for part in kept if part.startswith(STYLES)) or None
    if "d" in attributes and finest:
        attributes["d"] = slimmed_outline(attributes["d"], finest)
        if not attributes["d"]:
            return ""
    if LINK in element.keys():
        attributes["xlink:href"] = element.get(LINK)
    return d.element(
        element.tag.removeprefix(SVG), "".join(slimmed(child, used, finest) for child in element), **attributes
    )


def installed(file):
    """Draws a flag of the installed set."""
    root = ElementTree.parse(os.path.join(INSTALLED, file + ".svg")).getroot()
    x, y, width, height = numbers(root.get("viewBox") or f'0 0 {root.get("width")} {root.get("height")}')
    written = ElementTree.tostring(root, encoding="unicode")
    used = set(re.findall(r'(?:href="|url\(["\']?)#([^"\')]+)', written))
    kept = {key: root.get(key) for key in ("fill-rule", "stroke-width", "stroke", "fill")}
    # The game shows flags a little wider than they are drawn.
    fitted = d.element(
        "g",
        "".join(slimmed(child, used, width * FINEST) for child in root),
        **kept,
        transform=f"scale({48 / width:.5g} {32 / height:.5g}) translate({d.n(-x)} {d.n(-y)})",
    )
    linked = {"xmlns:xlink": "http://www.w3.org/1999/xlink"} if "xlink:" in fitted else {}
    return d.svg(48, 32, d.clipped(fitted, "M0 0H48V32H0Z"), **linked)


def flag(name):
    if name in DRAWN:
        return d.svg(48, 32, d.clipped(DRAWN[name], "M0 0H48V32H0Z"))
    if name in REGIONS:
        return d.svg(48, 32, d.box(0, 0, 48, 32, REGIONS[name]), d.icon("earth", 12, 4, 24, "white"))
    return installed(FILES.get(name, name))
