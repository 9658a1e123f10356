#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Host.h"
#include "gamehost/world/TrainingReports.h"
#include "runtime/value/Value.h"

class Answer;
class Dice;
class News;
class Squads;
struct Call;

// The club's training week, its saved plans and the reports of past days.
class Training {
public:
    Training(const Host& host, Squads& squads, const News& news);

    // Called when all footballers and talents are there, and the sessions are open. Reports the days before the host's
    // start at once, since the player may plan their weekdays anew before he looks.
    void reportPast();
    // Called at midnight. Trains the squad as it was planned for the day that is over, and uses up its cards. The
    // report also tells what the youth has gained.
    void beginDay(const Value& youthGains);
    // Counts another advertising film for a better session. One that the player has not won by the toss of a coin only
    // counts as seen.
    void countFilm(const Value& sessionId, bool isWatched = true);

private:
    // Answers a premium member with the week from Monday on, all of which he may plan. Others get two past days to look
    // at, and seven from today on.
    void answerWeek(const Call& call, Answer& answer);
    void answerActiveSession(Answer& answer);
    void answerPreset(const Call& call, Answer& answer);
    void answerReport(const Call& call, Answer& answer);
    void setProgram(const Call& call, Answer& answer);
    void setCard(const Call& call, Answer& answer);
    void applyPreset(const Call& call, Answer& answer);
    void savePreset(const Call& call, Answer& answer);

    void saveWeekAsPreset(const Value& index, const Value& name);
    // Returns the row in which the player plans that weekday: "monday" …
    Value planOf(const QString& weekday) const;
    // Makes the first plan of a weekday, 0 for Monday: a session for tactics, four for skills, and something special.
    Value makePlan(int weekday) const;
    Value makeSession(int weekday, int number, Dice& dice) const;
    // Returns a copy of a weekday's plan for the day that begins then. One of the past has the cards that were played,
    // until the player puts others there for the next week.
    Value withDate(const Value& plan, double midnight, const QString& type) const;
    // Returns the plan of a day that is over, as the pages of past days show it.
    Value pastPlan(double midnight) const;

    Host _host;
    TrainingReports _reports;
    Deck _deck;
};
