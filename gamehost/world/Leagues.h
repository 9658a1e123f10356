#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

#include <QSet>

class Answer;
class Dice;
class Matches;
class Squads;
struct Call;

// Keeps the tables and matches of all leagues. Those of the player's own league stand in the row files. The others are
// made, with their clubs, when somebody first looks at them.
//
// A league is a `Value` with a country, a layer and a division. An entry is a club's row in its table.
class Leagues {
public:
    Leagues(const Host& host, Matches& matches, Squads& squads);

    // Returns the table of the match's league as it stands while its matches run.
    QList<Value> liveTable(const Value& match) const;
    // Returns the ids of the league's clubs.
    QList<Value> clubs(const Value& league);
    // Returns the ids of all clubs of a country, those of its first league first.
    QList<Value> clubsOf(const QString& country);
    int divisionsOf(int layer) const;
    // Returns the place that the club of that id has in its league. If nobody has looked at the table yet, it follows
    // from the clubs' strengths.
    int placeOfClub(const Value& club) const;
    // Returns the club's entry in the table of its league; undefined if it is in none.
    Value entryOf(const Value& club);
    // Returns the leagues whose best go up into this one.
    QList<Value> leaguesBelow(const Value& league) const;
    // Returns the entries in those places of the table that have this mark: "winner" goes up, "loser" goes down.
    // "climber" and "relegate" meet in the play-offs, the one to go up, the other to stay.
    QList<Value> entriesMarked(const Value& league, const QString& mark);
    // Returns everybody who has scored in that league this season, the best first.
    QList<Value> scorers(const Value& league);
    // Whether somebody has looked at one of the country's leagues, so that it has matches.
    bool hasMatches(const QString& country) const;
    // Whether all matches of the league have been played.
    bool isOver(const Value& league) const;
    // Counts the tables anew after the end of these matches, which may be of any kind.
    void recount(const QList<Value>& ended) const;
    // Begins a season, whose match days come so many seconds after those of the last one.
    void beginSeason(double later);

private:
    struct LeagueKey {
        QString country;
        int layer;
        int division;
    };
    // Returns the league of a match, an entry or a call's parameters.
    static LeagueKey keyOf(const Value& row);
    // Returns a number that no other league has.
    static quint32 idOf(const LeagueKey& key);
    // Makes the league's clubs, if there are none yet. Returns whether there is such a league.
    bool ensureClubs(const LeagueKey& key);
    // Makes the league's clubs and matches, if there are none yet.
    void ensureMatches(const LeagueKey& key);
    // Makes up a club. The higher its league, the stronger it is; all else follows from its number.
    void addClub(const LeagueKey& key, int number);
    // Makes up a manager from that country, a row of "towns". Returns his account.
    Value addManager(const Value& land, int number, Dice& dice) const;
    // Draws the season's matches: everybody plays everybody twice.
    void draw(const LeagueKey& key, const QList<double>& days) const;
    // Returns the kick-offs of this season in the player's league. All leagues play on these days.
    QList<double> matchDays() const;
    // Puts a new manager into his league. Until then "host_seeks_league" keeps all rows of leagues from him.
    void join(const Call& call, Answer& answer);
    // Moves the player's club to the lowest league of another country, in which it plays from now on.
    void moveTo(const QString& country);
    // Returns how strong a starter of the league's other clubs is on average.
    double strengthOfRivals(const LeagueKey& key) const;
    void answerTable(const Call& call, Answer& answer);
    void answerMatches(Call call, Answer& answer);
    // Answers with the league's best ten scorers.
    void answerScorers(const Call& call, Answer& answer);
    // Finds scorers among a club's footballers for the goals that it has in the table. Some may be known already, from
    // matches with line-ups.
    void shareGoals(const Value& entry);
    // Answers with the press releases of the league's managers, the newest first.
    void answerBlog(const Call& call, Answer& answer);
    // Adds, changes or deletes a press release of the player.
    void writeBlog(const Call& call, Answer& answer);
    void recount(const LeagueKey& key) const;
    // Returns an entry for each club, the best first.
    QList<Value> table(const LeagueKey& key, bool isLive) const;
    // Returns the columns by which the league's entries are found.
    Value columnsOf(const LeagueKey& key) const;
    // Returns the league's matches of this season.
    QList<Value> matchesOf(const LeagueKey& key) const;
    Value season() const;

    Host _host;
    Matches& _matches;
    Squads& _squads;
    // The leagues that have their matches for this season, by idOf().
    QSet<quint32> _drawn;
};
