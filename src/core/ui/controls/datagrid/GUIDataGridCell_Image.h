#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIImage;

// A picture: its path, or a record with sUrl, the tint nColor, nMargin, its place xOffset and yOffset, and bClickable, for taps
// that are told by CellClickEvent::EVENT.
class GUIDataGridCell_Image : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue) { return (oValue.isRecord() ? oValue[u"sUrl"_s] : oValue).toText(); }

    const Ref<GUIImage>& img() const { return _img; }

protected:
    void build() override;

private:
    void placeImage();
    void applyKeys(const Value& oValue);

    Ref<GUIImage> _img;
};
