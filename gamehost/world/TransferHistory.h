#pragma once

#include "runtime/value/Value.h"

class Rows;

// A footballer whom a club has "bought" or "sold".
struct PastTransfer {
    Value clubId;
    Value player;
    QString status;
    Value price;
    double stamp = 0;
    // Whether the footballer has ended his career, so that only his name and his age are known.
    bool isGone = false;
};

// Returns the full name: "Bakary Diomandou".
QString nameOf(const Value& player);
void noteTransfer(Rows& rows, const PastTransfer& transfer);
// Returns what the history of that club tells of the footballer with this id.
QList<Value> transfersOf(const Rows& rows, const Value& clubId, const Value& playerId);
