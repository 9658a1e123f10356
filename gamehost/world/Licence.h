#pragma once

#include "gamehost/world/Purse.h"

class News;
class Squads;

// Gives a club that owes money thirty days to pay its debts. After that the league sells its dearest footballers, one a
// day.
class Licence {
public:
    Licence(const Ground& ground, Squads& squads, const News& news)
        : _ground(ground),
          _squads(squads),
          _news(news),
          _purse(ground)
    {}

    // Must be called after the day's bills have been paid.
    void beginDay();

private:
    void warn(int daysLeft) const;
    // Sells the dearest footballer without whom the club can still play.
    void sellDearest();

    Ground _ground;
    Squads& _squads;
    const News& _news;
    Purse _purse;
    // How many days in a row the club has been in debt.
    int _daysInDebt = 0;
};
