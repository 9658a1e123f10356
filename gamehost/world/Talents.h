#pragma once

#include "runtime/value/Value.h"

// Lifts a footballer's opened talent slots by points, one after the other. `needed` says how many each level takes.
void teachTalent(Value player, double points, const Value& needed);
