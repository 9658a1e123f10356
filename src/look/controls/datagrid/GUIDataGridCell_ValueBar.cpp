#include "look/controls/datagrid/GUIDataGridCell_ValueBar.h"

#include "core/util/Given.h"
#include "look/controls/GUI_KQ_ValueBar.h"

CellValueBar::operator Value() const { return recordOfGiven({{u"value"_s, value}, {u"bAdjustColor"_s, bAdjustColor}}); }

void GUIDataGridCell_ValueBar::build()
{
    _valueBar = make<GUI_KQ_ValueBar>(this);
    if (auto* shared = style<StyleGUIValueBar>())
        _valueBar->styleGUIValueBar(shared);
    place(_valueBar, _valueBar->height());
}

void GUIDataGridCell_ValueBar::setValue(const Value& oValue)
{
    // This style is the bar's own. What the bars of a column share is styleGUIValueBar().
    if (oValue.has(u"bAdjustColor"_s))
        _valueBar->styleGUI_KQ_ValueBar()->bAdjustColorByValue = oValue[u"bAdjustColor"_s].toBool();
    const Value nValue = numberIn(oValue, u"value"_s);
    // A record without a value only changes how the bar is coloured.
    if (oValue.isRecord() && nValue.isNone())
        return;
    if (showIfSet(_valueBar, nValue))
        _valueBar->setValue(nValue.toNumber());
}
