#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class Data_v_player_base;
class GUITalentBar;
class GUIText;

struct CellTalentBar {
    Ref<Data_v_player_base> dataPlayer = {};
    bool showTalentName = false;
    // The name's side: "top", "bottom", "left", or else right.
    QString sTalentNameAlign = {};

    operator Value() const;
};

// A footballer's talent, with a question mark for one that is unknown. The cell's value is a CellTalentBar.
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
