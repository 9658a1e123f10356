#ifndef KQ_PRECOMPILED_H
#define KQ_PRECOMPILED_H

// The headers below have guards of the old kind: a precompiled header that comes out of the compiler cache remembers
// other file times, and "pragma once" would then take each file for another one.

// The headers below are those that nearly every file needs anyway. A header that only some files use would cost the
// others more than it saves.
#include "runtime/base/Event.h"
#include "runtime/value/Value.h"

#include <QList>
#include <QPointF>
#include <QRectF>
#include <QString>

#include <algorithm>
#include <cmath>
#include <functional>
#include <memory>
#include <vector>

#endif
