#include "core/util/Conversion.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/storage/Settings.h"
#include "core/style/Style.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/TimeUtils.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

#include <QDateTime>
#include <QTimeZone>

#include <gtest/gtest.h>

namespace {

// Puts the narrow blank that the game writes between groups of digits in place of each "_".
QString grouped(QString text) { return text.replace(u'_', QChar(u'\u202F')); }

struct ConversionTest : testing::Test {
    ConversionTest()
    {
        Settings::getInstance()->setData(make<DataVect>());
        clock.setTimeZone(QTimeZone("Europe/Berlin"));
    }
    ~ConversionTest() override
    {
        measureIn(u"metric"_s);
        endSingles();
    }

    static void measureIn(const QString& system)
    {
        const auto config = newRecord<Data_v_config_lang>(Value::record({{u"measurement_system"_s, system}}));
        Conversion::initFormats(config);
    }
    static qint64 stamp(const QString& time)
    {
        return QDateTime::fromString(time + u'Z', Qt::ISODate).toSecsSinceEpoch();
    }

    ManualClock clock;
};

TEST_F(ConversionTest, Numbers)
{
    // Further arguments are, for numberDec(), the decimal places, whether 0 stands before the point, and whether digits
    // are grouped; for number(), whether 0 stands before the point and at the end, and whether digits are grouped.
    // Halves are rounded up.
    const struct {
        QString written;
        QString expected;
    } cases[] = {
        {Conversion::numberDec(1234567), u"1_234_567"_s},
        {Conversion::numberDec(1234567, 0, true, false), u"1234567"_s},
        {Conversion::numberDec(999), u"999"_s},
        {Conversion::numberDec(4294967295.0), u"4_294_967_295"_s},
        {Conversion::numberDec(9007199254740991), u"9_007_199_254_740_991"_s},
        {Conversion::numberDec(-1234.5, 1), u"-1_234.5"_s},
        {Conversion::numberDec(0), u"0"_s},
        {Conversion::numberDec(-0.4), u"0"_s},
        {Conversion::numberDec(2.5), u"3"_s},
        {Conversion::numberDec(-2.5), u"-2"_s},
        {Conversion::numberDec(0.5, 1), u"0.5"_s},
        {Conversion::numberDec(0.5, 1, false), u".5"_s},
        {Conversion::numberDec(2, 2), u"2.00"_s},
        {Conversion::numberDec(2.25), u"2"_s},
        {Conversion::numToPercentage(12.345, 1), u"12.3%"_s},
        {Conversion::numberDec(std::numeric_limits<double>::quiet_NaN(), 1), u"-"_s},
        {Conversion::number(1500), u"1_500"_s},
        {Conversion::number(1500.256), u"1_500.26"_s},
        {Conversion::number(1500.5), u"1_500.5"_s},
        {Conversion::number(1500.5, true, true, false), u"1500.50"_s},
    };
    for (const auto& [written, expected] : cases)
        EXPECT_EQ(written, grouped(expected));

    Settings::DECIMAL_SEPARATOR(u","_s);
    EXPECT_EQ(Conversion::numberDec(1234.5, 1), grouped(u"1_234,5"_s));
}

TEST_F(ConversionTest, Money)
{
    EXPECT_EQ(Conversion::currency(-2500), grouped(u"-€\u00A02_500"_s));
    EXPECT_EQ(Conversion::currency(0.5, 2), u"€\u00A00.50"_s);
    Settings::CURRENCY_ID(2);
    EXPECT_EQ(Conversion::currency(10000000), grouped(u"£\u00A010_000_000"_s));
    // The last argument asks for the code in place of the symbol.
    EXPECT_EQ(Conversion::currency(10000000, 0, true, false), grouped(u"GBP\u00A010_000_000"_s));
}

// A left-to-right mark in front keeps signs and parts in their places.
TEST_F(ConversionTest, BetweenWordsThatRunFromRightToLeft)
{
    Settings::DATE_FORMAT_ID(1);
    const qint64 eve = stamp(u"2016-12-24T17:30:00"_s);
    Style::TEXT_DIRECTION(u"rtl"_s);
    for (const auto& [written, expected] : {std::pair(Conversion::currency(-5), u"-€\u00A05"_s),
                                            {Conversion::numberDec(5), u"5"_s},
                                            {Conversion::numToPercentage(5), u"5%"_s},
                                            {Conversion::height(180), u"1.80 m"_s},
                                            {Conversion::stampToDateString(eve), u"2016-12-24"_s},
                                            {Conversion::stampToTimeString(eve), u"18:30"_s},
                                            {Conversion::stampTo_HOUR_MIN(double(eve)), u"18:30"_s},
                                            {Conversion::secondsTo_HOUR_MIN_SEC(61), u"00:01:01"_s}})
        EXPECT_EQ(written, u'\u200E' + expected);
    Style::TEXT_DIRECTION(u"ltr"_s);
}

TEST_F(ConversionTest, Sizes)
{
    const std::pair<double, QString> metric[] = {
        {180, u"1.80 m"_s}, {204, u"2.04 m"_s}, {200, u"2 m"_s}, {101, u"1.01 m"_s},
        {100, u"100 cm"_s}, {0, u"0 cm"_s},     {-1, u"-"_s},
    };
    for (const auto& [centimeter, expected] : metric)
        EXPECT_EQ(Conversion::height(centimeter), expected);
    EXPECT_EQ(Conversion::distance(2050), u"2.05 km"_s);
    EXPECT_EQ(Conversion::weight(80), u"80 kg"_s);

    measureIn(u"imperial"_s);
    EXPECT_EQ(Conversion::height(180), u"5'10''"_s);
    EXPECT_EQ(Conversion::height(30), u"11''"_s);
    EXPECT_EQ(Conversion::speed(100), u"62 mph"_s);
}

TEST_F(ConversionTest, DatesAndTimes)
{
    const qint64 eve = stamp(u"2016-12-24T17:30:00"_s);
    EXPECT_EQ(Conversion::stampToDateString(eve), u"24.12.2016"_s);
    EXPECT_EQ(Conversion::stampToDateString(eve, false), u"24.12."_s);
    EXPECT_EQ(Conversion::stampToDateTimeString(eve), u"24.12.2016 18:30"_s);
    // The last argument asks for UTC.
    EXPECT_EQ(Conversion::stampToDateTimeStringSpaced(eve, true), u"24.12.2016  17:30"_s);
    EXPECT_EQ(Conversion::stampTo_YEAR(double(eve)), u"16"_s);
    // Here it asks for all four digits.
    EXPECT_EQ(Conversion::stampTo_YEAR(double(eve), true), u"2016"_s);
    EXPECT_EQ(Conversion::stampToDayName(eve), u"saturday"_s);

    Settings::DATE_FORMAT_ID(1);
    Settings::TIME_FORMAT(u"12h"_s);
    EXPECT_EQ(Conversion::stampToDateString(eve, false), u"12-24."_s);
    EXPECT_EQ(Conversion::stampToTimeString(eve), u"6:30 PM"_s);
    EXPECT_EQ(Conversion::stampToTimeString(stamp(u"2016-12-24T23:05:00"_s)), u"12:05 AM"_s);
    Settings::CCODE(u"ar_EG"_s);
    EXPECT_EQ(Conversion::stampToTimeString(eve), u"6:30 م"_s);
    // The server means Brazil by this code, which would else be Breton.
    Settings::CCODE(u"br_FR"_s);
    EXPECT_EQ(Conversion::stampToTimeString(eve), u"6:30 PM"_s);
    Settings::CCODE({});

    // A format that this client does not know gives the first one.
    Settings::DATE_FORMAT_ID(7);
    EXPECT_EQ(Conversion::stampToDateString(eve), u"24.12.2016"_s);
}

TEST_F(ConversionTest, MidnightAndSummerTime)
{
    // Past midnight here, the day before in UTC.
    const qint64 night = stamp(u"2016-12-24T23:00:00"_s);
    EXPECT_EQ(Conversion::stampToDateString(night), u"25.12.2016"_s);
    constexpr bool ShowYear = true, Utc = true;
    EXPECT_EQ(Conversion::stampToDateString(night, ShowYear, Utc), u"24.12.2016"_s);
    EXPECT_EQ(TimeUtils::getStartOfDay(night), stamp(u"2016-12-24T00:00:00"_s));
    EXPECT_EQ(TimeUtils::getStartOfDay(stamp(u"2016-12-24T00:00:00"_s)), stamp(u"2016-12-24T00:00:00"_s));

    const qint64 change = stamp(u"2017-03-26T01:00:00"_s);
    EXPECT_EQ(Conversion::stampToTimeString(change - 1), u"1:59"_s);
    EXPECT_EQ(Conversion::stampToTimeString(change), u"3:00"_s);
    const qint64 back = stamp(u"2017-10-29T01:00:00"_s);
    EXPECT_EQ(Conversion::stampToTimeString(back - 1), u"2:59"_s);
    EXPECT_EQ(Conversion::stampToTimeString(back), u"2:00"_s);
}

// The first flag adds leading zeros, the second one asks for UTC.
TEST_F(ConversionTest, PartsOfATimeOfDay)
{
    const double time = double(stamp(u"2016-06-01T12:05:07"_s));
    EXPECT_EQ(Conversion::stampTo_HOUR_MIN_SEC(time, true, true), u"12:05:07"_s);
    EXPECT_EQ(Conversion::stampTo_HOUR_MIN_SEC(time, false, true), u"12:5:7"_s);
    EXPECT_EQ(Conversion::stampTo_HOUR_MIN(time), u"14:05"_s);
    EXPECT_EQ(Conversion::stampTo_MIN_SEC(time), u"05:07"_s);
    EXPECT_EQ(Conversion::stampTo_MIN_SEC_MS(time + 0.0625), u"5:7.0625"_s);
    EXPECT_EQ(Conversion::stampTo_SEC_MS(time + 0.5), u"7.50"_s);
    EXPECT_EQ(Conversion::stampTo_MS(time), u"00"_s);
}

TEST_F(ConversionTest, Durations)
{
    const std::pair<qint64, QString> cases[] = {
        {0, u"00:00:00"_s},
        {59, u"00:00:59"_s},
        {3661, u"01:01:01"_s},
        {360000, u"100:00:00"_s},
        {4294967295, u"1193046:28:15"_s},
        {-5, u"00:00:00"_s},
    };
    for (const auto& [seconds, expected] : cases)
        EXPECT_EQ(Conversion::secondsTo_HOUR_MIN_SEC(seconds), expected);
    EXPECT_EQ(Conversion::secondsTo_HOUR_MIN_SEC(3661, false), u"1:1:1"_s);
}

TEST_F(ConversionTest, DaysOfTheWeek)
{
    // The argument counts weekdays from Sunday, the result from Monday.
    EXPECT_EQ(Conversion::getDayIndex(0), 6);
    EXPECT_EQ(Conversion::getDayIndex(1), 0);
    EXPECT_EQ(Conversion::getDayIndex(6), 5);
    EXPECT_EQ(Conversion::getDayIndex(7), 6);
    RemoteServiceTime::getInstance()->timeStampServer(double(stamp(u"2016-12-25T22:59:59"_s)));
    EXPECT_EQ(Conversion::stampToDayName(), u"sunday"_s);
}

} // namespace
