#pragma once

#include "runtime/value/Value.h"

class Data_torvel_1on1_chain;

// The cups of one kind that a club can play in the one-on-one mode: each with its number of rounds and its trophy, in
// the server's order. A cup that the server does not know any more has 0 rounds and no picture. The server calls a cup
// that a club plays a chain.
class Torvel1on1Cups {
public:
    enum Kind { Standard, Special };

    explicit Torvel1on1Cups(Kind kind) : _kind(kind) {}

    // Returns the type that the rows of such cups have.
    QString sType() const { return _kind == Special ? u"special"_s : u"standard"_s; }
    int count() const;
    int rounds(int nCup) const;
    // Returns the path of the trophy's picture.
    QString trophy(int nCup) const;
    static QString trophyOf(const Data_torvel_1on1_chain& chain);
    // Returns the index of the cup with so many rounds, or -1.
    int indexOf(int nRounds) const;
    // Returns the index of the cup that the club plays, or else of the one that is offered first.
    int current() const;

    // Returns what a round costs in match points ("mp") and stars ("stars"). Rounds count from 0.
    static Value costs(int nRound);
    // Whether the round can only be played with a handicap.
    static bool needsHandicap(int nRound);

private:
    Value allRounds() const;

    const Kind _kind;
};
