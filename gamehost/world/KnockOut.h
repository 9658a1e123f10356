#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Matches;

// Plays rounds from which the winners go on. A tree's matches stand among all others; each knows its cup, its round and
// its place in the round ("host_place"), and the winners of two neighbours meet next.
class KnockOut {
public:
    KnockOut(const Ground& ground, Matches& matches, const QString& matchType)
        : _ground(ground),
          _matches(matches),
          _matchType(matchType)
    {}

    // Lets neighbours play each other; a club whose neighbour is 0 goes on without a match. Matches that are there
    // already stay.
    void draw(const Value& cup, int round, const QList<Value>& clubs, const Value& time);
    QList<Value> round(const Value& cup, int round) const;
    // Returns the clubs in the order of the tree; an empty list before all matches of the round have been played.
    QList<Value> winners(const Value& cup, int round) const;
    // Draws round after round until one waits for its matches, and says which.
    int advance(const Value& cup, int round, int lastRound, const Value& days);

    QList<Value> matchesOf(const Value& cup, const Value& club) const;
    bool isOut(const Value& cup, const Value& club) const;
    // Returns the part of a round that one page shows, and the next round's matches that follow from it. The names are
    // those of the client's model. A page can be asked for by a club that plays on it.
    Value page(const Value& cup, int round, int division, const Value& club, int perPage) const;

private:
    // Returns the language and the country of a club.
    QString lcodeOf(const Value& club) const;

    Ground _ground;
    Matches& _matches;
    QString _matchType;
};

// Changes the row of a cup for a new season, so many seconds later. Its matches of the last one know it by its old id.
void beginCup(const Rows& rows, Value cup, const QString& id, double later);
