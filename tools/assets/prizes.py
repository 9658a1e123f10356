"""Trophies, booster packs and cards."""

import re

import drawing as d
from drawing import clipped

METALS = {"gold": "gold", "silver": "#C3C9CE", "bronze": "#C98A52", "platin": "#A9C4D6"}

# -- trophies

TROPHY = (120, 145)
CUPS = {
    "cup": "M34 18H86V48C86 76 74 88 65 92V104H76L80 114H40L44 104H55V92C46 88 34 76 34 48Z"
    "M32 24H18C16 48 24 62 38 68L36 60C28 56 25 46 25 32H32ZM88 24H102C104 48 96 62 82 68L84 60C92 56 95 46 95 32H88Z",
    "vase": "M42 14H78C80 40 92 46 88 66 84 84 70 90 66 94V104H78V114H42V104H54V94C50 90 36 84 32 66 28 46 40 40 42 14Z",
    "plate": "M60 12A44 44 0 1 1 59.9 12ZM44 104H76L82 114H38Z",
    "star": "M60 10L72 42 106 44 79 65 89 98 60 79 31 98 41 65 14 44 48 42ZM46 100H74L80 114H40Z",
    "shield": "M60 10C74 18 88 20 98 18V58C98 82 78 94 60 102 42 94 22 82 22 58V18C32 20 46 18 60 10ZM44 104H76L82 114H38Z",
}


def trophy_body(form, metal, emblem="", base="ink"):
    """A cup on a foot that has room for a number."""
    outline = CUPS[form]
    shine = clipped(d.box(60, 0, 60, 145, "black", alpha=0.12) + d.path("M40 0H48V100H40Z", "white", 0.4), outline)
    return (
        d.oval(60, 139, 42, 5, "black", 0.15)
        + d.box(30, 114, 60, 24, base, 3)
        + d.box(36, 112, 48, 4, d.darker(metal))
        + d.path(outline, metal)
        + shine
        + emblem
    )


def emblem(name, fill="white", y=36, size=34):
    return d.icon(name, 60 - size / 2, y, size, fill)


def flag_place():
    """The game puts a country's flag here, or shows the one that is hidden inside."""
    own = d.group(d.box(0, 0, 36, 24, "navy") + d.icon("earth", 9, 3, 18, "white"), "flag", visibility="hidden")
    return d.group(own, "placeholder", x=42, y=40)


ACHIEVEMENTS = {
    "cards": "cards",
    "club_machine": "cog",
    "cto": "monitor",
    "joy_of_playing": "emoticon-happy",
    "killerteam": "sword-cross",
    "pr_profi": "bullhorn",
    "teambuilder": "account-group",
    "winner_types": "podium-gold",
}
# The colours of a team's shirt. They stand in for its crest, which belongs to the team.
TEAMS = {
    "arsenal": ("#C8102E", "white"),
    "barca": ("#8C1D40", "#1F4E9E"),
    "england": ("white", "#CE1124"),
    "france": ("#1F4E9E", "white"),
    "germany": ("white", "black"),
    "hsv": ("#1F5FAE", "white"),
    "juve": ("black", "white"),
    "liverpool": ("#B8142B", "gold"),
    "madrid": ("white", "gold"),
    "mancity": ("#7DB6E0", "white"),
    "milan": ("#B8142B", "black"),
    "ran": ("orange", "white"),
}


