#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIText;
class Shape;

struct CellLeaguePosition {
    Value nPos = {};
    // The club's position before.
    Value nPrePos = {};
    // Above 0 if the club has risen, below 0 if it has fallen.
    qint64 nTendency = 0;

    operator Value() const;
};

// A cell with a club's place in a table, the place before, and whether the club has risen or fallen: a
// CellLeaguePosition.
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
