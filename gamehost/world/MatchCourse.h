#pragma once

#include "runtime/value/Value.h"

#include <array>

// The course of a match. It follows from the match's row: whoever asks again gets the same one, also before the
// kick-off.
//
// A card is one that a manager plays from his deck. What the referee shows is called a booking.

struct Goals {
    int home = 0;
    int away = 0;
    bool operator==(const Goals&) const = default;
};

constexpr int ShootOutRounds = 5;

struct Moment {
    // The name that match events have: "goal", "ycard", "halftime" …
    QString type;
    // The minute of the match: 90.2 is the second minute of injury time.
    double playtime = 0;
    // The seconds since the kick-off, with the break. Most moments lie so far apart that each can be told in between.
    int seconds = 0;
    // The side whose moment it is: 1 home, 2 away, 0 neither.
    int side = 0;
    // The footballer's place in his line-up.
    int place = 0;
    // The kind of commentary that tells the moment, if it is another one than that of its type.
    QString story = {};
    // The number of moments before this one that are told by the same commentary.
    int turn = 0;
    // The score from this moment on.
    Goals score = {};
    // The shots and corners that the commentary has told of by then, first those of the home side.
    std::array<int, 2> shots = {}, corners = {};
};

// A column that only a new manager's first match has. Each number in it makes another course, so that KickOffs can find
// one in which he wins.
constexpr Literal LUCK = u"host_luck";
// A column that a match of the player's club has as soon as KickOffs has weighed its sides. They play by that, and no
// longer by the strengths of the clubs.
constexpr Literal WEIGHED = u"host_attack_1";

// Returns the side against which that side plays.
constexpr int rivalOf(int side) { return 3 - side; }

// Returns the name of the match's column that says by how many percent a card helps that side in a part of its play:
// "attack" and "defence" are stronger after the break, it then wins more "freekicks", and less "freshness" is lost all
// through the match.
QString cardColumn(const QString& part, int side);

// Returns the place in the line-up of the footballer whom that side brings on. The bench has the places 12 to 16.
int substituteOf(int side);
// Returns the name of the match's column that says that nobody sits in that place.
QString shortBenchColumn(int side);

// Returns the name of the match's column with the place of the footballer who takes that side's "penalty", "freekick" or
// "corner".
QString takerColumn(const QString& role, int side);

// Returns the match's seed. Everything about a match that is left to chance adds another number to it, and has dice of
// its own. 0 to 7 are taken.
quint32 seedOf(const Value& match);
// Returns the result, also of a match that is still to come.
Goals resultOf(const Value& match);
// Returns how the match is decided: "regular", "overtime" or "penalty".
QString endingOf(const Value& match);
// Returns how long the match takes from kick-off to the end in seconds, breaks and injury time included.
int lengthOf(const Value& match);
QList<Moment> momentsOf(const Value& match);
// Returns the score so many seconds after the kick-off.
Goals goalsAt(const Value& match, double seconds);
// Returns the match's statistics, such as "stat_corner_1".
Value figuresOf(const Value& match);
