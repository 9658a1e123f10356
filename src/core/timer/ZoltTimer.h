#pragma once

#include "runtime/time/Clock.h"
#include "runtime/value/Value.h"

class ZoltTimerCallback;

// Called by a timer with the number of intervals that passed since the last call, at least 1, and with the argument
// that was given at the registration. The function may take only the first of these, or none.
using TimerCallback = Callback<quint32, Value>;

// The base of the client's two timers, FrameTimer and GameTimer. They call functions again and again, each at its own
// interval. At each tick they call what is due, the shortest intervals first. The first tick falls on a full interval
// of the wall clock. From then on only the elapsed clock counts, so that nothing freezes when the wall clock is set.
class ZoltTimer : public Object {
public:
    // For bCutToTicks: shortens an interval to whole ticks. Without it, one that has a rest is an error.
    static constexpr bool CutToTicks = true;
    // Registers a callback. With a repeat count of 0 the calls go on until the callback is removed. A callback that is
    // registered already keeps its interval, count and argument.
    void addCallback(const TimerCallback& callback, quint32 nInterval, quint32 nRepeatCount = 0,
                     bool bCutToTicks = false, const Value& oArgs = {});
    void removeCallback(const TimerCallback& callback);
    // Changes the interval or the repeat count of a callback; -1 keeps it. A new interval is counted from now.
    void resetCallback(const TimerCallback& callback, qint64 nInterval = -1, qint64 nRepeatCount = -1,
                       bool bCutToTicks = false);
    void pauseCallback(const TimerCallback& callback);
    void restartCallback(const TimerCallback& callback);

    bool isCallbackRegistered(const TimerCallback& callback) const { return find(callback); }
    // Whether the function is registered and not paused.
    bool isCallbackActive(const TimerCallback& callback) const;

    // sleep() stops the ticks until awake() or the next registration, and pause() until resume(). But a pause does not
    // keep a timer from starting at its very first registration.
    void sleep();
    void awake();
    void pause();
    void resume();
    bool isRunning() const { return _bIsAwake; }

    // Forgets all callbacks. The next registration starts the timer afresh.
    void destroy();

    quint32 nCallInterval() const { return _nCallInterval; }

    // Returns in how many milliseconds a callback with that interval and repeat count will have had its last call.
    static quint32 calcTimerEnd(quint32 nInterval, quint32 nRepeatCount);

protected:
    explicit ZoltTimer(quint32 nCallInterval);
    ~ZoltTimer() override;

private:
    ZoltTimerCallback* find(const TimerCallback& callback) const;
    // Returns the registration of a callback. Throws an Error if there is none.
    ZoltTimerCallback* registered(const TimerCallback& callback) const;
    void remove(ZoltTimerCallback* callback);
    // Returns the text of the error for an interval that the timer can't keep.
    QString unsupported(quint32 nInterval) const;

    double nextTick() const;
    void arm();
    void tick();

    // The milliseconds between two ticks.
    const quint32 _nCallInterval;
    std::vector<Ref<ZoltTimerCallback>> _aCallbacks;
    Timer _timer;
    // When the next tick is due, on the elapsed clock.
    double _nCurrTimerStamp = 0;
    // Whether the ticks have their place on the clock, which the first registration gives them.
    bool _bIsStarted = false;
    // Whether a tick is to come.
    bool _bIsAwake = false;
    // Whether pause() was called, and resume() not since.
    bool _bTimerPause = false;
};
