#pragma once

#include "runtime/value/Value.h"

class Rows;

// A club has "bought" or "sold" a player, who is none when nobody knows him any more.
struct PastTransfer {
    Value club;
    Value player;
    QString status;
    Value price;
    double stamp = 0;
    bool isGone = false;
};

// Returns the full name: "Bakary Diomandou".
QString nameOf(const Value& player);
void noteTransfer(Rows& rows, const PastTransfer& transfer);
// What the history of that club tells of a player.
QList<Value> transfersOf(const Rows& rows, const Value& club, const Value& player);
