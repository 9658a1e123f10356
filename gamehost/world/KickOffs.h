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
    // Lets the first team win that he has lined up.
    static void favour(Value match);
    // The rows of the pitch that the figures beside a line-up tell of.
    enum class Part { Defence, Attack };
    double tacticsOf(const Value& lineUp, Part part) const;

    Ground _ground;
    LineUps& _lineUps;
    Matches& _matches;
};
