"""The videos of the header: the game's name on a board of lamps. They are AVI files of plain pictures in few colours."""

import struct

import program

# Letters on five columns of lamps, the top one being the lowest bit.
LETTERS = {
    "A": "7E1111117E", "B": "7F49494936", "C": "3E41414122", "D": "7F4141413E", "E": "7F49494941", "F": "7F09090901", "G": "3E4149497A",
    "H": "7F0808087F", "I": "00417F4100", "J": "2040413F01", "K": "7F08142241", "L": "7F40404040", "M": "7F020C027F", "N": "7F0408107F",
    "O": "3E4141413E", "P": "7F09090906", "Q": "3E4151215E", "R": "7F09192946", "S": "4649494931", "T": "01017F0101", "U": "3F4040403F",
    "V": "1F2040201F", "W": "3F4038403F", "X": "6314081463", "Y": "0708700807", "Z": "6151494543", " ": "0000000000",
}
WIDTH, HEIGHT, RATE = 320, 180, 10
LAMP = 4


def columns(word):
    return b"".join(bytes.fromhex(LETTERS[letter]) + b"\0" for letter in word.upper() if letter in LETTERS)


def frame(words, lit):
    """Pixels by colour number, the lowest row first: 0 the board, 1 a dark lamp, 2 a bright one."""
    rows = [bytearray(WIDTH) for _ in range(HEIGHT)]
    top = (HEIGHT - len(words) * 9 * LAMP) // 2
    for number, word in enumerate(words):
        lamps = columns(word)
        left = (WIDTH - len(lamps) * LAMP) // 2
        for row in range(7):
            pixels = bytearray(WIDTH)
            for i, column in enumerate(lamps):
                on = 2 if column >> row & 1 and i < lit * len(lamps) else 1
                pixels[left + i * LAMP:left + i * LAMP + LAMP - 1] = bytes([on] * (LAMP - 1))
            for line in range(LAMP - 1):
                rows[top + (number * 9 + row) * LAMP + line] = pixels
    return b"".join(reversed(rows))


def chunk(name, data):
    return name + struct.pack("<I", len(data)) + data + b"\0" * (len(data) % 2)


def video(name):
    """The standing one only shows the name; the other one lights it up."""
    if "logoanimation" not in name:
        return None
    words = program.name().split()
    count = 10 if "stand" in name else 30
    bright = b"\x50\xC8\xF5\0" if name.endswith("_vyx") else b"\x30\xDC\xC8\0"
    palette = b"\x2E\x2A\x28\0" + b"\x44\x40\x3C\0" + bright
    size = WIDTH * HEIGHT
    picture = struct.pack("<IiiHHIIiiII", 40, WIDTH, HEIGHT, 1, 8, 0, size, 0, 0, 3, 3) + palette
    stream = b"vidsDIB " + struct.pack("<IHHIIIIIIIIHHHH", 0, 0, 0, 0, 1, RATE, 0, count, size, 0xFFFFFFFF, 0, 0, 0, WIDTH, HEIGHT)
    header = struct.pack("<14I", 1_000_000 // RATE, size * RATE, 0, 0x10, count, 0, 1, size, WIDTH, HEIGHT, 0, 0, 0, 0)
    frames = b"".join(chunk(b"00db", frame(words, 1 if "stand" in name else min(1, i / 15))) for i in range(count))
    index = b"".join(b"00db" + struct.pack("<III", 0x10, 4 + i * (size + 8), size) for i in range(count))
    lists = chunk(b"LIST", b"hdrl" + chunk(b"avih", header) + chunk(b"LIST", b"strl" + chunk(b"strh", stream) + chunk(b"strf", picture)))
    return chunk(b"RIFF", b"AVI " + lists + chunk(b"LIST", b"movi" + frames) + chunk(b"idx1", index))
