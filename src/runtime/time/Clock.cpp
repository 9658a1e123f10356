#include "runtime/time/Clock.h"

#include "runtime/base/Error.h"
#include "runtime/base/PerRun.h"
#include "runtime/time/Wakings.h"

#include <QDateTime>
#include <QGuiApplication>
#include <QTimeZone>
#include <QTimer>

#include <algorithm>
#include <ctime>
#include <limits>
#include <map>
#include <unordered_map>
#include <vector>

namespace {

constexpr double Never = std::numeric_limits<double>::infinity();

class DeviceClock : public Clock {
public:
    DeviceClock()
    {
        _timer.setSingleShot(true);
        _timer.setTimerType(Qt::PreciseTimer);
        QObject::connect(&_timer, &QTimer::timeout, &_timer, [] { runTimers(); });
        // The system's timers stand still while the phone sleeps, so what is due is looked up anew when it wakes.
        if (const auto* application = qobject_cast<QGuiApplication*>(QCoreApplication::instance()))
            QObject::connect(application, &QGuiApplication::applicationStateChanged, &_timer, [] { arm(); });
    }

    double wallTime() const override { return double(QDateTime::currentMSecsSinceEpoch()); }
    QTimeZone timeZone() const override
    {
        // A phone may be set to a zone whose rules are missing here, but it always knows what time it is.
        const QTimeZone zone = QTimeZone::systemTimeZone();
        return zone.isValid() ? zone : QTimeZone(QDateTime::currentDateTime().offsetFromUtc());
    }

    double elapsedTime() const override
    {
        // Reads the clock that goes on while the phone sleeps, unlike the usual steady ones.
        timespec now;
        clock_gettime(CLOCK_BOOTTIME, &now);
        return double(now.tv_sec) * 1000 + double(now.tv_nsec) / 1e6;
    }

private:
    void wakeAt(double elapsedTime) override
    {
        _timer.stop();
        if (elapsedTime == Never)
            return;
        // QTimer takes an int. A timer that is due later is still not due after the longest sleep, and then runTimers()
        // sleeps anew.
        constexpr double LongestSleep = 1e9;
        const double sleep = std::ceil(elapsedTime - this->elapsedTime());
        if (sleep > 0)
            _timer.start(int(std::min(sleep, LongestSleep)));
        else
            wakeNow();
    }

    // Runs what is due in the next turn, by an event: in the background a phone may hold back all timers, and the
    // player's orders must leave all the same.
    void wakeNow()
    {
        if (!std::exchange(_isWoken, true))
            QMetaObject::invokeMethod(
                &_timer,
                [this] {
                    _isWoken = false;
                    runTimers();
                },
                Qt::QueuedConnection);
    }

    QTimer _timer;
    // Whether the event of wakeNow() is on its way.
    bool _isWoken = false;
};

Clock* replacement = nullptr;

// How often timers have woken the client.
PerRun<int> wakings = 0;

// The timers that run, by the time at which they are due. Of two with the same time, the one that was started first
// comes first.
struct ActiveTimers {
    std::multimap<double, Timer*> byDue;
    std::unordered_map<const Timer*, std::multimap<double, Timer*>::iterator> places;

    void add(Timer* timer, double due) { places[timer] = byDue.emplace(due, timer); }
    void remove(const Timer* timer)
    {
        if (const auto found = places.find(timer); found != places.end()) {
            byDue.erase(found->second);
            places.erase(found);
        }
    }
};

ActiveTimers& activeTimers()
{
    static auto* const all = new ActiveTimers;
    return *all;
}

} // namespace

Clock::~Clock() = default;

Clock& Clock::current()
{
    if (replacement)
        return *replacement;
    static auto* const device = new DeviceClock;
    return *device;
}

void Clock::setCurrent(Clock* clock)
{
    replacement = clock;
    arm();
}

void Clock::arm()
{
    const auto& timers = activeTimers().byDue;
    current().wakeAt(timers.empty() ? Never : timers.begin()->first);
}

void Clock::runTimers()
{
    ++wakings.change();
    const double now = current().elapsedTime();
    // Gathers the timers that are due before any is called: those that the calls start wait for the next turn, or a
    // delay of 0 would never let go.
    std::vector<Timer*> due;
    const ActiveTimers& active = activeTimers();
    for (auto next = active.byDue.begin(); next != active.byDue.end() && next->first <= now; ++next)
        due.push_back(next->second);
    for (Timer* timer : due) {
        // Leaves out timers that an earlier callback has stopped, destroyed or started anew for later.
        if (!active.places.contains(timer) || timer->_due > now)
            continue;
        const Callback<> callback = timer->_callback;
        timer->stop();
        guard([&] { callback(); });
    }
    arm();
}

ManualClock::ManualClock(double wallTime)
    : _wallTime(wallTime),
      _wakeAt(Never),
      _timeZone(std::make_unique<QTimeZone>(QTimeZone::utc()))
{
    setCurrent(this);
}

ManualClock::~ManualClock() { setCurrent(nullptr); }

QTimeZone ManualClock::timeZone() const { return *_timeZone; }
void ManualClock::setTimeZone(const QTimeZone& zone) { *_timeZone = zone; }

void ManualClock::advance(double milliseconds)
{
    const double end = _elapsedTime + milliseconds;
    while (_wakeAt <= end) {
        passUntil(_wakeAt);
        runTimers();
    }
    passUntil(end);
}

void ManualClock::passUntil(double elapsedTime)
{
    // Does nothing if a callback was busy beyond that time.
    if (elapsedTime <= _elapsedTime)
        return;
    _wallTime += elapsedTime - _elapsedTime;
    _elapsedTime = elapsedTime;
}

void Timer::start(double milliseconds, const Callback<>& callback)
{
    _callback = callback;
    _due = Clock::current().elapsedTime() + std::max(0.0, milliseconds);
    _active = true;
    activeTimers().remove(this);
    activeTimers().add(this, _due);
    Clock::arm();
}

void Timer::stop()
{
    if (!_active)
        return;
    _active = false;
    activeTimers().remove(this);
    Clock::arm();
}

void callLater(const Callback<>& callback)
{
    struct Later : Object {
        Timer timer;
        Callback<> callback;
        // Keeps this object until the call.
        Ref<Later> self;
        void run()
        {
            const Ref<Later> held = std::exchange(self, nullptr);
            callback();
        }
    };
    const Ref<Later> later = make<Later>();
    later->callback = callback;
    later->self = later;
    later->timer.start(0, {later.get(), &Later::run});
}

// Declared in Wakings.h, for tests that count how little a resting client does.
int numWakings() { return wakings; }
