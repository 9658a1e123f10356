#pragma once

#include "core/ui/controls/datagrid/GUIDataGridHeaderCell.h"
#include "elements/youth/GUIDataGridCell_YouthPlayerValue.h"

class Data_youthplayer;

// An attribute of a youth player that observation finds out: one each day, in this order. The club sees -1 until then.
struct YouthAttribute {
    Literal sName;
    Literal sLocaId;
    double nWidth;
    CellYouthPlayerValue (*value)(const Data_youthplayer&);
    SortType nSortType = SortType::ByCell;

    static const std::vector<YouthAttribute>& all();
    // The number of attributes before the last three, which are the thirds of his talent.
    static constexpr int BeforeTalent = 10;

    // Returns the head of the attribute's column.
    ColumnParams head() const;
};
