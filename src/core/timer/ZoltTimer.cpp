#include "core/timer/ZoltTimer.h"

#include "core/error/GameError.h"

namespace {

// Returns the elapsed time in whole milliseconds, so that stamps and due times are equal where they should be.
double now() { return std::floor(Clock::current().elapsedTime()); }

} // namespace

// A registration: the callback, its interval, and how many calls are left.
class ZoltTimerCallback : public Object {
public:
    ZoltTimerCallback(const TimerCallback& callback, quint32 nInterval, quint32 nRepeatCount, double nNextCall,
                      const Value& oArgs)
        : callback(callback),
          oArgs(oArgs),
          nInterval(nInterval),
          nRepeatCount(nRepeatCount),
          bIsLimited(nRepeatCount > 0),
          nNextCall(nNextCall)
    {}

    // Calls the callback, unless it is paused. Returns whether more calls are to come.
    bool call()
    {
        const auto nCount = quint32(std::max(1.0, std::floor((now() - lastCall) / nInterval)));
        // Sets the times before the call, which may reset this registration.
        nNextCall += double(nCount) * nInterval;
        lastCall = now();
        if (!bIsPaused) {
            nRepeatCount -= nCount;
            guard([&] { callback(nCount, oArgs); });
        }
        return callback && !isFinished();
    }
    bool isFinished() const { return bIsLimited && nRepeatCount <= 0; }

    // The callback; unset once the registration is removed.
    TimerCallback callback;
    Value oArgs;
    quint32 nInterval;
    qint64 nRepeatCount;
    bool bIsLimited;
    bool bIsPaused = false;
    // The next call comes at the last tick before this moment: up to one tick early, but never late.
    double nNextCall;
    double lastCall = now();
};

ZoltTimer::ZoltTimer(quint32 nCallInterval) : _nCallInterval(nCallInterval) {}
ZoltTimer::~ZoltTimer() = default;

void ZoltTimer::addCallback(const TimerCallback& callback, quint32 nInterval, quint32 nRepeatCount, bool bCutToTicks,
                            const Value& oArgs)
{
    if (nInterval < _nCallInterval)
        GameError::error(unsupported(nInterval));
    ZoltTimerCallback* found = find(callback);
    if (found && !found->isFinished())
        return;
    const quint32 nRest = nInterval % _nCallInterval;
    if (nRest != 0 && !bCutToTicks)
        GameError::error(u"Request interval not supported. The interval ("_s + QString::number(nInterval) +
                         u") has to be a multiple of "_s + QString::number(_nCallInterval));
    nInterval -= nRest;
    // A callback may register itself anew during its last call. The finished registration is still there then.
    if (found)
        remove(found);
    _aCallbacks.push_back(make<ZoltTimerCallback>(callback, nInterval, nRepeatCount, nextTick() + nInterval, oArgs));
    // The first callback starts the timer even if it is paused. Later ones only wake it from its sleep.
    if (!_bIsStarted || !_bTimerPause)
        arm();
}

void ZoltTimer::resetCallback(const TimerCallback& callback, qint64 nInterval, qint64 nRepeatCount, bool bCutToTicks)
{
    ZoltTimerCallback* found = registered(callback);
    Precondition::checkBool(nInterval >= -1, u"Interval is invalid."_s);
    Precondition::checkBool(nRepeatCount >= -1, u"Repeat count is invalid."_s);
    if (nInterval > -1 && nInterval != found->nInterval) {
        Precondition::checkBool(nInterval >= _nCallInterval, u"Request interval not supported"_s);
        const quint32 nRest = quint32(nInterval) % _nCallInterval;
        if (nRest != 0 && !bCutToTicks)
            GameError::error(unsupported(quint32(nInterval)));
        found->nInterval = quint32(nInterval) - nRest;
        found->nNextCall = nextTick() + found->nInterval;
        // The call may be due before the tick to which the timer is set.
        if (_bIsAwake)
            arm();
    }
    // An endless callback stays endless, whatever the number.
    if (nRepeatCount > -1)
        found->nRepeatCount = nRepeatCount;
}

QString ZoltTimer::unsupported(quint32 nInterval) const
{
    return u"Request interval not supported: \nRequested Interval => "_s + QString::number(nInterval) +
           u"\nMin Interval => "_s + QString::number(_nCallInterval);
}

void ZoltTimer::removeCallback(const TimerCallback& callback)
{
    if (ZoltTimerCallback* found = find(callback))
        remove(found);
}

void ZoltTimer::remove(ZoltTimerCallback* callback)
{
    callback->callback = nullptr;
    if (std::erase(_aCallbacks, callback) > 0 && _aCallbacks.empty())
        sleep();
}

