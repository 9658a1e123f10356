#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIFlag;
class GUIText;

struct CellFlag {
    // The country's code. Without one there is no flag, and a dash in place of the name.
    QString country = {};
    bool showCountryName = false;
    // Whether an empty code shows a grey box.
    bool bAutoShowOverlay = false;

    operator Value() const;
};

// The flag of a country, perhaps with its name before it. The cell's value is a CellFlag, and the column is sorted by
// the name.
class GUIDataGridCell_Flag : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIFlag> _flag;
    Ref<GUIText> _txtCountry;
};
