"""The videos of the header: the game's name on a board of lamps. AVI files of plain pictures."""

import struct

import program

# Letters on five columns of lamps, the top one being the lowest bit.
LETTERS = {
    "A": "7E1111117E",
    "B": "7F49494936",
    "C": "3E41414122",
    "D": "7F4141413E",
    "E": "7F49494941",
    "F": "7F09090901",
    "G": "3E4149497A",
    "H": "7F0808087F",
    "I": "00417F4100",
    "J": "2040413F01",
    "K": "7F08142241",
    "L": "7F40404040",
    "M": "7F020C027F",
    "N": "7F0408107F",
    "O": "3E4141413E",
    "P": "7F09090906",
    "Q": "3E4151215E",
    "R": "7F09192946",
    "S": "4649494931",
    "T": "01017F0101",
    "U": "3F4040403F",
    "V": "1F2040201F",
    "W": "3F4038403F",
    "X": "6314081463",
    "Y": "0708700807",
    "Z": "6151494543",
    " ": "0000000000",
}
# How many lamps high a letter is, and how many there are from one line to the next.
LETTER, LINE = 7, 9
# RATE is the number of pictures in a second.
WIDTH, HEIGHT, RATE = 256, 140, 10
LARGEST_LAMP = 5
# Each colour is blue, green, red, and opaque: players show fewer bits a pixel wrongly, or end the program. The lamps of
# the files for VYX shine in the OTHER colour.
BOARD, DARK, BRIGHT, OTHER = b"\x2E\x2A\x28\xFF", b"\x44\x40\x3C\xFF", b"\x30\xDC\xC8\xFF", b"\x50\xC8\xF5\xFF"


def columns(word):
    """The columns of lamps that write the word, a byte for each, with a dark one between two letters."""
    return b"\0".join(bytes.fromhex(LETTERS[letter]) for letter in word.upper() if letter in LETTERS)


def frame(words, lit, bright):
    """A picture of the words, one below the other. Of each the share `lit` shines, from the left. The format wants the
    lowest row of pixels first."""
    board = [columns(word) for word in words]
    lamp = min(LARGEST_LAMP, WIDTH // max(len(lamps) for lamps in board))
    rows = [BOARD * WIDTH] * HEIGHT
    top = (HEIGHT - len(words) * LINE * lamp) // 2
    for number, lamps in enumerate(board):
        left = (WIDTH - len(lamps) * lamp) // 2
        for row in range(LETTER):
            pixels = b"".join(
                (bright if column >> row & 1 and i < lit * len(lamps) else DARK) * (lamp - 1) + BOARD
                for i, column in enumerate(lamps)
            )
            pixel_row = BOARD * left + pixels + BOARD * (WIDTH - left - len(lamps) * lamp)
            first = top + (number * LINE + row) * lamp
            rows[first : first + lamp - 1] = [pixel_row] * (lamp - 1)
    return b"".join(reversed(rows))


def chunk(name, data):
    return name + struct.pack("<I", len(data)) + data + b"\0" * (len(data) % 2)


def video(name):
    """The file of the video with that name, or None if there is none. Videos with "stand" in their names only show the
    game's name; all others light it up from the left."""
    if "logoanimation" not in name:
        return None
    words = program.name().split()
    stands = "stand" in name
    # The number of pictures, and how many of them it takes to light all lamps.
    count, lighting = 5 if stands else 25, 15
    bright = OTHER if name.endswith("_vyx") else BRIGHT
    size = 4 * WIDTH * HEIGHT
    # Flags of the format: the file has an index, and each picture can be shown without the others.
    has_index, key_frame = 0x10, 0x10
    # Three headers that the format wants, field by field: of a picture, of the stream of pictures, and of the file.
    picture = struct.pack("<IiiHHIIiiII", 40, WIDTH, HEIGHT, 1, 32, 0, size, 0, 0, 0, 0)
    stream = b"vidsDIB " + struct.pack(
        "<IHHIIIIIIIIHHHH", 0, 0, 0, 0, 1, RATE, 0, count, size, 0xFFFFFFFF, 0, 0, 0, WIDTH, HEIGHT
    )
    header = struct.pack(
        "<14I", 1_000_000 // RATE, size * RATE, 0, has_index, count, 0, 1, size, WIDTH, HEIGHT, 0, 0, 0, 0
    )
    frames = b"".join(chunk(b"00db", frame(words, 1 if stands else min(1, i / lighting), bright)) for i in range(count))
    # The index tells where each picture begins, counted from the word "movi". Each has 8 bytes before its pixels.
    index = b"".join(
        b"00db" + struct.pack("<III", key_frame, len(b"movi") + i * (size + 8), size) for i in range(count)
    )
    lists = chunk(
        b"LIST",
        b"hdrl" + chunk(b"avih", header) + chunk(b"LIST", b"strl" + chunk(b"strh", stream) + chunk(b"strf", picture)),
    )
    return chunk(b"RIFF", b"AVI " + lists + chunk(b"LIST", b"movi" + frames) + chunk(b"idx1", index))
