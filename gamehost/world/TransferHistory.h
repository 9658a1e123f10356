#pragma once

#include "runtime/value/Value.h"

class Rows;

struct PastTransfer {
    // The footballer, who plays for the buyer by now.
    Value player;
    // The id of the club that has sold him.
    Value seller;
    Value price;
    double stamp = 0;
    // Whether the footballer has ended his career, so that only his name and his age are known.
    bool isGone = false;
};

// Returns the full name: "Bakary Diomandou".
QString nameOf(const Value& player);
// Notes for both clubs what one has "sold" and the other one has "bought".
void noteTransfer(Rows& rows, const PastTransfer& transfer);
// Returns what the history of that club tells of the footballer with this id.
QList<Value> transfersOf(const Rows& rows, const Value& clubId, const Value& playerId);
