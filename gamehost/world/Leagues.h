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

    // Returns the table of the own league as it stands while its matches run.
    QList<Value> liveTable() const;
    // Returns the clubs in the league of that country, layer and division.
    QList<Value> clubs(const Value& league);
    // Returns all clubs of a country, those of its first league first.
    QList<Value> clubsOf(const QString& country);
    int divisionsOf(int layer) const;
    // Returns the club's place in its league. If nobody has looked at the table yet, the strongest is first.
    int placeOfClub(const Value& club) const;
    // Returns the leagues whose best go up into this one.
    QList<Value> below(const Value& league) const;
    // Returns the entries in those places of the table that have this mark: "winner" goes up and "loser" down, while
    // "climber" and "relegate" meet in the play-offs.
    QList<Value> placed(const Value& league, const QString& mark);
    // Returns everybody who has scored in that league this season, the best first.
    QList<Value> scorers(const Value& league);
    // Whether one of the country's leagues has matches: they are drawn when somebody first looks.
    bool hasMatches(const QString& country) const;
    // Whether all matches of the league have been played.
    bool isOver(const Value& league) const;
    // Counts the tables anew. Must follow the end of matches, of whatever kind.
    void recount(const QList<Value>& ended) const;
    // Lets the same clubs meet again, so many seconds later.
    void beginSeason(double later);

private:
    // Tells one league from all others.
    struct LeagueKey {
        QString country;
        int layer;
        int division;
    };
    static LeagueKey keyOf(const Value& row);
    static quint32 idOf(const LeagueKey& key);
    // Makes the league's clubs, if there are none yet. Returns whether there is such a league.
    bool ensureClubs(const LeagueKey& key);
    // Makes the league's clubs and matches, if there are none yet.
    void ensureMatches(const LeagueKey& key);
    // Makes up a club. The higher its league, the stronger it is; all else follows from its number.
    void addClub(const LeagueKey& key, int number);
    // Draws the season's matches: everybody plays everybody twice.
    void draw(const LeagueKey& key, const QList<double>& days) const;
    // Returns the days on which the own league plays this season.
    QList<double> matchDays() const;
    void answerTable(const Call& call, Answer& answer);
    void answerMatches(Call call, Answer& answer);
    // Answers with the league's best ten scorers.
    void answerScorers(const Call& call, Answer& answer);
    // Shares out a club's goals of the table among its footballers, as far as no match has told who scored them.
    void shareGoals(const Value& entry);
    void answerBlog(const Call& call, Answer& answer);
    void writeBlog(const Call& call, Answer& answer);
    void recount(const LeagueKey& key) const;
    // Returns an entry for each club, the best first.
    QList<Value> table(const LeagueKey& key, bool isLive) const;
    Value columnsOf(const LeagueKey& key) const;
    Value season() const;

    Ground _ground;
    Matches& _matches;
    Squads& _squads;
    // The leagues that have their matches for this season.
    QSet<quint32> _drawn;
};
