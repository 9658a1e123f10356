/*
 * Judges whether an order was done by comparing the text that a value had in begin() with its text
 * now.
 */
#include "core/remoteservice/Trace.h"

void Trace::begin()
{
    if (_value)
        _before = _value().toText();
}

std::optional<bool> Trace::isDone(const DataVect& rows) const
{
    if (!_value)
        return _isDone(rows);
    const Value now = _value();
    if (_bIsStock && now.toNumber() > Value(_before).toNumber())
        return std::nullopt;
    return now.toText() != _before;
}

Trace Trace::shownBy(const std::function<void(const DataVect& rows)>& reader) const
{
    Trace trace = *this;
    // Holds the former function by copy, since the new one takes its place.
    trace._isDone = [reader, isDone = _isDone](const DataVect& rows) {
        reader(rows);
        return isDone(rows);
    };
    return trace;
}
