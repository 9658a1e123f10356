#pragma once

#include "runtime/value/Value.h"

// Returns what a JSON file says, members in the order of their names. If the file is missing or can't be read, throws an
// Error that names it.
Value readJsonFile(const QString& path);
