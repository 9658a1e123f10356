"""The pictures of the tutorial's tasks: where to tap, with room for words that the game puts in.

A picture shows the menu entries that lead to the place, or what to do there, beside a sign of what the task is about.
The game writes into the parts "text1", "text2" …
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
    "formation_1_task3": "content-save",
    "formation_2_task3": "content-save",
    "formation_4_task2": "content-save",
    "formation_5_task3": "content-save",
}
# How many words the game puts into the pictures of a quest, task by task. A word is a short text, such as the name of a
# menu entry. The quests that are not listed have two in the first picture, which are the menu entries on the way, and
# none in the others.
WORDS = {
    "clubname_1": (0, 2, 7),
    "testmatch": (1, 2),
    "sponsor": (2, 5),
    "league": (2, 5),
    "browserlogin": (1, 15, 1),
    "set_price": (0, 1, 3),
    "construction": (2, 0, 1),
    "formation_3": (0, 0, 0),
    "formation_4": (0, 0),
    "formation_5": (1, 0, 0),
    "training_3": (0, 0),
    "unwrap": (0, 0, 0),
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
# The words that are whole sentences, by their numbers. They need more room.
SENTENCES = {"clubname_1_task2": {1}, "clubname_1_task3": {7}, "sponsor_task2": {1, 2, 3}, "browserlogin_task2": {5}}
WORD_HEIGHT, SENTENCE_HEIGHT = 26, 44


def place(number, x, y, width, height, fill):
    """A coloured box with an invisible one in it, into which the game fits the word of that number."""
    room = d.box(0, 0, width - 8, height, "dark", alpha=0)
    return d.box(x, y, width, height, fill, 5) + d.group(room, f"text{number}", x=x + 4, y=y)


def picture(stem):
    match = re.fullmatch(r"tutorial_(\w+)_task(\d)", stem)
    if not match:
        return None
    quest, task = match[1], int(match[2])
    # Quests of one kind share a sign: "training_3" has that of "training".
    sign = OWN_SIGNS.get(f"{quest}_task{task}") or SIGNS.get(quest) or SIGNS[re.sub(r"_(\d|ads)$", "", quest)]
    count = WORDS.get(quest, (2, 0, 0))[task - 1]
    if count == 0:
        return d.svg(
            WIDTH,
            HEIGHT,
            d.box(0, 0, WIDTH, HEIGHT, GROUND, 6),
            d.disc(130, HEIGHT / 2, 52, "white"),
            d.icon(sign, 90, HEIGHT / 2 - 40, 80, "dark"),
            d.icon("gesture-tap", 160, HEIGHT - 62, 56, "green"),
        )
    sentences = SENTENCES.get(f"{quest}_task{task}", set())
    # Up to three words stand below each other beside the sign, as steps. More of them fill the picture, two in a row,
    # and sentences alone.
    is_list = count > 3
    left, gap = (8, 6) if is_list else (94, 14)
    rows = []
    for number in range(1, count + 1):
        has_room = bool(rows) and len(rows[-1]) == 1 and rows[-1][0] not in sentences
        if is_list and has_room and number not in sentences:
            rows[-1].append(number)
        else:
            rows.append([number])
    heights = [SENTENCE_HEIGHT if row[0] in sentences else WORD_HEIGHT for row in rows]
    used = sum(heights) + gap * (len(rows) - 1)
    height = max(HEIGHT, used + 20)
    parts = [d.box(0, 0, WIDTH, height, GROUND, 6)]
    if not is_list:
        parts += [d.disc(46, height / 2, 36, "white"), d.icon(sign, 20, height / 2 - 26, 52, "dark")]
    y = (height - used) / 2
    for row, row_height in zip(rows, heights):
        width = (WIDTH - left - 8 - 6 * (len(row) - 1)) / len(row)
        for column, number in enumerate(row):
            # The last word is what the player taps in the end.
            fill = "white" if number in sentences else "green" if number == count else "dark"
            parts.append(place(number, left + column * (width + 6), y, width, row_height, fill))
        y += row_height + gap
        # An arrow in the gap leads to the next step.
        if row is not rows[-1] and not is_list:
            parts.append(d.icon("menu-down", left + width / 2 - 10, y - 17, 20, "grey"))
    return d.svg(WIDTH, height, *parts)
