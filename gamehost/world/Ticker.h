#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/MatchCourse.h"

class Answer;
class Leagues;
class LineUps;
class Masters;
class Matches;
class Squads;
struct Call;

// Matches told live and afterwards: events, booked matches, reports.
//
//     setElement "booked_match", 0, "book" or "unbook", { match_id }
//
// puts one on the club's list or takes it off; "delete" does so by the booking's own id.
class Ticker {
public:
    Ticker(const Ground& ground, Squads& squads, LineUps& lineUps, const Leagues& leagues, Masters& masters);

    // Both clubs, their line-ups and players, and what has happened.
    Value report(const Value& match);

private:
    void answerEvents(const Call& call, Answer& answer);
    void answerBooked(Answer& answer) const;
    void book(const Call& call, Answer& answer);
    void unbook(const Value& booking);
    void answerTickerMatch(const Call& call, Answer& answer);
    void answerReport(const Call& call, Answer& answer);
    void answerLiveTable(const Call& call, Answer& answer);

    // The line-up that one may see: before kick-off only one's own.
    Value lineUp(const Value& match, int side);
    Value event(const Value& match, const Moment& moment, int number, const QString& lcode);
    static Value figures(const Value& match);
    Value keyEvent(const Value& match, const Moment& moment, int number);
    Value actor(const Value& match, const Moment& moment);

    Ground _ground;
    Squads& _squads;
    LineUps& _lineUps;
    const Leagues& _leagues;
    Masters& _masters;
};
