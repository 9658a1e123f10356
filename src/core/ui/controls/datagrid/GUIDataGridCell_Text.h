#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIClickLayer;
class GUIText;

// The value of a cell with a text: what it shows, and how.
struct CellText {
    QString sText = {};
    // In place of sText: the text's key in the language file, and the variables in it.
    QString sLocaId = {};
    Value oReplace = {};
    // The value by which the column is sorted, if not by the text.
    Value sort = {};
    // The explanation that a tap shows in a GUIDataGridCell_TextTooltip.
    QString sTooltip = {};

    std::optional<Rgb> nColor = {};
    std::optional<bool> bBold = {};
    // The text's size class.
    std::optional<quint32> nTextFormat = {};
    QString sAlign = {};
    std::optional<double> nMargin = {};
    std::optional<bool> bIsMultiline = {};
    std::optional<int> nMaxLines = {};

    operator Value() const;
};

// Shows a text. Its value is a plain text, or a CellText. What a CellText says about the look stays for later values.
class GUIDataGridCell_Text : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    void setAlign(const QString& sAlign) override;

    const Ref<GUIText>& txt() const { return _txt; }
    static Value keyOf(const Value& oValue);

protected:
    void build() override;

    // Returns the text of a line. sSuffix is "2" for the second line of a CellTextDoubleLine, whose keys end so.
    static QString textOf(const Value& oValue, const QString& sSuffix = {});
    // Returns the sort key of a line.
    static Value keyOfLine(const Value& oValue, const QString& sSuffix);
    // Makes a text of one line, in the middle of a part of the cell.
    Ref<GUIText> makeLine(double y, double nHeight);
    // Shows in a text element what the value says about its line.
    void applyKeys(GUIText* text, const Value& oValue, const QString& sSuffix = {});
    void show(const QString& sText, const Value& oSort);

    Ref<GUIText> _txt;
};

class GUIDataGridCell_TextBold : public GUIDataGridCell_Text {
public:
    using GUIDataGridCell_Text::GUIDataGridCell_Text;

protected:
    void build() override;
};

// Shows a text, and explains it by the value's sTooltip when it is tapped. The text is a number, such as that of a
// player's wins, and is sorted as one.
class GUIDataGridCell_TextTooltip : public GUIDataGridCell_Text {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell_Text::GUIDataGridCell_Text;

    void setValue(const Value& oValue) override;

private:
    Ref<GUIClickLayer> _clickLayer;
};

// Shows any value as it is written, and sorts it as a number.
class GUIDataGridCell_Number : public GUIDataGridCell_TextBold {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static Value keyOf(const Value& oValue) { return oValue.toNumber(); }

    using GUIDataGridCell_TextBold::GUIDataGridCell_TextBold;

    void setValue(const Value& oValue) override;
};

struct CellMoney {
    std::optional<double> nAmount = {};
    std::optional<Rgb> nColor = {};

    operator Value() const;
};

// Shows money: a number or a CellMoney.
class GUIDataGridCell_Currency : public GUIDataGridCell_Text {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static Value keyOf(const Value& oValue);

    using GUIDataGridCell_Text::GUIDataGridCell_Text;

    void setValue(const Value& oValue) override;
};

// Shows money in bold. A CellMoney without an amount only gives the old amount another colour.
class GUIDataGridCell_CurrencyBold : public GUIDataGridCell_TextBold {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static Value keyOf(const Value& oValue) { return GUIDataGridCell_Currency::keyOf(oValue); }

    using GUIDataGridCell_TextBold::GUIDataGridCell_TextBold;

    void setValue(const Value& oValue) override;
};

// Shows a stamp as day and month.
class GUIDataGridCell_Date : public GUIDataGridCell_Text {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static Value keyOf(const Value& oValue) { return oValue.toNumber(); }

    using GUIDataGridCell_Text::GUIDataGridCell_Text;

    void setValue(const Value& oValue) override;
};

// The value of a cell with two texts, one above the other. The column is sorted by the second one.
struct CellTextDoubleLine {
    CellText first = {};
    CellText second = {};

    operator Value() const;
};

class GUIDataGridCell_TextDoubleLine : public GUIDataGridCell_Text {
public:
    using GUIDataGridCell_Text::GUIDataGridCell_Text;
    static Value keyOf(const Value& oValue) { return keyOfLine(oValue, u"2"_s); }

    void setValue(const Value& oValue) override;
    void setAlign(const QString& sAlign) override;

protected:
    void build() override;

private:
    Ref<GUIText> _txt2;
};
