#include "core/timer/RemoteServiceTime.h"

#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

#include <cmath>

static double rounded(double value) { return std::floor(value + 0.5); }

RemoteServiceTime* RemoteServiceTime::getInstance() { return single<RemoteServiceTime>(); }

qint64 RemoteServiceTime::getTime() const
{
    const double time = getExactTime();
    return std::isnan(time) ? 0 : qint64(rounded(time));
}

double RemoteServiceTime::getExactTime() const
{
    const double passed = Clock::current().elapsedTime() / 1000 - _elapsedStamp;
    return _deviceStamp + passed + _localOffset - TimeOffset::current().timeOffset();
}

void RemoteServiceTime::timeStampServer(double seconds)
{
    // Skips stamps that are 0, negative or not a number.
    if (!(seconds > 0))
        return;
    followDeviceClock();
    followServer(seconds);
}

// Notes the present moment on both clocks. If the device's clock was set since the last stamp, the game's time goes on
// as before. The new stamp alone would not see to that, if it comes with a slow call.
void RemoteServiceTime::followDeviceClock()
{
    const double deviceTime = Clock::current().wallTime() / 1000, elapsedTime = Clock::current().elapsedTime() / 1000;
    // At the first stamp this is not a number, and nothing is corrected.
    const double setBy = rounded((deviceTime - _deviceStamp) - (elapsedTime - _elapsedStamp));
    if (std::abs(setBy) > SERVER_ADJUST_TRESHOLD)
        _localOffset -= setBy;
    _deviceStamp = deviceTime;
    _elapsedStamp = elapsedTime;
}

// Sets the clock anew if it is too far from the time that has just come.
void RemoteServiceTime::followServer(double seconds)
{
    const double drift = seconds - _deviceStamp;
    // Takes the call's duration off, though the server's clock is rather ahead of its stamp by now. The game's clock
    // shall rather be slow than fast, and tell of nothing before it is so on the server.
    const double offset = rounded(drift - _lastCallDuration);
    // If the clocks differ by less than the call has taken, that may come from the call alone. Such a stamp counts only
    // if it says that the device's clock is right.
    const bool isTelling = std::abs(drift) > _lastCallDuration || std::abs(offset) <= SERVER_ADJUST_TRESHOLD;
    if (isTelling && std::abs(offset - _localOffset) > SERVER_ADJUST_TRESHOLD)
        _localOffset = offset;
}
