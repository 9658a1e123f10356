#include "core/remoteservice/Trace.h"

void Trace::begin()
{
    if (_mark)
        _before = _mark().toText();
}

std::optional<bool> Trace::isDone(const DataVect& rows, bool bWereOthers) const
{
    if (!_mark)
        return _isDone(rows);
    if (bWereOthers && !_sPlace.isEmpty())
        return std::nullopt;
    return _mark().toText() != _before;
}