void ZoltTimer::pauseCallback(const TimerCallback& callback) { registered(callback)->bIsPaused = true; }
void ZoltTimer::restartCallback(const TimerCallback& callback) { registered(callback)->bIsPaused = false; }

bool ZoltTimer::isCallbackActive(const TimerCallback& callback) const
{
    const ZoltTimerCallback* found = find(callback);
    return found && !found->bIsPaused;
}

ZoltTimerCallback* ZoltTimer::find(const TimerCallback& callback) const
{
    const auto found = std::find_if(_aCallbacks.begin(), _aCallbacks.end(),
                                    [&](const auto& registration) { return registration->callback == callback; });
    return found == _aCallbacks.end() ? nullptr : found->get();
}

ZoltTimerCallback* ZoltTimer::registered(const TimerCallback& callback) const
{
    ZoltTimerCallback* found = find(callback);
    Precondition::checkBool(found, u"Callback not registered."_s);
    return found;
}

// Returns when the next tick would be due if none were left out.
double ZoltTimer::nextTick() const
{
    const double nNow = now();
    // Lets the first tick fall on a full interval of the wall clock.
    if (!_bIsStarted)
        return nNow + _nCallInterval - std::fmod(std::floor(Clock::current().wallTime()), _nCallInterval);
    // Counts from now if the timer sleeps, since its stamp is old then.
    if (!_bIsAwake)
        return nNow + _nCallInterval;
    // The timer may be set to a later tick, which is the first that has something to call.
    const double nTicksBetween = std::ceil((_nCurrTimerStamp - nNow) / _nCallInterval) - 1;
    return _nCurrTimerStamp - std::max(0.0, nTicksBetween) * _nCallInterval;
}

void ZoltTimer::sleep()
{
    _timer.stop();
    _bIsAwake = false;
}

void ZoltTimer::awake()
{
    if (!_bTimerPause && !_bIsAwake && _bIsStarted)
        arm();
}

void ZoltTimer::pause()
{
    if (_bTimerPause)
        return;
    _bTimerPause = true;
    sleep();
}

void ZoltTimer::resume()
{
    if (!_bTimerPause)
        return;
    _bTimerPause = false;
    awake();
}

void ZoltTimer::destroy()
{
    sleep();
    _bIsStarted = false;
    for (const auto& registration : std::exchange(_aCallbacks, {}))
        registration->callback = nullptr;
}

quint32 ZoltTimer::calcTimerEnd(quint32 nInterval, quint32 nRepeatCount)
{
    Precondition::checkBool(nRepeatCount > 0, u"Repeat count is infinite!"_s);
    return nInterval * nRepeatCount;
}

// Sets the timer to the first tick at which a callback is due: earlier ticks would only keep the phone awake.
void ZoltTimer::arm()
{
    const auto next = std::ranges::min_element(_aCallbacks, {}, &ZoltTimerCallback::nNextCall);
    if (next == _aCallbacks.end())
        return;
    const double nTick = nextTick();
    const double nTicksUntilCall = std::ceil(((*next)->nNextCall - nTick) / _nCallInterval);
    // Takes one off, since the call comes at the last tick before nNextCall.
    _nCurrTimerStamp = nTick + std::max(0.0, nTicksUntilCall - 1) * _nCallInterval;
    _bIsStarted = _bIsAwake = true;
    _timer.start(_nCurrTimerStamp - Clock::current().elapsedTime(), {this, &ZoltTimer::tick});
}

void ZoltTimer::tick()
{
    // One late tick stands for all that were missed: after hours of sleep they would be a million. From here on
    // _nCurrTimerStamp is the next tick.
    const double nMissed = std::floor((now() - _nCurrTimerStamp) / _nCallInterval);
    _nCurrTimerStamp += (std::max(0.0, nMissed) + 1) * _nCallInterval;

    std::vector<Ref<ZoltTimerCallback>> aDue;
    std::copy_if(_aCallbacks.begin(), _aCallbacks.end(), std::back_inserter(aDue),
                 [&](const auto& registration) { return _nCurrTimerStamp >= registration->nNextCall; });
    std::stable_sort(aDue.begin(), aDue.end(),
                     [](const auto& a, const auto& b) { return a->nInterval < b->nInterval; });
    for (const Ref<ZoltTimerCallback>& registration : aDue) {
        // Skips callbacks that an earlier one has removed, or whose object is gone.
        if (!registration->callback || !registration->call())
            remove(registration);
    }
    // Goes on, unless a callback has put the timer to sleep.
    if (_bIsAwake)
        arm();
}
