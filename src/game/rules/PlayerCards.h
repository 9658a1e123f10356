#pragma once

#include <QString>

class Data_v_player_master;

// A player's cards count within one competition: "league", "cup" or "im". A match of any other type knows none.
QString competitionOf(const QString& sMatchType);

// What a player's cards mean there: warned, warned twice, or barred from the next match. Null for none.
struct PlayerCards {
    static const QString& yellow();
    static const QString& yellowYellow();
    static const QString& red();
    static QString icon(const Data_v_player_master& player, const QString& sCompetition);
};
