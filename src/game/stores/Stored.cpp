/*
 * Updates a list without doubling a row: a known one is replaced at its position, and a null row
 * changes nothing.
 */
#include "game/stores/Stored.h"

void storeRow(DataVect& list, const Ref<Data>& row, const QString& key)
{
    if (!row)
        return;
    // The type has to match as well, so rows of different types may share an id.
    const Data* old = key.isEmpty() ? list.getElementById(row->sType(), row->id())
                                    : list.getElementByProps(row->sType(), Value::record({{key, row->get(key)}}));
    if (old)
        list.setElement(row, list.vectData().indexOf(old));
    else
        list.push(row);
}
