#pragma once

#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

class News;

// Gives the player's club prizes and trophies. Most wait in the news until he takes them.
class Honours {
public:
    Honours(const Host& host, const News& news) : _host(host), _news(news), _purse(host) {}

    // Rewards the club if it has won its league. Must come before the clubs change their leagues.
    void rewardChampion() const;
    // Rewards the club if its youth team has become first or second.
    void rewardYouth(int place);
    // Tells how the season has ended, and where the club plays now. Must come after the clubs have changed their
    // leagues.
    void tellOfSeason(int place) const;
    // Rewards the club if this was its last match in a cup: the further it came, the more it gets. `side` is 1 or 2.
    void rewardCup(const Value& match, int side);
    // Rewards a manager who has won all rounds of a one-on-one cup. The trophy comes from the state of his one-on-ones,
    // which names only its picture.
    void rewardOneOnOneCup(const Value& trophy) const;

private:
    // Reward the club for its last match in a cup, which it has lost or won. The type of the masters is "gold" or
    // "silver".
    void leaveNationalCup(double money);
    void leaveMasters(double money) const;
    void winNationalCup(double money) const;
    void winMasters(const QString& type, double money) const;
    // Puts the trophy into the club's profile. Returns it as a reward, for the news to show. `layer` is that of the
    // league in which it was won; 1 for all other trophies.
    Value giveTrophy(const Value& type, int layer) const;

    Host _host;
    const News& _news;
    Purse _purse;
};
