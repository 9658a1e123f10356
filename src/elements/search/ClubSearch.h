#pragma once

#include "runtime/base/Object.h"

#include <QList>

class DataVect;
class Data_search_result;

// The parts that all searches for clubs and managers have in common, beside OpponentGateway::search().
struct ClubSearch {
    // The fewest letters for which the gateway searches, except in scripts where two are enough for a word (Letters.h).
    static constexpr int FEWEST_CHARS = 3;

    // Returns the hits. Their names are without the tags by which the server marks the searched part.
    static QList<Ref<Data_search_result>> hits(const DataVect& rows);
    // Returns a name with the searched part in bold, as marked-up text.
    static QString marked(const QString& sName, const QString& sPart);
};
