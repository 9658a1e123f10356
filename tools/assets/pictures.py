"""What lies under each asset path: the script "pack" asks for the content() of all paths()."""

import glob
import os

import clubs
import drawing as d
import field
import flags
import lessons
import prizes
import program
import scenes
import sounds
import stadium
import videos
from table import Table

ROOT = os.path.join(d.HERE, "..", "..", "assets")


def paths():
    with open(os.path.join(ROOT, "paths.txt"), encoding="utf-8") as file:
        return file.read().split()


def files():
    """What was made by hand lies in assets/ under its path, and goes before what is drawn here."""
    found = (os.path.relpath(name, ROOT) for name in glob.glob(os.path.join(ROOT, "*/**/*.*"), recursive=True))
    # pictures/ has the tables.
    return {name.rsplit(".", 1)[0]: os.path.join(ROOT, name) for name in found if not name.startswith("pictures/")}


def content(name):
    """The file under a path without its ending, or none."""
    if name in MADE:
        with open(MADE[name], "rb") as file:
            return file.read()
    if name in table.entries:
        return table.picture(name)
    folder, stem = name.split("/", 1)
    return RULES[folder](stem) if folder in RULES else None


MADE = files()
# What no table has is drawn by rule, by folder. Of the icons those are the ones with a pitch, of the images the videos.
RULES = {
    "animation": scenes.picture,
    "arena": stadium.picture,
    "arenaThumbs": stadium.thumbnail,
    "avatar": clubs.crest,
    "booster": lambda stem: prizes.booster(stem, content),
    "cards": prizes.card,
    "field": field.picture,
    "flags": flags.flag,
    "icons": field.picture,
    "images": videos.video,
    "jersey": clubs.jersey,
    "lottery": scenes.picture,
    "program": program.picture,
    "shirt": clubs.shirt,
    "sounds": sounds.sound,
    "trophies": prizes.trophy,
    "tutorial": lambda stem: lessons.picture(stem, content),
}

# A picture of a table may hold other pictures, which the table finds by content().
table = Table(content)
for table_name in sorted(glob.glob(os.path.join(ROOT, "pictures", "*.txt"))):
    with open(table_name, encoding="utf-8") as table_file:
        table.read(table_file)
