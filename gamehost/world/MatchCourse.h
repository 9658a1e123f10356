#pragma once

#include "runtime/value/Value.h"

// The course of a match: the same whenever it is asked for, and in keeping with its result.

struct Goals {
    int home = 0;
    int away = 0;
    bool operator==(const Goals&) const = default;
};

constexpr int ShootOutRounds = 5;

struct Moment {
    // The name that match events have: "goal", "ycard", "halftime" …
    QString type;
    // In minutes: 90.2 is the second minute of injury time.
    double playtime = 0;
    // Seconds since the kick-off, with the break. Most moments have been told before the next one begins.
    int seconds = 0;
    // 1 home, 2 away, 0 neither.
    int side = 0;
    // The player's place in his line-up.
    int place = 0;
    // The commentary that tells it, where its type has another one.
    QString story = {};
    // How many that are told by the same commentary came before.
    int turn = 0;
    // The score from this moment on.
    Goals score = {};
};

// A column of the match against which a manager tries his first line-up. Each number in it is another course of the
// match.
constexpr Literal LUCK = u"host_luck";

// Returns the match's column for how much a card lets that side do its part better after the break, in percent:
// "attack" or "defence".
QString cardColumn(const QString& part, int side);

quint32 seedOf(const Value& match);
// The result, also of a match that is still to come.
Goals resultOf(const Value& match);
// Returns "regular", "overtime" or "penalty".
QString endingOf(const Value& match);
// From kick-off to the end in seconds, breaks and injury time included.
int lengthOf(const Value& match);
QList<Moment> momentsOf(const Value& match);
Goals goalsAt(const Value& match, double seconds);
// The figures that are counted during a match, such as "stat_corner_1".
Value figuresOf(const Value& match);
