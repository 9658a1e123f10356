#pragma once

#include <QCoreApplication>
#include <QThread>
#include <QTimer>

#include <functional>

// Waits until the condition holds. Returns whether it came true in time. Meanwhile the host answers, which these tests
// have in their own program. Steps are counted only while this program runs: where a busy machine leaves it little time,
// it does the same to the program that the test waits for.
inline bool waitFor(const std::function<bool()>& condition, int nMilliseconds = 30000)
{
    constexpr int Step = 10;
    int steps = 0;
    QTimer timer;
    timer.callOnTimeout([&] { ++steps; });
    timer.start(Step);
    for (; steps < nMilliseconds / Step; QThread::msleep(2)) {
        if (condition())
            return true;
        QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    }
    return condition();
}
