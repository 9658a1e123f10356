#pragma once

#include "support/Driver.h"

// Names the texts that a player cannot read whole: they are cut, or lie over another text of their screen or window.
QStringList illegibleTexts(Driver& driver);

// Names the texts that no player is meant to read: a variable that nobody has filled in, a key in place of its text, a
// line feed as letters.
QStringList rawTexts(const Driver& driver);

// Makes all texts of the game a third longer, as they are in other languages.
void lengthenTexts();
