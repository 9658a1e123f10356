#include "look/controls/GUI_KQ_Spinner.h"

#include "core/ui/controls/datagrid/GUIDataGridRow.h"
#include "look/controls/datagrid/GUIDataGridCell_Flag.h"
#include "runtime/input/PointerEvent.h"

// Tints the cells of a row, except for flags, which keep their colours.
static void tintCells(GUIDataGridRow& row, const ColorTransform& transform)
{
    for (int i = 0; GUIDataGridCell* cell = row.getCellAt(i); ++i) {
        if (!dynamic_cast<GUIDataGridCell_Flag*>(cell))
            cell->colorTransform(transform);
    }
}

void GUI_KQ_Spinner::build()
{
    styleGUISpinner()->styleItemsDatagrid->bIsSelectable = true;
    GUISpinner::build();
    // The grid's own event won't do: beyond the first and the last row the wheel shows mere pictures of rows, and taps
    // on them send none.
    getContent()->addEventListener(PointerEvent::CLICK, {this, &GUI_KQ_Spinner::onTap});
}

void GUI_KQ_Spinner::onTap(const PointerEvent& event)
{
    constexpr double Seconds = 1.5;
    if (!bEnabled())
        return;
    if (bAllowClick())
        roll(nRowsBelowCurrent(event.localPosition().y()), Seconds);
    // The grid has just selected the row under the finger, so the one in the middle must be selected again.
    markCurrentRow(true);
}

void GUI_KQ_Spinner::doSelectItemAt(int nIndex)
{
    GUISpinner::doSelectItemAt(nIndex);
    markCurrentRow(true);
}

void GUI_KQ_Spinner::selectedColor(Rgb nColor)
{
    _nSelectedColor = nColor;
    if (const Ref<GUIDataGridRow> row = _marked.get(); row && !row->bIsDestroyed())
        tintCells(*row, tint(nColor));
}

void GUI_KQ_Spinner::markCurrentRow(bool bMark)
{
    dgItems()->selectRow(bMark ? getSelectedIndex() : -1);
    if (const Ref<GUIDataGridRow> before = _marked.get(); before && !before->bIsDestroyed())
        tintCells(*before, {});
    GUIDataGridRow* const row = dgItems()->getSelectedRow();
    _marked = row;
    if (row)
        tintCells(*row, tint(_nSelectedColor));
}
