#include "core/notification/ANotificationSystem.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/ClientCalls.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/timer/GameTimer.h"

namespace {
constexpr double ShortestInterval = 1000;
constexpr quint32 SixHours = 6 * 60 * 60 * 1000;
} // namespace

void ANotificationSystem::initTick()
{
    _tick.drop();
    _hasMissedNews = false;
    GameTimer::getInstance()->addCallback({this, &ANotificationSystem::forceTick}, _nDefaultTickInterval);
    // The server sends no news when its clocks change to summer or winter time. So everything is read anew now and
    // then: a player who stays in the game over that night would have his training an hour late.
    GameTimer::getInstance()->addCallback({this, &ANotificationSystem::noteLostNews}, SixHours);
}

void ANotificationSystem::resetTick(int nMilliseconds)
{
    const TimerCallback callback(this, &ANotificationSystem::forceTick);
    if (!GameTimer::getInstance()->isCallbackActive(callback))
        return;
    const double interval =
        nMilliseconds > -1 ? std::max(ShortestInterval, double(nMilliseconds)) : _nDefaultTickInterval;
    GameTimer::getInstance()->resetCallback(callback, qint64(interval));
}

void ANotificationSystem::setDefaultTickInterval(double nMilliseconds)
{
    // The longest interval, since the timer counts in 32 bits.
    constexpr double LongestInterval = 24 * 60 * 60 * 1000;
    _nDefaultTickInterval = quint32(std::clamp(nMilliseconds, ShortestInterval, LongestInterval));
}

void ANotificationSystem::forceTick()
{
    if (_tick.isRunning() || !AMFPHPNetConnection::getInstance()->isLoggedIn())
        return;
    // The news that the answer carries arrive like those of any other answer, so that nothing of it is read here.
    _tick.start(ClientCalls::tick(), {this, &ANotificationSystem::onTickRequestFinished},
                untold(this, &ANotificationSystem::onTickFailed));
}

void ANotificationSystem::onTickRequestFinished()
{
    _nRetryPause = ShortestRetryPause;
    if (!std::exchange(_hasMissedNews, false))
        return;
    // Reads everything anew, since the connection is back. If this read or other news are lost meanwhile, they are
    // noted as missed again, and the next tick reads everything once more. The answer leaves nothing to do: the stores
    // take its rows by themselves.
    _tick.start(readAllAnew(), {this, [] {}}, untold(this, &ANotificationSystem::noteLostNews));
}

// Sends a tick that was lost once more, and soon, for the phone may just have woken up. After further losses it waits
// longer, to give a busy server its time.
void ANotificationSystem::onTickFailed(const Ref<DataVect>& records)
{
    // A refusal is an answer too, and brings its reason. Only a lost tick has none.
    if (records->length() > 0)
        return onTickRequestFinished();
    _retry.start(_nRetryPause, {this, &ANotificationSystem::forceTick});
    _nRetryPause = std::min(2 * _nRetryPause, double(_nDefaultTickInterval));
}

void ANotificationSystem::silenced(bool value)
{
    _bSilenced = value;
    if (!value)
        dispatchAllNotifications();
}

void ANotificationSystem::queue(std::unique_ptr<NotificationEvent> event)
{
    _vectNotificationEvents.push_back(std::move(event));
}

void ANotificationSystem::dispatchAllNotifications()
{
    if (_bSilenced)
        return;
    // Empties the list first: a subscriber may ask the gateway something, and an answer from the cache, which comes at
    // once, leads back here.
    for (const auto& event : std::exchange(_vectNotificationEvents, {}))
        dispatchEvent(*event);
}
