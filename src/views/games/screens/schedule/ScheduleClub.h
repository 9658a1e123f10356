#pragma once

#include <QString>

// The club whose matches a schedule shows.
struct ScheduleClub {
    // Whether it is the player's own club. Of others he sees less, and can book their matches.
    bool bIsUser = true;
    qint64 nClubId = 0;
    QString sClubDb = {};
    qint64 nFirstSeason = 0;
};
