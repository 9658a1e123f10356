#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"

#include <functional>

// A date, written as the owner of the table wants it. The cell's value is a time stamp in seconds, by which its column
// is sorted.
class GUIDataGridCell_FormattedDate : public GUIDataGridCell_Date {
public:
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell_Date::GUIDataGridCell_Date;

    // Writes a stamp as a date. The cell always asks for one without the year.
    using Formatter = std::function<QString(quint32 nStamp, bool bShowYear)>;
    const Formatter& formatter() const { return _formatter; }
    // Sets the function for all values that follow. Without one they are written as in other cells with dates.
    void formatter(const Formatter& formatter) { _formatter = formatter; }

    void setValue(const Value& oValue) override
    {
        constexpr bool ShowYear = true;
        if (_formatter)
            show(_formatter(oValue.toUInt(), !ShowYear), oValue.toNumber());
        else
            GUIDataGridCell_Date::setValue(oValue);
    }

private:
    Formatter _formatter;
};
