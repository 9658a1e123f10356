#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Answer;
class Leagues;
struct Call;

// The leagues of the clubs' youth teams. Each plays against the same club as its first team, a few hours earlier.
class YouthLeagues {
public:
    YouthLeagues(const Host& host, Leagues& leagues);

    // Returns the match that the club's youth plays next; null when the season is over.
    Value nextMatchOf(const Value& clubId);
    // Returns all matches of the club's youth in this season.
    QList<Value> matchesOf(const Value& clubId);
    // Returns the place of the club's youth in its table. `entry` is the club's row in the table of the first teams.
    int placeOf(const Value& entry);
    // Returns true, but only once, when matches have ended in a league that somebody has asked for. The own youth has
    // played its match by then.
    bool takeNewResults();

private:
    void answerMatches(Call call, Answer& answer);
    void answerTable(const Call& call, Answer& answer);
    // Returns all matches of the league in this season, and makes them at the first call. Those that are over by now
    // have their results.
    QList<Value> matchesUpToNow(const Value& league);
    // Returns by how many goals the line-up of the own youth decides its match; 0 for those of others, whose youth is
    // always as strong as usual.
    double leadIn(const Value& match) const;
    // Makes the matches of a league's season after those of the first teams.
    void makeMatches(const Value& season) const;
    // Return the columns that tell one league from another: those of the league that a call names, or in whose table an
    // entry stands.
    static Value leagueOf(const Call& call);
    static Value leagueOf(const Value& entry);
    // Returns an entry for each club, the best first.
    QList<Value> tableOf(const Value& league);

    Host _host;
    Leagues& _leagues;
    // When the next matches end in the leagues that somebody has asked for; 0 for none, and once takeNewResults() has
    // told of them.
    double _nextEnd = 0;
};
