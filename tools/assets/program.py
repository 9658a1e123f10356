"""What the program itself shows before and behind everything: its logo and its background."""

import json
import os

import drawing as d

TEXTS = os.path.join(d.HERE, "..", "..", "gamehost", "texts", "start.json")


def name():
    """The game's name has one home, the language file."""
    with open(TEXTS, encoding="utf-8") as file:
        return json.load(file)["label_gamename"]


def logo():
    """The name's words under each other beside a ball, on a ground of their own."""
    words = name().upper().split()
    # The words share the height, and the longest one must not reach beyond the right edge.
    size = min(36 / len(words), 126 / max(len(word) for word in words))
    top = (44 - size * len(words)) / 2 + 1
    lines = "".join(
        d.text(word, 45, top + size * (i + 0.84), size * 1.08, "white", "start") for i, word in enumerate(words)
    )
    return d.svg(
        153,
        44,
        d.box(0, 0, 153, 44, "ink", 8),
        d.box(2, 2, 149, 40, "#A3B02F>#7C8722", 6),
        d.disc(23, 22, 17, "white"),
        d.icon("soccer", 4, 3, 38, "ink"),
        lines,
    )


# The design stage lies in the middle of the background, which reaches this far beyond it on each side, for screens of any shape.
MARGIN_X, MARGIN_Y = 512, 342


def background():
    width, height = 1024 + 2 * MARGIN_X, 768 + 2 * MARGIN_Y
    middle, horizon = width / 2, 760
    # Three tiers, the highest and darkest at the back.
    stands = "".join(
        d.path(
            f"M0 {horizon - 150 + 34 * i}Q{middle} {horizon - 60 + 30 * i} {width} {horizon - 150 + 34 * i}V{horizon + 20}H0Z",
            fill,
        )
        for i, fill in enumerate(["#7E93A3", "#8DA1B0", "#9DB0BD"])
    )
    # Two floodlights: a mast, and on it a board with two rows of four lamps.
    lights = "".join(
        d.box(x - 5, 380, 10, 330, "#6F8492")
        + d.box(x - 52, 330, 104, 62, "#6F8492", 8)
        + "".join(d.disc(x - 34 + 23 * (i % 4), 346 + 28 * (i // 4), 8, "#FFF6C8") for i in range(8))
        for x in (MARGIN_X + 88, width - MARGIN_X - 88)
    )
    # Every second stripe is the bare ground: slanting outlines of this size take longest to paint.
    grass = "".join(
        d.polygon(
            [
                (middle + i * 130, horizon),
                (middle + (i + 1) * 130, horizon),
                (middle + (i + 1) * 420, height),
                (middle + i * 420, height),
            ],
            "#93A83F",
        )
        for i in range(-7, 8, 2)
    )
    marks = d.line(
        f"M0 {horizon + 40}H{width}M{middle} {horizon + 40}V{height}", "white", 6, 0.5
    ) + d.element(
        "ellipse",
        cx=middle,
        cy=horizon + 330,
        rx=330,
        ry=120,
        fill="none",
        stroke="#FFFFFF",
        stroke_width=7,
        stroke_opacity=0.5,
    )
    return d.svg(
        width,
        height,
        d.box(0, 0, width, horizon, "#8FB4CC>#E6EEF2"),
        lights,
        stands,
        d.box(0, horizon, width, height - horizon, "#9DB348"),
        d.clipped(grass + marks, f"M0 {horizon}H{width}V{height}H0Z"),
    )


PICTURES = {"logo": logo, "background": background}


def picture(stem):
    return PICTURES[stem]() if stem in PICTURES else None
