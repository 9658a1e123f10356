#include "core/timer/FrameTimer.h"

#include "runtime/base/Single.h"

FrameTimer* FrameTimer::getInstance() { return single<FrameTimer>(); }

void FrameTimer::yield(const TimerCallback& callback, const Value& oArgs)
{
    constexpr int Once = 1;
    constexpr bool CutToWholeTicks = true;
    addCallback(callback, nCallInterval(), Once, CutToWholeTicks, oArgs);
}
