#pragma once

#include "support/Driver.h"

// The texts that a player cannot read whole: one that is cut, or lies over another one of its screen or window.
QStringList illegibleTexts(Driver& driver);

// What no player is meant to read: a variable that nobody has filled in, a key in place of its text, a line feed as
// letters.
QStringList rawTexts(const Driver& driver);

// All texts of the game a third longer, as they are in other languages.
void lengthenTexts();
