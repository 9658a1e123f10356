"""Club crests, jerseys and shirts: layers that lie over each other in the colours of a club.

The game gives grounds and patterns their colours. Those that they have here only tell them apart.
"""

import re

import drawing as d
from drawing import clipped

# -- crests: a ground and a pattern, each in one colour of the club, under an outline of their own

CREST = 200
CREST_OUTLINES = [
    "M100 8C130 26 158 30 182 30V104C182 152 142 180 100 194 58 180 18 152 18 104V30C42 30 70 26 100 8Z",
    "M100 8A92 92 0 1 1 99.9 8Z",
    "M20 12H180V112C180 152 140 178 100 194 60 178 20 152 20 112Z",
    "M100 6L182 53V147L100 194 18 147V53Z",
    "M34 10C60 22 80 10 100 10 120 10 140 22 166 10L184 46C172 80 188 150 100 194 12 150 28 80 16 46Z",
    "M16 14H184L166 120 100 194 34 120Z",
    "M100 6C150 6 176 50 176 100S150 194 100 194 24 150 24 100 50 6 100 6Z",
    "M100 4L192 100 100 196 8 100Z",
    "M62 8H138L192 62V138L138 192H62L8 138V62Z",
]
CREST_PATTERNS = [
    "M40 0H68V200H40ZM86 0H114V200H86ZM132 0H160V200H132Z",
    "M0 70H200V130H0Z",
    "M0 0H50L200 150V200H150L0 50Z",
    "M100 0H200V200H100Z",
    "M0 60L100 130 200 60V110L100 180 0 110Z",
    "M0 0H100V100H0ZM100 100H200V200H100Z",
    "M0 28H200V56H0ZM0 84H200V112H0ZM0 140H200V168H0Z",
    "M80 0H120V80H200V120H120V200H80V120H0V80H80Z",
    "M100 44A56 56 0 1 1 99.9 44Z",
]


def crest_shadow(outline, rim, content=""):
    return (
        clipped(d.box(100, 0, 100, 200, "black", alpha=0.1), outline)
        + d.line(outline, rim, 10)
        + d.element("g", d.line(outline, "white", 3), transform="translate(10 10) scale(.9)")
        + content
    )


def crest(name):
    """A layer of a crest. The "zp" rim is that of the game's second brand, "qm" a club that is not known."""
    if match := re.fullmatch(r"standard_logo_(\d)_(\w+)", name):
        outline, pattern = CREST_OUTLINES[int(match[1]) - 1], CREST_PATTERNS[int(match[1]) - 1]
        draw = {
            "ground": lambda: d.path(outline, "dark"),
            "pattern": lambda: clipped(d.path(pattern, "silver"), outline),
            "shadow": lambda: crest_shadow(outline, "ink"),
            "shadow_zp": lambda: crest_shadow(outline, "navy"),
            "shadow_qm": lambda: crest_shadow(outline, "ink", d.text("?", 100, 138, 110)),
        }
        return d.svg(CREST, CREST, draw[match[2]]())
    return None


# -- the small jersey that stands for a player; its lower left corner can fold

JERSEY = "M35 5C40 12 60 12 65 5L81 11 99 33 85 46 79.5 41V97Q50 100 20.5 97V41L15 46 1 33 19 11Z"


def jersey(name):
    seam = d.path("M35 5C40 12 60 12 65 5L70 7C62 19 38 19 30 7Z", "black", 0.35)
    shade = clipped(
        d.box(62, 0, 38, 100, "black", alpha=0.12) + d.box(0, 0, 100, 100, "white>silver", alpha=0.08), JERSEY
    )
    fold = d.polygon([(20.5, 62), (57, 98), (51, 78), (38, 66)], "white") + d.line("M20.5 62L57 98", "ink", 1.5, 0.5)
    draw = {
        "ground": lambda: d.path(JERSEY, "silver"),
        "ground_base": lambda: d.path(JERSEY, "dark"),
        "ground_shadow": lambda: shade + seam + d.line(JERSEY, "black", 1.5, 0.4),
        "overlay": lambda: clipped(d.box(0, 0, 100, 50, "white", alpha=0.15), JERSEY),
        "overlay_corner": lambda: fold,
        "overlay_shadow": lambda: d.line(JERSEY, "black", 3, 0.3),
    }
    return d.svg(100, 100, draw[name]())


