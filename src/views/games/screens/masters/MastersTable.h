#pragma once

#include "core/ui/controls/GUIDataGrid.h"

class GUIDatagridContainer;

// Makes the common part of the masters' lists of clubs. The owner sizes the panel and adds the columns to its grid.
Ref<GUIDatagridContainer> makeMastersTable(KQSprite* parent);
// Lets a tap on a row visit the club, which is the row's "data".
void leadToClubs(GUIDataGrid* list);
// Returns the look of a column with this title.
ColumnParams mastersHead(const QString& sLocaId, const QString& sAlign = GUI_Enum_Alignment::CENTER);
// Returns a cell with the text, which is blue for the own club.
Value mastersCell(const QString& sText, bool bOwn);
