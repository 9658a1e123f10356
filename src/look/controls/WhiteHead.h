#pragma once

#include "core/ui/controls/datagrid/GUIDataGridHeaderCell.h"

// Returns the params of a column whose head is white, as on the title bar of a panel. The white is set for each column,
// since the colour in a table's style is also that of the arrow for sorting.
ColumnParams whiteHead(const QString& sLocaId, const QString& sAlign = GUI_Enum_Alignment::CENTER,
                       SortType nSortType = SortType::ByCell);
