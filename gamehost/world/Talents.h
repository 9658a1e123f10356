#pragma once

#include "runtime/value/Value.h"

// Points lift a player's opened talent slots, one after the other. `needed` says how many each level takes.
void teachTalent(Value player, double points, const Value& needed);
