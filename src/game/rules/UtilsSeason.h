#pragma once

#include <QStringList>

#include <optional>

// The seasons that the game has had, as the gateway's configuration tells them; the last one is being played.
struct UtilsSeason {
    struct Season {
        // The season's number within its year, from 1.
        int season;
        QString year;
    };
    static QList<Season> getSeasonDatesAsObj();
    // Returns the dates as the player reads them.
    static QStringList getSeasonDatesAsString();

    // Returns the first season that begins at that moment or later, or else the last one; std::nullopt while there are
    // no seasons.
    static std::optional<Season> getSeasonByTimestamp(qint64 nTimestamp);
    static QString getSeasonStringByTimestamp(qint64 nTimestamp);
    // Returns the number of the season in which that moment lies, counted from the game's first one, as the gateway
    // does.
    static qint64 numberAt(qint64 nTimestamp);
};
