#pragma once

#include "runtime/value/Value.h"

class Utils {
public:
    // Lists and records are equal when the second has all that the first has, and lists are equally long.
    static bool compareObjValues(const Value& obj1, const Value& obj2);
};
