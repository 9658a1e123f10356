#pragma once

#include "core/pools/DebugController.h"
#include "runtime/base/Literal.h"

// The book of one kind of object, kept only while somebody looks for leaks.
class LeakBook : public Object {
public:
    explicit LeakBook(const Literal& kind) : _kind(kind) {}

    // Switches the book on, and empties it first, or off. It can still be read then.
    void bDebugging(bool bDebugging);
    bool bDebugging() const { return _bDebugging; }

    // Notes that an object was taken, or given back. Callers do so only while the book is switched on.
    void taken(const QString& sIdentifier);
    void givenBack(const QString& sIdentifier);

    // Returns how many objects were taken and not given back.
    int nCounter() const { return _nCounter; }
    // Returns the entries; nullptr before the book was first switched on.
    DebugController* debugger() const { return _debugger; }

private:
    Literal _kind;
    Ref<DebugController> _debugger;
    int _nCounter = 0;
    bool _bDebugging = false;
};
