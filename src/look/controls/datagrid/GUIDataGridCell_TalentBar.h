#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUITalentBar;
class GUIText;

// The talent of a record's dataPlayer, or a question mark. With showTalentName also its name, on the side that sTalentNameAlign
// names: "top", "bottom", "left" or "right".
class GUIDataGridCell_TalentBar : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    void placeName(const QString& sAlign);

    Ref<GUITalentBar> _talentBar;
    Ref<GUIText> _txtTalent;
};
