#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Answer;
class Leagues;
class Matches;
struct Call;

// Between two seasons each league but the lowest has play-offs for its last places. Some of its own clubs defend them
// against clubs from the leagues below it: everybody plays everybody once.
class PlayOffs {
public:
    PlayOffs(const Host& host, Leagues& leagues, Matches& matches);

    // Called at midnight. Draws the play-offs of the player's country once his league is over. Those of other countries
    // are drawn when somebody asks for them.
    void beginDay();
    // Returns the candidates for places in that league, the best first; an empty list where there are no play-offs.
    QList<Value> rankedCandidates(const Value& league);

private:
    // Answers with the standings and matches of the play-offs above or below a league.
    void answer(const Call& call, Answer& answer);
    // Returns the clubs that play for places in that league; an empty list while one of their own leagues still plays.
    QList<Value> candidatesFor(const Value& league) const;
    // Returns the play-offs of these clubs, and draws them if there are none yet.
    QList<Value> ensureMatches(const Value& league, const QList<Value>& clubs);
    // Counts only the matches that have been played.
    static QList<Value> standingsOf(const QList<Value>& clubs, QList<Value> matches);

    Host _host;
    Leagues& _leagues;
    Matches& _matches;
};
