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

// A name typed by players, for use inside marked-up text: it shows as written and is never read as markup.
QString literal(const QString& text);

// A value that may have markup: its links show as written and lead nowhere.
QString withoutLinks(const QString& text);

// Any value as a text to read; without its blanks it is also how markup holds the data of a link.
QString objToStr(const Value& value);
