#pragma once

#include "core/datas/Data.h"

// Makes records of what stands under one key of an answer: a row of that type, or a list of them.
class DataParser {
public:
    static constexpr Literal NOTIFICATION = u"notification";

    // Reads the type of the rows that stand under a key: "club_12" holds one of the type "club".
    static QString typeOf(const QString& sKey);

    // Hands notifications, which are no records of the answer, and the first one of several exceptions to the feed.
    static QList<Ref<Data>> parseDataObject(const QString& sType, const Value& oValue);
    static QList<Ref<Data>> doParsing(const QString& sType, const Value& oValue);
};
