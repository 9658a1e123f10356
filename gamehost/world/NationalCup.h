#pragma once

#include "gamehost/world/KnockOut.h"

class Answer;
class Leagues;
struct Call;

// The cup of each country, drawn when somebody first looks at it. What answers carry is named as in the client's model.
class NationalCup {
public:
    NationalCup(const Ground& ground, Leagues& leagues, Matches& matches);

    // Must follow the end of a cup match.
    void finish(const Value& match);
    void beginSeason(double later);
    // Called at midnight: who plays is known when the day comes.
    void beginDay();

private:
    void answer(const Call& call, Answer& answer);
    // Draws the first round, if nobody has looked yet, and then each one whose clubs are known.
    void drawRounds(Value cup);
    // Returns the cup in which the player's club plays.
    Value ownCup() const;
    // Adds how far the player's club has come.
    void tellClub(Value value, const Value& cup) const;
    int perPage() const;
    // Returns the page of the tree, with the final once it is known.
    Value page(const Value& cup, int round, int division, const Value& club) const;

    Ground _ground;
    Leagues& _leagues;
    KnockOut _tree;
};
