#include "game/stores/Stored.h"

void storeRow(DataVect& list, const Ref<Data>& row, const QString& key)
{
    if (!row)
        return;
    const Data* old = key.isEmpty() ? list.getElementById(row->sType(), row->id())
                                    : list.getElementByProps(row->sType(), Value::record({{key, row->get(key)}}));
    QList<Ref<Data>>& rows = list.vectData();
    if (const qsizetype place = rows.indexOf(old); old && place >= 0)
        rows[place] = row;
    else
        rows.append(row);
}
