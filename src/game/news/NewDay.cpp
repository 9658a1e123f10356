#include "game/news/NewDay.h"

#include "core/timer/RemoteServiceTime.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/rules/ServerDay.h"

static qint64 today() { return ServerDay::at(RemoteServiceTime::getInstance()->getTime()).toJulianDay(); }

void NewDay::listen(const Callback<>& onNewDay)
{
    _nDay = today();
    const auto look = [=, this] {
        const qint64 nNow = today();
        if (std::exchange(_nDay, nNow) != nNow)
            onNewDay();
    };
    // At midnight the club pays its wages, so news of its money come then.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE, {_listener, look});
}
