#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIText;
class Shape;

struct CellLeaguePosition {
    // The club's place now and before. Both are numbers; the ladder's cell, which is derived from this one, also takes
    // the text "-".
    Value nPos = {};
    Value nPrePos = {};
    // Above 0 if the club has risen, below 0 if it has fallen.
    qint64 nTendency = 0;

    operator Value() const;
};

// A cell that shows a CellLeaguePosition: the club's place, in brackets the one before, and an arrow up or down.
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
