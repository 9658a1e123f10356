#pragma once

#include "gamehost/world/Ground.h"

class LineUps;
class Matches;
class Value;

// When a match of the player's club begins, weighs both line-ups: who stands where, how fit they are, and what their
// tactics are worth. By that it is played.
class KickOffs {
public:
    KickOffs(const Ground& ground, LineUps& lineUps, Matches& matches)
        : _ground(ground),
          _lineUps(lineUps),
          _matches(matches)
    {}

    // Must come before the matches move on.
    void moveOn();

private:
    void weigh(Value match);
    // Looks for a course of the match in which the home side wins. A new manager shall see that lining up pays.
    static void letHomeWin(Value match);
    // The parts of a team's play that its tactics change.
    enum class Part { Defence, Attack };
    double tacticsOf(const Value& lineUp, Part part) const;

    Ground _ground;
    LineUps& _lineUps;
    Matches& _matches;
};
