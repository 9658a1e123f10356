"""The pictures of the tutorial's tasks: the part of the game that a task is about, and a hand where the player taps.

They hold no words, and so serve all languages. The game writes into the parts "text1", "text2" …, in the looks that
GUIQuestTaskPicture has for them. A scene is a list of such parts. Quests of one kind share theirs: "training_7" has
those of "training", unless it has its own.
"""

import re

import drawing as d

WIDTH, HEIGHT = 260, 130
PAPER, OUTSIDE, MEADOW = "#F7F8F8>#E3E6E8", "#C9DDE8>#A9BF63", "#BCCB7B>#A3B65B"
MENU, SUBMENU = "#4A4C4E>#333537", "#7C8F1B>#62730F"
LIME, BLUE, SLOT = "#BBCC2C>#98A71C", "#5C95C2>#3F75A3", "#7B7E81>#66696C"


# The pieces


def page(height=HEIGHT, ground=PAPER):
    return d.box(0, 0, WIDTH, height, ground, 4)


def word(number, x, middle, width, size=12, drop=6, left=False, height=None):
    """A place for a text of the game. Its letters stand around the middle, and begin "drop" below the origin of the
    place. Several lines need a height. The box can't be seen, and what is too long for it gets smaller."""
    top = middle - drop - 2 - 0.55 * size
    room = d.box(0 if left else -width / 2, 0, width, height or size + 4, "dark", alpha=0)
    return d.group(room, f"text{number}", x=x, y=top)


def tap(x, y, size=34):
    """A hand whose finger is on that point."""
    corner = x - size * 0.42, y - size * 0.28
    return d.disc(x, y, size * 0.3, "white", alpha=0.7) + "".join(
        d.icon("gesture-tap", corner[0] + dx, corner[1] + dy, size, fill)
        for dx, dy, fill in ((-1, 0, "white"), (1, 0, "white"), (0, -1, "white"), (0, 1, "white"), (0, 0, "ink"))
    )


def tap_corner(x, y, width, height):
    """A hand at the corner of a button, which stays to be seen."""
    return tap(x + width - 5, y + height - 3, 30)


def button(x, y, width, height=26, fill=LIME, sign=None):
    size = min(18, height - 6)
    return d.box(x, y, width, height, fill, 3) + (
        d.icon(sign, x + (width - size) / 2, y + (height - size) / 2, size, "white") if sign else ""
    )


def label(number, x, y, width, height=26, size=12, drop=6, fill=LIME, tapped=False):
    """A button with its word. The hand leaves that free."""
    hand = tap_corner(x, y, width, height) if tapped else ""
    return button(x, y, width, height, fill) + word(number, x + width / 2, y + height / 2, width - 8, size, drop) + hand


def panel(x, y, width, height, title=18):
    """A panel of the game, with its dark head."""
    head = d.box(x, y, width, title, MENU, 3) + d.polygon(
        [(x + width - 60, y), (x + width - 52, y), (x + width - 40, y + title), (x + width - 48, y + title)], "white"
    )
    return d.box(x - 1, y - 1, width + 2, height + 2, "silver", 4) + d.box(x, y, width, height, "paper", 3) + head


def scribble(x, y, *widths, fill="silver"):
    """Lines of writing that need not be read."""
    return "".join(d.box(x, y + 9 * i, width, 4, fill, 2) for i, width in enumerate(widths))


def rows(x, y, width, count, chosen=None, height=22, sign=None):
    """A list. One of its rows may stand out."""
    parts = []
    for i in range(count):
        top, lit = y + i * (height + 3), i == chosen
        parts.append(d.box(x, top, width, height, BLUE if lit else "light", 2))
        if sign:
            parts.append(d.icon(sign, x + 4, top + (height - 16) / 2, 16, "white" if lit else "grey"))
        parts.append(scribble(x + 28, top + height / 2 - 2, width * 0.35, fill="white" if lit else "silver"))
        parts.append(scribble(x + width - 34, top + height / 2 - 2, 24, fill="white" if lit else "silver"))
    return "".join(parts)


def pitch(x, y, width, height, rows_of_players=(), fill="leaf", player="white"):
    parts = [d.box(x, y, width, height, fill, 2), d.line(f"M{x} {y + height / 2}h{width}", "white", 1, 0.6)]
    for i, count in enumerate(rows_of_players):
        middle = y + height * (i + 0.6) / (len(rows_of_players) + 0.2)
        parts += [d.disc(x + width * (j + 0.5) / count, middle, width / 22 + 0.6, player) for j in range(count)]
    return "".join(parts)


