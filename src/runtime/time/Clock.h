#pragma once

#include "runtime/base/Callback.h"

#include <memory>

class QTimeZone;

// Gives the client all its time. It is the device's clock; tests put a hand-wound one in its place, and then nothing
// happens until that is wound.
class Clock {
public:
    virtual ~Clock();

    static Clock& current();
    // Replaces the clock. nullptr brings the device's own back.
    static void setCurrent(Clock* clock);

    // Returns the milliseconds since 1970, as the device's owner has set the clock.
    virtual double wallTime() const = 0;
    // Returns milliseconds that only ever grow, also while the phone sleeps.
    virtual double elapsedTime() const = 0;
    virtual QTimeZone timeZone() const = 0;

protected:
    // Asks the clock to call runTimers() at that time, when the earliest timer is due. Infinity stands for no timer.
    virtual void wakeAt(double elapsedTime) = 0;
    // Runs the timers that are due by now, earliest first.
    static void runTimers();
    // Calls wakeAt() for the timer that is due next. Called whenever that may have become another one.
    static void arm();

private:
    friend class Timer;
};

// The clock of the tests: drives wall clock, elapsed clock, timers and frames together.
class ManualClock : public Clock {
public:
    explicit ManualClock(double wallTime = 1'700'000'000'000.0);
    ~ManualClock() override;

    double wallTime() const override { return _wallTime; }
    double elapsedTime() const override { return _elapsedTime; }
    QTimeZone timeZone() const override;

    // Lets that much time pass; every timer fires at its own moment.
    void advance(double milliseconds);
    // Lets time pass while the phone sleeps, or the thread is busy: timers that are due meanwhile fire with the next
    // advance().
    void sleep(double milliseconds) { passUntil(_elapsedTime + milliseconds); }
    // Sets the wall clock, as the device's owner may do. No time passes.
    void setWallTime(double milliseconds) { _wallTime = milliseconds; }
    void setTimeZone(const QTimeZone& zone);

private:
    void wakeAt(double elapsedTime) override { _wakeAt = elapsedTime; }
    void passUntil(double elapsedTime);

    double _wallTime;
    double _elapsedTime = 0;
    double _wakeAt = 0;
    std::unique_ptr<QTimeZone> _timeZone;
};

// Calls once after a delay, counted on the elapsed clock. A timer that is started again, stopped or destroyed does not
// call.
class Timer {
public:
    Timer() = default;
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;
    ~Timer() { stop(); }

    void start(double milliseconds, const Callback<>& callback);
    void stop();
    bool isActive() const { return _active; }

private:
    friend class Clock;

    Callback<> _callback;
    double _due = 0;
    bool _active = false;
};

// Calls in the next turn of the event loop, for what must not happen inside the running call.
void callLater(const Callback<>& callback);
