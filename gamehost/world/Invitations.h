#pragma once

#include "gamehost/world/Rewards.h"

class News;
struct Call;

// Invites the player's friends to the game. They come two days later, and what they reach in their careers brings him
// something as well.
class Invitations {
public:
    Invitations(const Ground& ground, const News& news);

    void beginDay();

private:
    void invite(const Call& call, Answer& answer);
    void remove(const Call& call, Answer& answer);

    // Lets the friend begin his career, with a club of his own.
    void join(Value invitation) const;
    // Lets the friend reach the next level.
    void promote(Value invitation);
    void tell(const QString& name, const Value& locas, const QList<Value>& rewards) const;
    // Counts what friends have brought, for the player's statistics.
    void count(const QString& column, int amount) const;

    Ground _ground;
    const News& _news;
};
