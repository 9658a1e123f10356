#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Leagues;
class PlayOffs;

// When a season is over, the best of each league change places with the last of the league above. For those who are
// nearly the best or nearly the last the play-offs decide.
class Promotions {
public:
    Promotions(const Host& host, Leagues& leagues, PlayOffs& playOffs)
        : _host(host),
          _leagues(leagues),
          _playOffs(playOffs)
    {}

    void exchangeClubs();

private:
    void exchangeClubs(const QString& country);

    Host _host;
    Leagues& _leagues;
    PlayOffs& _playOffs;
};
