#pragma once

#include "gamehost/world/LineUps.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/PlayerSettings.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Training.h"
#include "gamehost/world/Transfers.h"

// What is alive in the host's world: each feature answers the calls that its row file alone cannot.
class World {
public:
    explicit World(const Ground& ground);

private:
    Squads _squads;
    Matches _matches;
    LineUps _lineUps;
    Training _training;
    Transfers _transfers;
    PlayerSettings _settings;
};
