#pragma once

#include "runtime/base/Object.h"

#include <QList>

class DataVect;
class Data_search_result;

// What all searches for clubs and managers have in common, beside OpponentGateway::search().
struct ClubSearch {
    // The gateway searches for no less, but for a word of two letters where these are enough (Letters.h).
    static constexpr int FEWEST_CHARS = 3;

    // Names as the players wrote them.
    static QList<Ref<Data_search_result>> hits(const DataVect& rows);
    // A name with the searched part in bold, as marked-up text.
    static QString marked(const QString& sName, const QString& sPart);
};
