#include "core/remoteservice/Trace.h"

void Trace::begin()
{
    if (_mark)
        _before = _mark().toText();
}

bool Trace::isDone(const DataVect& rows) const { return _mark ? _mark().toText() != _before : _isDone(rows); }
