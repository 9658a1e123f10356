#pragma once

#include "core/datas/RecordClass.h"

#include <QSet>

// The table of record classes, by the types of the rows that the gateway sends.
class DataImporter : public Object {
public:
    static DataImporter* getInstance();

    // Returns the record class of a type. If there is none, throws an Error, or without bThrowError returns nullptr.
    const RecordClass* getClass(const QString& sType, bool bThrowError = true) const;
    // Whether the type has a record class. Logs each type without one, but only once: a server may send many rows of a
    // table that is newer than this client.
    bool isKnown(const QString& sType);

protected:
    void constructed() override;

private:
    QHash<QString, const RecordClass*> _classes;
    QSet<QString> _unknown;
};

// Returns the classes of all records that the gateway may send. If two have the same type, the first one counts.
// Records.cpp defines this function, since it names the records of all areas of the game.
RecordClasses registeredRecords();
