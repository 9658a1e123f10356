#pragma once

#include <QString>

// Finds letters as a reader sees them. One letter can be several QChars: with an accent, or an emoji with its skin
// colour, or a flag. Use these functions to count, cut or delete letters in a text that a player may have typed.
struct Letters {
    static qsizetype count(QStringView text);
    static QString first(const QString& text, qsizetype count = 1);
    // Whether a text has the fewest letters that it needs to say something. Two are always enough in Chinese, Japanese
    // and Korean, where they make a word.
    static bool areEnough(QStringView text, qsizetype fewest);
    // Returns the nearest place that does not lie inside a letter: this one, or else one before it.
    static qsizetype edgeBefore(QStringView text, qsizetype place);
    // Returns the nearest place that does not lie inside a letter: this one, or else one after it.
    static qsizetype edgeAfter(QStringView text, qsizetype place);

    // Returns a name for use within another text. If it is written from the right to the left, the words beside it keep
    // their direction all the same.
    static QString isolated(const QString& name);
    // Returns a text without what would spoil its picture: marks that turn the direction of all letters behind them,
    // and more accents on a letter than any language needs.
    static QString drawable(const QString& text);
};
