#pragma once

#include "gamehost/world/Host.h"

class News;
class Value;

// Lets time pass for footballers: injuries heal, legs recover, and everybody grows older.
class Fitness {
public:
    Fitness(const Host& host, const News& news) : _host(host), _news(news) {}

    // Called at midnight.
    void beginDay();

private:
    int ageOf(const Value& player) const;

    Host _host;
    const News& _news;
};
