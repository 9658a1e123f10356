#pragma once

#include "core/pools/DebugController.h"
#include "runtime/base/Literal.h"

// Counts the objects of one kind that are taken and not given back, and lists them in a DebugController. It works only
// while somebody looks for leaks.
class LeakBook : public Object {
public:
    explicit LeakBook(const Literal& kind) : _kind(kind) {}

    // Switches the counting on, from 0, or off. What was counted can still be read then.
    void bDebugging(bool bDebugging);
    bool bDebugging() const { return _bDebugging; }

    // Count an object that was taken, or given back. The list shows it by this name. Call them only while bDebugging()
    // is on.
    void taken(const QString& sIdentifier);
    void givenBack(const QString& sIdentifier);

    // Returns how many objects were taken and not given back.
    int nCounter() const { return _nCounter; }
    // Returns the list; nullptr before the counting was first switched on.
    DebugController* debugger() const { return _debugger; }

private:
    Literal _kind;
    Ref<DebugController> _debugger;
    int _nCounter = 0;
    bool _bDebugging = false;
};
