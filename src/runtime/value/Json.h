#pragma once

#include "runtime/value/Value.h"

// Returns what a JSON file says, members in the order of their names. Throws an Error that names the file when there is
// none or it cannot be read.
Value readJsonFile(const QString& path);
