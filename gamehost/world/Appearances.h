#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class LineUps;
class Squads;
struct Moment;

// What a match leaves behind in the rows of the footballers who have played it: goals, cards, injuries, form and
// experience. Only the matches of the player's club and of its league leave anything.
class Appearances {
public:
    Appearances(const Host& host, Squads& squads, LineUps& lineUps) : _host(host), _squads(squads), _lineUps(lineUps) {}

    // Counts a match after its end. The footballers of `absentSide` (1 or 2; 0 for neither) have not played.
    void count(const Value& match, int absentSide);
    // Returns who has scored for that side, once for each goal. Those of a penalty shoot-out don't count.
    QList<Value> scorers(const Value& match, int side) const;

private:
    // Whether the match leaves anything behind.
    bool counts(const Value& match) const;
    void countSide(const Value& match, int side, const QList<Moment>& moments);
    // Counts the goals, cards and injuries among the moments of one side. Returns all who have played for it, those who
    // came on included.
    QList<Value> countMoments(const Value& match, const Value& lineUp, const QList<Moment>& moments) const;

    Host _host;
    Squads& _squads;
    LineUps& _lineUps;
};
