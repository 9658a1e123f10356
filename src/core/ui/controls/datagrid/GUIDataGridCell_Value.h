#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUITendencyBar;
class GUITendencyCircle;
class GUIValueCircle;

struct CellValue {
    std::optional<double> nValue = {};
    // Where the value is going: -1 falls, 0 stays level, 1 rises.
    std::optional<double> nTendency = {};
    // The colour of the number beside a circle.
    std::optional<Rgb> nColor = {};
    // The size class of that number.
    std::optional<quint32> nTextFormat = {};

    operator Value() const;
};

// The base of cells that draw a number: without one they show nothing and come first.
class GUIDataGridCell_Value : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    static Value keyOf(const Value& oValue) { return keyOfNumber(numberIn(oValue, u"nValue"_s)); }

protected:
    static Value keyOfNumber(const Value& nValue) { return nValue.isNone() ? -1 : nValue.toNumber(); }

    // Returns a plain value as it is, and of a record the value under the key.
    static Value numberIn(const Value& oValue, const QString& sKey) { return isPlain(oValue) ? oValue : oValue[sKey]; }
    // Shows the element if there is a number to draw, else hides it. Returns which.
    bool show(GUIElement* element, const Value& nValue);
    // Puts the element within the margins, in the middle of the height, and hides it until there is a number.
    void place(GUIElement* element, double nHeight);
};

// Shows a CellValue with a tendency as a bar.
class GUIDataGridCell_TendencyBar : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUITendencyBar> _tendencyBar;
};

// Shows a number, or a CellValue, as a coloured circle.
class GUIDataGridCell_ValueCircle : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIValueCircle> _valueCircle;
};

// Shows a CellValue with tendency and colour as a circle.
class GUIDataGridCell_TendencyCircle : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUITendencyCircle> _tendencyCircle;
};
