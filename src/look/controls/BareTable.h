#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

// Makes a table of captions and values on a panel: no header, no lines, no selection. Its owner sizes it.
Ref<GUIDataGrid> bareTable(Sprite* spParent, double nRowHeight);

// Gives the rows of a bare table grounds and outlines. Must be called before setSize().
void drawRows(StyleGUIDataGrid& style);

// Lets the rows of a grid take taps, of which the grid tells by ElementMouseEvent::CLICK_EVENT. A tapped row is not
// marked, since a tap leads elsewhere. Must be called before setSize().
void rowsTakeTaps(StyleGUIDataGrid& style);

// Returns the params of a column that only says how its cells are aligned.
ColumnParams aligned(const QString& sAlign);
