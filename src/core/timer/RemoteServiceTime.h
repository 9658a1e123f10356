#pragma once

#include "runtime/base/Object.h"
#include "runtime/base/Role.h"

#include <limits>

// Tells by how many seconds the gateway wants the game's time to be behind its own.
class TimeOffset : public Role<TimeOffset> {
public:
    virtual double timeOffset() const { return 0; }
};

// The game's clock: the server's time, in seconds since 1970. It runs on while the phone sleeps, and does not mind when
// the device's clock is set.
class RemoteServiceTime : public Object {
public:
    static RemoteServiceTime* getInstance();

    // Returns the server's time in whole seconds; 0 before the first answer of the gateway.
    qint64 getTime() const;
    // Returns the time with its fraction; not a number before the first answer.
    double getExactTime() const;

    // Sets the clock by the time that an answer says.
    void timeStampServer(double seconds);
    // Notes how long the last call took, by which the next stamp is corrected.
    void lastCallDuration(double seconds) { _lastCallDuration = seconds; }

private:
    void followDeviceClock();
    void followServer(double seconds);

    // The smallest difference in seconds by which the clock is set anew. Neither device clocks nor the duration of
    // calls are exact to the second, so that following smaller ones would only make the time jump.
    static constexpr double SERVER_ADJUST_TRESHOLD = 2;

    // When the latest stamp came, on the device's clock. Not a number before the first one.
    double _deviceStamp = std::numeric_limits<double>::quiet_NaN();
    // The same moment on the elapsed clock, which nobody can set.
    double _elapsedStamp = 0;
    double _lastCallDuration = 0;
    // By how many seconds the device's clock is behind the server's.
    double _localOffset = 0;
};
