#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIImage;
class GUIText;
class GUIValueCircle;

// What is known of a youth player, or the lock of what is not. The record's "type" says how its "value" is seen:
//
//     text        with its content_color, where it has one
//     image       a path; "scale" is the share of the cell that it fills
//     progress    0 to 100, beside a circle
//
// The column is sorted by "sort".
class GUIDataGridCell_YouthPlayerValue : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue) { return oValue[u"sort"_s]; }

protected:
    void build() override;

private:
    void showImage(const QString& sPath, double nScale);
    void showProgress(double nValue);

    Ref<GUIText> _txt;
    Ref<GUIImage> _img;
    Ref<GUIValueCircle> _valueCircle;
};
