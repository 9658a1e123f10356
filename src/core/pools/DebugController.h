#pragma once

#include "runtime/base/Object.h"

#include <QMap>
#include <QString>

// Lists who has taken objects of one kind and not given them back, and who has given back what nobody had taken. For
// each of them it keeps the chain of calls.
class DebugController : public Object {
public:
    explicit DebugController(const QString& sKind) : _sKind(sKind) {}

    void reset();

    void addEntry(const QString& sIdentifier);
    void removeEntry(const QString& sIdentifier);

    // Returns both lists. With bPrintOnConsole it prints them too.
    QString printReport(bool bPrintOnConsole) const;

private:
    QString _sKind;
    // Whether the lists have been begun. Before that nothing can be given back.
    bool _bIsInitialized = false;
    // Who has taken each object, by the object's identifier.
    QMap<QString, QString> _dictEntries;
    // Who has given back what nobody had taken.
    QList<QString> _aInvalid;
};
