#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Leagues;
class PlayOffs;

// When a season is over, the best of each league go up, the last go down, and the play-offs decide for those between
// them.
class Promotions {
public:
    Promotions(const Ground& ground, Leagues& leagues, PlayOffs& playOffs)
        : _ground(ground),
          _leagues(leagues),
          _playOffs(playOffs)
    {}

    void change();

private:
    void change(const QString& country);

    Ground _ground;
    Leagues& _leagues;
    PlayOffs& _playOffs;
};