def shirts(x, y, width, height, *lines):
    """A pitch with a team in its shirts."""
    parts = [pitch(x, y, width, height)]
    for i, (fill, count) in enumerate(lines):
        middle = y + height * (i + 0.5) / len(lines)
        places = (x + width * (j + 0.5) / count for j in range(count))
        parts += [d.icon("tshirt-crew", place - 10, middle - 10, 20, fill) for place in places]
    return "".join(parts)


TEAM = (("red", 2), ("navy", 4), ("lime", 4))
# The players of each row, from the attack to the goalkeeper.
FORMATIONS = ((2, 4, 4, 1), (3, 3, 4, 1), (1, 5, 4, 1), (2, 5, 3, 1))


# The menu. Its points are named by their icons.

VIEWS = ("shield-star", "tshirt-crew", "scoreboard", "sword-cross", "account-child")
SCREENS = {
    "shield-star": ("stadium-variant", "storefront", "hand-coin", "scale-balance", "bank", "account-tie"),
    "tshirt-crew": ("account-multiple", "whistle", "strategy", "swap-horizontal-bold"),
    "scoreboard": ("table-large", "trophy", "earth", "calendar-month", "television-play"),
    "sword-cross": ("boxing-glove", "podium", "trophy-variant"),
    "account-child": ("account-multiple", "strategy", "table-large", "binoculars"),
}


def menu(y, points, chosen, number, drop, fill, left=0):
    """A row of the menu. Only the point that the player taps has its name."""
    step = (WIDTH - left - 24) / len(points)
    parts = [d.box(left, y, WIDTH - left, 54, fill)]
    for i, point in enumerate(points):
        x = left + 12 + step * (i + 0.5)
        if point != chosen:
            parts.append(d.icon(point, x - 10, y + 17, 20, "silver"))
            continue
        room = 2 * min(x - left - 3, WIDTH - 3 - x, 50)
        parts += [d.box(x - step / 2, y, step, 54, "white", alpha=0.22), d.icon(point, x - 12, y + 6, 24, "white")]
        parts += [word(number, x, y + 43, room, drop=drop), tap(x + 14, y + 14, 24)]
    return "".join(parts)


def way(view, screen, drops=(6, 6)):
    """The way to a screen: first the view in the main menu, then the screen in the menu of the view."""
    screens = SCREENS[view]
    # Four points have room beside the tab of their view.
    first = max(0, min(screens.index(screen) - 1, len(screens) - 4))
    return [
        d.box(0, 0, WIDTH, HEIGHT, "silver", 4),
        menu(6, VIEWS, view, 1, drops[0], MENU),
        menu(70, screens[first : first + 4], screen, 2, drops[1], SUBMENU, left=40),
        d.box(0, 70, 40, 54, MENU),
        d.icon(view, 9, 80, 22, "white"),
    ]


# Places of the game that several tasks are about


def building(content, name, x=70, y=0, size=120, bar=True, chosen=0):
    """A building or a site in the stadium's grounds, with the bar below it. Its first button builds, its fourth one has
    the details."""
    parts = [
        page(ground=MEADOW),
        *(d.icon("pine-tree", *place, "leaf") for place in ((10, 12, 34), (34, 34, 26), (214, 10, 38), (204, 44, 24))),
        d.placed(content(f"arenaThumbs/{name}"), x, y, size, size * 0.75),
    ]
    if bar:
        signs = ("crane", "swap-horizontal-bold", "format-paint", "magnify-plus", "star-plus")
        for i, sign in enumerate(signs):
            parts.append(button(53 + 31 * i, 92, 29, 29, BLUE, sign))
        parts.append(tap_corner(53 + 31 * chosen, 92, 29, 29))
    else:
        parts.append(tap(x + size / 2, y + size * 0.45, 44))
    return parts


