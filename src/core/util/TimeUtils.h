#pragma once

#include "core/util/Constants.h"

struct TimeUtils {
    // The server's midnight before that moment.
    static constexpr qint64 getStartOfDay(qint64 nStamp) { return nStamp - nStamp % Constants::DAY_IN_SECS; }
};
