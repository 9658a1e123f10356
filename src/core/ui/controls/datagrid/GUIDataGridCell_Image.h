#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIImage;

struct CellImage {
    QString sUrl = {};
    // The colour that tints the picture.
    std::optional<Rgb> nColor = {};
    std::optional<double> nMargin = {};
    // The picture's place in the cell.
    std::optional<double> xOffset = {};
    std::optional<double> yOffset = {};
    // Whether taps are told by CellClickEvent::EVENT.
    bool bClickable = false;

    operator Value() const;
};

// Shows a picture. Its value is the path, or a CellImage.
class GUIDataGridCell_Image : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    // Returns the path, by which rows are sorted.
    static Value keyOf(const Value& oValue) { return (oValue.isRecord() ? oValue[u"sUrl"_s] : oValue).toText(); }

    const Ref<GUIImage>& img() const { return _img; }

protected:
    void build() override;

private:
    void placeImage();
    void applyKeys(const Value& oValue);

    Ref<GUIImage> _img;
};
