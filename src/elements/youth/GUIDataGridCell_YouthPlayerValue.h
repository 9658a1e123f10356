#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIImage;
class GUIText;
class GUIValueCircle;

// What such a cell shows of a youth player.
struct CellYouthPlayerValue {
    // What the value is: a "text", the path of an "image", or a "progress" from 0 to 100, which gets a coloured dot.
    QString type = u"text"_s;
    Value value = {};
    // The value by which the column is sorted.
    Value sort = {};
    // The colour of a text.
    std::optional<Rgb> content_color = {};
    // The share of the cell that an image fills. Each image needs it.
    std::optional<double> scale = {};

    operator Value() const;
};

// A cell for a CellYouthPlayerValue.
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
