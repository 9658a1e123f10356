#pragma once

#include "gamehost/world/Purse.h"
#include "gamehost/world/Rewards.h"

struct Call;

// Rewards players for coming back: a bonus every day, and the days of a login marathon.
class LoginRewards {
public:
    explicit LoginRewards(const Ground& ground);

    // Holds a new club's marathon back, until its manager has met his team.
    void beginClub();
    // Begins the marathon that was held back, with today as its first day. Does nothing if there is none.
    void beginMarathon();
    // Opens the marathon's next day, and offers one more that was missed.
    void beginDay();

private:
    // Gives each reward its day, the first one today.
    void setDays();
    void rewardBonus(Answer& answer);
    // Gives the player today's reward, or that of a missed day for stars.
    void collect(const Call& call, Answer& answer);
    void finishMarathon(Answer& answer);

    Ground _ground;
    Purse _purse;
    Rewards _rewards;
    bool _isMarathonAhead = false;
};
