#pragma once

#include "runtime/value/Value.h"

// Returns the table of these clubs after the matches, the best first. Its entries are copies, counted anew. Each also
// tells which place the club had before the last match day.
QList<Value> standings(const QList<Value>& entries, const QList<Value>& matches);