def plan(*sessions, card=False):
    """The week's training plan, with these sessions of tomorrow marked. The player taps the first of them, or the place
    for a card."""
    colors = ("steel", "red", "leaf", "blue", "amber")
    parts = [page()]
    for day in range(6):
        x = 8 + day * 41
        is_tomorrow = day == 1
        parts.append(d.box(x, 4, 38, 122, "#CFE6C0" if is_tomorrow else "light", 2))
        parts.append(d.box(x + 10, 7, 18, 24, "gold" if is_tomorrow and card else SLOT, 2))
        for session in range(6):
            y = 35 + session * 15
            lit = is_tomorrow and session in sessions
            fill = colors[(day * 2 + session * 3) % 5] if lit or not is_tomorrow else "silver"
            parts.append(d.box(x + 12, y, 14, 12, fill, 2))
            if lit:
                parts.append(d.line(f"M{x + 8} {y - 2}h22v16h-22z", "ink", 1.5))
    return [*parts, tap(71, 22 if card else 44 + sessions[0] * 15, 30)]


def programme(*over):
    """The programmes of a session, beside the plan."""
    return [page(), rows(8, 8, 100, 5, 1, 20, "whistle"), *over]


def line_up_bar(chosen):
    """The steps of the line-up, from loading one to saving it."""
    signs = ("folder-open", "strategy", "tshirt-crew", "cog", "chess-knight", "content-save")
    fills = ("#1FB6E0", "silver", "silver", "silver", "silver", "gold")
    parts = []
    for i, (sign, fill) in enumerate(zip(signs, fills)):
        lit = i == chosen
        parts.append(button(10 + 41 * i, 8, 35, 30, LIME if lit and 0 < i < 5 else fill, sign))
        if lit:
            parts.append(tap_corner(10 + 41 * i, 8, 35, 30))
    return "".join(parts)


def line_up(chosen, *below):
    # The hand lies above what is below the bar.
    return [page(), *below, line_up_bar(chosen)]


def team_below():
    return shirts(20, 46, 220, 78, *TEAM)


def roles(chosen):
    """The roles below the pitch: captain, free kicks, penalties, corners."""
    signs = ("alpha-c-circle", "soccer", "bullseye", "flag-triangle")
    parts = [page(), shirts(20, 6, 220, 82, *TEAM)]
    # The footballer who gets the role.
    parts.append(d.line("M60 7h30v26h-30z", "white", 2))
    for i, sign in enumerate(signs):
        parts.append(button(30 + 52 * i, 95, 44, 28, LIME if i == chosen else "grey", sign))
    return [*parts, tap_corner(30 + 52 * chosen, 95, 44, 28)]


def strip(signs, chosen, fill="dark", is_left=False):
    """The strip at one edge of the screen, beside a part of the game."""
    x, beside = (14, 68) if is_left else (206, 14)
    parts = [page(ground=OUTSIDE), panel(beside, 12, 178, 106), scribble(beside + 12, 42, 120, 150, 90, 140, 60)]
    for i, sign in enumerate(signs):
        lit = i == chosen
        parts.append(d.box(x, 6 + 40 * i, 40, 38, fill if lit else "white", 2))
        parts.append(d.icon(sign, x + 8, 13 + 40 * i, 24, "white" if lit else "grey"))
    return [*parts, tap_corner(x, 6 + 40 * chosen, 40, 38)]


def cards(*over):
    """A page of the card book."""
    parts = [d.box(0, 0, WIDTH, HEIGHT, "paper", 4)]
    for i, (fill, sign) in enumerate((("leaf", "star"), ("blue", "dumbbell"), ("violet", "binoculars"))):
        x = 14 + 52 * i
        parts += [d.box(x, 14, 46, 66, "ink", 4), d.box(x + 3, 17, 40, 48, fill, 3)]
        parts.append(d.icon(sign, x + 10, 28, 26, "gold"))
    return [*parts, *over]


def card_slot():
    """A card on its way to the place where it is played, and the button that plays it."""
    arrow = d.line("M122 46C150 20 172 26 188 40", "ink", 2.5) + d.polygon([(192, 44), (179, 42), (188, 32)], "ink")
    slot = d.box(184, 14, 46, 66, SLOT, 4) + d.icon("cards-playing-outline", 195, 34, 24, "silver")
    return cards(slot, arrow, button(172, 90, 70, sign="check"), tap(98, 50), tap_corner(172, 90, 70, 26))


def talents(buttons):
    """Young footballers, with buttons beside each."""
    parts = [page()]
    for i in range(2):
        y = 6 + 61 * i
        parts.append(d.box(6, y, 248, 57, "white", 3))
        parts.append(d.box(12, y + 6, 42, 45, "#7FC4C9>#CDE5DC", 2) + d.icon("account", 13, y + 11, 40, "navy"))
        parts.append(scribble(62, y + 12, 66, 40, 52))
    return [*parts, *buttons]


