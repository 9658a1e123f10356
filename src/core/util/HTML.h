#pragma once

#include "runtime/value/Value.h"

// Writes the markup that rich text elements read.
class HTML {
public:
    static QString strong(const QString& sText);
    // Puts a text between <u> tags. Text elements don't know this tag, and show it as it is written.
    static QString u(const QString& sText);
    static QString color(const QString& sText, quint32 nColor);
    static QString size(const QString& sText, int nSize);

    // Turns the plain HTML that texts of the server may hold into our markup: fonts, anchors and bold words.
    static QString convertsHtmlToCustomTags(const QString& sText);
    static QString withoutTags(const QString& sText);
};

// Writes an address for the data of a link, where "," "}" ">" and blanks have a meaning of their own.
QString linkAddress(const QString& sAddress);

// Prepares a name that a player has typed for use inside another text. It then shows as written and in one line, is
// never read as markup, and does not change the direction of its neighbours. GLocale does so with all variables.
QString literal(const QString& text);
// Does the same for a part of a name, except for the direction. The caller takes care of that, by Letters::isolated()
// for the whole name.
QString escaped(const QString& text);

// Puts what a player has typed into one line, with a blank for each line feed. The line breaks of the game's own texts
// stay, since gameText() has made another sign of them.
QString inOneLine(QString text);

// Prepares a text of the game's own, from a language file or from the gateway: breaks the line at each "\n", and
// removes "/-", which may stand anywhere.
QString gameText(QString text);

// Marks a variable for GLocale as a text of the game's own: its tags, line feeds and "##key##" count. In all other
// variables they show as written.
Value markup(const QString& text);

// Writes any value as a text to read: "Object{ id: 7, page: 2 }", and "Object }" for an empty record. The tag of a link
// carries its data in the same form, without the blanks.
QString objToStr(const Value& value);
