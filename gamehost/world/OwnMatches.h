#pragma once

#include "game/match/KQ_Const_Match.h"
#include "gamehost/world/Ground.h"

#include <QHash>

class Matches;

// Tells the client of the matches of the player's club as they come nearer. The next one comes into the ticker's list
// by itself, and leaves it some time after its end.
class OwnMatches {
public:
    OwnMatches(const Ground& ground, const Matches& matches);

    void moveOn();

private:
    void tellOf();
    void book();
    // Selects the booked match with which the ticker opens.
    void select() const;

    // What the client was told of a match.
    struct Told {
        int state = KQ_Const_Match::STATE_FUTURE;
        bool showsCards = false;
    };

    Ground _ground;
    const Matches& _matches;
    QHash<quint32, Told> _told;
};
