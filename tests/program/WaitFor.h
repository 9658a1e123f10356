#pragma once

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QThread>

#include <functional>

// Waits until the condition holds. Returns whether it came true in time. Meanwhile the host answers, which these tests
// have in their own program.
inline bool waitFor(const std::function<bool()>& condition, int nMilliseconds = 30000)
{
    QElapsedTimer waited;
    for (waited.start(); waited.elapsed() < nMilliseconds; QThread::msleep(2)) {
        if (condition())
            return true;
        QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    }
    return condition();
}
