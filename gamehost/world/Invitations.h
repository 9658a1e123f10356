#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Answer;
class News;
struct Call;

// Invites the player's friends to the game. Some of them come two days later. When they reach certain levels in their
// careers, he is rewarded too.
class Invitations {
public:
    Invitations(const Host& host, const News& news);

    // Called at midnight. Lets friends come, and those who have come reach new levels.
    void beginDay();

private:
    void invite(const Call& call, Answer& answer);
    void remove(const Call& call, Answer& answer);

    bool comes(const Value& invitation) const;
    // Lets the friend begin his career, with a club of his own.
    void join(Value invitation) const;
    // Lets the friend reach the next level.
    void promote(Value invitation);
    // Tells the player what a friend's new level has brought him.
    void tell(const QString& name, const Value& locas, const QList<Value>& rewards) const;
    // Counts for the player's statistics what his invitations have brought.
    void count(const QString& column, int amount) const;

    Host _host;
    const News& _news;
};
