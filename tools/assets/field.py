"""The football pitch from above, its layers, and the tactics drawn onto it in one colour."""

import drawing as d

WIDTH, HEIGHT = 293, 400
# The lines' outer edge, and where the zones of the pitch end.
LEFT, TOP, RIGHT, BOTTOM = 12.5, 12, 280.5, 388
COLUMNS, ROWS = (89, 207.5), (137, 263)
# The two goal lines, each with the direction that leads from it into the pitch.
ENDS = ((TOP, 1), (BOTTOM, -1))


def ground(first="#8FB24A", second="#86A944"):
    stripes = "".join(d.box(0, 12 + i * 47, WIDTH, 23.5, second) for i in range(8))
    return d.box(0, 0, WIDTH, HEIGHT, first) + stripes


def lines(width=3):
    middle = (LEFT + RIGHT) / 2
    # The penalty areas and the goal areas, by half their width and their depth.
    areas = "".join(
        f"M{middle - w} {edge}V{edge + inwards * depth}H{middle + w}V{edge}"
        for edge, inwards in ENDS
        for w, depth in ((70, 52), (30, 20))
    )
    # The arcs in front of the penalty areas.
    arcs = "".join(
        f"M{middle - 26} {edge + inwards * 52}Q{middle} {edge + inwards * 78} {middle + 26} {edge + inwards * 52}"
        for edge, inwards in ENDS
    )
    circle = f"M{middle - 34} 200a34 34 0 1 0 68 0a34 34 0 1 0-68 0"
    return d.line(
        f"M{LEFT} {TOP}H{RIGHT}V{BOTTOM}H{LEFT}ZM{LEFT} 200H{RIGHT}{areas}{arcs}{circle}", "white", width
    ) + d.disc(middle, 200, 4, "white")


def zones():
    across = "".join(f"M{LEFT} {y}H{RIGHT}" for y in ROWS)
    along = "".join(f"M{x} {TOP}V{BOTTOM}" for x in COLUMNS)
    return d.element(
        "path",
        d=across + along,
        stroke="#FFFFFF",
        stroke_width=2,
        stroke_opacity=0.5,
        stroke_dasharray="8 8",
        fill="none",
    )


def arrow(x, y, to_x, to_y, bend=0, width=12):
    """From one place to another. The bend is how far the curve is pulled to the side, as a share of its length."""
    middle = (x + to_x) / 2 - (to_y - y) * bend, (y + to_y) / 2 + (to_x - x) * bend
    dx, dy = to_x - middle[0], to_y - middle[1]
    length = (dx * dx + dy * dy) ** 0.5
    dx, dy = dx / length, dy / length
    base = to_x - dx * 24, to_y - dy * 24
    head = [(to_x, to_y), (base[0] - dy * 18, base[1] + dx * 18), (base[0] + dy * 18, base[1] - dx * 18)]
    return d.line(
        f"M{d.n(x)} {d.n(y)}Q{d.n(middle[0])} {d.n(middle[1])} {d.n(base[0])} {d.n(base[1])}", "white", width
    ) + d.polygon(head, "white")


TACTICS = {
    "counterattack": lambda: arrow(146, 330, 146, 70, 0.28) + d.line("M60 350H232", "white", 12),
    "defence": lambda: d.line("M50 270H243M50 320H243", "white", 14),
    "def_powerplay": lambda: d.line("M50 340H243", "white", 14)
    + arrow(70, 210, 110, 300)
    + arrow(146, 200, 146, 300)
    + arrow(223, 210, 183, 300),
    "kicknrush": lambda: arrow(146, 350, 146, 50, width=16),
    "offensive": lambda: arrow(76, 210, 76, 70) + arrow(146, 190, 146, 50) + arrow(217, 210, 217, 70),
    "over_wing": lambda: arrow(46, 330, 120, 60, -0.2) + arrow(247, 330, 173, 60, 0.2),
    "powerplay": lambda: arrow(90, 250, 130, 70) + arrow(203, 250, 163, 70) + d.line("M60 280H233", "white", 12),
    "pressing": lambda: arrow(50, 60, 120, 160)
    + arrow(243, 60, 173, 160)
    + arrow(50, 300, 120, 220)
    + arrow(243, 300, 173, 220),
}


def picture(name):
    """The picture with this name; none if it has nothing to do with the pitch."""
    if name.startswith("tactics_"):
        return d.svg(WIDTH, HEIGHT, TACTICS[name.removeprefix("tactics_")]())
    if name == "playfield_formation_dot":
        return d.svg(20, 20, d.disc(10, 10, 9, "white"))
    layers = {
        "playfield_ground": ground,
        "playfield_field_lines": lines,
        "playfield_quadrant_lines": zones,
        "playfield_offside_trap": lambda: d.line("M20 284H273", "white", 5)
        + "".join(arrow(x, 280, x, 244, width=8) for x in (70, 146, 223)),
        # The ground of the tactics' training is bluish, so that white icons stand out on it.
        "tac_skill_field": lambda: ground("#5F7F96", "#58778D"),
        "tac_skills_lines": lambda: lines(4),
        # With the places of the set pieces: two corners and a free kick.
        "tac_skill_lines_standards": lambda: lines(4)
        + d.disc(LEFT, TOP, 14, "white")
        + d.disc(RIGHT, TOP, 14, "white")
        + d.disc(146, 108, 9, "white"),
    }
    return d.svg(WIDTH, HEIGHT, layers[name]()) if name in layers else None
