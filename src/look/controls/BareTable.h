#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

// Makes a table of captions and values on a panel: no header, no lines, no selection. Its owner sizes it.
Ref<GUIDataGrid> bareTable(Sprite* spParent, double nRowHeight);

// Lets the rows of a grid take taps without being marked, since a tap leads elsewhere. Must be called before setSize().
// The grid tells of taps by ElementMouseEvent::CLICK_EVENT.
void rowsLead(StyleGUIDataGrid& style);

// Returns the params of a column with nothing but an alignment.
ColumnParams aligned(const QString& sAlign);
