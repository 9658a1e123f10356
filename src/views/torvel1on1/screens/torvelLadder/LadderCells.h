#pragma once

#include "elements/league/GUIDataGridCell_LeaguePosition.h"

class GUIText;

// Shows a CellLeaguePosition: the manager's place, and below it his previous place. Each can also be the text "-".
class GUIDataGridCell_1on1LadderPosition : public GUIDataGridCell_LeaguePosition {
public:
    using GUIDataGridCell_LeaguePosition::GUIDataGridCell_LeaguePosition;

    void setValue(const Value& oValue) override;

protected:
    void build() override;
};

// Shows how many cups of each kind a club has won: a list of four numbers, from bronze to platinum.
class GUIDataGridCell_1on1LadderCups : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    // The element with the numbers, which each new value replaces.
    Ref<GUIElement> _badges;
};
