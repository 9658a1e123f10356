#pragma once

#include "runtime/base/Single.h"

// Has everything read anew after each Saturday night, since the server's clocks may have changed to summer or winter
// time. Without it a player who stays in the game over that night would have his training an hour late.
class ClockChange : public Object {
public:
    // Follows the server's clocks until the player logs out.
    static void follow() { perLogin<ClockChange>(); }

protected:
    void constructed() override;

private:
    void readAnewInNewWeek();

    // The week in which everything was last read.
    qint64 _nWeek = 0;
};
