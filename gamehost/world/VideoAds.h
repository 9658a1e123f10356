#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Rewards.h"

class Training;
struct Call;

// Rewards the player for watching advertising films: with a better training session, or with a prize of the lottery,
// for which only so many films a day count.
class VideoAds {
public:
    VideoAds(const Ground& ground, Training& training);

    // Offers new films.
    void beginDay();

private:
    void start(const Call& call, Answer& answer);
    void reward(Answer& answer);

    Ground _ground;
    Training& _training;
    Rewards _rewards;
    // The training session for which a film is watched; undefined for the lottery.
    Value _session;
};
