#include "game/news/NewDay.h"

#include "core/timer/RemoteServiceTime.h"
#include "game/rules/ServerDay.h"

static qint64 today() { return ServerDay::at(RemoteServiceTime::getInstance()->getTime()).toJulianDay(); }

// Whenever there are news of the club's money, the base looks whether the day is another one. Such news come at each
// midnight, since the club pays its wages then.
NewDay::NewDay() : NewValue(today) {}
