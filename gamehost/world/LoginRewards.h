#pragma once

#include "gamehost/world/Purse.h"
#include "gamehost/world/Rewards.h"

struct Call;

// Rewards players for coming back. A login marathon has a reward for each of its days; after it every day has the same
// bonus.
class LoginRewards {
public:
    explicit LoginRewards(const Host& host);

    // Holds a new club's marathon back, until its manager has lined up his first team.
    void beginClub();
    // Begins the marathon that was held back, if there is one. Today is its first day.
    void beginMarathon();
    // Called at midnight. Opens the marathon's next day. A reward that was not taken can now be had for stars.
    void beginDay();

private:
    // Makes today's reward the current one.
    void openDay() const;
    // Gives each reward its day, the first one today.
    void setDays();
    void giveBonus(Answer& answer);
    // Gives the player the marathon's reward of today, or that of a missed day for stars.
    void collect(const Call& call, Answer& answer);
    void finishMarathon(Answer& answer);

    Host _host;
    Purse _purse;
    Rewards _rewards;
    // Whether a marathon is held back.
    bool _isMarathonAhead = false;
};
