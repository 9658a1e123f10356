#include "game/news/NewDay.h"

#include "core/timer/RemoteServiceTime.h"
#include "game/rules/ServerDay.h"

static qint64 today() { return ServerDay::at(RemoteServiceTime::getInstance()->getTime()).toJulianDay(); }

// The base finds the new day at once: at each midnight the club pays its wages, and news of its money come.
NewDay::NewDay() : NewValue(today) {}
