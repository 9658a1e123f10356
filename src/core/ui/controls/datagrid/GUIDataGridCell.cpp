#include "core/ui/controls/datagrid/GUIDataGridCell.h"

#include "core/drawing/Pen.h"
#include "core/events/CellClickEvent.h"
#include "core/util/MouseHandling.h"
#include "runtime/input/PointerEvent.h"

void GUIDataGridCell::setupEventListener(bool bClickable, GUIElement* element)
{
    // An invisible area takes taps also between what is drawn in the cell.
    Pen pen(element);
    pen.clear();
    if (bClickable) {
        pen.drawRect(0, 0, element->width(), element->height(), {0, 0});
        MouseHandling::addEventListener(element, PointerEvent::CLICK, {this, &GUIDataGridCell::onClick});
    } else {
        MouseHandling::removeEventListener(element, PointerEvent::CLICK, {this, &GUIDataGridCell::onClick});
    }
}

void GUIDataGridCell::onClick()
{
    // The row sends the event on with the index of the column, and the grid with that of the row.
    constexpr int Unknown = -1;
    dispatchEvent(CellClickEvent(CellClickEvent::EVENT, this, Unknown, Unknown));
}
