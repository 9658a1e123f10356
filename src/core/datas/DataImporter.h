#pragma once

#include "core/datas/RecordClass.h"

#include <QSet>

// Knows the record class of each type that the gateway sends.
class DataImporter : public Object {
public:
    static DataImporter* getInstance();

    // Returns the record class of a type. For an unknown type it raises an error, or returns nullptr if bThrowError is
    // off.
    const RecordClass* getClass(const QString& sType, bool bThrowError = true) const;
    // Whether the type is known. An unknown one is logged once: a server may have gained a table, and send many of its
    // rows.
    bool isKnown(const QString& sType);

protected:
    void constructed() override;

private:
    QHash<QString, const RecordClass*> _classes;
    QSet<QString> _unknown;
};

// Returns the classes of all records that the gateway may send; of two with one type the first counts. Records.cpp, in
// which the areas of the game name theirs, defines this function.
RecordClasses registeredRecords();
