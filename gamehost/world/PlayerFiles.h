#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

class Answer;
class Squads;
struct Call;

// What is on file about single players, how they were week by week and where they have played, and what the manager
// decides about his own: notes, contracts, sales, training and shirt numbers.
class PlayerFiles {
public:
    PlayerFiles(const Ground& ground, Squads& squads);

    // Notes each Monday how the own footballers are. Until the next one the files say how that has changed.
    void beginDay();

private:
    void answerWeeks(const Call& call, Answer& answer) const;
    void answerCareer(const Call& call, Answer& answer) const;

    void extendContract(const Call& call, Value player, Answer& answer);
    void sell(const Call& call, Value player, Answer& answer);
    void setTrainingPosition(const Call& call, Value player, Answer& answer);
    void setNumber(const Call& call, Value player, Answer& answer);

    // Refuses what concerns another club's player, and else tells the client of the change.
    using Decision = void (PlayerFiles::*)(const Call& call, Value player, Answer& answer);
    void on(const QString& action, Decision decision);
    void setNote(const Call& call, Value player, Answer&);

    Ground _ground;
    Squads& _squads;
    Purse _purse;
    // The time from which the past is counted that nobody has seen.
    const double _begun;
};
