#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Ground.h"
#include "gamehost/world/TrainingReports.h"
#include "runtime/value/Value.h"

class Answer;
class News;
class Squads;
struct Call;

// The club's training week, its saved plans and the reports of past days.
class Training {
public:
    Training(const Ground& ground, Squads& squads, const News& news);

    // Trains the squad as planned, and uses up the cards of the day that is over.
    void beginDay(const Value& youthGains);
    // Counts another advertising film that the player has watched for a better session.
    void countFilm(const Value& id);

private:
    // Answers with the whole week from Monday on for premium members; the others see two past days and the seven from
    // today on.
    void answerWeek(const Call& call, Answer& answer);
    void answerActiveSession(Answer& answer);
    void answerPreset(const Call& call, Answer& answer);
    void answerReport(const Call& call, Answer& answer);
    void setProgram(const Call& call, Answer& answer);
    void setCard(const Call& call, Answer& answer);
    void applyPreset(const Call& call, Answer& answer);
    void savePreset(const Call& call, Answer& answer);

    // Keeps the present week as a saved plan.
    void keepPreset(const Value& index, const Value& name);
    Value day(const QString& weekday) const;
    // Plans a day of the week, 0 for Monday: tactics, then four sessions of skills, and something special.
    Value newDay(int index) const;
    // Returns the day of the plan with its date, and with the cards that were played on it.
    Value dated(const Value& day, double midnight, const QString& type) const;
    // Returns what was planned for the day that began then.
    Value past(double midnight) const;

    Ground _ground;
    TrainingReports _reports;
    Deck _deck;
};
