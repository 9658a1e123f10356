#pragma once

#include "runtime/value/Value.h"

// Returns a table of clubs after these matches, the best first: copies of the entries, counted anew. Each knows its
// place after the match day before.
QList<Value> standings(const QList<Value>& entries, const QList<Value>& matches);
