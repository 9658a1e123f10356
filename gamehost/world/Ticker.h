#pragma once

#include "gamehost/world/Host.h"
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

// Tells of matches: live in the ticker, and afterwards in a report. The ticker has a list of matches, the bookings. The
// player puts a match there by
//
//     setElement "booked_match", 0, "create", { match_id }
//
// and takes it off by "delete", with the id of the booking.
class Ticker {
public:
    Ticker(const Host& host, Squads& squads, LineUps& lineUps, const Leagues& leagues, const Masters& masters);

    // Returns both clubs, their line-ups and footballers, and what has happened.
    Value report(const Value& match);
    // Tells the client what is new about the match that its ticker shows: the line-ups, and the table of its league.
    void moveOn();

private:
    void answerEvents(const Call& call, Answer& answer);
    void answerBooked(Answer& answer) const;
    void book(const Call& call, Answer& answer);
    void unbook(const Call& call, Answer& answer);
    void answerTickerMatch(const Call& call, Answer& answer);
    // Returns the match with both clubs, their footballers and the line-ups that the player may see.
    Value tickerMatch(const Value& match);
    // Returns the part of tickerMatch() that is about one side: 1 is the home team, 2 the other one.
    Value tickerSide(const Value& match, int side);
    // Returns the table in which the shown match counts.
    Value liveTable(const QString& matchType) const;
    // Returns a text that changes with the line-ups that the player may see.
    QString lineUpState(const Value& match) const;
    // Returns a text that changes with each goal in a match of that type, and when one begins or ends.
    QString goalState(const QString& matchType) const;
    void answerReport(const Call& call, Answer& answer);
    void answerLiveTable(const Call& call, Answer& answer);

    // Returns the line-up that the player may see: before the kick-off only his own.
    Value visibleLineUp(const Value& match, int side);
    // Adds cards, grades, kilometres, passes … to the line-up of a side. All but the cards are made up when somebody first
    // looks at it.
    static void ensureFigures(Value lineUp, const Value& match, int side);
    // Returns the surnames that two footballers of the match share. The commentary adds their first names.
    QSet<QString> namesakes(const Value& match);
    // Returns what the ticker tells of a moment, which is the match's event of that number.
    Value eventRow(const Value& match, const Moment& moment, int number, const QString& lcode,
                   const QSet<QString>& namesakes);
    // Returns the lines of a story, with the names of those who take part in the moment.
    Value snippets(const Value& match, const Moment& moment, int number, const Value& story,
                   const QSet<QString>& namesakes);
    Value keyEventRow(const Value& match, const Moment& moment, int number);
    Value playerAt(const Value& match, int side, int place);
    Value actorOf(const Value& match, const Moment& moment);

    Host _host;
    Squads& _squads;
    LineUps& _lineUps;
    const Leagues& _leagues;
    const Masters& _masters;
    TopTeams _topTeams;
    // The match that the client's ticker shows, and what it was told of it last.
    Value _shownMatch;
    QString _toldLineUpState;
    QString _toldGoalState;
};
