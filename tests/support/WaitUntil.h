#pragma once

#include <QCoreApplication>
#include <QTimer>

#include <functional>

// Runs events until the condition holds, for ten seconds at most. Returns whether it holds. A test that waits in vain
// fails at what it expects next. Steps are counted only while this program runs, so that a busy machine does not end the
// wait too soon.
inline bool waitUntil(const std::function<bool()>& isSo)
{
    constexpr int Step = 10, Patience = 10'000 / Step;
    int steps = 0;
    QTimer timer;
    timer.callOnTimeout([&] { ++steps; });
    timer.start(Step);
    while (!isSo() && steps < Patience)
        QCoreApplication::processEvents(QEventLoop::AllEvents, 50);
    return isSo();
}