# -- shirts: all sizes show the same one. The smaller the picture, the more of it is a footballer's face, and the nearer
# the shirt below. Each size has the shirt's scale, and how far it lies below the upper edge.

SHIRT = "M72 14C84 30 116 30 128 14L160 24 196 74 168 98 156 86V190Q100 196 44 190V86L32 98 4 74 40 24Z"
SHIRT_SIZES = {"fullsize": (1, 0), "large": (1.35, 42), "small": (1.6, 70)}
# Portraits show only the part of a shirt from x = 50 to 150 and down to y = 71, so each pattern has something there.
SHIRT_PATTERNS = {
    "standard_jersey_1": "M58 0H74V200H58ZM92 0H108V200H92ZM126 0H142V200H126Z",
    "standard_jersey_2": "M0 60H200V80H0ZM0 100H200V120H0ZM0 140H200V160H0Z",
    "standard_jersey_3": "M100 0H200V200H100Z",
    "standard_jersey_4": "M40 20H80L170 170V200H140Z",
    "standard_jersey_5": "M82 0H118V200H82Z",
    "standard_jersey_6": "M0 0H62V200H0ZM138 0H200V200H138Z",
    "standard_jersey_7": "M0 26L100 76 200 26V56L100 106 0 56Z",
    "standard_jersey_8": "M0 46H200V96H0Z",
    "advanced_jersey_1": "".join(f"M{x} 0H{x + 4}V200H{x}Z" for x in range(48, 156, 14)),
    "advanced_jersey_2": "".join(f"M{x} {y}h20v20h-20z" for y in range(20, 200, 20) for x in range(y % 40, 200, 40)),
    "advanced_jersey_3": "M30 20H60L170 160V190ZM60 10H84L180 130V150Z",
    "advanced_jersey_4": "M88 0H112V84H200V108H112V200H88V108H0V84H88Z",
    "advanced_jersey_5": "M0 200V110L100 50 200 110V200Z",
    "advanced_jersey_6": "M44 80Q74 130 58 200H44ZM156 80Q126 130 142 200H156ZM0 0H80L34 100H0ZM200 0H120L166 100H200Z",
    "advanced_jersey_7": "M40 20H64L100 90 136 20H160L100 130Z",
    "advanced_jersey_8": "".join(f"M{x} 200L{x + 100} 0h14L{x + 14} 200z" for x in range(-60, 200, 34)),
}


def shirt_layer(layer):
    pattern = SHIRT_PATTERNS.get(layer.removesuffix("_pattern"))
    if pattern:
        return clipped(d.path(pattern, "silver"), SHIRT)
    # Begins below what portraits show, since its upper end alone looks like a tear.
    shade = d.path("M156 86V190Q130 193 124 193 140 140 138 84Z", "black", 0.12) + d.path(
        "M44 86V190L54 191Q62 130 44 86Z", "black", 0.12
    )
    return {
        "Jersey_ground": lambda: d.path(SHIRT, "dark"),
        "Jersey_collar": lambda: d.path("M68 12C80 2 120 2 132 12L128 30H72Z", "ink"),
        "Jersey_AO": lambda: shade
        + d.line("M72 14C84 30 116 30 128 14", "ink", 6)
        + d.line("M44 86L40 60M156 86L160 60", "black", 2, 0.3)
        + d.line(SHIRT, "black", 2, 0.3),
    }[layer]()


def shirt(name):
    if "/" in name:
        size, layer = name.split("/")
        scale, drop = SHIRT_SIZES[size]
        content = d.group(shirt_layer(layer), x=100 - 100 * scale, y=drop, scale=scale)
        return d.svg(200, 200, content if scale == 1 else clipped(content, "M0 0H200V200H0Z"))
    if name in SHIRT_PATTERNS:
        # By this picture the player chooses a design. The game paints it in one colour, so the pattern is told from the
        # rest of the shirt by how much shines through.
        return d.svg(
            200,
            200,
            d.path(SHIRT, "dark", 0.15),
            clipped(d.path(SHIRT_PATTERNS[name], "dark") + d.line(SHIRT, "dark", 14), SHIRT),
        )
    return None
