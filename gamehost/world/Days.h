#pragma once

#include <cmath>

// The host's calendar: days begin at midnight (UTC), weeks on Monday.
namespace days {

constexpr int Day = 86400;
constexpr int Week = 7 * Day;

inline double startOf(double time) { return std::floor(time / Day) * Day; }
// Counts from the first Monday, since 1970 began on a Thursday.
inline double startOfWeek(double time)
{
    constexpr int FirstMonday = 4 * Day;
    return std::floor((time - FirstMonday) / Week) * Week + FirstMonday;
}

} // namespace days
