#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"

class GUIAutoScrollText;
class GUITextHtml;

// Cells with marked-up texts. Names go into the markup through literal().

// Shows one line, which moves when it is longer than the cell: a plain value in bold, or a CellText with its colour,
// margin, alignment and weight, which stay for later values.
class GUIDataGridCell_AutoScrollText : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    void setAlign(const QString& sAlign) override;

    const Ref<GUIAutoScrollText>& txt() const { return _txt; }

protected:
    void build() override;

private:
    Ref<GUIAutoScrollText> _txt;
};

// A cell with a marked-up text: a plain value, or a CellText with its colour, margin, and "sort" for the text without
// its markup.
class GUIDataGridCell_HtmlText : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    void setAlign(const QString& sAlign) override;

protected:
    void build() override;

private:
    Ref<GUITextHtml> _txtHtml;
};

// A cell with an icon beside a marked-up text: a CellIconText.
class GUIDataGridCell_IconHtmlText : public GUIDataGridCell_IconText {
public:
    using GUIDataGridCell_IconText::GUIDataGridCell_IconText;

    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue)
    {
        return oValue.has(u"sort"_s) ? oValue[u"sort"_s] : GUIDataGridCell_IconText::keyOf(oValue);
    }

protected:
    Ref<GUIText> createText() override;
};
