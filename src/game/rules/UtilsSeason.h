#pragma once

#include <QStringList>

#include <optional>

// The seasons of the game until now. The last one is being played.
struct UtilsSeason {
    struct Season {
        // The season's number within its year, from 1.
        int season;
        QString year;
    };
    static QList<Season> getSeasonDatesAsObj();
    // Returns the seasons as the player reads them.
    static QStringList getSeasonDatesAsString();

    // Returns the first season that begins at that moment or later: for a moment within a season that is the next one,
    // unlike in numberAt(). If none begins later, it is the last season. Without any seasons it is std::nullopt.
    static std::optional<Season> getSeasonByTimestamp(qint64 nTimestamp);
    static QString getSeasonStringByTimestamp(qint64 nTimestamp);
    // Returns the gateway's number for the season in which that moment lies. It counts on from year to year.
    static qint64 numberAt(qint64 nTimestamp);
};
