#pragma once

#include <cmath>

// The host's calendar: days begin at midnight by the host's clock, weeks on Monday.
namespace days {

constexpr int Day = 86400;
constexpr int Week = 7 * Day;
// How many seconds the host's clock is ahead of UTC. In tests it is an hour, so that a client that forgets the difference
// is found out. The row v_config_general tells the client the same as "timezone_offset".
inline int ahead = 3600;

// Counts the days since 1970.
inline int numberOf(double time) { return int(std::floor((time + ahead) / Day)); }
inline double startOf(double time) { return double(numberOf(time)) * Day - ahead; }
// Returns when the week of that time began. Counts from the first Monday, since 1970 began on a Thursday.
inline double startOfWeek(double time)
{
    constexpr int FirstMonday = 4 * Day;
    return std::floor((time + ahead - FirstMonday) / Week) * Week + FirstMonday - ahead;
}

} // namespace days
