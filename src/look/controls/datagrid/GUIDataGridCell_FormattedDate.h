#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"

#include <functional>

// A stamp in seconds, written by a function of the owner's.
class GUIDataGridCell_FormattedDate : public GUIDataGridCell_Date {
public:
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell_Date::GUIDataGridCell_Date;

    // Writes a stamp, with or without the year. Without such a function the date is written as everywhere.
    using Formatter = std::function<QString(quint32 nStamp, bool bShowYear)>;
    const Formatter& formatter() const { return _formatter; }
    // Counts for the values to come.
    void formatter(const Formatter& formatter) { _formatter = formatter; }

    void setValue(const Value& oValue) override
    {
        if (_formatter)
            show(_formatter(oValue.toUInt(), false), oValue.toNumber());
        else
            GUIDataGridCell_Date::setValue(oValue);
    }

private:
    Formatter _formatter;
};
