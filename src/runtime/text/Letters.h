#pragma once

#include <QString>

// Finds letters as a reader sees them: an accent, a skin colour or the rest of a flag belongs to its letter. What is
// counted, cut or deleted in a text that a player may have typed goes by them.
struct Letters {
    static qsizetype count(QStringView text);
    static QString first(const QString& text, qsizetype count = 1);
    // Whether a text says something: it has so many letters, or is a word of Chinese, Japanese or Korean, which need
    // two only.
    static bool areEnough(QStringView text, qsizetype fewest);
    // Returns the nearest place at or before this one at which no letter is divided.
    static qsizetype edgeBefore(QStringView text, qsizetype place);
    // Returns the nearest such place at or after this one.
    static qsizetype edgeAfter(QStringView text, qsizetype place);

    // Returns a name for use within another text: whichever way the name is written, the words beside it keep their
    // direction.
    static QString isolated(const QString& name);
    // Returns the text without the marks that would turn the letters behind them, and without more accents on a letter
    // than any language needs.
    static QString drawable(const QString& text);
};
