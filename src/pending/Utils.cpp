/*
 * Compares two values in depth: loose equality settles it at once, otherwise both must be lists or
 * both records.
 */
#include "core/util/Utils.h"

bool Utils::compareObjValues(const Value& obj1, const Value& obj2)
{
    if (looselyEqual(obj1, obj2))
        return true;
    if (obj1.type() != obj2.type() || !(obj1.isList() || obj1.isRecord()))
        return false;
    const Value::Members members = obj1.members();
    // Only the first one's members are looked up, so {a: 1} matches {a: 1, b: 2}, but not the
    // other way round.
    return std::ranges::equal(obj1.items(), obj2.items(), compareObjValues) &&
           std::all_of(members.begin(), members.end(),
                       [&](const auto& member) { return compareObjValues(member.second, obj2[member.first]); });
}
