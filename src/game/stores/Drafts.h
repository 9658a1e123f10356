#pragma once

#include "runtime/value/Value.h"

// What the player has typed and not sent yet. It is his: it waits on this phone, also for his next login, and nobody
// else sees it.
namespace Drafts {

// Returns an undefined value where there is no draft.
Value read(const QString& sKey);
// Saves a draft. An undefined value removes it.
void write(const QString& sKey, const Value& draft);

} // namespace Drafts
