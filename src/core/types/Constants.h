#pragma once

#include "runtime/base/Literal.h"

struct Constants {
    static constexpr double EPSILON = 1e-8;

    static constexpr double CM_PER_INCH = 2.54;
    static constexpr int INCH_PER_FOOT = 12;
    static constexpr double KM_PER_MILE = 1.609;
    // How many yards are a metre, whatever the name says.
    static constexpr double M_PER_YARD = 1.0936;
    static constexpr int YARD_PER_MILE = 1760;
    static constexpr double KG_PER_LBS = 0.454;
    static constexpr double LITER_PER_GAL = 3.785;

    static constexpr int SEC_IN_MILLISECS = 1000;
    static constexpr int MINUTE_IN_SECS = 60;
    static constexpr int HOUR_IN_MINUTES = 60;
    static constexpr int HOUR_IN_SECS = 3600;
    static constexpr int DAY_IN_HOURS = 24;
    static constexpr int DAY_IN_MINUTES = 1440;
    static constexpr int DAY_IN_SECS = 86'400;
    static constexpr int WEEK_IN_DAYS = 7;
    static constexpr int WEEK_IN_HOURS = 168;
    static constexpr int WEEK_IN_MINUTES = 10'080;
    static constexpr int WEEK_IN_SECS = 604'800;
    static constexpr int DAYS_IN_YEAR = 365;

    // Groups the digits of long numbers, which no line may break.
    static constexpr QChar NARROW_NO_BREAK_SPACE = u'\u202F';

    // The weekdays as the server names them; the week begins on Monday.
    static constexpr Literal DAYS[] = {u"monday", u"tuesday",  u"wednesday", u"thursday",
                                       u"friday", u"saturday", u"sunday"};

    // The choices in the settings. The account keeps the index of a choice, so their order stays as it is; currency
    // names and symbols, and the patterns of one format, share their indices.
    static constexpr Literal CURRENCY_ISO_4217[] = {u"EUR", u"USD", u"GBP"};
    static constexpr Literal CURRENCY_SYMBOL[] = {u"€", u"$", u"£"};
    static constexpr Literal DECIMAL_SEPARATOR[] = {u".", u","};
    static constexpr Literal DATE_FORMAT_PATTERN[] = {u"dd.MM.yyyy", u"yyyy-MM-dd", u"MM-dd-yyyy"};
    static constexpr Literal DATE_FORMAT_SHORT_PATTERN[] = {u"dd.MM", u"MM-dd", u"MM-dd"};
    static constexpr Literal TIME_PATTERN[] = {u"24h", u"12h"};
    static constexpr Literal TIME_FORMAT_PATTERN[] = {u"H:mm", u"h:mm a"};

    // Returns the index in TIME_PATTERN for the time_format of a language: the gateway sends 0 for 24 hours.
    static constexpr int getTimePatternIndex(int nTimeFormat) { return nTimeFormat > 0 ? 1 : 0; }
};
