#pragma once

#include "core/ui/controls/GUISpinner.h"

class PointerEvent;

// The wheel of the game. A tap on a row turns the wheel until that row is in the middle. The row in the middle is dark
// on a grey ground.
class GUI_KQ_Spinner : public GUISpinner {
public:
    // The colour of the letters in the selected row. Those of the other rows could not be read on its ground.
    static constexpr Rgb SELECTED_COLOR = 0x333333;

    using GUISpinner::GUISpinner;

    void selectedColor(Rgb nColor);

protected:
    void build() override;
    void doSelectItemAt(int nIndex) override;
    void markCurrentRow(bool bMark) override;

private:
    void onTap(const PointerEvent& event);

    Weak<GUIDataGridRow> _marked;
    Rgb _nSelectedColor = SELECTED_COLOR;
};
