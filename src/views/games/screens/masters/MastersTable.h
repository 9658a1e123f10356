#pragma once

#include "core/ui/controls/GUIDataGrid.h"

class GUIDatagridContainer;

// What the masters' lists of clubs have in common. Who sizes the panel adds the columns to its grid.
Ref<GUIDatagridContainer> makeMastersTable(KQSprite* parent);
ColumnParams mastersHead(const QString& sLocaId, const QString& sAlign = GUI_Enum_Alignment::CENTER);
// The own club stands out.
Value mastersCell(const QString& sText, bool bOwn);
