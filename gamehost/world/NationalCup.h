#pragma once

#include "gamehost/world/KnockOut.h"

class Answer;
class Leagues;
struct Call;

// The cup of each country. Its matches are drawn when somebody first looks at it.
class NationalCup {
public:
    NationalCup(const Host& host, Leagues& leagues, Matches& matches);

    // Called after the end of any match. After the last one of a cup's round the next round is drawn.
    void goOnAfter(const Value& match);
    // Begins a new cup in each country, so many seconds after the last one.
    void beginSeason(double later);
    // Called at midnight, so that the own country's cup is drawn also when nobody looks at it.
    void beginDay();

private:
    void answer(const Call& call, Answer& answer);
    // Draws all rounds whose clubs are known by now.
    void drawRounds(Value cup);
    // Draws the first round, unless it is there already.
    void drawFirstRound(const Value& cup);
    // Returns the cup in which the player's club plays.
    Value ownCup() const;
    // Returns what the player sees first: his country's cup, where his club plays, and how far it has come.
    Value ownView(const Value& cup) const;
    // Returns the part of a cup for which the player has asked.
    Value chosenView(const Value& cup, const Call& call) const;
    // Adds to an answer how far the player's club has come.
    void addOwnState(Value value, const Value& cup) const;
    int matchesPerPage() const;
    // Returns what an answer tells of a round: the matches of one page, and the final once it is known who plays it.
    // The page is that of the number `division`, or the one with `club` if that club plays in the round.
    Value page(const Value& cup, int round, int division, const Value& club) const;

    Host _host;
    Leagues& _leagues;
    KnockOut _tree;
};
