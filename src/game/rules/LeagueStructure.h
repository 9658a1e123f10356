#pragma once

#include <QList>
#include <QString>

// Neighbouring places of a league's table for which the season ends alike. All leagues of a layer have the same zones;
// layer 1 is a country's highest.
struct LeagueZone {
    enum Kind {
        NONE,
        // The clubs go up.
        WINNER,
        // The clubs play for going up.
        CLIMBER,
        // The clubs play against going down.
        RELEGATE,
        // The clubs go down.
        LOSER
    };

    // The first place, counted from the top of the table.
    int nFirst = 0;
    int nCount = 0;
    Kind kind = NONE;
};

struct LeagueStructure {
    static QList<LeagueZone> zonesOf(int nLayer);
    // Returns the country's lowest layer; 0 for a country that has no leagues.
    static int getLowestLayer(const QString& sCcode);
    // Whether the table of the layer has places for play-offs. The country's lowest layer counts too, although nobody
    // plays against relegation there.
    static bool hasPlayoffs(int nLayer);
    static bool hasPromotionPlayoff(int nLayer);
    // Whether the layer has play-offs against relegation. From the country's lowest layer nobody can go down.
    static bool hasRelegationPlayoff(const QString& sCcode, int nLayer);
};
