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
    // Returns by how many days the injuries of the own footballers are healed in this night: mostly one.
    int healedOvernight() const;
    int ageOf(const Value& player) const;

    Host _host;
    const News& _news;
};
