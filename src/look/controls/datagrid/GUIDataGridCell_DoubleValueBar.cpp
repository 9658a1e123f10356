#include "look/controls/datagrid/GUIDataGridCell_DoubleValueBar.h"

void GUIDataGridCell_DoubleValueBar::build()
{
    _valueBar = makeBar();
    place(_valueBar, _valueBar->height());
}

void GUIDataGridCell_DoubleValueBar::setValue(const Value& oValue)
{
    if (showIfSet(_valueBar, oValue[u"nCurr"_s]))
        _valueBar->setValues(oValue);
}
