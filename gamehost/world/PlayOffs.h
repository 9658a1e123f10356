#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Answer;
class Leagues;
class Matches;
struct Call;

// When leagues have played all their matches, those who nearly go down from one meet those who nearly go up to it: everybody plays
// everybody once. They come into being when somebody looks at them.
class PlayOffs {
public:
    PlayOffs(const Ground& ground, Leagues& leagues, Matches& matches);

private:
    void answer(const Call& call, Answer& answer);
    // The clubs who play for the places of that league; none while one of their leagues still plays.
    QList<Value> clubs(const Value& league) const;
    // Those in the places of the table that are marked so. Whether there is nothing left to play is said in isOver.
    QList<Value> placed(const Value& league, const QString& mark, bool& isOver) const;
    int divisionsOf(int layer) const;

    Ground _ground;
    Leagues& _leagues;
    Matches& _matches;
};
