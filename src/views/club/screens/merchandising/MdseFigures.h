#pragma once

#include <QList>

class DataVect;
class QString;

// The merchandise's figures of one day.
struct MdseDay {
    qint64 nStamp = 0;
    qint64 nProduced = 0;
    qint64 nSold = 0;
    double nRevenue = 0;
    double nProfit = 0;
};

// Returns the figures from an answer that has them by products, under this key: of one product or, without one, of all
// together. The oldest day comes first.
QList<MdseDay> mdseDays(const DataVect& records, const QString& sKey, qint64 nProductId);
