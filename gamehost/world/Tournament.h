#pragma once

#include "runtime/value/Value.h"

// The national teams' tournament behind the special cup, as the client reads it. Its first round ended yesterday, the second one
// begins tomorrow. `today` is a midnight.
Value tournament(double today);
