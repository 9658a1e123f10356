#pragma once

#include <QString>

class Data_v_player_master;

// Returns the competition within which a footballer's cards count: "league", "cup" or "im"; a null string for other
// types of matches, in which they don't.
QString competitionOf(const QString& sMatchType);

// The cards that a footballer carries into a match: warned, warned twice, or barred. A null string stands for none.
struct PlayerCards {
    static const QString& yellow();
    static const QString& yellowYellow();
    static const QString& red();
    static QString icon(const Data_v_player_master& player, const QString& sCompetition);
};
