#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

class Answer;
class Squads;
struct Call;

// Answers what is on file about single footballers: how they were week by week, and where they have played. Carries out
// what the manager decides about his own: notes, contracts, sales, training and shirt numbers.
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

    using Decision = void (PlayerFiles::*)(const Call& call, Value player, Answer& answer);
    // Lets the manager decide about his own footballers only, and tells the client of the change.
    void on(const QString& action, Decision decision);
    void setNote(const Call& call, Value player, Answer&);

    Ground _ground;
    Squads& _squads;
    Purse _purse;
    // When the host started. The careers before that are made up.
    const double _begun;
};
