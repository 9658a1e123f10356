#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Leagues;
class PlayOffs;

// When a season is over, the best of each league change places with the last of the league above. For those who are
// nearly the best or nearly the last the play-offs decide.
class Promotions {
public:
    Promotions(const Ground& ground, Leagues& leagues, PlayOffs& playOffs)
        : _ground(ground),
          _leagues(leagues),
          _playOffs(playOffs)
    {}

    void exchangeClubs();

private:
    void exchangeClubs(const QString& country);

    Ground _ground;
    Leagues& _leagues;
    PlayOffs& _playOffs;
};
