#include "views/club/screens/merchandising/MdseFigures.h"

#include "game/records/DataMerchandising.h"
#include "game/records/ResultOf.h"

#include <QMap>

QList<MdseDay> mdseDays(const DataVect& records, const QString& sKey, qint64 nProductId)
{
    QMap<qint64, MdseDay> days;
    const Value byProduct = resultOf(records)[sKey];
    for (const Value& rows : byProduct.values())
        for (const auto& row : newRecords<Data_stats_mdse_product>(rows)) {
            if (nProductId && row->mdse_product_type_id != nProductId)
                continue;
            MdseDay& day = days[row->stamp];
            day.nStamp = row->stamp;
            day.nProduced += row->produced;
            day.nSold += row->sold;
            day.nRevenue += row->revenue;
            day.nProfit += row->profit;
        }
    return days.values();
}
