"""Pieces that all pictures are drawn from: colours, boxes, and icons from the installed icon sets."""

import html
import itertools
import json
import math
import os
import re

HERE = os.path.dirname(os.path.abspath(__file__))

# The game's palette, by the names that the picture tables use.
COLORS = {
    "white": "#FFFFFF",
    "black": "#000000",
    "ink": "#46484B",
    "dark": "#666666",
    "grey": "#999999",
    "silver": "#CDCDCD",
    "light": "#EEEEEE",
    "paper": "#F9F9F9",
    "green": "#8F9B2A",
    "lime": "#ABC225",
    "leaf": "#739A3F",
    "pitch": "#838D44",
    "red": "#A90524",
    "rose": "#C25A65",
    "signal": "#E91C3A",
    "gold": "#ECBB52",
    "amber": "#D5A525",
    "orange": "#E08E19",
    "brown": "#A1522B",
    "blue": "#4289B0",
    "sky": "#9EBCD5",
    "navy": "#3C64AB",
    "steel": "#5C7D98",
    "violet": "#7528B0",
}


def color(name):
    if name in COLORS:
        return COLORS[name]
    if re.fullmatch(r"#[0-9A-Fa-f]{6}", name):
        return name
    raise ValueError(f"There is no colour {name}")


def mix(a, b, share):
    """The colour that lies between two, 0 being the first."""
    channels = zip(*(bytes.fromhex(color(c)[1:]) for c in (a, b)))
    return "#" + "".join(f"{round(x + (y - x) * share):02X}" for x, y in channels)


def lighter(c, share=0.35):
    return mix(c, "white", share)


def darker(c, share=0.3):
    return mix(c, "black", share)


def n(value):
    """A number as short as it can be written."""
    return f"{value:.2f}".rstrip("0").rstrip(".") if value % 1 else str(int(value))


def element(tag, content="", **attributes):
    """Attributes that are none are left out."""
    written = "".join(
        f' {name.replace("_", "-")}="{value if isinstance(value, str) else n(value)}"'
        for name, value in attributes.items()
        if value is not None
    )
    return f"<{tag}{written}>{content}</{tag}>" if content else f"<{tag}{written}/>"


def svg(width, height, *content, **attributes):
    return element(
        "svg",
        "".join(content),
        xmlns="http://www.w3.org/2000/svg",
        width=width,
        height=height,
        viewBox=f"0 0 {n(width)} {n(height)}",
        **attributes,
    )


def placed(picture, x, y, width, height):
    """One of our pictures inside another, as large as fits."""
    start = re.match(r'<svg [^>]*width="([\d.]+)" height="([\d.]+)"[^>]*>', picture)
    own = float(start[1]), float(start[2])
    scale = min(width / own[0], height / own[1])
    return group(
        picture[start.end() : -len("</svg>")],
        x=x + (width - own[0] * scale) / 2,
        y=y + (height - own[1] * scale) / 2,
        scale=scale,
    )


def group(content, name=None, x=0, y=0, scale=1, turn=0, **attributes):
    """A part of a picture. The game finds it by its name, and may put something into an empty one."""
    moves = [f"translate({n(x)} {n(y)})"] if x or y else []
    if turn:
        moves.append(f"rotate({n(turn)})")
    if scale != 1:
        moves.append(f"scale({scale:.4g})")
    return element("g", content or " ", id=name, transform=" ".join(moves) or None, **attributes)


_definitions = itertools.count(1)


def clipped(content, outline):
    name = f"c{next(_definitions)}"
    clip = element("clipPath", element("path", d=outline), id=name)
    return clip + element("g", content, clip_path=f"url(#{name})")


def paint(fill):
    """A fill attribute, and what has to be defined for it. "a>b" runs from top to bottom."""
    if ">" not in fill:
        return "", color(fill)
    name = f"g{next(_definitions)}"
    stops = [color(c) for c in fill.split(">")]
    marks = "".join(f'<stop offset="{n(i / (len(stops) - 1))}" stop-color="{c}"/>' for i, c in enumerate(stops))
    return f'<linearGradient id="{name}" x2="0" y2="1">{marks}</linearGradient>', f"url(#{name})"


def shape(tag, fill, alpha=1, **attributes):
    define, value = paint(fill)
    return define + element(tag, fill=value, fill_opacity=None if alpha == 1 else alpha, **attributes)


def box(x, y, width, height, fill, radius=0, alpha=1):
    return shape("rect", fill, alpha, x=x, y=y, width=width, height=height, rx=radius or None)


def disc(x, y, radius, fill, alpha=1):
    return shape("circle", fill, alpha, cx=x, cy=y, r=radius)


def oval(x, y, radius_x, radius_y, fill, alpha=1):
    return shape("ellipse", fill, alpha, cx=x, cy=y, rx=radius_x, ry=radius_y)


def path(d, fill, alpha=1):
    return shape("path", fill, alpha, d=d)


def polygon(points, fill, alpha=1):
    return shape("polygon", fill, alpha, points=" ".join(f"{n(x)},{n(y)}" for x, y in points))


def line(d, stroke, width, alpha=1):
    return element(
        "path",
        d=d,
        fill="none",
        stroke=color(stroke),
        stroke_width=width,
        stroke_linecap="round",
        stroke_linejoin="round",
        stroke_opacity=None if alpha == 1 else alpha,
    )


def text(words, x, y, size, fill="white", anchor="middle"):
    return element(
        "text", html.escape(words), x=x, y=y, font_size=size, font_weight="bold", text_anchor=anchor, fill=color(fill)
    )


class IconSet:
    """One installed set of icons. Its drawings come out in a box of their own size."""

    def __init__(self, package):
        folder = os.path.join(HERE, "node_modules", "@iconify-json", package)
        with open(os.path.join(folder, "icons.json"), encoding="utf-8") as file:
            data = json.load(file)
        self.icons = data["icons"]
        self.aliases = data.get("aliases", {})
        self.size = data.get("width", 16)

    def body(self, name):
        name = self.aliases.get(name, {}).get("parent", name)
        if name not in self.icons:
            raise ValueError(f"There is no icon {name}")
        return self.icons[name]["body"]


_sets = {}


def icon(name, x, y, size, fill="dark", turn=0):
    """An icon in a square: "star" in one colour, ":trophy" in its own ones."""
    package = "fluent-emoji-flat" if name.startswith(":") else "mdi"
    if package not in _sets:
        _sets[package] = IconSet(package)
    icons = _sets[package]
    body = icons.body(name.lstrip(":"))
    if not name.startswith(":"):
        define, value = paint(fill)
        body = define + body.replace("currentColor", value)
    scale, half = size / icons.size, size / 2
    if not turn:
        return group(body, x=x, y=y, scale=scale)
    # A group turns about its origin, so the icon's middle is put there first.
    return group(group(body, x=-half, y=-half, scale=scale), x=x + half, y=y + half, turn=turn)


def ring(count, radius, x=0, y=0, start=-90):
    """Points on a circle, clockwise."""
    return [
        (
            x + radius * math.cos(math.radians(start + 360 * i / count)),
            y + radius * math.sin(math.radians(start + 360 * i / count)),
        )
        for i in range(count)
    ]


def star(x, y, radius, fill, alpha=1):
    """Five points, and between them the corners of a smaller ring, which is turned by half a step."""
    outer, inner = ring(5, radius, x, y), ring(5, radius * 0.45, x, y, -90 + 36)
    return polygon([p for pair in zip(outer, inner) for p in pair], fill, alpha)
