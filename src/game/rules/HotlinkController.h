#pragma once

#include "runtime/base/ResetSingles.h"
#include "runtime/base/Single.h"
#include "runtime/value/Value.h"

#include <QHash>

// Data that a screen leaves behind for the one that it opens, or for itself when the player comes back. The reader
// deletes them.
class HotlinkController : public Object {
public:
    static HotlinkController* getInstance() { return perLogin<HotlinkController>(); }

    void addElement(const QString& sKey, const Value& obj) { _elements.insert(sKey, obj); }
    // Changes an entry, if it is there.
    void updateElement(const QString& sKey, const Value& obj)
    {
        if (!getElement(sKey).isNone())
            addElement(sKey, obj);
    }
    Value getElement(const QString& sKey) const { return _elements.value(sKey); }
    void deleteElement(const QString& sKey) { _elements.remove(sKey); }
    void resetDictionary() { _elements.clear(); }

protected:
    void constructed() override { endsWithReset(this); }

private:
    QHash<QString, Value> _elements;
};
