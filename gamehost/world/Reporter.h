#pragma once

#include "gamehost/world/Construction.h"
#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class News;

// Watches the player's club, and writes news of what happens to it: a match is over, builders are done, a footballer is
// sold, the career goes on. Takes back a friend's question that the player has answered elsewhere.
class Reporter {
public:
    Reporter(const Host& host, const News& news);

    // Tells of all that has happened since the last call.
    void moveOn();
    void tellOfBuilders(const QList<Construction::Works>& done) const;
    // Tells of a match in which the own club played at home (side 1) or away (side 2).
    void tellOfMatch(const Value& match, int side) const;
    // Tells now and then that the goal of one of these footballers was the finest of its match day.
    void praiseGoal(const Value& match, const QList<Value>& scorers) const;
    // Tells who has scored most in a league whose season is over, if he plays for the own club. The best scorer comes
    // first.
    void praiseScorer(const QList<Value>& scorers) const;

private:
    void watchCareer();
    bool mayLeadAnotherClub() const;
    void tellOfWorks(const QString& name, const Value& locas) const;
    void watchFactory();
    void watchTransfers();
    void watchFriends();

    Host _host;
    const News& _news;
    // The career level and the number of transfers of which the news have told.
    int _toldLevel;
    qsizetype _toldTransfers;
};
