"""The game's sounds, as short WAV files."""

import array
import io
import math
import random
import wave

RATE = 22050

# Each sound is notes: when it starts, how long it is (seconds), its pitch at the start and at the end (Hz), how loud,
# and its colour: "tone", "soft" (a bell), "noise", "whistle".
SOUNDS = {
    "sfx_blip": [(0, 0.08, 880, 880, 0.5, "tone")],
    "sfx_bubbleup": [(0, 0.12, 300, 620, 0.5, "tone")],
    "sfx_bubbledown": [(0, 0.12, 620, 300, 0.5, "tone")],
    "sfx_bubbleup2": [(0, 0.16, 240, 700, 0.5, "tone")],
    "sfx_bubbledown2": [(0, 0.16, 700, 240, 0.5, "tone")],
    "sfx_burn": [(0, 0.9, 0, 0, 0.5, "noise"), (0, 0.9, 90, 60, 0.3, "tone")],
    "sfx_coin": [(0, 0.1, 990, 990, 0.4, "soft"), (0.08, 0.35, 1320, 1320, 0.4, "soft")],
    "sfx_coin2": [(0, 0.1, 1320, 1320, 0.4, "soft"), (0.08, 0.35, 1760, 1760, 0.4, "soft")],
    "sfx_error1": [(0, 0.12, 220, 200, 0.6, "tone"), (0.14, 0.18, 165, 150, 0.6, "tone")],
    "sfx_goal": [
        (0, 2.2, 0, 0, 0.45, "noise"),
        (0, 0.25, 523, 523, 0.3, "soft"),
        (0.25, 0.25, 659, 659, 0.3, "soft"),
        (0.5, 0.9, 784, 784, 0.35, "soft"),
    ],
    "sfx_klik1": [(0, 0.035, 1200, 700, 0.5, "tone")],
    "sfx_klik2": [(0, 0.045, 700, 420, 0.6, "tone")],
    "sfx_mopen": [(0, 0.22, 220, 520, 0.35, "tone"), (0, 0.22, 0, 0, 0.12, "noise")],
    "sfx_mclose": [(0, 0.22, 520, 220, 0.35, "tone"), (0, 0.22, 0, 0, 0.12, "noise")],
    "sfx_new": [
        (0, 0.16, 659, 659, 0.4, "soft"),
        (0.12, 0.16, 880, 880, 0.4, "soft"),
        (0.24, 0.5, 1175, 1175, 0.4, "soft"),
    ],
    "sfx_plop": [(0, 0.09, 420, 180, 0.6, "tone")],
    "sfx_plop2": [(0, 0.11, 180, 460, 0.6, "tone")],
    "sfx_plug": [(0, 0.05, 160, 90, 0.8, "tone"), (0, 0.03, 0, 0, 0.2, "noise")],
    "sfx_tooltip": [(0, 0.1, 1500, 1700, 0.4, "soft")],
    "sfx_whip": [(0, 0.14, 0, 0, 0.5, "noise"), (0, 0.1, 900, 1600, 0.15, "tone")],
    "sfx_whop": [(0, 0.18, 140, 320, 0.7, "tone")],
    "sfx_whistle1": [(0, 0.6, 2350, 2350, 0.5, "whistle")],
    "sfx_whistle2": [(0, 0.3, 2350, 2350, 0.5, "whistle"), (0.4, 0.7, 2350, 2350, 0.5, "whistle")],
    "sfx_whistle3": [
        (0, 0.3, 2350, 2350, 0.5, "whistle"),
        (0.4, 0.3, 2350, 2350, 0.5, "whistle"),
        (0.8, 1.0, 2350, 2300, 0.5, "whistle"),
    ],
    "sfx_whistle4": [(0, 0.25, 2350, 2350, 0.5, "whistle")],
}


def samples(length, first, last, color):
    """One note, from -1 to 1."""
    chance, phase, smoothed = random.Random(1), 0.0, 0.0
    for i in range(int(length * RATE)):
        share = i / (length * RATE)
        phase += 2 * math.pi * (first + (last - first) * share) / RATE
        # The first 60 samples fade in, so that the note does not begin with a click.
        fade = min(1, i / 60) * (1 - share) ** (0.3 if color == "whistle" else 2)
        if color == "noise":
            smoothed += 0.25 * (chance.uniform(-1, 1) - smoothed)
            yield 2 * smoothed * fade
        elif color == "whistle":
            # The pea in a whistle makes the tone tremble.
            yield math.sin(phase + 1.5 * math.sin(2 * math.pi * 38 * i / RATE)) * fade
        else:
            # A bell has a second tone, which is out of tune with the first.
            yield (math.sin(phase) + (0.3 * math.sin(2.76 * phase) if color == "soft" else 0)) * fade


def sound(name):
    """The bytes of a sound's file."""
    notes = SOUNDS[name]
    mixed = [0.0] * int(max(start + length for start, length, *_ in notes) * RATE + 1)
    for start, length, first, last, volume, color in notes:
        for i, value in enumerate(samples(length, first, last, color), int(start * RATE)):
            mixed[i] += volume * value
    data = io.BytesIO()
    with wave.open(data, "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(array.array("h", (round(32000 * max(-1, min(1, value))) for value in mixed)).tobytes())
    return data.getvalue()
