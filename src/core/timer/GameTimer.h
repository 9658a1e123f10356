#pragma once

#include "core/timer/ZoltTimer.h"

// Ticks once a second, for countdowns, the notification feed and slide shows.
class GameTimer final : public ZoltTimer {
public:
    static GameTimer* getInstance();

private:
    friend struct Maker;
    GameTimer() : ZoltTimer(1000) {}
};
