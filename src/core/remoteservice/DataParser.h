#pragma once

#include "core/datas/Data.h"

// Makes records of what stands under one key of an answer: a row or a list of rows.
class DataParser {
public:
    static constexpr Literal NOTIFICATION = u"notification";

    // Returns the type of the rows that stand under a key. A key is a type and a number: under "club_12" stands a row
    // of the type "club".
    static QString typeOf(const QString& sKey);

    // Makes the records. Also hands the NotificationFeed what concerns the whole client: the first exception, and all
    // rows of notifications, of which it returns no records.
    static QList<Ref<Data>> parseDataObject(const QString& sType, const Value& oValue);
    // Makes the records, and hands the feed nothing.
    static QList<Ref<Data>> doParsing(const QString& sType, const Value& oValue);
};
