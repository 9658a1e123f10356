#pragma once

#include "gamehost/world/Purse.h"

class News;
class Squads;

// Whoever owes money has thirty days to change that. After them the league sells his dearest players, one a day.
class Licence {
public:
    Licence(const Ground& ground, Squads& squads, const News& news)
        : _ground(ground),
          _squads(squads),
          _news(news),
          _purse(ground)
    {}

    // After the bills have been paid.
    void beginDay();

private:
    void warn(int daysLeft) const;
    void sellDearest();

    Ground _ground;
    Squads& _squads;
    const News& _news;
    Purse _purse;
    // In a row.
    int _daysInDebt = 0;
};
