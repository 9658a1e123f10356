#pragma once

#include "gamehost/world/Ground.h"

class News;
class Value;

// What time does to players: injuries heal, penalties end, legs recover, and everybody grows older.
class Fitness {
public:
    Fitness(const Ground& ground, const News& news) : _ground(ground), _news(news) {}

    // At midnight.
    void beginDay();

private:
    int ageOf(const Value& player) const;

    Ground _ground;
    const News& _news;
};
