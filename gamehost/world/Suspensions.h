#pragma once

#include "runtime/value/Value.h"

// Whether cards bar a footballer from his club's next match of that type. They count within the competition in which
// they were shown: a red one, or one yellow card too many.
bool isBarred(const Value& player, const QString& matchType);
// Counts a card that the footballer was shown in a match of that type.
void showCard(Value player, const QString& matchType, bool isRed);
// Counts a match that a barred footballer has sat out.
void serveBan(Value player, const QString& matchType);
