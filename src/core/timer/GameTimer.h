#pragma once

#include "core/timer/ZoltTimer.h"

// Calls the functions that are added to it every second, or every few seconds: for countdowns, the notification feed
// and slide shows.
class GameTimer final : public ZoltTimer {
public:
    static GameTimer* getInstance();

private:
    friend struct Maker;
    GameTimer() : ZoltTimer(1000) {}
};
