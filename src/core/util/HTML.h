#pragma once

#include "runtime/value/Value.h"

// Writes the markup that rich text elements read.
class HTML {
public:
    static QString strong(const QString& sText);
    static QString u(const QString& sText);
    static QString color(const QString& sText, quint32 nColor);
    static QString size(const QString& sText, int nSize);

    // Texts of the server may hold plain HTML: its fonts, anchors and bold words become our markup.
    static QString convertsHtmlToCustomTags(const QString& sText);
    static QString withoutTags(const QString& sText);
};

// An address as the data of a link hold it, where "," "}" ">" and blanks have a meaning of their own.
QString linkAddress(const QString& sAddress);

// A name typed by players, for use inside another text: it shows as written, in one line, turns nothing that stands
// beside it, and is never read as markup. GLocale does so with all that it puts into a text.
QString literal(const QString& text);
// The same for a part of a name, which is isolated as a whole.
QString escaped(const QString& text);

// What a player has typed, where it must not lie over its neighbours. The game's own texts break their lines by other
// signs.
QString inOneLine(QString text);

// A text of the game's own as it is shown: without its "/-", and broken where it says "\n".
QString gameText(QString text);

// What GLocale puts into a text as it is: a text of the game's own, with its markup, line feeds or "##key##".
Value markup(const QString& text);

// Any value as a text to read; without its blanks it is also how markup holds the data of a link.
QString objToStr(const Value& value);
