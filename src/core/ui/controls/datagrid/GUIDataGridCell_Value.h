#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUITendencyBar;
class GUITendencyCircle;
class GUIValueCircle;

// The base of cells that draw a number: without one they show nothing and come first.
class GUIDataGridCell_Value : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    static Value keyOf(const Value& oValue) { return keyOfNumber(numberIn(oValue, u"nValue"_s)); }

protected:
    static Value keyOfNumber(const Value& nValue) { return nValue.isNone() ? -1 : nValue.toNumber(); }

    // A plain value, or that of a record.
    static Value numberIn(const Value& oValue, const QString& sKey) { return isPlain(oValue) ? oValue : oValue[sKey]; }
    // False where there is no number to draw.
    bool show(GUIElement* element, const Value& nValue);
    // Within the margins, in the middle of the height.
    void place(GUIElement* element, double nHeight);
};

// A record with nValue and nTendency: -1, 0 or 1.
class GUIDataGridCell_TendencyBar : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUITendencyBar> _tendencyBar;
};

// A number, or a record with nValue; nColor and nTextFormat are those of the number beside the circle.
class GUIDataGridCell_ValueCircle : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIValueCircle> _valueCircle;
};

// A record with nValue, nTendency and nColor.
class GUIDataGridCell_TendencyCircle : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUITendencyCircle> _tendencyCircle;
};
