#pragma once

#include <QStringList>

// The seasons that the game has had, as the gateway's configuration tells them; the last one is being played.
struct UtilsSeason {
    struct Season {
        // Within its year, from 1.
        int season;
        QString year;
    };
    static QList<Season> getSeasonDatesAsObj();
    // As the player reads them.
    static QStringList getSeasonDatesAsString();
};
