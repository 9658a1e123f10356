#pragma once

#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

class News;

// Gives prizes, which wait in the news, and trophies to the player's club.
class Honours {
public:
    Honours(const Ground& ground, const News& news) : _ground(ground), _news(news), _purse(ground) {}

    // Rewards the club if it has won its league. Must come before the clubs change their leagues.
    void winLeague() const;
    void rewardYouth(int place);
    // Tells how the season has ended, and where the club plays now. Must come after the clubs have changed their
    // leagues.
    void tellOfSeason(int place) const;
    // Rewards the club after its last match in a cup, on the side 1 or 2: the further it came, the more it gets.
    void endCup(const Value& match, int side);
    // Rewards a manager who has won all rounds of a one-on-one cup: the client names the trophy by its picture.
    void winOneOnOneCup(const Value& trophy) const;

private:
    // Puts the trophy into the profile. The news show it with the reward that is returned.
    Value giveTrophy(const Value& type, int layer) const;

    Ground _ground;
    const News& _news;
    Purse _purse;
};
