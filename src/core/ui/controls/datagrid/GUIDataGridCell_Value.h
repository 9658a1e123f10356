#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUITendencyBar;
class GUITendencyCircle;
class GUIValueCircle;

struct CellValue {
    std::optional<double> nValue = {};
    // Where the value is going: -1 falls, 0 stays level, 1 rises.
    std::optional<double> nTendency = {};
    // The colour and the size class of the number that stands beside a circle.
    std::optional<Rgb> nColor = {};
    std::optional<quint32> nTextFormat = {};

    operator Value() const;
};

// The base of cells that draw a number. Without a number they show nothing, and sort as -1.
class GUIDataGridCell_Value : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    static Value keyOf(const Value& oValue) { return keyOfNumber(numberIn(oValue, u"nValue"_s)); }

protected:
    static Value keyOfNumber(const Value& nValue) { return nValue.isNone() ? -1 : nValue.toNumber(); }

    // Returns the number of a cell's value, which is the number itself or a record that has it under the key.
    static Value numberIn(const Value& oValue, const QString& sKey) { return isPlain(oValue) ? oValue : oValue[sKey]; }
    // Shows the element if there is a number to draw, else hides it. Returns whether there is one.
    bool showIfSet(GUIElement* element, const Value& nValue);
    // Puts the element within the margins, in the middle of the height, and hides it until there is a number.
    void place(GUIElement* element, double nHeight);
};

// Shows a CellValue as a bar, with its tendency.
class GUIDataGridCell_TendencyBar : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUITendencyBar> _tendencyBar;
};

// Shows a number or a CellValue as a coloured circle.
class GUIDataGridCell_ValueCircle : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIValueCircle> _valueCircle;
};

// Shows a CellValue as a circle, with its tendency.
class GUIDataGridCell_TendencyCircle : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUITendencyCircle> _tendencyCircle;
};
