#pragma once

#include <QList>
#include <QString>

// How many clubs of a league go up, go down, or play for it. The same for all leagues of a layer; 1 is a country's
// highest.
struct LeagueZone {
    enum Kind { NONE, WINNER, CLIMBER, RELEGATE, LOSER };

    // The first place, counted from the top of the table.
    int nFirst = 0;
    int nCount = 0;
    Kind kind = NONE;
};

struct LeagueStructure {
    static QList<LeagueZone> zonesOf(int nLayer);
    // Returns the country's lowest layer; 0 for a country that has no leagues.
    static int getLowestLayer(const QString& sCcode);
    // Whether the layer has play-offs. In the lowest one they may all be against going down, where nobody can.
    static bool hasPlayoffs(int nLayer);
    static bool hasPromotionPlayoff(int nLayer);
    // Whether the layer has play-offs against relegation. Nobody can go down from the lowest one.
    static bool hasRelegationPlayoff(const QString& sCcode, int nLayer);
};
