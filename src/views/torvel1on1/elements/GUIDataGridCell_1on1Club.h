#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIAvatar;
class GUIFlag;
class GUIText;

// A club with its emblem, its manager, and his country if there is one. {dataAvatar, sTextMain, sTextSub, sCcode}
class GUIDataGridCell_1on1Club : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIAvatar> _avatar;
    Ref<GUIText> _txtClub;
    Ref<GUIText> _txtManager;
    Ref<GUIFlag> _flag;
};
