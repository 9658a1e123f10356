#include "core/ui/controls/datagrid/GUIDataGridCell.h"

#include "core/events/CellClickEvent.h"
#include "core/util/MouseHandling.h"
#include "runtime/input/PointerEvent.h"

void GUIDataGridCell::setupEventListener(bool bClickable, Sprite* part)
{
    if (bClickable)
        MouseHandling::addEventListener(part, PointerEvent::CLICK, {this, &GUIDataGridCell::onClick});
    else
        MouseHandling::removeEventListener(part, PointerEvent::CLICK, {this, &GUIDataGridCell::onClick});
}

void GUIDataGridCell::onClick() { dispatchEvent(CellClickEvent(CellClickEvent::EVENT, this, -1, -1)); }
