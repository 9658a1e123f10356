#pragma once

#include "core/ui/controls/GUISpinner.h"

class PointerEvent;

// The wheel of the game. A tap on a row turns the wheel until that row is in the middle. The row in the middle is dark
// on a grey ground.
class GUI_KQ_Spinner : public GUISpinner {
public:
    using GUISpinner::GUISpinner;

protected:
    void build() override;
    void doSelectItemAt(int nIndex) override;
    void markCurrentRow(bool bMark) override;

private:
    void onTap(const PointerEvent& event);

    Weak<GUIDataGridRow> _marked;
};
