#pragma once

#include "runtime/value/Value.h"

// The national teams' tournament behind the special cup. The first one ended its first match day the day before the
// host began; from then on there is one every four weeks.
class Tournament {
public:
    explicit Tournament(double now);

    // Returns the row in which the client reads the tournament.
    const Value& row() const { return _row; }
    // Plays what is due by now. Returns whether the client must hear of it.
    bool moveOn(double now);
    // Returns the match with that id; undefined if it belongs to an earlier tournament.
    Value match(const Value& id) const;

private:
    void begin(double firstDay);
    QList<Value> matches(int round) const { return _row[u"schedule"_s].at(round)[u"matches"_s].items(); }
    void draw();
    void tellTeams(double now);

    Value _row = Value::record();
    double _firstDay = 0;
    // The number of matches up to now, which gives the next one its id.
    int _matches = 0;
    // When the next match begins or ends, or the next tournament is announced.
    double _next = 0;
};

bool isDecided(const Value& match);
// Returns the country code of the team that has won; empty after a draw.
QString winnerOf(const Value& match);
