#include "core/config/Config.h"
#include "core/storage/Settings.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/types/Constants.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/MathUtils.h"
#include "runtime/time/Clock.h"

#include <QDateTime>
#include <QLocale>
#include <QTimeZone>

// The functions of Conversion for dates, times and durations.

namespace {

QDateTime timeOf(double stamp, bool utc)
{
    return QDateTime::fromSecsSinceEpoch(qint64(std::floor(stamp)),
                                         utc ? QTimeZone::utc() : Clock::current().timeZone());
}

// Writes a time by a pattern. Only the words for morning and afternoon are in the player's language: the digits of a
// date are the same in all languages.
QString written(const QDateTime& time, QString pattern)
{
    // In spite of its name, Settings::CCODE() is the code of the language that the player has chosen.
    const QString lcode = Settings::CCODE().isEmpty() ? Config::LCODE() : Settings::CCODE();
    // The server means Brazil by the code "br_FR".
    const QLocale language(lcode == u"br_FR" ? u"pt_BR"_s : lcode);
    // The patterns have "a" where toString() wants "AP". It writes "AM" or "PM" there.
    const QString text = time.toString(pattern.replace(u'a', u"AP"_s));
    return time.time().hour() < 12 ? QString(text).replace(u"AM"_s, language.amText())
                                   : QString(text).replace(u"PM"_s, language.pmText());
}

QString digits(qint64 value, bool leadingZero)
{
    return QString::number(value).rightJustified(leadingZero ? 2 : 1, u'0');
}

// A duration below 0, as of a moment that has passed, shows as 0.
qint64 notNegative(qint64 seconds) { return std::max<qint64>(seconds, 0); }

} // namespace

QString Conversion::stampToDateString(qint64 nStamp, bool bShowYear, bool forceUTC0)
{
    const QDateTime time = timeOf(double(nStamp), forceUTC0);
    return leftToRight(bShowYear ? written(time, Settings::DATE_FORMAT())
                                 : written(time, Settings::DATE_FORMAT_SHORT()) + u'.');
}

QString Conversion::stampToTimeString(qint64 nStamp, bool forceUTC0)
{
    return leftToRight(written(timeOf(double(nStamp), forceUTC0), Settings::TIME_FORMAT_PATTERN()));
}

QString Conversion::stampToDateTimeString(qint64 nStamp, bool forceUTC0)
{
    return stampToDateString(nStamp, WithYear, forceUTC0) + u' ' + stampToTimeString(nStamp, forceUTC0);
}

QString Conversion::stampToDateTimeStringSpaced(qint64 nStamp, bool forceUTC0)
{
    return stampToDateString(nStamp, WithYear, forceUTC0) + u"  "_s + stampToTimeString(nStamp, forceUTC0);
}

QString Conversion::stampTo_HOUR(double nStamp, bool bAddLeadingZero, bool forceUTC0)
{
    return digits(timeOf(nStamp, forceUTC0).time().hour(), bAddLeadingZero);
}

QString Conversion::stampTo_MIN(double nStamp, bool bAddLeadingZero, bool forceUTC0)
{
    return digits(timeOf(nStamp, forceUTC0).time().minute(), bAddLeadingZero);
}

QString Conversion::stampTo_SEC(double nStamp, bool bAddLeadingZero, bool forceUTC0)
{
    return digits(timeOf(nStamp, forceUTC0).time().second(), bAddLeadingZero);
}

QString Conversion::stampTo_HOUR_MIN(double nStamp, bool bAddLeadingZero, bool forceUTC0)
{
    return leftToRight(stampTo_HOUR(nStamp, bAddLeadingZero, forceUTC0) + u':' +
                       stampTo_MIN(nStamp, bAddLeadingZero, forceUTC0));
}

QString Conversion::stampTo_HOUR_MIN_SEC(double nStamp, bool bAddLeadingZero, bool forceUTC0)
{
    return stampTo_HOUR_MIN(nStamp, bAddLeadingZero, forceUTC0) + u':' +
           stampTo_SEC(nStamp, bAddLeadingZero, forceUTC0);
}

QString Conversion::stampTo_MIN_SEC(double nStamp, bool forceUTC0)
{
    return leftToRight(stampTo_MIN(nStamp, true, forceUTC0) + u':' + stampTo_SEC(nStamp, true, forceUTC0));
}

QString Conversion::stampTo_YEAR(double nStamp, bool showFull, bool forceUTC0)
{
    return timeOf(nStamp, forceUTC0).toString(showFull ? u"yyyy"_s : u"yy"_s);
}

// Writes the digits behind the point, and not milliseconds as "MS" may suggest.
QString Conversion::stampTo_MS(double nStamp, bool bAddLeadingZero, bool bAddTrailingZeros)
{
    const QString text = numberText(nStamp);
    const qsizetype point = text.indexOf(u'.');
    if (point < 0)
        return u"00"_s;
    QString fraction = text.mid(point + 1).leftJustified(bAddTrailingZeros ? 2 : 0, u'0');
    while (!bAddLeadingZero && fraction.startsWith(u'0'))
        fraction.remove(0, 1);
    return fraction;
}

QString Conversion::stampTo_SEC_MS(double nStamp, bool bAddSecLabel, bool forceUTC0)
{
    const QString text = leftToRight(stampTo_SEC(nStamp, false, forceUTC0) + u'.' + stampTo_MS(nStamp));
    return bAddSecLabel ? text + u' ' + GLocale::getLang(u"label_seconds_short"_s) : text;
}

QString Conversion::stampTo_MIN_SEC_MS(double nStamp, bool forceUTC0)
{
    return leftToRight(stampTo_MIN(nStamp, false, forceUTC0) + u':' + stampTo_SEC_MS(nStamp, false, forceUTC0));
}

QString Conversion::stampToDayName(qint64 nStamp)
{
    const qint64 stamp = nStamp == 0 ? RemoteServiceTime::getInstance()->getTime() : nStamp;
    return Constants::DAYS[timeOf(double(stamp), false).date().dayOfWeek() - 1];
}

QString Conversion::days(qint64 nDays)
{
    return QString::number(nDays) + u' ' + GLocale::getLang(nDays == 1 ? u"label_day"_s : u"label_days"_s);
}

QString Conversion::secondsTo_HOUR_MIN_SEC(qint64 nSeconds, bool bAddLeadingZero)
{
    return leftToRight(secondsTo_HOUR(nSeconds, bAddLeadingZero) + u':' + secondsTo_MIN(nSeconds, bAddLeadingZero) +
                       u':' + secondsTo_SEC(nSeconds, bAddLeadingZero));
}

QString Conversion::secondsTo_HOUR(qint64 nSeconds, bool bAddLeadingZero)
{
    return digits(notNegative(nSeconds) / Constants::HOUR_IN_SECS, bAddLeadingZero);
}

QString Conversion::secondsTo_MIN(qint64 nSeconds, bool bAddLeadingZero)
{
    return digits(notNegative(nSeconds) % Constants::HOUR_IN_SECS / Constants::MINUTE_IN_SECS, bAddLeadingZero);
}

QString Conversion::secondsTo_SEC(qint64 nSeconds, bool bAddLeadingZero)
{
    return digits(notNegative(nSeconds) % Constants::MINUTE_IN_SECS, bAddLeadingZero);
}

qint64 Conversion::secondsTo_WEEKS(qint64 nSeconds)
{
    return qint64(MathUtils::round(double(nSeconds) / Constants::WEEK_IN_SECS));
}

qint64 Conversion::weeksTo_SEC(qint64 nWeeks) { return nWeeks * Constants::WEEK_IN_SECS; }
