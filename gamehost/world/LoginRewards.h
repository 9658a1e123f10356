#pragma once

#include "gamehost/world/Purse.h"
#include "gamehost/world/Rewards.h"

struct Call;

// Rewards players for coming back: a bonus every day, and the days of a login marathon.
class LoginRewards {
public:
    explicit LoginRewards(const Ground& ground);

    // Holds its marathon back until he has met his team.
    void beginClub();
    // Lets the marathon begin on the day on which he hears of it. Does nothing where none waits.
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
