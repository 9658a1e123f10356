/*
 * Turns a session's number into an hour on the device's clock. Session 0 begins at 10:00 server
 * time, and each later one sessionDuration seconds after the one before.
 */
#include "pending/GUITrainingUtils.h"

#include "datas/DataConfig.h"
#include "runtime/time/Clock.h"
#include "storage/ConstantDataStorage.h"
#include "storage/DataStorage.h"

#include <QDateTime>
#include <QTimeZone>

#include <cmath>

int GUITrainingUtils::getTrainingSessionStartTime(int nSession)
{
    constexpr int Hour = 3600;
    constexpr int FirstSession = 10 * Hour;
    const Clock& clock = Clock::current();
    const int deviceOffset =
        clock.timeZone().offsetFromUtc(QDateTime::fromMSecsSinceEpoch(qint64(clock.wallTime()), clock.timeZone()));
    const double serverOffset = DataStorage::dataConfigGeneral()->timezone_offset;
    // Taking off the server's offset gives UTC, adding the device's gives local time. Session 0
    // with offsets of 3600 and 7200: 36000 + 7200 - 3600 = 39600, so hour 11. An offset that is
    // NaN counts as 0.
    const double start = FirstSession + deviceOffset - (std::isnan(serverOffset) ? 0 : serverOffset) +
                         double(nSession * ConstantDataStorage::dataVectTrainingConfig()->sessionDuration);
    // Rounds down below zero too: -1800 gives -1, which wraps to 23.
    const int hour = int(std::floor(start / Hour));
    // The end of a day that ends at midnight is later than its other hours.
    return hour == 24 ? hour : (hour + 24) % 24;
}
