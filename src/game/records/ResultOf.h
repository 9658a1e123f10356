#pragma once

#include "core/datas/DataVect.h"
#include "game/records/DataMatch.h"

// What an answer says that is no row of a table; none if it says nothing.
inline Value resultOf(const DataVect& answer)
{
    const auto* result = answer.getElement<Data_result>();
    return result ? result->value : Value();
}
