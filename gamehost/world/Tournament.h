#pragma once

#include "runtime/value/Value.h"

// The national teams' tournament: in a special cup the player picks the winner of one of its matches. There is a new
// tournament every four weeks. When the host starts, the first one has been running for two days.
class Tournament {
public:
    explicit Tournament(double now);

    // Returns the row in which the client reads the tournament.
    const Value& row() const { return _row; }
    // Plays the matches that are over by now. Returns whether the row has changed.
    bool moveOn(double now);
    // Returns the match with that id; undefined if it belongs to an earlier tournament.
    Value match(const Value& id) const;

private:
    // Replaces the schedule by that of a tournament which begins then.
    void begin(double firstDay);
    QList<Value> matches(int round) const { return _row[u"schedule"_s].at(round)[u"matches"_s].items(); }
    // Names the teams of the next round as soon as all matches before it are decided.
    void drawNextRound();
    // Returns the teams of the round of 16: neighbours meet.
    QStringList teamsAfterGroups() const;
    // Lists the teams that the player can pick, each with its next match. He can pick one until that begins.
    void updateTeams(double now);

    Value _row = Value::record();
    double _firstDay = 0;
    // The number of matches in all tournaments up to now. It gives the next one its id.
    int _matchCount = 0;
    // When the next match begins or ends, or the next tournament is announced.
    double _nextChange = 0;
};

// Whether the match has its result.
bool isDecided(const Value& match);
// Returns the country code of the team that has won; empty after a draw.
QString winnerOf(const Value& match);
