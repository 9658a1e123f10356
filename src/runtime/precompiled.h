#pragma once

// What nearly every file needs anyway. A header that only some files use costs the others more than it saves here.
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
