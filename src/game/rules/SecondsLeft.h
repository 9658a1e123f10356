#pragma once

#include <QtGlobal>

// Returns the seconds until a moment on the server's clock; negative when it has passed. Countdowns ask anew at each
// tick: counted ticks would run late after the phone has slept.
qint64 secondsLeft(qint64 stamp);

// The seconds before and after an offer's end in which nobody can tell whether an order still gets the offer: the clocks
// differ, and the order is on its way for a while.
inline constexpr qint64 UNSURE_SECONDS = 4;
// Returns the seconds for which the player can count on an offer with that end. For him it ends earlier than on the
// server: he shall not pay more than he has read because his order comes too late.
qint64 offerSecondsLeft(qint64 end);
