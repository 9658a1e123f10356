#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Answer;
class Leagues;
struct Call;

// The youth of every club plays whom its first team plays, a few hours before.
class YouthLeagues {
public:
    YouthLeagues(const Ground& ground, Leagues& leagues);

    // Returns the match that the club's youth plays next; null when the season is over.
    Value next(const Value& club);
    // Returns all of the club's matches in this season.
    QList<Value> of(const Value& club);
    // Returns the place of the club's youth in its table. `own` is the club's entry in the table of the first teams.
    int place(const Value& own);
    // Returns true once for each match day that ends in a league at which somebody has looked.
    bool takeNewResults();

private:
    void answerMatches(Call call, Answer& answer);
    void answerTable(const Call& call, Answer& answer);
    // Returns the matches of the league that has these columns, played as far as the day has come.
    QList<Value> matchesUpToNow(Value league);
    static Value leagueOf(const Call& call);
    // Returns an entry for each club, the best first.
    QList<Value> table(const Value& league);

    Ground _ground;
    Leagues& _leagues;
    // The end of the next matches in leagues on view; 0 when nobody has looked since the last ones.
    double _nextEnd = 0;
};
