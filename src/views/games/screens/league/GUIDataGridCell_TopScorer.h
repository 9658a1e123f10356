#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class Data_player;
class GUIPlayerPortrait;
class GUIText;

// One of the best players of a league, in his club's shirt. {dataPlayer, nPosition: his rank, bShowFullName, sClubName}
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
