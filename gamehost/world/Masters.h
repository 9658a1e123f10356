#pragma once

#include "gamehost/world/KnockOut.h"

class Answer;
class Leagues;
struct Call;

// The international masters. Clubs of all countries play in classes: first in groups, and the best of these in a tree.
// The clubs are chosen when a season begins.
//
// A class is a row of "im_event", whose "host_days" are the kick-offs of all rounds. Each club that takes part has a
// row of "im_subscription", which names its class and group, and one of "im_league", its entry in the group's table.
// Clubs are named by ids.
class Masters {
public:
    Masters(const Host& host, Leagues& leagues, Matches& matches);

    // Returns the table of the match's group as it stands while its matches run. A knock-out match has none.
    QList<Value> liveTable(const Value& match) const;
    // Called after the end of these matches, which may be of any kind. Draws the matches that follow from them.
    void goOnAfter(const QList<Value>& ended);
    // Lets a new club join the masters with the next season. The present one is drawn without it.
    void beginClub()
    {
        _isNew = true;
        beginDay();
    }
    // Notes who will play next season: the best of each league for gold, those behind them for silver. Must come before
    // the clubs change their leagues.
    void qualify();
    // Begins the masters anew, so many seconds after the last ones.
    void beginSeason(double later);
    // Called at midnight, and when the host starts. Chooses the clubs of a new season.
    void beginDay();

private:
    // Answers with what the player wants to see: his own class, another one, or a part of one.
    void answer(const Call& call, Answer& answer);
    // Chooses the clubs that play this season, if nobody has done so yet, and draws their groups.
    void ensureClubs();
    // Returns all clubs of all countries. Those with the lowest number by `classOf` come first, and among them the
    // strongest.
    QList<Value> ranked(const std::function<int(const Value& club)>& classOf);
    // Takes the player's club out of the list, and gives its place to a club that is not there yet. Called when the
    // player's club is new, or its career level is too low.
    void replaceOwnClub(QList<Value>& clubs) const;
    // Puts the clubs into the groups of the class.
    void fillGroups(const Value& event, const QList<Value>& clubs);
    // Draws a group's matches: everybody plays everybody twice.
    void drawGroupMatches(const Value& event, int number);
    // Notes how far the class has come. Draws its tree when all groups have ended, and then round after round.
    void moveOn(Value event);
    // Draws the tree's first round, in which the best clubs of all groups meet.
    void drawTree(const Value& event, int round);

    QList<Value> group(const Value& eventId, int number) const;
    QList<Value> matches(const Value& eventId, int group) const;
    // Returns a group's table. A live table counts running matches too.
    QList<Value> table(const Value& eventId, int group, bool isLive = false) const;
    Value subscription(const Value& club) const;

    // Returns how far the club has come, as the client numbers it.
    int stateOf(const Value& club) const;
    // Writes into the player's club whether it still plays.
    void updateStatus() const;

    // Add parts of what the player sees to an answer, under the names of the client's model. addTree() adds one page of
    // a round: the page on which `club` plays, or else that with the number `division`. Round 0 is the present one.
    void addOwnClass(Value value) const;
    void addOwnState(Value value) const;
    void addParticipants(Value value, const Value& event) const;
    void addGroup(Value value, const Value& event, int number) const;
    void addTree(Value value, const Value& event, int round, int division, const Value& club) const;

    Host _host;
    Leagues& _leagues;
    Matches& _matches;
    KnockOut _tree;
    // Whether the player's club was founded this season.
    bool _isNew = false;
    // The clubs that play in the next season, in the order of their classes.
    QList<Value> _qualified;
};
