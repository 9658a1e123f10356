#pragma once

#include "runtime/value/Value.h"

// What the player has typed and not sent yet. It waits on this phone, also until his next login. Other players who log
// in here don't see it.
namespace Drafts {

// Returns an undefined value where there is no draft.
Value read(const QString& sKey);
// Saves a draft. An undefined value removes it.
void write(const QString& sKey, const Value& draft);

} // namespace Drafts
