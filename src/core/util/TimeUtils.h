#pragma once

#include "core/types/Constants.h"

struct TimeUtils {
    // Returns the midnight before that moment, on a clock that shows UTC.
    static constexpr qint64 getStartOfDay(qint64 nStamp) { return nStamp - nStamp % Constants::DAY_IN_SECS; }
};
