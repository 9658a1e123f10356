#pragma once

#include "gamehost/world/Purse.h"

class News;
class Squads;

// Gives a club that owes money thirty days to pay its debts. After that the league sells its dearest footballers, one a
// day.
class Licence {
public:
    Licence(const Host& host, Squads& squads, const News& news)
        : _host(host),
          _squads(squads),
          _news(news),
          _purse(host)
    {}

    // Must be called after the day's bills have been paid.
    void beginDay();

private:
    void warn(int daysLeft) const;
    // Sells the dearest footballer without whom the club can still play.
    void sellDearest();

    Host _host;
    Squads& _squads;
    const News& _news;
    Purse _purse;
    // How many days in a row the club has been in debt.
    int _daysInDebt = 0;
};