def trophy(name):
    """The trophy with this path below trophies/, or the number for the foot of one."""
    folder, _, stem = name.rpartition("/")
    kind = folder.split("/")[-1]
    metal = next((fill for word, fill in METALS.items() if word in name), None)
    if stem.isdigit() and kind == "numbers":
        # One digit, of which the game makes a number. It is as high as the trophy, so that it stands on its foot.
        return d.svg(13, 145, d.text(stem, 6.5, 133, 18))
    # A whole number, for the same place.
    if stem.isdigit():
        return d.svg(60, 145, d.text(stem, 30, 133, 18))
    if stem.startswith("trophy_cup_nr") or stem.startswith("trophy_league_nr"):
        return d.svg(60, 145, d.text(str(int(stem.rsplit("_", 1)[1])), 30, 133, 18))
    if "em_cup" in stem:
        body = trophy_body("vase", METALS["silver" if "silber" in stem else "gold"]) + flag_place()
    elif folder.startswith("topteams"):
        first, second = TEAMS[kind]
        shirt = d.icon("tshirt-crew", 34, 26, 52, first) + d.box(56, 38, 8, 32, second)
        body = trophy_body("shield", "silver", shirt)
    elif kind == "common_achievement":
        body = trophy_body("plate", "gold", emblem(ACHIEVEMENTS[stem.removeprefix("trophy_achieve_")]))
    elif kind == "absolut_vyx_achievement":
        body = trophy_body("star", "gold", d.text(stem.rsplit("_", 1)[1], 60, 72, 30, "brown"))
    elif kind == "first_member":
        body = trophy_body("shield", METALS["bronze"], emblem("soccer"))
    elif kind == "top_manager":
        body = trophy_body("shield", "gold", emblem("account-tie"))
    elif kind == "league":
        rank = re.search(r"_0?(\d+)$", stem)
        place = int(rank[1]) if rank and "base" not in stem else 0
        body = trophy_body(
            "plate",
            # Without a place it is gold, and bronze from the third one on.
            ["gold", "gold", METALS["silver"], METALS["bronze"]][min(place, 3)],
            d.text(str(place), 60, 70, 44, "white") if place else emblem("soccer"),
        )
    elif kind.startswith("masters"):
        body = trophy_body("vase", metal, emblem("earth"))
    elif stem == "trophy_dummy":
        body = trophy_body("cup", "silver", base="grey")
    elif kind in ("torvel1on1", "torvel_point"):
        body = trophy_body("cup", metal, emblem("sword-cross", size=28))
    else:
        body = trophy_body(
            "cup",
            "gold",
            emblem({"torvel_league": "table-large", "torvel_tournament": "tournament"}.get(kind, "soccer"), size=28),
        )
    if "early_bird" in stem:
        body += d.disc(98, 20, 15, "leaf") + d.icon("bird", 88, 10, 20, "white")
    return d.svg(*TROPHY, body)


# -- booster packs

PACK = (100, 140)
PACK_OUTLINE = (
    "M6 10"
    + "".join(f"L{x} 4L{x + 4} 10" for x in range(10, 94, 8))
    + "V130"
    + "".join(f"L{x} 136L{x - 4} 130" for x in range(90, 6, -8))
    + "Z"
)


def pack_light():
    return (
        d.path("M0 0H34L8 140H0Z", "white", 0.14)
        + d.box(0, 18, 100, 3, "white", alpha=0.5)
        + d.box(0, 119, 100, 3, "white", alpha=0.5)
    )


def pack_body(fill, picture=""):
    foil = d.box(0, 0, 100, 140, f"{d.lighter(fill, 0.25)}>{d.darker(fill, 0.25)}")
    return clipped(foil + pack_light(), PACK_OUTLINE) + picture


def standard_pack():
    """The game paints the second part in the colour of a rarity, and shows the pack as large as it is here."""
    scale = 3
    light = d.box(0, 0, 100, 140, "white>black", alpha=0.2) + pack_light()
    return d.svg(
        PACK[0] * scale,
        PACK[1] * scale,
        d.group(d.path(PACK_OUTLINE, "silver"), "foil", scale=scale),
        d.group(d.box(6, 18, 88, 104, "silver"), "color", scale=scale),
        d.group(clipped(light, PACK_OUTLINE) + pack_icon("soccer"), "light", scale=scale),
    )


def pack_icon(name, fill="white"):
    return d.icon(name, 20, 40, 60, fill)


def pack_flag(picture, code):
    return d.box(15, 47, 70, 48, "white", 2) + d.placed(picture(f"flags/{code}"), 18, 50, 64, 42)


COUNTRIES = {
    "argentina": "ar",
    "brazil": "br",
    "denmark": "dk",
    "england": "eng",
    "france": "fr",
    "germany": "de",
    "italy": "it",
    "japan": None,
    "mexico": "mx",
    "poland": "pl",
    "portugal": "pt",
    "spain": "es",
    "sweden": "se",
    "turkey": "tr",
}
PACKS = {
    "action": ("red", "lightning-bolt"),
    "easter": ("leaf", "egg-easter"),
    "emfinal2016pack": ("navy", "trophy"),
    "emstart2016pack": ("navy", "whistle"),
    "madridderbypack": ("rose", "sword-cross"),
    "masters": ("steel", "earth"),
    "offer_newyearpack": ("violet", "firework"),
    "offer_seasonfinishpack": ("ink", "flag-checkered"),
    "offer_winterpack": ("blue", "snowflake"),
    "offer_xmaspack": ("red", "pine-tree"),
    "olympia2016": ("leaf", "torch"),
    "olympia2016final": ("gold", "medal"),
    "relegation": ("dark", "chevron-double-down"),
    "talent": ("green", "star-four-points"),
    "talent_improve": ("orange", "star-four-points"),
    "talent_improve_2": ("violet", "star-four-points"),
    "t_online": ("rose", "wifi"),
    "youth": ("lime", "account-child"),
}


