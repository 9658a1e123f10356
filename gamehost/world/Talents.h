#pragma once

#include "runtime/value/Value.h"

// Trains a footballer's talent, as far as cards have opened its levels. `pointsPerLevel` lists what each level takes.
void trainTalent(Value player, double points, const Value& pointsPerLevel);
