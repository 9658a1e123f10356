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
    // Draws round after round until one waits for its matches, and returns that. `days` are the rounds' kick-offs.
    int advance(const Value& cup, int round, int lastRound, const Value& days);

    QList<Value> matchesOf(const Value& cup, const Value& club) const;
    bool isOut(const Value& cup, const Value& club) const;
    // Returns the matches of a round that one page shows, and those of the own club, under the names of the client's
    // model. `division` is the page's number, unless `club` plays in the round: then its page is returned.
    Value page(const Value& cup, int round, int division, const Value& club, int perPage) const;

private:
    // Returns the language and the country of a club.
    QString lcodeOf(const Value& club) const;

    Ground _ground;
    Matches& _matches;
    QString _matchType;
};

// Changes the row of a cup for a new season, which begins so many seconds after the last one. The cup gets a new id in
// the column `id`, so that last season's matches are no longer its own.
void beginCup(const Rows& rows, Value cup, const QString& id, double later);
