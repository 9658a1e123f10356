#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIText;
class Shape;

struct CellLeaguePosition {
    Value nPos = {};
    // The position before.
    Value nPrePos = {};
    // Above 0 if the club has risen, below 0 if it has fallen.
    qint64 nTendency = 0;

    operator Value() const;
};

// A place in a table, the one before, and whether that was better: a CellLeaguePosition.
class GUIDataGridCell_LeaguePosition : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

    Ref<GUIText> _txtPosition;
    Ref<GUIText> _txtPositionPrevious;
    Ref<Shape> _shTendency;
};
