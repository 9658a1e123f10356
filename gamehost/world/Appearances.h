#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class LineUps;
class Squads;
struct Moment;

// What a match leaves behind in the files of those who have played it: goals, cards, injuries, form and experience. A
// match counts when the player's club or its league can show it.
class Appearances {
public:
    Appearances(const Ground& ground, Squads& squads, LineUps& lineUps)
        : _ground(ground),
          _squads(squads),
          _lineUps(lineUps)
    {}

    // Counts a match after its end. On the absent side (1 or 2; 0 for neither) all footballers have stayed at home.
    void count(const Value& match, int absent);
    // Returns who has scored for that side, once for each goal. Those of a penalty shoot-out don't count.
    QList<Value> scorers(const Value& match, int side) const;

private:
    bool isWatched(const Value& match) const;
    void count(const Value& match, int side, const QList<Moment>& moments);

    Ground _ground;
    Squads& _squads;
    LineUps& _lineUps;
};
