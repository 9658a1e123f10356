#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Matches;

// A cup's tree: rounds of matches from which the winners go on. The matches stand among all others, and know their cup,
// their round and their place in it ("host_place"). The winners of two neighbouring matches meet next.
//
// Cups and clubs are named by their ids.
class KnockOut {
public:
    KnockOut(const Host& host, Matches& matches, const QString& matchType)
        : _host(host),
          _matches(matches),
          _matchType(matchType)
    {}

    // Adds a round's matches, in which neighbours of the list meet. A club whose neighbour is 0 goes on without a
    // match. Matches that are there already stay.
    void draw(const Value& cup, int round, const QList<Value>& clubs, const Value& kickOff);
    // Returns the matches of a round, in the order of the tree.
    QList<Value> matchesIn(const Value& cup, int round) const;
    // Returns a round's winners, in the order of the tree. Until all its matches have been played the list is empty.
    QList<Value> winners(const Value& cup, int round) const;
    // Draws the rounds after this one, as far as their clubs are known. `kickOffs` lists the kick-offs of all rounds,
    // from the first one on. Returns the last round that is drawn.
    int drawNext(const Value& cup, int round, int lastRound, const Value& kickOffs);

    // Returns the club's matches in the cup, in the order of their kick-offs.
    QList<Value> matchesOf(const Value& cup, const Value& club) const;
    // Whether the club has lost, or does not take part.
    bool isOut(const Value& cup, const Value& club) const;
    // Returns a page of a round's matches, which the gateway calls a division: the one with the match of `club`, or
    // else that of the number `division`. With it come all matches of the player's club. The columns are the TREE_… of
    // WireNames.h.
    Value page(const Value& cup, int round, int division, const Value& club, int perPage) const;

private:
    // Returns a club's language and country: "en_INT".
    QString lcodeOf(const Value& club) const;

    Host _host;
    Matches& _matches;
    QString _matchType;
};

// Turns a cup's row into that of the new season, whose matches come so many seconds later than those of the last one.
// The cup gets a new id in `idColumn`, so that last season's matches are no longer its own.
void beginCup(const Rows& rows, Value cup, const QString& idColumn, double later);
