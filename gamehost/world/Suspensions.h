#pragma once

#include "runtime/value/Value.h"

// Cards count within the competition in which they were shown. A red one, or one yellow card too many, bars a player
// from his club's next match there.
bool isBarred(const Value& player, const QString& matchType);
void showCard(Value player, const QString& matchType, bool isRed);
// Counts a match that the footballer has sat out.
void serveBan(Value player, const QString& matchType);
