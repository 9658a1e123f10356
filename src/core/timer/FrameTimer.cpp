/*
 * Shares one timer, and builds yield() on the callbacks of ZoltTimer with a single repetition.
 */
#include "core/timer/FrameTimer.h"

#include "runtime/base/Single.h"

FrameTimer* FrameTimer::getInstance() { return single<FrameTimer>(); }

void FrameTimer::yield(const TimerCallback& callback, const Value& oArgs)
{
    constexpr int Once = 1;
    addCallback(callback, nCallInterval(), Once, CutToTicks, oArgs);
}
