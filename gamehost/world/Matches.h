#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Answer;
struct Call;

// The column of a match with the id of a club whose manager does not see it: he came too late for the match, or for
// its whole cup. For tables and for the other club the match counts.
constexpr Literal LEFT_BY = u"host_left_by";

// The matches of all clubs. They are played while the host runs, in real time. Clubs are named by their ids.
class Matches {
public:
    explicit Matches(const Host& host);

    // Returns the matches of one club that its manager sees, in the order of their kick-offs.
    QList<Value> of(const Value& club) const;
    // Whether the club's manager sees this match of his club. He does not see those that were drawn before his time, nor
    // the league matches that his club plays until he has joined a league.
    bool isSeen(const Value& match, const Value& club) const;
    // Returns the match that the club plays next, or else its last one.
    Value next(const Value& club) const;
    // Returns the matches that the club has played, the earliest first.
    QList<Value> playedBy(const Value& club) const;
    // Returns the matches that are not over yet, those without a kick-off time too.
    const QList<Value>& unfinished();
    // Removes matches of former seasons that nobody looks at any more.
    void beginSeason();
    // Takes these matches out of the schedule, as if they had never been drawn.
    void withdraw(const QList<Value>& matches);
    // Moves the kick-off of a match to so many minutes ago. A number below 0 lies in the future.
    void kickOff(Value match, double minutesAgo) const;
    // Notes when the match will be over, as things stand.
    void setEnd(Value match) const;

    // Plays the matches on. Returns those that have ended since the last time, without byes.
    QList<Value> moveOn();
    // Adds a match of this season. If its time has passed, it is played already.
    Value add(const Value& columns) const;

private:
    // Whether the club's manager has not joined a league yet.
    bool seeksLeague(const Value& club) const;
    // Fills in the result and the figures of a match that is over.
    void finish(Value match) const;
    // Fills in how many have seen the match, and what they have paid.
    void countVisitors(Value match) const;
    // Returns for how many visitors there is room at the row's club.
    int roomAt(const Value& club) const;
    void answerSeason(const Call& call, Answer& answer) const;
    void answerPast(const Call& call, Answer& answer) const;

    Host _host;
    // What unfinished() has found so far, and in how many rows of the table. It only looks through those that have come
    // since then, for the table is long.
    QList<Value> _unfinished;
    qsizetype _lookedThrough = 0;
};

// Returns 1 for the home side, 2 for the guests, 0 when the club plays elsewhere.
int sideOf(const Value& match, const Value& club);
// Returns by how many goals that side has won the match; below 0 if it has lost.
int leadOf(const Value& match, int side);
// Returns how long the match has been played, in seconds of the match.
double secondsPlayed(const Value& match, double now);
