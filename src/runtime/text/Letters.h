#pragma once

#include <QString>

// Letters as a reader sees them: an accent, a skin colour or the rest of a flag belongs to its letter. What is counted,
// cut or deleted in a text that a player may have typed goes by them.
struct Letters {
    static qsizetype count(QStringView text);
    static QString first(const QString& text, qsizetype count = 1);
    // Whether a text says something: it has so many letters, or is a word of Chinese, Japanese or Korean, which need
    // two only.
    static bool areEnough(QStringView text, qsizetype fewest);
    // The nearest place at or before this one, or at or after it, at which no letter is divided.
    static qsizetype edgeBefore(QStringView text, qsizetype place);
    static qsizetype edgeAfter(QStringView text, qsizetype place);

    // A name as it stands within another text: whichever way it is written, what stands beside it keeps its direction.
    static QString isolated(const QString& name);
    // Returns the text without the marks that would turn the letters behind them, and without more accents on a letter
    // than any language needs.
    static QString drawable(const QString& text);
};
