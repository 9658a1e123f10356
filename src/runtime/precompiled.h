#ifndef KQ_PRECOMPILED_H
#define KQ_PRECOMPILED_H

// These headers are compiled once for all files, since nearly every file needs them. A header that only some files use
// would cost the others more than it saves.
//
// The project's own headers among them, and those that they include, have guards of the old kind instead of "pragma
// once". A precompiled header from the compiler cache remembers other file times, and by these "pragma once" would take
// each file for another one.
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
