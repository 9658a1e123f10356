#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUICard;
class GUIField;
class GUIText;

// The base of cells that show a picture with its name below.
class GUIDataGridCell_Named : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

protected:
    // Puts the picture into the middle of the cell, and makes the text for the name below it.
    void place(GUIElement* picture);

    Ref<GUIText> _txtName;
};

// A tactic on a small pitch. Its value is the tactic's name; "none" stands for no tactic.
class GUIDataGridCell_Tactic : public GUIDataGridCell_Named {
public:
    static constexpr double DEF_WIDTH = 64;

    using GUIDataGridCell_Named::GUIDataGridCell_Named;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIField> _field;
};

// A card. Its value is the card's id.
class GUIDataGridCell_Card : public GUIDataGridCell_Named {
public:
    using GUIDataGridCell_Named::GUIDataGridCell_Named;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUICard> _card;
};
