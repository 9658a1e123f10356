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

// Returns the figures of a product, the oldest day first. For the id 0 they are the sums of all products. The answer
// has a record under sKey, with a list of days for each product.
QList<MdseDay> mdseDays(const DataVect& records, const QString& sKey, qint64 nProductId);
