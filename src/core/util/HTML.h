#pragma once

#include "runtime/value/Value.h"

// Writes the markup that rich text elements read.
class HTML {
public:
    static QString strong(const QString& sText);
    static QString u(const QString& sText);
    static QString color(const QString& sText, quint32 nColor);
    static QString size(const QString& sText, int nSize);

    // Turns the plain HTML that texts of the server may hold into our markup: fonts, anchors and bold words.
    static QString convertsHtmlToCustomTags(const QString& sText);
    static QString withoutTags(const QString& sText);
};

// Writes an address for the data of a link, where "," "}" ">" and blanks have a meaning of their own.
QString linkAddress(const QString& sAddress);

// Prepares a name typed by players for use inside another text: the name shows as written, in one line, turns nothing
// that stands beside it, and is never read as markup. GLocale does so with all that it puts into a text.
QString literal(const QString& text);
// Does the same for a part of a name, except that its direction is not kept apart: literal() does that for the whole
// name.
QString escaped(const QString& text);

// Puts what a player has typed into one line, where further lines would lie over its neighbours. The game's own texts
// break their lines by other signs.
QString inOneLine(QString text);

// Returns a text of the game's own as it is shown: without the "/-" that language files may hold anywhere, and broken
// where it says "\n".
QString gameText(QString text);

// Marks a value that GLocale puts into a text as it is: a text of the game's own, with its markup, line feeds or
// "##key##".
Value markup(const QString& text);

// Writes any value as a text to read; without its blanks it is also how markup holds the data of a link.
QString objToStr(const Value& value);
