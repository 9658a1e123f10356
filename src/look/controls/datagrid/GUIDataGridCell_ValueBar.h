#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Value.h"

class GUI_KQ_ValueBar;

struct CellValueBar {
    std::optional<double> value = {};
    // Whether the bar's colour tells how high the value is.
    std::optional<bool> bAdjustColor = {};

    operator Value() const;
};

// A value bar. The cell's value is a number, or a CellValueBar.
class GUIDataGridCell_ValueBar : public GUIDataGridCell_Value {
public:
    using GUIDataGridCell_Value::GUIDataGridCell_Value;

    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue) { return keyOfNumber(numberIn(oValue, u"value"_s)); }

protected:
    void build() override;

private:
    Ref<GUI_KQ_ValueBar> _valueBar;
};
