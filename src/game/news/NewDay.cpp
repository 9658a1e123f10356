#include "game/news/NewDay.h"

#include "core/timer/RemoteServiceTime.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/rules/ServerDay.h"

static qint64 today() { return ServerDay::at(RemoteServiceTime::getInstance()->getTime()).toJulianDay(); }

void NewDay::listen(const Callback<>& onNewDay)
{
    _nDay = today();
    const auto tellOfNewDay = [=, this] {
        const qint64 nNow = today();
        if (std::exchange(_nDay, nNow) != nNow)
            onNewDay();
    };
    // News of the club's money come at each midnight, when it pays its wages.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {_listener, tellOfNewDay});
}
