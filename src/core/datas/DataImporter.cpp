#include "core/datas/DataImporter.h"

#include "core/error/GameError.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

// Says that none of the RECORDS that Records.cpp names has this type.
static QString missing(const QString& sType) { return u"No class definition found for %1!"_s.arg(sType); }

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
        GameError::error(missing(sType));
    return record;
}

bool DataImporter::isKnown(const QString& sType)
{
    if (_classes.contains(sType))
        return true;
    if (!_unknown.contains(sType)) {
        _unknown.insert(sType);
        reportError(missing(sType));
    }
    return false;
}
