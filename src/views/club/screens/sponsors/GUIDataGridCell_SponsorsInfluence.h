#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIText;

// The value of such a cell: for what the sponsor pays, and how much.
struct CellSponsorsInfluence {
    QString sLabel;
    QString sAmount;

    operator Value() const;
};

// Shows a label at the left and an amount at the right.
class GUIDataGridCell_SponsorsInfluence : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIText> _txtLabel;
    Ref<GUIText> _txtAmount;
};
