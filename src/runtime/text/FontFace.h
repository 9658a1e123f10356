#pragma once

#include <QFont>

struct TextFormat;

// An embedded font at one size, ready for layout.
struct FontFace {
    static const FontFace& of(const TextFormat& format);
    // Makes a font that nobody else uses, for another thread than the main one.
    static FontFace own(const TextFormat& format);

    // Returns the font for a text: alone where it has all the letters, which lays out faster, else with the system's
    // fonts behind it.
    const QFont& fontFor(QStringView text) const;

    QFont alone;
    QFont withOthers;
    // The height above the baseline, in whole pixels so that the lines of a text are equally far apart.
    double ascent = 0;
    double descent = 0;
};
