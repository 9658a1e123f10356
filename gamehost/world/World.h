#pragma once

#include "gamehost/world/Leagues.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/PlayerFiles.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Ticker.h"
#include "gamehost/world/Training.h"
#include "gamehost/world/Transfers.h"

// What is alive in the host's world: each feature answers the calls that its row file alone cannot.
class World {
public:
    explicit World(const Ground& ground);

    // Time passes: before calls are answered.
    void moveOn();

    Matches& matches() { return _matches; }

private:
    Ground _ground;
    Squads _squads;
    PlayerFiles _playerFiles;
    Matches _matches;
    Leagues _leagues;
    LineUps _lineUps;
    Ticker _ticker;
    Training _training;
    Transfers _transfers;
};
