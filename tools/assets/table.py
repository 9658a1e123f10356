"""Reads the tables in assets/pictures/, which say what most pictures show.

    [icons 24x24 dark]                    a folder, with the size and colour of its pictures
    header_star: star                     an icon
    talent_corner: flag 0,0,16 + soccer gold 10,10,14
    kick 300x200: fill sky>white + :soccer-ball 20,30,90 + text "3:1" white 200,90,40

A picture is layers, the lowest first. Each begins with what it shows: an icon of one colour, an icon in its own colours
(":trophy"), a shape (fill, box, round, disc), a text, a shape of the table's own ("[shape NAME]", the outline of
a 24x24 icon), or another picture ("=icons/header_star"). Then, in any order, a colour, a place "x,y,size" or "x,y,WxH",
a turn in degrees ("@45"), "flip" for left and right exchanged, an opacity ("40%") and a name by which the game finds
the layer ("#c1"). A text begins at a place "x,y,size", and stands in the middle of a place "x,y,WxH".
"""

import re
import shlex

import drawing as d

SIZE = re.compile(r"(\d+)x(\d+)")
PLACE = re.compile(r"(-?[\d.]+),(-?[\d.]+),([\d.]+)(?:x([\d.]+))?")


class Table:
    def __init__(self, find):
        """Other pictures are found by their path."""
        self.find = find
        self.shapes = {}
        # Path without ending: (width, height, layers, colour).
        self.entries = {}

    def read(self, file):
        folder = size = fill = shape = None
        for number, row in enumerate(file, 1):
            row = row.strip()
            if not row or row.startswith("//"):
                continue
            try:
                if row.startswith("["):
                    words = row.strip("[]").split()
                    shape = words[1] if words[0] == "shape" else None
                    if not shape:
                        folder, size, fill = words[0], SIZE.fullmatch(words[1]).groups(), words[2]
                elif shape:
                    self.shapes[shape] = self.shapes.get(shape, "") + row
                else:
                    name, layers = row.split(":", 1)
                    name, *own = name.split()
                    entry = f"{folder}/{name}"
                    if entry in self.entries:
                        raise ValueError(f"{entry} is there twice")
                    width, height = SIZE.fullmatch(own[0]).groups() if own else size
                    self.entries[entry] = (int(width), int(height), layers, fill)
            except (ValueError, AttributeError, IndexError, TypeError) as error:
                raise SystemExit(f"{file.name}:{number}: {error}: {row}") from error

    def picture(self, entry):
        width, height, layers, fill = self.entries[entry]
        return d.svg(width, height, self.layers(layers, width, height, fill))

    def layers(self, layers, width, height, fill="dark"):
        """Nothing reaches beyond the picture's edge."""
        spills = any(
            float(x) < 0 or float(y) < 0 or float(x) + float(w) > width or float(y) + float(h or w) > height
            for x, y, w, h in PLACE.findall(layers)
        )
        content = "".join(self.layer(layer, width, height, fill) for layer in re.split(r"\s\+\s", layers))
        return d.clipped(content, f"M0 0H{width}V{height}H0Z") if spills else content

    def layer(self, layer, width, height, fill):
        what, *words = shlex.split(layer, posix=True)
        words_shown = words.pop(0) if what == "text" else ""
        side = min(width, height)
        x, y, w, h = (
            (0, 0, width, height)
            if what in ("fill", "box", "round") or what[0] == "="
            else ((width - side) / 2, (height - side) / 2, side, side)
        )
        turn, alpha, name, flip = 0, None, None, False
        for word in words:
            if place := PLACE.fullmatch(word):
                x, y, w = (float(value) for value in place.groups()[:3])
                h = float(place[4] or w)
            elif word == "flip":
                flip = True
            elif word.startswith("@"):
                turn = float(word[1:])
            elif word.endswith("%"):
                alpha = float(word[:-1]) / 100
            # A name. Other words with "#" are colours, such as "#FF8000" or "#FF8000>white".
            elif word.startswith("#") and not re.fullmatch("#[0-9A-F]{6}(>.*)?", word):
                name = word[1:]
            else:
                fill = word
        content = self.content(what, words_shown, x, y, w, h, fill, turn)
        if flip:
            content = d.element("g", content, transform=f"translate({d.n(2 * x + w)} 0) scale(-1 1)")
        return d.group(content, name, opacity=alpha) if name or alpha is not None else content

    def content(self, what, words, x, y, w, h, fill, turn):
        if what in ("fill", "box"):
            return d.box(x, y, w, h, fill)
        if what == "round":
            return d.box(x, y, w, h, fill, min(w, h) * 0.15)
        if what == "disc":
            return d.oval(x + w / 2, y + h / 2, w / 2, h / 2, fill)
        if what == "text":
            # A place "x,y,size" has become a square, and the text begins there. In others it stands in the middle. The
            # letters stand on a line at 78% of the height.
            return (
                d.text(words, x, y + h * 0.78, h, fill, "start")
                if w == h
                else d.text(words, x + w / 2, y + h * 0.78, h, fill)
            )
        if what.startswith("="):
            return d.placed(self.find(what[1:]), x, y, w, h)
        if what in self.shapes:
            half = w / 2
            outline = d.group(d.path(self.shapes[what], fill), x=-half, y=-half, scale=w / 24)
            return d.group(outline, x=x + half, y=y + half, turn=turn)
        return d.icon(what, x, y, w, fill, turn)
