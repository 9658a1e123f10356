#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Rewards.h"

class Training;
struct Call;

// Rewards films: for a session of the training, or for a prize of the lottery, of which there are so many a day.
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
