"""The pictures of the tutorial's tasks: where to tap, with room for words that the game puts in.

A picture shows the menu entries that lead to the place, or the buttons that do it, one after the other, beside a sign of
what the task is about. The words stand there as on paper: what looked like a button would be tapped. The game writes
into the parts "text1", "text2" …
"""

import re

import drawing as d

WIDTH, HEIGHT = 260, 130
GROUND = "#F5F6F7>#DDE1E4"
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
# Tasks that want a tap on something else than their quest is about.
OWN_SIGNS = {
    "clubname_1_task2": "cog",
    "formation_1_task3": "content-save",
    "formation_2_task3": "content-save",
    "formation_4_task1": "cog",
    "formation_4_task2": "content-save",
    "formation_5_task3": "content-save",
    "league_task2": "dots-horizontal",
    "set_price_task2": "magnify",
}
# Which of the words that the game has for a task its picture shows, task by task, by their numbers. A word is a short
# text, such as the name of a menu entry. The quests that are not listed show two in the first picture, which are the menu
# entries on the way, and none in the others.
WORDS = {
    "clubname_1": ((), (2,), (4, 6)),
    "testmatch": ((1,), (1, 2)),
    "sponsor": ((1, 2), (5,)),
    "browserlogin": ((1,), (3, 6, 15), (1,)),
    "set_price": ((), (1,), ()),
    "construction": ((1, 2), (), (1,)),
    "formation_3": ((), (), ()),
    "formation_4": ((), ()),
    "formation_5": ((1,), (), ()),
    "training_3": ((), ()),
    "unwrap": ((), (), ()),
    "do_transfer": ((1, 2), (1,)),
    "youth_2": ((1, 2), (2,), (1,)),
    "youth_3": ((2,), (1, 2), (1,)),
    "1on1_first": ((1, 2), (1,), ()),
    "produce_articles": ((1, 2), (2,)),
    "fill_shop": ((1, 2), (1,), (1, 2)),
    "help": ((),),
    "info_start": ((1, 2),),
    "opponent": ((),),
    "events": ((),),
}
WORD_HEIGHT, GAP = 26, 14


def picture(stem):
    match = re.fullmatch(r"tutorial_(\w+)_task(\d)", stem)
    if not match:
        return None
    quest, task = match[1], int(match[2])
    # Quests of one kind share a sign: "training_3" has that of "training".
    sign = OWN_SIGNS.get(f"{quest}_task{task}") or SIGNS.get(quest) or SIGNS[re.sub(r"_(\d|ads)$", "", quest)]
    words = WORDS.get(quest, ((1, 2), (), ()))[task - 1]
    ground = d.box(0, 0, WIDTH, HEIGHT, GROUND, 6)
    if not words:
        return d.svg(
            WIDTH,
            HEIGHT,
            ground,
            d.disc(130, HEIGHT / 2, 52, "white"),
            d.icon(sign, 90, HEIGHT / 2 - 40, 80, "dark"),
            d.icon("gesture-tap", 160, HEIGHT - 62, 56, "green"),
        )
    left, width = 94, WIDTH - 94 - 8
    parts = [ground, d.disc(46, HEIGHT / 2, 36, "white"), d.icon(sign, 20, HEIGHT / 2 - 26, 52, "dark")]
    y = (HEIGHT - len(words) * WORD_HEIGHT - (len(words) - 1) * GAP) / 2
    for number in words:
        # An arrow leads from each word to the next one.
        if number != words[0]:
            parts.append(d.icon("menu-down", left + width / 2 - 10, y - GAP - 3, 20, "grey"))
        # The game fits the word into this invisible box.
        parts.append(d.group(d.box(0, 0, width, WORD_HEIGHT, "dark", alpha=0), f"text{number}", x=left, y=y))
        y += WORD_HEIGHT + GAP
    return d.svg(WIDTH, HEIGHT, *parts)
