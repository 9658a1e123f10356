#pragma once

#include "runtime/base/Object.h"

#include <QHash>
#include <QList>
#include <QString>

// The names of a record's members, in order and all different. The rows of one answer share theirs, so that a name is
// stored and hashed once for all of them.
class RecordNames : public Object {
public:
    const QList<QString>& list() const { return _list; }
    qsizetype size() const { return _list.size(); }
    // Returns the name's index, or -1.
    qsizetype find(const QString& name) const;

    // Adds a name, which must be new.
    void append(const QString& name);
    void removeAt(qsizetype place);

    // Whether several records share the names. Then they must not change: who needs other names makes a copy.
    bool isShared() const { return _shared; }
    void share() { _shared = true; }
    Ref<RecordNames> copy() const { return copyOfFirst(size()); }
    // Copies only so many names, from the first on.
    Ref<RecordNames> copyOfFirst(qsizetype count) const;

private:
    QList<QString> _list;
    // The index of each name. Empty until find() needs it.
    mutable QHash<QString, qsizetype> _places;
    bool _shared = false;
};
