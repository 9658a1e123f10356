#include "core/timer/FrameTimer.h"

#include "runtime/base/Single.h"

FrameTimer* FrameTimer::getInstance() { return single<FrameTimer>(); }

void FrameTimer::yield(const TimerCallback& callback, const Value& oArgs)
{
    addCallback(callback, nCallInterval(), 1, true, oArgs);
}
