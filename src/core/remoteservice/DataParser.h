#pragma once

#include "core/datas/Data.h"

// Makes records of what stands under one key of an answer: a row of that type, or a list of them.
class DataParser {
public:
    static constexpr Literal NOTIFICATION = u"notification";

    // Reads the type of the rows that stand under a key: "club_12" holds one of the type "club".
    static QString typeOf(const QString& sKey);

    // Makes the records, and tells the feed of the first one if they are exceptions. Notifications go to the feed only,
    // and give no records.
    static QList<Ref<Data>> parseDataObject(const QString& sType, const Value& oValue);
    // Makes the records, and tells the feed of nothing.
    static QList<Ref<Data>> doParsing(const QString& sType, const Value& oValue);
};
