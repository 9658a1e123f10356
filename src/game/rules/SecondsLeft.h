#pragma once

#include <QtGlobal>

// Returns the seconds until a moment on the server's clock; negative when it has passed. Countdowns ask anew at each
// tick: counted ticks would run late after the phone has slept.
qint64 secondsLeft(qint64 stamp);
