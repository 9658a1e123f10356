#include "core/commands/WaitCommand.h"

#include "core/timer/FrameTimer.h"

WaitCommand::WaitCommand(double nSeconds)
    : _nDelay(std::max(FrameTimer::getInstance()->nCallInterval(), quint32(std::max(0.0, nSeconds * 1000))))
{}

void WaitCommand::execute()
{
    constexpr int Once = 1;
    FrameTimer::getInstance()->addCallback({this, &WaitCommand::onTimer}, _nDelay, Once, FrameTimer::CutToTicks);
}

void WaitCommand::onTimer()
{
    // Removes the callback before the end is told, for a listener may start the wait anew.
    FrameTimer::getInstance()->removeCallback({this, &WaitCommand::onTimer});
    complete();
}

void WaitCommand::destroy()
{
    Command::destroy();
    FrameTimer::getInstance()->removeCallback({this, &WaitCommand::onTimer});
}
