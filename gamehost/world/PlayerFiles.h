#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

class Answer;
class Squads;
struct Call;

// Answers what is on file about single footballers: how they were week by week, and where they have played. Carries out
// what the manager decides about his own: notes, contracts, sales, training and shirt numbers.
class PlayerFiles {
public:
    PlayerFiles(const Host& host, Squads& squads);

    // Called at midnight. Notes each Monday how good the own footballers are, and each day whether they have become
    // better since then.
    void beginDay();

private:
    void answerWeeks(const Call& call, Answer& answer) const;
    void answerCareer(const Call& call, Answer& answer) const;

    // What the manager decides about a footballer. All are registered by on().
    void setNote(const Call& call, Value player, Answer&);
    void extendContract(const Call& call, Value player, Answer& answer);
    void sell(const Call& call, Value player, Answer& answer);
    void setTrainingPosition(const Call& call, Value player, Answer& answer);
    void setNumber(const Call& call, Value player, Answer& answer);

    using Decision = void (PlayerFiles::*)(const Call& call, Value player, Answer& answer);
    // Lets the calls with that action carry out the decision, if the footballer is the manager's own, and tells the
    // client how he is now.
    void on(const QString& action, Decision decision);

    Host _host;
    Squads& _squads;
    Purse _purse;
    // When the host started. The careers before that are made up.
    const double _begun;
};
