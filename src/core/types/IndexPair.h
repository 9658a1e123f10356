#pragma once

#include <QtGlobal>

// A point of a chart: the column, and the value in it, whatever the names say.
struct IndexPair {
    quint32 nIndex1;
    // The value in the column; a debt is below 0.
    qint64 nIndex2;
};
