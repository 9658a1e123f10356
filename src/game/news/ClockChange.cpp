#include "game/news/ClockChange.h"

#include "core/remoteservice/GatewayRoles.h"
#include "core/timer/GameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/types/Constants.h"
#include "game/rules/ServerDay.h"

// Returns the number of the present week. A new one begins on Sunday at four, when a change of the clocks is over.
static qint64 week()
{
    constexpr qint64 Four = 4 * Constants::HOUR_IN_SECS;
    const QDate day = ServerDay::at(RemoteServiceTime::getInstance()->getTime() - Four);
    // The days are counted from a Monday. One more makes the week begin on Sunday.
    return (day.toJulianDay() + 1) / 7;
}

void ClockChange::constructed()
{
    constexpr quint32 QuarterOfAnHour = 15 * 60 * 1000;
    Object::constructed();
    _nWeek = week();
    GameTimer::getInstance()->addCallback({this, &ClockChange::readAnewInNewWeek}, QuarterOfAnHour);
}

void ClockChange::readAnewInNewWeek()
{
    const qint64 nNow = week();
    // Pretends that news were missed, so that the next tick of the feed reads everything anew.
    if (std::exchange(_nWeek, nNow) != nNow)
        NotificationFeed::current().noteLostNews();
}
