#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"

class GUIAutoScrollText;
class GUITextHtml;

// The cells of this file show marked-up texts. Names go into the markup through literal().

// A cell with one line, which scrolls when it is too long. Its value is a text, which is shown in bold, or a CellText.
// Colour, margin, alignment and weight of a CellText stay for later values.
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

// A cell with a text that does not scroll. Its value is the text, or a CellText with its colour and margin. For
// sorting, "sort" can hold the text without its markup.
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

// A cell with an icon beside a marked-up text. Its value is a CellIconText.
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
