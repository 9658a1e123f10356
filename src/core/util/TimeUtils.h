#pragma once

#include "core/types/Constants.h"

struct TimeUtils {
    // Returns UTC's midnight before that moment. ServerDay knows the server's own days.
    static constexpr qint64 getStartOfDay(qint64 nStamp) { return nStamp - nStamp % Constants::DAY_IN_SECS; }
};
