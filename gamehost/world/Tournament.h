#pragma once

#include "runtime/value/Value.h"

// The national teams' tournament behind the special cup. The first one ended its first match day the day before the
// host began; from then on there is one every four weeks.
class Tournament {
public:
    explicit Tournament(double now);

    // The tournament's row for the client.
    const Value& row() const { return _row; }
    // Plays what is due by now. Returns whether the client must hear of it.
    bool moveOn(double now);
    // Returns an undefined value when the match belongs to no tournament any more.
    Value match(const Value& id) const;

private:
    void begin(double firstDay);
    QList<Value> matches(int round) const { return _row[u"schedule"_s].at(round)[u"matches"_s].items(); }
    void draw();
    void tellTeams(double now);

    Value _row = Value::record();
    double _firstDay = 0;
    int _matches = 0;
    // The time when the next thing happens.
    double _next = 0;
};

bool isDecided(const Value& match);
// Returns the country code of the team that has won, empty for none.
QString winnerOf(const Value& match);
