#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/TopTeams.h"

#include <QSet>

class Answer;
class Leagues;
class LineUps;
class Masters;
class Matches;
class Squads;
struct Call;

// Matches told live and afterwards: events, booked matches, reports.
//
//     setElement "booked_match", 0, "create", { match_id }
//
// puts one on the club's list, and "delete" takes it off by the booking's own id.
class Ticker {
public:
    Ticker(const Ground& ground, Squads& squads, LineUps& lineUps, const Leagues& leagues, Masters& masters);

    // Returns both clubs, their line-ups and footballers, and what has happened.
    Value report(const Value& match);
    // Tells the client what is new in the match that its ticker shows: the line-ups, once they are open, and the table.
    void moveOn();

private:
    void answerEvents(const Call& call, Answer& answer);
    void answerBooked(Answer& answer) const;
    void book(const Call& call, Answer& answer);
    void unbook(const Call& call, Answer& answer);
    void answerTickerMatch(const Call& call, Answer& answer);
    Value tickerMatch(const Value& match);
    Value tickerSide(const Value& match, int side);
    Value liveTable(const QString& type) const;
    QString lineUpsOf(const Value& match) const;
    QString goalsOf(const QString& type) const;
    void answerReport(const Call& call, Answer& answer);
    void answerLiveTable(const Call& call, Answer& answer);

    // Returns the line-up that the player may see: before the kick-off only his own.
    Value lineUp(const Value& match, int side);
    // Returns the surnames that two footballers of the match share. The commentary adds their first names.
    QSet<QString> namesakes(const Value& match);
    Value event(const Value& match, const Moment& moment, int number, const QString& lcode,
                const QSet<QString>& namesakes);
    static Value figures(const Value& match);
    Value keyEvent(const Value& match, const Moment& moment, int number);
    Value playerAt(const Value& match, int side, int place);
    Value actor(const Value& match, const Moment& moment);

    Ground _ground;
    Squads& _squads;
    LineUps& _lineUps;
    const Leagues& _leagues;
    Masters& _masters;
    TopTeams _topTeams;
    // The match that the client's ticker shows, and what it was told of it last.
    Value _shown;
    QString _toldLineUps;
    QString _toldGoals;
};
