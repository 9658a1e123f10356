#pragma once

#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

class News;

// What the player's club wins: prizes, which wait in the news, and trophies.
class Honours {
public:
    Honours(const Ground& ground, const News& news) : _ground(ground), _news(news), _purse(ground) {}

    // Before the clubs change their leagues.
    void winLeague() const;
    void rewardYouth(int place);
    // After that: how it has ended, and where the club plays now.
    void tellOfSeason(int place) const;
    // After a match of the own club on the side 1 or 2: the further it came in a cup, the more it gets.
    void leaveCup(const Value& match, int side);
    // All rounds of a one-on-one cup: the client names the trophy by its picture.
    void winOneOnOneCup(const Value& trophy) const;

private:
    // It stands in the profile from now on. The news show it with this reward.
    Value giveTrophy(const Value& type, int layer) const;

    Ground _ground;
    const News& _news;
    Purse _purse;
};
