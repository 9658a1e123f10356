#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class Data_player;
class GUIPlayerPortrait;
class GUIText;

// What a GUIDataGridCell_TopScorer shows.
struct CellTopScorer {
    Ref<Data_player> dataPlayer = {};
    int nPosition = 0;
    bool bShowFullName = false;
    QString sClubName = {};

    operator Value() const;
};

// Shows one of a league's best scorers, with the portrait in his club's shirt.
class GUIDataGridCell_TopScorer : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    void onClub();

    Ref<Data_player> _playerData;
    Ref<GUIPlayerPortrait> _portrait;
    Ref<GUIText> _txtPosition;
    Ref<GUIText> _txtPlayerName;
    Ref<GUIText> _txtClubName;
};
