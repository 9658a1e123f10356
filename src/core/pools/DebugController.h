#pragma once

#include "runtime/base/Object.h"

#include <QMap>
#include <QString>

// Keeps book of one kind of object while somebody looks for leaks: which were taken and not given back, which were
// given back without having been taken, and by which calls.
class DebugController : public Object {
public:
    explicit DebugController(const QString& sKind, bool bKeepInvalid = true)
        : _sKind(sKind),
          _bKeepInvalid(bKeepInvalid)
    {}

    void reset();

    void addEntry(const QString& sIdentifier);
    void removeEntry(const QString& sIdentifier);

    QString printReport(bool bPrintOnConsole) const;

private:
    QString _sKind;
    bool _bKeepInvalid;
    bool _bIsInitialized = false;
    // The chain of calls that took each object, by the object's identifier.
    QMap<QString, QString> _dictEntries;
    // The chains of calls that gave back what nobody had taken. They are kept only if _bKeepInvalid is on.
    QList<QString> _aInvalid;
};
