#pragma once

#include "core/datas/RecordClass.h"

// Knows the record class of each type that the gateway sends.
class DataImporter : public Object {
public:
    static DataImporter* getInstance();

    // None for an unknown type, or an error.
    const RecordClass* getClass(const QString& sType, bool bThrowError = true) const;

protected:
    void constructed() override;

private:
    QHash<QString, const RecordClass*> _classes;
};

// All records that the gateway may send; of two with one type the first holds. The areas of the game name them.
RecordClasses registeredRecords();
