#pragma once

#include "gamehost/world/Purse.h"
#include "gamehost/world/Rewards.h"

struct Call;

// Rewards players for coming back: a bonus every day, and the days of a login marathon.
class LoginRewards {
public:
    explicit LoginRewards(const Ground& ground);

    // Lets the marathon wait until the manager has met his team.
    void beginClub();
    // Begins a marathon that waits. Its first day is the one on which the manager hears of it.
    void beginMarathon();
    // Opens the marathon's next day, and offers one more that was missed.
    void beginDay();

private:
    // Dates the marathon's days, from today on.
    void setDays();
    void rewardBonus(Answer& answer);
    // Today's reward, or that of a missed day for stars.
    void collect(const Call& call, Answer& answer);
    void finishMarathon(Answer& answer);

    Ground _ground;
    Purse _purse;
    Rewards _rewards;
    bool _isMarathonAhead = false;
};
