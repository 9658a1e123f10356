"""The pictures of the tutorial's tasks: where to tap, with room for words that the game puts in.

A picture shows the menu entries that lead to the place, or what to do there, beside a sign of what the task is about.
The game writes into the parts "text1", "text2" …
"""

import re

import drawing as d

WIDTH, HEIGHT = 260, 130
SIGNS = {
    "1on1_first": "sword-cross",
    "browserlogin": "account-key",
    "clubname_1": "shield-star",
    "construction": "crane",
    "fill_shop": "storefront",
    "formation": "strategy",
    "premium_1": "crown",
    "set_price": "cash",
    "staff": "account-tie",
    "talentslot": "star-four-points",
    "training": "whistle",
    "unwrap": "package-variant",
    "youth": "account-child",
    "build_factory": "factory",
    "build_office": "office-building",
    "build_shop": "storefront",
    "do_transfer": "swap-horizontal-bold",
    "league": "table-large",
    "luxury_build_1": "star-plus",
    "mymatches": "scoreboard",
    "produce_articles": "tshirt-crew",
    "sponsor": "hand-coin",
    "stadium": "stadium-variant",
    "testmatch": "soccer",
    "events": "bell",
    "help": "help",
    "info_start": "information-variant",
    "opponent": "account-question",
}
# How many words a task's picture holds. The first task of a quest shows the way, which takes two.
WORDS = {
    "clubname_1": (0, 2, 7),
    "testmatch": (1, 2),
    "sponsor": (2, 5),
    "league": (2, 5),
    "browserlogin": (1, 15, 1),
    "set_price": (2, 1, 3),
    "do_transfer": (2, 1),
    "youth_2": (2, 2, 2),
    "youth_3": (2, 2, 1),
    "1on1_first": (2, 1, 0),
    "produce_articles": (2, 2),
    "fill_shop": (2, 1, 3),
    "help": (0,),
    "info_start": (2,),
    "opponent": (0,),
    "events": (0,),
}


def place(number, x, y, width, first):
    """A word stands in the middle of its part."""
    fill = "green" if first else "dark"
    return d.box(x - width / 2, y, width, 26, fill, 5) + d.group(
        d.box(0, 0, 1, 1, fill, alpha=0), f"text{number}", x=x, y=y
    )


def picture(stem):
    match = re.fullmatch(r"tutorial_(\w+)_task(\d)", stem)
    if not match:
        return None
    quest, task = match[1], int(match[2])
    sign = SIGNS.get(quest) or SIGNS[re.sub(r"_(\d|ads)$", "", quest)]
    words = WORDS.get(quest, (2, 0, 0))[task - 1]
    rows = max(1, (words + 1) // 2) if words > 3 else words
    height = max(HEIGHT, 20 + rows * 32)
    panel = d.box(0, 0, WIDTH, height, "#F5F6F7>#DDE1E4", 6)
    if not words:
        arrow = d.icon("gesture-tap", 160, height - 62, 56, "green")
        return d.svg(
            WIDTH,
            height,
            panel,
            d.disc(130, height / 2, 52, "white"),
            d.icon(sign, 90, height / 2 - 40, 80, "dark"),
            arrow,
        )
    if words > 3:
        content = "".join(
            place(i + 1, 67 + 126 * (i % 2), 10 + 32 * (i // 2), 118, i == words - 1) for i in range(words)
        )
        return d.svg(WIDTH, height, panel, content)
    top = (height - rows * 26 - (rows - 1) * 14) / 2
    content = "".join(place(i + 1, 172, top + 40 * i, 150, i == words - 1) for i in range(words))
    steps = "".join(d.icon("menu-down", 162, top + 40 * i + 23, 20, "grey") for i in range(words - 1))
    return d.svg(
        WIDTH,
        height,
        panel,
        d.disc(46, height / 2, 36, "white"),
        d.icon(sign, 20, height / 2 - 26, 52, "dark"),
        content,
        steps,
    )
