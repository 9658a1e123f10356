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
    // In the middle of the cell, with the text after it.
    void place(GUIElement* picture);

    Ref<GUIText> _txtName;
};

// A tactic on a small pitch; "none" is none.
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

// The card of an id.
class GUIDataGridCell_Card : public GUIDataGridCell_Named {
public:
    using GUIDataGridCell_Named::GUIDataGridCell_Named;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUICard> _card;
};
