#pragma once

#include "runtime/value/Value.h"

class Data_club;

// What the player has typed and not sent yet, or has got and not seen, such as the cards of an opened pack. It waits on
// this phone, also until his next login. Other players who log in here don't see it.
namespace Drafts {

// Returns an undefined value where there is no draft.
Value read(const QString& sKey);
// Saves a draft. An undefined value removes it.
void write(const QString& sKey, const Value& draft);

// Returns the key of a draft that belongs to a club, since each of the player's clubs has its own.
QString keyFor(const Data_club& club, const QString& sWhat);

} // namespace Drafts
