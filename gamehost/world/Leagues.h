#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

#include <QSet>

class Answer;
class Matches;
class Squads;
struct Call;

// Keeps the tables and match days of all leagues. Those of the player's own stand in the row files; the others, with
// their clubs, come into being when somebody looks at them.
class Leagues {
public:
    Leagues(const Ground& ground, Matches& matches, Squads& squads);

    // The own league as it stands while its matches run.
    QList<Value> liveTable() const;
    // Returns the clubs in the league of that country, layer and division.
    QList<Value> clubs(const Value& league);
    // Returns all clubs of a country, those of its first league first.
    QList<Value> clubsOf(const QString& country);
    int divisionsOf(int layer) const;
    // Returns the club's place in its league. If nobody has looked at the table yet, the strongest is first.
    int placeOfClub(const Value& club) const;
    // The leagues whose best go up into this one.
    QList<Value> below(const Value& league) const;
    // The entries in those places of the table that have this mark: "winner", "climber", "relegate" or "loser".
    QList<Value> placed(const Value& league, const QString& mark);
    // Returns everybody who has scored in that league this season, the best first.
    QList<Value> scorers(const Value& league);
    // Whether one of its leagues has matches.
    bool isSeen(const QString& country) const;
    // Whether all its matches have been played.
    bool isOver(const Value& league) const;
    // Must follow the end of matches, of whatever kind.
    void recount(const QList<Value>& ended) const;
    // Lets the same clubs meet again, so many seconds later.
    void beginSeason(double later);

private:
    struct Place {
        QString country;
        int layer;
        int division;
    };
    static Place leagueOf(const Value& row);
    static quint32 idOf(const Place& place);
    // Makes the league's clubs, if there are none yet. Returns whether there is such a league.
    bool ensureClubs(const Place& place);
    // Makes the league's clubs and matches, if there are none yet.
    void ensureMatches(const Place& place);
    void addClub(const Place& place, int number);
    // Draws the season's matches: everybody plays everybody twice.
    void draw(const Place& place, const QList<double>& days) const;
    // The days on which the own league plays this season.
    QList<double> matchDays() const;
    void answerTable(const Call& call, Answer& answer);
    void answerMatches(Call call, Answer& answer);
    // Names the best ten.
    void answerScorers(const Call& call, Answer& answer);
    // Says who has scored those goals of the table that nobody has seen.
    void shareGoals(const Value& entry);
    void answerBlog(const Call& call, Answer& answer);
    void writeBlog(const Call& call, Answer& answer);
    void recount(const Place& place) const;
    // Returns an entry for each club, the best first.
    QList<Value> table(const Place& place, bool isLive) const;
    Value columnsOf(const Place& place) const;
    Value season() const;

    Ground _ground;
    Matches& _matches;
    Squads& _squads;
    // The leagues that have their matches for this season.
    QSet<quint32> _drawn;
};
