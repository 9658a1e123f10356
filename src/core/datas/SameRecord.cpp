#include "core/datas/SameRecord.h"

#include "core/datas/Data.h"

bool sameRecord(const Data* a, const Data* b)
{
    return a == b || (a && b && a->id() != 0 && a->id() == b->id() && a->sType() == b->sType() && a->db() == b->db());
}
