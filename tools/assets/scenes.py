"""Animations. Their frames are groups, each shown for a thirtieth of a second.

Each is drawn by a function of the share of its time that has passed, from 0 to 1.
"""

import math

import drawing as d


def frames(count, draw):
    return "".join(d.group(draw(i / max(1, count - 1)), f"frame-{i + 1}") for i in range(count))


def moving(width, height, name, count, draw, back=""):
    """Plays once and keeps its last frame."""
    return d.svg(width, height, back, d.group(frames(count, draw), name, data_loop="false"))


def grown(share):
    """Returns the scale of what pops up, a little too large at first, and shrinks away at the end."""
    coming = min(1, share * 5)
    settling = 1.15 - 0.15 * min(1, max(0, share - 0.2) * 6)
    going = min(1, (1 - share) * 8 + 0.01)
    return max(0.01, coming * settling * going)


# The size of the ticker in the header, which the films about a match cover.
TICKER_WIDTH, TICKER_HEIGHT = 238, 131


def announcement(draw):
    """A moment of a match, for the header. Phones are spared this animation."""

    def scene(share):
        size = grown(share)
        ground = d.box(0, 0, TICKER_WIDTH, TICKER_HEIGHT, "ink", alpha=round(0.8 * min(1, size), 2))
        return ground + d.group(draw, x=TICKER_WIDTH / 2, y=TICKER_HEIGHT / 2, scale=size)

    return moving(TICKER_WIDTH, TICKER_HEIGHT, "scene", 45, scene)


def goal():
    """A ball that flies past the word for a goal, which has its place in "goalMC"."""
    middle = TICKER_HEIGHT / 2

    def draw(share):
        ball = d.icon(":soccer-ball", -26, -26, 52)
        return d.group(ball, x=-30 + 298 * share, y=middle - 40 * math.sin(math.pi * share), turn=int(540 * share))

    word = d.group(d.group("", "goalMC", x=TICKER_WIDTH / 2, y=middle), "maskedClip")
    ground = d.box(0, 0, TICKER_WIDTH, TICKER_HEIGHT, "green")
    return d.svg(TICKER_WIDTH, TICKER_HEIGHT, d.group(ground + word + frames(45, draw), "scene", data_loop="false"))


def coin():
    """A coin that turns once."""

    def draw(share):
        width = abs(math.cos(2 * math.pi * share))
        face = d.disc(0, 0, 78, "amber") + d.disc(0, 0, 66, "gold") + d.star(0, 0, 44, "#FFF6C8")
        return d.element("g", face, transform=f"translate(85 85) scale({max(0.05, width):.3g} 1)")

    return d.svg(170, 170, d.group(frames(30, draw), "coin"))


def card(fill):
    """A referee's card."""
    return d.box(-22, -32, 44, 64, "white", 6) + d.box(-19, -29, 38, 58, fill, 4)


def tombola(prize, ground):
    """The balls of the tombola whirl until the curtain opens. The game writes the winner's name into "clubname"."""
    colors = ["signal", "amber", "leaf", "blue", "violet", "orange"]

    def draw(share):
        opened = min(1, max(0, share - 0.7) * 4)
        if opened == 1:
            return ""
        half = 300 * (1 - opened)
        balls = "".join(
            d.disc(
                300 + 190 * math.cos(i * 1.9 + 14 * share * (1 + i % 3)),
                165 + 110 * math.sin(i * 2.3 + 16 * share * (1 + i % 2)),
                24,
                colors[i % 6],
                1 - opened,
            )
            for i in range(12)
        )
        curtain = d.box(0, 0, half, 330, "navy") + d.box(600 - half, 0, half, 330, "navy")
        return curtain + balls

    plate = d.box(40, 186, 520, 110, "white", 12) + prize
    name = d.group("", "clubname", x=300, y=232)
    return d.svg(600, 330, d.box(0, 0, 600, 330, ground) + plate, name, frames(75, draw))


ANIMATIONS = {
    "AdSales_CoinAnimation": coin,
    "animation_tombola_lose": lambda: tombola(d.icon(":four-leaf-clover", 230, 24, 140), "steel"),
    "animation_tombola_win": lambda: tombola(
        d.icon(":party-popper", 90, 40, 110) + d.icon(":trophy", 225, 20, 150) + d.icon(":glowing-star", 400, 40, 110),
        "gold",
    ),
    "Adscreen_Animation_Card_Red": lambda: announcement(card("red")),
    "Adscreen_Animation_Card_Yellow": lambda: announcement(card("#E2BC05")),
    "Adscreen_Animation_Goal": goal,
    "Adscreen_Animation_Injury": lambda: announcement(
        d.box(-32, -32, 64, 64, "white", 10) + d.icon("plus-thick", -28, -28, 56, "signal")
    ),
    "Adscreen_Animation_Whistle": lambda: announcement(
        d.disc(0, 0, 40, "white") + d.icon("whistle", -28, -28, 56, "ink")
    ),
}


def picture(name):
    return ANIMATIONS[name]() if name in ANIMATIONS else None
