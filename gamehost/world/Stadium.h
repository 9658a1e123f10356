#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"

struct Call;

// What the player's club does with its stadium besides building: upgrades for a time, themes, and its name.
class Stadium {
public:
    explicit Stadium(const Host& host);

    // Counts the days that upgrades still last, and ends those that have run out.
    void moveOn();

private:
    void buyUpgrade(const Call& call, Answer& answer);
    void extendUpgrade(const Call& call, Answer& answer);
    void setUpgradeVisible(const Call& call, Answer& answer);
    void buyTheme(const Call& call, Answer& answer);
    void chooseTheme(const Call& call, Answer& answer);
    // Whether the club has come far enough in its career for the theme.
    bool isThemeOpen(const Value& theme) const;
    // Whether the stadium may be called so. Refuses the call if not.
    bool checkName(const Value& name, Answer& answer) const;
    void renameStadium(const Call& call, Answer& answer);

    // Lets the upgrade last longer by the time for which it is sold.
    void prolong(Value owned, const Value& upgrade) const;
    void updateDaysLeft(Value owned) const;

    Host _host;
    Purse _purse;
};
