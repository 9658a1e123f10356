/*
 * Holds the tables by their index and works out the percentages of the prizes as their table is
 * set, so that readers find them in the rows.
 */
#include "game/stores/ConstantDataStorage.h"

#include "game/records/DataConfig.h"
#include "game/records/DataLottery.h"

#include <algorithm>

// The gateway sends the chances of the prizes as mere weights. The player reads them in percent.
static void fillInChances(const DataVect& rows)
{
    const auto prices = rows.getElements<Data_video_lottery_price>();
    double sum = 0;
    for (const Ref<Data_video_lottery_price>& price : prices)
        sum += price->chance;
    // This needs a second pass, as each share depends on the sum of all weights: 1, 1 and 2 give
    // 25, 25 and 50 percent.
    for (const Ref<Data_video_lottery_price>& price : prices)
        price->v_chance_percent = price->chance * 100 / sum;
}

void ConstantDataStorage::setTable(Table table, const Ref<DataVect>& rows)
{
    _tables[table] = rows;
    if (table == VideoLotteryPrices)
        fillInChances(*rows);
}

Ref<Data_v_config_trainingplan> ConstantDataStorage::dataVectTrainingConfig()
{
    const Ref<const DataVect> rows = table(TrainingConfig);
    return rows ? as<Data_v_config_trainingplan>(rows->getElementAt(0)) : nullptr;
}
