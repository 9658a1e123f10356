#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

// A table of captions and values on a panel: no header, no lines, no selection. Its owner sizes it.
Ref<GUIDataGrid> bareTable(Sprite* spParent, double nRowHeight);

// Must come before setSize(): a tap on a row leads elsewhere, so that none is marked. The grid tells it by
// ElementMouseEvent::CLICK_EVENT.
void rowsLead(StyleGUIDataGrid& style);

// A column's params with nothing but an alignment.
ColumnParams aligned(const QString& sAlign);
