#pragma once

#include "core/ui/controls/GUISpinner.h"

class PointerEvent;

// The wheel of the game. A tap on a row turns it into the middle, and the current row is highlighted: white on a dark
// ground.
class GUI_KQ_Spinner : public GUISpinner {
public:
    using GUISpinner::GUISpinner;

protected:
    void build() override;
    void doSelectItemAt(int nIndex) override;

private:
    void onTap(const PointerEvent& event);
    void highlightCurrentRow();

    Weak<GUIDataGridRow> _highlighted;
};
