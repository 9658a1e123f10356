#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

#include <QHash>

class News;

// Watches the player's club, and writes news of what happens to it: a match is over, builders are done, a footballer is
// sold, the career goes on. Takes back news that have settled themselves.
class Reporter {
public:
    Reporter(const Ground& ground, const News& news);

    void moveOn();
    // Tells of a match in which the own club played on the side 1 or 2.
    void tellOfMatch(const Value& match, int side) const;
    // Tells now and then that one of these own goals was the finest of its match day.
    void praiseGoal(const Value& match, const QList<Value>& scorers) const;
    // Tells who has scored most in a league whose season is over, if he plays for the own club.
    void praiseScorer(const QList<Value>& scorers) const;

private:
    void watchCareer();
    bool mayLeadAnother() const;
    void watchBuilders();
    void tellOfWorks(const QString& name, const Value& buildings) const;
    void watchFactory();
    void watchTransfers();
    void watchFriends();

    Ground _ground;
    const News& _news;
    int _level;
    qsizetype _transfers;
    // By plot: when the works will be done, and whether they only repair.
    QHash<QString, std::pair<double, bool>> _works;
};
