#pragma once

#include <QtGlobal>

// A point of a chart: the column, and the value in it.
struct IndexPair {
    quint32 nIndex1;
    quint32 nIndex2;
};
