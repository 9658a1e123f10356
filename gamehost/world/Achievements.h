#pragma once

#include "gamehost/world/Rewards.h"

class News;
class Squads;

// Counts what the manager has achieved: each day, match and transfer may bring another achievement nearer. Its rewards
// come at once.
class Achievements {
public:
    Achievements(const Ground& ground, const News& news);

    void moveOn();
    // Counts another day on which the manager has come.
    void countVisit() { count(u"login_days"_s); }
    // Counts a match of the club, also for its manager's career.
    void countMatch(const Value& match, int side);

private:
    // Returns how many youth players the club has ever taken.
    qsizetype recruits() const;
    void count(const QString& name);
    // Notes how far the manager has come with an achievement. He never falls back.
    void reach(const QString& name, int count);
    void pass(Value achievement);
    void tellOfCards(const Value& rewards) const;
    // Returns how many achievements he has, of these categories or all.
    int passed(const QStringList& categories = {}) const;
    void sumUp() const;

    Ground _ground;
    const News& _news;
    Rewards _rewards;
    // The numbers of transfers and of youth players that were counted.
    qsizetype _transfers;
    qsizetype _recruits;
};
