#include "game/rules/ServerDay.h"

#include "core/types/Constants.h"
#include "core/util/Conversion.h"
#include "core/util/TimeUtils.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "runtime/time/Clock.h"

#include <QDateTime>
#include <QTimeZone>

int ServerDay::offset()
{
    const Data_v_config_general* config = DataStorage::dataConfigGeneral();
    return config ? wrapInt(config->timezone_offset) : 0;
}

QDate ServerDay::at(qint64 nMoment)
{
    return QDateTime::fromSecsSinceEpoch(nMoment + offset(), QTimeZone::utc()).date();
}

qint64 ServerDay::startOf(qint64 nMoment) { return TimeUtils::getStartOfDay(nMoment + offset()) - offset(); }

QString ServerDay::nameOf(const QDate& day) { return Constants::DAYS[day.dayOfWeek() - 1]; }

qint64 ServerDay::noonOf(const QDate& day)
{
    return QDateTime(day, QTime(12, 0), Clock::current().timeZone()).toSecsSinceEpoch();
}

// Returns a moment within the day that the server means by a stamp. It stamps a day with its midnight. If its clocks
// have changed since, that moment may be eleven in the evening by now, and so on the day before. Hence an hour is added
// to each full hour. A stamp between two of them is no midnight, and lies within its day anyway.
static qint64 withinDayOf(qint64 nStamp)
{
    constexpr qint64 Hour = Constants::HOUR_IN_SECS;
    return (nStamp + ServerDay::offset()) % Hour == 0 ? nStamp + Hour : nStamp;
}

qint64 ServerDay::noonOf(qint64 nStamp) { return noonOf(at(withinDayOf(nStamp))); }

qint64 ServerDay::startOfDayMeantBy(qint64 nStamp) { return startOf(withinDayOf(nStamp)); }

QString ServerDay::text(qint64 nStamp, bool bShowYear)
{
    return Conversion::stampToDateString(noonOf(nStamp), bShowYear);
}
