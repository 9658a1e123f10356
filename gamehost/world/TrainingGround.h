#pragma once

#include "gamehost/world/Host.h"

class Value;

// The club's training ground, which grows better with its building, its equipment and the manager's career.
class TrainingGround {
public:
    explicit TrainingGround(const Host& host);

    void moveOn();

private:
    // Notes what the client needs to tell how well the club trains.
    void rate() const;
    // Opens or closes each session of the week, and of the saved plans.
    void openSessions() const;
    void openSessionsOf(const Value& plan) const;
    // Premium members have a better boost, which the client shows.
    void boostMember(bool isMember) const;

    Host _host;
    // The level of the building, the manager's career level and his membership when the world moved on last.
    int _lastLevel = -1;
    int _lastCareerLevel = -1;
    bool _wasPremium;
};
