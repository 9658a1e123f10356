#pragma once

#include "core/types/Constants.h"

struct TimeUtils {
    // Returns the server's midnight before that moment.
    static constexpr qint64 getStartOfDay(qint64 nStamp) { return nStamp - nStamp % Constants::DAY_IN_SECS; }
};
