#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"

struct Call;

// What the player's club does with its stadium besides building: upgrades for a time, themes, its name, its prices.
class Stadium {
public:
    explicit Stadium(const Ground& ground);

    // Ends upgrades that have run out.
    void moveOn();

private:
    void buyUpgrade(const Call& call, Answer& answer);
    void extendUpgrade(const Call& call, Answer& answer);
    void showUpgrade(const Call& call, Answer& answer);
    void chooseTheme(const Call& call, Answer& answer);
    // Refuses names that nobody may give.
    bool checkName(const Value& name, Answer& answer) const;
    void rename(const Call& call, Answer& answer);

    // Makes the upgrade last as long again as when it was bought.
    void prolong(Value owned, const Value& upgrade) const;
    void countDays(Value owned) const;

    Ground _ground;
    Purse _purse;
};
