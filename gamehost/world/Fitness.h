#pragma once

#include "gamehost/world/Ground.h"

class News;
class Value;

// Lets time pass for footballers: injuries heal, legs recover, and everybody grows older.
class Fitness {
public:
    Fitness(const Ground& ground, const News& news) : _ground(ground), _news(news) {}

    // Called at midnight.
    void beginDay();

private:
    int ageOf(const Value& player) const;

    Ground _ground;
    const News& _news;
};
