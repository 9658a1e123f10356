/*
 * Gives its callers the one shared timer with one-second ticks.
 */
#include "core/timer/GameTimer.h"

#include "runtime/base/Single.h"

GameTimer* GameTimer::getInstance() { return single<GameTimer>(); }
