#pragma once

#include "runtime/base/Single.h"

// Has everything read anew after each Saturday night, in which the server's clocks may change. Only such a read brings
// the new time: without it a player who stays in the game over that night would have his training an hour late.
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
