#pragma once

#include "gamehost/world/Rewards.h"

class News;
class Squads;

// What the manager has achieved so far: each day, match and transfer may bring another one nearer. Whoever earns one gets its rewards
// at once.
class Achievements {
public:
    Achievements(const Ground& ground, const News& news);

    void moveOn();
    // He has come on another day.
    void countVisit() { count(u"login_days"_s); }
    // After a match of his club: also for his career.
    void countMatch(const Value& match, int side);

private:
    void count(const QString& name);
    // So far. Who has come further once stays there.
    void reach(const QString& name, int count);
    void pass(Value achievement);
    // How many he has, of these categories or all.
    int passed(const QStringList& categories = {}) const;
    void sumUp() const;

    Ground _ground;
    const News& _news;
    Rewards _rewards;
    // Of which it knows.
    qsizetype _transfers;
};
