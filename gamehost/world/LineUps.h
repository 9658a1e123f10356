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

    // Returns the line-up that a club has chosen for a match; undefined while it has none.
    Value chosen(const Value& match, const Value& club) const;
    // Returns the line-up that a club has chosen for a match, and for clubs that nobody plays one that their trainer
    // would choose.
    Value of(const Value& match, const Value& club);

    // Returns the strength of the eleven on the pitch, each in his place. `fitness` can say which share of it a
    // footballer shows today.
    double strength(const Value& lineUp, const std::function<double(const Value& player)>& fitness = {}) const;

private:
    void answerMatches(const Call& call, Answer& answer);
    void fill(const Call& call, Answer& answer);
    void save(const Call& call, Answer& answer);
    // Returns the line-up with the footballers who stand there and can play, and with the best of those left in the
    // other places.
    Value filled(const Value& lineUp, const QString& matchType);
    // Returns the line-up as it is, or filled anew if somebody in it cannot play any more.
    Value replaced(const Value& lineUp, const QString& matchType);
    // Writes the line-up for that match, with what lists tell of it.
    Value keep(const Value& match, const Value& club, const Value& choices);

    Ground _ground;
    Squads& _squads;
    const Matches& _matches;
};
