#pragma once

#include <QCoreApplication>
#include <QTimer>

#include <functional>

// Runs events until the condition holds, for so long at most. Returns whether it holds. A test that waits in vain fails at
// what it expects next. Time is counted in steps, and only while this program runs: a busy machine that leaves it little
// of that does the same to the program for which it may wait.
inline bool waitUntil(const std::function<bool()>& isSo, int nMilliseconds = 30'000)
{
    constexpr int Step = 10;
    int steps = 0;
    QTimer timer;
    timer.callOnTimeout([&] { ++steps; });
    timer.start(Step);
    while (!isSo()) {
        if (steps * Step >= nMilliseconds)
            return false;
        // The timer ends each pause, so that a change is seen that comes without an event here.
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
    return true;
}
