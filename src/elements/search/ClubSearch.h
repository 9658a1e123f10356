#pragma once

#include "core/remoteservice/RPCRequest.h"

class Data_search_result;

// Clubs and managers by a part of their names: the one question that all searches put to the gateway.
struct ClubSearch {
    // The gateway searches for no less, but for a word of two letters where these are enough (Letters.h).
    static constexpr int FEWEST_CHARS = 3;

    // "club", "account" or "all".
    static Ref<RPCRequest> request(const QString& sText, const QString& sType);
    // Names as the players wrote them.
    static QList<Ref<Data_search_result>> hits(const DataVect& rows);
    // A name with the searched part in bold, as marked-up text.
    static QString marked(const QString& sName, const QString& sPart);
};
