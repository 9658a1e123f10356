#pragma once

#include "gamehost/world/KnockOut.h"

class Answer;
class Leagues;
struct Call;

// Classes of clubs of all countries, which play in groups and then in a tree. They come together when somebody first
// looks. What answers carry is named as in the client's model.
class Masters {
public:
    Masters(const Ground& ground, Leagues& leagues, Matches& matches);

    // Returns the table of the own club's group as it stands while its matches run.
    QList<Value> liveTable();
    // Must follow the end of matches, of whatever kind.
    void finish(const QList<Value>& ended);
    // Lets a new club join the masters with the next season.
    void beginClub() { _isNew = true; }
    // Notes who will play next season: the best of each league for gold, those behind them for silver. Must be called
    // while the tables still count.
    void qualify();
    void beginSeason(double later);
    // Called at midnight: who plays is known when the day comes.
    void beginDay();

private:
    void answer(const Call& call, Answer& answer);
    // Chooses the clubs that play this season, if nobody has done so yet, and draws their groups.
    void ensureClubs();
    // Returns all clubs, the best class first, and in each the strongest.
    QList<Value> ranked(const std::function<int(const Value& club)>& classOf);
    void invite(const Value& event, const QList<Value>& clubs);
    // Draws the tree when all groups have ended, and then round after round.
    void moveOn(Value event);

    QList<Value> group(const Value& event, int number) const;
    QList<Value> matches(const Value& event, int group) const;
    QList<Value> table(const Value& event, int group, bool isLive = false) const;
    // Returns the club's own part in the masters.
    Value subscription(const Value& club) const;

    // Returns how far the club has come, as the client numbers it.
    int stateOf(const Value& club) const;
    // Writes into the own club's row whether it still plays.
    void tellStatus() const;

    // These write a part of the client's model into an answer's value.
    void tellClub(Value value) const;
    void tellGroup(Value value, const Value& event, int number) const;
    void tellTree(Value value, const Value& event, int round, int division, const Value& club) const;

    Ground _ground;
    Leagues& _leagues;
    Matches& _matches;
    KnockOut _tree;
    // Whether the own club was founded this season.
    bool _isNew = false;
    // The clubs that play in the next season, in the order of their classes.
    QList<Value> _qualified;
};
