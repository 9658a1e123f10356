#pragma once

#include "core/datas/DataVect.h"
#include "game/records/DataMatch.h"

// Returns the part of an answer that is no row of a table; an undefined value if there is none.
inline Value resultOf(const DataVect& answer)
{
    const auto* result = answer.getElement<Data_result>();
    return result ? result->value : Value();
}
