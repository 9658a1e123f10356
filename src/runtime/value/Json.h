#pragma once

#include "runtime/value/Value.h"

// Returns what a JSON file says, members in the order of their names. Throws an Error that names the file if that is
// missing or can't be read.
Value readJsonFile(const QString& path);
