#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIFlag;
class GUIText;

// The flag of a record's country, also with its name before it: showCountryName. bAutoShowOverlay shows a grey box for an empty
// code. Sorted by the country's name.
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
