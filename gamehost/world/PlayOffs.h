#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Answer;
class Leagues;
class Matches;
struct Call;

// When leagues have played all their matches, those who nearly go down from one meet those who nearly go up to it:
// everybody plays everybody once.
class PlayOffs {
public:
    PlayOffs(const Ground& ground, Leagues& leagues, Matches& matches);

    // Called at midnight: the own country's play-offs are drawn when their day comes.
    void beginDay();
    // Returns the candidates for the places of that league, the best first; an empty list where there are no play-offs.
    QList<Value> ranked(const Value& league);

private:
    void answer(const Call& call, Answer& answer);
    // Returns the clubs that play for the places; an empty list while one of their leagues still plays.
    QList<Value> clubs(const Value& league) const;
    // Returns the matches of these clubs, which are drawn at the first call.
    QList<Value> matches(const Value& league, const QList<Value>& clubs);
    static QList<Value> table(const QList<Value>& clubs, QList<Value> matches);

    Ground _ground;
    Leagues& _leagues;
    Matches& _matches;
};
