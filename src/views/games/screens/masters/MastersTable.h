#pragma once

#include "core/ui/controls/GUIDataGrid.h"

class GUIDatagridContainer;

// What the masters' lists of clubs have in common. Who sizes the panel adds the columns to its grid.
Ref<GUIDatagridContainer> makeMastersTable(KQSprite* parent);
// Each row has its club as "data", which is visited at a tap.
void leadToClubs(GUIDataGrid* list);
ColumnParams mastersHead(const QString& sLocaId, const QString& sAlign = GUI_Enum_Alignment::CENTER);
// The own club stands out.
Value mastersCell(const QString& sText, bool bOwn);