def machines(*over):
    """A product and what is made of it."""
    return [page(), d.box(10, 10, 96, 110, "white", 4), d.icon("tshirt-crew", 24, 16, 68, "navy"), *over]


def window(height, *over):
    return [d.box(0, 0, WIDTH, height, "#8C9091>#6F7375", 4), panel(8, 8, WIDTH - 16, height - 16, 24), *over]


# The tasks, by their quests. A scene is made when its picture is, since some show other pictures.


def scenes(content):
    club, team, games, duel, youth = VIEWS
    stand, ground = "stadiums/thumb_large_p_sq_s_2", "upgrades/thumb_large_stamford"
    return {
        # The first day
        "info_start_task1": lambda: [
            d.box(0, 0, WIDTH, HEIGHT, "steel>#40596E", 4),
            d.box(12, 8, 54, 114, "white", 4),
            d.icon(":man-beard-light", 17, 12, 44),
            d.box(12, 62, 54, 56, "leaf"),
            d.icon("strategy", 25, 76, 28, "white"),
            word(1, 84, 35, 168, 24, 2, left=True),
            word(2, 84, 90, 168, 24, 1, left=True),
        ],
        "formation_task1": lambda: way(team, "strategy", (3, 3)),
        "formation_1_task2": lambda: [
            page(),
            *(pitch(12 + 61 * i, 14, 53, 72, form) for i, form in enumerate(FORMATIONS)),
            *(scribble(24 + 61 * i, 98, 29) for i in range(4)),
            tap(106, 56, 48),
        ],
        "formation_task3": lambda: line_up(5, team_below()),
        "clubname_1_task1": lambda: [
            page(ground=OUTSIDE),
            panel(50, 8, 160, 54),
            d.icon(club, 60, 29, 30, "navy"),
            scribble(100, 34, 90, 60, 74),
            d.box(0, 74, WIDTH, 50, MENU),
            d.box(0, 74, 44, 50, "light"),
            d.icon("home", 7, 84, 30, "leaf"),
            *(d.icon(view, 64 + 40 * i, 88, 22, "silver") for i, view in enumerate(VIEWS)),
            tap_corner(0, 74, 44, 44),
        ],
        "clubname_1_task2": lambda: [
            page(150),
            d.box(85, 8, 90, 74, "white", 4),
            d.icon("shield", 98, 12, 64, "navy") + d.icon("star", 115, 27, 30, "white"),
            word(1, 130, 98, 200, 14, 1),
            label(2, 80, 114, 100, 26, 14, 1, tapped=True),
        ],
        "clubname_1_task3": lambda: window(
            220,
            word(1, 18, 20, 170, 14, 1, left=True),
            word(2, 30, 48, 200, 14, 1, left=True),
            d.box(28, 58, 204, 22, "light", 2),
            word(3, 34, 69, 192, 14, 1, left=True),
            word(4, 30, 94, 200, 14, 1, left=True),
            d.box(28, 104, 204, 24, "white", 2) + d.box(30, 106, 200, 20, "blue"),
            word(5, 34, 116, 192, 14, 1, left=True),
            word(7, 30, 192, 200, 14, 1, left=True),
            label(6, 80, 138, 100, 26, 14, 1, tapped=True),
        ),
        "testmatch_task1": lambda: [
            page(ground=OUTSIDE),
            panel(20, 8, 220, 50),
            scribble(34, 36, 160, 120),
            d.box(0, 68, WIDTH, 56, SUBMENU),
            d.box(0, 68, 106, 56, MENU),
            d.icon("chevron-left", 0, 82, 28, "leaf"),
            # The word names the area that is open, whichever it is. So the menu has no signs.
            word(1, 66, 90, 76),
            *(d.box(122 + 34 * i, 86, 20, 20, "white", 4, 0.35) for i in range(4)),
            tap(84, 108, 26),
        ],
        "testmatch_task2": lambda: way(games, "television-play"),
        # The stadium
        "stadium_task1": lambda: way(club, "stadium-variant"),
        "stadium_1_task1": lambda: way(club, "stadium-variant", (8, 8)),
        "stadium_1_task2": lambda: building(content, stand),
        "stadium_2_task2": lambda: building(content, "buildings/thumb_large_pub_transport_0"),
        "stadium_3_task2": lambda: building(content, "buildings/thumb_large_parking_0"),
        "luxury_build_1_task1": lambda: way(club, "stadium-variant"),
        "luxury_build_1_task2": lambda: building(content, "stadiums/thumb_large_p_sq_s_1"),
        "build_task1": lambda: way(club, "stadium-variant"),
        "build_shop_task2": lambda: building(content, "buildings/thumb_large_shop_0"),
        "build_office_task2": lambda: building(content, "buildings/thumb_large_office_0"),
        "build_factory_task2": lambda: building(content, "buildings/thumb_large_factory_0"),
        "construction_task1": lambda: way(club, "stadium-variant"),
        "construction_task2": lambda: [
            page(ground=MEADOW),
            d.placed(content(f"arenaThumbs/{ground}"), 60, 38, 140, 90),
            d.polygon([(70, 0), (190, 0), (172, 36), (88, 36)], "white"),
            button(98, 4, 28, 28, sign="crane"),
            button(134, 4, 28, 28, sign="image-filter-hdr"),
            tap_corner(98, 4, 28, 28),
        ],
        "construction_task3": lambda: [
            page(),
            d.box(10, 10, 240, 50, BLUE, 3),
            d.placed(content("arenaThumbs/buildings/thumb_large_shop_1"), 16, 12, 62, 46),
            scribble(88, 24, 90, fill="white") + d.box(88, 38, 150, 9, "white", 4) + d.box(88, 38, 60, 9, "lime", 4),
            word(1, 130, 76, 200, drop=2),
            button(86, 90, 88, 26, "gold", "star") + tap_corner(86, 90, 88, 26),
        ],
        "set_price_task1": lambda: building(content, ground, 60, 6, 140, bar=False),
        "set_price_task2": lambda: [
            *building(content, ground, 0, 0, 112, chosen=3),
            label(1, 128, 24, 118, 36, 18, 0, tapped=True),
        ],
        "set_price_task3": lambda: [
            page(),
            d.box(8, 8, 244, 80, "white", 3) + d.box(82, 12, 48, 25, "light", 3) + word(1, 106, 24, 42, 14, 4),
            d.box(30, 48, 200, 6, "silver", 3) + d.disc(106, 51, 8, "dark"),
            word(2, 34, 70, 42, 14, 4) + word(3, 226, 70, 42, 14, 4),
            button(164, 96, 88, sign="check"),
            tap(112, 55),
        ],
        # News, cards and help
        "events_task1": lambda: strip(("bell", "stadium-variant", "stairs-up"), 1),
        "help_task1": lambda: strip(("magnify", "help"), 1),
        "unwrap_task1": lambda: strip(("package-variant-closed", "flash", "account"), 0, "steel", is_left=True),
        "unwrap_task2": lambda: [
            d.box(0, 0, WIDTH, HEIGHT, "paper", 4),
            *(
                d.icon("package-variant-closed", 18 + 80 * i, 28, 66, fill)
                for i, fill in enumerate(("steel", "amber", "rose"))
            ),
            tap(58, 72, 48),
        ],
        "unwrap_task3": lambda: cards(
            d.box(176, 14, 72, 66, "white", 4), scribble(184, 26, 50, 56, 40, 54, 30), tap(94, 50, 48)
        ),
        # The squad
        "talentslot_task1": lambda: way(team, "account-multiple"),
        "talentslot_task2": lambda: [
            page(),
            *(
                d.box(8, 8 + 39 * i, 244, 35, "white", 3)
                + d.icon("tshirt-crew", 14, 13 + 39 * i, 25, fill)
                + scribble(50, 18 + 39 * i, 64, 40)
                + "".join(
                    d.box(134 + 22 * j, 16 + 39 * i, 18, 18, "blue" if j < known else "silver", 3)
                    + d.icon("star-four-points" if j < known else "help", 136 + 22 * j, 18 + 39 * i, 14, "white")
                    for j in range(5)
                )
                for i, (fill, known) in enumerate((("red", 3), ("lime", 0), ("navy", 2)))
            ),
            tap(90, 66, 44),
        ],
        "talentslot_task3": card_slot,
        "do_transfer_task1": lambda: way(team, "swap-horizontal-bold"),
        "do_transfer_task2": lambda: [
            page(),
            rows(8, 8, 244, 3, 1, 24, "tshirt-crew"),
            label(1, 86, 92, 88, drop=2, tapped=True),
        ],
        # Training
        "training_task1": lambda: way(team, "whistle"),
        "training_1_task1": lambda: way(team, "whistle", (6, 7)),
        "training_1_task2": lambda: plan(1),
        "training_1_task3": lambda: plan(5),
        "training_task2": lambda: plan(1, 2, 3),
        "training_3_task1": lambda: plan(0, 1, card=True),
        "training_3_task2": card_slot,
        "training_4_task2": lambda: programme(
            d.box(122, 18, 128, 94, "white", 4),
            d.icon("circle-multiple", 166, 24, 40, "gold"),
            label(1, 136, 72, 100, drop=2, tapped=True),
        ),
        "training_6_task2": lambda: programme(
            d.box(122, 18, 128, 94, "white", 4),
            d.icon("flash", 128, 44, 40, "gold"),
            word(1, 172, 50, 74, 10, -2, left=True),
            scribble(172, 64, 60, 46, 66),
            tap(66, 44),
        ),
        "premium_1_task1": lambda: way(team, "whistle", (7, 8)),
        "premium_1_task2": lambda: plan(0, 1, 2, 3, 4, 5),
        "premium_1_task3": lambda: plan(0, 1, 2, 3, 4, 5, card=True),
        # The line-up
        "formation_2_task2": lambda: roles(0),
        "formation_3_task1": lambda: roles(1),
        "formation_3_task2": lambda: roles(2),
        "formation_3_task3": lambda: roles(3),
        "formation_4_task1": lambda: line_up(3, rows(20, 46, 220, 3, 1, 23, "shield-account"), tap(80, 84)),
        "formation_4_task2": lambda: line_up(5, rows(20, 46, 220, 3, 1, 23, "table-large"), tap(80, 84)),
        "formation_5_task1": lambda: [
            d.box(0, 0, WIDTH, HEIGHT, "#F2F3F4>#C9CDCF", 4),
            d.icon("shield", 18, 24, 66, "navy") + d.icon("shield-half-full", 176, 24, 66, "red"),
            scribble(98, 24, 64) + scribble(106, 38, 48),
            d.icon("chevron-left", 0, 42, 26, "grey") + d.icon("chevron-right", 234, 42, 26, "grey"),
            label(1, 84, 66, 92, tapped=True),
        ],
        "formation_5_task2": lambda: line_up(
            3,
            *(d.box(28 + 47 * i, 68, 16, 16, "grey", 3) + scribble(20 + 47 * i, 94, 32) for i in range(5)),
            tap(177, 78),
        ),
        # Matches
        "league_task1": lambda: way(games, "table-large"),
        "league_task2": lambda: [
            page(170),
            button(8, 8, 46, 30, sign="dots-horizontal"),
            # The wheel of countries. Which there are is the gateway's choice, so it names only one.
            *(d.box(62, 8 + 32 * i, 190, 29, "white" if i == 2 else "light", 2) for i in range(5)),
            *(scribble(80, 20 + 32 * i, 70) + d.box(220, 15 + 32 * i, 22, 15, "silver") for i in (0, 1, 3, 4)),
            word(1, 142, 86.5, 130, 14, 0),
            d.placed(content("flags/de"), 218, 77, 26, 18),
            tap_corner(8, 8, 46, 30),
        ],
        "opponent_task1": lambda: [page(), rows(8, 6, 244, 5, 2, 21, "shield"), tap(92, 68, 44)],
        "mymatches_task1": lambda: way(games, "calendar-month"),
        "mymatches_task2": lambda: [
            page(),
            rows(8, 6, 244, 5, 1, 21, "table-large"),
            tap(130, 44, 44),
        ],
        "1on1_first_task1": lambda: way(duel, "boxing-glove", (7, 5)),
        "1on1_first_task2": lambda: [
            page(),
            *(d.box(x, 12, 108, 106, "white", 4) + button(x + 6, 18, 96, 28) for x in (14, 138)),
            d.icon("trophy", 25, 24, 16, "white") + word(1, 45, 32, 70, 9, 2, left=True),
            scribble(162, 30, 60, fill="white"),
            scribble(24, 58, 86, 70, 80) + scribble(148, 58, 80, 86, 50),
            d.disc(130, 66, 17, "leaf") + d.icon("arrow-left-right-bold", 119, 55, 22, "white"),
            tap_corner(20, 18, 96, 28),
        ],
        "1on1_first_task3": lambda: [
            page(),
            d.icon("shield", 26, 20, 70, "navy") + d.icon("shield", 164, 20, 70, "red"),
            d.icon("sword-cross", 110, 36, 40, "dark"),
            button(86, 92, 88, sign="check") + tap_corner(86, 92, 88, 26),
        ],
        # The club
        "sponsor_task1": lambda: way(club, "hand-coin", (4, 4)),
        "sponsor_task2": lambda: [
            page(190),
            word(1, 12, 14, 236, 12, 4, left=True),
            d.box(8, 30, 244, 58, "white", 3) + d.box(14, 36, 76, 46, BLUE, 4) + d.icon("bank", 36, 43, 32, "white"),
            d.box(100, 38, 144, 18, "light") + d.box(100, 62, 144, 18, "light"),
            scribble(108, 45, 50) + scribble(200, 45, 36) + scribble(108, 69, 60) + scribble(200, 69, 36),
            d.box(8, 96, 119, 86, "#FBE9BE", 3) + d.box(133, 96, 119, 86, "white", 3),
            word(2, 67, 108, 108, 12, 4, height=40),
            word(3, 192, 108, 108, 12, 4, height=40),
            label(4, 17, 146, 100, drop=4, fill="gold"),
            label(5, 142, 146, 100, drop=4, tapped=True),
        ],
        "staff_task1": lambda: way(club, "account-tie"),
        "staff_task2": lambda: [
            page(),
            *(
                d.box(8 + 61.5 * i, 8, 59.5, 24, LIME if i == 2 else "white", 2)
                + scribble(19 + 61.5 * i, 18, 38, fill="white" if i == 2 else "silver")
                for i in range(4)
            ),
            d.box(76, 42, 108, 76, "white", 4) + d.icon("email", 100, 48, 60, "amber"),
            tap(142, 88, 44),
        ],
        "staff_task3": lambda: [
            page(),
            d.box(76, 4, 108, 90, "#F0DCA8>#DDBE78", 6) + d.icon("account-tie", 102, 8, 56, "navy"),
            scribble(92, 72, 76, 50, fill="white"),
            button(86, 97, 88, sign="check") + tap_corner(86, 97, 88, 26),
        ],
        "produce_articles_task1": lambda: way(club, "storefront"),
        "produce_articles_task2": lambda: machines(
            word(1, 58, 104, 84, drop=5),
            rows(116, 12, 134, 3, 0, 22, "cog"),
            label(2, 126, 92, 114, drop=2, tapped=True),
        ),
        "fill_shop_task1": lambda: way(club, "storefront"),
        "fill_shop_task2": lambda: machines(
            word(1, 58, 104, 84, drop=4),
            *(d.box(118 + 46 * (i % 3), 10 + 57 * (i // 3), 42, 53, "white" if i else "#FBE9BE", 3) for i in range(6)),
            d.icon("tshirt-crew", 122, 18, 34, "navy"),
            d.line("M88 60C110 90 150 100 178 50", "ink", 2.5),
            tap(184, 40),
        ),
        "fill_shop_task3": lambda: machines(
            word(1, 116, 24, 130, 10, 1, left=True),
            d.box(150, 34, 56, 20, "dark", 3) + d.box(120, 66, 126, 7, "silver", 3) + d.disc(178, 69, 9, "dark"),
            d.box(112, 82, 140, 16, "light", 3),
            word(2, 116, 90, 60, 10, 3, left=True),
            word(3, 200, 90, 46, 10, 0, left=True),
            tap(184, 74),
        ),
        # The account
        "browserlogin_task1": lambda: [
            d.box(0, 0, WIDTH, HEIGHT, "#F2F3F4>#C9CDCF", 4),
            d.box(10, 30, 78, 70, "#2B2D2E", 4) + d.icon("scoreboard", 25, 41, 48, "gold"),
            button(196, 10, 40, 32, "silver", "logout") + button(196, 48, 40, 32, sign="cog"),
            button(196, 86, 40, 32, sign="forum"),
            d.box(96, 52, 92, 24, "white", 3),
            word(1, 142, 64, 84, drop=2),
            tap_corner(196, 48, 40, 32),
        ],
        "browserlogin_task2": lambda: [
            *window(238),
            word(1, 16, 20, 160, 10, 2, left=True),
            *(d.box(12 + 79 * i, 36, 77, 20, LIME if i == 1 else "white", 2) for i in range(3)),
            *(word(i + 2, 50 + 79 * i, 46, 70, drop=2) for i in range(3)),
            word(5, 16, 68, 228, 11, 2, left=True),
            *(word(i + 6, 16, 92 + 22 * i, 88, 11, 2, left=True) for i in range(6)),
            d.box(108, 82, 138, 140, "ink", 4),
            *(word(i + 12, 116, 92 + 33 * i, 122, 10, 2, left=True) for i in range(3)),
            *(d.box(116, 100 + 33 * i, 122, 15, "white", 2) for i in range(3)),
            label(15, 132, 192, 90, 24, drop=2, tapped=True),
        ],
        "browserlogin_task3": lambda: [
            d.box(0, 0, WIDTH, HEIGHT, "silver", 6),
            *(d.disc(14 + 14 * i, 12, 4, fill) for i, fill in enumerate(("rose", "gold", "leaf"))),
            d.box(8, 24, 244, 36, MENU, 4),
            word(1, 130, 42, 232, 24),
            d.box(8, 66, 244, 58, "white", 3) + d.icon(club, 20, 74, 42, "navy") + scribble(76, 78, 150, 120, 140, 90),
        ],
        # Youth
        "youth_task1": lambda: way(youth, "binoculars"),
        "youth_2_task2": lambda: scouting(2),
        "youth_2_task3": lambda: scouting(1),
        "youth_3_task1": lambda: talents(
            [
                button(138, 11, 110, 21, "red") + d.icon("close", 141, 13, 16, "white"),
                word(1, 162, 21, 82, 9, 2.8, left=True),
                button(138, 36, 110, 21) + word(2, 193, 46, 102, 9, 2.8),
                button(138, 72, 110, 21, "red", "close") + button(138, 97, 110, 21, sign="check"),
                tap_corner(138, 36, 110, 21),
            ]
        ),
        "youth_3_task2": lambda: way(youth, "account-multiple"),
        "youth_task2": lambda: talents(
            [
                *(button(150, 22 + 61 * i, 94, 24, sign="binoculars") for i in range(2)),
                tap_corner(150, 22, 94, 24),
            ]
        ),
        "youth_3_task3": lambda: talents(
            [label(1, 146, 22, 102, 25, 9, 0.4, tapped=True), button(146, 83, 102, 25, sign="eye")]
        ),
    }


def scouting(chosen):
    """The buttons that find out more about a talent: with a card, and without one."""
    return talents(
        [
            button(146, 10, 102, 23) + d.icon("cards-playing-outline", 150, 13, 17, "white"),
            word(1, 172, 21.5, 72, 9, 1, left=True),
            button(146, 36, 102, 23) + word(2, 197, 47.5, 94, 9, 2),
            button(146, 71, 102, 23, sign="cards-playing-outline") + button(146, 97, 102, 23, sign="binoculars"),
            tap_corner(146, 10 if chosen == 1 else 36, 102, 23),
        ]
    )


def photograph(height, *parts):
    """A print that lies a little askew. Else the buttons in it look as if they could be tapped."""
    turn, scale, edge = -2, 0.87, 5
    sheet = -edge, -edge, WIDTH + 2 * edge, height + 2 * edge
    shadow = d.box(sheet[0] + 3, sheet[1] + 4, *sheet[2:], "ink", 2, alpha=0.3)
    left, top = WIDTH * (1 - scale) / 2, height * (1 - scale) / 2
    return d.group(
        shadow + d.box(*sheet, "white", 2) + "".join(parts), x=left - 2, y=top + 4, scale=scale, turn=turn
    )


def picture(stem, content):
    match = re.fullmatch(r"tutorial_(\w+)(_task\d)", stem)
    if not match:
        return None
    quest, task = match.groups()
    known = scenes(content)
    scene = known.get(quest + task) or known[re.sub(r"_(\d|ads|shop|office|factory)$", "", quest) + task]
    parts = scene()
    # The first part is the ground, and as high as the picture.
    height = float(re.search(r'height="([\d.]+)"', parts[0])[1])
    return d.svg(WIDTH, height, photograph(height, *parts))
