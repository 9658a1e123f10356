/*
 * Fills and empties the table slots; the training configuration is handed out as the first row of
 * its table, or null.
 */
#include "storage/ConstantDataStorage.h"

#include "datas/DataConfig.h"

void ConstantDataStorage::setTable(Table table, const Ref<DataVect>& rows) { _tables[table] = rows; }

void ConstantDataStorage::reset() { _tables = {}; }

Ref<Data_v_config_trainingplan> ConstantDataStorage::dataVectTrainingConfig()
{
    const Ref<DataVect>& rows = table(TrainingConfig);
    return rows ? as<Data_v_config_trainingplan>(rows->getElementAt(0)) : nullptr;
}
