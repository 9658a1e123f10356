#pragma once

#include "game/match/KQ_Const_Match.h"
#include "gamehost/world/Host.h"

#include <QHash>

class LineUps;
class Matches;

// Tells the client of the matches of the player's club as they come nearer. The live ticker has a list of matches, the
// bookings: the next own match comes into it by itself, and leaves it some time after its end.
class OwnMatches {
public:
    OwnMatches(const Host& host, const Matches& matches, const LineUps& lineUps);

    // Called again and again, to bring news, bookings and selection up to the present time.
    void moveOn();

private:
    // Notes the effort with which the team will play the matches for which it has no line-up of its own yet.
    void noteEfforts() const;
    // Tells the client of each new state of a match before its kick-off. From then on the client follows the match by
    // itself, and is told only once more: when the opponent's cards may be shown.
    void tellChanges();
    // Books the own matches that run, and the next one, and takes out those that ended some time ago.
    void updateBookings();
    // Selects the booking with which the ticker opens, and tells in all bookings how their matches stand.
    void selectFirst() const;

    // What the client was last told of a match.
    struct Told {
        int state = KQ_Const_Match::STATE_FUTURE;
        bool showsCards = false;
    };

    Host _host;
    const Matches& _matches;
    const LineUps& _lineUps;
    QHash<quint32, Told> _told;
};
