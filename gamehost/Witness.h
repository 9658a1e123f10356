#pragma once

#include "runtime/value/Value.h"

// Hears of every call that reaches a host of this process, with its arguments. The tests keep records of them.
using Witness = std::function<void(const QString& call, const QList<Value>& arguments)>;

inline Witness& witness()
{
    static Witness witness;
    return witness;
}
