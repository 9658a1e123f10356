#pragma once

#include <QString>

class Data_v_config_lang;

// Writes numbers, money, sizes, times and durations as the player has chosen in his settings. Stamps are seconds since
// 1970 and show in the device's time zone unless UTC is asked for.
struct Conversion {
    // Keeps what the gateway says about the player's country: whether it measures in metres or feet.
    static void initFormats(const Data_v_config_lang* dataLangConfig);

    // Writes a number with dec decimal places. Without leadingZero "0.5" becomes ".5". withGrouping puts a narrow blank
    // between the thousands.
    static QString numberDec(double nAmount, int dec = 0, bool leadingZero = true, bool withGrouping = true);
    // Writes a number with at most two decimal places. With trailingZeros there are always two.
    static QString number(double nAmount, bool leadingZero = true, bool trailingZeros = false,
                          bool withGrouping = true);
    static QString numToPercentage(double num, int nDec = 0) { return numberDec(num, nDec) + u'%'; }
    // Writes an amount of money with the currency's symbol, or else with its code, such as "EUR".
    static QString currency(double nAmount, int dec = 0, bool withGrouping = true, bool bWithCurrencySymbol = true);
    static QString getCurrencyCode();

    // Write sizes in the units of the player's country. A height or distance always has a comma, whatever he has chosen
    // for other numbers.
    static QString height(double nCentimeter);
    static QString distance(double nMeter);
    static QString weight(double nKg);
    static QString speed(double nKmh);
    static QString capacity(double nLiter);
    static QString temperature(double nDegrees);

    // Returns the resale value that belongs to a market value.
    static double marketToResaleValue(double nMarketValue) { return nMarketValue * 0.8; }

    // Dates, times and durations, defined in ConversionTime.cpp.

    // Writes the date. Without the year it ends in a point whatever the format: "24.12." or "12-24.".
    static constexpr bool WithYear = true;
    static QString stampToDateString(qint64 nStamp, bool bShowYear = true, bool forceUTC0 = false);
    static QString stampToTimeString(qint64 nStamp, bool forceUTC0 = false);
    static QString stampToDateTimeString(qint64 nStamp, bool forceUTC0 = false);
    // Writes date and time with two blanks between them.
    static QString stampToDateTimeStringSpaced(qint64 nStamp, bool forceUTC0 = false);

    // Write parts of a stamp. With bAddLeadingZero each has two digits.
    static QString stampTo_HOUR(double nStamp, bool bAddLeadingZero = true, bool forceUTC0 = false);
    static QString stampTo_MIN(double nStamp, bool bAddLeadingZero = true, bool forceUTC0 = false);
    static QString stampTo_SEC(double nStamp, bool bAddLeadingZero = true, bool forceUTC0 = false);
    static QString stampTo_HOUR_MIN(double nStamp, bool bAddLeadingZero = true, bool forceUTC0 = false);
    static QString stampTo_HOUR_MIN_SEC(double nStamp, bool bAddLeadingZero = true, bool forceUTC0 = false);
    static QString stampTo_MIN_SEC(double nStamp, bool forceUTC0 = false);
    // Writes the last two digits of the year, or with showFull all four.
    static QString stampTo_YEAR(double nStamp, bool showFull = false, bool forceUTC0 = false);
    // Writes the part of a second that a stamp has behind its point, such as "25" for a quarter.
    static QString stampTo_MS(double nStamp, bool bAddLeadingZero = true, bool bAddTrailingZeros = true);
    static QString stampTo_SEC_MS(double nStamp, bool bAddSecLabel = false, bool forceUTC0 = false);
    static QString stampTo_MIN_SEC_MS(double nStamp, bool forceUTC0 = false);

    // Returns the index in Constants::DAYS, where Monday is 0, of a weekday that counts from Sunday.
    static int getDayIndex(int day) { return (day + 6) % 7; }
    // Returns the weekday of a stamp, as Constants::DAYS names it; 0 is the server's present time.
    static QString stampToDayName(qint64 nStamp = 0);

    // Writes a number of days in words: "1 day", "3 days".
    static QString days(qint64 nDays);
    // Writes a duration. A negative one is shown as 0.
    static QString secondsTo_HOUR_MIN_SEC(qint64 nSeconds, bool bAddLeadingZero = true);
    static QString secondsTo_HOUR(qint64 nSeconds, bool bAddLeadingZero = true);
    static QString secondsTo_MIN(qint64 nSeconds, bool bAddLeadingZero = true);
    static QString secondsTo_SEC(qint64 nSeconds, bool bAddLeadingZero = true);
    static qint64 secondsTo_WEEKS(qint64 nSeconds);
    static qint64 weeksTo_SEC(qint64 nWeeks);

private:
    // Lets a text with digits run from left to right, also between words that run the other way. Else its parts would
    // change places there: "12-24-2016" reads as another day.
    static QString leftToRight(const QString& sText);
};
