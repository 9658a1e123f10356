#include "game/rules/SecondsLeft.h"

#include "core/timer/RemoteServiceTime.h"

qint64 secondsLeft(qint64 stamp) { return stamp - RemoteServiceTime::getInstance()->getTime(); }

qint64 offerSecondsLeft(qint64 end) { return secondsLeft(end) - UNSURE_SECONDS; }
