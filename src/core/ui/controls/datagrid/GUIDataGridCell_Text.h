#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIClickLayer;
class GUIText;

// The value of all cells that show a text.
struct CellText {
    QString sText = {};
    // The text's key in the language file, in place of sText.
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

// A text, plain or as a CellText, whose settings stay for later values.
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

    // Returns the text of the line whose keys end in the suffix.
    static QString textOf(const Value& oValue, const QString& sSuffix = {});
    static Value keyOfLine(const Value& oValue, const QString& sSuffix);
    // Makes a text of one line, in the middle of a part of the cell.
    Ref<GUIText> makeLine(double y, double nHeight);
    // Gives a text what the value's keys say. Keys for another line of the cell end in a suffix.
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

// A text that a tap explains, if there is a sTooltip.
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

// Shows money in bold; a CellMoney without an amount only colours the old one.
class GUIDataGridCell_CurrencyBold : public GUIDataGridCell_TextBold {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static Value keyOf(const Value& oValue) { return GUIDataGridCell_Currency::keyOf(oValue); }

    using GUIDataGridCell_TextBold::GUIDataGridCell_TextBold;

    void setValue(const Value& oValue) override;
};

// A stamp in seconds, shown as day and month.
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
