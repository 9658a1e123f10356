#include "core/datas/DataImporter.h"

#include "core/error/GameError.h"
#include "runtime/base/Single.h"

DataImporter* DataImporter::getInstance() { return single<DataImporter>(); }

void DataImporter::constructed()
{
    for (const RecordClass* record : registeredRecords())
        if (!record->type().isEmpty() && !_classes.contains(record->type()))
            _classes.insert(record->type(), record);
}

const RecordClass* DataImporter::getClass(const QString& sType, bool bThrowError) const
{
    const RecordClass* record = _classes.value(sType);
    if (!record && bThrowError)
        GameError::error(u"No class definition found for "_s + sType + u"!"_s);
    return record;
}
