#pragma once

#include "core/remoteservice/Trace.h"

// Traces of orders that cost stars or a card: if the answer is lost, the client finds out by what was spent whether the
// order was done. What was bought tells less: the player may have got the same from elsewhere, or it is gone again.
struct Spending {
    // If the stars can't tell, the player reads where he can look himself: sPlace is the key of that text, such as
    // "text_look_cards".
    static Trace ofStars(const QString& sPlace);
    static Trace ofCard(qint64 nCardId);
};
