#pragma once

#include "runtime/base/Literal.h"

#include <algorithm>
#include <iterator>

// A line of a fixed table: a code, and what stands beside it:
//
//     static constexpr Coded<Literal> Icons[] = {{u"goal", u"icons/liveticker_goalicon.swf"}, …};
//     return lookup(Icons, sEventType, u"icons/info.swf");
template <class T>
struct Coded {
    Literal code;
    T value;
};

// Returns the line with this code; nullptr if there is none.
template <class T, std::size_t N>
const Coded<T>* findCode(const Coded<T> (&table)[N], QStringView code)
{
    const auto found = std::ranges::find(table, code, [](const Coded<T>& entry) { return QStringView(entry.code); });
    return found == std::end(table) ? nullptr : found;
}

template <class T, std::size_t N>
T lookup(const Coded<T> (&table)[N], QStringView code, const std::type_identity_t<T>& otherwise)
{
    const Coded<T>* found = findCode(table, code);
    return found ? found->value : otherwise;
}
