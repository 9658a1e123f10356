#include "game/news/ClockChange.h"

#include "core/remoteservice/GatewayRoles.h"
#include "core/timer/GameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/types/Constants.h"
#include "game/rules/ServerDay.h"

// Counts the weeks, which begin here on Sunday, when the clocks have changed.
static qint64 week()
{
    constexpr qint64 Changed = 4 * Constants::HOUR_IN_SECS;
    const QDate day = ServerDay::at(RemoteServiceTime::getInstance()->getTime() - Changed);
    return (day.toJulianDay() + 1) / 7;
}

void ClockChange::constructed()
{
    constexpr quint32 QuarterOfAnHour = 15 * 60 * 1000;
    Object::constructed();
    _nWeek = week();
    GameTimer::getInstance()->addCallback({this, &ClockChange::look}, QuarterOfAnHour);
}

void ClockChange::look()
{
    const qint64 nNow = week();
    // The next tick of the feed then reads everything anew.
    if (std::exchange(_nWeek, nNow) != nNow)
        NotificationFeed::current().missNews();
}
