#pragma once

#include <QFont>

#include <bitset>

struct TextFormat;

// An embedded font at one size, ready for layout.
struct FontFace {
    static const FontFace& of(const TextFormat& format);
    // Makes a font that nobody else uses, for another thread than the main one.
    static FontFace makeOwn(const TextFormat& format);

    // Returns the font in which to lay out a text: `alone` if it has all the letters, since that is faster, else
    // `withOthers`.
    const QFont& fontFor(QStringView text) const;

    QFont alone;
    // The same font, with the system's fonts for letters that it does not have.
    QFont withOthers;
    // The height above the baseline, in whole pixels so that the lines of a text are equally far apart.
    double ascent = 0;
    double descent = 0;
    // Whether the embedded font has the Latin letter of this code, or the layout can do without a glyph for it.
    std::bitset<0x0180> latin;
};
