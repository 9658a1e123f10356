#pragma once

#include <QString>

class Data_v_player_master;

// Returns the competition within which a footballer's cards count: "league", "cup" or "im"; a null string for other
// types of matches, in which they don't.
QString competitionOf(const QString& sMatchType);

// Returns how many yellow cards a footballer can carry in a competition without being suspended.
int mostYellowCards(const QString& sCompetition);

// The icons for the cards that a footballer carries into a match.
struct PlayerCards {
    static const QString& yellow();
    // Returns the icon for two yellow cards or more.
    static const QString& yellowYellow();
    // Returns the icon for a footballer who is suspended.
    static const QString& red();
    // Returns the icon for the footballer's cards in a competition; a null string if he has none.
    static QString icon(const Data_v_player_master& player, const QString& sCompetition);
};
