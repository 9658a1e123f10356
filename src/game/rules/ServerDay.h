#pragma once

#include <QDate>

// A day of the server. Plans, rewards, balance sheets, deadlines and birthdays go by it, wherever the player is. Only a
// moment such as a kick-off has its date and its hour on the player's own clock.
struct ServerDay {
    // Returns the seconds by which the server's clock is ahead of UTC; 0 until the server has told them.
    static int offset();
    // Returns the server's day at that moment.
    static QDate at(qint64 nMoment);
    // Returns the midnight, by the server's clock, with which the day of that moment began.
    static qint64 startOf(qint64 nMoment);
    // Returns the weekday as the server names it, such as "monday".
    static QString nameOf(const QDate& day);
    // Returns the day's noon by the player's clock. Whoever writes this moment as a date gets the same day.
    static qint64 noonOf(const QDate& day);
    // Returns the same noon of the day that a stamp stands for. The server stamps a day with its midnight, which may
    // belong to the day before once its clocks have changed.
    static qint64 noonOf(qint64 nStamp);
    // Returns the midnight, by the server's clock, with which the day of such a stamp begins.
    static qint64 startOfDayMeantBy(qint64 nStamp);
    // Returns the day of such a stamp as a date, such as "14.11.2023".
    static constexpr bool WithYear = true;
    static QString text(qint64 nStamp, bool bShowYear = true);
};
