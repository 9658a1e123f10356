#pragma once

#include <QString>

// Whose matches a schedule shows.
struct ScheduleClub {
    // The player's own one. Of others he sees less, and can book their matches.
    bool bIsUser = true;
    qint64 nClubId = 0;
    QString sClubDb = {};
    qint64 nFirstSeason = 0;
};
