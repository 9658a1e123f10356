#pragma once

#include "runtime/base/Single.h"

// The server's clocks change in the night to a Sunday. It tells the new time only to who asks how all stands, and a
// player who stays in the game over that night would have his training an hour late.
class ClockChange : public Object {
public:
    // Follows the server's clocks until the player logs out.
    static void follow() { perLogin<ClockChange>(); }

protected:
    void constructed() override;

private:
    void look();

    // The week in which the clocks were last looked at.
    qint64 _nWeek = 0;
};
