#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Rewards.h"

class Training;
struct Call;

// Rewards the player for watching advertising films: with a better training session, or with a prize of the lottery,
// which has only a few films a day. After the first film for a session he tosses a coin for another one.
class VideoAds {
public:
    VideoAds(const Host& host, Training& training);

    // Called at midnight. The lottery has new films.
    void beginDay();

private:
    // Notes for which training session a film or a toss is meant. Refuses a film that the lottery no longer has.
    void noteSession(const Call& call, Answer& answer);
    void rewardFilm(Answer& answer);

    Host _host;
    Training& _training;
    Rewards _rewards;
    // The id of the training session for which a film is watched; undefined for the lottery.
    Value _sessionId;
    // How many prizes the lottery has given.
    quint32 _prizes = 0;
};
