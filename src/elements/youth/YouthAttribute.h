#pragma once

#include "core/ui/controls/datagrid/GUIDataGridHeaderCell.h"
#include "elements/youth/GUIDataGridCell_YouthPlayerValue.h"

class Data_youthplayer;

// An attribute of a youth player, and how a list shows it. While a youth player is observed, one attribute is found out
// each day, in the order of all(). The gateway sends -1 for those that are not known yet.
struct YouthAttribute {
    Literal sName;
    Literal sLocaId;
    // The width of the attribute's column beside a pitch or the scouts.
    double nWidth;
    // Returns what the column's cell shows; a lock if the attribute is not known yet.
    CellYouthPlayerValue (*cell)(const Data_youthplayer&);
    SortType nSortType = SortType::ByCell;

    static const std::vector<YouthAttribute>& all();
    // The number of attributes before the three of the talent, which come last.
    static constexpr int BeforeTalent = 10;

    // Returns the head of the attribute's column.
    ColumnParams head() const;
};
