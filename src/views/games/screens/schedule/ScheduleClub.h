#pragma once

#include <QString>

// The club whose matches a schedule shows.
struct ScheduleClub {
    // Whether it is the player's own club.
    bool bIsUser = true;
    qint64 nClubId = 0;
    QString sClubDb = {};
    // The first season in which the club has played. Seasons count from 1.
    qint64 nFirstSeason = 0;
};
