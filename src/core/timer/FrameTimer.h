#pragma once

#include "core/timer/ZoltTimer.h"

// Ticks every 25 ms, for the gateway's request queue, short waits and animation steps.
class FrameTimer final : public ZoltTimer {
public:
    static FrameTimer* getInstance();

    // Calls a function once, on the next tick.
    void yield(const TimerCallback& callback, const Value& oArgs = {});

private:
    friend struct Maker;
    FrameTimer() : ZoltTimer(25) {}
};
