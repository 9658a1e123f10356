#include "core/pools/LeakBook.h"

void LeakBook::bDebugging(bool bDebugging)
{
    _bDebugging = bDebugging;
    if (!bDebugging)
        return;
    _nCounter = 0;
    if (!_debugger)
        _debugger = make<DebugController>(_kind);
    _debugger->reset();
}

void LeakBook::taken(const QString& sIdentifier)
{
    ++_nCounter;
    _debugger->addEntry(sIdentifier);
}

void LeakBook::givenBack(const QString& sIdentifier)
{
    --_nCounter;
    _debugger->removeEntry(sIdentifier);
}
