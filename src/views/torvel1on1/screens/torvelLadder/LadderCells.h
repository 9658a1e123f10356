#pragma once

#include "elements/league/GUIDataGridCell_LeaguePosition.h"

class GUIText;

// Shows the place over the one before. nTendency says how the number has changed, so that above 0 the manager fell; "-"
// is no place.
class GUIDataGridCell_1on1LadderPosition : public GUIDataGridCell_LeaguePosition {
public:
    using GUIDataGridCell_LeaguePosition::GUIDataGridCell_LeaguePosition;

    void setValue(const Value& oValue) override;

protected:
    void build() override;
};

// How many cups of each kind a club has won, from bronze to platinum.
class GUIDataGridCell_1on1LadderCups : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;
};
