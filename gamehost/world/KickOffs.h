#pragma once

#include "gamehost/world/Host.h"

class LineUps;
class Matches;
class Value;

// Decides how strong both sides are when a match of the player's club begins. This follows from their line-ups: who
// stands where, how fit he is, and what the tactics are worth.
class KickOffs {
public:
    KickOffs(const Host& host, LineUps& lineUps, Matches& matches) : _host(host), _lineUps(lineUps), _matches(matches)
    {}

    // Must come before Matches::moveOn(), which plays the matches that have begun.
    void moveOn();

private:
    void weigh(Value match);
    // Finds a course of the match in which the home side wins. A new manager shall see that lining up pays.
    static void letHomeWin(Value match);
    // The parts of a team's play that its tactics change.
    enum class Part { Defence, Attack };
    // Returns by which factor an experienced captain, a good team spirit and a mental coach lift the whole team.
    double moraleFactor(const Value& lineUp) const;
    // Returns by which factor tactics change this part of a team's play.
    double tacticsFactor(const Value& lineUp, Part part) const;

    Host _host;
    LineUps& _lineUps;
    Matches& _matches;
};
