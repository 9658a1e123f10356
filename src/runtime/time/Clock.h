#pragma once

#include "runtime/base/Callback.h"

#include <memory>

class QTimeZone;

// All time of the client. The device's clock is the rule; tests put a hand-wound one in its place, and then nothing
// happens until it is wound.
class Clock {
public:
    virtual ~Clock();

    static Clock& current();
    // Replaces the clock. nullptr brings the device's own back.
    static void setCurrent(Clock* clock);

    // Milliseconds since 1970, as the device's owner set it.
    virtual double wallTime() const = 0;
    // Milliseconds that only ever grow, also while the phone sleeps.
    virtual double elapsedTime() const = 0;
    virtual QTimeZone timeZone() const = 0;

protected:
    // The earliest time, on the elapsed clock, at which a timer is due; infinity for none.
    virtual void wakeAt(double elapsedTime) = 0;
    // Runs what is due by now, earliest first.
    static void runTimers();
    // Calls wakeAt().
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
    // Lets time pass while the thread is busy: timers that are due meanwhile fire late, with the next advance().
    void beBusy(double milliseconds) { passUntil(_elapsedTime + milliseconds); }
    // The device's owner sets the clock; no time passes.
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

// Calls once after a delay, counted on the elapsed clock. Stops when it is started again, stopped or gone.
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

// Calls in the next turn: for what must not happen inside the running call.
void callLater(const Callback<>& callback);
