#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Answer;
class Matches;
class Squads;
struct Call;

// Keeps the line-ups with which clubs play.
class LineUps {
public:
    LineUps(const Ground& ground, Squads& squads, const Matches& matches);

    // The one that a club has chosen for a match; undefined while it has none.
    Value chosen(const Value& match, const Value& club) const;
    // The same, and for clubs that nobody plays one that their trainer would choose.
    Value of(const Value& match, const Value& club);

    // Returns the strength of the eleven on the pitch, each in his place; with `fitness`, as they are now.
    double strength(const Value& lineUp, const std::function<double(const Value& player)>& fitness = {}) const;

private:
    void answerMatches(const Call& call, Answer& answer);
    void answerFormer(const Call& call, Answer& answer);
    void fill(const Call& call, Answer& answer);
    void save(const Call& call, Answer& answer);
    // Keeps the players who stand there and can play, and gives the other places to the best of those left.
    Value filled(const Value& lineUp, const QString& matchType);
    // The same for one in which somebody cannot play any more.
    Value replaced(const Value& lineUp, const QString& matchType);
    // Writes it for that match, with what lists tell of it.
    Value keep(const Value& match, const Value& club, const Value& choices);

    Ground _ground;
    Squads& _squads;
    const Matches& _matches;
};
