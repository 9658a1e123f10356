#pragma once

#include <QDate>

// A day of the game is the server's, wherever the player is: in plans, rewards, sheets and deadlines, and on birthdays.
// Only hours are shown on his own clock, and with them the dates of moments, such as a kick-off.
struct ServerDay {
    // Returns the seconds by which the server's clock is ahead of UTC; 0 until the server has told them.
    static int offset();
    static QDate at(qint64 nMoment);
    // Returns the weekday as the server names it, such as "monday".
    static QString nameOf(const QDate& day);
    // Returns the day's noon by the player's clock, for all that writes a time as he has it.
    static qint64 noonOf(const QDate& day);
    // Returns the noon of the day that the server means by such a stamp.
    static qint64 noonOf(qint64 nStamp);
    // Returns the day as a date, such as "14.11.2023".
    static QString text(qint64 nStamp, bool bShowYear = true);
};
