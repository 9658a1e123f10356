#include "core/util/Given.h"

Value recordOfGiven(std::initializer_list<GivenField> fields)
{
    Value record = Value::record();
    for (const GivenField& field : fields)
        if (!field.value.isUndefined())
            record.set(field.sKey, field.value);
    return record;
}
