#pragma once

#include "core/notification/NotificationEvent.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/PendingRead.h"
#include "runtime/time/Clock.h"

// Tells subscribers what changed on the server. The news come along with any answer; while the player asks nothing else
// of the gateway, a regular "tick" brings them. They go out after the caller of the answer has been served.
class ANotificationSystem : public EventDispatcher, public NotificationFeed {
public:
    // Starts the ticks of a new session, and drops what the one before still waits for.
    void initTick();
    // Asks at once, unless an answer is still awaited.
    void forceTick();
    // Sets the milliseconds between two ticks; -1 stands for what the server wants.
    void resetTick(int nMilliseconds = -1) override;

    // While the system is silenced, it holds the news back: for as long as an answer has parts of the game built anew.
    bool silenced() const override { return _bSilenced; }
    void silenced(bool value) override;
    void dispatchAllNotifications() override;
    void clearAllNotifications() override { _vectNotificationEvents.clear(); }
    // Has everything read anew after the next tick, since the server does not tell again what was lost.
    void noteLostNews() override { _hasMissedNews = true; }

protected:
    void setDefaultTickInterval(double nMilliseconds);
    // Keeps an event until dispatchAllNotifications().
    void queue(std::unique_ptr<NotificationEvent> event);

private:
    void onTickRequestFinished();
    void onTickFailed(const Ref<DataVect>& records);

    PendingRead _tick;
    // The regular ticks come from the GameTimer, at this interval in milliseconds.
    quint32 _nDefaultTickInterval = 30000;
    // Sends a tick again that was lost, after a pause in milliseconds that grows with each further loss.
    Timer _retry;
    static constexpr double ShortestRetryPause = 3000;
    double _nRetryPause = ShortestRetryPause;
    std::vector<std::unique_ptr<NotificationEvent>> _vectNotificationEvents;
    bool _bSilenced = false;
    bool _hasMissedNews = false;
};
