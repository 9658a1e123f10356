#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Value.h"
#include "look/controls/GUIDoubleValueBar.h"

// A bar that shows a value before and after a change. The cell's value is BarValues, and the column is sorted by nCurr,
// the value after the change.
class GUIDataGridCell_DoubleValueBar : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue) { return keyOfNumber(oValue[u"nCurr"_s]); }

protected:
    void build() override;
    virtual Ref<GUIDoubleValueBar> makeBar() { return make<GUIDoubleValueBar>(this); }

    Ref<GUIDoubleValueBar> _valueBar;
};

// Such a cell whose bar has a colour for each range of values, such as red for low ones.
class GUIDataGridCell_DoubleValueBarColorAdjusted : public GUIDataGridCell_DoubleValueBar {
public:
    using GUIDataGridCell_DoubleValueBar::GUIDataGridCell_DoubleValueBar;

protected:
    Ref<GUIDoubleValueBar> makeBar() override { return make<GUIDoubleValueBarColorAdjusted>(this); }
};

// Such a cell whose bar also has an arrow for the tendency.
class GUIDataGridCell_DoubleValueTendencyBar : public GUIDataGridCell_DoubleValueBar {
public:
    using GUIDataGridCell_DoubleValueBar::GUIDataGridCell_DoubleValueBar;

protected:
    Ref<GUIDoubleValueBar> makeBar() override { return make<GUIDoubleValueTendencyBar>(this); }
};
