#pragma once

#include <QCoreApplication>
#include <QElapsedTimer>

#include <functional>

// Runs events until the condition holds, for ten seconds at most. Returns whether it holds. A test that waits in vain
// fails at what it expects next.
inline bool waitUntil(const std::function<bool()>& isSo)
{
    QElapsedTimer time;
    time.start();
    while (!isSo() && time.elapsed() < 10'000)
        QCoreApplication::processEvents(QEventLoop::AllEvents, 50);
    return isSo();
}
