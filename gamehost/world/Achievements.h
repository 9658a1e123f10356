#pragma once

#include "gamehost/world/Rewards.h"

class Answer;
class News;

// Counts what the manager has achieved. Each day, match and transfer may bring him nearer to another achievement, whose
// rewards come at once.
class Achievements {
public:
    Achievements(const Host& host, const News& news);

    // Counts what has changed since the last call: buildings, staff, friends, recruits and transfers.
    void moveOn();
    // Counts another day on which the manager has come.
    void countVisit() { count(u"login_days"_s); }
    // Counts a match that the club has played at home (side 1) or away (side 2), and pays the career points for it.
    void countMatch(const Value& match, int side);

private:
    // Answers with the achievements that he has reached, the latest first, and with the sums.
    void answerRecent(Answer& answer) const;
    // Returns how many youth players the club has ever taken.
    qsizetype recruits() const;
    // Brings the manager one step nearer to an achievement.
    void count(const QString& name);
    // Notes how far he has come with an achievement. He never falls back.
    void reach(const QString& name, int count);
    void complete(Value achievement);
    void tellOf(const Value& achievement) const;
    void tellOfCards(const Value& rewards) const;
    // Counts the achievements that are reached by reaching others.
    void reachCombined();
    // Returns how many achievements he has, of these categories or of all. Parts of others don't count.
    int completed(const QStringList& categories = {}) const;
    void updateSummary() const;

    Host _host;
    const News& _news;
    Rewards _rewards;
    // How many transfers and how many youth players have been counted so far.
    qsizetype _countedTransfers;
    qsizetype _countedRecruits;
};