def booster(name, picture):
    """The pack with this name below booster/, or a part of one. picture() gives the flags."""
    stem = name.lower().removeprefix("boosterpack").removeprefix("_")
    if stem == "":
        return standard_pack()
    if stem == "shadow":
        return d.svg(116, 20, d.oval(58, 8, 56, 7, "black", 0.2))
    if stem.startswith("rarity_"):
        count = ["misc", "uncommon", "rare", "ultrarare"].index(stem.removeprefix("rarity_")) + 1
        return d.svg(*PACK, "".join(d.star(50 + 16 * (i - (count - 1) / 2), 107, 8, "white") for i in range(count)))
    if stem in ("animation", "fire_animation"):
        return burning_pack()
    if stem in PACKS:
        fill, what = PACKS[stem]
        return d.svg(*PACK, pack_body(fill, pack_icon(what)))
    country = next(c for c in COUNTRIES if c in stem)
    fill = "gold" if "olympia" in stem else "green" if "season" in stem else "navy"
    middle = (
        d.box(15, 47, 70, 48, "white", 2) + d.disc(50, 71, 14, "#BC002D")
        if country == "japan"
        else pack_flag(picture, COUNTRIES[country])
    )
    return d.svg(*PACK, pack_body(fill, middle))


def burning_pack():
    """The fire that eats its way up a pack. The empty parts below it are places for the pack and its cards."""
    flame = "M0 40C-14 20 4 10 0-12 18 4 22 22 14 40Z"
    frames = "".join(
        d.group(
            "".join(
                d.group(
                    d.path(flame, ["signal", "orange", "gold"][(i + x) % 3]),
                    x=20 + 26 * x,
                    y=190 - 7 * i + 9 * ((i + x) % 2),
                    scale=1.1,
                )
                for x in range(7)
            ),
            f"frame-{i + 1}",
        )
        for i in range(25)
    )
    return d.svg(
        220,
        260,
        d.group("", "back"),
        d.group("", "cards"),
        d.group("", "pack", x=110, y=130),
        d.group(frames, "fire", data_loop="false"),
    )


# -- cards

CARD = (464, 664)
# Where the picture lies on each size of card, in the units of the largest one, for which all texts are sized.
CARD_PICTURES = {
    "card_small": (26, 126, 412, 412),
    "card_medium": (24, 112, 416, 416),
    "card_large": (74, 78, 316, 316),
}


def card_frame(name):
    """The game tints "color" and "color2" by rarity, and fills the other named parts."""
    width, height = CARD
    x, y, w, h = CARD_PICTURES[name]
    body = d.group(
        d.group(d.box(0, 0, width, height, "#4D4D4F", 30), "color")
        # White texts stand on the dark colour; the light one is a line around it.
        + d.group(d.line("M30 10H434Q454 10 454 30V634Q454 654 434 654H30Q10 654 10 634V30Q10 10 30 10Z", "#A1A3A6", 6), "color2")
        + d.box(x - 4, y - 4, w + 8, h + 8, "white", 14)
        + d.group(d.box(0, 0, w, h, "light"), "motiv", x=x, y=y),
        "karte",
    )
    if name == "card_large":
        body += (
            d.box(24, 452, 416, 188, "white", 12)
            + d.group("", "career", x=24, y=24)
            + d.group("", "title", x=96, y=26)
            + d.group("", "rarity", x=width / 2, y=402)
            + d.group(d.box(0, 0, 388, 160, "white", alpha=0), "description", x=38, y=468)
        )
    elif name == "card_medium":
        body += d.group("", "career", x=24, y=16) + d.group("", "title", x=width / 2, y=566)
    return d.svg(width, height, body)


def card_animation():
    """A light that runs over the card once, and an outline that glows up."""
    light = "".join(
        d.group(d.path(f"M{x} 0h40l-60 332h-40z", "white", 0.35), f"frame-{i + 1}")
        for i, x in enumerate(range(-80, 341, 21))
    )
    glow = "".join(
        d.group(
            d.line("M8 4H224Q228 4 228 8V324Q228 328 224 328H8Q4 328 4 324V8Q4 4 8 4Z", "white", 4, a), f"frame-{i + 1}"
        )
        for i, a in enumerate([0.01, 0.1, 0.2, 0.35, 0.5, 0.65, 0.8, 0.65, 0.5, 0.35, 0.2, 0.1, 0.01])
    )
    outline = "M0 0H232V332H0Z"
    return d.svg(
        232,
        332,
        d.group(glow, "verlauf_beschnitten", data_loop="false"),
        clipped(d.group(light, "scheinbeschnitten", data_loop="false"), outline),
    )


def card(name):
    """The frame or the light of a card; none for other names."""
    if name in CARD_PICTURES:
        return card_frame(name)
    return card_animation() if name == "card_large_animation" else None
